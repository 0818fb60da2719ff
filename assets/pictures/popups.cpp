// Frames, buttons and rows of all popups.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// The sheet of a popup. It also cuts out what scrolls behind it, so it is opaque up to its edges.
Canvas sheetFrame() {
    Canvas canvas(120, 120);
    const Box bounds{0, 0, 120, 120};
    const Shape shape = popupShape(bounds);
    // Each end colour is listed twice, so the whole change of colour falls between the second and
    // third entries, and the top and the foot stay even.
    const Colour top = lighter(sheet, 0.6), foot = mix(sheet, sheetShade, 0.7);
    canvas.fill(shape, Ink::down({top, top, foot, foot}));
    canvas.inner(shape, faded(royal, 0.5), 14);
    // The rim uses the same bounds as the shape and comes last, so that neither the fill nor the
    // inner shade covers it.
    popupRim(canvas, bounds);
    return canvas;
}

// The face of a title bar, down to a gold line at `height`.
void titleFace(Canvas& canvas, double height) {
    const Shape face = box(0, 0, canvas.width(), height);
    // Only the shadow's lower edge should show. The face is made three times as wide and moved
    // left by one width, so on a canvas of 240 it runs from -240 to 480. Cast by the face itself,
    // the shadow would fade out towards both sides.
    canvas.shadow(face.scaled(3, 1).moved(-canvas.width(), 0), faded(night, 0.5), 4, 0, 2);
    canvas.fill(face, Ink::down({mix(royal, purple, 0.6), royal, darker(royal, 0.35)}));
    canvas.fill(box(0, 0, canvas.width(), height * 0.48),
                Ink::down({faded(white, 0.16), faded(white, 0.04)}));
    // The line starts 3 above `height` and is 4 thick, so it ends 1 below it: for 73 it covers 70
    // to 74. It is painted after the face, whose lower edge it hides.
    canvas.fill(box(0, height - 3, canvas.width(), 4), Ink::down({goldLight, gold, goldDark}));
}

// It lies on the sheet's upper edge, and repeats the rim there.
Canvas titleBar() {
    Canvas canvas(240, 80);
    // The bounds are 200 high on a canvas of 80, so the lower edge and corners of the popup shape
    // fall outside the picture. Only the upper edge and the beginning of the sides remain.
    const Box bounds{0, 0, 240, 200};
    // The face is a plain rectangle; the clip gives it the outline of the popup's upper corners.
    // The rim follows outside the clip, so that it isn't cut.
    canvas.inside(popupShape(bounds), [&] { titleFace(canvas, 73); });
    popupRim(canvas, bounds);
    return canvas;
}

// Stands on the upper edge of a sheet that has no title.
Canvas crest() {
    Canvas canvas(220, 64);
    // Both shapes are drawn around x = 0. Only the left wing is spelled out, from -106 to 0; its
    // mirror image supplies the right one.
    const Shape wing =
        svg("M0 38 L-106 44 L0 52 Z") + svg("M-40 44 C-52 22 -72 26 -84 40 C-68 34 -58 38 -52 46 Z");
    const Shape shield =
        svg("M0 3 C22 3 36 12 50 38 C52 44 48 48 42 50 L0 60 L-42 50 C-48 48 -52 44 -50 38 "
            "C-36 12 -22 3 0 3 Z");
    // Moves x = 0 to the middle of the 220 wide canvas, so the wings reach from 4 to 216.
    canvas.at(110, 0, 1, 0, [&] {
        metal(canvas, wing + wing.mirrored(), 1);
        // The shield comes after the wings, because it has to cover the seam where they meet at x
        // = 0.
        lift(canvas, shield, 2);
        canvas.fill(shield, Ink::down({mix(royal, purple, 0.6), royal, darker(royal, 0.35)}));
        metal(canvas, shield.line(4.5), 1);
        sign(canvas, icon::crown().scaled(0.38).moved(0, 31), Ink::down({goldLight, gold}), 1.5);
    });
    return canvas;
}

