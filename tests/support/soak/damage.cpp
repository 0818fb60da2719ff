/*
 * Walks an event as JSON and writes it anew with one or two of its values spoiled. The same walk
 * runs twice: first with nothing chosen, to learn how many values there are, then with numbers
 * drawn below that count. A number is a value's place in the order of the walk. Once a container
 * is dropped or replaced, its contents are no longer counted, so a second number may fall on a
 * later value or on none.
 */
#include "tests/support/soak/damage.h"

#include <set>

#include "engine/json.h"

namespace json = engine::json;

namespace {

// clang-format off
constexpr const char* wildValues[] = {
    "null", "true", "0", "-1", "7", "53", "1000", "1.5", "10000000", "2147483647", "-2147483648",
    "9223372036854775807", "-9223372036854775808", R"("")", R"("x")", R"("%s%n")", R"("[{")", R"("-1")",
    R"("99;9223372036854775807;;x")", "[]", "{}", "[null]", "[{}]", "[[]]", "[-1, 0, 99, 2147483647]"};
// clang-format on
constexpr int copiesInLongArray = 12;

std::string quoted(const std::string& text) {
    return json::write(json::Value(rapidjson::StringRef(text)));
}

// Writes a value anew, counting the values in it, and spoils those with the chosen numbers.
struct Spoiler {
    std::mt19937& chance;
    std::set<unsigned> chosen{};
    unsigned count = 0;

    // "" for one that is dropped.
    std::string child(const json::Value& value) {
        // Numbers start at 0, a container before its contents: in {"evt":"cc","data":[5,6]} data
        // is 0, 5 is 1 and 6 is 2.
        if (!chosen.contains(count++)) return write(value);
        const unsigned kind = chance() % 4;
        if (kind == 0) return "";
        if (kind == 1 && value.IsArray()) return list(value, copiesInLongArray);
        return wildValues[chance() % std::size(wildValues)];
    }

    std::string list(const json::Value& array, int copies) {
        std::string text;
        while (copies-- > 0) {
            for (auto& element : array.GetArray()) append(text, "", child(element));
        }
        return "[" + text + "]";
    }

    std::string write(const json::Value& value) {
        if (value.IsArray()) return list(value, 1);
        if (value.IsString()) {
            const json::Document inner = json::parse(json::asText(value));
            if (inner.IsObject() || inner.IsArray()) return quoted(write(inner));
        }
        if (!value.IsObject()) return json::write(value);
        std::string text;
        for (auto& [name, member] : value.GetObject()) {
            // The event's name doesn't go through `child`, so it takes no number and can't be
            // chosen.
            append(text, json::write(name) + ":", name == "evt" ? json::write(member) : child(member));
        }
        return "{" + text + "}";
    }

    static void append(std::string& text, const std::string& name, const std::string& value) {
        if (!value.empty()) text += (text.empty() ? "" : ",") + name + value;
    }
};

}  // namespace

std::string damageEvent(const std::string& event, std::mt19937& chance) {
    const json::Document whole = json::parse(event);
    Spoiler counter{chance};
    counter.write(whole);
    // Nothing to spoil, and the draw below would divide by 0.
    if (counter.count == 0) return event;
    Spoiler spoiler{chance};
    // One draw if the first gives 1, two if it gives 0. Two equal numbers spoil a single value.
    for (unsigned i = chance() % 2; i < 2; ++i) spoiler.chosen.insert(chance() % counter.count);
    return spoiler.write(whole);
}
