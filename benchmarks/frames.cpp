// What the frames of the real game cost, rasteriser included, beside a frame that shows one full-screen
// picture.
//
//   benchmark_frames            the sign-in, the game list, a popup, and a round at every table
//   benchmark_frames GAME_ID    that table only
//
// A table is measured once its game is playable and has a practice dealer and a tap player. What is over its
// budget is marked with "!", and the exit code is 1. The costliest frame of each row is saved as
// build/assets/frames/ROW.png.
//
// "layers" is how many times over that frame fills the screen from textures. "still heap" counts allocations
// in a frame in which nothing changes. The memory is all that is resident in the process, with the
// software rasteriser and the practice servers, less only the yardstick's picture.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <optional>

#include "benchmarks/allocations.h"
#include "benchmarks/rasteriser.h"
#include "cmake/build_paths.h"
#include "engine/host.h"
#include "engine/log.h"
#include "practice/table.h"
#include "tests/support/memory.h"
#include "tests/support/players/play_fixture.h"

namespace {

// The budgets.
constexpr double mostPictures = 3, mostPicturesUnderPopup = 4, mostEngineMilliseconds = 1;
constexpr int mostCalls = 100;

constexpr int framesPerSample = 30;  // only these are rasterised
constexpr int repeats = 7;           // of a sample that seems the costliest
constexpr double secondsOnScreen = 5, secondsOfResult = 10;

double quantile(std::vector<double> values, double share) {
    std::sort(values.begin(), values.end());
    return values.empty() ? 0 : values[size_t(share * double(values.size() - 1))];
}

// No time passes in these frames. The first ones may still work off what was waiting: a balance that rolls
// changes its text in each of up to 60 frames.
size_t allocationsOfStillFrame() {
    size_t fewest = SIZE_MAX;
    for (int i = 0; i < 64 && fewest > 0; ++i) {
        const size_t before = allocations;
        engine::host::step(0);
        fewest = std::min(fewest, allocations - before);
    }
    return fewest;
}

// The figures of one screen.
class Row {
public:
    Row(std::string name, Rasteriser& rasteriser) : name(std::move(name)), rasteriser(rasteriser) {}

    void addFrame() {
        const engine::host::FrameNumbers frame = engine::host::lastFrame();
        engineTimes.push_back(frame.engineSeconds * 1000);
        calls = std::max(calls, frame.drawCalls);
        if (engineTimes.size() % framesPerSample == 0) addSample();
    }

    static void printHead() {
        std::puts(
            "                 picture     frame | frame in pictures      | engine and game, ms   |  draw  "
            "still | memory\n"
            "                      ms        ms | median  worst   layers | median   99 %   worst | calls   "
            "heap |     MB");
    }

    // False if something is over its budget.
    bool print(double picturesAllowed) const {
        bool isGood = true;
        const auto mark = [&isGood](bool isOver) {
            isGood &= !isOver;
            return isOver ? '!' : ' ';
        };
        const double usualEngine = quantile(engineTimes, 0.99);
        std::printf("%-14s %9.1f %9.1f | %6.2f %6.2f%c %7.2f | %6.2f %6.2f%c %6.1f | %5d%c %5zu%c| %6d%c\n",
                    name.c_str(), quantile(yardstickTimes, 0.5), quantile(frameTimes, 0.5),
                    quantile(ratios, 0.5), worst, mark(worst > picturesAllowed), worstLayers,
                    quantile(engineTimes, 0.5), usualEngine, mark(usualEngine > mostEngineMilliseconds),
                    quantile(engineTimes, 1), calls, mark(calls > mostCalls), heap, mark(heap > 0), memory,
                    mark(memory >= mostMegabytesAtTable));
        std::fflush(stdout);
        return isGood;
    }

private:
    void addSample() {
        heap = std::max(heap, allocationsOfStillFrame());
        rasteriser.takeScreen();
        memory = std::max(memory, residentMegabytes() - rasteriser.yardstickMegabytes());
        std::vector<double> tries{measure()};
        ratios.push_back(tries[0]);
        while (tries.size() < repeats && quantile(tries, 0.5) > worst) tries.push_back(measure());
        if (quantile(tries, 0.5) <= worst) return;
        worst = quantile(tries, 0.5);
        worstLayers = rasteriser.layers();
        const std::filesystem::path folder = std::filesystem::path(build_paths::assets) / "frames";
        std::filesystem::create_directories(folder);
        rasteriser.picture()->save((folder / (name + ".png")).string(), false);
    }

