// From the start of the program into the world, as a player goes: by the clock on the wall, over sockets, and
// with the practice server in another process, so that time and memory are the client's own.
#include <unistd.h>

#include <chrono>
#include <thread>

#include "bench/districts/bench.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/client.h"
#include "gamecore/modules/start/login/loading_view.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "practice/server.h"
#include "tests/support/player.h"
#include "tests/support/web_settings.h"

namespace {

using Clock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;
constexpr Seconds kTick{1 / 60.0};

double secondsSince(Clock::time_point start) { return Seconds(Clock::now() - start).count(); }

/// Returns its web address. It ends with this process.
std::string startServerProcess() {
  // The child writes its address into this pipe, which also tells the parent that the server is
  // ready.
  int ends[2];
  // The parent's id is taken before the fork, so the child can compare it later. A failed pipe
  // counts as a failed fork.
  const pid_t client = getpid(), child = pipe(ends) == 0 ? fork() : -1;
  if (child < 0) throw std::runtime_error("no process for the server");
  if (child == 0) {
    practice::Server server({.veteran = true, .companionsInTown = true});
    practice::Pages pages = server.web.pages();
    pages.notice.clear();
    server.web.serve(pages);
    dprintf(ends[1], "%s", server.webAddress().c_str());
    // Once the parent is gone the child gets another parent, and the loop ends.
    for (; getppid() == client; std::this_thread::sleep_for(kTick)) server.poll(kTick.count());
    // Leaves without running the exit handlers and static destructors that were copied from the
    // parent.
    _exit(0);
  }
  // With this end still open here, the read below would wait for ever if the child died before
  // writing.
  close(ends[1]);
  // Zeroed, and read one byte short, so the text always ends in a null.
  char address[100] = {};
  if (read(ends[0], address, sizeof address - 1) <= 0) throw std::runtime_error("the server did not start");
  return address;
}

/// Until main() of the real program runs: reading it, its libraries, and whatever registers itself.
double secondsToLoadProgram() {
  const Clock::time_point start = Clock::now();
  // The quotes let the program's path contain spaces.
  if (std::system("'" CLIENT_PROGRAM "' --help >/dev/null") != 0) throw std::runtime_error("no client");
  return secondsSince(start);
}

/// Sixty frames a second. Returns their seconds of processor time.
double playUntil(const char* what, const std::function<bool()>& reached) {
  double worked = 0;
  for (int frame = 0; !reached(); ++frame) {
    // 1,200 frames are twenty seconds, after which waiting is given up.
    if (frame == 1200) throw std::runtime_error(fmt::format("the client did not reach {}", what));
    const Clock::time_point start = Clock::now();
    worked += figures::millisecondsOf(Bench::drawnFrame) / 1000;
    // A frame longer than a tick is followed by the next at once, and lost time is not made up.
    std::this_thread::sleep_until(start + kTick);
  }
  return worked;
}

void measureStart(Bench& game) {
  // The process id keeps runs at the same time out of each other's folder.
  const std::filesystem::path home =
      std::filesystem::temp_directory_path() / fmt::format("start-{}", getpid());
  // The fork comes before the client starts, so the server's process holds no copy of a running
  // client.
  useWebAt(startServerProcess(), home / "data");
  const double program = secondsToLoadProgram();

  const Clock::time_point start = Clock::now();
  client::start({.onScreen = false, .home = home});
  // The thread's clock runs from the thread's beginning, so this includes the little done before
  // the client started.
  const double started = figures::threadMilliseconds() / 1000;
  const double title =
      playUntil("the title screen", [] { return LoginController::getLoginView() && Bench::sees("本地1服"); });
  // This process is not the real program, so the loading time measured apart is added.
  game.figure("from the start to the title screen, by the clock", program + secondsSince(start), 0.5, "s");
  figures::withoutGoal("of that, loading the program and its libraries", program, "s");
  figures::withoutGoal("of that, work after the program has loaded", started + title, "s");

  player::taps("登陆名称");
  player::types("veteran");
  player::taps("进入游戏");
  // The title screen has the same button as the roles, so the server's name must also have gone.
  playUntil("the roles", [] { return !Bench::sees("本地1服") && Bench::sees("进入游戏"); });
  const Clock::time_point chosen = Clock::now();
  // The touch is handled outside the frames that playUntil measures, so its work is added by hand.
  const double touch = figures::millisecondsOf([] { player::taps("进入游戏"); }) / 1000;
  const double loading = playUntil(
      "the world", [] { return GameGlobal.alreadyEnterGame && !LoginController::getLoadingView(); });
  game.figure("the work of all frames until the loading screen has gone", touch + loading, 0.5, "s");
  figures::withoutGoal("the same by the clock; a second of it is a set pause", secondsSince(chosen), "s");

  int frames = 0;
  // The condition is asked once before each frame and holds at the 601st time, after 600 frames or
  // ten seconds.
  playUntil("its tenth second", [&frames] { return ++frames > 600; });
  game.figure("the most memory until ten seconds in the town", figures::peakMegabytes(), 250, "MB");
  // The client stops before its folder is removed.
  client::stop();
  std::filesystem::remove_all(home);
}

const Benchmark start{"game/start", measureStart};

}  // namespace
