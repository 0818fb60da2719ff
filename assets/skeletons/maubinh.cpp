// The table of thirteen cards in three rows.
#include "assets/skeletons/shared/effects.h"

#include <cmath>

namespace {

using namespace palette;

// Builds the animations of the thirteen-card table: cards flying into rows, captions, a broom,
// flashes, a tank, full-screen wins and marks on a player or a button. Each builder makes one
// puppet, fills its clips with parts and timed keys, and saves it under this common prefix. The
// row, caption and shine helpers supply what several scenes share; caption and shine add to a clip
// that the builder has already made. The three builders that draw translated words run inside
// inBothLanguages, the rest once. The tank alone puts six clips in one puppet.
const std::string path = "animation/maubinh/";

Canvas row(const std::vector<CardName>& cards) {
    return drawn(260, 170, [&](Canvas& canvas) { fan(canvas, 0, 0, 96, 13, cards); });
}

// A word on a sash, from one moment to another.
void caption(Clip& clip, const std::string& text, double y, double from, double to, double size = 1) {
    // The sash is drawn behind the words on one canvas, so both move as a single part. from and to
    // are seconds: the caption grows in for 0.3 and is gone 0.2 after to. So to should be at least
    // from + 0.3, and to + 0.2 must fit in the clip, as with 1.25 + 0.2 in a clip of 1.5.
    const Part word = clip.part(drawn(400, 80,
                                      [&](Canvas& canvas) {
                                          sash(canvas, 390, 58, 30);
                                          canvas.put(words(text, 250, 50), 0, 0, 1);
                                      }),
                                {.y = y, .size = size});
    clip.pop(word, from, 0.3);
    clip.shrink(word, to, 0.2);
}

// Cards fly into their three rows.
void start(const Folder& folder) {
    Puppet puppet(400, 300);
    Clip& clip = puppet.clip("animation", 1.5);
    const Part light = clip.part(softLight(128, goldLight, 0.8), {.size = 3.4});
    clip.key(light, Value::opacity, {{0, 0}, {0.4, 1}, {1.1, 1}, {1.45, 0}});
    // Three cards, then five, then five make up the thirteen. The first entry goes on top, since
    // the loop below places the rows at 78, 0 and -78.
    const Canvas rows[] = {row({{13, "co"}, {13, "ro"}, {13, "bich"}}),
                           row({{4, "tep"}, {5, "co"}, {6, "ro"}, {7, "bich"}, {8, "tep"}}),
                           row({{10, "co"}, {11, "co"}, {12, "co"}, {13, "co"}, {1, "co"}})};
    for (int i = 0; i < 3; i++) {
        const Part one = puppet.part(rows[i], {.y = 78 - i * 78.0});
        // Rows come in turn from the left, the right and the left, each 0.14 after the one before.
        const double at = i * 0.14, from = i % 2 ? 1 : -1;
        // 420 is well outside a puppet 400 wide, so a row starts out of its frame. It overshoots
        // the middle by 16 and settles 0.45 after its start, the last one at 0.73.
        clip.key(one, Value::x, {{at, from * 420}, {at + 0.32, from * -16, Ease::out}, {at + 0.45, 0}});
        clip.key(one, Value::turn, {{at, from * 60}, {at + 0.32, from * -4, Ease::out}, {at + 0.45, 0}});
        clip.fade(one, at, 0.1, 0, 1);
        // The rows leave in the order they came, and the last is gone at 1.48, just before the
        // clip ends.
        clip.shrink(one, 1.2 + i * 0.04, 0.2);
    }
    // 0.6 is 0.28 + 0.32, the moment when the third row shoots in, so the sparks seem to come from
    // its landing.
    burst(clip, {puppet.paint(spark(34, goldLight))}, 14, {.at = 0.6, .seconds = 0.7, .reach = 220});
    puppet.save(folder, path + "start_game/batdau");
}

void compare(const Folder& folder) {
    Puppet puppet(300, 300);
    // This clip is named "compare", not "animation" as in most builders here, so whatever plays it
    // must ask for that name.
    Clip& clip = puppet.clip("compare", 1.5);
    medal(clip, icon::swords(), {.colour = red, .size = 0.9});
    caption(clip, translated("SHOWDOWN", "ប្រៀបបៀ"), -84, 0.15, 1.25);
    puppet.save(folder, path + "sobai/skeleton");
}

// A broom clears away all that somebody had.
void sweep(const Folder& folder) {
    Puppet puppet(220, 200);
    Clip& clip = puppet.clip("animation", 3.5);
    // The joint carries the fades and the bobbing, and the handle below it only swings, so the
    // movements do not share keys.
    const Part broom = puppet.joint({.x = 10, .y = 120});
    // The canvas is much taller than it needs to be below the top of the stick: its centre, where
    // the part turns, then lies near the top, and the brush swings in a wide arc beneath it.
    const Part handle = puppet.part(
        drawn(120, 420,
              [](Canvas& canvas) {
                  const Shape stick = box(-5, -8, 10, 120, 5),
                              brush = svg("M-22 112 L22 112 L42 184 C20 190 -20 190 -42 184 Z");
                  lift(canvas, stick + brush, 4);
                  canvas.fill(stick, Ink::across({lighter(wood, 0.4), wood, woodDark}));
                  canvas.fill(brush, Ink::down({rgb(0xffd774), rgb(0xe39a2a), rgb(0xb36a14)}));
                  for (int i = -3; i <= 3; i++)
                      canvas.fill(svg("M0 120 L0 182").moved(i * 7, 0).line(1.6), faded(woodDark, 0.5));
                  enamel(canvas, box(-25, 104, 50, 15, 6), red, 2);
              }),
        {}, broom);
    clip.fade(broom, 0, 0.15, 0, 1);
    clip.fade(broom, 3.2, 0.28, 1, 0);
    // Seven keys from 0.2 to 3.2, half a second apart: 32, -32, 32, -32, 32, -32 and then 0, so
    // that the broom hangs straight as it fades.
    for (int i = 0; i <= 6; i++)
        clip.key(handle, Value::turn, {{0.2 + i * 0.5, i == 6 ? 0.0 : i % 2 ? -32 : 32}});
    clip.bob(broom, 5, 6);
    const Picture dust = puppet.paint(puff(46, rgb(0xd9cfc0))), backs = puppet.paint(cardBack(36, 50));
    for (int i = 0; i < 6; i++) {
        // Six bursts for the six strokes between the seven keys. In the first stroke the turn goes
        // from 32 to -32, which carries the hanging brush from left to right, so side is 1 and the
        // dust flies right. 0.42 lies close to the middle of that stroke, when the brush is
        // lowest. Change the pace of the swing and this must follow.
        const double side = i % 2 ? -1 : 1, at = 0.42 + i * 0.5;
        burst(clip, {dust}, 5,
              {.x = side * 50,
               .y = -62,
               .at = at,
               .seconds = 0.6,
               .reach = 60,
               .from = side * 60 - 40,
               .to = side * 60 + 40});
        burst(clip, {backs}, 2,
              {.x = side * 40,
               .y = -56,
               .at = at,
               .seconds = 0.8,
               .reach = 190,
               .fall = 20,
               .from = side * 60 - 20,
               .to = side * 60 + 20});
    }
    caption(clip, translated("SWEPT", "ចាញ់ដាច់"), 30, 0.3, 3.2, 0.75);
    puppet.save(folder, path + "sap_ca_lang/skeleton");
}

// Light round a strong row of the arrangement panel, which shows it at 1.1.
void flash(const Folder& folder, const std::string& name, int cards) {
    // The width follows from the number of cards: 421 for three and 707 for five.
    const int width = 143 * cards - 8, height = 186;
    Puppet puppet(width, height);
    Clip& clip = puppet.clip("animation", 1);
    const Part frame_ = puppet.part(shiningFrame(width, height, 12));
    clip.key(frame_, Value::opacity, {{0, 0}, {0.12, 1}, {0.35, 0.5}, {0.5, 1}, {0.7, 1}, {0.98, 0}});
    clip.key(frame_, Value::size, {{0, 1.06}, {0.15, 1, Ease::out}});
    const Picture star = puppet.paint(spark(44, goldLight));
    for (int i = 0; i < cards; i++) {
        // One star above the middle of each card's share of the width, alternating between the top
        // and the bottom edge. With three cards the places are about -140, 0 and 140. i + 0.5
        // makes the division one of decimals, so nothing is rounded away.
        const Pose pose = {.x = (i + 0.5) * width / cards - width / 2.0, .y = (i % 2 ? -0.5 : 0.5) * height};
        // The stars light up one after another; with five cards the last starts at 0.32 and ends
        // at 0.92, inside the clip of one second.
        clip.twinkle(clip.part(star, pose), 0.08 * i, 0.6);
    }
    puppet.save(folder, path + name);
}

// A tank turns its tower to where the bomb will fly, and shoots. Its seat lies 130 below.
void tank(const Folder& folder) {
    Puppet puppet(220, 200);
    const Colour green = rgb(0x5f8f3a);
    // The hull, the tower, the smoke and the fire are painted once and shared by all six clips.
    const Picture hull = puppet.paint(drawn(150, 150, [&](Canvas& canvas) {
        for (const double side : {-1.0, 1.0}) {
            const Shape track = box(side * 38 - 11, -46, 22, 92, 9);
            lift(canvas, track, 5);
            enamel(canvas, track, rgb(0x3a4052), 2);
            for (int i = 0; i < 8; i++)
                canvas.fill(box(side * 38 - 11, -40 + i * 11, 22, 3), faded(night, 0.5));
        }
        const Shape body = box(-32, -42, 64, 84, 10);
        lift(canvas, body, 3);
        enamel(canvas, body, green, 3);
        canvas.fill(icon::star().scaled(0.16).moved(0, 30), goldLight);
    }));
    const Picture tower = puppet.paint(drawn(200, 200, [&](Canvas& canvas) {
        // The barrel points up from the centre, where the tower turns, so a turn of 0 aims
        // straight up and the part's turn is the aim itself.
        const Shape barrel = box(-6, -84, 12, 70, 4) + box(-9, -90, 18, 14, 4), cap = circle(0, 0, 25);
        lift(canvas, barrel + cap, 4);
        enamel(canvas, barrel, darker(green, 0.15), 2);
        enamel(canvas, cap, lighter(green, 0.1), 3);
        canvas.fill(circle(5, 4, 9), Ink::down({darker(green, 0.5), darker(green, 0.2)}));
    }));
    const Picture smoke = puppet.paint(puff(60, mist)), fire = puppet.paint(softLight(70, orange, 1));
    // Each name becomes a clip, and the number is the direction of the shot in degrees clockwise
    // from straight up. A3 shoots to the right and slightly up, D6 to the right and slightly down.
    for (const auto& [name, aim] :
         {std::pair{"A1", -68.0}, {"A2", 0.0}, {"A3", 68.0}, {"D4", 70.0}, {"D5", 90.0}, {"D6", 110.0}}) {
        Clip& clip = puppet.clip(name, 2);
        // Everything in the clip hangs on this joint, so hull, tower, fire and smoke appear and
        // leave together.
        const Part all = clip.joint();
        clip.pop(all, 0, 0.3);
        clip.shrink(all, 1.74, 0.24);
        // Clips beginning with A start with the tank facing up, the others with it facing right. x
        // and y are the unit step along the aim, with y upwards, and the recoil, fire and smoke
        // all use them.
        const double ahead = name[0] == 'A' ? 0 : 90, x = std::sin(aim * 0.01745),
                     y = std::cos(aim * 0.01745);
        const Part body = clip.part(hull, {.turn = ahead}, all);
        const Part turret = clip.part(tower, {.turn = ahead}, all);
        // The keys add to the part's starting turn, so ahead is taken off: for D4 the offset is 70
        // - 90 = -20, giving 70 in all. The tower first stops 4 degrees clockwise of the aim and
        // then corrects itself, and it is still from 0.88, before the shot at 1.
        clip.key(turret, Value::turn, {{0.3, 0}, {0.75, aim - ahead + 4}, {0.88, aim - ahead}});
        // The shot pushes both against the aim, the tower by 16 and the heavier hull by 6, and
        // they roll back by 1.35. For A2 the tower simply drops by 16.
        for (const auto& [part, kick] : {std::pair{turret, 16.0}, {body, 6.0}}) {
            clip.key(part, Value::x, {{1, 0}, {1.05, -x * kick, Ease::out}, {1.35, 0}});
            clip.key(part, Value::y, {{1, 0}, {1.05, -y * kick, Ease::out}, {1.35, 0}});
        }
        // The barrel's end is 90 from the centre, so the fire at 96 sits just beyond it. The smoke
        // starts at 92 and spreads 50 degrees to either side of the aim.
        const Part flash_ = clip.part(fire, {.x = x * 96, .y = y * 96, .size = 1.3}, all);
        clip.flash(flash_, 1, 0.25);
        burst(clip, {smoke}, 7,
              {.x = x * 92,
               .y = y * 92,
               .at = 1,
               .seconds = 0.65,
               .reach = 56,
               .from = aim - 50,
               .to = aim + 50},
              all);
    }
    puppet.save(folder, path + "xetank/tank");
}

void bomb(const Folder& folder) {
    Puppet puppet(280, 280);
    Clip& clip = puppet.clip("animation", 1.5);
    explosion(clip, {.at = 0, .size = 1.25});
    caption(clip, translated("LOST ALL 3", "ចាញ់ 3 ជួរ"), 0, 0.15, 1.28, 0.75);
    puppet.save(folder, path + "bom/bomb");
}

// Turning rays and a glow that fill the screen from this height.
void shine(Puppet& puppet, Clip& clip, double y, double rayStrength, double glowStrength) {
    const Part wheel = puppet.part(rayWheel(300, goldLight, 18, rayStrength), {.y = y, .size = 3.6});
    // The decimal point matters: 2 / 9 in whole numbers is 0, and the wheel would stand still.
    clip.spin(wheel, 2 / 9.0);
    const Part glow = puppet.part(softLight(128, gold, glowStrength), {.y = y, .size = 5});
    clip.glow(glow, 0.7, 2);
}

// A rare hand, over the whole screen: its name at 94 above the lower third, the player's name in the middle,
// the portrait above.
void special(const Folder& folder) {
    Puppet puppet(1280, 720);
    Clip& clip = puppet.clip("win", 4);
    // The rays and the glow are centred at 108, the same height as the hoop round the portrait
    // below. Move them together.
    shine(puppet, clip, 108, 0.7, 0.7);
    const Part board_ =
        puppet.part(drawn(560, 230,
                          [](Canvas& canvas) {
                              const Shape shape = box(-260, -92, 520, 184, 34);
                              lift(canvas, shape, 6);
                              canvas.fill(shape, Ink::down({rgb(0x8a2a5c, 0.95), rgb(0x4a1240, 0.95)}));
                              // Taking a box smaller by 7 on every side out of the board leaves a
                              // thin frame, so only the border gets the metal.
                              metal(canvas, shape - box(-253, -85, 506, 170, 28), 2.5);
                          }),
                    {.y = -58});
    clip.breathe(board_, 0.01, 2);
    const Part hoop = puppet.part(drawn(220, 220,
                                        [](Canvas& canvas) {
                                            const Shape shape = ring(0, 0, 84, 14);
                                            canvas.shadow(shape, faded(gold, 0.9), 8);
                                            metal(canvas, shape, 4);
                                        }),
                                  {.y = 108});
    clip.breathe(hoop, 0.012, 2, 0.2);
    const Part crown = puppet.part(drawn(120, 100,
                                         [](Canvas& canvas) {
                                             lift(canvas, icon::crown().scaled(0.9), 4);
                                             metal(canvas, icon::crown().scaled(0.9), 3.5);
                                         }),
                                   {.y = 222});
    clip.bob(crown, 5, 2);
    clip.sway(crown, 4, 1);
    twinkles(
        clip,
        {{-220, 190}, {230, 150}, {-300, 0}, {310, -40}, {-120, 260}, {130, 260}, {-260, -140}, {250, -130}},
        56);
    puppet.save(folder, path + "special/skeleton");
}

// The jackpot of every table, with a line of text just above the middle.
void jackpot(const Folder& folder) {
    Puppet puppet(1280, 720);
    Clip& clip = puppet.clip("animation", 2.4);
    shine(puppet, clip, 110, 0.75, 0.8);
    // The coins fall over an area 1120 wide, centred on a screen of 1280, and stop at 2.35, just
    // before the clip ends.
    rain(clip, {puppet.paint(coin(56)), puppet.paint(coin(44))}, 26, {-560, -360, 1120, 720}, 0, 2.35);
    // The hop goes on the joint and the breathing on the chest itself, so neither disturbs the
    // other.
    const Part seat = puppet.joint({.y = 64});
    const Part box_ = puppet.part(
        drawn(260, 380, [](Canvas& canvas) { canvas.at(0, -92, 1.15, 0, [&] { chest(canvas); }); }), {},
        seat);
    clip.hop(seat, 0.2, 20, 0.8);
    clip.breathe(box_, 0.03, 4);
    burst(clip, {puppet.paint(coin(50))}, 16,
          {.y = 180, .at = 0.5, .seconds = 1.2, .reach = 300, .fall = 260, .from = -60, .to = 60});
    // The sash is left without words here, as a ground for the line of text, and for that reason
    // the jackpot needs only one run for both languages.
    puppet.part(drawn(960, 90, [](Canvas& canvas) { sash(canvas, 940, 72, 38); }), {.y = 22});
    twinkles(clip, {{-200, 230}, {210, 190}, {-320, 90}, {330, 110}, {-60, 290}, {90, 270}}, 56);
    puppet.save(folder, path + "jackpot/skeleton");
}

// Falls on the portrait of who has won money; that lies 5 to the right and 150 above the root.
void winner(const Folder& folder) {
    Puppet puppet(140, 240);
    Clip& clip = puppet.clip("animation", 2);
    const Part beam = puppet.part(
        drawn(220, 320,
              [](Canvas& canvas) {
                  // The beam is narrow at the top, 44 wide, and widens to 168 near its foot. Its
                  // top edge lies 10 inside the canvas, which leaves room for the blur of 5.
                  canvas.fill(svg("M-22 -150 L22 -150 L84 60 C60 88 -60 88 -84 60 Z"),
                              Ink::down({faded(white, 0.75), faded(goldLight, 0.45), faded(gold, 0.05)}));
              })
            .blurred(5),
        {.x = 5, .y = 180});
    clip.key(beam, Value::opacity, {{0, 0}, {0.15, 1}, {0.3, 0.6}, {0.4, 1}, {1.5, 0.9}, {1.95, 0}});
    clip.key(beam, Value::width, {{0, 0.3}, {0.3, 1.1, Ease::out}, {0.5, 1}});
    const Part hoop = puppet.part(drawn(150, 150,
                                        [](Canvas& canvas) {
                                            const Shape shape = ring(0, 0, 46, 6);
                                            canvas.shadow(shape, gold, 8);
                                            metal(canvas, shape, 2);
                                        }),
                                  {.x = 5, .y = 150});
    clip.pop(hoop, 0.1, 0.5);
    clip.fade(hoop, 1.6, 0.35, 1, 0);
    // The hole of 45 nearly equals the hoop's radius of 46, so sparks and coins fly out from the
    // ring and leave the portrait clear.
    burst(clip, {puppet.paint(spark(26, goldLight)), puppet.paint(coin(20))}, 16,
          {.x = 5, .y = 150, .at = 0.3, .seconds = 1.2, .reach = 60, .fall = 30, .hole = 45});
    puppet.save(folder, path + "win/skeleton");
}

// Shines on the button that declares a hand.
void declare(const Folder& folder) {
    Puppet puppet(220, 62);
    Clip& clip = puppet.clip("animation", 2.4);
    // The light is 8 smaller than the puppet both ways, which leaves a margin of 4 on each side.
    highlight(clip, {.width = 212,
                     .height = 54,
                     .radius = 20,
                     .dimmest = 0.35,
                     .gleamSeconds = 0.9,
                     .gleamStrength = 0.55});
    puppet.save(folder, path + "declare/skeleton");
}

}  // namespace

void make(const Folder& folder) {
    start(folder);
    // Only these three draw translated captions, so only they are built for each language.
    folder.inBothLanguages([&] {
        compare(folder);
        sweep(folder);
        bomb(folder);
    });
    flash(folder, "3la_flash/skeleton", 3);
    flash(folder, "5la_flash/skeleton", 5);
    tank(folder);
    special(folder);
    jackpot(folder);
    winner(folder);
    declare(folder);
}
