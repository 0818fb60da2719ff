// What all card tables share: the room, the felt, seats, bubbles, chat and the things that players throw.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Paints what the card tables have in common and hands it to the folder, one function for each
// group of pictures. Table scenes are painted whole and then cut to their left half, so they must
// be symmetrical. The same table painter serves with a carpet below it or on an empty canvas.
// Buttons, seats, chat and thrown items are mostly lists of names, signs and sizes, while the
// animated sheets are built frame by frame. The entry runs the groups and then adds a spark and
// the particle settings that name it.
Canvas leftHalf(const Canvas& screen) {
    Canvas half(screen.width() / 2, screen.height());
    // What lies beyond the middle falls off the narrower canvas, so a screen 1280 wide leaves its
    // first 640.
    half.put(screen, 0, 0);
    return half;
}

// The oval table with a bay in its far side, where the dealer stands.
Shape dealerTable() {
    // The outline mirrors itself about x = 640: 320 matches 960 and 56 matches 1224. Keep that
    // when changing a point, because only the left half is saved. The bay drops from 100 to 222.
    return svg(
        "M320 100 C440 100 460 222 580 222 L700 222 C820 222 840 100 960 100 C1106 100 1224 214 1224 360 "
        "C1224 506 1106 624 960 624 L320 624 C174 624 56 506 56 360 C56 214 174 100 320 100 Z");
}

// The canvas is taken by value, painted over and returned, so the caller chooses the floor by what
// it passes in.
Canvas cardTableOn(Canvas canvas, Colour colour, const Shape& outline = ovalTable()) {
    paintTable(canvas, outline, {.felt = colour, .lamp = {{640, 370}}});
    printBorder(canvas, inset(outline, 82));
    const Shape suits[] = {icon::spade(), icon::heart(), icon::club(), icon::diamond()};
    for (int i = 0; i < 4; i++) {
        // The order of the steps matters: the sign is lifted 150 from the origin, swung about it
        // and then moved to the table's left end. The angles -117, -99, -81 and -63 lie evenly
        // about -90, so the four signs form an arc that opens to the middle of the table.
        const Shape suit = suits[i].scaled(0.24).moved(0, -150).turned(-117 + i * 18).moved(322, 360);
        // Mirroring and moving by 1280 sends x to 1280 - x, which gives the matching signs at the
        // right end.
        print(canvas, suit + suit.mirrored().moved(1280, 0), faded(goldLight, 0.2));
    }
    return canvas;
}

// The code shows each of these beside its mirror image.
void tables(const Folder& folder) {
    folder.picture("img/game/bg.jpg", leftHalf(cardTableOn(carpetFloor(), felt)));
    folder.picture("img/game/shan2/table.jpg", leftHalf(cardTableOn(carpetFloor(), feltBlue, dealerTable())));
    // 128 free on the left, 1024 of table and 128 on the right make 1280, so this scene can be
    // halved too.
    folder.picture("img/game/tavrek/background.jpg",
                   leftHalf(tableScene(box(128, 122, 1024, 514, 78),
                                       {.felt = feltPurple, .railWidth = 26, .woodWidth = 10}, deep)));

    // It covers the table of bg.jpg, and brings no floor.
    Canvas top(590, 540);
    // The clip and the table are shifted by the same -50 and -90, so the picture shows the screen
    // from x = 50 to 640, the middle. The clip removes whatever the painter leaves outside the
    // table's edge.
    top.inside(ovalTable().moved(-50, -90), [&] { top.put(cardTableOn(Canvas(1280, 720), felt), -50, -90); });
    folder.picture("img/game/table_casino.png", top);

    // Pressed into the cloth of the card tables, whatever its colour; the betting tables have their boards
    // there.
    Canvas emblem(320, 80);
    const Shape name = icon::crown().scaled(0.36).moved(160, 18) +
                       fittedLetters("TALVORA", 160, 56, 42, 300) +
                       polygon({{2, 56}, {52, 54}, {56, 56}, {52, 58}}) +
                       polygon({{318, 56}, {268, 54}, {264, 56}, {268, 58}});
    // The shape moved down by 1.5, less the shape itself, leaves a thin sliver under each stroke.
    // This light edge below a darker fill makes the name look pressed in. Both inks are
    // translucent, so the cloth's own colour shows through.
    emblem.fill(name.moved(0, 1.5) - name, faded(white, 0.14));
    emblem.fill(name, faded(night, 0.2));
    // The same emblem is saved under each number.
    for (const char* id : {"9009", "8044", "8808", "8802", "1004"})
        folder.picture("img/game/table_name/" + std::string(id) + ".png", emblem);
}

