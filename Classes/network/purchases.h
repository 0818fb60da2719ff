// Proofs of payment, kept for each player until the server confirms them: numbered from 0, without gaps.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace purchases {

struct Proof {
    std::string signedData, signature;
    std::string receipt;  // stands in place of the other two
    bool operator==(const Proof&) const = default;
};

// From here on the proofs are this player's, also those that came before anybody had signed in.
void setPlayer(int64_t userId);
// On any thread. One that is kept already isn't kept twice.
void keep(const Proof& proof);
std::vector<Proof> kept();
// Forgets the proof that has this signature or receipt.
void confirmSignature(const std::string& signature);
void confirmReceipt(const std::string& receipt);

}  // namespace purchases
