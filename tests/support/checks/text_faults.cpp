/*
 * Finds texts in a window that a player could not read properly: with placeholders left in, cut
 * off, outside the frame or lying over each other. The list from player::look runs from front to
 * back, and the search for overlaps depends on that order. Boxes are compared first; where they
 * leave a doubt, the label is painted alone and its letters are measured. That painting overwrites
 * part of the renderer's picture, so a picture that is still needed has to be saved before
 * textFaults is called.
 */
#include "tests/support/checks/text_faults.h"

#include <SDL2/SDL_render.h>

#include "engine/canvas.h"
#include "engine/sprite.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/drag_node.h"
#include "tests/support/player.h"

using engine::Node;
using engine::Rect;
using player::boundsOf;
using player::Seen;
using player::textOf;

namespace {

constexpr float kSlack = 4;  // points; outlines and shadows may touch

// Rectangles that lie apart give a negative size: 0 to 10 and 15 to 20 give x 15 and width -5.
// isLarge() turns these down, so its callers need no test of their own.
Rect common(const Rect& a, const Rect& b) {
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::min(a.right(), b.right()) - x, std::min(a.top(), b.top()) - y};
}

// Both sides must exceed the slack, so a strip of 100 by 3 doesn't count.
bool isLarge(const Rect& rect) { return rect.width > kSlack && rect.height > kSlack; }

bool holds(const Rect& outer, const Rect& inner) {
  return inner.x >= outer.x - kSlack && inner.y >= outer.y - kSlack &&
         inner.right() <= outer.right() + kSlack && inner.top() <= outer.top() + kSlack;
}

Rect wholeScreen() { return {0, 0, engine::canvas::size().width, engine::canvas::size().height}; }

/// A label is often larger than its letters. This paints it alone and returns where they are within the area.
Rect inkOf(Node& label, Rect area) {
  // Pixels can be read back only from the screen, so letters beyond its edge are not measured.
  area = common(area, wholeScreen());
  // The renderer counts y downwards from the top, the nodes upwards from the bottom: a top of 700
  // on a screen 720 high becomes row 20.
  const SDL_Rect part = {static_cast<int>(area.x), static_cast<int>(wholeScreen().height - area.top()),
                         static_cast<int>(area.width), static_cast<int>(area.height)};
  if (part.w <= 0 || part.h <= 0) return {};
  // Must be the same colour as the fill below, since whatever differs from it counts as ink.
  constexpr Uint32 blank = 0xff00ff;
  SDL_Renderer* renderer = engine::canvas::renderer();
  // A clip left from earlier drawing would keep the fill from covering the whole part, and old
  // pixels would pass for ink.
  SDL_RenderSetClipRect(renderer, nullptr);
  SDL_SetRenderDrawColor(renderer, 255, 0, 255, 255);
  SDL_RenderFillRect(renderer, &part);
  {
    engine::Painter painter(renderer, engine::canvas::size());
    const engine::Painter::Scope scope(painter, label.toWorld(), 255, false);
    label.draw(painter);
  }
  std::vector<Uint32> pixels(static_cast<std::size_t>(part.w * part.h));
  SDL_RenderReadPixels(renderer, &part, SDL_PIXELFORMAT_ARGB8888, pixels.data(), part.w * 4);

  // The borders start the wrong way round, so a label that paints nothing leaves left >= right and
  // gives an empty rectangle. `right` and `bottom` lie one past the last pixel.
  int left = part.w, right = 0, top = part.h, bottom = 0;
  for (int y = 0; y < part.h; ++y) {
    for (int x = 0; x < part.w; ++x) {
      if ((pixels[static_cast<std::size_t>(y * part.w + x)] & 0xffffff) == blank) continue;
      left = std::min(left, x), right = std::max(right, x + 1);
      top = std::min(top, y), bottom = std::max(bottom, y + 1);
    }
  }
  if (left >= right) return {};
  return {area.x + static_cast<float>(left), area.top() - static_cast<float>(bottom),
          static_cast<float>(right - left), static_cast<float>(bottom - top)};
}

bool isUnfilled(std::string_view text) {
  constexpr std::string_view remains[] = {"%s", "%d", "%02d", "{}", "{0}", "<font", "</font", "<br"};
  return std::ranges::any_of(remains, [&](auto one) { return text.find(one) != text.npos; });
}

// Counts just the visible part of the picture, so one that is clipped away in a list doesn't hold
// the text.
bool isPictureAround(const Seen& seen, const Rect& rect) {
  return dynamic_cast<engine::Sprite*>(seen.node) && holds(common(boundsOf(*seen.node), seen.open), rect);
}

