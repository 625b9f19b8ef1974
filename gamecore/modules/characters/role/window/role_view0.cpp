/*
 * Frames the equipment page and the fashion page, one at a time, for the player's own characters
 * or for another player's. A non-null otherAttr in the stored request makes that choice
 * throughout: menu, fashion page, event filter and closing. Pages ask for a change through
 * SWITCH_ROLE_VIEW, and the window then removes the old page and makes a new one from param_.
 */
#include "gamecore/modules/characters/role/window/role_view0.h"

#include "gamecore/common/guide.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/characters/role/window/other_role_fashion_view.h"
#include "gamecore/modules/characters/role/window/role_view.h"
#include "gamecore/modules/items/fashion/fashion_events.h"
#include "gamecore/ui/hosted_page.h"

RoleView0::RoleView0(const OpenClose& how)
    : BasePanel({.title = "角 色"}),
      param_(how.get<RoleRequest>() ? *how.get<RoleRequest>() : RoleRequest{}),
      isGuide_(how.isGuide) {
  if (param_.otherAttr)
    OtherRolePanel::addView(*this, OtherRoleInfoConstant::ROLE, param_.otherAttr);
  else
    RolePanel::addView(*this, RolePanel::role);
  param_.isFashionView ? showFashionPage() : showRolePage();

  listen(EventType::SWITCH_ROLE_VIEW, [this](const RoleViewSwitch& to) {
    // An own window and another player's can both be listening, so each takes only the events of
    // its kind.
    if (to.isOther != (param_.otherAttr != nullptr)) return;
    // Returns before roleIndex is written, so the fashion page opens for the character already
    // chosen.
    if (to.tag == RoleViewSwitch::roleFashionView) return showFashionPage();
    param_.roleIndex = to.roleIndex;
    showRolePage();
  });
}

void RoleView0::onCloseClickedHandler() {
  // otherAttr goes along because the handler of this event uses it to tell which of the two
  // windows to close.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ROLE_VIEW,
                            {.tag = OpenClose::close, .data = RoleRequest{param_.otherAttr}});
}

void RoleView0::showRolePage() {
  ui::removeSelf(page_);
  page_ = addChild(make<RoleView>(param_, getContentSize()));
  if (param_.isShowBingJian && isGuide_)
    ui::newGuideTip(*getCloseBtn(), {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
}

void RoleView0::showFashionPage() {
  ui::removeSelf(page_);
  if (param_.otherAttr)
    page_ = addChild(
        make<OtherRoleFashionView>(ShownCharacter(param_.roleIndex, param_.otherAttr), getContentSize()));
  else
    page_ = addChild(ui::newHostedPage(EventType::OPEN_CLOSE_ROLE_FASHION_VIEW, {}, getContentSize()));
}
