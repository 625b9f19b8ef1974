// The showcase: an edition's promotions on tabs, one of them a shop. It opens by itself after the login.
#include "gamecore/common/feature.h"
#include "gamecore/common/money.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/activity_show.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/activities/activityShow/activity_show_events.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/proto/icon_ids.h"

namespace {

constexpr int kShowcaseShop = 1011;
constexpr Size kShowPage = {1120, 512};
enum ShowPageKind { XIANSHISHANGDIAN = 1, WANFAJIESHAO };

struct ActivityShowModel : BaseModel<ActivityShowModel> {
  struct Item {
    const Shop2Row* shopVO;
    int num;  // left
  };

  void setShopInfo(const m_shop_items_toc& reply) {
    itemList.clear();
    for (std::size_t i = 0; i < reply.sale_list.size(); ++i) {
      if (const Shop2Row* row = gameconfig::shop2[reply.sale_list[i]])
        itemList.push_back({row, reply.amount_list[i]});
      else
        Log::warn("activityShow", "unknown goods {}", reply.sale_list[i]);
    }
    std::ranges::stable_sort(itemList, {}, [](const Item& item) { return item.shopVO->tabOrder; });
    changed.emit();
  }

  std::vector<Item> itemList;
  Signal<> changed;
};

auto showcaseTabs() { return gameconfig::activityShow[DataGlobal.agent_name]; }

Own<Node> newShowPage(const ActivityShowRow& row) {
  auto page = ui::newNode(kShowPage);
  ui::addChildEx(*page, ui::newSpr(fmt::format("#activityShow/{}.png", row.bg_name)), {0.5f, 0.5f});
  return page;
}

class ActivityShowShopView : public Node {
 public:
  explicit ActivityShowShopView(const ActivityShowRow& row) : Node(kShowPage) {
    addChild(newShowPage(row));
    form_.centred("saleTime", ui::new9Spr("#common/tishitiaoBJ.png", {260, 36}));
    form_.centred("saleTime", ui::newHtmlLabel("售卖时间：更新3天内", {.color = ui::color::green}));
    cells_ = form_.corner("cells", ui::newNode({1040, 250}));
    keep(ActivityShowModel::getInstance().changed.listen([this] { updateView(); }));
    ShopController::requestShopItems(kShowcaseShop);
  }

 private:
  void updateView() {
    cells_->removeAllChildren();
    const auto& items = ActivityShowModel::getInstance().itemList;
    for (std::size_t i = 0; i < items.size(); ++i)
      ui::addChildEx(cells_, newCell(items[i]),
                     {(static_cast<float>(i) + 0.5f) / static_cast<float>(items.size()), 0.5f}, {},
                     anchored(0.5f, 0.5f));
  }

  Own<Node> newCell(const ActivityShowModel::Item& item) {
    const Shop2Row& offer = *item.shopVO;
    const ItemVoRow* type = gameconfig::itemVO[offer.typeId];
    const std::int64_t price = gameconfig::priceOf(offer);
    auto cell = ui::newNode({190, 250});
    ui::addBackground(*cell, "#common/bg_good_used.png");
    ui::addChild(*cell,
                 newGoodsItem(goodsFrom(offer.typeId, item.num, type && type->bind), {.clickEnable = true}),
                 at(95, 182));
    ui::addChild(*cell, ui::newMoneyLabel(static_cast<Money>(std::clamp(offer.currency, 1, 4)), price),
                 at(56, 110));
    const auto button = ui::addChild(*cell, ui::newBlueButton(item.num > 0 ? "购 买" : "已购买"), at(95, 50));
    button->setGrey(item.num <= 0);
    button->onClick([this, &offer, price] {
      ui::confirm(*this, fmt::format("是否确定花费{}不绑定元宝购买该道具？", price),
                  [&offer] { ShopController::buyGoodsHandler(offer.shopId, offer.goodsId, 1); });
    });
    return cell;
  }

  ui::Form form_{*this, "ActivityShowShopView"};
  Ref<> cells_;
};

class ActivityShowView : public ui::BasePanel {
 public:
  explicit ActivityShowView(const OpenClose& how) : BasePanel({.titleImg = "#activityShow/title.png"}) {
    if (const auto* forced = how.get<ForcedShowTabs>()) pending_ = *forced;
    std::vector<ui::TabPages::Page> pages;
    for (const ActivityShowRow* row : showcaseTabs())
      pages.push_back({row->tab_name, [this, row] { return onTabChange(*row); }});
    if (pages.empty()) return;
    pages_ = ui::addChild(
        *this, ui::newTabPages({.pages = std::move(pages), .selected = nextForcedTab(), .size = kShowPage}),
        at(20, 20).anchor(0, 0));
  }

  void onCloseClickedHandler() override {
    if (pending_.empty() || !pages_) return BasePanel::onCloseClickedHandler();
    const int tab = nextForcedTab();
    pending_.erase(pending_.begin());
    pages_->select(tab);
  }

 private:
  /// The first tab when none is forced.
  int nextForcedTab() const {
    const auto tabs = showcaseTabs();
    const auto found = pending_.empty()
                           ? tabs.end()
                           : std::ranges::find(tabs, pending_[0]->tab_name, &ActivityShowRow::tab_name);
    return found == tabs.end() ? 1 : static_cast<int>(found - tabs.begin()) + 1;
  }

  Own<Node> onTabChange(const ActivityShowRow& row) {
    std::erase_if(pending_,
                  [&row](const ActivityShowRow* forced) { return forced->tab_name == row.tab_name; });
    if (row.type == XIANSHISHANGDIAN) return make<ActivityShowShopView>(row);
    return newShowPage(row);
  }

  ForcedShowTabs pending_;
  Ref<ui::TabPages> pages_;
};

void showForcedTabs() {
  if (!MainUIModel::getInstance().isIconOn(ActIconConstant::ACTIVITY_SHOW) ||
      ui::getDontShowAgain("ActivityShowView"))
    return;
  ForcedShowTabs forced;
  for (const ActivityShowRow* row : showcaseTabs())
    if (row->force_open > 0) forced.push_back(row);
  std::ranges::stable_sort(forced, std::greater(), &ActivityShowRow::force_open);
  if (!forced.empty())
    ui::openWhenFree(EventType::OPEN_CLOSE_ACTIVITYSHOW_VIEW, {.data = forced},
                     {.urgency = ui::Urgency::offer});
}

struct ActivityShowController : Feature {
  void init() override {
    window<ActivityShowView>(EventType::OPEN_CLOSE_ACTIVITYSHOW_VIEW,
                             {.sheets = {"allPlist/activityShow.plist"}});
    listen(EventType::GAME_ENTER, [] { TimerManager::addTimeOut(showForcedTabs, 3); });
    hold(ShopController::routeItems(kShowcaseShop, [](const m_shop_items_toc& goods) {
      ActivityShowModel::getInstance().setShopInfo(goods);
    }));
  }
};
const FeatureOf<ActivityShowController> registered{"activityShow"};

}  // namespace
