// The hub of a new server's events, its achievements and the seven-day login.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/open_achievement.h"
#include "gamecore/config/tables/open_achievement_reward.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/open_server_activity_type.h"
#include "gamecore/config/tables/seven_login.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/open_achievement.h"
#include "gamecore/proto/open_server.h"
#include "gamecore/proto/seven.h"
#include "gamecore/proto/tequan_vip.h"
#include "gamecore/proto/yuanbao_yueka.h"
#include "gamecore/util/strings.h"
#include "practice/bosses/boss_kills.h"
#include "practice/commerce/payment.h"
#include "practice/hud/icons.h"
#include "practice/opening/opening_days.h"

namespace practice {
namespace {

// Drives the hub of a new server: tiers by type, achievements with their steps, and rewards for
// login days. The version in the server's shared state selects the table rows and also changes
// what some types measure. Most paths go through tiersToday for the open rows and stateOf for a
// player's standing in them; claims then record the row's serial for the player and raise its
// server-wide quota. Deeds counted elsewhere trigger fresh lists of claimable types, and the end
// of a day claims what is about to close.
enum HubType {
  levelRace = 1,
  bossHunt = 22,
  domination = 23,
  totalRecharge = 24,
  rechargeRebate = 28,  // of the older hub
  specialGift = 31,
  spending = 32
};

// Deeds that are raised in the Answers below and read back by progressIn, stateOf's source of
// progress.
constexpr Deeds::Name kWonSiege = "wonSiege", kMerit = "merit";
constexpr int kMeritOfABoss = 5, kAchievementDays = 7;
constexpr int kNoPlaceLeft = 3;  // status of a tier that others have used up

// Tiers are recorded by serial, steps by their row id and login days by the number of the day.
struct OpeningClaims {
  Claimed tiers, steps, loginDays;
};
struct FirstSiege {
  // 0 means that nobody has won yet.
  double winner = 0;
};
struct OpeningQuotas {
  std::map<int, int> taken;  // by serial
};

int versionOf(Player& player) { return player.server.shared().kept<OpeningVersion>().version; }

// Daily tiers are open on their startDay alone, and their progress is today's total.
bool isDaily(Player& player, int type) { return type == spending && versionOf(player) != 1; }

// The pointers lead into the config table, so they stay good after this returns. A tier with days
// 3 to 5 is open on day 4, but a daily one with startDay 3 isn't.
std::vector<const OpenServerActivityRow*> tiersToday(Player& player, int type) {
  const int day = player.server.serverDay();
  std::vector<const OpenServerActivityRow*> tiers;
  for (const OpenServerActivityRow& row : gameconfig::openServerActivity)
    if (row.version == versionOf(player) && row.type == type &&
        (isDaily(player, type) ? row.startDay == day : row.startDay <= day && day <= row.endDay))
      tiers.push_back(&row);
  return tiers;
}

int highestLevelOf(Player& player) {
  return std::max<int>(player.level(), player.role().attr.history_max_level);
}

// Gives the number that stateOf compares with the last number of the tier's condition. The older
// version reads several types from other sources, so a type means little without the version. A
// type that isn't handled gives 0.
int progressIn(Player& player, const OpenServerActivityRow& tier) {
  const bool older = versionOf(player) == 1;
  const auto count = [&](std::string_view deed) { return static_cast<int>(total(player, deed)); };
  switch (tier.type) {
    case levelRace:  // who has given levels away since then keeps what he has earned
      return highestLevelOf(player);
    case 2:
      return static_cast<int>(total(player, older ? Deeds::mount : Deeds::wing, 0));
    case 3:
    case 4:
      // Progress is a tenth of the furnace total: 37 counts as 3.
      return older ? 0 : static_cast<int>(total(player, "furnace", tier.type == 3 ? 604 : 603) / 10);
    case 5:
      if (!older) return count(kMerit);
      // The older type 5 holds two kinds of tier, told apart by the text of the condition: it
      // starts with level for levels, and otherwise the grade counts.
      return tier.condition.starts_with("level") ? highestLevelOf(player) : player.grade();
    case 6:
      return count(Deeds::guanwei);
    case domination:
      // The comparison becomes 1 for the first winner of the siege and 0 for everybody else.
      return player.server.shared().kept<FirstSiege>().winner == player.id();
    case totalRecharge:
      return count(Deeds::recharged);
    case 26:
      return count(Deeds::killedBoss);
    case 29:
    case 30:
      return count(Deeds::loginDays);
    case specialGift:  // the older hub's gifts for VIPs
      return older ? player.vip() : 0;
    case spending:
      // The older version measures today's recharge here, the others today's spending.
      return static_cast<int>(totalToday(player, older ? Deeds::recharged : Deeds::spentGold));
  }
  return 0;
}

/// Bosses of one name live on several maps.
bool hasKilledNamesake(Player& player, int bossId) {
  const MonsterVoRow& shown = found(gameconfig::monsterVO[bossId]);
  // Kills are counted by typeid, so the search goes through the monsters that share the shown name
  // until it finds one he has killed.
  return std::ranges::any_of(gameconfig::monsterVO, [&](const MonsterVoRow& boss) {
    return boss.displayName == shown.displayName && total(player, Deeds::killedBoss, boss.typeid_) > 0;
  });
}

p_fetch stateOf(Player& player, const OpenServerActivityRow& tier) {
  const auto needs = gameconfig::numbers(tier.condition);
  p_fetch state{
      .id = tier.id,
      .remain_num = tier.maxFetchNum - player.server.shared().kept<OpeningQuotas>().taken[tier.serial],
      .progress = progressIn(player, tier)};
  // The last number of the condition is the threshold. A condition without numbers is not earned
  // by progress.
  bool earned = !needs.empty() && state.progress >= needs.back();
  if (tier.type == bossHunt) {
    // Each group of the condition names one boss by its first number. The hunt ignores the
    // threshold above and asks for every boss listed.
    for (const auto group : gameconfig::pieces(tier.condition)) {
      const int shown = static_cast<int>(gameconfig::numbers(group).front());
      state.boss_list.push_back({shown, hasKilledNamesake(player, shown)});
    }
    earned = std::ranges::all_of(state.boss_list, &p_act_open_boss::status);
  }
  // The order decides: claimed is 2 even when the places have run out, then comes 3 for no place
  // left, then 1 or 0 for earned or not. With a maxFetchNum of 10 and 10 taken the status is 3. A
  // negative maxFetchNum means no limit, so its negative remain_num is not taken for an empty
  // quota.
  state.status = player.kept<OpeningClaims>().tiers.contains(tier.serial) ? 2
                 : tier.maxFetchNum >= 0 && state.remain_num <= 0         ? kNoPlaceLeft
                                                                          : earned;
  return state;
}

void sendHubType(Player& player, int type) {
  m_open_server_act_info_toc info{.type = type,
                                  .start_time = player.server.openedTime(),
                                  .total_gold = static_cast<int>(total(player, Deeds::recharged))};
  // Stands when no tier is open. Otherwise the loop overwrites it, and the last tier listed
  // decides the end shown for the whole type.
  info.end_time = endOfServerDay(player.server, 7) - 1;
  for (const auto* tier : tiersToday(player, type)) {
    info.end_time = endOfServerDay(player.server, tier->endDay) - 1;
    info.list.push_back(stateOf(player, *tier));
  }
  player.send(info);
}

void sendClaimableTypes(Player& player) {
  std::set<int> types;
  for (const OpenServerActivityRow& row : gameconfig::openServerActivity)
    if (row.version == versionOf(player) && row.id == 1 &&
        std::ranges::any_of(tiersToday(player, row.type),
                            [&](const auto* tier) { return stateOf(player, *tier).status == 1; }))
      types.insert(row.type);
  player.send(m_open_server_act_fetch_toc{{types.begin(), types.end()}});
}

void claimHubTier(Player& player, const m_open_server_act_reward_tos& ask) {
  // The request packs type and row id into one number: 240003 is type 24, id 3. A tier that isn't
  // open today is not found and is refused.
  const auto tiers = tiersToday(player, ask.id / 10000);
  const auto place = std::ranges::find(tiers, ask.id % 10000, &OpenServerActivityRow::id);
  require(place != tiers.end(), Error::notOpen);
  const OpenServerActivityRow& tier = **place;
  // In the newer versions a special gift is bought, and its condition is the price and not a goal.
  // Its progress is always 0, so it doesn't reach status 1 by itself and must be let through
  // below.
  const bool forSale = tier.type == specialGift && tier.version != 1;
  const int status = stateOf(player, tier).status;
  // Somebody else may have taken the last place since the list was sent. That gets its own reply
  // and a fresh list of types in place of an error.
  if (status == kNoPlaceLeft) {
    player.send(m_open_server_act_reward_toc{ask.id, kNoPlaceLeft});
    return sendClaimableTypes(player);
  }
  claim(player, player.kept<OpeningClaims>().tiers, tier.serial, forSale || status == 1,
        classAndCommon(player, tier, tier.reward1),
        forSale ? Things{gold(wholeNumber(tier.condition))} : Things{});
  // Raised after the claim, so a refusal doesn't use up a place, and before the reply, whose
  // remain_num is read anew.
  ++player.server.shared().kept<OpeningQuotas>().taken[tier.serial];
  player.send(m_open_server_act_reward_toc{ask.id, 2, stateOf(player, tier).remain_num});
  sendHubType(player, tier.type);
  sendClaimableTypes(player);
}

/// Of the types whose last day this is.
void deliverHubTiers(Player& player) {
  std::set<int> types;
  // Gathered over all versions; tiersToday then leaves out rows of the other ones.
  for (const OpenServerActivityRow& row : gameconfig::openServerActivity) types.insert(row.type);
  for (const int type : types)
    for (const auto* tier : tiersToday(player, type)) {
      // Daily tiers close every evening, the others on their endDay.
      const bool isLastDay = isDaily(player, type) || tier->endDay == player.server.serverDay();
      // The status is checked first so that claimHubTier isn't called for a tier it would refuse.
      // The id is packed the way that function takes it apart.
      if (isLastDay && stateOf(player, *tier).status == 1) claimHubTier(player, {type * 10000 + tier->id});
    }
}

/// Of each single payment: "1000|10" gives back a tenth from 1000 ingots on.
void rebatePayment(Player& player, const PaidGold& paid) {
  std::int64_t percent = 0;
  for (const auto* tier : tiersToday(player, rechargeRebate)) {
    const auto rule = gameconfig::numbers(tier->condition);
    // The best rate reached counts, not the sum. With 1000|10 and 5000|20 a payment of 2000 gives
    // back 2000 * 10 / 100 = 200, and one of 6000 gives 1200.
    if (rule.size() == 2 && paid.gold >= rule[0]) percent = std::max(percent, rule[1]);
  }
  give(player, {boundGold(paid.gold * percent / 100)});
}

void sendRaceRanks(Player& player, const m_open_server_act_rank_info_tos& ask) {
  m_open_server_act_rank_info_toc reply{ask.type};
  player.server.visitAll([&](Player& other) {
    // Type 5 ranks by grade, every other type by level.
    reply.list.push_back({other.id(), other.name(), {ask.type == 5 ? other.grade() : other.level()}});
  });
  // The lowest value comes first, and players with equal values keep the order in which they were
  // visited.
  std::ranges::stable_sort(reply.list, {}, &p_act_rank::value);
  player.send(reply);
}

// --- Achievements ---

p_progress progressIn(Player& player, const OpenAchievementRow& task) {
  const auto needs = gameconfig::numbers(task.condition);
  const auto has = [&]() -> std::int64_t {
    switch (task.event_type) {
      case 33:
        return total(player, Deeds::wing, 0);
      case 84:
        // The last number of the condition narrows the kills that count, while the first is the
        // target.
        return bossesKilled(player, needs.back());
      case 96:
        return total(player, Deeds::reinforce);
      case 97:
        return total(player, Deeds::zhuling);
      case 107:
        return total(player, Deeds::heroes);
      case 108:
        // A card counts once it has an end time at all; whether that time has passed is not asked.
        return player.kept<m_tequan_vip_info_toc>().end_time > 0;
      case 109:
        return player.kept<m_yuanbao_yueka_info_toc>().end_time > 0;
    }
    return 0;
  }();
  const auto target = static_cast<int>(needs.at(0));
  // Capped at the target, so that achievementsOf can tell a finished task by progress equal to
  // max_progress: 7 of 5 becomes 5 of 5.
  return {task.id, static_cast<int>(std::min<std::int64_t>(has, target)), target};
}

m_open_achievement_info_toc achievementsOf(Player& player) {
  m_open_achievement_info_toc info{endOfServerDay(player.server, kAchievementDays)};
  for (const OpenAchievementRow& task : gameconfig::open_achievement)
    info.progress_list.push_back(progressIn(player, task));
  const auto done = std::ranges::count_if(
      info.progress_list, [](const p_progress& task) { return task.progress == task.max_progress; });
  // Steps not yet reached are left out of the list. claimAchievementStep relies on this and takes
  // a step's presence as proof that it was reached.
  for (const OpenAchievementRewardRow& step : gameconfig::open_achievement_reward)
    if (done >= step.condition)
      info.reward_list.push_back({step.id, tierStatus(player.kept<OpeningClaims>().steps, step.id, true)});
  return info;
}

struct ToldAchievements {
  std::map<int, int> progress;  // by task
};

/// The tasks that have moved, each with the highest step that is reached.
void tellAchievements(Player& player) {
  const m_open_achievement_info_toc now = achievementsOf(player);
  // With no step reached, an empty reward goes out with the task.
  const p_reward step = now.reward_list.empty() ? p_reward() : now.reward_list.back();
  for (const p_progress& task : now.progress_list) {
    int& told = player.kept<ToldAchievements>().progress[task.key];
    // Stores the new progress and compares it with the old in one step. A task not told before
    // starts from 0, so it is first sent when it leaves 0.
    if (std::exchange(told, task.progress) != task.progress)
      player.send(m_open_achievement_update_toc{task, step});
  }
}

void claimAchievementStep(Player& player, const m_open_achievement_fetch_tos& ask) {
  const OpenAchievementRewardRow& step = found(gameconfig::open_achievement_reward[ask.reward_id]);
  // The step must be in the list of reached ones; whether it was claimed already is left to claim
  // and its record.
  claim(player, player.kept<OpeningClaims>().steps, step.id,
        std::ranges::count(achievementsOf(player).reward_list, step.id, &p_reward::reward_id) > 0,
        thingsOf(player, step.common_reward));
  player.send(m_open_achievement_fetch_toc{{step.id, 2}});
}

void deliverAchievementSteps(Player& player) {
  // The achievements run for seven days as a whole, so nothing is delivered at the end of the
  // earlier ones.
  if (player.server.serverDay() != kAchievementDays) return;
  claimReached(gameconfig::open_achievement_reward,
               [&](const OpenAchievementRewardRow& step) { claimAchievementStep(player, {step.id}); });
}

// --- Seven days ---

void sendSevenDays(Player& player) {
  // Capped at 7, so 9 login days still mark just the seven that exist.
  const int days = static_cast<int>(std::min<std::int64_t>(7, total(player, Deeds::loginDays)));
  m_seven_query_toc reply{.reserve_field2 = endOfServerDay(player.server, 7), .reserve_field = {days}};
  for (int day = 1; day <= 7; ++day)
    reply.reward_status.push_back(tierStatus(player.kept<OpeningClaims>().loginDays, day, day <= days));
  player.send(reply);
}

void claimLoginDay(Player& player, const m_seven_fetch_tos& ask) {
  const SevenLoginRow& row = found(gameconfig::seven_login[ask.reward_id]);
  Things gifts;
  // The first reward is chosen by class and the other six are common. A cell that gives type 0 is
  // skipped.
  for (const auto& [cell, num] : {std::pair{gameconfig::forClass(row.reward1, player.category()), row.num1},
                                  {row.reward2, row.num2},
                                  {row.reward3, row.num3},
                                  {row.reward4, row.num4},
                                  {row.reward5, row.num5},
                                  {row.reward6, row.num6},
                                  {row.reward7, row.num7}})
    if (const int type = wholeNumber(cell)) gifts.push_back(item(type, num));
  // Needs a VIP level above 0 as well as enough login days: row 4 opens with the fourth.
  claim(player, player.kept<OpeningClaims>().loginDays, row.rewardID,
        player.vip() > 0 && row.rewardID <= total(player, Deeds::loginDays), gifts);
  player.send(m_seven_fetch_toc{});
  sendSevenDays(player);
}

void openHubDay(Player& player) {
  // A merged server counts as day 99, past both limits, so the two icons are switched off there.
  const int day = player.server.merged() ? 99 : player.server.serverDay();
  switchIcon(player, ActIconConstant::SERVER_OPEN_ACTIVITY, day <= 14);
  switchIcon(player, ActIconConstant::CONSUME_GIFT, day <= 7);
  sendClaimableTypes(player);
  sendSevenDays(player);
}

void announceVersion(Player& player) { player.send(m_open_server_act_version_toc{versionOf(player)}); }

// The whenCounted list for sendClaimableTypes has to cover the deeds that progressIn reads, or a
// tier could become claimable without the client hearing of it at once.
const Answers openingHub = {
    on([](Player& player, const m_open_server_act_info_tos& ask) { sendHubType(player, ask.type); }),
    on(claimHubTier),
    whenDayEnds(deliverHubTiers),
    on(sendRaceRanks),
    when(rebatePayment),
    on([](Player& player, const m_open_achievement_info_tos&) { player.send(achievementsOf(player)); }),
    on(claimAchievementStep),
    whenDayEnds(deliverAchievementSteps),
    whenCounted({Deeds::wing, Deeds::killedBoss, Deeds::reinforce, Deeds::zhuling, Deeds::heroes},
                tellAchievements),
    when([](Player& player, const CardBegun&) { tellAchievements(player); }),
    whenDid(Deeds::killedBoss,
            [](Player& player, const Deed&) {
              give(player, {points(Change::gongxun, kMeritOfABoss)});
              // This is the merit that type 5 measures in the newer versions: three bosses make
              // 15.
              did(player, kMerit, kMeritOfABoss);
            }),
    on([](Player& player, const m_seven_query_tos&) { sendSevenDays(player); }),
    on(claimLoginDay, refusedIn<m_seven_fetch_toc>),
    whenDid(kWonSiege,
            [](Player& player, const Deed&) {
              double& winner = player.server.shared().kept<FirstSiege>().winner;
              // Written just while it is 0, so later sieges don't replace the first winner.
              if (winner == 0) winner = player.id();
            }),
    whenLoggedIn(announceVersion),
    whenNewDay(openHubDay),
    whenLoggedIn(openHubDay),
    whenCounted({Deeds::level, Deeds::killedBoss, Deeds::spentGold, Deeds::wing, Deeds::guanwei, "furnace",
                 kWonSiege, kMerit},
                sendClaimableTypes),
    whenDid(Deeds::recharged,
            [](Player& player, const Deed&) {
              const auto ingots = static_cast<int>(total(player, Deeds::recharged));
              for (const auto* tier : tiersToday(player, totalRecharge))
                if (const int needed = wholeNumber(tier->condition) - ingots; needed > 0)
                  return player.send(m_open_server_act_notify_toc{tier->id, needed, ingots});
            }),
    command("won-siege", [](Player& player, const Words&) { did(player, kWonSiege); }),
    command("version VERSION",
            [](Player& player, const Words& words) {
              // Changes the hub for the whole server, though just the player who gave the command
              // is told right away.
              player.server.shared().kept<OpeningVersion>().version = words.number(0);
              announceVersion(player);
              sendClaimableTypes(player);
            }),
    forVeteran([](Player& player) {
      // A veteran starts with the first two days already claimed.
      player.kept<OpeningClaims>().loginDays = {1, 2};
    }),
};

}  // namespace
}  // namespace practice
