// Fights against nearby players: the PK value, which falls by a point a minute, and the day's kill ranking.
#include <algorithm>

#include "gamecore/config/tables/pk_mirror_etc.h"
#include "gamecore/config/tables/pk_mirror_rank_reward.h"
#include "gamecore/proto/pk_mirror.h"
#include "practice/collections/goals.h"
#include "practice/contests.h"
#include "practice/growth/growth.h"
#include "practice/instances/copies.h"
#include "practice/missions/mission.h"
#include "practice/pvp/rivals.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

struct NearbyHeat {
  // Keeping the moment instead of the value lets the value fall without anything counting it down.
  std::int32_t zeroAt = 0;  // when the PK value is down to nothing
};
struct NearbyWatcher {
  bool asked = false;  // in this login
};

constexpr const char* kKillContest = "nearbyKills";  // of a day

int nearbyRule(std::string_view key) { return gameconfig::settingNumber(gameconfig::pk_mirror_etc, key); }

std::int16_t pkValueOf(Player& player) {
  // A begun minute counts in full: 61 seconds before zeroAt the value is 2, and at zeroAt 59 / 60
  // makes 0. For a moment long past, max holds it at 0.
  return static_cast<std::int16_t>(
      std::max(0, player.kept<NearbyHeat>().zeroAt - player.now() + kMinute - 1) / kMinute);
}

void setPkValue(Player& player, int value) {
  // Read back in the same second, the value is unchanged: 5 makes 300 seconds, and 359 / 60 is 5
  // again.
  player.kept<NearbyHeat>().zeroAt = player.now() + value * kMinute;
}

std::vector<p_pk_mirror_rank> killRanking(Player& player) {
  std::vector<p_pk_mirror_rank> list;
  // The rivals have fixed scores of 800, 700 and so on. They are listed before the players, so the
  // stable sort puts a rival ahead at equal scores.
  int score = 900;
  for (const Rival& model : rivals()) {
    const Rival rival = rivalFor(player, model);
    list.push_back({0, score -= 100, rival.id, rival.level, rival.grade, rival.category, rival.name});
  }
  for (const Contestant& one : rankingOf(player.server, kKillContest))
    if (const auto fighter = player.server.characters.find(one.role)) {
      const p_role_attr& attr = fighter->role().attr;
      list.push_back({0, static_cast<std::int32_t>(one.score), one.role, attr.level, attr.grade,
                      attr.category, one.name});
    }
  std::ranges::stable_sort(list, std::greater(), &p_pk_mirror_rank::score);
  for (int rank = 0; auto& entry : list) entry.rank = ++rank;
  return list;
}

void sendNearby(Player& player) {
  m_pk_mirror_info_toc state{.pk_value = pkValueOf(player),
                             .next_mirror_sec = kMinute - player.now() % kMinute};
  for (const auto& entry : killRanking(player)) {
    // Whoever isn't in the ranking keeps the default score and rank.
    if (entry.role_id == player.id()) state.score = entry.score, state.rank = entry.rank;
  }
  // Every second rival, so that the first of the list is always an easy one.
  for (int i = 0; i < nearbyRule("max_challenge_num"); ++i) {
    // Even minutes pick the places 0, 2, 4 and so on, odd minutes 1, 3, 5, so the opponents change
    // with the minute. The remainder wraps round at the end of the rivals.
    const Rival rival = rivalFor(player, rivals()[(2 * i + player.now() / kMinute % 2) % rivals().size()]);
    // Inserting in front reverses the order, so the rival picked last leads the list.
    state.pk_mirrors.insert(
        state.pk_mirrors.begin(),
        {rival.id, rival.level, rival.grade, powerOf(rival, player), rival.category, rival.sex, rival.name});
  }
  player.send(state);
}

