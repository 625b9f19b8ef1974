// The fixtures of feature tests; docs/tests.md shows them in use. Every test runs in a process of its own,
// and fails on any error in the log that it does not expect.
#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "tests/support/log_watch.h"
#include "tests/support/whole_client.h"

/// Each test begins with enter({...}), and so chooses its own character and date.
class GameTest : public testing::Test, protected LogWatch, public WholeClient {
 protected:
  ~GameTest() override;

  /// Errors that hold this text are no failure, but their absence is.
  void expectError(std::string part) { expected_.push_back(std::move(part)); }

 private:
  std::vector<std::string> expected_;
};

/// Each test finds the player in the world; so does the constructor of a fixture derived from this one.
class InWorld : public GameTest {
 protected:
  InWorld() { enter(); }
  explicit InWorld(const Start& start) { enter(start); }
};
