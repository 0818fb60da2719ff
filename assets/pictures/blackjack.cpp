// The Blackjack table.
#include "assets/pictures/shared/casino.h"

using namespace palette;

void make(const Folder& folder) {
    const std::string path = "img/game/blackjack/";
    folder.picture(path + "bg.jpg", cardTable(rgb(0x0f5f63)));
    const std::pair<const char*, Colour> badges[] = {
        {"box_normal", raised}, {"box_blackjack", orange}, {"box_blackjack_pro", gold}, {"box_bust", gray}};
    for (const auto& [name, colour] : badges) {
        Canvas canvas(110, 44);
        const Shape shape = box(2, 1, 106, 38, 18);
        lift(canvas, shape, 2);
        colour == gold ? metal(canvas, shape, 2) : enamel(canvas, shape, colour, 2);
        folder.picture(path + name + ".png", canvas);
    }
    Canvas place(180, 120);
    place.fill(box(4, 4, 172, 112, 20), faded(night, 0.28));
    place.fill(box(4, 4, 172, 112, 20).line(3), faded(goldLight, 0.6));
    folder.picture(path + "box_card.png", place);
    folder.picture(path + "box_insurance_bet.png", field(150, 50, faded(night, 0.7), 20));
    folder.picture(path + "card_deck_left.png", cardShoe(180, 90, true));
    folder.picture(path + "card_deck_right.png", cardShoe(180, 90, false));
    folder.picture(path + "chip_table.png", chipTray(340, 90));
    Canvas shine(200, 200);
    rays(shine, 100, 100, 99, goldLight, 14, 0.7);
    folder.picture(path + "light.png", shine);
    Canvas shade(200, 130);
    shade.fill(ellipse(100, 65, 98, 63), Ink::round({faded(black, 0.8), faded(black, 0.5), faded(black, 0)}));
    folder.picture(path + "pic_shadow.png", shade);
    folder.picture(path + "time_box.png", plate(320, 180, surface, 26));
    const std::tuple<const char*, Shape, Colour> results[] = {
        {"bust", icon::bolt(), red},
        {"hit", icon::plus(), accent},
        {"lose", icon::close(), gray},
        {"push", icon::minus().moved(0, -15) + icon::minus().moved(0, 15), blue},
        {"stand", icon::hand(), orange},
        {"win", icon::crown(), rgb(0xe0a21a)}};
    for (const auto& [name, shape, colour] : results) {
        Canvas canvas = plaque(150, 56, colour, "");
        sign(canvas, shape.scaled(0.4).moved(75, 25), white, 1.5);
        folder.picture(path + "text_" + name + ".png", canvas);
    }
    folder.picture(path + "blackjackrule.png",
                   rulePage(800, {{"1 / 11", hand({{1, "co"}})},
                                  {"2 - 9", hand({{2, "bich"}, {5, "ro"}, {9, "tep"}})},
                                  {"10", hand({{10, "co"}, {11, "bich"}, {12, "ro"}, {13, "tep"}})},
                                  {"3 : 2", hand({{1, "bich"}, {13, "co"}})},
                                  {"21", hand({{7, "co"}, {7, "bich"}, {7, "ro"}})},
                                  {"1 : 1", hand({{10, "co"}, {9, "bich"}})}}));
}
