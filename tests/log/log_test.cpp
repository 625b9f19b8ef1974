/*
 * Checks which log lines are written, and what remains of them when the process fails. The Lines
 * fixture puts its own sink in place of the usual one and collects each line as topic and text, so
 * its tests compare plain strings. The death tests do without it: they run in a child process and
 * judge its exit and what it wrote to the standard error stream.
 */
#include "gamecore/log/log.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <csignal>
#include <stdexcept>

#include "gamecore/log/crash.h"
#include "gamecore/log/self_dev.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The log's state is global, so TearDown puts back the sink, level, failure handler and selfDev
// for the next test. The sink holds this and must be gone before the fixture is.
struct Lines : testing::Test {
  void TearDown() override {
    Log::setSink(std::move(before));
    Log::setLevel(Log::Level::info);
    Log::setFailureHandler(nullptr);
    selfDev = {};
  }
  std::vector<std::string> lines;
  // setSink returns the former sink, kept here for TearDown. lines stands above so that it exists
  // before the first line can arrive.
  Log::Sink before = Log::setSink([this](Log::Level, std::string_view topic, std::string_view text) {
    lines.push_back(fmt::format("{}: {}", topic, text));
  });
};

}  // namespace

TEST_F(Lines, AnErrorAtTheBorderIsLoggedWithTheNameOfWhatRan) {
  std::string shown;
  // The handler refers to a local of this test, so it must not outlive it; TearDown removes it. It
  // gets the text without the topic.
  Log::setFailureHandler([&](std::string_view text) { shown = text; });
  EXPECT_FALSE(Log::guard("timer HEARTBEAT", [] { throw std::runtime_error("no role"); }));
  EXPECT_TRUE(Log::guard("timer HEARTBEAT", [] {}));
  EXPECT_THAT(lines, ElementsAre("game: timer HEARTBEAT: no role"));
  EXPECT_EQ(shown, "timer HEARTBEAT: no role");
}

TEST_F(Lines, LevelsAndTopicsChooseWhatIsWritten) {
  // A quiet topic silences even errors, while the debug line falls to the level.
  selfDev.quietTopics = {"bag"};
  Log::debug("net", "{}", 1);
  Log::info("net", "{} of {}", 2, 3);
  Log::error("bag", "nobody reads this");
  EXPECT_THAT(lines, ElementsAre("net: 2 of 3"));
}

TEST_F(Lines, OnlyDebugBuildsAndForcedTerminalsWrite) {
  const struct {
    bool debugBuild;
    const char *forced, *terminal;
    bool writes;
  } cases[] = {{true, "", "127.0.0.1", true},
               {false, "", "127.0.0.1", false},
               {false, "succ", "127.0.0.1", false},
               {false, "succ", "192.168.0.7", true},
               {false, "yes", "192.168.0.7", false}};
  for (const auto& one : cases) {
    // Each case starts from the same level, whatever init did in the one before.
    Log::setLevel(Log::Level::info);
    lines.clear();
    Log::init(one.debugBuild, one.forced, one.terminal);
    Log::error("net", "line");
    EXPECT_EQ(!lines.empty(), one.writes) << one.forced << one.terminal;
  }
  // Puts the level back first, so that the silence below comes from close and not from the last
  // case, which writes nothing either.
  Log::setLevel(Log::Level::info);
  Log::close();
  lines.clear();
  Log::error("net", "line");
  EXPECT_THAT(lines, IsEmpty());
}

TEST(LogDeathTest, ALineThatCantBeWrittenIsLost) {
  const auto logOnceNobodyReads = [] {
    ::close(STDERR_FILENO);
    Log::error("net", "line");
    std::exit(0);
  };
  EXPECT_EXIT(logOnceNobodyReads(), testing::ExitedWithCode(0), "");
}

TEST(CrashDeathTest, LeavesItsSignalAndItsStack) {
  const auto crashWith = [](int signal) {
    Log::reportCrashes();
    // The report must come out even with the log closed. The process must then still die of the
    // same signal, not exit by itself.
    Log::close();
    std::raise(signal);
  };
  for (const auto& [signal, name] : {std::pair{SIGSEGV, "SIGSEGV"}, {SIGABRT, "SIGABRT"}})
    EXPECT_EXIT(crashWith(signal), testing::KilledBySignal(signal),
                fmt::format("ERROR crash: {}.*\n(  .*\n)*  .*test-log 0x", name));
}
