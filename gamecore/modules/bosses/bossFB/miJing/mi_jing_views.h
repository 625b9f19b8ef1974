// The pages of the secret realms, and the panel on their maps.
#pragma once
#include "gamecore/modules/bosses/bossFB/miJing/mi_jing_model.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_list_page.h"

/// What the hall's tabs and the page of the equipment sets have in common.
class RealmBossPage : public BossListPage {
 protected:
  explicit RealmBossPage(int type);

  const p_yewai_boss2& stateAt(int index) const { return model_.getBossListByType(type_).at(index - 1); }
  const YewaiBossVo2Row& rowAt(int index) const { return *MiJingModel::getConfig(stateAt(index)); }
  int count() const override { return static_cast<int>(model_.getBossListByType(type_).size()); }
  /// The server day, the level and the grade; tells the player what is lacking.
  static bool checkMapRules(const YewaiBossVo2Row& row);

  const MiJingModel& model_ = MiJingModel::getInstance();
  const int type_;
};

/// Dormant: the bosses of the equipment sets, without entries or countdowns.
class ShenZhuangBossView : public RealmBossPage {
 public:
  static constexpr const char* title = "神装BOSS";
  explicit ShenZhuangBossView(const OpenClose& how);

 private:
  bool canFight(int index) const;
  Entry entryAt(int index) override;
  Boss bossAt(int index) const override;
  void addDetails(const ui::Form& form, int index) override;
  void enter(const YewaiBossVo2Row& row);
};

/// It goes when its map is left.
void showMiJingBossFbInforView(const YewaiBossVo2Row& boss);
