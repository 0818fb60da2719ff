// The glow round a winning card at Baccarat.
#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

// Glows round a card of 150 x 210; the tables draw it at 1.1.
void cardGlow(const Folder& folder, const std::string& path) {
    Puppet puppet(136, 191);
    Clip& clip = puppet.clip("animation", 1.6);
    const Part frame_ = puppet.part(shiningFrame(136, 191, 12));
    clip.glow(frame_, 0.45, 2);
    Canvas card_(136, 191);
    card_.fill(box(0, 0, 136, 191, 12), white);
    gleam(clip, card_, 0.3, 0.8, {}, 0.5);
    twinkles(clip, {{-66, 90}, {68, 40}, {60, -92}, {-66, -50}}, 34);
    puppet.save(folder, path);
}

}  // namespace

void make(const Folder& folder) {
    cardGlow(folder, "animation/baccarat/effect/skeleton");
}
