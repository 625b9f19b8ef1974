/*
 * Lists the offers of one shop beside the bag and buys a single piece at a press. The offers are
 * chosen once, when the panel is made, by the days since the server opened and by whether it is
 * merged. The two static checks, one on the bag and one on the active buffs, decide the red points
 * of the rows and also that of the shop button in the bag window.
 */
#include "gamecore/modules/items/bag/views/carried_shop.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/bound_gold_tip.h"
#include "gamecore/ui/ui.h"

namespace {

std::vector<const Shop2Row*> carriedOffers() {
  constexpr int shopId = 3001;
  std::vector<const Shop2Row*> offers;
  for (const Shop2Row* offer : gameconfig::shopIds[shopId])
    if (gameconfig::isListed(*offer, GameUtil::getFewDaysAfterOpenServer(),
                             GameGlobal.isMerge.value_or(false)))
      offers.push_back(offer);
  return offers;
}

// The stone is needed while its buff is missing, the three potions while the bag has no healing
// item. Other goods get no red point.
bool isNeeded(int typeId) {
  constexpr int healthStone = 20300106;
  if (typeId == healthStone) return CarriedShop::lacksHealthStone();
  return itemKind::isOneOf(typeId, {20500104, 20500105, 20500106}) && CarriedShop::lacksPotions();
}

}  // namespace

CarriedShop::CarriedShop() : BaseLayer(ui::Touches::swallowed, {354, 545}) {
  const std::vector<const Shop2Row*> offers = carriedOffers();
  ui::addBackground(*this, "#common/bg5.png");
  form_.centred("title", ui::newBiaoTiFrame("随身商店", 320));
  // The table counts its rows from 1, hence `i - 1`. The lambda holds its own copy of the list,
  // since it can be called after the constructor has returned.
  form_.add("list", ui::newSimpleTableview(
                        {.count = offers.size(),
                         .view = {328, 438},
                         .cell = {328, 100},
                         .fill = [this, offers](Node& row, int i) { fill(row, *offers[i - 1]); }}));
}

bool CarriedShop::lacksPotions() { return !BagModel::getInstance().isHaveHpItem(); }

// Asks for the running buff, not for the stone: one that lies unused in the bag still counts as
// lacking.
bool CarriedShop::lacksHealthStone() {
  return !MainUIModel::getInstance().getActorBuffs().contains(MainUIModel::healthStoneBuffId);
}

void CarriedShop::fill(Node& row, const Shop2Row& offer) {
  const auto goods = std::make_shared<GoodsModel>(offer.typeId, 1);
  goods->bind = offer.isBind;
  const ItemVoRow& item = *goods->itemConfig;
  form_.in(row).add("rowBg", ui::new9Spr("#common/itemBG.png", {320, 98}));
  form_.in(row).add("goods", newGoodsItem(goods, {.clickEnable = true, .isShowNum = true}));
  form_.in(row).left("name", ui::newLabel(item.name, {.color = ui::goodsColor(item.color)}));
  form_.in(row).add("currency", ui::newSpr(GameUtil::getPriceImage(offer.currency)));
  form_.in(row).left("price", ui::newLabel(offer.price, {.size = 18}));
  const auto button = form_.in(row).add("buyBtn", ui::newBlueButtonSmall("购 买"));
  button->onClick([this, &offer] { buy(offer); });

  const auto showRedPoint = [button, &offer] { button->redPoint().show(isNeeded(offer.typeId)); };
  showRedPoint();
  // The button keeps these listeners, not the panel, because showRedPoint works on this very
  // button and should not outlast it.
  button->keep(EventType::BAG_IS_FULL_WARN.listen(showRedPoint));
  button->keep(EventType::QIPAO_TIPS_BAG.listen(showRedPoint));
  button->keep(MainUIModel::getInstance().p_actor_buffs.listen(showRedPoint));
}

// Currency 4 goes through the bound-gold tip, which is given `send`; with another currency the
// request leaves at once.
void CarriedShop::buy(const Shop2Row& offer) {
  constexpr int boundGold = 4;
  const auto send = [&offer] { ShopController::buyGoodsHandler(offer.shopId, offer.goodsId, 1); };
  if (offer.currency != boundGold) return send();
  ui::createBoundGoldTip(*this, offer.price, send);
}
