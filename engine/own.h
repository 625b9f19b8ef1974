// Who owns a node: exactly one Own, mostly the parent's. Everybody else holds a Ref, which turns empty
// the moment the node is removed. A handler that removes its own node may still finish with what it had:
// `->` works until the node is destroyed at the end of the frame, and throws after that.
#pragma once
#include <memory>
#include <stdexcept>
#include <type_traits>
#include <utility>

namespace engine {

class Node;

template <class T>
using Own = std::unique_ptr<T>;

/// What a node and all its Refs share; the last of them to go deletes it.
struct Pulse {
  Node* node;            // null once the node is destroyed
  bool removed = false;  // taken off for good, destroyed at the end of the frame
  int holders = 1;
};
/// The last holder has gone.
void endPulse(Pulse*);

template <class T = Node>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  explicit Ref(T* node) : Ref(node ? node->pulse() : nullptr) {}
  Ref(const Ref& other) : Ref(other.pulse_) {}
  Ref(Ref&& other) noexcept : pulse_(std::exchange(other.pulse_, nullptr)) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(other.pulse_) {}
  Ref& operator=(Ref other) noexcept {
    std::swap(pulse_, other.pulse_);
    return *this;
  }
  ~Ref() {
    if (pulse_ && --pulse_->holders == 0) endPulse(pulse_);
  }

  T* get() const { return *this ? static_cast<T*>(pulse_->node) : nullptr; }
  explicit operator bool() const { return pulse_ && pulse_->node && !pulse_->removed; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (pulse_ && pulse_->node) return *static_cast<T*>(pulse_->node);
    throw std::logic_error("a removed node was used");
  }
  template <class U>
  friend bool operator==(const Ref& a, const Ref<U>& b) {
    return a.get() == b.get();
  }

 private:
  template <class U>
  friend class Ref;
  friend class Node;
  explicit Ref(Pulse* pulse) : pulse_(pulse) {
    if (pulse_) ++pulse_->holders;
  }
  Pulse* pulse_ = nullptr;
};

/// A second way to reach a node, for a lambda that may outlive it.
template <class T>
Ref<T> refTo(T& node) {
  return Ref<T>(&node);
}

/// Makes a node: constructs it, then calls its `init()`, where overridden hooks may be used.
template <class T, class... Args>
Own<T> make(Args&&... args) {
  auto node = std::make_unique<T>(std::forward<Args>(args)...);
  if constexpr (requires { node->init(); }) node->init();
  return node;
}

}  // namespace engine
