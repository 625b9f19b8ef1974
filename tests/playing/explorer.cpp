/*
 * Searches the game's screens breadth first through a queue, checking prices, logged errors and
 * closing along the way. explore notes the starting place and drains the queue; touchAll tries
 * what a screen holds, and lookAround records windows and queues new finds. Between touches
 * closeAllBut and returnTo restore the screen. Claims, vain touches, closed windows and routes
 * last as long as the explorer, so a later explore skips what an earlier one has covered.
 */
#include "tests/playing/explorer.h"

#include <ranges>

#include "gamecore/common/travel_events.h"
#include "gamecore/common/window_list.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "practice/rules.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"
#include "tests/support/purse.h"

namespace {

// A screen reached by five touches still has its windows recorded, but nothing on it is queued.
// The caller's `first` isn't counted.
constexpr std::size_t kLongestRoute = 5;
constexpr int kPatience = 2;  // things of one kind that may bring nothing new before the rest are left out

/// These would end the game, or run the developers' commands.
bool isForbidden(const Touchable& thing) {
  return std::ranges::any_of(std::array{"返回登录", "切换角色", "退出游戏", "CmdView"},
                             [&](const char* word) { return thing.kind.find(word) != std::string::npos; });
}

/// What is spent without its amount on the screen: these repeat a step whose price stands beside them, make
/// stones of stones, or are a developer's.
bool mayHidePrice(const Touchable& thing) {
  return std::ranges::any_of(std::array{"一键强化", "一键注灵", "自动", "一键合成", "买个"},
                             [&](const char* word) { return thing.name.starts_with(word); });
}

std::vector<Touchable> inFront() {
  const auto windows = openWindows();
  return touchables(windows.empty() ? engine::Stage::root() : *windows.front());
}

/// Where a price may stand: in the windows, or on the main screen when none is open.
std::vector<std::string> offers() {
  // The fallback depends on the texts and not on the windows, so windows without any text also
  // lead to the main screen.
  std::vector<std::string> texts;
  for (const auto& window : openWindows())
    std::ranges::move(player::reads(*window), std::back_inserter(texts));
  return texts.empty() ? player::reads() : texts;
}

// Position and node are ignored, so a thing is still recognized after its list was rebuilt or
// moved.
bool isSame(const Touchable& one, const Touchable& other) {
  return one.name == other.name && one.kind == other.kind;
}

/// A list may have been made anew since.
std::optional<Touchable> again(const Touchable& old, const std::vector<Touchable>& now) {
  const auto found = std::ranges::find_if(now, [&](auto& thing) { return isSame(thing, old); });
  return found == now.end() ? std::nullopt : std::optional(*found);
}

}  // namespace

void Explorer::explore(const std::string& name, const std::function<void()>& first) {
  name_ = name, first_ = first;
  // Noted before first_ runs, since that touch may itself move the player.
  map_ = GameGlobal.map.mapId, cell_ = ElementsManager::getMyPlayer().lastCell;
  first_();
  lookAround({});
  closeAllBut({}, {});
  // touchAll appends to the queue while holding a reference to its front. A deque keeps that
  // reference valid on push_back, and the screen is removed only afterwards.
  for (; !screens_.empty(); screens_.pop_front()) touchAll(screens_.front());
  closeAllBut({}, {});
}

