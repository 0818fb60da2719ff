#include "network/purchases.h"

#include "core/managers.h"
#include "engine/format.h"
#include "engine/store.h"

namespace store = engine::store;

namespace purchases {
namespace {

struct Field {
    const char* name;
    std::string Proof::*text;
};
constexpr Field fields[] = {
    {"signdata_", &Proof::signedData}, {"signature_", &Proof::signature}, {"receipt_", &Proof::receipt}};

int64_t player() {
    return user().userId;
}
std::string countKey() {
    return engine::format("%lld_iap_count", player());
}
std::string key(const Field& field, int number) {
    return engine::format("%lld_%s%d", player(), field.name, number);
}

Proof read(int number) {
    Proof proof;
    for (auto& field : fields) proof.*field.text = store::getText(key(field, number));
    return proof;
}

void write(int number, const Proof& proof) {
    for (auto& field : fields) {
        const std::string& text = proof.*field.text;
        if (text.empty()) {
            store::remove(key(field, number));
        } else {
            store::set(key(field, number), text);
        }
    }
}

// The last proof takes the place of the confirmed one. Whenever the game is killed, none is lost.
void confirm(std::string Proof::*text, const std::string& confirmed) {
    const auto proofs = kept();
    const int last = static_cast<int>(proofs.size()) - 1;
    for (int i = 0; i <= last; ++i) {
        if (confirmed.empty() || proofs[i].*text != confirmed) continue;
        if (i < last) write(i, proofs[last]);
        store::set(countKey(), last);
        return write(last, {});
    }
}

}  // namespace

void keep(const Proof& proof) {
    const int count = store::getInt(countKey());
    write(count, proof);
    store::set(countKey(), count + 1);
}

std::vector<Proof> kept() {
    std::vector<Proof> proofs;
    for (int i = 0; i < store::getInt(countKey()); ++i) proofs.push_back(read(i));
    return proofs;
}

void confirmSignature(const std::string& signature) {
    confirm(&Proof::signature, signature);
}
void confirmReceipt(const std::string& receipt) {
    confirm(&Proof::receipt, receipt);
}

}  // namespace purchases
