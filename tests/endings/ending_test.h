// One past and several futures: a test brings the player into a situation, and lets it go on in different
// ways.
#pragma once
#include "tests/support/checks/checks.h"
#include "tests/support/fortune.h"

class EndingTest : public FeatureCheck {
 protected:
  EndingTest() : FeatureCheck("") {}

  struct Future {
    std::string name;
    std::function<void()> play;
  };
  /// Plays each in a copy of this process, which leaves no trace here, and gives what the player owns then. A
  /// failure there is one here.
  std::vector<Fortune> after(const std::vector<Future>&);
  /// The lines that were told with `say`, by future.
  static std::vector<std::vector<std::string>> toldIn(const std::vector<Future>&);
  static void say(std::string_view line);

  /// In long frames, since there are many futures.
  void pass(double seconds);
  /// The clock jumps there, unless it is later already.
  void goTo(double time);
  /// The line is cut, and the player comes back after two seconds.
  void loseTheLine();
  void comeBack();
  /// Presses whatever gives a reward for nothing.
  void pressClaims();
  /// Throws unless the player can still walk and strike. It brings him nothing.
  void goOn();
};
