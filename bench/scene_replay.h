// One fixed script of messages: a crowd that walks, fights, drops and picks up around my player.
#pragma once
#include <string>

#include "gamecore/proto/hero.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/move.h"
#include "gamecore/proto/system.h"
#include "native/frame.h"

// All chance comes from one generator with a fixed start, so the same calls in the same order give
// the same bytes. One roll more or less changes everything after it, and figures from before and
// after such a change are no longer comparable.
struct Replay {
  static constexpr int map = 100003, players = 150, monsters = 100, drops = 60;
  static constexpr int perSecond = 1000;
  // The ranges do not overlap: players reach 10149, monsters 20099 and drops 30059.
  static constexpr int me = 7001, firstPlayer = 10000, firstMonster = 20000, firstDrop = 30000;

  /// What the server says between two frames.
  std::string next(double seconds) {
    std::string bytes;
    // What is left below one message is carried over. At 60 frames a second 16.67 messages fall
    // due: the first call sends 16, the next 17.
    for (due_ += perSecond * seconds; due_ >= 1; --due_) bytes += one();
    return bytes;
  }

  // The message that puts the whole crowd on the map. My own place is set after role(), which has
  // rolled a random one; it is the middle around which the others are scattered.
  std::string entry() {
    m_map_enter_toc reply{.succ = true, .return_self = true};
    reply.role_map_info = role(me);
    reply.role_map_info.pos = {50, 101, 4};
    reply.pos = {.map_id = map, .pos = {50, 101, 4}};
    for (int i = 0; i < players; ++i) reply.roles.push_back(role(firstPlayer + i));
    for (int i = 0; i < monsters; ++i) reply.monsters.push_back(monster(firstMonster + i));
    for (int i = 0; i < drops; ++i) reply.dropthings.push_back(drop(firstDrop + i));
    return frame(reply);
  }

 private:
  std::string one() {
    // Of a hundred messages about 15 are paths of players, 15 steps of monsters, one each of the
    // four kinds of arrival and renewal, and the other 66 changes of health.
    const int what = roll(100);
    if (what < 15) return walk();
    if (what < 30)
      return frame(
          m_monster_walk_toc{firstMonster + roll(monsters), {byte(near(50, 10)), byte(near(101, 8))}});
    if (what < 31) return frame(m_map_slice_enter_toc{.roles = {role(firstPlayer + roll(players))}});
    if (what < 32) return frame(m_map_update_actor_mapinfo_role_toc{0, 1, role(firstPlayer + roll(players))});
    if (what < 33) return renewMonster();
    if (what < 34) return renewDrop();
    return health();
  }

  // Six tiles, written flat as x, y, x, y. Each coordinate changes by -1, 0 or 1 per tile, so a
  // path stays within 35 to 65 across and 88 to 114 down.
  std::string walk() {
    m_move_walk_path_toc path{.roleid = static_cast<double>(firstPlayer + roll(players))};
    int tx = near(50, 9), ty = near(101, 7);
    for (int i = 0; i < 6; ++i) {
      path.walk_path.push_back(byte(tx += roll(3) - 1));
      path.walk_path.push_back(byte(ty += roll(3) - 1));
    }
    return frame(path);
  }
  std::string health() {
    const bool player = roll(2);
    return frame(m_map_actor_change_toc{
        .actor_type = byte(player ? 1 : 2),
        .actor_id = static_cast<double>(player ? firstPlayer + roll(players) : firstMonster + roll(monsters)),
        .changes = {{1, 100 + roll(900)}}});
  }
  // Leaves and comes back under the same id in one piece of bytes, so the number of monsters stays
  // the same while the client has to remove one and build it anew.
  std::string renewMonster() {
    const int id = firstMonster + roll(monsters);
    return frame(m_monster_quit_toc{id}) + frame(m_monster_enter_toc{{monster(id)}});
  }
  std::string renewDrop() {
    const int id = firstDrop + roll(drops);
    return frame(m_map_dropthing_quit_toc{id}) + frame(m_map_dropthing_enter_toc{{drop(id)}});
  }

  // Looks and names follow from the id, so a role that is sent again looks the same; only health
  // and place are rolled. Id 10000 gives category 2 and tier 3, hence weapon 1012003, and it
  // rides. Ids divisible by 4 have family 0 and no family name.
  p_map_role role(int id) {
    const int category = 1 + id % 3, tier = 3 + id % 8;
    return {.role_id = static_cast<double>(id),
            .actor_type = 1,
            .family_id = static_cast<double>(id % 4),
            .sex = byte(1 + id % 2),
            .level = 80,
            .category = byte(category),
            .cur_title = id % 5 ? 0 : 1001 + id % 6,
            .hp = 100 + roll(900),
            .max_hp = 1000,
            .move_speed = 200,
            .neigong = 50,
            .max_neigong = 100,
            .role_name = "玩家" + std::to_string(id),
            .family_name = id % 4 ? "红叶帮" : "",
            .skin = {.skinid = 1,
                     .weapon = 1010000 + category * 1000 + tier,
                     .clothes = 1020000 + category * 1000 + tier,
                     .mounts = id % 5 ? 0 : 1240001,
                     .fashion_wing = 1230001 + id % 4},
            .pos = {byte(near(50, 10)), byte(near(101, 8)), byte(roll(8))}};
  }
  p_map_monster monster(int id) {
    return {.monsterid = id,
            .monster_type = 1,
            .typeid_ = 100003001 + id % 5,
            .hp = 80,
            .max_hp = 1000,
            .move_speed = 150,
            .monster_name = "怪物",
            .pos = {byte(near(50, 10)), byte(near(101, 8)), byte(roll(8))}};
  }
  p_map_dropthing drop(int id) {
    // The kind follows from the id, so a renewed drop is the same thing at another place.
    constexpr int kinds[] = {24000101, 1011005, 20000101, 1021005};
    return {
        .id = id, .num = 1, .goodstypeid = kinds[id % 4], .pos = {byte(near(50, 10)), byte(near(101, 8)), 0}};
  }

  // The module and method come from the message's type. Frames can simply be joined, as next()
  // does.
  template <class Message>
  std::string frame(const Message& message) {
    const std::string body = encode(message);
    return packFrame(
        {.module = Message::messageKey.module, .method = Message::messageKey.method, .body = body});
  }
  // The cast is spelled out because braces forbid narrowing. The values passed here all fit into 0
  // to 255.
  static std::uint8_t byte(int value) { return static_cast<std::uint8_t>(value); }
  // Both ends are included: near(50, 10) is 40 + roll(21), thus 40 to 60.
  int near(int middle, int reach) { return middle - reach + roll(2 * reach + 1); }
  // Gives 0 to count - 1; count must be above 0. The low bits of such a generator repeat after a
  // short while, so the upper 31 are used.
  int roll(int count) {
    state_ = state_ * 6364136223846793005ULL + 1442695040888963407ULL;
    return static_cast<int>((state_ >> 33) % static_cast<unsigned>(count));
  }

  std::uint64_t state_ = 1;
  double due_ = 0;
};
