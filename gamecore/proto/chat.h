// Chat lines of channels and private talk, voice settings, and items shown in chat.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/role.h"

// A body is three bytes, one for each type and one for the flag.
struct m_chat_auth_toc {
  static constexpr MessageKey messageKey{9, 901};
  std::uint8_t chat_voice_type = 0, realtime_talk_type = 0;
  bool is_open = false;
};

// The body is 12 bytes, 4 for goods_id and 8 for owns_role_id, with no padding between them.
struct m_chat_get_goods_tos {
  static constexpr MessageKey messageKey{9, 918};
  std::int32_t goods_id = 0;
  // A double holds whole numbers exactly up to 2^53, far beyond what 32 bits could.
  double owns_role_id = 0;
};

struct m_chat_get_goods_toc {
  static constexpr MessageKey messageKey{9, 918};
  p_goods goods_info;
};

// With both texts empty the body still takes 8 bytes: 1 + 1 + 2, and a two-byte length for each
// text.
struct m_chat_channel_tos {
  static constexpr MessageKey messageKey{9, 921};
  std::uint8_t channel_type = 0;
  bool shield = false;
  std::int16_t voice_len = 0;
  std::string msg, voice_guid;
};

struct m_chat_channel_toc {
  static constexpr MessageKey messageKey{9, 921};
  std::uint8_t channel_type = 0;
  std::int16_t voice_len = 0;
  std::int32_t tstamp = 0;
  std::string msg, voice_guid;
  p_chat_role role_info;
};

struct m_chat_private_tos {
  static constexpr MessageKey messageKey{9, 922};
  bool shield = false;
  std::int16_t voice_len = 0;
  double to_role_id = 0;
  std::string msg, voice_guid, to_role_name;
};

// Both ends of the talk come as whole records, where the request names only the receiver, by id
// and name.
struct m_chat_private_toc {
  static constexpr MessageKey messageKey{9, 922};
  std::int16_t voice_len = 0;
  std::int32_t tstamp = 0;
  std::string msg, voice_guid;
  p_chat_role from_role_info, to_role_info;
};

struct m_chat_show_goods_tos {
  static constexpr MessageKey messageKey{9, 923};
  std::uint8_t channel_type = 0;
  bool shield = false;
  double to_role_id = 0;
  std::string msg;
  // Three goods take 14 bytes: a two-byte count and 4 bytes each.
  std::vector<std::int32_t> goods_list;
};

// The body is empty, so nothing in it tells which goods were shown.
struct m_chat_show_goods_toc {
  static constexpr MessageKey messageKey{9, 923};
};
