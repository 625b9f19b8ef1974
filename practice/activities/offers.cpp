// A new server's offers, which run for its first ten days, and the refining of experience. Only version 1 of
// the tables has the fund.
#include "gamecore/config/tables/exp_lianzhi.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/new_server_first_kill_boss.h"
#include "gamecore/config/tables/new_server_funds.h"
#include "gamecore/config/tables/new_server_tehui.h"
#include "gamecore/config/tables/recharge_carnival.h"
#include "gamecore/proto/exp_lianzhi.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/new_server.h"
#include "practice/hud/icons.h"
#include "practice/opening/opening_days.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kOfferDays = 10, kCarnivalDays = 7, kGrandGift = -1;
enum OfferType : std::uint8_t { carnivalOffer = 1, fundOffer, firstKillOffer };

struct OfferProgress {
  // rechargeDays counts days with a recharge, in a row or not; lastRechargeDay keeps a second
  // recharge on one day from counting.
  int rechargeDays = 0, lastRechargeDay = 0;
  Claimed carnival, firstKills;
  int fundShares = 0, fundIncome = 0;
  // How many shares each step has paid for already, so that a share bought later is still paid by
  // steps reached long ago.
  std::map<int, int> sharesPaidByStep;
};

struct FirstBossKills {
  std::vector<p_new_server_boss> kills;
};

struct RefinesToday {
  int count = 0;
};

// Counted from the midnight before the opening: a server opened at 15:00 ends its offers 9 days
// and 9 hours later, at a midnight. deliverOffers relies on that.
std::int32_t offersEnd(Server& server) { return midnight(server.openedTime()) + kOfferDays * kDay; }
bool offersRun(Player& player) { return player.now() < offersEnd(player.server); }

// Steps count from 1 without a gap, as payFund stops at the first one missing. The row of step 1
// also gives a share's price and the most shares a player may hold.
const auto& fundSteps() { return gameconfig::new_server_funds[2]; }

/// The version's row of which a column has this value.
template <class Table, class Row>
const Row* offerRow(Player& player, const Table& table, int Row::*column, int value) {
  // Null tells the callers that this version has no such row: listOffers then leaves the offer
  // out, and claimOffer refuses through `found`.
  for (const Row& row : table)
    if (row.version == player.server.shared().kept<OpeningVersion>().version && row.*column == value)
      return &row;
  return nullptr;
}

bool hasEarnedDay(Player& player, int id) {
  // With recharges on days 1, 4 and 9 rechargeDays is 3, so the gifts 1 to 3 are earned. The grand
  // gift needs 7.
  return player.kept<OfferProgress>().rechargeDays >= (id == kGrandGift ? kCarnivalDays : id);
}

m_new_server_tehui_info_toc offerInfo(Player& player, std::uint8_t type) {
  const OfferProgress& mine = player.kept<OfferProgress>();
  m_new_server_tehui_info_toc info{.type = type};
  const auto list = [&info](int id, const Claimed& claimed, bool earned) {
    info.ids.push_back(id);
    // 0 is not earned, 1 can be claimed, 2 is claimed; sendOffer looks for a 1.
    info.status.push_back(claimed.contains(id) ? 2 : earned);
  };
  if (type == carnivalOffer) {
    // Counts today as well before its recharge: after 3 days the player sees 4, and still 4 once
    // he has recharged today, when rechargeDays itself is 4.
    info.recharge_day = mine.rechargeDays + (mine.lastRechargeDay != dayNumber(player.now()));
    for (const int id : {1, 2, 3, 4, 5, 6, 7, kGrandGift}) list(id, mine.carnival, hasEarnedDay(player, id));
  } else if (type == fundOffer) {
    info.funds_misc = {mine.fundShares, found(fundSteps()[1]).total_num - mine.fundShares, mine.fundIncome};
  } else {
    info.boss_list = player.server.shared().kept<FirstBossKills>().kills;
    for (const p_new_server_boss& kill : info.boss_list)
      list(kill.boss_id, mine.firstKills, kill.role_id == player.id());
  }
  return info;
}

