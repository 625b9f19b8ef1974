// The rank races of a new server: for each, three places and then goals.
#pragma once
#include "gamecore/config/lookup.h"

struct PassionServiceRow {
  int id;
  int type;  // the race
  std::string_view name;
  std::string_view rewards;     // item id and count joined by |, the entries by commas
  std::string_view limitDesc;   // of the first row: what it takes to be among the first three
  int maxFetchNum, receiveNum;  // of a goal: its places, and those that are given away from the start
};

namespace gameconfig {
extern const Table<&PassionServiceRow::id> passion_service;
inline const ListBy<&PassionServiceRow::type> passionServiceOfRace{passion_service};
}  // namespace gameconfig