// Stretched along each edge of a sheet.
Canvas sheetShadow() {
    Canvas canvas(144, 144);
    // The box runs from 26 to 118 on a canvas of 144, which leaves 26 on every side for the blur
    // of 16 to fade out before the picture ends.
    canvas.shadow(box(26, 26, 92, 92), faded(black, 0.6), 16);
    return canvas;
}

// A popup that fills the screen: the same sheet and title bar, without a rim.
Canvas fullSheet() {
    Canvas canvas(1280, 720);
    canvas.fill(
        Ink::round({sheetShade, mix(sheetShade, slate, 0.4), mix(slate, royal, 0.15)}, 0.5, 0.4, 0.75));
    fanPattern(canvas, 96, faded(white, 0.16));
    // The title goes over the pattern, so the fans don't run across it, and the grain goes over
    // both.
    titleFace(canvas, 78);
    canvas.grain(1.2);
    return canvas;
}

// Both states share one shape, so a tab doesn't jump when its picture is swapped. The shape leaves
// 2 free at the sides, 1 above and 4 below, where the shadow falls: a height of 66 gives a face
// from 1 to 62.
Canvas tab(int width, int height, bool isOn) {
    Canvas canvas(width, height);
    const Shape shape = box(2, 1, width - 4, height - 5, 18);
    canvas.shadow(shape, faded(night, isOn ? 0.5 : 0.3), 3, 0, 2.5);
    if (isOn) {
        enamel(canvas, shape, mix(blue, purple, 0.45), 2.5);
    } else {
        canvas.fill(shape, Ink::down({white, sheetShade}));
        canvas.inner(shape, faded(edge, 0.6), 2, 0, -1.5);
    }
    return canvas;
}

// The face keeps 1 free at the top and sides and 2 below for its soft shadow. The radius is in
// pixels and doesn't follow the size, so small plates need a smaller one.
Canvas lightPlate(int width, int height, Colour colour = sheet, double radius = 14) {
    Canvas canvas(width, height);
    const Shape shape = box(1, 1, width - 2, height - 3, radius);
    canvas.shadow(shape, faded(night, 0.25), 1.5, 0, 1.5);
    canvas.fill(shape, Ink::down({lighter(colour, 0.35), colour}));
    canvas.inner(shape, faded(edge, 0.35), 1.5, 0, -1);
    return canvas;
}

// Has no outer shadow, so it fills the canvas except for the lowest row; the shade inside the edge
// is what makes it look sunk.
Canvas whiteField(int width, int height, double radius = 12) {
    Canvas canvas(width, height);
    const Shape shape = box(0, 0, width, height - 1, radius);
    canvas.fill(shape, white);
    canvas.inner(shape, faded(edge, 0.8), 4, 0, 2);
    return canvas;
}

// Has the same outline as lightPlate, but a stronger shadow and a third, darker colour at the
// foot. A row and a light plate of equal size therefore line up.
Canvas rowPlate(int width, int height, Colour colour, double radius = 12) {
    Canvas canvas(width, height);
    const Shape shape = box(1, 1, width - 2, height - 3, radius);
    canvas.shadow(shape, faded(night, 0.35), 2, 0, 1.5);
    canvas.fill(shape, Ink::down({lighter(colour, 0.12), colour, darker(colour, 0.07)}));
    canvas.inner(shape, faded(white, 0.4), 1.5, 0, 1.5);
    return canvas;
}

Canvas bubble(int width, int height, Colour colour) {
    Canvas canvas(width, height);  // the tail points left; it stays in the corner that isn't stretched
    // Body and tail are joined into one shape before they are painted, so neither shadow nor
    // colour shows a seam. The body begins at x = 14 and the tail reaches in to 30. The tail's
    // coordinates are fixed: it keeps its size whatever the width and height.
    const Shape shape =
        box(14, 1, width - 15, height - 4, 15) + svg("M30 1 L3 1 C1 1 1 3 2.5 4 C9 8 13 11 14 17 Z");
    canvas.shadow(shape, faded(night, 0.4), 2, 0, 1.5);
    canvas.fill(shape, Ink::down({lighter(colour, 0.2), colour}));
    return canvas;
}

