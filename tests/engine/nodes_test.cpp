/*
 * Builds small trees of nodes and checks their order, places, parents, drawing and pictures. A
 * `Bench` supplies the scene and moves time on, so actions and delayed work happen only when a
 * test steps it. Where pixels matter, `Screen` wraps a bench that draws: `look` takes a picture of
 * the screen, and `at` and `name` read from that one until the next `look`. Tests of picture files
 * write their own with `save` and load them back from the writable folder.
 */
#include <gtest/gtest.h>

#include <climits>
#include <set>

#include "engine/capture.h"
#include "engine/clip.h"
#include "engine/files.h"
#include "engine/host.h"
#include "engine/random.h"
#include "engine/shape.h"
#include "engine/src/render/atlas.h"
#include "engine/transform.h"
#include "tests/support/bench.h"

using namespace engine;

namespace {

void expectNear(Point a, Point b, float most = 0.01f) {
    EXPECT_NEAR(a.x, b.x, most);
    EXPECT_NEAR(a.y, b.y, most);
}

Ref<Node> sized(Size size, const char* name = "") {
    Ref<Node> node = Node::create();
    node->setSize(size);
    node->setName(name);
    return node;
}

// Joins the children's names in the order the parent keeps them, so "lowbcatop" reads low, b, c,
// a, top.
std::string order(Node* parent) {
    std::string names;
    for (Node* child : parent->children()) names += child->name();
    return names;
}

TEST(Nodes, ComeBackInTheirOldOrder) {
    Bench bench;
    for (const char* name : {"a", "b", "c"}) bench.add(sized({}, name), 1);
    bench.add(sized({}, "top"), INT_MAX);
    bench.add(sized({}, "low"), INT_MIN);
    bench.scene()->child("a")->setZ(2);
    EXPECT_EQ(order(bench.scene()), "lowbcatop");
    // Back at the height of b and c, a stands before them again: equals are ordered by when they
    // were added, not by when their height last changed.
    bench.scene()->child("a")->setZ(1);
    EXPECT_EQ(order(bench.scene()), "lowabctop");
}

TEST(Nodes, StandWhereTheirAnchorSays) {
    Bench bench;
    Ref<Node> parent = sized({200, 100});
    parent->setAnchor({0.5f, 0.5f});
    parent->setRotation(90);
    bench.add(parent, {400, 300});
    Ref<Node> child = sized({20, 10});
    parent->add(child, {0, 0});

    // A quarter turn clockwise brings the lower left corner to the upper left.
    expectNear(child->worldPlace(), {350, 400});
    // After the turn the child's right points down, so 20 to the right lowers y from 400 to 380.
    expectNear(child->toWorld({20, 0}), {350, 380});
    expectNear(child->fromWorld({350, 380}), {20, 0});
    // The turned child covers x from 350 to 360 and y from 380 to 400. The first point is its
    // middle, the second lies 5 to the left of it.
    EXPECT_TRUE(child->isHit({355, 390}));
    EXPECT_FALSE(child->isHit({345, 390}));
    // Turned by a quarter, 200 x 100 becomes 100 x 200 around (400, 300), which starts at (350,
    // 200).
    expectNear(parent->box().origin, {350, 200});
    expectNear({parent->box().size.width, parent->box().size.height}, {100, 200});

    // An anchor may lie outside the node. Moving it leaves `place()` as it was.
    child->setAnchor({0.5f, -0.5f});
    expectNear(child->place(), {0, 0});
    // A scale of zero can't be turned back into the node's own coordinates, so nothing may count
    // as a hit, not even its own place.
    child->setScale(0);
    EXPECT_FALSE(child->isHit({350, 400}));
}

TEST(Nodes, FindTheirWayBackThroughEveryTurn) {
    Bench bench;
    Ref<Node> parent = sized({300, 200}), child = sized({50, 80});
    parent->setRotation3D({20, -40, 10});
    parent->setAnchor({0.5f, 0.5f});
    child->setRotation3D({0, 35, 0});
    child->setSkew({10, -5});
    child->setScale(-1, 2);
    bench.add(parent, {300, 500});
    parent->add(child, {100, 50});
    // Goes out and back through turns, skew and a mirroring scale on two levels, which works only
    // if `fromWorld` undoes exactly what `toWorld` does.
    expectNear(child->fromWorld(child->toWorld({12, 34})), {12, 34});
    EXPECT_TRUE(child->isHit(child->toWorld({25, 40})));

    // A turn about z is the plain one, and half a turn about y brings a mirrored picture of the same size.
    Ref<Node> flat = sized({100, 100}), deep = sized({100, 100});
    flat->setRotation(30);
    deep->setRotation3D({0, 0, 30});
    expectNear(flat->toWorld({70, 20}), deep->toWorld({70, 20}));
    deep->setRotation3D({0, 180, 0});
    expectNear(deep->toWorld({100, 20}), {-100, 20});
}

TEST(Nodes, EndWithTheirParentOrMoveOn) {
    Bench bench;
    Ref<Node> first = sized({}), second = sized({});
    bench.add(first);
    bench.add(second);
    Ref<Node> child = sized({});
    first->add(child);
    child->run(moveTo(1, {100, 0}));
    bench.run(0.5);
    // Unlike `add`, this keeps the action running: 0.5 and 0.6 seconds complete the move that
    // takes one.
    child->changeParent(second);
    EXPECT_EQ(child->parent(), second);
    bench.run(0.6);
    expectNear(child->place(), {100, 0});

    child->run(moveTo(1, {0, 0}));
    first->add(child);  // leaves the other parent, and its action
    bench.run(0.5);
    // Had the action gone on, the child would be halfway back, at 50.
    expectNear(child->place(), {100, 0});
    EXPECT_TRUE(second->children().empty());

    // A node can't become its own parent, nor the child of its own child. All three calls must
    // leave the tree as it is, since a ring would have no end.
    first->add(first);
    child->add(first);
    child->changeParent(child);
    EXPECT_EQ(child->parent(), first);
    EXPECT_EQ(first->parent(), bench.scene());

    // The child still hangs on `first`, which the test holds, so it outlives the scene's
    // `removeAll`. Once `first` is dropped too, it must be gone after the next step.
    Weak<Node> gone = child.get();
    child = nullptr;
    bench.scene()->removeAll();
    EXPECT_TRUE(gone);  // somebody may still be at work in it
    first = nullptr;
    bench.step();
    EXPECT_FALSE(gone);
}

// A stencil may have no parent, or be in the tree as well.
TEST(Nodes, RunAsStencilsWhereverTheyHang) {
    Bench bench;
    Ref<Node> stencil = Node::create();
    const Ref<Node> clip = ClipNode::create(stencil);
    int steps = 0;
    stencil->run(forever(sequence(wait(0.1), [&] { ++steps; })));
    bench.add(clip);
    bench.run(0.25);
    EXPECT_EQ(steps, 2);
    bench.add(stencil);
    // Time is now 0.35, so the third step at 0.3 is due. If the stencil ran once for the clip and
    // once for the tree, it would have got to 0.45 and a fourth.
    bench.run(0.1);
    EXPECT_EQ(steps, 3);
    // Leaving the tree ends the action, although the clip still has this node as its stencil.
    stencil->remove();
    bench.run(1);
    EXPECT_EQ(steps, 3);
}

// --- What is on the screen

struct Screen {
    Bench bench{{.isDrawing = true}};
    Ref<Image> image;

