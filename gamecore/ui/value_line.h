// A caption and its value on one line: "剩余次数：" and a green "3".
#pragma once
#include "gamecore/ui/label.h"

namespace ui {

/// `setString` and `setColor` of the result change the value.
inline Own<MultiLabel> newValueLine(const Text& caption, const Text& value, Color valueColor = color::green,
                                    int size = 18) {
  return newMultiLabel({.size = size}, MultiLabel::Part{caption}, MultiLabel::Part{value, valueColor});
}

/// For a value that has to meet a condition.
constexpr Color greenOrRed(bool met) { return met ? color::green : color::red; }

}  // namespace ui
