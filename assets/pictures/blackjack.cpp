// The Blackjack table.
#include <cmath>

#include "assets/pictures/shared/casino.h"
#include "assets/pictures/shared/guide.h"

using namespace palette;

namespace {

// Draws the Blackjack table: the felt with its printed rules, boxes and badges for hands and
// amounts, the turn arrow, the result words and the guide. Pictures without words are written once
// by make, while makeWords runs for each language and asks translated for its text anew. The guide
// is built by handing one GuidePage through three functions that add to it in reading order. Their
// rows hold Drawings, functions that paint a small example beside the text.
const std::string path = "img/game/blackjack/";
constexpr Colour printInk = faded(goldLight, 0.62);

// --- The felt

// The rules follow arcs round the dealer, as on a real table.
Canvas feltRules() {
    constexpr double middle = 350, radius = 900;
    // Bends a flat drawing round a centre 834 above the picture. x is the distance along the arc
    // and y the depth, so dividing x by its own reach keeps letters at their width at each depth.
    // In the middle a spot lands at y + 66 and the sides rise: (0, 60) goes to (350, 126), but
    // (320, 60), with reach 960 and an angle of a third, to about (664, 73).
    const auto onArc = [](const Shape& straight) {
        return straight.bent([](Spot spot) {
            const double reach = radius + spot.y, angle = spot.x / reach;
            return Spot{middle + reach * std::sin(angle), 66 - radius + reach * std::cos(angle)};
        });
    };
    // Centred on x = 0, the middle of the arc. A translation too long for 560 is made smaller.
    const auto line = [](const std::string& text, double y, double size, Face face) {
        return fittedLetters(text, 0, y, size, 560, face);
    };
    Shape band;
    // Bending moves points, so each long edge gets one every 10 units; two corners alone would
    // give too little to follow the arc. The lower edge runs back from right to left, so that the
    // outline does not cross itself.
    for (int x = -320; x <= 320; x += 10) x == -320 ? band.moveTo(x, 60) : band.lineTo(x, 60);
    for (int x = 320; x >= -320; x -= 10) band.lineTo(x, 90);
    band.close();

    Canvas canvas(700, 170);
    canvas.fill(onArc(line(translated("BLACKJACK PAYS 3 TO 2", "ប្លេកជេក សង 3 : 2"), 12, 32, Face::black)),
                printInk);
    canvas.fill(onArc(line(translated("Dealer draws to 16 and stands on every 17", "មេហូតដល់ 16 ហើយឈប់នៅ 17"),
                           43, 20, Face::text)),
                faded(white, 0.6));
    canvas.fill(onArc(band), faded(night, 0.16));
    canvas.fill(onArc(band).line(2), printInk);
    canvas.fill(onArc(line(translated("INSURANCE PAYS 2 TO 1", "ធានា សង 2 : 1"), 75, 20, Face::black)),
                printInk);
    for (const double side : {-1.0, 1.0}) {
        canvas.fill(onArc(icon::spade().scaled(0.2).moved(side * 290, 75)), printInk);
        canvas.fill(onArc(icon::diamond().scaled(0.2).moved(side * 250, 75)), printInk);
    }
    return canvas;
}

Canvas handBox() {
    Canvas canvas(176, 140);
    const Shape frame_ = box(3, 3, 170, 134, 18);
    canvas.fill(frame_, faded(night, 0.22));
    canvas.fill(frame_.line(3), printInk);
    canvas.fill(box(10, 10, 156, 120, 12).line(1), faded(printInk, 0.6));
    canvas.fill(ring(88, 84, 33, 2), faded(printInk, 0.6));  // where the chips lie
    return canvas;
}

// An arrow that points down at the cards.
Canvas turnLight() {
    Canvas canvas(90, 70);
    const Shape arrow = rounded({{21, 16}, {69, 16}, {45, 50}}, 5);
    // In gold the shadow is a glow. It is painted first, under the arrow, and has at least 16 of
    // free space around it.
    canvas.shadow(arrow, gold, 12);
    lift(canvas, arrow, 3);
    metal(canvas, arrow, 2.5);
    return canvas;
}

// White digits stand on it.
Canvas scoreBadge(Colour colour, Colour rim) {
    Canvas canvas(110, 44);
    const Shape shape = box(3, 2, 104, 37, 14);
    lift(canvas, shape, 2);
    canvas.fill(shape, Ink::down({lighter(colour, 0.12), darker(colour, 0.25)}));
    canvas.fill(shape.line(2), rim);
    return canvas;
}

// Under a bet or an insurance.
Canvas amountPlate() {
    Canvas canvas(150, 50);
    const Shape shape = box(1, 1, 148, 48, 15);
    canvas.fill(shape, faded(night, 0.92));
    canvas.fill(shape.line(1.5), faded(gold, 0.75));
    return canvas;
}

Canvas countdownBoard() {
    Canvas canvas(320, 112);
    const Shape shape = box(5, 3, 310, 100, 24);
    lift(canvas, shape, 4);
    board(canvas, shape, deep);
    canvas.fill(shape.line(2), faded(gold, 0.85));
    return canvas;
}

// Lettering alone, so that nobody takes it for a button.
Canvas resultWord(const std::string& text, Colour colour) {
    Canvas canvas(170, 64);
    // The word gets at most 146 of 170, so that rim and shadow have room at the sides. The second
    // language starts from a smaller size.
    title(canvas, fittedLetters(upperCase(text), 85, 30, isSecondLanguage() ? 35 : 40, 146), colour, 2.4);
    return canvas;
}

// --- The guide

using Drawing = GuidePage::Drawing;

// Side by side, then what they come to.
Drawing cardsMaking(std::vector<CardName> cards, std::string sum) {
    // Copies cards and sum, since the function outlives the call that makes it.
    return [=](Canvas& canvas) {
        for (size_t i = 0; i < cards.size(); i++) {
            // A card drawn 110 wide shows at half size, 55, with steps of 38, so each covers 17 of
            // the one before. The fourth ends at 41.5 and the sum begins at 54 at the earliest; a
            // fifth card would run into it.
            canvas.put(card(110, 154, cards[i].number, cards[i].suit), -100 + 38.0 * double(i), 0, 0.5);
        }
        title(canvas, fittedLetters(sum, 92, 0, 32, 76), gold, 1.4);
    };
}

Drawing buttonNamed(const std::string& key) {
    // The word is looked up here, when the row is built, and stored; the key need not outlive the
    // call.
    return [text = translated(key)](Canvas& canvas) {
        canvas.put(button(150, 64, blue), 0, 2, 1);
        sign(canvas, fittedLetters(text, 0, 0, 28, 124, Face::text), white, 1);
    };
}

void explainCards(GuidePage& page) {
    page.heading(translated("The aim", "គោលដៅ"));
    page.paragraph(
        translated("Come closer to 21 than the dealer, without going over. Tap chips to make your bet, then "
                   "Deal. You get "
                   "two cards; so does the dealer, one of them face down.",
                   "យក|ពិន្ទុ|ឱ្យ|ជិត 21 ជាង|មេ តែ|កុំ|ឱ្យ|លើស។ ចុច|ឈីប|ដើម្បី|ភ្នាល់ រួច|ចុច ចែក។ អ្នក|ទទួល|បៀ|ពីរ|សន្លឹក "
                   "មេ|ក៏|ដូច|គ្នា តែ|មួយ|សន្លឹក|ផ្កាប់។"));
    page.heading(translated("What cards count", "តម្លៃបៀ"));
    page.row(cardsMaking({{2, "bich"}, {5, "ro"}, {9, "tep"}}, "2 - 9"),
             translated("Number cards count their number.", "បៀ|លេខ រាប់|តាម|លេខ|របស់|វា។"));
    page.row(cardsMaking({{10, "co"}, {11, "bich"}, {12, "ro"}, {13, "tep"}}, "10"),
             translated("Ten, jack, queen and king count 10.", "10 J Q K រាប់ 10។"));
    // Ace and six: 1 + 6 = 7 or 11 + 6 = 17.
    page.row(cardsMaking({{1, "co"}, {6, "tep"}}, "7/17"),
             translated("An ace counts 1 or 11, whichever is better for you. The table shows both totals.",
                        "A រាប់ 1 ឬ 11 តាម|ដែល|ល្អ|សម្រាប់|អ្នក។ តុ|បង្ហាញ|ពិន្ទុ|ទាំង|ពីរ។"));
}

void explainMoves(GuidePage& page) {
    page.heading(translated("Your turn", "វេនរបស់អ្នក"));
    page.row(buttonNamed("blackjack_hit"),
             translated("Take another card. Over 21 you bust, and lose at once.",
                        "យក|បៀ|មួយ|សន្លឹក|ទៀត។ បើ|លើស 21 អ្នក|ចាញ់|ភ្លាម។"));
    page.row(buttonNamed("blackjack_stand"),
             translated("Keep your cards. You also stand when your time runs out.",
                        "មិន|យក|បៀ|ទៀត។ បើ|អស់|ម៉ោង អ្នក|ក៏|ឈប់|ដែរ។"));
    page.row(buttonNamed("txt_double"),
             translated("With two cards: double your bet and take exactly one more card.",
                        "ពេល|មាន|បៀ|ពីរ|សន្លឹក៖ ភ្នាល់|ទ្វេដង ហើយ|យក|បៀ|តែ|មួយ|សន្លឹក|ទៀត។"));
    page.row(buttonNamed("blackjack_split"),
             translated("Make two hands of two cards of equal value, for a second bet. Once in a round.",
                        "បំបែក|បៀ|ពីរ|សន្លឹក|តម្លៃ|ស្មើ|គ្នា|ជា|ពីរ|ដៃ ដោយ|ភ្នាល់|ម្ដង|ទៀត។ ម្ដង|ក្នុង|មួយ|ជុំ។"));
    page.paragraph(translated(
        "While others play you may tick your move ahead. The dealer plays last: he draws to 16 and stands on "
        "every 17.",
        "ពេល|អ្នក|ផ្សេង|លេង អ្នក|អាច|ជ្រើស|ទុក|ជា|មុន។ មេ|លេង|ចុងក្រោយ៖ ហូត|ដល់ 16 ហើយ|ឈប់|នៅ 17។"));
}

void explainPayouts(GuidePage& page) {
    page.heading(translated("What you win", "ការសង"));
    page.row(cardsMaking({{1, "bich"}, {13, "co"}}, "3 : 2"),
             translated("Blackjack, 21 with your first two cards: a bet of 100 wins 150.",
                        "ប្លេកជេក គឺ 21 ដោយ|បៀ|ពីរ|សន្លឹក|ដំបូង៖ ភ្នាល់ 100 ឈ្នះ 150។"));
    page.row(
        cardsMaking({{10, "co"}, {9, "bich"}}, "1 : 1"),
        translated("More than the dealer, or he busts: 100 wins 100. Equal is a push: your bet comes back.",
                   "ពិន្ទុ|ច្រើន|ជាង|មេ ឬ|មេ|លើស 21៖ ភ្នាល់ 100 ឈ្នះ 100។ បើ|ស្មើ អ្នក|បាន|ឈីប|វិញ។"));
    // Half of a bet of 100 is 50, which wins 100 at 2 : 1, as much as the main bet loses to the
    // blackjack.
    page.row(cardsMaking({{1, "ro"}}, "2 : 1"),
             translated(
                 "Insurance, when the dealer shows an ace, costs half your bet. If he has a blackjack, "
                 "50 wins 100.",
                 "ពេល|មេ|បង្ហាញ A អ្នក|អាច|ធានា|ដោយ|ពាក់កណ្ដាល|នៃ|ការភ្នាល់។ បើ|មេ|បាន|ប្លេកជេក ធានា 50 ឈ្នះ 100។"));
}

void makeWords(const Folder& folder) {
    // File name, word and colour of each result. The table is built anew on each call; a static
    // one would keep the words of the first language.
    const std::tuple<const char*, std::string, Colour> results[] = {
        {"hit", translated("blackjack_hit"), rgb(0x5fe39a)},
        {"stand", translated("blackjack_stand"), orange},
        {"bust", translated("Bust", "លើស"), rgb(0xff4b55)},
        {"win", translated("txt_win"), gold},
        {"lose", translated("Lose", "ចាញ់"), rgb(0xc9cff2)},
        {"push", translated("Push", "ស្មើ"), rgb(0x7fc4ff)}};
    for (const auto& [name, text, colour] : results) {
        folder.picture(path + "text_" + name + ".png", resultWord(text, colour));
    }
    folder.picture(path + "felt_rules.png", feltRules());

    // A new page on each run, so the second language does not follow the first. picture() comes
    // last, when the three parts have been added.
    GuidePage page;
    explainCards(page);
    explainMoves(page);
    explainPayouts(page);
    folder.picture(path + "blackjackrule.png", page.picture());
}

}  // namespace

