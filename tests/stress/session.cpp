/*
 * Runs one stress session: a whole client whose start date, server age and dice all follow from
 * the session number, with a Line put between it and the server. begin() has to come before play()
 * or line(), since it sets the pointer they use. step() names the activity that fault() prints and
 * restarts the hang timer. apart() and endedWell() turn a child's exit, crash or timeout into one
 * verdict.
 */
#include "tests/stress/session.h"

#include <cxxabi.h>
#include <fmt/ranges.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <cstring>

#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/painter.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/client.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/util/chance.h"
#include "practice/server.h"
#include "tests/stress/footprint.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"
#include "tests/support/wiretap.h"

namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr int kHungAfter = 180;  // seconds of processor time in one step; 200 map changes at once take 90
#else
constexpr int kHungAfter = 15;
#endif

}  // namespace

Session::Session(int number) : number(number), dice(static_cast<unsigned>(number)) {
  fixedSeed = number;
  nameActivityOnCrash();
  const bool tells = std::getenv("STRESS_LOG");
  // The sink asks isFault at each error, so a run may swap it midway. It also holds this, which is
  // why the destructor replaces it.
  Log::setSink([this, tells](Log::Level level, std::string_view topic, std::string_view text) {
    if (tells) fmt::print("    {}: {}\n", topic, text);
    if (level == Log::Level::error && isFault(topic)) fault(fmt::format("{}: {}", topic, text));
  });
}

Session::~Session() {
  Log::setSink([](auto...) {});
}

WholeClient::Start Session::someVeteran() const {
  // Numbers start at 1, and 8 wraps round to the first entry. Session 3 gets server day 3 and 14
  // November, 11:50, since 3 * 5 % 14 is 1.
  constexpr int days[] = {20, 1, 3, 9, 45, 5, 7};
  return {.veteran = true,
          .category = 1 + number % 3,
          .sex = 1 + number % 2,
          .date = fmt::format("2023-11-{} {}:50", 11 + number % 11, 10 + number * 5 % 14),
          .serverDay = days[(number - 1) % std::ssize(days)],
          .dormant = number % 4 == 0};
}

void Session::begin(const Start& start) {
  step("logging in");
  enter(start);
  std::unique_ptr<ServerLink>& link = Wiretap::current->server();
  auto line = std::make_unique<Line>(server(), std::move(link));
  // Taken before the move below, which leaves the local pointer empty.
  line_ = line.get();
  link = std::move(line);
}

void Session::play(double seconds, double frame) {
  // Half a frame of tolerance rounds to whole frames: 0.1 seconds at 1/60 makes six, and a
  // floating-point remainder cannot add a seventh.
  for (double left = seconds; left > frame / 2; left -= frame) {
    {
      const ServerSide side;
      line().server().poll(frame);
    }
    client::update(frame);
    engine::background::finish();
  }
  forgetSent();
}

void Session::paint() {
  engine::Painter painter(engine::canvas::renderer(), {1, 1});
  Log::guard("drawing", [&] { engine::Stage::root().visit(painter); });
}

bool Session::returnToWorld() {
  for (int second = 0; second < 30 && !GameGlobal.alreadyEnterGame; ++second) {
    // Past the title screen, whose list of servers comes on the machine's clock.
    if (LoginController::getLoginView()) {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
      NetManager::loginLinkServerSocket();
    }
    // At most one button a round, reconnecting first, then a second for it to take effect.
    if (!player::taps("重连")) player::taps("进入游戏");
    play(1);
  }
  if (!GameGlobal.alreadyEnterGame)
    fault(fmt::format("no way back into the world: {}", fmt::join(texts(), " | ")));
  return GameGlobal.alreadyEnterGame;
}

void Session::step(std::string activity) {
  activity_ = std::move(activity);
  setActivity(activity_);
  Log::info("stress", "{}", activity_);
  // Counts processor time, so waiting costs nothing, and replaces the limit of the step before.
  // SIGPROF ends a process by default, which endedWell() reports as a hang.
  const itimerval limit{.it_value = {.tv_sec = kHungAfter}};
  setitimer(ITIMER_PROF, &limit, nullptr);
}

void Session::fault(const std::string& what) {
  if (faults_.insert(what).second) fmt::print("  FAULT {}\n        while {}\n", what, activity_);
}

bool apart(const std::function<bool()>& work) {
  const pid_t child = fork();
  if (child < 0) throw std::runtime_error(fmt::format("no child process: {}", std::strerror(errno)));
  if (child == 0) std::exit(work() ? 0 : 1);
  int status = 0;
  waitpid(child, &status, 0);
  return endedWell(status);
}

bool endedWell(int status) {
  if (WIFSIGNALED(status))
    fmt::print("  FAULT {}\n", WTERMSIG(status) == SIGPROF ? "a hang" : strsignal(WTERMSIG(status)));
  return WIFEXITED(status) && WEXITSTATUS(status) == 0;
}

std::string classOf(const engine::Node& node) {
  int failed = 0;
  // The demangled name comes from malloc(), hence free(). Below, "ui::Button" becomes "Button";
  // without a colon, npos + 1 is 0 and the whole name stays.
  const std::unique_ptr<char, decltype(&std::free)> name(
      abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, &failed), std::free);
  const std::string whole = name ? name.get() : typeid(node).name();
  return whole.substr(whole.rfind(':') + 1);
}
