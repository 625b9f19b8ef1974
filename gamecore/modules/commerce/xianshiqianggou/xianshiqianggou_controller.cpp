/*
 * Connects the editions of the rush purchase to the shop: it routes the replies of their shops
 * into the model, asks for the goods of running editions on entering the game, and registers the
 * window. A reply is stored first and then announced by shop id, so the window can tell whether it
 * concerns the goods it shows.
 */
#include "gamecore/common/feature.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_events.h"
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_model.h"
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_view.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"

namespace {

// Pairs a shop with the main-screen icon that tells whether its edition is running. A new edition
// needs an entry here to be routed and asked for.
struct RushEdition {
  int shopId, iconSwitch;
};
constexpr RushEdition rushEditions[] = {{9001, ActIconConstant::ICON_XIANSHIQIANGGOU},
                                        {9002, ActIconConstant::ICON_XIANSHIQIANGGOU_TALENT},
                                        {9003, ActIconConstant::ICON_XIANSHIQIANGGOU_DISILLUSION}};

// An edition whose icon is off is not asked for, so the model may hold no boxes for its shop.
void askRunningEditions() {
  for (const RushEdition& edition : rushEditions)
    if (MainUIModel::getInstance().isIconOn(edition.iconSwitch))
      ShopController::requestShopItems(edition.shopId);
}

// The event carries only the shop id and its listeners read the goods from the model, so the model
// must be filled first.
void onRushGoods(const m_shop_items_toc& record) {
  XianShiQiangGouModel::getInstance().setXianShiData(record);
  Dispatcher::dispatchEvent(EventType::GET_XIANSHIQIANGGOU_ITEM_INFO, record.shop_id);
}

struct XianShiQiangGouController : Feature {
  void init() override {
    for (const RushEdition& edition : rushEditions)
      hold(ShopController::routeItems(edition.shopId, onRushGoods));
    onGameEnter(askRunningEditions, 1.5);
    // The window's row() reads the first box without a check, so an edition without boxes must not
    // open.
    window<XianShiQiangGouView>(
        EventType::OPEN_CLOSE_XIANSHIQIANGGOU_VIEW,
        {.sheets = {"allPlist/xianshiqianggou.plist"},
         .mayOpen = [](const OpenClose& how) { return !XianShiQiangGouView::boxesOf(how).empty(); },
         .dormant = true});
  }
};
const FeatureOf<XianShiQiangGouController> registered{"xianshiqianggou"};

}  // namespace
