/*
 * Sets up small scenes, moves a simulated finger over them and checks which buttons and listeners
 * react. The buttons and listeners made by the fixture append to one shared string: a button its
 * name on a click, a listener its name plus "+", "~", "-" or "x" for began, moved, ended and
 * cancelled. The order of calls can therefore be read off that string. A tap through the fixture
 * clears it first, while presses made directly on the bench add to what is already there.
 */
#include <gtest/gtest.h>

#include "engine/log.h"
#include "engine/widget.h"
#include "tests/support/bench.h"

using namespace engine;

namespace {

struct Touches : testing::Test {
    Bench bench;
    std::string heard;

    // The default place is also where tap() presses, so a button made without a place lies under a
    // default tap. The place is the button's centre: at {100, 100} it covers x 50 to 150 and y 75
    // to 125.
    Ref<Button> button(std::string name, Point place = {100, 100}, int z = 0) {
        auto button = Button::create("", [this, name](Node*) { heard += name; });
        button->setSize({100, 50});
        button->setName(name);
        bench.add(button, place, z);
        return button;
    }
    // "claims" is the answer to began: a listener that returns false there hears nothing more of
    // that touch. "swallows" decides whether a claimed touch is kept from what lies below.
    Ref<TouchListener> listener(Node* node, std::string name, bool claims, bool swallows = true) {
        auto listener = TouchListener::create(swallows);
        listener->began = [=, this](const Touch&) {
            heard += name + "+";
            return claims;
        };
        listener->moved = [=, this](const Touch&) { heard += name + "~"; };
        listener->ended = [=, this](const Touch&) { heard += name + "-"; };
        listener->cancelled = [=, this](const Touch&) { heard += name + "x"; };
        node->listen(listener);
        return listener;
    }
    std::string tap(Point place = {100, 100}) {
        heard.clear();
        bench.tap(place);
        return heard;
    }
};

// Two equal buttons lie on the same spot, and the one added later is on top. Each case changes the
// upper one; the expected string shows whether it took the tap, let it through to "below", or took
// it without a sound.
TEST_F(Touches, ReachWhatTakesThem) {
    struct Case {
        const char* what;
        std::function<void(Button*)> change;
        const char* clicked;
    };
    const Case cases[] = {
        {"as usual", [](Button*) {}, "top"},
        {"opacity 0", [](Button* b) { b->setOpacity(0); }, "top"},
        {"scale 0", [](Button* b) { b->setScale(0); }, "below"},
        {"hidden", [](Button* b) { b->setVisible(false); }, "below"},
        {"disabled", [](Button* b) { b->setEnabled(false); }, "below"},
        {"touch off", [](Button* b) { b->setTouchable(false); }, "below"},
        {"without a handler", [](Button* b) { b->onClick(nullptr); }, ""},
        {"not bright", [](Button* b) { b->setBright(false); }, "top"},
        {"mirrored", [](Button* b) { b->setScale(-1, 1); }, "top"},
        {"turned away",
         [](Button* b) {
             // A quarter turn makes the box 50 wide and 100 high. Around {100, 140} it covers y 90
             // to 190, so the tap at y 118 still lands on it.
             b->setRotation(90), b->setPlace({100, 140});
         },
         "top"},
        {"not swallowing", [](Button* b) { b->setSwallow(false); }, "topbelow"},
        {"behind", [](Button* b) { b->setZ(-1); }, "below"},
        {"global z", [](Button* b) { b->setZ(-1), b->setGlobalZ(1); }, "top"},
    };
    for (const Case& test : cases) {
        const Ref<Button> below = button("below"), top = button("top");
        test.change(top);
        EXPECT_EQ(tap({100, 118}), test.clicked) << test.what;
        // Both buttons go before the next case, or they would lie under its pair and answer too.
        below->remove();
        top->remove();
    }
}

TEST_F(Touches, ReachChildrenOutsideTheirParentsBox) {
    const Ref<Button> parent = button("parent"), child = button("child");
    // Places count from the parent's lower left corner, here {50, 75}, so the child's centre lands
    // on {350, 100}, well outside the parent's box.
    parent->add(child, Point{300, 25});
    // A plain layer above the button takes no touches, so the parent still gets the tap.
    parent->add(ColorLayer::create({colors::red}, {100, 50}), 5);
    EXPECT_EQ(tap({350, 100}), "child");
    EXPECT_EQ(tap({100, 100}), "parent");
    // With a negative z the child is drawn behind its own parent, which therefore wins on their
    // common spot.
    child->setZ(-1);
    child->setPlace({50, 25});
    EXPECT_EQ(tap({100, 100}), "parent");

    const Ref<Panel> panel = Panel::create({50, 50});
    bench.add(panel, {600, 0});
    // The button covers x 600 to 700 while the panel ends at 650. A tap at 680 hits the part that
    // sticks out, and clipping takes that part away.
    panel->add(button("inside"), Point{50, 25});
    EXPECT_EQ(tap({640, 25}), "inside");
    EXPECT_EQ(tap({680, 25}), "inside");
    panel->setClipping(true);
    EXPECT_EQ(tap({680, 25}), "");
}

TEST_F(Touches, ClickOnlyWhereTheyBegan) {
    const Ref<Button> top = button("top");
    std::string phases;
    // The letters are indexed by the phase's number, so they must keep the order of TouchPhase.
    top->onTouch([&](Node*, TouchPhase phase) { phases += "bmec"[int(phase)]; });
    bench.drag("top", {300, 0}, 2);
    EXPECT_EQ(phases, "bmmc");
    bench.press({100, 100});
    // Leaving the button does not lose the click, as long as the finger is back on it when it
    // lifts.
    bench.move({500, 500});
    bench.move({110, 100});
    bench.lift();
    EXPECT_EQ(heard, "top");
    bench.press({100, 100});
    bench.cancel();
    bench.press({100, 100});
    // Disabling the button while the finger is down costs it the click.
    top->setEnabled(false);
    bench.lift();
    bench.press({500, 500});
    bench.move({100, 100});
    bench.lift();
    EXPECT_EQ(heard, "top");

    top->onClick([this](Node* sender) { heard += sender ? "sender" : "nobody"; });
    // A click made from code reaches the handler although the button is still disabled, and it
    // passes a null sender.
    top->click();
    EXPECT_EQ(heard, "topnobody");
}

TEST_F(Touches, AreTakenWithoutAnAnswerWhileANodeRests) {
    button("below");
    button("beside", {400, 100});
    const Ref<Node> popup = Node::create(), board = Node::create();
    bench.add(popup);
    board->setSize({200, 200});
    popup->add(board);
    listener(board, "board", true);
    popup->add(button("button"), Point{100, 100});

    // While the popup rests, touches on it are taken without any call and do not fall through to
    // "below". "beside" lies outside the 200 wide board and still answers.
    popup->rest(0.4f);
    EXPECT_EQ(tap(), "");
    EXPECT_EQ(tap({100, 180}), "") << "the listener takes what lies on its node";
    EXPECT_EQ(tap({400, 100}), "beside");
    bench.run(0.2);
    heard.clear();
    // This touch begins during the rest and lifts after it. Its beginning decides, so it stays
    // without effect.
    bench.press({100, 100});
    bench.run(0.2);
    bench.lift();
    EXPECT_EQ(heard, "") << "began too early";
    EXPECT_EQ(tap(), "button");

    heard.clear();
    bench.press({100, 100});
    // A rest that starts under a pressed finger spoils that touch, even though the 0.1 seconds are
    // over before the finger lifts.
    popup->rest(0.1f);
    bench.run(0.2);
    bench.lift();
    EXPECT_EQ(heard, "") << "changed under the finger";
    EXPECT_EQ(tap({100, 180}), "board+board-");
    popup->rest(10);
    // A rest of 0 ends the running one at once.
    popup->rest(0);
    EXPECT_EQ(tap(), "button");
}

TEST_F(Touches, AreOfferedToListenersInDrawingOrder) {
    const Ref<Node> popup = Node::create(), catcher = Node::create(), frame = Node::create();
    bench.add(popup);
    popup->add(frame, 0);
    popup->add(catcher, -1);
    // Neither node gets a size, yet both listeners hear the tap: a listener isn't bound to its
    // node's box.
    listener(catcher, "catcher", true);
    listener(frame, "frame", false);
    button("screen")->setZ(-5);
    const Ref<Button> close = button("close");
    frame->add(close, Point{100, 100});
    EXPECT_EQ(tap(), "close");
    close->setVisible(false);
    // The frame is drawn above the catcher and asked first. It declines, so the catcher is asked,
    // claims the touch and keeps it from "screen".
    EXPECT_EQ(tap(), "frame+catcher+catcher-");

    // Hiding a listener's own node doesn't silence it, but hiding the parent does, as the popup
    // shows below.
    catcher->setVisible(false);
    catcher->setOpacity(0);
    EXPECT_EQ(tap(), "frame+catcher+catcher-");
    popup->setVisible(false);
    EXPECT_EQ(tap(), "screen");
}

TEST_F(Touches, CanHaveSeveralTakers) {
    const Ref<Node> above = Node::create();
    // The upper listener claims without swallowing, so the lower one can claim the same touch.
    const Ref<TouchListener> upper = listener(above, "a", true, false);
    const Ref<TouchListener> lower = listener(bench.scene(), "b", true);
    bench.add(above);
    bench.press({5, 5});
    bench.move({6, 5});
    // Disabling drops the touch for good and without a cancelled call; enabling again doesn't
    // bring it back, so the second move reaches "b" alone.
    upper->setEnabled(false);
    upper->setEnabled(true);
    bench.move({7, 5});
    bench.lift();
    EXPECT_EQ(heard, "a+b+a~b~b~b-");
    bench.press({5, 5});
    above->remove();
    bench.cancel();
    // The first touch left 12 characters, six calls of two each. The removed node's listener gets
    // no cancelled call, hence no "ax".
    EXPECT_EQ(heard.substr(12), "a+b+bx");
    EXPECT_EQ(tap(), "b+b-");
}

TEST_F(Touches, MayDestroyTheirSurroundings) {
    struct Popup : Layer {
        std::string text = "still here";
        ~Popup() override { text.clear(); }
    };
    // Held by a plain pointer, so nothing in this test keeps the popup alive once the scene lets
    // go of it.
    Popup* popup = new Popup;
    bench.add(popup);
    const Ref<Button> close = Button::create();
    close->setSize({100, 50});
    std::string read;
    close->onClick([=, &read, this](Node*) {
        // Removes the popup while its own button's handler is still running. The popup must
        // outlive the handler, or the next line reads a destroyed object.
        bench.scene()->removeAll();
        read = popup->text;
    });
    popup->add(close, Point{100, 100});
    popup->run(forever(wait(1)));
    tap();
    EXPECT_EQ(read, "still here");
}

TEST_F(Touches, CountTheWay) {
    std::vector<Point> deltas;
    auto listener = TouchListener::create();
    listener->began = [](const Touch&) { return true; };
    listener->moved = [&](const Touch& touch) { deltas.push_back(touch.delta); };
    bench.scene()->listen(listener);
    bench.press({5, 5});
    bench.move({6, 7});
    bench.move({6, 4});
    bench.lift();
    // Each delta counts from the previous point, not from where the touch began: {6, 7} to {6, 4}
    // gives {0, -3}.
    EXPECT_EQ(deltas, (std::vector<Point>{{1, 2}, {0, -3}}));
}

TEST_F(Touches, AndKeysFindTheirListeners) {
    const Ref<Node> node = Node::create();
    // Three presses of back, but one is heard: the listener works while its node is in the scene.
    node->listen(KeyListener::create([this](Key key) { heard += key == Key::back ? "back " : "other "; }));
    bench.back();
    bench.add(node);
    bench.back();
    node->remove();
    bench.back();
    EXPECT_EQ(heard, "back ");
}

}  // namespace
