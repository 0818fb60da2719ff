// Daily bonus, timed reward, free chips and missions.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

Canvas dayCard(int width, int height, Colour colour) {
    Canvas canvas(width, height);
    // Leaves 3 at the sides, 2 above and 6 below, the larger part for the shadow.
    const Shape shape = box(3, 2, width - 6, height - 8, 20);
    canvas.shadow(shape, faded(night, 0.6), 4, 0, 3);
    canvas.fill(shape, Ink::down({lighter(colour, 0.12), colour, darker(colour, 0.35)}));
    canvas.inside(shape, [&] {
        // The rays reach further than the card's edges: at a height of 215 their radius is 133,
        // while half the card is about 100 wide. The clip is what keeps them off the shadow
        // outside.
        rays(canvas, width / 2.0, height * 0.5, height * 0.62, lighter(colour, 0.6), 12, 0.35);
    });
    // Placed by parts of the height, so it stays at the foot of cards of different sizes. At 215
    // it runs from about 167 to 203, and the card ends at 209.
    const Shape foot = box(10, height * 0.775, width - 20, height * 0.17, 12);
    sunk(canvas, foot, faded(night, 0.55));
    canvas.inner(shape, faded(white, 0.5), 2, 0, 2);
    return canvas;
}

void dailyBonus(const Folder& folder) {
    const std::string path = "img/popup/dailybonus/";
    // Narrower than any popup that it fills: slices are stretched without a seam, but cut where room is
    // short.
    Canvas frame(800, 648);
    const Box bounds{0, 0, 800, 648};
    const Shape body = popupShape(bounds);
    frame.fill(body, Ink::round({purple, mix(purple, deep, 0.55), deep}, 0.5, 0.15, 0.8));
    // The rays start at y = 60, and the furthest corner of the picture is about 711 away. A radius
    // of 760 therefore fills the whole body, and the clip cuts off the rest.
    frame.inside(body, [&] { rays(frame, 400, 60, 760, gold, 22, 0.2); });
    frame.inner(body, faded(night, 0.6), 14);
    // Last, so that rays and inner shade end under the rim.
    popupRim(frame, bounds);
    folder.picture(path + "bg.png", frame);
    folder.picture(path + "card.png", dayCard(205, 215, mix(blue, purple, 0.5)));
    // The day is used twice: in the file name, and as the size step of the pile.
    for (int day = 1; day <= 7; day++)
        folder.picture(path + "chip_" + std::to_string(day) + ".png", chipPile(130, 110, day));
    folder.picture(path + "tik.png", [] {
        Canvas canvas(56, 56);
        lift(canvas, circle(28, 27, 23), 2.5);
        enamel(canvas, circle(28, 27, 23), accent, 2);
        sign(canvas, icon::check().scaled(0.34).moved(28, 27), white, 1.5);
        return canvas;
    }());
    Canvas badge(130, 34);
    // Only the empty badge is drawn; no word is painted on it.
    lift(badge, box(2, 1, 126, 29, 14), 1.5);
    enamel(badge, box(2, 1, 126, 29, 14), orange, 1.5);
    folder.picture(path + "tomorrow.png", badge);
}

void countDown(const Folder& folder) {
    const std::string path = "img/popup/count_down/";
    for (int size = 1; size <= 7; size++) {  // the shop shows them too
        Canvas pile(140, 112);
        // Every canvas has the same size, and the pile grows within it around the middle, 70 and
        // 56. The scale goes from 0.52 for 1 to 1.00 for 7; an eighth step would exceed full size.
        pile.put(chipPile(140, 112, size), 70, 56, 0.44 + 0.08 * size);
        folder.picture(path + std::to_string(size) + ".png", pile);
    }
    folder.picture(path + "card.png", dayCard(240, 210, mix(blue, teal, 0.35)));
    folder.picture(path + "Levels.png", plate(160, 50, raised, 17));
    // Each side is 16 longer than the card above, 256 to 240 and 226 to 210, so when centred on it
    // the frame stands out by 8 all around.
    folder.picture(path + "card_active.png", frame(256, 226, gold, 5, 24));
}

void freeChips(const Folder& folder) {
    // The number is the file name, not the position in the list. There is no 6, so the numbers
    // have to be written out instead of counted.
    const std::pair<int, Canvas> pictures[] = {
        {0, roundButton(80, icon::crown(), purple, 0.54)}, {1, chipPile(80, 80, 2)},
        {2, roundButton(80, icon::star(), orange, 0.56)},  {3, roundButton(80, icon::hourglass(), teal, 0.5)},
        {4, roundButton(80, icon::video(), red, 0.56)},    {5, roundButton(80, icon::ticket(), accent, 0.58)},
        {7, roundButton(80, icon::mail(), blue, 0.54)}};
    for (const auto& [number, canvas] : pictures)
        folder.picture("img/popup/freechip/" + std::to_string(number) + ".png", canvas);
}

