// Fills texts, also those that came from outside: %s %d %i %u %lld %llu %lu %f %g %x %% with flags, width and
// precision. A missing argument gives nothing, an unknown mark ("50% off", "%n") stays as it stands, and each
// argument is shown as what it is, whatever letter asks for it.
#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

class FormatArgument {
public:
    FormatArgument(std::signed_integral auto value) : value(static_cast<long long>(value)) {}
    FormatArgument(std::unsigned_integral auto value) : value(static_cast<unsigned long long>(value)) {}
    FormatArgument(std::floating_point auto value) : value(static_cast<double>(value)) {}
    FormatArgument(const char* text) : value(std::string_view(text ? text : "")) {}
    FormatArgument(std::string_view text) : value(text) {}
    FormatArgument(const std::string& text) : value(std::string_view(text)) {}

    std::variant<long long, unsigned long long, double, std::string_view> value;
};

std::string formatWith(std::string_view pattern, std::initializer_list<FormatArgument> arguments);

template <class... Arguments>
std::string format(std::string_view pattern, const Arguments&... arguments) {
    return formatWith(pattern, {FormatArgument(arguments)...});
}

}  // namespace engine
