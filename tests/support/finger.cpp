/*
 * Turns what is visible into points to touch, and touches them. A Finder gives each entry a point,
 * a kind and a name, and use taps or drags it. closesByTouch joins this with openWindows: before
 * each touch it searches the front window anew, and it remembers which names it has tried there.
 * Names therefore have to stay the same between searches, so the digits of labels and the motion
 * of animated buttons are kept out of them.
 */
#include "tests/support/finger.h"

#include <set>

#include "engine/rich_text.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"
#include "tests/support/player.h"

namespace {

template <class Kind>
Kind* above(const Node& node) {
  for (Node* at = node.getParent(); at; at = at->getParent())
    if (auto* found = dynamic_cast<Kind*>(at)) return found;
  return nullptr;
}

/// Without digits, which are amounts and times.
std::string wordsOf(Node& node) {
  const std::vector<std::string> texts = player::reads(node);
  // The last text read stands for the whole node: "Lv 12" becomes "Lv", and a node without text
  // gives an empty string.
  std::string words = texts.empty() ? "" : texts.back();
  std::erase_if(words, [](char c) { return (c >= '0' && c <= '9') || c == ' ' || c == '\n'; });
  return words;
}

/// Dialogs are all of one class.
std::string ownerOf(const Node& node) {
  if (const auto* dialog = above<ui::AlertView>(node)) return wordsOf(*dialog->getDesLabel());
  const auto* view = above<StackView>(node);
  return view ? view->stackTag() : "";
}

std::string placeOf(Vec2 at) { return fmt::format("({:.0f}, {:.0f})", at.x, at.y); }

class Finder {
 public:
  std::vector<Touchable> found;

  void lookAt(const player::Seen& seen) {
    Node& node = *seen.node;
    open_ = seen.open;
    const Vec2 middle = player::boundsOf(node).center();
    if (auto* text = dynamic_cast<engine::RichText*>(&node)) return addLinks(*text);
    if (auto* list = dynamic_cast<ui::ScrollView*>(&node)) return addList(*list, middle);
    const auto* button = dynamic_cast<ui::Button*>(&node);
    if (!button) return add(node, middle, "", placeOf(middle));
    if (!button->isUsable()) return;
    // Buttons that stand apart are each of their own kind, even if one loop made them.
    const std::string words = wordsOf(node);
    // Inside a drag node, buttons with equal words and the same type of click work share a kind;
    // their place goes only into the name.
    const bool isRepeated = above<ui::DragNode>(node) && !words.empty();
    // While an action runs, the parent's origin replaces the moving middle in the name, but the
    // touch still goes to the middle.
    const Vec2 rest = node.hasActions() ? node.getParent()->convertToWorldSpace({}) : middle;  // icons bob
    const std::string name = words + placeOf(rest);
    add(node, middle, button->clickWork().target_type().name() + (isRepeated ? words : name), name);
  }

 private:
  void add(Node& node, Vec2 at, const std::string& trait, std::string name, bool scrolls = false) {
    if (open_.contains(at))
      found.push_back(
          {refTo(node), at, ownerOf(node) + typeid(node).name() + trait, std::move(name), scrolls});
  }

  void addLinks(engine::RichText& text) {
    constexpr float step = 12;
    std::set<std::string> known;
    const Size size = text.getContentSize();
    // Probes a grid of 12 units, beginning at 6. The first point that hits a link becomes its
    // touch point, and later hits on the same link are ignored. A link "goto_12" would get the
    // kind "goto".
    for (float y = step / 2; y < size.height; y += step)
      for (float x = step / 2; x < size.width; x += step)
        if (const std::string* link = text.linkAt({x, y}); link && known.insert(*link).second)
          add(text, text.convertToWorldSpace({x, y}), link->substr(0, link->find_first_of("_=")), *link);
  }

  void addList(ui::ScrollView& list, Vec2 middle) {
    const std::string place = placeOf(middle);
    if (auto* table = dynamic_cast<ui::TableView*>(&list))
      for (const Ref<>& cell : table->getCurShowItems()) {
        const Vec2 at = player::boundsOf(*cell).center();
        add(*cell, at, "row" + place, wordsOf(*cell) + placeOf(at));
      }
    const Size all = list.content() ? list.content()->getContentSize() : Size{}, view = list.getContentSize();
    // With content of 900 in a view of 600 the end lies at 300: offset 298 still gives a scroll
    // entry, 299.5 does not. The offset is part of the name, so a list that has moved counts as
    // untried.
    if (list.offset() + 1 < (list.dir() == ui::Dir::VER ? all.height - view.height : all.width - view.width))
      add(list, middle, "scroll" + place, fmt::format("scroll {} from {:.0f}", place, list.offset()), true);
  }

