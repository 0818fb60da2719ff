/*
 * Turns the catalogue's constants into the paths that the asset tests open. The constants are read
 * from the header as text, patterns such as "card_%d.png" are multiplied out with the lists below,
 * and names without a full path get the folders in which they are used. filesEndingWith() joins
 * these steps; frames are left out there, as they lie inside sheets, which framesOf() reads. The
 * helpers report problems as test failures themselves, so they have to be called from a running
 * test.
 */
#include "tests/assets/files.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>

#include "engine/json.h"
#include "engine/picture.h"
#include "resources/ResourceCatalogue.h"

namespace files = engine::files;
namespace json = engine::json;

namespace {

// The numbers are kept as text, ready to be put into a pattern. An id added here makes the tests
// ask for its logo and for the logo's text in both languages. These lists must stay above the
// table of fillings, which copies them at the start of the program, when the objects of one file
// are built from top to bottom.
const Names games = {"1004", "1008", "1009", "1111", "8044", "8802", "8803",
                     "8808", "8813", "9008", "9009", "9500", "9501"};
// The slots also serve as folders: names without a slash are looked for under each of these three
// ids.
const Names slots = {"1008", "1009", "9008"}, suits = {"bich", "tep", "ro", "co"},
            thrown = {"beer", "bom", "hand", "kiss", "rose", "tomato", "water"},
            packs = {"tienlen", "maubinh", "roulette", "baccarat", "blackjack", "slot"};

// Both ends are included: range(0, 3) gives "0", "1", "2" and "3". If first is greater than last,
// the list is empty.
Names range(int first, int last) {
    Names numbers;
    for (int i = first; i <= last; i++) numbers.push_back(std::to_string(i));
    return numbers;
}

// Forty names: "0" to "19", then "0a" to "19a".
Names chipTypes() {
    Names types = range(0, 19);
    for (const std::string& type : range(0, 19)) types.push_back(type + "a");
    return types;
}

// What each pattern is filled with, one list for each placeholder.
const std::map<std::string, std::vector<Names>> fills = {
    {"%d.png", {range(0, 12)}},
    {"%d/skeleton.atlas", {range(8, 12)}},
    {"%d/skeleton.json", {range(8, 12)}},
    {"animation/emoticon/e%d/skeleton.atlas", {range(1, 15)}},
    {"animation/emoticon/e%d/skeleton.json", {range(1, 15)}},
    {"animation/gamelist/%d/skeleton.atlas", {{}}},  // a game may have one in place of its picture
    {"animation/gamelist/%d/skeleton.json", {{}}},
    {"animation/nemnhau/%s/skeleton.atlas", {thrown}},
    {"animation/nemnhau/%s/skeleton.json", {thrown}},
    {"animation/slot/icon/%d/", {slots}},
    {"card_%d.png", {range(1, 13)}},
    {"card_%d_%s.png", {range(11, 13), suits}},
    {"card_%s.png", {suits}},
    {"card_%s_small.png", {suits}},
    {"img/card/card_shan/%d%s.png", {range(11, 13), suits}},
    {"img/chathistory/mini_card/%d%s.png", {range(1, 14), suits}},
    {"img/chip/%s.png", {chipTypes()}},
    {"img/game/chip_%d.png", {range(1, 3)}},
    {"img/game/info_user/icon_%s.png", {thrown}},
    {"img/game/maubinh/text/%s_%d.png",
     {{"high_card", "pair", "two_pairs", "three_of_a_kind", "straight", "flush", "full_house",
       "four_of_a_kind", "straight_flush"},
      range(1, 2)}},
    {"img/game/maubinh/text/special/%s.png",
     {{"three_flushes", "three_straight", "six_pairs", "same_color", "dragon", "grand_dragon"}}},
    {"img/game/shan2/shan%den.png", {range(8, 9)}},
    {"img/game/show/ic_%s.png", {{"raise", "check", "fold", "all_in", "call"}}},
    {"img/game/slot/%d/", {slots}},
    {"img/game/table_name/%d.png",
     {{"1004", "8044", "8802", "8808", "9009"}}},  // the others have boards there
    {"img/game/tavrek/%d.png", {range(1, 6)}},
    {"img/game/tavrek/history/%d.png", {range(1, 6)}},
    {"img/game/tavrek/history/ic_%d.png", {range(1, 6)}},
    {"img/game/tavrek/x%d.png", {{"2", "3", "5"}}},
    {"img/game/xocdia/%s.png",
     {{"table", "khungwin1", "khungwin2", "plate", "bowl", "white", "black", "time", "titleHis", "tabHis"}}},
    {"img/gamelist/border_avatar_%d.png", {{"0"}}},
    {"img/gamelist/icon_star_%d.png", {range(0, 2)}},
    {"img/load_update/%s.jpg", {packs}},
    {"img/lobby/bkg_bet_%d.png", {range(1, 3)}},
    {"img/lobby/bkg_table_vip_%d.png", {range(1, 3)}},
    {"img/login/%s.png", {{"EN", "KH"}}},
    {"img/logo/%d.png", {games}},
    {"img/logo/text/%d_cam.png", {games}},
    {"img/logo/text/%d_en.png", {games}},
    {"img/popup/count_down/%d.png", {{"1", "2", "3", "4", "5", "6", "7"}}},
    {"img/popup/dailybonus/chip_%d.png", {range(1, 7)}},
    {"img/popup/freechip/%d.png", {{"0", "1", "2", "3", "4", "5", "7"}}},
    {"img/popup/jackpot/card_%d.png", {{"8044"}}},
    {"img/popup/top_game/icon_top_%d.png", {range(1, 3)}},
    {"manifest/%s_project.manifest", {packs}},
    {"network/network_%d.png", {range(0, 3)}},
    {"rule%d.png", {range(1, 3)}},
    {"sounds/maubinh/%s.mp3",
     {{"high_card", "pair", "two_pair", "three_of_a_kind", "straight", "flush", "fullhouse", "four_of_a_kind",
       "straight_flush"}}},
};

}  // namespace

