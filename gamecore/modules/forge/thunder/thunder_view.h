// The windows of purgatory equipment.
#pragma once
#include "gamecore/config/tables/equip_thunder_skill.h"
#include "gamecore/modules/forge/hero_equip_window.h"

/// The ten slots of a character, and the three skills of a whole set.
class ThunderView : public HeroEquipWindow {
 public:
  ThunderView();

 private:
  void updateView() override;
  void onClickEquipItem(const GoodsPtr& piece);
  void fillSkill(Node& cell, int skillId);

  ui::Form form_{*this, "ThunderView"};
  Ref<> popupPlace_;
  Ref<ui::TableView> skills_;
};

/// What a set skill asks for and does, for a character of the player's or of another player's.
class ThunderSkillView : public ui::BaseLayer {
 public:
  explicit ThunderSkillView(const OpenClose& how);

 private:
  void addPicture(int skillId);
  void addPieces(const EquipThunderSkillRow& skill);
  void addButton(int skillId);

  ui::Form form_{*this, "ThunderView"};
  ShownCharacter who_;
};
