/*
 * Finds nodes by walking the scene tree as it would be drawn, and sends touches and text to the
 * stage as input. look() gathers the shown nodes with the area that clipping leaves them; reads()
 * and seesAll() filter that list, and sees() picks one node from it. A tap goes to the middle of a
 * node, which is why a node counts as seen only if its middle is in the open area.
 */
#include "tests/support/player.h"

#include <SDL2/SDL_events.h>

#include "engine/canvas.h"
#include "engine/rich_text.h"
#include "engine/sprite.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/ui/layout.h"
#include "gamecore/util/clock.h"
#include "tests/support/wiretap.h"

using engine::Node;
using engine::Rect;
using engine::Ref;
using engine::Vec2;

namespace player {
namespace {

/// Back to front, as they are drawn.
void collect(Node& node, Rect open, std::vector<Seen>& into) {
  // A hidden or fully transparent node takes everything below it along.
  if (!node.isVisible() || node.getOpacity() == 0) return;
  if (const Rect* clip = node.clipRect()) {
    const Rect shown = node.toWorld().bounds(*clip);
    // Narrows the open area to what it shares with the clip. Both far edges are taken before the
    // corner moves: open from 0 to 100 and a clip from 30 to 150 leave x = 30 and a width of 100 -
    // 30 = 70. `open` is a copy, so siblings keep theirs.
    const float right = std::min(open.right(), shown.right()), top = std::min(open.top(), shown.top());
    open.x = std::max(open.x, shown.x), open.y = std::max(open.y, shown.y);
    open.width = right - open.x, open.height = top - open.y;
    if (open.width <= 0 || open.height <= 0) return;
  }
  into.push_back({&node, open});
  // The engine sorts children only when it draws them.
  std::vector<Node*> children;
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) children.push_back(&node.childAt(i));
  // Stable, so that children of equal order stay in the order in which they were added.
  std::ranges::stable_sort(children, {}, &Node::getLocalZOrder);
  for (Node* child : children) collect(*child, open, into);
}

bool inSight(const Seen& seen) { return seen.open.contains(boundsOf(*seen.node).center()); }

std::string withoutSpaces(std::string text) {
  std::erase_if(text, [](char c) { return c == ' ' || c == '\n'; });  // upright captions too
  return text;
}

// Only a text can match in part; the other kinds of target match whole or not at all.
enum class Match { whole, part, none };

// Does the costly lookup once and returns a test to run on each node. For the text "同意", a label
// "同 意" matches whole and "同意交易" in part.
std::function<Match(const Node&)> matcherOf(const Target& target) {
  const auto wholeIf = [](bool is) { return is ? Match::whole : Match::none; };
  switch (target.by) {
    case Target::By::text:
      return [wanted = withoutSpaces(target.name)](const Node& node) {
        const std::string text = withoutSpaces(textOf(node));
        if (text.empty() || text.find(wanted) == text.npos) return Match::none;
        return text == wanted ? Match::whole : Match::part;
      };
    case Target::By::layoutKey: {
      auto placed = Layout::allPlaced();
      std::erase_if(placed, [&](auto& one) { return one.key != target.name; });
      return [=](const Node& node) {
        return wholeIf(std::ranges::any_of(placed, [&](auto& one) { return one.node.get() == &node; }));
      };
    }
    case Target::By::picture:
      return [=, picture = engine::picture(target.name)](const Node& node) {
        const auto* sprite = dynamic_cast<const engine::Sprite*>(&node);
        // An unknown name gives no picture, and without the first check it would equal a sprite
        // that has none.
        return wholeIf(picture && sprite && sprite->getPicture() == picture);
      };
    default:
      // Also serves a target that names nothing: its node is null, which equals no node's address.
      return [=, wanted = target.node.get()](const Node& node) { return wholeIf(&node == wanted); };
  }
}

/// Generations from `from` up to the first ancestor that also holds `to`.
int stepsToCommonAncestor(const Node& from, const Node& to) {
  int steps = 0;
  // A node counts as its own ancestor, so the same node gives 0 and a sibling 1. A button in the
  // next row of a list, with `from` directly in its own row, gives 2.
  for (const Node* ancestor = &from; ancestor; ancestor = ancestor->getParent(), ++steps)
    for (const Node* other = &to; other; other = other->getParent())
      if (other == ancestor) return steps;
  return steps;
}

}  // namespace

