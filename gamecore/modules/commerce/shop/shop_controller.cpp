/*
 * Sends the requests to the shops and sorts their replies. A list of goods is checked and then
 * goes to the feature registered for that shop, else to the shop's own event, else to ShopModel. A
 * successful purchase shows a tip, asks again for limited stock and is announced by an event.
 * Buying back depends on order: the ids asked for wait in the model's askedBack, and each answer
 * is matched with the oldest.
 */
#include "gamecore/modules/commerce/shop/shop.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/modules/commerce/shop/buy_dialogs.h"
#include "gamecore/modules/commerce/shop/role_shop_view.h"
#include "gamecore/modules/commerce/shop/shop_model.h"
#include "gamecore/modules/commerce/shop/shop_view.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/scene/scene_events.h"

namespace ShopController {
namespace {

constexpr int vipGiftShop = 1007, showcaseShop = 1011, bargainShop = 4002, festivalShop = 7001;
constexpr int noSuchGoods = 463011;  // an error code

/// The client shows nothing of these, not even their errors.
constexpr bool isUnshownShop(int id) { return (id >= 8001 && id <= 8003) || (id >= 8006 && id <= 8015); }

/// Their stock is limited, so it is asked for again after a purchase.
constexpr bool hasStock(int id) {
  return isUnshownShop(id) ||
         itemKind::isOneOf(id, {ShopModel::discountShop, showcaseShop, ShopModel::quickBuyShop, bargainShop,
                                6001, 6002, 6003, 9001, 9002, 9003});
}

// Keyed by shop id. routeItems creates the entries and nothing here erases them, so an entry may
// be left without a listener.
std::map<int, Signal<const m_shop_items_toc&>> routes;

Event<const m_shop_items_toc&>* eventOfShop(int id) {
  if (id >= 6001 && id <= 6004) return &EventType::DAYSPECIAL_SHOP_ITEMS_RETURN;
  if (id == festivalShop) return &EventType::JIERI_SHOP_ITEMS_RETURN;
  return id == bargainShop ? &EventType::INTERCEPT_DAY_BARGAIN_ITEM : nullptr;
}

/// False when no feature has registered for the shop.
bool handToOwner(const m_shop_items_toc& reply) {
  // Set only when a listener is really visited, as finding an entry in `routes` doesn't prove that
  // anyone still holds a subscription.
  bool taken = false;
  if (const auto route = routes.find(reply.shop_id); route != routes.end())
    route->second.visit([&](const auto& work) {
      taken = true;
      work(reply);
    });
  return taken;
}

// Taken by value because a missing list of times is filled in before the reply is passed on.
void onItems(m_shop_items_toc reply) {
  // The unshown shops are sorted out first, so that errorHandler never gets to see their errors.
  if (isUnshownShop(reply.shop_id) || !Helper::errorHandler(reply.err_code, reply.reason)) return;
  const std::size_t goods = reply.sale_list.size();
  // Keeps the three lists parallel: 5 goods without times get 5 default times, whereas 5 goods
  // with 3 times are refused below.
  if (reply.time_list.empty()) reply.time_list.resize(goods);  // a shop whose offers never end
  if (reply.amount_list.size() != goods || reply.time_list.size() != goods) {
    Log::warn("shop", "shop {} lists {} goods, {} amounts and {} times", reply.shop_id, goods,
              reply.amount_list.size(), reply.time_list.size());
    return ui::showTip("商店数据有误，请稍后再试");
  }

  if (handToOwner(reply)) return;
  if (auto* event = eventOfShop(reply.shop_id)) return Dispatcher::dispatchEvent(*event, reply);
  // The discount shop's reply is noted here as well, but then goes out as an event and doesn't
  // reach setShopData.
  ShopModel::getInstance().setDisCountInfos(reply);
  if (reply.shop_id == ShopModel::discountShop)
    return Dispatcher::dispatchEvent(EventType::M_SHOP_ITEMS_TOC, reply);
  ShopModel::getInstance().setShopData(reply);
}

void onBought(const m_shop_buy_toc& reply) {
  if (!Helper::errorHandler(reply.err_code, reply.reason)) {
    // The flag was set by buyGoodsHandler when the last purchase was sent; it isn't taken from
    // this reply.
    if (ShopModel::getInstance().lastBuyWasDiscount) requestShopItems(ShopModel::discountShop);
    if (reply.typeid_ == GameConstants::highNeiGongYu || reply.buy_itemid == GameConstants::highNeiGongYu)
      requestShopItems(ShopModel::quickBuyShop);
    return;
  }

  ui::showTip(fmt::format("已购买{}*{}", GameUtil::getItemName(reply.typeid_), reply.buy_num));
  // The festival shop refreshes through its own event and ends here, so the general success event
  // at the bottom isn't sent for it.
  if (reply.shop_id == festivalShop)
    return Dispatcher::dispatchEvent(EventType::REQUEST_FESTIVAL_SHOP_REFRESH, 0);
  if (hasStock(reply.shop_id)) requestShopItems(reply.shop_id);
  if (reply.shop_id == vipGiftShop)
    Dispatcher::dispatchEvent(EventType::VIP_SHOP_BUY_GIFT_RETURN, reply.shop_id);
  Dispatcher::dispatchEvent(EventType::RECV_BUY_SHOP_SUCCESS_TOC_1, reply);
}

void onBoughtBack(const m_shop_repo_toc& reply) {
  ShopModel& model = ShopModel::getInstance();
  const bool bought = Helper::errorHandler(reply.err_code, reply.reason);
  // The oldest id leaves the queue whatever the answer, or the next answer would be matched with
  // the wrong goods. With 7 and 9 waiting and 7 refused, 9 is next, and 7 stays among the sold
  // goods unless the shop no longer has it. After a disconnect the queue may be empty; then only
  // the tip and the event follow.
  if (!model.askedBack.empty()) {
    const int id = model.askedBack.front();
    model.askedBack.pop_front();
    // After a lost answer the shop may not have it any more.
    if (bought || reply.err_code == noSuchGoods) model.removeSoldGoodsById(id);
  }
  if (bought) ui::showTip("回购成功");
  Dispatcher::dispatchEvent(EventType::BUY_BACK_GOODS_RES, bought);
}

// Guards only the ShopView window; the carried shop is registered without it.
bool mayOpenShop(const OpenClose&) {
  if (GameGlobal.map.mapId != MapId::peakArena) return true;
  ui::showTip(fmt::format("{}地图中不能使用商店！", GameUtil::getMapName(MapId::peakArena)));
  return false;
}

struct ShopFeature : Feature {
  void init() override {
    using namespace EventType;
    window<ShopView>(OPEN_CLOSE_SHOP_VIEW, {.sheets = {"allPlist/shop.plist"}, .mayOpen = mayOpenShop});
    window<RoleShopView>(OPEN_CLOSE_ROLE_SHOP_VIEW, {.sheets = {"allPlist/shop.plist"}});
    // The dialog dereferences its offer without a check, so an event that carries none must be
    // stopped here.
    window<GoodsBuyView>(OPEN_CLOSE_GOODS_BUY_VIEW,
                         {.mayOpen = [](const OpenClose& how) { return how.get<GoodsOffer>() != nullptr; }});
    window<GoodsBuyView2>(OPEN_CLOSE_GOODS_BUY_VIEW2, {.mayOpen = [](const OpenClose& how) {
                            return how.get<CountedOffer>() != nullptr;
                          }});

    on<m_shop_buy_toc>(onBought);
    on<m_shop_items_toc>(onItems);
    on<m_shop_repo_toc>(onBoughtBack);
    listen(SELL_GOODS_SUCC,
           [](const std::vector<p_goods>& sold) { ShopModel::getInstance().addSoldGoods(sold); });
    // Ids left over from the old connection would be matched with the answers to later requests.
    listen(GAME_NET_DISCONNECT, [] { ShopModel::getInstance().askedBack.clear(); });
    // A refusal doesn't name its request.
    listen(SERVER_REFUSED, [] {
      auto& waiting = ShopModel::getInstance().askedBack;
      // More ids waiting than buy-back requests unanswered means that the refusal was for one of
      // them: with 2 ids and 1 unanswered request, the oldest goes. With equal numbers something
      // else was refused and the queue stays.
      if (std::ssize(waiting) > ProtoManager::unanswered::asked(m_shop_repo_tos::messageKey))
        waiting.pop_front();
    });
    // Purchases through this port count as undiscounted, which also clears lastBuyWasDiscount.
    itemPorts.buyGoods = [](int shopId, int goodsId, int num, bool use) {
      buyGoodsHandler(shopId, goodsId, num, false, use);
    };
  }
};
const FeatureOf<ShopFeature> registered{"shop/ShopController"};

}  // namespace

void buyGoodsHandler(int shopId, int goodsId, int num, bool isDiscount, bool isAutoUse) {
  // Has to precede the cast to 16 bits, in which 40000 would become -25536. A refused number
  // leaves lastBuyWasDiscount untouched.
  if (num < 1 || num > INT16_MAX) return ui::showTip("购买数量不正确");
  ShopModel::getInstance().lastBuyWasDiscount = isDiscount;
  ProtoManager::send(m_shop_buy_tos{.shop_id = shopId,
                                    .buy_itemid = goodsId,
                                    .buy_num = static_cast<std::int16_t>(num),
                                    .is_auto_use = isAutoUse});
}

void requestShopItems(int shopId) { ProtoManager::send(m_shop_items_tos{shopId}); }

void requestBuyBackGoods(int goodsId) {
  // The id is queued only when the request went out; one without a request would shift the
  // matching of all later answers.
  if (ProtoManager::send(m_shop_repo_tos{goodsId})) ShopModel::getInstance().askedBack.push_back(goodsId);
}

Subscription routeItems(int shopId, std::function<void(const m_shop_items_toc&)> work) {
  return routes[shopId].listen(std::move(work));
}

}  // namespace ShopController
