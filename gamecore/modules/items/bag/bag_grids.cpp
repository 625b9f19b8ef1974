/*
 * Lays out item cells in grids of a fixed shape and strings such grids together as pages. A grid
 * or line is known by its number from 1; from that it works out a running index for each of its
 * places and asks a callback for the cell, which maps the index to a record of the bag or of the
 * caller's list. The dots under the pages are rebuilt from the page view's own count and current
 * page after a turn or a refresh, so no second page number has to be kept in step.
 */
#include "gamecore/modules/items/bag/bag_grids.h"

#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/sprite.h"

namespace {
constexpr float dotsHeight = 26, dotStep = 27;
}

CellGrid::CellGrid(Shape shape, int number, const MakeCell& makeCell) : Node(shape.size()) {
  constexpr float gap = 4;
  const float side = std::min(shape.step.width, shape.step.height) - gap;
  for (int i = 0; i < shape.count(); ++i) {
    // The grids before this one are skipped: with 5 by 4 places, grid 2 starts at (2 - 1) * 20 + 0
    // + 1 = 21.
    Own<Node> cell = makeCell((number - 1) * shape.count() + i + 1);
    if (!cell) continue;
    const auto column = static_cast<float>(i % shape.perLine), line = static_cast<float>(i / shape.perLine);
    // Only shrinks: steps of 80 by 78.75 leave a side of 74.75, so a cell 100 wide is scaled to
    // 0.7475 and one 60 wide keeps its size.
    cell->setScale(std::min(1.0f, side / cell->getContentSize().width));
    ui::addChild(
        *this, std::move(cell),
        at(shape.step.width * (column + 0.5f), getContentSize().height - shape.step.height * (line + 0.5f)));
  }
}

CellPages::CellPages(CellGrid::Shape page, int pages, CellGrid::MakeCell makeCell)
    : Node({page.size().width, page.size().height + dotsHeight}) {
  const auto fill = [page, makeCell = std::move(makeCell)](Node& place, int number) {
    place.addChild(make<CellGrid>(page, number, makeCell));
  };
  view_ = ui::addChild(*this, ui::newPageTableview({.count = pages, .page = page.size(), .fill = fill}),
                       at(0, dotsHeight));
  dots_ = ui::addChild(*this, ui::newNode(), at(page.size().width / 2, dotsHeight / 2 - 2));
  view_->pageChangedHandler([this](int) { showDots(); });
  showDots();
}

void CellPages::flushView(int pages) {
  view_->flushView(pages);
  showDots();
}

void CellPages::showDots() {
  dots_->removeAllChildren();
  const int pages = view_->count();
  // Many pages move the dots closer together so that the row fits the width; the max keeps an
  // empty view from dividing by zero.
  const float step = std::min(dotStep, getContentSize().width / static_cast<float>(std::max(pages, 1)));
  for (int number = 1; number <= pages; ++number)
    ui::addChild(dots_, ui::newSpr(number == page() ? "#common/page_now.png" : "#common/page_other.png"),
                 at(step * static_cast<float>(2 * number - pages - 1) / 2, 0));
}

Own<Node> BagPageItem::createNode(int index) {
  const std::vector<GoodsPtr>& shown = BagModel::getInstance().getBagShowGoods();
  if (index > static_cast<int>(shown.size())) return nullptr;
  auto cell = make<BagItem>(shown[index - 1]);
  cell->setClickHandler([](const GoodsPtr& record) { BagModel::getInstance().setBagItemClick(record); });
  return cell;
}

// The callback holds only a view of the list. That is enough because CellGrid makes its cells
// inside its constructor and does not keep the callback.
BagClassifyGridView::BagClassifyGridView(std::span<const GoodsPtr> list, int line)
    : CellGrid({.perLine = BagModel::PER_LINE_NUM, .step = {86, 84}}, line, [list](int index) -> Own<Node> {
        if (index <= static_cast<int>(list.size())) return make<BagClassifyItem>(list[index - 1]);
        const auto empty = std::make_shared<GoodsModel>();
        // The index becomes the position, from which the cell tells an empty place from a locked
        // one.
        empty->position = static_cast<std::int16_t>(index);
        return make<BagClassifyItem>(empty);
      }) {}
