/*
 * Runs the bonfire window, the main screen's jade icons and the walk to a bonfire. The window
 * draws on config rows for its texts and on two live sources for its buttons: the remaining
 * fetches in YuanYangFireModel and the quick-buy shop's data. A fetch or a purchase only sends a
 * request; the buttons change when the server's replies reach those models. An icon appears when
 * the server says that a jade can be fetched, and goes when the jade is used or the bag holds no
 * more of it.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/yuanyangfire.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/activities/yuanYangFire/yuan_yang_fire_events.h"
#include "gamecore/modules/activities/yuanYangFire/yuan_yang_fire_model.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/shop/shop_model.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/proto/cross_bonfire.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/long_text.h"

namespace {

class YuanYangFireNpcView : public ui::BasePanel {
 public:
  YuanYangFireNpcView()
      : BasePanel({.style = ui::PanelStyle::medium, .size = {500, 460}, .title = "远洋篝火"}) {
    const NpcBaseVoRow* npc = gameconfig::npcBaseVo[300002002];
    // Without the row a default one stands in, so that the window can still be built.
    const YuanyangfireRow settings =
        gameconfig::yuanyangfire[1] ? *gameconfig::yuanyangfire[1] : YuanyangfireRow{};
    // Must be set before the rows are added, since the text of the second one shows its price. It
    // is null if the shop has no such goods: the row then shows 10, and buy() only logs a warning.
    offer_ = gameconfig::quickbuyshop2[settings.id2];

    ui::closeOnTouchOutside(*this);
    form_.corner("content", ui::newScrollingText(Markup::of(std::string(npc ? npc->content : "")), {440, 110},
                                                 {.size = 18, .color = {0xbc, 0xb3, 0xa2}, .lineGap = 6}));
    fetch_ = addRow("freeJade", settings.id, fmt::format("每天可领{}次", settings.count), "领取");
    buy_ = addRow("boughtJade", settings.id2, fmt::format("花费{}元宝", offer_ ? offer_->price : 10), "购买");
    form_.centred("limit",
                  ui::newHtmlLabel("每天限用" + HtmlUtil::font(settings.count2, ui::color::red, 18) + "次",
                                   {.size = 18}));

    fetch_->onClick([] { ProtoManager::send(m_cross_bonfire_fetch_item_tos{}); });
    buy_->onClick([this] { buy(); });
    const Watched<int>& fetches = YuanYangFireModel::getInstance().fetchRemainTimes;
    keep(fetches.watch([this](int left) { showFetches(left); }));
    // Replies for other shops arrive here too and must not touch the button. A result of 0 for the
    // jade greys it.
    keep(ShopModel::getInstance().updateShopData.listen([this](const m_shop_items_toc& shop) {
      if (shop.shop_id == ShopModel::quickBuyShop)
        buy_->setGreyEffect(ShopModel::getInstance().getShopDataByTypeid(GameConstants::highNeiGongYu) == 0);
    }));
    // Shows the count already stored; the watch above handles later changes.
    showFetches(fetches);
    // Asked for only after the listener above is in place, so that the reply finds it.
    ShopController::requestShopItems(ShopModel::quickBuyShop);
  }

 private:
  // Lays out one row 460 wide: the item around x 60, the text from 120 rightwards, the button
  // around 376. The button is returned so that the constructor can attach its own action.
  Ref<ui::Button> addRow(std::string_view key, int itemId, const Text& text, const Text& caption) {
    const auto row = form_.centred(key, ui::new9Spr("#common/itemBG.png", {460, 104}));
    ui::addChild(row, newGoodsItem(itemId, 0, {.clickEnable = true}), at(60, 52));
    ui::addChild(row, ui::newLabel(text), at(120, 52).anchor(0, 0.5f));
    return ui::addChild(row, ui::newBlueButton(caption), at(376, 52));
  }

  // With 1 left the button offers the fetch and glows; with 0 or less it reads as fetched, turns
  // grey and loses the glow.
  void showFetches(int left) {
    fetch_->setString(left > 0 ? "领取" : "已领取");
    fetch_->setGreyEffect(left <= 0);
    GameUtil::setLightEffOnBtn(*fetch_, left > 0);
  }

  void buy() {
    if (!offer_) return Log::warn("yuanYangFire", "没有配置内功玉快速购买数据");
    // The confirmed action captures the shop row and not this, so it needs nothing of the window
    // at the time of the answer. It buys one piece.
    ui::confirm(
        *this,
        "是否花费" + HtmlUtil::font(offer_->price, ui::color::red, 18) + "元宝购买" + offer_->goodName + "?",
        [offer = offer_] { ShopController::buyGoodsHandler(offer->shopId, offer->goodsId, 1); });
  }

  ui::Form form_{*this, "YuanYangFireNpcView"};
  const Shop2Row* offer_;
  Ref<ui::Button> fetch_, buy_;
};

// Each kind has a push entry of its own, jadePushBase plus 1 or 2. Adding and removing must
// compute the same number, or an icon could not be taken away again. Other kinds are refused
// before they can touch an entry outside these two.
void updateJadeIcon(bool show, int itemType) {
  if (itemType != 1 && itemType != 2) return Log::warn("yuanYangFire", "unknown jade {}", itemType);
  const int type = jadePushBase + itemType;
  if (!show) return MainUIModel::getInstance().removePush(type);
  MainUIModel::getInstance().addPush(
      {type, [type] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_NEIGONGYUVIEW, {.type = type}); }});
}

class YuanYangFireController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    window<YuanYangFireNpcView>(OPEN_CLOSE_YUAN_YANG_FIRE_NPC_VIEW);
    listen(NOTIFY_ELEMENT_SELECT, [this](Element* element) { elementSelect(element); });
    // The member is emptied before the monster is deselected, so a second touch finds nothing to
    // do.
    listen(SCENE_TOUCH, [this] {
      if (const Ref<Monster> fire = std::exchange(selectFire_, {})) fire->elementSelect(false);
    });

    on<m_cross_bonfire_fetch_times_toc>([](const auto& reply) {
      YuanYangFireModel::getInstance().fetchRemainTimes.setModel(reply.remain_times);
    });
    on<m_cross_bonfire_fetch_item_toc>([](const auto&) {});  // the new count follows as above
    on<m_cross_bonfire_can_fetch_toc>([this](const auto& full) {
      updateJadeIcon(true, full.item_type);
      const YuanyangfireRow& settings = gameconfig::yuanyangfire.at(1);
      // Kind 2 is the jade of the window's bought row, kind 1 that of the free row.
      const int jade = full.item_type == 2 ? settings.id2 : settings.id;
      // Sold, stored or thrown away, it leaves nothing to fetch.
      jadesInBag_[full.item_type] =
          BagModel::getInstance().getKindOfGoodsModelByTypeid(jade)->changed.listen([jade, full] {
            // The signal tells of changes in the number, not only of the last jade going. From two
            // jades down to one the icon stays; at 0 it is removed. A new message for the same
            // kind replaces this subscription in the map, so there is one for each kind.
            if (BagModel::getInstance().getBagGoodsNumByTypeid(jade) == 0)
              updateJadeIcon(false, full.item_type);
          });
    });
    on<m_cross_bonfire_exp_toc>(
        [](const auto& gain) { ui::showTipOnTop(fmt::format("存储 内功经验{}", gain.get_exp)); });
    // Using a jade takes away its icon whatever the bag still holds. The window is closed for both
    // kinds alike, as the event does not tell them apart here.
    on<m_cross_bonfire_use_item_toc>([](const auto& used) {
      ActivityUi::closeWindow(OPEN_CLOSE_NEIGONGYUVIEW);
      updateJadeIcon(false, used.item_type);
    });
  }

 private:
  // Hears of every selected element and acts only on a bonfire monster while the island's rule
  // holds. The cast yields null for other elements and for a null pointer, so both end here.
  void elementSelect(Element* element) {
    auto* fire = dynamic_cast<Monster*>(element);
    if (!fire || fire->getTypeId() != GameConstants::bonfireMonster ||
        !CrossExpeditionModel::isInYuanYangDaoRule())
      return;
    // Remembered so that the next touch on the scene can deselect it.
    selectFire_ = refTo(*fire);
    ElementsManager::getMyPlayer().runToPoint(
        fire->lastCell.tx, fire->lastCell.ty,
        {.considerEnd = true, .eleType = ElementsManager::TYPE_MONSTER});
  }

  Ref<Monster> selectFire_;
  std::map<int, Subscription> jadesInBag_;  // of the icons, by kind
};
const FeatureOf<YuanYangFireController> registered{"yuanYangFire"};

}  // namespace
