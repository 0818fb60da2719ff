// The Mau Binh table. Hands are told by their cards and pips, not by words, so one picture serves both
// languages.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Cards of a hand as small tiles: equal letters share a colour, a suit stands for a flush.
struct Hand {
    const char* name;
    std::vector<CardName> cards;
};

Canvas plaque(const Hand& hand, bool hasWon, int width, int height) {
    Canvas canvas(width, height);
    const Shape shape = box(3, 2, width - 6, height - 8, (height - 8) / 2.4);
    lift(canvas, shape, 2);
    enamel(canvas, shape, hasWon ? accent : gray, 2);
    canvas.fill(shape.line(1.5), faded(hasWon ? goldLight : white, 0.8));
    static constexpr const char* ranks[] = {"",  "A", "2",  "3", "4", "5", "6", "7",
                                            "8", "9", "10", "J", "Q", "K", "A"};
    const double step = std::min(31.0, (width - 34.0) / hand.cards.size()), tall = height - 17;
    for (size_t i = 0; i < hand.cards.size(); i++) {
        const double x = width / 2.0 + (i - (hand.cards.size() - 1) / 2.0) * step, y = height / 2.0 - 2,
                     half = std::min(step / 2 - 1.2, tall * 0.36);
        const Shape card_ = box(x - half, y - tall / 2, half * 2, tall, 3.5);
        canvas.shadow(card_, faded(night, 0.5), 1.5, 0, 1);
        canvas.fill(card_, Ink::down({white, sheet}));
        const Colour ink = suitColour(hand.cards[i].suit);
        canvas.fill(fittedLetters(ranks[hand.cards[i].number], x, y - tall * 0.21, tall * 0.5, half * 1.8),
                    ink);
        canvas.fill(suitShape(hand.cards[i].suit).scaled(tall * 0.0038).moved(x, y + tall * 0.25), ink);
    }
    if (!hasWon) canvas.fill(shape, faded(night, 0.18));
    return canvas;
}

Canvas stateMark(Colour colour, const Shape& shape) {
    Canvas canvas(160, 44);
    const Shape body = box(30, 2, 100, 36, 18);
    lift(canvas, body, 2);
    enamel(canvas, body, colour, 2);
    sign(canvas, shape.moved(80, 20), white, 1);
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/game/maubinh/";
    const Hand hands[] = {
        {"high_card", {{13, "bich"}, {9, "co"}, {7, "tep"}, {4, "ro"}, {2, "bich"}}},
        {"pair", {{12, "bich"}, {12, "co"}}},
        {"two_pairs", {{12, "bich"}, {12, "co"}, {8, "tep"}, {8, "ro"}}},
        {"three_of_a_kind", {{12, "bich"}, {12, "co"}, {12, "tep"}}},
        {"straight", {{5, "bich"}, {6, "co"}, {7, "tep"}, {8, "ro"}, {9, "bich"}}},
        {"flush", {{2, "co"}, {5, "co"}, {8, "co"}, {11, "co"}, {13, "co"}}},
        {"full_house", {{12, "bich"}, {12, "co"}, {12, "tep"}, {8, "ro"}, {8, "bich"}}},
        {"four_of_a_kind", {{12, "bich"}, {12, "co"}, {12, "tep"}, {12, "ro"}}},
        {"straight_flush", {{5, "co"}, {6, "co"}, {7, "co"}, {8, "co"}, {9, "co"}}},
    };
    for (const Hand& hand : hands) {
        folder.picture(path + "text/" + hand.name + "_1.png", plaque(hand, true, 200, 48));
        folder.picture(path + "text/" + hand.name + "_2.png", plaque(hand, false, 200, 48));
    }
    const Hand special[] = {
        {"three_flushes",
         {{3, "co"}, {7, "co"}, {11, "co"}, {4, "bich"}, {8, "bich"}, {12, "bich"}, {13, "bich"}}},
        {"three_straight",
         {{3, "co"}, {4, "ro"}, {5, "bich"}, {7, "tep"}, {8, "co"}, {9, "ro"}, {10, "bich"}}},
        {"six_pairs", {{3, "co"}, {3, "ro"}, {6, "bich"}, {6, "tep"}, {9, "co"}, {9, "ro"}}},
        {"same_color", {{2, "co"}, {4, "ro"}, {6, "co"}, {7, "ro"}, {9, "co"}, {11, "ro"}, {13, "co"}}},
        {"dragon", {{2, "co"}, {3, "ro"}, {4, "bich"}, {5, "tep"}, {12, "co"}, {13, "bich"}, {1, "ro"}}},
        {"grand_dragon", {{2, "co"}, {3, "co"}, {4, "co"}, {5, "co"}, {12, "co"}, {13, "co"}, {1, "co"}}},
    };
    for (const Hand& hand : special) {
        Canvas canvas(260, 80);
        const Shape shape = box(4, 3, 252, 68, 22);
        lift(canvas, shape, 3);
        metal(canvas, shape, 3);
        canvas.put(plaque(hand, true, 244, 58), 8, 10);
        folder.picture(path + "text/special/" + hand.name + ".png", canvas);
    }
    folder.picture(path + "text/ready.png", stateMark(accent, icon::check().scaled(0.3)));
    folder.picture(path + "text/arranging.png", stateMark(blue, icon::hourglass().scaled(0.28)));
    folder.picture(path + "binh_lung.png", [] {
        Canvas canvas(220, 80);
        const Shape shape = box(40, 4, 140, 66, 26);
        lift(canvas, shape, 3);
        enamel(canvas, shape, red, 3);
        fan(canvas, 92, 36, 46, 14, {{2, "tep"}, {5, "ro"}, {9, "bich"}});
        sign(canvas, icon::close().scaled(0.44).moved(146, 37), white, 2);
        return canvas;
    }());
    folder.picture(path + "change_stack.png", roundButton(96, icon::swap().turned(90), orange, 0.52));
    Canvas mask(32, 32);
    mask.fill(faded(black, 0.6));
    folder.picture(path + "black_mask.png", mask);
    folder.picture(path + "start_time.png", plate(320, 180, surface, 26));
    folder.picture(path + "icon_v.png", roundButton(48, icon::check(), accent, 0.5));
    folder.picture(path + "icon_x.png", roundButton(48, icon::close(), red, 0.46));
    folder.picture(path + "bg_score.png", field(141, 40, faded(night, 0.75), 16));
    Canvas clock(130, 130);
    clock.fill(circle(65, 65, 63), faded(night, 0.6));
    clock.fill(circle(65, 65, 57).line(9), Ink::down({lighter(accent, 0.3), accent}));
    folder.picture(path + "clock.png", clock);
    folder.picture(path + "border_card.png", frame(150, 208, gold, 4, 12));
    folder.picture(path + "icon_bom.png", [] {
        Canvas canvas(70, 70);
        const Shape ball = circle(32, 40, 24);
        lift(canvas, ball, 3);
        canvas.fill(svg("M44 18 C48 6 58 8 58 13").line(4), rgb(0xc9a26a));
        canvas.fill(ball, Ink::round({rgb(0x7d87b0), rgb(0x33384f), rgb(0x11131f)}, 0.33, 0.28, 0.8));
        canvas.fill(starShape(59, 13, 9, 4, 6), Ink::round({white, goldLight, orange}));
        return canvas;
    }());
}
