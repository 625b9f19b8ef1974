// Two aids of these tests: a record of what an event has said, and a point along a slider.
#pragma once
#include <vector>

#include "engine/node.h"
#include "gamecore/manager/dispatcher.h"

template <class Argument>
class Heard : public std::vector<std::remove_cvref_t<Argument>> {
 public:
  explicit Heard(Event<Argument>& event)
      : listening_(event.listen([this](Argument argument) { this->push_back(argument); })) {}

 private:
  Subscription listening_;
};

/// The point of the screen at this share of the node's width.
inline engine::Vec2 along(const engine::Ref<>& node, float share) {
  const engine::Size size = node->getContentSize();
  return node->convertToWorldSpace({size.width * share, size.height / 2});
}
