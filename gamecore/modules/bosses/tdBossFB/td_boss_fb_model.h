// The guard dungeon, in which a tower is defended against waves of monsters.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/td.h"

class TDBossFBModel : public BaseModel<TDBossFBModel> {
 public:
  const m_td_info_toc& getData() const { return data_; }
  void setData(const m_td_info_toc& record) { data_ = record; }

 private:
  m_td_info_toc data_;
};
