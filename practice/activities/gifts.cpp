// The smaller events: grade packs, a day's spending, role goals, level gifts, the city's boxes and the game
// box.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/consume_activity.h"
#include "gamecore/config/tables/grade_shop.h"
#include "gamecore/config/tables/hero_mission.h"
#include "gamecore/config/tables/level_gift.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/proto/consume_activity.h"
#include "gamecore/proto/grade_shop.h"
#include "gamecore/proto/hero_upgrade_activity.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/level_gift.h"
#include "gamecore/proto/provisional/activities.h"
#include "gamecore/proto/role2.h"
#include "practice/activities/schedule.h"
#include "practice/characters/outfit.h"
#include "practice/hud/icons.h"
#include "practice/rules.h"

namespace practice {
namespace {

// --- Grade packs ---

struct GradePacksBought {
  // Pack ids, held with kept and not today, so a purchase doesn't lapse with the day.
  Claimed ids;
};

void buyGradePack(Player& player, const m_grade_shop_buy_tos& ask) {
  const GradeShopRow& pack = found(gameconfig::grade_shop[ask.gift_id]);
  requireLevel(player, 0, pack.need_grade);
  // A need_hero of 0 means that the pack asks for no hero.
  require(pack.need_hero == 0 || heroOf(player, pack.need_hero), "请先激活英雄");
  // The pack holds the part for the player's own category first, then the part common to all. Both
  // are joined into one list so that a single claim covers them.
  Things contents = thingsOf(player, pack.categoryReward[player.category()]);
  std::ranges::copy(thingsOf(player, pack.commonReward), std::back_inserter(contents));
  // The condition is simply true because level and hero were checked above; what remains for the
  // claim is the record of bought ids and the price.
  claim(player, player.kept<GradePacksBought>().ids, pack.id, true, contents, {gold(pack.cost_gold)});
  player.send(m_grade_shop_buy_toc{pack.id});
}

// --- A day's spending ---

struct SpendingTiersClaimed {
  Claimed ids;
};

// Turns a table row into the form the client is shown. In each piece of rewards the first number
// becomes the key, the second the amount, and the flag is set if the text ends in "true": numbers
// 7 and 3 with that ending give {7, 3, true}.
p_consume_rewards spendingTier(const ConsumeActivityRow& row) {
  p_consume_rewards tier{static_cast<std::uint8_t>(row.id), row.need_consume_gold};
  for (const std::string_view entry : gameconfig::pieces(row.rewards)) {
    const auto pair = gameconfig::numbers(entry);
    tier.items.push_back(
        {static_cast<int>(pair.at(0)), static_cast<int>(pair.at(1)), entry.ends_with("true")});
  }
  return tier;
}

void sendSpendingTiers(Player& player, const m_consume_activity_info_tos&) {
  m_consume_activity_info_toc info{static_cast<int>(totalToday(player, Deeds::spentGold))};
  for (const int id : player.today<SpendingTiersClaimed>().ids)
    info.fetched_list.push_back(static_cast<std::uint8_t>(id));
  // Tiers are looked up by weekday first, so an id means something only together with the current
  // day. Listing, claiming and delivery all use the same lookup.
  for (const auto& [id, row] : gameconfig::consume_activity[weekday(player.now())])
    info.rewards_list.push_back(spendingTier(*row));
  player.send(info);
}

// Builds the reward through spendingTier, as the listing does, so what is given comes from the
// same parsing as what was shown. The threshold is inclusive: with need_gold at 500, spending 500
// today is enough and 499 isn't.
void claimSpendingTier(Player& player, const m_consume_activity_fetch_tos& ask) {
  const p_consume_rewards tier =
      spendingTier(found(gameconfig::consume_activity[weekday(player.now())][ask.id]));
  Things reward;
  for (const p_k_v2& entry : tier.items) reward.push_back(item(entry.key, entry.val));
  claim(player, player.today<SpendingTiersClaimed>().ids, ask.id,
        totalToday(player, Deeds::spentGold) >= tier.need_gold, reward);
  player.send(m_consume_activity_fetch_toc{ask.id});
}

// Sends each tier through the ordinary claim handler, as if the player had asked for it, so the
// same threshold and claimed ids apply. It has to run while the ending day is still current, since
// both the weekday and the today records are read afresh.
void deliverSpendingTiers(Player& player) {
  claimReached(gameconfig::consume_activity[weekday(player.now())],
               [&](const auto& tier) { claimSpendingTier(player, {static_cast<std::uint8_t>(tier.first)}); });
}

// --- Role goals: those of a hero's wings, mount or fire run for a day from when they open for him ---

constexpr Deeds::Name kGoalDeeds[] = {Deeds::wing, Deeds::mount, Deeds::xfire};

/// By their first goals.
struct RoleGoalsRun {
  // Ids stay here after a run is over; that is what keeps runRoleGoals from starting it again a
  // second later.
  std::set<int> begun;
  std::map<int, std::int32_t> until;  // those that aren't over
};
struct RoleGoalsClaimed {
  // Kept apart from the runs, so a run begun again by command doesn't forget which rewards were
  // already claimed.
  Claimed ids;
};

bool isOpenForHero(Player& player, const HeroMissionRow& goal) {
  if (!followsSchedule(player.server) || !heroOf(player, goal.hero)) return false;
  // Types count from 1 and heroes from 0. Type 2 for hero 0 gives the mount deed's name followed
  // by 1. A type outside 1 to 3 would index past kGoalDeeds, here and in hasReached.
  const std::string system = fmt::format("{}{}", kGoalDeeds[goal.type - 1], goal.hero + 1);
  const SystemOpenLevelRow* opening = gameconfig::systemOpenLevel2[system];
  // A system without an opening row counts as open. Otherwise both conditions must hold, and the
  // round is compared with the stage after the last one counted: round 10 is open once the
  // idleStage total is 9.
  return !opening || (opening->openDays <= player.server.serverDay() &&
                      opening->round <= total(player, Deeds::idleStage) + 1);
}

bool hasReached(Player& player, const HeroMissionRow& goal) {
  // The step number is itself the threshold: the goal with sub_id 3 is reached when this hero's
  // total for the deed is 3.
  return total(player, kGoalDeeds[goal.type - 1], goal.hero) >= goal.sub_id;
}

// The run must still be in until, because at() throws for a missing id. Only reached goals are
// listed, with status 1 while the reward waits and 2 once it is claimed.
p_hero_upgrade_activity roleGoalsOf(Player& player, const HeroMissionRow& first) {
  p_hero_upgrade_activity record{0, first.type, static_cast<std::uint8_t>(first.hero),
                                 player.kept<RoleGoalsRun>().until.at(first.id)};
  for (const auto& [step, goal] : gameconfig::heroGoals[first.hero][first.type])
    if (hasReached(player, *goal))
      record.fetch_status_list.push_back(
          {step, player.kept<RoleGoalsClaimed>().ids.contains(goal->id) ? 2 : 1});
  return record;
}

// Sends every current run. An empty list is sent too and switches the icon off, so this also
// serves to show that the last run has ended.
void sendRoleGoals(Player& player) {
  m_hero_upgrade_activity_info_toc reply;
  for (const auto& [first, until] : player.kept<RoleGoalsRun>().until)
    reply.activity_list.push_back(roleGoalsOf(player, gameconfig::hero_mission.at(first)));
  switchIcon(player, ActIconConstant::HEROMUBIAO, !reply.activity_list.empty());
  player.send(reply);
}

void beginRoleGoals(Player& player, const HeroMissionRow& first) {
  RoleGoalsRun& run = player.kept<RoleGoalsRun>();
  run.begun.insert(first.id);
  // Overwrites an existing end time, so beginning a run again gives it a full day from now. This
  // must precede sendRoleGoals, which reads until.
  run.until[first.id] = player.now() + kDay;
  sendRoleGoals(player);
}

// Shared by the player's own claim and by the end of a run, so both test the goal and record the
// claim alike. The replies are left to the caller.
void giveGoalReward(Player& player, const HeroMissionRow& goal) {
  claim(player, player.kept<RoleGoalsClaimed>().ids, goal.id, hasReached(player, goal),
        thingsOf(player, goal.reward));
}

void claimRoleGoal(Player& player, const m_hero_upgrade_activity_fetch_tos& ask) {
  const auto& goals = gameconfig::heroGoals[ask.hero_seq][ask.type];
  const HeroMissionRow &goal = found(goals[ask.id]), &first = found(goals[1]);
  // Runs are filed under the id of step 1, whichever step is claimed. Besides refusing claims
  // outside a run, this check guards the at() in roleGoalsOf below.
  require(player.kept<RoleGoalsRun>().until.contains(first.id), Error::notOpen);
  giveGoalReward(player, goal);
  player.send(m_hero_upgrade_activity_fetch_toc{ask.type, ask.hero_seq, ask.id});
  player.send(m_hero_upgrade_activity_update_toc{roleGoalsOf(player, first)});
}

/// What was reached and not claimed arrives, without the reply that brings up a window for each reward.
void endRoleGoals(Player& player, const HeroMissionRow& first) {
  claimReached(gameconfig::heroGoals[first.hero][first.type],
               [&](const auto& goal) { giveGoalReward(player, *goal.second); });
  player.kept<RoleGoalsRun>().until.erase(first.id);
  sendRoleGoals(player);
}

// Starts and ends runs by looking at the clock each time, not by timers, so a run whose end passed
// unnoticed is closed at the next call.
void runRoleGoals(Player& player) {
  for (const HeroMissionRow& row : gameconfig::hero_mission) {
    const RoleGoalsRun& run = player.kept<RoleGoalsRun>();
    // Only a first step can start a run. The lookup in begun comes before isOpenForHero, which
    // spares the hero, key and table lookups for runs already begun.
    if (row.sub_id == 1 && !run.begun.contains(row.id) && isOpenForHero(player, row))
      beginRoleGoals(player, row);
    else if (run.until.contains(row.id) && run.until.at(row.id) <= player.now())
      endRoleGoals(player, row);
  }
}

// --- Level gifts, once the command has switched them on ---

struct LevelGiftsClaimed {
  bool on = false;
  Claimed ids;
};

bool hasEarnedGift(Player& player, const LevelGiftRow& row) {
  // The same column serves two measures: a fetch_level of 3 means 3 login days if is_acc_login is
  // set, and level 3 otherwise.
  return (row.is_acc_login ? total(player, Deeds::loginDays) : player.level()) >= row.fetch_level;
}

// Shows one gift at a time: the first unclaimed one in table order, even if it isn't earned yet,
// which the flag tells. Nothing is sent while the gifts are off or when all are claimed.
void sendLevelGift(Player& player) {
  const LevelGiftsClaimed& gifts = player.kept<LevelGiftsClaimed>();
  for (const LevelGiftRow& row : gameconfig::level_gift)
    if (gifts.on && !gifts.ids.contains(row.id))
      return player.send(
          m_level_gift_info_toc{static_cast<std::int16_t>(row.id), hasEarnedGift(player, row)});
}

void claimLevelGift(Player& player, const m_level_gift_fetch_tos& ask) {
  const LevelGiftRow& row = found(gameconfig::level_gift[ask.reward_id]);
  // The amount is worked out from the id: gift 3 gives 300 bound gold.
  claim(player, player.kept<LevelGiftsClaimed>().ids, row.id, hasEarnedGift(player, row),
        {boundGold(100 * row.id)});
  player.send(m_level_gift_fetch_toc{row.id});
}

struct GameBoxClaimed {
  bool claimed = false;
};

const Answers smallerEvents = {
    on([](Player& player, const m_grade_shop_list_tos&) {
      const Claimed& bought = player.kept<GradePacksBought>().ids;
      player.send(m_grade_shop_list_toc{{bought.begin(), bought.end()}});
    }),
    on(buyGradePack),
    on(sendSpendingTiers),
    on(claimSpendingTier),
    whenDayEnds(deliverSpendingTiers),

    on(claimRoleGoal),
    whenLoggedIn(sendRoleGoals),
    everySecond(runRoleGoals),
    whenCounted(std::vector(std::begin(kGoalDeeds), std::end(kGoalDeeds)), sendRoleGoals),
    command("rolegoals",
            [](Player& player, const Words&) {
              // Begins every run without asking whether it is open for the hero or was begun
              // before, so runs that are over start again.
              for (const HeroMissionRow& row : gameconfig::hero_mission)
                if (row.sub_id == 1) beginRoleGoals(player, row);
            }),

    on([](Player& player, const m_level_gift_info_tos&) { sendLevelGift(player); }),
    on(claimLevelGift),
    when([](Player& player, const LevelChanged&) { sendLevelGift(player); }),
    command("levelgifts",
            [](Player& player, const Words&) {
              // Must be set before the call below, which sends nothing while it is false.
              player.kept<LevelGiftsClaimed>().on = true;
              sendLevelGift(player);
            }),

    // A round of boxes comes at a quarter past, at half past and at a quarter to every hour.
    on([](Player& player, const m_activity_box_info_tos&) {
      constexpr int interval = 15 * kMinute;
      // The quarter of the hour, from 0 to 3. At 10:37 it is 2, and the next round is given as
      // 10:45; from 10:45 on it is 3, and 0 is sent in place of a next time.
      const int round = player.now() % kHour / interval;
      player.send(m_activity_box_info_toc{round, 12 * round, 3,
                                          round == 3 ? 0 : (player.now() / interval + 1) * interval});
    }),
    on([](Player& player, const m_role2_boxapp_tos&) {
      // The exchange marks the reward as claimed and returns the old value in one step, so only
      // the first request pays. Later ones still get a reply.
      const bool first = !std::exchange(player.kept<GameBoxClaimed>().claimed, true);
      if (first) give(player, {boundGold(200)});
      player.send(m_role2_boxapp_toc{first, first ? "安装奖励已发放" : "安装奖励已经领取"});
    }),
};

}  // namespace
}  // namespace practice
