// Nothing takes a player out of a fight that has cost him a try or a scroll before he was asked: every live
// button is pressed once while it lasts. And no map that he can enter keeps him.
#include "gamecore/modules/instances/dungeon/leaving.h"
#include <ranges>

#include "gamecore/common/window_list.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/copy.h"
#include "gamecore/ui/alert_view.h"
#include "practice/rules.h"
#include "tests/endings/ending_test.h"
#include "tests/endings/fights.h"
#include "tests/support/finger.h"
#include "tests/support/player.h"
#include "tests/support/wiretap.h"

namespace {

/// Nobody wins while the buttons are pressed, and the time doesn't run out.
const practice::Answers endless = {
    practice::when([](practice::Player& player, const practice::Arriving& here) {
      // The rule leaves public maps as they are, and the arrival of a companion changes nothing
      // either.
      if (!here.map.isPrivate || player.isCompanion()) return;
      // Health of 1e12 outlasts the presses. The maximum goes up with it, so that hp doesn't
      // exceed it.
      for (practice::Monster& monster : here.map.monsters) monster.info.hp = monster.info.max_hp = 1e12;
      // The end is set a moment after the arrival, a day (86400 s) from the server's time then,
      // and overwrites what entering itself has written there by that time.
      here.map.after(1, [](practice::Map& map) { map.endTime = static_cast<int>(map.server.now()) + 86400; });
    })};

// begin() has to run first: hasLeft() compares with the arena_ and map_ it notes, and pressAll()
// asks hasLeft() after each press.
class WhileItLasts : public EndingTest, public testing::WithParamInterface<Fight> {
 protected:
  void begin() {
    // What the fight costs has to be in the bag before GetParam().enter runs, as with the scroll
    // of lootMap.
    enter({.veteran = true, .prepare = [](practice::Character& character) {
             for (const int type : GetParam().items)
               practice::putInBag(character, practice::newItem(character, type, 1));
           }});
    pass(3);
    GetParam().enter(*this);
    pass(2);
    // Noted once the fight is entered. On public ground arena_ stays null, and then getting into
    // an instance already counts as having left.
    arena_ = onServer().instance, map_ = GameGlobal.map.mapId;
  }

  // Either difference is enough: another instance may have the same map id, and public maps differ
  // by their id alone.
  bool hasLeft() { return onServer().instance != arena_ || onServer().role().pos.map_id != map_; }

  // A departure that follows this request is not reported by pressAll().
  static constexpr std::string_view stageExit =
      "m_auto_hang_checkpoint_quit_tos";  // 退出关卡, which asks nothing

  /// Presses everything there once; tells what has taken the player away.
  void pressAll(const std::string& where, const std::function<Node*()>& show) {
    // The things on the screen are looked up afresh in each round, so they are remembered by name.
    // Two of the same name count as one.
    std::set<std::string> pressed;
    // Stops after 80 presses or at the first departure. closeAll() runs between rounds, so that a
    // window opened by one press doesn't cover what is pressed next.
    for (int most = 80; most > 0 && !hasLeft(); --most, closeAll()) {
      Node* part = show();
      if (!part) return;
      std::vector<Touchable> things = touchables(*part);
      // insert() both asks and remembers: the first thing that doesn't scroll and has a new name
      // is taken and marked in one step.
      const auto next = std::ranges::find_if(things, [&](const Touchable& thing) {
        return !thing.scrolls && pressed.insert(thing.name).second;
      });
      if (next == things.end()) return;
      const std::string name = next->name;
      // The monsters can't be beaten but still hit, and a death would take the player away without
      // a button.
      practice::setHealth(onServer(), onServer().role().fight.max_hp);
      use(*next);
      pass(0.3);
      sayYes();
      pass(1);
      // A button on public ground may lead into a private map. The player is sent back from there,
      // and that is no departure as long as he stands on map_ again.
      if (!arena_ && onServer().instance) practice::sendBack(onServer()), pass(2);  // as when that fight ends
      if (hasLeft() && lastRequest() != stageExit)
        say(fmt::format("{}: {} ({})", where, name, lastRequest()));
    }
  }

 private:
  // Goes back from the newest request and skips moves, blows, map entries and heartbeats, which
  // would hide the request of the button. Empty if nothing else was sent.
  static std::string_view lastRequest() {
    for (const Wiretap::Request& request : std::views::reverse(Wiretap::current->requests)) {
      const std::string_view name = ccprotoName::sendjustForDebug(request.key);
      if (name.find("_move_") == name.npos && name.find("_fight_") == name.npos &&
          name.find("_map_enter_") == name.npos && name.find("heartbeat") == name.npos)
        return name;
    }
    return "";
  }