std::vector<Seen> look(Node& from) {
  std::vector<Seen> seen;
  const engine::Size screen = engine::canvas::size();
  collect(from, {0, 0, screen.width, screen.height}, seen);
  // Collected back to front; reversed, the first match is the one on top.
  std::ranges::reverse(seen);
  return seen;
}

std::string textOf(const Node& node) {
  if (auto* label = dynamic_cast<const engine::Label*>(&node)) return label->getString();
  if (auto* rich = dynamic_cast<const engine::RichText*>(&node)) return rich->plainText();
  if (auto* digits = dynamic_cast<const engine::AtlasLabel*>(&node)) return digits->getString();
  return {};
}

Rect boundsOf(const Node& node) {
  const engine::Size size = node.getContentSize();
  return node.toWorld().bounds({0, 0, size.width, size.height});
}

std::vector<std::string> reads(Node& from) {
  std::vector<std::string> texts;
  for (const Seen& seen : look(from))
    if (std::string text = textOf(*seen.node); !text.empty() && inSight(seen))
      texts.push_back(std::move(text));
  return texts;
}

// One whole match is enough to drop all partial ones: with "2/3" on the screen, "12/3" is not
// returned for it.
std::vector<Ref<>> seesAll(const Target& target) {
  const auto matcher = matcherOf(target);
  std::vector<Ref<>> whole, part;
  for (const Seen& seen : look()) {
    const Match match = matcher(*seen.node);
    if (match != Match::none && inSight(seen))
      (match == Match::whole ? whole : part).push_back(refTo(*seen.node));
  }
  return whole.empty() ? part : whole;
}

Ref<> sees(const Target& target, const Beside& beside) {
  const auto all = seesAll(target);
  if (all.empty()) return {};
  // Without a neighbour the front-most match wins. The neighbour itself is looked up this way,
  // too.
  if (beside.neighbour.by == Target::By::nothing) return all.front();
  const Ref<> neighbour = sees(beside.neighbour);
  if (!neighbour) return {};
  // One of the same cell or card first; among those, rather in the same row than in the next.
  const auto distance = [&](const Ref<>& node) {
    const Vec2 way = boundsOf(*node).center() - boundsOf(*neighbour).center();
    // Pairs compare the steps first and the way only when those are equal. Height counts double: a
    // button 100 to the side scores 100 and beats one 60 below, which scores 120. On a full tie
    // the front-most stays first.
    return std::pair(stepsToCommonAncestor(*neighbour, *node), std::abs(way.x) + 2 * std::abs(way.y));
  };
  return std::ranges::min(all, {}, distance);
}

// Forgetting earlier touches keeps this tap from counting as the second of a quick pair;
// tapAgain() leaves that out on purpose.
void tap(Vec2 at, const std::function<void()>& meanwhile) {
  engine::quickTouches::forget();
  // A server that is silent answers heartbeats all the same.
  if (const Wiretap* line = Wiretap::current; line && (line->silent || !line->silenced.empty()))
    ProtoManager::unanswered::answeredBefore(getTimer() + 1);
  engine::Stage::touchBegan(at);
  if (meanwhile) meanwhile();
  engine::Stage::touchEnded(at);
}

void tapAgain(Vec2 at) {
  engine::Stage::touchBegan(at);
  engine::Stage::touchEnded(at);
}

void tap(const Ref<>& node) {
  const engine::Size size = node->getContentSize();
  // Converts the middle from the node's own coordinates, so its position and scale are taken into
  // account.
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
    // The rest of the event is zeroed, which ends the text, since copy() writes no terminator.
    // "顾a" becomes two events, of three bytes and of one.
    SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
    text.copy(event.text.text, at - from, from);
    engine::Stage::handle(event);
  }
}

// Moves in ten equal steps, the last of them exactly at `to`: from 0 to 200 the finger stops at
// 20, 40 and so on. `eachFrame` runs after each step, while the finger is still down.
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
