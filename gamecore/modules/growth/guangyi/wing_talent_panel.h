// One talent of a character's wing: what it gives, what it asks for, and the button that activates or raises
// it.
#pragma once
#include "gamecore/config/tables/talent_skill.h"
#include "gamecore/ui/ui.h"

class WingTalentPanel : public ui::BaseLayer {
 public:
  WingTalentPanel(int hero, int skillId);

  static std::string iconOf(const TalentSkillRow& row) { return fmt::format("icon/skill/{}.png", row.name); }

 private:
  const TalentSkillRow& rowOf(int level) const;
  int wingLevel() const;

  void refresh();
  void showConditions();
  void showLevel();
  void showCost();
  void promote();
  void onPromoted();

  ui::Form form_{*this, "WingTalentPanel"};
  int hero_, skillId_;
  int level_ = 0;  // as it is shown; 0: not activated
  Ref<> icon_, content_;
  Ref<ui::MultiLabel> cost_;
  Ref<ui::Button> button_;
};
