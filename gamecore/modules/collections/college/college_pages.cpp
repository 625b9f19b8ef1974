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

Own<Node> newFurnacePage(const Layout& layout, const Text& title) {
  auto page = make<ui::BaseLayer>(ui::Touches::swallowed, Size{440, 560});
  ui::addBackground(*page, "#common/panel0_2.png");
  ui::addChildAuto(layout, *page, ui::newBiaoTiFrame(title, furnaceRowWidth), "title");
  return page;
}

std::vector<const Shop2Row*> fragmentOffers(int type) {
  constexpr int quickBuyShop = 2001;
  std::vector<const Shop2Row*> offers;
  for (const Shop2Row* offer : gameconfig::shopIds[quickBuyShop])
    if (offer->labelType == type) offers.push_back(offer);
  return offers;
}

void addFragmentShop(const Layout& layout, Node& page, const std::vector<const Shop2Row*>& offers) {
  ui::addChildAuto(layout, page, ui::newBiaoTiFrame("快捷购买", furnaceRowWidth), "shopTitle");
  for (const auto& [money, key] : {std::pair{Money::gold, "gold"}, {Money::bgold, "boundGold"}}) {
    ui::addChildAuto(layout, page, ui::newMoneyBar({money}), key);
    ui::addChildAuto(layout, page, ui::newCustomButton({"#common/jiahao2.png"}), fmt::format("{}Btn", key))
        ->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW); });
  }
  const Size row = {furnaceRowWidth, 91};
  const auto fill = [offers, row](Node& cell, int index) {
    ui::addChild(cell, make<QuickBuyItem>(QuickBuyItem::Options{.size = row}), anchored(0, 0))
        ->updateData(*offers[index - 1]);
  };
  ui::addChildAuto(
      layout, page,
      ui::newSimpleTableview(
          {.count = offers.size(), .view = {row.width, 2 * row.height + 15}, .cell = row, .fill = fill}),
      "list");
}

}  // namespace

Own<Node> newCollegePreview(int type, int level) {
  const Layout layout("CollegeGainView");
  std::vector<const SchoolRow*> levels;  // each at its highest star
  for (const auto& [number, stars] : gameconfig::schoolSteps[type]) levels.push_back(stars[stars.highest()]);
  const auto fill = [levels, layout](Node& cell, int index) {
    const SchoolRow& step = *levels[index - 1];
    ui::addBackground(cell, "#common/bg4.png", 1);
    ui::addChildAuto(layout, cell, newGoodsItem(step.id), "rowItem");
    ui::addChildAuto(layout, cell, newItemLabel(step.id, step.name), "rowName", fromLeft);
    ui::addChildAuto(layout, cell, make<UIStar>(UIStar::Options{.currStar = step.star, .bg = ""}), "rowStars")
        ->setScale(0.85f);
    ui::addBackground(cell, "ui/selectHighlight.png", 1)->setTag(previewFrameTag);
  };
  const auto highlight = [](Node& cell, bool on) { cell.getChildByTag(previewFrameTag)->setVisible(on); };
  Own<Node> page = newFurnacePage(layout, fmt::format("{}预览", collegeSlotName(type)));
  const auto list = ui::addChildAuto(layout, *page,
                                     ui::newSimpleTableview({.count = levels.size(),
                                                             .view = {furnaceRowWidth, 5.2f * 96},
                                                             .cell = {furnaceRowWidth, 96},
                                                             .fill = fill,
                                                             .highlight = highlight,
                                                             .selected = std::max(level, 1)}),
                                     "list");
  list->scrollToIndex(level + 1);
  list->setSelectItemHandler(
      [levels, &owner = *page](int index) { ui::showGoodsTip(owner, levels[index - 1]->id); });
  return page;
}

Own<Node> newCollegeGainView(int type) {
  const Layout layout("CollegeGainView");
  Own<Node> page = newFurnacePage(layout, "获得方式");
  const auto ways =
      ui::addChildAuto(layout, *page, make<HuoQuTuJingView>(HuoQuTuJingView::Options{.size = {390, 200}}),
                       "ways", anchored(0, 0));
  ways->setCloseHandle(
      [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_COLLEGE_VIEW, {.tag = OpenClose::close}); });
  ways->createView(CollegeModel::getCollegeGainItemType(type));
  if (const auto offers = fragmentOffers(type); !offers.empty()) addFragmentShop(layout, *page, offers);
  return page;
}

bool isWorthBuyingFragments(int type) {
  const std::vector<const Shop2Row*> offers = fragmentOffers(type);
  return !offers.empty() && std::ranges::none_of(offers, [](const Shop2Row* offer) {
    return BagModel::getInstance().hasBagGoodsNumByTypeid(offer->typeId);
  });
}

CollegeWeiSheTip::CollegeWeiSheTip() : BasePanel({.style = ui::PanelStyle::small, .size = {360, 330}}) {
  ui::closeOnTouchOutside(*this);
  float y = 284;
  const auto addLine = [&](const Text& level, Color levelColor, const Text& damage, Color damageColor) {
    ui::addChild(*this, ui::newLabel(level, {.color = levelColor}), at(105, y).anchor(0.5f, 0.5f));
    ui::addChild(*this, ui::newLabel(damage, {.color = damageColor}), at(255, y).anchor(0.5f, 0.5f));
    y -= 35;
  };
  addLine("威慑等级", ui::color::orange4, "威慑伤害", ui::color::orange4);
  const p_school_info* jade = CollegeModel::getInstance().getCollegeInfoListByType(CollegeSlot::Jade);
  for (const WeisheRow* row : gameconfig::weisheByLevel) {
    const bool reached = jade && jade->level == row->level;
    addLine(row->level, reached ? ui::color::white : ui::color::grey3, shareText(row->overawe_damage),
            reached ? ui::color::green : ui::color::grey3);
  }
}
