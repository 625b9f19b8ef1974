// What the family's dormant dialogs ask for: the horn, exchanging, the shop, the sacrifice and missions.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_mission.h"
#include "gamecore/config/tables/family_mission_job.h"
#include "gamecore/config/tables/family_pay.h"
#include "gamecore/config/tables/family_point.h"
#include "gamecore/proto/family_mission.h"
#include "gamecore/proto/fmlshop.h"
#include "gamecore/proto/provisional/family.h"
#include "practice/family/family.h"

namespace practice {
namespace {

// One player's record for the day. bought is keyed by item id, offered by the number column of
// family_pay, and tiers and missions hold the row ids already claimed. A key that was never used
// reads as 0, because the maps are read with operator[].
struct FamilyDay {
  std::map<int, int> bought, offered;
  Claimed tiers, missions;
  bool jobReward = false;
};

// --- The shop ---

m_fmlshop_list_toc familyShopOf(Player& player) {
  m_fmlshop_list_toc shop{
      {{601002, 50, 20}, {1110029, 800, 5}, {1110040, 300, 10}, {1110041, 200, 10}, {23500601, 500, 5}}};
  // The stock is worked out anew at each call from what this player bought today, so it is his own
  // and not shared with the family. An offer listed with 5 shows 3 after he has bought two.
  for (p_fmlshop_item& offer : shop.items) offer.num -= player.today<FamilyDay>().bought[offer.id];
  return shop;
}

void buyInFamilyShop(Player& player, const m_fmlshop_buy_tos& ask) {
  // The list is held in a local because offer points into it until the end of the function.
  const auto offers = familyShopOf(player).items;
  const auto offer = std::ranges::find(offers, ask.item_id, &p_fmlshop_item::id);
  require(offer != offers.end() && offer->num > 0, "物品已经没有库存了！");
  // Room is checked before the contribution is spent, so a full bag costs nothing.
  require(hasRoom(player, {item(offer->id)}), Error::bagFull);
  // A negative amount spends. addContribution refuses when the balance would fall below zero, and
  // as it comes before the item and the count, a refusal leaves both unchanged.
  addContribution(player, -offer->price);
  give(player, {item(offer->id)});
  ++player.today<FamilyDay>().bought[offer->id];
  // offer->num was computed before this purchase, hence the 1 taken off: stock 3 is reported as 2.
  player.send(m_fmlshop_buy_toc{player.id(), offer->id, offer->num - 1});
}

// --- The sacrifice ---

void sendSacrifice(Player& player, const m_family_consume_info_tos&) {
  const Family& family = familyOf(player);
  FamilyDay& today = player.today<FamilyDay>();
  m_family_consume_info_toc reply{.total = family.souls, .logs = family.sacrifices};
  // Each row shows the offerings still left today: its times less those counted under row.number,
  // the key that offerSacrifice uses too.
  for (const FamilyPayRow& row : gameconfig::family_pay)
    reply.pay_list.push_back({row.number, row.times - today.offered[row.number]});
  for (const FamilyPointRow& row : gameconfig::family_point)
    reply.rewards.push_back({static_cast<std::int16_t>(row.id), 1, today.tiers.contains(row.id)});
  player.send(reply);
}

// An offering moves two scores: the family's souls, on which the reward tiers depend, and the
// giver's own contribution.
void offerSacrifice(Player& player, const m_family_consume_pay_tos& ask) {
  Family& family = familyOf(player);
  const FamilyPayRow& row = found(gameconfig::family_pay[ask.id]);
  // A reference into the day's record, so the increment below is what uses up one of the row's
  // offerings.
  int& offered = player.today<FamilyDay>().offered[row.number];
  require(offered < row.times, Error::doneToday);
  // Row 1 is paid in bound gold, the other rows in gold. The payment stands before the count, the
  // souls and the log, which change only once it has gone through.
  pay(player, {row.id == 1 ? boundGold(row.pay) : gold(row.pay)});
  ++offered;
  family.souls += row.point;
  // The log keeps the last 30 offerings: with 30 in it the oldest goes before the new one is
  // added.
  if (family.sacrifices.size() >= 30) family.sacrifices.erase(family.sacrifices.begin());
  family.sacrifices.push_back({player.id(), ask.id, player.name()});
  addContribution(player, row.gongxian);
  player.send(m_family_consume_pay_toc{.id = ask.id});
}

// The threshold is measured on the souls of the whole family, but the claimed tiers are the
// player's own. So a member can claim a tier that others filled, once a day.
void claimSacrificeTier(Player& player, const m_family_consume_reward_tos& ask) {
  const FamilyPointRow& row = found(gameconfig::family_point[ask.id]);
  claim(player, player.today<FamilyDay>().tiers, row.id, familyOf(player).souls >= row.needPoint,
        {item(row.reward)});
  player.send(m_family_consume_reward_toc{});
}

// --- Missions ---

p_family_mission familyMissionOf(Player& player, int id) {
  struct Goal {
    std::string_view deed;
    int count;
  };
  // Indexed by mission id less one, so the order must follow the ids of family_mission, from 1 to
  // 5. A further row in that table needs a further goal here.
  constexpr Goal goals[] = {{"familyDonated", 1},
                            {"familyGaveEquipment", 2},
                            {"familyForbiddenLand", 1},
                            {"familyGuardian", 1},
                            {Deeds::killed, 100}};
  const Goal& goal = goals[id - 1];
  // The day's total is capped at the goal before it is narrowed, so that reaching the goal can be
  // tested by equality. For the goal of 100, a total of 250 gives 100 and one of 99 stays 99.
  const auto done =
      static_cast<std::int32_t>(std::min<std::int64_t>(totalToday(player, goal.deed), goal.count));
  // 0 is unfinished, 1 is ready to claim and 2 is claimed. The claimed set is asked first, since
  // the total still meets the goal afterwards.
  const int status = player.today<FamilyDay>().missions.contains(id) ? 2 : done == goal.count;
  return {.id = static_cast<std::uint8_t>(id),
          .status = static_cast<std::uint8_t>(status),
          .progress = {{.target_num = goal.count, .curr_num = done}}};
}

void sendFamilyMissions(Player& player, const m_family_mission_info_tos&) {
  m_family_mission_info_toc reply;
  for (const FamilyMissionRow& row : gameconfig::family_mission)
    reply.list.push_back(familyMissionOf(player, row.id));
  player.send(reply);
}

void claimFamilyMission(Player& player, const m_family_mission_fetch_tos& ask) {
  // Called only for its refusal. Without it a player with no family would get as far as the claim,
  // and be refused only by addContribution after it.
  familyOf(player);
  const FamilyMissionRow& row = found(gameconfig::family_mission[ask.id]);
  Things reward;
  // The cell counts as an item and its amount only if it holds exactly two numbers; otherwise the
  // mission gives no item, just contribution.
  if (const auto numbers = gameconfig::numbers(row.item_reward); numbers.size() == 2)
    reward = {item(static_cast<int>(numbers[0]), numbers[1])};
  // Status 1 means reached and not yet claimed, so a second request fails this condition.
  claim(player, player.today<FamilyDay>().missions, row.id, familyMissionOf(player, row.id).status == 1,
        reward);
  addContribution(player, gameconfig::numbers(row.reward).at(0));
  sendFamilyMissions(player, {});
}

void sendJobRewards(Player& player, const m_family_job_reward_info_tos&) {
  m_family_job_reward_info_toc reply;
  for (const FamilyMissionJobRow& row : gameconfig::family_mission_job) {
    // jobReward is one flag for the whole day, whichever title it was claimed under. If the title
    // changes afterwards, the row of the new title shows as taken.
    const bool mine = memberOf(player).title == row.index,
               taken = mine && player.today<FamilyDay>().jobReward;
    // taken implies mine, so the last value is 0 for another title's row, 1 for one he can claim
    // and 2 for one he has claimed. A taken row also shows one less in num.
    reply.list.push_back({static_cast<std::uint8_t>(row.index), static_cast<std::uint8_t>(row.num - taken),
                          static_cast<std::uint8_t>(mine + taken)});
  }
  player.send(reply);
}

// Hands out what was reached but not fetched, through the same functions as a request, so the same
// conditions hold. Both look up the family, so the player must still be a member, and the souls
// must not have been reset yet.
void deliverFamilyMissions(Player& player) {
  claimReached(gameconfig::family_mission, [&](const FamilyMissionRow& row) {
    claimFamilyMission(player, {static_cast<std::uint8_t>(row.id)});
  });
  claimReached(gameconfig::family_point, [&](const FamilyPointRow& row) {
    claimSacrificeTier(player, {static_cast<std::uint8_t>(row.id)});
  });
}

const Answers familyExtras = {
    on(
        [](Player& player, const m_family_callmember_tos& ask) {
          const Family& family = familyOf(player);
          // Paid only after familyOf has accepted the player, so one without a family isn't
          // charged.
          pay(player, {gold(100)});
          tellFamily(player.server, family, m_family_callmember_toc{.succ = true, .message = ask.message});
        },
        refusedIn<m_family_callmember_toc>),
    on([](Player& player, const m_family_raise_level_tos&) {
      require(raiseLevel(player.server, familyOf(player, kDeputy)), "帮会资金不足");
    }),
    command("family-funds AMOUNT",
            [](Player& player, const Words& words) {
              Family& family = familyOf(player);
              // Sets the funds to the amount, it doesn't add to them. The assignment inside the
              // message stores the value and tells it at once.
              tellFamily(player.server, family,
                         m_family_info_change_toc{{{1, family.info.money = words.number(0)}}});
            }),
    on([](Player& player, const m_family_exchange_tos& ask) {
      // A negative value would turn the subtraction below into a gain of contribution.
      require(ask.consume_value > 0, Error::badRequest);
      addContribution(player, -ask.consume_value);
      give(player, {boundSilver(ask.consume_value)});
      player.send(m_family_exchange_toc{ask.consume_value});
    }),
    on([](Player& player, const m_fmlshop_list_tos&) { player.send(familyShopOf(player)); }),
    on(buyInFamilyShop),
    on(sendSacrifice),
    on(offerSacrifice),
    when([](Server& server, const ServerNewDay&) {
      for (Family& family : allFamilies(server)) family.souls = 0, family.sacrifices.clear();
    }),
    on(claimSacrificeTier),
    on(sendFamilyMissions),
    on(claimFamilyMission),
    whenDayEnds(deliverFamilyMissions),
    when([](Player& player, const LeavingFamily&) { deliverFamilyMissions(player); }),
    on(sendJobRewards),
    on([](Player& player, const m_family_job_reward_fetch_tos& ask) {
      const FamilyMissionJobRow& row = found(gameconfig::family_mission_job[ask.id]);
      // The title is compared first, so the flag is set only for a holder of that title. exchange
      // returns the old value, which makes a second request on the same day fail.
      require(
          memberOf(player).title == row.index && !std::exchange(player.today<FamilyDay>().jobReward, true),
          Error::claimedOrUnearned);
      addContribution(player, row.reward);
      player.send(m_family_job_reward_fetch_toc{});
    }),
};

}  // namespace
}  // namespace practice
