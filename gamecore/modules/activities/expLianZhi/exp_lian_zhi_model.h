// Experience refining: a few times a day ingots buy experience, each time more of it for more of them.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/exp_lianzhi.h"

struct ExpLianzhiRow;

struct ExpLianZhiModel : BaseModel<ExpLianZhiModel> {
  void setData(const m_exp_lianzhi_info_toc& reply);
  /// 0 before the server has said it.
  int getEndTime() const { return nData.end_time; }
  /// How many tries a day has.
  static int getMax();
  /// Null when no try is left.
  const ExpLianzhiRow* nextTry() const;
  /// 1 while a try is left that the player has the level and the ingots for. The end time does not count.
  int getRedNotice() const;

  m_exp_lianzhi_info_toc nData;  // the last reply
  Signal<> updateData;           // the windows that list it as a tab follow this too
};
