#include "tracking/privacy.h"

#include <algorithm>

#include "engine/format.h"

namespace json = engine::json;

namespace privacy {
namespace {

enum Direction { sent = 1, received = 2, both = sent | received };

struct SecretEvent {
    const char* name;  // "evt", or the number in "idevt"
    Direction direction;
    const char* onlyWith = nullptr;  // a member, where one name serves several requests
};

constexpr SecretEvent secretEvents[] = {
    // Passwords: a new one, a guest's first, a table's
    {"changepass", sent},
    {"202", both},
    {"1", sent, "P"},
    // Phone numbers: verified, in the profile
    {"mobile", both},
    {"pf", both},
    // Gift codes: the operator's, a friend's
    {"GiftCode", both},
    {"102", both},
    // Private messages
    {"message", both},
    {"messagelist", received},
    {"messagedetail", received},
    // Feedback, and the lists of mails
    {"15", sent, "D"},
    {"20", received},
    {"21", received},
    {"22", received},
    // Proofs of payment
    {"iap", sent},
    {"iapResult", received},
    {"iap_ios", both},
    // Accounts for cash-outs
    {"getgift", both},
    {"cashOutHistory", received},
    {"rejectCashout", received},
};

// A player's address, his phone number, his session's key.
constexpr std::string_view secretMembers[] = {"sIP", "Mobile", "auth"};

bool isSecret(const json::Value& event, Direction direction) {
    const std::string name = json::textOrNumber(event, "evt"), number = json::textOrNumber(event, "idevt");
    return std::ranges::any_of(secretEvents, [&](const SecretEvent& row) {
        return (row.direction & direction) && (name == row.name || number == row.name) &&
               (!row.onlyWith || json::has(event, row.onlyWith));
    });
}

struct Span {
    size_t start, end;
    bool isText;
};

// The value that follows a member's name. In JSON that travels as a text, quotes stand behind backslashes.
Span valueBehind(std::string_view text, size_t nameEnd, const std::string& quote) {
    const size_t start = std::min(text.find_first_not_of(": \t\r\n", nameEnd), text.size());
    if (!text.substr(start).starts_with(quote)) {
        return {start, std::min(text.find_first_of(",}", start), text.size()), false};
    }
    const size_t inside = start + quote.size();
    return {inside, std::min(text.find(quote, inside), text.size()), true};
}

// Works on the text, and so reaches JSON inside texts at any depth, whether it parses or not.
std::string withoutMember(std::string_view text, std::string_view name) {
    const std::string opening = '"' + std::string(name);
    std::string kept;
    for (size_t at; (at = text.find(opening)) != text.npos;) {
        const size_t nameEnd = at + opening.size();
        const size_t closing = std::min(text.find_first_not_of('\\', nameEnd), text.size());
        const size_t colon = std::min(text.find_first_not_of(' ', closing + 1), text.size());
        Span value{nameEnd, nameEnd, true};
        if (text.substr(closing).starts_with('"') && text.substr(colon).starts_with(':')) {
            value = valueBehind(text, colon, std::string(text.substr(nameEnd, closing + 1 - nameEnd)));
        }
        kept.append(text.substr(0, value.start)).append(value.isText ? "" : "0");
        text.remove_prefix(value.end);
    }
    return kept.append(text);
}

std::string withoutSecretMembers(std::string text) {
    for (const std::string_view name : secretMembers) text = withoutMember(text, name);
    return text;
}

}  // namespace

std::string publicRequest(const json::Value& request) {
    return isSecret(request, sent) ? "" : withoutSecretMembers(json::write(request));
}

std::string publicEvent(const json::Value& event) {
    if (!isSecret(event, received)) return withoutSecretMembers(json::write(event));
    json::Object name;
    for (const char* key : {"evt", "idevt"}) {
        if (json::has(event, key)) name.add(key, json::member(event, key));
    }
    return name.text();
}

std::string loggable(std::string_view text) {
    const json::Document event = json::parse(text);
    if (!event.IsObject()) return engine::format("%d bytes that are no event", text.size());
    return isSecret(event, received) ? publicEvent(event) : withoutSecretMembers(std::string(text));
}

}  // namespace privacy
