// Players come, sit, talk and go.
#include <cmath>
#include <set>

#include "table/cards/Card.h"
#include "table/chat/ChatHistory.h"
#include "table/chat/QuickChat.h"
#include "table/view/layers.h"
#include "tests/support/table_fixture.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

class Players : public testing::Test, public TableFixture {
protected:
    // Rows in the log beside the table. A greeting counts as one of them.
    int lines() const { return table->chatHistory->listMess->rowCount(); }
    // Returns the text of the first label in the newest row, or nothing if that row has no label.
    // The log must have at least one row.
    std::string lastLine() const {
        const auto& rows = table->chatHistory->listMess->rows();
        for (auto& part : rows.back()->children()) {
            if (auto* label = dynamic_cast<Label*>(part.get())) return label->text();
        }
        return "";
    }
    static bool isClose(Point a, Point b) { return distance(a, b) < 0.01f; }

    // Who is at the table, what he has there, his place, and how many seats stand on the table.
    std::string shownSeats() const {
        std::string text;
        for (auto& player : table->listPlayer) {
            // A player without a view and one with a hidden view look alike here: both get the
            // place (0, 0).
            const bool isShown = player->view && player->view->isVisible();
            const Point place = isShown ? player->view->worldPlace() : Point();
            text +=
                format("%s: %lld, %zd cards%s at (%d, %d); ", player->name, player->money,
                       player->cards.size(), player->inTurn ? ", a turn" : "", int(place.x), int(place.y));
        }
        // The views are counted in the node tree and not through the list, so a seat left behind
        // by a player who has gone makes the text differ.
        return text + std::to_string(seatsUnder(table));
    }
    // Walks the whole tree and counts the node itself if it is a seat.
    static int seatsUnder(const Node* node) {
        int count = as<const PlayerView>(node) != nullptr;
        for (auto& child : node->children()) count += seatsUnder(child);
        return count;
    }
};

}  // namespace

TEST_F(Players, SitAroundMeWhateverTheServersOrder) {
    open(9009);
    sit({"binh", "chi", "an"});
    EXPECT_EQ(seated(), "an binh chi");
    EXPECT_EQ(table->me->name, "an");
    const Size picture = table->me->view->size();
    // My own place is worked out from the size of my picture.
    EXPECT_TRUE(isClose(placeOf("an"), {0.75f * picture.width, 1.2f * picture.height}));
    EXPECT_TRUE(isClose(placeOf("binh"), table->getViewPos()[1]));
    EXPECT_TRUE(isClose(placeOf("chi"), table->getViewPos()[2]));

    // One opponent sits across, and moves there.
    tellMore(R"({"evt": "ltable", "Name": "binh"})");
    EXPECT_FALSE(table->getPlayer("binh"));
    bench.run(0.5);
    // Chi is now second in the list, at index 1, but a lone opponent belongs at place 2, opposite
    // me.
    EXPECT_TRUE(isClose(placeOf("chi"), table->getViewPos()[2]));
    tell("jtable", seat("dung"));
    // Dung comes and goes before a single frame has passed, so chi is sent away and back at once.
    // The later move has to win and leave the seat at full size.
    tellMore(R"({"evt": "ltable", "Name": "dung"})");
    bench.run(0.5);
    EXPECT_TRUE(isClose(placeOf("chi"), table->getViewPos()[2]));
    EXPECT_EQ(table->getPlayer("chi")->view->scale(), 1);
}

TEST_F(Players, ASeatThatChangesTwiceEndsWhereItBelongs) {
    open(8802);
    sit({"an", "binh", "chi", "dung"});
    tell("jtable", seat("em"));
    tell("jtable", seat("giang"));
    // The seats are still moving to their places for six when giang leaves and the places change
    // again. A first move that ran on would end at a place meant for six players.
    bench.run(0.05);
    tellMore(R"({"evt": "ltable", "Name": "giang"})");
    bench.run(0.5);
    for (auto& player : table->listPlayer) {
        // The expected place comes from the present list, after the departure.
        const Point seat = table->getPosDynamic(table->getViewPos(), table->getIndexOf(player));
        EXPECT_TRUE(isClose(player->view->place(), seat)) << player->name;
    }
}

