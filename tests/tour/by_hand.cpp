// A player at the command line. After each command it prints the texts that have come up and what was gained
// or spent, so that somebody without a screen can play, too.
#include "tests/tour/by_hand.h"

#include <fmt/ranges.h>

#include <cstdio>
#include <set>
#include <sstream>

#include "engine/stage.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/platform/pauses.h"
#include "gamecore/ui/layout.h"
#include "practice/commands.h"
#include "practice/server.h"
#include "tests/support/finger.h"
#include "tests/support/mission_follower.h"
#include "tests/support/partner.h"
#include "tests/support/player.h"
#include "tests/support/purse.h"
#include "tests/support/wiretap.h"

namespace {

// Also the answer to a line that fits no branch of Hand::obey, such as a drag with three numbers.
// A new verb needs its place both here and there.
constexpr const char* kHelp = R"(tap THING             a text, @layoutKey, #folder/picture.png or X Y
tap THING beside THING  the one of its row
twice THING           a double tap
often N SECONDS THING N taps on the spot where it stands now, with so much time between them
drag X Y TO_X TO_Y    in a tenth of a second
hold X Y TO_X TO_Y SECONDS
                      puts the finger down, moves it there and keeps it
type @boxKey WORDS
write WORDS           into the box that was tapped last
scroll THING          scrolls the lists until it shows
wait SECONDS
away SECONDS          the client stands still, as on a phone in the background; the server goes on
late, late off        what the server says waits until it is off again
see                   every text on the screen, front to back
things                whatever takes touches, with its place
save FILE.png
open EVENT [TAB]      a window, by the name of its event
missions ID           plays the main chain by touches until this mission
server COMMAND        a command of the practice server: start 9, item 1110041 20, cut, help

With --players 2, "2 tap 主线" is said to the second player, and "2 server level 80" about him alone.
)";

// All or nothing: "640 360" gives two numbers, "3 gold" gives none, since reading stops before the
// end. That is how obey tells a spot from a thing.
std::vector<float> numbersIn(const std::string& words) {
  std::istringstream in(words);
  std::vector<float> numbers;
  for (float number; in >> number;) numbers.push_back(number);
  return in.eof() ? numbers : std::vector<float>{};
}

// The @ is a mark for the command line and is cut off, while the # belongs to the picture's name
// and stays.
Target targetOf(const std::string& name) {
  if (name.starts_with('@')) return byKey(name.substr(1));
  return name.starts_with('#') ? byPicture(name) : Target(name);
}

// Empty for a node that no layout has placed.
std::string keyOf(const engine::Ref<>& node) {
  for (const Layout::Placed& placed : Layout::allPlaced())
    if (placed.node == node) return '@' + placed.key;
  return "";
}

// Carries out the commands of one player and remembers the texts he has seen, so that newTexts can
// tell what came up.
class Hand {
 public:
  // What is on the screen at the beginning counts as known and is not reported.
  explicit Hand(WholeClient& game) : game_(game) { newTexts(); }

