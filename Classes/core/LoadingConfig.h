// Fetches the configuration, and is the first picture that the player sees while it does.
#pragma once

#include <functional>
#include <string>

#include "engine/http.h"
#include "engine/json.h"
#include "engine/node.h"

class LoadingConfig : public engine::Node {
public:
    static LoadingConfig* getInstance();
    static LoadingConfig* pLoadingConfig;
    bool init();

    // True: from the configuration that came with the game, false: from the configuration host.
    void startLoading(bool isDefault);
    void loadDefaultConfig();

    void requestConfig_1();
    void reponseConfig_1(const engine::HttpResponse& response);
    void handleRQConfig_1(const std::string& json);

    // For the player who has just signed in; `data` is the login answer's.
    void requestConfig_2(const std::string& data);
    void reponseConfig_2(const engine::HttpResponse& response);
    void handleRQConfig_2(const std::string& json);
    void forgetUserSwitches();  // before the next player's are known

    void getConfig_text(const engine::HttpResponse& response);

    // Lists that are fetched when a screen needs them (FeatureLists.cpp): shop, cash-out, benefits.
    void loadConfig_PM(const std::string& url);
    void reponseConfig_PM(const engine::HttpResponse& response);
    void handleRQConfig_PM(const std::string& json);
    void readStoredShopList();  // the player's last one, for a shop that opens without asking the host
    void loadConfig_DT(const std::string& url);
    void reponseConfig_DT(const engine::HttpResponse& response);
    void handleRQConfig_DT(const std::string& json);
    void loadConfig_benefit(const std::string& url);
    void reponseConfig_benefit(const engine::HttpResponse& response);
    void handleRQConfig_benefit(const std::string& json);

    void showLogin();
    void onQuit(engine::Node* sender = nullptr);
    void onOption1(engine::Node* sender = nullptr);
    void onOption2(engine::Node* sender = nullptr);

private:
    void showStartDialog(const engine::json::Value& config);

    std::string updateLink;
    std::string configUrl;
    bool hasRemoteConfig = false;
};