TEST_F(Players, ASnapshotKeepsWhoIsStillThere) {
    open(8044);
    sit({"an", "binh", "chi"});
    // The references keep both players alive, so that chi's view can be looked at after he has
    // left the table.
    const Ref<Player> binh = table->getPlayer("binh"), chi = table->getPlayer("chi");
    tell("stable", R"({"M": 200, "Id": 8, "T": 20, "ArrP": [)" + seat("an") + "," + seat("binh", 900) + "]}");
    // It must be the same object and not an equal one, since other code may still hold the player.
    EXPECT_EQ(table->getPlayer("binh"), binh);
    EXPECT_EQ(binh->money, 900);
    EXPECT_FALSE(chi->view->parent());
    EXPECT_EQ(table->betMoney, 200);
    EXPECT_EQ(session.tableId, 8);
    // Someone who already sits is not seated a second time.
    tell("jtable", seat("binh", 1'000));
    EXPECT_EQ(seated(), "an binh");
}

// At every game, whether the table is new or in the middle of a round.
TEST_F(Players, AreExactlyThoseThatTheTablesStateLists) {
    const auto tellState = [this](const char* event, const std::vector<std::string>& names) {
        // The second that follows lets moving seats arrive; places read earlier would depend on
        // where the seats came from.
        say(event, "'M': 100, 'Id': 7, 'T': 15, 'Time': 15, 'ArrP': " + seats(names));
        bench.run(1);
        return shownSeats();
    };
    for (auto& game : gameRows()) {
        // Passes over games without a table view and those with a single seat.
        if (!game.createView || game.seats.size() == 1) continue;
        for (const char* event : {"stable", "ctable", "vtable", "rjtable"}) {
            // The std::string makes this a comparison of texts; two char pointers would be
            // compared by address. A watcher is not in the server's list, so chi takes my place in
            // it.
            const bool isWatching = event == std::string("vtable");
            const std::vector<std::string> names = {isWatching ? "chi" : "an", "dung", "binh"};
            openGame(game.id);
            // What a new table shows is the measure for the used one below, so no expected text
            // has to be written for each game.
            const std::string onNewTable = tellState(event, names);
            if (table->listPlayer.empty()) continue;  // the game has no such event
            EXPECT_TRUE(table->me && table->me->view);

            openGame(game.id);
            tellState("stable", {"an", "binh", "em", "giang"});
            // Leaves as many traces as possible: a turn, cards in every hand and two players whom
            // the next event no longer lists. All of them must be gone afterwards.
            table->setTurn("binh", nullptr, 30);
            for (auto& player : table->listPlayer) {
                player->cards.push_back(Card::create(1));
                table->add(player->cards.back());
            }
            EXPECT_EQ(tellState(event, names), onNewTable) << event << " at " << game.id;
        }
    }
}

// Also if the server calls me by another name than the login did, or by none.
TEST_F(Players, AlwaysIncludeMeAtATableOfMine) {
    for (auto& game : gameRows()) {
        if (!game.createView || game.seats.size() == 1) continue;
        const std::pair<const char*, const char*> cases[] = {{"AN", "an"}, {"binh", "binh an"}, {"", "an"}};
        for (auto& [name, expected] : cases) {
            openGame(game.id);
            say("ctable", "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': " + seats({name}));
            EXPECT_EQ(seated(), expected) << game.id;
            EXPECT_TRUE(table->me->view->isShown());
        }
        openGame(game.id);
        say("stable", "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': " + seats({"AN", "binh"}));
        // A second list, without binh, has to remove him and still find me under the other
        // spelling.
        say("ctable", "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': " + seats({"AN"}));
        EXPECT_EQ(seated(), "an") << game.id;
    }
}

// A server may write my login in its own way, or tell apart logins that differ only in their letter case.
TEST_F(Players, IncludeMeOnceAndWhoeverHasNearlyMyLogin) {
    // With a user id of my own, records can be told apart by id where their names differ only in
    // case. The last argument of seat() is that id.
    session.user->userId = 7;
    const auto tellSeats = [this](const char* event, const std::string& records) {
        say(event, "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': [" + records + "]");
        return seated();
    };
    for (auto& game : gameRows()) {
        if (!game.createView || game.seats.size() == 1) continue;
        openGame(game.id);
        tellSeats("vtable", seat("binh"));
        EXPECT_EQ(tellSeats("stable", seat("AN", 500, 7) + ", " + seat("binh")), "an binh") << game.id;
        // Both names match mine except for case. Id 7 is me, and id 8 is another player who needs
        // a seat of his own.
        EXPECT_EQ(tellSeats("stable", seat("An", 600, 7) + ", " + seat("AN", 700, 8)), "an AN") << game.id;
        // A third spelling with a third id: its 800 must reach neither me nor AN.
        say("jtable", "'N': 'aN', 'id': 9, 'AG': 800");
        EXPECT_EQ(table->me->money, 600) << game.id;
        EXPECT_EQ(table->getPlayer("AN")->money, 700) << game.id;
    }
}

TEST_F(Players, ShareNoSeatWhileSomebodyWatchesAFullTable) {
    // Returns how many seats are visible, or 0 if two of them share a place. The set keeps equal
    // places once, so its size then falls behind the count.
    const auto shownPlaces = [this] {
        std::set<std::pair<float, float>> places;
        size_t shown = 0;
        for (auto& player : table->listPlayer) {
            if (!player->view->isVisible()) continue;
            places.emplace(player->view->place().x, player->view->place().y);
            ++shown;
        }
        return places.size() == shown ? shown : 0;
    };
    for (const int game : {9009, 9500, 8802, 1004}) {
        openGame(game);
        const size_t places = table->getViewPos().size();
        // After each event exactly as many seats must show as the table has places: none doubled,
        // and none empty while somebody is waiting for it.
        const auto hear = [&](const std::string& event) {
            say(event);
            bench.run(1);
            EXPECT_EQ(shownPlaces(), places) << game << " " << event;
        };
        const auto join = [&](const char* name) { hear("{'evt': 'jtable', 'data': " + seat(name) + "}"); };
        const auto leave = [&](const char* name) { hear(format("{'evt': 'ltable', 'Name': '%s'}", name)); };
        std::vector<std::string> names;
        while (names.size() < places) names.push_back("p" + std::to_string(names.size()));
        say("vtable", "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': " + seats(names));
        bench.run(1);
        EXPECT_EQ(shownPlaces(), places) << game;
        EXPECT_FALSE(table->me->view->isVisible());

        join("binh");
        // A newcomer at a full table must not push out somebody who already sits.
        EXPECT_TRUE(table->getPlayer("p0")->view->isVisible());
        leave("binh");
        leave("p1");
        EXPECT_TRUE(table->me->view->isVisible());
        join("chi");
        EXPECT_TRUE(table->getPlayer("chi")->view->isVisible()) << "He sits; I still only watch.";

        say("{'evt': 'ltable', 'Name': 'chi'}");
        // The end of the round makes me a player like the others. With dung there is again one
        // seat too many, but now it must not be mine that hides.
        table->handleFinishGame(0);
        bench.run(1);
        join("dung");
        EXPECT_TRUE(table->me->view->isVisible()) << "The next round is mine too.";
    }
}

TEST_F(Players, AShownNameIsNobodysLogin) {
    open(8044);
    sit({"an", "binh"});
    table->getPlayer("binh")->displayName = "chi";
    // An empty shown name must not make me the answer when somebody looks for a player without a
    // name.
    table->me->displayName = "";
    EXPECT_FALSE(table->getPlayer(""));
    // Money goes by login alone. Nobody is called chi yet, so binh must not get the 500 although
    // he is shown under that name.
    tellMore(R"({"evt": "am", "N": "chi", "M": 500})");
    tellMore(R"({"evt": "chattable", "Name": "chi", "Data": "only talk goes by it"})");
    bench.run(2.5);
    EXPECT_EQ(table->getPlayer("binh")->money, 5'000);
    EXPECT_TRUE(bench.shows("only talk goes by it"));
    // The real chi gets a seat of his own, even though binh already goes by that name.
    tell("jtable", seat("chi"));
    EXPECT_EQ(seated(), "an binh chi");
    EXPECT_EQ(table->getPlayer("chi")->name, "chi");
    tellMore(R"({"evt": "ltable", "Name": "chi"})");
    // The second departure finds no such login any more, and must not fall back on binh's shown
    // name and remove him.
    tellMore(R"({"evt": "ltable", "Name": "chi"})");
    EXPECT_EQ(seated(), "an binh");
}

TEST_F(Players, StayAsTheyAreWhenAnEventLacksItsData) {
    open(8044);
    sit({"an", "binh"});
    for (const char* event : {"stable", "ctable", "vtable", "rjtable", "jtable"}) {
        // The data is missing, null, or a string that holds an empty object or an empty list.
        for (const char* data : {"", R"(, "data": null)", R"(, "data": "{}")", R"(, "data": "[]")"}) {
            tellMore(format(R"({"evt": "%s"%s})", event, data));
        }
    }
    // Without ArrP this is no list of players, and must not be read as an empty table.
    tell("stable", R"({"Id": 8})");
    tell("jtable", R"({"AG": 5})");
    // A record without an amount leaves the money alone instead of setting it to 0.
    tell("jtable", R"({"N": "binh"})");
    EXPECT_EQ(table->getPlayer("binh")->money, 5'000);
    EXPECT_EQ(table->listPlayer.size(), 2u);
    EXPECT_EQ(table->betMoney, 100);
    EXPECT_EQ(table->stateGame, GameView::WAITING);
}

TEST_F(Players, DoNotOverfillATableButIAlwaysSit) {
    std::vector<std::string> names;
    for (int i = 0; i < 500; ++i) names.push_back("p" + std::to_string(i));
    names.push_back("an");
    for (const auto& [game, most] : {std::pair{8044, 9u}, {8803, 201u}}) {
        open(game);
        sit(names);
        // A single arrival has to respect the same limit as a whole list.
        tell("jtable", seat("late"));
        EXPECT_EQ(table->listPlayer.size(), most);
        EXPECT_TRUE(table->me);
    }
}

TEST_F(Players, WatchARoundOrComeBackToIt) {
    open(9500);
    sit({"binh", "chi"}, "vtable");
    EXPECT_EQ(table->stateGame, GameView::VIEWING);
    EXPECT_EQ(seated(), "binh chi an");
    EXPECT_EQ(table->me->money, 12'345);
    EXPECT_FALSE(table->me->ready);
    EXPECT_EQ(lines(), 1);

    open(9500);
    sit({"binh", "an"}, "rjtable");
    EXPECT_EQ(table->stateGame, GameView::PLAYING);
    EXPECT_EQ(table->me->name, "an");
    // Coming back to a round writes no greeting.
    EXPECT_EQ(lines(), 0);
}

TEST_F(Players, AreReadyOnlyAfterTheRound) {
    open(8044);
    sit({"an", "binh"}, "rjtable");
    // Starts from not ready, so that being ready later can only come from the event.
    table->getPlayer("binh")->setReady(false);
    tellMore(R"({"evt": "rtable", "Name": "binh"})");
    bench.run(2);
    // Coming back put the table into a round, so the event has to wait, however long that takes.
    EXPECT_FALSE(table->getPlayer("binh")->ready);
    table->stateGame = GameView::WAITING;
    // No second event is sent: the waiting one must notice by itself that the round is over.
    bench.run(0.6);
    EXPECT_TRUE(table->getPlayer("binh")->ready);
}

TEST_F(Players, TheChatBoxShowsOnlyWholeLines) {
    open(8802);
    sit({"an", "binh"});
    ChatHistory& box = *table->chatHistory;
    box.addTextChat("Hi", "binh", false);
    // The height of a row with one line is the unit for all the checks below.
    const float line = box.listMess->rows().back()->height();
    box.addEmojiChat("*e3", "an");
    EXPECT_EQ(box.listMess->rows().back()->height(), line) << "the next line would hide half of it";
    box.addChatWithCards("The bank held these cards at the end of the round", {1, 14}, true);
    // Other script, blank lines and a word without a break, all in one message. It has to be cut
    // to what the box can hold, and the two dots show that it was.
    box.addTextChat("ខ្ញុំ\n\n\n" + std::string(300, 'w'), "binh", false);
    EXPECT_TRUE(lastLine().ends_with("..")) << lastLine();
    // The remainder must be exactly 0, for the box as for its rows; otherwise scrolling to the end
    // would leave part of a line at the top.
    EXPECT_EQ(std::fmod(box.listMess->height(), line), 0);
    for (auto& row : box.listMess->rows()) {
        EXPECT_EQ(std::fmod(row->height(), line), 0);
        EXPECT_LE(row->height(), box.listMess->height());
    }
}

TEST(NarrowTable, ShowsTheChatBesideItsIcon) {
    // The fixture is used as an object here, because a screen of another width has to be set up
    // when it is created.
    TableFixture narrow({.width = 960});
    narrow.open(8802);
    EXPECT_GE(narrow.table->chatHistory->place().x,
              narrow.bench.find(IMG_GAME_QUICKCHAT_POPUP_PNG)->box().right());

    narrow.openGame(9009);
    narrow.table->chatHistory->addEmojiChat("*e3", "WWWWWWWW");
    const engine::Node* const row = narrow.table->chatHistory->listMess->rows().back();
    // A wide name pushes the emoticon to the right. Half the height of the row stands for half the
    // width of the picture, counted from its centre.
    EXPECT_LE(row->children().back()->place().x + row->height() / 2, row->width()) << "it is cut off";
}

// Else the first line behind the greeting would cut one of its lines in half.
TEST(NarrowTable, GreetsInWholeLinesOfItsChat) {
    TableFixture narrow({.width = 960}, "KH");
    for (const int gameId : {8802, 8808, 8813}) {
        narrow.open(gameId);
        narrow.tell("stable", R"({"M": 1000000, "Id": 7, "ArrP": )" + TableFixture::seats({"an"}) + "}");
        ChatHistory& box = *narrow.table->chatHistory;
        // Taken before the emoticon is added, since the newest row is another one after that.
        const Node* const greeting = box.listMess->rows().back();
        box.addEmojiChat("*e3", "an");
        const float line = box.listMess->rows().back()->height();
        // The emoticon's row gives the height of one line; the greeting must be at least as high
        // as all its lines together.
        EXPECT_LE(as<Label>(greeting->children().front())->lineCount() * line, greeting->height()) << gameId;
    }
}

TEST_F(Players, TalkInBubblesAndIntoTheLog) {
    open(8802);
    sit({"an", "binh"});
    EXPECT_EQ(lines(), 1);
    sit({"an", "binh"});
    EXPECT_EQ(lines(), 1);  // greeted once

    // The percent signs must come out as they are, so the line may never serve as a format itself.
    // NName and T have the wrong type and must not stop the message.
    tellMore(R"({"evt": "chattable", "Name": "binh", "NName": 7, "Data": "100% %s luck", "T": null})");
    EXPECT_TRUE(bench.shows("100% %s luck"));
    EXPECT_TRUE(lastLine().ends_with(": 100% %s luck"));
    bench.run(4.1);
    // The log inside the chat panel gets the same two lines as the one on the table: the greeting
    // and this message.
    EXPECT_EQ(table->quickChat->history->listMess->rowCount(), 2);

    // An emoticon for the log, a thrown thing for the eye, and codes that are neither.
    for (const char* code : {"*e15", "*f2", "*f7", "*", "x"}) {
        tellMore(
            format(R"({"evt": "chattable", "Name": "binh", "NName": "an", "Data": "", "T": "%s"})", code));
    }
    // Of the five codes only *e15 adds a line, which makes three.
    EXPECT_EQ(lines(), 3);
    bench.run(3);
    // One throw, one sound: *f7 begins like a throw but is none.
    EXPECT_EQ(std::count(bench.playedSounds.begin(), bench.playedSounds.end(), SOUNDS_ACTION_ROSE_MP3), 1);
}

// Their seats don't show, and lie where others sit.
TEST_F(Players, WhoWatchAFullTableTalkAndThrowFromAPlaceOfTheirOwn) {
    // Finds the last child in the layer of the bubbles, which is the one added most recently. It
    // is null if there is none, so the event before it must have produced one.
    const auto newest = [this] {
        const Node* found = nullptr;
        for (auto& node : table->children()) {
            if (node->z() == layers::bubbles) found = node;
        }
        return found;
    };
    const auto placeFor = [&](const std::string& from, const std::string& to, const char* members) {
        say(format("{'evt': 'chattable', 'Name': '%s', 'NName': '%s', %s}", from, to, members));
        // Read before any frame has passed, so this is where the bubble or the thrown thing
        // starts.
        return newest()->place();
    };
    for (auto& game : gameRows()) {
        if (!game.createView || !game.showsOthers || game.seats.size() == 1) continue;
        openGame(game.id);
        std::vector<std::string> names;
        while (names.size() < game.seats.size()) names.push_back("p" + std::to_string(names.size()));
        say(game.id == 8813 ? "stable" : "vtable", "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': " + seats(names));
        say("{'evt': 'jtable', 'data': " + seat("late") + "}");
        bench.run(1);
        for (const std::string name : {"an", "late"}) {
            const bool hasSeat = table->getPlayer(name)->view->isVisible();
            // Whoever has no visible seat speaks and throws from a fixed point, at 0.6 of the
            // width and 0.8 of the height. His hidden seat would give the place of somebody else.
            const Point own = hasSeat ? placeOf(name) : ui::at(0.6f, 0.8f), other = placeOf("p1");
            EXPECT_EQ(placeFor(name, "", "'T': '*e3'"), own) << game.id;
            EXPECT_EQ(placeFor(name, "p1", "'T': '*f2'"), own) << game.id;
            if (!hasSeat) {
                EXPECT_EQ(placeFor(name, "", "'Data': 'Hi'"), own) << game.id;
            }
            EXPECT_EQ(placeFor("p1", name, "'T': '*f2'"), other) << game.id;
            // A throw covers 700 units a second, so 350 units take half a second; the rest is a
            // margin for landing. After that the thing must lie at the receiver's own place.
            bench.run(distance(own, other) / 700 + 0.1);
            EXPECT_EQ(newest()->place(), own) << game.id;
            // Lets the bubbles go, so that the next search cannot find an old one.
            bench.run(4);
        }
    }
}

TEST_F(Players, AmountsRiseFromTheSeatThatShows) {
    openGame(8802);
    std::vector<std::string> names;
    while (names.size() < table->getViewPos().size()) names.push_back("p" + std::to_string(names.size()));
    say("vtable", "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': " + seats(names));
    // Sorting puts the list in another order while my hidden seat is in it. A search by place
    // could then meet me before the player who is visible there.
    table->sortVectorPlayers();
    bench.run(1);
    for (size_t i = 0; i < names.size(); ++i) {
        // The amount is given for a place and not for a name. Each player gets a different one,
        // 701, 702 and so on, so a text found below belongs to this call.
        table->showEffectWhenFinish(placeOf(names[i]), 701 + int(i));
        bench.run(0.3);
        EXPECT_TRUE(bench.shows("+" + std::to_string(701 + i))) << names[i];
    }
}

TEST_F(Players, CannotCoverTheTableWithALineOrAName) {
    open(8802);
    sit({"an"});
    const std::string flood(100'000, 'w');
    table->handleJtable(json::parse(json::Object().add("N", "binh").add("displayName", flood).text()));
    EXPECT_LT(table->getPlayer("binh")->getDisplayName().size(), 300u);
    // One line is far too long, the other is short but breaks a hundred times. A limit on
    // characters alone would let the second grow too tall.
    for (const std::string& line : {flood, "a" + std::string(100, '\n') + "b"}) {
        table->handleChatTable(json::parse(json::Object().add("Name", "binh").add("Data", line).text()));
        // Nodes without a height lie in the same layer and are passed over.
        const auto isBubble = [](auto& node) { return node->z() == layers::bubbles && node->height() > 0; };
        const auto bubble = std::ranges::find_if(table->children(), isBubble);
        ASSERT_NE(bubble, table->children().end());
        EXPECT_LT((*bubble)->height(), 450);
        // Waits until the bubble has gone; otherwise the second turn would measure the first one
        // again.
        bench.run(4.1);
    }
    // The name of a player who leaves is written into the log, so it needs a limit as well.
    table->handleLtable(flood, 0, "");
    EXPECT_LT(lastLine().size(), 500u);
    screens.showToast(flood);
    EXPECT_LT(bench.texts().back().size(), 1'100u);
}

TEST_F(Players, AreHeardButNotSeenAtThreeDice) {
    open(8803);
    sit({"an", "binh"});
    EXPECT_TRUE(table->me->view);
    EXPECT_FALSE(table->getPlayer("binh")->view);
    EXPECT_TRUE(table->listInviteButton.empty());
    tellMore(R"({"evt": "chattable", "Name": "binh", "NName": "", "Data": "Hello", "T": ""})");
    // The greeting and the message: without a seat there is no bubble, but the log still has the
    // words.
    EXPECT_EQ(lines(), 2);
    EXPECT_EQ(bench.all("Hello").size(), 0u);
}

TEST_F(Players, SendPhrasesEmoticonsAndTheirOwnWords) {
    open(8802);
    sit({"an", "binh"});
    QuickChat* const chat = table->quickChat;
    // Opens the panel, waits until it has grown to its size, and picks a tab. Earlier requests are
    // forgotten last, so that what is found afterwards comes from the test's next step.
    const auto openChat = [&](int tab) {
        bench.tap(table->btnChatBox.get());
        bench.run(0.5);
        bench.tap(chat->tabButtons[tab].get());
        sent.forget();
    };
    // Requests are compared as text, so the order of the members and the missing spaces count.
    const auto chatRequest = [](const std::string& line, const char* sign) {
        return format(R"({"evt":"chattable","Name":"an","NName":"","Data":"%s","T":"%s"})", line, sign);
    };
    openChat(2);
    bench.tap(CFS("chat_text_8802_1"));
    EXPECT_EQ(sent.last("chattable"), chatRequest(CFS("chat_text_8802_1"), ""));
    bench.run(0.3);
    // The panel closes by shrinking to nothing, so a scale of 0 means closed and 1 means open.
    EXPECT_EQ(chat->scale(), 0);

    openChat(1);
    // A point in the panel where the first emoticon lies, measured from the panel's own place.
    bench.tap(chat->worldPlace() + Point{100, 480});
    EXPECT_EQ(sent.last("chattable"), chatRequest("", "*e1"));
    bench.run(0.3);

    openChat(0);
    bench.tap(chat->editBox.get());
    bench.type("Hi");
    chat->onSendClick(nullptr);
    EXPECT_EQ(sent.last("chattable"), chatRequest("Hi", ""));
    EXPECT_EQ(chat->editBox->text(), "");
    sent.forget();
    // Typed straight after a line that was sent. No request goes out this time, and the panel
    // stays open.
    bench.type("!");
    chat->onSendClick(nullptr);
    EXPECT_EQ(sent.count("chattable"), 0);
    EXPECT_EQ(chat->scale(), 1);
    bench.tap(ui::at(0.9f, 0.5f));  // beside the panel
    bench.run(0.3);
    EXPECT_EQ(chat->scale(), 0);
}
