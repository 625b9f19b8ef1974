// Whoever comes back after a lost line, or plays on past midnight, sees what a fresh login would show him:
// the icons of the main screen, the tracker, the pushes, and the red points there and on each tab of each
// window.
#include <fmt/ranges.h>

#include <regex>
#include <set>

#include "gamecore/config/tables/activity_icons2.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/proto/family.h"
#include "gamecore/util/strings.h"
#include "practice/items.h"
#include "practice/rules.h"
#include "tests/endings/ending_test.h"
#include "tests/support/finger.h"
#include "tests/support/own_process.h"
#include "tests/support/partner.h"
#include "tests/support/player.h"

namespace {

// --- What there is to see, in the process of the client that shows it ---

std::string withoutClock(std::string text) {
  // The two screens are read at different moments, so times must not count: "12:05:30" becomes "#"
  // and "3天5小时" becomes "##". Plain numbers without a unit stay.
  static const std::regex clock(R"(\d+(:\d+)+|\d+ *(天|小时|时|分|秒|s|ms)+)");
  // whatIsSeen() joins its lines with line breaks and the comparison splits them there, so a text
  // of two lines would fall apart.
  std::erase(text, '\n');
  return std::regex_replace(text, clock, "#");
}

/// The key of the icon, or the caption of the button, that holds this node.
std::string ownerOf(const engine::Node& node) {
  constexpr float widest = 400;
  // Climbs from the parent upwards and gives up at the first node 400 or more wide, which is taken
  // to hold more than one button. The result is then empty.
  for (engine::Node* at = node.getParent(); at && at->getContentSize().width < widest; at = at->getParent()) {
    // The icon is tried before the texts of the same node, so its key wins over its caption.
    for (const auto& [key, row] : gameconfig::activityIcons2)
      if (MainScreen::getActivityBtnByKey(key).get() == at) return std::string(key);
    if (const auto texts = player::reads(*at); !texts.empty()) return withoutClock(texts.back());
  }
  return "";
}

/// Pushes bob, and their order is that of their coming.
bool moves(const engine::Node& node) {
  // The ancestors are asked too, since an action on a parent carries the node along.
  for (const engine::Node* at = &node; at; at = at->getParent())
    if (at->hasActions()) return true;
  return false;
}

bool isRedPoint(const engine::Node& node) {
  // A red point is known by its picture alone; for nodes that are no sprites the cast gives null
  // and the answer is no.
  const auto* sprite = dynamic_cast<const engine::Sprite*>(&node);
  return sprite && sprite->getPicture() == engine::picture("#common/reddot.png");
}

// A node becomes a line by the first kind that fits. Red points are asked for first because they
// are sprites too and would pass for pictures. Nodes without a picture or text are dropped.
std::vector<std::string> describe(engine::Node& from, bool onlyRedPoints) {
  std::vector<std::string> lines;
  for (const player::Seen& seen : player::look(from)) {
    const engine::Node& node = *seen.node;
    const engine::Size size = node.getContentSize();
    std::string what;
    if (isRedPoint(node))
      what = "red point of " + ownerOf(node);
    else if (onlyRedPoints)
      continue;
    else if (dynamic_cast<const engine::Sprite*>(&node))
      what = fmt::format("picture {}x{} of {}", size.width, size.height, ownerOf(node));
    else if (what = withoutClock(player::textOf(node)); what.empty())
      continue;
    const engine::Vec2 at = player::boundsOf(node).center();
    // A centre at (100.4, 20.6) reads "(100, 21)". A moving node is listed without its place,
    // which would depend on the moment of looking.
    lines.push_back(moves(node) ? what : fmt::format("{} ({:.0f}, {:.0f})", what, at.x, at.y));
  }
  return lines;
}

/// Shows each tab of each window of the live game.
void browse(WholeClient& game,
            const std::function<void(const std::string& page, engine::Node& window)>& look) {
  for (const ListedWindow& window : allWindows) {
    // One page is assumed until the window is open and its tabs can be counted: three other tabs
    // make 1 + 3 = 4 pages. Dormant windows get none and are not opened.
    std::size_t pages = window.dormant ? 0 : 1;
    for (std::size_t page = 0; page < pages; ++page) {
      const std::string name = fmt::format("{} page {}", window.event->name(), page);
      setActivity(name);
      Dispatcher::dispatchEvent(*window.event, {});
      game.pass(0.3);
      if (!window.view()) break;
      const auto tabs = otherTabsOf(window.view());
      pages = std::max(pages, 1 + tabs.size());
      // clearView() has closed the window after the page before, so it is opened anew and its tabs
      // are fetched again. Page 0 is what it opens with; page 2 clicks tabs[1].
      if (page > 0 && page <= tabs.size()) tabs[page - 1]->click(), game.pass(0.2);
      // Asked again, because the click may have closed the window.
      if (window.view()) look(name, *window.view());
      PanelManager::clearView();
    }
  }
}

// Runs in this client and, through Partner::does, in the fresh one, so both sides are described
// alike. The unused string is there for the form that does() calls, as in doAllThatWaits().
std::string whatIsSeen(WholeClient& game, const std::string&) {
  PanelManager::clearView();
  game.pass(1);
  Dispatcher::dispatchEvent(EventType::REMOVE_MISSION_GUIDE);  // the arrow for the idle
  std::vector<std::string> lines = describe(*LayerManager::uiLayer, false);
  for (const PushEntry& push : MainUIModel::getInstance().getPushList())
    lines.push_back(fmt::format("push {}", push.type));
  browse(game, [&lines](const std::string& page, engine::Node& window) {
    for (const std::string& line : describe(window, true)) lines.push_back(page + ": " + line);
  });
  return fmt::format("{}", fmt::join(lines, "\n"));
}

/// Presses whatever has a red point or a reward, and agrees to what it asks.
std::string doAllThatWaits(WholeClient& game, const std::string&) {
  browse(game, [&game](const std::string&, engine::Node& window) {
    const Ref<> shown = refTo(window);
    std::set<std::string> pressed;
    const auto isDue = [&](const Touchable& thing) {
      constexpr float rim = 10, widest = 400;  // red points reach over the edge
      const engine::Rect box = player::boundsOf(*thing.node);
      const engine::Rect around{box.x - rim, box.y - rim, box.width + 2 * rim, box.height + 2 * rim};
      // A red point need not be a child of its button, so its place decides: a button from x = 100
      // to 180 claims centres from 90 to 190.
      const bool waits = std::ranges::any_of(player::look(*shown), [&](const player::Seen& seen) {
        return isRedPoint(*seen.node) && around.contains(player::boundsOf(*seen.node).center());
      });
      const std::string words = fmt::format("{}", fmt::join(player::reads(*thing.node), ""));
      // insert() has to stay last: a name is marked only when the thing is due, so one that gets
      // its red point later still has its turn. "领取" is the word for claiming a reward.
      return !thing.scrolls && box.width < widest && (waits || words.find("领取") != words.npos) &&
             pressed.insert(thing.name).second;
    };
    // Things are looked up again after each tap, since a tap may rebuild the window. At most 30
    // taps go to one page.
    for (int most = 30; most > 0 && shown; --most) {
      const auto things = touchables(*shown);
      const auto next = std::ranges::find_if(things, isDue);
      if (next == things.end()) break;
      player::tap(next->at);
      game.pass(0.1);
      if (player::taps("确 定")) game.pass(0.1);
    }
  });
  return "";
}

// --- What happens before ---

class Returning : public EndingTest {
 public:
  void run(std::initializer_list<const char*> commands) {
    // A command that the server refuses fails the test under its own name, and the rest still run.
    for (const char* command : commands) EXPECT_TRUE(server().command(command)) << command;
  }

