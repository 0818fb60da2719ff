// One picture with every kind of node, drawn by the real renderer: gallery.png in the folder the test runs
// in. The test counts the draw calls; the rest is for the eye.
#include <gtest/gtest.h>

#include <cmath>

#include "engine/capture.h"
#include "engine/clip.h"
#include "engine/editbox.h"
#include "engine/files.h"
#include "engine/host.h"
#include "engine/list.h"
#include "engine/particles.h"
#include "engine/progress.h"
#include "engine/shape.h"
#include "engine/skeleton.h"
#include "engine/widget.h"
#include "tests/support/bench.h"

using namespace engine;

namespace {

constexpr ColorA gold{236, 190, 96}, green{38, 120, 84}, night{20, 34, 44}, paper{240, 238, 230};

// Paints a picture by a function from the place, counted from the middle, to a colour.
std::string paint(const char* name, int width, int height, const std::function<ColorA(Point)>& color) {
    Image image;
    image.columns = width;
    image.rows = height;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // Takes the middle of the pixel and lets y grow upwards, while rows are stored from
            // the top: in a 60 x 60 picture the first pixel is at (-29.5, 29.5).
            const ColorA at = color({x + 0.5f - width / 2.0f, height / 2.0f - y - 0.5f});
            image.pixels.insert(image.pixels.end(), {at.r, at.g, at.b, at.a});
        }
    const std::string file = files::writableFolder() + name;
    EXPECT_TRUE(image.save(file));
    return file;
}

// How much of a pixel lies inside a rectangle with round corners.
float inside(Point at, Size half, float radius) {
    // How far the place lies beyond the centre of the nearest corner's arc. Along a straight side
    // one of the two is zero, and the other decides alone.
    const float x = std::max(std::abs(at.x) - half.width + radius, 0.0f);
    const float y = std::max(std::abs(at.y) - half.height + radius, 0.0f);
    // Adding a half makes the edge one pixel soft. With half 30 and radius 16, (29.5, 0) gives 16
    // - 15.5 + 0.5 = 1, and the corner (29.5, 29.5) gives about -5.4, cut to 0. A radius as large
    // as both halves makes a disc.
    return std::clamp(radius - std::hypot(x, y) + 0.5f, 0.0f, 1.0f);
}

// Sets the opacity from a share between 0 and 1; the colour's own opacity is dropped.
ColorA covered(ColorA color, float share) {
    return {color.r, color.g, color.b, uint8_t(share * 255)};
}

// The order of the members matters: bench comes first because paint needs its writable folder, and
// the initialisers run in the order written here. The functions below fill one grid together,
// since count carries the next free place from one to the next.
struct Gallery {
    Bench bench{{.isDrawing = true}};
    std::string frame = paint("frame.png", 60, 60, [](Point at) {
        // The rim is 3 pixels wide. Its inner radius is 13 = 16 - 3, so both arcs have the same
        // centre.
        const bool isRim = inside(at, {27, 27}, 13) < 0.5f;
        return covered(isRim ? gold : green, inside(at, {30, 30}, 16));
    });
    std::string card = paint("card.png", 80, 110, [](Point at) {
        // A diamond with a disc below it, so top and bottom differ and a flipped card can be told
        // from an upright one.
        const bool isHeart = std::abs(at.x) + std::abs(at.y - 10) < 24 || std::hypot(at.x, at.y + 24) < 9;
        return covered(isHeart ? ColorA(200, 40, 50) : paper, inside(at, {40, 55}, 9));
    });
    std::string photo = paint("photo.png", 300, 300, [](Point at) {
        const bool isFace = std::hypot(at.x, at.y - 20) < 70 || std::hypot(at.x, at.y + 170) < 110;
        // x and y stay between -150 and 150, so the shades run from 52 to 207 and fit into a byte.
        return isFace ? ColorA(230, 180, 140) : ColorA(uint8_t(90 + at.x / 4), 120, uint8_t(170 + at.y / 4));
    });
    std::string disc = paint("disc.png", 100, 100, [](Point at) {
        return covered(colors::white, inside(at, {50, 50}, 50));
    });
    std::string ring = paint("ring.png", 100, 100, [](Point at) {
        // The large disc times what the small one leaves free: a band from 38 to 50 with both
        // edges soft.
        return covered(gold, inside(at, {50, 50}, 50) * (1 - inside(at, {38, 38}, 38)));
    });

