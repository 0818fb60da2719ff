// How long a player waits for the login screen, and for the game list after the server's answer: with
// pictures drawn, beside the practice servers. The yardstick is the start of an application that shows
// nothing. It comes first, so the graphics driver is loaded by then; the Java machine's start isn't counted
// either.
#include <chrono>
#include <cstdio>

#include "tests/support/game_fixture.h"

namespace {

class Nothing : public engine::Application {
public:
    bool launchFinished() override {
        engine::runScene(engine::Node::create());
        return true;
    }
    void toBackground() override {}
    void toForeground() override {}
};

double secondsOf(const std::function<void()>& act) {
    const auto before = std::chrono::steady_clock::now();
    act();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - before).count();
}

}  // namespace

int main() {
    const Bench::Options options{.isDrawing = true};
    const double bare = secondsOf([&] {
        Bench bench(Bench::off, options);
        bench.start<Nothing>();
        bench.step();
    });

    GameFixture fixture(options);
    Bench& bench = fixture.bench;
    engine::store::set("firstOpenGame", true);
    const double work = secondsOf([&] {
        bench.start<AppDelegate>();
        while (!screens().loginView) bench.step();
        bench.step();
    });

    const double login = std::max(work, bench.now());  // the frames' own time passes beside the work

    screens().loginView->onPlayNow();
    double games = 0;
    while (!screens().gameListView) games = secondsOf([&] { bench.step(); });
    games += secondsOf([&] { bench.step(); });

    std::fprintf(stderr, "an empty application   %6.0f ms\n", bare * 1000);
    std::fprintf(stderr, "to the login screen    %6.0f ms, at most 300\n", login * 1000);
    std::fprintf(stderr, "answer to game list    %6.0f ms, at most 300\n", games * 1000);
    return login < 0.3 && games < 0.3 ? 0 : 1;
}
