// Dealers, their bowls and clocks, and the words that open a round.
#include "assets/skeletons/shared/effects.h"

#include <cmath>

namespace {

using namespace palette;

// A portrait in two parts, so that the head can turn on its neck, with lids that close. 200 high, its middle
// at the root.
struct Dealer {
    // Builds the figure as a chain: all carries place and size, chest breathes, head turns on
    // chest and lids ride on head. At size 1 the joint lies at -100 and the body's middle 100
    // above it, so the middle of the portrait falls on 0. The offset is multiplied by size too,
    // which keeps that true for a dealer of 1.2.
    Dealer(Puppet& puppet, const Person& person, double size = 1)
        : all(puppet.joint({.y = -100 * size, .size = size})), chest(puppet.joint({}, all)) {
        puppet.part(drawn(220, 240, [&](Canvas& canvas) { portraitBody(canvas, person); }), {.y = 100},
                    chest);
        // The head's pictures turn round the neck, 30 below the middle of the face.
        const auto headOf = [](const Person& who, const Shape& shown) {
            // The face is drawn 30 higher than the middle of its canvas, which leaves the neck at
            // the point the part turns round. The shown box of 220 then reaches from -140 to 80,
            // and so the canvas has to be 280 high.
            return drawn(220, 280, [&](Canvas& canvas) {
                canvas.at(0, -30, 1, 0, [&] { canvas.inside(shown, [&] { portraitHead(canvas, who); }); });
            });
        };
        // At 70 and not at 100, because the picture already holds the face 30 above its middle: 70
        // + 30 = 100, level with the middle of the body.
        head = puppet.part(headOf(person, box(-110, -110, 220, 220)), {.y = 70}, chest);
        // A copy, so that the caller's person keeps the eyes it came with.
        Person blinking = person;
        blinking.eyes = Eyes::closed;
        // Only a strip across the eyes is taken from this second face. It comes from the same
        // headOf, so without an offset it lies exactly over the open eyes, and as a child of head
        // it follows the head's turns.
        lids = puppet.part(headOf(blinking, box(-34, -19, 68, 19)), {}, head);
    }
    // Adds the breathing and the blinks to one clip. The count for breathe is half the length in
    // whole numbers, but at least 1: a clip of 4 gives 2, one of 1.2 gives int(0.6) = 0 and so 1.
    // A blink takes 0.13, so the times in blinks must lie further apart than that: one at 2.7 is
    // over at 2.83, before the next at 2.95.
    void live(Clip& clip, const std::vector<double>& blinks) {
        clip.breathe(chest, 0.008, std::max(1, int(clip.length / 2)));
        // The lids start clear, so that the open eyes show until the first blink. Later calls of
        // key add to this one.
        clip.key(lids, Value::opacity, {{0, 0}});
        for (const double at : blinks)
            clip.key(lids, Value::opacity,
                     {{at, 0, Ease::hold}, {at + 0.02, 1}, {at + 0.1, 1}, {at + 0.13, 0}});
    }
    // The constructor makes chest from all, and members are initialised in the order of this line,
    // so all has to stand before chest.
    Part all, chest, head, lids;
};

// One hand with its sleeve, pointing up, in the skin and dress colours of the person. Callers
// place the same picture twice and flip it for the other side, so it's painted only once for both
// hands.
Picture handOf(Puppet& puppet, const Person& person) {
    return puppet.paint(drawn(70, 90, [&](Canvas& canvas) {
        const Shape sleeve = svg("M-14 10 L14 10 L16 28 C16 44 -16 44 -16 28 Z"),
                    palm = box(-12, -14, 24, 26, 10) + svg("M-10 2 L-17 -10").line(8);
        // Sleeve and palm cast one shadow as a single shape; with one each, the palm would darken
        // the sleeve below it.
        canvas.shadow(sleeve + palm, faded(night, 0.5), 4, 0, 3);
        canvas.fill(sleeve, Ink::across({white, sheet, mist}));
        canvas.fill(box(-16, 6, 32, 8, 3), person.dressColour);
        // Painted after the cuff, since the palm reaches down to 12 and the cuff begins at 6: the
        // hand lies over its edge.
        canvas.fill(palm,
                    Ink::down({lighter(person.skin, 0.2), person.skin, mix(person.skin, skinShade, 0.3)}));
        for (const double x : {-4.0, 4.0})
            canvas.fill(svg("M0 -13 L0 -2").line(1.4).moved(x, 0), faded(skinShade, 0.6));
    }));
}

// The hands belong to the puppet and are moved by each clip below, while the cards and hearts are
// made with clip.part, for the one clip that needs them. Their pictures are painted once here and
// used again for each copy.
void shanDealer(const Folder& folder) {
    Puppet puppet(200, 200);
    const Person& person = cast::shanDealer;
    Dealer dealer(puppet, person);
    const Picture hand = handOf(puppet, person), back = puppet.paint(cardBack(46, 64)),
                  heart = puppet.paint(drawn(60, 60, [](Canvas&canvas) {
                      lift(canvas, icon::heart().scaled(0.46), 2);
                      enamel(canvas, icon::heart().scaled(0.46), red, 2.5);
                  }));
    const Part left = puppet.part(hand, {.x = -62, .y = -84, .turn = 24}),
               right = puppet.part(hand, {.x = 62, .y = -84, .turn = -24, .isFlipped = true});

    // Both names get the same movement.
    for (const char* name : {"normal", "stay"}) {
        Clip& clip = puppet.clip(name, 4);
        dealer.live(clip, {0.9, 2.7, 2.95});
        // The turn begins and ends at 0, so the clip can run again without a jerk of the head.
        clip.key(dealer.head, Value::turn, {{0.4, 0}, {1, 4}, {1.8, 4}, {2.5, -4}, {3.3, -4}, {3.9, 0}});
        clip.bob(left, 1.5, 2, 0.1);
        clip.bob(right, 1.5, 2, 0.2);
    }
    {
        // Cards to the left, to the middle and to the right.
        Clip& clip = puppet.clip("chiabai", 1.2);
        dealer.live(clip, {0.7});
        // Three deals of 0.4 fill the clip of 1.2 exactly. side runs through -1, 0 and 1 and
        // steers the head, the hand and the card alike.
        for (int i = 0; i < 3; i++) {
            const double at = i * 0.4, side = i - 1;
            // From the second deal on, the head starts where the last deal left it: 5 * (0 - 1) =
            // -5 for the middle, then 5 * (1 - 1) = 0 for the right. The first deal has none
            // before it and starts at 5.
            clip.key(dealer.head, Value::turn, {{at, 5 * (side == -1 ? 1 : side - 1)}, {at + 0.3, 5 * side}});
            // These are offsets from the hand's place at 62. At -52 it's at 10, beside the waiting
            // card at 12; then it throws to -54, -20 or 14. It's back at 0 at at + 0.4, the moment
            // at which the next deal sets the same value, so the two join.
            clip.key(right, Value::x,
                     {{at, 0},
                      {at + 0.12, -52, Ease::out},
                      {at + 0.26, side * 34 - 20, Ease::out},
                      {at + 0.4, 0}});
            clip.key(right, Value::y, {{at, 0}, {at + 0.12, 10}, {at + 0.26, -14, Ease::out}, {at + 0.4, 0}});
            // A new part for each deal, because each card has a flight of its own.
            const Part card_ = clip.part(back, {.x = 12, .y = -84});
            // The card appears within 0.01 when the hand has arrived at at + 0.12, and is gone at
            // at + 0.39. For the last deal that's 1.19, just inside the clip.
            clip.key(card_, Value::opacity, {{at + 0.12, 0}, {at + 0.13, 1}, {at + 0.3, 1}, {at + 0.39, 0}});
            clip.key(card_, Value::x, {{at + 0.16, 0}, {at + 0.39, side * 190, Ease::out}});
            // The middle card has no way to go sideways, so it flies further down, 150 against 90.
            clip.key(card_, Value::y, {{at + 0.16, 0}, {at + 0.39, side == 0 ? -150.0 : -90.0, Ease::out}});
            clip.key(card_, Value::turn, {{at + 0.16, 0}, {at + 0.39, 220, Ease::linear}});
        }
        clip.key(dealer.head, Value::turn, {{1.2, -5}});
        clip.bob(left, 2, 3);
    }
    for (const char* name : {"kiss", "tip"}) {
        // A kiss from the hand, and a heart that grows on its way.
        Clip& clip = puppet.clip(name, 2.4);
        dealer.live(clip, {0.55, 1.9});
        // The eyes stay closed while the hand is at the mouth. These keys are added after those of
        // live but fall between its blinks, the first of which is over at 0.68 and the second of
        // which starts at 1.9; moved into either, they would mix with it.
        clip.key(dealer.lids, Value::opacity, {{0.7, 0, Ease::hold}, {0.74, 1}, {1.0, 1}, {1.04, 0}});
        clip.key(dealer.head, Value::turn,
                 {{0, 0}, {0.5, 7}, {0.95, 9}, {1.2, -5, Ease::out}, {1.8, -3}, {2.3, 0}});
        // With the heights below, the hand goes from (62, -84) to about (12, -18) in front of the
        // face, rests there until 0.95, and then swings out to (76, -40).
        clip.key(right, Value::x,
                 {{0.1, 0}, {0.55, -50}, {0.95, -52}, {1.25, 14, Ease::out}, {1.7, 12}, {2.2, 0}});
        clip.key(right, Value::y,
                 {{0.1, 0}, {0.55, 66}, {0.95, 68}, {1.25, 44, Ease::out}, {1.7, 42}, {2.2, 0}});
        clip.key(right, Value::turn, {{0.1, 0}, {0.55, -16}, {0.95, -18}, {1.25, 52, Ease::out}, {2.2, 0}});
        // The hearts start at 1.05, 1.18 and 1.31, just after the hand leaves the mouth, with
        // sizes 1, 0.78 and 0.56. The last ends at 2.31, before the clip of 2.4 does.
        for (int i = 0; i < 3; i++) {
            const double at = 1.05 + i * 0.13;
            const Part one = clip.part(heart, {.x = 18, .y = -12, .size = 1 - i * 0.22});
            // 3.1 is nearly pi, so the sine lifts the heart at first and has almost no part in the
            // end. A quarter of the way along it's about 14 up; at the end it's about 69 down.
            // Each later heart goes 24 further to the right.
            clip.path(one, at, 1, [&](double passed) {
                return Spot{(60 + i * 24) * passed, -70 * passed * passed + 26 * std::sin(passed * 3.1)};
            });
            clip.key(one, Value::size, {{at, 0.2}, {at + 0.4, 1, Ease::back}, {at + 1, 1.3}});
            clip.key(one, Value::opacity, {{at, 0}, {at + 0.05, 1}, {at + 0.7, 1}, {at + 1, 0}});
        }
    }
    puppet.save(folder, "animation/shankoemee/dealer/dealer_shan");
}

// At rest it is the dealer's part of the table; moving, the mark of the player who holds the bank.
void bank(const Folder& folder) {
    Puppet puppet(360, 100);
    Clip& clip = puppet.clip("animation", 2.4);
    // A part of the puppet itself, so that it's there at rest, when no clip plays.
    const Part tray = puppet.part(drawn(380, 130, [](Canvas& canvas) {
        const Shape shape = svg("M-172 -30 L172 -30 C166 26 90 46 0 46 C-90 46 -166 26 -172 -30 Z");
        lift(canvas, shape, 5);
        canvas.fill(shape, Ink::down({lighter(wood, 0.25), wood, woodDark}));
        // The rim is the outline less a smaller one, which leaves a band 6 to 8 wide.
        metal(canvas, shape - svg("M-164 -24 L164 -24 C156 20 86 39 0 39 C-86 39 -156 20 -164 -24 Z"), 2);
        const Colour colours[] = {blue, red, accent, purple, orange};
        for (int i = 0; i < 5; i++) {
            // Five hollows of 38, one every 46, from -111 to 111, so that they stand evenly about
            // the middle.
            sunk(canvas, box(i * 46 - 111, -18, 38, 42, 10), faded(night, 0.7));
            // A canvas counts downwards, so each chip lies 7 above the last, from 14 up to -14.
            // Light and full colour take turns, or the pile would look like one block.
            for (int k = 0; k < 5; k++)
                enamel(canvas, box(i * 46 - 107, 14 - k * 7, 30, 7, 3),
                       k % 2 ? colours[i] : lighter(colours[i], 0.7), 1);
        }
    }));
    // One key hides the tray for the whole animation. The light and the mark are parts of the
    // clip, so they don't show at rest.
    clip.key(tray, Value::opacity, {{0, 0}});
    const Part light = clip.part(rayWheel(130, goldLight, 12, 0.8));
    // 6.0 and not 6: a division of whole numbers would give 0, and the light would stand still.
    clip.spin(light, 1 / 6.0);
    const Part mark = clip.part(drawn(90, 90, [](Canvas& canvas) {
        lift(canvas, circle(0, 0, 35), 4);
        metal(canvas, circle(0, 0, 35), 3);
        canvas.fill(circle(0, 0, 28), Ink::down({red, darker(red, 0.4)}));
        sign(canvas, icon::crown().scaled(0.42), goldLight, 2);
    }));
    clip.breathe(mark, 0.05, 2);
    clip.sway(mark, 6, 1);
    puppet.save(folder, "animation/shankoemee/dealer/skeleton");
}

// Shows that cards can be drawn aside.
void dragHint(const Folder& folder) {
    Puppet puppet(160, 140);
    Clip& clip = puppet.clip("animation", 1.8);
    // In the same place as the fingertip, so that the ring spreads from where it touches. It
    // starts at 0.25, when the finger has come down.
    const Part ring_ = puppet.part(wave(70, white, 7), {.x = -40, .y = 24});
    clip.key(ring_, Value::size, {{0.25, 0.2}, {0.7, 1.2, Ease::out}});
    clip.key(ring_, Value::opacity, {{0.25, 0}, {0.3, 1}, {0.7, 0}});
    const Part finger =
        puppet.part(drawn(120, 140,
                          [](Canvas& canvas) {
                              // The tip of the finger is at 0, the middle of the canvas. So the
                              // part's place is the point it touches, and the tip stays there
                              // while the finger changes size.
                              const Shape shape = box(-7, 0, 15, 50, 7) + box(-7, 30, 46, 40, 13) +
                                                  svg("M-4 56 L-17 42").line(11);
                              canvas.shadow(shape, faded(night, 0.6), 5, 0, 4);
                              canvas.fill(shape, Ink::down({white, mist}));
                              canvas.inner(shape, faded(edge, 0.6), 4, -2, -3);
                              for (const double x : {11.0, 22.0})
                                  canvas.fill(svg("M0 34 L0 48").line(2).moved(x, 0), faded(edge, 0.7));
                          }),
                    {.x = -40, .y = 24});
    // The finger drags from -40 to 44 and jumps back between 1.4 and 1.41. Its opacity reaches 0
    // at 1.4, so the jump isn't seen; the two have to be changed together.
    clip.key(finger, Value::x, {{0.35, 0}, {1.1, 84}, {1.4, 84}, {1.41, 0, Ease::hold}});
    // Smaller means pressed down: it sinks until 0.25, before the drag starts at 0.35, and lifts
    // from 1.1, when the drag is over.
    clip.key(finger, Value::size, {{0, 1.15}, {0.25, 0.95}, {1.1, 0.95}, {1.3, 1.15}});
    clip.key(finger, Value::opacity, {{0, 0}, {0.15, 1}, {1.2, 1}, {1.4, 0}, {1.8, 0}});
    puppet.save(folder, "animation/shankoemee/hand/hand");
}

// Beside a seat: still thinking, or done.
void readiness(const Folder& folder) {
    Puppet puppet(70, 70);
    const Canvas disc = drawn(70, 70, [](Canvas& canvas) {
        lift(canvas, circle(0, 0, 29), 3);
        enamel(canvas, circle(0, 0, 29), blue, 2.5);
    });
    Clip& waiting = puppet.clip("waiting", 2);
    waiting.part(disc);
    const Part glass = waiting.part(signPicture(36, 36, icon::hourglass()));
    // The glass stands still for a second, turns 10 too far and falls back to 180.
    waiting.key(glass, Value::turn, {{1, 0}, {1.5, 190}, {1.65, 180}, {2, 180}});
    Clip& ready = puppet.clip("ready", 2);
    const Part green = ready.part(roundButton(64, icon::check(), accent, 0.56));
    ready.nudge(green, 0.1, 0.16);
    ready.breathe(green, 0, 1);
    puppet.save(folder, "animation/shankoemee/ready_bet/slap");

    // Under a hand: three dots, while its player thinks about a third card.
    Puppet cards(100, 50);
    Clip& drawing = cards.clip("animation", 1.4);
    drawing.part(drawn(100, 50, [](Canvas& canvas) {
        lift(canvas, box(-42, -19, 84, 38, 19), 3);
        enamel(canvas, box(-42, -19, 84, 38, 19), blue, 2.5);
    }));
    const Picture dot =
        cards.paint(drawn(16, 16, [](Canvas& canvas) { canvas.fill(circle(0, 0, 6), white); }));
    // The dots start 0.18 apart. The last is down again at 0.36 + 0.5 = 0.86, which leaves a rest
    // before the clip of 1.4 ends.
    for (int i = 0; i < 3; i++) {
        drawing.key(drawing.part(dot, {.x = i * 20 - 20.0}), Value::y,
                    {{i * 0.18, 0}, {i * 0.18 + 0.25, 7, Ease::out}, {i * 0.18 + 0.5, 0, Ease::in}});
    }
    cards.save(folder, "animation/shankoemee/ready_card/skeleton");
}

// --- Words that open a round, in both languages

struct Announcement {
    // name is the first half of a clip's name; the two texts are shown in separate clips, on a
    // ribbon of the same colour.
    const char *name, *english, *khmer;
    Colour colour;
};
const Announcement starting = {"start", "START", "ចាប់ផ្តើម", accent},
                   betting = {"bet", "PLACE YOUR BETS", "ដាក់ប្រាក់ភ្នាល់", blue},
                   opening = {"open", "OPEN", "បើក", red};

// Adds two clips to the puppet, such as start_eng and start_myr; the second shows the Khmer words
// in the Khmer face. The ribbon is painted once for both. The ending is made a std::string because
// two plain character pointers can't be added.
void announce(Puppet& puppet, const Announcement& what) {
    const Picture band = puppet.paint(ribbon(540, 128, what.colour));
    banner(puppet.clip(what.name + std::string("_eng"), 1.4), band, what.english, Face::black);
    banner(puppet.clip(what.name + std::string("_myr"), 1.4), band, what.khmer, Face::khmer);
}

// Both languages are clips of the same puppet, so each of the three is saved once and not once for
// each language. A puppet holds only the words announced to it: shan has two clips, bowl four.
void announcements(const Folder& folder) {
    Puppet shan(540, 130), bowl(540, 130), dice(540, 220);
    announce(shan, starting);
    shan.save(folder, "animation/shankoemee/start/skeleton");
    announce(bowl, starting);
    announce(bowl, betting);
    bowl.save(folder, "animation/xocdia/skeleton");
    announce(dice, starting);
    announce(dice, opening);
    announce(dice, betting);
    dice.clip("animation", 0.1);  // at rest it shows nothing
    dice.save(folder, "animation/baucua/startbet/skeleton");
}

// --- Bowl and dice

// Only in one animation, and painted at the size at which it is shown: at size 1 the plate is 250 wide.
struct Bowl {
    // The plate and the cover are parts of the given clip and hang from all, so moving all moves
    // the bowl, and moving cover opens it. Paint size and offsets both grow with size: at 0.44 the
    // plate is 110 wide, at 1.7 it's 425. With a parent the bowl follows that part too.
    Bowl(Clip& clip, double size, Part parent = {}) : clip(clip), size(size), all(clip.joint({}, parent)) {
        clip.part(drawn(int(290 * size), int(150 * size), paintPlate, size), {.y = -40 * size}, all);
        cover = clip.part(drawn(int(260 * size), int(220 * size), paintCover, size), {.y = 20 * size}, all);
    }
    static void paintPlate(Canvas& canvas) {
        const Shape rim = ellipse(0, 0, 125, 52), well = ellipse(0, -2, 106, 41);
        lift(canvas, rim.moved(0, 5), 6, 0.6);
        // The same oval 6 lower shows below the rim as the plate's thickness, so it has to be
        // painted before the rim.
        canvas.fill(rim.moved(0, 6), goldDark);
        metal(canvas, rim, 2);
        canvas.fill(well, Ink::round({lighter(red, 0.1), red, darker(red, 0.5)}, 0.5, 0.6, 0.55));
        canvas.inner(well, faded(night, 0.6), 6, 0, 5);
    }
    static void paintCover(Canvas& canvas) {
        const Shape cup = svg("M-110 62 C-112 -104 112 -104 110 62 C96 110 -96 110 -110 62 Z");
        lift(canvas, cup, 4);
        canvas.fill(cup, Ink::round({white, sheet, mist, slate}, 0.38, 0.3, 0.8));
        // The band starts at 114, outside the cup's 110, and is cut off here along the side of the
        // cup. Its gold lines at 11 above and below lie on the edges of a stroke 20 wide.
        canvas.inside(cup, [&] {
            const Shape band = svg("M-114 36 C-96 88 96 88 114 36");
            canvas.fill(band.line(20), Ink::across({darker(blue, 0.2), blue, darker(blue, 0.55)}));
            for (const double y : {-11.0, 11.0}) canvas.fill(band.moved(0, y).line(3), gold);
        });
        canvas.inner(cup, faded(white, 0.8), 7, 0, 7);
        canvas.at(0, 8, 0.42, 0, [&] { lotus(canvas, blue); });
        metal(canvas, ellipse(0, -60, 34, 13), 3);
        canvas.fill(ellipse(0, -62, 24, 7), goldDark);
    }
    // One beat every 0.13: the first starts from the middle, then the bowl goes right and left by
    // turns, and the cover hops on the odd beats. The hop grows with size, 9 * 0.52 = 4.68 for the
    // bowl behind the table, but the 10 sideways doesn't. The keys at until bring it all back to
    // rest.
    void shake(double from, double until) {
        int beat = 0;
        for (double at = from; at < until; at += 0.13, beat++) {
            const double side = beat == 0 ? 0 : beat % 2 ? 1 : -1;
            clip.key(all, Value::x, {{at, side * 10}});
            clip.key(all, Value::turn, {{at, side * 7}});
            clip.key(cover, Value::y, {{at, beat % 2 ? 9 * size : 0}});
        }
        clip.key(all, Value::x, {{until, 0}});
        clip.key(all, Value::turn, {{until, 0}});
        clip.key(cover, Value::y, {{until, 0}});
    }
    // A reference, so the clip has to live at least as long as the bowl.
    Clip& clip;
    double size;
    Part all, cover;
};

// Set down beside the dealer, and opened in the middle of the table. The table lays the dice on the plate.
void shakenBowl(const Folder& folder) {
    Puppet puppet(260, 220);
    Clip& rest = puppet.clip("xocdia", 0.6);
    const Bowl small(rest, 0.44);
    rest.pop(small.all, 0, 0.3);
    rest.rattle(small.cover, 0.1, 5, 0.5);

    Clip& open = puppet.clip("mobat", 1.2);
    const Bowl large(open, 1.7);
    // The cover is pressed down by 8 before it flies up, as if a hand took hold of it. The way to
    // the side starts a little later, so that it rises off the plate first.
    open.key(large.cover, Value::y, {{0.05, 0}, {0.12, -8}, {0.45, 220, Ease::out}});
    open.key(large.cover, Value::x, {{0.15, 0}, {0.7, 240, Ease::in}});
    open.key(large.cover, Value::turn, {{0.15, 0}, {0.7, 40}});
    // Gone at 0.75, which leaves the plate open to view for the rest of the clip.
    open.key(large.cover, Value::opacity, {{0.5, 1}, {0.75, 0}});
    twinkles(open, {{-150, 10}, {154, 0}, {80, 70}}, 50);
    puppet.save(folder, "animation/shake/anim_xucxac");
}

// A man behind the bowl.
void bowlDealer(const Folder& folder) {
    Puppet puppet(260, 260);
    const Person person = {.skin = skinTan,
                           .head = Head::square,
                           .turn = -0.3,
                           .brows = Brows::straight,
                           .nose = Nose::broad,
                           .mouth = Mouth::grin,
                           .hair = Hair::side,
                           .dress = Dress::vest,
                           .dressColour = feltBlue};
    Dealer dealer(puppet, person, 1.2);
    // The hands and the bowl hang from this joint, so that one key for its height lifts them
    // together.
    const Part table = puppet.joint({.y = -94});
    Clip& shake = puppet.clip("xocdia", 2.6);
    // Made for the shaking clip alone; the hands belong to the puppet and take part in both.
    Bowl bowl(shake, 0.52, table);
    const Picture hand = handOf(puppet, person);
    const Part left = puppet.part(hand, {.x = -66, .y = -12, .turn = 38}, table),
               right = puppet.part(hand, {.x = 66, .y = -12, .turn = -38, .isFlipped = true}, table);

    // shake and the reference in bowl are used again after this second clip is made, so adding a
    // clip must not move the first one.
    Clip& rest = puppet.clip("bt", 4);
    dealer.live(rest, {0.8, 2.5, 2.75});
    rest.key(dealer.head, Value::turn, {{0.5, 0}, {1.1, 4}, {2, 4}, {2.6, -4}, {3.4, -4}, {3.9, 0}});
    rest.bob(left, 1.5, 2);
    rest.bob(right, 1.5, 2, 0.1);

    // The blinks lie before and after the shaking, which goes from 0.4 to 2.1.
    dealer.live(shake, {0.2, 2.3});
    // Lifted by 0.4, held up during the shaking, set down at 2.35 with one small bounce.
    shake.key(table, Value::y,
              {{0.1, 0}, {0.4, 10, Ease::out}, {2.1, 10}, {2.35, 0, Ease::in}, {2.45, 5}, {2.55, 0}});
    shake.pop(bowl.all, 0, 0.25);
    bowl.shake(0.4, 2.1);
    // Beats 1 to 12 use the same start, step, sides and reach as bowl.shake, so that the hands
    // stay on the bowl; change them together. The last, at 0.4 + 13 * 0.13 = 2.09, brings the
    // hands back to the middle. The head follows each beat 0.05 later.
    for (int beat = 0; beat <= 13; beat++) {
        const double at = 0.4 + beat * 0.13, side = beat == 0 || beat == 13 ? 0 : beat % 2 ? 1 : -1;
        for (const Part part : {left, right}) shake.key(part, Value::x, {{at, side * 10}});
        shake.key(dealer.head, Value::turn, {{at + 0.05, side * 2.5}});
    }
    puppet.save(folder, "animation/baucua/model/skeleton");
}

// --- My own result over the whole screen, and the clock

// The table shows my picture, 180 across, at `portraitY`, and two lines of text at `amountY`.
constexpr double portraitY = 70, amountY = -118;

void results(const Folder& folder) {
    Puppet win(1280, 720);
    Clip& joy = win.clip("animation", 3);
    const Part light = win.part(rayWheel(220, goldLight, 16, 0.8), {.y = portraitY, .size = 1.7});
    joy.spin(light, 0.2);
    joy.pop(light, 0.1, 0.5);
    const Part band =
        win.part(drawn(720, 160, [](Canvas& canvas) { sash(canvas, 720, 150, 75); }), {.y = amountY});
    joy.key(band, Value::width, {{0, 0.4}, {0.25, 1, Ease::out}});
    // One pile on each side of the middle, the left one flipped so that they mirror each other.
    for (const double side : {-1.0, 1.0})
        joy.pop(win.part(chipPile(150, 124, 6), {.x = side * 168, .y = 16, .isFlipped = side < 0}), 0.25);
    // 70 + 124 = 194, above the upper edge of the picture at 70 + 90 = 160.
    joy.slam(win.part(iconPicture(110, 90, icon::crown(), gold), {.y = portraitY + 124}), 0.2);
    rain(joy, confetti(win), 40, {-660, -400, 1320, 820}, 0.2, 2.7);
    win.save(folder, "animation/baucua/win/skeleton");

    Puppet lose(600, 400);
    Clip& sorrow = lose.clip("animation", 2);
    const Part shade = lose.part(
        drawn(720, 160,
              [](Canvas& canvas) {
                  canvas.fill(box(-360, -75, 720, 150),
                              Ink::across({faded(deep, 0), deep, deep, deep, faded(deep, 0)}));
                  // The lower line starts at 72 because it's 3 thick and so ends at 75, the edge
                  // of the dark band.
                  for (const double y : {-75.0, 72.0})
                      canvas.fill(box(-360, y, 720, 3),
                                  Ink::across({faded(slate, 0), slate, mist, slate, faded(slate, 0)}));
              }),
        {.y = amountY});
    sorrow.key(shade, Value::width, {{0, 0.4}, {0.25, 1, Ease::out}});
    const Part cloud = lose.part(
        drawn(340, 220,
              [](Canvas& canvas) {
                  // Joined into one shape first, so that the shadow and the inner light follow the
                  // outline of the cloud and not each circle.
                  const Shape shape = circle(-84, 16, 44) + circle(-32, -16, 58) + circle(36, -20, 62) +
                                      circle(92, 16, 44) + box(-104, 10, 212, 54, 26);
                  lift(canvas, shape, 7);
                  canvas.fill(shape, Ink::down({rgb(0xe9eefc), rgb(0xa9b5da), rgb(0x6f7ba8)}));
                  canvas.inner(shape, faded(white, 0.8), 8, 0, 7);
                  for (const double x : {-32.0, 32.0}) canvas.fill(ellipse(x, 2, 8, 11), deep);
                  canvas.fill(svg("M-18 40 C-10 24 10 24 18 40").line(6), deep);
              }),
        {.y = portraitY + 160, .size = 0.9});
    // It falls in from 200 above, goes 10 too low and settles at 0.65.
    sorrow.key(cloud, Value::y, {{0, 200}, {0.45, -10, Ease::out}, {0.65, 0}});
    sorrow.fade(cloud, 0, 0.2, 0, 1);
    sorrow.breathe(cloud, 0.03, 2);
    const Picture drop = lose.paint(drawn(24, 44, [](Canvas& canvas) {
        canvas.fill(svg("M0 -18 C7 -4 9 1 9 7 C9 14 5 17 0 17 C-5 17 -9 14 -9 7 C-9 1 -7 -4 0 -18 Z"),
                    Ink::down({rgb(0xd6f1ff), rgb(0x56b8f5)}));
    }));
    for (int i = 0; i < 14; i++) {
        // The last drop starts at 0.5 + 13 * 0.07 = 1.41 and is gone at 1.91, before the clip of 2
        // ends.
        const double at = 0.5 + i * 0.07;
        // 5 and 14 share no factor, so i * 5 % 14 gives each of the 14 columns once, in mixed
        // order: the first four drops fall at -124, -29, 66 and -105. Another number of drops
        // needs a step that shares no factor with it. 124.0 makes the sum a double, since braces
        // don't take an int there.
        const Part one = sorrow.part(drop, {.x = i * 5 % 14 * 19 - 124.0, .y = portraitY + 100});
        sorrow.key(one, Value::y, {{at, 0}, {at + 0.5, -190, Ease::in}});
        sorrow.key(one, Value::opacity, {{at, 0}, {at + 0.05, 1}, {at + 0.4, 1}, {at + 0.5, 0}});
    }
    lose.save(folder, "animation/baucua/lose/skeleton");
}

// The seconds are written on its face, 52 above the root.
void clock(const Folder& folder) {
    Puppet puppet(130, 150);
    Clip& clip = puppet.clip("animation", 1);
    // A joint at the root, below the face, so that the rattle moves the bells and the face as one.
    const Part all = puppet.joint({});
    const Part bells = puppet.part(
        drawn(150, 150,
              [](Canvas& canvas) {
                  for (const double side : {-1.0, 1.0}) {
                      // Turned first and moved after: the other way round, the turn would also
                      // swing the bell's place round the middle of the clock.
                      const Shape bell =
                          svg("M-17 8 C-17 -20 17 -20 17 8 Z").turned(side * 36).moved(side * 33, -42);
                      lift(canvas, bell, 2);
                      metal(canvas, bell, 2.5);
                      canvas.fill(svg("M0 0 L0 16").turned(side * -34).moved(side * 28, 40).line(9),
                                  goldDark);
                  }
              }),
        {.y = 52}, all);
    puppet.part(drawn(130, 130,
                      [](Canvas& canvas) {
                          lift(canvas, circle(0, 0, 47), 4);
                          enamel(canvas, circle(0, 0, 47), red, 4);
                          canvas.fill(circle(0, 0, 37), Ink::down({deep, surface}));
                          canvas.inner(circle(0, 0, 37), faded(black, 0.7), 5, 0, 4);
                          // A mark every 30 degrees. i % 3 is 0 for every third one, which makes
                          // those at the top, right, bottom and left 7 long and the rest 4.
                          for (int i = 0; i < 12; i++)
                              canvas.fill(box(-1.5, -34, 3, i % 3 ? 4 : 7, 1).turned(i * 30),
                                          faded(white, 0.6));
                      }),
                {.y = 52}, all);
    clip.rattle(all, 0, 7, 0.55);
    // On top of the rattle the bells hop by themselves, away from the face and back, so they're a
    // part of their own.
    clip.key(bells, Value::y, {{0, 0}, {0.06, 5}, {0.14, 0}, {0.22, 4}, {0.32, 0}});
    puppet.save(folder, "animation/demgio/clock");
}

}  // namespace

// Each function makes and saves its own puppets under paths of their own, so the order of these
// calls doesn't matter.
void make(const Folder& folder) {
    shanDealer(folder);
    bank(folder);
    dragHint(folder);
    readiness(folder);
    announcements(folder);
    shakenBowl(folder);
    bowlDealer(folder);
    results(folder);
    clock(folder);
}
