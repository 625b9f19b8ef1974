// Who follows a player over the maps and joins his fights: his heroes, a summoned pet, the war god on duty.
// They are not among the map's monsters, which instances count. Only his own heroes can be hurt: see
// hero_health.h.
#pragma once
#include "gamecore/proto/hero.h"
#include "practice/skills/targets.h"

namespace practice {

constexpr std::uint8_t kWarGod = 4, kHero = 6;  // kinds of fighters

/// Event of a player: features add who follows him now, beside his own heroes.
struct Retinue {
  struct Creature {
    int typeId;
    int attack;
  };
  std::vector<Creature> creatures;
  std::vector<p_hero> lentHeroes;
};

/// Makes the map show the player's followers as they are now. It does so by itself within a second.
void gatherFollowers(Player&);
/// Nothing for one who is not on the master's map.
std::optional<p_pos> placeOfFollower(Player& master, double id);
/// For a few seconds they strike this one, and then whatever else fights their master.
void setFollowersOn(Player&, const Target&);

}  // namespace practice
