/*
 * Puts three pages under one set of tabs and supplies the row that the record lists share. A page
 * is made by a factory, and two of them bring a test for the red point on their tab. The
 * constructor listens to the model signals behind those tests and has the tabs update their red
 * points.
 */
#include "gamecore/modules/commerce/findTreasure/find_treasure_hub.h"

#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/findTreasure/exchange_equip_view.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_view.h"
#include "gamecore/modules/commerce/findTreasure/treasure_depot_view.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"

FindTreasureView0::FindTreasureView0()
    : BasePanel({.size = {963, 646}, .bgImg = "#findTreasure/1.png", .titleImg = "#findTreasure/5.png"}) {
  const ui::Form form(*this, "FindTreasureView0");
  const FindTreasureModel& hunt = FindTreasureModel::getInstance();
  const ExchangeShopModel& exchange = ExchangeShopModel::getInstance();

  // The tests refer to the models' single instances, not to locals of the constructor, so they can
  // run after it has returned.
  const auto pages = form.add(
      "pages",
      ui::newTabPages(
          {.pages = {{"龙族寻宝", [] { return make<FindTreasureView>(); }},
                     {"宝藏仓库", [] { return make<TreasureDepotView>(); },
                      [&hunt] { return hunt.getDepotGoodsNum() > 0; }},
                     {"积分兑换", [] { return make<ExchangeEquipView>(); },
                      [&exchange] { return exchange.isExitCanDuiHuanCaioLiao(); }}},
           .size = pageSize,
           .tabs = {.button = {120, 40}, .off = "#findTreasure/10.png", .on = "#findTreasure/9.png"}}));
  form.add("rechargeBtn",
           ui::newCustomButton({"#findTreasure/13.png"}, "立即充值", {.color = ui::color::orange4}))
      ->onClick([] { OfferWidgets::openRecharge(); });

  const auto updateRedPoints = [pages] { pages->updateRedPoints(); };
  keep(hunt.depotGoodsData.listen(updateRedPoints));
  keep(exchange.update_score.listen(updateRedPoints));
  keep(exchange.limitsChanged.listen(updateRedPoints));
}

// The parts are added first, since the line's width comes from them. A row of 280 leaves 272 after
// 4 on either side: a line of 340 shrinks to 0.8, one of 200 keeps its size.
void addTreasureRecord(Node& row, Node& owner, const p_hunt_history& record, const Text& deed) {
  const auto line =
      ui::addChildEx(row, make<ui::AutoCenterPanel>(2.0f), {0, 0.5f}, {4, 0}, anchored(0, 0.5f));
  line->addNode(ui::newLabel(record.role_name, {.size = 16, .color = ui::color::orange2}));
  line->addNode(ui::newLabel(deed, {.size = 16, .color = ui::color::white}));
  line->addNode(OfferWidgets::newLink(owner, record.item_id));
  line->setScale(std::min(1.0f, (row.getContentSize().width - 8) / line->getContentSize().width));
}
