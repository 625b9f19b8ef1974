/*
 * Builds what the furnace window shows at its right for one slot, either a list of its levels or
 * the ways to its fragments, and a small tip of deterrence by jade level. Both pages start from
 * one frame and one layout, then fill in their own list. They read the tables and models once,
 * while they are built, and listen to no signal, so the caller has to build a new page to show a
 * new state. The offers found for a slot serve both the quick-buy list and the question whether
 * buying should be advertised.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/money.h"
#include "gamecore/common/quick_buy_item.h"
#include "gamecore/common/star_row.h"
#include "gamecore/common/ways_to_obtain.h"
#include "gamecore/config/tables/weishe.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/college/college.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/collections/college/college_view.h"
#include "gamecore/stores/bag_model.h"

using namespace Collections;

namespace {

constexpr float furnaceRowWidth = 424;
constexpr int previewFrameTag = 1;

constexpr const char* furnaceLayout = "CollegeGainView";

Own<Node> newFurnacePage(const Text& title) {
  auto page = make<ui::BaseLayer>(ui::Touches::swallowed, Size{440, 560});
  ui::addBackground(*page, "#common/panel0_2.png");
  ui::Form(*page, furnaceLayout).add("title", ui::newBiaoTiFrame(title, furnaceRowWidth));
  return page;
}

// Offers belong to a slot when their labelType equals its type. The result points into the config
// table, and it is empty for a slot without offers, which both callers test.
std::vector<const Shop2Row*> fragmentOffers(int type) {
  constexpr int quickBuyShop = 2001;
  std::vector<const Shop2Row*> offers;
  for (const Shop2Row* offer : gameconfig::shopIds[quickBuyShop])
    if (offer->labelType == type) offers.push_back(offer);
  return offers;
}

void addFragmentShop(const ui::Form& form, const std::vector<const Shop2Row*>& offers) {
  form.add("shopTitle", ui::newBiaoTiFrame("快捷购买", furnaceRowWidth));
  // The key names two places in the layout: "gold" holds the money bar and "goldBtn" the button
  // beside it.
  for (const auto& [money, key] : {std::pair{Money::gold, "gold"}, {Money::bgold, "boundGold"}}) {
    form.add(key, ui::newMoneyBar({money}));
    form.add(fmt::format("{}Btn", key), ui::newCustomButton({"#common/jiahao2.png"}))->onClick([] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW);
    });
  }
  const Size row = {furnaceRowWidth, 91};
  // Captured by value, as the list calls it for its cells after this function has returned. Cells
  // are counted from 1, the offers from 0.
  const auto fill = [offers, row](Node& cell, int index) {
    ui::addChild(cell, make<QuickBuyItem>(QuickBuyItem::Options{.size = row}), anchored(0, 0))
        ->updateData(*offers[index - 1]);
  };
  // The height is 2 * 91 + 15 = 197: two full rows and the edge of a third, which shows that the
  // list scrolls.
  form.add(
      "list",
      ui::newSimpleTableview(
          {.count = offers.size(), .view = {row.width, 2 * row.height + 15}, .cell = row, .fill = fill}));
}

}  // namespace

Own<Node> newCollegePreview(int type, int level) {
  Own<Node> page = newFurnacePage(fmt::format("{}预览", collegeSlotName(type)));
  const ui::Form form(*page, furnaceLayout);
  std::vector<const SchoolRow*> levels;  // each at its highest star
  for (const auto& [number, stars] : gameconfig::schoolSteps[type]) levels.push_back(stars[stars.highest()]);
  // Holds copies of the row pointers and of the form, because cells are still filled when the
  // function is over.
  const auto fill = [levels, form](Node& cell, int index) {
    const SchoolRow& step = *levels[index - 1];
    ui::addBackground(cell, "#common/bg4.png", 1);
    form.in(cell).add("rowItem", newGoodsItem(step.id));
    form.in(cell).add("rowName", newItemLabel(step.id, step.name), fromLeft);
    form.in(cell)
        .add("rowStars", make<UIStar>(UIStar::Options{.currStar = step.star, .bg = ""}))
        ->setScale(0.85f);
    ui::addBackground(cell, "ui/selectHighlight.png", 1)->setTag(previewFrameTag);
  };
  // Relies on the frame that fill puts into every cell under the same tag; change both together.
  const auto highlight = [](Node& cell, bool on) { cell.getChildByTag(previewFrameTag)->setVisible(on); };
  // A slot that is not activated has level 0, which selects the first row. The view is 5.2 * 96 =
  // 499.2 high, so a part of the sixth row stays visible.
  const auto list = form.add("list", ui::newSimpleTableview({.count = levels.size(),
                                                             .view = {furnaceRowWidth, 5.2f * 96},
                                                             .cell = {furnaceRowWidth, 96},
                                                             .fill = fill,
                                                             .highlight = highlight,
                                                             .selected = std::max(level, 1)}));
  // Aims at the level after the present one: at level 3 the third row is selected and the list
  // scrolls to the fourth.
  list->scrollToIndex(level + 1);
  // The reference is to the page itself, not to the local owner, so it stays valid when the page
  // is handed to the caller.
  list->setSelectItemHandler(
      [levels, &owner = *page](int index) { ui::showGoodsTip(owner, levels[index - 1]->id); });
  return page;
}

Own<Node> newCollegeGainView(int type) {
  Own<Node> page = newFurnacePage("获得方式");
  const ui::Form form(*page, furnaceLayout);
  const auto ways = form.corner("ways", make<HuoQuTuJingView>(HuoQuTuJingView::Options{.size = {390, 200}}));
  // Closing the ways closes the whole furnace window, not just this page.
  ways->setCloseHandle(
      [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_COLLEGE_VIEW, {.tag = OpenClose::close}); });
  ways->createView(CollegeModel::getCollegeGainItemType(type));
  if (const auto offers = fragmentOffers(type); !offers.empty()) addFragmentShop(form, offers);
  return page;
}

bool isWorthBuyingFragments(int type) {
  const std::vector<const Shop2Row*> offers = fragmentOffers(type);
  // The test for emptiness is needed: none_of is true for an empty list, and a slot without offers
  // would be advertised.
  return !offers.empty() && std::ranges::none_of(offers, [](const Shop2Row* offer) {
    return BagModel::getInstance().hasBagGoodsNumByTypeid(offer->typeId);
  });
}

CollegeWeiSheTip::CollegeWeiSheTip() : BasePanel({.style = ui::PanelStyle::small, .size = {360, 330}}) {
  ui::closeOnTouchOutside(*this);
  float y = 284;
  // Each call moves y down by 35, so the heading stands at 284, the first level at 249 and the
  // next at 214.
  const auto addLine = [&](const Text& level, Color levelColor, const Text& damage, Color damageColor) {
    ui::addChild(*this, ui::newLabel(level, {.color = levelColor}), at(105, y).anchor(0.5f, 0.5f));
    ui::addChild(*this, ui::newLabel(damage, {.color = damageColor}), at(255, y).anchor(0.5f, 0.5f));
    y -= 35;
  };
  addLine("威慑等级", ui::color::orange4, "威慑伤害", ui::color::orange4);
  const p_school_info* jade = CollegeModel::getInstance().getCollegeInfoListByType(CollegeSlot::Jade);
  for (const WeisheRow* row : gameconfig::weisheByLevel) {
    // Only the row of exactly the jade's level is lit: at level 3 the rows 1 and 2 are grey too.
    // Without a record all are grey.
    const bool reached = jade && jade->level == row->level;
    addLine(row->level, reached ? ui::color::white : ui::color::grey3, shareText(row->overawe_damage),
            reached ? ui::color::green : ui::color::grey3);
  }
}
