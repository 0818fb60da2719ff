/*
 * Parses each skeleton among the catalogue's .json files and checks that it has parts, the
 * animations expected of it and a frame in its atlas for every picture that its parts name. The
 * expected animations come from animationsOf(), which looks at the path's ending, then at a table,
 * and falls back on "animation". The frames come from framesOf(), called with the atlas beside the
 * skeleton. The fixture sets the search path before any file is read.
 */
#include <map>

#include "engine/json.h"
#include "tests/assets/files.h"

namespace files = engine::files;
namespace json = engine::json;

namespace {

// Whatever isn't listed plays "animation".
const std::map<std::string, Names> animations = {
    {"animation/gamelist/countdown/skeleton.json", {"none", "notice"}},
    {"animation/gamelist/freechip/skeleton.json", {"stay", "run"}},
    {"animation/hoa/draw.json", {"eng", "myr"}},
    {"animation/maubinh/sobai/skeleton.json", {"compare"}},
    {"animation/maubinh/xetank/tank.json", {"A1", "A2", "A3", "D4", "D5", "D6"}},
    {"animation/maubinh/special/skeleton.json", {"win"}},
    {"animation/slot/skel_button_spin/skeleton.json", {"spin", "freespin", "autospin"}},
    {"animation/slot/skel_button_spin2/skeleton.json", {"spin", "freespin", "autospin"}},
    {"animation/slot/win_new/skeleton.json", {"bigwin", "megawin"}},
    {"animation/slot/5ofakind/skeleton.json", {"1o"}},
    {"animation/roulette/border_bet/skeleton.json", {"khung1", "khung2", "khung3", "khung4"}},
    {"animation/roulette/effect_win_lose/spin.json", {"win", "lose"}},
    {"animation/roulette/show_result/skeleton.json", {"red", "black", "green"}},
    {"animation/baccarat/spin.json", {"playerwin", "bankerwin", "tie", "PlayerPair", "BankerPair"}},
    {"animation/shankoemee/dealer/dealer_shan.json", {"normal", "chiabai", "kiss"}},
    {"animation/shankoemee/ready_bet/slap.json", {"waiting", "ready"}},
    {"animation/shankoemee/start/skeleton.json", {"start_eng", "start_myr"}},
    {"animation/xocdia/skeleton.json", {"start_eng", "start_myr", "bet_eng", "bet_myr"}},
    {"animation/baucua/model/skeleton.json", {"bt", "xocdia"}},
    {"animation/baucua/startbet/skeleton.json",
     {"animation", "start_eng", "start_myr", "open_eng", "open_myr", "bet_eng"}},
    {"animation/shake/anim_xucxac.json", {"xocdia", "mobat"}},
    {"animation/tienlen/skel_special_cards/skeleton.json", {"setoftwos", "4ofakind", "3pair", "4pair"}},
    {"animation/tienlen/win_special/win.json",
     {"Four2s", "Dragon", "6Pairs", "Fourtriples", "Fiveconsecutive", "Four3s", "Four2s_cam", "Dragon_cam",
      "6Pairs_cam", "Fourtriples_cam", "Fiveconsecutive_cam", "Four3s_cam"}},
};

// The two endings are tried before the table, so an entry there whose path ends like that would
// have no effect. A path found in neither gets just "animation"; a new skeleton with other names
// therefore needs an entry in the table.
Names animationsOf(const std::string& path) {
    if (path.ends_with("/ajqk/skeleton.json")) return {"K", "J", "A", "Q"};
    if (path.ends_with("/crbt/skeleton.json")) return {"co", "zo", "bich", "tep"};
    const auto listed = animations.find(path);
    return listed == animations.end() ? Names{"animation"} : listed->second;
}

}  // namespace

TEST_F(Catalogue, SkeletonsHaveTheirAnimationsAndPictures) {
    for (const std::string& path : filesEndingWith({".json"})) {
        // The files below config/ are .json too but aren't skeletons, so they would fail for lack
        // of parts.
        if (path.starts_with("config/")) continue;
        const json::Document skeleton = json::parse(files::readText(path));
        // Without this, a file without parts would pass the loop over the pictures unnoticed.
        EXPECT_GT(json::size(json::array(skeleton, "parts")), 0u) << path;
        for (const std::string& name : animationsOf(path))
            EXPECT_TRUE(json::has(json::member(skeleton, "animations"), name.c_str())) << path << " " << name;

        // Cutting four characters takes off "json" and keeps the dot: "tank.json" gives "tank."
        // and then "tank.atlas".
        const std::set<std::string> frames = framesOf(path.substr(0, path.size() - 4) + "atlas");
        for (const auto& part : json::array(skeleton, "parts")) {
            const std::string picture = json::text(part, "picture");
            // A part may have no picture, but one that it names must be a frame.
            EXPECT_TRUE(picture.empty() || frames.contains(picture)) << path << " lacks " << picture;
        }
    }
}
