#include "practice/bosses/boss_rolls.h"

#include "gamecore/proto/team_boss.h"
#include "practice/items/loot.h"
#include "practice/rules.h"

namespace practice {
namespace {

/// Everybody else on the map throws too.
void throwDice(Player& player, const m_team_boss_roll_tos& ask) {
  constexpr int roll = 1;
  m_team_boss_roll_info_toc& open = player.today<m_team_boss_roll_info_toc>();
  const auto drop = std::ranges::find(open.roll_info, ask.id, &p_roll_info::id);
  require(drop != open.roll_info.end() && player.now() <= open.end_time, "摇骰子已结束");
  const int type = drop->typeid_, point = ask.type == roll ? player.server.roll(1, 100) : 0;
  open.roll_info.erase(drop);

  int best = 1;
  for (const Player* rival : player.map ? player.map->players : std::vector<Player*>{})
    if (rival != &player) best = std::max(best, player.server.roll(1, 100));
  if (point >= best) give(player, {item(type)});
  player.send(m_team_boss_roll_toc{.id = ask.id, .type = ask.type, .type_id = type, .point = point});
  if (ask.type == roll) player.send(m_team_boss_roll_finish_toc{ask.id});
}

const Answers bossRolls = {on(throwDice)};

}  // namespace

void startRoll(Player& player, std::string_view drops) {
  std::vector<int> items = dropsFor(player, drops);
  std::ranges::shuffle(items, player.server.dice());
  constexpr int secondsForItem = 35;
  auto& [endTime, open] = player.today<m_team_boss_roll_info_toc>();
  if (player.now() > endTime) open.clear();  // what an earlier boss has left still stands
  for (int i = 0; i < 2 && i < std::ssize(items); ++i)
    open.push_back({.id = open.empty() ? 1 : open.back().id + 1, .typeid_ = items[i], .num = 1});
  endTime = player.now() + secondsForItem * static_cast<int>(open.size());
  player.send(player.today<m_team_boss_roll_info_toc>());
}

}  // namespace practice
