/*
 * Compares the logged errors with the expected ones when a test's fixture is destroyed: a missing
 * expected error fails the test, and so does an unexpected one.
 */
#include "tests/support/game_test.h"

GameTest::~GameTest() {
  std::vector<std::string> errors = takeErrors();
  const auto holds = [](const std::string& error, const std::string& part) {
    return error.find(part) != error.npos;
  };
  for (const std::string& part : expected_)
    if (std::ranges::none_of(errors, [&](auto& error) { return holds(error, part); }))
      ADD_FAILURE() << "No error was logged that says: " << part;

  // Sorting brings equal lines together for unique, so a repeated error is reported once.
  std::ranges::sort(errors);
  errors.erase(std::unique(errors.begin(), errors.end()), errors.end());
  for (const std::string& error : errors)
    if (std::ranges::none_of(expected_, [&](auto& part) { return holds(error, part); }))
      ADD_FAILURE() << "An error was logged: " << error;
}
