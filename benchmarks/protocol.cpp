// What a game event of 1 KB costs on its way out and in again: at most four times the copying of its frame
// into a new vector, and less than through Protocol Buffers.
#include <benchmark/benchmark.h>

#include "protocol.pb.h"
#include "protocol/packets/ProtocolObjectFactory.h"
#include "protocol/packets/TransportPackets.h"

using io_protocol::GameTransportPacket;
using wire::WireBuffer;

namespace {

const WireBuffer json(1024, 'x');

GameTransportPacket packet() {
    return wire::make<GameTransportPacket>(42, 12345, json, 0);
}

void copyOfTheFrame(benchmark::State& state) {
    const WireBuffer frame = packet().save();
    for (auto _ : state) {
        WireBuffer copy(frame);
        benchmark::DoNotOptimize(copy.data());
        benchmark::ClobberMemory();
    }
}

void writeAndRead(benchmark::State& state) {
    const GameTransportPacket sent = packet();
    for (auto _ : state) {
        const WireBuffer frame = sent.save();
        GameTransportPacket received;
        if (!received.load(frame)) state.SkipWithError("the frame is refused");
        benchmark::DoNotOptimize(received.gameData.data());
        benchmark::ClobberMemory();
    }
}

// As the socket does it, which learns the class from the frame.
void writeAndReadThroughTheFactory(benchmark::State& state) {
    const GameTransportPacket sent = packet();
    for (auto _ : state) {
        const WireBuffer frame = sent.save();
        const auto received = io_protocol::ProtocolObjectFactory::create(frame);
        if (!received->load(frame)) state.SkipWithError("the frame is refused");
        benchmark::DoNotOptimize(received.get());
        benchmark::ClobberMemory();
    }
}

void protocolBuffers(benchmark::State& state) {
    GameTransport sent;
    sent.set_table_id(42);
    sent.set_player_id(12345);
    sent.set_game_data(json.data(), json.size());
    for (auto _ : state) {
        const std::string frame = sent.SerializeAsString();
        GameTransport received;
        if (!received.ParseFromString(frame)) state.SkipWithError("the message is refused");
        benchmark::DoNotOptimize(received.game_data().data());
        benchmark::ClobberMemory();
    }
}

BENCHMARK(copyOfTheFrame);
BENCHMARK(writeAndRead);
BENCHMARK(writeAndReadThroughTheFactory);
BENCHMARK(protocolBuffers);

}  // namespace

BENCHMARK_MAIN();
