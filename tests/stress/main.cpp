// stress [RUN [SESSIONS]]: all runs, one of them, or some of its sessions: `stress touches 7`,
// `stress cuts 1-5`. Sessions play side by side, one on each core or as many as STRESS_JOBS says.
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <map>
#include <system_error>
#include <thread>

#include "tests/stress/session.h"

namespace {

struct Planned {
  const Run* run;
  int number;
};

std::vector<Planned> plan(const char* runName, const char* numbers) {
  std::vector<Planned> sessions;
  // The longest come first, so that no core is left alone with one at the end.
  for (const Run* run : {&dayRun, &rolesRun, &cutsRun, &touchesRun, &repliesRun, &arrivalsRun, &answersRun,
                         &interruptionsRun, &archivesRun}) {
    if (runName && std::string_view(runName) != run->name) continue;
    int first = 1, last = run->sessions;
    if (numbers && std::sscanf(numbers, "%d-%d", &first, &last) == 1) last = first;
    for (int number = std::max(first, 1); number <= last; ++number) sessions.push_back({run, number});
  }
  return sessions;
}

bool passes(const Planned& planned) {
  Session session(planned.number);
  try {
    planned.run->play(session);
  } catch (const std::exception& problem) {
    session.fault(problem.what());
  }
  return session.passed();
}

double seconds(const timeval& time) { return double(time.tv_sec) + double(time.tv_usec) / 1e6; }

/// Sessions in child processes. What one prints is kept until it ends, so that their lines don't mix.
class Children {
 public:
  std::size_t count() const { return playing_.size(); }

  void start(const Planned& session) {
    File output(std::tmpfile(), std::fclose);
    const pid_t child = output ? fork() : -1;
    if (child < 0) throw std::system_error(errno, std::generic_category(), "no child process");
    if (child == 0) {
      dup2(fileno(output.get()), STDOUT_FILENO);
      dup2(fileno(output.get()), STDERR_FILENO);
      std::exit(passes(session) ? 0 : 1);
    }
    playing_.emplace(child, Child{session, std::move(output)});
  }

  /// Waits for the next one to end and reports it. True when it passed.
  bool finishOne() {
    int status = 0;
    rusage used{};
    const auto ended = playing_.extract(wait4(-1, &status, 0, &used));
    if (!ended) throw std::system_error(errno, std::generic_category(), "a child process is lost");
    const auto& [session, output] = ended.mapped();

    fmt::print("{} {}, {:.1f} s\n", session.run->name, session.number,
               seconds(used.ru_utime) + seconds(used.ru_stime));
    std::rewind(output.get());
    for (int byte; (byte = std::fgetc(output.get())) != EOF;) std::putchar(byte);
    if (endedWell(status)) return true;
    fmt::print("{} {} FAILED\n", session.run->name, session.number);
    return false;
  }

 private:
  using File = std::unique_ptr<std::FILE, int (*)(std::FILE*)>;
  struct Child {
    Planned session;
    File output;
  };
  std::map<pid_t, Child> playing_;
};

std::size_t passingSideBySide(const std::vector<Planned>& sessions) {
  const char* asked = std::getenv("STRESS_JOBS");
  const std::size_t jobs = std::max(1, asked ? std::atoi(asked) : int(std::thread::hardware_concurrency()));
  std::size_t passed = 0;
  Children children;
  for (const Planned& session : sessions) {
    if (children.count() == jobs) passed += children.finishOne();
    children.start(session);
  }
  while (children.count() > 0) passed += children.finishOne();
  return passed;
}

}  // namespace

int main(int count, char** words) {
  setenv("SDL_VIDEODRIVER", "dummy", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  std::setvbuf(stdout, nullptr, _IOLBF, 0);

  const auto sessions = plan(count > 1 ? words[1] : nullptr, count > 2 ? words[2] : nullptr);
  if (sessions.empty()) {
    fmt::print(
        "usage: stress [touches|replies|cuts|roles|day|arrivals|answers|interruptions|archives "
        "[NUMBER|FIRST-LAST]]\n");
    return 1;
  }
  // A single session stays in this process, which suits a debugger.
  const std::size_t passed = sessions.size() == 1 ? passes(sessions[0]) : passingSideBySide(sessions);
  fmt::print("{} of {} sessions passed\n", passed, sessions.size());
  return passed == sessions.size() ? 0 : 1;
}
