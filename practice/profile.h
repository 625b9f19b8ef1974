// Who a new character is. Features add their own state in `whenCreated`, `forVeteran` and `forCompanion`.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace practice {

class Player;

struct Profile {
  bool veteran = false;  // rich, of a high level, with every system open
  bool newborn = false;  // of level 1 and unarmed, in the first village: what the role window makes
  std::string name = "叶长风";
  int sex = 1, category = 1;
  // Where these are empty, they are what a newcomer or the veteran has.
  std::optional<int> level, grade, vip;
  std::optional<std::int64_t> gold, boundGold, silver, boundSilver;
  struct Item {
    int typeId = 0, num = 1;
  };
  std::vector<Item> items;  // in addition
  std::optional<int> mapId;
};

/// Rows of birth: of the first village, and of the camp, whose characters begin high enough to see most of
/// the game.
inline constexpr int kVillageBirth = 1, kBirth = 2;
/// By this day of the server every system that waits for a day is open.
inline constexpr int kVeteranServerDay = 20;

/// Raised before `forVeteran`, for what other features build on: the heroes.
struct BecomingVeteran {
  bool companion = false;
};

/// Fills the empty character of a stand-in; see Server::createCharacter.
void beginCharacter(Player&, const Profile&, bool companion);

}  // namespace practice
