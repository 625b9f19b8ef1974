/*
 * Builds two views of the depot: a window with depot and bag side by side, and a page with the
 * depot alone that can stand beside the bag. Both show the records of the shared model and never
 * change it themselves; clicks become events or calls to the controller, and the result comes back
 * through the model. A filled depot cell is taken out at once in the window, but through a tip on
 * the page. An empty one leads to the question whether to buy rows. Each view asks for the content
 * afresh when it is built.
 */
#include "gamecore/modules/items/depot/depot_views.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/modules/items/bag/bag_grids.h"
#include "gamecore/modules/items/depot/depot_controller.h"
#include "gamecore/modules/items/depot/depot_events.h"
#include "gamecore/modules/items/depot/depot_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/ui.h"

namespace {

Own<Node> newDepotCell(int position, std::function<void(const GoodsPtr&)> clicked) {
  const DepotModel& depot = DepotModel::getInstance();
  // Whole pages can have more places than there are cells. With 256 cells, 11 pages of 25 make 275
  // places; the last 19 get no cell, and without this check the list would be read past its end.
  if (position > DepotModel::getDepotMaxCount()) return nullptr;
  // Whether the cell is open is asked of the model through a callback and not stored, so the
  // answer stays right after a row has been bought.
  auto cell = make<BagItem>(depot.getAllDepotModels()[position - 1], GoodsItem::Options{},
                            [&depot](int asked) { return depot.isBagItemOpen(asked); });
  cell->setClickHandler(std::move(clicked));
  return cell;
}

Own<Node> newBagCell(int position) {
  // A click stores the item without a tip. The controller receives the event, picks the free depot
  // cell and sends the request.
  const auto store = [](const GoodsPtr& goods) {
    Dispatcher::dispatchEvent(EventType::REQUEST_PUT_DEPOT, goods);
  };
  return make<BagClassifyItem>(BagModel::getInstance().getAllBagGoodsByBagPosition().at(position - 1),
                               GoodsItem::Options{.clickCallback = store});
}

// The width follows from the number of cells in a line: four depot cells take 368, five bag cells
// 460. The height of 430 shows not quite five lines of 88, and the rest is scrolled.
Own<ui::GridView> newScrollingCells(int count, int perLine, CellGrid::MakeCell makeCell) {
  constexpr Size place = {92, 88};
  return ui::newGridview({.count = count,
                          .perLine = perLine,
                          .view = {place.width * static_cast<float>(perLine), 430},
                          .item = place,
                          .fill =
                              [makeCell](Node& node, int index) {
                                // Both makers take the index as a position and subtract 1 for the
                                // list, so it has to count from 1.
                                ui::addChildEx(node, makeCell(index), {0.5f, 0.5f});
                              },
                          .scrollBar = true});
}

}  // namespace

// --- The stand-alone window ---

DepotView::DepotView() : BasePanel({.titleImg = "#depot/title.png"}) {
  const BagModel& bag = BagModel::getInstance();
  const auto depotCell = [this](int position) {
    return newDepotCell(position, [this](const GoodsPtr& cell) { depotCellClicked(cell); });
  };
  ui::addDimming(*this);
  form_.add("depotBg", ui::new9Spr("#common/panel0_2.png", {500, 500}));
  form_.add("depotTitle", ui::newSpr("#depot/mydepot.png"));
  form_.add("depotCells", newScrollingCells(DepotModel::getDepotMaxCount(), 4, depotCell));
  form_.add("bagBg", ui::new9Spr("#common/panel0_2.png", {590, 500}));
  form_.add("bagTitle", ui::newSpr("#depot/mybag.png"));
  const auto bagCells = form_.add("bagCells", newScrollingCells(bag.getBagGridNum(), 5, newBagCell));
  form_.add("hint", ui::newLabel("点击道具放入/移出仓库", {.color = ui::color::green}));
  form_.add("tidyBtn", ui::newBlueButton("整 理"))->onClick(DepotController::sendTidyDepot);

  // Only the bag's grid is resized. The depot's grid is built from the start for all cells that
  // can be bought, whether open or not.
  listen(EventType::BAG_SIZE_CHANGE, [bagCells, &bag] { bagCells->flushView(bag.getBagGridNum()); });
  DepotController::requestGetInfo();  // it may have changed while the line was down
}

