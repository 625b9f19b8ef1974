/*
 * Shows the tabs for three heroes, either the player's own or another player's. Every choice goes
 * through change, which calls the owner's `show` for an open hero and otherwise puts an
 * AddRolePanel into the parent. For the player's own heroes the panel also listens for new heroes
 * and red points. The first choice is made on entering, not in the constructor.
 */
#include "gamecore/common/three_role_panel.h"

#include "gamecore/common/add_role_panel.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/texts.h"
#include "gamecore/manager/constants.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

/// One character below the other.
Text upright(std::string_view name) {
  std::string column = GameUtil::changeVertDirWord(name, true);
  // changeVertDirWord ends each character with a line break, so the last one is taken off. An
  // empty name has none to take.
  if (!column.empty()) column.pop_back();
  return column;
}

}  // namespace

ThreeRolePanel::ThreeRolePanel(ThreeRoleOptions options) : options_(std::move(options)) {
  std::vector<Text> names;
  // An otherCategory of 0 means the player's own class.
  for (const int category : HeroModel::getThreeRoleTabBarCategories(
           options_.otherCategory ? options_.otherCategory : myRole.category))
    names.push_back(upright(GameConstants::categoryName(category)));
  bar_ = addChild(ui::newTabBar({.labels = names,
                                 .selected = options_.selected,
                                 .dir = ui::Dir::VER,
                                 .button = {46, 110},
                                 .size = 18,
                                 .off = "#common/sn2.png",
                                 .on = "#common/sn1.png",
                                 .redPoint = [this](int index) { return waits(index); }}));
  setContentSize(bar_->getContentSize());
  setAnchorPoint({1, 1});
  bar_->onButtonSelectChanged([this](int index) { change(index); });
  if (options_.otherHas) {
    for (const int index : {1, 2, 3}) bar_->getButtonAtIndex(index)->setGreyEffect(!options_.otherHas(index));
    // Greying only changes the look; this refuses the choice and tells the reason.
    bar_->setMaySelect([this](int index) {
      if (!options_.otherHas(index)) ui::showTip("该玩家未开启此角色");
      return options_.otherHas(index);
    });
  }
  // Another player's heroes do not change with the events below, which concern the player's own.
  if (options_.isOther) return;
  keep(EventType::ON_ADD_HERO.listen([this] {
    change(last_hero_index());
    updateRedPoint();
  }));
  keep(EventType::UPDATE_MAINUI_RED_POINT.listen([this](std::string_view button) {
    if (button == "role") updateRedPoint();  // a hero may have become ready to be opened
  }));
}

void ThreeRolePanel::onEnter() {
  updateRedPoint();
  // change needs a parent to hold an AddRolePanel, and there is none yet while the constructor
  // runs.
  change(last_hero_index());
}

void ThreeRolePanel::onTabbar(int index) {
  // Choices made by code obey the same rule as touches, but are refused without a tip.
  if (index < 1 || index > 3 || (options_.otherHas && !options_.otherHas(index))) return;
  bar_->onSetButtonSelected(index);
  change(index);
}

void ThreeRolePanel::change(int index) {
  // The panel of the former choice goes first, so that at most one is there and none stays beside
  // an open hero.
  ui::removeSelf(addRolePanel_);
  if (options_.isOther || GameUtil::isOpenHero(index)) {
    if (options_.show) options_.show(index);
  } else if (getParent()) {
    // One below the tab bar in order, so the bar stays in front of it.
    addRolePanel_ = ui::addChild(*getParent(), make<AddRolePanel>(index),
                                 at(options_.addRolePanel).z(getLocalZOrder() - 1));
  }
}

bool ThreeRolePanel::waits(int index) const {
  // For a hero not yet opened the red point tells whether he can be activated; the owner's
  // redPoint is asked only about the others.
  if (!options_.isOther && !GameUtil::isOpenHero(index)) return HeroModel::isCanJiHuo(index);
  return options_.redPoint && options_.redPoint(index);
}

Ref<ThreeRolePanel> addThreeRoleTabBar(Node& window, ThreeRoleOptions options) {
  // Read before the options are moved into the panel.
  const At place = at(options.position).z(86667);
  return ui::addChild(window, make<ThreeRolePanel>(std::move(options)), place);
}

BaseSquarePanel::BaseSquarePanel(std::string_view bgPath) : BaseLayer(ui::Touches::ignored, {560, 560}) {
  // An empty path leaves the square of 560 by 560 without a background.
  if (!bgPath.empty()) ui::addChild(*this, ui::new9Spr(bgPath, getContentSize()), at(0, 0).anchor(0, 0));
}
