// Choosing: check boxes, and tabs of which one is selected.
#pragma once
#include "gamecore/ui/button.h"
#include "gamecore/ui/scroll_view.h"

namespace ui {

/// A box with a caption to its right; touching either switches it.
class CheckBox : public Node {
 public:
  struct Options {
    bool selected = false;
    int size = 18;
    Color color = color::def;
    std::string off = "#common/checkBtn2.png", on = "#common/checkBtn1.png";
    bool toggles = true;  // false: only code changes it, as in a group
  };
  explicit CheckBox(const Text& caption, Options options);

  void setSelected(bool on);
  bool isSeleted() const { return selected_; }
  /// Called with the new state after a touch; setSelected does not call it.
  void onClick(std::function<void(bool selected)> work) { click_ = std::move(work); }

 private:
  Options options_;
  Ref<Sprite> box_;
  bool selected_;
  std::function<void(bool)> click_;
};
Own<CheckBox> newCheckBoxButton(const Text& caption, CheckBox::Options options = {});

/// Several check boxes of which exactly one is selected.
class ChoiceGroup : public Node {
 public:
  struct Options {
    std::vector<Text> captions;
    int selected = 1;  // counted from 1
    Dir dir = Dir::HOR;
    float gap = 16;
    CheckBox::Options box = {};
  };
  explicit ChoiceGroup(Options options);

  int getSelectedIndex() const { return selected_; }
  void select(int index);
  void onButtonSelectChanged(std::function<void(int index)> work) { changed_ = std::move(work); }

 private:
  std::vector<Ref<CheckBox>> boxes_;
  int selected_;
  std::function<void(int)> changed_;
};

/// A row or column of tabs.
class TabBar : public Node {
 public:
  struct Options {
    std::vector<Text> labels;
    int selected = 1;  // counted from 1; 0: none
    Dir dir = Dir::HOR;
    Size button = {140, 41};
    int size = 20;
    std::string off = "#common/n2.png", on = "#common/n1.png";
    float gap = 2;
  };
  explicit TabBar(Options options);

  int getSelectedIndex() const { return selected_; }
  /// Selects from code; the handler is not called.
  void onSetButtonSelected(int index);
  /// Called when a touch selects another tab.
  void onButtonSelectChanged(std::function<void(int index)> work) { changed_ = std::move(work); }
  /// May refuse a touch on a tab, mostly with a tip.
  void setMaySelect(std::function<bool(int index)> test) { may_ = std::move(test); }
  const Ref<Button>& getButtonAtIndex(int index) const {
    return tabs_.at(static_cast<std::size_t>(index) - 1);
  }
  void enable(bool on);

 private:
  void show();
  Options options_;
  std::vector<Ref<Button>> tabs_;
  int selected_;
  std::function<void(int)> changed_;
  std::function<bool(int)> may_;
};
Own<TabBar> newTabBar(TabBar::Options options);

}  // namespace ui
