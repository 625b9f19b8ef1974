// The scene graph. A node stands in its parent's space, draws itself and its children, and owns them.
//
// The origin is the lower left corner, y goes up. A node is placed by its anchor point, a fraction of its
// content size: sprites and labels by their centre, plain nodes and layers by their lower left corner.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/affine.h"
#include "engine/own.h"
#include "engine/touch.h"
#include "engine/types.h"

namespace engine {

class Painter;
class Action;
class Node;

using TouchListeners = std::vector<std::pair<Ref<>, std::shared_ptr<TouchListener>>>;

class Node {
 public:
  Node();
  explicit Node(Size size) : Node() { size_ = size; }
  virtual ~Node();
  Node(const Node&) = delete;
  Node& operator=(const Node&) = delete;

  // --- Place ---
  Vec2 getPosition() const { return position_; }
  float getPositionX() const { return position_.x; }
  float getPositionY() const { return position_.y; }
  void setPosition(Vec2 to) { position_ = to; }
  void setPosition(float x, float y) { position_ = {x, y}; }
  void setPositionX(float x) { position_.x = x; }
  void setPositionY(float y) { position_.y = y; }
  Size getContentSize() const { return size_; }
  virtual void setContentSize(Size size) { size_ = size; }
  Vec2 getAnchorPoint() const { return anchor_; }
  virtual void setAnchorPoint(Vec2 fraction) { anchor_ = fraction; }
  /// Layers stand by their lower left corner whatever their anchor, until this is switched on.
  void setAnchorUsed(bool on) { anchorUsed_ = on; }
  float getScaleX() const { return scale_.x; }
  float getScaleY() const { return scale_.y; }
  float getScale() const { return scale_.x; }
  void setScale(float both) { scale_ = {both, both}; }
  void setScale(float x, float y) { scale_ = {x, y}; }
  void setScaleX(float x) { scale_.x = x; }
  void setScaleY(float y) { scale_.y = y; }
  float getRotation() const { return rotation_; }
  void setRotation(float degreesClockwise) { rotation_ = degreesClockwise; }

  // --- Look ---
  bool isVisible() const { return visible_; }
  virtual void setVisible(bool on) { visible_ = on; }
  /// Visible with all its ancestors, and in the scene.
  bool isShown() const;
  std::uint8_t getOpacity() const { return opacity_; }
  void setOpacity(int opacity);  // 0-255, fades the children too
  Color getColor() const { return color_; }
  virtual void setColor(Color color) { color_ = color; }
  /// Draws the node and its children in grey.
  void setGreyed(bool on) { greyed_ = on; }
  bool isGreyed() const { return greyed_; }

  // --- Family ---
  Node* getParent() const { return parent_; }
  /// Children are drawn by z, then in the order they came; those with a negative z lie under their parent.
  template <class T>
  Ref<T> addChild(Own<T> child, int z = 0) {
    Ref<T> ref(child.get());
    adopt(std::move(child), z);
    return ref;
  }
  std::size_t getChildrenCount() const { return children_.size(); }
  Node& childAt(std::size_t index) const { return *children_[index]; }
  Node* getChildByTag(int tag) const;
  int getTag() const { return tag_; }
  void setTag(int tag) { tag_ = tag; }
  int getLocalZOrder() const { return z_; }
  void setLocalZOrder(int z);
  /// Among children of one z, those with a lower depth come first; the map sorts its figures with it.
  void setDepth(float depth);

  /// Takes the node off its parent for good. It is destroyed at the end of the frame, so a handler may
  /// remove its own node; every Ref to it is empty at once, and whatever it listened to is silent.
  void removeFromParent();
  void removeAllChildren();
  /// Takes the node off its parent alive, to be added somewhere else.
  Own<Node> detach();

  bool isRunning() const { return running_; }  // in the scene

  // --- Space ---
  Affine toParent() const;
  Affine toWorld() const;
  Vec2 convertToWorldSpace(Vec2 own) const { return toWorld().apply(own); }
  Vec2 convertToNodeSpace(Vec2 world) const { return toWorld().inverse().apply(world); }
  /// The content size as a rectangle in the parent's space.
  Rect getBoundingBox() const { return toParent().bounds({0, 0, size_.width, size_.height}); }
  virtual bool containsWorldPoint(Vec2 world) const;