// Fills one placeholder in each round, from left to right, and combines every choice with every
// result so far. "card_%d_%s.png" has 3 numbers and 4 suits: the first round gives
// "card_11_%s.png" and two more, the second 12 names from "card_11_bich.png" on. An empty list of
// choices leaves no names at all, so nothing is then checked for that pattern.
Names filled(const std::string& pattern) {
    const auto fill = fills.find(pattern);
    if (fill == fills.end()) {
        // A value without a row stands for itself. If it still has a placeholder, the test fails
        // here with the pattern's name, which is clearer than a missing file later.
        EXPECT_EQ(pattern.find('%'), std::string::npos) << "nothing fills " << pattern;
        return {pattern};
    }
    Names results = {pattern};
    for (const Names& choices : fill->second) {
        Names next;
        for (const std::string& result : results) {
            // Two characters are replaced, so a placeholder is %d or %s without a width. A row
            // must not have more lists than its pattern has placeholders, as replace() throws when
            // no % is left.
            for (const std::string& choice : choices)
                next.push_back(std::string(result).replace(result.find('%'), 2, choice));
        }
        results = next;
    }
    return results;
}

std::vector<Entry> catalogue() {
    const auto header = std::filesystem::path(build_paths::sources) / "Classes/resources/ResourceCatalogue.h";
    std::ifstream in(header);
    // Has to be a named variable that outlives the loop: the regex iterator and its matches point
    // into it.
    const std::string text{std::istreambuf_iterator<char>(in), {}};
    // The white space after the equals sign may hold a line break, so values on the next line are
    // found too. Empty values don't match.
    const std::regex constant(R"(const char\* (\w+) =\s+"([^"]+)\")");
    std::vector<Entry> entries;
    for (std::sregex_iterator it(text.begin(), text.end(), constant), end; it != end; ++it)
        entries.push_back({(*it)[1], (*it)[2]});
    // If the header came to be written in a way that the expression misses, the tests would
    // quietly check less; this lower bound makes that a failure.
    EXPECT_GT(entries.size(), 585u);
    return entries;
}

// Tells by the beginning of the value whether it is a part of a sheet. It works on patterns as
// well, as none of these beginnings has a placeholder.
bool isFrame(const std::string& value) {
    return value.starts_with("card_") || value.starts_with("img/common/ic") || value.starts_with("network/");
}

// Every file that stands behind the names with one of these endings.
Names filesEndingWith(std::initializer_list<std::string_view> endings) {
    Names found;
    for (const Entry& entry : catalogue()) {
        const std::string& value = entry.value;
        const bool isWanted =
            std::any_of(endings.begin(), endings.end(), [&](auto ending) { return value.ends_with(ending); });
        if (!isWanted || isFrame(value)) continue;
        // One empty folder, so that a full path passes through the loop below once and unchanged.
        Names folders = {""};
        // A bare name must exist for each slot game: "%d.png" has 13 fillings and there are 3
        // folders, which makes 39 files from "img/game/slot/1008/0.png" on.
        if (value.find('/') == std::string::npos) folders = filled(IMG_GAME_SLOT_D);
        // These skeletons are named from the icon folder on, so "%d/skeleton.json" leads to
        // "animation/slot/icon/1008/8/skeleton.json" and so on. Those under "buy/" are expected
        // for one game alone.
        if (value.ends_with("skeleton.json") && !value.starts_with("animation/"))
            folders = value.starts_with("buy/") ? Names{"animation/slot/icon/9008/"}
                                                : filled(ANIMATION_SLOT_ICON_D);
        for (const std::string& folder : folders) {
            for (const std::string& name : filled(value)) found.push_back(folder + name);
        }
    }
    // The tests loop over this list, and a loop over nothing would pass.
    EXPECT_FALSE(found.empty());
    return found;
}

// Creating the image isn't enough: it must also have pixels.
bool decodes(const std::string& picture) {
    const auto image = engine::Image::create(picture);
    return image && image->hasPixels();
}

// Gives back the names of a sheet's frames and checks on the way that its picture loads and that
// the frames fit into it. Without a picture the failure is noted and the set is empty, so the
// caller goes on with the other sheets.
std::set<std::string> framesOf(const std::string& sheet) {
    const json::Document content = json::parse(files::readText(sheet));
    const std::string page = sheet.substr(0, sheet.rfind('/') + 1) + json::text(content, "picture");
    const auto image = engine::Image::create(page);
    if (!image || !image->hasPixels()) {
        ADD_FAILURE() << sheet << " has no picture " << page;
        return {};
    }
    std::set<std::string> names;
    const json::Value& frames = json::member(content, "frames");
    if (!frames.IsObject()) return names;
    for (const auto& [name, place] : frames.GetObject()) {
        names.insert(name.GetString());
        // The first two numbers are the corner and the next two the size: a frame at 100 that is
        // 28 wide needs a picture of at least 128. Touching the edge is allowed.
        EXPECT_LE(json::asInt(json::at(place, 0)) + json::asInt(json::at(place, 2)), image->width()) << sheet;
        EXPECT_LE(json::asInt(json::at(place, 1)) + json::asInt(json::at(place, 3)), image->height())
            << sheet;
    }
    return names;
}