Canvas checkBox(int size, bool isChecked) {
    Canvas canvas(size, size);
    // All measures of the box are given for a size of 40 and scaled by this. At 56 the unit is
    // 1.4, and the box starts at 4.2 and is 47.6 wide. Dividing by 40 without the decimal point
    // would round the unit down to 1.
    const double unit = size / 40.0;
    const Shape shape = box(3 * unit, 3 * unit, 34 * unit, 34 * unit, 9 * unit);
    canvas.shadow(shape, faded(night, 0.4), 2, 0, 1);
    canvas.fill(shape, Ink::down({sheetShade, white}));
    canvas.fill(shape.line(2 * unit), slate);
    if (isChecked) sign(canvas, icon::check().scaled(0.3 * unit).moved(20 * unit, 20 * unit), accent, 1);
    return canvas;
}

Canvas knob(int size) {
    Canvas canvas(size, size);
    // The borders are in pixels, not in parts of the size. At 60 the outer circle has a radius of
    // 26 and the face 18, which leaves a metal ring of 8. The size must be above 24, or nothing
    // remains of the face.
    const double middle = size / 2.0;
    const Shape outer = circle(middle, middle - 1, middle - 4);
    canvas.shadow(outer, faded(night, 0.6), 3, 0, 2.5);
    metal(canvas, outer, 2.5);
    const Shape face = circle(middle, middle - 1, middle - 12);
    canvas.fill(face, Ink::down({white, mist}));
    canvas.inner(face, faded(goldDark, 0.7), 3, 0, -2);
    return canvas;
}

Canvas switchPicture(bool isOn) {
    Canvas canvas(110, 46);  // the words stand on the free side: left when on, right when off
    const Shape track = box(1, 1, 108, 43, 21);
    canvas.fill(track, isOn ? Ink::down({darker(accent, 0.08), lighter(accent, 0.22)})
                            : Ink::down({rgb(0xa8aecb), rgb(0xc7cce4)}));
    canvas.inner(track, faded(night, 0.55), 4, 0, 3);
    // The two positions mirror each other, as 19 + 91 = 110, the width. With a radius of 16 the
    // ball ends 2 short of the track's end on either side: at 107 of 109 when on, at 3 of 1 when
    // off.
    const Shape ball = circle(isOn ? 91 : 19, 22, 16);
    canvas.shadow(ball, faded(night, 0.55), 3, 0, 2);
    canvas.fill(ball, Ink::down({white, mist}));
    canvas.inner(ball, faded(slate, 0.7), 2, 0, -2);
    return canvas;
}

void base(const Folder& folder) {
    const std::string path = "img/popup/base/";
    folder.picture(path + "bkg_popup.png", sheetFrame());
    folder.picture(path + "title.png", titleBar());
    folder.picture(path + "crest.png", crest());
    folder.picture(path + "shadow.png", sheetShadow());
    folder.picture(path + "btn_close.png", closeButton());
    folder.picture(path + "btn_tab_on.png", tab(280, 66, true));
    folder.picture(path + "btn_tab_off.png", tab(280, 66, false));
    folder.picture(path + "bkg_title_popup_full.png", plate(300, 80, darker(royal, 0.3), 22));
    folder.picture(path + "icon_back.png", signPicture(44, 44, icon::back(), Ink::down({goldLight, gold})));
    // The name becomes part of the file name, as in btn_blue.png, so renaming an entry here
    // renames the picture that is written.
    const std::pair<const char*, Colour> buttons[] = {{"blue", blue},    {"orange", orange},
                                                      {"green", accent}, {"brown", brown},
                                                      {"gray", gray},    {"purple", purple}};
    for (const auto& [name, colour] : buttons)
        folder.picture(path + "btn_" + name + ".png", button(110, 66, colour));
    // In spite of its name this is an empty check box, not a button in the manner of the coloured
    // ones above.
    folder.picture(path + "btn_white.png", checkBox(56, false));
    folder.picture(path + "bkg_compare.png", plate(80, 80, raised, 20));
}

