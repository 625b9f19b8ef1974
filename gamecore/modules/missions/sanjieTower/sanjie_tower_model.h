// The player's progress in the tower: a ladder of timed fights, one boss on each layer.
#pragma once
#include "gamecore/config/tables/fb_sanjie.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/sanjie_tower.h"

class SanjieTowerModel : public BaseModel<SanjieTowerModel> {
 public:
  static constexpr int npcId = 100001009;

  static int layerCount() { return static_cast<int>(gameconfig::fb_sanjie.size()); }
  /// The first layer's row, which also holds what is true for the whole tower.
  static const FbSanjieRow& rules() {
    static const FbSanjieRow none{};  // of a table without rows
    const FbSanjieRow* row = gameconfig::fb_sanjie[1];
    return row ? *row : none;
  }
  /// That of the first layer for one that the tower does not have.
  static const FbSanjieRow& rowOf(int layer) {
    const FbSanjieRow* row = gameconfig::fb_sanjie[layer];
    return row ? *row : rules();
  }

  void initTowerInfo(const m_sanjie_tower_info_toc& info) {
    info_ = info;
    info_.old_layer = std::clamp(info.old_layer, 0, layerCount());
    updateCurrentLayer(info.current_layer);
    update_info.emit();
  }
  Signal<> update_info;
  /// So many layers are cleared. Nobody is told.
  void updateCurrentLayer(int cleared) { info_.current_layer = std::clamp(cleared, 0, layerCount()); }

  /// The next one to fight; one above the top when all are cleared.
  int getCurrentLayer() const { return info_.current_layer + 1; }
  int getHistoryLayer() const { return info_.old_layer; }  // the best ever cleared
  bool isFinish() const { return info_.current_layer >= layerCount(); }

  // Of today.
  int getEnterTimes() const { return info_.enter_times; }
  int getResetTimes() const { return info_.reset_times; }
  bool has_reward() const { return info_.is_reward == 0; }  // it has not been taken yet

  /// A sweep takes a new key and heeds only the notices that carry it.
  int get_sweep_key() { return ++sweepKey_; }
  int currentSweepKey() const { return sweepKey_; }

 private:
  m_sanjie_tower_info_toc info_;
  int sweepKey_ = 1;
};
