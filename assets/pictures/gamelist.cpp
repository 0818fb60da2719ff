// The game list's bars and buttons, and the small pictures that every screen borrows from it.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Dark glass with a line of gold towards the middle of the screen.
Canvas bar(int width, int height, bool isTop) {
    Canvas canvas(width, height);
    // These 8 stay free of glass on the side towards the middle of the screen, so that the shadow
    // has room there. That's why it is moved down for the top bar and up for the bottom one.
    const double room = 8;
    const Shape shape = isTop ? box(0, 0, width, height - room) : box(0, room, width, height - room);
    canvas.shadow(shape, faded(night, 0.7), 6, 0, isTop ? 2 : -2);
    canvas.fill(shape, isTop ? Ink::down({deep, surface, raised}) : Ink::down({raised, surface, deep}));
    // The line lies on the glass, not beside it: in the top bar, 90 high, the glass ends at 82 and
    // the line covers 79 to 82; in the bottom bar both begin at 8.
    const double line = isTop ? height - room - 3 : room;
    canvas.fill(box(0, line, width, 3), Ink::across({goldDark, gold, goldLight, gold, goldDark}));
    return canvas;
}

// A plate that hangs from the top bar and holds the shop button.
Canvas shopPlate() {
    Canvas canvas(260, 110);
    const Shape shape = svg("M4 0 L256 0 L236 92 C234 100 228 104 220 104 L40 104 C32 104 26 100 24 92 Z");
    lift(canvas, shape, 3);
    canvas.fill(shape, Ink::down({raised, mix(raised, purple, 0.4), mix(surface, purple, 0.3)}));
    // The same outline walked the other way and left open: without the closing Z no gold runs
    // along the top edge, where the plate meets the bar.
    canvas.fill(svg("M4 0 L24 92 C26 100 32 104 40 104 L220 104 C228 104 234 100 236 92 L256 0").line(4),
                Ink::down({goldDark, gold, goldLight}));
    return canvas;
}

Canvas avatarBorder(int size) {
    Canvas canvas(size, size);
    const double middle = size / 2.0;
    canvas.shadow(ring(middle, middle, middle - 2, 6), faded(night, 0.5), 3, 0, 1.5);
    metal(canvas, ring(middle, middle, middle - 2, 6), 1.8);
    return canvas;
}

Canvas defaultAvatar() {
    Canvas canvas(120, 120);
    const Shape disc = circle(60, 60, 59.5);
    // Everything painted in here is cut at the disc, so the guest's shoulders end on the circle
    // and the corners of the picture stay clear.
    canvas.inside(disc, [&] {
        canvas.fill(Ink::round({lighter(blue, 0.25), blue, mix(blue, deep, 0.6)}, 0.4, 0.3, 0.8));
        const Person guest = {.mouth = Mouth::grin, .hairColour = hairBrown, .dressColour = sheet};
        canvas.at(60, 71, 0.68, 0, [&] { portrait(canvas, guest); });
    });
    return canvas;
}

Canvas star(int size, double part) {
    Canvas canvas(size, size);
    const Shape shape = starShape(size / 2.0, size * 0.53, size * 0.46, size * 0.21, 5);
    // Adding its own outline makes the star thicker. The dull star and the gold one both use this
    // joined shape, so the gold covers the dull one exactly.
    const Shape soft = shape + shape.line(size * 0.05);
    canvas.shadow(soft, faded(night, 0.5), 1.5, 0, 1);
    canvas.fill(soft, rgb(0x5a628f));
    canvas.inner(soft, faded(night, 0.6), 2, 0, 1.5);
    // The gold star is cut off at size * part from the left: at size 25 a part of 0.5 shows 12.5
    // of gold and the rest stays dull. At zero the gold is left out altogether.
    if (part > 0) canvas.inside(box(0, 0, size * part, size), [&] { metal(canvas, soft, size * 0.04); });
    return canvas;
}

