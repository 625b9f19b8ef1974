// The player's progress in the idle stages. Each stage has a farming map, where kills fill its energy, and a
// challenge map with the boss that leads to the next.
#pragma once
#include "engine/types.h"
#include "gamecore/config/tables/hang_checkpoint.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/auto_hang.h"

class GuaJiSystemModel : public BaseModel<GuaJiSystemModel> {
 public:
  static constexpr int receptionist = 10000232;

  int getRound() const { return round; }
  void setRound(int stage);
  /// Null beyond the table.
  const HangCheckpointRow* checkpoint() const { return gameconfig::hang_checkpoint[round]; }
  /// The total attack that is recommended for the stage's boss.
  int getRoundMinAttack() const { return checkpoint() ? checkpoint()->maxAttack : 0; }
  int getExpSpeed() const;  // per hour
  /// At this stage the player is shown how to advance automatically.
  bool isAutoFightRound() const;

  /// Monsters killed toward the stage's boss, and how many it takes; 0: the server has not said yet.
  int getKillNum() const { return kill_num; }
  void setKillNum(int count) { kill_num = count; }
  int getNeedNum() const { return need_num; }
  void setNeedNum(int count) { need_num = count; }
  bool isEnergyFull() const { return need_num > 0 && kill_num >= need_num; }

  /// Stage bosses are challenged automatically.
  bool getIsOpenAutoFb() const { return isOpenAutoFb; }
  void setOpenAutoFb(bool on) { isOpenAutoFb.setModel(on); }
  Watched<bool> isOpenAutoFb = false;

  std::int64_t getGuanQiaEndTime() const { return guan_qia_end_time; }
  void setGuanQiaEndTime(std::int64_t time);

  const m_auto_hang_reward_info_toc& getOffLineReward() const { return offLineReward; }
  void setOffLineReward(const m_auto_hang_reward_info_toc& reward);
  bool offLineRewardClaimed = false;

  void isInGuajiMap(bool farming);

  Signal<> update_round_info, guaji_map_enter, start_fight_boss, update_guan_qia_end_time;
  Signal<engine::Vec2> on_monster_dead;  // where on the screen

 private:
  int round = 1, kill_num = 0, need_num = 0;
  bool isGuaJiMap = false;
  std::int64_t guan_qia_end_time = 0;
  m_auto_hang_reward_info_toc offLineReward;
};

/// Whether the value lies in the range that this entry of misc_config gives.
bool withinIdleSetting(std::string_view key, int value);
