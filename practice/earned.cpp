/*
 * Keeps unclaimed rewards in a list with each character. They enter through earn and leave through
 * handOut, which removes the entry, gives the reward and raises Collected, whether the player
 * claims it or a rule finds its time, day or map over. Loot lying for a player on a private or
 * paid map is given when the map is settled or he leaves. noteWhatLies records that loot before a
 * save, and the next server start hands out what was recorded.
 */
#include "practice/earned.h"

#include "gamecore/config/tables/item_vo.h"
#include "practice/calendar.h"
#include "practice/server.h"
#include "practice/services/settings.h"

namespace practice {
namespace {

constexpr double kAnnouncedAfter = 1.5;  // seconds after a login, when the client has drawn its map

struct WaitingRewards {
  std::vector<Earned> list;
};

/// On maps from which it comes along, at the last save: his if the server was killed after that.
struct LyingForHim {
  Things list;
};

Thing whatIs(const p_map_dropthing& lying) {
  return lying.ismoney ? silver(lying.money) : item(lying.goodstypeid, lying.num);
}

// `earned` must not refer into the waiting list, because the entry is erased before its reward is
// given. The callers pass copies.
void handOut(Player& player, const Earned& earned, int factor) {
  std::erase_if(player.kept<WaitingRewards>().list,
                [&](const Earned& one) { return one.by == earned.by && one.id == earned.id; });
  give(player, times(earned.reward, factor));
  happen(player, Collected{earned, factor});
}

/// Those for which `isOver` holds arrive by themselves.
void handOutWhere(Player& player, const std::function<bool(const Earned&)>& isOver) {
  // Walks over a copy, as handOut erases from the list itself.
  for (const Earned& earned : std::vector(player.kept<WaitingRewards>().list))
    if (isOver(earned)) handOut(player, earned, 1);
}

/// What lies for him alone, unless he is a companion. Equipment below the level that his settings name stays
/// where it lies.
bool comesAlong(const p_map_dropthing& thing, Player& leaver) {
  // The setting holds back only equipment; money, other items and types without a row pass. With a
  // setting of 60, a piece of level 50 stays, while one that needs a grade counts as 100 and comes
  // along.
  constexpr int equipment = 1;
  const ItemVoRow* type = gameconfig::itemVO[thing.goodstypeid];
  return thing.owner_visible && isFor(thing, leaver) && !leaver.isCompanion() &&
         (thing.ismoney || !type || type->type != equipment ||
          (type->gradeNeed > 0 ? 100 : type->level) >= settingOf(leaver, SettingConstants::PICKUP_LEVEL));
}

const Answers earnedRules = {
    when([](Server& server, const ServerStarted&) {
      // The list is emptied as it is read, so that a later start doesn't give the same loot again.
      for (const auto& character : server.characters.all())
        if (const Things things = std::exchange(character->kept<LyingForHim>().list, {}); !things.empty())
          server.visit(character->role().base.role_id, [&](Player& player) { giveLoot(player, things); });
    }),
    when([](Server& server, const ServerSecond&) {
      const auto isOver = [&](const Earned& earned) { return earned.until <= server.now(); };
      // Looks before visiting, so that only characters with something due are visited each second.
      for (const auto& character : server.characters.all())
        if (std::ranges::any_of(character->kept<WaitingRewards>().list, isOver))
          server.visit(character->role().base.role_id, [&](Player& player) { handOutWhere(player, isOver); });
    }),
    whenDayEnds([](Player& player) {
      // The default time set by earn is exactly this midnight, hence <=. Rewards with a later time
      // go on waiting.
      handOutWhere(player,
                   [&](const Earned& earned) { return earned.until <= midnight(player.now()) + kDay; });
    }),
    whenEntered([](Player& player) {
      // A reward of the instance he is in keeps waiting, as do those with mapId 0, which belong to
      // no map.
      handOutWhere(player, [&](const Earned& earned) {
        return earned.mapId != 0 && (!player.instance || player.instance->id != earned.mapId);
      });
    }),
    // A private one keeps its players' place when they log out.
    whenLeaving([](Player& player) {
      if (!player.map->isPrivate) settle(*player.map, player);
    }),
    whenLoggedIn([](Player& player) {
      player.after(kAnnouncedAfter, [](Player& arrived) {
        // A copy again, since a listener may change the list.
        for (Earned earned : std::vector(arrived.kept<WaitingRewards>().list)) happen(arrived, earned);
      });
    }),
};

}  // namespace

void earn(Player& player, Earned earned) {
  // One of the same name and id is handed out first, not overwritten. It is copied because
  // `before` points into the list.
  if (const Earned* before = waiting(player, earned.by, earned.id)) handOut(player, Earned(*before), 1);
  if (earned.until == 0) earned.until = midnight(player.now()) + kDay;
  player.kept<WaitingRewards>().list.push_back(earned);
  happen(player, earned);
}

// The pointer leads into the list and holds only until that changes.
const Earned* waiting(Player& player, std::string_view by, std::optional<int> id) {
  for (const Earned& earned : player.kept<WaitingRewards>().list)
    if (earned.by == by && (!id || earned.id == *id)) return &earned;
  return nullptr;
}

void collect(Player& player, std::string_view by, std::optional<int> id, int times, const Things& cost,
             int code) {
  // Copied before handOut erases the entry. Payment comes before the handing out, so a refusal in
  // either of these two steps leaves the reward waiting.
  const Earned earned = found(waiting(player, by, id), code);
  pay(player, cost);
  handOut(player, earned, times);
}

void noteWhatLies(Server& server) {
  // Starts afresh at each save; otherwise loot picked up since the last one would be given again.
  for (const auto& character : server.characters.all()) character->kept<LyingForHim>().list.clear();
  const auto note = [](const Map& map, Player& player) {
    for (const auto& [id, thing] : map.drops)
      if (comesAlong(thing, player)) player.kept<LyingForHim>().list.push_back(whatIs(thing));
  };
  for (Map& map : server.privateMaps()) map.visitAll([&](Player& player) { note(map, player); });
  for (Player* player : server.clients())
    if (player->map && player->map->costsEntry) note(*player->map, *player);
}

void settle(Map& map) {
  map.visitAll([&map](Player& player) { settle(map, player); });
}

void settle(Map& map, Player& leaver) {
  if (!map.isPrivate && !map.costsEntry) return;
  Things things;
  // What comes along is taken off the map in the same pass, so that it can't be picked up or
  // settled a second time.
  std::erase_if(map.drops, [&](const auto& drop) {
    if (!comesAlong(drop.second, leaver)) return false;
    things.push_back(whatIs(drop.second));
    return true;
  });
  giveLoot(leaver, things);
  handOutWhere(leaver, [&](const Earned& earned) { return earned.mapId == map.id; });
}

Answer whenEarned(std::string_view by, std::function<void(Player&, const Earned&)> work) {
  return when([by = std::string(by), work = std::move(work)](Player& player, const Earned& earned) {
    if (earned.by == by) work(player, earned);
  });
}

Answer whenCollected(std::string_view by, std::function<void(Player&, const Collected&)> work) {
  return when([by = std::string(by), work = std::move(work)](Player& player, const Collected& collected) {
    if (collected.earned.by == by) work(player, collected);
  });
}

}  // namespace practice
