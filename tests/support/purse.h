// What a touch costs, for the check that nothing is spent whose price didn't stand on the screen.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace practice {
class Player;
}

/// Ingots and coins, bound and unbound together, and what lies in the bag.
struct Purse {
  explicit Purse(practice::Player&);
  std::int64_t ingots, coins;
  std::map<int, std::int64_t> items;  // by type
};

/// What has become fewer by an amount that none of these texts has, in figures or as 万: "600元宝". A single
/// item needs no figure.
std::vector<std::string> unshownPrices(const Purse& before, const Purse& after,
                                       const std::vector<std::string>& texts);
