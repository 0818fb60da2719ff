// What flies, counts and flashes over a table.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/picture.h"
#include "engine/random.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/Chip.h"
#include "table/bets/flights.h"
#include "table/chat/ChatText.h"
#include "table/view/GameView.h"
#include "table/view/layers.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Color potGold{255, 229, 0};
constexpr size_t potPlaces = 10;
constexpr float potSlotMiddle = 0.575f;  // of the frame's width
constexpr float potDigitWidth = 15.5f, potCommaWidth = 7;

// How a counter's digits rest, and how they pulse when they change.
struct DigitScale {
    float shown, peak, rest;
};
constexpr DigitScale potDigits{0.8f, 1.5f, 0.75f}, jackpotDigits{0.7f, 1.2f, 0.7f};

using Digits = std::vector<Weak<Label>>;

// Appends from left to right. The order matters: `showDigits` and `centreDigits` both take the
// last entry as the units.
void addDigits(Digits& digits, Node* frame, std::initializer_list<float> places, float y, float size,
               Color color) {
    for (const float x : places) {
        const auto digit = ui::label("0", size, color);
        frame->add(digit, {frame->width() * x, y});
        digits.push_back(digit);
    }
}

// The digit that changed pulses, and all behind it. Gives back how many show.
size_t showDigits(const Digits& digits, int64_t amount, DigitScale scale) {
    // One 9 for each label is the ceiling, so ten labels stop at 9999999999. The text then never
    // has more letters than there are labels, and the subtraction below can't wrap. Negative
    // amounts show as 0.
    const std::string most(digits.size(), '9');
    const std::string text = std::to_string(std::clamp<int64_t>(amount, 0, std::stoll(most)));
    // With ten labels and 1234, six are hidden and digits[6] shows the 1.
    const size_t hidden = digits.size() - text.size();
    bool hasChanged = false;
    for (size_t i = 0; i < digits.size(); ++i) {
        Label* const digit = digits[i];
        digit->setVisible(i >= hidden);
        if (i < hidden) continue;
        const std::string letter(1, text[i - hidden]);
        // Stays true for the rest of the loop: from 1234 to 1334 the second digit differs, so the
        // last three pulse, although 3 and 4 are the same as before.
        hasChanged = hasChanged || digit->text() != letter;
        // A pulse that is still running would go on scaling the digit, so it is stopped and the
        // scale set back before a new one may start.
        digit->stopActions();
        digit->setScale(scale.shown);
        if (hasChanged) digit->run(sequence(scaleTo(0.2f, scale.peak), scaleTo(0.2f, scale.rest)));
        digit->setText(letter);
    }
    return text.size();
}

// Sets the last `shown` digits side by side around `middle`, with a comma before each group of three.
void centreDigits(const Digits& digits, const Digits& commas, size_t shown, float middle) {
    // For seven digits the row is 7 * 15.5 + 2 * 7 = 122.5 wide, so its right edge is 61.25 to the
    // right of `middle`. `shown` is at least 1, because zero is still written as one digit.
    float right = middle + (potDigitWidth * float(shown) + potCommaWidth * float((shown - 1) / 3)) / 2;
    const auto prepend = [&right](Label* label, float width) {
        label->setX(right - width / 2);
        right -= width;
    };
    // Works from the units to the left. `i` is the number of digits already set, so commas come at
    // 3, 6 and 9, which uses commas[0], [1] and [2]: just enough for ten digits.
    for (size_t i = 0; i < shown; ++i) {
        if (i > 0 && i % 3 == 0) prepend(commas[i / 3 - 1], potCommaWidth);
        prepend(digits[digits.size() - 1 - i], potDigitWidth);
    }
}

// The animation is set here although nothing is seen yet, because `showWinLose` later replays
// whatever the skeleton has.
Ref<Skeleton> hiddenSkeleton(const char* skeleton, const char* atlas, const char* animation) {
    const auto made = Skeleton::create(skeleton, atlas);
    made->play(animation, true);
    made->setVisible(false);
    return made;
}

