// Reads numbers with a fraction. The standard library has that only on the newest phones.
#pragma once
#include <charconv>
#include <string_view>

/// As std::from_chars reads a number at the start of a text, but never "inf" or "nan".
std::from_chars_result readFraction(std::string_view text, double& value);
std::from_chars_result readFraction(std::string_view text, float& value);
