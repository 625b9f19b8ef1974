/*
 * Runs work in forked processes and reports their output and whether they passed. startChild forks
 * with a pipe that takes the child's stdout and stderr, and endOf reads it to the end and then
 * collects the exit status. Limits on time and memory end a child that hangs or grows, and signal
 * handlers print the last activity first.
 */
#include "tests/support/own_process.h"

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <stdexcept>

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/common_interface_defs.h>
#endif

#include "engine/background.h"
#include "engine/files.h"
#include "engine/inspection.h"
#include "engine/sound.h"
#include "gamecore/log/log.h"

namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr rlim_t kProcessorSeconds = 400;
constexpr unsigned kClockSeconds = 2400;
#else
constexpr rlim_t kProcessorSeconds = 60;
constexpr unsigned kClockSeconds = 600;
#endif

// A fixed buffer, so that a signal handler can print it without allocating memory.
char lastActivity[256];

void printActivity() {
  [[maybe_unused]] const auto written = write(STDERR_FILENO, lastActivity, std::strlen(lastActivity));
}

void nameActivity(int signal) {
  printActivity();
  // Raising the signal again with its default action ends the process by that signal, which endOf
  // needs to tell a crash from a failure.
  std::signal(signal, SIG_DFL);
  std::raise(signal);
}

[[noreturn]] void runChild(const std::function<bool()>& work, int output) {
  dup2(output, STDOUT_FILENO);
  dup2(output, STDERR_FILENO);
  limitProcess();
  bool passed = false;
  try {
    passed = work();
  } catch (const std::exception& problem) {
    fmt::print(stderr, "{}\n", problem.what());
  }
  std::exit(passed ? 0 : 1);
}

struct Child {
  pid_t process;
  int output;
};

Child startChild(const std::function<bool()>& work) {
  // A copy lacks the other threads, and would wait for ever for what they do or hold in this moment.
  engine::background::wait();
  engine::sound::close();
  // Text still buffered at the fork would otherwise be printed by both processes.
  std::fflush(nullptr);
  int ends[2];
  const pid_t child = pipe(ends) == 0 ? fork() : -1;
  if (child < 0) throw std::runtime_error(fmt::format("no child process: {}", std::strerror(errno)));
  if (child == 0) {
    engine::renewBackground();
    runChild(work, ends[1]);
  }
  // While the parent held this end open, read would never report the end of the output.
  close(ends[1]);
  return {child, ends[0]};
}

ProcessResult endOf(const Child& child) {
  ProcessResult result;
  char block[4096];
  // Reads before waiting: a child that fills the pipe blocks until someone empties it.
  for (ssize_t size; (size = read(child.output, block, sizeof block)) > 0;)
    result.output.append(block, static_cast<std::size_t>(size));
  close(child.output);

  int status = 0;
  waitpid(child.process, &status, 0);
  result.passed = WIFEXITED(status) && WEXITSTATUS(status) == 0;
  if (WIFSIGNALED(status)) {
    const int signal = WTERMSIG(status);
    const bool hung = signal == SIGXCPU || signal == SIGALRM;
    result.output += fmt::format("The process {}: {}\n", hung ? "hung" : "crashed", strsignal(signal));
  }
  return result;
}

}  // namespace

ProcessResult inOwnProcess(const std::function<bool()>& work) { return endOf(startChild(work)); }

std::vector<ProcessResult> inCopies(const std::vector<std::function<void()>>& works) {
  std::vector<Child> children;
  // All children are started before the first is awaited, so they run side by side; the results
  // keep the order of works.
  for (const auto& work : works)
    children.push_back(startChild([&work] {
      engine::files::setWritableFolder(engine::files::writableFolder() / fmt::format("copy-{}", getpid()));
      work();
      std::fflush(nullptr);
      // Skips exit handlers and static destructors, hence the explicit flush before it.
      _exit(0);
      return true;
    }));
  std::vector<ProcessResult> results;
  for (const Child& child : children) results.push_back(endOf(child));
  return results;
}

void limitProcess() {
  // SIGXCPU comes at the soft limit and can still be handled; five seconds later the hard limit
  // kills.
  const rlimit processor{kProcessorSeconds, kProcessorSeconds + 5};
  setrlimit(RLIMIT_CPU, &processor);
  // Catches a process that sleeps or waits and so uses no processor time. A fork does not inherit
  // the alarm, so each child sets its own.
  alarm(kClockSeconds);
  nameActivityOnCrash();
#ifndef __SANITIZE_ADDRESS__  // which reserves terabytes
  const rlimit memory{rlim_t{2} << 30, rlim_t{2} << 30};
  setrlimit(RLIMIT_DATA, &memory);
#endif
}

void nameActivityOnCrash() {
  for (const int signal : {SIGABRT, SIGXCPU, SIGALRM, SIGPROF}) std::signal(signal, nameActivity);
#ifdef __SANITIZE_ADDRESS__  // which reports crashes itself
  __sanitizer_set_death_callback(printActivity);
#else
  for (const int signal : {SIGSEGV, SIGFPE}) std::signal(signal, nameActivity);
#endif
}

// Cuts the text to 255 characters, which leaves room for the closing zero that printActivity
// relies on.
void setActivity(std::string_view activity) {
  *fmt::format_to_n(lastActivity, sizeof lastActivity - 1, "Its last activity: {}\n", activity).out = '\0';
}
