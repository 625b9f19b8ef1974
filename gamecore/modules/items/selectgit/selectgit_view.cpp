/*
 * Lays out the prizes of one table row as touchable cells, marks the chosen one and sends the
 * choice to the server on confirmation. The size of the panel is worked out from the row before
 * the base is built, and the cells are then placed by the same line length. Choices are kept per
 * type of box for as long as the program runs, so the next window for that type starts with the
 * last confirmed one.
 */
#include "gamecore/modules/items/selectgit/selectgit_view.h"

#include <map>

#include "gamecore/config/tables/box2.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/proto/item.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr int prizesPerLine = 5;

std::map<int, int> lastChoices;  // by the type of box

/// The entries of the row that are in use.
std::vector<int> prizesOf(const Box2Row& row) {
  // The columns of the row are counted from 1, so the loop starts there and includes the tenth. An
  // entry with no amount is left out.
  constexpr int entries = 10;
  std::vector<int> used;
  for (int entry = 1; entry <= entries; ++entry)
    if (row.num[entry] > 0) used.push_back(entry);
  return used;
}

// Seven prizes give 5 columns and (7 + 4) / 5 = 2 lines, so 640 x 420. A single prize still gets
// the width of two columns, 310.
Size panelSize(const Box2Row& row) {
  const int prizes = static_cast<int>(prizesOf(row).size());
  const int columns = std::clamp(prizes, 2, prizesPerLine),
            lines = (prizes + prizesPerLine - 1) / prizesPerLine;
  return {static_cast<float>(110 * columns + 90), static_cast<float>(110 * lines + 200)};
}

}  // namespace

// The public constructor dereferences the result, so a null must be ruled out before a window is
// made; the controller passes this function as mayOpen.
const Box2Row* SelectgitView::rowOf(const OpenClose& how) {
  const GiftBox* box = how.get<GiftBox>();
  if (box) return gameconfig::box2[box->typeId];
  return gameconfig::box2.begin() == gameconfig::box2.end() ? nullptr : &*gameconfig::box2.begin();
}

SelectgitView::SelectgitView(const OpenClose& how)
    : SelectgitView(*rowOf(how), how.get<GiftBox>() ? how.get<GiftBox>()->id : 0) {}

SelectgitView::SelectgitView(const Box2Row& row, int goodsId)
    : BasePanel(
          {.style = ui::PanelStyle::medium, .size = panelSize(row), .titleImg = "#selectgit/title.png"}),
      box_{goodsId, row.boxId} {
  ui::addDimming(*this);
  // Nothing behind it reacts while it is shown.
  onTouch({.began = [](const Touch&) { return true; }});
  ui::addChildEx(*this, ui::new9Spr("#common/common_title.png", {270, 36}), {0.5f, 1}, {0, -76});
  ui::addChildEx(*this, ui::newLabel(row.boxName, {.size = 24, .color = ui::color::orange4, .stroke = true}),
                 {0.5f, 1}, {0, -76});

  for (const int entry : prizesOf(row)) {
    const int i = static_cast<int>(cells_.size());
    // The seventh prize has i = 6 and so stands second on the second line: x = 100 + 110 = 210, y
    // = -150 - 120 = -270.
    const Vec2 place = {static_cast<float>(100 + 110 * (i % prizesPerLine)),
                        static_cast<float>(-150 - 120 * (i / prizesPerLine))};
    const auto choose = [this, i](const GoodsPtr&) { select(i + 1); };
    cells_.push_back(
        ui::addChildEx(*this,
                       newGoodsItem(row.goods[entry], row.num[entry],
                                    {.clickEnable = true, .isShowNum = true, .clickCallback = choose}),
                       {0, 1}, place));
    ui::addChildEx(*this, ui::newLabel(row.Name[entry], {.size = 18}), {0, 1}, place + Vec2{0, -56});
  }
  ui::addChildEx(*this, ui::newBlueButton("确认选择"), {0.5f, 0}, {0, 44})->onClick([this] { confirm(); });
  // Must follow the loop, since the mark is set on finished cells. A type without an earlier
  // choice reads as 0, which marks none.
  select(lastChoices[box_.typeId]);
}

void SelectgitView::select(int choice) {
  selected_ = choice;
  for (int i = 0; i < std::ssize(cells_); ++i)
    i + 1 == choice ? cells_[i]->addSelectEff() : cells_[i]->removeSelectEff();
}

// Only a confirmed choice is remembered; tapping a cell and closing the window leaves the earlier
// one in place.
void SelectgitView::confirm() {
  if (selected_ == 0) return ui::showTip("请选择物品");
  ProtoManager::send(m_item_use_box_tos{.goods_id = box_.id, .index = static_cast<std::uint8_t>(selected_)});
  lastChoices[box_.typeId] = selected_;
  onCloseClickedHandler();
}
