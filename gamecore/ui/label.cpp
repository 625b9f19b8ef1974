/*
 * Makes single labels, and lines put together from labels and other nodes. A MultiLabel turns its
 * parts into children once; layOut() then sets them side by side and runs again after each
 * setString(), since a new text has a new width.
 */
#include "gamecore/ui/label.h"

namespace ui {

Own<Label> newLabel(const Text& text, LabelOptions options) {
  auto label = make<Label>(text.string(), engine::Font{.size = options.size}, options.color);
  if (options.width > 0) label->setDimensions(options.width, options.height);
  label->setAlignment(options.align, options.vertical);
  if (options.stroke) setStroke(*label);
  return label;
}

void setStroke(Label& label, Color color, int width) { label.enableOutline(color, width); }

Own<engine::AtlasLabel> newLabelAtlas(const Text& text, std::string_view charMap, Size character,
                                      char first) {
  return make<engine::AtlasLabel>(text.string(), charMap, character, first);
}

// --- MultiLabel ---

MultiLabel::MultiLabel(std::vector<Part> parts, Options options)
    : value_(options.value ? options.value : static_cast<int>(parts.size())) {
  setAnchorPoint({0.5f, 0.5f});
  for (Part& part : parts) {
    // Kept for every part, so that offsets_ and parts_ share their indices.
    offsets_.push_back(part.offset);
    if (!part.node)
      part.node = newLabel(
          part.text,
          {.size = options.size, .color = part.color.value_or(options.color), .stroke = options.stroke});
    part.node->setAnchorPoint({0, 0.5f});
    parts_.push_back(addChild(std::move(part.node)));
  }
  layOut();
}

void MultiLabel::layOut() {
  float width = 0, height = 0;
  for (const auto& part : parts_) {
    width += part->getContentSize().width * part->getScaleX();
    height = std::max(height, part->getContentSize().height * part->getScaleY());
  }
  setContentSize({width, height});
  float x = 0;
  for (std::size_t i = 0; i < parts_.size(); ++i) {
    // The offset moves this part alone; neither the next one nor the size of the line takes it
    // into account.
    parts_[i]->setPosition(Vec2{x, height / 2} + offsets_[i]);
    x += parts_[i]->getContentSize().width * parts_[i]->getScaleX();
  }
}

Label& MultiLabel::text(int part) {
  // Without parts, value_ is 0 and the subtraction wraps to a huge index, which the bounds check
  // below turns into the exception. A part that is a picture ends there too.
  const std::size_t index = static_cast<std::size_t>(part ? part : value_) - 1;
  if (auto* label = index < parts_.size() ? dynamic_cast<Label*>(parts_[index].get()) : nullptr)
    return *label;
  throw std::out_of_range(fmt::format("part {} of a label is no text", part));
}

void MultiLabel::setString(const Text& changed, int part) {
  text(part).setString(changed);
  layOut();
}

void MultiLabel::setColor(Color color) { text(0).setColor(color); }
void MultiLabel::setPartColor(Color color, int part) { text(part).setColor(color); }

}  // namespace ui
