// The map: entering it, what comes into view and what leaves, drops and picking up, transfers and map
// changes.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/records/role.h"

struct p_collect_demand {
  std::int32_t min_level = 0, max_level = 0;
};

struct p_collect_goods {
  std::int32_t goods_type = 0, goods_typeid = 0, goods_start_time = 0, goods_end_time = 0, goods_num = 0;
  bool goods_bind = false;
  // is_broadcast is a 32-bit integer, unlike the bool goods_bind, so it can hold more than 0 and
  // 1.
  std::int32_t rate = 0, is_broadcast = 0;
};

struct p_collect_role {
  // Role ids are doubles here. A double holds every whole number exactly up to 2^53 =
  // 9007199254740992; beyond that, neighbouring ids can become equal.
  double roleid = 0;
  std::int32_t start_time = 0, end_time = 0;
};

struct p_flag_owner {
  double role_id = 0, family_id = 0;
  std::string role_name, family_name, server_name;
};

// Holds demand by value, which needs a complete type, so p_collect_demand has to stay declared
// above this struct.
struct p_map_collect {
  std::int32_t id = 0, typeid_ = 0, degree = 0;
  std::uint8_t times = 0;
  std::int32_t tool_typeid = 0, point_id = 0;
  std::string name;
  p_collect_demand demand;
  std::vector<p_collect_goods> goodslist;
  p_pos pos;
  std::vector<p_collect_role> roles;
};

struct p_map_doll {
  double role_id = 0;
  std::int32_t doll_type = 0, doll_kind_id = 0, level = 0, mode = 0;
  std::string role_name, doll_name;
  p_pos pos;
};

// Money and goods drops share this record: money and goodstypeid exist in every object, with
// ismoney as the marker between them.
struct p_map_dropthing {
  std::int32_t id = 0;
  std::uint8_t ismoney = 0;
  std::int16_t num = 0;
  std::int32_t money = 0, goodstypeid = 0;
  bool is_role_drop = false;
  double drop_role_id = 0;
  std::uint8_t drop_mode = 0;
  std::int32_t team_id = 0;
  double family_id = 0;
  bool owner_visible = false;
  // Holds bare role ids, not records, so names or other details have to come from elsewhere.
  std::vector<double> roles;
  p_pos pos;
};

struct p_map_flag {
  std::int32_t id = 0, typeid_ = 0;
  std::uint8_t state = 0;
  std::int32_t finish_time = 0;
  p_pos pos;
  // Both are full records held by value, so a flag with no owner or collector still carries one,
  // with zero ids and empty names by default.
  p_flag_owner owner, collector;
};

struct p_map_portal {
  std::int32_t id = 0, typeid_ = 0;
  std::uint8_t state = 0;
  std::int32_t to_map_id = 0;
  // Coordinates on the map to_map_id, separate from pos, which places the portal itself. One byte
  // each limits them to 0 to 255.
  std::uint8_t to_tx = 0, to_ty = 0;
  p_pos pos;
};

struct m_map_enter_tos {
  // 13 * 128 = 1664 starts this group; its last message, 1684, is index 20.
  static constexpr MessageKey messageKey{13, 1664};
  std::int32_t map_id = 0;
};

// A full snapshot of what is on the map, so a receiver can build its view from this message alone
// and then apply the slice and update messages to it.
struct m_map_enter_toc {
  static constexpr MessageKey messageKey{13, 1664};
  bool succ = false, return_self = false;
  std::int32_t shadow_mapid = 0;
  std::string reason;
  // Heroes use the same record type as roles; the list an entry stands in is what tells the two
  // apart, so keep them separate when merging.
  std::vector<p_map_role> roles, heroes;
  std::vector<p_map_monster> monsters;
  std::vector<p_map_dropthing> dropthings;
  std::vector<p_map_doll> dolls;
  std::vector<p_map_collect> grafts;
  p_role_pos pos;
  p_map_role role_map_info;
  std::vector<p_map_trap> trap_list;
  std::vector<p_map_flag> flag_list;
  std::vector<p_map_portal> portal_list;
};

// A change to the view, not a snapshot: each of nine kinds has a del_ list of ids and a list of
// full records. Nothing here rules out an id in both, and then the order in which a receiver
// applies the lists decides whether the object stays.
struct m_map_slice_enter_toc {
  static constexpr MessageKey messageKey{13, 1665};
  // Roles and heroes are removed by double ids; the other seven kinds use 32-bit ids. Keep the
  // types apart when handling the lists in shared code.
  std::vector<double> del_roles;
  std::vector<std::int32_t> del_monsters;
  std::vector<double> del_heroes;
  std::vector<std::int32_t> del_dropthings, del_dolls, del_grafts, del_trap_list, del_flag_list,
      del_portal_list;
  std::vector<p_map_role> roles;
  std::vector<p_map_monster> monsters;
  std::vector<p_map_role> heroes;
  std::vector<p_map_dropthing> dropthings;
  std::vector<p_map_doll> dolls;
  std::vector<p_map_collect> grafts;
  std::vector<p_map_trap> trap_list;
  std::vector<p_map_flag> flag_list;
  std::vector<p_map_portal> portal_list;
};

struct m_map_update_actor_mapinfo_role_tos {
  static constexpr MessageKey messageKey{13, 1666};
  double actor_id = 0;
  std::int32_t map_id = 0;
};

// Returns the whole p_map_role, so the stored record can be replaced instead of patched field by
// field.
struct m_map_update_actor_mapinfo_role_toc {
  static constexpr MessageKey messageKey{13, 1666};
  double actor_id = 0;
  std::uint8_t actor_type = 0;
  p_map_role role_info;
};

