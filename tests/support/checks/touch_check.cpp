// A finger that taps twice where it meant one tap spends and changes no more than the one tap does.
//
// Everything in a window is tapped in a process of its own, forked while the window is open. That process
// forks again wherever a second tap may come: before the first one's answer, also when that takes long, after
// it, and so that the answer comes while the finger is down. What counts are the requests that change the
// practice server's records.
#include <fmt/ranges.h>
#include <sys/mman.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/background.h"
#include "engine/inspection.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/client.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/ui/button.h"
#include "gamecore/util/strings.h"
#include "practice/player.h"
#include "practice/server.h"
#include "tests/support/checks/checks.h"
#include "tests/support/finger.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"
#include "tests/support/wiretap.h"

namespace {

using nlohmann::json;

/// Under the sanitizers it would take an hour.
#ifdef __SANITIZE_ADDRESS__
constexpr bool kChecked = false;
#else
constexpr bool kChecked = true;
#endif

constexpr double kBetweenTaps = 0.1, kAfterwards = 0.4, kLate = 1.5;
constexpr int kDialogs = 2;  // of which one opens the next

/// Two quick taps on one button may send two of these.
constexpr std::string_view kExceptions[] = {
    // Each press raises something by a step, and players press fast.
    "m_achievement_medal_upgrade_tos",
    "m_equip_upgrade_request_tos",
    "m_guanwei_level_up_tos",
    "m_mount_upgrade_tos",
    "m_neigong_levelup_tos",
    "m_school_upgrade_tos",
    "m_slot_foster_reinforce_tos",
    "m_slot_foster_zhuling_tos",
    "m_talent_skill_promote_tos",
    "m_tujian_upgrade_tos",
    "m_wing_upgrade_tos",
    "m_xfire_upgrade_tos",
    "m_zhanshen_uplevel_tos",
    // A second press on a switch puts it back.
    "m_boss_notice_update_tos",
    "m_family_auto_agree_tos",
    "m_offline_hang_pick_setting_tos",
    // Rewards that cost nothing, one after the other.
    "m_festival_activity_fetch_tos",
    "m_offline_depot_fetch_tos",
    "m_seven_fetch_tos",
};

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

/// A request that changed something, and what.
struct Deed {
  std::string request, change;
};

/// Those that go out all the time, whatever the player does.
bool isRoutine(std::string_view request) {
  return request.starts_with("m_system_") || request.starts_with("m_move_") ||
         request.starts_with("m_fight_") || request == "m_map_dropthing_pick_tos";
}

void watchDeeds(WholeClient& game, std::vector<Deed>& deeds) {
  Wiretap::current->onRequest = [&](const Wiretap::Request& request, const auto& deliver) {
    const std::string name(ccprotoName::sendjustForDebug(request.key));
    if (isRoutine(name)) return deliver();
    const json before = holdings(game);
    deliver();
    game.server().poll(0);
    std::vector<std::string> changes;
    compare("", before, holdings(game), changes);
    if (changes.empty()) return;
    const std::size_t rest = changes.size() - std::min<std::size_t>(changes.size(), 3);
    changes.resize(changes.size() - rest);
    if (rest > 0) changes.push_back(fmt::format("{} more", rest));
    deeds.push_back({name, fmt::to_string(fmt::join(changes, ", "))});
  };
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
    engine::renewBackground();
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

class SecondTap {
 public:
  SecondTap(WholeClient& game, const Touchable& thing) : game_(game), thing_(thing) {}

  /// Tells its faults.
  void tryAll() {
    setActivity(thing_.name);
    watchDeeds(game_, deeds_);
    Wiretap::current->late = true;
    const std::string meaning = meaningAt(thing_.at);
    use(thing_);
    pass(kBetweenTaps / 2);
    if (!deeds_.empty()) {
      another("before the answer", [&] {
        player::tapAgain(thing_.at);
        answer(kBetweenTaps / 2);
      });
      another("while the answer is late", [&] {
        pass(kLate);
        player::tap(thing_.at);
        answer(kBetweenTaps / 2);
      });
      another("after a late answer", [&] {
        pass(kLate);
        answer(kBetweenTaps / 2);
        player::tapAgain(thing_.at);
      });
      another("with the answer under the finger", [&] {
        engine::Stage::touchBegan(thing_.at);
        answer(kBetweenTaps / 2);
        engine::Stage::touchEnded(thing_.at);
      });
    }
    answer(kBetweenTaps / 2);
    if (deeds_.empty() && meaningAt(thing_.at) == meaning) return;
    another("after the answer", [&] { player::tapAgain(thing_.at); });
    pass(kAfterwards);
    judge();
  }

 private:
  struct Second {
    std::string when;
    std::vector<std::string> lines;
  };

  /// In long frames, since there are thousands of taps.
  void pass(double seconds) {
    constexpr double frame = 0.05;
    for (double left = seconds; left > frame / 2; left -= frame) {
      game_.server().poll(frame);
      client::update(frame);
      engine::background::finish();
    }
  }

  void answer(double seconds) {
    Wiretap::current->late = false;
    pass(seconds);
  }

  void another(std::string when, const std::function<void()>& tap) {
    seconds_.push_back({std::move(when), linesFrom([&] {
                          tap();
                          pass(kAfterwards);
                          for (const Deed& deed : deeds_) tell(deed.request + " " + deed.change);
                        })});
  }

  void judge() {
    std::map<std::string, int> allowed;
    for (const Deed& deed : deeds_) ++allowed[deed.request];
    std::map<std::string, std::string> faults;  // by when the second tap comes
    for (const std::string_view exception : kExceptions)
      if (const auto sent = allowed.find(std::string(exception)); sent != allowed.end()) ++sent->second;
    if (claims_)
      for (auto& [request, count] : allowed) ++count;
    for (const Second& second : seconds_) {
      auto left = allowed;
      for (const std::string& line : second.lines)
        if (line.starts_with("!") || --left[line.substr(0, line.find(' '))] < 0)
          faults[line] += (faults[line].empty() ? "" : ", ") + second.when;
    }
    for (const auto& [line, when] : faults) tell(fmt::format("{}: {}: {}", thing_.name, when, line));
  }

  WholeClient& game_;
  const Touchable& thing_;
  const bool claims_ = dynamic_cast<ui::ClaimButton*>(thing_.node.get());  // the next reward is free too
  std::vector<Deed> deeds_;
  std::vector<Second> seconds_;
};

/// Registered windows have a check of their own.
bool isDialog(const engine::Ref<StackView>& window) {
  return std::ranges::none_of(allWindows, [&](auto& listed) { return listed.view() == window; });
}

void tapAll(WholeClient& game, engine::Node& window, int dialogs, std::vector<std::string>& faults) {
  for (const Touchable& thing : touchables(window)) {
    if (thing.scrolls || !touched.claim(thing.kind)) continue;
    const auto lines = linesFrom([&] {
      const auto before = openWindows();
      SecondTap(game, thing).tryAll();
      const auto now = openWindows();
      if (dialogs == 0 || now.empty() || std::ranges::count(before, now.front()) > 0) return;
      if (!isDialog(now.front())) return;
      std::vector<std::string> more;
      tapAll(game, *now.front(), dialogs - 1, more);
      for (const std::string& fault : more) tell(thing.name + " > " + fault);
    });
    faults.insert(faults.end(), lines.begin(), lines.end());
  }
}

}  // namespace

std::vector<std::string> secondTapFaults(WholeClient& game, engine::Node& window) {
  std::vector<std::string> faults;
  if (kChecked) tapAll(game, window, kDialogs, faults);
  return faults;
}
