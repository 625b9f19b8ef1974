// The rebates and competitions of the hammer and the suit. They run every day and start afresh on Mondays.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/competition.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/competition.h"
#include "gamecore/proto/provisional/forge.h"
#include "gamecore/util/strings.h"
#include "practice/hud/icons.h"
#include "practice/items.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// These two types use the level messages; the other types use the pay messages and count
// recharges.
constexpr int kHammerContest = 3, kSuitContest = 7;

// Holds serial numbers of rows from all types together, since serialno and not the id within a
// type marks a row as claimed.
struct RebateClaims {
  Claimed serials;
};

bool isContest(int type) { return type == kHammerContest || type == kSuitContest; }

// The number shown as progress. For types other than the suit contest it also decides whether a
// tier is earned.
int rebateProgress(Player& player, int type) {
  if (type == kHammerContest) return static_cast<int>(total(player, "hammerGrade"));
  return static_cast<int>(type == kSuitContest ? total(player, "deified")
                                               : totalThisWeek(player, Deeds::recharged));
}

/// The suit contest counts worn pieces that are deified and of the tier's grade.
bool rebateEarned(Player& player, const CompetitionRow& row) {
  if (row.type == kSuitContest) {
    // A piece counts only if it is worn now and its id is in the deified list. With three such
    // pieces, two of them of the needed grade, a condition of 2 is met and one of 3 is not.
    const auto& deified = player.kept<m_suit_list_toc>().good_ids;
    return std::ranges::count_if(worn(player), [&](const p_goods& piece) {
             return std::ranges::count(deified, piece.id) > 0 &&
                    found(gameconfig::itemVO[piece.typeid_]).gradeNeed >= row.zhuansheng;
           }) >= wholeNumber(row.condition);
  }
  return rebateProgress(player, row.type) >= wholeNumber(row.condition);
}

// Tier states here are 3 for claimed, 1 for ready and 2 for not reached, a different code from
// that of the carnival ladders.
void sendRebate(Player& player, int type) {
  std::vector<p_k_v> tiers;
  for (const CompetitionRow& row : gameconfig::competition)
    if (row.type == type)
      tiers.push_back({isContest(type) ? static_cast<int>(tiers.size()) + 1 : row.id,
                       player.thisWeek<RebateClaims>().serials.contains(row.serialno) ? 3
                       : rebateEarned(player, row)                                    ? 1
                                                                                      : 2});
  // The week ends at the midnight before Monday. With Monday as day 1, 8 - 1 gives seven days from
  // today's midnight.
  const int end = midnight(player.now()) + (8 - weekday(player.now())) * kDay;
  if (isContest(type))
    player.send(m_competition_level_info_toc{type, end, rebateProgress(player, type), tiers});
  else
    player.send(
        m_competition_pay_info_toc{type, end, static_cast<int>(totalToday(player, Deeds::recharged)), tiers});
}

// Joins the reward for the player's category with the common one. Categories count from 1, so the
// value must be 1 to 3 to stay inside the array. Groups without exactly three fields are skipped,
// and the third field is not used.
Things rewardOf(Player& player, const CompetitionRow& row) {
  Things reward;
  for (const auto cell :
       {std::array{row.categoryreward1, row.categoryreward2, row.categoryreward3}[player.category() - 1],
        row.reward})
    for (const auto& [number, fields] : gameconfig::braces(cell))
      if (fields.size() == 3) reward.push_back(item(static_cast<int>(fields[0].number), fields[1].number));
  return reward;
}

/// What was reached in the week and not claimed comes by letter.
void deliverRebates(Player& player) {
  // Called at the end of each day but acts on Sundays only, before the weekly claims and totals
  // start afresh. A week without a login brings no letters.
  if (weekday(player.now()) != kSunday || totalThisWeek(player, Deeds::loginDays) == 0) return;
  // The insertion runs only for earned rows and marks them before the letter is sent, so a tier
  // claimed by hand or already delivered isn't sent again.
  for (const CompetitionRow& row : gameconfig::competition)
    if (rebateEarned(player, row) && player.thisWeek<RebateClaims>().serials.insert(row.serialno).second)
      sendLetter(player, std::string(row.biaoti), std::string(row.zhengwen), rewardOf(player, row));
}

// One body serves both pairs of messages, as each request carries a type and an id. The page is
// sent again afterwards so that the claimed state shows.
template <class Ask, class Reply>
void claimRebate(Player& player, const Ask& ask) {
  const auto row = std::ranges::find_if(gameconfig::competition, [&](const CompetitionRow& one) {
    return one.type == ask.type && one.id == ask.id;
  });
  // Must come before the row is dereferenced, because type and id come from the client.
  require(row != gameconfig::competition.end(), Error::noSuchRow);
  claim(player, player.thisWeek<RebateClaims>().serials, row->serialno, rebateEarned(player, *row),
        rewardOf(player, *row));
  player.send(Reply{0, ask.type, ask.id});
  sendRebate(player, ask.type);
}

const Answers rebates = {
    on([](Player& player, const m_competition_pay_info_tos& ask) { sendRebate(player, ask.type); }),
    on([](Player& player, const m_competition_level_info_tos& ask) { sendRebate(player, ask.type); }),
    on(claimRebate<m_competition_pay_get_reward_tos, m_competition_pay_get_reward_toc>,
       refusedIn<m_competition_pay_get_reward_toc>),
    on(claimRebate<m_competition_level_get_reward_tos, m_competition_level_get_reward_toc>,
       refusedIn<m_competition_level_get_reward_toc>),
    whenDid(Deeds::recharged,
            [](Player& player, const Deed&) {
              // Both types measure the week's recharge, so one payment can change either page.
              for (const int type : {1, 4}) sendRebate(player, type);
            }),
    whenDid("hammerGrade", [](Player& player, const Deed&) { sendRebate(player, kHammerContest); }),
    whenLoggedIn([](Player& player) {
      switchIcon(player, ActIconConstant::LEISHEN_ICON_BIPING, true);
      switchIcon(player, ActIconConstant::SHENHUATAOZHUANG_ICON, true);
    }),
    whenDayEnds(deliverRebates),
    command("hammer GRADE",
            [](Player& player, const Words& words) { reached(player, "hammerGrade", words.number(0)); }),
    forVeteran([](Player& player) { setTotal(player, "hammerGrade", 2); }),
};

}  // namespace
}  // namespace practice
