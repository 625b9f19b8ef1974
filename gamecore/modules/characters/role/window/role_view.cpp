/*
 * Builds the equipment page for one character: figure, attributes and a row of buttons. The
 * constructor only sets up the tab bar, and the bar's callback does the rest. For the page's own
 * index it builds the contents once; for another index it sends SWITCH_ROLE_VIEW, and the window
 * around the page replaces the page. So a page never changes its character in place. The buttons
 * send events or add layers to the same form.
 */
#include "gamecore/modules/characters/role/window/role_view.h"

#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/characters/role/role_red_model.h"
#include "gamecore/modules/characters/role/window/role_bing_jian_view.h"
#include "gamecore/modules/characters/role/window/role_figure_panel.h"
#include "gamecore/modules/characters/role/window/role_popups.h"
#include "gamecore/modules/collections/title/title_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {
// Tips and options use the higher value, so they lie over the Bing Jian view when both are open.
constexpr int overPage = 10, overAll = 20;
}

RoleView::RoleView(const RoleRequest& param, Size size)
    : BaseLayer(ui::Touches::ignored, size),
      who_(param.roleIndex, param.otherAttr),
      isShowBingJian_(param.isShowBingJian) {
  const auto show = [this](int index) { changeRoleCallback(index); };
  if (who_.other())
    OtherRolePanel::addThreeRoleTabBar(*this, who_.otherAttr(), who_.roleIndex(), show);
  else
    addThreeRoleTabBar(*this, {.show = show, .selected = who_.roleIndex()});
}

/// The tab bar calls for characters who are there, first for the one that the page was made for.
void RoleView::changeRoleCallback(int index) {
  // Another index leaves this page untouched. For its own index, std::exchange returns the old
  // built_, so a repeated call adds no second set of panels.
  if (index != who_.roleIndex())
    dispatchEvent(SWITCH_ROLE_VIEW, {.roleIndex = index, .isOther = who_.other() != nullptr});
  else if (!std::exchange(built_, true))
    build();
}

void RoleView::build() {
  form_.add("figurePanel", make<RoleFigurePanel>(who_));
  form_.add("attrPanel", make<RoleAttrView>(who_));
  addButtons();
  if (isShowBingJian_) showBingJianView();
}

void RoleView::addButtons() {
  const bool own = !who_.other(), mainRole = who_.roleIndex() == 1;
  const auto row = form_.add("buttons", make<ui::AutoCenterPanel>(14));
  const auto add = [&](const Text& caption, std::function<void()> work) {
    auto button = ui::newBlueButton(caption, {.box = {118, 45}});
    button->onClick(std::move(work));
    // The handle is taken before the move, because afterwards the row owns the button and the
    // local pointer is empty.
    const Ref<ui::Button> added(button.get());
    row->addNode(std::move(button));
    return added;
  };
  if (mainRole) add("装 扮", [this] { ondecoratorBtn(); });
  if (own) add("称 号", [] { dispatchEvent(OPEN_CLOSE_TITLE_VIEW); });
  const auto special = add("特殊装备", [this] { showBingJianView(); });
  // Another player's page ends here, with the special equipment button and, for index 1, the
  // fashion button.
  if (!own) return;
  if (mainRole) add("隐 藏", [this] { onClothesBtn(); });

  const MainNotice& rings = RoleRed::getInstance().has_notice;
  special->redPoint().show(static_cast<bool>(rings));
  // The first show() sets the present state, and the listener follows later changes. It captures
  // the handle by value, since the local variable is gone by then.
  keep(rings.changed.listen([special](bool on) { special->redPoint().show(on); }));

  // The main role gets buttons 2 and 3; the others start at 3 and get that one alone.
  for (int number = mainRole ? 2 : 3; number <= 3; ++number)
    form_
        .add(fmt::format("buffBtn{}", number),
             ui::newCustomButton({fmt::format("#role/role_buff_icon{}.png", number)}))
        ->onClick([this, number] { showBuffLayer(number); });
}

void RoleView::ondecoratorBtn() {
  constexpr int decorations = 57;
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel[decorations];
  // With openLevel 80, level 79 gets the tip and level 80 passes. Without a row there is no level
  // limit.
  if (row && who_.level() < row->openLevel)
    return ui::showTip(who_.other() ? "玩家未开启时装" : fillText("%s级开启", row->openLevel),
                       {.color = ui::color::red});
  dispatchEvent(SWITCH_ROLE_VIEW,
                {.tag = RoleViewSwitch::roleFashionView, .isOther = who_.other() != nullptr});
}

void RoleView::onClothesBtn() {
  // While the handle still holds the options, another click adds nothing.
  if (!hideOptions_) hideOptions_ = form_.add("hideOptions", newRoleHideOptions(), At().z(overAll));
}

void RoleView::showBuffLayer(int number) {
  // The former tip goes first, so tips for 2 and 3 replace each other instead of piling up.
  ui::removeSelf(buffTip_);
  buffTip_ =
      form_.add("buffTip", number == 2 ? newGuanWeiBuffTip() : newRealmBuffTip(), anchored(1, 1).z(overAll));
}

void RoleView::showBingJianView() {
  ui::removeSelf(bingJianView_);
  bingJianView_ = form_.add("bingJianView", make<RoleBingJianView>(who_), At().z(overPage));
}