void challengeNearby(Player& player, const m_pk_mirror_challenge_tos& ask) {
  const Rival& rival = found(rivalOf(ask.mirror_id));
  // Tested before the duel alone. A win may carry the value past the limit, which then blocks the
  // next challenge.
  require(pkValueOf(player) < nearbyRule("pk_limited"), "热血值已达上限");
  startDuel(player, nearbyRule("default_mapid"), rival, 4, [](Player& fighter, bool won) {
    if (won) {
      // The value is read anew, as minutes may have run off it during the duel. A defeat leaves it
      // alone.
      setPkValue(fighter, pkValueOf(fighter) + nearbyRule("win_add_pk"));
      addScore(fighter, kKillContest, nearbyRule("win_add_score"));
      give(fighter, {experience(nearbyRule("win_exp")), boundSilver(nearbyRule("win_silver"))});
    }
    fighter.send(m_pk_mirror_result_toc{won});
    // Comes after the score is added, so that the client sees its new rank.
    sendNearby(fighter);
  });
  player.send(m_pk_mirror_challenge_toc{rival.id});
  did(player, Deeds::challengedNearby);
}

void buyPkDown(Player& player, const m_pk_mirror_buy_pk_tos&) {
  // With a limit of 10 and a value of 12 the excess is 3. Paying for it leaves 9, just low enough
  // for another challenge.
  const int excess = pkValueOf(player) - nearbyRule("pk_limited") + 1;
  require(excess > 0, "热血值未达上限");
  pay(player, {anyGold(excess * nearbyRule("buy_pk_gold"))});
  setPkValue(player, nearbyRule("pk_limited") - 1);
  player.send(m_pk_mirror_buy_pk_toc{pkValueOf(player)});
}

void payKillRank(Player& player, const Contestant&) {
  const auto ranking = killRanking(player);
  // The entry found is read directly, so the player must be in the ranking.
  const int rank = std::ranges::find(ranking, player.id(), &p_pk_mirror_rank::role_id)->rank;
  // The first band that reaches the rank pays, so the rows must rise: with bounds 1, 3 and 10,
  // rank 2 gets the second. Beyond the last band no letter is sent.
  for (const PkMirrorRankRewardRow* band : gameconfig::pkMirrorRewards) {
    if (rank > band->rank) continue;
    return sendLetter(player, "杀戮榜奖励", fmt::format("你在杀戮榜上排名第{}，绑金奖励已直接发放。", rank),
                      thingsOf(player, band->rewards));
  }
}

const Answers nearbyPlayers = {
    on([](Player& player, const m_pk_mirror_info_tos&) {
      player.kept<NearbyWatcher>().asked = true;
      sendNearby(player);
    }),
    whenLoggingOut([](Player& player) { player.kept<NearbyWatcher>() = {}; }),
    // The client never asks again: new opponents, the falling PK value and midnight are pushed.
    everySecond([](Player& player) {
      if (player.now() % kMinute == 0 && player.kept<NearbyWatcher>().asked) sendNearby(player);
    }),
    when([](Server& server, const ServerNewDay&) {
      // The contest ends before the next begins, because payKillRank still builds its ranking from
      // the old scores.
      endContest(server, kKillContest, payKillRank);
      beginContest(server, kKillContest);
    }),
    whenNewDay([](Player& player) {
      if (!player.kept<NearbyWatcher>().asked) return;
      sendNearby(player);
      player.send(m_pk_mirror_rank_toc{killRanking(player)});
    }),
    on([](Player& player, const m_pk_mirror_rank_tos&) {
      player.send(m_pk_mirror_rank_toc{killRanking(player)});
    }),
    on(challengeNearby),
    on(buyPkDown),
    forOwnVeteran([](Player& player) { addScore(player, kKillContest, 300); }),
    missionsCount(104, Deeds::challengedNearby),
    command("heat VALUE",
            [](Player& player, const Words& words) {
              setPkValue(player, words.number(0));
              sendNearby(player);
            }),
};

}  // namespace
}  // namespace practice
