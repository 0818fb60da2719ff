// The amounts on bet areas, and the chips that show them.
#include "engine/capture.h"
#include "table/bets/AreaChips.h"
#include "table/bets/Chip.h"
#include "table/bets/flights.h"
#include "table/rules/BetBook.h"
#include "tests/support/table_fixture.h"

namespace {

// Keeps the order of the list it is given, so the expected texts below also check the order: bets
// that were sent stand as they were chosen, "9:300 5:100", while the last round stands by area.
std::string listed(const Bets& bets) {
    std::string text;
    for (auto& [area, amount] : bets)
        text += engine::format("%s%d:%lld", text.empty() ? "" : " ", area, amount);
    return text;
}

class ChipsOnAreas : public testing::Test, public TableFixture {
protected:
    ChipsOnAreas() {
        open(9500);
        sit({"an", "binh"});
        layer = AreaChips::addTo(table, {left, right}, dealer, 1);
    }
    // Counts a chip by where it is now, so one that is still in flight is missing from the area it
    // is bound for.
    int64_t within(engine::Rect area) const {
        int64_t sum = 0;
        for (auto& chip : layer->children()) {
            if (area.contains(chip->place())) sum += engine::as<Chip>(chip)->getValue();
        }
        return sum;
    }

    // Initialised before the constructor's body runs, which hands them to the layer.
    const engine::Rect left = {{300, 300}, {200, 150}}, right = {{700, 300}, {200, 150}};
    const engine::Point dealer = {640, 620};
    engine::Ref<AreaChips> layer;
};

}  // namespace

TEST(BetBook, KeepsEverybodysBetsAreaByArea) {
    BetBook book(6, "an");
    // With six areas 0 to 5 are valid, so 6 is the first one too many.
    EXPECT_FALSE(book.confirm("an", 6, 10) || book.confirm("an", -1, 10) || book.confirm("an", 0, -10));
    book.confirm("an", 4, 100);
    book.confirm("an", 1, 50);
    book.confirm("an", 4, 100);
    book.confirm("binh", 4, 7);
    book.confirm("chi", 1, 5);
    EXPECT_EQ(book.total(4), 207);
    EXPECT_EQ(book.bettors(4), (std::map<std::string, int64_t>{{"an", 200}, {"binh", 7}}));
    EXPECT_EQ(listed(book.takeBack("binh")), "4:7");
    EXPECT_EQ(book.total(4), 200);

    // Only the bets of "an" are kept for the next round, without the 5 of "chi" on area 1, and
    // they outlast the clearing.
    book.endRound();
    book.clear();
    EXPECT_EQ(listed(book.lastRound()), "1:50 4:200");
    EXPECT_EQ(book.total(1), 0);

    // A plain sum would overflow at the second bet. The total has to stop at the limit, for one
    // owner's bets as for those of two.
    for (const char* owner : {"an", "an", "chi"}) book.confirm(owner, 2, INT64_MAX);
    EXPECT_EQ(book.total(2), bounded::mostChips);
    book.clearArea(2);
    EXPECT_TRUE(book.bettors(2).empty());
}

TEST(BetBook, SendsNoBetTwiceAndNoneThatIsNotCovered) {
    BetBook book(37, "an");
    book.choose(17, 600);
    EXPECT_EQ(listed(book.send(1'000)), "17:600");
    EXPECT_EQ(listed(book.send(1'000)), "");

    for (const int area : {9, 5, 3}) book.choose(area, 300);
    EXPECT_EQ(book.unconfirmed(), 1'500);
    // 600 of the 1,000 are already on their way, so 400 are left: area 9 gets its 300, area 5 the
    // last 100 and area 3 nothing. What isn't covered is dropped and doesn't come back with
    // returnSent below.
    EXPECT_EQ(listed(book.send(1'000)), "9:300 5:100");

    book.choose(17, 50);
    // The same area and amount as a bet that "an" has sent, but from another player, so it must
    // stay in the sent list.
    book.confirm("binh", 9, 300);
    book.confirm("an", 17, 600);
    EXPECT_EQ(listed(book.sent()), "9:300 5:100");
    EXPECT_EQ(book.allMine(17), 650);
    book.returnSent();
    EXPECT_EQ(listed(book.pending()), "9:300 5:100 17:50");
    EXPECT_TRUE(book.sent().empty());
}

TEST_F(ChipsOnAreas, GoFromTheSeatToTheDealerOrHomeAgain) {
    layer->bet("an", 0, 150);
    layer->bet("binh", 1, 1'234);
    // An owner without a seat. His chip lies there at once, while the bet of "an" is still on its
    // way, hence 5 now and 155 after a second.
    layer->lay("gone", 0, 5);
    layer->bet("an", 2, 10);
    EXPECT_EQ(within(left), 5);
    bench.run(1);
    EXPECT_EQ(within(left), 155);
    EXPECT_EQ(within(right), 1'234);

    EXPECT_TRUE(layer->collect(1));
    EXPECT_FALSE(layer->collect(1));
    layer->pay(0, "an", 525);
    bench.run(1);
    EXPECT_EQ(within(left), 680);
    // 150 + 5 + 525. The whole screen holds no more than the left area, so the collected chips are
    // gone and the bet on area 2, which doesn't exist, has left none.
    EXPECT_EQ(within({{}, {1280, 720}}), 680);

    // The reference keeps the chip alive after the layer has let go of it, so that its last place
    // can be read.
    const engine::Ref<engine::Node> mine = layer->children().front();
    EXPECT_TRUE(layer->sendHome());
    EXPECT_EQ(within(left), 675) << "without a seat they go at once";
    bench.run(1);
    EXPECT_LT(distance(mine->place(), placeOf("an")), 60);
    EXPECT_TRUE(layer->children().empty());
    EXPECT_FALSE(layer->sendHome());
}

TEST(Chips, FadeWithTheirPictureAndAmount) {
    TableFixture fixture({.isDrawing = true});
    const auto chip = Chip::createWithValue(777);
    chip->setPlace({50, 50});
    const auto isDrawn = [&] {
        const auto target = engine::RenderTarget::create(100, 100);
        target->draw(chip);
        // Any part above zero counts, so neither the picture nor the amount may leave a trace at
        // opacity 0.
        const auto image = target->image();
        return std::ranges::any_of(image->pixels, [](uint8_t part) { return part > 0; });
    };
    EXPECT_TRUE(isDrawn());
    chip->setOpacity(0);
    EXPECT_FALSE(isDrawn());
}

TEST_F(ChipsOnAreas, NeverGrowWithoutEnd) {
    for (int i = 0; i < 20; ++i) layer->bet("binh", 0, bounded::mostChips);
    EXPECT_LE(layer->children().size(), 150u);
    layer->collect(0);
    // No time has run since the bets, so this has to remove chips that are still on their way too.
    layer->clear();
    EXPECT_TRUE(layer->children().empty());
}

TEST_F(ChipsOnAreas, HaveLandedWhenTheLastOneHas) {
    const ChipList pile = addChips(layer, "img/chip/1.png", 30, {}, 0);
    int landings = 0;
    flyChips(pile, dealer, {.scatter = 1, .end = ChipFlight::End::stay}, [&] {
        ++landings;
        // Runs inside the callback, so a call that came after the first landing would find other
        // chips still too far off.
        for (auto& chip : pile) EXPECT_LT(distance(chip->place(), dealer), 50);  // a frame's way
    });
    bench.run(2);
    EXPECT_EQ(landings, 1);
}