void rise(Node* parent, const Ref<Label>& label, Point place, int z) {
    label->setScale(0.5f);
    label->setName(GameView::risingAmount);
    parent->add(label, place, z);
    // The label removes itself after the 2.5 seconds, so callers needn't keep it.
    label->run(sequence(moveBy(2.5f, {0, 70}), removeSelf()));
}

}  // namespace

// --- Skeletons

Ref<Skeleton> GameView::animation(std::string_view skeletonFile) {
    // The atlas is expected beside the skeleton under the same stem: "a/b.json" leads to
    // "a/b.atlas". Only the last dot counts, and a name without one is taken whole.
    const std::string stem(skeletonFile.substr(0, skeletonFile.rfind('.')));
    return Skeleton::create(packResourcePath(skeletonFile), packResourcePath(stem + ".atlas"));
}

Ref<Skeleton> GameView::showAnimation(std::string_view skeletonFile, std::string_view name, Point place,
                                      int z, float seconds, bool loop) {
    const auto shown = animation(skeletonFile);
    shown->play(name, loop);
    add(shown, place, z);
    // With `seconds` at 0 or less nothing removes it here; the caller has to do it through the
    // returned reference.
    if (seconds > 0) shown->run(after(seconds, removeSelf()));
    return shown;
}

// --- Counters

void GameView::setPot(int64_t amount) {
    // The frame is made with the first amount. Its digits and commas all start at x 0, since
    // `centreDigits` sets their real places after every change.
    if (!spPot) {
        const auto pot = NineSlice::create(IMG_GAME_POT_PNG);
        pot->setScale(1.2f);
        add(pot, ui::at(0.5f, 0.72f));
        spPot = pot;
        const float line = pot->height() / 2 + 1;
        for (int i = 0; i < 3; ++i) {
            const auto comma = ui::label(",", 28, potGold);
            pot->add(comma, {0, line + 1});
            listPotComma.push_back(comma);
        }
        for (size_t i = 0; i < potPlaces; ++i) addDigits(listPotDigit, pot, {0}, line, 33, potGold);
    }
    const size_t shown = showDigits(listPotDigit, amount, potDigits);
    // Comma i needs more than 3 * (i + 1) digits: 1000 has four and shows one comma, 1000000 has
    // seven and shows two. `centreDigits` places exactly those that are visible.
    for (size_t i = 0; i < listPotComma.size(); ++i) listPotComma[i]->setVisible(shown > 3 * (i + 1));
    centreDigits(listPotDigit, listPotComma, shown, potSlotMiddle * spPot->width());
}

void GameView::setJackPot(int64_t amount) {
    // Checked first, so games without a jackpot never build the frame.
    if (!game.hasJackpot) return;
    if (!spJackpot) {
        const auto frame = NineSlice::create(packResourcePath(IMG_GAME_COMMON_JACKPOT_PNG));
        add(frame, btnCamera->place() - Point{btnCamera->width() / 2 + frame->width() / 2 + 15, 0});
        spJackpot = frame;
        addDigits(listJackpotDigit, frame,
                  {0.058f, 0.143f, 0.228f, 0.313f, 0.404f, 0.489f, 0.579f, 0.664f, 0.75f, 0.835f, 0.925f},
                  0.2f * frame->height(), 30, colors::black);
    }
    // These digits have fixed places and are not centred: 1234 fills the last four of the eleven.
    showDigits(listJackpotDigit, amount, jackpotDigits);
}

