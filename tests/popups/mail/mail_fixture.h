// A player at the game list, and others who write to him.
#pragma once

#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "engine/clock.h"
#include "engine/json.h"
#include "popups/social/ChatFriendView.h"
#include "popups/social/ChatWorldView.h"
#include "popups/social/FeedBackView.h"
#include "popups/social/MailChipView.h"
#include "popups/social/mail/MailView.h"
#include "tests/support/game_fixture.h"

namespace json = engine::json;

struct MailFixture : GameFixture {
    using Texts = std::vector<std::string>;

    explicit MailFixture(const Bench::Options& options = {.framesPerSecond = 20}, const char* language = "EN")
        : GameFixture(options) {
        // The language has to be stored before the sign-in, which already builds screens with it.
        engine::store::set("language_client", language);
        server.isLively = false;
        signIn();
        bench.run(2.5);
        // Mails and requests from the sign-in are dropped, so that the tests count from zero.
        me().mails.clear();
        server.forget();
    }

    void giveMail(const std::string& text, bool isRead = false) {
        // Each further mail is one second older than the one before, the third 2000 ms before now,
        // so the order of giving is also the order from newest to oldest.
        me().mails.push_back(
            {servers.accounts.newId(), text, 0, server.now() - 1000 * int(me().mails.size()), isRead});
        // The game is not told of this mail, so its count of unread ones is raised here by hand.
        user().countMail += !isRead;
    }
    void giveMessage(int from, int to, const std::string& text, int64_t time = 0) {
        // A time of 0 stands for now.
        servers.accounts.messages.push_back(
            {servers.accounts.newId(), from, to, text, time ? time : server.now()});
    }
    void openMail(double seconds = 1.5) {
        bench.tap(IMG_GAMELIST_BTN_MAIL_PNG);
        bench.run(seconds);
    }
    void tap(const Bench::What& what, double seconds = 1) {
        bench.tap(what);
        bench.run(seconds);
    }
    void write(const char* hint, const std::string& text) {
        // The field is found by its hint, so it has to be empty when this is called.
        bench.tap(CFS(hint));
        bench.type(text);
    }
    void openChat(const practice::Person& person) {
        screens().addPopupChatFriend(
            std::make_shared<FriendData>(FriendData{.userId = std::to_string(person.id),
                                                    .userName = person.name,
                                                    .nameLq = "",
                                                    .status = "",
                                                    .displayName = person.displayName}));
        bench.run(1);
    }
    // The data travels as text within the event, so it has to be complete JSON of its own.
    void tellData(const char* name, const std::string& data) {
        server.tell(json::Object().add("evt", name).add("data", data).text());
    }
    // Of the mailbox, from the top.
    engine::Node* partOfRow(size_t index, std::string_view name = "") {
        // Rows count from 0, and a row that is not there yet throws, so let the list fill first.
        engine::Node* const button =
            MailView::getInstance()->listMail->rows().at(index)->child(std::string_view("btnItem"));
        return name.empty() ? button : button->child(name);
    }
    int rows() { return MailView::getInstance()->listMail->rowCount(); }
    Texts requestsWith(const std::string& part) {
        // The filter works on a copy, and the server's own record stays whole for later checks.
        Texts found = server.requests;
        std::erase_if(found, [&](auto& request) { return request.find(part) == std::string::npos; });
        return found;
    }

    // These members are set before the constructor's body signs in, so both accounts must exist as
    // soon as the base class is built.
    practice::Person& sokha = *servers.accounts.find(1001);
    practice::Person& linh = *servers.accounts.find(1003);
};
