// Mining and robbing miners.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

// Shared by the finish notice and the logs reply, so one routine can show both lists.
struct p_mining_rob_log {
  std::uint8_t rob_type = 0;
  double role_id = 0;
  std::uint8_t miner_type = 0;
  std::int32_t time = 0;
  bool is_succ = false;
  std::string role_name;
};

struct m_mirror_mining_info_tos {
  static constexpr MessageKey messageKey{186, 23808};
};

// The full state of a miner; m_mirror_mining_upgrade_toc later repeats miner_type, upgrade_times
// and bless at the same widths, so those can be copied over.
struct m_mirror_mining_info_toc {
  static constexpr MessageKey messageKey{186, 23808};
  std::uint8_t miner_type = 0, miner_status = 0;
  std::int32_t start_time = 0, end_time = 0;
  std::int16_t employ_times = 0, rob_times = 0, upgrade_times = 0;
  std::int32_t bless = 0;
  bool is_guide = false;
};

struct m_mirror_mining_upgrade_tos {
  static constexpr MessageKey messageKey{186, 23809};
  bool is_cost_item = false;
};

// is_cost_item repeats the request's choice, and is_upgrade tells whether the type changed; with
// is_upgrade false, bless and upgrade_times may still be new.
struct m_mirror_mining_upgrade_toc {
  static constexpr MessageKey messageKey{186, 23809};
  bool is_cost_item = false, is_upgrade = false;
  std::uint8_t miner_type = 0;
  std::int16_t upgrade_times = 0;
  std::int32_t bless = 0;
};

struct m_mirror_mining_employ_tos {
  static constexpr MessageKey messageKey{186, 23810};
};

// Empty apart from its key, so the new miner state has to come from another message such as the
// info reply.
struct m_mirror_mining_employ_toc {
  static constexpr MessageKey messageKey{186, 23810};
};

struct m_mirror_mining_quick_finish_tos {
  static constexpr MessageKey messageKey{186, 23811};
};

struct m_mirror_mining_quick_finish_toc {
  static constexpr MessageKey messageKey{186, 23811};
};

struct m_mirror_mining_rob_tos {
  static constexpr MessageKey messageKey{186, 23812};
  std::int32_t monsterid = 0;
};

// Confirms the id without an outcome; success is carried separately by
// m_mirror_mining_pkresult_toc.
struct m_mirror_mining_rob_toc {
  static constexpr MessageKey messageKey{186, 23812};
  std::int32_t monsterid = 0;
};

// Has key 23813 to itself (186 * 128 = 23808, index 5), with no request type. Either list may be
// empty.
struct m_mirror_mining_finish_toc {
  static constexpr MessageKey messageKey{186, 23813};
  std::vector<p_k_v> rob_items;
  std::vector<p_mining_rob_log> rob_logs;
};

struct m_mirror_mining_reward_tos {
  static constexpr MessageKey messageKey{186, 23814};
  std::uint8_t reward_type = 0;
};

// Does not repeat reward_type, so a receiver that needs it must remember its request.
struct m_mirror_mining_reward_toc {
  static constexpr MessageKey messageKey{186, 23814};
};

struct m_mirror_mining_logs_tos {
  static constexpr MessageKey messageKey{186, 23815};
};

struct m_mirror_mining_logs_toc {
  static constexpr MessageKey messageKey{186, 23815};
  std::vector<p_mining_rob_log> logs;
};

struct m_mirror_mining_watch_tos {
  static constexpr MessageKey messageKey{186, 23816};
  std::int32_t monsterid = 0;
};

// Describes the miner before a robbery; can_rob defaults to false, so an unfilled reply does not
// offer one.
struct m_mirror_mining_watch_toc {
  static constexpr MessageKey messageKey{186, 23816};
  std::int32_t monsterid = 0;
  std::uint8_t miner_type = 0;
  bool can_rob = false;
  double role_id = 0;
  std::int32_t combat_power = 0;
  std::string role_name, family_name;
};

// Carries no monsterid, so a receiver has to know from the preceding exchange which fight this
// result belongs to.
struct m_mirror_mining_pkresult_toc {
  static constexpr MessageKey messageKey{186, 23817};
  bool is_succ = false;
};

// Asks about many miners in one message, and the reply answers with a list of p_k_v entries; look
// results up by their key, since nothing here promises the same order or length.
struct m_mirror_mining_rob_flag_tos {
  static constexpr MessageKey messageKey{186, 23818};
  std::vector<std::int32_t> monster_id_list;
};

struct m_mirror_mining_rob_flag_toc {
  static constexpr MessageKey messageKey{186, 23818};
  std::vector<p_k_v> monster_rob_flags;
};