    void look() { image = host::picture(); }
    ColorA at(int x, int y) const {
        // y counts from the bottom here, while the picture's rows start at the top.
        const uint8_t* pixel = &image->pixels[(size_t(image->rows - 1 - y) * image->columns + x) * 4];
        return {pixel[0], pixel[1], pixel[2], pixel[3]};
    }
    // Names a colour by its parts: a full one gives its letter, a weaker one adds its tenth, and
    // up to 4 counts as nothing. So (255, 0, 255) is "rb", a red of 128 is "r12" and black is "".
    std::string name(int x, int y) const {
        const ColorA color = at(x, y);
        const auto isFull = [](uint8_t part) { return part > 250; };
        std::string name;
        for (const auto& [part, letter] : {std::pair(color.r, 'r'), {color.g, 'g'}, {color.b, 'b'}})
            if (part > 4) name += isFull(part) ? std::string(1, letter) : letter + std::to_string(part / 10);
        return name;
    }
    // The place is relative to the parent, so nested layers add up their origins.
    Ref<ColorLayer> add(Node* parent, Color color, Rect place, int z = 0) {
        Ref<ColorLayer> layer = ColorLayer::create(color, place.size);
        parent->add(layer, place.origin, z);
        return layer;
    }
};

TEST(Drawing, GoesFromTheLowestToTheHighest) {
    Screen screen;
    Node* scene = screen.bench.scene();
    Ref<Node> parent = screen.add(scene, colors::red, {{100, 100}, {100, 100}});
    screen.add(parent, colors::green, {{50, 50}, {100, 100}}, -1);  // behind its parent's own picture
    screen.add(parent, colors::blue, {{0, 0}, {20, 20}});
    Ref<Node> raised = screen.add(parent, colors::green, {{40, 0}, {20, 20}});
    // A global height lifts the node out of the order of the tree, together with its children: it
    // ends up above the white layer, though that has the highest z of the scene.
    raised->setGlobalZ(0.5f);
    screen.add(raised, colors::blue, {{5, 5}, {10, 10}});
    screen.add(scene, colors::white, {{100, 100}, {60, 20}}, INT_MAX);
    screen.look();
    // Red and green overlap here, and red wins because the green child has a negative z. At (230,
    // 230) there is only green.
    EXPECT_EQ(screen.name(170, 170), "r");
    EXPECT_EQ(screen.name(230, 230), "g");
    EXPECT_EQ(screen.name(110, 110), "rgb");
    EXPECT_EQ(screen.name(142, 102), "g");
    EXPECT_EQ(screen.name(150, 110), "b");
}

TEST(Drawing, KeepsOpacityAndColourToTheNode) {
    Screen screen;
    Ref<Node> parent = screen.add(screen.bench.scene(), {255, 255, 0}, {{0, 0}, {100, 100}});
    Ref<Node> child = screen.add(parent, {255, 0, 255}, {{200, 0}, {100, 100}});
    screen.add(child, colors::white, {{200, 0}, {100, 100}});
    // Opacity isn't handed down by default: the parent vanishes while child and grandchild stay at
    // full strength.
    parent->setOpacity(0);
    screen.look();
    EXPECT_EQ(screen.name(50, 50) + "," + screen.name(250, 50) + "," + screen.name(450, 50), ",rb,rgb");

    parent->setOpacity(128);
    // Passing reaches the children only. The child's (255, 0, 255) times the parent's (255, 255,
    // 0) leaves red, at half opacity "r12". The white grandchild is untouched, as the child itself
    // passes nothing on.
    parent->passOpacity();
    parent->passColor();
    screen.look();
    EXPECT_EQ(screen.name(50, 50) + "," + screen.name(250, 50) + "," + screen.name(450, 50),
              "r12g12,r12,rgb");
}

TEST(Drawing, CutsWhatLiesOutside) {
    Screen screen;
    Node* scene = screen.bench.scene();
    const auto clip = [&](Point place, Node* stencil) {
        Ref<ClipNode> clip = ClipNode::create(stencil);
        scene->add(clip, place);
        // The red layer is larger than the stencils on all sides, so where red ends is the
        // stencil's doing.
        screen.add(clip, colors::red, {{-50, -50}, {300, 300}});
        return clip;
    };
    Ref<Node> stencil = ColorLayer::create(colors::white, {100, 100});
    // Only the stencil's shape counts: hidden and fully transparent, it must cut all the same.
    stencil->setVisible(false);
    stencil->setOpacity(0);
    Ref<ClipNode> plain = clip({100, 100}, stencil);
    Ref<Shape> triangle = Shape::create();
    triangle->polygon({{0, 0}, {100, 0}, {0, 100}}, {}, 0, {});
    Ref<ClipNode> shaped = clip({400, 100}, triangle);
    Ref<Node> turned = ColorLayer::create(colors::white, {100, 100});
    // The square now stands on its lower left corner at (800, 100) and reaches up to about 241, so
    // 230 is inside, while the points beside its foot are not.
    turned->setRotation(-45);
    clip({800, 100}, turned);
    screen.look();
    EXPECT_EQ(screen.name(102, 198), "r");
    EXPECT_EQ(screen.name(98, 150) + screen.name(202, 150) + screen.name(150, 202), "");
    // Inside the triangle x + y stays below 100: 20 + 60 = 80 is in, 70 + 70 = 140 is out.
    // Inverting the clip swaps the two.
    EXPECT_EQ(screen.name(420, 160), "r");
    EXPECT_EQ(screen.name(470, 170), "");
    EXPECT_EQ(screen.name(800, 230), "r");
    EXPECT_EQ(screen.name(760, 110) + screen.name(840, 110), "");

    shaped->setInverted(true);
    screen.look();
    EXPECT_EQ(screen.name(420, 160), "");
    EXPECT_EQ(screen.name(470, 170), "r");
}

// --- Pictures

std::string save(const char* name, int width, int height, Color color) {
    Image image;
    image.columns = width;
    image.rows = height;
    for (int i = 0; i < width * height; ++i)
        image.pixels.insert(image.pixels.end(), {color.r, color.g, color.b, 255});
    EXPECT_TRUE(image.save(name));
    // `Image::save` takes the bare name and writes to the writable folder, so the whole path is
    // put together here for the loaders.
    return files::writableFolder() + name;
}

TEST(Pictures, FollowTheirFiles) {
    Bench bench;
    const std::string file = files::writableFolder() + "face.png";
    EXPECT_FALSE(Sprite::create(file)->hasPicture());
    EXPECT_EQ(bench.log().size(), 1u);

    save("face.png", 20, 10, colors::red);
    Ref<Sprite> old = Sprite::create(file);
    EXPECT_EQ(old->size(), (Size{20, 10}));
    // As long as the file is unchanged, sprites share one texture. A changed file gets a new one,
    // and sprites made earlier keep theirs.
    EXPECT_EQ(Sprite::create(file)->texture(), old->texture());

    save("face.png", 30, 40, colors::red);
    EXPECT_EQ(Sprite::create(file)->size(), (Size{30, 40}));
    EXPECT_EQ(old->size(), (Size{20, 10}));
    files::remove(file);
    EXPECT_EQ(Sprite::create(file)->size(), Size());
}

// Faces and banners come and go for hours.
TEST(Pictures, LeaveTheirPlaceToOthers) {
    Bench bench;
    // Large enough for the biggest spot, so one buffer serves them all.
    const std::vector<uint8_t> pixels(256 * 256 * 4);
    std::vector<AtlasSpot> shown;
    std::set<Texture*> pages;
    for (int i = 0; i < 800; ++i) {
        shown.push_back(addToAtlas(engine::random(20, 256), engine::random(20, 256), pixels.data()));
        pages.insert(shown.back().texture);
        if (shown.size() <= 20) continue;
        // From the 21st picture on, one old spot is freed for each new one and the newest takes
        // its slot in the list. About 20 are in use at a time, so one page suffices only if freed
        // room is used again.
        removeFromAtlas(shown[i % 20]);
        shown[i % 20] = shown.back();
        shown.pop_back();
    }
    for (const AtlasSpot& spot : shown) removeFromAtlas(spot);
    EXPECT_EQ(pages.size(), 1u);
}

TEST(Pictures, StretchToASizeThatWasSet) {
    Bench bench;
    const std::string small = save("small.png", 20, 10, colors::red),
                      large = save("large.jpg", 64, 48, colors::red);
    Ref<Sprite> sprite = Sprite::create(small);
    sprite->setPicture(large);
    EXPECT_EQ(sprite->size(), (Size{64, 48}));
    // A texture set on a sprite that already has a picture is stretched to the present size.
    // `setPicture` takes over the new picture's size instead, until `setSize` has fixed one.
    sprite->setTexture(Texture::of(small));
    EXPECT_EQ(sprite->size(), (Size{64, 48}));
    sprite->setPicture("");
    EXPECT_FALSE(sprite->hasPicture());
    EXPECT_EQ(sprite->size(), Size());
    // The sprite was emptied before, so there is no size to keep and the texture brings its own.
    sprite->setTexture(Texture::of(small));
    EXPECT_EQ(sprite->size(), (Size{20, 10}));
    sprite->setSize({5, 5});
    sprite->setPicture(large);
    EXPECT_EQ(sprite->size(), (Size{5, 5}));
}

TEST(Pictures, ComeFromSheets) {
    Bench bench;
    save("page.png", 64, 32, colors::red);
    const std::string folder = files::writableFolder();
    EXPECT_FALSE(hasFrame("img/a.png"));
    files::write(
        folder + "sheet.json",
        R"({"picture": "page.png", "frames": {"img/a.png": [10, 2, 20, 30], "img/b.png": [50, 0, 20, 10]}})");
    // A frame is x, y, width and height. The first ends at 2 + 30 = 32, just at the page's edge;
    // the second would end at 50 + 20 = 70, beyond 64.
    loadSheet(folder + "sheet.json");
    EXPECT_EQ(Sprite::fromFrame("img/a.png")->size(), (Size{20, 30}));
    EXPECT_FALSE(Sprite::fromFrame("img/b.png")->hasPicture());  // reaches beyond its page
}

TEST(Pictures, AreEmptyWhenBroken) {
    Bench bench;
    const std::string png = files::readText(save("good.png", 50, 50, colors::blue));
    const std::string jpg = files::readText(save("good.jpg", 50, 50, colors::blue));
    std::string huge = png;
    // A PNG has its width and height at bytes 16 to 23, the high byte first: 0x7530 is 30,000. The
    // length of 8 is needed because the text contains zeros.
    huge.replace(16, 8, std::string("\0\0\x75\x30\0\0\x75\x30", 8));  // says 30,000 x 30,000
    std::vector<std::string> broken{"", "x", huge, std::string(5000, '\xFF'), "\xFF\xD8\xFF"};
    for (const std::string& good : {png, jpg})
        for (size_t part = 1; part < 8; ++part) broken.push_back(good.substr(0, good.size() * part / 8));
    for (const std::string& bytes : broken) {
        bench.clearLog();
        EXPECT_FALSE(Image::create(bytes.data(), bytes.size())->hasPixels()) << bytes.size();
        EXPECT_EQ(bench.log().size(), 1u);
    }

    // Damage in the middle may go unseen, but does no harm.
    unsigned chance = 1;
    for (int i = 0; i < 300; ++i) {
        std::string bytes = i % 2 ? png : jpg;
        for (int damage = 0; damage < 5; ++damage) {
            // Unsigned numbers wrap around, so this gives the same row of damage in each run.
            chance = chance * 1664525 + 1013904223;
            bytes[(chance >> 8) % bytes.size()] = char(chance >> 24);
        }
        Image::create(bytes.data(), bytes.size());
    }
}

TEST(Pictures, AreSavedFromNodes) {
    Screen screen;
    Ref<RenderTarget> target = RenderTarget::create(40, 30);
    Ref<Node> node = ColorLayer::create(colors::green, {20, 30});
    target->draw(node);
    std::string saved;
    target->save("card.png", true,
                 [&](bool isSaved, const std::string& path) { saved = isSaved ? path : "no"; });
    // Saving waits for the bench to step, so the handler hasn't been called yet.
    EXPECT_EQ(saved, "");
    screen.bench.steps(2);
    EXPECT_EQ(saved, files::writableFolder() + "card.png");
    screen.image = Image::create(saved);
    EXPECT_EQ(screen.at(10, 5), ColorA(0, 255, 0, 255));
    // The node is only 20 wide on a target of 40, and what it doesn't cover stays transparent.
    EXPECT_EQ(screen.at(30, 5).a, 0);
}

}  // namespace
