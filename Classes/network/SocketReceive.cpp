/*
 * Leads each received packet to the member function that deals with it. handlePacket first notes
 * that the link is alive, then looks the class id up in a fixed table and calls the handler found
 * there. Handlers read the packet as its concrete type, change the session and the screens, and in
 * several cases mirror the result. Join and leave answers work on shared state: the seat requests
 * that SocketSend noted before asking, the password flags it set, and the id of the joined table,
 * by which later answers are told apart.
 */
#include "network/SocketReceive.h"

#include <map>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/json.h"
#include "engine/log.h"
#include "network/HandleServicePacket.h"
#include "network/Socket.h"
#include "network/SocketSend.h"
#include "network/mirror.h"
#include "network/pending.h"
#include "network/seatRequests.h"
#include "protocol/packets/LobbyPackets.h"
#include "protocol/packets/SystemPackets.h"
#include "protocol/packets/TablePackets.h"
#include "protocol/packets/TransportPackets.h"
#include "table/view/GameView.h"
#include "tracking/TrackingManager.h"
#include "tracking/privacy.h"
#include "ui/layers.h"

namespace json = engine::json;
using namespace io_protocol;

namespace {

// A null handle marks a class that is accepted but needs no handling. A null name only leaves out
// the log line in handlePacket.
struct Route {
    void (SocketReceive::*handle)(wire::ProtocolObject*) = nullptr;
    const char* name = nullptr;  // for the log
};
// Only these packets are accepted.
const std::map<int, Route> routes = {
    {PingPacket::CLASS_ID, {&SocketReceive::handlePingPacket}},
    {LoginResponsePacket::CLASS_ID, {&SocketReceive::handleLoginResponsePacket}},
    {ForcedLogoutPacket::CLASS_ID, {&SocketReceive::handleForcedLogoutPacket, "ForcedLogoutPacket"}},
    {JoinResponsePacket::CLASS_ID, {&SocketReceive::handleJoinResponsePacket, "JoinResponsePacket"}},
    {LeaveResponsePacket::CLASS_ID, {&SocketReceive::handleLeaveResponsePacket, "LeaveResponsePacket"}},
    {GameTransportPacket::CLASS_ID, {&SocketReceive::handleGameTransportPacket}},
    {ServiceTransportPacket::CLASS_ID, {&SocketReceive::handleServiceTransportPacket}},
    {LocalServiceTransportPacket::CLASS_ID, {}},  // no more than a sign of life
    {TableSnapshotListPacket::CLASS_ID,
     {&SocketReceive::handleTableSnapshotPacket, "TableSnapshotListPacket"}},
};

// The cast isn't checked at run time. It holds because each route pairs a class id with the
// handler that reads that very class, so a wrong pair in the table would read the packet as the
// wrong type.
template <class Packet>
const Packet& as(const wire::ProtocolObject* packet) {
    return static_cast<const Packet&>(*packet);
}

}  // namespace

bool SocketReceive::accepts(int classId) {
    // A route without a handler counts as well, so LocalServiceTransportPacket passes here and is
    // then dropped in handlePacket.
    return routes.contains(classId);
}

bool SocketReceive::handlePacket(wire::ProtocolObject* packet) {
    // The flag works once: the first packet after it was set clears it, and the delayed events go
    // too unless a table is open.
    if (config().isTimeAllowExceeded) {
        engine::trace("qua thoi gian cho phep");
        if (!screens().gameView) session().listDelayEvt.clear();  // an open table needs them, and catches up
        config().isTimeAllowExceeded = false;
    }
    engine::trace("received packet classId ==========  %d ", packet->classId());
    // This and the next steps come before the route is looked up, so a packet without a handler
    // also proves that the link is alive.
    session().timeWithoutPacket = 0;
    // The time of arrival is taken instead of the present time, because a frame may have waited in
    // the queue before its turn.
    Pending::hear(Socket::arrivalTime());
    if (engine::scene()) engine::scene()->removeChild(layers::networkTag);

    const auto route = routes.find(packet->classId());
    // An unknown class and a route without a handler end the same way: the packet counts as
    // handled.
    if (route == routes.end() || !route->second.handle) return true;
    if (route->second.name) engine::trace("received %s", route->second.name);
    (this->*route->second.handle)(packet);
    return true;
}

void SocketReceive::handlePingPacket(wire::ProtocolObject* packet) {
    // The answer carries the id of the ping it belongs to. The packet is a local variable, so
    // sendPacket may use the pointer only during the call.
    const PingPacket echo(as<PingPacket>(packet).id);
    engine::trace("received PingPacket %d", echo.id);
    Socket::getInstance()->sendPacket(&echo);
}

void SocketReceive::handleForcedLogoutPacket(wire::ProtocolObject* packet) {
    screens().closeProgressLayer();
    session().forceLogout();  // a new login screen closes all dialogs, so the reason comes second
    screens().forceLogOut(as<ForcedLogoutPacket>(packet).message);
}