    int count = 0;

    // The next place in the grid, with a caption below.
    Node* place(const char* caption) {
        // Eight to a row, filled from the top: the ninth cell is at (15, 459). The fifth row is at
        // y = 30 and a sixth would fall to -113, out of the picture, so there is room for 40
        // cells.
        const int column = count % 8, row = count / 8;
        ++count;
        Ref<Node> cell = Node::create();
        cell->setSize({150, 110});
        bench.add(cell, {15 + column * 158.0f, 602 - row * 143.0f});
        Ref<Label> text = Label::create(caption, "", 13);
        text->setTextColor({150, 170, 176});
        cell->add(text, {75, -9});
        return cell;
    }
};

void addPictures(Gallery& gallery) {
    const Point middle{75, 55};
    gallery.place("picture")->add(Sprite::create(gallery.card), middle);
    Ref<Sprite> turned = Sprite::create(gallery.card);
    turned->setRotation(20);
    turned->setSize({60, 83});
    turned->setFlipY(true);
    gallery.place("flipped, turned")->add(turned, middle);
    Ref<Sprite> leaning = Sprite::create(gallery.card);
    leaning->setRotation3D({0, 50, 0});
    leaning->setSize({60, 83});
    gallery.place("out of the plane")->add(leaning, middle);

    Ref<Sprite> tinted = Sprite::create(gallery.card);
    tinted->setColor({255, 200, 90});
    tinted->setOpacity(128);
    tinted->passOpacity();
    // One ring on each side edge of the card, the left in front of it and the right behind it by
    // its z of -1, so the fading can be seen on both.
    for (const float x : {0.0f, 80.0f}) {
        Ref<Sprite> ring = Sprite::create(gallery.ring);
        ring->setSize({60, 60});
        tinted->add(ring, {x, 55}, x > 0 ? -1 : 0);
    }
    gallery.place("faded with its children")->add(tinted, middle);

    gallery.place("nine slices")->add(NineSlice::create(gallery.frame, {140, 100}), middle);
    gallery.place("nine slices, small")->add(NineSlice::create(gallery.frame, {90, 24}), middle);

    Ref<RenderTarget> target = RenderTarget::create(80, 110);
    Ref<Sprite> drawn = Sprite::create(gallery.card);
    // Puts the card's lower left corner at the origin, so that it fills the target of the same
    // size, 80 x 110.
    drawn->setAnchor({0, 0});
    drawn->add(Label::create("A", "", 40), {40, 80});
    target->draw(drawn);
    gallery.place("drawn from nodes")->add(Sprite::create(target->texture()), middle);

    Ref<Shape> shape = Shape::create();
    shape->line({10, 20}, {140, 90}, 3, {1, 0.8f, 0.3f, 1});
    shape->polygon({{30, 15}, {90, 10}, {120, 60}, {60, 100}}, {0.2f, 0.5f, 0.9f, 0.4f}, 4, {1, 1, 1, 1});
    // Needs no place, since its points are already counted from the cell's corner.
    gallery.place("line and polygon")->add(shape);
}