void GameView::showJackpotWin(const std::string& name, int64_t amount) {
    Player* const winner = getPlayer(name);
    // For a name that isn't at the table there is neither a show nor a change of money.
    if (!winner) return;
    SoundManager::playSFX(SOUNDS_WIN_BANKER_MP3);
    // Built with the first win and used again, since the show ends by hiding it, not by removing
    // it. The message is found by its name later, so the name here and the one below must match.
    if (!spJackpotWin) {
        const auto mask = NineSlice::create(IMG_GAME_MAUBINH_BLACK_MASK_PNG, screenSize());
        add(mask, ui::at(0.5f, 0.5f), layers::jackpot);
        const auto show = Skeleton::create(ANIMATION_MAUBINH_JACKPOT_SKELETON_JSON,
                                           ANIMATION_MAUBINH_JACKPOT_SKELETON_ATLAS);
        show->play("animation", true);
        mask->add(show, mask->centre());
        const auto message = ui::label("", 30);
        message->setOutline(colors::black, 2);
        message->setMaxWidth(ui::at(0.7f, 0).x);
        message->setName("message");
        mask->add(message, ui::at(mask, 0.5f, 0.53f));
        spJackpotWin = mask;
    }
    spJackpotWin->child<Label>("message")->setText(
        format(CFS("binh_jackpot_win"), winner->getDisplayName(), StringUtil::formatNumber(amount)));
    winner->updateMoney(winner->money + amount, true);
    // A second win during the show cuts the first one short; without the stop, the old sequence
    // would hide the new message too early.
    spJackpotWin->stopActions();
    spJackpotWin->setVisible(true);
    spJackpotWin->setScale(0);
    spJackpotWin->run(sequence(backOut(scaleTo(0.2f, 1)), wait(1.8), hide()));
}

void GameView::setCardStreng(int level) {
    static constexpr Color tints[] = {{204, 0, 0},    {255, 77, 77}, {255, 221, 153}, {255, 212, 128},
                                      {255, 187, 51}, {0, 255, 0},   {0, 230, 0},     {0, 179, 0}};
    if (!animCardStreng) initCardStreng();
    if (!spCardStreng || !animCardStreng) return;
    spCardStreng->setVisible(true);
    // Eight levels fill the bar in steps of 12.5: level 3 gives 37.5 percent and tints[2], level 8
    // gives 100 and tints[7]. Any level outside 1 to 8 is tinted black, so the table is never read
    // out of range.
    animCardStreng->run(progressTo(0.2f, 12.5f * level));
    animCardStreng->run(tintTo(0.2f, level >= 1 && level <= 8 ? tints[level - 1] : colors::black));
}

// --- The end of a round

void GameView::setAnimationWinLose(const std::vector<Point>& places) {
    for (auto* list : {&listAnimWin, &listAnimLose, &listAnimDraw}) list->clear();
    const bool isEnglish = chosenLanguage() == "EN";
    // Each place gets three hidden skeletons, one in each list. The lists keep the order of
    // `places`, so the index is the seat number that `showWinLose` expects.
    for (const Point place : places) {
        const auto put = [&](std::vector<Weak<Skeleton>>& list, const Ref<Skeleton>& skeleton) {
            add(skeleton, place, layers::results);
            list.push_back(skeleton);
        };
        put(listAnimWin, hiddenSkeleton(ANIMATION_WIN_WWIN_JSON, ANIMATION_WIN_WWIN_ATLAS, "animation"));
        put(listAnimLose, hiddenSkeleton(ANIMATION_THUA_LOSE_JSON, ANIMATION_THUA_LOSE_ATLAS, "animation"));
        put(listAnimDraw,
            hiddenSkeleton(ANIMATION_HOA_DRAW_JSON, ANIMATION_HOA_DRAW_ATLAS, isEnglish ? "eng" : "myr"));
    }
}

void GameView::showWinLose(size_t seat, int64_t change, bool loop) {
    const auto& shows = change > 0 ? listAnimWin : change < 0 ? listAnimLose : listAnimDraw;
    // A seat past the end shares the last skeleton: with five places, seat 7 uses index 4. This
    // needs `setAnimationWinLose` to have run before with at least one place.
    Skeleton* const show = shows[std::min(seat, shows.size() - 1)];
    // Replays the animation chosen when it was made, so a draw keeps its language; only the
    // looping is decided anew.
    show->play(std::string(show->animation()), loop);
    show->setVisible(true);
}

void GameView::hideWinLose() {
    for (auto* shows : {&listAnimWin, &listAnimLose, &listAnimDraw}) {
        for (auto& show : *shows) show->setVisible(false);
    }
}

