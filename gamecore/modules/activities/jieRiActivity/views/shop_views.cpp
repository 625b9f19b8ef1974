// The festival's two shops: packs for a limited time, and the mystery store with its changing offers.
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/mystery_shop.h"
#include "gamecore/config/tables/xianshi_shop.h"
#include "gamecore/modules/activities/jieRiActivity/views/festival_page.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/ui/value_line.h"

namespace {

constexpr const char* kPriceRed = "#f3100a";

struct FestivalCurrency {
  const char *picture, *word;
};

// Currencies count from 1 to 4, so 1 is the first entry. Anything else, such as 0 or 7, falls back
// to the second entry, gold.
FestivalCurrency currencyOf(int currency) {
  constexpr FestivalCurrency all[] = {{"#common/silver.png", "金币"},
                                      {"#common/gold.png", "元宝"},
                                      {"#common/bsilver.png", "绑金"},
                                      {"#common/bgold.png", "绑元"}};
  return all[currency >= 1 && currency <= 4 ? currency - 1 : 1];
}

Own<Node> newPriceLine(const char* caption, int currency, const Markup& price, Color color) {
  return ui::newHtmlLabel(
      caption + HtmlUtil::image(currencyOf(currency).picture, 0.8) + HtmlUtil::font(price, color, 18),
      {.size = 18});
}

Own<GoodsItem> newOfferedItem(int itemId, double num) {
  auto cell = newGoodsItem(itemId, num,
                           {.clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj3.png"});
  cell->showEff();
  return cell;
}

// What both shops share: asking for offers, the buy button and the question before spending. The
// shop's type goes into each message, and the derived pages draw the offers when updateView brings
// them.
class DiscountShopView : public BaseJieRiView {
 protected:
  struct Shop {
    std::uint8_t type;
    const char* question;  // under this name the player may silence it for the day
  };

  DiscountShopView(FestivalEvent event, Shop shop) : BaseJieRiView(event, "DiscountShopView"), shop_(shop) {
    remove_red_point = true;
    // Asks for the offers as they stand, without a refresh. This runs before the derived page has
    // made its list, so the answer must not be handled until construction is over.
    requestOffers(false);
  }

  void requestOffers(bool refresh) const {
    ProtoManager::send(m_discounts_shop_info_tos{shop_.type, param.bigType(), refresh});
  }

  /// `row` is of either shop's table.
  template <class Row>
  Own<Node> newBuyButton(const p_shop& offer, const Row& row, Color quality) {
    const Markup question = "是否花费" +
                            HtmlUtil::font(Markup(row.price) + currencyOf(row.currency).word, kPriceRed, 18) +
                            "购买" + HtmlUtil::font(row.itemName, quality, 18);
    // Made now and copied into the button's handler, because offer refers to an element of the
    // model's list, which a later update may replace. An order is for one unit.
    const m_discounts_shop_buy_tos order{shop_.type, param.bigType(), offer.goods_id, 1};
    auto button = ui::newBlueButton("购买");
    button->setGrey(offer.num <= 0);
    // The price is copied too, so the handler needs neither the row nor the offer when it runs.
    button->onClick([this, question, order, price = row.price] {
      ask(
          question, [order] { ProtoManager::send(order); }, shop_.question, price);
    });
    return button;
  }

  // Runs yes only on confirmation. The name decides which questions are silenced together: all
  // purchases in one shop share one, while refreshing the mystery store has its own.
  void ask(const Markup& question, std::function<void()> yes, const char* name, std::int64_t price) {
    ui::createAlertView(*this, {.desc = question,
                                .btns = {{"取消"}, {"确定", std::move(yes)}},
                                .dontShowAgain = name,
                                .price = price});
  }

 private:
  Shop shop_;
};

class TimeLimitBuyView : public DiscountShopView {
 public:
  explicit TimeLimitBuyView(FestivalEvent event) : DiscountShopView(event, {1, "xianshishop"}) {
    // Starts with the number of offers that the model already holds, so a page opened again is
    // filled before the answer comes.
    list_ = form.corner("cards", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                                         .count = info().sale_list.size(),
                                                         .view = {660, 440},
                                                         .cell = {220, 440},
                                                         .fill = [this](Node& card, int index) {
                                                           // The table view counts cells from 1 and the list
                                                           // from 0, so cell 1 is offer 0. The list is read
                                                           // from the model at each fill and not copied.
                                                           createItem(card, info().sale_list[index - 1]);
                                                         }}));
  }

 private:
  void createItem(Node& card, const p_shop& offer) {
    ui::addBackground(card, "#common/bg_good_used.png", 3);
    const XianshiShopRow* row = gameconfig::xianshi_shop[offer.goods_id];
    // An offer that the table lacks leaves a bare card, with nothing to buy.
    if (!row) return;
    const Color quality = GameUtil::qualityColor(row->itemId);
    ui::addChild(card, ui::newLabel(row->itemName, {.color = quality}), at(110, 394));
    // The item is given the number 0, and the size of the pack is written beside it as a label of
    // its own.
    ui::addChild(card, newOfferedItem(row->itemId, 0), at(110, 306));
    ui::addChild(card,
                 ui::newLabel(fmt::format("X{}", row->itemNum), {.size = 18, .color = ui::color::yellow}),
                 at(154, 266).anchor(0, 0));
    ui::addChild(card,
                 ui::newLabel(row->describe, {18, ui::color::green, 150, 100, Align::center, Align::center}),
                 at(110, 200));
    ui::addChild(card, newPriceLine("抢购价：", row->currency, row->price, ui::color::white),
                 at(110, 120).anchor(0.5f, 0.5f));
    ui::addChild(card, newBuyButton(offer, *row, quality), at(110, 58));
  }

  // The size has to go along with each update, since the fill indexes the list without a check. If
  // five offers shrink to two, the old count would still ask for the fifth.
  void updateView(const JieRiActModel::Info& info) override { list_->flushView(info.sale_list.size()); }

  Ref<ui::TableView> list_;
};

// The mystery store: a grid with two offers to a line, a countdown to the next change of offers,
// and a button that pays to change them at once.
class MysteriousStoreView : public DiscountShopView {
 public:
  explicit MysteriousStoreView(FestivalEvent event) : DiscountShopView(event, {2, "buyAlertView"}) {
    form.centred("nextRefresh", ui::new9Spr("#common/tishitiaoBJ.png", {300, 36}));
    countDown_ = form.centred("nextRefresh", ui::newValueLine("距下次刷新： ", "00:00:00"));
    ui::showOnceAnswered(*countDown_);
    form.centred("refreshBtn", ui::newYellowButton("立即刷新"))->onClick([this] { askToRefresh(); });
    list_ = form.corner(
        "grid",
        ui::newGridview(
            {.perLine = 2, .view = {660, 440}, .item = {330, 220}, .fill = [this](Node& card, int index) {
               createItem(card, info().sale_list[index - 1]);
             }}));
    // The grid was made without a count, so this first call fills it from what the model holds and
    // starts the countdown. It comes last because it needs both nodes.
    updateView(info());
  }

