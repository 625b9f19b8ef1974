// The bag: its items and their details, moving, splitting, tidying and destroying.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

// Carries the bag operations as pairs in which a tos and its toc use the same key, numbered upward
// from 2944 = 23 * 128. Listing and tidying hand over a bag's p_goods as a vector; swapping and
// dividing hand over two p_goods beside succ and reason. m_goods_update_toc and
// m_goods_bag_content_toc have no tos, so their keys, 2949 and 2952, stand alone.
struct m_goods_inbag_list_tos {
  static constexpr MessageKey messageKey{23, 2944};
  std::uint8_t bagid = 0;
};

struct m_goods_inbag_list_toc {
  static constexpr MessageKey messageKey{23, 2944};
  std::uint8_t bagid = 0;
  std::vector<p_goods> goods;
};

struct m_goods_info_tos {
  static constexpr MessageKey messageKey{23, 2945};
  std::int32_t id = 0;
  // A double holds whole numbers exactly up to 2^53, far past the range of the int32 id beside it.
  double target_id = 0;
  std::int32_t type = 0;
};

struct m_goods_info_toc {
  static constexpr MessageKey messageKey{23, 2945};
  bool succ = false;
  std::int32_t type = 0, goods_id = 0;
  std::string reason;
  p_goods info;
};

struct m_goods_destroy_tos {
  static constexpr MessageKey messageKey{23, 2946};
  std::int32_t id = 0;
};

struct m_goods_destroy_toc {
  static constexpr MessageKey messageKey{23, 2946};
  bool succ = false;
  std::int32_t id = 0;
  // Both fields are 16 bits wide, so 32767 is the largest value they take.
  std::int16_t num = 0, ronglian = 0;
  bool is_suit = false;
  std::string reason;
};

struct m_goods_swap_tos {
  static constexpr MessageKey messageKey{23, 2947};
  std::int32_t id1 = 0;
  std::int16_t position2 = 0;
  std::uint8_t bagid2 = 0;
};

struct m_goods_swap_toc {
  static constexpr MessageKey messageKey{23, 2947};
  bool succ = false;
  std::string reason;
  // Plain members, not optional ones: both records exist even when succ is false, so read succ
  // first.
  p_goods goods1, goods2;
};

struct m_goods_divide_tos {
  static constexpr MessageKey messageKey{23, 2948};
  std::int32_t id = 0;
  std::int16_t num = 0, bagposition = 0;
  std::uint8_t bagid = 0;
};

struct m_goods_divide_toc {
  static constexpr MessageKey messageKey{23, 2948};
  bool succ = false;
  std::string reason;
  p_goods goods1, goods2;
};

struct m_goods_update_toc {
  static constexpr MessageKey messageKey{23, 2949};
  bool is_do_notify = false;
  std::uint8_t type = 0;
  std::vector<p_goods> goods;
};

struct m_goods_tidy_tos {
  static constexpr MessageKey messageKey{23, 2950};
  std::uint8_t bagid = 0;
};

struct m_goods_tidy_toc {
  static constexpr MessageKey messageKey{23, 2950};
  std::uint8_t bagid = 0;
  std::vector<p_goods> goods;
};

struct m_goods_show_goods_tos {
  static constexpr MessageKey messageKey{23, 2951};
  std::int16_t channel_type = 0;
  // As with target_id, a double leaves room for ids beyond 32 bits.
  double to_role_id = 0;
  std::uint8_t show_type = 0;
  std::int32_t goods_id = 0;
};

struct m_goods_show_goods_toc {
  static constexpr MessageKey messageKey{23, 2951};
};

struct m_goods_bag_content_toc {
  static constexpr MessageKey messageKey{23, 2952};
  p_bag_content bag;
};
