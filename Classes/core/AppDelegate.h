// The library's entry: start, background, return.
#pragma once

#include "engine/application.h"

class AppDelegate : public engine::Application {
public:
    bool launchFinished() override;
    void toBackground() override;
    void toForeground() override;

    // Written once for each installation.
    static void writeFirstRunDefaults();

    // For the push service's part of the Java side.
    static void HandleReceivedNotification(const char* message, const char* additionalData, bool);
    static void HandlePush(const char* userId, const char* pushToken);
    static void handleReceivedTags(const char* tags);
};
