// Where the client's random number generators get their seeds.
#pragma once
#include <optional>
#include <random>

/// Set before the client starts, it makes a run repeat itself.
inline std::optional<unsigned> fixedSeed;

inline unsigned freshSeed() { return fixedSeed ? *fixedSeed : std::random_device()(); }
