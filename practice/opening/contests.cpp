// The tabs of the competition window: ceremony, skill race, competition, limited shop and today's recharge.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/acc_recharge.h"
#include "gamecore/config/tables/open_act_shop.h"
#include "gamecore/config/tables/open_ceremony.h"
#include "gamecore/config/tables/open_competition.h"
#include "gamecore/config/tables/open_skill_act.h"
#include "gamecore/proto/acc_recharge.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/open_ceremony.h"
#include "gamecore/proto/open_competition.h"
#include "gamecore/proto/open_shop.h"
#include "gamecore/proto/open_skill_act.h"
#include "practice/characters/outfit.h"
#include "practice/hud/icons.h"
#include "practice/opening/opening_days.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// Builds and pays out the tabs of a new server's contests, with the server day deciding which
// table rows are open. Tiers compare a total from the player's deeds with the row's condition, and
// the claimed rows are remembered in ContestClaims. The status lists and the claim handlers use
// the same tests, so a change to a test reaches both. At the end of a day the ordinary claim
// handlers are run for the player, and sendContests refreshes the tabs at login, on a new day and
// when a counted deed moves.
constexpr int kSkillRaceDays = 7;

struct ContestClaims {
  Claimed ceremony, skills, competition, recharge;
  std::map<int, int> bought;  // by offer
};

int contestDay(Player& player) { return player.server.serverDay(); }
std::int32_t endOfToday(Player& player) { return endOfServerDay(player.server, contestDay(player)); }

// --- Ceremonies ---

bool ceremonyReached(Player& player, const OpenCeremonyRow& row) {
  // Type 1 is measured by the wing and type 2 by the mount; other types fall through to xfire.
  const Deeds::Name what = row.type == 1 ? Deeds::wing : row.type == 2 ? Deeds::mount : Deeds::xfire;
  return total(player, what, 0) >= row.condition;
}

m_open_ceremony_info_toc ceremonyOf(Player& player) {
  // The row that starts today decides which type of ceremony is shown. On a day without such a row
  // the reply stays empty.
  const auto today =
      std::ranges::find(gameconfig::open_ceremony, contestDay(player), &OpenCeremonyRow::startDay);
  if (today == gameconfig::open_ceremony.end()) return {};
  m_open_ceremony_info_toc info{static_cast<std::uint8_t>(today->type), endOfToday(player), today->id};
  // The list holds the tiers of this type from other days too. A tier of a later day is passed as
  // unreached even when its condition is already met.
  for (const OpenCeremonyRow& row : gameconfig::open_ceremony)
    if (row.type == today->type)
      info.reward_list.push_back(
          {row.id, tierStatus(player.kept<ContestClaims>().ceremony, row.id,
                              row.startDay <= today->startDay && ceremonyReached(player, row))});
  return info;
}

/// Tiers whose clothes are for a hero who wasn't there yet. His sex is chosen when he comes.
struct ClothesForHeroes {
  std::set<int> tiers;
};

std::string_view clothesOf(Player& player, const OpenCeremonyRow& row) {
  // Categories count from 1 and the array from 0, so category 2 takes categoryReward2. The
  // category has to be 1 to 3, as the index isn't checked.
  return std::array{row.categoryReward1, row.categoryReward2, row.categoryReward3}[player.category() - 1];
}

bool waitForHero(Player& player, std::string_view clothes) {
  // One piece meant for a hero the player lacks is enough to hold back the whole set.
  return std::ranges::any_of(gameconfig::rewards(clothes), [&](const gameconfig::Reward& one) {
    return one.hero != 0 && !heroOf(player, one.hero);
  });
}

void bringClothes(Player& player, const Deed&) {
  // The predicate also does the delivery: it returns true after sending the letter, which drops
  // the tier from the set so that the clothes are sent once. Tiers whose hero is still missing
  // return false and wait for the next hero.
  std::erase_if(player.kept<ClothesForHeroes>().tiers, [&](int id) {
    const OpenCeremonyRow& row = found(gameconfig::open_ceremony[id]);
    const std::string_view clothes = clothesOf(player, row);
    if (waitForHero(player, clothes)) return false;
    sendLetter(player, "英雄服装", "你的英雄已到来，这是为他准备的服装。", thingsOf(player, clothes));
    return true;
  });
}

