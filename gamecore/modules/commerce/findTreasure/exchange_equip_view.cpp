/*
 * Draws the page where treasure score, sometimes together with a piece of equipment, is traded for
 * goods. showCategory loads the offers of a tab into offers_, has sortOffers order them and builds
 * the list, whose rows come from fill and the helpers for cost and button. A change of the limits
 * sorts offers_ again and refills the same list. Score and log follow their own signals of
 * ExchangeShopModel.
 */
#include "gamecore/modules/commerce/findTreasure/exchange_equip_view.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/config/cells.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_hub.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/ui/empty_hint.h"

namespace {

using TreasureCategory = ExchangeShopModel::TYPES;
// The order is that of the tabs, and the tab pictures follow it: tab 1 takes picture 22, tab 5
// picture 26. A category put in the middle shifts the pictures of those after it.
constexpr std::string_view treasureCategories[] = {TreasureCategory::WUQI, TreasureCategory::YIFU,
                                                   TreasureCategory::SHOWSHI, TreasureCategory::NANVHUHUAN,
                                                   TreasureCategory::CAILIAO};
constexpr int firstCategoryPicture = 22, treasureLog = 1;

const ExchangeShopModel& exchanges() { return ExchangeShopModel::getInstance(); }

// An equipment of 0 means that no item has to be handed in. The plus sign joins an item to the
// score: 120 points read "+120积分" after an item and "120积分" alone.
Own<Node> newExchangeCost(const NpcExchangeRow& offer) {
  auto line = make<ui::AutoCenterPanel>(2.0f);
  const int equipment = ExchangeShopModel::equipmentFor(offer);
  line->addNode(ui::newLabel("消耗:", {.size = 18}));
  if (equipment != 0) line->addNode(newItemLabel(equipment, {}, 18));
  line->addNode(ui::newLabel(
      fmt::format("{}{}积分", equipment != 0 ? "+" : "", ExchangeShopModel::treasureScoreFor(offer)),
      {.size = 18}));
  return line;
}

// An empty optional means no daily limit: the button sits at half the row's height of 96, without
// note or red point. With a limit it moves up to 60 to leave room for the note at 24; at 0 left
// the button turns grey and the note red.
void addExchangeButton(Node& row, const NpcExchangeRow& offer) {
  const std::optional<int> left = exchanges().getLimitData(offer.exchangeId);
  const auto button = ui::addChild(row, ui::newCustomButton({"#common/btn_red_1.png"}, "兑 换", {.size = 18}),
                                   at(506, left ? 60 : 48));
  button->onClick([&offer] { ExchangeShopController::m_exchange_npc_deal_tos(offer.exchangeId); });
  if (!left) return;

  button->setGrey(*left == 0);
  button->redPoint().show(static_cast<bool>(exchanges().isEquipCanExchange(offer.exchangeId)));
  const Markup note =
      markup("今日可兑换{}次", HtmlUtil::font(*left, *left == 0 ? ui::color::red : ui::color::green, 18));
  ui::addChild(row,
               ui::newHtmlLabel(note, {.size = 18, .color = *left == 0 ? ui::color::red : ui::color::grey}),
               at(506, 24).anchor(0.5f, 0.5f));
}

}  // namespace

ExchangeEquipView::ExchangeEquipView() : BaseLayer(ui::Touches::ignored, FindTreasureView0::pageSize) {
  ui::addBackground(*this, "#findTreasure/2.png");
  const auto tabs =
      form_.add("tabs", ui::newTabBar({.labels = std::vector<Text>(std::size(treasureCategories)),
                                       .button = {110, 38},
                                       .off = "#common/page_now3.png",
                                       .on = "#common/page_now4.png",
                                       .gap = 8}));
  for (int tab = 1; tab <= std::ssize(treasureCategories); ++tab)
    tabs->getButtonAtIndex(tab)->setBtnNameImg(
        fmt::format("#findTreasure/{}.png", firstCategoryPicture + tab - 1));
  tabs->onButtonSelectChanged([this](int tab) { showCategory(tab); });
  showCategory(1);
  addScoreAndRules();
  addLog();

  // The limits decide the order, so offers_ must be sorted before the refill, which reads it by
  // index.
  keep(exchanges().limitsChanged.listen([this] {
    sortOffers();
    list_->flushView();
  }));
  ExchangeShopController::m_exchange_npc_log_tos(treasureLog);
}