void sendOffer(Player& player, std::uint8_t type) {
  const m_new_server_tehui_info_toc info = offerInfo(player, type);
  player.send(info);
  if (offersRun(player) && std::ranges::count(info.status, 1) > 0)
    player.send(m_new_server_tehui_hints_toc{type});
}

void listOffers(Player& player) {
  m_new_server_tehui_list_toc reply;
  for (const std::int16_t type : {carnivalOffer, fundOffer, firstKillOffer})
    if (offersRun(player) && offerRow(player, gameconfig::new_server_tehui, &NewServerTehuiRow::type, type))
      reply.activity_list.push_back({type, player.server.openedTime(), offersEnd(player.server)});
  player.send(reply);
  switchIcon(player, ActIconConstant::NEW_SERVER_TEHUI, offersRun(player));
}

void claimOffer(Player& player, const m_new_server_tehui_fetch_tos& ask) {
  require(offersRun(player), Error::notOpen);
  OfferProgress& mine = player.kept<OfferProgress>();
  if (ask.type == carnivalOffer) {
    const bool grand = ask.id == kGrandGift;
    // The grand gift has no row of its own: its id of -1 is looked up as day 1, whose super_reward
    // holds it. The claim is still recorded under -1, apart from day 1.
    const auto& row =
        found(offerRow(player, gameconfig::recharge_carnival, &RechargeCarnivalRow::day, grand ? 1 : ask.id));
    claim(player, mine.carnival, ask.id, hasEarnedDay(player, ask.id),
          thingsOf(player, grand ? row.super_reward : row.reward));
  } else {
    const auto& row = found(
        offerRow(player, gameconfig::new_server_first_kill_boss, &NewServerFirstKillBossRow::bossID, ask.id));
    const auto isMine = [&](const auto& kill) {
      return kill.boss_id == ask.id && kill.role_id == player.id();
    };
    claim(player, mine.firstKills, ask.id,
          std::ranges::any_of(player.server.shared().kept<FirstBossKills>().kills, isMine),
          thingsOf(player, row.reward4));
  }
  sendOffer(player, ask.type);
}

void deliverOffers(Player& player) {
  // True only in the last second of the last day, at 23:59:59. A second later offersRun would be
  // false and claimOffer would refuse.
  if (player.now() + 1 != offersEnd(player.server)) return;
  for (const std::uint8_t type : {carnivalOffer, firstKillOffer})
    claimReached(offerInfo(player, type).ids, [&](int id) { claimOffer(player, {type, id}); });
}

/// Each step that the player has reached pays its part of every share.
void payFund(Player& player, const Deed&) {
  OfferProgress& mine = player.kept<OfferProgress>();
  // Doesn't ask offersRun, so shares go on paying after the ten days as level and grade rise.
  for (int step = 1; mine.fundShares > 0 && fundSteps()[step]; ++step) {
    const NewServerFundsRow& row = *fundSteps()[step];
    // Steps go by level or by grade, so one not reached says nothing of those behind it.
    if ((row.type == 1 ? player.level() : player.grade()) < row.val) continue;
    // Pays the difference only: with 3 shares held and 1 paid for, 2 are left, and at a price of
    // 200 and a rebate of 50 they bring 2 * 200 * 50 / 100 = 200 gold. A second call finds 3 - 3 =
    // 0.
    const int shares = mine.fundShares - std::exchange(mine.sharesPaidByStep[step], mine.fundShares);
    const int income = shares * fundSteps()[1]->fund * row.rebate / 100;
    mine.fundIncome += income;
    if (income > 0) give(player, {gold(income)});
  }
}

