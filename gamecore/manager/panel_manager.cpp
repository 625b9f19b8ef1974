/*
 * Draws feature windows in the order they were pushed and lets them be found, popped or closed
 * together. One vector holds them from bottom to top; an entry's reference turns null once its
 * window is gone, and tidy drops such entries and renumbers the rest. Pushing and popping both
 * pass through tidy, so the drawing order follows the place in the vector. Windows opened by name
 * take the same road, with a map that remembers which one is open.
 */
#include "gamecore/manager/panel_manager.h"

#include <cxxabi.h>

#include <map>
#include <stdexcept>

#include "engine/canvas.h"
#include "gamecore/config/tables/voice_panel.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/layer_manager.h"

using engine::Own;
using engine::Ref;

std::string StackView::stackTag() const {
  if (!viewName.empty()) return viewName;
  int failed = 0;
  // The demangled text is allocated with malloc, hence std::free. On failure it is null and the
  // raw type name serves as the tag.
  const std::unique_ptr<char, decltype(&std::free)> name(
      abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, &failed), std::free);
  return name ? name.get() : typeid(*this).name();
}

namespace PanelManager {
namespace {

constexpr int firstOrder = 100;

struct Entry {
  Ref<StackView> view;
  std::string tag;
};
std::vector<Entry> stack;

/// Closes the gaps, so that orders stay contiguous. Windows that removed themselves count as popped.
void tidy() {
  std::erase_if(stack, [](const Entry& entry) {
    if (!entry.view)
      Log::debug("window", "刚刚打开的界面{}通过pushView加入，但是通过其他途径已经移除了", entry.tag);
    return !entry.view;
  });
  int order = firstOrder;
  // The first window gets 101. Of three at 101, 102 and 103, losing the middle one moves the last
  // to 102.
  for (const Entry& entry : stack) entry.view->setLocalZOrder(++order);
}

void closeAllBut(bool (*stays)(const StackView&)) {
  // The loop below walks this copy, and the stack is shortened before it: removing a window may
  // run code that pushes or pops others.
  const auto all = stack;
  std::erase_if(stack, [&](const Entry& entry) { return !entry.view || !stays(*entry.view); });
  for (const Entry& entry : all)
    if (entry.view && !stays(*entry.view)) entry.view->removeFromParent();
  tidy();
  cleared.emit();
}

void playOpeningVoice(const StackView& view) {
  const auto* voice = view.openClassName.empty() ? nullptr : gameconfig::voicePanel[view.openClassName];
  if (voice && !voice->open_voice.empty())
    GameMusicManager::playEffect(fmt::format("sounds/{}", voice->open_voice));
}

struct NamedView {
  MakeView make;
  Ref<StackView> open;
};
std::map<std::string, NamedView, std::less<>> namedViews;

NamedView& named(std::string_view name) {
  const auto found = namedViews.find(name);
  if (found == namedViews.end()) throw std::invalid_argument("没有这个界面！");
  return found->second;
}

}  // namespace

Ref<StackView> pushView(Own<StackView> pushed, const Push& how) {
  const engine::Size screen = engine::canvas::size();
  const float scale = LayerManager::windowScale;
  pushed->setAnchorUsed(true);
  pushed->setAnchorPoint({0.5f, 0.5f});
  // Positions count in units of the scaled window layer: a screen 1280 wide at scale 0.8 has its
  // middle at x = 800.
  pushed->setPosition(
      how.position.value_or(engine::Vec2{screen.width / 2 / scale, screen.height / 2 / scale}));
  const std::string tag = pushed->stackTag();
  playOpeningVoice(*pushed);
  const auto view = LayerManager::windowLayer->addChild(std::move(pushed), getNextOrder());
  if (!view) return view;  // it removed itself while it came up
  if (!how.isGuide) view->setGuideObject();
  view->sortBlackLayerByOrder();
  stack.push_back({view, tag});
  return view;
}

void popView(const Ref<StackView>& view) {
  if (!view) return;
  if (std::erase_if(stack, [&](const Entry& one) { return one.view == view; }) == 0)
    Log::debug("window", "{}界面，没有用pushView添加，但是使用了popview进行移除", view->stackTag());
  view->removeFromParent();
  tidy();
}

void clearView() {
  // A cross cast: the window needs LastingView as a public base, or it is closed like the others.
  closeAllBut([](const StackView& view) { return dynamic_cast<const LastingView*>(&view) != nullptr; });
}

void closeAll() {
  closeAllBut([](const StackView&) { return false; });
}

// Tidying first makes the size count live windows alone, so two of them give 103. Nothing is
// reserved: without a push, the next call returns the same number.
int getNextOrder() {
  tidy();
  return firstOrder + static_cast<int>(stack.size()) + 1;
}

bool isViewExist(std::string_view stackTag) {
  return std::any_of(stack.begin(), stack.end(),
                     [&](auto& entry) { return entry.view && entry.tag == stackTag; });
}
bool isViewExist(int nodeTag) {
  return std::any_of(stack.begin(), stack.end(),
                     [&](auto& entry) { return entry.view && entry.view->getTag() == nodeTag; });
}

void addNamedView(std::string name, MakeView make) { namedViews[std::move(name)].make = std::move(make); }

Ref<StackView> showView(std::string_view name, const std::any& argument) {
  NamedView& wanted = named(name);
  // An unknown name has thrown by now, so nothing is closed for it. The old window is forgotten
  // before it is removed.
  popView(std::exchange(wanted.open, nullptr));
  return wanted.open = pushView(wanted.make(argument));
}

void closeView(std::string_view name) { popView(std::exchange(named(name).open, nullptr)); }

}  // namespace PanelManager
