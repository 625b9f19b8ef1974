// Column titles above a list with striped rows: rankings, members, applicants.
//
//   const auto fill = [this](ui::ColumnTable::Row& row, int index) {
//     row.place(index).text(ranks_[index - 1].name).text(ranks_[index - 1].score);
//   };
//   table_ = form.add("table", ui::newColumnTable({
//       .size = {500, 450}, .columns = {{"排名", 70}, {"玩家名称", 250}, {"积分", 420}}, .fill = fill}));
//   table_->setCount(ranks_.size());
#pragma once
#include "gamecore/ui/place.h"
#include "gamecore/ui/rank_mark.h"
#include "gamecore/ui/table_view.h"

namespace ui {

/// Placed by its lower left corner.
class ColumnTable : public Node {
 public:
  struct Column {
    Text title;
    float x = 0;  // of its middle
  };

  /// Fills the columns of one row from left to right.
  class Row {
   public:
    Row(Node& cell, const std::vector<Column>& columns, int fontSize)
        : cell_(cell), columns_(columns), fontSize_(fontSize) {}

    Row& text(const Text& text) { return this->text(text, color); }
    Row& text(const Text& text, Color textColor);
    /// A medal or a number; see newRankMark.
    Row& place(int rank, std::string_view medals = usualMedals);
    template <class T>
    Ref<T> put(Own<T> widget) {
      return ui::addChild(cell_, std::move(widget), nextColumn());
    }

    Color color = color::def;  // of texts that name none

   private:
    At nextColumn();

    Node& cell_;
    const std::vector<Column>& columns_;
    int fontSize_;
    std::size_t next_ = 0;
  };

  /// Bold has a title bar and plates under every second row; faint only tints them.
  enum Skin { bold, faint };

  struct Options {
    Size size;
    std::vector<Column> columns;                // without any title there is no head
    std::function<void(Row&, int index)> fill;  // counted from 1
    float rowHeight = 45, headHeight = 40;
    int fontSize = 18;
    bool selectable = false;  // marks the row that was touched
    Skin skin = bold;
  };
  explicit ColumnTable(Options options);

  void setCount(Count count) { list_->flushView(count); }
  TableView& list() { return *list_; }

 private:
  /// Gives the height that the head takes from the list.
  float addHead();
  void fillRow(Node& cell, int index) const;

  Options options_;
  Ref<TableView> list_;
};

Own<ColumnTable> newColumnTable(ColumnTable::Options options);

}  // namespace ui
