// A window with a frame, a title and a close button.
//
//   class DepotView : public ui::BasePanel {
//    public:
//     DepotView() : BasePanel({.title = "仓 库"}) {
//       form_.add("sortBtn", ui::newBlueButton("整 理"))->onClick([this] { tidy(); });
//     }
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/label.h"

namespace ui {

enum class PanelStyle {
  full,    // 1160 x 640, for pages of 1120 x 560 at (20, 20)
  medium,  // a popup of the given size
  small,   // a smaller popup
  plain,   // its own background picture is all there is
};

struct PanelOptions {
  PanelStyle style = PanelStyle::full;
  Size size = {};          // absent: what the style has
  std::string bgImg = {};  // a background in place of the style's
  bool closeButton = true;
  Text title = {};                    // takes the upper 39 points; 48 of a panel that is at least 600 high
  std::string titleImg = {};          // a picture in place of the title text
  WindowEvent* closeEvent = nullptr;  // absent: the event with which a feature opened the window
};

class BasePanel : public BaseLayer {
 public:
  explicit BasePanel(PanelOptions options);

  void setTitleLabel(std::string_view image);
  void setTitleLabel2(const Text& title, int size = 26, Color color = color::yellow);
  void setCloseEvent(WindowEvent& event) { closeEvent_ = &event; }
  void openedBy(WindowEvent& event) {
    if (!closeEvent_) closeEvent_ = &event;
  }
  /// Asks for the window to be closed with its event; without one the window closes itself.
  void onCloseClickedHandler() override;
  const Ref<Button>& getCloseBtn() const { return closeBtn_; }

 protected:
  Ref<Sprite9> bg;

 private:
  void setTitle(Own<Node> title);
  WindowEvent* closeEvent_;
  Ref<Button> closeBtn_;
  Ref<> title_;
};

}  // namespace ui
