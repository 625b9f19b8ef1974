/*
 * Plays several continuations of one game state in copies of the test process and brings their
 * results back as text. A copy prints marked lines; `toldIn` picks them out of the rest of its
 * output, and `after` builds on this by letting each future end with its fortune as the last
 * marked line. The other methods move the game on through `pass`, which drives server and client
 * in the same steps.
 */
#include "tests/endings/ending_test.h"

#include <fmt/ranges.h>

#include "engine/background.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/client.h"
#include "gamecore/proto/role2.h"
#include "gamecore/util/strings.h"
#include "practice/rules.h"
#include "practice/travel.h"
#include "practice/world.h"
#include "tests/support/own_process.h"

static constexpr char kMark = '\x1f';  // before a line that is meant for the parent process

void EndingTest::say(std::string_view line) { fmt::print("{}{}\n", kMark, line); }

std::vector<std::vector<std::string>> EndingTest::toldIn(const std::vector<Future>& futures) {
  std::vector<std::function<void()>> works;
  for (const Future& future : futures)
    works.push_back([&future] { setActivity(future.name), future.play(); });
  std::vector<std::vector<std::string>> told;
  for (const ProcessResult& result : inCopies(works)) {
    // One entry is added to `told` per result, so its size is the index of the result at hand. The
    // name has to be read before `emplace_back` below raises that size.
    const std::string& name = futures[told.size()].name;
    if (!result.passed) ADD_FAILURE() << name << ": " << result.output.substr(0, 2000);
    std::vector<std::string>& lines = told.emplace_back();
    for (const std::string_view line : split(result.output, "\n"))
      if (line.starts_with(kMark)) lines.emplace_back(line.substr(1));
  }
  return told;
}

std::vector<Fortune> EndingTest::after(const std::vector<Future>& futures) {
  std::vector<Future> telling = futures;
  // The capture copies the old `play` before the assignment replaces it. Captured by reference,
  // the new function would call itself without end.
  for (Future& future : telling)
    future.play = [this, play = future.play] { play(), say(write(fortuneOf(onServer()))); };
  std::vector<Fortune> fortunes;
  // The last line counts, since a future may have told others before. One that told nothing yields
  // an empty fortune, which keeps the indices in step with `futures`.
  for (const auto& lines : toldIn(telling))
    fortunes.push_back(lines.empty() ? Fortune() : readFortune(lines.back()));
  return fortunes;
}

void EndingTest::pass(double seconds) {
  constexpr double frame = 0.05;
  // Half a frame of tolerance absorbs rounding: 0.1 seconds give two frames, and a tiny remainder
  // gives no third.
  for (double left = seconds; left > frame / 2; left -= frame) {
    server().poll(frame);
    client::update(frame);
    engine::background::finish();
  }
}

void EndingTest::goTo(double time) {
  // A time that has passed, or the 0 of a map without an end, leaves the clock alone; a moment
  // still goes by.
  if (time > server().now()) server().setClock(time);
  pass(0.1);
}

void EndingTest::loseTheLine() {
  server().command("cut");
  pass(2);
  comeBack();
}

void EndingTest::comeBack() {
  for (int second = 0; second < 30 && !GameGlobal.alreadyEnterGame; ++second) {
    if (sees("重连")) press("重连");
    pass(1);
  }
  if (!GameGlobal.alreadyEnterGame) throw std::runtime_error("no way back into the world");
  pass(2);
}

void EndingTest::pressClaims() {
  constexpr std::string_view claims[] = {"领取奖励", "领取", "单倍领取", "立即领取", "点击领取", "领取经验"};
  // A round presses at most one caption, the first of the list that is on the screen. Further
  // rounds reach claims that show up after a press.
  for (int round = 0; round < 4; ++round, pass(0.5)) {
    std::vector<std::string> seen = texts();
    for (std::string& text : seen) std::erase(text, ' ');
    const auto claim =
        std::ranges::find_if(claims, [&](auto one) { return std::ranges::count(seen, one) > 0; });
    if (claim != std::end(claims)) press(*claim);
  }
}

void EndingTest::goOn() {
  constexpr int field = 640003, beast = 12000101;
  constexpr MapCell start{18, 22}, foe{25, 22};
  PanelManager::clearView();
  if (onServer().role().fight.hp <= 0) onServer().ask(m_role2_relive_tos{.type = 2}), pass(2);
  practice::Map& map = practice::openInstance(onServer(), field, 0, practice::From::anywhere);
  practice::Monster& monster = *map.spawn(beast, foe, false);
  // Both values are equal at the start, so that any blow shows as a difference, and so large that
  // the foe outlasts the blows.
  monster.info.hp = monster.info.max_hp = 1e12;
  monster.wait = 60;
  practice::sendTo(onServer(), map, start);
  pass(4);
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  const auto strikes = [&] { return monster.info.hp < monster.info.max_hp; };
  const auto walks = [&] {
    return practice::distance(practice::posOf(start), onServer().role().pos.pos) > 0;
  };
  for (int second = 0; second < 15 && !(strikes() && walks()); ++second) pass(1);
  if (!strikes()) throw std::runtime_error("he can't strike any more");
  if (!walks()) throw std::runtime_error("he can't walk any more");
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
}
