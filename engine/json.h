// JSON, read leniently: whatever is absent or of another type gives an empty value, never an assert.
//
//   auto message = json::parse(text);
//   player->ag = json::int64(message, "AG");
//   for (auto& seat : json::array(message, "ArrP")) addPlayer(json::text(seat, "N"));
//
// Written in the order in which members are added, a name that occurs twice kept twice:
//
//   json::Object request;
//   request.add("evt", "dc").add("arr", cards);
//   send(request.text());
#pragma once

#define RAPIDJSON_HAS_STDSTRING 1
#include <rapidjson/document.h>

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine::json {

// Small blocks: most documents are one short message.
struct Pool : rapidjson::MemoryPoolAllocator<> {
    Pool() : MemoryPoolAllocator(1024) {}
};
using Value = rapidjson::GenericValue<rapidjson::UTF8<>, Pool>;
using Document = rapidjson::GenericDocument<rapidjson::UTF8<>, Pool>;

// Lets `for` walk over an array; anything else is empty.
inline const Value* begin(const Value& array) {
    return array.IsArray() ? array.Begin() : nullptr;
}
inline const Value* end(const Value& array) {
    return array.IsArray() ? array.End() : nullptr;
}
inline size_t size(const Value& array) {
    return array.IsArray() ? array.Size() : 0;
}

// Null if the text is broken, or nested deeper than a thousand levels. Numbers too large become 0.
Document parse(std::string_view text);

bool has(const Value& object, const char* name);             // present, whatever its type, null too
const Value& member(const Value& object, const char* name);  // absent = null
bool boolean(const Value& object, const char* name, bool otherwise = false);
int integer(const Value& object, const char* name, int otherwise = 0);
int64_t int64(const Value& object, const char* name, int64_t otherwise = 0);
double number(const Value& object, const char* name, double otherwise = 0);
std::string text(const Value& object, const char* name, std::string_view otherwise = "");
std::string textOrNumber(const Value& object, const char* name);
// Iterable; absent or no array = empty.
const Value& array(const Value& object, const char* name);
const Value& at(const Value& array, size_t index);

// The value itself as something: the same rules. Only whole numbers that fit count as integers.
bool asBool(const Value& value, bool otherwise = false);
int asInt(const Value& value, int otherwise = 0);
int64_t asInt64(const Value& value, int64_t otherwise = 0);
double asNumber(const Value& value, double otherwise = 0);
float asLength(const Value& value,
               float otherwise = 0);  // at most a million, either way: for places and sizes
std::string asText(const Value& value, std::string_view otherwise = "");
std::vector<int> ints(const Value& array);
const Value& elements(const Value& value);  // itself, or an empty array

// Compact, UTF-8 as it is, a fraction on every double (10.0).
std::string write(const Value& value);

// Builds one object, member by member.
class Object {
public:
    Object() : document(rapidjson::kObjectType) {}
    Object& add(const char* name, std::integral auto value) {
        return add(name, std::is_same_v<decltype(value), bool> ? Value(bool(value)) : Value(int64_t(value)));
    }
    Object& add(const char* name, double value);
    Object& add(const char* name, std::string_view value);
    Object& add(const char* name, const char* value) { return add(name, std::string_view(value)); }
    Object& add(const char* name, const std::string& value) { return add(name, std::string_view(value)); }
    Object& add(const char* name, const std::vector<int>& values);
    Object& add(const char* name, const std::vector<int64_t>& values);
    Object& add(const char* name, const std::vector<std::string>& values);
    Object& add(const char* name, const Value& value);  // a deep copy
    Object& add(const char* name, const Object& value) { return add(name, value.document); }

    const Document& value() const { return document; }
    std::string text() const { return write(document); }

private:
    Document document;
};

}  // namespace engine::json