void SocketReceive::handleJoinResponsePacket(wire::ProtocolObject* packet) {
    const auto& answer = as<JoinResponsePacket>(packet);
    // With a table open, the answer only ends the waiting for a seat. Returning here keeps
    // joinedTableId on the open table, which table requests and leave answers depend on.
    if (screens().gameView) {
        screens().takeAnswer(Answer::seat);
        return;
    }
    if (!session().isLogin || session().isLoggingIn) return;  // the next login brings him back to his seat
    // Set before it is known whether the seat is still wanted, so the id also names a table whose
    // answer came too late.
    if (answer.status == 0) session().joinedTableId = answer.tableId;
    // Each answer is checked against the noted requests: a status of 0 asks takeSeat with the
    // table id, any other status asks takeRefusal, which has no table to compare.
    const bool isForThisGame =
        answer.status == 0 ? seatRequests::takeSeat(answer.tableId) : seatRequests::takeRefusal();
    if (!isForThisGame) {  // the answer that the player waits for is still to come
        engine::trace("too late: join status %d, tableid %d", int(answer.status), answer.tableId);
        if (answer.status == 0) SocketSend::sendBackGame();  // else he would play without seeing it
        return;
    }
    screens().takeAnswer(Answer::seat);
    engine::trace("======================join status: %d , tableid:  %d, code:  %d, seat:  %d",
                  int(answer.status), answer.tableId, answer.code, answer.seat);
    // Both flags are read and cleared in one step and ahead of the branches, so they count for a
    // single answer. A success clears them too, and a later refusal can't pick up the wrong words.
    const bool isAskedForPassword = std::exchange(session().isCheckPass, false);
    const bool isPasswordSent = std::exchange(session().isPasswordSent, false);
    if (answer.status == 0) {
        seatRequests::sitDown(answer.tableId);
        screens().closeProgressLayer();  // whatever else he waited for
        screens().showGame();
        // showGame tells of failure only by leaving gameView null. The record below is mirrored in
        // both cases.
        if (!screens().gameView) {  // there is no such game here
            SocketSend::sendBackGame();
            screens().showConfirmDialog(CFS("show_join_error"));
        }
        mirrorReceived(json::Object().add("tableId", answer.tableId).add("curGameID", session().curGameId),
                       "JoinPacket");
        return;
    }
    engine::log("error %d ", int(answer.status));
    const std::string message = CFS("show_join_error");
    // A refusal that comes with the question for the password needs no words of its own.
    if (!isAskedForPassword)
        screens().showConfirmDialog(isPasswordSent ? CFS("txt_check_table_pass") : message);
    // The record holds the general message, even where the dialog spoke of the password or wasn't
    // shown.
    mirrorReceived(json::Object().add("codeError", answer.code).add("MsgError", message), "JoinPacket");
    if (!TrackingManager::isTracking(TRACKING_TYPE::ClickPlayNow)) {
        TrackingManager::SendTracking(TRACKING_TYPE::ClickPlayNowFail);
        TrackingManager::SendTracking(TRACKING_TYPE::ClickPlayNowFail_);
    } else if (!TrackingManager::isTracking(TRACKING_TYPE::ClickCreateTable)) {
        TrackingManager::SendTracking(TRACKING_TYPE::CreateTableFail);
        TrackingManager::SendTracking(TRACKING_TYPE::CreateTableFail_);
    }
}

void SocketReceive::handleLeaveResponsePacket(wire::ProtocolObject* packet) {
    const auto& answer = as<LeaveResponsePacket>(packet);
    // A refused leave changes nothing about the seat; it is only logged and mirrored.
    if (answer.status != 0) {
        engine::log("error %d ", int(answer.status));
        mirrorReceived(json::Object().add("codeError", answer.code).add("statusError", answer.status.value),
                       "LeavePacket");
        return;
    }
    // A second answer to Back: he sits at another table by now.
    if (screens().gameView && answer.tableId != session().joinedTableId) return;
    seatRequests::standUp();
    // Put together before leave() runs, so that it describes the table he is leaving, with its
    // game, stake and reason.
    screens().pendingLeaveReport = json::Object()
                                       .add("tableid", answer.tableId)
                                       .add("curGameID", session().curGameId)
                                       .add("stake", session().stake)
                                       .add("reason", session().leaveErrorCode)
                                       .text();
    if (screens().gameView) return screens().gameView->leave();
    SocketSend::sendUAG();  // he has given up a seat that came too late, and perhaps paid for its round
}

void SocketReceive::handleServiceTransportPacket(wire::ProtocolObject* packet) {
    const auto& payload = as<ServiceTransportPacket>(packet).serviceData;
    const std::string text(payload.begin(), payload.end());
    if (text.empty()) return;
    const json::Document event = json::parse(text);
    const std::string name = json::text(event, "evt");
    // Logged before the check for a failed parse, so text that can't be parsed shows up in the log
    // too, in the form that privacy::loggable gives it.
    engine::trace("ServiceTransportPacket: %s", privacy::loggable(text).c_str());
    if (event.IsNull()) {
        engine::log("Error parse handleServiceTransportPacket");
        return;
    }
    HandleServicePacket::handle(event);
    HandleServicePacket::handleId(event);
    engine::trace("Done");

    json::Object record;
    record.add("data", text);
    // The keys are added only if the event has them, so the record doesn't show a number for an
    // idevt that never came.
    if (json::has(event, "evt")) record.add("evt", name);
    if (json::has(event, "idevt")) record.add("idevt", json::integer(event, "idevt"));
    mirrorReceived(record, "ServiceTransportPacket");
}

// The snapshots are only traced; nothing is kept from them.
void SocketReceive::handleTableSnapshotPacket(wire::ProtocolObject* packet) {
    for (auto& table : as<TableSnapshotListPacket>(packet).snapshots) {
        for (auto& param : table.params) {
            // Passwords of tables stay out of the log.
            if (param.key == "Pass") continue;
            // The bytes have no terminator of their own, so they are copied to a string first. A
            // binary value is cut at its first zero byte when printed.
            const std::string value(param.value.begin(), param.value.end());
            engine::trace("=====>handleTableSnapshotPacket key: %s   type: %d  %s", param.key.c_str(),
                          param.type, value.c_str());
        }
    }
}
