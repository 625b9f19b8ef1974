// Touches everything on the screen, then everything that this brought up, and so on, nearest first. Between
// two touches it goes back: windows are closed, and the server returns the player to where it stood.
#pragma once
#include <deque>
#include <functional>
#include <map>
#include <set>
#include <string>

#include "gamecore/manager/grid.h"
#include "tests/support/finger.h"
#include "tests/support/log_watch.h"

class Explorer {
 public:
  /// With goals, the events of windows, it stops as soon as it has seen them.
  Explorer(WholeClient& game, LogWatch& log, std::vector<std::string> goals = {})
      : game_(game), log_(log), goals_(std::move(goals)) {}

  /// From where the player stands. `first` is a touch of the test's own with which every route begins.
  void explore(
      const std::string& name, const std::function<void()>& first = [] {});

  /// The registered windows that were seen, by their events, each with the touches that led there.
  const std::map<std::string, std::string>& routes() const { return routes_; }
  /// Logged errors, windows that no touch closes and prices that weren't shown, each with its route.
  const std::vector<std::string>& faults() const { return faults_; }

 private:
  using Route = std::vector<Touchable>;
  struct Screen {
    Route route;
    std::vector<Touchable> untouched;
  };

  void touchAll(const Screen&);
  void touch(const Touchable&);
  /// Notes the open windows, and queues what nobody has claimed yet.
  void lookAround(const Route&);
  /// Closes what has opened since these windows were all. A kind of window is closed by touch the first time.
  void closeAllBut(const std::vector<engine::Ref<StackView>>& windows, const Route&);
  void returnTo(const Route&);
  /// A change of map also unfolds the main screen.
  void reenter();
  bool hasAllGoals() const;
  bool hasLeft() const;
  std::string describe(const Route&) const;

  WholeClient& game_;
  LogWatch& log_;
  std::vector<std::string> goals_;
  std::string name_;
  std::function<void()> first_;
  int map_ = 0;
  MapCell cell_;

  std::deque<Screen> screens_;
  std::map<std::string, std::set<std::string>> claimed_;  // names by kind
  std::map<std::string, int> inVain_;                     // touches that brought nothing new, by kind
  std::set<std::string> closed_;
  std::map<std::string, std::string> routes_;
  std::vector<std::string> faults_;
};