  void obey(const std::string& line) {
    const std::size_t blank = line.find(' ');
    // Without a blank, blank + 1 would wrap round to 0 and the whole line would become its own
    // argument.
    const std::string verb = line.substr(0, blank), rest = blank == line.npos ? "" : line.substr(blank + 1);
    const std::vector<float> numbers = numbersIn(rest);
    engine::Stage::draw();  // some windows stand before a picture of the last frame
    if (verb == "tap" || verb == "twice") {
      // Two numbers are a spot, so a text made of just two numbers cannot be tapped by its name.
      const engine::Vec2 at = numbers.size() == 2 ? engine::Vec2{numbers[0], numbers[1]} : placeOf(rest);
      player::tap(at, [this] { game_.pass(0.1); });
      // The second tap goes to the same spot, even if the thing has moved or gone since.
      if (verb == "twice") game_.pass(0.1), player::tapAgain(at);
    } else if (verb == "often") {
      std::istringstream in(rest);
      int times = 0;
      double seconds = 0;
      std::string thing;
      // Takes all that is left, blanks included: "often 5 0.2 A beside B" gives 5, 0.2 and "A
      // beside B".
      std::getline(in >> times >> seconds >> std::ws, thing);
      const std::vector<float> spot = numbersIn(thing);
      const engine::Vec2 at = spot.size() == 2 ? engine::Vec2{spot[0], spot[1]} : placeOf(thing);
      player::tap(at, [this] { game_.pass(0.1); });
      // The first tap is done above, so 5 times means four more here.
      for (int i = 1; i < times; ++i) game_.pass(seconds), player::tapAgain(at);
    } else if (verb == "drag" && numbers.size() == 4) {
      player::drags({numbers[0], numbers[1]}, {numbers[2], numbers[3]}, [this] { game_.pass(0.01); });
    } else if (verb == "hold" && numbers.size() == 5) {
      // Time passes between the move and the lifting, so the client plays on with the finger down.
      engine::Stage::touchBegan({numbers[0], numbers[1]});
      engine::Stage::touchMoved({numbers[2], numbers[3]});
      game_.pass(numbers[4]);
      engine::Stage::touchEnded({numbers[2], numbers[3]});
    } else if (verb == "type") {
      const std::size_t end = rest.find(' ');
      game_.type(targetOf(rest.substr(0, end)), end == rest.npos ? "" : rest.substr(end + 1));
    } else if (verb == "write") {
      player::types(rest);
    } else if (verb == "scroll") {
      game_.scrollTo(targetOf(rest));
    } else if (verb == "wait" && numbers.size() == 1) {
      game_.pass(numbers[0]);
    } else if (verb == "away" && numbers.size() == 1) {
      androidOnPause();
      // The client gets no time here, for game_.pass is not called; the server and the partners go
      // on in steps of a tenth of a second.
      for (float left = numbers[0]; left > 0; left -= 0.1f) {
        if (!partners::elsewhere()) game_.server().poll(0.1);
        partners::pass(0.1);
      }
      androidOnResume();
    } else if (verb == "late") {
      Wiretap::current->late = rest != "off";
    } else if (verb == "see") {
      fmt::print("{}\n", fmt::join(player::reads(), " | "));
    } else if (verb == "things") {
      for (const Touchable& thing : touchables(engine::Stage::root()))
        fmt::print("{:.0f} {:.0f}  {} {}\n", thing.at.x, thing.at.y, keyOf(thing.node), thing.name);
    } else if (verb == "save" && !rest.empty()) {
      // Returns at once, so that the usual 0.4 seconds do not pass after the picture.
      return game_.save(rest);
    } else if (verb == "open") {
      const std::string name = rest.substr(0, rest.find(' '));
      WindowEvent* event = WindowEvent::named(name);
      if (!event) throw std::runtime_error("there is no such event");
      // For "open X 2" the part after the name is " 2", and stoi skips the blank. Without a tab
      // the index is 0.
      game_.open(*event, {.index = name.size() < rest.size() ? std::stoi(rest.substr(name.size())) : 0});
    } else if (verb == "missions" && numbers.size() == 1) {
      MissionFollower follower(game_);
      if (!follower.playTo(std::stoi(rest))) throw std::runtime_error(follower.whereItStands());
    } else {
      fmt::print("{}", kHelp);
    }
    // Lets answers and windows arrive before newTexts looks at the screen.
    game_.pass(0.4);
  }

  /// What has come up since the last call.
  std::vector<std::string> newTexts() {
    std::vector<std::string> texts = player::reads(), fresh;
    for (const std::string& text : texts)
      if (!known_.contains(text)) fresh.push_back(text);
    // Replaced, not added to, so a text that goes away and comes back is reported again. One that
    // merely shows a second time beside the first is not.
    known_ = {texts.begin(), texts.end()};
    return fresh;
  }

 private:
  static engine::Vec2 placeOf(const std::string& words) {
    constexpr std::string_view beside = " beside ";
    const std::size_t at = words.find(beside);
    // The constant above hides the function of the same name, which is why that is called as
    // ::beside.
    const engine::Ref<> node = at == words.npos
                                   ? player::sees(targetOf(words))
                                   : player::sees(targetOf(words.substr(0, at)),
                                                  ::beside(targetOf(words.substr(at + beside.size()))));
    if (!node) throw std::runtime_error("that is not on the screen");
    return player::boundsOf(*node).center();
  }

  WholeClient& game_;
  std::set<std::string> known_;
};

/// Only the role window makes a character that begins in the village.
void createNewcomer(WholeClient& game, const WholeClient::Start& start) {
  // Walks through the screens as a player would, waiting up to 60 seconds of play for the next
  // one. The order matters, as each press needs what the one before brought up.
  game.launch(start);
  const auto reach = [&](const Target& target) {
    if (!game.until([&] { return game.sees(target); }, 60)) throw std::runtime_error("no character was made");
  };
  reach("我知道了");
  game.press("我知道了");
  reach("本地1服");
  game.press("登陆名称");
  // Typed words go into the box tapped last, so the press on it has to come first.
  player::types("newcomer");
  game.press("进入游戏");
  // Two screens in a row have a button with this caption. Waiting until the server's name is gone
  // keeps the second press from hitting the first screen again.
  game.until([&] { return !game.sees("本地1服") && game.sees("进入游戏"); }, 60);
  game.press("进入游戏");
  reach(byPicture("#welcome/3.png"));
}

/// What each player owned when this was last asked.
class Purses {
 public:
  // A player met for the first time is just noted, since there is nothing yet to compare him with.
  void tellChanges(practice::Server& server) {
    for (practice::Player* player : server.clients()) {
      const Purse now(*player);
      if (const auto known = known_.find(player->name()); known != known_.end())
        tell(player->name(), known->second, now);
      known_.insert_or_assign(player->name(), now);
    }
  }

