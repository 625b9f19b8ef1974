// Trade between two players, and exchanges at NPCs with their logs.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/reward.h"

struct m_exchange_request_tos {
  static constexpr MessageKey messageKey{27, 3456};
  double target_roleid = 0;
};

struct m_exchange_request_toc {
  static constexpr MessageKey messageKey{27, 3456};
  bool succ = false, return_self = false;
  double src_role_id = 0;
  std::string reason, src_role_name;
};

struct m_exchange_agree_tos {
  static constexpr MessageKey messageKey{27, 3457};
  double src_roleid = 0;
};

struct m_exchange_agree_toc {
  static constexpr MessageKey messageKey{27, 3457};
  bool succ = false, return_self = false;
  double target_role_id = 0;
  std::string reason, target_role_name;
};

struct m_exchange_refuse_tos {
  static constexpr MessageKey messageKey{27, 3458};
  double src_roleid = 0;
};

struct m_exchange_refuse_toc {
  static constexpr MessageKey messageKey{27, 3458};
  bool succ = false, return_self = false;
  double role_id = 0;
  std::string reason, role_name;
};

struct m_exchange_lock_tos {
  static constexpr MessageKey messageKey{27, 3459};
  std::int32_t silver = 0, gold = 0;
  std::uint8_t type = 0;
  std::vector<std::int32_t> goods;
};

struct m_exchange_lock_toc {
  static constexpr MessageKey messageKey{27, 3459};
  bool succ = false, return_self = false;
  std::int32_t silver = 0, gold = 0;
  std::uint8_t type = 0;
  std::string reason;
  std::vector<p_goods> goods;
};

struct m_exchange_confirm_tos {
  static constexpr MessageKey messageKey{27, 3460};
};

struct m_exchange_confirm_toc {
  static constexpr MessageKey messageKey{27, 3460};
  bool succ = false, return_self = false;
  std::string reason;
};

struct m_exchange_finish_toc {
  static constexpr MessageKey messageKey{27, 3461};
};

struct m_exchange_cancel_tos {
  static constexpr MessageKey messageKey{27, 3462};
  double src_roleid = 0;
  std::int32_t cancel_type = 0;
};

struct m_exchange_cancel_toc {
  static constexpr MessageKey messageKey{27, 3462};
  bool succ = false, return_self = false;
  std::string reason;
};

struct m_exchange_put_tos {
  static constexpr MessageKey messageKey{27, 3463};
  std::int32_t goods_id = 0;
};

struct m_exchange_put_toc {
  static constexpr MessageKey messageKey{27, 3463};
  bool return_self = false;
  p_goods goods;
};

struct m_exchange_take_tos {
  static constexpr MessageKey messageKey{27, 3464};
  std::int32_t goods_id = 0;
};

struct m_exchange_take_toc {
  static constexpr MessageKey messageKey{27, 3464};
  bool return_self = false;
  std::int32_t goods_id = 0;
};

struct m_exchange_set_money_tos {
  static constexpr MessageKey messageKey{27, 3465};
  std::int32_t silver = 0;
};

struct m_exchange_set_money_toc {
  static constexpr MessageKey messageKey{27, 3465};
  bool return_self = false;
  std::int32_t silver = 0;
};

struct m_exchange_npc_deal_tos {
  static constexpr MessageKey messageKey{27, 3466};
  std::int32_t deal_id = 0, deal_amount = 0;
};

struct m_exchange_npc_deal_toc {
  static constexpr MessageKey messageKey{27, 3466};
  std::int32_t deal_id = 0, deal_amount = 0;
};

struct m_exchange_npc_log_tos {
  static constexpr MessageKey messageKey{27, 3467};
  std::int32_t deal_log_id = 0;
};

struct m_exchange_npc_log_toc {
  static constexpr MessageKey messageKey{27, 3467};
  std::int32_t deal_log_id = 0;
  std::vector<p_hunt_history> deal_logs;
};

struct m_exchange_4v4_log_tos {
  static constexpr MessageKey messageKey{27, 3468};
};

struct m_exchange_4v4_log_toc {
  static constexpr MessageKey messageKey{27, 3468};
  std::vector<std::int32_t> deal_list;
};

struct m_exchange_4v4_log_update_toc {
  static constexpr MessageKey messageKey{27, 3469};
  std::int32_t deal_id = 0;
};

struct m_exchange_npc_info_tos {
  static constexpr MessageKey messageKey{27, 3470};
  std::string module_id;
};

struct m_exchange_npc_info_toc {
  static constexpr MessageKey messageKey{27, 3470};
  std::string module_id;
  std::vector<p_k_v> deal_list;
};
