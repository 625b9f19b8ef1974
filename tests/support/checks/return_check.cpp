// A window that is open while the line is lost, at midnight or during a purchase shows what is true
// afterwards: what it reads then, it also reads when it is closed and opened again.
#include <fmt/ranges.h>

#include <regex>
#include <set>

#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/proto/tequan_vip.h"
#include "gamecore/proto/yuanbao_yueka.h"
#include "gamecore/ui/choices.h"
#include "practice/rules.h"
#include "tests/support/checks/checks.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"

namespace {

/// The texts of a window, without those that run with the clock.
std::multiset<std::string> readsOf(const Ref<>& window) {
  // A multiset, so that a text that stands there twice must also be there twice after the
  // reopening. The window must exist.
  std::multiset<std::string> texts;
  for (const std::string& text : player::reads(*window)) texts.insert(withoutClocks(text));
  return texts;
}

/// Back to front, so that a page's own tabs follow those that lead to it.
std::vector<Ref<ui::TabBar>> barsOf(const Ref<>& window) {
  std::vector<Ref<ui::TabBar>> bars;
  for (const player::Seen& seen : player::look(*window))
    if (auto* bar = dynamic_cast<ui::TabBar*>(seen.node)) bars.push_back(refTo(*bar));
  std::ranges::reverse(bars);
  return bars;
}

// In the order of barsOf(), on which selectTabs() relies when it chooses the same tabs again.
std::vector<int> selectedTabsOf(const Ref<>& window) {
  std::vector<int> selected;
  for (const auto& bar : barsOf(window)) selected.push_back(bar->getSelectedIndex());
  return selected;
}

/// They read something else for another reason, or close on purpose.
constexpr std::pair<std::string_view, std::string_view> kExceptions[] = {
    {"OPEN_CLOSE_DEAL_VIEW", "a lost line ends the trade, and its window closes"},
    {"OPEN_CLOSE_GUANQIA_RANK_VIEW", "the ranking is that of its opening"},
    {"OPEN_CLOSE_GUANYIN_DETAIL_VIEW", "it opens with the best seal that the role can pay for"},
    {"OPEN_CLOSE_JIPINGZUOJITIPS_VIEW", "its countdown ends with the server's second day"},
    {"OPEN_CLOSE_JING_JI_VIEW", "the arena closes when the line is lost"},
    {"OPEN_CLOSE_MAIL_VIEW", "opening it reads the newest mail"},
    {"OPEN_CLOSE_MINE_REWARD_TIP", "it closes when the server names no mining reward"},
    {"OPEN_CLOSE_OFFLINE_GUAJI_VIEW", "it opens with the best map that the role is strong enough for"},
    {"OPEN_CLOSE_OPEN_SERVER_CONSUME_PAGE", "its countdown stops for good on the offers' last day"},
    {"OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW", "it stays with the system that it was opened for"},
    {"OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW", "it counts down and closes by itself"},
    {"OPEN_CLOSE_XIANSHIQIANGGOU_VIEW", "its offers end with the day, and the window with them"},
};

// Each page is opened, lives through the event with its window open, and is read; then the window
// is closed, opened again, led to the same tabs and read once more. The second reading is taken as
// the truth, so a difference means that the open window has missed something.
class ReturnCheck : public FeatureCheck {
 public:
  ReturnCheck(std::string folder, Meanwhile what) : FeatureCheck(std::move(folder)), what_(what) {}

  void TestBody() override {
    enterAwake({.veteran = true});
    for (const ListedWindow& window : windows) {
      const auto name = [](auto& exception) { return exception.first; };
      // Unlike in RebuildingCheck, an exception leaves out the whole window with all its pages.
      if (std::ranges::count(kExceptions, window.event->name(), name)) continue;
      // The number of pages is known only after the first has been shown.
      for (std::size_t page = 0; page == 0 || page < pages; ++page) check(window, page);
    }
    takeErrors();
  }

 private:
  void check(const ListedWindow& window, std::size_t page) {
    const std::string name = fmt::format("{} page {}", window.event->name(), page);
    setActivity(name);
    // The preparations for midnight and purchase come before the window opens, so that it starts
    // from the old state and has to follow the change.
    if (what_ == Meanwhile::midnight) beginADay();
    if (what_ == Meanwhile::purchase) ownNothing();
    if (!showPage(window, page)) return;
    what_ == Meanwhile::midnight ? passMidnight() : what_ == Meanwhile::purchase ? goShopping() : missADay();
    if (!window.view()) {
      // A window that has gone is a failure, unless a change of map alone closes it too.
      if (!closesOnAnyMap(window, page)) ADD_FAILURE() << name << " has closed";
      return;
    }
    // Texts and tabs have to be noted before the window closes.
    const auto seen = readsOf(window.view());
    const auto tabs = selectedTabsOf(window.view());
    close(*window.event);
    // The window starts at its first page, and the noted tabs then lead back to the one that was
    // read.
    if (!showPage(window, 0)) return;
    selectTabs(window, tabs);
    const auto expected = readsOf(window.view());
    close(*window.event);
    PanelManager::clearView();

    std::vector<std::string> old, now;
    // Both sets are sorted, as set_difference needs, and repeated texts are counted: {A, B, B}
    // against {A, B, C} gives B as old and C as new.
    std::ranges::set_difference(seen, expected, std::back_inserter(old));
    std::ranges::set_difference(expected, seen, std::back_inserter(now));
    if (seen != expected)
      ADD_FAILURE() << fmt::format("{} still reads [{}] instead of [{}]", name, fmt::join(old, " | "),
                                   fmt::join(now, " | "));
  }

