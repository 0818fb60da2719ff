/*
 * Keeps the proofs of purchases in the settings, in numbered slots for each player, until their
 * signature or receipt is confirmed. A change reads the player's proofs into a list, alters it and
 * writes it back whole, inside one transaction. What is kept while no player is set lies under
 * player 0 and moves to the next player that setPlayer() names.
 */
#include "network/purchases.h"

#include <algorithm>
#include <atomic>

#include "engine/format.h"
#include "engine/store.h"

namespace store = engine::store;

namespace purchases {
namespace {

constexpr int64_t nobody = 0;
std::atomic<int64_t> currentPlayer = nobody;

struct Field {
    const char* name;
    std::string Proof::*text;
};
constexpr Field fields[] = {
    {"signdata_", &Proof::signedData}, {"signature_", &Proof::signature}, {"receipt_", &Proof::receipt}};

std::string countKey(int64_t player) {
    return engine::format("%lld_iap_count", player);
}
std::string key(int64_t player, const Field& field, int slot) {
    // For player 42 and slot 0 the signature lies under "42_signature_0".
    return engine::format("%lld_%s%d", player, field.name, slot);
}

Proof readSlot(int64_t player, int slot) {
    Proof proof;
    for (auto& field : fields) proof.*field.text = store::getText(key(player, field, slot));
    return proof;
}

// Up to the last one that isn't empty. The stored count isn't asked: a damaged file may have lost it.
int slotsInUse(int64_t player) {
    constexpr int longestGap = 100;
    int used = 0;
    // The end moves on with each slot found: with slots 0 and 2 filled the search goes on to slot
    // 102. An empty store costs 100 slots of reading.
    for (int slot = 0; slot < used + longestGap; ++slot) {
        if (readSlot(player, slot) != Proof()) used = slot + 1;
    }
    return used;
}

// Slots that are empty or half written hold no proof.
std::vector<Proof> read(int64_t player) {
    std::vector<Proof> proofs;
    for (int slot = 0, slots = slotsInUse(player); slot < slots; ++slot) {
        Proof proof = readSlot(player, slot);
        // Signed data and signature only count together, while a receipt stands by itself.
        const bool isSigned = !proof.signedData.empty() && !proof.signature.empty();
        if (isSigned || !proof.receipt.empty()) proofs.push_back(std::move(proof));
    }
    return proofs;
}

// Only inside a transaction.
void write(int64_t player, std::vector<Proof> proofs) {
    // Covers the old slots as well as the new ones. If three were in use and one proof is left,
    // slot 0 is written, and slots 1 and 2 are filled up with empty proofs and so removed.
    const int count = int(proofs.size()), slots = std::max(count, slotsInUse(player));
    if (slots == 0 && store::getInt(countKey(player)) == 0) return;
    proofs.resize(slots);
    for (int slot = 0; slot < slots; ++slot) {
        for (auto& field : fields) {
            const std::string &name = key(player, field, slot), &text = proofs[slot].*field.text;
            text.empty() ? store::remove(name) : store::set(name, text);
        }
    }
    store::set(countKey(player), count);
}

void append(int64_t player, const Proof& proof) {
    std::vector<Proof> proofs = read(player);
    // The same proof may be handed in twice, but is stored once.
    if (std::ranges::find(proofs, proof) == proofs.end()) proofs.push_back(proof);
    write(player, std::move(proofs));
}

void confirm(std::string Proof::*text, const std::string& confirmed) {
    // A proof that has only a receipt has an empty signature, so an empty text would match it and
    // erase it unconfirmed.
    if (confirmed.empty()) return;
    // The player is fixed when the change is asked for, so a later setPlayer() doesn't redirect
    // it.
    store::transaction([player = currentPlayer.load(), text, confirmed] {
        std::vector<Proof> proofs = read(player);
        std::erase_if(proofs, [&](const Proof& proof) { return proof.*text == confirmed; });
        write(player, std::move(proofs));
    });
}

}  // namespace

void setPlayer(int64_t userId) {
    currentPlayer = userId;
    // Without this return the proofs of player 0 would be appended to themselves and then wiped by
    // the last write.
    if (userId == nobody) return;
    store::transaction([userId] {
        // read() returns a list of its own, so the writes in append() don't disturb the loop.
        for (auto& proof : read(nobody)) append(userId, proof);
        write(nobody, {});
    });
}

void keep(const Proof& proof) {
    store::transaction([player = currentPlayer.load(), proof] { append(player, proof); });
}

std::vector<Proof> kept() {
    return read(currentPlayer);
}

void confirmSignature(const std::string& signature) {
    confirm(&Proof::signature, signature);
}
void confirmReceipt(const std::string& receipt) {
    confirm(&Proof::receipt, receipt);
}

}  // namespace purchases
