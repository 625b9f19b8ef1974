// main() of the whole-client tests: each test gets a process of its own, and only a failed one's output is
// shown. A filter that leaves one test runs it in this process, which suits a debugger.
//   --album DIR    runs only the window checks, and saves each window and tab as a picture
//   --album DIR --screen 1136x640    the same on a screen of that size
#include <fmt/ranges.h>
#include <fnmatch.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>

#include "gamecore/util/strings.h"
#include "tests/support/checks/checks.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"

/// Defined for each program by tests/CMakeLists.txt; null for one that runs no checks.
extern const char* const checkedDistrict;

namespace {

/// A failed EXPECT_TRUE(sees("2/3")) doesn't say what the player sees instead. This does.
class ScreenAtFailure : public testing::EmptyTestEventListener {
  void OnTestPartResult(const testing::TestPartResult& result) override {
    if (!result.failed()) return;
    const std::string texts = fmt::format("{}", fmt::join(player::reads(), " | "));
    const bool known =
        texts == last_ || std::string_view(result.message()).find(texts) != std::string_view::npos;
    if (!known) fmt::print("  The screen says: {}\n\n", last_ = texts);
  }
  std::string last_;
};

bool matchesAny(std::string_view patterns, const std::string& name) {
  return std::ranges::any_of(split(patterns, ":"), [&](std::string_view pattern) {
    return fnmatch(std::string(pattern).c_str(), name.c_str(), 0) == 0;
  });
}

/// As --gtest_filter has it: "wanted:patterns-unwanted:patterns".
std::vector<std::string> chosenTests() {
  const std::string filter = GTEST_FLAG_GET(filter);
  const std::size_t dash = filter.find('-');
  const std::string wanted = dash == 0 ? "*" : filter.substr(0, dash);
  const std::string unwanted = dash == filter.npos ? "" : filter.substr(dash + 1);

  std::vector<std::string> names;
  const testing::UnitTest& all = *testing::UnitTest::GetInstance();
  for (int i = 0; i < all.total_test_suite_count(); ++i) {
    const testing::TestSuite& suite = *all.GetTestSuite(i);
    for (int j = 0; j < suite.total_test_count(); ++j) {
      std::string name = fmt::format("{}.{}", suite.name(), suite.GetTestInfo(j)->name());
      if (matchesAny(wanted, name) && !matchesAny(unwanted, name)) names.push_back(std::move(name));
    }
  }
  return names;
}

bool passesAlone(const std::string& name) {
  const auto began = std::chrono::steady_clock::now();
  const ProcessResult result = inOwnProcess([&] {
    GTEST_FLAG_SET(filter, name);
    return RUN_ALL_TESTS() == 0;
  });
  const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - began;
  if (!result.passed)
    fmt::print("[ RUN      ] {}\n{}\n", name, result.output);
  else if (!GTEST_FLAG_GET(brief))
    fmt::print("[       OK ] {} ({:.2f} s)\n", name, taken.count());
  return result.passed;
}

}  // namespace

int main(int count, char** words) {
  setenv("SDL_VIDEODRIVER", "dummy", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  const bool helps = count > 1 && std::string_view(words[1]) == "--help";
  testing::InitGoogleMock(&count, words);
  const std::string album = count > 2 && std::string_view(words[1]) == "--album" ? words[2] : "";
  if (!album.empty() && GTEST_FLAG_GET(filter) == "*") GTEST_FLAG_SET(filter, "EveryWindow.*");
  if (engine::Size size; count > 4 && std::string_view(words[3]) == "--screen" &&
                         std::sscanf(words[4], "%fx%f", &size.width, &size.height) == 2)
    checkedScreen = size;
  if (checkedDistrict) addChecks(checkedDistrict, album);

  testing::UnitTest::GetInstance()->listeners().Append(new ScreenAtFailure);

  const std::vector<std::string> tests = chosenTests();
  if (helps || GTEST_FLAG_GET(list_tests) || tests.size() <= 1) return RUN_ALL_TESTS();

  std::vector<std::string> failed;
  for (const std::string& name : tests)
    if (!passesAlone(name)) failed.push_back(name);
  fmt::print("[  PASSED  ] {} of {} tests\n", tests.size() - failed.size(), tests.size());
  for (const std::string& name : failed) fmt::print("[  FAILED  ] {}\n", name);
  return failed.empty() ? 0 : 1;
}
