// The leaderboards and the statues of the first players, from all saved characters; and battle summaries.
#include "gamecore/proto/ranking.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/rank.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/proto/battle_summary_info.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kLevelBoard = 100, kPowerBoard = 200, kWingBoard = 301;
constexpr std::size_t kBoardLength = 50;

struct Ranked {
  std::int64_t score;  // 0: not on the board
  p_rank_row row;
};

Ranked rankedOn(int group, Player& player) {
  const p_role& role = player.role();
  const std::string category = std::to_string(player.category());
  const auto usual = [&](std::int64_t score, std::string shown) {
    return Ranked{score,
                  {.role_id = player.id(),
                   .other_vals = {player.name(), std::move(shown), category, role.base.family_name}}};
  };
  if (group == kLevelBoard) {
    const std::string grade = player.grade() > 0 ? fmt::format("{}转", player.grade()) : "";
    return usual(player.grade() * 1000 + player.level(), fmt::format("{}{}级", grade, player.level()));
  }
  if (group == kPowerBoard) return usual(totalPower(player), std::to_string(totalPower(player)));
  if (group == kWingBoard) {
    const int level = static_cast<int>(total(player, Deeds::wing, 0));
    const WingVoRow* step = gameconfig::wingVO[level][1];
    const ItemVoRow* wing = step ? gameconfig::itemVO[step->wing_equip_id] : nullptr;
    return usual(level, std::string(wing ? wing->name : ""));
  }
  const int level = role.attr.guanwei_level, star = role.attr.guanwei_star;
  return {level * 100 + star,
          {.role_id = player.id(),
           .other_vals = {player.name(), category, std::to_string(star), std::to_string(level)}}};
}

/// The best first. Class 0: all.
std::vector<Ranked> boardOf(Server& server, int group, int category) {
  std::vector<Ranked> board;
  server.visitAll([&](Player& player) {
    Ranked entry = rankedOn(group, player);
    if (entry.score > 0 && (category == 0 || category == player.category()))
      board.push_back(std::move(entry));
  });
  std::ranges::stable_sort(board, std::greater(), &Ranked::score);
  return board;
}

void sendBoard(Player& player, const m_ranking_list_tos& ask) {
  const auto row = std::ranges::find(gameconfig::rank, ask.rank_key, &RankRow::rank_key);
  require(row != gameconfig::rank.end(), Error::noSuchRow);
  m_ranking_list_toc reply{.rank_key = ask.rank_key};
  for (std::int16_t place = 0;
       Ranked & entry : boardOf(player.server, row->parent_rank_key, row->rank_key - row->parent_rank_key)) {
    entry.row.order_id = ++place;
    if (entry.row.role_id == player.id()) reply.self_ranking = place;
    if (reply.ranking_list.size() < kBoardLength) reply.ranking_list.push_back(std::move(entry.row));
  }
  player.send(reply);
}

void sendStatues(Player& player) {
  constexpr int beforeFirstStatue = 10000290;
  m_ranking_statue_toc statues;
  for (const std::uint8_t category : {1, 2, 3}) {
    const std::vector<Ranked> board = boardOf(player.server, kPowerBoard, category);
    if (board.empty()) continue;
    player.server.visit(board.front().row.role_id, [&](Player& first) {
      const p_role& role = first.role();
      statues.info.push_back({beforeFirstStatue + category, first.id(), role.base.cur_title, category,
                              role.base.sex, first.name(), role.attr.skin});
    });
  }
  player.send(statues);
}

void summariseFight(Player& player, const Words& words) {
  constexpr int potion = 24000101, potions = 5, silverGained = 20000, expGained = 5000;
  const int damage = words.number(0, 0);
  give(player, {item(potion, potions), boundSilver(silverGained), experience(expGained)});
  player.send(m_battle_summary_info_toc{
      .damage = damage,
      .is_succ = true,
      .reward_list = {{potion, potions}},
      .extra = {{.val = silverGained, .key = "silver_bind"}, {.val = expGained, .key = "exp"}}});
}

const Answers leaderboardRules = {
    on(sendBoard),
    whenLoggedIn(sendStatues),
    command("summary [DAMAGE]", summariseFight),
};

}  // namespace
}  // namespace practice
