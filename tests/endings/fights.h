// Everything that is fought or played on a map of its own and pays: the way there, and the deed that earns
// it.
#pragma once
#include <set>

#include "tests/support/whole_client.h"

struct Fight {
  using Step = std::function<void(WholeClient&)>;

  std::string name;   // of the test: letters, digits and underscores
  std::string rules;  // its file in practice/
  Step enter;
  Step win = {};                // without it the player strikes down whoever stands against him
  std::vector<int> items = {};  // what entering takes
  /// What also comes from elsewhere meanwhile, and so is not compared.
  std::set<std::string> besides = {};
};

inline void PrintTo(const Fight& fight, std::ostream* out) { *out << fight.name; }

/// One instance of each kind and each timed activity, as the tables have them, and what is entered in a way
/// of its own.
std::vector<Fight> allFights();
