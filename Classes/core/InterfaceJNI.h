// Calls into the app's Java activity.
#pragma once

#include <string>

// Static methods that pass plain texts on. JavaCall packs a function number and its parameters
// into callOut's single JSON text.
class InterfaceJNI {
public:
    static void callOut(const std::string& json);
    static void showInformDialog(const std::string& first, const std::string& second);
    static void openVideo(const std::string& text);
    static void closeVideo(const std::string& text);
    static void showP1(const std::string& first, const std::string& second);
};
