/*
 * Turns a chat line into a node whose text is HTML with links that can be followed. A line with a
 * voice guid gets its recognised words as a link and a play button laid over the text; other lines
 * are text alone. Both kinds take their text from one helper, so their links behave alike.
 */
#include "gamecore/modules/social/chat/window/chat_line_node.h"

#include "gamecore/modules/social/chat/links/chat_links.h"
#include "gamecore/ui/ui.h"

namespace {

Own<Node> newLineText(const Markup& text, float width, const ChatLinePtr& line, Node& window) {
  // The handler copies the line pointer but refers to the window, so it must not run after the
  // window is gone.
  const auto follow = [line, &window](const std::string& href) { ChatLinks::follow(href, *line, window); };
  return ui::newHtmlLabel(text, {.width = width, .size = 20, .lineGap = 8, .onLink = follow});
}

/// The button lies over blanks between the speaker and the recognised text.
Own<Node> dealVoiceMessageNode(const ChatLinePtr& line, Node& window) {
  constexpr Size buttonSize{84, 26};
  const Markup speaker = line->channeltag + line->titlemsg;
  const Markup words = HtmlUtil::link(line->contentmsg, "voice_" + line->voice_guid, {.noLine = true});
  auto text = newLineText(speaker + "　　　　　" + words, chatLineWidth - 20, line, window);
  auto node = ui::newNode({chatLineWidth, text->getContentSize().height + 4});
  ui::addChild(*node, std::move(text), at(0, 0).anchor(0, 0));

  // The button starts 10 past the measured speaker, but no further than 388 - 84 = 304, so that it
  // stays within the line. A speaker 200 wide puts it at 210, one 320 wide at 304.
  const float left =
      std::min(ui::newHtmlLabel(speaker)->getContentSize().width + 10, chatLineWidth - buttonSize.width);
  ui::addChildEx(*node,
                 ui::newCustomButton({"#common/voic_msg.png"}, fmt::format("{}秒", line->voice_len),
                                     {.size = 17, .color = {0xcd, 0xc8, 0xb1}, .box = buttonSize}),
                 {0, 1}, {left, -2}, anchored(0, 1))
      ->onClick([line] { ChatLinks::playVoice(*line); });
  return node;
}

}  // namespace

Own<Node> createMsgNode(const ChatLinePtr& line, Node& window) {
  if (!line->voice_guid.empty()) return dealVoiceMessageNode(line, window);
  const Markup speaker = line->channeltag.empty() ? Markup() : line->channeltag + line->titlemsg;
  return newLineText(speaker + line->contentmsg, chatLineWidth, line, window);
}
