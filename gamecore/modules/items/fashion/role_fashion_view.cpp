/*
 * Shows the worn fashions on a figure beside a paged grid of the owned ones, which a drop-down
 * narrows to one kind. refresh copies the model's data into the page, and newCell then builds
 * cells from that copy. Touching a fashion on either side opens a tip whose button asks the server
 * to put it on or take it off. The page changes nothing itself on that press: it follows when the
 * model or the role's skin reports a change.
 */
#include "gamecore/modules/items/fashion/role_fashion_view.h"

#include "gamecore/common/goods_tip.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/items/fashion/fashion_events.h"
#include "gamecore/modules/items/fashion/role_fashion_model.h"
#include "gamecore/proto/fashion.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/ui.h"

RoleFashionView::RoleFashionView() : BaseLayer(ui::Touches::ignored, {1160, 640}) {
  constexpr int pages = 3;
  // The order must match the labels of the drop-down below. The menu counts its choices from 1, so
  // the third label, for weapons, gives kinds[2].
  static constexpr int kinds[] = {FashionKind::any, FashionKind::clothes, FashionKind::weapon,
                                  FashionKind::wings, FashionKind::mount};
  const auto backToRole = [] {
    Dispatcher::dispatchEvent(EventType::SWITCH_ROLE_VIEW, {.tag = RoleViewSwitch::roleView});
  };
  figure_ = form_.add("worn", make<FashionFigure>(FashionFigure::Options{
                                  .sex = myRole.sex,
                                  .category = myRole.category,
                                  .skin = myRole.skin,
                                  .direction = 3,
                                  .onTouched = [this](const GoodsPtr& fashion) { showTip(fashion); },
                                  .onBack = backToRole}));
  form_.add("listBg", ui::new9Spr("#common/panel0_2.png", {530, 540}));
  form_.add("powerTitle", ui::newSpr("#common/zhandouli.png"));
  power_ = form_.left("power", ui::newLabelAtlas(0, "number/mainui_power.png", {17, 27}));
  pages_ = form_.add("pages", make<CellPages>(CellGrid::Shape{.lines = 5, .step = {98, 88}}, pages,
                                              [this](int index) { return newCell(index); }));
  const auto showKind = [this](int choice) {
    kind_ = kinds[choice - 1];
    refresh();
  };
  form_.add(
      "kinds",
      make<ui::DropDownMenu2>(ui::DropDownOptions{.labels = {"全 部", "衣 服", "武 器", "翅 膀", "坐 骑"},
                                                  .callback = showKind,
                                                  .headsize = {150, 36},
                                                  .itemHeight = 40,
                                                  .maxHeight = 210}),
      anchored(0.5f, 0.5f).z(1));
  // Comes after the figure, the power label and the pages have been made, since refresh uses all
  // three.
  refresh();
  listen(EventType::FASHION_DATA_UPDATE, [this] { refresh(); });
  listen(EventType::ROLE_SKIN_CHANGED, [this] { figure_->updateSkin(myRole.skin); });
}

// Only the grid follows the chosen kind; the figure and the power cover all that is owned. listed_
// has to be set before the pages are flushed, because newCell reads it.
void RoleFashionView::refresh() {
  const RoleFashionModel& fashions = RoleFashionModel::getInstance();
  listed_ = fashions.ofKind(kind_);
  figure_->showWorn(fashions.worn());
  power_->setString(std::to_string(fashions.power()));
  pages_->flushView();
}

// index counts from 1, so cell 3 shows listed_[2]. Cells past the end of the list get a null
// fashion and stay empty, without the mark for worn ones.
Own<Node> RoleFashionView::newCell(int index) {
  const GoodsPtr fashion =
      index <= std::ssize(listed_) ? std::make_shared<GoodsModel>(listed_[index - 1]) : nullptr;
  auto cell = make<BagItem>(fashion, BagItem::alwaysOpen);
  cell->setClickHandler([this](const GoodsPtr& touched) { showTip(touched); });
  if (fashion && RoleFashionModel::isWorn(*fashion))
    ui::addChildEx(*cell, ui::newSpr("#fashion/worn.png"), {0, 1}, {2, -2}, anchored(0, 1).z(200));
  return cell;
}

// Needs a fashion that is not null. The button depends on the state at the time of the touch, and
// its closure takes only the id, so it does not rely on the record later.
void RoleFashionView::showTip(const GoodsPtr& fashion) {
  const int id = fashion->id;
  const GoodsTipButton button =
      RoleFashionModel::isWorn(*fashion)
          ? GoodsTipButton("卸 下", [id] { ProtoManager::send(m_fashion_unload_tos{id}); })
          : GoodsTipButton("穿 戴", [id] { ProtoManager::send(m_fashion_load_tos{id}); });
  ui::showGoodsTip(*this, fashion, {.btns = {button}});
}
