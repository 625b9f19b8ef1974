// A window onto content that is larger than itself. A finger drags it; let go, it glides on, and what was
// pulled too far comes back. Buttons inside need nothing special: a drag that starts on one is no click.
//
// A view that is built anew goes on where the former one stood, as long as it shows the same things.
#pragma once
#include "gamecore/ui/drag_node.h"

namespace ui {

class ScrollView : public DragNode {
 public:
  ScrollView(Dir dir, Size view);

  /// Replaces the content, which then shows its beginning. It may change its size at any time.
  Ref<> setContentLayer(Own<Node> content);
  const Ref<>& content() const { return content_; }

  void scrollToTop() { scrollTo(0); }  // for a horizontal view: to the left
  void scrollToLeft() { scrollTo(0); }
  void scrollToBottom() { scrollTo(longest()); }
  void scrollToRight() { scrollTo(longest()); }
  /// How far the content has moved from its beginning.
  float offset() const { return offset_; }
  void scrollTo(float offset);
  void glideTo(float offset, float seconds = 0.2f);

  /// Called whenever the content moves, and when it has come to rest.
  void setMoveCallBack(std::function<void()> work) { moved_ = std::move(work); }
  void setHookMoveStopped(std::function<void()> work) { stopped_ = std::move(work); }
  /// A thin bar at the edge that shows the place.
  void showScrollBar(bool on);
  /// Other pictures for it, with a track behind the bar if there is one.
  void changeScrollBarUi(std::string_view bar, std::string_view barBg = {}, float width = 5);

  void setContentSize(Size size) override;
  void onEnter() override;
  void onExit() override;

 protected:
  /// The content's place changed; lists build their cells here.
  virtual void onScrolled() {}
  /// Where a drag comes to rest; pages end it at their border.
  virtual float restFor(float offset, float speed) const;
  float longest() const;
  void place(float offset);

  bool mayDrag() const override { return longest() > 0; }
  void onGrabbed() override { gliding_ = false; }
  void onDragged(float by) override;
  void onReleased(float speed) override { glideTo(restFor(offset_, speed), 0.35f); }

 private:
  void step(float seconds);
  void placeBar();

  Ref<> content_;
  Ref<Sprite9> bar_, track_;
  float barWidth_ = 5;
  Size placed_;  // of the content when it was last put in its place
  float offset_ = 0, target_ = 0, pull_ = 8;
  bool gliding_ = false;
  std::function<void()> moved_, stopped_;
};

Own<ScrollView> newScrollview(Dir dir, Own<Node> content, Size view);

}  // namespace ui