void make(const Folder& folder) {
    folder.picture(path + "bg.jpg", cardTable(rgb(0x0f5f63)));
    folder.picture(path + "card_deck_left.png", cardShoe(180, 90, true));
    folder.picture(path + "card_deck_right.png", cardShoe(180, 90, false));
    folder.picture(path + "chip_table.png", chipTray(340, 90));
    folder.picture(path + "box_card.png", handBox());
    folder.picture(path + "light.png", turnLight());
    folder.picture(path + "time_box.png", countdownBoard());
    folder.picture(path + "box_insurance_bet.png", amountPlate());

    // The badges have one size, so they can replace one another as a hand changes.
    folder.picture(path + "box_normal.png", scoreBadge(deep, faded(mist, 0.8)));
    folder.picture(path + "box_blackjack.png", scoreBadge(rgb(0x128a4b), goldLight));
    folder.picture(path + "box_blackjack_pro.png", scoreBadge(royal, gold));
    folder.picture(path + "box_bust.png", scoreBadge(rgb(0xb3202f), faded(white, 0.6)));

    Canvas shade(200, 130);
    // A shadow with nothing painted over it. The margins of 16 and 14 leave room for its blur of
    // 10.
    shade.shadow(box(16, 14, 168, 102, 10), black, 10);
    folder.picture(path + "pic_shadow.png", shade);

    folder.inBothLanguages([&] { makeWords(folder); });
}
