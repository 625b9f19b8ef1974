// A window of the character menu with ten slots of one family of equipment on its left half.
#pragma once
#include <span>

#include "gamecore/common/main_notice.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/characters/role/role_equip_item.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/hero_notices.h"

// Builds the frame shared by windows that show a character's equipment, and rebuilds the inner
// part when another character is picked. A tab calls changeRoleCallback, which stores the
// character in `who_`, swaps `content_` for an empty node and calls updateView, where the derived
// class fills it and can place slots through addSlots. Whatever hangs in `content_` goes with it,
// so updateView has to create those nodes anew.
class HeroEquipWindow : public ui::BasePanel {
 protected:
  HeroEquipWindow(const Text& title, RolePanel::Key key, int gameDesc, const HeroNotices& notices)
      : BasePanel({.title = title}) {
    frame_.corner("leftBg", ui::new9Spr("#common/role_bg.png", {560, 560}));
    frame_.add("rightBg", make<BaseSquarePanel>());
    frame_.add("name", ui::new9Spr("#common/title_bg.png", {320, 36}));
    frame_.add("helpBtn", ui::newWenHaoButton(gameDesc), At().z(3));
    name_ = frame_.add("name", ui::newLabel("", {.color = ui::color::green}), ForgeWidgets::byMiddle);
    power_ = frame_.add("power", make<RolePowerPlate>(0), At().z(3));
    // `notices` is captured by reference and must outlive the window. updateView is pure here, so
    // `show` mustn't run until the derived object is built.
    const auto heroes =
        addThreeRoleTabBar(*this, {.show = [this](int hero) { changeRoleCallback(hero); },
                                   .redPoint = [&notices](int hero) { return notices.of(hero); }});
    listen(EventType::UPDATE_MAINUI_RED_POINT, [heroes] { heroes->updateRedPoint(); });
    RolePanel::addView(*this, key);
  }

  /// Fills `content_`, which is empty, for the character `who_`.
  virtual void updateView() = 0;

  /// Two a row. `picture` is that of an empty slot, with a gap for its number.
  void addSlots(std::span<const int> positions, std::string_view picture,
                const std::function<void(const GoodsPtr&)>& onClick) {
    slots_.clear();
    for (const int position : positions) {
      // The number is taken before the slot is stored: the first position gets slot1, the tenth
      // slot10. A repeated position wouldn't advance it, so positions must differ.
      const std::string key = fmt::format("slot{}", slots_.size() + 1);
      auto slot = newRoleEquipItem(
          who_, position,
          {.bgicon = fmt::format(fmt::runtime(picture), slotPictureOf(position)), .clickFunc = onClick});
      slots_[position] = frame_.in(content_).add(key, std::move(slot), At().z(2));
    }
  }

  ShownCharacter who_;
  Ref<> content_;
  Ref<RolePowerPlate> power_;
  std::map<int, Ref<RoleEquipItem2>> slots_;  // by load position

 private:
  void changeRoleCallback(int hero) {
    // updateView reads `who_` and adds to `content_`, so both are replaced before it runs.
    who_ = ShownCharacter(hero);
    name_->setString(who_.name());
    ui::removeSelf(content_);
    content_ = addChild(ui::newNode(getContentSize()), 2);
    updateView();
  }

  ui::Form frame_{*this, "HeroEquipWindow"};
  Ref<Label> name_;
};
