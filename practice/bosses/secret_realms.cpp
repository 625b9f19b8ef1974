// The secret realms: a journey to one of their maps costs an entry of the day, and entries can be bought.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/yewai_boss_vo2.h"
#include "gamecore/proto/new_boss.h"
#include "practice/bosses/boss_respawns.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Both maps are read with [], so a type that was not touched today simply counts as 0.
struct RealmEntries {
  std::map<int, int> used, bought;  // of today's, by type
};
/// What was paid for is there until it is used, also on another day.
struct PaidRealmEntries {
  std::map<int, int> left;
};

/// All rows of a type have the same entries and prices.
const YewaiBossVo2Row& termsOfRealm(int type) {
  // The first row of the type is enough. A type without rows, which a purchase request may name,
  // falls through to the refusal below.
  for (const YewaiBossVo2Row& row : gameconfig::yewaiBossVO2)
    if (row.type == type) return row;
  refuse(Error::noSuchRow);
}

p_yewai_boss2 realmBossState(Server& server, const YewaiBossVo2Row& row) {
  // A time of 0 means the boss is there now, so both the flag and the time sent come from this one
  // value.
  const int backAt = bossBackAt(server, row.boss_id);
  return {row.boss_id, static_cast<std::uint8_t>(row.type), backAt == 0, backAt};
}

/// Without its bosses.
p_new_boss realmEntries(Player& player, int type) {
  RealmEntries& entries = player.today<RealmEntries>();
  // The free part is cut off at 0 before the paid entries are added, so use of the free ones can
  // never eat into those. With 2 a day, 1 used and 3 paid for, 4 are left.
  const int left = std::max(termsOfRealm(type).day_times - entries.used[type], 0) +
                   player.kept<PaidRealmEntries>().left[type];
  return {static_cast<std::uint8_t>(type), static_cast<std::int16_t>(left), entries.bought[type]};
}

void listRealms(Player& player) {
  m_new_boss_list_toc list;
  for (const int type : {4, 5, 6}) {
    p_new_boss& realm = list.boss_list.emplace_back(realmEntries(player, type));
    for (const YewaiBossVo2Row& row : gameconfig::yewaiBossVO2)
      if (row.type == type) realm.boss_list.push_back(realmBossState(player.server, row));
  }
  player.send(list);
}

void buyRealmEntries(Player& player, const m_new_boss_buy_tos& ask) {
  // Of the numbers in `buy_times`, the first limits purchases per day and the third is the price
  // of one entry in gold.
  const auto terms = gameconfig::numbers(termsOfRealm(ask.type).buy_times);
  int& bought = player.today<RealmEntries>().bought[ask.type];
  // The request is held against what remains of the limit: with a limit of 5 and 3 bought, asking
  // for 3 is refused since only 2 remain. Payment comes before both counters, so a refusal there
  // leaves them as they were.
  require(ask.buy_times > 0 && ask.buy_times <= terms.at(0) - bought, "今日已购买最大次数");
  pay(player, {gold(terms.at(2) * ask.buy_times)});
  bought += ask.buy_times;
  player.kept<PaidRealmEntries>().left[ask.type] += ask.buy_times;
  player.send(m_new_boss_update_toc{realmEntries(player, ask.type)});
}

void useRealmEntry(Player& player, const Travelling& journey) {
  const YewaiBossVo2Row* row = gameconfig::realmBossOfMap[journey.mapId];
  // Maps that belong to no realm cost nothing here, nor does a move within the realm map the
  // player is already on.
  if (!row || (player.map && player.map->id == journey.mapId)) return;
  requireMapRules(player, row->mapId);
  require(player.server.serverDay() >= row->opendays, Error::notOpen);
  require(realmEntries(player, row->type).can_enter > 0, "今日剩余次数已用完");
  // Free entries go first, as they lapse with the day while paid ones stay. The check above makes
  // sure that a paid one is left when the free ones are gone.
  if (int& used = player.today<RealmEntries>().used[row->type]; used < row->day_times)
    ++used;
  else
    --player.kept<PaidRealmEntries>().left[row->type];
  player.send(m_new_boss_update_toc{realmEntries(player, row->type)});
}

void announceRealmBoss(Server& server, const BossChanged& boss) {
  for (const YewaiBossVo2Row& row : gameconfig::yewaiBossVO2) {
    if (row.boss_id != boss.typeId) continue;
    // The count of entries differs from player to player, so the message is built anew for each.
    // It carries just the boss that changed.
    for (Player* player : server.clients()) {
      p_new_boss realm = realmEntries(*player, row.type);
      realm.boss_list = {realmBossState(server, row)};
      player->send(m_new_boss_update_toc{realm});
    }
  }
}

const Answers secretRealms = {
    on(buyRealmEntries),
    when(useRealmEntry),
    when(announceRealmBoss),
    when([](Server&, const MapOpened& opened) {
      if (gameconfig::realmBossOfMap[opened.map.id]) opened.map.costsEntry = true;
    }),
    whenLoggedIn(listRealms),
    whenNewDay([](Player& player) {
      // Players who are not logged in get the list at their next login instead.
      if (player.loggedIn) listRealms(player);
    }),
};

}  // namespace
}  // namespace practice
