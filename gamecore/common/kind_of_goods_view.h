// A grid of items to choose from, under tabs for all of them, the equipment and the rest.
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/ui/table_view.h"

class KindOfGoodsView : public Node {
 public:
  enum Kind { all = 1, equipment, props };
  using MakeCell = std::function<Own<GoodsItem>(const GoodsPtr&)>;
  struct Options {
    std::vector<GoodsPtr> models;  // empty cells among them are shown under `all` only
    Size view;                     // with the tabs
    Size cell = {88, 88};
    int perLine = 5;
    std::function<void(Kind)> onKind = {};
    std::function<void(const GoodsPtr&)> onSelect = {};  // a filled cell was touched; absent: its tip opens
    MakeCell itemClass = {};                             // absent: plain cells
    bool tabs = true;
  };
  explicit KindOfGoodsView(Options options);

  void setKindOfGoodsItemClass(MakeCell make);

 private:
  void refill();
  void fill(Node& place, const GoodsPtr& goods);

  Options options_;
  Kind kind_ = all;
  std::vector<GoodsPtr> shown_;
  Ref<ui::GridView> grid_;
};

namespace ui {
Own<KindOfGoodsView> newKindOfGoodsInOneView(KindOfGoodsView::Options options);
}
