// The daily instances: entering, killing, claiming, sweeping and leaving.
#include "practice/instances/copies.h"

#include <algorithm>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/config/tables/yueka_boss.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/util/strings.h"
#include "practice/hud/icons.h"
#include "practice/missions/mission.h"

namespace practice {
namespace {

// Takes a player through an instance, from the entry to the reward. `useEntry` checks, charges and
// counts the entry, and `OpenEntries` holds its cost until the run is decided. Clearing the last
// map raises the deed `clearedInstance`, which drops that cost through `endRun`; a lost run ends
// in `returnEntry`, which gives cost and entry back. A sweep takes the same path without opening a
// map. Counts reach the client through `copyProgress`, and features that count their own tries
// call `payForRun` directly.
constexpr int kNoEntriesLeft = 342009;
constexpr int kMonthCardBoss = 9, kPrivilegeBoss = 14;  // copyType
constexpr int kGuards = 6;                              // in an instance without a boss
constexpr int kAxe = 20000790;
constexpr int kFestiveSweep = 5;  // times the reward, for a sweep during a celebration
constexpr const char* kCopyReward = "copyReward";

// Belongs to one day, so a fresh day starts with empty maps. `made` only falls when a lost run is
// returned, while `used` also falls as time brings entries back.
struct CopyEntries {
  std::map<int, int> made;       // in the whole day, by map
  std::map<int, int> used;       // of them, those that haven't come back
  std::map<int, int> recoverAt;  // when the next of them comes back
};
// Kept across days, unlike the entries. Times that have passed stay in the map, so whoever reads
// one must compare it with the present.
struct CopyCooldowns {
  std::map<int, int> bossBackAt;
};
struct CopyRun {
  bool cleared = false;
};
/// What the runs have cost that aren't decided yet, by their first maps.
struct OpenEntries {
  std::map<int, Things> costs;
  std::set<int> uncounted;  // not by useEntry: a team may fight on the map of a daily instance
};

/// The first section of a temple counts like an instance.
int entriesADay(int mapId) {
  // The cap keeps the number within the 16 bits that `copyProgress` writes it into.
  const auto* row = gameconfig::everyDayFBVO[mapId];
  return row ? std::min(row->freeNum, 9999) : 1;
}

void sendCopyProgress(Player& player) {
  m_copy_progress_toc reply;
  for (const auto& row : gameconfig::everyDayFBVO)
    reply.enter_list.push_back(copyProgress(player, row.mapId));
  for (const auto& row : gameconfig::shendian)
    if (row.section_id == 1) reply.enter_list.push_back(copyProgress(player, row.map));
  player.send(reply);
}

/// The bosses that come with a card are back the next day.
bool isCardBoss(const EveryDayFbVoRow& row) {
  return row.copyType == kMonthCardBoss || row.copyType == kPrivilegeBoss;
}

void sendCopyCooldowns(Player& player) {
  m_copy_cdfb_toc reply;
  // The list is flat: a map's id, then its time, then the next id.
  for (const auto& [map, time] : player.kept<CopyCooldowns>().bossBackAt)
    reply.cd_list.insert(reply.cd_list.end(), {map, time});
  // A card boss has no stored time for a used-up entry. It is listed until the coming midnight,
  // once no entry remains.
  for (const EveryDayFbVoRow& row : gameconfig::everyDayFBVO)
    if (isCardBoss(row) && copyProgress(player, row.mapId).remain_times <= 0)
      reply.cd_list.insert(reply.cd_list.end(), {row.mapId, midnight(player.now()) + kDay});
  player.send(reply);
}

void recoverEntries(Player& player) {
  CopyEntries& entries = player.today<CopyEntries>();
  for (auto& [map, time] : entries.recoverAt) {
    // 0 means that no clock runs for this map. The value is kept instead of erased because the
    // loop is still walking the container.
    if (time == 0 || time > player.now()) continue;
    // The next time counts from the last due time, not from now, so a late call doesn't shift the
    // schedule. With an interval of 1800 and two entries used, the one due at 12:30 leaves one
    // used, due at 13:00; then the clock stops at 0. One call returns one entry a map. `at` finds
    // the row because `useEntry` starts a clock only where there is one.
    time = --entries.used[map] > 0 ? time + gameconfig::everyDayFBVO.at(map).recoverInterval : 0;
    player.send(m_copy_update_toc{copyProgress(player, map)});
  }
}

/// The temple's sections are one run, which is entered by the first.
int entranceOf(int mapId) {
  while (gameconfig::shendian[mapId] && gameconfig::shendian[mapId]->section_id > 1) --mapId;
  // Sections must have consecutive map ids for this: from section 3 it steps back twice. A map
  // outside the temple comes back unchanged.
  return mapId;
}
// A map outside the temple is its own goal. Within it, the goal is the section whose next id has
// no row, so the last section's id must be followed by a gap.
bool isGoal(int mapId) { return !gameconfig::shendian[mapId] || !gameconfig::shendian[mapId + 1]; }

// The cell holds an item and its amount. Any other number of values means that the entry is free.
Things ticketOf(int mapId) {
  const auto ticket = gameconfig::numbers(gameconfig::mapServerVO.at(mapId).enter_cost_item);
  return ticket.size() == 2 ? Things{item(static_cast<int>(ticket[0]), ticket[1])} : Things{};
}

Things copyReward(const EveryDayFbVoRow& row, int multiple = 1) {
  Things reward = {experience(row.award_exp)};
  const auto ids = gameconfig::numbers(row.award_item);
  // The item is optional, and without one the reward is the experience alone.
  if (row.award_itemNum > 0 && !ids.empty())
    reward.push_back(item(static_cast<int>(ids[0]), row.award_itemNum));
  return times(reward, multiple);
}

void returnEntry(Player& player, const RunLost& run) {
  const int mapId = entranceOf(run.mapId);
  OpenEntries& open = player.kept<OpenEntries>();
  // Taking the cost out of the map, rather than reading it, makes a second loss of the same run
  // return nothing. Nothing is found either when the run has already ended.
  const auto entry = open.costs.extract(mapId);
  if (!entry) return;
  give(player, entry.mapped());
  // The mark isn't removed here. It means nothing without a cost, and the next payment for this
  // map sets it anew.
  const bool isCounted = !open.uncounted.contains(mapId);
  if (isCounted) {
    CopyEntries& entries = player.today<CopyEntries>();  // an entry of yesterday's is counted below 0
    --entries.made[mapId];
    // With nothing used there is nothing to wait for, so the clock goes too. If others are still
    // used, it runs on for them.
    if (--entries.used[mapId] == 0) entries.recoverAt.erase(mapId);
  }
  // Comes after the refund, so that a feature with its own count can lower it. `isCounted` tells
  // it whether the count above was already put right.
  happen(player, EntryReturned{mapId, isCounted});
}

struct Multiple {
  int factor = 1;
  Things cost;
};
bool celebrates(Player& player) { return isIconOn(player, ActIconConstant::QING_DIAN); }

Multiple multipleOf(Player& player, const EveryDayFbVoRow& row, int rewardType) {
  // A plain claim costs nothing extra and needs no offer in the tables.
  if (rewardType <= 1) return {};
  // The request names the multiple that its button shows. Not every window offers that of a celebration.
  for (const std::string_view cell : {row.muti_gold, row.jieri_muti_gold}) {
    // Of the three numbers, the first is the multiple and the last the gold. A cell of 2, 5 and 50
    // answers type 2 with twice the reward for 50 gold. The celebration's cell is skipped outside
    // a celebration.
    const auto offer = gameconfig::numbers(cell);
    if (offer.size() == 3 && offer[0] == rewardType && (cell == row.muti_gold || celebrates(player)))
      return {rewardType, {anyGold(offer[2])}};
  }
  // Reached when no offer names the multiple. It must not return, since there is no value to give
  // back.
  refuse(Error::badRequest);
}

void requireCardFor(Player& player, const EveryDayFbVoRow& row) {
  require(row.copyType != kMonthCardBoss || player.role().attr.yueka_vip > 0, "月卡会员才能进入该地图!");
  // Its own page offers it to whoever has a month card.
  require(
      row.copyType != kPrivilegeBoss || player.role().attr.tequan_vip > 0 || player.role().attr.yueka_vip > 0,
      "开通至尊特权才能进入该地图!");
}

/// That of the cards grows with the player's rebirths and has a strength for each month card. 0: none.
int bossOf(Player& player, const EveryDayFbVoRow& row) {
  if (row.copyType != kPrivilegeBoss) return row.monster1;
  const YuekaBossRow* ofGrade = gameconfig::yueka_boss[player.grade()];
  // Not every grade needs a row of its own: the row one grade lower may stand in. If that is
  // missing too, the list stays empty and the map's own boss is used.
  if (!ofGrade) ofGrade = gameconfig::yueka_boss[player.grade() - 1];
  const auto bosses = gameconfig::numbers(ofGrade ? ofGrade->boss_id : "");
  // Who has only the privilege has 0 here and fights the first boss. Of three bosses, a value of 2
  // picks the second, and 5 is held to the third.
  const int card = std::max<int>(player.role().attr.yueka_vip, 1);
  return bosses.empty() ? row.monster1
                        : static_cast<int>(bosses[std::min<std::size_t>(card, bosses.size()) - 1]);
}

// Opens the map, takes the entry, fills the map and only then sends the player in. `onEnter`
// reports the kills as the count minus the living, so the monsters must stand before he arrives.
void enterCopy(Player& player, const m_copy_enter_tos& ask) {
  const EveryDayFbVoRow& row = found(gameconfig::everyDayFBVO[ask.map_id], Error::noSuchMap);
  const int boss = bossOf(player, row);
  const int type = boss ? boss : monsterOfLevel(gameconfig::mapServerVO.at(row.mapId).enter_min_level);
  const int count = boss ? 1 : kGuards;
  // The callback outlives this call, so it copies the type and the count. The row may be held by
  // reference because it belongs to the configuration tables.
  Map& map = openTimedInstance(player, row.mapId, [type, count, &row](Player& entrant) {
    Map& map = *entrant.map;
    entrant.send(m_copy_enter_toc{.map_id = map.id,
                                  .remain_time = map.endTime - entrant.now(),
                                  .monster_list = {type, count, count - map.monstersAlive()}});
    // He has come back to a cleared map whose reward no longer waits, so the client is told again
    // that it was collected.
    if (map.state<CopyRun>().cleared && !waiting(entrant, kCopyReward))
      entrant.send(m_copy_reward_toc{.copy_type = static_cast<std::uint8_t>(row.copyType)});
  });
  // Throws if a rule, the entries or the payment fail, and then nothing is spawned and he stays
  // where he is.
  useEntry(player, row.mapId);
  const p_pos start = arrivalOn(row.mapId);
  // Two rows of three, two tiles apart. Number 4 stands at 4 across and 5 up from the arrival
  // point; a lone boss stands at 2 and 3.
  for (int i = 0; i < count; ++i)
    map.spawn(type, {start.tx + 2 + i % 3 * 2, start.ty - 3 - i / 3 * 2}, false);
  map.onKill = [](Player& killer, Monster& monster) {
    killer.send(m_copy_monster_toc{monster.info.typeid_});
  };
  map.onCleared = [&row](Player& killer) {
    constexpr int mountMap = 640010, godStone = 3;  // have no claim button
    killer.map->state<CopyRun>().cleared = true;
    // Ends the run through the handler below, so from here on losing the map no longer returns the
    // entry.
    did(killer, Deeds::clearedInstance, 1, row.mapId);
    // The single reward is set aside here. The multiple is chosen and paid for at the claim.
    earn(killer, {kCopyReward, copyReward(row), row.mapId, 0, row.mapId});
    if (row.mapId == mountMap || row.copyType == godStone) collect(killer, kCopyReward, row.mapId);
    if (row.cdInterval == 0) return;
    // The cooldown starts with the kill and not with the entry, so a run that fails leaves none.
    killer.kept<CopyCooldowns>().bossBackAt[row.mapId] = killer.now() + row.cdInterval;
    sendCopyCooldowns(killer);
  };
  sendTo(player, map);
}

void claimCopy(Player& player, const m_copy_reward_tos& ask) {
  // The request names no map. The claim is for the instance he stands in, so it must come before
  // he leaves.
  const EveryDayFbVoRow& row = found(gameconfig::everyDayFBVO[found(player.map, Error::badRequest).id]);
  const Multiple multiple = multipleOf(player, row, ask.reward_type);
  // A single claim is open to everyone; the VIP level is asked only for a multiple.
  require(multiple.factor == 1 || player.vip() >= row.muti_vip, Error::notOpen);
  collect(player, kCopyReward, row.mapId, multiple.factor, multiple.cost);
}

void sweepCopy(Player& player, const m_copy_sweep_tos& ask) {
  const EveryDayFbVoRow& row = found(gameconfig::everyDayFBVO[ask.map_id]);
  requireLevel(player, row.sweepLevel);
  Multiple multiple = multipleOf(player, row, ask.reward_type);
  const bool festive = celebrates(player) && row.jieri_weituo_gold > 0;
  // A celebration raises a smaller multiple but doesn't add to a larger one: 2 becomes 5, and 10
  // stays 10.
  if (festive) multiple.factor = std::max(multiple.factor, kFestiveSweep);
  if (player.role().attr.yueka_vip == 0)
    multiple.cost.push_back(anyGold(festive ? row.jieri_weituo_gold : row.weituo_gold));
  // The two cards spare different parts of the price: the month card the gold, the privilege the
  // axes. With both, only the multiple and the map's ticket are left to pay.
  if (player.role().attr.tequan_vip == 0) multiple.cost.push_back(item(kAxe, row.weituo_item));
  const Things reward = copyReward(row, multiple.factor);
  // Must come before `useEntry`, or a full bag would cost the entry and the payment without giving
  // the reward.
  require(hasRoom(player, reward), Error::bagFull);
  useEntry(player, row.mapId, multiple.cost);
  give(player, reward);
  // Also closes the run that `useEntry` has just opened. Without it the cost would stay recorded
  // as returnable after the reward was given.
  did(player, Deeds::clearedInstance, 1, row.mapId);
  player.send(m_copy_sweep_toc{.action_type = ask.action_type,
                               .muti_times = static_cast<std::uint8_t>(multiple.factor),
                               .map_id = row.mapId,
                               .exp = row.award_exp * multiple.factor});
}

const Answers dailyInstances = {
    on([](Player& player, const m_copy_progress_tos&) { sendCopyProgress(player); }),
    on([](Player& player, const m_copy_cdfb_tos&) { sendCopyCooldowns(player); }),
    on(enterCopy),
    on(claimCopy, refusedIn<m_copy_reward_toc>),
    on(sweepCopy),
    on([](Player& player, const m_copy_quit_tos&) {
      // Answers first, because after `sendBack` the current map would no longer be the instance.
      player.send(m_copy_quit_toc{.map_id = found(player.map, Error::badRequest).id});
      sendBack(player);
    }),
    whenCollected(kCopyReward,
                  [](Player& player, const Collected& reward) {
                    const auto type = gameconfig::everyDayFBVO.at(reward.earned.id).copyType;
                    player.send(m_copy_reward_toc{.copy_type = static_cast<std::uint8_t>(type)});
                    // Nothing keeps him there any longer.
                    if (player.map && player.map->id == reward.earned.id) player.map->endIn(10);
                  }),
    when(returnEntry),
    // Who has left by the door has had his run.
    whenEntered([](Player& player) {
      // Going on to another section keeps the run, since its entrance is the same. Costs recorded
      // for other entrances are dropped and can't come back any more.
      const int run = entranceOf(player.map->id);
      std::erase_if(player.kept<OpenEntries>().costs, [run](auto& entry) { return entry.first != run; });
    }),
    whenDid(Deeds::clearedInstance,
            [](Player& player, const Deed& deed) {
              // Clearing a section in the middle leaves the run open, so losing a later one still
              // returns the entry.
              if (isGoal(deed.id)) endRun(player, entranceOf(deed.id));
            }),
    everySecond(recoverEntries),
    whenNewDay([](Player& player) {
      if (player.loggedIn) sendCopyProgress(player);
    }),
    missionsCount(42, Deeds::clearedInstance, OfTarget::yes),
    missionsCountToday(114, Deeds::clearedInstance, OfTarget::yes),
};

}  // namespace

// Reads without creating rows, so asking about a map leaves the day's counts as they were.
p_copy_progress copyProgress(Player& player, int mapId) {
  const CopyEntries& entries = player.today<CopyEntries>();
  const auto of = [mapId](const std::map<int, int>& byMap) {
    return byMap.contains(mapId) ? byMap.at(mapId) : 0;
  };
  const auto* row = gameconfig::everyDayFBVO[mapId];
  // `used` may be below 0 after a run of yesterday was returned today, and must not show as extra
  // entries.
  const int used = std::max(of(entries.used), 0),
            more = row ? std::min(row->max_times, 9999) - of(entries.made) : 1;
  // Both limits apply. With 2 free entries, at most 5 a day, 5 made and 1 used, one would be free,
  // but the day's limit leaves 0. The clock is then hidden as well, since waiting would bring
  // nothing.
  return {.map_id = mapId,
          .enter_times = static_cast<std::int16_t>(used),
          .remain_times = static_cast<std::int16_t>(std::min(entriesADay(mapId) - used, more)),
          .recover_time = more > 0 ? of(entries.recoverAt) : 0};
}

void requireMapRules(Player& player, int mapId) {
  const MapServerVoRow& rules = found(gameconfig::mapServerVO[mapId], Error::noSuchMap);
  requireLevel(player, rules.enter_min_level);
  require(player.grade() >= rules.enter_min_grade, Error::grade, rules.enter_min_grade);
  require(player.vip() >= rules.enter_super_vip_level, "VIP等级不足");
}

// The payment comes first: if it is refused, no run is recorded. A new payment for the same map
// replaces the cost of the one before.
void payForRun(Player& player, int mapId, const Things& cost) {
  pay(player, cost);
  OpenEntries& open = player.kept<OpenEntries>();
  open.costs[mapId] = cost;
  open.uncounted.insert(mapId);
}

void endRun(Player& player, int mapId) { player.kept<OpenEntries>().costs.erase(mapId); }

// All checks come before the payment, and the counts change only after it, so a refusal at any
// step leaves the player as he was. The map may have no row among the daily instances, as a
// temple's first section has none to need; then the day and card rules are skipped.
void useEntry(Player& player, int mapId, Things cost) {
  const auto* row = gameconfig::everyDayFBVO[mapId];
  const auto& cooldowns = player.kept<CopyCooldowns>().bossBackAt;
  requireMapRules(player, mapId);
  if (row) requireCardFor(player, *row);
  require(!row || player.server.merged() || player.server.serverDay() >= row->opendays, Error::notOpen);
  require(!cooldowns.contains(mapId) || cooldowns.at(mapId) <= player.now(), Error::cooldown);
  require(copyProgress(player, mapId).remain_times > 0, kNoEntriesLeft);
  // The ticket joins the cost before it is recorded, so a lost run returns both.
  std::ranges::copy(ticketOf(mapId), std::back_inserter(cost));
  payForRun(player, mapId, cost);
  // `payForRun` has marked the run as uncounted. Without this, `returnEntry` would give back the
  // cost but not the entry.
  player.kept<OpenEntries>().uncounted.erase(mapId);

  CopyEntries& entries = player.today<CopyEntries>();
  ++entries.made[mapId];
  // Only the first used entry starts the clock. Later ones queue behind it and come back one
  // interval apart.
  if (++entries.used[mapId] == 1 && row && row->recoverInterval > 0)
    entries.recoverAt[mapId] = player.now() + row->recoverInterval;
  player.send(m_copy_update_toc{copyProgress(player, mapId)});
  if (row && isCardBoss(*row)) sendCopyCooldowns(player);
}

Map& openTimedInstance(Player& player, int mapId, std::function<void(Player&)> onEnter, From from) {
  const int seconds = found(gameconfig::mapServerVO[mapId], Error::noSuchMap).countdown;
  // Maps without a countdown of their own last ten minutes.
  Map& map = openInstance(player, mapId, seconds > 0 ? seconds : 10 * kMinute, from);
  // Takes the map's only `onEnter`, so callers must pass their own step in here; assigning
  // `onEnter` afterwards would lose the end time and the corrected count.
  map.onEnter = [onEnter = std::move(onEnter)](Player& entrant) {
    entrant.send(m_map_option_toc{.countdown = entrant.map->endTime});
    onEnter(entrant);
    // The client counts some entries by itself, and this puts it right.
    if (gameconfig::everyDayFBVO[entrant.map->id])
      entrant.send(m_copy_update_toc{copyProgress(entrant, entrant.map->id)});
  };
  return map;
}

/// The weakest of that level. Those of other instances may be far stronger than their level says.
int monsterOfLevel(int level) {
  const MonsterVoRow* best = nullptr;
  for (const MonsterVoRow& row : gameconfig::monsterVO) {
    if (row.type != 1 || row.bossType != 0 || row.hp <= 1 || row.exp == 0) continue;
    const MapServerVoRow* home = gameconfig::mapServerVO[wholeNumber(row.findMapName)];
    if (!home || (home->is_copy != MapKind::openGround && home->is_copy != MapKind::idleStage)) continue;
    if (row.npcPicId.find('|') != std::string_view::npos) continue;  // looks like a player
    const auto rank = [level](const MonsterVoRow& one) {
      // Pairs compare the distance in level first, then the health. For level 50, monsters of 48
      // and 52 are equally near, and the one with less health wins.
      return std::pair(std::abs(one.level - level), one.hp);
    };
    if (!best || rank(row) < rank(*best)) best = &row;
  }
  // Refuses if the filters have left no monster at all.
  return found(best).typeid_;
}

std::vector<p_map_monster_statistic> monsterStatistics(const Map& map) {
  std::vector<p_map_monster_statistic> lines;
  for (const Monster& monster : map.monsters) {
    // Kinds are listed in the order in which they first appear on the map. The dead count towards
    // the total as long as they stay in the map's list.
    auto line = std::ranges::find(lines, monster.row->typeid_, &p_map_monster_statistic::typeid_);
    if (line == lines.end())
      line = lines.insert(
          line, {.typeid_ = monster.row->typeid_, .monster_name = std::string(monster.row->displayName)});
    ++line->max_num;
    if (monster.alive) ++line->cur_num;
  }
  return lines;
}

}  // namespace practice
