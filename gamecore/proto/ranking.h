// Leaderboards, their rewards and the statues of the first players.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

struct p_no1_cate_info {
  std::int32_t npc_id = 0;
  double role_id = 0;
  std::int32_t title_id = 0;
  std::uint8_t category = 0, sex = 0;
  std::string role_name;
  p_skin skin;
};

struct p_rank_row {
  std::int32_t order_id = 0;
  double role_id = 0;
  std::vector<std::string> other_vals;
};

struct m_ranking_list_tos {
  static constexpr MessageKey messageKey{54, 6912};
  std::int16_t rank_key = 0;
};

struct m_ranking_list_toc {
  static constexpr MessageKey messageKey{54, 6912};
  std::int16_t rank_key = 0;
  bool can_award = false;
  std::int16_t self_ranking = 0, yesterday_ranking = 0;
  std::vector<p_rank_row> ranking_list;
};

struct m_ranking_reward_tos {
  static constexpr MessageKey messageKey{54, 6913};
  std::int16_t rank_key = 0;
};

struct m_ranking_reward_toc {
  static constexpr MessageKey messageKey{54, 6913};
  bool succ = false;
  std::int16_t rank_key = 0;
  std::string reason;
};

struct m_ranking_can_reward_toc {
  static constexpr MessageKey messageKey{54, 6914};
  std::vector<std::int16_t> reward_list;
};

struct m_ranking_statue_toc {
  static constexpr MessageKey messageKey{54, 6915};
  std::vector<p_no1_cate_info> info;
};
