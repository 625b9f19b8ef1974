/*
 * Spreads the news that the player leaves or returns, and mutes the game in between. Both
 * functions dispatch an event, to which `muteInPauses` and other listeners subscribe.
 */
#include "gamecore/platform/pauses.h"

#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/timer_manager.h"

void androidOnPause() { Dispatcher::dispatchEvent(EventType::ANDROID_ON_PAUSE); }

void androidOnResume() {
  // Phones cut the connections of a game that nobody looks at.
  NetManager::removeReconnectPanelAndConnect();
  // Comes after the reconnect call, so that what listeners let go of now, such as held service
  // messages, runs after it.
  Dispatcher::dispatchEvent(EventType::ANDROID_ON_RESUME);
}

void muteInPauses() {
  static Subscription soundAgain;
  static const Subscription listening[] = {
      Dispatcher::addEventListener(EventType::ANDROID_ON_PAUSE,
                                   [] {
                                     // Ends the wait of 5 that a resume started; otherwise a quick
                                     // return and new pause would bring the sound back while the
                                     // player is away.
                                     soundAgain.end();
                                     GameMusicManager::setZeroVolume();
                                   }),
      Dispatcher::addEventListener(
          EventType::ANDROID_ON_RESUME,
          [] { soundAgain = TimerManager::after(5, GameMusicManager::gameEnterHandler); }),
  };
}