void Explorer::touchAll(const Screen& screen) {
  std::vector<Touchable> things;  // empty: the screen must be brought back
  bool hasReentered = false;
  for (const Touchable& wanted : screen.untouched) {
    if (hasAllGoals()) return;
    // The count is never reset: after two vain touches of a kind, the third is skipped, even on
    // another screen.
    if (inVain_[wanted.kind] >= kPatience) continue;
    Route route = screen.route;
    route.push_back(wanted);
    setActivity(describe(route));
    if (things.empty()) returnTo(screen.route), things = inFront();
    // Entering again is tried once per screen; the flag is set only when something is missing.
    if (!again(wanted, things) && !std::exchange(hasReentered, true))
      reenter(), returnTo(screen.route), things = inFront();
    const std::optional<Touchable> thing = again(wanted, things);
    if (!thing) continue;

    const auto windows = openWindows();
    // Counts kinds and windows. With 12 kinds and 3 windows it is 15, and a new name of a known
    // kind leaves it there, so that touch was in vain.
    const std::size_t known = claimed_.size() + routes_.size();
    // Purse and texts are taken before the touch, because a price must be visible beforehand.
    const Purse purse(game_.onServer());
    const std::vector<std::string> texts = offers();
    touch(*thing);
    if (!mayHidePrice(*thing))
      for (const std::string& price : unshownPrices(purse, Purse(game_.onServer()), texts))
        faults_.push_back(fmt::format("{}: {} spent, a price that wasn't shown", describe(route), price));
    if (!GameGlobal.alreadyEnterGame) throw std::runtime_error(describe(route) + " has ended the game");
    lookAround(route);
    if (claimed_.size() + routes_.size() == known) ++inVain_[wanted.kind];

    // Has to be worked out before closeAllBut removes the evidence.
    const bool staysOnMainScreen = windows.empty() && openWindows().empty() && !hasLeft();
    closeAllBut(windows, route);
    if (std::vector<Touchable> now = inFront(); !hasLeft() && std::ranges::equal(now, things, isSame)) {
      things = std::move(now);
    } else {
      // What folds or unfolds a part of the main screen is undone by a second touch.
      if (staysOnMainScreen && thing->node) touch({.at = player::boundsOf(*thing->node).center()});
      things.clear();
    }
    for (const std::string& error : log_.takeErrors()) faults_.push_back(describe(route) + ": " + error);
  }
}

void Explorer::touch(const Touchable& thing) {
  use(thing);
  game_.pass(0.35);
  game_.forgetSent();
}

void Explorer::lookAround(const Route& route) {
  // try_emplace keeps the first route found for a window.
  for (const ListedWindow& window : allWindows)
    if (window.view() && window.view()->isShown())
      routes_.try_emplace(std::string(window.event->name()), describe(route));
  if (route.size() == kLongestRoute) return;
  Screen screen{route, {}};
  // A name and kind seen anywhere before is not queued again, and forbidden things are never
  // claimed.
  for (const Touchable& thing : inFront())
    if (!isForbidden(thing) && claimed_[thing.kind].insert(thing.name).second)
      screen.untouched.push_back(thing);
  if (!screen.untouched.empty()) screens_.push_back(std::move(screen));
}

void Explorer::closeAllBut(const std::vector<Ref<StackView>>& windows, const Route& route) {
  for (const Ref<StackView>& window : openWindows()) {
    if (!window || std::ranges::count(windows, window) > 0) continue;
    // The tag is inserted first, so closing by touch is tried once per tag; afterwards popView is
    // enough.
    if (const std::string name = window->stackTag();
        closed_.insert(name).second && !closesByTouch(game_, window))
      faults_.push_back(fmt::format("{}: no touch closes {}", describe(route), name));
    PanelManager::popView(window);
  }
}

void Explorer::returnTo(const Route& route) {
  closeAllBut({}, route);
  if (hasLeft()) reenter();
  first_();
  // A menu of the main screen may still be unfolded.
  const bool skipsFirst = route.size() > 1 && again(route[1], inFront());
  for (const Touchable& step : route | std::views::drop(skipsFirst ? 1 : 0))
    if (const auto thing = again(step, inFront())) touch(*thing);
}

void Explorer::reenter() {
  // Automatic fighting is stopped first, since it could carry the player off the cell again.
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  SkillModule::clear_mapMove();
  SkillModule::forceWay();
  practice::sendTo(game_.onServer(), map_, cell_);
  game_.pass(0.6);
  closeAllBut({}, {});
}

bool Explorer::hasAllGoals() const {
  // Without goals all_of would be true and end the search at once.
  return !goals_.empty() &&
         std::ranges::all_of(goals_, [this](auto& goal) { return routes_.contains(goal); });
}

bool Explorer::hasLeft() const {
  const MyPlayer& me = ElementsManager::getMyPlayer();
  // Walking counts as having left, even before the cell changes.
  return GameGlobal.map.mapId != map_ || GameGlobal.isMapChanging || me.lastCell != cell_ || me.isWalkOrRun();
}

std::string Explorer::describe(const Route& route) const {
  std::string text = name_;
  for (const Touchable& step : route) text += " > " + step.name;
  return text;
}
