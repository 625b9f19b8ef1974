// The wardrobe: clothes owned and worn, skins, activation and decomposition.
#pragma once
#include "gamecore/proto/codec.h"

// Takes 14 bytes in a body, three times 4 and then 2, while the struct in memory is usually padded
// to 16.
struct p_equip {
  std::int32_t type_id = 0, end_time = 0, kind = 0;
  std::int16_t fashion_level = 0;
};

struct m_clothespress_info_tos {
  static constexpr MessageKey messageKey{73, 9344};
};

// With all three lists empty the body is 14 bytes: 8 for the numbers and a two-byte count for each
// list.
struct m_clothespress_info_toc {
  static constexpr MessageKey messageKey{73, 9344};
  std::int32_t lv = 0, cur_exp = 0;
  std::vector<std::int32_t> loaded_list, cfg;
  std::vector<p_equip> clothes;
};

struct m_clothespress_skin_tos {
  static constexpr MessageKey messageKey{73, 9345};
  std::int32_t type_id = 0, loaded = 0;
};

// Repeats type_id and loaded beside the error code, so the answer can be matched to its request
// without remembering it.
struct m_clothespress_skin_toc {
  static constexpr MessageKey messageKey{73, 9345};
  std::int32_t err_code = 0, type_id = 0, loaded = 0;
  std::string reason;
};

struct m_clothespress_cfg_tos {
  static constexpr MessageKey messageKey{73, 9346};
  std::int32_t type = 0, flag = 0;
};

struct m_clothespress_cfg_toc {
  static constexpr MessageKey messageKey{73, 9346};
  std::int32_t err_code = 0, type = 0, flag = 0;
  std::string reason;
};

// Has no loaded_list, unlike the info reply, so a change to that list does not show here.
struct m_clothespress_update_toc {
  static constexpr MessageKey messageKey{73, 9347};
  std::int32_t lv = 0, cur_exp = 0;
  std::vector<std::int32_t> cfg;
  // Both lists hold whole records, even the one for deletion, at 14 bytes an entry.
  std::vector<p_equip> del_list, list;
};

struct m_clothespress_jipinshow_toc {
  static constexpr MessageKey messageKey{73, 9348};
  std::vector<std::int32_t> exist_list, expire_list;
};

struct m_clothespress_fashion_active_tos {
  static constexpr MessageKey messageKey{73, 9349};
  std::int32_t goods_id = 0;
};

// The goods_id is not repeated; whoever needs it must keep it from the request.
struct m_clothespress_fashion_active_toc {
  static constexpr MessageKey messageKey{73, 9349};
  std::int32_t err_code = 0;
};

struct m_clothespress_fashion_decompose_tos {
  static constexpr MessageKey messageKey{73, 9350};
  std::vector<std::int32_t> goods_id_list;
};

// One code answers for the whole list, so it cannot tell which of several goods it concerns.
struct m_clothespress_fashion_decompose_toc {
  static constexpr MessageKey messageKey{73, 9350};
  std::int32_t err_code = 0;
};