    // The two follow each other at once, so that a busy machine slows both alike.
    double measure() {
        yardstickTimes.push_back(rasteriser.yardstickMilliseconds());
        frameTimes.push_back(rasteriser.screenMilliseconds() + quantile(engineTimes, 0.5));
        return frameTimes.back() / yardstickTimes.back();
    }

    std::string name;
    Rasteriser& rasteriser;
    std::vector<double> engineTimes, yardstickTimes, frameTimes, ratios;
    double worst = 0, worstLayers = 0;
    int calls = 0, memory = 0;
    size_t heap = 0;
};

class Benchmark : PlayFixture {
public:
    Benchmark() : PlayFixture({.isDrawing = true}) {
        engine::setTracing(false);
        bench.alongside([this] {
            if (row) row->addFrame();
        });
        start();
        rasteriser.emplace();
        Row::printHead();
    }
    bool isGood = true;

    void measureSignIn() {
        bench.run(1);  // past the loading, which benchmark_start measures
        measure("sign-in", mostPictures, [this] { bench.run(secondsOnScreen); });
    }

    void enter() {
        screens().loginView->onPlayNow();
        bench.runUntil([] { return screens().gameListView; });
        bench.run(3);
        closeDialogs();
        bench.run(1);
    }

    void measureGameList() {
        measure("game-list", mostPictures, [this] { bench.run(secondsOnScreen); });
        measure("popup", mostPicturesUnderPopup, [this] {
            screens().addPopupDailyBonus();
            bench.run(secondsOnScreen);
        });
    }

    void measureTable(const GameRow& game) {
        const auto found = std::ranges::find(tapPlayers(), game.id, &TapPlayer::gameId);
        if (found == tapPlayers().end()) return fail(game, "has no tap player");
        player = *found;
        if (!takeSeat()) return fail(game, "gives no seat");
        measure(engine::format("%s-%d", game.pack, game.id), mostPictures, [&] {
            if (!playRound()) fail(game, "ends no round");
            bench.run(secondsOfResult);
        });
        if (!leaveTable()) fail(game, "can't be left");
    }

private:
    void measure(const std::string& name, double picturesAllowed, const std::function<void()>& play) {
        row.emplace(name, *rasteriser);
        play();
        isGood &= row->print(picturesAllowed);
        row.reset();
    }

    void fail(const GameRow& game, const char* why) {
        std::printf("The table of game %d %s !\n", game.id, why);
        isGood = false;
    }

    std::optional<Rasteriser> rasteriser;
    std::optional<Row> row;  // that is being measured
};

}  // namespace

int main(int count, char** arguments) {
    const int onlyGame = count > 1 ? std::atoi(arguments[1]) : 0;
    std::vector<const GameRow*> games;
    for (const GameRow& game : gameRows())
        if (playableGame(game.id) && (count == 1 || game.id == onlyGame)) games.push_back(&game);
    if (games.empty()) {
        std::fprintf(stderr, "Usage: %s [ID of a game]\n", arguments[0]);
        return 2;
    }

    useHeapAsDesktopProgram();
    Benchmark benchmark;
    if (!onlyGame) benchmark.measureSignIn();
    benchmark.enter();
    if (!onlyGame) benchmark.measureGameList();
    for (const GameRow* game : games) benchmark.measureTable(*game);
    return benchmark.isGood ? 0 : 1;
}
