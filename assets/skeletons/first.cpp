// Signs that move, for every animation that has no file of its own yet.
#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

// Describes one skeleton. Everything after the path has a default, so a row names fields only up
// to the last one that differs, and must spell out those before it.
struct Row {
    const char* path;
    // One skeleton may hold several clips. They differ only in name, as moving gives each the same
    // motion.
    std::vector<const char*> clips = {"animation"};
    // Used for both width and height, in whole units.
    double size = 120;
    // A function and not a finished shape: moving calls it when it builds the sign, so the table
    // itself draws nothing.
    Shape (*sign)() = icon::star;
    Colour colour = gold;
    double seconds = 2;
};

// For example, the row of 3la_flash stops after the bolt, so it is gold and lasts 2 seconds.
const Row rows[] = {
    {"maubinh/start_game/batdau", {"animation"}, 160, icon::play, accent, 1.5},
    {"maubinh/sobai/skeleton", {"compare"}, 160, icon::swords, red, 1.5},
    {"maubinh/sap_ca_lang/skeleton", {"animation"}, 130, icon::bolt, red, 3.5},
    {"maubinh/5la_flash/skeleton", {"animation"}, 100, icon::bolt},
    {"maubinh/3la_flash/skeleton", {"animation"}, 100, icon::bolt},
    {"maubinh/xetank/tank", {"A1", "A2", "A3", "D4", "D5", "D6"}, 110, icon::flame, orange},
    {"maubinh/special/skeleton", {"win"}, 160, icon::crown},
    {"maubinh/win/skeleton", {"animation"}, 110},
    {"maubinh/declare/skeleton", {"animation"}, 50},
    {"maubinh/jackpot/skeleton", {"animation"}, 180, icon::crown},
    {"maubinh/bom/bomb", {"animation"}, 140, icon::flame, orange, 1.5},
    {"slot/icon/9008/buy/skeleton", {"animation"}, 80, icon::coin},
    {"slot/skel_button_spin/skeleton", {"spin", "freespin", "autospin"}, 120, icon::swap, accent},
    {"slot/skel_button_spin2/skeleton", {"spin", "freespin", "autospin"}, 130, icon::swap, accent},
    {"slot/anim_round/skeleton", {"animation"}, 120},
    {"slot/win_new/skeleton", {"bigwin", "megawin"}, 260, icon::crown, gold, 3},
    {"slot/freenum/bgrfreespin", {"animation"}, 46},
    {"slot/freespin/skeleton", {"animation"}, 220, icon::gift, red, 1.5},
    {"slot/5ofakind/skeleton", {"1o"}, 220, icon::star, gold, 2.33},
    {"slot/freespin_background/skeleton", {"animation"}, 200},
    {"slot/freespin_border/skeleton", {"animation"}, 100},
    {"roulette/border_bet/skeleton", {"khung1", "khung2", "khung3", "khung4"}, 60},
    {"roulette/effect_win_lose/spin", {"win", "lose"}, 120, icon::cup},
    {"roulette/show_result/skeleton", {"red", "black", "green"}, 260, icon::star, red},
    {"baccarat/spin", {"playerwin", "bankerwin", "tie", "PlayerPair", "BankerPair"}, 160, icon::cup},
    {"baccarat/effect/skeleton", {"animation"}, 60},
    {"blackjack/anibackjack2/skeleton", {"animation"}, 90, icon::spade, cardBlack},
    {"blackjack/blackj/skeleton", {"animation"}, 220, icon::spade, cardBlack, 3},
    {"blackjack/nobobai/skeleton", {"animation"}, 80, icon::close, red},
    {"blackjack/wow/skeleton", {"animation"}, 80, icon::star, gold, 2.5},
    {"blackjack/load/load", {"animation"}, 60, icon::hourglass, blue},
    {"blackjack/effect/skeleton", {"animation"}, 60},
    {"shankoemee/dealer/dealer_shan", {"normal", "chiabai", "kiss", "tip", "stay"}, 200, icon::dealer, blue},
    {"shankoemee/hand/hand", {"animation"}, 80, icon::hand, mist},
    {"shankoemee/ready_bet/slap", {"waiting", "ready"}, 60, icon::hourglass, blue},
    {"shankoemee/ready_card/skeleton", {"animation"}, 80, icon::check, accent},
    {"shankoemee/start/skeleton", {"start_eng", "start_myr"}, 160, icon::play, accent},
    {"shankoemee/dealer/skeleton", {"animation"}, 90, icon::crown},
    {"xocdia/skeleton", {"start_eng", "start_myr", "bet_eng", "bet_myr"}, 160, icon::play, accent},
    {"baucua/lose/skeleton", {"animation"}, 200, icon::sad, gray},
    {"baucua/win/skeleton", {"animation"}, 220, icon::cup},
    {"baucua/model/skeleton", {"bt", "xocdia"}, 160, icon::dealer, red, 2.6},
    {"baucua/startbet/skeleton",
     {"animation", "start_eng", "start_myr", "open_eng", "open_myr", "bet_eng"},
     160,
     icon::play,
     accent},
    {"demgio/clock", {"animation"}, 110, icon::clock, blue, 1},
    {"shake/anim_xucxac", {"xocdia", "mobat"}, 200, icon::dealer, red},
};

// Builds one sign and saves it. The path is a parameter of its own because make also calls this
// with rows whose path is empty.
void moving(const Folder& folder, const std::string& path, const Row& row) {
    Puppet puppet(int(row.size), int(row.size));
    const Part sign = puppet.part(iconPicture(int(row.size), int(row.size), row.sign(), row.colour));
    // The sign is shared by the clips, while keys go into each clip separately; without this loop
    // only one name would move.
    for (const char* name : row.clips) {
        Clip& clip = puppet.clip(name, row.seconds);
        clip.breathe(sign, 0.06, 2);
        clip.sway(sign, 5);
    }
    // The common folder is put in front here, so maubinh/bom/bomb is saved as
    // animation/maubinh/bom/bomb. Paths in the table must not repeat it.
    puppet.save(folder, "animation/" + path);
}

}  // namespace

// First the table, then the slot symbols, whose paths follow a pattern and are put together here:
// for each game five numbered ones, 8 to 12, and two with four clips each. That makes 21 more
// skeletons, among them slot/icon/9008/8/skeleton.
void make(const Folder& folder) {
    for (const Row& row : rows) moving(folder, row.path, row);
    for (const char* game : {"9008", "1008", "1009"}) {
        const std::string icons = "slot/icon/" + std::string(game) + "/";
        for (int symbol = 8; symbol <= 12; symbol++)
            moving(folder, icons + std::to_string(symbol) + "/skeleton", {"", {"animation"}, 160});
        // One skeleton for four symbols, told apart only by the clip's name. All four show the
        // default gold star.
        moving(folder, icons + "ajqk/skeleton", {"", {"K", "J", "A", "Q"}, 160});
        moving(folder, icons + "crbt/skeleton", {"", {"co", "zo", "bich", "tep"}, 160});
    }
}