// Same purpose as the role request, but actor_id is 32 bits wide here, so a role id must not be
// passed through this message.
struct m_map_update_actor_mapinfo_monster_tos {
  static constexpr MessageKey messageKey{13, 1667};
  std::int32_t actor_id = 0, map_id = 0;
};

struct m_map_update_actor_mapinfo_monster_toc {
  static constexpr MessageKey messageKey{13, 1667};
  std::int32_t actor_id = 0;
  p_map_monster monster_info;
};

// Carries a complete flag record and has no request type under its key; m_map_flag_quit_toc is the
// counterpart that takes a flag away.
struct m_map_update_actor_mapinfo_flag_toc {
  static constexpr MessageKey messageKey{13, 1668};
  std::int32_t actor_id = 0;
  p_map_flag flag_info;
};

struct m_map_flag_quit_toc {
  static constexpr MessageKey messageKey{13, 1669};
  std::int32_t actor_id = 0;
};

struct m_map_flag_touch_tos {
  static constexpr MessageKey messageKey{13, 1670};
  std::int32_t actor_id = 0;
};

// Reports just a number and does not repeat actor_id, so a receiver has to remember which flag it
// touched.
struct m_map_flag_touch_toc {
  static constexpr MessageKey messageKey{13, 1670};
  std::int32_t error_code = 0;
};

struct m_map_transfer_tos {
  static constexpr MessageKey messageKey{13, 1671};
  std::int32_t mapid = 0;
  std::uint8_t tx = 0, ty = 0, change_type = 0;
};

// Does not repeat the target map or coordinates, unlike m_map_change_map_toc, so this reply alone
// does not tell where the transfer went.
struct m_map_transfer_toc {
  static constexpr MessageKey messageKey{13, 1671};
  bool succ = false;
  std::int32_t scroll_id = 0, error_code = 0;
  std::string reason;
};

// Names both sides as text without role ids, so it suits display but cannot reliably identify
// either role.
struct m_map_role_killed_toc {
  static constexpr MessageKey messageKey{13, 1672};
  std::int32_t map_id = 0;
  std::uint8_t tx = 0, ty = 0;
  std::string role_name, killer_name;
};

struct m_map_option_tos {
  static constexpr MessageKey messageKey{13, 1673};
  std::uint8_t type = 0;
};

struct m_map_option_toc {
  static constexpr MessageKey messageKey{13, 1673};
  std::int32_t item = 0, buff = 0, countdown = 0;
};

struct m_map_monster_statistic_toc {
  static constexpr MessageKey messageKey{13, 1674};
  std::vector<p_map_monster_statistic> monster_statistic;
};

// The id is a double, as for roles; flags, drops and portals have quit messages of their own with
// 32-bit ids.
struct m_map_quit_toc {
  static constexpr MessageKey messageKey{13, 1675};
  double roleid = 0;
};

// Announces any number of drops at once, while m_map_dropthing_quit_toc removes one per message.
struct m_map_dropthing_enter_toc {
  static constexpr MessageKey messageKey{13, 1676};
  std::vector<p_map_dropthing> dropthing;
};

struct m_map_dropthing_quit_toc {
  static constexpr MessageKey messageKey{13, 1677};
  std::int32_t dropthingid = 0;
};

struct m_map_dropthing_pick_tos {
  static constexpr MessageKey messageKey{13, 1678};
  std::int32_t dropthingid = 0;
};

struct m_map_dropthing_pick_toc {
  static constexpr MessageKey messageKey{13, 1678};
  bool succ = false;
  // A number here, although reason is a string in m_map_transfer_toc and m_map_change_map_toc; do
  // not treat the three alike.
  std::int32_t reason = 0;
  std::uint8_t pick_type = 0;
  // dropthingid repeats the id from the request, so replies can be matched when several picks are
  // pending.
  std::int32_t add_money = 0, money = 0, dropthingid = 0;
  std::int16_t num = 0;
  std::uint8_t money_type = 0;
  // Filled with defaults when no goods are involved, since it is held by value; pick_type and succ
  // have to be read first.
  p_goods goods;
};

struct m_map_change_map_tos {
  static constexpr MessageKey messageKey{13, 1679};
  std::int32_t mapid = 0;
  std::uint8_t tx = 0, ty = 0;
  bool random_pos = false;
};

// Repeats map and coordinates, so a receiver can act on the final position, which matters when the
// request set random_pos.
struct m_map_change_map_toc {
  static constexpr MessageKey messageKey{13, 1679};
  bool succ = false;
  std::int32_t mapid = 0;
  std::uint8_t tx = 0, ty = 0;
  std::int32_t error_code = 0;
  std::string reason;
};

// Carries no map id, so the new position has to be read against the map the receiver is already
// on.
struct m_map_change_pos_toc {
  static constexpr MessageKey messageKey{13, 1680};
  std::uint8_t tx = 0, ty = 0, change_type = 0;
};

// Carries no role id, so a receiver must already know whose values these are.
struct m_map_update_role_toc {
  static constexpr MessageKey messageKey{13, 1681};
  std::int32_t hp = 0, mp = 0, pk_point = 0;
  bool gray_name = false;
};

struct m_map_shadow_map_toc {
  static constexpr MessageKey messageKey{13, 1682};
  std::int32_t map_id = 0;
};

// Works like the flag update: a whole record arrives here, and m_map_portal_quit_toc carries a
// bare id.
struct m_map_update_actor_mapinfo_portal_toc {
  static constexpr MessageKey messageKey{13, 1683};
  std::int32_t actor_id = 0;
  p_map_portal portal_info;
};

struct m_map_portal_quit_toc {
  static constexpr MessageKey messageKey{13, 1684};
  std::int32_t actor_id = 0;
};
