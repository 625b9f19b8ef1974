/*
 * Puts another player's worn fashions and his attributes on one page, without buttons to change
 * anything in the tips. The way back is an event whose default tag asks his role window for the
 * equipment page.
 */
#include "gamecore/modules/characters/role/window/other_role_fashion_view.h"

#include "gamecore/common/goods_tip.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/items/fashion/fashion_figure.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

OtherRoleFashionView::OtherRoleFashionView(const ShownCharacter& who, Size size) : Node(size) {
  keep(ui::addPlist("allPlist/fashion.plist"));
  FashionFigure::Options look = {
      .sex = who.sex(),
      .category = who.category(),
      .skin = who.skin(),
      .onTouched =
          [this](const GoodsPtr& fashion) { ui::showGoodsTip(*this, fashion, {.isShowBtns = false}); },
      .onBack = [] { Dispatcher::dispatchEvent(EventType::SWITCH_ROLE_VIEW, {.isOther = true}); }};
  // `who` must be another player's character: other() is dereferenced here and is null for the
  // player's own.
  ui::Form(*this, "RoleFashionView")
      .add("worn", make<FashionFigure>(std::move(look)))
      ->showWorn(who.other()->fashions);
  ui::Form(*this, "RoleView").add("attrPanel", make<RoleAttrView>(who));
}