void claimCeremony(Player& player, const m_open_ceremony_fetch_tos& ask) {
  const OpenCeremonyRow& row = found(gameconfig::open_ceremony[ask.id]);
  const bool waits = waitForHero(player, clothesOf(player, row));
  // A tier of an earlier day can still be claimed, but costs row.gold: one that starts on day 3 is
  // free on day 3 and has its price on day 5. If a hero is missing, just the common reward is
  // handed over now.
  claim(player, player.kept<ContestClaims>().ceremony, row.id,
        row.startDay <= contestDay(player) && ceremonyReached(player, row),
        waits ? thingsOf(player, row.reward) : classAndCommon(player, row, row.reward),
        {gold(row.startDay < contestDay(player) ? row.gold : 0)});
  // Noted after the claim, as a refused claim must not leave clothes to be delivered. This relies
  // on claim not returning when it refuses.
  if (waits) player.kept<ClothesForHeroes>().tiers.insert(row.id);
  player.send(m_open_ceremony_fetch_toc{ceremonyOf(player).reward_list});
}

// --- The skill race ---

bool talentsMastered(Player& player, const OpenSkillActRow& row) {
  // The list alternates between a talent and the total it needs: 11, 3, 12, 5 asks for 3 in talent
  // 11 and 5 in talent 12. The bound i + 1 leaves out a last number without a partner.
  const auto pairs = gameconfig::numbers(row.skill_list);
  for (std::size_t i = 0; i + 1 < pairs.size(); i += 2)
    if (total(player, "talent", static_cast<int>(pairs[i])) < pairs[i + 1]) return false;
  return true;
}

m_open_skill_act_info_toc skillRaceOf(Player& player) {
  m_open_skill_act_info_toc info{1, endOfServerDay(player.server, kSkillRaceDays)};
  for (const OpenSkillActRow& row : gameconfig::open_skill_act)
    info.reward_list.push_back(
        {row.id, tierStatus(player.kept<ContestClaims>().skills, row.id, talentsMastered(player, row))});
  return info;
}

void claimSkillNode(Player& player, const m_open_skill_act_fetch_tos& ask) {
  const OpenSkillActRow& row = found(gameconfig::open_skill_act[ask.id]);
  claim(player, player.kept<ContestClaims>().skills, row.id, talentsMastered(player, row),
        classAndCommon(player, row, row.reward));
  // The 2 is the status of a claimed row, so the client can mark the node without a new list.
  player.send(m_open_skill_act_fetch_toc{row.id, {row.id, 2}});
}

// --- The competition ---

bool competitionReached(Player& player, const OpenCompetitionRow& row) {
  // Indexed by type - 2, so the order matters: type 2 reads slot 601, type 4 reads 602 and type 8
  // reads 607.
  constexpr int slots[] = {601, 604, 602, 606, 603, 610, 607};
  if (row.type >= 2 && row.type <= 8) return total(player, "furnace", slots[row.type - 2]) >= row.condition;
  const Deeds::Name what = row.type == 1 ? Deeds::wing : row.type == 9 ? Deeds::mount : Deeds::xfire;
  return total(player, what, 0) >= row.condition;
}

m_open_competition_info_toc competitionOf(Player& player) {
  m_open_competition_info_toc info{midnight(player.now()), endOfToday(player)};
  for (const OpenCompetitionRow& row : gameconfig::openCompetition)
    if (row.startDay == contestDay(player))
      info.list.push_back({row.id, tierStatus(player.kept<ContestClaims>().competition, row.id,
                                              competitionReached(player, row))});
  return info;
}

void claimCompetitionTier(Player& player, const m_open_competition_fetch_tos& ask) {
  const OpenCompetitionRow& row = found(gameconfig::openCompetition[ask.id]);
  // The row must belong to this very day. Unlike a ceremony tier, it can't be bought later.
  claim(player, player.kept<ContestClaims>().competition, row.id,
        row.startDay == contestDay(player) && competitionReached(player, row),
        classAndCommon(player, row, row.reward));
  player.send(m_open_competition_fetch_toc{row.id});
}

// --- The limited shop ---

void sendLimitedShop(Player& player) {
  m_open_shop_info_toc info;
  // What is left is the row's limit minus this player's own purchases; an offer he hasn't bought
  // yet counts as 0.
  for (const OpenActShopRow& row : gameconfig::open_act_shop)
    if (row.open_day == contestDay(player))
      info.sale_list.push_back(
          {row.goods_id, row.sale_num - player.kept<ContestClaims>().bought[row.goods_id]});
  player.send(info);
}

