// What runs the scene: one frame after the other, with its touches, keys, timers, actions and drawing.
#pragma once
#include <functional>

#include "engine/node.h"

union SDL_Event;

namespace engine {

/// The back key of a phone, which is Escape on a desktop. Other keys have the codes of SDL.
constexpr int backKey = 6;

class Stage {
 public:
  /// The node that everything on the screen hangs under; as large as the canvas.
  static Node& root();

  /// One frame of game time: answers of background work, timers, actions; then what was removed is destroyed.
  static void update(float seconds);
  /// Draws the scene on the canvas.
  static void draw();
  /// Shows what was drawn in the window.
  static void present();

  /// Input, from the window or from a test.
  static void handle(const SDL_Event&);
  static void touchBegan(Vec2 at, int id = 0);
  static void touchMoved(Vec2 to, int id = 0);
  static void touchEnded(Vec2 at, int id = 0);
  static void touchCancelled(int id = 0);
  static void key(int code, bool pressed);
  /// The mouse wheel; notches count towards the end of a list.
  static void wheel(Vec2 at, float notches);

  /// The wheel turns over a node that has a touch listener, and nothing lies in front of it. False passes it
  /// on.
  static void onWheel(Node&, std::function<bool(float notches)> work);
  /// Is asked first when the back key goes down. True: no node hears of that key stroke.
  static void filterBackKey(std::function<bool()> takes);
  /// Whether the node has a touch listener that is switched on.
  static bool hearsTouches(const Node&);
  /// Everybody whom a touch at this point may reach, front to back.
  static TouchListeners listenersAt(Vec2 at);

  /// Removes everything from the scene, ends all timers; for tests and for the end of the process.
  static void clear();

 private:
  friend class Node;
  static void bury(Own<Node> node);
};

}  // namespace engine