void GameView::showEffectWhenFinish(Point place, int64_t amount) {
    // Only the plus is added here. Zero counts as positive, both for the sign and for the font.
    const std::string text = (amount < 0 ? "" : "+") + StringUtil::formatMoneyNumber(amount);
    for (auto& player : listPlayer) {
        PlayerView* const seat = player->view;
        // Closer than half the seat's width counts as on the player: for a seat 120 wide, less
        // than 60. The first such seat shows the amount itself, and no label is made on the table.
        const bool isOnFace = seat && seat->isVisible() && distance(seat->place(), place) < seat->width() / 2;
        if (isOnFace) return seat->effectTextFly(text, amount < 0);
    }
    rise(this, Label::withBitmapFont(text, amount < 0 ? FONTS_NEGATIVE_FONT_FNT : FONTS_POSITIVE_FONT_FNT),
         place, layers::results);
}

void GameView::showExpWhenSpin(Point place, int points) {
    if (points <= 0) return;
    const auto label = Label::withBitmapFont("+" + StringUtil::formatNumber(points), FONTS_POSITIVE_FONT_FNT);
    label->setColor(colors::yellow);
    rise(this, label, place, layers::results);
}

// --- Chips on their way

void GameView::flyChipToTable(Point from, Point to, int64_t amount, bool staysVisible, Action landed) {
    // Units per second, so the time depends on the distance: 500 units take half a second.
    constexpr float speed = 1000;
    const auto chip = Chip::createWithValue(amount);
    add(chip, from, layers::chips);
    // Listed at take-off, so `flyChipToPlayerWin` also collects chips that are still on their way
    // or were hidden on landing.
    listChip.push_back(chip);
    // `landed` runs while the chip can still be seen; only then is it hidden or left. In both
    // cases it stays in `listChip`.
    chip->run(sequence(
        moveTo(distance(from, to) / speed, to),
        [landed = std::move(landed)] {
            if (landed) landed();
        },
        engine::setVisible(staysVisible)));
}

void GameView::flyChipToPlayerWin(Point target, float delay, bool throughPot, Action done) {
    // `done` must run here too, or a caller that continues the round from it would wait for ever.
    if (listChip.empty()) {
        if (done) done();
        return;
    }
    // Without a pot frame there is no place to pass through, so the chips fly straight to the
    // target.
    const bool isThroughPot = throughPot && spPot;
    for (size_t i = 0; i < listChip.size(); ++i) {
        Steps steps = {wait(double(delay))};
        if (isThroughPot) {
            // With a delay of 1, each chip waits 0.5, flies 0.4 to the pot, hides there, and waits
            // 0.5 + 0.05 * i. So they leave the pot one by one: the fifth starts 0.2 seconds after
            // the first.
            steps = {wait(delay / 2.0), moveTo(0.4f, spPot->place()), hide(), wait(delay / 2 + 0.05 * i),
                     show()};
        }
        steps.insert(steps.end(), {moveTo(0.4f, target), removeSelf()});
        // Only the last chip carries `done`, so it runs once. No other chip arrives later, since
        // the waits never shrink with i.
        if (i + 1 == listChip.size()) {
            steps.push_back([done] {
                if (done) done();
            });
        }
        listChip[i]->run(sequence(std::move(steps)));
    }
    // Emptied now and not on arrival: chips thrown during the flight belong to the next one.
    listChip.clear();
}

// --- Chips from the server, and for the dealer

void GameView::congTienAm(const std::string& name, int64_t amount) {
    nodeEffect->run(after(2, [this, name, amount] {
        // Looked up after the two seconds and not before, because the player may have left in the
        // meantime.
        const Ref<Player> player = getPlayer(name);
        if (!player) return;
        player->updateMoney(player->money + amount, false);
        // For others only the shown money changes; the toast and the stored balance are mine
        // alone.
        if (player != me) return;
        screens().showToast(format(CFS("nhan_ag_tu_server"), StringUtil::formatNumber(amount)));
        user().ag = std::max<int64_t>(bounded::sum(user().ag, amount), 0);
    }));
}

