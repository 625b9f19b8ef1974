// A column of tabs at the left of a great window, and the page of the selected one beside it. Tabs are known
// by ids, so they may come and go while the window is open.
//
//   tabs_ = ui::addChild(*this, make<ui::SideTabs>([](int id) { return newPage(id); }));
//   tabs_->setTabs({{.id = gifts, .label = "礼包", .redPoint = hasGift()}, ...}, how.type);
#pragma once
#include "gamecore/ui/choices.h"

namespace ui {

class SideTabs : public Node {
 public:
  static constexpr Size pageSize = {880, 560};

  struct Tab {
    int id;  // not 0
    Text label = {};
    bool redPoint = false;
    std::string image = {};  // in place of the label
  };
  /// `makePage` may give null. `maySelect` says itself why not.
  explicit SideTabs(std::function<Own<Node>(int id)> makePage, std::function<bool(int id)> maySelect = {});

  /// The selected page stays as long as its tab does; otherwise `wanted` or the first tab is selected.
  void setTabs(std::vector<Tab> tabs, int wanted = 0);
  /// What stands in the red points.
  void setRedPointText(Text text) { redPointText_ = std::move(text); }
  /// 0: none.
  int selected() const { return selected_; }

 private:
  void buildBar();
  void show(int id);
  int placeOf(int id) const;

  std::function<Own<Node>(int)> makePage_;
  std::function<bool(int)> maySelect_;
  std::vector<Tab> tabs_;
  Text redPointText_;
  Ref<TabBar> bar_;
  Ref<> column_, page_;
  int selected_ = 0;
};

}  // namespace ui
