// Refining experience, an activity of a new server.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/exp_lianzhi.h"

struct ExpLianZhiModel : BaseModel<ExpLianZhiModel> {
  /// 0 before the server has said it.
  int getEndTime() const { return nData.end_time; }

  m_exp_lianzhi_info_toc nData;  // the last reply
};
