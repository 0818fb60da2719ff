// Proofs of payment, kept for each player until the server confirms them: numbered from 0, without gaps.
#pragma once

#include <string>
#include <vector>

namespace purchases {

struct Proof {
    std::string signedData, signature;
    std::string receipt;  // stands in place of the other two
};

void keep(const Proof& proof);
std::vector<Proof> kept();
// Forgets the first proof that has this signature or receipt.
void confirmSignature(const std::string& signature);
void confirmReceipt(const std::string& receipt);

}  // namespace purchases
