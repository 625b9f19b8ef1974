/*
 * Shows the goods waiting in the depot as pages of 44 cells, which the constructor creates once
 * and refresh() refills. The arrows and the model's depotGoodsData both lead to refresh(), which
 * reads the depot anew, clamps the page and hands each cell its goods or null. The buttons only
 * send requests, so the page changes when the depot data does.
 */
#include "gamecore/modules/commerce/findTreasure/treasure_depot_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_controller.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_hub.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"

TreasureDepotView::TreasureDepotView() : BaseLayer(ui::Touches::ignored, FindTreasureView0::pageSize) {
  const FindTreasureModel& model = FindTreasureModel::getInstance();
  ui::addBackground(*this, "#findTreasure/3.png");
  const auto area = form_.add("cells", ui::newNode({858, 312}));
  for (int i = 0; i < pageCells; ++i) {
    // The integer divisions pick column and row before the cast. Index 12 is column 1 of row 1, so
    // x is 117 and y is 195; 39 is half the 78 pitch.
    const Vec2 place{39 + 78 * static_cast<float>(i % columns), 273 - 78 * static_cast<float>(i / columns)};
    cells_[i].frame = ui::addChild(area, ui::newSpr("#common/goodsBj3.png"), at(place));
    cells_[i].frame->setScale(0.975f);
  }
  left_ = addArrow("leftBtn", -1);
  right_ = addArrow("rightBtn", 1);
  form_.add("line", ui::new9Spr("#common/filter3.png", {850, 6}));

  fetchAll_ = form_.add("fetchAllBtn", ui::newYellowButton("一键提取"));
  fetchAll_->onClick([&model] {
    if (model.getDepotGoodsNum() == 0) return ui::showTip("已全部提取完毕！");
    FindTreasureController::m_hunt_depot_fetchall_tos();
  });
  form_
      .add("pillsBtn",
           ui::newCustomButton({"#common/btn_red_4.png"}, "经验丹使用", {.size = 18, .box = {130, 45}}))
      ->onClick([] { FindTreasureController::m_hunt_depot_use_tos(); });

  refresh();
  keep(model.depotGoodsData.listen([this] { refresh(); }));
}

Ref<ui::Button> TreasureDepotView::addArrow(std::string_view key, int step) {
  const auto arrow = form_.add(key, ui::newCustomButton({"#findTreasure/12.png"}));
  arrow->setRotation(step < 0 ? 180 : 0);
  arrow->onClick([this, step] {
    // The step may leave the valid range; refresh() clamps page_ before using it.
    page_ += step;
    refresh();
  });
  return arrow;
}

void TreasureDepotView::refresh() {
  const std::vector<p_goods>& depot = FindTreasureModel::getInstance().getHuntDepotBagData();
  // An empty depot still counts as one page, since std::clamp needs an upper bound not below 1.
  // The clamp also moves the player back when fetching has emptied the last page.
  const int pages = std::max(1, GameUtil::getCountRow(ui::Count(depot.size()), pageCells));
  page_ = std::clamp(page_, 1, pages);

  // Page 2 starts at position 44. Cells past the end of the depot get null, which empties them.
  for (std::size_t position = (page_ - 1) * pageCells; Cell & cell : cells_) {
    show(cell, position < depot.size() ? &depot[position] : nullptr);
    ++position;
  }
  constexpr int mostPoints = 30;
  ui::removeSelf(points_);
  points_ =
      form_.add("points", pages <= mostPoints ? Own<Node>(ui::createPagePoint(pages, page_))
                                              : Own<Node>(ui::newLabel(fmt::format("{}/{}", page_, pages))));
  left_->setVisibleEnable(page_ > 1);
  right_->setVisibleEnable(page_ < pages);
  depot.empty() ? GameUtil::removeRedEffFromBtn(*fetchAll_) : GameUtil::addRedEffToBtn(*fetchAll_);
}

void TreasureDepotView::show(Cell& cell, const p_goods* goods) {
  // Unchanged goods keep their item. The content is checked too, because id and num keep their old
  // values after a cell is emptied.
  if (goods && cell.content && cell.id == goods->id && cell.num == goods->num) return;
  ui::removeSelf(cell.content);
  if (!goods) return;

  const auto showTip = [this](const GoodsPtr& model) {
    // The button keeps the id by value, so it still names these goods if the cell is refilled
    // while the tip is open.
    ui::showGoodsTip(
        *this, model,
        {.btns = {{"取 出", [id = model->id] { FindTreasureController::m_hunt_depot_fetch_tos({id}); }}}});
  };
  cell.id = goods->id;
  cell.num = goods->num;
  cell.content = ui::addChildEx(cell.frame,
                                newGoodsItem(goodsFrom(*goods), {.clickEnable = true,
                                                                 .isShowNum = true,
                                                                 .clickCallback = showTip,
                                                                 .bgImgPath = "",
                                                                 .size = {80, 80}}),
                                {0.5f, 0.5f});
}
