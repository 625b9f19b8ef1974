// What a player owns, to compare one course of events with another.
#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <string>

namespace practice {
class Player;
}

/// Money, experience, points and items by name, wherever they lie: in the bag, in letters, on the body.
using Fortune = std::map<std::string, std::int64_t>;

Fortune fortuneOf(practice::Player&);
/// "gold -200, item 1110041 +3"; empty when there is no difference but in what is left out.
std::string changeBetween(const Fortune& before, const Fortune& after,
                          const std::set<std::string>& leftOut = {});

/// To and from one line of text, for another process.
std::string write(const Fortune&);
Fortune readFortune(std::string_view line);
