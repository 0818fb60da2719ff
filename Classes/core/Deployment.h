// What differs from one deployment to the next: hosts, tags, the client's signature. It stands in
// settings.json among the assets and is read once.
#pragma once

#include <string>

// What the servers call this app's operator and publisher, in every deployment.
inline constexpr int operatorId = 7000;
inline constexpr const char* publisherId = "mek_8_95_pdppvul";

struct Deployment {
    static const Deployment& get();
    // Other settings in place of the file's, for tests that have servers of their own.
    static void use(const std::string& settings);

    std::string platformTag;
    std::string clientSignature;  // 21 letters; the login sends it, no log shows it
    std::string configHost;       // with its scheme, without a slash at the end
    std::string pictureServer;    // ends with a slash
    std::string defaultConfig;    // JSON; holds until the configuration host has answered
    std::string groupedProvider;  // the type of the cash-out provider whose options stand under sub-tabs
};

// Whether the address is encrypted and its host is one that the deployment or the configuration names: only
// there may a session's token go.
bool isTrustedAddress(const std::string& url);
bool isWebAddress(const std::string& url);
