/*
 * Builds a comparison table once, in the constructor: a fixed head row with the level badges, and
 * below it a scrolling list with a line for each named privilege. Both go through addTableCell, so
 * the columns of the head and the list stay aligned. The cell text decides whether a value is a
 * picture or a label.
 */
#include "gamecore/modules/commerce/vip/vip_te_quan_view.h"

#include "gamecore/config/lookup.h"
#include "gamecore/config/tables/super_vip_info.h"

namespace {

constexpr int levelColumns = 10;
// The width is 215 + 10 * (78 + 1) = 1005, where the added 1 is the gap before each level column.
constexpr float nameColumn = 215, levelColumn = 78,
                tableWidth = nameColumn + levelColumns * (levelColumn + 1);

/// Column 0 holds the names.
void addTableCell(Node& row, int column, Own<Node> content) {
  // Column 1 starts at 216 and column 2 at 295, which leaves one unit free between cells.
  const float x = column == 0 ? 0 : nameColumn + 1 + static_cast<float>(column - 1) * (levelColumn + 1);
  const Size size{column == 0 ? nameColumn : levelColumn, row.getContentSize().height - 1};
  const auto cell = ui::addChild(row, ui::new9Spr("#vipTeQuan/cell.png", size), at(x, 0).anchor(0, 0));
  // Content is shrunk to fit but never enlarged: a width of 148 in a level cell gives 74 / 148 =
  // 0.5. The inner max avoids a division by zero for an empty label.
  content->setScale(std::min(1.0f, (size.width - 4) / std::max(1.0f, content->getContentSize().width)));
  ui::addChildEx(cell, std::move(content), {0.5f, 0.5f});
}

// "2|crown" becomes the picture "#vipTeQuan/crown.png" and "1|30" the label "30". Without a bar,
// find returns npos, and npos + 1 wraps to 0, so the whole cell is kept.
Own<Node> newPrivilegeValue(std::string_view cell, int size) {
  const std::string_view value = cell.substr(cell.find('|') + 1);
  if (cell.starts_with("2|"))
    return ui::newSpr(fmt::format("#vipTeQuan/{}{}", value, value.ends_with(".png") ? "" : ".png"));
  return ui::newLabel(value, {.size = size, .color = ui::color::white});
}

}  // namespace

VipTeQuanView::VipTeQuanView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {tableWidth + 40, 535}, .title = "VIP特权"}) {
  const ui::Form form(*this, "VipTeQuanView");
  const auto head = form.add("head", ui::newNode({tableWidth, 36}));
  for (int column = 0; column <= levelColumns; ++column)
    addTableCell(*head, column, ui::newSpr(fmt::format("#vipTeQuan/vip{}.png", column)));

  const auto rows = gameconfig::choose(
      gameconfig::superVipInfo, {.where = [](const SuperVipInfoRow& row) { return !row.vipName.empty(); }});
  // The list is captured by value, because cells may be filled after the constructor has returned.
  // The table view counts lines from 1, hence index - 1.
  const auto fill = [rows](Node& line, int index) {
    addTableCell(line, 0, newPrivilegeValue(rows[index - 1]->vipName, 21));
    for (int level = 1; level <= levelColumns; ++level)
      addTableCell(line, level, newPrivilegeValue(rows[index - 1]->vip[level], 14));
  };
  form.add("list",
           ui::newSimpleTableview(
               {.count = rows.size(), .view = {tableWidth, 420}, .cell = {tableWidth, 42}, .fill = fill}));
}