  /// Among it the titles that the strongest gets at his next login.
  void gain() {
    run({"level 125",     "recharge 100000", "gold 777777",        "mail",           "title 1009",
         "title 1013",    "family",          "family-funds 5000",  "item 1110041 7", "team-apply",
         "wing 7 3",      "mount 6 2",       "xfire 5 1",          "rank 6 1",       "neigong 30",
         "soul 36",       "skills 9",        "achievements",       "bosses-back",    "tower 20",
         "essences 500",  "score 3 900",     "fill-orb",           "festival 1",     "online 300",
         "won-siege",     "rolegoals",       "fragments 602 5000", "hammer 3",       "rune-missions",
         "levelgifts",    "recommend 1",     "purgatory 3",        "rush 1",         "teji",
         "exp 100000000", "prestige 9999",   "family-applicants",  "treasure-map"});
    pass(4);
  }

  void lose() {
    practice::Player& player = onServer();
    using namespace practice::Change;
    for (const int wealth : {gold, gold_bind, silver, silver_bind, super_vip_level, war_soul, wild_soul,
                             wing_soul, cur_prestige, ling_soul, xing_soul, blood_soul})
      practice::setAttribute(player, wealth, 0);
    player.ask(m_family_leave_tos{});
    // Goes over a copy of the goods, because takeItem() changes the bag meanwhile. Each stack is
    // taken whole.
    for (const p_goods& goods : std::vector(practice::bagOf(player).goods))
      practice::takeItem(player, *practice::inBag(player, goods.id), static_cast<std::int64_t>(goods.num));
  }

  /// What happens on the server meanwhile, the client hears nothing of.
  void missing(const std::function<void()>& what) {
    // The order matters: the client is deaf before anything changes and stays so until the line is
    // cut. Were it to hear the changes, coming back would have nothing left to put right.
    silence();
    what();
    pass(1);
    server().command("cut");
    pass(0.1);
    silence(false);
    comeBack();
    pass(1.5);  // some features ask after three seconds
  }

  void playOnAnotherPhone() {
    // The partner enters as the same player, and missing() calls this while the own client is
    // deaf. reset() ends the partner before the own client comes back, so this can be done once in
    // a test.
    phone_->enterAs(*this);
    phone_->does(doAllThatWaits);
    phone_.reset();
  }

