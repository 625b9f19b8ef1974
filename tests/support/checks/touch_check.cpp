// Whoever taps one spot again and again pays only for what he first tapped there, and gets all that he may
// repeat.
//
// Everything in a window is tapped in a process of its own, forked while the window is open. Where the tap
// does or changes something, that process forks again for each rhythm in which a finger may go on. What
// counts are the requests that change the practice server's records, and what the server has taken for them.
#include <fmt/ranges.h>
#include <sys/mman.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/background.h"
#include "engine/quick_touches.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/spending.h"
#include "gamecore/modules/client.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/util/strings.h"
#include "practice/rules.h"
#include "practice/server.h"
#include "tests/support/checks/checks.h"
#include "tests/support/finger.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"
#include "tests/support/wiretap.h"

namespace {

using nlohmann::json;
namespace spending = ProtoManager::spending;

/// Under the sanitizers it would take an hour.
#ifdef __SANITIZE_ADDRESS__
constexpr bool kChecked = false;
#else
constexpr bool kChecked = true;
#endif

constexpr int kDialogs = 2;     // of which one opens the next
constexpr double kFrame = 0.1;  // long, since there are thousands of taps
constexpr double kIdle = 1;     // seconds without an effect after which a series ends

struct Rhythm {
  std::string_view name;
  double between;
  int taps;         // after the first
  double late = 0;  // the answer to the first
};
constexpr Rhythm kRhythms[] = {{"0.1 s apart", 0.1, 12}, {"0.3 s apart", 0.3, 7},
                               {"0.5 s apart", 0.5, 7},  {"0.7 s apart", 0.7, 7},
                               {"1 s apart", 1, 7},      {"over a slow line", 0.1, 18, 1.5}};
constexpr Rhythm kOnce = {"once", 4, 0}, kSlowly = {"slowly", 1.6, 3};

// --- What the practice server holds ---

json holdings(WholeClient& game) {
  json records;
  game.onServer().character->transferAll({records["player"], practice::Archive::Mode::write, ""});
  game.server().shared().transferAll({records["shared"], practice::Archive::Mode::write, ""});
  return records;
}

/// A question creates records too, which hold nothing yet.
bool isBlank(const json& value) {
  if (value.is_structured()) return std::ranges::all_of(value, isBlank);
  return value.is_null() || value == 0 || value == false || value == "";
}

void compare(const std::string& place, const json& before, const json& after,
             std::vector<std::string>& changes) {
  if (before == after || (isBlank(before) && isBlank(after))) return;
  if (place.ends_with(".DeedCounts")) return;  // statistics, of visits to maps for instance
  if (place.ends_with(".p_role.pos")) return;  // automatic fighting walks on meanwhile
  if (before.is_object() && after.is_object()) {
    for (const auto& [key, value] : after.items())
      compare(place + "." + key, before.value(key, json()), value, changes);
    for (const auto& [key, value] : before.items())
      if (!after.contains(key)) compare(place + "." + key, value, {}, changes);
  } else if (before.is_array() && after.is_array() && before.size() == after.size()) {
    for (std::size_t i = 0; i < before.size(); ++i)
      compare(fmt::format("{}[{}]", place, i), before[i], after[i], changes);
  } else {
    const auto brief = [](const json& value) {
      return value.is_structured() ? fmt::format("{} entries", value.size()) : value.dump();
    };
    changes.push_back(
        fmt::format("{} {} -> {}", place.substr(place.find('.', 1) + 1), brief(before), brief(after)));
  }
}

// --- What it takes ---

std::vector<practice::Thing> taken;
const practice::Answers ledger = {
    practice::when([](practice::Player& player, const practice::Taken& one) {
      if (!player.isCompanion() && player.connected()) taken.push_back(one.thing);
    }),
};

/// Ingots to the last one. For the rest only what it was, and not even that where the next step may need more
/// or something else.
std::string priceOf(const std::vector<practice::Thing>& things, bool repeats) {
  using namespace practice::Change;
  std::int64_t ingots = 0;
  std::set<std::string> parts;
  for (const practice::Thing& thing : things)
    if (thing.kind == practice::Thing::Kind::item)
      parts.emplace(gameconfig::itemVO[thing.id]->name);
    else if (thing.kind == practice::Thing::Kind::score)
      parts.insert(fmt::format("score {}", thing.id));
    else if (thing.id == gold || thing.id == gold_bind)
      ingots += thing.num;
    else
      parts.insert(thing.id == silver || thing.id == silver_bind ? "coins"
                                                                 : fmt::format("number {}", thing.id));
  if (repeats) parts = {"a step"};
  if (ingots) parts.insert(fmt::format("{} ingots", ingots));
  return parts.empty() ? "nothing" : fmt::to_string(fmt::join(parts, " and "));
}

/// Whoever has paid with an item had no more of it.
void takeTheRest(practice::Player& player, const std::vector<practice::Thing>& things) {
  for (const practice::Thing& thing : things) {
    if (thing.kind != practice::Thing::Kind::item) continue;
    auto& bag = practice::bagOf(player).goods;
    for (auto left = bag.end(); (left = std::ranges::find(bag, thing.id, &p_goods::typeid_)) != bag.end();)
      practice::takeItem(player, *left, static_cast<std::int64_t>(left->num));
  }
}

/// A request that took or changed something.
struct Deed {
  double time;         // since the first tap
  std::string thing;   // what was asked for, and at which price
  std::string change;  // on the server
  bool repeats;        // each tap may have it again
  bool tapped;         // else it has followed by itself
};

/// Those that go out all the time, whatever the player does.
bool isRoutine(std::string_view request) {
  return request.starts_with("m_system_") || request.starts_with("m_move_") ||
         request.starts_with("m_fight_") || request == "m_map_dropthing_pick_tos";
}

// --- Processes ---

/// What any process of this program has touched, by the hash of its kind.
class Touched {
 public:
  /// False when somebody was first.
  bool claim(const std::string& kind) {
    return !marks_[std::hash<std::string>()(kind) % kMarks].exchange(true);
  }