  /// Some windows lead to another place: they close whenever the player comes onto a map, as after a return.
  bool closesOnAnyMap(const ListedWindow& window, std::size_t page) {
    // When the window can't be shown again, the answer is false, and check() reports that it has
    // closed.
    if (!showPage(window, page)) return false;
    Dispatcher::dispatchEvent(EventType::CHANGED_MAP_A);
    pass(1);
    const bool closed = !window.view();
    if (!closed) close(*window.event);
    return closed;
  }

  void selectTabs(const ListedWindow& window, const std::vector<int>& tabs) {
    for (std::size_t i = 0; i < tabs.size(); ++i) {
      // Fetched again for each step, because a click may bring another page with bars of its own.
      // The bars that lead to a page come before those on it, so they are set first.
      const auto bars = barsOf(window.view());
      // Passes over a bar that isn't there, one that had no tab chosen (tabs count from 1), and
      // one that already stands right.
      if (i >= bars.size() || tabs[i] < 1 || bars[i]->getSelectedIndex() == tabs[i]) continue;
      bars[i]->getButtonAtIndex(tabs[i])->click();
      pass(1);
    }
  }

  /// A day and a change of fortune that the client hears nothing of, and the way back.
  void missADay() {
    // The silence has to begin before the first change and lasts until comeBack(), so that the
    // open window can learn of the changes only through the return.
    silence();
    // 86,400 seconds are one day.
    server().command("skip 86400");
    pass(1.1);
    for (const char* change :
         {"level 125",         "recharge 3000",     "gold 777777", "mail",         "title 1003",
          "family-funds 5000", "item 1110041 7",    "team-apply",  "wing 7 3",     "mount 6 2",
          "xfire 5 1",         "rank 6 1",          "neigong 30",  "soul 36",      "skills 9",
          "achievements",      "bosses-back",       "tower 20",    "essences 500", "score 3 900",
          "fill-orb",          "family-applicants", "befriend"})
      server().command(change);
    comeBack();
  }

  void comeBack() {
    server().command("cut");
    pass(0.1);
    // The silence ends after the cut, so that the old line brings nothing late, and before the new
    // login, whose answers have to be heard.
    silence(false);
    NetManager::requestRefused();
    until([] { return GameGlobal.alreadyEnterGame; });
    practice::refreshAttributes(onServer(), {.heal = true});  // they would recover while the window is read
    pass(3.5);                                                // some features ask after three seconds
  }

  /// While a new server's events go on, and with something done that counts for the day.
  void beginADay() {
    // The client returns after this command and before the deeds, so it meets the new opening day
    // at login and the deeds while it is connected.
    server().command("opened 2");
    comeBack();
    for (const char* deed : {"recharge 3000", "online 60"}) server().command(deed);
  }

  // 23:59 and 56 seconds leave 4 seconds until midnight. The 8 that pass then carry the open
  // window about 4 seconds into the new day.
  void passMidnight() {
    server().command("clock 23:59");
    server().command("skip 56");
    pass(8);
  }

  // --- What other windows sell ---

  static constexpr int quickBuyShop = 2001;

  // The veteran could pay for everything, so money, memberships and the goods of the quick shop
  // are taken away first. Otherwise goShopping() might change nothing that a window shows.
  void ownNothing() {
    practice::Player& player = onServer();
    server().command("cells 330");
    practice::setTotal(player, practice::Deeds::recharged, 0);
    player.kept<m_tequan_vip_info_toc>().end_time = player.kept<m_yuanbao_yueka_info_toc>().end_time = 0;
    for (const int change :
         {practice::Change::super_vip_level, practice::Change::gold, practice::Change::gold_bind,
          practice::Change::silver, practice::Change::silver_bind})
      practice::setAttribute(player, change, 0);
    // Takes the whole stock of each offered item; those that the player doesn't have are passed
    // over.
    for (const Shop2Row* offer : gameconfig::shopIds[quickBuyShop])
      if (const auto num = practice::countInBag(player, offer->typeId))
        practice::pay(player, {practice::item(offer->typeId, num)});
    pass(1.5);
  }

  // Gives back on the server what ownNothing() took, while the window is open. Nothing is bought
  // through the window itself, so it has to notice by other means.
  void goShopping() {
    practice::Player& player = onServer();
    server().command("recharge 500000");
    // 864,000 seconds are ten days from the server's present time.
    player.kept<m_tequan_vip_info_toc>().end_time = player.kept<m_yuanbao_yueka_info_toc>().end_time =
        player.now() + 864000;
    practice::setAttribute(player, practice::Change::silver, 5e8);
    for (const Shop2Row* offer : gameconfig::shopIds[quickBuyShop])
      practice::giveItem(player, offer->typeId, 500);
    pass(2.5);
  }

  const Meanwhile what_;
};

}  // namespace

std::string withoutClocks(const std::string& text) {
  // "12:30:05" and "45秒" each become "#", and "3天5小时" becomes "##". A number without a colon or a
  // unit stays, so that a wrong price or level still shows.
  static const std::regex clock(R"(\d+(:\d+)+|\d+ *(天|小时|时|分|秒|m?s)+)");
  return std::regex_replace(text, clock, "#");
}

// The caller owns the new check.
FeatureCheck* newReturnCheck(std::string folder, Meanwhile what) {
  return new ReturnCheck(std::move(folder), what);
}
