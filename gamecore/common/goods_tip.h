// The item tip: everything there is to say about an item, and what can be done with it.
//
//   ui::showGoodsTip(*this, goods);
//   ui::showGoodsTip(*this, goods, {.btns = {{"存入", [this](const GoodsTip2& tip) { put(tip.model()); }}}});
//
// Equipment is shown beside the piece that it would replace.
#pragma once
#include "gamecore/common/goods_panel.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"

class GoodsTip2;

struct GoodsTipButton {
  /// The tip closes after a touch. The work may take it: [](const GoodsTip2& tip) { ... }.
  template <class Work>
  GoodsTipButton(Text label, Work work)
      : label(std::move(label)), work(taking<const GoodsTip2&>(std::move(work))) {}

  Text label;
  std::function<void(const GoodsTip2&)> work;
};

/// Absent: the usual buttons. An empty vector: none.
struct GoodsTipButtons : std::optional<std::vector<GoodsTipButton>> {
  GoodsTipButtons() = default;
  GoodsTipButtons(std::vector<GoodsTipButton> buttons) : optional(std::move(buttons)) {}
  GoodsTipButtons(std::initializer_list<GoodsTipButton> buttons) : optional(buttons) {}
};

struct GoodsTipOptions {
  GoodsPlace place = GoodsPlace::elsewhere;  // decides about the buttons
  GoodsTipButtons btns = {};                 // in place of those
  bool isShowBtns = true;
  int roleIndex = 1;  // who wears it: 1 the main role, 2 and 3 the heroes
  std::optional<std::vector<p_special_stone>> otherStones =
      {};  // in the slots of another player who wears it
};

/// Covers the screen until a button or a touch beside the tip closes it.
class GoodsTip2 : public ui::BaseLayer {
 public:
  GoodsTip2(GoodsPtr model, GoodsTipOptions options);

  const GoodsPtr& model() const { return model_; }
  int roleIndex() const { return options_.roleIndex; }

  /// Puts the tip of a worn piece to the left, with the same upper edge.
  void addCompareTip(Own<GoodsPanel> tip);

  /// Unfolds the buttons that have no place in the row.
  void showMore();

  bool onTouchBegan(const Touch& touch) override;

 private:
  Own<Node> createBtns();
  Own<ui::Button> newButton(const GoodsTipButton& button);

  GoodsPtr model_;
  GoodsTipOptions options_;
  Ref<GoodsPanel> bg_, compareTip_;
  Ref<> more_, moreBtns_;
};

namespace ui {

Ref<GoodsTip2> showGoodsTip(Node& owner, GoodsPtr model, GoodsTipOptions options = {});
/// The tip of an item that nobody owns yet.
Ref<GoodsTip2> showGoodsTip(Node& owner, int typeId);

}  // namespace ui
