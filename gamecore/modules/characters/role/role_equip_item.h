// One equipment slot of one character, as every character window shows it: the item cell, a picture while it
// is empty, and a plus button while the bag holds something to wear there. It follows its slot and the bag by
// itself.
//
//   const ShownCharacter who(hero);
//   ui::addChild(*this, newRoleEquipItem(who, 1101, {.clickFunc = [this](auto& piece) { select(piece); }}));
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/ui/button.h"

class RoleEquipItem2 : public Node {
 public:
  struct Options {
    std::string bgicon = {};  // while it is empty; absent: that of its load position
    std::string itembg = "ui/goodsBj.png";
    Size size = {74, 74};
    std::function<void(const GoodsPtr&)> clickFunc = {};  // in place of the tip; also for the empty slot
    std::function<void()> onAddIcon = {};                 // `hasAddIcon` may have changed
  };
  /// The record's `loadposition` says which slot it is. Placed by its middle.
  RoleEquipItem2(GoodsPtr goodModel, ShownCharacter who, Options options);

  const GoodsPtr& getModel() const { return goodModel_; }
  int loadposition() const { return loadposition_; }
  /// As a touch on the item cell.
  void simulateClick() { onClickItem(); }

  bool hasAddIcon() const { return static_cast<bool>(addBtn_); }
  /// As a touch on the plus button: asks to wear the best piece of the bag here.
  void pressAddButton();
  /// Draws the picture of the empty slot and the plus button anew.
  void createAddTip();

 private:
  void followStores();
  void onClickItem();
  GoodsPtr bestEquip() const;
  bool isNeedAddBtn() const;

  GoodsPtr goodModel_;
  ShownCharacter who_;
  Options options_;
  int loadposition_;
  Ref<> addTip_, addBtn_;
  bool refreshDue_ = false;
};

Own<RoleEquipItem2> newRoleEquipItem(const ShownCharacter& who, int loadposition,
                                     RoleEquipItem2::Options options = {});
