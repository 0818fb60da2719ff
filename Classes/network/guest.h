// The guest account of this device, as the server has accepted it. Its player never sees the password, so
// what is lost here is lost for good.
#pragma once

#include <optional>
#include <string>

namespace guest {

struct Credentials {
    std::string name, password;
    bool operator==(const Credentials&) const = default;
};

std::string name();  // empty: none yet
std::string password();
// False while the disk can't tell whether there is a guest: no new one may take his place then.
bool isReadable();
bool isSignedIn();  // as a guest, or by typing his name
// Both in one write. Nothing happens if one is empty.
void keep(const std::string& name, const std::string& password);
void forget();

// A name or password that is about to be asked for. If the answer is lost, the server may have taken it all
// the same, so it is kept until the next login.
void propose(const Credentials& wanted);
// What to try when the server has refused these: after the stored ones each proposal, the newest first.
std::optional<Credentials> nextAfter(const Credentials& refused);
void dropProposals();

}  // namespace guest
