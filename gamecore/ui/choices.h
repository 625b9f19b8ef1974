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
  bool isSelected() const { return selected_; }
  /// Called with the new state after a touch; setSelected does not call it.
  void onClick(std::function<void(bool selected)> work) { click_ = std::move(work); }

 private:
  Options options_;
  Ref<Sprite> box_;
  bool selected_;
  std::function<void(bool)> click_;
};
Own<CheckBox> newCheckBoxButton(const Text& caption, CheckBox::Options options = {});

/// The same without a frame of its own kind: a dot that is on or off.
Own<CheckBox> newRadioButton(const Text& caption, CheckBox::Options options = {});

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
    /// Whether a tab has something new; asked for now and by updateRedPoints().
    std::function<bool(int index)> redPoint = {};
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
  void updateRedPoints();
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
/// Tabs on a title bar. `onSelect` is called for the first one at once.
Own<TabBar> newTitleFrame(TabBar::Options options, std::function<void(int index)> onSelect);

/// Pages behind tabs. A page is made when its tab is chosen, and goes when another is.
///
///   ui::newTabPages({.pages = {{"强 化", [] { return make<StrongPage>(); }, hasStrongNews},
///                              {"注 灵", [] { return make<ZhuLingPage>(); }}}})
class TabPages : public Node {
 public:
  struct Page {
    Text label;
    std::function<Own<Node>()> make;      // null: what it opens is no page of this window
    std::function<bool()> redPoint = {};  // something new is there
    std::function<bool()> isShown = {};   // the tab is there at all; asked again by updateTabBar()
  };
  struct Options {
    std::vector<Page> pages;
    int selected = 1;
    Size size = {1120, 520};  // of a page; the tabs stand above it, or to its left
    TabBar::Options tabs = {};
    Vec2 tabsOffset = {};
  };
  explicit TabPages(Options options);

  /// Pages are counted from 1, whether their tab is shown or not.
  void select(int page);
  int getSelectedIndex() const { return selected_; }
  const Ref<>& page() const { return page_; }
  void updateRedPoints() { tabs_->updateRedPoints(); }
  void updateTabBar();
  const Ref<TabBar>& tabBar() const { return tabs_; }

 private:
  Options options_;
  std::vector<int> shown_;  // the page behind each tab
  Ref<TabBar> tabs_;
  Ref<> bar_, page_;
  int selected_ = 0;
};
Own<TabPages> newTabPages(TabPages::Options options);

}  // namespace ui
