// Fights against nearby players: the PK value, which falls by a point a minute, and the day's kill ranking.
#include <algorithm>

#include "gamecore/config/tables/pk_mirror_etc.h"
#include "gamecore/proto/pk_mirror.h"
#include "practice/collections/goals.h"
#include "practice/missions/mission.h"
#include "practice/pvp/rivals.h"

namespace practice {
namespace {

struct NearbyHeat {
  std::int32_t zeroAt = 0;  // when the PK value is down to nothing
};
struct NearbyScore {
  int score = 0;
};

int nearbyRule(std::string_view key) { return gameconfig::settingNumber(gameconfig::pk_mirror_etc, key); }

std::int16_t pkValueOf(Player& player) {
  return static_cast<std::int16_t>(
      std::max(0, player.kept<NearbyHeat>().zeroAt - player.now() + kMinute - 1) / kMinute);
}

void setPkValue(Player& player, int value) {
  player.kept<NearbyHeat>().zeroAt = player.now() + value * kMinute;
}

std::vector<p_pk_mirror_rank> killRanking(Player& player) {
  std::vector<p_pk_mirror_rank> list;
  int score = 900;
  for (const Rival& rival : rivals())
    list.push_back({0, score -= 100, rival.id, rival.level, rival.grade, rival.category, rival.name});
  if (const int mine = player.today<NearbyScore>().score; mine > 0)
    list.push_back({0, mine, player.id(), player.level(), static_cast<std::int16_t>(player.grade()),
                    static_cast<std::uint8_t>(player.category()), player.name()});
  std::ranges::stable_sort(list, std::greater(), &p_pk_mirror_rank::score);
  for (int rank = 0; auto& entry : list) entry.rank = ++rank;
  return list;
}

void sendNearby(Player& player) {
  m_pk_mirror_info_toc state{.score = player.today<NearbyScore>().score,
                             .pk_value = pkValueOf(player),
                             .next_mirror_sec = kMinute - player.now() % kMinute};
  for (const auto& entry : killRanking(player)) {
    if (entry.role_id == player.id()) state.rank = entry.rank;
  }
  for (int i = 0; i < nearbyRule("max_challenge_num"); ++i) {
    const Rival& rival = rivals()[(player.now() / kMinute + i) % rivals().size()];
    state.pk_mirrors.push_back(
        {rival.id, rival.level, rival.grade, rival.level * 900, rival.category, rival.sex, rival.name});
  }
  player.send(state);
}

void challengeNearby(Player& player, const m_pk_mirror_challenge_tos& ask) {
  const Rival& rival = found(rivalOf(ask.mirror_id));
  require(pkValueOf(player) < nearbyRule("pk_limited"), "热血值已达上限");
  player.send(m_pk_mirror_challenge_toc{rival.id});
  did(player, Deeds::challengedNearby);
  startDuel(player, nearbyRule("default_mapid"), {rival.name}, 4, [](Player& fighter, bool won) {
    if (won) {
      setPkValue(fighter, pkValueOf(fighter) + nearbyRule("win_add_pk"));
      fighter.today<NearbyScore>().score += nearbyRule("win_add_score");
      give(fighter, {experience(nearbyRule("win_exp")), boundSilver(nearbyRule("win_silver"))});
    }
    fighter.send(m_pk_mirror_result_toc{won});
    sendNearby(fighter);
  });
}

void buyPkDown(Player& player, const m_pk_mirror_buy_pk_tos&) {
  const int excess = pkValueOf(player) - nearbyRule("pk_limited") + 1;
  require(excess > 0, "热血值未达上限");
  pay(player, {anyGold(excess * nearbyRule("buy_pk_gold"))});
  setPkValue(player, nearbyRule("pk_limited") - 1);
  player.send(m_pk_mirror_buy_pk_toc{pkValueOf(player)});
}

const Answers nearbyPlayers = {
    on([](Player& player, const m_pk_mirror_info_tos&) { sendNearby(player); }),
    on([](Player& player, const m_pk_mirror_rank_tos&) {
      player.send(m_pk_mirror_rank_toc{killRanking(player)});
    }),
    on(challengeNearby),
    on(buyPkDown),
    missionsCount(104, Deeds::challengedNearby),
    command("heat VALUE",
            [](Player& player, const Words& words) {
              setPkValue(player, words.number(0));
              sendNearby(player);
            }),
};

}  // namespace
}  // namespace practice
