// Treasure boxes.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Takes 12 bytes, on the wire as in memory, since its fields leave no gaps.
struct p_reward_prop {
  std::int32_t prop_id = 0, prop_type = 0;
  std::int16_t prop_num = 0;
  bool bind = false;
  std::uint8_t color = 0;
};

struct m_treasbox_open_tos {
  static constexpr MessageKey messageKey{51, 6528};
  std::uint8_t op_fee_type = 0, num_type = 0;
};

struct m_treasbox_open_toc {
  static constexpr MessageKey messageKey{51, 6528};
  // op_fee_type is an int32 here but a single byte in the tos, so the two cannot be copied as raw
  // bytes.
  std::int32_t err_code = 0, op_fee_type = 0;
  std::uint8_t num_type = 0;
  std::int16_t remain_silver_times = 0, open_times = 0, real_open_times = 0, remain_times = 0;
  std::string reason;
  std::vector<p_goods> award_list, box_list;
  // A record has no mark for being absent: its 12 bytes are always sent, zeros if nothing was
  // filled in. It must stay behind the texts, as the lists of p_goods must.
  p_reward_prop activity_reward;
};

struct m_treasbox_get_tos {
  static constexpr MessageKey messageKey{51, 6529};
  bool is_get_all = false;
  // Each id takes four bytes behind the two-byte count, so three ids make a body of 1 + 2 + 12 =
  // 15 bytes.
  std::vector<std::int32_t> goods_ids;
};

struct m_treasbox_get_toc {
  static constexpr MessageKey messageKey{51, 6529};
  std::int32_t err_code = 0;
  bool is_get_all = false;
  std::string reason;
  // A list of numbers has to stand before a list of records, so goods_ids goes ahead of
  // award_list.
  std::vector<std::int32_t> goods_ids;
  std::vector<p_goods> award_list;
};

struct m_treasbox_report_tos {
  static constexpr MessageKey messageKey{51, 6530};
};

struct m_treasbox_report_toc {
  static constexpr MessageKey messageKey{51, 6530};
  bool report = false;
};