 private:
  static constexpr std::size_t kMarks = 1 << 24;
  std::atomic<bool>* marks_ = static_cast<std::atomic<bool>*>(
      mmap(nullptr, kMarks, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
} touched;

constexpr std::string_view kMark = "\x1f";  // before a line that is meant for the parent process

void tell(std::string_view line) { fmt::print("{}{}\n", kMark, line); }

/// The lines that the work has told, or what ended it.
std::vector<std::string> linesFrom(const std::function<void()>& work) {
  const ProcessResult result = inOwnProcess([&] {
    work();
    std::fflush(nullptr);
    _exit(0);  // the client stays as it is
    return true;
  });
  std::vector<std::string> lines;
  for (const std::string_view line : split(result.output, "\n"))
    if (line.starts_with(kMark)) lines.emplace_back(line.substr(kMark.size()));
  if (!result.passed) lines.push_back(fmt::format("!{:.2000}", result.output));
  return lines;
}

// --- Touches ---

/// What the next tap there would act on.
std::string meaningAt(engine::Vec2 at) {
  for (const Touchable& thing : touchables(engine::Stage::root()))
    if (thing.node && player::boundsOf(*thing.node).contains(at)) return thing.kind + thing.name;
  return {};
}

/// How many hear of a touch there; a popup that closes on it is one more.
std::ptrdiff_t hearersAt(engine::Vec2 at) {
  return std::ranges::count_if(engine::Stage::listenersAt(at), [&](const auto& one) {
    const auto& [node, listener] = one;
    return listener->enabled && (listener->anywhere || node->containsWorldPoint(at));
  });
}

/// Whose buttons all close it or do something.
bool isOfADialog(const Touchable& thing) {
  if (!dynamic_cast<ui::Button*>(thing.node.get())) return false;
  for (const engine::Node* at = thing.node.get(); at; at = at->getParent())
    if (dynamic_cast<const ui::AlertView*>(at)) return true;
  return false;
}

/// What stands before the map, back to front, and what it reads, without what merely moves.
std::vector<std::string> pictureOfTheScreen() {
  using namespace LayerManager;
  std::vector<std::string> parts;
  for (const auto& layer : {uiLayer, windowLayer, topLayer, fullLayer, alertLayer})
    for (const player::Seen& seen : player::look(*layer)) {
      const auto* sprite = dynamic_cast<const engine::Sprite*>(seen.node);
      parts.push_back(fmt::format("{} {} {}", typeid(*seen.node).name(),
                                  withoutClocks(player::textOf(*seen.node)),
                                  sprite ? static_cast<const void*>(sprite->getPicture().get()) : nullptr));
    }
  return parts;
}

// What a process tells besides faults.
constexpr char kBought = '+';  // with the type of an item that the player had none of
constexpr char kAsked = '?';   // a dialog has come up that can be silenced
constexpr char kInVain = '~';  // a tap was to spend something, and was not let through
constexpr std::string_view kSilence = "今日不再提示", kNotFree = "listed as free: ";

class ImpatientFinger {
 public:
  ImpatientFinger(WholeClient& game, const Touchable& thing)
      : game_(game), thing_(thing), owned_(itemTypes()) {}

  ~ImpatientFinger() { Wiretap::current->onRequest = nullptr; }

  /// Tells its faults, and what it has bought.
  void tryAll() {
    setActivity(thing_.name);
    Wiretap::current->onRequest = [this](auto& request, auto& deliver) { watch(request, deliver); };
    meaning_ = meaningAt(thing_.at);
    hearers_ = hearersAt(thing_.at);
    const auto shown = pictureOfTheScreen();
    Wiretap::current->late = true;
    press([&] { use(thing_); });
    const bool asks = !deeds_.empty();
    if (!asks) {
      Wiretap::current->late = false;
      pass(kFrame);
      if (deeds_.empty() && meaningAt(thing_.at) == meaning_) {
        if (isOfADialog(thing_) && isDead(shown)) tell(thing_.name + " does nothing");
        return;
      }
    }
    if (asks) learnOnce();
    std::map<std::string, std::string> faults;  // by when they happen
    for (const Rhythm& rhythm : kRhythms) {
      if (!asks && rhythm.between < 1) continue;  // it only shows something: the longest rhythm says enough
      const std::vector<Deed> deeds = goOn(rhythm);
      if (deeds.empty()) continue;
      if (!asks) learnOnce();
      const std::string fault = faultIn(deeds);
      if (!fault.empty()) faults[fault] += (faults[fault].empty() ? "" : ", ") + std::string(rhythm.name);
    }
    for (const auto& [fault, when] : faults) tell(fmt::format("{}: {}: {}", thing_.name, when, fault));
    countRepeated();
    if (inVain_) compareAfterARest();
    Wiretap::current->late = false;
    pass(0.4);
  }

 private:
  std::set<int> itemTypes() {
    std::set<int> types;
    for (const p_goods& item : practice::bagOf(game_.onServer()).goods) types.insert(item.typeid_);
    return types;
  }

  void watch(const Wiretap::Request& request, const std::function<void()>& deliver) {
    const std::string name(ccprotoName::sendjustForDebug(request.key));
    // The prompt for a new item uses it at any touch, as it does by itself after a while.
    const bool isPrompt = name == "m_item_use_tos" && !engine::quickTouches::Press::current;
    if (isRoutine(name) || isPrompt) return deliver();
    hasAsked_ = true;
    game_.server().poll(0);  // what is due by itself
    const json before = holdings(game_);
    taken.clear();
    deliver();
    game_.server().poll(0);
    const auto things = std::exchange(taken, {});
    const spending::Kind kind = spending::kindOf(request.key);
    const bool isFree = kind == spending::Kind::free;
    if (isFree && things.empty()) return;
    std::vector<std::string> changes;
    compare("", before, holdings(game_), changes);
    if (changes.empty()) return;

    const std::size_t rest = changes.size() - std::min<std::size_t>(changes.size(), 3);
    changes.resize(changes.size() - rest);
    if (rest > 0) changes.push_back(fmt::format("{} more", rest));
    const auto* press = engine::quickTouches::Press::current;
    const bool repeats = kind == spending::Kind::repeatable || (press ? press->quick : !isPressing_);

    deeds_.push_back({time_,
                      fmt::format("{}{} for {}", isFree ? kNotFree : "", name, priceOf(things, repeats)),
                      fmt::to_string(fmt::join(changes, ", ")), repeats, isPressing_});
    if (!hasPlenty_) takeTheRest(game_.onServer(), things);
  }

  void pass(double seconds) {
    for (double left = seconds; left > kFrame / 2; left -= kFrame) {
      if (late_ > 0 && time_ + kFrame / 2 > late_) Wiretap::current->late = false;
      game_.server().poll(kFrame);
      client::update(kFrame);
      engine::background::finish();
      time_ += kFrame;
    }
  }

  void press(const std::function<void()>& touch) {
    isPressing_ = true;
    touch();
    isPressing_ = false;
  }

  /// The first tap has changed nothing since the screen was like this.
  bool isDead(const std::vector<std::string>& shown) {
    const auto changed = [&] { return hasAsked_ || pictureOfTheScreen() != shown; };
    if (changed()) return false;
    pass(0.5);
    return !changed();
  }

  /// What a single tap does, at once or later.
  void learnOnce() { once_ = goOn(kOnce); }

  /// All deeds until the finger has rested for a moment.
  std::vector<Deed> goOn(const Rhythm& rhythm) {
    const auto lines = linesFrom([&] {
      late_ = rhythm.late;
      Wiretap::current->late = late_ > 0;
      for (int tap = 1; tap <= rhythm.taps; ++tap) {
        pass(tap * rhythm.between - time_);
        if (tap > 3 && time_ > rhythm.late + kIdle + (deeds_.empty() ? 0 : deeds_.back().time)) break;
        if (hasPlenty_ && (meaningAt(thing_.at) != meaning_ || hearersAt(thing_.at) != hearers_)) break;
        press([&] { engine::Stage::touchBegan(thing_.at); });
        if (rhythm.between > kFrame) pass(kFrame);
        press([&] { engine::Stage::touchEnded(thing_.at); });
        inVain_ |= engine::quickTouches::inVain().has_value();
      }
      pass(rhythm.taps ? 0.4 : rhythm.between);
      // Whoever has one of it perhaps sees another button there, which uses it.
      if (rhythm.taps == 0 && !deeds_.empty())
        for (const int type : itemTypes())
          if (!owned_.contains(type)) tell(fmt::format("{}{}", kBought, type));
      if (inVain_) tell(std::string(1, kInVain));
      for (const Deed& deed : deeds_)
        tell(json{deed.time, deed.thing, deed.change, deed.repeats, deed.tapped}.dump());
    });
    std::vector<Deed> deeds;
    for (const std::string& line : lines) {
      if (line[0] == kBought) tell(line);
      if (line[0] == kInVain) inVain_ = true;
      if (line[0] == kBought || line[0] == kInVain) continue;
      const json parts = json::parse(line, nullptr, false);
      if (parts.is_array())
        deeds.push_back({parts[0], parts[1], parts[2], parts[3], parts[4]});
      else
        deeds.push_back({.time = 0, .thing = line});  // it has crashed
    }
    return deeds;
  }

  /// A tap in vain leaves no trace: its handler has closed nothing, and after a rest the next one does what
  /// it would have done without it.
  void compareAfterARest() {
    const auto tapAfter = [this](bool tapInVain) {
      return linesFrom([&] {
        Wiretap::current->late = false;
        pass(0.5);
        const std::size_t windows = openWindows().size();
        if (tapInVain) {
          press([&] { engine::Stage::touchBegan(thing_.at); });
          if (openWindows().size() != windows)
            return;  // it has closed a tip, and the next one hits something else
          press([&] { engine::Stage::touchEnded(thing_.at); });
          if (!engine::quickTouches::inVain()) return;
          if (openWindows().size() != windows) return tell("a window that has closed");
        }
        pass(2);
        deeds_.clear();
        press([&] { player::tapAgain(thing_.at); });
        pass(0.5);
        for (const Deed& deed : deeds_) tell(deed.thing);
        tell(fmt::format("{} windows", openWindows().size()));
      });
    };
    const auto now = tapAfter(true), usual = tapAfter(false);
    if (!now.empty() && now != usual)
      tell(fmt::format("{}: after a tap in vain and a rest it does \"{}\" instead of \"{}\"", thing_.name,
                       fmt::join(now, ", "), fmt::join(usual, ", ")));
  }

  std::string faultIn(const std::vector<Deed>& deeds) const {
    auto once = once_;
    for (const Deed& deed : deeds) {
      if (deed.thing.starts_with(kNotFree)) return deed.thing;
      const auto isSame = [&](const Deed& known) { return known.thing == deed.thing; };
      if (deed.repeats && std::ranges::any_of(once_, isSame)) continue;
      if (const auto first = std::ranges::find_if(once, isSame); first != once.end()) {
        once.erase(first);
        continue;
      }
      std::vector<std::string> first;
      for (const Deed& known : once_) first.push_back(known.thing);
      return fmt::format("{} ({}) after {}", deed.thing, deed.change, fmt::join(first, ", "));
    }
    return {};
  }

  /// What may be repeated counts at every rhythm as often as when it is tapped slowly, until something else
  /// stands there.
  void countRepeated() {
    static constexpr auto isRepeated = [](const Deed& deed) { return deed.repeats && deed.tapped; };
    if (std::ranges::none_of(once_, isRepeated)) return;
    hasPlenty_ = true;
    const auto countAt = [this](double between) {
      return std::ranges::count_if(goOn({"", between, kSlowly.taps}), isRepeated);
    };
    const auto slowly = countAt(kSlowly.between);
    constexpr double fastest = 0.3;  // some pages need a moment to show the next one
    for (const Rhythm& rhythm : kRhythms)
      if (const auto count = rhythm.between < fastest ? slowly : countAt(rhythm.between); count < slowly)
        tell(fmt::format("{}: {}: {} taps of {} count for {}", thing_.name, rhythm.name, count, slowly,
                         once_.front().thing));
    hasPlenty_ = false;
  }

  WholeClient& game_;
  const Touchable& thing_;
  const std::set<int> owned_;  // before the first tap
  std::string meaning_;        // what stood there then
  std::ptrdiff_t hearers_ = 0;
  std::vector<Deed> once_;  // what a single tap does
  bool isPressing_ = false, hasAsked_ = false, inVain_ = false, hasPlenty_ = false;
  double time_ = 0, late_ = 0;  // since the first tap
  std::vector<Deed> deeds_;
};

/// Registered windows have a check of their own.
bool isDialog(const engine::Ref<StackView>& window) {
  return std::ranges::none_of(allWindows, [&](auto& listed) { return listed.view() == window; });
}

void tapAll(WholeClient& game, engine::Node& window, int dialogs, std::vector<std::string>& faults) {
  // Of a list's rows the first: the others move up when it goes.
  auto things = touchables(window);
  std::ranges::stable_sort(things, {}, [](auto& thing) { return std::pair(-thing.at.y, thing.at.x); });
  for (const Touchable& thing : things) {
    if (thing.scrolls || !touched.claim(thing.kind)) continue;
    bool asked = false;
    std::set<int> bought;
    for (const std::string& line : linesFrom([&] {
           const auto before = openWindows();
           ImpatientFinger(game, thing).tryAll();
           const auto now = openWindows();
           if (!GameGlobal.alreadyEnterGame) return;  // he has left the game
           if (dialogs == 0 || now.empty() || std::ranges::count(before, now.front()) > 0) return;
           if (!isDialog(now.front())) return;
           if (player::sees(kSilence)) tell(std::string(1, kAsked));
           std::vector<std::string> more;
           tapAll(game, *now.front(), dialogs - 1, more);
           for (const std::string& fault : more) tell(thing.name + " > " + fault);
         }))
      if (line[0] == kAsked)
        asked = true;
      else if (line[0] == kBought)
        bought.insert(std::stoi(line));
      else
        faults.push_back(line);

    const auto tapAgain = [&](std::string_view when, const std::function<bool()>& prepare) {
      for (const std::string& line : linesFrom([&] {
             if (prepare()) ImpatientFinger(game, thing).tryAll();
           }))
        if (line[0] != kBought) faults.push_back(fmt::format("{}, {}", when, line));
    };
    if (bought.size() == 1)
      tapAgain("with one of it", [&] {
        const std::string meaning = meaningAt(thing.at);
        practice::giveItem(game.onServer(), *bought.begin(), 1);
        game.pass(0.5);
        return meaningAt(thing.at) != meaning;
      });
    if (asked)
      tapAgain("without the question", [&] {
        use(thing);
        game.pass(0.5);
        player::taps(kSilence);
        if (!openWindows().empty()) closesByTouch(game, openWindows().front());
        game.pass(2);
        return true;
      });
  }
}

}  // namespace

std::vector<std::string> secondTapFaults(WholeClient& game, engine::Node& window) {
  std::vector<std::string> faults;
  if (kChecked) tapAll(game, window, kDialogs, faults);
  return faults;
}
