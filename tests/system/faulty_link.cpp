/*
 * Makes the practice servers' links slow, stalled or wrong while a game runs over them. `step` has
 * to run once per frame: it looks at the frames about to leave, remembers the events among them,
 * damages as many as `toDamage` asks for, and sets the delay for what is sent next. The other
 * methods cause a single disturbance each, and `stopDamage` ends the damage and the refusals, but
 * not a delay or a stall.
 */
#include "tests/system/faulty_link.h"

#include "core/StringUtil.h"
#include "engine/log.h"
#include "practice/shop.h"
#include "protocol/packets/ProtocolObjectFactory.h"
#include "tests/support/soak/damage.h"

namespace {

struct EventPacket {
    explicit EventPacket(const wire::WireBuffer& frame)
        : packet(io_protocol::ProtocolObjectFactory::create(frame)) {
        if (!packet || !packet->load(frame)) return;
        if (auto* table = dynamic_cast<io_protocol::GameTransportPacket*>(packet.get()))
            json = &table->gameData;
        if (auto* service = dynamic_cast<io_protocol::ServiceTransportPacket*>(packet.get())) {
            json = &service->serviceData;
        }
    }
    std::string text() const { return {json->begin(), json->end()}; }

    std::unique_ptr<wire::ProtocolObject> packet;
    // Points into `packet`, so it is good only as long as that object lives. Moving the unique_ptr
    // leaves the object in place.
    wire::WireBuffer* json = nullptr;  // null: the packet is no event
};

}  // namespace

FaultyLink::FaultyLink(practice::Servers& servers, unsigned seed)
    : gameServers{&servers.server, &servers.binhServer}, web(servers.web), chance(seed) {}

void FaultyLink::step() {
    bool isIdle = true;
    for (practice::GameServer* const server : gameServers) {
        for (practice::Session* const link : server->players()) {
            isIdle &= link->waiting.empty();
            for (auto& frame : link->waiting) {
                if (frame.time - server->now() > 1000 / framesPerSecond) continue;
                // Damage changes the frame's size, so its bytes are taken from the link's sum
                // before and added again after.
                link->waitingBytes -= frame.bytes.size();
                inspect(frame);  // it leaves next
                link->waitingBytes += frame.bytes.size();
            }
        }
    }
    // Changed only when no link has a frame waiting, so that new frames with a shorter delay can't
    // overtake older ones.
    if (isIdle) delay = nextDelay;
    // The rest of the stall shrinks as time passes, so what is sent during it falls due at about
    // the same end.
    if (stalledSteps > 0) --stalledSteps;
    // The servers cut a delay to whole milliseconds.
    const double wait = delay + double(stalledSteps) / framesPerSecond + 0.0005;
    for (practice::GameServer* const server : gameServers) server->delay = wait;
}

void FaultyLink::stall(double seconds) {
    // A shorter stall doesn't cut a longer one that is still running.
    stalledSteps = std::max(stalledSteps, int(seconds * framesPerSecond));
    for (practice::GameServer* const server : gameServers) {
        const int64_t end = server->now() + 1000 * stalledSteps / framesPerSecond;
        for (practice::Session* const link : server->players()) {
            for (auto& frame : link->waiting) frame.time = std::max(frame.time, end);
        }
    }
}

void FaultyLink::inspect(practice::Session::Frame& frame) {
    const EventPacket event(frame.bytes);
    if (!event.json) return;
    const auto members = engine::json::parse(event.text());
    // Stored before the damage below, the latest for each pair of name and number.
    lastEvents[engine::json::text(members, "evt") + std::to_string(engine::json::integer(members, "idevt"))] =
        frame.bytes;
    if (toDamage == 0) return;
    --toDamage;
    frame.bytes = damaged(frame.bytes)->save();
}

void FaultyLink::repeatDamagedEvent() {
    for (practice::GameServer* const server : gameServers) {
        if (!server->hasLink() || lastEvents.empty()) continue;
        server->send(*damaged(std::next(lastEvents.begin(), chance() % lastEvents.size())->second));
    }
}

void FaultyLink::damageWebLists() {
    const auto serve = [this](const char* path, const std::string& list) {
        web.answers[path] = {damageEvent(StringUtil::replaceAll(list, "%web%", web.url()), chance)};
    };
    serve("/infoChip", practice::shopList());
    serve("/infoDT", practice::cashOutList());
}

void FaultyLink::refuseForNow() {
    practice::GameServer& server = *gameServers[chance() % gameServers.size()];
    // Each is drawn for itself, so in four of nine calls this server refuses nothing. The other
    // server stays as it was.
    server.isFull = chance() % 3 == 0;
    server.refusal.reset();
    if (chance() % 3 == 0) server.refusal = {-1, "Closed for maintenance"};
}

void FaultyLink::stopDamage() {
    for (practice::GameServer* const server : gameServers) {
        server->isFull = false;
        server->refusal.reset();
    }
    toDamage = 0;
    web.answers.erase("/infoChip");
    web.answers.erase("/infoDT");
}

// The frame must hold an event, or `json` is null. `inspect` checks that first, and stores nothing
// else in `lastEvents`.
std::unique_ptr<wire::ProtocolObject> FaultyLink::damaged(const wire::WireBuffer& frame) {
    EventPacket event(frame);
    const std::string text = damageEvent(event.text(), chance);
    engine::trace("Damaged event: %s", text.c_str());
    event.json->assign(text.begin(), text.end());
    ++damagedEvents;
    return std::move(event.packet);
}
