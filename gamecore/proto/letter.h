// Mail and its attachments.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/reward.h"

// Just an id and a count per attachment, as used in m_letter_p2p_send_tos; the letters received
// carry full p_goods records instead.
struct p_letter_goods {
  std::int32_t goods_id = 0, num = 0;
};

struct p_letter_info {
  std::int32_t id = 0, send_time = 0, type = 0, state = 0, table = 0, level = 0;
  std::string sender, receiver, title, letter_content;
  std::vector<p_goods> goods_list, goods_take;
};

// The list form of a letter: it leaves out the content, the level and both goods lists, and
// is_have_goods stands in for the latter.
struct p_letter_simple_info {
  std::int32_t id = 0, send_time = 0, type = 0, state = 0;
  bool is_have_goods = false;
  // Sixth member here but fifth in p_letter_info, so positional initialisers cannot be copied from
  // one struct to the other.
  std::int32_t table = 0;
  std::string sender, receiver, title;
};

struct m_letter_get_tos {
  static constexpr MessageKey messageKey{19, 2432};
};

struct m_letter_get_toc {
  static constexpr MessageKey messageKey{19, 2432};
  std::int32_t remain_num = 0;
  std::vector<p_letter_simple_info> letters;
};

struct m_letter_open_tos {
  static constexpr MessageKey messageKey{19, 2433};
  std::int32_t letter_id = 0;
};

struct m_letter_open_toc {
  static constexpr MessageKey messageKey{19, 2433};
  bool succ = false;
  std::string reason;
  // Present even when succ is false, and then possibly just zeros and empty strings; test succ
  // first.
  p_letter_info result;
};

// Uses the same record as the list in m_letter_get_toc, so a receiver can add the letter to that
// list directly.
struct m_letter_send_toc {
  static constexpr MessageKey messageKey{19, 2434};
  p_letter_simple_info letter;
};

struct m_letter_delete_tos {
  static constexpr MessageKey messageKey{19, 2435};
  std::vector<std::int32_t> letters;
};

// Has no succ flag; the ids in no_del are the whole outcome it reports.
struct m_letter_delete_toc {
  static constexpr MessageKey messageKey{19, 2435};
  std::vector<std::int32_t> no_del;
};

struct m_letter_accept_goods_tos {
  static constexpr MessageKey messageKey{19, 2436};
  // Takes p_k_v entries, not the plain ids that m_letter_delete_tos uses, so the two lists are not
  // interchangeable.
  std::vector<p_k_v> letters;
};

struct m_letter_accept_goods_toc {
  static constexpr MessageKey messageKey{19, 2436};
  bool succ = false;
  std::string reason;
  std::vector<p_goods> goods_list, goods_take;
};

struct m_letter_p2p_send_tos {
  static constexpr MessageKey messageKey{19, 2437};
  std::string receiver, text;
  std::vector<p_letter_goods> goods_list;
};
