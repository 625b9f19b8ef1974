// Inner power: a training turns coins into as much experience, and every tenth level needs a breakthrough.
#include "gamecore/config/tables/neigong.h"
#include "gamecore/proto/neigong.h"
#include "practice/growth/growth.h"
#include "practice/items/item_use.h"
#include "practice/missions/mission.h"

namespace practice {
namespace {

p_hero_neigong& innerPowerOf(Player& player, int heroSeq) {
  auto& all = player.kept<m_neigong_list_toc>().all_list;
  while (all.size() < kCharacters) all.push_back({.hero_seq = static_cast<std::uint8_t>(all.size())});
  return all.at(heroSeq);
}

void sendInnerPower(Player& player, int heroSeq) {
  const p_hero_neigong& power = innerPowerOf(player, heroSeq);
  player.send(m_neigong_info_toc{power.hero_seq, power.level, power.exp, power.is_level_up});
}

void setInnerPower(Player& player, std::uint8_t heroSeq, int level) {
  require(gameconfig::neigong[level] && heroSeq < kCharacters, Error::noSuchRow);
  innerPowerOf(player, heroSeq) = {.hero_seq = heroSeq, .level = level};
  sendInnerPower(player, heroSeq);
  reached(player, Deeds::neigong, level, heroSeq);
  refreshAttributes(player);
}

void trainInnerPower(Player& player, const m_neigong_levelup_tos& ask) {
  require(hasCharacter(player, ask.hero_seq), Error::badRequest);
  p_hero_neigong& power = innerPowerOf(player, ask.hero_seq);
  const bool breakthrough = power.level > 0 && power.level % 10 == 0 && !power.is_level_up;
  require(breakthrough == (ask.type == 1), Error::badRequest);
  if (breakthrough) {
    power.is_level_up = true;
    return sendInnerPower(player, ask.hero_seq);
  }
  require(gameconfig::neigong[power.level + 1], Error::highestLevel);
  const NeigongRow& row = found(gameconfig::neigong[power.level]);
  pay(player, {anySilver(row.add_exp_cost)});
  power.exp += row.add_exp_cost;
  if (power.exp >= row.next_exp) return setInnerPower(player, ask.hero_seq, power.level + 1);
  player.send(m_neigong_exp_toc{ask.hero_seq, power.exp, true});
}

bool usesInnerPowerItem(Player& player, const m_item_use_tos& ask) {
  const p_goods* goods = inBag(player, ask.itemid);
  return goods && (goods->typeid_ == 1110031 || goods->typeid_ == 21000211);
}

void addInnerPower(Player& player, Attributes& sum) {
  const NeigongRow& row = found(gameconfig::neigong[innerPowerOf(player, sum.heroSeq).level]);
  const int attack = sum.category == 1 ? row.max_attack : sum.category == 2 ? row.max_magic : row.max_daoshu;
  p_role_fight more{.max_hp = row.hp[sum.category], .max_attack = attack};
  more.max_neigong = row.neigong[sum.category];
  more.combat_power = row.combat_power;
  sum.add(more);
}

const Answers innerPower = {
    on(trainInnerPower),
    onIf(
        usesInnerPowerItem,
        [](Player& player, const m_item_use_tos& ask) {
          gainInnerPower(player, std::int64_t{useUp(player, ask).reserveField} * ask.usenum);
        },
        refusedIn<m_item_use_toc>),
    on([](Player& player, const m_neigong_info_tos& ask) {
      require(hasCharacter(player, ask.hero_seq), Error::badRequest);
      sendInnerPower(player, ask.hero_seq);
    }),
    whenLoggedIn([](Player& player) {
      innerPowerOf(player, 0);
      player.send(player.kept<m_neigong_list_toc>());
    }),
    when(addInnerPower),
    missionsMeasure(91, Deeds::neigong),
    forOwnVeteran([](Player& player) { setInnerPower(player, 0, 26); }),
    command("neigong LEVEL [HERO]",
            [](Player& player, const Words& words) {
              setInnerPower(player, static_cast<std::uint8_t>(words.number(1, 0)), words.number(0));
            }),
};

}  // namespace

void gainInnerPower(Player& player, std::int64_t experience) {
  p_hero_neigong& power = innerPowerOf(player, 0);
  int level = power.level;
  bool mayPass = power.is_level_up;
  double exp = power.exp + static_cast<double>(experience);
  const auto needed = [&level] { return static_cast<double>(found(gameconfig::neigong[level]).next_exp); };
  while (exp >= needed() && gameconfig::neigong[level + 1] && (level == 0 || level % 10 != 0 || mayPass)) {
    exp -= needed();
    ++level;
    mayPass = false;
  }
  if (level != power.level) setInnerPower(player, 0, level);
  power.exp = std::min(exp, needed());
  sendInnerPower(player, 0);
}

}  // namespace practice
