// The panel at the left edge of the map while an instance lasts: what to do there, how long it still takes,
// and the way out. It folds away to the side.
//
//   auto panel = make<ui::SidePanel>(ui::SidePanelOptions{.title = "副本信息", .rule = 96, .exit = leave});
//   panel->content()->addNode(ui::newHtmlLabel(...));
//   panel->setEndTime(reply.end_time);
//   ui::showSidePanel(std::move(panel));
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/stack.h"

/// A side panel was folded away, or one has left the screen.
struct SidePanelFold {
  enum State { open, close } state;
  bool isLastDaBao = false;
};
namespace EventType {
/// When one panel leaves, those that are folded away come back.
inline Event<const SidePanelFold&> MAINUI_FUBEN_INFOR{"MAINUI_FUBEN_INFOR"};
}  // namespace EventType

namespace ui {

struct SidePanelOptions {
  Text title = "副本信息";
  Size size = {280, 290};
  int rule = 0;                     // the row of gameDesc behind a "?" button; 0: none
  std::int64_t endTime = 0;         // of the server's clock; 0: no time is shown
  std::function<void()> exit = {};  // absent: there is no button to leave
  Text exitText = "退 出";
};

class SidePanel : public BaseLayer {
 public:
  explicit SidePanel(SidePanelOptions options);

  /// Lines that stand below each other, under the title. Anything else is added to layer().
  const Ref<LabelContentUtil>& content() const { return content_; }
  /// All that folds away.
  const Ref<>& layer() const { return layer_; }
  void setTitle(const Text& title) { title_->setString(title); }
  void setEndTime(std::int64_t serverTime);

  /// Folds the panel away, or brings it back.
  void moveAction(bool show);
  void onExit() override;

 private:
  SidePanelOptions options_;
  Ref<> layer_;
  Ref<LabelContentUtil> content_;
  Ref<Label> title_, time_;
  Ref<Button> unfold_;
  bool folded_ = false;
};

/// At the left edge of the screen, below the player's head, over whatever the main screen has there.
Ref<> showSidePanel(Own<Node> panel);
template <class Panel>
Ref<Panel> showSidePanel(Own<Panel> panel) {
  const Ref<Panel> shown(panel.get());
  showSidePanel(Own<Node>(std::move(panel)));
  return shown;
}

}  // namespace ui