Canvas vipStar() {
    Canvas canvas(46, 46);
    const Shape shape = starShape(23, 24, 21, 12.5, 8);
    const Shape soft = shape + shape.line(2);
    lift(canvas, soft, 2);
    metal(canvas, soft, 1.5);
    // With a radius of 13 against the star's inner 12.5, the disc fills the middle and leaves the
    // eight points standing round it.
    canvas.fill(circle(23, 24, 13), Ink::round({white, goldLight, gold}, 0.4, 0.3, 0.9));
    return canvas;
}

Canvas captionPlate() {
    Canvas canvas(210, 70);
    const Shape shape = box(3, 3, 204, 60, 30);
    lift(canvas, shape, 2);
    board(canvas, shape, mix(raised, purple, 0.2));
    canvas.fill(box(4.5, 4.5, 201, 57, 28).line(2), faded(gold, 0.65));
    return canvas;
}

// Signs of the bars: gold with depth, readable at a glance.
Canvas barIcon(int width, int height, const Shape& shape, Colour colour = gold) {
    return iconPicture(width, height, shape, colour);
}

Canvas support(bool isMessenger) {
    Canvas canvas(130, 100);
    // Both kinds keep a canvas of 130 by 100, so one can take the other's place without moving
    // anything around it.
    if (isMessenger) {
        canvas.put(roundButton(88, icon::chat(), blue, 0.56), 65, 50, 1);
        return canvas;
    }
    const Shape disc = circle(65, 48, 42);
    lift(canvas, disc, 3);
    canvas.inside(disc, [&] {
        canvas.fill(Ink::round({lighter(teal, 0.35), teal, mix(teal, deep, 0.5)}, 0.45, 0.3, 0.8));
        canvas.at(65, 57, 0.49, 0, [&] { portrait(canvas, cast::supportAgent); });
    });
    metal(canvas, ring(65, 48, 44, 5), 1.5);
    return canvas;
}

Canvas emblem() {
    Canvas canvas(220, 100);
    // Painted from back to front: the rays first, then the crown, then the name, which is fitted
    // to 190 to stay within the canvas of 220.
    rays(canvas, 110, 50, 49, gold, 14, 0.4);
    const Shape crown = icon::crown().scaled(0.5).moved(110, 26);
    lift(canvas, crown, 2);
    metal(canvas, crown, 2);
    title(canvas, fittedLetters("TALVORA", 110, 68, 46, 190), gold, 1.8);
    return canvas;
}

// Pictures that only measure a place for a finger; an animation lies on them.
Canvas hitArea(int width, int height) {
    return plate(width, height, raised, 20);
}