// The parameter ends in an underscore because plain `sign` would hide the function of that name,
// which is called below.
Canvas missionCard(Colour colour, const Shape& sign_, bool hasReward = true) {
    Canvas canvas(400, 500);
    const Shape shape = box(6, 4, 388, 486, 30);
    lift(canvas, shape, 4);
    canvas.fill(shape, Ink::down({lighter(colour, 0.15), colour, darker(colour, 0.45)}));
    canvas.inside(shape, [&] { rays(canvas, 200, 130, 330, lighter(colour, 0.7), 16, 0.35); });
    canvas.inner(shape, faded(white, 0.5), 2.5, 0, 2.5);
    const Shape disc = circle(200, 125, 78);
    lift(canvas, disc, 5);
    enamel(canvas, disc, lighter(colour, 0.12), 4);
    sign(canvas, sign_.scaled(0.9).moved(200, 125), white, 3);
    // The sunk field lies 22 above the card's lower edge, from 410 to 468. A card without a reward
    // leaves this place plain.
    if (hasReward) sunk(canvas, box(40, 410, 320, 58, 20), faded(night, 0.45));
    return canvas;
}

void missions(const Folder& folder) {
    const std::string path = "img/popup/mission/";
    folder.picture(path + "bkg_share_code.png", missionCard(purple, icon::share()));
    folder.picture(path + "bkg_contact_admin.png", missionCard(teal, icon::headset()));
    folder.picture(path + "bkg_share_photo.png", missionCard(orange, icon::camera(), false));
    folder.picture(path + "bkg_info_share_code.png", plate(100, 100, mix(purple, deep, 0.45), 20));
    folder.picture(path + "bkg_info_contact_admin.png", plate(100, 100, mix(teal, deep, 0.45), 20));
    folder.picture(path + "bkg_info_share_photo.png", plate(100, 100, mix(orange, deep, 0.45), 20));
    folder.picture(path + "icon_facebook.png", signPicture(44, 44, icon::share()));

    Canvas bar(1280, 90);
    bar.fill(box(0, 0, 1280, 84), Ink::down({raised, surface, deep}));
    // The ends are gold at zero strength, so the line fades out towards both sides without
    // changing its hue.
    bar.fill(box(0, 84, 1280, 2), Ink::across({faded(gold, 0), gold, goldLight, gold, faded(gold, 0)}));
    folder.picture(path + "bkg_top.png", bar);
    Canvas foot(1280, 104);
    // The top bar turned over: here the gold line lies above the body, at 2 to 4, and the two free
    // rows are at the top.
    foot.fill(box(0, 4, 1280, 100), Ink::down({raised, surface, deep}));
    foot.fill(box(0, 2, 1280, 2), Ink::across({faded(gold, 0), gold, goldLight, gold, faded(gold, 0)}));
    folder.picture(path + "bkg_bot.png", foot);

    Canvas advert(470, 260);
    // Covers a whole canvas of 470 by 260 and only rounds its corners. Both adverts are clipped
    // with it, so they have to keep the same size.
    const Shape view = box(0, 0, 470, 260, 18);
    advert.inside(view, [&] {
        advert.fill(Ink::round({raised, deep, night}, 0.5, 0.4, 0.7));
        rays(advert, 235, 120, 300, gold, 16, 0.35);
        fan(advert, 235, 130, 150, 13, {{10, "co"}, {11, "bich"}, {12, "co"}, {13, "bich"}, {1, "co"}});
        advert.put(chipPile(150, 120, 5), 80, 190, 1);
        advert.put(chipPile(150, 120, 6), 390, 190, 1);
    });
    folder.picture(path + "bkg_ads_share_photo.png", advert);
    Canvas talk(470, 260);
    talk.inside(view, [&] {
        talk.fill(Ink::round({lighter(teal, 0.1), mix(teal, deep, 0.6), night}, 0.5, 0.4, 0.7));
        talk.at(330, 150, 1.08, 0, [&] { portrait(talk, cast::supportAgent); });
        // The tail's tip at 250, 160 points towards the portrait, which stands at 330. It is
        // joined to the box before painting, so no seam shows.
        const Shape cloud = box(40, 50, 190, 100, 30) + svg("M190 130 L250 160 L200 110 Z");
        lift(talk, cloud, 4);
        talk.fill(cloud, Ink::down({white, sheetShade}));
        // The dots stand at 95, 135 and 175, centred in the cloud's box, which runs from 40 to
        // 230.
        for (int i = 0; i < 3; i++) talk.fill(circle(95 + i * 40, 100, 12), teal);
    });
    folder.picture(path + "bkg_ads_chat_facebook.png", talk);

    Canvas shared(1200, 630);
    shared.fill(Ink::round({raised, deep, night}, 0.68, 0.45, 0.75));
    rays(shared, 840, 290, 700, gold, 22, 0.35);
    bokeh(shared, 24, 3, {gold, purple, blue}, 0.2);
    fan(shared, 840, 300, 330, 13, {{10, "bich"}, {11, "co"}, {12, "bich"}, {13, "co"}, {1, "bich"}});
    // The piles come after the fan, so that they lie in front of the cards.
    shared.put(chipPile(260, 220, 7), 640, 500, 1);
    shared.put(chipPile(240, 200, 6), 1060, 510, 1);
    title(shared, fittedLetters("TALVORA", 270, 120, 92, 430), gold, 3);
    sunk(shared, box(60, 200, 420, 104, 30), faded(night, 0.6));  // the game writes the player's code here
    shared.grain(1.5);
    folder.picture(path + "mygame.jpg", shared);
}

}  // namespace

// The four groups depend on nothing but the folder, so they can run in any order.
void make(const Folder& folder) {
    dailyBonus(folder);
    countDown(folder);
    freeChips(folder);
    missions(folder);
}