void buyLimited(Player& player, const m_open_shop_buy_tos& ask) {
  const OpenActShopRow& row = found(gameconfig::open_act_shop[ask.goods_id]);
  // A reference into the map, raised below after the trade. Entries of a std::map stay in place
  // when others are added.
  int& bought = player.kept<ContestClaims>().bought[row.goods_id];
  require(row.open_day == contestDay(player) && bought < row.sale_num, Error::doneToday);
  // Currencies count from 1 in the array's order, so currency 3 with a new_price of 50 costs 50
  // bound silver. A number outside 1 to 4 throws before anything is traded.
  trade(player, {std::array{silver, gold, boundSilver, boundGold}.at(row.currency - 1)(row.new_price)},
        thingsOf(player, row.item_id));
  // Counted after the trade, so that a trade which throws doesn't use up the limit.
  ++bought;
  sendLimitedShop(player);
}

// --- Today's recharge ---

m_acc_recharge_info_toc rechargeTiersOf(Player& player) {
  m_acc_recharge_info_toc info{.acc_gold = static_cast<int>(totalToday(player, Deeds::recharged))};
  for (const AccRechargeRow& row : gameconfig::acc_recharge) {
    if (row.startDay != contestDay(player)) continue;
    // Set inside the loop, so the end time is filled in just on days that have a tier.
    info.end_time = endOfToday(player);
    info.reward_list.push_back(
        {row.id, tierStatus(player.kept<ContestClaims>().recharge, row.id, info.acc_gold >= row.acc_gold)});
  }
  return info;
}

void claimRechargeTier(Player& player, const m_acc_recharge_fetch_tos& ask) {
  const AccRechargeRow& row = found(gameconfig::acc_recharge[ask.id]);
  // The total is today's alone; ingots recharged on earlier days don't help to reach a tier.
  claim(player, player.kept<ContestClaims>().recharge, row.id,
        row.startDay == contestDay(player) && totalToday(player, Deeds::recharged) >= row.acc_gold,
        classAndCommon(player, row, row.reward));
  player.send(m_acc_recharge_fetch_toc{rechargeTiersOf(player).reward_list});
}

/// What can't be claimed tomorrow, or only for ingots.
void deliverContests(Player& player) {
  const int day = contestDay(player);
  // Earlier ceremony tiers are left out because claiming them costs gold, and the end of a day
  // must not spend it for the player.
  claimReached(gameconfig::open_ceremony, [&](const OpenCeremonyRow& row) {
    if (row.startDay == day) claimCeremony(player, {row.id});
  });
  claimReached(gameconfig::acc_recharge,
               [&](const AccRechargeRow& row) { claimRechargeTier(player, {row.id}); });
  claimReached(gameconfig::openCompetition,
               [&](const OpenCompetitionRow& row) { claimCompetitionTier(player, {row.id}); });
  // The skill race runs over several days, so its nodes are delivered when day 7 ends and not
  // before.
  if (day != kSkillRaceDays) return;
  claimReached(gameconfig::open_skill_act,
               [&](const OpenSkillActRow& row) { claimSkillNode(player, {row.id}); });
}

void sendContests(Player& player) {
  switchIcon(player, ActIconConstant::OPEN_COMPETITIVE, contestDay(player) <= 22);
  player.send(ceremonyOf(player));
  player.send(rechargeTiersOf(player));
  player.send(skillRaceOf(player));
  player.send(competitionOf(player));
  sendLimitedShop(player);
}

// Ceremony, skill race and recharge have no info request here. Their tabs are filled by
// sendContests, so a new deed that moves a tier has to be added to the whenCounted list.
const Answers openingContests = {
    on(claimCeremony),
    whenDid(Deeds::heroes, bringClothes),
    on(claimSkillNode),
    on([](Player& player, const m_open_competition_info_tos&) { player.send(competitionOf(player)); }),
    on(claimCompetitionTier),
    on([](Player& player, const m_open_shop_info_tos&) { sendLimitedShop(player); }),
    on(buyLimited),
    on(claimRechargeTier),
    whenDayEnds(deliverContests),
    whenLoggedIn(sendContests),
    whenNewDay(sendContests),
    whenCounted({Deeds::recharged, Deeds::wing, Deeds::mount, Deeds::xfire, "furnace", "talent"},
                sendContests),
};

}  // namespace
}  // namespace practice
