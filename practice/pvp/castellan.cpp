// The castellan: votes, his income, the stay at the statue, and the city siege's offices.
#include "gamecore/config/map_ids.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/proto/provisional/pvp.h"
#include "practice/activities/schedule.h"
#include "practice/pvp/royal_siege.h"
#include "practice/rules.h"

namespace practice {
namespace {

// The experience for a vote is the star times `kExpPerStar`, so 10 stars give 500,000.
constexpr int kWorship = 29, kVotesADay = 10, kExpPerStar = 50000, kExpPerStay = 20000;
constexpr MapCell kStatue{73, 69};
constexpr const char* kCastellanFamily = "天下会";

// Shared by the whole server and begun anew each day. With these 29 supporting votes a day opens
// at an income of 100 + 290 = 390.
struct CastellanVotes {
  int support = 29, oppose = 11;
  int paid = 0;    // of the castellan's income
  int former = 0;  // of the day's income, what his predecessors had
};
// A player's own day. `support` and `oppose` count votes cast, whatever their weight; `star` is
// the weight of the next one.
struct CastellanVoter {
  int support = 0, oppose = 0, star = 1, stayExp = 0;
  std::int32_t nextStayTick = 0;  // 0: not staying
  bool signedUp = false;
};

/// Of the day, as the player reads it; the castellan himself reads what he has yet to fetch. Whoever becomes
/// castellan starts at 0.
int castellanIncome(Player& player) {
  // With 35 in support the income is 450. A castellan who has fetched 390 of it reads 60, while
  // everybody else still reads 450.
  const auto& votes = player.server.shared().today<CastellanVotes>();
  const int fetched = player.id() == castellanId(player.server) ? votes.paid : 0;
  return 100 + 10 * votes.support - votes.former - fetched;
}

void sendCastellan(Player& player, const m_activity_worship_get_tos&) {
  const auto& votes = player.server.shared().today<CastellanVotes>();
  const auto& mine = player.today<CastellanVoter>();
  // A companion in office has no family of its own to show, so the fixed name stands in.
  p_siege_info look;
  player.server.visit(castellanId(player.server), [&look](Player& king) {
    look = {king.id(),
            1019,
            1,
            static_cast<std::uint8_t>(king.category()),
            static_cast<std::uint8_t>(king.sex()),
            king.name(),
            king.isCompanion() ? kCastellanFamily : king.role().base.family_name,
            onMap(king).skin};
  });
  player.send(m_activity_worship_get_toc{look.king_id, castellanIncome(player), votes.support, votes.oppose,
                                         mine.support, mine.oppose, mine.star, mine.star * kExpPerStar,
                                         look});
}

/// Anybody may have the castellan's window open.
void tellOfCastellan(Server& server) {
  for (Player* player : server.clients())
    if (player->loggedIn) sendCastellan(*player, {});
}

// Both directions share the limit: 6 votes for and 4 against use up the day. Raising the star
// needs a vote left as well, since the star would otherwise have nothing to weigh.
void requireVote(Player& player) {
  const auto& mine = player.today<CastellanVoter>();
  requireActivity(player, kWorship);
  require(mine.support + mine.oppose < kVotesADay, Error::doneToday);
}

void voteOnCastellan(Player& player, const m_activity_worship_vote_tos& ask) {
  auto& votes = player.server.shared().today<CastellanVotes>();
  auto& mine = player.today<CastellanVoter>();
  requireVote(player);
  // Type 1 supports, any other value opposes. A supporting vote with 3 stars adds 1 to the
  // player's count and 3 to the castellan's, which raises his income by 30. Opposing votes don't
  // lower it.
  ++(ask.vote_type == 1 ? mine.support : mine.oppose);
  (ask.vote_type == 1 ? votes.support : votes.oppose) += mine.star;
  // The sum is 1 only right after the day's first vote, so the activity counts once a day.
  if (mine.support + mine.oppose == 1) did(player, Deeds::joinedActivity, 1, kWorship);
  const int gained = mine.star * kExpPerStar;
  gainExp(player, gained);
  player.send(m_activity_worship_vote_toc{kVotesADay - mine.support - mine.oppose, mine.star, gained,
                                          castellanIncome(player), votes.support, votes.oppose});
  tellOfCastellan(player.server);
}

void raiseVotingStar(Player& player, const m_activity_worship_star_tos&) {
  requireVote(player);
  int& star = player.today<CastellanVoter>().star;
  // Checked before the payment, so a full star costs nothing.
  require(star < 10, Error::highestLevel);
  pay(player, {boundGold(20)});
  // Capped, so that a roll of 3 at 9 stars ends at 10.
  star = std::min(star + player.server.roll(1, 3), 10);
  player.send(m_activity_worship_star_toc{star, star * kExpPerStar});
}

/// It grows with every vote for him, so he may come again. What he has left arrives at midnight, or when he
/// loses the palace.
int payCastellan(Player& player) {
  // The end of the day runs this for players in general, so whoever isn't castellan simply gets 0.
  if (player.id() != castellanId(player.server)) return 0;
  const int due = castellanIncome(player);
  give(player, {gold(due)});
  // Once this is added, `castellanIncome` gives him 0 until new support comes in.
  player.server.shared().today<CastellanVotes>().paid += due;
  return due;
}

void claimCastellanIncome(Player& player, const m_activity_worship_siege_fetch_tos&) {
  require(player.id() == castellanId(player.server), "只有城主才能领取");
  // The payment takes place inside the condition; 0 means that nothing was due.
  require(payCastellan(player) > 0, Error::claimedOrUnearned);
  player.send(m_activity_worship_siege_fetch_toc{});
  sendCastellan(player, {});
}

// --- The stay ---

void followStay(Player& player) {
  // Runs every second and compares where the player is with what was last announced. Entering the
  // map clears the tick, so a stay is announced afresh after each arrival.
  auto& mine = player.today<CastellanVoter>();
  const bool stays = player.map->id == MapId::fortressCity && activityEnd(player.server, kWorship) != 0 &&
                     distance(player.role().pos.pos, posOf(kStatue)) <= 8;
  // Only a change gets past here, which keeps start and end to one message each.
  if (stays == (mine.nextStayTick != 0)) return;
  // The tick is due at once, so the first request of a stay is already paid.
  mine.nextStayTick = stays ? player.now() : 0;
  stays ? player.send(m_activity_worship_paodian_start_toc{mine.stayExp})
        : player.send(m_activity_worship_paodian_cancle_toc{});
}

void payStay(Player& player, const m_activity_worship_paodian_tos&) {
  auto& mine = player.today<CastellanVoter>();
  if (mine.nextStayTick == 0) return player.send(m_activity_worship_paodian_cancle_toc{});
  // After a payment at second 100 the next is due at 109. A request before that gets 0 experience
  // and also moves the tick to nine seconds from then.
  const int gained = player.now() >= mine.nextStayTick ? kExpPerStay : 0;
  mine.nextStayTick = player.now() + 9;
  gainExp(player, gained);
  player.send(m_activity_worship_paodian_toc{gained, mine.stayExp += gained});
}

// --- The city siege ---

void operateCitySiege(Player& player, const m_siege_operate_tos& ask) {
  constexpr int kSiegeToken = 2160001;
  require(ask.type == 1, Error::claimedOrUnearned);
  require(!player.today<CastellanVoter>().signedUp, Error::doneToday);
  pay(player, {item(kSiegeToken)});
  // Set after the payment, so that a refusal thrown by `pay` leaves the day's sign-up open.
  player.today<CastellanVoter>().signedUp = true;
  player.send(m_siege_operate_toc{ask.type});
}

void sendOfficeHolders(Player& player, const m_siege_office_roles_tos&) {
  m_siege_office_roles_toc offices{kCastellanFamily};
  // The companions fill the offices in their order: the first gets 1, the second 2, and all others
  // 3.
  for (int office = 0; Player * holder : player.server.companions())
    offices.list.push_back({std::min(++office, 3), static_cast<std::uint8_t>(holder->category()),
                            static_cast<std::uint8_t>(holder->sex()), holder->name(), onMap(*holder).skin});
  player.send(offices);
}

const Answers castellan = {
    on(sendCastellan),
    on(voteOnCastellan),
    on(raiseVotingStar),
    on(claimCastellanIncome),
    whenDayEnds(payCastellan),
    when([](Server& server, const CastellanLeaves&) {
      // Relies on `castellanId` still naming the one who leaves: he is paid first, and only then
      // is the count closed.
      server.visit(castellanId(server), payCastellan);
      CastellanVotes& votes = server.shared().today<CastellanVotes>();
      // What he fetched becomes `former`. With 29 in support he got 390, so his successor reads
      // 100 + 290 - 390 = 0, and 3 more votes bring him 30.
      votes.former += std::exchange(votes.paid, 0);
      // Put off until the event is over, so that the windows can show the successor.
      server.after(0, [&server] { tellOfCastellan(server); });
    }),
    on(payStay),
    whenNewDay([](Player& player) { sendCastellan(player, {}); }),
    everySecond(followStay),
    whenEntered([](Player& player) { player.today<CastellanVoter>().nextStayTick = 0; }),
    on(operateCitySiege, refusedIn<m_siege_operate_toc>),
    on(sendOfficeHolders),
    on([](Player& player, const m_siege_info_tos&) {
      player.send(m_siege_info_toc{.king_family = 1, .king_id = castellanId(player.server)});
    }),
    on([](Player& player, const m_siege_query_tos&) {
      m_siege_query_toc reply{{{2, "青云门"}, {3, "听雨楼"}}};
      // The player's own family is listed only after signing up today.
      if (player.today<CastellanVoter>().signedUp) reply.families.push_back({4, player.name() + "的帮会"});
      player.send(reply);
    }),
    serverCommand("edict",
                  [](Server& server, const Words&) {
                    server.tell(m_siege_result_toc{kCastellanFamily, server.companion().name()});
                  }),
};

}  // namespace
}  // namespace practice
