// Plays the main chain as a newcomer would, by touches alone: he answers dialogues, touches what a guide
// arrow points at, closes what is in his way, and touches the main mission's row when nothing has happened
// for a while. He reads the client's state only to know when to wait.
#pragma once
#include <functional>
#include <string>

#include "gamecore/modules/missions/mission/mission_model.h"
#include "tests/support/whole_client.h"

class MissionFollower {
 public:
  explicit MissionFollower(WholeClient& game) : game_(game) {}

  /// False when the main mission has made no progress for five minutes.
  bool playUntil(const std::function<bool()>& reached);
  /// Until this mission is the main one.
  bool playTo(int missionId);
  /// Answers and closes whatever lies over the main screen. False when something stays.
  bool clearTheScreen();
  /// The mission, the level, the map and all that the screen says.
  static std::string whereItStands();

  int touches = 0;  // on the tracker
  int deaths = 0;

 private:
  bool answerQuestion();
  bool followArrow();
  bool doAsTheMissionSays();
  bool closeWindow();
  bool actInInstance();
  void touchTracker();

  WholeClient& game_;
};
