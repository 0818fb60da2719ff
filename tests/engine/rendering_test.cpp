// What the renderer does to make a frame cheap must save work, and must not show.
#include <gtest/gtest.h>

#include <cmath>
#include <set>

#include "engine/capture.h"
#include "engine/clip.h"
#include "engine/files.h"
#include "engine/host.h"
#include "engine/label.h"
#include "engine/progress.h"
#include "engine/random.h"
#include "engine/shape.h"
#include "engine/src/render/renderer.h"
#include "engine/src/scene/tree.h"
#include "tests/support/bench.h"

namespace rendering {

using namespace engine;

namespace {

constexpr ColorA transparent{0, 0, 0, 0};

// Rows are stored from the top down, so y = 0 is the picture's top row here, while pixelOf counts
// y from the bottom of a screen picture. Each pixel adds its four bytes in the order r, g, b, a.
Ref<Texture> painted(int width, int height, const std::function<ColorA(int x, int y)>& color) {
    Image image;
    image.columns = width;
    image.rows = height;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const ColorA at = color(x, y);
            image.pixels.insert(image.pixels.end(), {at.r, at.g, at.b, at.a});
        }
    return Texture::of(&image);
}

Ref<Texture> filled(int width, int height, ColorA color) {
    return painted(width, height, [color](int, int) { return color; });
}

// Alpha falls from full to none over one pixel across the rim. With side 100 the half is 50: a
// pixel centre 49.5 from the middle gets 255, one at 50 gets 0.5 * 255 = 127, one at 50.5 gets 0.
// The tests that measure area and shades rely on this soft rim.
Ref<Texture> whiteDisc(int side) {
    return painted(side, side, [half = side / 2.0f](int x, int y) {
        const float inside = half - std::hypot(x + 0.5f - half, y + 0.5f - half) + 0.5f;
        return ColorA(colors::white, uint8_t(std::clamp(inside, 0.0f, 1.0f) * 255));
    });
}

Ref<Sprite> stretched(Texture* texture, Size size) {
    Ref<Sprite> sprite = Sprite::create(texture);
    sprite->setSize(size);
    return sprite;
}

// Takes y from the bottom, as places in the scene do, while the image begins with its top row: in
// a picture of 720 rows, y = 0 reads row 719. There is no range check, so x and y must lie in the
// image.
ColorA pixelOf(const Image& image, int x, int y) {
    const uint8_t* pixel = &image.pixels[(size_t(image.rows - 1 - y) * image.columns + x) * 4];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

class Rendering : public testing::Test {
protected:
    Bench bench{{.isDrawing = true}};

    // Takes the low corner and the size, and passes on the centre. The local reference ends with
    // the call, so the returned pointer holds good only as long as the sprite stays in the scene;
    // after removeAll it must not be used.
    Sprite* add(Texture* texture, Rect place) {
        const Ref<Sprite> sprite = stretched(texture, place.size);
        bench.add(sprite, place.centre());
        return sprite;
    }

    // What the GPU gets. Areas are in square pixels.
    struct Work {
        int calls = 0;
        float area = 0, blendedArea = 0, maskedArea = 0;
    };
    // Sends the current scene through a renderer of its own, apart from the picture the host
    // makes. The numbers and batches are read after end(). A batch that is both blended and masked
    // counts in both partial areas, so these don't add up to the whole.
    Work work() {
        Renderer renderer;
        renderer.begin(screenSize());
        Tree::draw(renderer);
        renderer.end();
        Work work{renderer.numbers().drawCalls};
        for (const graphics::Batch& batch : renderer.batches()) {
            const float area = renderer.areaOf(batch);
            work.area += area;
            if (batch.material.isBlended) work.blendedArea += area;
            if (batch.material.masks[0].texture) work.maskedArea += area;
        }
        return work;
    }
};

// --- Nothing that shows is left out or changes places

// Each sprite whole, blended, in a call of its own.
Ref<Image> drawnPlainly(Node* scene, Size pixels) {
    // The reference that the optimised picture is held against. It takes the scene's direct
    // children to be plain sprites with GpuTextures and looks at place, flips and opacity alone,
    // so a colour or a child of a sprite would be missing here.
    std::vector<graphics::Vertex> vertices;
    std::vector<graphics::Batch> batches;
    for (Node* node : scene->children()) {
        const Sprite& sprite = *as<Sprite>(node);
        auto& texture = *static_cast<GpuTexture*>(sprite.texture());
        const uint8_t alpha = sprite.opacity();
        // The first quad is counted before its vertices are added: with 8 vertices present, the
        // new sprite is quad 2. One quad per batch keeps the order of the scene.
        batches.push_back({{texture.placement().holder}, true, uint32_t(vertices.size() / 4), 1});
        for (const Point corner : {Point{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
            // From points to pixels: a canvas 540 high for a screen of 720 points gives a factor
            // of 0.75, so a corner at 400 lands on pixel 300.
            const Point place = node->toWorld({corner.x * sprite.width(), corner.y * sprite.height()}) *
                                (pixels.height / screenSize().height);
            // Texture rows run downwards and the scene upwards, so the lower corners take the
            // texture's full height unless the sprite is flipped. toHolder then moves the point to
            // where the texture lies in its holder, which may be a shared atlas.
            const Point at = texture.placement().toHolder(
                {(sprite.isFlipX() ? 1 - corner.x : corner.x) * texture.width(),
                 (sprite.isFlipY() ? corner.y : 1 - corner.y) * texture.height()});
            // Opacity goes into all four channels, not only into alpha: 230 dims colour and cover
            // alike, which suits colours that are already multiplied by their alpha.
            vertices.push_back({place.x, place.y, 1, at.x, at.y, {alpha, alpha, alpha, alpha}});
        }
    }
    graphics::Canvas canvas(int(pixels.width), int(pixels.height));
    graphics::draw(vertices, batches, &canvas, true);
    return canvas.read();
}

// Opaque ones, frames, panels with margins, translucent ones, and those that differ from these in single
// pixels; for the atlas and too large for it.
std::vector<Ref<Texture>> assortedPictures() {
    using Alpha = std::function<int(int x, int y, int side)>;
    // The 9 puts the inner field off the middle, so a picture that is wrongly turned upside down
    // shows. For side 320 the field takes x from 40 to 280 and y from 40 to 271.
    const auto isInner = [](int x, int y, int side) {
        return std::min({x, y, side - x, side - y - 9}) >= side / 8;
    };
    const Alpha alphas[] = {
        [](int, int, int) { return 255; },
        [](int, int, int) { return 200; },
        [&](int x, int y, int side) { return isInner(x, y, side) ? 0 : 255; },
        [&](int x, int y, int side) { return isInner(x, y, side) ? 255 : 0; },
        [](int x, int y, int side) {
            // Two single holes in an otherwise opaque picture, for side 32 at (10, 31) and (16,
            // 7). A renderer that judges opacity by samples or by large blocks would take this
            // picture for a solid one and hide what lies behind it.
            return x == side / 3 && y == side - 1 ? 0 : x == side / 2 && y == 7 ? 0 : 255;
        },
        [](int x, int y, int side) { return x == side / 3 || y == side - 1 ? 255 : 0; },
    };
    std::vector<Ref<Texture>> pictures;
    for (const int side : {32, 201, 320})
        for (const Alpha& alpha : alphas) {
            // One shade for a whole picture, while green grows with x and blue falls with y. A
            // part taken from a wrong place, or from another picture, so differs in colour.
            const int shade = engine::random(0, 255);
            pictures.push_back(painted(side, side, [&](int x, int y) {
                return ColorA(uint8_t(shade), uint8_t(x * 255 / side), uint8_t(255 - y * 255 / side),
                              uint8_t(alpha(x, y, side)));
            }));
        }
    return pictures;
}

TEST(RandomScenes, LookAsIfEachSpriteWereDrawnWholeAndInOrder) {
    constexpr Size pixels{960, 540};  // a point is not a pixel
    Bench bench({.width = int(pixels.width), .height = int(pixels.height), .isDrawing = true});
    const std::vector<Ref<Texture>> pictures = assortedPictures();
    // Sides fall on eighths of a pixel, but on no pixel's centre: there the GPU may round either way.
    const auto side = [](int low, int high) {
        // A sixth of a point is an eighth of a pixel here, since 0.75 / 6 = 1/8. Multiples of four
        // would fall on a pixel's edge or centre and are moved on by one: 12 becomes 13, so the
        // side lies at 1.625 pixels instead of 1.5.
        const int eighths = engine::random(low * 6, high * 6);
        return float(eighths + (eighths % 4 == 0)) / 6;
    };
    for (int scene = 0; scene < 25; ++scene) {
        bench.scene()->removeAll();
        for (int i = 0; i < 40; ++i) {
            // One sprite in four may be very large and one fairly large, and the rest are small.
            // So there is much that hides and much that is hidden. The high corner starts at x +
            // 10 and the low one ends near x + 4, which keeps each size above zero.
            const int longest = i % 4 == 0 ? 900 : i % 4 == 1 ? 300 : 90;
            const int x = engine::random(-100, 1100), y = engine::random(-100, 600);
            const Point low{side(x, x + 4), side(y, y + 4)};
            const Point high{side(x + 10, x + longest), side(y + 10, y + longest)};
            const Ref<Sprite> sprite =
                stretched(pictures[size_t(engine::random(0, int(pictures.size()) - 1))],
                          {high.x - low.x, high.y - low.y});
            sprite->setFlipX(engine::random(0, 1));
            sprite->setFlipY(engine::random(0, 1));
            // Half a turn and a mirroring reverse the corners but leave the sides level, so these
            // sprites can still hide others and the edges stay on the chosen eighths. An opacity
            // of 230 makes even an opaque picture see-through.
            if (engine::random(0, 5) == 0) sprite->setRotation(180);
            if (engine::random(0, 5) == 0) sprite->setScale(-1, 1);
            if (engine::random(0, 5) == 0) sprite->setOpacity(230);
            bench.add(sprite, (low + high) * 0.5f);
        }
        // The host's picture goes through the real renderer, the other one through drawnPlainly,
        // both from the same unchanged scene. A channel may be off by 4 of 255, which leaves room
        // for rounding in blending.
        const Ref<Image> shown = host::picture(), wanted = drawnPlainly(bench.scene(), pixels);
        int wrong = 0;
        for (size_t i = 0; i < shown->pixels.size(); ++i)
            wrong += std::abs(shown->pixels[i] - wanted->pixels[i]) > 4;
        ASSERT_EQ(wrong, 0) << "scene " << scene;
    }
}

// A white square of 300, or a picture of that size, lies over red but shows only in part: cut by a
// square, a disc or a cross, turned by 45 degrees, or mostly transparent. If its whole extent were
// taken as opaque, the red behind it would be dropped.
TEST_F(Rendering, HidesNothingBehindWhatIsOpaqueOnlyInPart) {
    const Ref<Texture> white = filled(20, 20, colors::white);
    const auto clipped = [&](Node* stencil, float threshold) {
        const Ref<ClipNode> clip = ClipNode::create(stencil);
        clip->setThreshold(threshold);
        clip->add(stretched(white, {300, 300}));
        return Ref<Node>(clip);
    };
    const Ref<Node> pair = Node::create();  // for the stencil buffer
    pair->add(stretched(white, {300, 20}));
    pair->add(stretched(white, {20, 300}));
    const Ref<Node> turned = stretched(white, {210, 210});
    turned->setRotation(45);
    // The target is as large as the other cases, but just the dot of 20 in its middle is painted.
    // The rest must stay transparent when the target's texture is shown.
    const Ref<RenderTarget> target = RenderTarget::create(300, 300);
    const Ref<Node> dot = stretched(white, {20, 20});
    dot->setPlace({150, 150});
    target->draw(dot);

    for (const Ref<Node>& above :
         {clipped(stretched(white, {100, 100}), -1), clipped(Sprite::create(whiteDisc(300)), 0.1f),
          clipped(pair, -1), turned, Ref<Node>(Sprite::create(target->texture()))}) {
        bench.scene()->removeAll();
        bench.add(ColorLayer::create(colors::red));
        bench.add(above, {400, 400});
        const Ref<Image> shown = host::picture();
        // Both points lie in the 250 to 550 that a level square of 300 would take. The second is
        // 184 from the middle, beyond the disc's 150 and beyond the turned square, whose side lies
        // 105 from the middle in that direction.
        EXPECT_EQ(pixelOf(*shown, 400, 400), ColorA(colors::white));
        EXPECT_EQ(pixelOf(*shown, 530, 530), ColorA(colors::red));
    }
}

TEST_F(Rendering, KeepsClipsApartThatShareTheStencilBuffer) {
    const Ref<Texture> white = filled(20, 20, colors::white);
    for (const auto& [x, color] : {std::pair(200.0f, colors::red), {600.0f, colors::green}}) {
        const Ref<Node> stencil = Node::create();
        stencil->add(Sprite::create(whiteDisc(100)));
        const Ref<ClipNode> clip = ClipNode::create(stencil);
        clip->setThreshold(0.5f);
        // At 1000 wide, the red one reaches from -300 to 700 and the green one from 100 to 1100,
        // so each runs over the other's disc. Marks left in the stencil by the first clip would
        // let green show at 200.
        const Ref<Sprite> wide = stretched(white, {1000, 200});
        wide->setColor(color);
        clip->add(wide);
        bench.add(clip, {x, 300});
    }
    add(white, {{390, 290}, {20, 20}});
    const Ref<Image> shown = host::picture();
    EXPECT_EQ(pixelOf(*shown, 200, 300), ColorA(colors::red));
    EXPECT_EQ(pixelOf(*shown, 600, 300), ColorA(colors::green));
    EXPECT_EQ(pixelOf(*shown, 400, 300), ColorA(colors::white));
    // This point is 45 * 1.41 = 64 from the second disc's middle and so outside its radius of 50,
    // though still within the disc's square. It stays black only if the threshold cuts the
    // transparent corners away.
    EXPECT_EQ(pixelOf(*shown, 645, 345), ColorA(colors::black));
}

TEST_F(Rendering, TakesNoColourFromNeighboursInTheAtlas) {
    // The green one gets its place among hundreds of red ones.
    std::vector<Ref<Texture>> pictures;
    // The textures are kept in the list so that the neighbours keep their places, and placement()
    // is asked for at once so that those places are given in this order.
    for (int i = 0; i < 400; ++i) {
        pictures.push_back(filled(14, 14, i == 200 ? colors::green : colors::red));
        static_cast<GpuTexture*>(pictures.back().get())->placement();
    }
    // Large ones at broken places, turned ones, one in perspective, and a row shrunk from 14 to 3:
    // between them they sample at and beyond the picture's rim in different ways, where a
    // neighbour's red could be mixed in.
    add(pictures[200], {{10.3f, 10.6f}, {300, 300}});
    add(pictures[200], {{400, 100}, {300, 300}})->setRotation(17);
    add(pictures[200], {{800, 100}, {300, 300}})->setRotation3D({20, 60, 0});
    for (int i = 0; i < 20; ++i) add(pictures[200], {{20 + i * 20.13f, 600}, {3, 3}})->setRotation(i * 9.0f);

    const Ref<Image> shown = host::picture();
    int red = 0;
    // Sums the red channel of the whole screen. Just the green picture is shown on black, so a
    // single unit of red proves that a neighbour was read.
    for (size_t i = 0; i < shown->pixels.size(); i += 4) red += shown->pixels[i];
    EXPECT_EQ(red, 0);
    // The sprite begins at (10.3, 10.6), and this pixel's centre (10.5, 11.5) lies barely inside.
    EXPECT_EQ(pixelOf(*shown, 10, 11), ColorA(colors::green));  // and doesn't fade at its rim
}

// --- Edges

TEST_F(Rendering, SmoothsSlantedEdgesAndShowsNoSeams) {
    const Ref<Texture> white = filled(60, 60, colors::white);
    const auto turned = [](Ref<Node> node) {
        node->setAnchor({0.5f, 0.5f});
        node->setRotation(7);
        return node;
    };
    // Without a node of its own, the clip gets a white square of 400, larger than the stencils
    // used here, so what shows is the stencil's outline and not the content's edge.
    const auto clipped = [&](Node* stencil, float threshold, Node* inside = nullptr) {
        const Ref<ClipNode> clip = ClipNode::create(stencil);
        clip->setThreshold(threshold);
        clip->add(inside ? inside : stretched(white, {400, 400}).get());
        return clip;
    };
    const auto square = [] {
        const Ref<Shape> shape = Shape::create();
        shape->polygon({{-100, -100}, {100, -100}, {100, 100}, {-100, 100}}, {}, 0, {});
        shape->setRotation(7);
        return shape;
    };
    const Ref<NineSlice> sliced = NineSlice::create();
    sliced->setTexture(white);
    sliced->setSize({200, 200});
    const Ref<Node> mirrored = turned(sliced);
    // The mirroring reverses the order of the corners. Edge smoothing that takes outward from that
    // order would push the edges the wrong way.
    mirrored->setScale(-1, 1);
    const Ref<Progress> circle = Progress::create(stretched(white, {200, 200}));
    circle->setPercent(100);
    // The white must fill the field of 400 that is measured around (300, 300). At 1400 wide it
    // does, so once the clip is inverted the hole is the only dark part there.
    const Ref<ClipNode> hole = clipped(Sprite::create(whiteDisc(200)), 0.01f, stretched(white, {1400, 1400}));
    const Ref<ClipNode> squareHole = clipped(square(), -1, stretched(white, {1400, 1400}));
    hole->setInverted(true);
    squareHole->setInverted(true);

    constexpr float ofSquare = 200 * 200, ofDisc = 100 * 100 * float(M_PI);
    const struct {
        const char* name;
        Ref<Node> node;
        float area;
        bool isHole = false;
    } cases[] = {
        {"picture", turned(stretched(white, {200, 200})), ofSquare},
        {"colour", turned(ColorLayer::create(colors::white, {200, 200})), ofSquare},
        {"nine slices", mirrored, ofSquare},
        {"progress", turned(circle), ofSquare},
        {"shape", square(), ofSquare},
        {"slanted clip", clipped(turned(stretched(white, {200, 200})), -1), ofSquare},
        {"clip by a shape", clipped(square(), -1), ofSquare},
        {"round clip", clipped(Sprite::create(whiteDisc(200)), 0.01f), ofDisc},
        {"clip in a clip",
         clipped(Sprite::create(whiteDisc(240)), 0.01f, clipped(Sprite::create(whiteDisc(200)), 0.01f)),
         ofDisc},
        {"round hole", hole, ofDisc, true},
        {"slanted hole", squareHole, ofSquare, true},
    };
    for (const auto& [name, node, wantedArea, isHole] : cases) {
        bench.scene()->removeAll();
        bench.add(node, {300, 300});
        const Ref<Image> shown = host::picture();
        float area = 0;
        int wrong = 0;
        std::set<int> shades;
        for (int y = -200; y < 200; ++y)
            for (int x = -200; x < 200; ++x) {
                // For a hole the darkness is measured instead of the light, so the same area and
                // the same limits serve both kinds.
                const int light = pixelOf(*shown, 300 + x, 300 + y).r, cover = isHole ? 255 - light : light;
                // A pixel half covered counts as half a square pixel, so the sum finds where an
                // edge lies far more finely than whole pixels would.
                area += float(cover) / 255;
                shades.insert(cover);
                const float way = std::hypot(x + 0.5f, y + 0.5f);
                // Both outlines contain the circle of 98, and a square's corners reach out to
                // 141.4. Between 98 and 143 the area alone decides. A seam inside, such as between
                // slices, makes pixels below 255 and is counted here.
                wrong += (way < 98 && cover != 255) || (way > 143 && cover != 0);
            }
        // Hard edges would give just two shades, 0 and 255.
        EXPECT_GT(shades.size(), 30u) << name;
        EXPECT_NEAR(area, wantedArea, 40)
            << name;  // its edges lie where they belong, to a twentieth of a pixel
        EXPECT_EQ(wrong, 0) << name;
    }
}

TEST_F(Rendering, MixesThePixelsOfALargePictureThatIsShownSmall) {
    const Ref<Texture> stripes =
        painted(512, 512, [](int x, int) { return x % 8 < 4 ? colors::white : colors::black; });
    Sprite* const sprite = add(stripes, {{0, 0}, {512, 512}});
    EXPECT_EQ(pixelOf(*host::picture(), 2, 2).r, 255);
    sprite->setSize({50, 50});
    const Ref<Image> shown = host::picture();
    // At 50 of 512 a screen pixel spans about 10 texels, more than one pair of stripes, so it has
    // to come out near the mean. Taking single texels would give 0 or 255. The sprite now lies
    // from 231 to 281, and the range keeps clear of its rim.
    for (int x = 235; x < 277; ++x) EXPECT_NEAR(pixelOf(*shown, x, 256).r, 128, 3);
}

// --- Work that is saved

TEST_F(Rendering, DrawsNothingOfAScreenBehindAnOpaqueBackground) {
    add(filled(300, 200, colors::red), {{0, 0}, {1280, 720}});
    bench.add(Label::create("Across the middle", "", 30), {640, 360});
    add(whiteDisc(100), {{600, 100}, {100, 100}})->setRotation(30);
    // Neither half covers the screen alone, so the red picture, the label and the disc can be left
    // out only if both covers count together. They share a texture, which allows one call, flipped
    // or not.
    const Ref<Texture> half = filled(640, 720, colors::green);
    add(half, {{0, 0}, {640, 720}});
    add(half, {{640, 0}, {640, 720}})->setFlipX(true);

    const Work done = work();
    EXPECT_EQ(done.calls, 1);
    // An exact comparison works, since 921600 is a whole number that a float holds without
    // rounding. A larger sum would mean that something hidden was drawn or that the halves
    // overlap.
    EXPECT_EQ(done.area, 1280 * 720);
    EXPECT_EQ(done.blendedArea, 0);
}

TEST_F(Rendering, LeavesOutMostOfWhatTheLayersOfATableHideOrLeaveOpen) {
    // Ovals with transparent corners; the rail has the felt's place left open.
    const auto oval = [](float from, float to) {
        // A way of 1 touches the screen's sides, so the felt takes 0.785 * 0.85 * 0.85 = 0.57 of
        // the screen and the rail 0.13. Leaving out the transparent parts alone would come to
        // about 1.70, so some of the background under the felt has to go as well.
        return painted(1280, 720, [=](int x, int y) {
            const float way = std::hypot(float(x - 640) / 640, float(y - 360) / 360);
            return way >= from && way < to ? ColorA(colors::green) : transparent;
        });
    };
    for (const Ref<Texture>& layer : {filled(1280, 720, colors::blue), oval(0, 0.85f), oval(0.8f, 0.9f)})
        add(layer, {{0, 0}, {1280, 720}});
    EXPECT_LT(work().area / (1280 * 720), 1.7f);  // of three
}

TEST_F(Rendering, LeavesOutTransparentMarginsAlsoWhenTurned) {
    const Ref<Texture> spot = painted(200, 200, [](int x, int y) {
        return x >= 80 && x < 120 && y >= 80 && y < 120 ? ColorA(colors::white) : transparent;
    });
    add(spot, {{100, 100}, {200, 200}})->setRotation(30);
    add(filled(200, 200, transparent), {{500, 100}, {200, 200}});
    // Allows 1625 to 2425. The visible square has 1600, so a rim of a few pixels is allowed for,
    // while the whole picture would bring 40000. The second sprite is wholly transparent and must
    // add nothing.
    EXPECT_NEAR(work().area, 45 * 45, 400);
}

TEST_F(Rendering, LooksAtAMaskOnlyWhereItCuts) {
    const Ref<NineSlice> window = NineSlice::create();
    window->setTexture(whiteDisc(60));
    window->setSize({600, 600});
    const Ref<ClipNode> clip = ClipNode::create(window);
    clip->setThreshold(0.1f);
    clip->add(stretched(filled(20, 20, colors::red), {700, 700}));
    bench.add(clip, {640, 360});
    // The stretched disc cuts only in a rim 20 wide, a third of its 60, which makes 46400 square
    // pixels. The 560 by 560 inside it is drawn without a mask, and what the content has beyond
    // the 600 is no longer there to count.
    EXPECT_NEAR(work().maskedArea, 600 * 600 - 560 * 560, 1);
}

TEST_F(Rendering, JoinsSpritesFromAlternatingTexturesInFewCalls) {
    const Ref<Texture> textures[] = {filled(40, 40, colors::red), filled(300, 300, colors::green),
                                     filled(300, 300, colors::blue)};
    // Within a cell the three overlap, 5 apart, and their order matters. Cells are 60 apart and a
    // group is only 35 wide, so groups don't touch and the 600 sprites can be sorted by texture
    // without a visible change.
    for (int i = 0; i < 200; ++i)
        for (int layer = 0; layer < 3; ++layer)
            add(textures[layer], {{float(i % 20 * 60 + layer * 5), float(i / 20 * 60)}, {25, 25}});
    EXPECT_EQ(work().calls, 3);
}

TEST_F(Rendering, DrawsAPileOfChipsWithTheirAmountsInOneCallAfterOtherScreens) {
    bench.add(Label::create("100", "", 18), {20, 20});
    // Drawing now gives the label's digits their places before the many pictures below come in.
    // The chips come later, and still have to share a call with the same digits.
    work();
    std::vector<Ref<Texture>> earlier;  // more than a page holds
    for (int i = 0; i < 150; ++i) {
        earlier.push_back(filled(250, 130, colors::red));
        static_cast<GpuTexture*>(earlier.back().get())->placement();
    }
    for (int i = 0; i < 100; ++i) {
        // Neighbouring chips are one point apart and overlap, so an amount must stay above its own
        // chip and below the next one. Drawing the chips first and the labels after them would
        // save calls but show wrongly.
        Sprite* const chip = add(whiteDisc(60), {{300.0f + i, 300}, {60, 60}});
        chip->add(Label::create("100", "", 18), chip->centre());
    }
    EXPECT_EQ(work().calls, 1);
}

TEST_F(Rendering, FreesHiddenPicturesAndShowsThemAgainAsTheyWere) {
    const std::string downloaded = files::writableFolder() + "lobby.jpg";
    files::write(downloaded, files::readText("img/lobby/bkg_lobby.jpg"));
    std::vector<Sprite*> screens;
    std::vector<Ref<Image>> firstPictures;
    // A handle of 0 stands for a texture that holds nothing on the GPU. The sprite and its texture
    // object live on, so the same pointers can be asked again later.
    const auto isLoaded = [&](size_t i) {
        return static_cast<GpuTexture*>(screens[i]->texture())->handle() != 0;
    };
    for (const char* file : {"img/login/bg.jpg", downloaded.c_str(), "img/gamelist/bg.jpg"}) {
        if (!screens.empty()) screens.back()->setVisible(false);
        screens.push_back(add(Texture::of(file), {{}, screenSize()}));
        firstPictures.push_back(host::picture());
        bench.step();  // a new screen frees the former one at once
        for (size_t i = 0; i < screens.size(); ++i) EXPECT_EQ(isLoaded(i), i + 1 == screens.size()) << file;
    }

    // From here on the downloaded picture can't be read from its file, so showing it again must
    // work without it.
    files::remove(downloaded);
    // Goes back from the last screen to the first. The comparison is byte for byte, so a picture
    // that comes back with slightly other colours fails too.
    for (int i : {1, 0}) {
        screens[i + 1]->setVisible(false);
        screens[i]->setVisible(true);
        EXPECT_TRUE(host::picture()->pixels == firstPictures[i]->pixels) << i;
    }

    bench.step();
    // Now nothing takes the hidden picture's place, so it isn't freed at once: it is still there
    // after half a second and gone after one and a half.
    screens[0]->setVisible(false);
    bench.run(0.5);
    EXPECT_TRUE(isLoaded(0));  // it may only blink
    bench.run(1);
    EXPECT_FALSE(isLoaded(0));
}

TEST_F(Rendering, DrawsMoreQuadsThanOneCallHolds) {
    const Ref<Texture> white = filled(4, 4, colors::white);
    // One quad too many for a call. The sprites are 2 wide and 4 apart, so none hides another and
    // none can be left out.
    const int count = int(graphics::mostQuads) + 1;
    for (int i = 0; i < count; ++i) add(white, {{float(i % 200 * 4), float(i / 200 * 4)}, {2, 2}});
    EXPECT_EQ(work().calls, 2);
    // Looks at the last sprite, the one beyond the first call's limit. A count of two calls alone
    // wouldn't show that its vertices were right.
    EXPECT_EQ(pixelOf(*host::picture(), (count - 1) % 200 * 4, (count - 1) / 200 * 4), ColorA(colors::white));
}

}  // namespace

}  // namespace rendering