  engine::Rect open_;
};

bool isCloseButton(const Touchable& thing) {
  if (!dynamic_cast<ui::Button*>(thing.node.get())) return false;
  for (const Layout::Placed& placed : Layout::allPlaced())
    if (placed.node == thing.node && placed.key.starts_with("close")) return true;
  return std::ranges::any_of(player::look(*thing.node), [](const player::Seen& seen) {
    const auto* sprite = dynamic_cast<const Sprite*>(seen.node);
    return sprite &&
           std::ranges::any_of(
               std::array{"#common/tipsClose.png", "#common/close1.png", "#common/close3.png"},
               [sprite](const char* name) { return sprite->getPicture() == engine::picture(name); });
  });
}

}  // namespace

std::vector<Touchable> touchables(Node& from) {
  Finder finder;
  const auto lookThrough = [&finder](Node& part) {
    for (const player::Seen& seen : player::look(part))
      if (engine::Stage::hearsTouches(*seen.node)) finder.lookAt(seen);
  };
  using namespace LayerManager;
  if (&from == &engine::Stage::root())
    for (const auto& layer : {alertLayer, topLayer, windowLayer, uiLayer}) lookThrough(*layer);
  else
    lookThrough(from);
  return std::move(finder.found);
}

void use(const Touchable& thing) {
  if (!thing.scrolls) return player::tap(thing.at);
  const engine::Rect view = player::boundsOf(*thing.node);
  const bool upright = static_cast<ui::DragNode&>(*thing.node).dir() == ui::Dir::VER;
  // In an upright view 400 high the finger goes from 180 under the middle's y to 180 over it; in a
  // sideways one it goes from right to left. The cast relies on scrolls being set by addList
  // alone, for a ScrollView.
  const Vec2 half = upright ? Vec2{0, view.height * 0.45f} : Vec2{-view.width * 0.45f, 0};
  player::drags(thing.at - half, thing.at + half);
}

std::vector<Ref<StackView>> openWindows() {
  std::vector<Ref<StackView>> windows;
  for (const auto& layer : {LayerManager::windowLayer, LayerManager::fullLayer, LayerManager::alertLayer}) {
    const auto first = std::ssize(windows);
    for (std::size_t i = 0; i < layer->getChildrenCount(); ++i)
      if (auto* view = dynamic_cast<StackView*>(&layer->childAt(i)); view && view->isVisible())
        windows.push_back(refTo(*view));
    // Sorts only this layer's part, back to front; the reversal at the end then puts the alert
    // layer first. Children A, B, C with orders 2, 1, 1 become B, C, A and finally A, C, B, so the
    // later of two equals is in front.
    std::ranges::stable_sort(windows.begin() + first, windows.end(), {},
                             [](const auto& view) { return view->getLocalZOrder(); });
  }
  std::ranges::reverse(windows);
  return windows;
}

bool closesByTouch(WholeClient& game, const Ref<StackView>& window) {
  const std::vector<Ref<StackView>> before = openWindows();
  std::set<std::pair<const Node*, std::string>> tried;
  while (window && window->isShown() && tried.size() < 40 && !openWindows().empty()) {
    const Ref<StackView> front = openWindows().front();
    std::vector<Touchable> ways = touchables(*front);
    const auto others = std::ranges::stable_partition(ways, isCloseButton);
    // A dialog that was already open at the start keeps its close buttons; one that came up during
    // the touches loses them, or it would be dismissed instead of answered.
    if (dynamic_cast<ui::AlertView*>(front.get()) && std::ranges::count(before, front) == 0)
      ways.erase(ways.begin(), others.begin());  // it asks whether to close; its last button says yes
    else
      ways.insert(others.begin(), {{.at = {1274, 300}, .name = "right"}, {.at = {6, 100}, .name = "left"}});
    // The search also does the bookkeeping: emplace succeeds only for a name not yet tried on this
    // window, and find_if stops there, so one new way is recorded per round.
    const auto next = std::ranges::find_if(
        ways, [&](const Touchable& way) { return tried.emplace(front.get(), way.name).second; });
    if (next == ways.end()) return false;
    use(*next);
    for (int moment = 0; moment < 8 && front; ++moment) game.pass(0.1);  // some slide out
  }
  game.pass(window ? 0.5 : 0);  // the server may have the last word
  return !window || !window->isShown();
}
