// The prisoner escort. The prisoner walks through the city as long as his guard stays near; only the guard
// sees him.
#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/yasong.h"
#include "gamecore/config/tables/yasong_misc.h"
#include "gamecore/proto/escort_prisoner.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/monster.h"
#include "practice/activities/schedule.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Takes a player from choosing a prisoner through the walk to the reward. The prisoner is no
// monster of the map: his state lives in the guard's PrisonerEscort, and messages make him appear
// to that client. An `end` other than 0 marks an escort under way. Refreshing raises the grade
// beforehand, startEscort sets the clock, and walkPrisoner moves him each second until winEscort
// or loseEscort ends it. A win is set aside for claimEscort to collect; a loss is paid at once.
constexpr int kPrisonerKind = 13, kPrisonerId = 2'000'001, kGuardReach = 7;
constexpr MapCell kEscortFrom = {98, 33}, kEscortTo = {78, 60};
constexpr const char* kPrisonerReward = "prisonerEscort";
constexpr int kNoEscortsLeft = 474004, kEscortClaimed = 474008, kEscortNotEarned = 474009;

// `started` goes up at the start, so a lost or cancelled escort uses up one of the day's tries as
// well.
struct EscortsToday {
  int started = 0, freeRefreshes = 0;
};

// hp and pos have a meaning while `end` is not 0. Ending an escort resets everything, and the next
// offer begins at grade 1.
struct PrisonerEscort {
  int grade = 1;         // on offer, or under way
  std::int32_t end = 0;  // 0: none is under way
  int hp = 0;
  p_pos pos;
};

// Of several numbers in the cell the last one counts. A cell without numbers is refused like a
// missing row.
int escortSetting(std::string_view key) {
  const auto numbers = gameconfig::numbers(found(gameconfig::yasongMisc[key]).value);
  require(!numbers.empty(), Error::noSuchRow);
  return static_cast<int>(numbers.back());
}
const YasongRow& prisonerOf(Player& player) {
  return found(gameconfig::yasong[player.kept<PrisonerEscort>().grade]);
}
// Does not fall below 0 through refreshing, since refreshPrisoner counts up only while some are
// left.
int freeRefreshesLeft(Player& player) {
  return escortSetting("daily_refresh_times") - player.today<EscortsToday>().freeRefreshes;
}
// The map is tested first because a player may be without one.
bool isInEscortCity(Player& player) { return player.map && player.map->id == MapId::fortressCity; }

// Refuses when no escort runs; otherwise callers may change the state through the reference.
PrisonerEscort& escortUnderWay(Player& player) {
  require(player.kept<PrisonerEscort>().end != 0, kEscortNotEarned);
  return player.kept<PrisonerEscort>();
}

void tellEscortCounters(Player& player, const m_escort_prisoner_info_tos&) {
  const auto byte = [](int count) { return static_cast<std::uint8_t>(count); };
  const int most = escortSetting("max_times");
  player.send(m_escort_prisoner_info_toc{
      prisonerOf(player).monsterID, byte(most - player.today<EscortsToday>().started), byte(most),
      byte(freeRefreshesLeft(player)), byte(escortSetting("daily_refresh_times"))});
}

// Runs at the start and after every entry into a map. The status goes out wherever the player is,
// the figure itself only in the city where the prisoner walks.
void showPrisoner(Player& player) {
  const PrisonerEscort& escort = player.kept<PrisonerEscort>();
  if (escort.end == 0) return;
  const YasongRow& row = prisonerOf(player);
  player.send(m_escort_prisoner_info2_toc{row.monsterID, static_cast<std::int16_t>(escort.hp), escort.end});
  if (!isInEscortCity(player)) return;
  player.send(
      m_monster_enter_toc{{{.monsterid = kPrisonerId,
                            .monster_type = kPrisonerKind,
                            .roleid = player.id(),
                            .typeid_ = row.monsterID,
                            .hp = static_cast<double>(escort.hp),
                            .max_hp = static_cast<double>(found(gameconfig::monsterVO[row.monsterID]).hp),
                            .move_speed = 100,
                            .monster_name = std::string(row.monsterName),
                            .pos = escort.pos}}});
}

void startEscort(Player& player, const m_escort_prisoner_start_tos&) {
  // When neither activity runs this yields 26, and requireActivity below judges that.
  const int activity = activityEnd(player.server, 25) != 0 ? 25 : 26;
  PrisonerEscort& escort = player.kept<PrisonerEscort>();
  requireActivity(player, activity);
  require(escort.end == 0 && isInEscortCity(player), kEscortNotEarned);
  // An uncollected reward lies under the same key that the next win would use.
  require(!waiting(player, kPrisonerReward), "请先领取上次的押送奖励");
  require(player.today<EscortsToday>().started < escortSetting("max_times"), kNoEscortsLeft);
  // All checks lie above, so a refused start costs no try.
  ++player.today<EscortsToday>().started;
  escort.end = player.now() + escortSetting("timeout");
  escort.hp = static_cast<int>(found(gameconfig::monsterVO[prisonerOf(player).monsterID]).hp);
  escort.pos = posOf(player.map->near(kEscortFrom, 1));
  did(player, Deeds::joinedActivity, 1, activity);
  player.send(m_escort_prisoner_start_toc{});
  showPrisoner(player);
}

/// The row of the prisoner that was under way.
const YasongRow& endEscort(Player& player) {
  // Read before the reset, which would put the grade back to 1 and so name another prisoner. The
  // row belongs to the table and outlives the state.
  const YasongRow& row = prisonerOf(player);
  player.kept<PrisonerEscort>() = {};
  player.send(m_map_slice_enter_toc{.del_monsters = {kPrisonerId}});
  return row;
}