void countOfferRecharge(Player& player, const Deed& deed) {
  if (!offersRun(player)) return;
  OfferProgress& mine = player.kept<OfferProgress>();
  if (const int today = dayNumber(player.now()); std::exchange(mine.lastRechargeDay, today) != today)
    ++mine.rechargeDays;
  const NewServerFundsRow& fund = found(fundSteps()[1]);
  const bool onOffer = offerRow(player, gameconfig::new_server_tehui, &NewServerTehuiRow::type, fundOffer);
  // One recharge buys at most one share, however large, and nothing beyond total_num.
  if (onOffer && deed.amount >= fund.fund) mine.fundShares = std::min(mine.fundShares + 1, fund.total_num);
  // Steps reached before the purchase pay for the new share at once, and the messages below then
  // show the income.
  payFund(player, deed);
  for (const std::uint8_t type : {carnivalOffer, fundOffer}) sendOffer(player, type);
}

void noteFirstKill(Player& player, const Deed& deed) {
  const auto* row =
      offerRow(player, gameconfig::new_server_first_kill_boss, &NewServerFirstKillBossRow::bossID, deed.id);
  auto& kills = player.server.shared().kept<FirstBossKills>().kills;
  // One entry for each boss on the whole server: later kills are dropped.
  if (!row || !offersRun(player) || std::ranges::count(kills, deed.id, &p_new_server_boss::boss_id) > 0)
    return;
  kills.push_back({deed.id, row->map, player.id(), player.now(), player.name()});
  sendOffer(player, firstKillOffer);
}

// --- Refining ---

int levelWith(Player& player, double gained) {
  int level = player.level();
  double exp = attribute(player, Change::exp) + gained;
  // Each level takes its own exp: with 100 and 150 needed, 300 gained from nothing passes two
  // levels and leaves 50. It stops at the last level of the table, and the player is not changed.
  for (; gameconfig::levelVO[level + 1] && exp >= gameconfig::levelVO.at(level).exp; ++level)
    exp -= gameconfig::levelVO.at(level).exp;
  return level;
}

void sendRefining(Player& player) {
  if (!offersRun(player)) return player.send(m_exp_lianzhi_info_toc{});
  const int done = player.today<RefinesToday>().count;
  const ExpLianzhiRow* next = gameconfig::exp_lianzhi[done + 1];
  player.send(m_exp_lianzhi_info_toc{offersEnd(player.server),
                                     static_cast<int>(gameconfig::exp_lianzhi.size()) - done,
                                     levelWith(player, next ? static_cast<double>(next->exp) : 0)});
}

void refineExperience(Player& player, const m_exp_lianzhi_fetch_tos&) {
  require(offersRun(player), Error::notOpen);
  const ExpLianzhiRow& row =
      found(gameconfig::exp_lianzhi[player.today<RefinesToday>().count + 1], Error::doneToday);
  // The trade comes before the count, so a trade that is refused doesn't use up one of today's
  // refinings.
  trade(player, {gold(row.gold)}, {experience(row.exp)});
  ++player.today<RefinesToday>().count;
  did(player, "refinedExp");
  player.send(m_exp_lianzhi_fetch_toc{static_cast<std::int32_t>(row.exp)});
  sendRefining(player);
}

const Answers newServerOffers = {
    on([](Player& player, const m_new_server_tehui_list_tos&) { listOffers(player); }),
    on([](Player& player, const m_new_server_info_tos& ask) { sendOffer(player, ask.type); }),
    on(claimOffer),
    whenDayEnds(deliverOffers),
    whenLoggedIn([](Player& player) {
      for (const std::uint8_t type : {carnivalOffer, firstKillOffer}) sendOffer(player, type);
    }),
    whenNewDay([](Player& player) { listOffers(player), sendRefining(player); }),
    whenDid(Deeds::recharged, countOfferRecharge),
    whenDid(Deeds::level, payFund),
    whenDid(Deeds::grade, payFund),
    whenDid(Deeds::killed, noteFirstKill),
    on([](Player& player, const m_exp_lianzhi_info_tos&) { sendRefining(player); }),
    on(refineExperience),
};

}  // namespace
}  // namespace practice