void DepotView::reopen(const OpenClose& how) {
  if (const GoodsModel* goods = how.get<GoodsModel>()) DepotController::requestPutGoodsInDepot(*goods);
}

void DepotView::depotCellClicked(const GoodsPtr& cell) {
  if (cell->id != 0) return Dispatcher::dispatchEvent(EventType::REQUEST_PUT_BAG, cell);
  // While the depot is unknown its open count is 0, so the price would include rows that the
  // player may already own.
  if (!DepotController::knowsDepotOrAsks()) return;
  const DepotModel& depot = DepotModel::getInstance();
  const int row = DepotModel::rowOf(cell->position);
  // Counts every closed cell up to the end of the clicked row. With 10 open and position 18
  // clicked, the row is 4, so 20 - 10 = 10 cells are offered at the price of rows 3 and 4.
  const int cells = row * DepotModel::PER_LINE_NUM - depot.getOpenedDepotItemCount();
  const DepotModel::RowCost cost = depot.costUpTo(row);
  // The handler holds a copy of the row, as this function has long returned when a button is
  // pressed.
  ui::createAlertView(
      *this, {.desc = cellExtensionQuestion(cells, cost.items, cost.gold, "仓库拓展格", "仓库扩展格"),
              .btns = {{}, {.work = [row] { DepotController::sendOpenDepotGridHandler(row); }}},
              .size = {460, 246}});
}

// --- The page beside the bag ---

DepotBagView::DepotBagView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium, .size = depotPageSize, .title = "仓 库"}),
      besideBag_(how.parent) {
  const DepotModel& depot = DepotModel::getInstance();
  const auto makeCell = [this](int position) {
    return newDepotCell(position, [this](const GoodsPtr& cell) { cellClicked(cell); });
  };
  form_.add("pagesBg", ui::new9Spr("#common/middleBj.png", {412, 430}));
  // The five lines must agree with PER_PAGE_NUM, from which the number of pages is worked out: 25
  // cells in rows of five.
  form_.add("pages", make<CellPages>(CellGrid::Shape{.lines = 5, .step = {80, 79}},
                                     DepotModel::getDepotTotalPage(), makeCell));
  const auto space = form_.left("space", ui::newLabel(""));
  form_.add("tidyBtn", ui::newBlueButton("整 理"))->onClick(DepotController::sendTidyDepot);

  const auto showSpace = [space, &depot] {
    space->setString(
        fmt::format("仓库空间：{}/{}", depot.getOpenedDepotItemCount(), DepotModel::getDepotMaxCount()));
  };
  // Fills the label now, because updateOpen is emitted only when the server next reports the
  // count.
  showSpace();
  keep(depot.updateOpen.listen(showSpace));
  DepotController::requestGetInfo();
}

void DepotBagView::onCloseClickedHandler() {
  BasePanel::onCloseClickedHandler();
  // A page that was opened into a parent takes the bag window with it when it closes; without a
  // parent only the page goes.
  if (besideBag_) Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW, {.tag = OpenClose::close});
}

void DepotBagView::cellClicked(const GoodsPtr& cell) {
  const DepotModel& depot = DepotModel::getInstance();
  if (cell->id == 0) {
    if (!DepotController::knowsDepotOrAsks()) return;
    const int row = DepotModel::rowOf(cell->position);
    ui::confirm(*this, fmt::format("是否花费{}元宝开启此行", depot.costUpTo(row).gold),
                [row] { DepotController::sendOpenDepotGridHandler(row); });
    return;
  }
  // Keeps the id and not the cell, because records are refilled in place and another item may lie
  // there when the button is pressed. The search by id still finds an item that tidying has moved,
  // and null means that it has left the depot.
  const auto takeOut = [&depot, id = cell->id] {
    if (const GoodsPtr held = depot.getGoodsById(id))
      return Dispatcher::dispatchEvent(EventType::REQUEST_PUT_BAG, held);
    ui::showTip("该物品已不存在");
  };
  ui::showGoodsTip(*this, BagItem::snapshot(*cell), {.btns = {{"取出", takeOut}, {"取消", [] {}}}});
}