/// Side tabs and title plates stand out of the frame, but their texts lie on pictures of the window.
bool isOutside(const Seen& text, Node& window, const std::vector<Seen>& all) {
  const Rect box = common(boundsOf(*text.node), text.open), frame = boundsOf(window);
  // A window without a size of its own has no frame to stand out of. A box inside the frame
  // settles the matter without painting.
  if (!isLarge(frame) || holds(frame, box)) return false;
  const Rect ink = inkOf(*text.node, box);
  return isLarge(ink) && !holds(frame, ink) &&
         std::ranges::none_of(all, [&](const Seen& seen) { return isPictureAround(seen, ink); });
}

/// By the edge of the screen, or by the side of a list, where scrolling does not help.
bool isCut(const Seen& text) {
  bool upAndDown = false, sideways = false;
  // A list excuses cuts in the direction in which it scrolls; a clipping parent that is no list
  // excuses them altogether.
  for (Node* at = text.node; at; at = at->getParent()) {
    if (const auto* list = dynamic_cast<ui::DragNode*>(at))
      (list->dir() == ui::Dir::VER ? upAndDown : sideways) = true;
    else if (at->clipRect())
      return false;  // such as a running banner
  }
  const Rect box = boundsOf(*text.node), &open = text.open;
  if (holds(open, box)) return false;
  const Rect ink = inkOf(*text.node, box);
  if (!isLarge(ink)) return false;
  // Ink off the screen cannot be measured, so there the letters count as cut when they reach the edge.
  const auto beyond = [](float boxBy, float inkBy, bool screenEdge) {
    // Inside the screen, the ink must pass the border by more than 4 points. At the screen's edge
    // it is enough to come within 3: with the edge at 1280, ink up to 1278 is cut, and up to 1275
    // is not, provided the box reaches beyond 1284.
    return boxBy > kSlack && inkBy > (screenEdge ? -3 : kSlack);
  };
  const Rect screen = wholeScreen();
  return (!sideways &&
          (beyond(open.x - box.x, open.x - ink.x, open.x == 0) ||
           beyond(box.right() - open.right(), ink.right() - open.right(), open.right() == screen.width))) ||
         (!upAndDown &&
          (beyond(open.y - box.y, open.y - ink.y, open.y == 0) ||
           beyond(box.top() - open.top(), ink.top() - open.top(), open.top() == screen.height)));
}

bool isWithin(const Node& node, const Node& ancestor) {
  return &node == &ancestor || (node.getParent() && isWithin(*node.getParent(), ancestor));
}

/// `between` is what is drawn after the one and before the other.
bool overlap(const Seen& front, const Seen& back, std::span<const Seen> between) {
  // The part where both can be seen; texts that are scrolled or clipped away don't meet here.
  const Rect shared =
      common(common(boundsOf(*front.node), front.open), common(boundsOf(*back.node), back.open));
  if (!isLarge(shared) || isWithin(*front.node, *back.node)) return false;
  // A popup, a menu or a card may cover texts; a button may not.
  const auto covers = [&](const Seen& seen) {
    // A picture behind its button's own content. It is not accepted as a cover, so a button laid
    // over a text is still reported.
    const bool buttonFace =
        dynamic_cast<ui::Button*>(seen.node->getParent()) && seen.node->getLocalZOrder() < 0;
    return !buttonFace && isPictureAround(seen, shared);
  };
  if (std::ranges::any_of(between, covers)) return false;
  // Compares the rectangles around the letters within the shared part, so the letters themselves
  // need not touch.
  return isLarge(common(inkOf(*front.node, shared), inkOf(*back.node, shared)));
}

std::string describe(const Seen& text) {
  const engine::Vec2 middle = boundsOf(*text.node).center();
  return fmt::format("\"{}\" at ({:.0f}, {:.0f})", textOf(*text.node), middle.x, middle.y);
}

}  // namespace

std::vector<std::string> textFaults(Node& window) {
  const std::vector<Seen> all = player::look(window);
  std::vector<std::size_t> texts;
  for (std::size_t i = 0; i < all.size(); ++i)
    if (!textOf(*all[i].node).empty()) texts.push_back(i);

  std::vector<std::string> faults;
  for (const std::size_t i : texts) {
    const Seen& text = all[i];
    // Asked before the test of visibility, so that a placeholder is also found in a row that is
    // scrolled out of sight.
    if (isUnfilled(textOf(*text.node))) faults.push_back(describe(text) + " is not filled in");
    if (!boundsOf(*text.node).intersects(text.open)) continue;
    if (isCut(text))
      faults.push_back(describe(text) + " is cut off");
    else if (isOutside(text, window, all))
      faults.push_back(describe(text) + " is outside its window");
    // With j > i each pair is tested once, and the text in front is named first. For 2 and 5, the
    // nodes 3 and 4 are those that may lie between as a cover.
    for (const std::size_t j : texts)
      if (j > i && overlap(text, all[j], std::span(all).subspan(i + 1, j - i - 1)))
        faults.push_back(fmt::format("{} lies over {}", describe(text), describe(all[j])));
  }
  return faults;
}
