/*
 * Handles a death from the last blow to the return. killPlayer empties the health, offers the ways
 * back and tells the map; the player's answer reaches revivePlayer, which charges for a revival in
 * place, restores him and moves him if he chose the town. The cause of death is kept with the
 * player, so that the offer can be repeated at his next login. On a map with Knockout on, the dead
 * get no choice and requests to revive are ignored.
 */
#include "practice/characters/revival.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/proto/role2.h"
#include "practice/rules.h"
#include "practice/social/friends.h"

namespace practice {
namespace {

constexpr int kFreeRevivals = 3;  // a day
constexpr std::uint8_t kInPlace = 1, kInTown = 2;

struct FreeRevivals {
  int used = 0;
};

/// For whoever leaves the game dead and comes back.
struct LastDeath {
  std::uint8_t killer = static_cast<std::uint8_t>(Killer::monster);
  std::string name = "怪物";
};

bool isKnockedOut(Player& player) { return player.map && player.map->state<Knockout>().on; }

void offerRevival(Player& player, Killer killer, const std::string& killerName) {
  // This message lists no ways of revival, and the death is not kept for the next login.
  if (isKnockedOut(player))
    return player.send(
        m_role2_dead_toc{.killer_type = static_cast<std::uint8_t>(killer), .killer = killerName});
  if (killer == Killer::player) rememberKiller(player, killerName);
  player.kept<LastDeath>() = {static_cast<std::uint8_t>(killer), killerName};
  player.send(m_role2_dead_toc{
      .killer_type = static_cast<std::uint8_t>(killer),
      .free_times = static_cast<std::uint8_t>(kFreeRevivals - player.today<FreeRevivals>().used),
      .killer = killerName,
      .relive_types = {kInPlace, kInTown}});
}

void payForRevivalInPlace(Player& player) {
  const MapClientVoRow* map = gameconfig::mapClientVO[player.map->id];
  // On such maps a revival in place costs nothing and uses up none of the free ones.
  if (map && map->cishu != 0) return;
  int& used = player.today<FreeRevivals>().used;
  if (used < kFreeRevivals)
    ++used;
  else
    pay(player, {anyGold(GameUtil::miscNumber("relive_situ_gold"))});
}

void revivePlayer(Player& player, const m_role2_relive_tos& ask) {
  p_role& role = player.role();
  // Requests from the living, or from someone without a map, are dropped without an answer.
  if (!player.map || role.fight.hp > 0 || isKnockedOut(player)) return;
  require(ask.type == kInPlace || ask.type == kInTown, Error::badRequest);
  // Comes before the health is restored, so a failed payment leaves him dead.
  if (ask.type == kInPlace) payForRevivalInPlace(player);
  role.fight.hp = role.fight.max_hp;
  role.fight.mp = role.fight.max_mp;

  // An instance keeps its players; its "town" is its entrance. That of the island is where the ship lands.
  constexpr int kIslandLanding = 300001;
  // Private maps are ruled out first, so the server table is searched only for shared ones.
  const bool isOnIsland =
      !player.map->isPrivate && found(gameconfig::mapServerVO[player.map->id]).is_cross_map;
  const int town = isOnIsland ? kIslandLanding : role.pos.back_home_map_id;
  // If he is already on the town's map, or in an instance, the town is reached by a jump and not
  // by a change of map.
  const bool staysOnMap = player.map->isPrivate || player.map->id == town;
  m_role2_relive_toc back{.map_changed = ask.type == kInTown && !staysOnMap,
                          .role_fight = role.fight,
                          .role_pos = role.pos,
                          .map_role = onMap(player)};
  // The others get the message first, without the flag that marks it as the receiver's own
  // revival.
  player.map->tell(back, &player);
  back.return_self = true;
  player.send(back);
  // Travels last, after the client knows that he is alive and whether a change of map follows.
  if (ask.type == kInTown) staysOnMap ? jumpTo(player, {}) : sendTo(player, town);
}

const Answers revivals = {
    on(revivePlayer),
    command("die",
            [](Player& player, const Words&) {
              killPlayer(player, Killer::player, player.server.companion().name());
            }),
    // Whoever left the game dead is offered the ways again.
    whenLoggedIn([](Player& player) {
      player.after(1, [](Player& arrived) {
        // A copy, because offerRevival overwrites the kept record while it still uses the name
        // passed to it.
        const LastDeath death = arrived.kept<LastDeath>();
        if (arrived.role().fight.hp <= 0) offerRevival(arrived, Killer{death.killer}, death.name);
      });
    }),
};

}  // namespace

void killPlayer(Player& player, Killer killer, const std::string& killerName) {
  if (!player.map) return;
  // The health may already be 0 from the blow itself; then only the messages remain.
  if (player.role().fight.hp > 0) setHealth(player, 0);
  offerRevival(player, killer, killerName);
  player.map->tell(m_role2_dead_other_toc{.roleid = player.id()}, &player);
  // The map reacts last, when the player and everyone around him have been told.
  player.map->playerDied(player);
}

}  // namespace practice
