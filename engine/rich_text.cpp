/*
 * Lays runs of styled text and nodes out into lines, draws them and finds the link under a finger.
 * setRuns() cuts each run into items, one for each picture or node, with the help of a short-lived
 * Lines. This places them from left to right and downward from 0, and its finish() aligns the
 * lines and lifts them above 0. draw() and linkAt() work from those places. Items view the text of
 * their runs, so runs_ must not change while they live.
 */
#include "engine/rich_text.h"

#include "engine/painter.h"

namespace engine {

namespace {

// The part of a run that becomes one picture.
struct Stretch {
  std::size_t end;
  float width;
  bool hangs;  // punctuation that belongs to the text before it may stand over the edge
};

// A line without a width may be longer than this and then consists of several pictures side by
// side; one of 5000 needs at least three.
constexpr float widestPicture = 2000;

}  // namespace

// Collects the items of a line and puts them in their place when it ends.
struct RichText::Lines {
  RichText& owner;
  float width, gap;
  Align align;
  std::size_t first = 0;  // item of the current line
  float used = 0, widest = 0, bottom = 0;
  std::vector<std::pair<std::size_t, float>> ends;  // behind the last item of each line, its width

  /// As much of the run as the line has room for, at least one character; begins a new line when nothing
  /// fits.
  Stretch stretch(const TextRun& run, std::size_t at, bool glued) {
    const std::string_view text = run.text;
    const float most = width > 0 ? std::min(width, widestPicture) : widestPicture;
    auto [end, wide] = nextPiece(text, at, run.font, most);
    const bool hangs = glued && wide <= static_cast<float>(run.font.size);
    // This must come before the loop, which counts on `used` being 0 again on a new line. It needs
    // `this->`, as the local `end` hides the method.
    if (width > 0 && used > 0 && used + wide > width && !hangs) this->end(lineHeight(run.font));
    while (end < text.size() && text[end] != '\n') {
      const auto [next, more] = nextPiece(text, end, run.font, most);
      // With a width of 300 and pieces of 120, 90 and 100 on an empty line, the first two become
      // one picture of 210, for the third would make it 310.
      if (wide + more > widestPicture || (width > 0 && used + wide + more > width)) break;
      wide += more, end = next;
    }
    if (wide > most) {  // a word longer than the line
      std::size_t first = at;
      nextCharacter(text, first);
      // Even if nothing fits, one character is taken, since an empty piece would keep setRuns() in
      // its loop for ever.
      end = std::max(first, at + fittingText(text.substr(at, end - at), run.font, most));
      wide = textWidth(text.substr(at, end - at), run.font);
    }
    return {end, wide, hangs};
  }

  void add(Item item, bool hangs = false) {
    // This is for nodes, as stretch() has already made room for a text. A node wider than the line
    // stays where it is if the line is still empty.
    if (width > 0 && used > 0 && used + item.place.width > width && !hangs) end(item.place.height);
    item.place.x = used;
    used += item.place.width;
    owner.items_.push_back(std::move(item));
  }

  void end(float emptyHeight) {
    std::vector<Item>& items = owner.items_;
    float texts = 0, high = 0;
    for (std::size_t i = first; i < items.size(); ++i) {
      high = std::max(high, items[i].place.height);
      if (!items[i].node) texts = std::max(texts, items[i].place.height);
    }
    if (first == items.size()) high = emptyHeight;
    bottom -= high + (ends.empty() ? 0 : gap);
    for (; first < items.size(); ++first) {
      // Texts stand on one line, about a fifth of their height above their lower edge.
      Rect& place = items[first].place;
      place.y = bottom + (items[first].node ? (high - place.height) / 2
                                            : (high - texts) / 2 + std::round((texts - place.height) * 0.2f));
    }
    widest = std::max(widest, used);
    ends.emplace_back(first, std::exchange(used, 0.0f));
  }