// Eleven black digits go at 0.2 of the height.
Canvas jackpotDisplay() {
    Canvas canvas(250, 84);
    const Shape case_ = box(2, 46, 246, 36, 10) + box(34, 10, 182, 60, 20);
    lift(canvas, case_, 2.5);
    // The gold line comes before the enamel, which covers its inner half, so about 1.5 of it
    // remains round the case.
    canvas.fill(case_.line(3), Ink::down({goldLight, gold, goldDark}));
    enamel(canvas, case_, red, 2.5);
    sign(canvas, fittedLetters(upperCase(translated("hu")), 125, 32, 30, 152),
         Ink::down({white, goldLight, gold}), 1.5);
    // The window's middle is at 66.5 of 84, which is about 0.2 of the height counted from below.
    const Shape window = box(6, 54, 238, 25, 7);
    canvas.fill(window, Ink::down({rgb(0xe4d9b8), white}));
    canvas.inner(window, faded(night, 0.6), 4, 0, 2);
    return canvas;
}

void buttons(const Folder& folder) {
    const std::string path = "img/game/common/";
    folder.picture(path + "btn_back.png", roundButton(70, icon::back(), raised, 0.46));
    folder.picture(path + "btn_menu.png", roundButton(70, icon::menu(), raised, 0.5));
    folder.picture(path + "btn_camera.png", roundButton(70, icon::camera(), raised, 0.54));
    folder.picture("img/game/ic_auto_exit.png", roundButton(44, icon::door(), orange, 0.54));
    folder.picture("img/game/menu_group/menu_change_table.png", roundButton(48, icon::swap(), accent, 0.56));
    folder.picture("img/game/menu_group/menu_rule.png", roundButton(48, icon::book(), orange, 0.58));
    folder.picture("img/game/icon_dealer.png", roundButton(40, letters("D", 0, 0, 90), red, 0.7));
    // The lambda is called on the spot, because a coin has to be added to the button before it is
    // saved.
    folder.picture("img/game/icon_tip.png", [] {
        Canvas canvas = roundButton(80, icon::heart(), pink, 0.44);
        canvas.put(coin(34), 60, 58, 1);
        return canvas;
    }());
}

void seats(const Folder& folder) {
    folder.picture("img/game/bkg_winner.png", button(160, 40, gray, 14));
    folder.picture("img/game/box_bet_bg.png", field(130, 36, faded(night, 0.75), 14));

    // Ten places for digits, from 0.23 to 0.945 of the width.
    Canvas pot(260, 54);
    const Shape plate_ = box(3, 2, 254, 46, 22);
    lift(pot, plate_, 2.5);
    metal(pot, plate_, 2.5);
    // The window runs from 47 to 253. The digits go from about 60 to 246, so they stay inside it.
    sunk(pot, box(47, 8, 206, 33, 15), mix(deep, night, 0.5));
    pot.put(chipPile(46, 42, 4), 28, 24, 1);
    folder.picture("img/game/pot.png", pot);

    // The display carries a translated word and is therefore made once per language.
    folder.inBothLanguages([&] { folder.picture("img/game/common/jackpot.png", jackpotDisplay()); });
    folder.picture("img/game/common/help_board.png", plate(100, 100, surface, 18));
}

void chat(const Folder& folder) {
    const std::string path = "img/game/quickchat/";
    const std::tuple<const char*, Shape> tabs[] = {{"btn_chat_his", icon::history()},
                                                   {"btn_chat_text", icon::phrases()},
                                                   {"btn_icon_chat", icon::emoticon()}};
    // Each tab gets two pictures of the same shape and size, slate and, with a 1 after the name,
    // gold. Swapping them does not move the sign.
    for (const auto& [name, shape] : tabs) {
        folder.picture(path + name + ".png", signPicture(54, 48, shape, slate));
        folder.picture(path + name + "1.png", signPicture(54, 48, shape, Ink::down({goldLight, gold})));
    }
    folder.picture(path + "bg_emo.png", plate(120, 120, deep, 22));
    folder.picture(path + "line.png", plate(450, 56, raised, 16));
    folder.picture(path + "popup.png", plate(100, 80, deep, 18));
    folder.picture(path + "popup_nen.png", field(100, 80, faded(night, 0.6), 18));
    folder.picture(path + "send_text.png", field(120, 62, mix(deep, night, 0.5), 20));

    Canvas bubble(90, 60);
    lift(bubble, box(2, 1, 86, 54, 18), 2);
    bubble.fill(box(2, 1, 86, 54, 18), Ink::down({white, sheet}));
    folder.picture("img/game/bubble_chat.png", bubble);
    Canvas tail(26, 22);
    // The tail is flat in the colour with which the bubble's gradient ends, so no seam shows where
    // it hangs from the lower edge.
    tail.fill(svg("M2 0 L24 0 C20 8 12 16 4 21 C7 13 6 6 2 0 Z"), sheet);
    folder.picture("img/game/bubble_tail.png", tail);
}

