// Reading a setting, which the map does for every drop and plate, and a storm of attribute changes.
#include <algorithm>
#include <ctime>
#include <unordered_map>

#include "bench/districts/bench.h"
#include "gamecore/config/tables/sys_config.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"

namespace {

// std::clock counts the processor time of the whole process, other threads included, but not time
// spent asleep.
template <class Work>
double secondsOf(Work work) {
  const std::clock_t before = std::clock();
  work();
  return static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC;
}

void readSettings(Bench& game) {
  game.enter();
  // The transparent hash and comparison let a string_view be looked up without building a string,
  // so the yardstick is a lookup and nothing more.
  std::unordered_map<std::string, int, TextHash, std::equal_to<>> bare;
  for (const SysConfigRow& row : gameconfig::sysConfig) bare.emplace(row.macro, row.default_);
  // Writes to a volatile must happen, so the compiler cannot drop the reads whose results nobody
  // uses.
  volatile int read = 0;
  const auto readAll = [&](auto valueOf) {
    // Disturbances only add time, so the least of three runs is the nearest to the true cost.
    double least = 1e9;
    for (int run = 0; run < 3; ++run)
      least = std::min(least, secondsOf([&] {
                         for (int round = 0; round < 50000; ++round)
                           for (const SysConfigRow& row : gameconfig::sysConfig) read = valueOf(row.macro);
                       }));
    return least;
  };
  // The result of find needs no check, because the keys asked for come from the same table that
  // filled the map.
  const double lookups = readAll([&](std::string_view key) { return bare.find(key)->second; });
  const double settings =
      readAll([](std::string_view key) { return SettingModel::getInstance().getSetting(key); });
  // A ratio of two times on one machine, so its goal needs no adjusting to the machine's speed.
  game.figure("reading a setting, against a bare hash lookup", settings / lookups, 1.25, "times");
  game.allocations("reading a setting", 0,
                   [&] { read = SettingModel::getInstance().getSetting("background_music_volume"); });
}

void changeAttributes(Bench& game) {
  game.enter();
  game.pass(6);
  p_role_fight fight = myRole;
  std::int64_t power = 1000;
  const auto frameOfChanges = [&] {
    // 17 changes in each of 60 frames make 1,020 a second.
    for (int change = 0; change < 17; ++change) {
      // Every value moves on each change, so none repeats the one before.
      ++fight.min_attack, ++fight.max_phy_defence, ++fight.max_magic_defence, ++fight.max_hp, ++power;
      RoleModel::getInstance().setFight(fight);
      Dispatcher::dispatchEvent(EventType::ROLE_COMBAT_POWER_CHANGED, {power, power - 1});
    }
    Bench::frame();
  };
  double worst = 0;
  // Two seconds' worth of frames, of which the single worst counts and not the median.
  for (int frame = 0; frame < 120; ++frame) worst = std::max(worst, secondsOf(frameOfChanges));
  game.figure("the longest frame at 1,000 attribute changes a second, undrawn", worst * 1000, 16, "ms");
  game.milliseconds("such a frame, drawn in software", 16, [&] { frameOfChanges(), Bench::drawnFrame(); });
}

const Benchmark settings{"services/settings", readSettings};
const Benchmark attributes{"services/attributes", changeAttributes};

}  // namespace
