#include "gamecore/ui/meaning.h"

#include "engine/rich_text.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/ui/animated_sprite.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/table_view.h"

namespace ui {
namespace {

using engine::Meaning;

bool isDigit(char sign) { return sign >= '0' && sign <= '9'; }

/// "确定(9)" and "确定(8)" say the same, and so do "剩余0:59" and "剩余0:58".
std::string withoutSeconds(std::string_view text) {
  std::string rest;
  for (std::size_t at = 0; at < text.size();) {
    std::size_t end = at;
    while (end < text.size() && isDigit(text[end])) ++end;
    if (end == at) {
      rest += text[at++];
      continue;
    }
    const std::string_view before = text.substr(0, at), after = text.substr(end);
    const auto any = [](auto test, auto... signs) { return (test(std::string_view(signs)) || ...); };
    const auto follows = [&](std::string_view sign) { return after.starts_with(sign); };
    const auto leads = [&](std::string_view sign) { return before.ends_with(sign); };
    const bool counts = any(follows, "秒", "s", "S", ":", "：") || any(leads, ":") ||
                        (any(leads, "(", "（") && any(follows, ")", "）"));
    if (!counts) rest += text.substr(at, end - at);
    at = end;
  }
  return rest;
}

enum Without { buttons = 1, lists = 2 };

/// What tells an entry from others: its texts and pictures, but mostly not its buttons and never a
/// background.
void collect(const Node& node, Meaning::Entry& into, int without = buttons) {
  if (!node.isVisible()) return;
  if ((without & buttons) && dynamic_cast<const Button*>(&node)) return;
  if ((without & lists) && dynamic_cast<const DragNode*>(&node)) return;
  if (const auto* label = dynamic_cast<const engine::Label*>(&node))
    into.push_back(withoutSeconds(label->getString()));
  else if (const auto* rich = dynamic_cast<const engine::RichText*>(&node))
    into.push_back(withoutSeconds(rich->plainText()));
  else if (const auto* digits = dynamic_cast<const engine::AtlasLabel*>(&node))
    into.push_back(digits->getString());
  else if (const auto* moving = dynamic_cast<const AnimatedSprite*>(&node);
           moving && !moving->pictures.empty())
    into.push_back(fmt::format("#{}", fmt::ptr(moving->pictures.front().get())));
  else if (const auto* sprite = dynamic_cast<const Sprite*>(&node);
           sprite && !dynamic_cast<const Sprite9*>(sprite))
    into.push_back(fmt::format("#{}", fmt::ptr(sprite->getPicture().get())));
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) collect(node.childAt(i), into, without);
}

bool isAlike(const Node& a, const Node& b) {
  return &a != &b && a.isVisible() && b.isVisible() && a.getContentSize() == b.getContentSize() &&
         a.getContentSize().width > 0 && b.getChildrenCount() > 0;
}

/// The card, row or place that the widget stands in, among others of its size; else its page or window.
const Node* entryOf(const Node& widget) {
  const Node* card = nullptr;
  for (const Node* node = widget.getParent(); node && node->getParent(); node = node->getParent()) {
    const Node& parent = *node->getParent();
    const auto* list = dynamic_cast<const TableView*>(parent.getParent());
    if (list) return card && dynamic_cast<const GridView*>(list) ? card : node;
    if (dynamic_cast<const StackView*>(node)) return card ? card : node;
    for (std::size_t i = 0; !card && i < parent.getChildrenCount(); ++i)
      if (isAlike(*node, parent.childAt(i))) card = node;
  }
  return card;
}

}  // namespace

Meaning meaningOfEntry(const Node& entry) {
  Meaning meaning;
  // What a page says beside its lists, such as the name of what is chosen.
  if (dynamic_cast<const StackView*>(&entry)) {
    collect(entry, meaning.entries.emplace_back(), buttons | lists);
    return meaning;
  }
  const Node& parent = *entry.getParent();
  const auto addAll = [&](const Node& row) {
    for (std::size_t i = 0; i < row.getChildrenCount(); ++i) {
      const Node& one = row.childAt(i);
      if (&one == &entry) meaning.touched = meaning.entries.size();
      if (&one == &entry || isAlike(entry, one)) collect(one, meaning.entries.emplace_back());
    }
  };
  // An entry of a grid may move to another row.
  const Node* rows = parent.getParent();
  if (rows && dynamic_cast<const GridView*>(rows->getParent()))
    for (std::size_t i = 0; i < rows->getChildrenCount(); ++i) addAll(rows->childAt(i));
  else
    addAll(parent);
  const auto* list = dynamic_cast<const TableView*>(parent.getParent());
  meaning.count = list ? list->count() : static_cast<int>(meaning.entries.size());
  return meaning;
}

Meaning meaningOf(const Node& widget, std::string_view caption) {
  const Node* entry = entryOf(widget);
  Meaning meaning = entry ? meaningOfEntry(*entry) : Meaning{};
  meaning.caption = withoutSeconds(caption);
  return meaning;
}

Meaning::Entry lookOf(const Node& entry) {
  Meaning::Entry look;
  collect(entry, look);
  if (look.empty()) collect(entry, look, 0);  // a menu of buttons
  return look;
}

}  // namespace ui
