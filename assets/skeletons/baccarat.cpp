// The result of a Baccarat hand.
#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

// Glows round a card of 150 x 210; the table draws it at 1.1.
void cardGlow(const Folder& folder) {
    Puppet puppet(136, 191);
    Clip& clip = puppet.clip("animation", 1.6);
    highlight(clip, {.width = 136, .height = 191, .radius = 12});
    twinkles(clip, {{-66, 90}, {68, 40}, {60, -92}, {-66, -50}}, 34);
    puppet.save(folder, "animation/baccarat/effect/skeleton");
}

// Its words on a ribbon in the colour of the gate that has won.
void resultRibbons(const Folder& folder) {
    const std::tuple<const char*, const char*, Colour> results[] = {
        {"playerwin", "baccarat_player_wins", blue},
        {"bankerwin", "baccarat_banker_wins", red},
        {"tie", "baccarat_tie", accent},
        {"PlayerPair", "baccarat_player_pair", blue},
        {"BankerPair", "baccarat_banker_pair", red}};
    folder.inBothLanguages([&] {
        Puppet puppet(540, 128);
        for (const auto& [name, words, colour] : results) {
            Clip& clip =
                puppet.clip(name, 3.2);  // a little longer than it shows, so that it doesn't start again
            banner(clip, puppet.paint(ribbon(540, 128, colour)), translated(words), Face::black);
            burst(clip, {puppet.paint(spark(36, goldLight))}, 14,
                  {.y = 18, .at = 0.3, .seconds = 0.8, .reach = 300, .from = 60, .to = 300});
        }
        puppet.save(folder, "animation/baccarat/spin");
    });
}

}  // namespace

void make(const Folder& folder) {
    cardGlow(folder);
    resultRibbons(folder);
}