void addClips(Gallery& gallery) {
    // Makes a new sprite for each clip, as each needs a child of its own. At 104 it is a little
    // larger than the disc's 100, so the stencil and not the photo's edge shapes the result.
    const auto photo = [&] {
        Ref<Sprite> photo = Sprite::create(gallery.photo);
        photo->setSize({104, 104});
        return photo;
    };
    const auto clipped = [&](const char* caption, Node* stencil, float threshold, bool inverted,
                             Node* shown) {
        Ref<ClipNode> clip = ClipNode::create(stencil);
        clip->setThreshold(threshold);
        clip->setInverted(inverted);
        clip->add(shown);
        gallery.place(caption)->add(clip, {75, 55});
    };
    clipped("round clip", Sprite::create(gallery.disc), 0.1f, false, photo());
    clipped("clip by nine slices", NineSlice::create(gallery.frame, {100, 70}), 0.1f, false, photo());
    clipped("hole", Sprite::create(gallery.disc), 0.1f, true, photo());
    Ref<Sprite> slanted = Sprite::create(gallery.disc);
    slanted->setRotation(30);
    slanted->setSize({90, 60});
    // With -1 the clear corners of the picture count as well, so the disc clips as the whole
    // rectangle it is drawn on.
    clipped("slanted rectangle", slanted, -1, false, photo());
    Ref<Shape> shape = Shape::create();
    shape->polygon({{0, 52}, {50, 15}, {31, -42}, {-31, -42}, {-50, 15}}, {}, 0, {});
    clipped("clip by a shape", shape, -1, false, photo());
    Ref<ClipNode> inner = ClipNode::create(Sprite::create(gallery.disc));
    inner->setThreshold(0.1f);
    // Shifted against the outer disc, so that just the part both discs share stays visible.
    inner->stencil()->setPlace({30, 20});
    inner->add(photo());
    clipped("clip in a clip", Sprite::create(gallery.disc), 0.1f, false, inner);

    const auto progress = [&](const char* caption, float percent, bool reversed) {
        Ref<Progress> shown = Progress::create(Sprite::create(gallery.ring));
        shown->setPercent(percent);
        shown->setReversed(reversed);
        gallery.place(caption)->add(shown, {75, 55});
        return shown;
    };
    progress("70 % of a circle", 70, false);
    progress("70 % the other way", 70, true);
    Ref<Progress> bar = progress("40 % of a bar", 40, false);
    // The same node, changed from ring to bar: first another picture, then setBar in place of the
    // round sweep.
    bar->setPicture(NineSlice::create(gallery.frame, {140, 30}));
    bar->setBar({0, 0.5f});
}

void addTexts(Gallery& gallery) {
    const Point middle{75, 55};
    const auto text = [&](const char* caption, const char* text, float size) {
        Ref<Label> label = Label::create(text, "", size);
        gallery.place(caption)->add(label, middle);
        return label;
    };
    text("text", "Winner 1,250", 24);
    text("second language", "\u1780\u17b6\u179a\u1788\u17d2\u1793\u17c7 \u17e1\u17e2\u17e5", 26);
    text("bold", "Bold 88", 28)->setBold(true);
    text("outline", "Outline", 32)->setOutline({120, 40, 20, 255}, 2);
    text("shadow", "Shadow", 32)->setShadow();
    Ref<Label> wrapped = text("wrapped, centred", "Three lines of text that find no room in one", 18);
    // Narrower than the cell's 150, so the text has to wrap.
    wrapped->setWidth(140);
    wrapped->setAlign(Align::centre);
    Ref<Label> letters = text("single letters", "Letters", 32);
    // Every other letter: L, t, e and s turn gold.
    for (int i = 0; i < 7; i += 2) letters->setLetterColor(i, {gold.r, gold.g, gold.b});
}

// A font whose letters are a picture: drawn here from a label for each digit.
void addBitmapText(Gallery& gallery) {
    Ref<Node> digits = Node::create();
    std::string letters;
    for (int i = 0; i < 10; ++i) {
        Ref<Label> digit = Label::create(std::to_string(i), "", 44);
        digit->setTextColor(gold);
        digit->setOutline({90, 30, 20, 255}, 2);
        // Digit i sits in the middle of its own 32 x 56 cell, which its entry in letters names
        // again: for 3, x is 96. Ten cells make up the target's width of 320, so these numbers
        // must change together.
        digits->add(digit, {i * 32 + 16.0f, 28});
        letters += (i ? ", \"" : "\"") + std::to_string(i) + "\": [" + std::to_string(i * 32) +
                   ", 0, 32, 56, 0, 0, 28]";
    }
    Ref<RenderTarget> target = RenderTarget::create(320, 56);
    target->draw(digits);
    const std::string folder = files::writableFolder();
    // Saved beside digits.fnt, which names its picture without a folder.
    EXPECT_TRUE(target->image()->save(folder + "digits.png"));
    files::write(folder + "digits.fnt",
                 R"({"picture": "digits.png", "size": 44, "lineHeight": 56, "letters": {)" + letters + "}}");
    gallery.place("picture font")->add(Label::withBitmapFont("1250", folder + "digits.fnt"), {75, 55});
}

