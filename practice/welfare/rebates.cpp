// The rebates and competitions of the hammer and the suit. They run every day and start afresh on Mondays.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/competition.h"
#include "gamecore/proto/competition.h"
#include "gamecore/util/strings.h"
#include "practice/hud/icons.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kHammerContest = 3, kSuitContest = 7;

struct RebateClaims {
  Claimed serials;
};

bool isContest(int type) { return type == kHammerContest || type == kSuitContest; }

int rebateProgress(Player& player, int type) {
  if (type == kHammerContest) return static_cast<int>(total(player, "hammerGrade"));
  return static_cast<int>(type == kSuitContest ? total(player, "deified")
                                               : totalThisWeek(player, Deeds::recharged));
}

bool rebateEarned(Player& player, const CompetitionRow& row) {
  return rebateProgress(player, row.type) >= wholeNumber(row.condition);
}

void sendRebate(Player& player, int type) {
  std::vector<p_k_v> tiers;
  for (const CompetitionRow& row : gameconfig::competition)
    if (row.type == type)
      tiers.push_back({isContest(type) ? static_cast<int>(tiers.size()) + 1 : row.id,
                       player.thisWeek<RebateClaims>().serials.contains(row.serialno) ? 3
                       : rebateEarned(player, row)                                    ? 1
                                                                                      : 2});
  const int end = midnight(player.now()) + (8 - weekday(player.now())) * kDay;
  if (isContest(type))
    player.send(m_competition_level_info_toc{type, end, rebateProgress(player, type), tiers});
  else
    player.send(
        m_competition_pay_info_toc{type, end, static_cast<int>(totalToday(player, Deeds::recharged)), tiers});
}

template <class Ask, class Reply>
void claimRebate(Player& player, const Ask& ask) {
  const auto row = std::ranges::find_if(gameconfig::competition, [&](const CompetitionRow& one) {
    return one.type == ask.type && one.id == ask.id;
  });
  require(row != gameconfig::competition.end(), Error::noSuchRow);
  Things reward;
  for (const auto cell :
       {std::array{row->categoryreward1, row->categoryreward2, row->categoryreward3}[player.category() - 1],
        row->reward})
    for (const auto& [number, fields] : gameconfig::braces(cell))
      if (fields.size() == 3) reward.push_back(item(static_cast<int>(fields[0].number), fields[1].number));
  claim(player, player.thisWeek<RebateClaims>().serials, row->serialno, rebateEarned(player, *row), reward);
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
              for (const int type : {1, 4}) sendRebate(player, type);
            }),
    whenLoggedIn([](Player& player) {
      switchIcon(player, ActIconConstant::LEISHEN_ICON_BIPING, true);
      switchIcon(player, ActIconConstant::SHENHUATAOZHUANG_ICON, true);
    }),
    command("hammer GRADE",
            [](Player& player, const Words& words) { reached(player, "hammerGrade", words.number(0)); }),
    forVeteran([](Player& player) { setTotal(player, "hammerGrade", 2); }),
};

}  // namespace
}  // namespace practice
