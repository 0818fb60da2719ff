/*
 * Puts typed texts into an address, using a masked copy of it to find where they go.
 */
#include "popups/shop/addresses.h"

#include "engine/http.h"

std::string filledAddress(const std::string& url, const std::vector<AddressEntry>& entries) {
    std::string address = url;
    std::string searched = url;  // as long as the address, with zero bytes where entries stand
    for (auto& [key, text] : entries) {
        const size_t at = key.empty() ? searched.npos : searched.find(key);
        if (at == searched.npos) continue;
        const std::string encoded = engine::http::encode(text);
        address.replace(at, key.size(), encoded);
        // Equal lengths keep positions found in one string valid in the other.
        searched.replace(at, key.size(), encoded.size(), '\0');
    }
    return address;
}
