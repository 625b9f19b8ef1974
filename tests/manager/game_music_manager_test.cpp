/*
 * Follows the music manager by what it asks of the sound engine: the fixture replaces each output
 * function that matters with one that notes its call, and the tests compare the notes after each
 * step. Input comes as events, as direct calls and as changes to GameGlobal, while
 * TimerManager::update lets the delayed start of a track come due. The manager's state outlives a
 * test, so SetUp and TearDown bring it back to a known point.
 */
#include "gamecore/manager/game_music_manager.h"

#include <gmock/gmock.h>

#include "gamecore/config/setting_constants.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"

using namespace GameMusicManager;
using Dispatcher::dispatchEvent;

namespace {

struct Music : testing::Test {
  static void SetUpTestSuite() { init(); }
  void SetUp() override {
    output = {.playMusic = [this](auto& path) { say("play " + path); },
              .playEffect = [this](auto& path) { say("effect " + path); },
              .stopMusic = [this] { say("stop"); },
              .pauseMusic = [this] { say("pause"); },
              .resumeMusic = [this] { say("resume"); },
              .stopEffects = [] {},
              .pauseEffects = [] {},
              .resumeEffects = [] {},
              .setMusicVolume = [this](float share) { say(fmt::format("volume {}", share)); },
              .setEffectVolume = [](float) {}};
    corePorts.getSetting = [this](std::string_view key) {
      return key == SettingConstants::BACKGROUND_MUSIC_VOLUME ? musicVolume : effectVolume;
    };
    // Sent only after the recorders and settings are in place, since its handlers may use both.
    // What it causes is not part of a test and is cleared.
    dispatchEvent(EventType::GAME_ENTER);
    said.clear();
  }
  void TearDown() override {
    // Pending timers go first, then the map is left while the recorders still stand. They capture
    // this fixture, so they must be replaced before it dies.
    TimerManager::clearAllTimeOut();
    enter(0);
    output = engineSound();
    corePorts = {};
    DataGlobal.segCache.clear();
  }
  void say(std::string what) { said += (said.empty() ? "" : ", ") + std::move(what); }
  // Hands over the notes and empties them, so each expectation covers only what happened since the
  // last one.
  std::string heard() { return std::exchange(said, {}); }
  void enter(int mapId) {
    GameGlobal.map.mapId = mapId;
    dispatchEvent(EventType::CHANGED_MAP);
  }
  /// Maps with different music, and one without.
  static int mapWith(std::string_view not1, bool music = true) {
    // Both "0" and an empty name count as no music. Leaving out not1 gives cave another track than
    // town, without which a change of map could not be heard.
    for (const auto& map : gameconfig::mapClientVO)
      if ((map.s5_musicSrc != "0" && map.s5_musicSrc != "") == music && map.s5_musicSrc != not1)
        return map.mapId;
    throw std::logic_error("no map serves this test");
  }
  static std::string trackOf(int mapId) {
    return fmt::format("play music/{}.mp3", gameconfig::mapClientVO[mapId]->s5_musicSrc);
  }

  // In percent: 30 reaches the engine as 0.3.
  int musicVolume = 30, effectVolume = 50;
  std::string said;
  // town must be declared before cave, whose search reads it.
  const int town = mapWith(""), cave = mapWith(gameconfig::mapClientVO[town]->s5_musicSrc);
};

}  // namespace

TEST_F(Music, EachMapHasItsTrack) {
  enter(town);
  EXPECT_EQ(heard(), "stop");
  // The old track stops at once, the new one starts only when the timer comes due.
  TimerManager::update(0.2);
  EXPECT_EQ(heard(), trackOf(town));
  enter(town);
  TimerManager::update(0.2);
  EXPECT_EQ(heard(), "pause, resume") << "the same track goes on";

  enter(cave);
  // Changes the map without an event while the timer runs. The track is chosen when the timer
  // fires, so it is town's and not cave's.
  GameGlobal.map.mapId = town;
  TimerManager::update(0.2);
  EXPECT_EQ(heard(), "stop, " + trackOf(town)) << "the player has gone on meanwhile";

  // substr(5) cuts "play " off and leaves the path, under which the cache lists files that are
  // still to be fetched.
  DataGlobal.segCache.insert(trackOf(cave).substr(5));
  enter(cave);
  TimerManager::update(0.2);
  EXPECT_EQ(heard(), "stop") << "not on the device yet";
  enter(town);
  TimerManager::update(0.2);
  EXPECT_EQ(heard(), "stop, " + trackOf(town)) << "a track that was stopped can't go on";
  enter(0);
  TimerManager::update(0.2);
  EXPECT_EQ(heard(), "stop") << "a map that nobody knows is silent";
}

