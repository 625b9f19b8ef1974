// Inner power: a training turns coins into as much experience, and every tenth level needs a breakthrough.
#include "gamecore/config/tables/neigong.h"
#include "gamecore/proto/neigong.h"
#include "practice/growth/growth.h"
#include "practice/items/item_use.h"
#include "practice/missions/mission.h"

namespace practice {
namespace {

// Keeps a level and experience for each of three characters. Training pays coins and passes the
// same number to addInnerExperience, which climbs level by level through setInnerPower until the
// experience runs out or a breakthrough is due. Items and gainInnerPower take the same path, for
// character 0 alone. The climb itself doesn't send the new state, so callers do that afterwards.
p_hero_neigong& innerPowerOf(Player& player, int heroSeq) {
  auto& all = player.kept<m_neigong_list_toc>().all_list;
  while (all.size() < kCharacters) all.push_back({.hero_seq = static_cast<std::uint8_t>(all.size())});
  return all.at(heroSeq);
}

void sendInnerPower(Player& player, int heroSeq) {
  const p_hero_neigong& power = innerPowerOf(player, heroSeq);
  player.send(m_neigong_info_toc{power.hero_seq, power.level, power.exp, power.is_level_up});
}

// Replaces the whole record, so experience falls to 0 and the breakthrough flag is cleared. A
// caller that wants to keep experience must write it back afterwards.
void setInnerPower(Player& player, std::uint8_t heroSeq, int level) {
  require(gameconfig::neigong[level] && heroSeq < kCharacters, Error::noSuchRow);
  innerPowerOf(player, heroSeq) = {.hero_seq = heroSeq, .level = level};
  reached(player, Deeds::neigong, level, heroSeq);
  refreshAttributes(player);
}

// Level 0 needs no breakthrough; levels 10, 20 and so on wait until is_level_up is set.
bool waitsForBreakthrough(const p_hero_neigong& power) {
  return power.level > 0 && power.level % 10 == 0 && !power.is_level_up;
}

/// What lies beyond a breakthrough is kept for after it.
void addInnerExperience(Player& player, std::uint8_t heroSeq, double experience) {
  p_hero_neigong& power = innerPowerOf(player, heroSeq);
  power.exp += experience;
  // Suppose level 9 needs 100 and 250 arrive: the level becomes 10 with 150 left, and the loop
  // stops there for the breakthrough. It also stops at the last level.
  while (!waitsForBreakthrough(power) && gameconfig::neigong[power.level + 1]) {
    const int needed = found(gameconfig::neigong[power.level]).next_exp;
    if (power.exp < needed) break;
    // Worked out before setInnerPower wipes the experience, and written back after it. The
    // reference stays valid, as the entry is assigned in place.
    const double left = power.exp - needed;
    setInnerPower(player, heroSeq, power.level + 1);
    power.exp = left;
  }
}

void trainInnerPower(Player& player, const m_neigong_levelup_tos& ask) {
  require(hasCharacter(player, ask.hero_seq), Error::badRequest);
  p_hero_neigong& power = innerPowerOf(player, ask.hero_seq);
  // Type 1 is the breakthrough, accepted only while one is due; ordinary training is accepted only
  // while none is.
  require(waitsForBreakthrough(power) == (ask.type == 1), Error::badRequest);
  if (ask.type == 1) {
    power.is_level_up = true;
    // Adding nothing still runs the loop, so experience kept from before the breakthrough can
    // raise the level at once.
    addInnerExperience(player, ask.hero_seq, 0);
    return sendInnerPower(player, ask.hero_seq);
  }
  // Checked before the payment, so no coins are taken at the highest level.
  require(gameconfig::neigong[power.level + 1], Error::highestLevel);
  // Both are copied now, because addInnerExperience changes the record that power refers to.
  const int cost = found(gameconfig::neigong[power.level]).add_exp_cost, level = power.level;
  pay(player, {anySilver(cost)});
  addInnerExperience(player, ask.hero_seq, cost);
  // A gained level needs the full state sent; otherwise the new experience is enough.
  if (power.level > level) return sendInnerPower(player, ask.hero_seq);
  player.send(m_neigong_exp_toc{ask.hero_seq, power.exp, true});
}

bool usesInnerPowerItem(Player& player, const m_item_use_tos& ask) {
  const p_goods* goods = inBag(player, ask.itemid);
  return goods && (goods->typeid_ == 1110031 || goods->typeid_ == 21000211);
}

void addInnerPower(Player& player, Attributes& sum) {
  sum.addRow(found(gameconfig::neigong[innerPowerOf(player, sum.heroSeq).level]));
}

const Answers innerPower = {
    on(trainInnerPower),
    onIf(
        usesInnerPowerItem,
        [](Player& player, const m_item_use_tos& ask) {
          // Comes before useUp, so that an item isn't spent when there is no level left to gain.
          require(innerPowerGrows(player), Error::highestLevel);
          // Widened to 64 bits before the multiplication, so a large usenum doesn't overflow an
          // int.
          gainInnerPower(player, std::int64_t{useUp(player, ask).reserveField} * ask.usenum);
        },
        refusedIn<m_item_use_toc>),
    on([](Player& player, const m_neigong_info_tos& ask) {
      require(hasCharacter(player, ask.hero_seq), Error::badRequest);
      sendInnerPower(player, ask.hero_seq);
    }),
    whenLoggedIn([](Player& player) {
      // Called for its side effect: it fills the list with all three characters before the list is
      // sent.
      innerPowerOf(player, 0);
      player.send(player.kept<m_neigong_list_toc>());
    }),
    when(addInnerPower),
    missionsMeasure(91, Deeds::neigong),
    forOwnVeteran([](Player& player) { setInnerPower(player, 0, 26); }),
    command("neigong LEVEL [HERO]",
            [](Player& player, const Words& words) {
              const auto heroSeq = static_cast<std::uint8_t>(words.number(1, 0));
              setInnerPower(player, heroSeq, words.number(0));
              sendInnerPower(player, heroSeq);
            }),
};

}  // namespace

// Looks only for a next row, so a role waiting for its breakthrough still counts as growing and
// its experience is kept.
bool innerPowerGrows(Player& player) { return gameconfig::neigong[innerPowerOf(player, 0).level + 1]; }

void gainInnerPower(Player& player, std::int64_t experience) {
  addInnerExperience(player, 0, static_cast<double>(experience));
  sendInnerPower(player, 0);
}

}  // namespace practice
