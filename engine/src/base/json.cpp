/*
 * Reads and builds JSON with RapidJSON such that readers need no checks of their own. `parse`
 * gives a null document for broken text; `member`, `at` and `elements` answer with a shared null
 * or empty array where something is missing or of the wrong type, and the `as` functions turn that
 * into the caller's default. In the other direction, Object appends copies of names and values to
 * its document, and `write` turns a value into text.
 */
#include "engine/json.h"

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine::json {

namespace {

using rapidjson::SizeType;

// Reading a document is flat, but copying and writing it are not.
constexpr int deepestNesting = 1000;

// Counts open brackets without checking that they match; those inside strings don't count.
bool isTooDeep(std::string_view text) {
    int depth = 0;
    bool isInText = false;
    for (size_t i = 0; i < text.size(); ++i) {
        const char letter = text[i];
        if (isInText) {
            // Skips the escaped letter, so that \" doesn't end the string.
            if (letter == '\\') ++i;
            if (letter == '"') isInText = false;
            continue;
        }
        if (letter == '"') isInText = true;
        if (letter == '[' || letter == '{') ++depth;
        if (letter == ']' || letter == '}') --depth;
        if (depth > deepestNesting) return true;
    }
    return false;
}

// The text with a 0 in place of each number that no double can hold.
std::string withoutHugeNumbers(std::string_view text) {
    std::string kept;
    bool isInText = false;
    for (size_t i = 0; i < text.size();) {
        const size_t start = i;
        // Strings and all that can't begin a number are copied letter by letter, so digits inside
        // strings stay as they are.
        if (isInText || (text[i] != '-' && !std::isdigit(static_cast<unsigned char>(text[i])))) {
            if (isInText && text[i] == '\\') ++i;
            // After a backslash `i` has moved past `start`, so an escaped quote doesn't end the
            // string.
            if (text[i] == '"' && i == start) isInText = !isInText;
            i = std::min(i + 1, text.size());
            kept += text.substr(start, i - start);
            continue;
        }
        double value = 0;
        const auto number = std::from_chars(text.data() + i, text.data() + text.size(), value);
        // At least one letter on, or a lone minus, where from_chars reads nothing, would hold the
        // loop forever.
        i = std::max<size_t>(number.ptr - text.data(), start + 1);
        // "1e999" becomes "0". So does "1e-999", which is out of range at the small end.
        kept += number.ec == std::errc::result_out_of_range ? "0" : text.substr(start, i - start);
    }
    return kept;
}

class Writer : public rapidjson::Writer<rapidjson::StringBuffer> {
public:
    using rapidjson::Writer<rapidjson::StringBuffer>::Writer;
    // RapidJSON refuses NaN and infinity, which would break off the writing in the middle, so they
    // become 0. Accept is a template on the writer's type and therefore finds this method although
    // it isn't virtual.
    bool Double(double value) {
        return rapidjson::Writer<rapidjson::StringBuffer>::Double(std::isfinite(value) ? value : 0);
    }
};

// Handed out by reference, so they must outlive each call.
const Value nothing;
const Value noElements(rapidjson::kArrayType);

}  // namespace

Document parse(std::string_view text) {
    Document document;
    if (text.empty() || isTooDeep(text)) return document;
    // Without recursion, so nested input doesn't use up the stack.
    constexpr auto flat = rapidjson::kParseIterativeFlag;
    document.Parse<flat>(text.data(), text.size());
    // RapidJSON gives up on the whole text for one number too big for a double; a second try reads
    // the rest with 0 in its place.
    if (document.HasParseError() && document.GetParseError() == rapidjson::kParseErrorNumberTooBig) {
        const std::string kept = withoutHugeNumbers(text);
        document.Parse<flat>(kept.data(), kept.size());
    }
    if (document.HasParseError()) document.SetNull();
    return document;
}

// True for a member that is null as well, which `member` can't tell from a missing one.
bool has(const Value& object, const char* name) {
    return object.IsObject() && object.FindMember(name) != object.MemberEnd();
}

// The reference points into the object and is good only as long as that stays unchanged.
const Value& member(const Value& object, const char* name) {
    if (!object.IsObject()) return nothing;
    auto found = object.FindMember(name);
    return found == object.MemberEnd() ? nothing : found->value;
}

const Value& at(const Value& array, size_t index) {
    // An index past the end gives null, so lookups can be chained without checks.
    return index < size(array) ? array[static_cast<SizeType>(index)] : nothing;
}

bool boolean(const Value& object, const char* name, bool otherwise) {
    return asBool(member(object, name), otherwise);
}
int integer(const Value& object, const char* name, int otherwise) {
    return asInt(member(object, name), otherwise);
}
int64_t int64(const Value& object, const char* name, int64_t otherwise) {
    return asInt64(member(object, name), otherwise);
}
double number(const Value& object, const char* name, double otherwise) {
    return asNumber(member(object, name), otherwise);
}
std::string text(const Value& object, const char* name, std::string_view otherwise) {
    return asText(member(object, name), otherwise);
}
// For ids that come in either form: 17 and "17" both give "17". A fraction such as 1.5 is neither
// and gives the default of asText.
std::string textOrNumber(const Value& object, const char* name) {
    const Value& value = member(object, name);
    return value.IsInt64() ? std::to_string(value.GetInt64()) : asText(value);
}
const Value& array(const Value& object, const char* name) {
    return elements(member(object, name));
}

bool asBool(const Value& value, bool otherwise) {
    return value.IsBool() ? value.GetBool() : otherwise;
}
// Nothing is rounded or cut: 3.0 is stored as a double and 3000000000 doesn't fit, so both give
// `otherwise`.
int asInt(const Value& value, int otherwise) {
    return value.IsInt() ? value.GetInt() : otherwise;
}
int64_t asInt64(const Value& value, int64_t otherwise) {
    return value.IsInt64() ? value.GetInt64() : otherwise;
}
// Takes whole numbers too; beyond 2^53 they may lose their last digits.
double asNumber(const Value& value, double otherwise) {
    return value.IsNumber() ? value.GetDouble() : otherwise;
}
// Kept within a million either way, so that 1e300 doesn't overflow the float and sums of lengths
// stay finite.
float asLength(const Value& value, float otherwise) {
    return value.IsNumber() ? float(std::clamp(value.GetDouble(), -1e6, 1e6)) : otherwise;
}
std::string asText(const Value& value, std::string_view otherwise) {
    // The length is passed on because a JSON string may contain a zero character.
    return value.IsString() ? std::string(value.GetString(), value.GetStringLength())
                            : std::string(otherwise);
}
// An empty array lets callers loop without a check; RapidJSON asserts when something else is
// walked as an array.
const Value& elements(const Value& value) {
    return value.IsArray() ? value : noElements;
}

std::vector<int> ints(const Value& array) {
    std::vector<int> numbers;
    numbers.reserve(size(array));
    // An element that is no int still takes a place, so the indexes match those of the array.
    for (auto& value : array) numbers.push_back(asInt(value));
    return numbers;
}

std::string write(const Value& value) {
    rapidjson::StringBuffer buffer;
    Writer writer(buffer);
    value.Accept(writer);
    return {buffer.GetString(), buffer.GetSize()};
}

namespace {

Value textValue(std::string_view text, Pool& pool) {
    // Copies the text into the pool, so the caller's may go. An empty view may have a null
    // pointer, which RapidJSON doesn't accept.
    return {text.data() ? text.data() : "", static_cast<SizeType>(text.size()), pool};
}

template <class Items, class Convert>
Value listValue(const Items& items, Pool& pool, Convert convert) {
    Value list(rapidjson::kArrayType);
    // Reserved at once, so that PushBack needn't grow the list.
    list.Reserve(static_cast<SizeType>(items.size()), pool);
    for (auto& item : items) list.PushBack(convert(item), pool);
    return list;
}

void append(Document& document, const char* name, Value value) {
    // AddMember takes over the contents of `value`, which is why it comes by value. It doesn't
    // look for the name: adding one twice writes it twice.
    document.AddMember(textValue(name, document.GetAllocator()), value, document.GetAllocator());
}

}  // namespace

Object& Object::add(const char* name, double value) {
    // Stored as a double: 3 is written as 3.0, which asInt doesn't take for an int when it is read
    // back.
    append(document, name, Value(value));
    return *this;
}

Object& Object::add(const char* name, std::string_view value) {
    append(document, name, textValue(value, document.GetAllocator()));
    return *this;
}

Object& Object::add(const char* name, const std::vector<int>& values) {
    append(document, name,
           listValue(values, document.GetAllocator(), [](int value) { return Value(value); }));
    return *this;
}

Object& Object::add(const char* name, const std::vector<int64_t>& values) {
    append(document, name,
           listValue(values, document.GetAllocator(), [](int64_t value) { return Value(value); }));
    return *this;
}

Object& Object::add(const char* name, const std::vector<std::string>& values) {
    auto& pool = document.GetAllocator();
    append(document, name, listValue(values, pool, [&](auto& value) { return textValue(value, pool); }));
    return *this;
}

Object& Object::add(const char* name, const Value& value) {
    // A deep copy into this document's pool, since the contents of the original belong to another
    // one's.
    append(document, name, Value(value, document.GetAllocator()));
    return *this;
}

}  // namespace engine::json