// The reward is put aside, not given, because the player may still choose to double it. The level
// goes along as the id by which offerReward finds the row again.
void winEscort(Player& player) {
  const YasongRow& row = endEscort(player);
  Things reward = {prestige(row.succ_gift_shengwang)};
  for (const auto& pair :
       {gameconfig::numbers(row.succ_gift_item1), gameconfig::numbers(row.succ_gift_item2)})
    reward.push_back(item(static_cast<int>(pair.at(0)), pair.at(1)));
  earn(player, {kPrisonerReward, reward, row.level});
}

// The report differs between a prisoner lost and an escort cancelled; the consolation is the same.
template <class Report>
void loseEscort(Player& player, const Report& report) {
  const YasongRow& row = endEscort(player);
  give(player,
       {experience(row.fail_gift_exp), boundSilver(row.fail_gift_silver), prestige(row.fail_gift_shengwang)});
  player.send(report);
}
constexpr m_escort_prisoner_notify_toc kPrisonerLost{2};

void walkPrisoner(Player& player) {
  PrisonerEscort& escort = player.kept<PrisonerEscort>();
  if (escort.end == 0) return;
  // Comes before the test of distance, so the time runs out even when the guard is far away or on
  // another map.
  if (player.now() >= escort.end) return loseEscort(player, kPrisonerLost);
  // Outside the city the prisoner stands still, and the positions are not compared. A distance of
  // exactly 7 still counts as near.
  if (!isInEscortCity(player) || distance(escort.pos, player.role().pos.pos) > kGuardReach) return;
  // The path is searched anew every second and one cell of it is taken, the last in the list. An
  // empty path means that he has arrived.
  const auto way = player.map->ways.findPath(escort.pos.tx, escort.pos.ty, kEscortTo.tx, kEscortTo.ty, false);
  if (way.empty()) return winEscort(player);
  escort.pos = posOf({way.back().tx, way.back().ty});
  player.send(m_monster_walk_toc{kPrisonerId, {escort.pos.tx, escort.pos.ty}});
}

void refreshPrisoner(Player& player, const m_escort_prisoner_refresh_tos&) {
  PrisonerEscort& escort = player.kept<PrisonerEscort>();
  require(escort.end == 0, kEscortNotEarned);
  // Without a higher grade the request is refused before a free refresh or ingots are spent.
  require(gameconfig::yasong[escort.grade + 1], Error::highestLevel);
  // Free refreshes go first. With 3 a day, the fourth is paid for.
  freeRefreshesLeft(player) > 0 ? void(++player.today<EscortsToday>().freeRefreshes)
                                : pay(player, {boundGold(escortSetting("refresh_consume"))});
  ++escort.grade;
  player.send(m_escort_prisoner_refresh_toc{prisonerOf(player).monsterID,
                                            static_cast<std::uint8_t>(freeRefreshesLeft(player))});
}

// Doubling needs both the VIP level and a payment; the plain claim passes a price of 0. The reply
// is sent from whenCollected below.
void claimEscort(Player& player, const m_escort_prisoner_fetch_tos& ask) {
  const bool twice = ask.type == 2;
  require(!twice || player.vip() >= escortSetting("double_vip"), kEscortNotEarned);
  collect(player, kPrisonerReward, {}, twice ? 2 : 1, {anyGold(twice ? escortSetting("double_consume") : 0)},
          kEscortClaimed);
}

/// After a return the client knows nothing of the escort.
void offerReward(Player& player, const Earned& reward) {
  player.send(m_escort_prisoner_info2_toc{gameconfig::yasong.at(reward.id).monsterID, 0, player.now()});
  player.send(m_escort_prisoner_notify_toc{1});
}

void joinPrisoner(Player& player, const m_escort_prisoner_transfer_tos&) {
  // Copied first, which also refuses when no escort runs. That and the check for life come before
  // the payment, so a refusal costs nothing.
  const MapCell cell = cellOf(escortUnderWay(player).pos);
  requireAlive(player);
  pay(player, {boundGold(escortSetting("transfer_consume"))});
  isInEscortCity(player) ? jumpTo(player, cell) : sendTo(player, MapId::fortressCity, cell);
}

// The walk itself never lowers hp; this command does. It stops at 0, and reaching 0 loses the
// escort.
void hurtPrisoner(Player& player, const Words& words) {
  PrisonerEscort& escort = escortUnderWay(player);
  escort.hp = std::max(0, escort.hp - words.number(0));
  player.send(m_escort_prisoner_hp_toc{static_cast<std::int16_t>(escort.hp)});
  if (escort.hp == 0) loseEscort(player, kPrisonerLost);
}

const Answers prisonerEscort = {
    on(tellEscortCounters),
    on(startEscort),
    on(refreshPrisoner),
    on(claimEscort),
    on(joinPrisoner),
    on([](Player& player, const m_escort_prisoner_pos_tos&) {
      const p_pos& pos = escortUnderWay(player).pos;
      player.send(m_escort_prisoner_pos_toc{MapId::fortressCity, pos.tx, pos.ty});
    }),
    on([](Player& player, const m_escort_prisoner_cancel_tos&) {
      // Called for its check alone. Without it, cancelling with no escort under way would still
      // pay the consolation.
      escortUnderWay(player);
      loseEscort(player, m_escort_prisoner_cancel_toc{});
    }),
    whenEntered(showPrisoner),
    whenEarned(kPrisonerReward, offerReward),
    whenCollected(kPrisonerReward,
                  [](Player& player, const Collected& reward) {
                    player.send(m_escort_prisoner_fetch_toc{static_cast<std::uint8_t>(reward.times)});
                  }),
    everySecond(walkPrisoner),
    command("prisoner DAMAGE", hurtPrisoner),
};

}  // namespace
}  // namespace practice
