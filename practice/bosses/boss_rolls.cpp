/*
 * Lets the fighters of a boss throw dice for its drops. startRoll opens the drops and asks the
 * clients, throwDice takes their answers, and decideDrops gives each drop to the highest throw
 * once no answer is awaited. That happens after an answer or in the check of every second, which
 * also throws for those who let the time run out. A drop thus stays open exactly as long as its
 * awaited list has entries.
 */
#include "practice/bosses/boss_rolls.h"

#include "gamecore/proto/team_boss.h"
#include "practice/items/loot.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kDrops = 2, kSecondsToThrow = 2 * kMinute, kBestThrow = 100;
constexpr double kAskedAfter = 1.5;  // seconds after a login, when the client has drawn its map

struct DicedDrop {
  int id = 0, typeId = 0;
  std::int32_t until = 0;
  std::map<double, int> throws;  // by role; 0: gave up
  std::vector<double> awaited;   // roles that haven't answered
};
struct DicedDrops {
  int lastId = 0;
  std::vector<DicedDrop> open;
};

DicedDrops& dicedDrops(Server& server) { return server.shared().kept<DicedDrops>(); }

bool awaits(const DicedDrop& drop, Player& player) {
  return std::ranges::count(drop.awaited, player.id()) > 0;
}

/// All that he may still throw for.
void askToThrow(Player& player) {
  m_team_boss_roll_info_toc open;
  for (const DicedDrop& drop : dicedDrops(player.server).open) {
    if (!awaits(drop, player)) continue;
    open.roll_info.push_back({.id = drop.id, .typeid_ = drop.typeId, .num = 1});
    // One time for the whole message, the latest of its drops.
    open.end_time = std::max(open.end_time, drop.until);
  }
  if (!open.roll_info.empty()) player.send(open);
}

void decideDrops(Server& server) {
  auto& open = dicedDrops(server).open;
  // Running out of time is not giving up: each role still awaited gets a throw, and the emptied
  // list marks the drop as decided.
  for (DicedDrop& drop : open)
    if (drop.until <= server.now())
      for (const double role : std::exchange(drop.awaited, {}))
        drop.throws[role] = server.roll(1, kBestThrow);
  const auto decided =
      std::ranges::partition(open, [](const DicedDrop& drop) { return !drop.awaited.empty(); });
  // Copied out and erased before anything is given, so that no later call finds a decided drop in
  // the list.
  const std::vector<DicedDrop> over(decided.begin(), decided.end());
  open.erase(decided.begin(), decided.end());
  for (const DicedDrop& drop : over) {
    // On a tie the lowest role id wins, since the map is sorted by it and the first maximum is
    // taken. A best throw of 0 means that all gave up, and nobody gets the item.
    const auto best = std::ranges::max_element(drop.throws, {}, [](const auto& one) { return one.second; });
    if (best == drop.throws.end() || best->second == 0) continue;
    server.visit(best->first, [&](Player& winner) { give(winner, {item(drop.typeId)}); });
  }
}

void throwDice(Player& player, const m_team_boss_roll_tos& ask) {
  constexpr int roll = 1;
  auto& open = dicedDrops(player.server).open;
  const auto drop = std::ranges::find(open, ask.id, &DicedDrop::id);
  require(drop != open.end() && awaits(*drop, player), "摇骰子已结束");
  // A second answer for the same drop fails the check above.
  std::erase(drop->awaited, player.id());
  // Any other type gives up. Its 0 loses to every throw, as those start at 1.
  const int point = drop->throws[player.id()] = ask.type == roll ? player.server.roll(1, kBestThrow) : 0;
  player.send(m_team_boss_roll_toc{.id = ask.id, .type = ask.type, .type_id = drop->typeId, .point = point});
  if (ask.type == roll) player.send(m_team_boss_roll_finish_toc{ask.id});
  // Can erase from the list, so `drop` must not be used afterwards.
  decideDrops(player.server);
}

const Answers bossRolls = {
    on(throwDice),
    when([](Server& server, const ServerSecond&) { decideDrops(server); }),
    whenLoggedIn([](Player& player) { player.after(kAskedAfter, askToThrow); }),
};

}  // namespace

void startRoll(Player& killer, std::string_view drops, const std::set<double>& fighters) {
  Server& server = killer.server;
  std::vector<int> items = dropsFor(killer, drops);
  std::ranges::shuffle(items, server.dice());
  // Cut after the shuffle, so it is chance which two of a longer list remain.
  items.resize(std::min<std::size_t>(items.size(), kDrops));
  DicedDrops& all = dicedDrops(server);
  for (const int type : items) {
    // The reference holds only until the next drop is added, which may move the list.
    DicedDrop& drop =
        all.open.emplace_back(DicedDrop{++all.lastId, type, killer.now() + kSecondsToThrow, {}, {}});
    // The companions throw at once.
    for (const double role : fighters)
      if (const Player* one = server.online(role); one && one->isCompanion())
        drop.throws[role] = server.roll(1, kBestThrow);
      else
        drop.awaited.push_back(role);
  }
  // Asked after all drops are in the list, so that one message names them all.
  for (Player* player : server.clients())
    if (fighters.contains(player->id())) askToThrow(*player);
}

}  // namespace practice
