// What the server does for newcomers: it trains them, lets their monsters drop equipment, lends them a hero
// for a while, and on a command it takes over.
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/birth.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/hero2_notice.h"
#include "gamecore/proto/newcomer_skip.h"
#include "practice/items/loot.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"
#include "practice/skills/followers.h"

namespace practice {
namespace {

constexpr int kTrialMissions[] = {100009, 90000020};  // the hero comes at their hand-in
constexpr int kTrialSeconds = 180;

constexpr int kFirstSlot = 101, kLastSlot = 110, kKillsAPiece = 4;

/// The plainest piece of the highest level that the player may wear there; null when there is none.
const ItemVoRow* plainPieceFor(Player& player, int slot) {
  const ItemVoRow* chosen = nullptr;
  const auto rank = [](const ItemVoRow& row) { return std::pair(row.levelNeed, -row.combatPower); };
  for (const ItemVoRow& row : gameconfig::itemVO) {
    const bool fits = row.kind == slot && row.category_limit == player.category() &&
                      (row.sex == 0 || row.sex == player.sex()) && row.levelNeed <= player.level() &&
                      row.gradeNeed == 0;
    if (fits && (!chosen || rank(row) > rank(*chosen))) chosen = &row;
  }
  return chosen;
}

/// What would strengthen the player most; 0 for nothing.
int mostWantedPiece(Player& player) {
  int wanted = 0, bestGain = 0;
  for (int slot = kFirstSlot; slot <= kLastSlot; ++slot) {
    const ItemVoRow* piece = plainPieceFor(player, slot);
    if (!piece) continue;
    int gain = piece->combatPower;
    for (const p_goods& one : worn(player))
      if (one.loadposition == slot) gain -= found(gameconfig::itemVO[one.typeid_]).combatPower;
    if (gain <= bestGain) continue;
    wanted = piece->typeid_;
    bestGain = gain;
  }
  return wanted;
}

/// The monsters of the main missions dress whoever hunts them.
void dropEquipment(Player& player, const Killed& kill) {
  const p_mission_listener* hunt = mainHunt(player);
  if (!hunt || hunt->current_num % kKillsAPiece != 2) return;
  if (hunt->value != kill.monster.info.typeid_ && hunt->value != kill.map.id) return;
  if (const int piece = mostWantedPiece(player))
    dropFor(kill.map, player, {.num = 1, .goodstypeid = piece}, cellOf(kill.monster.info.pos));
}

/// Each main mission leaves its mark, so that a beginner's fights stay short.
void addTraining(Player& player, Attributes& sum) {
  constexpr int mainMission = 1;
  const auto done = static_cast<int>(std::ranges::count_if(gameconfig::mission, [&](const MissionRow& row) {
    return row.type == mainMission && total(player, Deeds::finishedMission, row.id) > 0;
  }));
  if (done > 0) sum.add({.max_hp = 60 * done, .min_attack = 30 * done, .max_attack = 40 * done});
}

/// The first city that a villager sees becomes his home.
void settleInCity(Player& player) {
  p_role_pos& pos = player.role().pos;
  if (pos.map_id == MapId::tradeCity &&
      pos.back_home_map_id == found(gameconfig::birth[kVillageBirth]).home_map_id)
    pos.back_home_map_id = MapId::tradeCity;
}

struct HeroOnTrial {
  std::int32_t until = 0;  // 0: none is lent
  p_hero hero;
};

/// The character's own heroes stay as they are.
void lendHero(Player& player, int seconds) {
  if (!player.kept<Heroes>().list.empty()) return;
  const std::uint8_t category = player.category() == 1 ? 2 : 1, sex = 2;
  const p_hero hero{.base = {.hero_seq = 1,
                             .hero_id = player.server.characters.newId(),
                             .category = category,
                             .sex = sex,
                             .is_faker = true,
                             .hero_name = "体验英雄",
                             .skin = {.skinid = 1,
                                      .weapon = 1010005 + category * 1000,
                                      .clothes = 1020005 + category * 1000}},
                    .fight = player.role().fight};
  player.kept<HeroOnTrial>() = {player.now() + seconds, hero};
  player.send(m_hero_add_toc{.result = hero});
  player.send(m_hero2_notice_toc{.type = 1, .category = category, .sex = sex});
}

void followOnTrial(Player& player, Retinue& retinue) {
  const HeroOnTrial& trial = player.kept<HeroOnTrial>();
  if (trial.until != 0 && player.kept<Heroes>().list.empty()) retinue.lentHeroes.push_back(trial.hero);
}

/// The reply to the login lists only the character's own heroes.
void bringHeroOnTrial(Player& player) {
  const HeroOnTrial& trial = player.kept<HeroOnTrial>();
  if (trial.until != 0 && player.kept<Heroes>().list.empty())
    player.send(m_hero_add_toc{.result = trial.hero});
}

void endTrialInTime(Player& player) {
  HeroOnTrial& trial = player.kept<HeroOnTrial>();
  if (trial.until == 0 || player.now() < trial.until) return;
  trial = {};
  player.send(m_hero2_notice_toc{.type = 0});
}

void endNewcomerPlay(Player& player) { player.send(m_newcomer_skip_toc{.status = 1}); }

const Answers newcomer = {
    when(dropEquipment),
    when(addTraining),
    when(followOnTrial),
    whenLoggedIn(bringHeroOnTrial),
    everySecond(endTrialInTime),
    whenEntered(settleInCity),
    whenDid(Deeds::finishedMission,
            [](Player& player, const Deed& deed) {
              refreshAttributes(player);
              if (std::ranges::count(kTrialMissions, deed.id)) lendHero(player, kTrialSeconds);
            }),
    on([](Player& player, const m_newcomer_skip_tos&) { endNewcomerPlay(player); }),
    command("trial-hero [SECONDS]",
            [](Player& player, const Words& words) { lendHero(player, words.number(0, kTrialSeconds)); }),
    command("newcomer-lock [SECONDS]",
            [](Player& player, const Words& words) {
              player.send(m_newcomer_skip_toc{.status = 0});
              player.after(words.number(0, 10), endNewcomerPlay);
            }),
};

}  // namespace
}  // namespace practice
