/*
 * Keeps the tree of nodes: who owns whom, who is in the scene, where each stands and in what order
 * it is drawn. Entering and leaving the scene run from a node down to its children, and hooks may
 * add or remove nodes meanwhile, which the passes over the children allow for. Removal goes
 * through detach(), then retire(), then the Stage, which takes over the node. Changes of order
 * only mark the parent, and visit() sorts before it draws.
 */
#include "engine/node.h"

#include "engine/action.h"
#include "engine/canvas.h"
#include "engine/painter.h"
#include "engine/quick_touches.h"
#include "engine/stage.h"
#include "gamecore/log/log.h"

namespace engine {

void endPulse(Pulse* pulse) { delete pulse; }

Node::Node() : pulse_(new Pulse{this}) {}

Node::~Node() {
  // The pulse may outlive the node, so it must stop pointing here; whoever lets go of it last
  // deletes it.
  pulse_->node = nullptr;
  if (--pulse_->holders == 0) endPulse(pulse_);
}

void Node::setOpacity(int opacity) { opacity_ = static_cast<std::uint8_t>(std::clamp(opacity, 0, 255)); }

bool Node::isShown() const {
  const Node* node = this;
  while (node->visible_ && node->parent_) node = node->parent_;
  // The walk ended at a hidden node or at the root, whose running state then answers for the whole
  // branch.
  return node->visible_ && running_;
}

// --- Family ---

void Node::adopt(Own<Node> child, int z) {
  if (!child) throw std::logic_error("an absent node was added");
  Node& added = *child;
  if (readFirst_) added.extras().cameUp = quickTouches::arrival();
  added.parent_ = this;
  added.z_ = z;
  // One count for all parents. It settles ties of z and depth, and a node that is added again goes
  // behind its equals.
  static unsigned arrivals = 0;
  added.arrival_ = ++arrivals;
  children_.push_back(std::move(child));
  unsorted_ = true;
  // Last, so that onEnter() finds the node in its place and may even remove it.
  if (running_) added.enter();
}

Own<Node> Node::release(Node& child) {
  const auto at =
      std::find_if(children_.begin(), children_.end(), [&](auto& own) { return own.get() == &child; });
  if (at == children_.end()) return nullptr;
  Own<Node> released = std::move(*at);
  const auto index = static_cast<std::size_t>(at - children_.begin());
  children_.erase(at);
  // The children behind the gap moved down by one. A pass about to visit index 3 when child 1 goes
  // must continue at 2, or it would skip one.
  for (Pass* pass = passes_; pass; pass = pass->outer)
    if (index < pass->next) --pass->next;
  released->parent_ = nullptr;
  return released;
}

Own<Node> Node::detach() {
  if (!parent_) return nullptr;
  // Done while the parent is still set, so onExit() can reach it.
  if (running_) exit();
  return parent_ ? parent_->release(*this) : nullptr;  // onExit() may have removed it already
}

void Node::removeFromParent() {
  if (Own<Node> self = detach()) {
    self->retire();
    Stage::bury(std::move(self));
  }
}

// Taken from the back, where an erase moves no other child. The list is looked at anew each round,
// since onExit() may change it.
void Node::removeAllChildren() {
  while (!children_.empty()) children_.back()->removeFromParent();
}

/// From here on the node hears of nothing, and Refs to it are empty.
void Node::retire() {
  const quickTouches::Press::Pause aside;
  pulse_->removed = true;
  eachChild([](Node& child) { child.retire(); });
  if (!extras_) return;
  // Switched off and not just dropped, because a list of touch listeners may still share them.
  for (auto& listener : extras_->touch) listener->enabled = false;
  // Moved out first, so that whatever the destructors of kept things call finds the list already
  // empty.
  const auto ending = std::move(extras_->kept);
}

Node* Node::getChildByTag(int tag) const {
  for (const auto& child : children_)
    if (child->tag_ == tag) return child.get();
  return nullptr;
}

void Node::setLocalZOrder(int z) {
  if (z == z_) return;
  z_ = z;
  if (parent_) parent_->unsorted_ = true;
}

void Node::setDepth(float depth) {
  if (depth == depth_) return;
  depth_ = depth;
  if (parent_) parent_->unsorted_ = true;
}

/// Children are nearly sorted from the frame before, which an insertion sort is made for.
void Node::sortChildren() {
  const auto before = [](const Own<Node>& a, const Own<Node>& b) {
    if (a->z_ != b->z_) return a->z_ < b->z_;
    if (a->depth_ != b->depth_) return a->depth_ < b->depth_;
    return a->arrival_ < b->arrival_;
  };
  for (std::size_t i = 1; i < children_.size(); ++i)
    for (std::size_t j = i; j > 0 && before(children_[j], children_[j - 1]); --j)
      std::swap(children_[j], children_[j - 1]);
  unsorted_ = false;
}

// A hook that fails must not leave the node half in the scene, or a window could neither be used nor closed.
// Nor may a press that ends.
void Node::enter() {
  const quickTouches::Press::Pause aside;
  // Set before the hook: a child added in onEnter() then enters through adopt(), and the pass
  // below skips it as running.
  running_ = true;
  Log::guard(typeid(*this).name(), [this] { onEnter(); });
  eachChild([this](Node& child) {
    if (running_ && !child.running_) child.enter();
  });
}

void Node::exit() {
  const quickTouches::Press::Pause aside;
  running_ = false;
  Log::guard(typeid(*this).name(), [this] { onExit(); });
  eachChild([](Node& child) {
    if (child.running_) child.exit();
  });
}

// --- Space ---

Affine Node::toParent() const {
  Affine own{scale_.x, 0, 0, scale_.y, position_.x, position_.y};
  if (rotation_ != 0) {
    const float angle = rotation_ * 3.14159265f / 180, cosine = std::cos(angle), sine = std::sin(angle);
    own.a = cosine * scale_.x, own.b = -sine * scale_.x;
    own.c = sine * scale_.y, own.d = cosine * scale_.y;
  }
  if (anchorUsed_ && anchor_ != Vec2{}) {
    // The anchor point must land on the position. With size 40 x 20, anchor 0.5, scale 2 and
    // position (100, 50), the foot is (20, 10) and the origin moves to (60, 30).
    const Vec2 foot = {anchor_.x * size_.width, anchor_.y * size_.height};
    own.x -= own.a * foot.x + own.c * foot.y;
    own.y -= own.b * foot.x + own.d * foot.y;
  }
  return own;
}

Affine Node::toWorld() const {
  Affine world = toParent();
  // The right-hand factor applies first, so each ancestor is multiplied on from the left.
  for (const Node* above = parent_; above; above = above->parent_) world = above->toParent() * world;
  return world;
}

bool Node::containsWorldPoint(Vec2 world) const {
  return Rect{0, 0, size_.width, size_.height}.contains(convertToNodeSpace(world));
}

// --- Input ---

TouchListener& Node::onTouch(TouchListener listener) {
  // Shared, so the returned reference stays good when the vector grows.
  auto shared = std::make_shared<TouchListener>(std::move(listener));
  extras().touch.push_back(shared);
  return *shared;
}

void Node::onKey(std::function<void(int, bool)> work) {
  extras().keys.push_back(std::make_shared<std::function<void(int, bool)>>(std::move(work)));
}

// --- Drawing ---

void Node::visit(Painter& painter) {
  if (!visible_ || opacity_ == 0) return;
  if (unsorted_) sortChildren();
  const Painter::Scope scope(painter, toParent(), opacity_, greyed_);
  if (const Rect* clip = clipRect(); clip && !painter.clip(*clip)) return;
  // Relies on the sorting above: children with a negative z come first and are painted before the
  // node itself.
  std::size_t next = 0;
  while (next < children_.size() && children_[next]->z_ < 0) children_[next++]->visit(painter);
  draw(painter);
  while (next < children_.size()) children_[next++]->visit(painter);
}

}  // namespace engine