void gameList(const Folder& folder) {
    const std::string path = "img/gamelist/";
    folder.picture(path + "bg.jpg", foyer());
    folder.picture(path + "bkg_top.png", bar(1280, 90, true));
    folder.picture(path + "bkg_bot.png", bar(1280, 104, false));
    folder.picture(path + "bg_shop.png", shopPlate());
    folder.picture(path + "btn_shop.png", hitArea(200, 90));
    folder.picture(path + "btn_freechip.png", hitArea(90, 80));
    folder.picture(path + "btn_news.png", hitArea(90, 80));
    folder.picture(path + "btn_exchange.png", hitArea(220, 100));
    folder.picture(path + "btn_culin.png", captionPlate());
    folder.picture(path + "btn_gift.png", giftBox(60));
    folder.picture(path + "btn_giftcode.png", barIcon(60, 60, icon::ticket().turned(-12), accent));
    folder.picture(path + "btn_menu.png", roundButton(70, icon::gear(), raised, 0.56));
    folder.picture(path + "btn_chat.png", barIcon(62, 58, icon::chat()));
    folder.picture(path + "btn_mail.png", barIcon(60, 52, icon::mail()));
    folder.picture(path + "btn_topgame.png", barIcon(62, 58, icon::cup()));
    folder.picture(path + "btn_mission.png", barIcon(62, 58, icon::star()));
    folder.picture(path + "btn_support.png", support(false));
    folder.picture(path + "btn_messenger.png", support(true));
    folder.picture(path + "icon_logo_game.png", emblem());
    folder.picture(path + "icon_star.png", vipStar());
    // The number in the name counts halves: 0 is an empty star, 1 is half gold and 2 is full.
    for (int i = 0; i < 3; i++)
        folder.picture(path + "icon_star_" + std::to_string(i) + ".png", star(25, i * 0.5));
    folder.picture(path + "default_avatar.png", defaultAvatar());
    folder.picture(path + "border_avatar_0.png", avatarBorder(124));
    folder.picture(path + "ic_chip.png", coin(50));
    folder.picture(path + "ic_loa.png", barIcon(40, 36, icon::megaphone()));
    // The brackets after the body call the lambda at once, so its canvas stays local and just the
    // finished picture is handed over. Other small pictures below are made the same way.
    folder.picture(path + "bg_noti.png", [] {
        Canvas canvas(300, 50);
        canvas.fill(box(0, 0, 300, 50, 16), Ink::down({deep, mix(deep, night, 0.6)}));
        canvas.fill(box(1, 1, 298, 48, 15).line(1.5), faded(gold, 0.5));
        return canvas;
    }());
    folder.picture(path + "bg_info.png", plate(560, 96, surface, 24));
    folder.picture(path + "bg_id.png", field(190, 28, faded(night, 0.6), 12));
    folder.picture(path + "bg_vip.png", [] {
        Canvas canvas(100, 32);
        metal(canvas, box(1, 1, 98, 29, 10), 1.5);
        return canvas;
    }());
    folder.picture(path + "add.png", [] {
        Canvas canvas(110, 110);
        const Shape disc = circle(55, 54, 50);
        // Half clear, so that what lies under the button shows through; the inner shadow on top
        // makes the disc look hollow.
        canvas.fill(disc, faded(night, 0.5));
        canvas.inner(disc, faded(black, 0.6), 6, 0, 4);
        canvas.fill(circle(55, 54, 49).line(2.5), faded(goldLight, 0.55));
        sign(canvas, icon::plus().scaled(0.42).moved(55, 54), Ink::down({goldLight, gold}), 2);
        return canvas;
    }());
}

void commonPictures(const Folder& folder) {
    // The underscore keeps the colour black within reach: a canvas of that name would hide it in
    // the very next line.
    Canvas black_(160, 40);
    black_.fill(faded(black, 0.5));  // as dark as what lies behind a popup gets
    folder.picture("img/common/bkg_black.png", black_);
    folder.picture("img/common/btn_close_web.png", roundButton(60, icon::close(), red, 0.42));
    folder.picture("img/common/tip_board.png", [] {
        Canvas canvas(60, 60);
        canvas.fill(box(0, 0, 60, 60, 18), faded(white, 0.9));
        return canvas;
    }());
    Canvas line(300, 4);
    // The ends are clear white, not another clear colour, so the line fades out without changing
    // its tint.
    line.fill(Ink::across({faded(white, 0), white, white, white, faded(white, 0)}));
    folder.picture("img/chathistory/line.png", line);
}

void bannerControls(const Folder& folder) {
    // Both dots have a canvas of 26 and their centre at 13, 12, and differ in radius, 9 against 7.
    // Keep these equal, or the dot jumps when its state changes.
    folder.picture("img/banner/dot_banner_active.png", [] {
        Canvas canvas(26, 26);
        lift(canvas, circle(13, 12, 9), 1.5);
        metal(canvas, circle(13, 12, 9), 1.5);
        return canvas;
    }());
    folder.picture("img/banner/dot_banner_normal.png", [] {
        Canvas canvas(26, 26);
        canvas.fill(circle(13, 12, 7), faded(white, 0.4));
        return canvas;
    }());
    folder.picture("img/banner/arrow_banner.png", [] {
        Canvas canvas(70, 90);
        // The sign for next, mirrored, points back. It's mirrored and scaled before it is moved to
        // its place, as the order of these calls changes where the shape ends up.
        sign(canvas, icon::next().mirrored().scaled(1.05).moved(35, 44), Ink::down({goldLight, gold}), 3);
        return canvas;
    }());
}

}  // namespace

void make(const Folder& folder) {
    gameList(folder);
    commonPictures(folder);
    bannerControls(folder);
}
