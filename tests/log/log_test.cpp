#include "gamecore/log/log.h"

#include <gtest/gtest.h>

#include <stdexcept>

TEST(Log, AnErrorAtTheBorderIsLoggedWithTheNameOfWhatRan) {
  std::vector<std::string> lines;
  auto before = Log::setSink([&](Log::Level, std::string_view topic, std::string_view text) {
    lines.push_back(fmt::format("{}: {}", topic, text));
  });
  EXPECT_FALSE(Log::guard("timer HEARTBEAT", [] { throw std::runtime_error("no role"); }));
  EXPECT_TRUE(Log::guard("timer HEARTBEAT", [] {}));
  Log::setSink(std::move(before));
  ASSERT_EQ(lines.size(), 1u);
  EXPECT_EQ(lines[0], "game: timer HEARTBEAT: no role");
}