  // --- Time ---
  void runAction(Own<Action> action, int tag = -1);
  void stopAllActions();
  void stopActionByTag(int tag);
  bool hasActions() const;
  using TimerId = int;
  TimerId after(float seconds, std::function<void()> work);
  TimerId every(float seconds, std::function<void()> work);
  TimerId everyFrame(std::function<void(float seconds)> work);
  void stopTimer(TimerId id);

  // --- Input ---
  /// The listener lives as long as the node and hears of touches while the node is shown.
  TouchListener& onTouch(TouchListener listener);
  /// Whatever a button in here asks the server for, each tap may ask again (gamecore/manager/spending.h).
  void setQuickTouches(bool on) { quickTouches_ = on; }
  bool hasQuickTouches() const { return quickTouches_ || (parent_ && parent_->hasQuickTouches()); }
  /// What comes up in here by itself takes no touch before the player can have seen it.
  void setReadFirst(bool on) { readFirst_ = on; }
  double cameUp() const { return extras_ ? extras_->cameUp : 0; }
  /// A finger that was tapping on something else does nothing in here, until it has rested.
  void setOwnTaps(bool on) { ownTaps_ = on; }
  bool hasOwnTaps() const { return ownTaps_; }
  bool hasTouchListener() const { return extras_ && !extras_->touch.empty(); }  // also one switched off
  void onKey(std::function<void(int key, bool pressed)> work);

  /// Keeps anything until the node is removed: subscriptions, sheet holds, downloads.
  template <class Held>
  void keep(Held held) {
    extras().kept.push_back(std::make_unique<Keeper<Held>>(std::move(held)));
  }

  // --- For subclasses ---
  virtual void onEnter() {}  // the node came into the scene, before its children
  virtual void onExit() {}   // the node leaves the scene, before its children
  virtual void draw(Painter&) {}
  /// Draws the children around draw(); clipping nodes wrap it.
  virtual void visit(Painter&);
  /// The part of the node outside which neither drawing nor touching happens; null: no limit.
  virtual const Rect* clipRect() const { return nullptr; }

  Pulse* pulse() const { return pulse_; }

 private:
  friend class Stage;
  struct KeeperBase {
    virtual ~KeeperBase() = default;
  };
  template <class Held>
  struct Keeper : KeeperBase {
    explicit Keeper(Held held) : held(std::move(held)) {}
    Held held;
  };
  struct Extras {
    std::vector<std::unique_ptr<KeeperBase>> kept;
    std::vector<std::shared_ptr<TouchListener>> touch;
    std::vector<std::shared_ptr<std::function<void(int, bool)>>> keys;
    double cameUp = 0;  // in seconds of the game's time
  };

  /// A pass over the children; what is removed meanwhile moves it back.
  struct Pass {
    explicit Pass(Node& node) : node(node), outer(std::exchange(node.passes_, this)) {}
    ~Pass() { node.passes_ = outer; }
    Node& node;
    Pass* outer;
    std::size_t next = 0;
  };

  Extras& extras() { return extras_ ? *extras_ : *(extras_ = std::make_unique<Extras>()); }
  void adopt(Own<Node> child, int z);
  Own<Node> release(Node& child);
  void sortChildren();
  /// Calls `visit` for every child once, also when that adds and removes some.
  template <class Visit>
  void eachChild(Visit visit) {
    Pass pass(*this);
    while (pass.next < children_.size()) visit(*children_[pass.next++]);
  }
  void enter();
  void exit();
  void retire();
  void collectTouch(Vec2 at, TouchListeners& into);
  void tellKey(int code, bool pressed);

  Pulse* pulse_;
  Node* parent_ = nullptr;
  std::vector<Own<Node>> children_;
  std::unique_ptr<Extras> extras_;
  Pass* passes_ = nullptr;  // the innermost
  Vec2 position_, anchor_, scale_{1, 1};
  Size size_;
  float rotation_ = 0, depth_ = 0;
  int z_ = 0, tag_ = -1;
  unsigned arrival_ = 0;
  Color color_;
  std::uint8_t opacity_ = 255;
  bool visible_ = true, greyed_ = false, running_ = false, anchorUsed_ = true, unsorted_ = false,
       quickTouches_ = false, readFirst_ = false, ownTaps_ = false;
};

}  // namespace engine