  static void closeAll() {
    for (const auto& dialog : openWindows())
      if (dialog && dynamic_cast<ui::AlertView*>(dialog.get())) dialog->removeFromParent();
    PanelManager::clearView();
  }

  /// To whatever is asked, unless it names what is lost.
  static void sayYes() {
    // Won't be given back, give up, vanish, leave, can't be obtained: a dialog with one of these
    // has warned the player, so it is left unanswered.
    constexpr std::string_view losses[] = {"不会返还", "放弃", "消失", "离开", "无法获得"};
    // A yes may bring up a further question, so up to three are answered in a row.
    for (int dialogs = 3; dialogs > 0; --dialogs) {
      const auto open = openWindows();
      const auto* dialog = open.empty() ? nullptr : dynamic_cast<ui::AlertView*>(open.front().get());
      if (!dialog) return;
      std::string words;
      for (const std::string& text : player::reads(*open.front())) words += text;
      if (std::ranges::any_of(losses, [&](auto one) { return words.find(one) != words.npos; })) return;
      std::vector<Touchable> buttons = touchables(*open.front());
      std::erase_if(buttons, [](const Touchable& one) { return !dynamic_cast<ui::Button*>(one.node.get()); });
      if (buttons.empty()) return;
      // The rightmost button is taken for the yes: of two at x = 100 and x = 300 the second is
      // tapped.
      player::tap(std::ranges::max(buttons, {}, [](const Touchable& one) { return one.at.x; }).at);
    }
  }

  practice::Map* arena_ = nullptr;
  int map_ = 0;
};

// Besides lootMap, built here, fights are picked from allFights() by name: those in the list, and
// those that begin with "instance" except two. A new paid fight of another name has to be added to
// the list.
std::vector<Fight> livePaidFights() {
  constexpr int mirror = 820001, scroll = 1261323;
  std::vector<Fight> fights = {{.name = "lootMap",
                                .rules = "missions/loot_maps.cpp",
                                .enter =
                                    [](WholeClient& game) {
                                      game.onServer().ask(m_copy_enter_tos{mirror});
                                      game.pass(3);
                                    },
                                .items = {scroll}}};
  constexpr std::string_view paid[] = {"ladderFight", "robbery",    "idleStage",
                                       "tower",       "sharedBoss", "temple"};
  constexpr std::string_view asOftenAsWanted = "instance620001", ofAnActivity = "instance890001";
  for (const Fight& fight : allFights())
    if (std::ranges::count(paid, fight.name) ||
        (fight.name.starts_with("instance") && fight.name != asOftenAsWanted && fight.name != ofAnActivity))
      fights.push_back(fight);
  return fights;
}

TEST_P(WhileItLasts, NoButtonOfTheMainScreenTakesThePlayerAwayUnasked) {
  begin();
  // Where leaving is free, a departure without a question would be no failure, so this is settled
  // before the presses.
  EXPECT_FALSE(Instances::isLeavingFree());
  const auto told = toldIn(
      {{"the main screen", [this] { pressAll("main screen", [] { return LayerManager::uiLayer.get(); }); }}});
  EXPECT_THAT(told[0], testing::IsEmpty());
}

/// Every page of every window that the live game opens. One fight on a map of its own stands for all, and one
/// on public ground, from which private maps may be entered.
TEST_P(WhileItLasts, NorDoesAnyWindow) {
  if (GetParam().name != "ladderFight" && GetParam().name != "lootMap") GTEST_SKIP();
  begin();
  std::vector<Future> futures;
  // std::exchange leaves an empty list behind for the next batch.
  const auto play = [&] {
    for (const auto& told : toldIn(std::exchange(futures, {}))) EXPECT_THAT(told, testing::IsEmpty());
  };
  for (const ListedWindow& window : allWindows) {
    if (window.dormant) continue;
    const std::string name(window.event->name());
    // The closure runs in play(), after this round of the loop, so it takes a copy of name. window
    // refers into allWindows and outlasts the loop.
    futures.push_back({name, [this, &window, name] {
                         for (std::size_t page = 0; page == 0 || page < pages; ++page)
                           pressAll(fmt::format("{} {}", name, page), [&]() -> Node* {
                             // pressAll() calls this before each press, because closeAll() has
                             // taken the window away. Null, if the page can't be shown, ends the
                             // page.
                             return showPage(window, page) ? window.view().get() : nullptr;
                           });
                       }});
    // Eight live windows would be played as three, three and, by the call after the loop, two.
    if (futures.size() == 3) play();
  }
  play();
}

INSTANTIATE_TEST_SUITE_P(Fights, WhileItLasts, testing::ValuesIn(livePaidFights()),
                         [](const auto& fight) { return fight.param.name; });

}  // namespace
