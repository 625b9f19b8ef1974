// Check boxes and radio groups that act as soon as a finger is down, as the settings have them. What a choice
// means is the caller's business.
//
//   make<SettingCheckBtn>("隐藏神剑", SettingCheckBtn::Options{.state = 1, .callback = [](int state) { ...
//   }})
#pragma once
#include "gamecore/ui/choices.h"

/// Stands by its lower left corner.
class SettingCheckBtn : public Node {
 public:
  struct Options {
    int state = 0;                                 // 0 unchecked, anything else checked
    std::function<void(int state)> callback = {};  // after each toggle
    Color color = ui::color::def;
    int fontSize = 18;
    bool wideLayout = false;                    // with a margin that can be touched as well
    std::function<bool()> clickCondition = {};  // false refuses the click
  };
  SettingCheckBtn(const Text& text, Options options);

  int state() const { return box_->isSelected() ? 1 : 0; }
  /// Without the sound and the callback.
  void changeState(int state) { box_->setSelected(state != 0); }
  Node& icon() const { return *box_; }

 private:
  void click();
  Options options_;
  Ref<ui::CheckBox> box_;
};

/// Options in rows, numbered from 1 row by row. The first stands at the node's origin, further rows below it.
class SettingRadioBtn : public Node {
 public:
  struct Options {
    std::vector<std::vector<Text>> desc;
    int defaultIndex = 1;                          // 0: none is selected
    std::function<void(int index)> callback = {};  // after the selection has changed
    int fontsize = 18;
    Color fontcolor = ui::color::def;
    std::string selectUrl = "#common/checkBtn1.png", normalUrl = "#common/checkBtn2.png";
    float xgap = 40, ygap = 40;  // from option to option, from row to row
    Vec2 offset = {};            // of the image within an option
  };
  explicit SettingRadioBtn(Options options);

  int index() const { return index_; }

 private:
  void select(int index);
  std::vector<Ref<ui::CheckBox>> boxes_;
  int index_;
  std::function<void(int)> callback_;
};
