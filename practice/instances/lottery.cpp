// The cross-server lottery: a draw every hour, in which companions hold the numbers that players don't.
#include "gamecore/config/cells.h"
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/cross_lottery.h"
#include "gamecore/proto/provisional/instances.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kIngotsPerNumber = 600, kDrawsKept = 20;

// The server shares one of these. An hour of 0 means that nobody has looked at the lottery yet,
// which buyLotteryNumbers relies on. Holders grows only by appending, so a number once handed out
// keeps its owner until the hour ends.
struct LotteryDraws {
  int hour = 0;                           // of the draw under way, since 1970
  std::vector<double> holders;            // of its numbers, from 1 on
  std::vector<p_cross_lottery_log> past;  // the latest first
};
// Kept by each holder: the draws he had numbers in, each with his own numbers filled in.
struct LotteryEntries {
  std::vector<p_cross_lottery_log> past;
};

/// Item, count, bound, price, shares and two times.
std::vector<std::int64_t> lotteryPrize(int hour) {
  const auto prizes = gameconfig::pieces(gameconfig::firstRow(gameconfig::crossLottery).goods);
  // The prizes take turns by the hour: with 5 of them, hour 12 takes the one at index 2, and hour
  // 15 starts again at index 0.
  return gameconfig::numbers(prizes.at(static_cast<std::size_t>(hour) % prizes.size()));
}

// Somebody who stands at indices 0 and 3 holds the numbers 1 and 4. The result is in rising order,
// and empty for a role without numbers.
std::vector<std::int32_t> lotteryNumbersOf(const LotteryDraws& draws, double roleId) {
  std::vector<std::int32_t> numbers;
  for (std::size_t i = 0; i < draws.holders.size(); ++i)
    if (draws.holders[i] == roleId) numbers.push_back(static_cast<std::int32_t>(i + 1));
  return numbers;
}

// The list never grows past kDrawsKept: the 21st draw pushes out the oldest, at the back.
void fileDraw(std::vector<p_cross_lottery_log>& past, const p_cross_lottery_log& draw) {
  past.insert(past.begin(), draw);
  if (past.size() > kDrawsKept) past.pop_back();
}

// Needs at least one holder, and draws.hour must still be that of the draw that ended, since the
// prize and the id come from it.
void drawLottery(Server& server, LotteryDraws& draws) {
  const auto prize = lotteryPrize(draws.hour);
  p_cross_lottery_log draw{.id = draws.hour % 10000,
                           .award_no = server.roll(1, static_cast<int>(draws.holders.size())),
                           .time = server.now(),
                           .award_item = static_cast<int>(prize.at(0)),
                           .server_name = "练习服"};
  // Numbers count from 1 and the vector from 0.
  draw.role_id = draws.holders[draw.award_no - 1];
  // The name has to be filled in before the draw is filed, because the lists store copies. A
  // companion can win and be named, but is given nothing.
  server.visit(draw.role_id, [&](Player& winner) {
    draw.role_name = winner.name();
    if (!winner.isCompanion()) give(winner, {item(draw.award_item, prize.at(1))});
  });
  // The shared history gets its copy before my_no_list is set, so it carries nobody's numbers.
  fileDraw(draws.past, draw);
  // The set visits a holder once, however many numbers he has, so a draw is filed once for each.
  for (const double roleId : std::set(draws.holders.begin(), draws.holders.end())) {
    draw.my_no_list = lotteryNumbersOf(draws, roleId);
    server.visit(roleId, [&](Player& holder) { fileDraw(holder.kept<LotteryEntries>().past, draw); });
  }
}

/// Draws first if the hour is over.
LotteryDraws& lotteryNow(Server& server) {
  LotteryDraws& draws = server.shared().kept<LotteryDraws>();
  const int hour = static_cast<int>(server.now() / kHour);
  if (draws.hour == hour) return draws;
  // The draw comes before the hour moves on and the holders are cleared, as it reads both. After
  // several idle hours there is still just one draw, and the hour jumps to the present one.
  if (!draws.holders.empty()) drawLottery(server, draws);
  draws.hour = hour;
  draws.holders.clear();
  // Each companion starts with 8 numbers in a row: three companions would hold 1 to 24.
  for (Player* companion : server.companions()) draws.holders.insert(draws.holders.end(), 8, companion->id());
  return draws;
}

void sendLottery(Player& player, const m_cross_lottery_info_tos&) {
  // Settles an overdue draw first, so that the prize, the numbers and the last winner belong to
  // the same hour.
  const LotteryDraws& draws = lotteryNow(player.server);
  const auto prize = lotteryPrize(draws.hour);
  player.send(m_cross_lottery_info_toc{.item = static_cast<int>(prize.at(0)),
                                       .num = static_cast<int>(prize.at(1)),
                                       .price = static_cast<int>(prize.at(3)),
                                       .sold = static_cast<int>(draws.holders.size()),
                                       .offered = static_cast<int>(prize.at(4)),
                                       .draw_time = (draws.hour + 1) * kHour,
                                       .next_time = (draws.hour + 1) * kHour,
                                       .last_winner = draws.past.empty() ? "" : draws.past.front().role_name,
                                       .my_no_list = lotteryNumbersOf(draws, player.id())});
}

/// The lottery begins when somebody first looks at it, so that it stays out of games without it.
void buyLotteryNumbers(Player& player, const Deed& recharge) {
  if (player.server.shared().kept<LotteryDraws>().hour == 0) return;
  LotteryDraws& draws = lotteryNow(player.server);
  // The last shares limit a purchase: with 100 offered and 96 held, a recharge of 6000 would earn
  // 10 numbers but gets 4. The division drops what is left over, so 1500 earns 2 and 599 none.
  const std::int64_t unsold = lotteryPrize(draws.hour).at(4) - std::ssize(draws.holders);
  draws.holders.insert(draws.holders.end(), std::min(unsold, recharge.amount / kIngotsPerNumber),
                       player.id());
}

const Answers crossServerLottery = {
    on(sendLottery),
    on([](Player& player, const m_cross_lottery_history_tos&) {
      // By way of lotteryNow, so that a draw which is due appears in the history at once.
      player.send(m_cross_lottery_history_toc{lotteryNow(player.server).past});
    }),
    on([](Player& player, const m_cross_lottery_my_history_tos&) {
      player.send(m_cross_lottery_my_history_toc{player.kept<LotteryEntries>().past});
    }),
    whenDid(Deeds::recharged, buyLotteryNumbers),
};

}  // namespace
}  // namespace practice
