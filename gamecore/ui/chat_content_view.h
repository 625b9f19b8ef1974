// A list of rows of different heights, the newest at the bottom: chats, reports, the floors of a tower. Only
// some rows exist; the others are built when they are dragged into view.
//
//   chat_ = ui::addChild(*this, make<ui::ChatContentView<ChatRecord>>(
//       ui::RowOptions{.view = {400, 500}}, records, newRow));
//   chat_->addData(record);
#pragma once
#include <deque>

#include "gamecore/ui/drag_node.h"

namespace ui {

struct RowOptions {
  Size view;
  int poolNum = 30;  // rows kept alive, unless more of them are seen
  int maxNum = 100;  // entries kept; the oldest leave
  float gap = 3;
  bool bounceable = false;  // a drag stops at the ends; else it goes on and comes back
};

/// The rows and their moves; what is in them is the list's below.
class GrowingRows : public DragNode {
 public:
  explicit GrowingRows(const RowOptions& options);

  void setBounceable2(bool on) { options_.bounceable = on; }
  std::size_t liveRows() const { return rows_.size(); }
  /// The row of an entry, counted from the oldest one kept; empty when it does not exist.
  Ref<> row(int entry) const;

  void setContentSize(Size size) override;

 protected:
  virtual Own<Node> create(int entry) = 0;  // counted from the oldest one kept
  /// Begins anew with so many entries and shows the newest.
  void restart(int count);
  /// An entry came at the bottom, and so many left at the top.
  void grow(int dropped);
  int maxNum() const { return options_.maxNum; }

  void onGrabbed() override { glide_ = 0; }
  void onDragged(float by) override;
  void onReleased(float speed) override { glide_ = speed * 0.25f; }

 private:
  struct Row {
    int entry;
    Ref<> node;
    float bottom, height;  // in the container
  };
  void build(bool below);
  /// Builds what is seen and lets go of what is far from it.
  void fill();
  /// How far the rows stand from where they may rest; above 0: too high.
  float strayed() const;
  void step(float seconds);

  RowOptions options_;
  Ref<> container_;
  std::deque<Row> rows_;  // from the top down
  int count_ = 0;
  float glide_ = 0;
};

template <class Item>
class ChatContentView : public GrowingRows {
 public:
  /// Builds an entry's row; its content size says how high it is.
  using Create = std::function<Own<Node>(const Item&)>;

  ChatContentView(RowOptions options, const std::vector<Item>& items, Create create)
      : GrowingRows(options), create_(std::move(create)) {
    initData(items);
  }

  void initData(const std::vector<Item>& items) {
    items_.assign(items.begin(), items.end());
    while (items_.size() > limit()) items_.pop_front();
    restart(static_cast<int>(items_.size()));
  }
  void addData(Item item) {
    items_.push_back(std::move(item));
    int dropped = 0;
    for (; items_.size() > limit(); ++dropped) items_.pop_front();
    grow(dropped);
  }
  const std::deque<Item>& data() const { return items_; }

 private:
  std::size_t limit() const { return static_cast<std::size_t>(std::max(1, maxNum())); }
  Own<Node> create(int entry) override { return create_(items_[static_cast<std::size_t>(entry)]); }

  std::deque<Item> items_;
  Create create_;
};

}  // namespace ui
