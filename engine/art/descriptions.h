// The lines of data/art: `name kind WIDTHxHEIGHT word word key=value`. A name may hold `*` for any text and
// `?` for one character; an exact name wins over a pattern, a longer pattern over a shorter one.
#pragma once
#include <functional>

#include "engine/art/art.h"

namespace engine::art {

/// What a picture of digits holds unless its line says otherwise; there the size is that of one character.
constexpr std::string_view commonDigits = "0123456789:;";

/// Reads every text file of the folder `art` on the search paths again; done by itself on first use.
void readDescriptions();

/// Every line, with its name or pattern.
void eachDescription(const std::function<void(std::string_view name, const Description&)>&);

/// `*` stands for any text, also for none; `?` for one character.
bool matches(std::string_view pattern, std::string_view name);

}  // namespace engine::art
