// The player's progress in the idle stages.
#pragma once
#include "gamecore/manager/base_model.h"

class GuaJiSystemModel : public BaseModel<GuaJiSystemModel> {
 public:
  /// Monsters killed toward the stage's boss, and how many it takes; 0: the server has not said yet.
  int getKillNum() const { return kill_num; }
  void setKillNum(int count) { kill_num = count; }
  int getNeedNum() const { return need_num; }
  void setNeedNum(int count) { need_num = count; }

  /// Stage bosses are challenged automatically.
  bool getIsOpenAutoFb() const { return isOpenAutoFb; }
  void setOpenAutoFb(bool on) { isOpenAutoFb.setModel(on); }
  Watched<bool> isOpenAutoFb = false;

 private:
  int kill_num = 0, need_num = 0;
};
