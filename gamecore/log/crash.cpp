#include "gamecore/log/crash.h"

#include <dlfcn.h>
#include <fmt/format.h>
#include <signal.h>
#include <unistd.h>
#include <unwind.h>

#include <algorithm>
#include <cstdint>

namespace Log {
namespace {

struct Crash {
  int signal;
  std::string_view name;
};
constexpr Crash crashes[] = {
    {SIGSEGV, "SIGSEGV"}, {SIGBUS, "SIGBUS"}, {SIGFPE, "SIGFPE"}, {SIGILL, "SIGILL"}, {SIGABRT, "SIGABRT"}};

/// Takes no memory from the heap, which may be what is broken.
template <class... Args>
void writeLine(fmt::format_string<Args...> text, Args&&... args) {
  char line[1024];
  const auto written = fmt::format_to_n(line, sizeof line - 1, text, std::forward<Args>(args)...);
  *written.out = '\n';
  static_cast<void>(!::write(STDERR_FILENO, line, static_cast<std::size_t>(written.out + 1 - line)));
}

/// The address within its file, as addr2line takes it.
_Unwind_Reason_Code writeCaller(_Unwind_Context* context, void* left) {
  int isExact = 0;
  std::uintptr_t place = _Unwind_GetIPInfo(context, &isExact);
  if (place == 0 || --*static_cast<int*>(left) < 0) return _URC_END_OF_STACK;
  if (!isExact) --place;  // a call returns to what stands behind it
  Dl_info in{};
  if (::dladdr(reinterpret_cast<void*>(place), &in) == 0) in.dli_fname = "?";
  writeLine("  {} {:#x} {}", in.dli_fname, place - reinterpret_cast<std::uintptr_t>(in.dli_fbase),
            in.dli_sname ? in.dli_sname : "");
  return _URC_NO_REASON;
}

void report(int signal, siginfo_t* about, void*) {
  const auto crash = std::ranges::find(crashes, signal, &Crash::signal);
  if (signal == SIGABRT)
    writeLine("ERROR crash: {}", crash->name);
  else
    writeLine("ERROR crash: {} at address {}", crash->name, about->si_addr);
  int most = 64;
  _Unwind_Backtrace(writeCaller, &most);
  ::raise(signal);  // ends the process as if nobody had listened
}

}  // namespace

void reportCrashes() {
  // A stack that is full leaves no room for the report.
  static char reserve[64 * 1024];
  const stack_t own = {.ss_sp = reserve, .ss_flags = 0, .ss_size = sizeof reserve};
  ::sigaltstack(&own, nullptr);
  struct sigaction action {};
  action.sa_sigaction = report;
  action.sa_flags = SA_SIGINFO | SA_ONSTACK | static_cast<int>(SA_RESETHAND);
  for (const Crash& crash : crashes) ::sigaction(crash.signal, &action, nullptr);
}

}  // namespace Log
