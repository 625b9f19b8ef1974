/*
 * Puts a head with titles above a list whose rows the caller fills. Head and rows are both written
 * through Row, which hands out the columns' places from left to right, so titles and cells share
 * the same middles. The list asks fillRow() for a row's content; that lays the stripe first and
 * then calls the caller's fill.
 */
#include "gamecore/ui/column_table.h"

#include <algorithm>

#include "gamecore/ui/selection.h"

namespace ui {

ColumnTable::Row& ColumnTable::Row::text(const Text& text, Color textColor) {
  put(newLabel(text, {.size = fontSize_, .color = textColor}));
  return *this;
}

ColumnTable::Row& ColumnTable::Row::place(int rank, std::string_view medals) {
  put(newRankMark(rank, {.size = fontSize_, .color = color}, medals));
  return *this;
}

At ColumnTable::Row::nextColumn() {
  // Each widget uses up one column; at() throws if a row puts more widgets than there are columns.
  return at(columns_.at(next_++).x, cell_.getContentSize().height / 2).anchor(0.5f, 0.5f);
}

ColumnTable::ColumnTable(Options options) : Node(options.size), options_(std::move(options)) {
  const auto [width, height] = options_.size;
  // The head is built first because the list gets what it leaves: 450 high with a head of 40 gives
  // 410, or 408 when faint.
  ListOptions list{.view = {width, height - addHead()}, .cell = {width, options_.rowHeight}};
  list.fill = [this](Node& cell, int index) { fillRow(cell, index); };
  if (options_.selectable)
    list.highlight = options_.skin == bold ? selectionFrame("#common/goodsBjSelected.png") : selectionFrame();
  list_ = ui::addChild(*this, newSimpleTableview(std::move(list)), at(0, 0));
}

float ColumnTable::addHead() {
  if (std::ranges::all_of(options_.columns, &Text::empty, &Column::title)) return 0;
  const auto [width, height] = options_.size;
  const auto head =
      ui::addChild(*this, newNode({width, options_.headHeight}), at(0, height - options_.headHeight));
  addBackground(*head, options_.skin == bold ? "#common/itemtitle1.png" : "#common/middleBj.png");
  Row titles(*head, options_.columns, options_.fontSize);
  for (const Column& column : options_.columns) titles.text(column.title, color::orange4);
  const float gap = options_.skin == faint ? 2 : 0;
  return options_.headHeight + gap;
}

void ColumnTable::fillRow(Node& cell, int index) const {
  // Rows count from 1, so the stripes fall on 2, 4, 6.
  if (index % 2 == 0) {
    if (options_.skin == bold)
      addBackground(cell, "#common/itemBG.png", 1);
    else
      ui::addChild(cell, newLayer(cell.getContentSize(), {255, 230, 180, 14}));
  }
  Row row(cell, options_.columns, options_.fontSize);
  options_.fill(row, index);
}

Own<ColumnTable> newColumnTable(ColumnTable::Options options) {
  return make<ColumnTable>(std::move(options));
}

}  // namespace ui
