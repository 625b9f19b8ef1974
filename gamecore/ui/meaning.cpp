#include "gamecore/ui/meaning.h"

#include "engine/edit_box.h"
#include "engine/rich_text.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/ui/animated_sprite.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/table_view.h"

namespace ui {
namespace {

using engine::Meaning;

constexpr std::string_view kDigits[] = {"0",  "1",  "2",  "3",  "4",  "5",  "6",  "7",  "8",  "9", ".",
                                        "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};

/// "剩余0:59" and "剩余0:58" say the same, and so do "强化+5" and "强化+6".
std::string withoutNumbers(std::string_view text) {
  std::string rest;
  while (!text.empty()) {
    const auto digit = std::ranges::find_if(kDigits, [&](auto one) { return text.starts_with(one); });
    if (digit == std::end(kDigits)) rest += text.front();
    text.remove_prefix(digit == std::end(kDigits) ? 1 : digit->size());
  }
  return rest;
}

/// Reads what tells an entry from others: its texts and pictures, but mostly not its buttons and never a
/// background.
class Reader {
 public:
  enum Without { buttons = 1, lists = 2 };

  explicit Reader(Meaning& into) : into_(into) {}
  /// An entry without words is known by its pictures, which in others may show a state.
  ~Reader() {
    if (into_.words.empty()) into_.words = std::move(pictures_);
    std::ranges::sort(into_.words);
  }

  void read(const Node& node, int without = buttons) {
    if (!node.isVisible()) return;
    if ((without & buttons) && dynamic_cast<const Button*>(&node)) return;
    if ((without & lists) && dynamic_cast<const DragNode*>(&node)) return;
    // The press that ends a text input changes the box, whose hint may come back.
    if (dynamic_cast<const engine::EditBox*>(&node)) return;
    if (const auto* label = dynamic_cast<const engine::Label*>(&node))
      readText(label->getString());
    else if (const auto* rich = dynamic_cast<const engine::RichText*>(&node))
      readText(rich->plainText());
    else if (const auto* digits = dynamic_cast<const engine::AtlasLabel*>(&node))
      readText(digits->getString());
    else if (const auto* moving = dynamic_cast<const AnimatedSprite*>(&node);
             moving && !moving->pictures.empty())
      readPicture(moving->pictures.front());
    else if (const auto* sprite = dynamic_cast<const Sprite*>(&node);
             sprite && !dynamic_cast<const Sprite9*>(sprite))
      readPicture(sprite->getPicture());
    for (std::size_t i = 0; i < node.getChildrenCount(); ++i) read(node.childAt(i), without);
  }

  void readText(const std::string& text) {
    if (std::string words = withoutNumbers(text); !words.empty()) into_.words.push_back(std::move(words));
  }

 private:
  void readPicture(const engine::PictureRef& picture) {
    pictures_.push_back(fmt::format("{}", fmt::ptr(picture.get())));
  }

  Meaning& into_;
  std::vector<std::string> pictures_;
};

bool isAlike(const Node& a, const Node& b) {
  return &a != &b && a.isVisible() && b.isVisible() && a.getContentSize() == b.getContentSize() &&
         a.getContentSize().width > 0 && b.getChildrenCount() > 0;
}

/// Of the screen's layers the one that it hangs in.
const Node* layerOf(const Node& node) {
  const Node* screen = LayerManager::uiLayer ? LayerManager::uiLayer->getParent() : nullptr;
  const Node* at = &node;
  while (at->getParent() && at->getParent() != screen) at = at->getParent();
  return at;
}

/// The card, row or place that the widget stands in, among others of its size; else its page or window.
const Node* entryOf(const Node& widget) {
  const Node *card = nullptr, *layer = layerOf(widget);
  // Those of the main screen are no pages: they tell of whatever happens, and their buttons stay the same.
  const bool mayBePage = layer != LayerManager::uiLayer.get();
  for (const Node* node = widget.getParent(); node && node != layer; node = node->getParent()) {
    const Node& parent = *node->getParent();
    const auto* list = dynamic_cast<const TableView*>(parent.getParent());
    if (list) return card && dynamic_cast<const GridView*>(list) ? card : node;
    if (dynamic_cast<const StackView*>(node)) return card || !mayBePage ? card : node;
    for (std::size_t i = 0; !card && i < parent.getChildrenCount(); ++i)
      if (isAlike(*node, parent.childAt(i))) card = node;
  }
  return card;
}

}  // namespace

Meaning meaningOfEntry(const Node& entry) {
  Meaning meaning;
  // What a page says beside its lists, such as the name of what is chosen.
  const bool isPage = dynamic_cast<const StackView*>(&entry);
  Reader(meaning).read(entry, isPage ? Reader::buttons | Reader::lists : Reader::buttons);
  if (meaning.words.empty() && !isPage) Reader(meaning).read(entry, 0);  // a menu of buttons
  return meaning;
}

Meaning meaningOf(const Node& widget, std::string_view caption) {
  const Node* entry = entryOf(widget);
  Meaning meaning = entry ? meaningOfEntry(*entry) : Meaning{};
  meaning.caption = withoutNumbers(caption);
  return meaning;
}

}  // namespace ui
