// The lines of data/art: `name kind WIDTHxHEIGHT word word key=value`. A name may hold `*` for any text; an
// exact name wins over a pattern, a longer pattern over a shorter one.
#pragma once
#include "engine/art/art.h"

namespace engine::art {

/// Reads every text file of the folder `art` on the search paths again; done by itself on first use.
void readDescriptions();

/// `*` stands for any text, also for none.
bool matches(std::string_view pattern, std::string_view name);

}  // namespace engine::art