void thrownItems(const Folder& folder) {
    // The two names belong to two folders and are not always equal: beer is saved as icon_beer and
    // as bia, water as icon_water and as nuoc.
    const std::tuple<const char*, const char*, void (*)(Canvas&)> items[] = {
        {"beer", "bia", thrown::beer},   {"bom", "bom", thrown::bomb},   {"hand", "hand", thrown::applause},
        {"kiss", "kiss", thrown::kiss},  {"rose", "rose", thrown::rose}, {"tomato", "tomato", thrown::tomato},
        {"water", "nuoc", thrown::water}};
    for (const auto& [name, profileName, draw] : items) {
        for (const auto& [path, size] : {std::pair{"img/game/info_user/icon_" + std::string(name), 90},
                                         {"img/popup/profileUser/" + std::string(profileName), 110}}) {
            Canvas canvas(size, size);
            // The items are drawn round the origin at one fixed size. This moves the origin to the
            // middle and scales by 90 / 106, about 0.85, or by 110 / 106, about 1.04.
            canvas.at(size / 2.0, size / 2.0, size / 106.0, 0, [&] { draw(canvas); });
            folder.picture(path + ".png", canvas);
        }
    }
}

// Small animated sheets: the spinner's coin and ring, and the signal that grows weaker.
void sheets(const Folder& folder) {
    Canvas ring_(100, 100);
    // Each arc is 14 degrees long but starts 13 after the last, so they overlap by 1 and leave no
    // gaps. The tail ends at 23 * 13 + 14 = 313 degrees, which leaves an opening of 47. Dividing
    // by 23 brings the last arc to full opacity, from 0.08 at the first.
    for (int i = 0; i < 24; i++) {
        ring_.fill(arc(50, 50, 44, i * 13.0, i * 13.0 + 14).line(7),
                   faded(mix(goldLight, gold, i / 24.0), 0.08 + 0.92 * i / 23.0));
    }
    // The coin gets a canvas as large as the ring's, so both have the same centre when laid on
    // each other.
    Canvas middle(100, 100);
    middle.put(coin(66), 50, 50, 1);
    folder.sheet("animation/load/ic.plist", {{"img/common/ic1.png", middle}, {"img/common/ic2.png", ring_}});

    NamedPictures signal;
    // Four pictures, for 0 to 3 lit waves. Unlit waves stay faintly visible, so the sign keeps its
    // outline at every strength.
    for (int bars = 0; bars < 4; bars++) {
        Canvas canvas(60, 60);
        for (int i = 0; i < 3; i++) {
            const Shape wave = arc(30, 46, 13 + i * 13, -42, 42).line(7);
            canvas.shadow(wave, faded(night, 0.4), 2, 0, 1);
            canvas.fill(wave, i < bars ? white : faded(white, 0.25));
        }
        canvas.fill(circle(30, 46, 5.5), white);
        signal.emplace_back("network/network_" + std::to_string(bars) + ".png", canvas);
    }
    folder.sheet("animation/network/network.plist", signal);
}

}  // namespace

void make(const Folder& folder) {
    tables(folder);
    buttons(folder);
    seats(folder);
    chat(folder);
    thrownItems(folder);
    sheets(folder);
    folder.picture("particles/spark.png", [] {
        Canvas canvas(32, 32);
        // The last colour is fully transparent at the rim, so the spark has no visible edge.
        canvas.fill(circle(16, 16, 16),
                    Ink::round({white, faded(white, 0.7), faded(white, 0.2), faded(white, 0)}));
        return canvas;
    }());
    // The content is JSON in spite of the file's ending. It refers to the spark by file name, so
    // the two must be renamed together. The end colour has an opacity of 0, so particles fade out
    // instead of vanishing at once.
    folder.file("particles/test1.plist",
                R"({"picture": "spark.png", "duration": -1, "rate": 70, "life": [0.5, 0.2], "area": [3, 3],
 "angle": [90, 180], "speed": [26, 18], "gravity": [0, 0], "size": [20, 6], "endSize": [3, 2], "turn": [0, 0],
 "color": [255, 236, 150, 255], "endColor": [255, 110, 20, 0], "glow": true}
)");
}
