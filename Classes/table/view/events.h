// The events of a table. Those that all games share are handled here; a game says only what it adds or does
// differently:
//
//   void handleTienLenGameData(const json::Value& event) {
//       static const EventTable<TienLenGameView> own = {
//           {"cc", [](auto& table, auto& event) { table.handleBoLuot(event.text("nameturn")); }},
//           {"stable", [](auto& table, auto& event) {
//               handleCommonEvent(table, event);
//               table.timeToStart(event.seconds("time"));
//           }},
//       };
//       handleTableEvent(event, own);
//   }
#pragma once

#include <initializer_list>
#include <map>
#include <string>
#include <string_view>

#include "core/bounded.h"
#include "engine/json.h"
#include "table/view/GameView.h"

class TableEvent {
public:
    explicit TableEvent(const engine::json::Value& all);

    const engine::json::Value& all;     // the event itself
    const engine::json::Document data;  // its member "data", which mostly travels as a text
    const std::string name;
    bool isUnreadable() const;  // its data is broken
    // For events that mean nothing without these texts and lists; says in the log what is missing.
    bool has(std::initializer_list<const char*> texts, std::initializer_list<const char*> lists = {}) const;

    // Members of the event itself. Those of `data` are read in the same way, with core/bounded.h.
    std::string text(const char* key) const { return engine::json::text(all, key); }
    int integer(const char* key) const { return engine::json::integer(all, key); }  // a code, never a size
    int64_t int64(const char* key) const { return engine::json::int64(all, key); }  // an id, never chips
    bool boolean(const char* key) const { return engine::json::boolean(all, key); }
    int64_t amount(const char* key) const { return bounded::amount(all, key); }
    int64_t balance(const char* key, int64_t otherwise = 0) const {
        return bounded::balance(all, key, otherwise);
    }
    int seconds(const char* key, int otherwise = 0) const { return bounded::seconds(all, key, otherwise); }
    std::vector<int> cards(const char* key, size_t most) const { return bounded::cards(all, key, most); }
};

template <class View>
using EventTable = std::map<std::string_view, void (*)(View& table, const TableEvent& event)>;

// For a common event that a table doesn't have: `{"tip", ignoreEvent}`.
inline constexpr auto ignoreEvent = [](auto&, const TableEvent&) {};

// The balance that an event tells of a player. If it tells none, the one that he has.
int64_t toldBalance(const GameView& table, const TableEvent& event, const char* nameKey, const char* key);

// False if it is none of them.
bool handleCommonEvent(GameView& table, const TableEvent& event);

GameView* openTable();  // null, and a line in the log, without one
// True for what no game gets to see: a table's state or a new player without data, and a result that can't be
// read, which goes to `handleUnreadableFinish`.
bool dropUnreadable(GameView& table, const TableEvent& event);

template <class View>
void handleTableEvent(const engine::json::Value& all, const EventTable<View>& own) {
    const engine::Ref<View> table(dynamic_cast<View*>(openTable()));
    if (!table) return;
    const TableEvent event(all);
    if (dropUnreadable(*table, event)) return;
    const auto handler = own.find(event.name);
    if (handler == own.end()) {
        handleCommonEvent(*table, event);
    } else {
        handler->second(*table, event);
    }
}
