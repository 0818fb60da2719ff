// Turns what durable.h lists into JSON and back.
#pragma once

#include "engine/json.h"  // configures RapidJSON

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <algorithm>
#include <cmath>
#include <limits>

#include "practice/storage/durable.h"

namespace practice::records {

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;
// As a limit it exceeds any vector's size, so the loop in write starts at the first item.
constexpr size_t wholeList = std::numeric_limits<size_t>::max();

template <class T>
concept Map = requires {
    typename T::mapped_type;
};
// Matches vectors only. A string has a value_type too, but isn't a vector of it.
template <class T>
concept List = std::same_as<T, std::vector<typename T::value_type>>;

// The order of the branches matters: bool is also an integral type and would otherwise be written
// as a number. What no branch claims is taken for a struct and needs a durable overload to
// compile.
template <class T>
void write(Writer& out, T& value, size_t limit = wholeList) {
    if constexpr (std::same_as<T, bool>) {
        out.Bool(value);
    } else if constexpr (std::integral<T> || std::is_enum_v<T>) {
        // Enums are stored by value, so renumbering one changes what existing records mean.
        out.Int64(static_cast<int64_t>(value));
    } else if constexpr (std::floating_point<T>) {
        // JSON has no NaN or infinity, and RapidJSON's writer refuses them by default, which would
        // leave a key without its value.
        out.Double(std::isfinite(value) ? value : 0);
    } else if constexpr (std::same_as<T, std::string>) {
        out.String(value);
    } else if constexpr (List<T>) {
        out.StartArray();
        // Starts so that the last items remain: 700 items with a limit of 500 begin at index 200.
        // Taking the minimum keeps the unsigned subtraction from wrapping when there are fewer.
        for (size_t i = value.size() - std::min(value.size(), limit); i < value.size(); ++i)
            write(out, value[i]);
        out.EndArray();
    } else if constexpr (Map<T>) {  // [key, value, key, value...]
        out.StartArray();
        for (auto& entry : value) {
            // Copied because a map's key is const, and a const string wouldn't match the string
            // branch.
            auto key = entry.first;
            write(out, key);
            write(out, entry.second);
        }
        out.EndArray();
    } else {
        out.StartObject();
        durable(value, [&](const char* name, auto& member, size_t items = wholeList) {
            out.Key(name);
            write(out, member, items);
        });
        out.EndObject();
    }
}

template <class T>
std::string text(T& value) {
    rapidjson::StringBuffer buffer;
    Writer out(buffer);
    write(out, value);
    return buffer.GetString();
}

// Mirrors write branch by branch, so a change to one format needs the same change in the other.
template <class T>
void read(const engine::json::Value& in, T& value) {
    namespace json = engine::json;
    if constexpr (std::same_as<T, bool>) {
        value = json::asBool(in);
    } else if constexpr (std::integral<T> || std::is_enum_v<T>) {
        value = static_cast<T>(json::asInt64(in));
    } else if constexpr (std::floating_point<T>) {
        value = static_cast<T>(json::asNumber(in));
    } else if constexpr (std::same_as<T, std::string>) {
        value = json::asText(in);
    } else if constexpr (List<T>) {
        // Emptied first, so that a record replaces what the object held instead of adding to it.
        value.clear();
        for (auto& item : json::elements(in)) read(item, value.emplace_back());
    } else if constexpr (Map<T>) {
        value.clear();
        // Steps by pairs and ignores a last key without a value: of five elements, the first four
        // are read.
        for (size_t i = 0; i + 1 < json::size(in); i += 2) {
            typename T::key_type key{};
            read(json::at(in, i), key);
            read(json::at(in, i + 1), value[key]);
        }
    } else {
        // The limit is accepted but unused, as it matters only when writing. Names in the record
        // that durable doesn't list are skipped, and are gone once the record is written again.
        durable(value, [&](const char* name, auto& member, size_t = 0) {
            if (json::has(in, name)) read(json::member(in, name), member);
        });
    }
}

}  // namespace practice::records
