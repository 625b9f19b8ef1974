// The maps that somebody stands on, with their monsters and what lies on the ground.
#pragma once
#include <list>
#include <map>
#include <memory>
#include <random>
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
  double foe = 0;   // the role that it fights, 0 none
  double wait = 0;  // seconds until it does something again
};

class Map {
 public:
  Map(int id, const std::string& mapFolder, std::mt19937& dice);

  void enter(Player&);
  void leave(Player&);
  Player* find(double roleId) const;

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
  void kill(Monster&, Player& killer, int skillId);
  /// Lays something on the ground; `thing` says what.
  void drop(p_map_dropthing thing, MapCell where);

  void move(double seconds);

  /// A free cell at most `reach` away.
  MapCell near(MapCell, int reach);
  int roll(int least, int most) { return std::uniform_int_distribution(least, most)(dice_); }

  const int id;
  std::vector<Player*> players;
  std::list<Monster> monsters;
  std::map<std::int32_t, p_map_dropthing> drops;
  MCAstar ways;
  MapCellService cells{ways};

 private:
  void act(Monster&);
  void step(Monster&, MapCell);

  std::mt19937& dice_;
  std::int32_t nextId_ = 1;
};

/// Cells between two places, diagonals counting as one.
int distance(const p_pos&, const p_pos&);
/// The direction from one cell toward another, 0 to 7 clockwise from north.
std::uint8_t direction(const p_pos& from, const p_pos& to);

}  // namespace practice
