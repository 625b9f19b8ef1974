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
#include "tests/support/player.h"
#include "tests/support/purse.h"

namespace {

constexpr const char* kHelp = R"(tap THING             a text, @layoutKey, #folder/picture.png or X Y
tap THING beside THING  the one of its row
twice THING           a double tap
drag X Y TO_X TO_Y    in a tenth of a second
hold X Y TO_X TO_Y SECONDS
                      puts the finger down, moves it there and keeps it
type @boxKey WORDS
scroll THING          scrolls the lists until it shows
wait SECONDS
away SECONDS          the client stands still, as on a phone in the background; the server goes on
see                   every text on the screen, front to back
things                whatever takes touches, with its place
save FILE.png
open EVENT [TAB]      a window, by the name of its event
missions ID           plays the main chain by touches until this mission
server COMMAND        a command of the practice server: start 9, item 1110041 20, cut, help
)";

std::vector<float> numbersIn(const std::string& words) {
  std::istringstream in(words);
  std::vector<float> numbers;
  for (float number; in >> number;) numbers.push_back(number);
  return in.eof() ? numbers : std::vector<float>{};
}

Target targetOf(const std::string& name) {
  if (name.starts_with('@')) return byKey(name.substr(1));
  return name.starts_with('#') ? byPicture(name) : Target(name);
}

std::string keyOf(const engine::Ref<>& node) {
  for (const Layout::Placed& placed : Layout::allPlaced())
    if (placed.node == node) return '@' + placed.key;
  return "";
}

class Hand {
 public:
  explicit Hand(const WholeClient::Start& start) {
    if (start.level == 1)
      createCharacter(start);
    else
      game_.enter(start);
    look();
  }

  void obey(const std::string& line) {
    const std::size_t blank = line.find(' ');
    const std::string verb = line.substr(0, blank), rest = blank == line.npos ? "" : line.substr(blank + 1);
    const std::vector<float> numbers = numbersIn(rest);
    if (verb == "tap" || verb == "twice") {
      const engine::Vec2 at = numbers.size() == 2 ? engine::Vec2{numbers[0], numbers[1]} : placeOf(rest);
      player::tap(at);
      if (verb == "twice") game_.pass(0.1), player::tapAgain(at);
    } else if (verb == "drag" && numbers.size() == 4) {
      player::drags({numbers[0], numbers[1]}, {numbers[2], numbers[3]}, [this] { game_.pass(0.01); });
    } else if (verb == "hold" && numbers.size() == 5) {
      engine::Stage::touchBegan({numbers[0], numbers[1]});
      engine::Stage::touchMoved({numbers[2], numbers[3]});
      game_.pass(numbers[4]);
      engine::Stage::touchEnded({numbers[2], numbers[3]});
    } else if (verb == "type") {
      const std::size_t end = rest.find(' ');
      game_.type(targetOf(rest.substr(0, end)), end == rest.npos ? "" : rest.substr(end + 1));
    } else if (verb == "scroll") {
      game_.scrollTo(targetOf(rest));
    } else if (verb == "wait" && numbers.size() == 1) {
      game_.pass(numbers[0]);
    } else if (verb == "away" && numbers.size() == 1) {
      androidOnPause();
      for (float left = numbers[0]; left > 0; left -= 0.1f) game_.server().poll(0.1);
      androidOnResume();
    } else if (verb == "see") {
      fmt::print("{}\n", fmt::join(player::reads(), " | "));
    } else if (verb == "things") {
      for (const Touchable& thing : touchables(engine::Stage::root()))
        fmt::print("{:.0f} {:.0f}  {} {}\n", thing.at.x, thing.at.y, keyOf(thing.node), thing.name);
    } else if (verb == "save" && !rest.empty()) {
      return game_.save(rest);
    } else if (verb == "open") {
      const std::string name = rest.substr(0, rest.find(' '));
      WindowEvent* event = WindowEvent::named(name);
      if (!event) throw std::runtime_error("there is no such event");
      game_.open(*event, {.index = name.size() < rest.size() ? std::stoi(rest.substr(name.size())) : 0});
    } else if (verb == "missions" && numbers.size() == 1) {
      MissionFollower follower(game_);
      if (!follower.playTo(static_cast<int>(numbers[0]))) throw std::runtime_error(follower.whereItStands());
    } else if (verb == "server" && rest != "help") {
      if (const std::string problem = practice::runCommand(game_.server(), rest); !problem.empty())
        throw std::runtime_error(problem);
    } else {
      fmt::print("{}", verb == "server" ? practice::commandList() : kHelp);
    }
    game_.pass(0.4);
    tellChanges();
  }

 private:
  /// Only the role window makes a character that begins in the village.
  void createCharacter(const WholeClient::Start& start) {
    game_.launch(start);
    const auto reach = [this](const Target& target) {
      if (!game_.until([&] { return game_.sees(target); }, 60))
        throw std::runtime_error("no character was made");
    };
    reach("我知道了");
    game_.press("我知道了");
    reach("本地1服");
    game_.press("登陆名称");
    player::types("newcomer");
    game_.press("进入游戏");
    game_.until([&] { return !game_.sees("本地1服") && game_.sees("进入游戏"); }, 60);
    game_.press("进入游戏");
    reach(byPicture("#welcome/3.png"));
  }

  static engine::Vec2 placeOf(const std::string& words) {
    constexpr std::string_view beside = " beside ";
    const std::size_t at = words.find(beside);
    const engine::Ref<> node = at == words.npos
                                   ? player::sees(targetOf(words))
                                   : player::sees(targetOf(words.substr(0, at)),
                                                  ::beside(targetOf(words.substr(at + beside.size()))));
    if (!node) throw std::runtime_error("that is not on the screen");
    return player::boundsOf(*node).center();
  }

  void look() {
    const std::vector<std::string> texts = player::reads();
    known_ = {texts.begin(), texts.end()};
    if (GameGlobal.alreadyEnterGame || !purse_)
      purse_.emplace(game_.onServer());  // not while the line is cut
  }

  void tellChanges() {
    const std::set<std::string> known = std::move(known_);
    const Purse before = *purse_;
    look();
    for (const std::string& text : known_)
      if (!known.contains(text)) fmt::print("+ {}\n", text);
    const auto tell = [](std::string_view what, std::int64_t had, std::int64_t has) {
      if (had != has) fmt::print("{:+} {}\n", has - had, what);
    };
    tell("元宝", before.ingots, purse_->ingots);
    tell("金币", before.coins, purse_->coins);
    std::map<int, std::int64_t> had = before.items;
    for (const auto& [type, count] : purse_->items) tell(nameOf(type), std::exchange(had[type], 0), count);
    for (const auto& [type, count] : had)
      if (!purse_->items.contains(type)) tell(nameOf(type), count, 0);
  }

  static std::string_view nameOf(int type) { return gameconfig::itemVO[type]->name; }

  WholeClient game_;
  std::set<std::string> known_;
  std::optional<Purse> purse_;
};

}  // namespace

void playByHand(const WholeClient::Start& start, std::istream& commands) {
  Hand hand(start);
  for (std::string line; fmt::print("> "), std::fflush(stdout), std::getline(commands, line);) {
    try {
      hand.obey(line);
    } catch (const std::exception& problem) {
      fmt::print("! {}\n", problem.what());
    }
  }
}