void mail(const Folder& folder) {
    const std::string path = "img/popup/mail/";
    folder.picture(path + "bkg_mail.png", lightPlate(100, 100, white, 16));
    folder.picture(path + "btn_tab.png", tab(210, 90, true));
    folder.picture(path + "bkg_dark_mail.png", button(210, 90, raised, 18));
    folder.picture(path + "edit.png", signPicture(40, 40, icon::pencil()));
    folder.picture(path + "trash.png", signPicture(36, 42, icon::bin()));
    // circle and tk2 are the same empty box, and tik is that box with its check mark. All three
    // are 40 wide, so one can replace another without a shift.
    folder.picture(path + "circle.png", checkBox(40, false));
    folder.picture(path + "tk2.png", checkBox(40, false));
    folder.picture(path + "tik.png", checkBox(40, true));
    folder.picture(path + "bg_trash.png", button(76, 60, orange, 16));
    folder.picture(path + "bg_dark.png", rowPlate(100, 100, raised, 16));
    folder.picture(path + "type.png", rowPlate(100, 80, lighter(slate, 0.12), 14));
    // Not a strip at the left, as the name suggests, but the whole screen of 1280 by 720 with its
    // title bar.
    folder.picture(path + "bg_left.png", fullSheet());
}

void profile(const Folder& folder) {
    const std::string path = "img/popup/profile/";
    folder.picture(path + "name_.png", lightPlate(150, 44, rgb(0xdfe3fa), 14));
    folder.picture(path + "btn_chip.png", rowPlate(200, 52, slate, 17));
    folder.picture(path + "btn_sent_gift.png", button(200, 58, lighter(gold, 0.15), 18));
    Canvas badge(44, 44);
    // The lift comes before the enamel and uses the same circle, so the enamel covers its middle.
    // The circle sits 1 above the centre and leaves more room below than above.
    lift(badge, circle(22, 21, 18), 2);
    enamel(badge, circle(22, 21, 18), red, 2);
    folder.picture(path + "red_circle.png", badge);
    folder.picture(path + "bkg_white.png", whiteField(100, 60));
    folder.picture(path + "btn_gray.png", button(76, 52, gray, 15));
    folder.picture(path + "arrow.png", signPicture(40, 32, icon::send()));

    const std::string gifts = "img/popup/sendGift/";
    folder.picture(gifts + "bgk_money.png", field(300, 36, darker(slate, 0.5), 12));
    // As wide and as round as the field of bgk_money.png, so the two fit over each other; the bar
    // is one row shorter than its canvas.
    Canvas bar(300, 36);
    enamel(bar, box(0, 0, 300, 35, 12), accent, 2);
    folder.picture(gifts + "bkg_trans.png", bar);
}

void setting(const Folder& folder) {
    const std::string path = "img/popup/setting/";
    folder.picture(path + "fanpage.png", signPicture(40, 40, icon::heart()));
    folder.picture(path + "group.png", signPicture(40, 40, icon::people()));
    folder.picture(path + "language.png", roundButton(48, icon::globe(), blue, 0.62));
    folder.picture(path + "music.png", roundButton(48, icon::note(), pink, 0.56));
    folder.picture(path + "sound.png", roundButton(48, icon::speaker(), teal, 0.58));
    folder.picture(path + "arrowWhite.png", signPicture(26, 18, icon::down().scaled(1.3)));
    folder.picture(path + "bg_item.png", rowPlate(100, 70, raised, 12));
    folder.picture(path + "btn_grey.png", button(60, 50, gray, 15));
    folder.picture(path + "bg_off.png", whiteField(200, 46, 14));
    folder.picture(path + "switch_on.png", switchPicture(true));
    folder.picture(path + "switch_off.png", switchPicture(false));
}