TEST_F(Music, AfterASilenceItIsTheTrackOfTheMapThatThePlayerHasReached) {
  // TearDown does not reset this flag, so the test does so itself at its end.
  GameGlobal.alreadyEnterGame = true;
  enter(town);
  TimerManager::update(0.2);
  heard();
  setZeroVolume();
  // The volume returns to the setting, and the track is not started again as the map is still the
  // same.
  gameEnterHandler();
  EXPECT_EQ(heard(), "volume 0, volume 0.3") << "he has stayed";
  setZeroVolume();
  enter(cave);
  gameEnterHandler();
  TimerManager::update(0.2);
  EXPECT_EQ(heard(), "volume 0, volume 0.3, stop, " + trackOf(cave));
  GameGlobal.alreadyEnterGame = false;
}

TEST_F(Music, AMapThatWasEnteredDuringAVoiceMessageHasItsTrackAfterwards) {
  GameGlobal.alreadyEnterGame = true;
  enter(town);
  TimerManager::update(0.2);
  pauseSound();
  enter(cave);
  TimerManager::update(0.2);
  heard();
  // The change of map stayed silent during the pause. Resuming makes up for it with the track of
  // the present map.
  resumeSound();
  EXPECT_EQ(heard(), "resume, " + trackOf(cave));
  GameGlobal.alreadyEnterGame = false;
}

TEST_F(Music, TheVolumeTurnsItOnAndOff) {
  GameGlobal.map.mapId = town;
  dispatchEvent(EventType::SYSTEM_MUSIC_VOL, {.newValue = 50, .oldValue = 30});
  EXPECT_EQ(heard(), "volume 0.5");
  // Zero stops the track instead of playing it unheard, so entering cave says nothing, and the
  // step from 0 to 40 has to start a track again.
  dispatchEvent(EventType::SYSTEM_MUSIC_VOL, {.newValue = 0, .oldValue = 50});
  EXPECT_EQ(heard(), "volume 0, stop");
  enter(cave);
  EXPECT_EQ(heard(), "");
  dispatchEvent(EventType::SYSTEM_MUSIC_VOL, {.newValue = 40, .oldValue = 0});
  EXPECT_EQ(heard(), "volume 0.4, " + trackOf(cave));
  setZeroVolume();
  playLoginMusic();
  EXPECT_EQ(heard(), "volume 0, play music/denglu.mp3") << "the login sounds at any volume";
  GameGlobal.cs_ios_auddt = true;
  playLoginMusic();
  playCreateRoleMusic();
  GameGlobal.cs_ios_auddt = false;
  EXPECT_EQ(heard(), "");
}

TEST_F(Music, EffectsWaitForEachOtherAndForVoices) {
  playEffect2("heart", true);
  // The short name leads to the same file, so this second call is swallowed, while die.mp3 is not
  // held up by it. After a second the file may sound again.
  playEffect("sounds/heart.mp3", true, 2);
  playEffect("sounds/die.mp3", true);
  EXPECT_EQ(heard(), "effect sounds/heart.mp3, effect sounds/die.mp3");
  TimerManager::update(1);
  playEffect("sounds/heart.mp3", true);
  EXPECT_EQ(heard(), "effect sounds/heart.mp3");

  pauseSound();
  GameGlobal.map.mapId = town;
  // Neither the music nor the effect asked for during the pause gets through, and resuming does
  // not make up for them.
  playMusic();
  playEffect2("die");
  resumeSound();
  EXPECT_EQ(heard(), "pause, resume");
  dispatchEvent(EventType::SYSTEM_EFFECT_VOL, {.newValue = 0, .oldValue = 50});
  playEffect2("die");
  EXPECT_EQ(heard(), "");
}
