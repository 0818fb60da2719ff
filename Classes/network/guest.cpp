/*
 * Keeps one guest's name and password in the secret store, and beside them a short list of pairs
 * that were proposed but not yet settled. Nothing is cached: each question reads the store again,
 * so a change counts at once. A pair goes to propose() before it is asked for and to keep() once
 * it holds. After a refusal nextAfter() leads from the stored pair through the proposals until
 * none is left.
 */
#include "network/guest.h"

#include <algorithm>
#include <vector>

#include "core/managers.h"
#include "engine/json.h"
#include "engine/store.h"
#include "resources/ResourceCatalogue.h"

namespace json = engine::json;
namespace secrets = engine::secrets;
namespace store = engine::store;

namespace guest {
namespace {

constexpr const char* proposalsKey = "guest_proposals";
// Counts the new pair too, so at most four older ones stay beside it.
constexpr size_t mostProposals = 5;

// The name that counts lies beside the password. The settings have a copy, and in older installations the
// only one.
void write(const std::string& name, const std::string& password) {
    const bool isWritten = secrets::set({{USER_PLAY_NOW_MYANMAR, name}, {JNHH_FCZX_RTN_HZGSVWB, password}});
    // Only after the secret write has succeeded, or the copy could name a guest whose password was
    // never stored.
    if (isWritten) store::set(USER_PLAY_NOW_MYANMAR, name);
}

// The newest first.
std::vector<Credentials> proposals() {
    const json::Document stored = json::parse(secrets::get(proposalsKey));
    const json::Value &names = json::array(stored, "names"), &passwords = json::array(stored, "passwords");
    std::vector<Credentials> all;
    for (size_t i = 0; i < json::size(names); ++i) {
        all.push_back({json::asText(json::at(names, i)), json::asText(json::at(passwords, i))});
    }
    return all;
}

}  // namespace

std::string name() {
    // A name without a password is no guest, even if the settings still have one.
    if (password().empty()) return "";
    const std::string name = secrets::get(USER_PLAY_NOW_MYANMAR);
    return name.empty() ? store::getText(USER_PLAY_NOW_MYANMAR) : name;
}

std::string password() {
    return secrets::get(JNHH_FCZX_RTN_HZGSVWB);
}

bool isReadable() {
    if (!name().empty()) return true;
    return secrets::isReadable() && (password().empty() || store::isReadable());
}

bool isSignedIn() {
    return !name().empty() && (session().isLoginPlayNow || name() == user().name);
}

void keep(const std::string& name, const std::string& password) {
    if (!name.empty() && !password.empty()) write(name, password);
}

void forget() {
    write("", "");
    dropProposals();
    store::remove(REG_LOGIN_PLAY_NOW_MYANMAR);  // the next guest has taken no name
}

void propose(const Credentials& wanted) {
    std::vector<std::string> names{wanted.name}, passwords{wanted.password};
    for (auto& older : proposals()) {
        // A pair proposed again moves to the front instead of standing twice. When five are kept,
        // a sixth pushes out the oldest.
        if (older == wanted || names.size() == mostProposals) continue;
        names.push_back(older.name);
        passwords.push_back(older.password);
    }
    secrets::set(proposalsKey, json::Object().add("names", names).add("passwords", passwords).text());
}

std::optional<Credentials> nextAfter(const Credentials& refused) {
    const Credentials stored{name(), password()};
    std::vector<Credentials> order = proposals();
    // The stored pair may be among the proposals too, and must stand only once, in front. With A
    // stored and the proposals C, A, B the order is A, C, B: after A comes C, after C comes B, and
    // after B nothing.
    std::erase(order, stored);
    order.insert(order.begin(), stored);
    auto next = std::ranges::find(order, refused);
    if (next == order.end() || ++next == order.end()) return std::nullopt;
    return *next;
}

void dropProposals() {
    // Looks first, to spare the store a write when there is nothing to drop.
    if (!proposals().empty()) secrets::clear(proposalsKey);
}

}  // namespace guest
