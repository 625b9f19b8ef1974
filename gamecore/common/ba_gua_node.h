// The wheel of eight signs in whose sectors runes lie.
#pragma once
#include <array>

#include "gamecore/ui/names.h"

class BaGuaNode : public Sprite {
 public:
  BaGuaNode();
  /// Each with its sign upright, from the upper left clockwise.
  const std::array<Ref<Sprite>, 8>& wedges() const { return wedges_; }

 private:
  std::array<Ref<Sprite>, 8> wedges_;
};
inline Own<BaGuaNode> getBaGuaNode() { return make<BaGuaNode>(); }
