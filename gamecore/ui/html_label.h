// Rich text: colours, sizes, pictures, emoticons and links, as HtmlUtil and the game-data texts write them.
#pragma once
#include "engine/rich_text.h"
#include "gamecore/ui/html_util.h"

namespace ui {

struct HtmlOptions {
  float width = 0;  // wraps there; 0: lines end only where the text says so
  int size = fontSize::def;
  Color color = color::def;
  float lineGap = 0;
  Align align = Align::start;
  /// Called with the link that was touched, mostly "event:" and what is meant by it.
  std::function<void(const std::string& href)> onLink = {};
};

class HtmlLabel : public engine::RichText {
 public:
  HtmlLabel(const Markup& text, HtmlOptions options);
  void setString(const Markup& text);
  const Markup& getString() const { return text_; }

 private:
  Markup text_;
  HtmlOptions options_;
};

/// Text that is no markup is shown as it stands.
Own<HtmlLabel> newHtmlLabel(const Markup& text, HtmlOptions options = {});

/// An emoticon that moves, by its code "$01" to "$36"; null for another one.
Own<Node> newExpression(std::string_view code);

}  // namespace ui
