// A player who touches, drags and types without a plan, mostly in the window that lies in front.
#pragma once
#include "gamecore/common/window_list.h"
#include "gamecore/ui/button.h"
#include "tests/stress/session.h"
#include "tests/support/finger.h"

class RandomPlayer {
 public:
  explicit RandomPlayer(Session& game) : game_(game) {}

  /// One gesture, and the moment after it.
  void touch();
  /// By its event, if it opens without an argument.
  void open(const ListedWindow&);
  void openSomeWindow() { open(game_.oneOf(allWindows)); }
  /// Closes everything by touches. What cannot be closed, or goes on swallowing touches, is a fault.
  void closeAll();
  /// Has the server do something that comes to players unasked: a letter, an invitation, an activity, death.
  void stirServer();

  int touches = 0;
  std::set<std::string> touchedWindows;  // their classes
  Ref<ui::Button> lastButton;            // empty when the last gesture was no click

 private:
  Vec2 anywhere();
  void typeSomething();
  void tryToClose(Node& window, std::size_t attempt);
  bool touchesGetThrough();

  Session& game_;
  /// Opened by their event and without a frame. A page has no way to close, since players see it in a host.
  std::vector<Ref<>> maybePages_;
};
