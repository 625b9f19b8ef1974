// The film before the first screen. Behind it, or as soon as the player has seen enough, the update begins.
#pragma once
#include <functional>

#include "gamecore/platform/device.h"

class LoginMovie : public engine::Node {
 public:
  /// `enterGame` brings up the update screen; a film that leads nowhere has none.
  explicit LoginMovie(std::function<void()> enterGame);
  /// Once the movie is in the scene.
  void start();
  void stop();
  void resume();

 private:
  void end();

  std::function<void()> enterGame_;
  engine::Ref<VideoPlayer> videoPlayer_;
};