  void playOn() {
    doAllThatWaits(*this, "");
    pass(4);
  }

  void passMidnight() {
    // Puts the clock at 23:59:56; the eight seconds that follow reach about four past midnight.
    run({"clock 23:59", "skip 56"});
    pass(8);
  }

  void compareWithAFreshLogin();

 private:
  // Optional, so that playOnAnotherPhone() can end it in the middle of a test, while fresh_ lasts
  // as long as the fixture.
  std::optional<Partner> phone_{std::in_place};
  Partner fresh_;
};

/// Until its window or page has been opened once since the start, whatever waits in it.
constexpr std::string_view kAfterAStart[] = {"red point of baozang", "red point of consumegift",
                                             "red point of 累充大礼"};

void Returning::compareWithAFreshLogin() {
  // Both sides are to see current attributes and full health, so that a wound or an old value
  // doesn't pass for a difference.
  practice::refreshAttributes(onServer(), {.heal = true});
  pass(0.5);
  auto seen = toldIn({{"coming back", [this] {
                         const std::string lines = whatIsSeen(*this, "");
                         for (const std::string_view line : split(lines, "\n")) say(line);
                       }}})[0];
  // Enters only after the own screen has been read, so that whatever a second login does to the
  // first can't alter what was seen.
  fresh_.enterAs(*this);
  const std::string answer = fresh_.does(whatIsSeen);
  std::vector<std::string> expected;
  for (const std::string_view line : split(answer, "\n")) expected.emplace_back(line);
  // Two empty screens would be equal, so a fresh login that shows next to nothing has to fail
  // here.
  EXPECT_GT(expected.size(), 100u);
  std::vector<std::string> old, missed;
  // set_difference needs sorted ranges. It also counts repeats: a line seen three times but
  // expected twice is reported once as old.
  std::ranges::sort(seen), std::ranges::sort(expected);
  std::ranges::set_difference(seen, expected, std::back_inserter(old));
  std::ranges::set_difference(expected, seen, std::back_inserter(missed));
  // Only missing lines are forgiven. The known words are searched for inside the line, because the
  // page stands before them and the place may follow.
  std::erase_if(missed, [](const std::string& line) {
    return std::ranges::any_of(kAfterAStart, [&](auto known) { return line.find(known) != line.npos; });
  });
  if (!old.empty() || !missed.empty())
    ADD_FAILURE() << fmt::format("Shown, but not after a fresh login:\n  {}\nMissing:\n  {}",
                                 fmt::join(old, "\n  "), fmt::join(missed, "\n  "));
}

// The name becomes part of the test's name, where GoogleTest takes only letters, digits and
// underscores.
struct Story {
  std::string name;
  int serverDay;
  std::function<void(Returning&)> play;
};

// In aDayIsMissed the gains come after the skipped day and within the silence, so the client hears
// of none of them. aMonthIsMissed gains first and then skips 2764800 s, which is 32 days.
const Story stories[] = {
    {"aDayIsMissed", 3,
     [](Returning& game) { game.missing([&game] { game.run({"skip 86400"}), game.gain(); }); }},
    {"anotherPhoneWasUsed", 3,
     [](Returning& game) { game.gain(), game.missing([&game] { game.playOnAnotherPhone(); }); }},
    {"allWasLost", 20, [](Returning& game) { game.gain(), game.missing([&game] { game.lose(); }); }},
    {"aMonthIsMissed", 3,
     [](Returning& game) { game.gain(), game.missing([&game] { game.run({"skip 2764800"}); }); }},
    {"nothingWaitsAnyMore", 3, [](Returning& game) { game.gain(), game.playOn(); }},
    {"midnightOfDay2", 2, [](Returning& game) { game.gain(), game.passMidnight(); }},
    {"midnightOfDay7", 7, [](Returning& game) { game.gain(), game.passMidnight(); }},
    {"midnightOfDay10", 10, [](Returning& game) { game.gain(), game.passMidnight(); }},
};
// GoogleTest finds this by its name and prints the story's name instead of the bytes of the
// struct.
void PrintTo(const Story& story, std::ostream* out) { *out << story.name; }

class AfterAReturn : public Returning, public testing::WithParamInterface<std::tuple<Story, bool>> {};

TEST_P(AfterAReturn, TheScreenSaysWhatAFreshLoginSays) {
  const auto& [story, veteran] = GetParam();
  enter({.veteran = veteran, .serverDay = story.serverDay});
  story.play(*this);
  compareWithAFreshLogin();
}

std::string nameOf(const testing::TestParamInfo<std::tuple<Story, bool>>& chosen) {
  const auto& [story, veteran] = chosen.param;
  return story.name + (veteran ? "_veteran" : "_newcomer");
}
// Eight stories, each for a newcomer and a veteran, make sixteen tests with names like
// midnightOfDay2_newcomer.
INSTANTIATE_TEST_SUITE_P(Returns, AfterAReturn, testing::Combine(testing::ValuesIn(stories), testing::Bool()),
                         nameOf);

}  // namespace
