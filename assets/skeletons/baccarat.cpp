// The result of a Baccarat hand: its words on a ribbon in the colour of the gate that has won.
#include "assets/skeletons/shared/effects.h"

void make(const Folder& folder) {
    using namespace palette;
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
