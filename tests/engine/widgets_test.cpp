/*
 * Drives the engine's widgets on a simulated screen and checks where they stand, what they hold
 * and which callbacks they give. The fixture owns a bench that takes in the nodes, plays taps,
 * drags and keys, and lets time pass with run. List rows and several handlers append to one
 * string, heard, so a single comparison checks both the number and the order of callbacks. Heights
 * grow upwards, and lists and panels stand with their lower left corner at their place, which is
 * what the expected coordinates rest on.
 */
#include <gtest/gtest.h>

#include "engine/editbox.h"
#include "engine/list.h"
#include "tests/support/bench.h"

using namespace engine;

namespace {

// Pictures of one colour, in the writable folder.
struct Widgets : testing::Test {
    Bench bench;
    std::string heard;

    std::string picture(const std::string& name, int width, int height) {
        const Ref<Image> image = new Image;
        image->columns = width;
        image->rows = height;
        // Four bytes a pixel, all 255, give opaque white. The cast stands first so that the whole
        // product is computed in size_t.
        image->pixels.assign(size_t(width) * height * 4, 255);
        const std::string file = bench.writableFolder() + name + ".png";
        EXPECT_TRUE(image->save(file));
        return file;
    }
    Ref<Button> row(int number, Size size = {300, 50}) {
        // The number is captured by value because the callback outlives this call. A click on row
        // 3 adds "3 " to heard.
        auto row = Button::create("", [=, this](Node*) { heard += std::to_string(number) + " "; });
        row->setSize(size);
        row->setName("row " + std::to_string(number));
        return row;
    }
    Ref<ListView> list(int rows, bool isHorizontal = false) {
        auto list = ListView::create({300, 200}, isHorizontal);
        // Rows measure 50 along the scrolling direction, so an upright list of 200 shows four of
        // them. With 20 rows the content is 1000 high and 800 of it can be scrolled.
        for (int i = 0; i < rows; ++i) list->append(row(i, isHorizontal ? Size{50, 200} : Size{300, 50}));
        bench.add(list, {100, 100});
        return list;
    }
};

TEST_F(Widgets, ButtonsHaveTheirPicturesSizeUntilOneIsSet) {
    // The second picture is 90 by 90, but the size comes from the normal one.
    const Ref<Button> button = Button::create(picture("a", 40, 20), picture("b", 90, 90));
    EXPECT_EQ(button->size(), (Size{40, 20}));
    button->setNormal(picture("c", 60, 30));
    EXPECT_EQ(button->size(), (Size{60, 30}));
    // From here on the size is explicit, and neither a new picture nor nine-slice drawing may
    // change it.
    button->setSize({7, 8});
    button->setNormal(picture("d", 10, 10));
    button->setNineSlice(true);
    EXPECT_EQ(button->size(), (Size{7, 8}));
    EXPECT_TRUE(button->hasPicture());
    // A missing file takes the old picture away and is recorded once by the bench.
    button->setNormal("nowhere.png");
    EXPECT_FALSE(button->hasPicture());
    EXPECT_EQ(bench.missingFiles().size(), 1u);
}

// A sprite without its file has an empty size and leaves one line in the log. It still takes the
// size of a picture that is set later.
TEST_F(Widgets, AndSpritesLiveWithoutTheirPictures) {
    const Ref<Sprite> sprite = Sprite::create("img/nowhere.png");
    EXPECT_EQ(sprite->size(), Size{});
    EXPECT_FALSE(sprite->hasPicture());
    EXPECT_EQ(bench.log().size(), 1u);
    sprite->setPicture(picture("late", 5, 6));
    EXPECT_EQ(sprite->size(), (Size{5, 6}));
}

// Its init returns true without calling the one of Base, so whatever Base would prepare there is
// left undone. The widgets must therefore work from their constructors alone.
template <class Base>
struct Own : Base {
    bool init() { return true; }
};

TEST_F(Widgets, WorkInClassesThatLeaveOutTheirInit) {
    const std::vector<Ref<Node>> widgets{make<Own<Button>>(), make<Own<ListView>>(), make<Own<EditBox>>(),
                                         make<Own<Slider>>()};
    for (Node* widget : widgets) {
        widget->setSize({100, 100});
        bench.add(widget, {300, 300});
        // A tap inside and one far outside. The first point is covered whether the widget stands
        // by its centre (250 to 350) or by its corner (300 to 400).
        bench.tap({310, 310});
        bench.tap({600, 600});
        widget->remove();
    }
    EXPECT_EQ(widgets[0]->anchor(), (Point{0.5f, 0.5f}));
}

TEST_F(Widgets, AreSetFromCodeInSilence) {
    // Takes any arguments, so the same lambda fits the differing callback signatures. Whichever
    // widget calls it fails the test.
    const auto fail = [](auto&&...) { FAIL(); };
    const Ref<Slider> slider = Slider::create(picture("bar", 200, 20), "", "");
    slider->onChange(fail);
    slider->setPercent(50);
    const Ref<CheckBox> box = CheckBox::create(picture("box", 30, 30), picture("tick", 20, 20));
    box->onChange(fail);
    box->setTicked(true);
    const Ref<EditBox> edit = EditBox::create({200, 40});
    edit->changed = fail;
    edit->setText("typed by code");
    const Ref<ListView> rows = list(20);
    rows->onScroll(fail);
    rows->jumpToRow(9);
    rows->scrollToBottom(0.1f);
    // The casts give the braced list a single element type, which the loop needs. The run that
    // follows is longer than the scroll of 0.1 seconds, so callbacks during the animation would be
    // noticed too.
    for (Node* node : {(Node*)slider, (Node*)box, (Node*)edit}) bench.add(node);
    bench.run(0.3);
    EXPECT_EQ(slider->percent(), 50);
    EXPECT_TRUE(box->isTicked());
    EXPECT_EQ(edit->text(), "typed by code");
    EXPECT_EQ(rows->percent(), 100);

    box->setPlace({900, 500});
    // Starts as true so that only a callback reporting false can pass. This shows that the silence
    // above was not due to callbacks that never come.
    bool isTicked = true;
    box->onChange([&](CheckBox*, bool ticked) { isTicked = ticked; });
    bench.tap(box);
    EXPECT_FALSE(isTicked || box->isTicked());
}

// The bar is 200 long and turned upright around (600, 300), so it reaches from y 200 to y 400 with
// zero at the bottom. A touch at y 250 thus means (250 - 200) / 200, or 25 percent, whatever its
// x.
TEST_F(Widgets, SlidersCountInTheirOwnTurnedSpace) {
    const Ref<Slider> slider = Slider::create(picture("bar", 200, 20), "", picture("knob", 60, 60));
    slider->setRotation(-90);
    bench.add(slider, {600, 300});
    slider->onChange([&](Slider*, SliderEvent event) {
        // The event's number picks the character. The press gives +, the two moves give - and the
        // lift gives ^, so a setPercent made inside the handler must add nothing to "+--^".
        heard += "-+^x"[int(event)];
        if (slider->percent() > 98) slider->setPercent(98);
    });
    EXPECT_EQ(slider->knob()->toWorld({30, 30}), (Point{600, 200}));
    bench.press({620, 200});  // the knob, beside the bar
    bench.move({610, 250});
    EXPECT_EQ(slider->percent(), 25);
    // Far beyond the end the value stops at 100, and the handler then pulls it back to 98.
    bench.move({900, 900});
    bench.lift();
    EXPECT_EQ(slider->percent(), 98);
    EXPECT_EQ(heard, "+--^");
    // A tap on the middle gives half the maximum: 2 of 4. With a maximum of 0 or -1 the value must
    // stay 0.
    for (const int maximum : {0, -1, 4}) {
        slider->setMaximum(maximum);
        bench.tap(Point{600, 300});
        EXPECT_EQ(slider->percent(), std::max(0, maximum / 2)) << maximum;
    }
}

TEST_F(Widgets, MenuItemsStandAroundTheirParentsCentre) {
    const Ref<Panel> banner = Panel::create({400, 200});
    // The local variable hides the fixture's method of the same name, hence this->.
    const Ref<Sprite> picture = Sprite::create(this->picture("item", 80, 40));
    const Ref<MenuItem> item = MenuItem::create(picture, [this](Node* sender) { heard += sender->name(); });
    item->setName("buy");
    item->setPlace({-100, 50});
    banner->add(Menu::create({item}));
    bench.add(banner, {500, 300});
    // The banner's centre is at (500 + 200, 300 + 100), and the item's place counts from there:
    // (700 - 100, 400 + 50).
    EXPECT_EQ(item->worldPlace(), (Point{600, 450}));
    bench.press({600, 450});
    EXPECT_EQ(picture->color(), colors::gray);
    bench.lift();
    EXPECT_EQ(picture->color(), colors::white);
    EXPECT_EQ(heard, "buy");
}

// --- Lists

TEST_F(Widgets, ListsAreRightInTheSameCall) {
    // No time passes in this test, so positions must be right as soon as a call returns, without
    // waiting for a frame.
    const Ref<ListView> list = this->list(20);
    list->jumpToBottom();
    EXPECT_EQ(list->rows()[19]->toWorld({0, 0}), (Point{100, 100}));

    list->setMargin(10);
    list->setPadding(40);
    list->jumpToTop();
    // The top of row 1 lies below the padding, row 0 and the margin: 300 - 40 - 50 - 10 = 200.
    EXPECT_EQ(list->rows()[1]->toWorld({0, 50}), (Point{100, 200}));
    list->rows()[0]->setSize({300, 70});
    list->removeRow(1);
    list->jumpToRow(9);
    // jumpToRow brings the middle of the row to the middle of the list, at height 200, also after
    // row 0 has grown and another row has gone.
    EXPECT_EQ(list->rows()[9]->toWorld({0, 25}), (Point{100, 200}));

    // The reference keeps the node alive after its removal, so that it can still be looked up
    // below.
    const Ref<Node> gone = list->rows()[18];
    gone->remove();
    EXPECT_EQ(list->rowCount(), 18);
    EXPECT_EQ(list->indexOf(gone), -1);
    list->removeRows();
    // An empty list has nothing to scroll and reports 0.
    EXPECT_EQ(list->percent(), 0);
}

TEST_F(Widgets, ADragOfTenPointsScrollsAndIsNoClick) {
    const Ref<ListView> list = this->list(20);
    // Height 120 is 180 below the list's top, which is in row 3. Nine points of movement still
    // count as a click.
    bench.press({250, 120});
    bench.move({250, 129});
    bench.lift();
    EXPECT_EQ(heard, "3 ");
    EXPECT_EQ(list->percent(), 0);

    bench.press({250, 120});
    bench.move({250, 130});
    // At ten points the list scrolls by the full distance, not just by what exceeds the threshold:
    // row 0 rises from 300 to 310.
    EXPECT_EQ(list->rows()[0]->toWorld({0, 50}).y, 310);
    bench.lift();
    EXPECT_EQ(heard, "3 ");

    list->jumpToTop();
    bench.tap("row 1");
    EXPECT_EQ(heard, "3 1 ");
    // Row 4 reaches from 50 to 100, just under the list's lower edge at 100, and must not be hit
    // there.
    bench.tap(Point{250, 80});  // a row stands there, cut off by the list
    EXPECT_EQ(heard, "3 1 ");
}

// Two rows take 100 of the 200 points, so there is nothing to scroll. The same drag that would
// move a longer list stays a click here.
TEST_F(Widgets, FewRowsStayAndKeepTheirClicks) {
    const Ref<ListView> list = this->list(2);
    bench.drag("row 0", {0, -20});
    EXPECT_EQ(heard, "0 ");
    EXPECT_EQ(list->rows()[0]->toWorld({0, 50}).y, 300);
}

TEST_F(Widgets, ListsBounceAtTheirEnds) {
    const Ref<ListView> list = this->list(10);
    int ends = 0;
    list->onScroll([&](ListView*, ScrollEvent event) { ends += event == ScrollEvent::bouncedEnd; });
    list->jumpToBottom();
    bench.press({250, 150});
    // Twelve steps of ten points pull the content beyond its end, where the percentage exceeds
    // 100.
    for (int y = 160; y < 280; y += 10) bench.move({250, float(y)});
    EXPECT_GT(list->percent(), 100);
    bench.lift();
    // bouncedEnd is reported on release, before the way back has been run.
    EXPECT_EQ(ends, 1);
    bench.run(2);
    EXPECT_EQ(list->percent(), 100);

    list->setBounce(false);
    bench.drag("row 9", {0, 100});
    EXPECT_EQ(list->percent(), 100);
    EXPECT_EQ(ends, 1);
    list->jumpToTop();

    bench.press({250, 120});
    // Two quick moves give the list speed, which it keeps after the release.
    bench.move({250, 150});
    bench.move({250, 180});
    bench.lift();
    const float atRelease = list->percent();
    bench.run(0.1);
    EXPECT_GT(list->percent(), atRelease);  // it glides on
    bench.tap(Point{250, 150});             // and is only stopped
    const float stopped = list->percent();
    bench.run(0.1);
    EXPECT_EQ(list->percent(), stopped);
    EXPECT_EQ(heard, "");
    // Only this second tap, on a list at rest, reaches a row.
    bench.tap(Point{250, 150});
    EXPECT_NE(heard, "");
}

TEST_F(Widgets, TheListAlongTheDragScrolls) {
    const Ref<ListView> outer = list(5), inner = ListView::create({300, 50}, true);
    // The numbers from 10 on keep these names apart from rows 0 to 4 of the outer list.
    for (int i = 10; i < 20; ++i) inner->append(row(i, {50, 50}));
    outer->insert(inner, 0);
    bench.drag("row 12", {-30, 2});
    EXPECT_GT(inner->percent(), 0);
    EXPECT_EQ(outer->percent(), 0);
    // Lets the inner list come to rest, or its gliding would change the percentage compared below.
    bench.run(2);
    const float before = inner->percent();
    // Starts on the inner list but runs mostly upwards, so the outer one takes it. Neither drag
    // may click a row.
    bench.drag(inner, {2, 30});
    EXPECT_EQ(inner->percent(), before);
    EXPECT_GT(outer->percent(), 0);
    EXPECT_EQ(heard, "");
}

// --- Edit box

TEST_F(Widgets, EditBoxesHearTheKeyboard) {
    const Ref<EditBox> box = EditBox::create({200, 40});
    bench.add(box, {300, 600});
    box->setMaxLength(5);
    box->setPlaceholder("Your name");
    box->began = [this](EditBox*) { heard += "began "; };
    box->ended = [this](EditBox*) { heard += "ended "; };
    box->changed = [&](EditBox* sender, const std::string& text) {
        heard += text + " ";
        // Replaces the text from within its own callback. This must not call changed again: heard
        // has "ខ" but no "ab" after it.
        if (text == "ខ") sender->setText("ab");
    };
    bench.type("nobody listens");
    EXPECT_TRUE(bench.shows("Your name"));
    bench.tap(box);
    bench.type("ខ");
    // Line break and tab are dropped, then the limit of 5 counts characters and not bytes: "ab"
    // takes c, ក and d, and loses e and f. One call of type gives one change.
    bench.type("\n\tcកdef");
    EXPECT_EQ(box->text(), "abcកd");
    EXPECT_FALSE(bench.shows("Your name"));
    // Left puts the caret before d, backspace takes ក, erase takes d, and after home erase takes
    // a. The moves of the caret report no change.
    for (const Key key : {Key::left, Key::backspace, Key::erase, Key::home, Key::erase}) bench.key(key);
    EXPECT_EQ(box->text(), "bc");
    bench.key(Key::enter);
    bench.type("x");
    EXPECT_EQ(heard, "began ខ abcកd abcd abc bc ended ");

    box->setMode(InputMode::numeric);
    box->returned = [this](EditBox*) { heard += "sent"; };
    box->setText("");
    heard.clear();
    bench.tap(box);
    // Numeric mode drops the letter and the line break. Enter then gives returned, and no ended
    // has been heard by the time of the comparison.
    bench.type("1a2\n");
    bench.key(Key::enter);
    EXPECT_EQ(heard, "began 12 sent");
    bench.tap(Point{900, 100});
    EXPECT_FALSE(box->isFocused());
}

TEST_F(Widgets, TheCaretFollowsATextOfSeveralLines) {
    struct Case {
        const char* text;
        int stepsBack, line;
        const char* beforeCaret;  // in its line
    };
    const Case cases[] = {
        {"mmm mmmm", 0, 1, "mmmm"}, {"mmm mmmm", 3, 1, "m"}, {"mmm mmmm", 5, 0, "mmm"},
        {"mmmmmmmm", 0, 1, "mmm"},  {"m\n\n", 0, 2, ""},     {"m\n\nកក", 1, 2, "ក"},
        {"m\n\nm", 2, 1, ""},       {"", 0, 0, ""},
    };
    const auto widthOf = [](const char* text) { return Label::create(text, "", 24)->width(); };
    // Beyond the 36 points there is room for five and a half m, so a sixth wraps: "mmmmmmmm"
    // breaks into five and three.
    const Ref<EditBox> box = EditBox::create({36 + 5.5f * widthOf("m"), 300});
    box->setMode(InputMode::anyLines);
    bench.add(box, {300, 400});
    bench.tap(box);
    // The first child holds the label as its first node and the caret as its last. Both are
    // fetched once, so they must stay the same nodes through the changes of text below.
    const auto& parts = box->children().front()->children();
    const Label* const label = as<Label>(parts.front());
    const Node* const caret = parts.back();
    for (auto& each : cases) {
        box->setText(each.text);
        for (int i = 0; i < each.stepsBack; ++i) bench.key(Key::left);
        // The maximum keeps an empty text from dividing by zero lines.
        const float lineHeight = label->height() / float(std::max(1, label->lineCount()));
        EXPECT_NEAR(caret->place().x, widthOf(each.beforeCaret), 0.5) << each.text;
        // The caret lies below the label's place by one line height for each line above its own.
        EXPECT_NEAR(label->place().y - caret->place().y, lineHeight * float(each.line), 0.5) << each.text;
    }
}

TEST_F(Widgets, TabGoesToTheNextBoxInReach) {
    const auto addBox = [this](Point place) {
        const Ref<EditBox> box = EditBox::create({200, 40});
        bench.add(box, place);
        return box;
    };
    // Added before the popup that fills the screen, and so covered by it. Tab must pass it over,
    // although its height lies between first and second.
    addBox({300, 550});
    const Ref<Button> popup = Button::create();
    popup->setSize({1280, 720});
    bench.add(popup, {640, 360});
    // Tab goes from top to bottom and then from left to right, not in the order of adding, which
    // is why third is created first.
    const Ref<EditBox> third = addBox({600, 500}), first = addBox({300, 600}), second = addBox({300, 500});
    addBox({300, 555})->setVisible(false);
    addBox({600, 560})->setEnabled(false);

    bench.tap(first);
    // The texts are typed after each Tab: 2 lands in second, 3 in third, and 1 in first, since the
    // way wraps around. Shift and Tab then lead back from first to third.
    for (const char* text : {"2", "3", "1"}) {
        bench.key(Key::tab);
        bench.type(text);
    }
    EXPECT_EQ(first->text() + "," + second->text() + "," + third->text(), "1,2,3");
    bench.key(Key::shiftTab);
    EXPECT_TRUE(third->isFocused());
}

}  // namespace
