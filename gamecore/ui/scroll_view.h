// A window onto content that is larger than itself. A finger drags it; let go, it glides on, and what was
// pulled too far comes back. Buttons inside need nothing special: a drag that starts on one is no click.
#pragma once
#include "gamecore/ui/names.h"

namespace ui {

class ScrollView : public engine::ClipNode {
 public:
  ScrollView(Dir dir, Size view);

  /// Replaces the content, which then shows its beginning. The view watches its size.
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
  void setScrollEnabled(bool on) { drag_->enabled = on; }
  /// A thin bar at the edge that shows the place.
  void showScrollBar(bool on);

  void setContentSize(Size size) override;
  Dir dir() const { return dir_; }

 protected:
  /// The content's place changed; lists build their cells here.
  virtual void onScrolled() {}
  /// Where a drag comes to rest; pages end it at their border.
  virtual float restFor(float offset, float speed) const;
  float visible() const { return dir_ == Dir::VER ? getContentSize().height : getContentSize().width; }
  float longest() const;
  void place(float offset);

 private:
  float along(Vec2 point) const { return dir_ == Dir::VER ? point.y : -point.x; }
  void listen();
  void step(float seconds);
  void placeBar();

  Dir dir_;
  Ref<> content_;
  Ref<Sprite9> bar_;
  TouchListener* drag_ = nullptr;
  float offset_ = 0, target_ = 0, pull_ = 8;
  float dragged_ = 0, speed_ = 0;  // since the last frame; points a second
  bool dragging_ = false, gliding_ = false;
  std::function<void()> moved_, stopped_;
};

Own<ScrollView> newScrollview(Dir dir, Own<Node> content, Size view);

}  // namespace ui
