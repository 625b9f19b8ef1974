/*
 * Small builders for pages that offer goods: a link and a cell made from an item's type, and the
 * way to the recharge window.
 */
#include "gamecore/modules/commerce/shop/offer_widgets.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/item_vo.h"

namespace OfferWidgets {

// The link's callback keeps a reference to `owner`, which must therefore outlive the link.
Own<Node> newLink(Node& owner, int typeId, std::optional<Color> color) {
  return make<ui::LblBtnLineView>(
      GameUtil::getItemName(typeId), [&owner, typeId] { ui::showGoodsTip(owner, typeId); },
      ui::LineButtonOptions{.fontSize = 16, .color = color.value_or(GameUtil::qualityColor(typeId))});
}

// A count of 0 becomes goods with a count of 1 whose number is hidden.
Own<GoodsItem> newCell(int typeId, double num, bool bind) {
  // A record without a count would show no lock either.
  return newGoodsItem(goodsFrom(typeId, std::max(num, 1.0), bind),
                      {.clickEnable = true, .isShowNum = num > 0, .bgImgPath = "#common/goodsBj3.png"});
}

void openRecharge(int tab) { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = tab}); }

}  // namespace OfferWidgets