void chatAndJackpot(const Folder& folder) {
    // The code darkens the bubbles, so they are drawn bright.
    folder.picture("img/popup/chat/chat_bubble_1.png", bubble(90, 50, rgb(0x4fe08f)).flipped());
    // Not flipped, so its tail points left, while that of the first bubble points right.
    folder.picture("img/popup/chat/chat_bubble_2.png", bubble(90, 50, rgb(0x8fa6ff)));
    folder.picture("img/popup/chat/bkg_chat_box.png", lightPlate(100, 100, rgb(0xf6f7ff), 16));
    folder.picture("img/popup/jackpot/bg.png", lightPlate(100, 100, rgb(0xf6f7ff), 16));
    folder.picture("img/popup/jackpot/row_blue.png", rowPlate(100, 60, rgb(0xcdd5fa), 8));
    Canvas cards(180, 48);
    // A run in one suit, with the 1 placed after the 13 as its highest card. The fan is centred at
    // 90, half the canvas width.
    fan(cards, 90, 34, 58, 14, {{10, "co"}, {11, "co"}, {12, "co"}, {13, "co"}, {1, "co"}});
    folder.picture("img/popup/jackpot/card_8044.png", cards);
    folder.picture("img/popup/giftCode/magnifying-glass.png", signPicture(40, 40, icon::magnifier()));
}

void createTable(const Folder& folder) {
    const std::string path = "img/popup/createTable/";
    Canvas amount(140, 70);
    // The pointer's base lies at 48, inside the box that ends at 52, so the two merge without a
    // gap. Its tip at x = 70 is the middle of the canvas.
    const Shape shape = box(2, 2, 136, 50, 16) + svg("M58 48 L70 66 L82 48 Z");
    lift(amount, shape, 2);
    enamel(amount, shape, purple, 2);
    folder.picture(path + "bkg_money_create_table.png", amount);
    folder.picture(path + "bkg_slid_ball.png", knob(60));
    folder.picture(path + "circle_sub.png", roundButton(66, icon::minus(), orange, 0.46));
    folder.picture(path + "circle_add.png", roundButton(66, icon::plus(), accent, 0.46));
    folder.picture(path + "bkg_private_table.png", field(179, 520, faded(night, 0.55), 16));
}

void exchange(const Folder& folder) {
    const std::string path = "img/popup/exchange/";
    folder.picture(path + "icon_call.png", roundButton(70, icon::phone(), accent, 0.5));
    folder.picture(path + "icon_message.png", roundButton(70, icon::chat(), blue, 0.52));
    Canvas ticket(130, 80);
    // The circles are centred on the box's left and right edges, at 2 and 128, so each cuts out a
    // half circle. Their y of 39 is half way between 2 and 76.
    const Shape shape = box(2, 2, 126, 74, 12) - circle(2, 39, 9) - circle(128, 39, 9);
    lift(ticket, shape, 2);
    ticket.fill(shape, Ink::down({white, rgb(0xe4f6dc)}));
    // The inner line keeps 7 from the ticket's straight edges. Around the notches it uses the same
    // centres with a radius of 14 instead of 9, so it follows them at a distance of 5.
    ticket.fill((box(9, 9, 112, 60, 8) - circle(2, 39, 14) - circle(128, 39, 14)).line(1.5),
                faded(accent, 0.7));
    folder.picture(path + "icon_card.png", ticket);
}

