#include "tests/support/player.h"

#include <SDL2/SDL_events.h>

#include "engine/canvas.h"
#include "engine/rich_text.h"

using engine::Node;
using engine::Ref;
using engine::Vec2;

namespace player {
namespace {

struct Seen {
  Ref<> node;
  std::string text;
};

/// Back to front, as they are drawn.
void look(Node& node, engine::Rect open, std::vector<Seen>& into) {
  if (!node.isVisible() || node.getOpacity() == 0) return;
  const engine::Size size = node.getContentSize();
  if (const engine::Rect* clip = node.clipRect()) {
    const engine::Rect shown = node.toWorld().bounds(*clip);
    const float right = std::min(open.right(), shown.right()), top = std::min(open.top(), shown.top());
    open.x = std::max(open.x, shown.x), open.y = std::max(open.y, shown.y);
    open.width = right - open.x, open.height = top - open.y;
    if (open.width <= 0 || open.height <= 0) return;
  }
  std::string text;
  if (auto* label = dynamic_cast<engine::Label*>(&node)) text = label->getString();
  if (auto* rich = dynamic_cast<engine::RichText*>(&node)) text = rich->plainText();
  if (!text.empty() && open.contains(node.toWorld().bounds({0, 0, size.width, size.height}).center()))
    into.push_back({refTo(node), std::move(text)});
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) look(node.childAt(i), open, into);
}

std::vector<Seen> look() {
  std::vector<Seen> seen;
  const engine::Size screen = engine::canvas::size();
  look(engine::Stage::root(), {0, 0, screen.width, screen.height}, seen);
  std::reverse(seen.begin(), seen.end());
  return seen;
}

}  // namespace

std::vector<std::string> reads() {
  std::vector<std::string> texts;
  for (Seen& one : look()) texts.push_back(std::move(one.text));
  return texts;
}

Ref<> sees(std::string_view text) {
  const auto seen = look();
  for (const Seen& one : seen)
    if (one.text == text) return one.node;
  for (const Seen& one : seen)
    if (one.text.find(text) != std::string::npos) return one.node;
  return {};
}

void tap(Vec2 at) {
  engine::Stage::touchBegan(at);
  engine::Stage::touchEnded(at);
}

void tap(const Ref<>& node) {
  const engine::Size size = node->getContentSize();
  tap(node->convertToWorldSpace({size.width / 2, size.height / 2}));
}

bool taps(std::string_view text) {
  const Ref<> node = sees(text);
  if (!node) return false;
  tap(node);
  return true;
}

void types(std::string_view text) {
  // An event of the system carries up to 31 bytes; one character at a time fits always.
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t from = at;
    engine::nextCharacter(text, at);
    SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
    text.copy(event.text.text, at - from, from);
    engine::Stage::handle(event);
  }
}

void drags(Vec2 from, Vec2 to, const std::function<void()>& eachFrame) {
  constexpr int steps = 10;
  engine::Stage::touchBegan(from);
  for (int i = 1; i <= steps; ++i) {
    engine::Stage::touchMoved(from + (to - from) * (static_cast<float>(i) / steps));
    if (eachFrame) eachFrame();
  }
  engine::Stage::touchEnded(to);
}

}  // namespace player
