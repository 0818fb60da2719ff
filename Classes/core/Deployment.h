// What differs from one deployment to the next: hosts, tags, the client's signature. Read once from
// settings.json among the assets.
#pragma once

#include <string>

struct Deployment {
    static const Deployment& get();

    std::string configHost;     // with scheme, without a slash at the end, as all hosts here
    std::string textHost;       // text tables
    std::string ruleHost;       // rule pages
    std::string avatarHost;     // numbered avatars
    std::string facebookHost;   // pictures of the social network
    std::string pictureServer;  // pictures by name; ends with a slash
    struct GameServer {
        std::string ip, name;
    };
    GameServer gameServer;  // all games but one
    GameServer binhServer;  // Mau Binh
    std::string platformTag;
    std::string clientSignature;  // 21 letters; the login sends it, no log shows it

    // The configuration that the game starts with, as JSON.
    std::string defaultConfig() const;
};
