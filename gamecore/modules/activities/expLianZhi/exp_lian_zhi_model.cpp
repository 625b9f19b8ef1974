/*
 * Keeps the last reply about refining and derives from the remaining tries which row is next and
 * whether a red notice is due.
 */
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/exp_lianzhi.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/stores/my_role.h"

void ExpLianZhiModel::setData(const m_exp_lianzhi_info_toc& reply) {
  nData = reply;
  // Clamped before the signal, so listeners never see a negative count and nextTry() reaches at
  // most one past the last row.
  nData.remain_num = std::max(0, reply.remain_num);
  updateData.emit();
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "kaifujingji");
}

int ExpLianZhiModel::getMax() { return static_cast<int>(gameconfig::exp_lianzhi.size()); }

const ExpLianzhiRow* ExpLianZhiModel::nextTry() const {
  // Rows count from 1: with 5 tries a day and 3 left, 5 - 3 + 1 gives row 3; with none left it
  // asks for row 6, which does not exist.
  return gameconfig::exp_lianzhi[getMax() - nData.remain_num + 1];
}

int ExpLianZhiModel::getRedNotice() const {
  const SystemOpenLevelRow* gate = gameconfig::systemOpenLevel2["caishen"];
  // Without a gate row there is no level limit.
  if (gate && myRole.level < gate->openLevel) return 0;
  const ExpLianzhiRow* next = nextTry();
  return nData.remain_num > 0 && (!next || next->gold <= myRole.gold) ? 1 : 0;
}
