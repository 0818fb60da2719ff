// Answers of the Java side that do more than store a value.
#pragma once

#include <string>

class HandlerAndroidCallC {
public:
    static void LoginFacebook(const std::string& token);
    static void handleIAPRespone(const std::string& json);
    static void keepProof(const std::string& json);  // only stores it; on any thread
};
