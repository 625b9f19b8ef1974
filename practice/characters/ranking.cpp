// The leaderboards and the statues of the first players, from all saved characters and some strangers;
// and battle summaries.
#include "gamecore/proto/ranking.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/rank.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/proto/battle_summary_info.h"
#include "practice/characters/strangers.h"
#include "practice/collections/titles.h"
#include "practice/rules.h"

namespace practice {
namespace {

// The keys of whole boards, which rankedOn tells apart; any other group is ranked by rank and
// star.
constexpr int kLevelBoard = 100, kPowerBoard = 200, kWingBoard = 301;
constexpr std::size_t kBoardLength = 50;

struct Ranked {
  std::int64_t score;  // 0: not on the board
  p_rank_row row;
};

/// What the boards say of one person.
struct BoardStanding {
  double id;
  std::string name, family;
  int category, level, grade, wing, rank, star;
  std::int64_t power;
};

// Holds copies only, so it can be used after the visit to the player has ended.
BoardStanding boardStandingOf(Player& player) {
  const p_role& role = player.role();
  return {.id = player.id(),
          .name = player.name(),
          .family = role.base.family_name,
          .category = player.category(),
          .level = player.level(),
          .grade = player.grade(),
          .wing = static_cast<int>(total(player, Deeds::wing, 0)),
          .rank = role.attr.guanwei_level,
          .star = role.attr.guanwei_star,
          .power = totalPower(player)};
}

// Takes the companion's standing and lowers it by the stranger's steps. Class is the one value
// that stays the same.
BoardStanding boardStandingOf(Server& server, const Stranger& stranger) {
  const BoardStanding model = boardStandingOf(server.companion(stranger.model));
  return {.id = stranger.id(),
          .name = std::string(stranger.name),
          .family = std::string(stranger.family),
          .category = model.category,
          .level = stranger.level(model.level),
          .grade = stranger.grade(model.grade),
          .wing = stranger.grade(model.wing),
          .rank = stranger.grade(model.rank),
          .star = 1 + stranger.behind * 3 % 10,
          .power = stranger.power(model.power)};
}

Ranked rankedOn(int group, const BoardStanding& one) {
  const std::string category = std::to_string(one.category);
  // The row layout of the level, power and wing boards: name, shown value, class, family. The last
  // board below has its own: name, class, star, rank.
  const auto usual = [&](std::int64_t score, std::string shown) {
    return Ranked{score,
                  {.role_id = one.id, .other_vals = {one.name, std::move(shown), category, one.family}}};
  };
  if (group == kLevelBoard) {
    const std::string grade = one.grade > 0 ? fmt::format("{}转", one.grade) : "";
    // Grade outweighs level as long as levels stay below 1000: grade 3 at level 95 scores 3095 and
    // is shown as "3转95级", grade 0 as "95级".
    return usual(one.grade * 1000 + one.level, fmt::format("{}{}级", grade, one.level));
  }
  if (group == kPowerBoard) return usual(one.power, std::to_string(one.power));
  if (group == kWingBoard) {
    // The name comes from the item of the grade's first step. If either row is missing the name is
    // empty, but the place on the board remains.
    const WingVoRow* step = gameconfig::wingVO[one.wing][1];
    const ItemVoRow* wing = step ? gameconfig::itemVO[step->wing_equip_id] : nullptr;
    return usual(one.wing, std::string(wing ? wing->name : ""));
  }
  // Rank outweighs stars: rank 4 with 7 stars scores 407.
  return {one.rank * 100 + one.star,
          {.role_id = one.id,
           .other_vals = {one.name, category, std::to_string(one.star), std::to_string(one.rank)}}};
}

/// The best first. Class 0: all.
std::vector<Ranked> boardOf(Server& server, int group, int category) {
  std::vector<Ranked> board;
  const auto enter = [&](const BoardStanding& one) {
    Ranked entry = rankedOn(group, one);
    // A score of 0 keeps people off a board, for example those without wings.
    if (entry.score > 0 && (category == 0 || category == one.category)) board.push_back(std::move(entry));
  };
  server.visitAll([&](Player& player) { enter(boardStandingOf(player)); });
  for (const Stranger& stranger : kRankedStrangers) enter(boardStandingOf(server, stranger));
  // Stable, so on equal scores the order of entry decides, and saved characters come before
  // strangers.
  std::ranges::stable_sort(board, std::greater(), &Ranked::score);
  return board;
}

void sendBoard(Player& player, const m_ranking_list_tos& ask) {
  const auto row = std::ranges::find(gameconfig::rank, ask.rank_key, &RankRow::rank_key);
  require(row != gameconfig::rank.end(), Error::noSuchRow);
  m_ranking_list_toc reply{.rank_key = ask.rank_key};
  // The distance from the parent key is the class: key 202 under parent 200 lists class 2, and a
  // row that is its own parent lists all.
  for (std::int16_t place = 0;
       Ranked & entry : boardOf(player.server, row->parent_rank_key, row->rank_key - row->parent_rank_key)) {
    entry.row.order_id = ++place;
    // Counted over the whole board, not just the part sent: a player in place 73 learns his place
    // although the list ends at 50. This must read the row before it is moved away below.
    if (entry.row.role_id == player.id()) reply.self_ranking = place;
    if (reply.ranking_list.size() < kBoardLength) reply.ranking_list.push_back(std::move(entry.row));
  }
  player.send(reply);
}

void sendStatues(Player& player) {
  // The statue of class 1 has the id 10000291, that of class 3 10000293.
  constexpr int beforeFirstStatue = 10000290;
  m_ranking_statue_toc statues;
  for (const std::uint8_t category : {1, 2, 3}) {
    const std::vector<Ranked> board = boardOf(player.server, kPowerBoard, category);
    if (board.empty()) continue;
    // A statue needs the first player's record for his title, sex and skin, so one is added only
    // if the visit reaches him. Strangers have none, but each has at most 963 thousandths of the
    // power of a companion of the same class.
    player.server.visit(board.front().row.role_id, [&](Player& first) {
      const p_role& role = first.role();
      statues.info.push_back({beforeFirstStatue + category, first.id(), role.base.cur_title, category,
                              role.base.sex, first.name(), role.attr.skin});
    });
  }
  player.send(statues);
}

/// One title for the first of all, and one for the first of each class.
void crownTheStrongest(Player& player) {
  // Indexed by class, with 0 for the board of all: the first of class 2 gets 1014.
  constexpr int titles[] = {1009, 1013, 1014, 1015};
  // A player can lead only the common board and that of his own class, so the others are not
  // built.
  for (const int category : {0, player.category()}) {
    const std::vector<Ranked> board = boardOf(player.server, kPowerBoard, category);
    if (!board.empty() && board.front().row.role_id == player.id()) passTitle(player, titles[category]);
  }
}

void summariseFight(Player& player, const Words& words) {
  constexpr int potion = 24000101, potions = 5, silverGained = 20000, expGained = 5000;
  const int damage = words.number(0, 0);
  // The same constants feed the gift and the summary, so what the client shows is what the player
  // received.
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
    whenLoggedIn(crownTheStrongest),
    command("summary [DAMAGE]", summariseFight),
};

}  // namespace
}  // namespace practice
