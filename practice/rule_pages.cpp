/*
 * Builds the web pages with the rules by putting one shared head, with its styles, before the text
 * of a game.
 */
#include "practice/rule_pages.h"

#include "practice/table/game.h"

namespace practice {

namespace {

constexpr const char* head = R"(<!doctype html>
<meta charset="utf-8"><meta name="viewport" content="width=device-width">
<style>
body { margin: 0 auto; padding: 2rem; max-width: 40rem; background: #10201c; color: #f3eee0;
       font: 1.1rem/1.7 "Lato", "Noto Sans Khmer", sans-serif }
h1, h2 { color: #f2c14e } li { margin: .4rem 0 } b { color: #f2c14e }
</style>
)";

}  // namespace

std::string webPage(const std::string& body) {
    return head + body;
}

std::string rulePage(int gameId) {
    const GameRules* const rules = gameRules(gameId);
    // For an id without rules the page shows just the number, so the pointer is checked first.
    return webPage(rules ? rules->rulePage : "<h1>" + std::to_string(gameId) + "</h1>");
}

}  // namespace practice
