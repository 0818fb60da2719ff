// What a table costs while real rounds are played at it: processor time of engine and game in each frame,
// draw calls, and the memory of the whole process with its Java machine. The yardstick is the game list, on
// which nothing moves but its icons.
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <functional>

#include "engine/host.h"
#include "tests/support/players/play_fixture.h"

namespace {

constexpr double longestFrame = 1, longestStall = 16;  // milliseconds: as a rule, and once in a while
constexpr int mostCalls = 40, mostMegabytes = 200;

struct Figures {
    std::vector<double> milliseconds;
    int calls = 0, quads = 0;

    void add() {
        const engine::host::FrameNumbers frame = engine::host::lastFrame();
        milliseconds.push_back(frame.engineSeconds * 1000);
        calls = std::max(calls, frame.drawCalls);
        quads = std::max(quads, frame.quads);
    }
    double share(double part) {
        std::sort(milliseconds.begin(), milliseconds.end());
        return milliseconds[size_t(part * double(milliseconds.size() - 1))];
    }
    void print(const char* name) {
        std::printf(
            "%-10s half of all frames %.2f ms, 99 of 100 %.2f ms, longest %.1f ms; %d quads, %d calls\n",
            name, share(0.5), share(0.99), share(1), quads, calls);
    }
};

int megabytes() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return int(resident * sysconf(_SC_PAGESIZE) / 1'000'000);
}

}  // namespace

int main() {
    PlayFixture fixture({.isDrawing = true});
    fixture.player = tapPlayer(9009);
    fixture.signIn();
    fixture.bench.run(3);
    Figures* current = nullptr;
    fixture.bench.alongside([&] {
        if (current) current->add();
    });

    Figures list, table;
    current = &list;
    fixture.bench.run(5);
    current = nullptr;
    fixture.playRound();
    current = &table;
    for (int round = 0; round < 3; ++round) fixture.playRound();

    list.print("game list");
    table.print("Tien Len");
    std::printf("memory     %d MB\n", megabytes());
    const bool isFast = table.share(0.99) <= longestFrame && table.share(1) <= longestStall;
    return isFast && table.calls <= mostCalls && megabytes() < mostMegabytes ? 0 : 1;
}
