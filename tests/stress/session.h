// A stress run is a row of sessions. Each has a fresh client in a process of its own and takes all its chance
// from its number, so that one that failed can be played again alone. docs/tests.md lists the runs.
#pragma once
#include <random>
#include <set>

#include "tests/stress/line.h"
#include "tests/support/whole_client.h"

class Session : public WholeClient {
 public:
  explicit Session(int number);
  ~Session();

  /// The veteran, on a server whose age and weekday differ from session to session.
  Start someVeteran() const;
  /// Logs in, and puts `line()` between the client and the server.
  void begin(const Start&);
  Line& line() { return *line_; }
  /// Like pass(), with the server that the line leads to, and in frames of any length.
  void play(double seconds, double frame = 1 / 60.0);
  /// Runs all drawing code, into a single pixel.
  static void paint();
  /// After a cut line or from the title screen. False when the player is not in the world half a minute
  /// later.
  bool returnToWorld();

  /// Names what happens next, for a report. Whatever then takes too long counts as a hang.
  void step(std::string activity);
  /// Prints it, unless this session has had the same one.
  void fault(const std::string& what);
  bool passed() const { return faults_.empty(); }
  /// Which errors in the log are faults; by default all.
  std::function<bool(std::string_view topic)> isFault = [](std::string_view) { return true; };

  std::size_t below(std::size_t limit) { return dice() % limit; }
  bool oneIn(std::size_t count) { return below(count) == 0; }
  const auto& oneOf(const auto& things) { return *std::next(std::begin(things), below(std::size(things))); }

  const int number;
  std::mt19937 dice;

 private:
  Line* line_ = nullptr;  // the client owns it
  std::string activity_;
  std::set<std::string> faults_;
};

struct Run {
  const char* name;
  int sessions;
  void (*play)(Session&);
};
extern const Run touchesRun, repliesRun, cutsRun, rolesRun, dayRun, arrivalsRun, answersRun, interruptionsRun,
    archivesRun;

/// Does the work in a child process. False when it returned false or crashed.
bool apart(const std::function<bool()>& work);
/// Reads a child's status from waitpid(), and prints a crash or a hang as a fault.
bool endedWell(int status);
/// "DepotView"
std::string classOf(const engine::Node&);
