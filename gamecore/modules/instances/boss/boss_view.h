// The panel of the world-boss instance: its bosses and its time. In the trial it shows nothing and only takes
// the player out once the trial is passed.
#pragma once
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/ui/table_view.h"

class BossView : public BossBaseView {
 public:
  explicit BossView(BossStyle style);

 private:
  void showMonsters(const m_world_boss_fb_info_toc& record);
  void fillRow(Node& cell, const p_map_monster_statistic& boss);
  void startCountDown();
  void startClosing();

  Ref<Label> copySpareTime_, onlyMonster_, onlyCount_;
  Ref<ui::TableView> tableView_;
  std::vector<p_map_monster_statistic> configData_;
  Ref<> closing_;
};