  void finish(float emptyHeight) {
    // A newline at the very end adds no empty line after it, while a text with nothing in it still
    // counts as one line.
    if (first < owner.items_.size() || ends.empty()) end(emptyHeight);
    const Size size = {width > 0 ? width : widest, -bottom};
    owner.setContentSize(size);
    std::size_t item = 0;
    for (const auto& [cut, wide] : ends) {
      // With 100 to spare, an align of 1 moves the line by 50 and one of 2 by 100.
      const float shift = std::round((size.width - wide) * static_cast<float>(align) / 2);
      for (; item < cut; ++item) {
        Rect& place = owner.items_[item].place;
        place.x += shift, place.y += size.height;
        if (Node* node = owner.items_[item].node.get()) {
          const Vec2 anchor = node->getAnchorPoint();
          node->setPosition(place.x + place.width * anchor.x, place.y + place.height * anchor.y);
        }
      }
    }
  }
};

void RichText::setRuns(std::vector<TextRun> runs, float width, float lineGap, Align align) {
  for (const Item& item : items_) {
    if (item.node) item.node->removeFromParent();
  }
  items_.clear();
  runs_ = std::move(runs);
  Lines lines{*this, width, lineGap, align};
  char32_t before = 0;
  float high = 0;
  for (std::size_t r = 0; r < runs_.size(); ++r) {
    TextRun& run = runs_[r];
    if (run.node) {
      const Rect box = run.node->getBoundingBox();
      lines.add({r, {}, addChild(std::move(run.node)), {0, 0, box.width, box.height}});
      before = 0;
      continue;
    }
    high = lineHeight(run.font);
    for (std::size_t at = 0; at < run.text.size();) {
      if (run.text[at] == '\n') {
        lines.end(high);
        ++at, before = 0;
        continue;
      }
      std::size_t behind = at;
      const char32_t start = nextCharacter(run.text, behind);
      // `before` is kept from run to run, so a comma in another style still clings to the word
      // ahead of it.
      const Stretch piece = lines.stretch(run, at, before != 0 && !mayBreak(before, start));
      const std::string_view text = std::string_view(run.text).substr(at, piece.end - at);
      lines.add({r, text, {}, {0, 0, piece.width, high}}, piece.hangs);
      while (at < piece.end) before = nextCharacter(run.text, at);
    }
  }
  lines.finish(high);
}

std::string RichText::plainText() const {
  std::string text;
  for (const TextRun& run : runs_) text += run.text;
  return text;
}

const std::string* RichText::linkAt(Vec2 own) const {
  const Item* nearest = nullptr;
  for (const Item& item : items_) {
    if (runs_[item.run].link.empty()) continue;
    const Rect& p = item.place;
    if (p.contains(own)) return &runs_[item.run].link;
    // The search goes on, because a later link may hold the point itself. Of several that have it
    // only in their margin of 6, the last counts.
    if (Rect{p.x - 6, p.y - 6, p.width + 12, p.height + 12}.contains(own)) nearest = &item;
  }
  return nearest ? &runs_[nearest->run].link : nullptr;
}

void RichText::onLink(std::function<void(const std::string&)> work) {
  const bool listening = linkWork_ != nullptr;
  linkWork_ = std::move(work);
  if (listening) return;
  onTouch({.began = [this](const Touch& touch) { return linkAt(convertToNodeSpace(touch.start)) != nullptr; },
           .ended =
               [this](const Touch& touch) {
                 const std::string* link = linkAt(convertToNodeSpace(touch.location));
                 if (!link || !linkWork_) return;
                 const auto work = linkWork_;  // the handler may replace the text and itself
                 // The link is copied too, as it lies in runs_, which a call of setRuns() by the
                 // handler would replace.
                 work(std::string(*link));
               },
           .cancelled = [](const Touch&) {},
           .meaning =
               [this](Vec2 at) {
                 const std::string* link = linkAt(convertToNodeSpace(at));
                 return Meaning{.caption = link ? *link : ""};
               }});
}

void RichText::draw(Painter& painter) {
  for (Item& item : items_) {
    const TextRun& run = runs_[item.run];
    const Rect& at = item.place;
    if (item.node || !painter.sees(at)) continue;
    if (!item.picture) {
      item.picture = textPicture(item.text, run.font);
      if (run.outline) item.outline = textPicture(item.text, run.font, run.outline);
    }
    if (item.outline) {
      const float rim = static_cast<float>(run.outline);
      drawText(painter, item.outline, {at.x - rim, at.y - rim}, run.outlineColor);
    }
    if (run.colorBelow && item.picture) {
      const Vec2 low = onWholePixel(painter, {at.x, at.y});
      const Size size = item.picture->size;
      const Vec2 high = low + Vec2{size.width, size.height};
      const Corner a{low, {0, 0}, *run.colorBelow}, b{{high.x, low.y}, {size.width, 0}, *run.colorBelow},
          c{high, {size.width, size.height}, run.color}, d{{low.x, high.y}, {0, size.height}, run.color};
      // The two triangles share the diagonal from a to c. Both lower corners have one colour and
      // both upper ones the other, so it changes with height alone.
      const Corner corners[] = {a, b, c, a, c, d};
      painter.triangles(item.picture, corners);
    } else {
      drawText(painter, item.picture, {at.x, at.y}, run.color);
    }
    if (run.underline) painter.fill({at.x, at.y + 1, at.width, 1}, run.color);
  }
}

}  // namespace engine