void GameView::addDealer(float tipRest) {
    animDealer = showAnimation(ANIMATION_SHANKOEMEE_DEALER_DEALER_SHAN_JSON, "normal", ui::at(0.5f, 0.8f), 0);
    const auto tip = ui::silentButton(IMG_GAME_ICON_TIP_PNG, [tipRest](Node* sender) {
        SoundManager::playSFX(SOUNDS_CLICK_FEATURE_MP3);
        SocketSend::sendTipDealer();
        sender->rest(ui::glance);  // a double tap is one tip
        // With a rest of 0 or less only the short pause above holds the button back.
        if (tipRest <= 0) return;
        Widget* const button = as<Widget>(sender);
        button->setEnabled(false);
        // The timer is an action of the button itself, not of the table, and it is what enables
        // the button again.
        button->run(after(tipRest, [button] { button->setEnabled(true); }));
    });
    tip->setScale(0.9f);
    add(tip, ui::at(0.58f, 0.82f));
    btnShowExtra = tip;
}

void GameView::tipDealer(const std::string& name, int64_t amount) {
    SoundManager::playSFX(SOUNDS_TIP_MP3);
    const Ref<Player> player = getPlayer(name);
    if (game.seating == Seating::onlyMe || !animDealer || !player) return;
    animDealer->play("kiss", false);
    // Clears the thanks for an earlier tip, so that two bubbles don't lie on each other.
    nodeEffect->removeAll();

    const Point dealer = animDealer->place() - Point{0, 50};
    // A player without a view has no place to throw from, so the chips start at the last seat
    // place.
    const Point from = player->view ? talkPlace(*player) : seatPlaces.back();
    for (auto& chip : tossChips(this, IMG_GAME_SHAN2_ICCHIPBET_PNG, from, dealer, layers::tips))
        chip->setScale(0.8f);
    player->updateMoney(player->money - amount, false);
    // The amount appears above the dealer after 2 seconds and the thanks 0.3 seconds later. The
    // name is taken now, since the tipper may be gone by then.
    animDealer->run(sequence(
        wait(2),
        [this, amount] {
            const auto label =
                Label::withBitmapFont(StringUtil::formatNumber(amount), FONTS_POSITIVE_FONT_FNT);
            label->setScale(0.25f);
            add(label, animDealer->place() + Point{0, animDealer->height() / 2}, layers::tips);
            label->run(sequence(scaleTo(0.3f, 0.6f), wait(2.5), removeSelf()));
        },
        wait(0.3), [this, thanked = player->getDisplayName()] { showTipsThanks(thanked); }));
}

void GameView::showTipsThanks(const std::string& name) {
    if (!animDealer) return;
    const auto label = ui::label(name + ", " + CFS(format("tip_thanks_%d", engine::random(1, 7))), 30);
    label->setScale(0.7f);
    label->setMaxWidth(300);
    const auto bubble = speechBubble(label, {40, 30});
    const auto tail = bubbleTail();
    tail->setFlipY(true);
    bubble->add(tail, {0.4f * bubble->width(), bubble->height() + 0.3f * tail->height()});
    // The anchor's 0.4 matches the tail's x above, so the tail stays over the given point however
    // wide the bubble gets. With 1 for y, the bubble hangs down from that point.
    bubble->setAnchor({0.4f, 1});
    nodeEffect->add(bubble, animDealer->place() - Point{0, 110});  // below her hands
    bubble->run(after(5, removeSelf()));
}

// Between other animations the dealer moves now and then.
void GameView::runActionDealer(const std::string& animation) {
    Skeleton* const dealer = skeDealerAction;
    // A tip is never interrupted, and asking for the animation that is already set doesn't restart
    // it.
    if (!dealer || dealer->animation() == animation || dealer->animation() == "tip") return;
    // Drops a pause left by the handler below, which would otherwise switch to "stay" in the
    // middle of the new animation.
    dealer->stopActions();
    dealer->play(animation, false);
    if (animation == "tip") SoundManager::playSFX(SOUNDS_TIP_MP3);
    // Leads every animation back to "stay". After another one it follows with no pause; after
    // "stay" itself the dealer rests 6 to 10 seconds, then plays it again.
    dealer->onEnd([](Skeleton* ended) {
        const float pause = ended->animation() == "stay" ? engine::random(6.f, 10.f) : 0;
        ended->run(after(pause, [ended] { ended->play("stay", false); }));
    });
}
