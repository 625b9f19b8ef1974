/*
 * Stores the server's replies about the tower and emits the matching signal after the write, so
 * that listeners read the new values.
 */
#include "gamecore/modules/bosses/shenwei/shenwei_model.h"

void ShenWeiModel::setLayerData(const m_activity_shenwei_enter_toc& entry) {
  currentLayer_ = entry.layer;
  hasPass_ = entry.was_entered == 1;
  layerChanged.emit();
}

void ShenWeiModel::setData(const m_activity_shenwei_info_toc& bosses) {
  // Pairs of a monster and its state.
  const auto& list = bosses.boss_list;
  // {101, 1, 102, 0} marks 101 as killed and 102 as alive; an unpaired last number is skipped.
  for (std::size_t i = 0; i + 1 < list.size(); i += 2)
    if (list[i + 1] == 1)
      killed_.insert(list[i]);
    else
      killed_.erase(list[i]);
  bossesChanged.emit();
}

void ShenWeiModel::setCloseDoorTime(const m_activity_shenwei_close_door_toc& times) {
  times_ = times;
  timesChanged.emit();
}
