/*
 * Plays the start film and hands over to the next screen at most once. A touch, the film's end and
 * the lack of a video node all lead to end(), which runs the callback, stops playback and takes
 * the node out of the scene.
 */
#include "gamecore/modules/start/login/login_movie.h"

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/helper.h"

LoginMovie::LoginMovie(std::function<void()> enterGame)
    : Node(engine::canvas::size()), enterGame_(std::move(enterGame)) {
  onTouch({.began = [this](const engine::Touch&) {
    end();
    return true;
  }});
  onKey([this](int key, bool pressed) {
    if (pressed) return;
    if (videoPlayer_) {  // some phones leave the full screen with a key
      videoPlayer_->setFullScreen(false);
      videoPlayer_->setFullScreen(true);
    }
    if (key == engine::backKey) Helper::exitConfirm();
  });
}

void LoginMovie::start() {
  if (videoPlayer_) return;
  auto player = device().startMp4("res/startmovie", "跳过", getContentSize())
                    ? nullptr
                    : device().newVideoPlayer(getContentSize());
  if (!player) return end();  // the update begins, maybe under the film that the device shows
  player->onEnded = [this] { end(); };
  videoPlayer_ = addChild(std::move(player));
  videoPlayer_->setFullScreen(true);
  videoPlayer_->play("res/startmovie.mp4");
}

void LoginMovie::stop() {
  if (videoPlayer_) videoPlayer_->stop();
}

void LoginMovie::resume() {
  if (videoPlayer_) videoPlayer_->resume();
}

void LoginMovie::end() {
  // The exchange empties enterGame_ before the call, so a touch that comes together with the
  // film's end cannot enter twice. A film without a callback just closes.
  if (const auto enter = std::exchange(enterGame_, nullptr)) enter();
  stop();
  removeFromParent();
}