void ExchangeEquipView::addScoreAndRules() {
  using Part = ui::MultiLabel::Part;
  form_.add("scoreTitle", ui::newSpr("#findTreasure/28.png"));
  const auto score =
      form_.left("score", ui::newMultiLabel({.size = 18}, Part{"拥有宝藏积分：", ui::color::orange2},
                                            Part{exchanges().getScoreByType(ExchangeShopModel::BAOZHANG)}));
  keep(exchanges().update_score.listen([score](ScoreTotal total) {
    if (total.type == ExchangeShopModel::BAOZHANG) score->setString(total.score);
  }));

  form_.left("rulesTitle", ui::newLabel("兑换说明：", {.size = 18, .color = ui::color::orange2}));
  form_.add("rules",
            ui::newHtmlLabel("武器兑换保留强化和注灵等级，保留幸运值<br/>装备兑换需要卸下背包进行"_markup,
                             {.width = 255, .size = 18, .lineGap = 6}),
            anchored(0, 1));
}

void ExchangeEquipView::addLog() {
  form_.add("logTitle", ui::newSpr("#findTreasure/29.png"));
  const auto fill = [this](Node& row, int index) {
    addTreasureRecord(row, *this, exchanges().getExchangeLog()[index - 1], "兑换了:");
  };
  const auto log =
      form_.add("log", ui::newSimpleTableview({.view = {280, 208}, .cell = {280, 26}, .fill = fill}));
  keep(exchanges().update_exchange_log.listen([log] {
    // Must be read before flushView changes the count. A log that was empty jumps to its bottom;
    // later updates make no such jump.
    const bool first = log->count() == 0;
    log->flushView(exchanges().getExchangeLog().size());
    ui::hintIfEmpty(*log, "暂无记录");
    if (first) log->scrollToBottom();
  }));
  ui::hintIfEmpty(*log, "暂无记录");
}

// The old list goes first because its fill reads offers_. Sorting comes before the search because
// the position found is the row to scroll to: a hit at offset 6 scrolls to row 7, and without a
// hit there is no scrolling.
void ExchangeEquipView::showCategory(int tab) {
  ui::removeSelf(list_);
  offers_ = ExchangeShopModel::getCategoryData(treasureCategories[tab - 1]);
  sortOffers();
  list_ = form_.add(
      "offers",
      ui::newSimpleTableview({.count = offers_.size(),
                              .view = {590, 440},
                              .cell = {590, 96},
                              .fill = [this](Node& row, int index) { fill(row, *offers_[index - 1]); }}));
  ui::hintIfEmpty(*list_, "等级提升后开放兑换");
  const auto first = std::ranges::find_if(offers_, [](const NpcExchangeRow* offer) {
    return static_cast<bool>(exchanges().isEquipCanExchange(offer->exchangeId));
  });
  if (first != offers_.end()) list_->scrollToIndex(1 + static_cast<int>(first - offers_.begin()));
}

// Offers with 0 left go last; an empty optional does not equal 0, so unlimited offers stay among
// the available ones. The minus puts high scores first, and the id settles ties, as this sort is
// not stable. Scores 900 (none left), 500 and 800 give 800, 500, 900.
void ExchangeEquipView::sortOffers() {
  std::ranges::sort(offers_, {}, [](const NpcExchangeRow* offer) {
    return std::tuple(exchanges().getLimitData(offer->exchangeId) == 0,
                      -ExchangeShopModel::treasureScoreFor(*offer), offer->exchangeId);
  });
}

void ExchangeEquipView::fill(Node& row, const NpcExchangeRow& offer) {
  ui::addBackground(row, "#common/long_item_bg.png", 2);
  const ItemVoRow* item = ExchangeShopModel::getItemInfo(offer.exchangeId);
  // An offer without item data keeps its row, with nothing but the background, because the list's
  // count is already fixed.
  if (!item) return;

  ui::addChild(row, OfferWidgets::newCell(item->typeid_, 0, offer.bind), at(52, 48));
  ui::addChild(row, ui::newSpr("#findTreasure/8.png"), at(100, 66).anchor(0, 0.5f));
  const auto name = ui::addChild(row, make<ui::AutoCenterPanel>(4.0f), at(108, 66).anchor(0, 0.5f));
  name->addNode(newItemLabel(item->typeid_));
  // The second number is the amount: 5 shows as x5, while 1 or a missing amount shows nothing.
  if (const auto reward = gameconfig::numbers(offer.reward1); reward.size() > 1 && reward[1] > 1)
    name->addNode(ui::newLabel(fmt::format("x{}", reward[1]), {.color = ui::color::red}));
  ui::addChild(row, newExchangeCost(offer), at(108, 28).anchor(0, 0.5f));
  addExchangeButton(row, offer);
}
