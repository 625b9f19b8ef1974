// Bodies of messages that are well formed, but hold what no sound server would say.
#pragma once
#include <random>
#include <span>
#include <string>

#include "gamecore/proto/catalogue.h"

struct Oddity {
  enum class Values { zero, one, negative, huge, unknown, mixed };
  enum class Lists { empty, single, longOnes, unequal };

  const char* name;
  Values values;
  Lists lists;
  bool refusal = false;        // else the fields that report success do, so that the rest is read
  const char* manyTimes = "";  // what the texts hold again and again, 60 kB in all; "": short texts
};
std::span<const Oddity> allOddities();

std::string oddBody(const StructInfo& message, const Oddity&, std::mt19937& dice);
/// A sound body with a few of its values made odd, and a few of its lists shorter or longer.
std::string spoiledBody(const StructInfo& message, std::string_view sound, std::mt19937& dice);
