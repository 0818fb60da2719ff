// Chips from one player to another. The house keeps a fee of what is sent.
#include <limits>

#include "core/StringUtil.h"
#include "engine/clock.h"
#include "engine/format.h"
#include "practice/services/services.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr int feePercent = 10;  // as the configuration tells the game

// The number is checked against the range of int before the cast, since narrowing could turn a
// large one into somebody else's: 4294967297 would become 1. A number out of range gives null,
// which refusalOf reports like an unknown player.
Person* recipientOf(const Request& request) {
    const int64_t id = json::int64(request.json, "toid");
    const bool isPossible = id > 0 && id <= std::numeric_limits<int>::max();
    return isPossible ? request.server.accounts.find(static_cast<int>(id)) : nullptr;
}

// Null if nothing speaks against it.
const char* refusalOf(const Request& request, const Person* recipient, int64_t chips) {
    // This comes first because the sender test below compares addresses, and sendChips
    // dereferences the recipient once nothing is refused.
    if (!recipient) return "There is no player with this number.";
    if (chips > request.person.chips) return "You don't have enough chips.";
    // Zero and negative amounts pass the balance test above and are stopped here, as is sending to
    // oneself.
    const bool isPossible =
        recipient != &request.person && chips > 0 && !request.server.tableOf(request.person);
    return isPossible ? nullptr : "That isn't possible now.";
}

// Both outcomes go through the same lambda. It captures by reference, so a refusal reports the
// untouched balance and a success the balance after both moves.
void sendChips(const Request& request) {
    Accounts& accounts = request.server.accounts;
    Person& sender = request.person;
    Person* const recipient = recipientOf(request);
    const int64_t chips = json::int64(request.json, "chip");
    const auto answer = [&](bool isDone, const std::string& message) {
        request.answer(json::Object()
                           .add("idevt", 800)
                           .add("status", isDone)
                           .add("AG", sender.chips)
                           .add("msg", message));
    };
    if (const char* const refusal = refusalOf(request, recipient, chips))
        return answer(false, request.words(refusal));

    // The fee comes out of the amount sent, not on top of it, and the division rounds down: 1005
    // chips give a fee of 100 and leave 905 for the recipient, while 9 chips cost no fee.
    const int64_t fee = Accounts::move(sender.chips, accounts.house, chips * feePercent / 100);
    const int64_t arrived = Accounts::move(sender.chips, recipient->chips, chips - fee);
    // Keeps both the full amount and what arrived, because listTransfers shows one to the sender
    // and the other to the recipient. New entries must go at the end: saving keeps the last 200.
    accounts.transfers.push_back({sender.id, recipient->id, chips, arrived, request.server.now()});
    request.server.tell(*recipient, json::Object().add("evt", "31").add("AG", arrived).text());
    answer(true, engine::format(request.words("%s has received %s chips."), recipient->getDisplayName(),
                                StringUtil::formatNumber(arrived)));
}

// The newest first.
void listTransfers(const Request& request) {
    const Accounts& accounts = request.server.accounts;
    const int me = request.person.id;
    std::vector<Transfer> his;
    for (auto& transfer : accounts.transfers) {
        // The shared list runs from oldest to newest, so putting each match in front turns the
        // order round.
        if (transfer.from == me || transfer.to == me) his.insert(his.begin(), transfer);
    }
    const auto list = listOf(his, [&](const Transfer& transfer) {
        const Person &from = *accounts.find(transfer.from), &to = *accounts.find(transfer.to);
        const bool isSent = from.id == me;
        const Person& other = isSent ? to : from;
        json::Object row;
        row.add("fromname", from.name).add("toname", to.name);
        row.add("fromDisplayname", from.displayName).add("toDisplayname", to.displayName);
        row.add("msg", engine::format(request.words(isSent ? "To %s (%d)" : "From %s (%d)"),
                                      other.getDisplayName(), other.id));
        row.add("timeday", engine::formatTime(transfer.time / 1000, "%d/%m/%Y"));
        row.add("timehour", engine::formatTime(transfer.time / 1000, "%H:%M"));
        // The balance is today's and the same in every row, not the one after that transfer. The
        // change depends on the side: of 1000 chips sent with a fee of 100, the sender sees -1000
        // and the recipient 900.
        return row.add("chip", request.person.chips)
            .add("chipchange", isSent ? -transfer.chips : transfer.arrived)
            .text();
    });
    request.answer(json::Object().add("idevt", 500).add("data", list));
}

constexpr Service transferRows[] = {
    {"800", sendChips},
    {"500", listTransfers},
};

}  // namespace

// The span stays valid after the return because the table has static storage.
std::span<const Service> transferServices() {
    return transferRows;
}

}  // namespace practice