void shop(const Folder& folder) {
    const std::string path = "img/popup/shop/";
    Canvas room(1280, 720);
    room.fill(Ink::round({surface, deep, night}, 0.62, 0.4, 0.75));
    rays(room, 800, 260, 900, edge, 20, 0.1);
    bokeh(room, 26, 7, {gold, purple, blue}, 0.16);
    // Painted after the rays and lights, which would otherwise run over the title bar. Only the
    // grain lies on top of it.
    titleFace(room, 78);
    room.grain(1.5);
    folder.picture(path + "bg.jpg", room);
    folder.picture(path + "gold2.png", chipPile(110, 96, 5));
    folder.picture(path + "item_2.png", plate(200, 125, raised, 20));
    folder.picture(path + "btn_kyat.png", button(212, 84, accent, 22));
    // Shares size and radius with the active button below, so only the colour changes when one
    // replaces the other.
    folder.picture(path + "btn_un_active.png", button(250, 84, raised, 20));
    folder.picture(path + "btn_active.png", button(250, 84, mix(blue, purple, 0.45), 20));
    folder.picture(path + "tab_net_choose.png", tab(120, 65, true));
}

Canvas medal(int place) {
    const Colour colours[] = {gold, rgb(0xbcc5da), rgb(0xcd7f45)};
    // The place must be 1, 2 or 3: anything else would read outside the array. The loop in topGame
    // keeps to that.
    const Colour colour = colours[place - 1];
    Canvas canvas(54, 64);
    const Colour band = place == 1 ? red : place == 2 ? blue : accent;
    // The two bands mirror each other about x = 27 and cross. They are painted first, so that the
    // disc, whose top is at y = 20, hides their lower ends.
    for (const Shape& half : {svg("M12 0 L26 0 L34 26 L20 28 Z"), svg("M42 0 L28 0 L20 26 L34 28 Z")}) {
        canvas.fill(half, Ink::down({band, darker(band, 0.3)}));
    }
    lift(canvas, circle(27, 40, 20), 2.5);
    metal(canvas, circle(27, 40, 20), 2, colour);
    canvas.fill(circle(27, 40, 14.5), Ink::down({mix(colour, rgb(0x5c2a00), 0.45), colour}));
    sign(canvas, letters(std::to_string(place), 27, 40.5, 25), white, 1);
    return canvas;
}

void topGame(const Folder& folder) {
    const std::string path = "img/popup/top_game/";
    folder.picture(path + "bkg_rank_me.png", plate(100, 80, raised, 14));
    folder.picture(path + "bkg_rank.png", rowPlate(100, 100, rgb(0xf6f7ff), 16));
    Canvas prize(300, 520);
    board(prize, box(2, 2, 296, 515, 20), surface);
    rays(prize, 150, 230, 220, gold, 14, 0.4);
    // The cup stands on the same point as the rays, 150 and 230; move both together.
    const Shape cup = icon::cup().scaled(1.8).moved(150, 230);
    lift(prize, cup, 6);
    metal(prize, cup, 4);
    folder.picture(path + "bkg_rewarded.png", prize);
    folder.picture(path + "bkg_time.png", field(290, 50, faded(night, 0.55), 16));
    // The button needs two signs side by side, so a small function draws them and is called on the
    // spot.
    folder.picture(path + "btn_show_rank.png", [] {
        Canvas canvas = button(150, 50, accent, 16);
        sign(canvas, icon::people().scaled(0.34).moved(60, 23), white, 1);
        sign(canvas, icon::next().scaled(0.26).moved(98, 23), white, 1);
        return canvas;
    }());
    folder.picture(path + "icon_rank_title.png", iconPicture(44, 44, icon::cup(), gold));
    folder.picture(path + "icon_rank.png", iconPicture(50, 50, icon::cup(), gold));
    folder.picture(path + "icon_time.png", signPicture(36, 36, icon::clock(), gold));
    for (int place = 1; place <= 3; place++)
        folder.picture(path + "icon_top_" + std::to_string(place) + ".png", medal(place));
}

}  // namespace

// Each group writes to directories of its own and takes nothing from another, so their order is
// free.
void make(const Folder& folder) {
    base(folder);
    mail(folder);
    profile(folder);
    setting(folder);
    chatAndJackpot(folder);
    createTable(folder);
    exchange(folder);
    shop(folder);
    topGame(folder);
}
