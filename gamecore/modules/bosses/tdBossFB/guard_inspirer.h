// Inspires a weak guard: walks beside it, strikes it, and asks the server at intervals until it evolves or
// the player does something else. It draws nothing itself but the gains over the guard.
#pragma once
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"
#include "gamecore/ui/base_layer.h"
#include "native/mc_astar.h"

class GuardInspirer : public ui::BaseLayer {
 public:
  GuardInspirer();

  /// The guard that the player has touched, else the nearest.
  void inspire();
  void stop();
  bool isBusy() const { return phase_ != idle; }
  void onExit() override;

 private:
  enum Phase { idle, approaching, arrived, inspiring };

  void approach(const p_plant_info& guard);
  void arrive();
  void beginStriking();
  void upgrade(const m_td_plant_upgrade_toc& reply);
  void showGain(const p_plant_info& guard);

  const TDBossFBModel& model_ = TDBossFBModel::getInstance();
  Phase phase_ = idle;
  std::optional<MapCell> chosen_;  // where the touched guard stands
  p_plant_info guard_;
  TimerId timer_ = 0;
  Ref<> flyText_, bar_;
};
