// The maps that somebody stands on, with their monsters and what lies on the ground.
#pragma once
#include <any>
#include <list>
#include <map>
#include <memory>
#include <set>
#include <typeindex>
#include <vector>

#include "gamecore/proto/map.h"
#include "native/map_cell_service.h"
#include "practice/player.h"

struct MonsterVoRow;

namespace practice {

struct Monster {
  p_map_monster info;
  const MonsterVoRow* row = nullptr;
  MapCell home;
  bool returns = true;  // comes back some time after its death
  bool alive = true;
  bool aggressive = false;  // attacks whoever comes near, not only whoever hurt it
  double foe = 0;           // the role that it fights, 0 none
  double wait = 0;          // seconds until it does something again
  /// Roles that have fought it, also who is gone since. From its death on, all who share the kill are in it.
  std::set<double> fighters;
};

/// Event of each player who shares a kill and its experience (see `sharersWith`).
struct Killed {
  Map& map;
  Monster& monster;
};
/// Event of the server, once for each monster that is killed.
struct MonsterDied {
  Map& map;
  Monster& monster;
  Player& killer;
};
/// Event of a player.
struct Died {
  Map& map;
};
/// Event of the server: a public map is used for the first time. Features add their monsters and hooks.
struct MapOpened {
  Map& map;
};

/// From where a private map may be entered: only from open ground, or also from another private map, to which
/// the player can't return then.
enum class From { openGround, anywhere };

class Map {
 public:
  /// A public map starts with the monsters of the tables, a private one empty.
  Map(Server&, int id, bool isPrivate);

  void enter(Player&);
  void leave(Player&);
  Player* find(double roleId) const;
  /// Runs work for whoever is here or on the way, and for those who have lost their connection here.
  void visitAll(const std::function<void(Player&)>& work);
  /// For each player who has fought the monster, wherever he is.
  void visitFighters(const Monster&, const std::function<void(Player&)>& work);

  /// To everybody here.
  template <class Message>
  void tell(const Message& message, const Player* except = nullptr) {
    for (Player* player : players) {
      if (player != except) player->send(message);
    }
  }

  /// Puts a monster on the free cell nearest to `home`. Null when there is no such monster.
  Monster* spawn(int typeId, MapCell home, bool returns = true);
  Monster* monster(double id);
  int monstersAlive() const;
  /// Tells everybody, counts the deed for all who share it, and runs the hooks. Experience and drops come
  /// from `killIfSpent`.
  void kill(Monster&, Player& killer, int skillId);
  /// Takes monsters off the map for good, without a death.
  void remove(Monster&);
  void removeMonsters();
  /// Counts the deed and runs the hooks for a player whose health has just run out.
  void playerDied(Player&);
  /// Lays something on the ground: for three minutes on a public map, on a private one until that ends.
  void drop(p_map_dropthing thing, MapCell where);
  /// Takes it away. `picker` hears of it from the caller.
  void removeDrop(std::int32_t id, const Player* picker = nullptr);
  /// What lies near a player who arrives. From then on he is told what comes into sight and what leaves it.
  std::vector<p_map_dropthing> dropsInSight(Player&);

  /// Dropped with the map.
  void after(double seconds, std::function<void(Map&)> work);
  /// Sets `endTime` and tells it to whoever is here. Then `onTimeUp` runs, once, and unless that sets a new
  /// end, everybody gets what is his (`settle`) and is sent back.
  void endIn(double seconds);
  /// A feature's own state on this map; not saved.
  template <class State>
  State& state() {
    return std::any_cast<State&>(states_.try_emplace(typeid(State), State{}).first->second);
  }

  void move(double seconds);

  /// A free cell at most `reach` away.
  MapCell near(MapCell, int reach);
  /// This cell, or the nearest on which neither an NPC nor a player stands, who would hide each other.
  MapCell freeCell(MapCell) const;
  int roll(int least, int most);
  /// For anything that stands on this map.
  std::int32_t newId() { return nextId_++; }

  // Hooks of the feature that runs this map.
  std::function<void(Player&)> onEnter, onLeave, onDeath;
  std::function<void(Monster&, Player& killer)> onMonsterDied;  // once for each
  // For everybody who shares the kill. Whoever has lost his line is on no map then.
  std::function<void(Player&, Monster&)> onKill;
  std::function<void(Player&)> onCleared;  // when no monster is alive, for those of them who are here
  std::function<void(Map&)> onSecond, onTimeUp;

  Server& server;
  const int id;
  const bool isPrivate;
  std::int32_t endTime = 0;  // 0 none
  From from = From::openGround;
  bool isFarm = false;       // open ground, though private; what is entered from it leads back to it
  bool costsEntry = false;   // of a public one: what lies there for a player comes along when he leaves
  double peaceUntil = 0;     // until its battle begins no player strikes another
  double keptUntil = 0;      // an empty private map is destroyed then
  std::set<double> awaited;  // roles that lost their connection here and may come back
  std::vector<Player*> players;
  std::list<Monster> monsters;
  std::map<std::int32_t, p_map_dropthing> drops;
  MCAstar ways;
  MapCellService cells{ways};

 private:
  void timeUp();
  void tellDrops(Player&);
  void moveMonsters(double seconds);
  void act(Monster&);
  void step(Monster&, MapCell);
  bool isGoodPlace(const Monster&, MapCell, const p_pos& foe) const;
  MapCell placeAround(const p_pos& foe, const Monster&);

  Timers timers_;
  std::map<std::type_index, std::any> states_;
  std::map<double, std::set<std::int32_t>> seenDrops_;  // by role
  double second_ = 0;
  std::int32_t nextId_ = 1;
};

inline MapCell cellOf(const p_pos& pos) { return {pos.tx, pos.ty}; }
/// Facing south.
inline p_pos posOf(MapCell cell) {
  return {static_cast<std::uint8_t>(cell.tx), static_cast<std::uint8_t>(cell.ty), 4};
}
/// Cells between two places, diagonals counting as one.
int distance(const p_pos&, const p_pos&);
/// Whether the player may see and take what lies there.
bool isFor(const p_map_dropthing&, Player&);
/// The direction from one cell toward another, 0 to 7 clockwise from north.
std::uint8_t direction(const p_pos& from, const p_pos& to);

}  // namespace practice