 private:
  static void tell(const std::string& who, const Purse& before, const Purse& now) {
    const auto tell = [&](std::string_view what, std::int64_t had, std::int64_t has) {
      if (had != has) fmt::print("{}: {:+} {}\n", who, has - had, what);
    };
    tell("元宝", before.ingots, now.ingots);
    tell("金币", before.coins, now.coins);
    // A copy, because looking up a new type adds it with 0. From {7: 3, 9: 1} to {7: 5, 8: 2} this
    // loop prints +2 for 7 and +2 for 8, and the next one -1 for 9, which is gone.
    std::map<int, std::int64_t> had = before.items;
    for (const auto& [type, count] : now.items) tell(nameOf(type), std::exchange(had[type], 0), count);
    for (const auto& [type, count] : had)
      if (!now.items.contains(type)) tell(nameOf(type), count, 0);
  }
  static std::string_view nameOf(int type) { return gameconfig::itemVO[type]->name; }

  std::map<std::string, Purse> known_;
};

/// In the process of a player, one command of his.
std::string obeyed(WholeClient& game, const std::string& line) {
  // Made on the first call and kept for the life of the process, so it stays with the game given
  // then. An empty line does nothing but collect the new texts.
  static Hand hand(game);
  if (!line.empty()) hand.obey(line);
  // Commands print directly, while the changes are returned for the caller to print. Flushing here
  // keeps the two in order.
  std::fflush(stdout);
  std::string changes;
  for (const std::string& text : hand.newTexts()) changes += fmt::format("+ {}\n", text);
  return changes;
}

// Without a player the command is about nobody in particular. A text that comes back is a
// complaint and is thrown, so that the loop in playByHand prints it.
void runOnServer(practice::Server& server, const std::string& line, practice::Player* player) {
  if (line == "help") return fmt::print("{}", practice::commandList());
  if (const std::string problem = practice::runCommand(server, line, player); !problem.empty())
    throw std::runtime_error(problem);
}

}  // namespace

void playByHand(const WholeClient::Start& start, int players, std::istream& commands) {
  std::vector<std::unique_ptr<Partner>> others;
  for (int i = 1; i < players; ++i) others.push_back(std::make_unique<Partner>());
  WholeClient game;
  // Level 1 goes through the making of a character; another level, or none given, logs straight
  // in.
  start.level == 1 ? createNewcomer(game, start) : game.enter(start);
  constexpr std::array names = {"顾清歌", "萧寒舟", "沈听涛"};
  for (std::size_t i = 0; i < others.size(); ++i) {
    WholeClient::Start how = start;
    // Gives the others different looks: sex 2, 1, 2 and category 2, 3, 1. There are three names,
    // so names.at throws for a fifth player.
    how.sex = 2 - static_cast<int>(i) % 2, how.category = static_cast<int>(i + 1) % 3 + 1;
    others[i]->enter(game, names.at(i), how);
  }

  Purses purses;
  const auto tellOthers = [&] {
    // The first of the others is player 2, hence i + 2 in the heading.
    for (std::size_t i = 0; i < others.size(); ++i)
      if (const std::string changes = others[i]->does(obeyed); !changes.empty())
        fmt::print("-- player {}:\n{}", i + 2, changes);
  };
  // Makes the first player's Hand, and the two calls after it do the same for the others and their
  // purses, so that later reports hold changes alone.
  obeyed(game, "");
  tellOthers();
  purses.tellChanges(game.server());
  // The prompt is flushed before the wait for input, and the loop ends with the input.
  for (std::string line; fmt::print("> "), std::fflush(stdout), std::getline(commands, line);) {
    try {
      // Whom the line begins with: 1 for the first, 0 for nobody.
      std::size_t player = 0;
      // With one other player, 1 and 2 are taken as players. "3 tap X" keeps its number, fits no
      // verb and brings up the help.
      if (line.size() > 2 && line[1] == ' ' && line[0] > '0' && line[0] <= '1' + std::ssize(others)) {
        player = static_cast<std::size_t>(line[0] - '0');
        line.erase(0, 2);
      }
      // Both 0 and 1 mean the first player's client; they differ just for server commands, where 0
      // names nobody.
      Partner* other = player > 1 ? others[player - 2].get() : nullptr;
      if (constexpr std::string_view verb = "server "; line.starts_with(verb)) {
        runOnServer(game.server(), line.substr(verb.size()),
                    other         ? &other->onServer()
                    : player == 1 ? &game.onServer()
                                  : nullptr);
        // Time for the clients to hear what the command changed.
        game.pass(0.4);
      } else {
        fmt::print("{}", other ? other->does(obeyed, line) : obeyed(game, line));
      }
      // Another player's command or the server's may have changed the first player's screen. After
      // his own, the new texts are already told and known.
      fmt::print("{}", obeyed(game, ""));
    } catch (const std::exception& problem) {
      // A failed command costs no more than itself: the changes are still told below and the next
      // line is read.
      fmt::print("! {}\n", problem.what());
    }
    tellOthers();
    purses.tellChanges(game.server());
  }
}
