#include "engine/rich_text.h"

#include "engine/painter.h"

namespace engine {

// Collects the items of a line and puts them in their place when it ends.
struct RichText::Lines {
  RichText& owner;
  float width, gap;
  Align align;
  std::size_t first = 0;  // item of the current line
  float used = 0, widest = 0, bottom = 0;
  std::vector<std::pair<std::size_t, float>> ends;  // behind the last item of each line, its width

  /// Punctuation that belongs to the text before it may hang over the edge.
  void add(Item item, bool hangs = false) {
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
    if (first < owner.items_.size() || ends.empty()) end(emptyHeight);
    const Size size = {width > 0 ? width : widest, -bottom};
    owner.setContentSize(size);
    std::size_t item = 0;
    for (const auto& [cut, wide] : ends) {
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
      lines.add({r, nullptr, nullptr, addChild(std::move(run.node)), {0, 0, box.width, box.height}});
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
      const bool glued = before != 0 && !mayBreak(before, nextCharacter(run.text, behind));
      if (before == 0) nextCharacter(run.text, behind);
      std::size_t end = pieceEnd(run.text, at);
      const auto wide = [&](std::size_t from, std::size_t to) {
        return textWidth(std::string_view(run.text).substr(from, to - from), run.font);
      };
      float length = wide(at, end);
      const bool hangs = glued && length <= static_cast<float>(run.font.size);
      if (width > 0 && lines.used > 0 && lines.used + length > width && !hangs) lines.end(high);
      // What fits is joined into one picture; a word longer than the line is cut.
      while (end < run.text.size() && run.text[end] != '\n') {
        const std::size_t next = pieceEnd(run.text, end);
        const float more = wide(end, next);
        if (width > 0 && lines.used + length + more > width) break;
        length += more, end = next;
      }
      if (width > 0 && length > width) {
        end = at + std::max(behind - at,
                            fittingText(std::string_view(run.text).substr(at, end - at), run.font, width));
        length = wide(at, end);
      }
      const std::string_view piece = std::string_view(run.text).substr(at, end - at);
      lines.add({r,
                 textPicture(piece, run.font),
                 run.outline ? textPicture(piece, run.font, run.outline) : nullptr,
                 {},
                 {0, 0, length, high}},
                hangs);
      at = end;
      for (std::size_t last = at - piece.size(); last < at;) before = nextCharacter(run.text, last);
    }
  }
  lines.finish(high);
}

const std::string* RichText::linkAt(Vec2 own) const {
  const Item* nearest = nullptr;
  for (const Item& item : items_) {
    if (runs_[item.run].link.empty()) continue;
    const Rect& p = item.place;
    if (p.contains(own)) return &runs_[item.run].link;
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
                 work(std::string(*link));
               },
           .cancelled = [](const Touch&) {}});
}

void RichText::draw(Painter& painter) {
  for (const Item& item : items_) {
    const TextRun& run = runs_[item.run];
    const Rect& at = item.place;
    if (item.outline) {
      const float rim = static_cast<float>(run.outline);
      drawText(painter, item.outline, {at.x - rim, at.y - rim}, run.outlineColor);
    }
    if (run.colorBelow && item.text) {
      const Vec2 low = onWholePixel(painter, {at.x, at.y});
      const Size size = item.text->size;
      const Vec2 high = low + Vec2{size.width, size.height};
      const Corner a{low, {0, 0}, *run.colorBelow}, b{{high.x, low.y}, {size.width, 0}, *run.colorBelow},
          c{high, {size.width, size.height}, run.color}, d{{low.x, high.y}, {0, size.height}, run.color};
      const Corner corners[] = {a, b, c, a, c, d};
      painter.triangles(item.text, corners);
    } else {
      drawText(painter, item.text, {at.x, at.y}, run.color);
    }
    if (run.underline && !item.node) painter.fill({at.x, at.y + 1, at.width, 1}, run.color);
  }
}

}  // namespace engine
