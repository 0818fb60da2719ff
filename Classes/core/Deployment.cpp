/*
 * Reads the deployment's settings and checks addresses against the hosts they name. The file is
 * parsed at the first call of get; use overwrites the same object, so references handed out
 * earlier show the new values.
 */
#include "core/Deployment.h"

#include "core/GameConfigManager.h"
#include "engine/files.h"
#include "engine/json.h"

namespace json = engine::json;

namespace {

// "https://user@host:port/path" gives "host:port"; what a browser might read in another way gives nothing.
std::string hostOf(const std::string& url) {
    const size_t scheme = url.find("://");
    if (scheme == std::string::npos) return "";
    const size_t start = scheme + 3;
    // The host keeps its port: "host:8443/x" after the scheme gives "host:8443". Without a closing
    // character the rest of the text is taken.
    const std::string host = url.substr(start, url.find_first_of("/?#", start) - start);
    return host.find_first_of("@\\ %") == std::string::npos ? host : "";
}

Deployment read(const std::string& text) {
    const json::Document settings = json::parse(text);
    // The values are matched to the fields of Deployment by position, so both orders must change
    // together. defaultConfig is turned back into text, the form in which it is stored.
    return {json::text(settings, "platformTag"),
            json::text(settings, "clientSignature"),
            json::text(settings, "configHost"),
            json::text(settings, "pictureServer"),
            json::write(json::member(settings, "defaultConfig")),
            json::text(settings, "groupedProvider")};
}

Deployment& current() {
    static Deployment deployment = read(engine::files::readText("settings.json"));
    return deployment;
}

}  // namespace

const Deployment& Deployment::get() {
    return current();
}
void Deployment::use(const std::string& settings) {
    current() = read(settings);
}

bool isTrustedAddress(const std::string& url) {
    const std::string host = hostOf(url);
    // An empty host has to be refused here, since a configured address that is still empty also
    // yields an empty host and would match it.
    if (!url.starts_with("https://") || host.empty()) return false;
    const auto& config = *GameConfigManager::getInstance();
    for (auto& known : {Deployment::get().configHost, config.url_rule, config.infoUser, config.infoChip,
                        config.infoDT, config.infoBNF}) {
        if (hostOf(known) == host) return true;
    }
    return false;
}

bool isWebAddress(const std::string& url) {
    return url.starts_with("https://") || url.starts_with("http://");
}