void addWidgets(Gallery& gallery) {
    const Point middle{75, 55};
    const auto button = [&](const char* caption) {
        Ref<Button> button = Button::create(gallery.frame, [](Node*) {});
        button->setNineSlice(true);
        button->setSize({130, 50});
        button->add(Label::create("Play", "", 24), button->centre());
        gallery.place(caption)->add(button, middle);
        return button;
    };
    button("button");
    button("greyed")->setBright(false);
    Ref<Sprite> chosen = Sprite::create(gallery.disc);
    gallery.place("menu item")->add(Menu::create({MenuItem::create(chosen, [](Node*) {})}));
    Ref<CheckBox> box = CheckBox::create(gallery.frame, gallery.ring);
    box->setTicked(true);
    gallery.place("check box")->add(box, middle);
    Ref<Slider> slider = Slider::create(gallery.frame, gallery.frame, gallery.disc);
    slider->setSize({130, 16});
    // 35 of the disc's 100 pixels, about twice the height of the bar.
    slider->knob()->setScale(0.35f);
    slider->setPercent(60);
    gallery.place("slider")->add(slider, middle);
    Ref<EditBox> edit = EditBox::create({140, 44}, gallery.frame);
    edit->setFont("", 20);
    edit->setText("Typed");
    gallery.place("edit box")->add(edit, middle);
    Ref<ListView> list = ListView::create({140, 100});
    list->setScrollBar(true);
    for (int i = 1; i < 9; ++i) list->append(Label::create("Row " + std::to_string(i), "", 22));
    list->jumpToRow(4);
    // Placed by its corner, unlike the widgets above: 140 x 100 leaves 5 on each side of the cell.
    gallery.place("list")->add(list, {5, 5});
}

void addMoving(Gallery& gallery) {
    const std::string folder = files::writableFolder();
    // The files must be there before create reads them. Both parts are cut from the one card, and
    // the figure below refers to them by their frame names.
    files::write(folder + "parts.json",
                 R"({"picture": "card.png", "frames": {"body": [0, 0, 80, 110], "head": [16, 15, 48, 45]}})");
    files::write(folder + "figure.json",
                 R"({"parts": [{"name": "body", "picture": "body", "at": [0, -15], "scale": [0.7, 0.7]},
                               {"name": "head", "parent": "body", "picture": "head", "at": [0, 70], "turn": 30}]})");
    gallery.place("skeleton")->add(Skeleton::create(folder + "figure.json", folder + "parts.json"), {75, 55});
    files::write(
        folder + "sparks.json",
        R"({"picture": "disc.png", "rate": 60, "life": [1, 0.3], "angle": [90, 40], "speed": [70, 20],
                     "size": [22, 6], "endSize": [4, 2], "color": [255, 160, 40, 200], "endColor": [255, 40, 0, 0],
                     "glow": true})");
    gallery.place("particles that glow")->add(Emitter::create(folder + "sparks.json"), {75, 20});
}

TEST(Gallery, LooksRight) {
    Gallery gallery;
    gallery.bench.add(ColorLayer::create(night), -1);
    addPictures(gallery);
    addClips(gallery);
    addTexts(gallery);
    addBitmapText(gallery);
    addWidgets(gallery);
    addMoving(gallery);

    // Gives the particles time to spread before the picture is taken.
    gallery.bench.run(1);
    EXPECT_TRUE(gallery.bench.picture("gallery.png"));
    // The 34 cells hold a picture and a caption each, which would come to at least 68 calls one by
    // one; 40 is enough only while the renderer joins them.
    EXPECT_LE(host::lastFrame().drawCalls, 40);
}

}  // namespace
