/*
 * Shows a list of goods in a grid, with optional tabs that narrow it to equipment or other items.
 * refill builds shown_ from the full list and flushes the grid, which calls fill for its places;
 * fill reads shown_, so the two must change together.
 */
#include "gamecore/common/kind_of_goods_view.h"

#include "gamecore/ui/choices.h"

// The base class reads options.view before options is moved from.
KindOfGoodsView::KindOfGoodsView(Options options) : Node(options.view), options_(std::move(options)) {
  constexpr float tabsHeight = 46;
  const auto [width, height] = options_.view;
  grid_ =
      addChild(ui::newGridview({.perLine = options_.perLine,
                                .view = {width, height - (options_.tabs ? tabsHeight : 0)},
                                .item = options_.cell,
                                .fill = [this](Node& place, int index) { fill(place, shown_[index - 1]); }}));
  // Needs grid_, so it comes after the grid is made.
  refill();
  if (!options_.tabs) return;
  const auto tabs = ui::addChild(
      *this,
      ui::newTabBar({.labels = {"全 部", "装 备", "道 具"}, .button = {std::min(120.0f, width / 3 - 2), 40}}),
      at(0, height).anchor(0, 1));
  tabs->onButtonSelectChanged([this](int index) {
    // The tab's number is used as a Kind directly, so the order of the labels must match that
    // enum.
    kind_ = static_cast<Kind>(index);
    refill();
    grid_->scrollToTop();
    notify(options_.onKind, kind_);
  });
}

void KindOfGoodsView::setKindOfGoodsItemClass(MakeCell make) {
  options_.itemClass = std::move(make);
  refill();
}

void KindOfGoodsView::refill() {
  shown_ = options_.models;
  // Under "all", entries that are null or have type 0 stay as places of the grid; the other tabs
  // drop them.
  if (kind_ != all)
    std::erase_if(shown_, [this](const GoodsPtr& goods) {
      return !goods || goods->typeid_ == 0 || goods->isEquipGoods() != (kind_ == equipment);
    });
  grid_->flushView(shown_.size());
}

void KindOfGoodsView::fill(Node& place, const GoodsPtr& goods) {
  auto cell = options_.itemClass
                  ? options_.itemClass(goods)
                  : newGoodsItem(
                        goods, {.clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj2.png"});
  if (options_.onSelect)
    cell->setClickCallback([this](const GoodsPtr& touched) {
      if (touched->typeid_ != 0) notify(options_.onSelect, touched);
    });
  ui::addChildEx(place, std::move(cell), {0.5f, 0.5f});
}

Own<KindOfGoodsView> ui::newKindOfGoodsInOneView(KindOfGoodsView::Options options) {
  return make<KindOfGoodsView>(std::move(options));
}