 private:
  void createItem(Node& card, const p_shop& offer) {
    ui::addBackground(card, "#common/bg_good_used.png", 3);
    const MysteryShopRow* row = gameconfig::mystery_shop[offer.goods_id];
    if (!row) return;
    // One cell of the table may name several goods. The first of them sets the colour of the name,
    // and an empty cell takes the colour of item 0.
    const auto goods = ActivityUi::classRewards(row->itemId);
    const Color quality = GameUtil::qualityColor(goods.empty() ? 0 : goods[0].item);
    ui::addChild(card, ui::newLabel(row->itemName, {.color = quality}), at(165, 186));
    const auto items = ui::addChild(card, make<ui::AutoCenterPanel>(4), at(80, 118));
    for (const gameconfig::Reward& entry : goods)
      items->addNode(newOfferedItem(entry.item, static_cast<double>(entry.num)));
    // Fits a pack of several to a width of 140: a row 280 wide is scaled by 0.5. The items must
    // already be in the panel, as the scale comes from its width; a single item keeps its size.
    if (goods.size() > 1) items->setScale(140 / items->getContentSize().width);

    const auto oldPrice =
        ui::addChild(card, newPriceLine("原价：", row->currency, row->oldPrice, ui::color::white),
                     at(160, 136).anchor(0, 0.5f));
    // Strikes out the old price. The line is as long as the finished price label, so it can only
    // be made after it.
    ui::addChildEx(oldPrice, ui::drawLine({oldPrice->getContentSize().width, 2}, ui::color::red),
                   {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f).z(1));
    ui::addChild(card, newPriceLine("现价：", row->currency, row->price, ui::color::orange),
                 at(160, 100).anchor(0, 0.5f));
    ui::addChild(card, newBuyButton(offer, *row, quality), at(165, 44));
  }

  void askToRefresh() {
    // The price of a refresh belongs to the whole store but is read from row 1; without that row
    // the question names 0.
    const MysteryShopRow* first = gameconfig::mystery_shop[1];
    const int price = first ? first->refreshPrice : 0;
    // Confirming asks for the offers again with the refresh flag set, and the new ones arrive
    // through updateView like any others.
    ask(
        "是否花费" + HtmlUtil::font(fmt::format("{}元宝", price), kPriceRed, 18) + "马上刷新出售道具",
        [this] { requestOffers(true); }, "refreshAlertView", price);
  }

  void updateView(const JieRiActModel::Info& info) override {
    list_->flushView(info.sale_list.size());
    // The time is a field of the model and not part of info, so it has to be set before the model
    // signals the update, or the countdown would run to the former time.
    ui::countDownTo(*countDown_, model.mysterious_store_refresh_time);
  }

  Ref<ui::MultiLabel> countDown_;
  Ref<ui::GridView> list_;
};

}  // namespace

Own<TimedEventPage> ActNodeFactory::newTimeLimitBuyView(FestivalEvent event) {
  return make<TimeLimitBuyView>(event);
}
Own<TimedEventPage> ActNodeFactory::newMysteriousStoreView(FestivalEvent event) {
  return make<MysteriousStoreView>(event);
}
