// What a player can read on the screen.
#pragma once
#include <string>
#include <vector>

#include "gamecore/ui/html_label.h"

/// The markup of every visible rich text below a node, in drawing order.
inline std::vector<std::string> texts(const Node& node) {
  std::vector<std::string> found;
  if (!node.isVisible()) return found;
  if (const auto* label = dynamic_cast<const ui::HtmlLabel*>(&node))
    found.push_back(label->getString().string());
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i)
    for (auto& text : texts(node.childAt(i))) found.push_back(std::move(text));
  return found;
}
