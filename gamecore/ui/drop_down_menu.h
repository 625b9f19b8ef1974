// Menus that open on a touch: a popup with names, and a box that unfolds a list of choices.
//
//   const ui::MenuOptions menu = {.names = {"私聊", "查看"}, .listener = [this](int choice) { ... }};
//   ui::addChild(*this, make<ui::DropDownMenu>(menu), at(x, y).anchor(0, 1).z(99));
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/table_view.h"

namespace ui {

struct MenuOptions {
  std::vector<Text> names;
  std::function<void(int choice)> listener;  // the entry's tag, or its number from 1
  std::vector<int> tags = {};
  Size itemsize = {160, 55};
  Size visiblesize = {};  // absent: up to eight entries, then it scrolls
  std::string bgPath = "#common/middleBj.png";
  std::string itemBgPath = {};  // absent: a line between the entries
  std::string lightPath = {};   // of the entry that is touched
};

/// Closes after a choice, and without one after a touch elsewhere.
class DropDownMenu : public BaseLayer {
 public:
  explicit DropDownMenu(MenuOptions options);
  bool onTouchBegan(const Touch& touch) override;

 private:
  void fill(Node& cell, int index);
  MenuOptions options_;
};

struct DropDownOptions {
  std::vector<Text> labels = {"none"};
  std::function<void(int index)> callback = {};
  int defaultIndex = 1;
  Size headsize = {150, 30};
  float itemWidth = 0;  // absent: as wide as the head
  float itemHeight = 30;
  float maxHeight = 120;  // of the unfolded list
  bool upwards = false;
  bool locked = false;  // shows a choice that can't be changed
  std::string headbg = "#common/20.png", menubg = "#common/20.png";
  std::string headImgBg = "#common/19_0.png";  // behind the arrow; empty: none
  // In place of an entry's label, in the list and in the head.
  std::function<Own<Node>(int index)> itemFunc = {}, headFunc = {};
};

class DropDownMenu2 : public Node {
 public:
  explicit DropDownMenu2(DropDownOptions options);

  int getSelectedIndex() const { return selected_; }
  /// Selects from code; the callback is not called.
  void select(int index);
  bool isOpen() const { return static_cast<bool>(dropView_); }
  void open();
  void close();

 private:
  DropDownOptions options_;
  Ref<> headLabel_, headIcon2_, dropView_;
  int selected_, closedZ_ = 0;
};

}  // namespace ui
