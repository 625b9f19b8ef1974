/*
 * Decides what may sound and passes it on to output. For map music, changeMapHandler leads to
 * delayPlayMusic, which compares the map's track with state.track and either resumes it or has a
 * timer call playMusic. playMusic checks the switches again and records the name once the track
 * has started. Because state.track names what was really started, resumeSound and gameEnterHandler
 * can tell whether the map moved on during a silence. Effects take a shorter road, with a timed
 * lock against repeats.
 */
#include "gamecore/manager/game_music_manager.h"

#include <fmt/format.h>

#include <unordered_set>

#include <utility>
#include "engine/sound.h"
#include "gamecore/config/setting_constants.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"

namespace GameMusicManager {
namespace {

struct State {
  // muted is kept apart from the two switches, so ending a mute doesn't turn on music that the
  // player has at volume 0.
  bool muted = false, musicOn = false, effectsOn = false;
  bool silenced = false;  // by setZeroVolume(), until the volumes come back
  std::string track;      // the name of the music last started for a map
  // Paths of effects played with `once` whose gap has not run out yet.
  std::unordered_set<std::string> locked;
} state;

bool isMissing(const std::string& path) { return DataGlobal.segCache.contains(path); }

/// "" on a map without music.
std::string musicOfMap() {
  // The table writes "0" for a map without music; a map without a row counts the same.
  const auto* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
  return map && map->s5_musicSrc != "0" ? std::string(map->s5_musicSrc) : std::string();
}

/// The map has changed while nothing was to be heard.
bool isBehindMap() { return GameGlobal.alreadyEnterGame && musicOfMap() != state.track; }

void playBeforeTheWorld(const std::string& path) {
  // With no track on record, the first map that has music takes the branch that starts a new
  // track, not the one that resumes.
  state.track.clear();
  if (!GameGlobal.cs_ios_auddt && !isMissing(path)) output.playMusic(path);
}

// Volumes are percentages, so 50 becomes 0.5. Going from 30 to 60 changes just the loudness; going
// from 0 to 30 also starts the map's track, and from 30 to 0 stops it.
void musicVolChange(VolumeChange volume) {
  output.setMusicVolume(volume.newValue / 100.f);
  // Must be set before playMusic is called, which returns at once while musicOn is false.
  state.musicOn = volume.newValue != 0;
  if (state.musicOn && volume.oldValue == 0) playMusic();
  if (!state.musicOn && volume.oldValue != 0) output.stopMusic();
}

void effectVolChange(VolumeChange volume) {
  output.setEffectVolume(volume.newValue / 100.f);
  state.effectsOn = volume.newValue != 0;
}

}  // namespace

Output engineSound() {
  using namespace engine;
  return {.playMusic = [](const std::string& path) { sound::playMusic(path); },
          .playEffect = [](const std::string& path) { sound::playEffect(path); },
          .stopMusic = [] { sound::stopMusic(); },
          .pauseMusic = sound::pauseMusic,
          .resumeMusic = sound::resumeMusic,
          .stopEffects = sound::stopEffects,
          .pauseEffects = sound::pauseEffects,
          .resumeEffects = sound::resumeEffects,
          .setMusicVolume = sound::setMusicVolume,
          .setEffectVolume = sound::setEffectVolume};
}

void init() {
  // forever() is needed because a listener lasts as long as its subscription, and the one returned
  // here isn't stored.
  Dispatcher::addEventListener(EventType::GAME_ENTER, gameEnterHandler).forever();
  Dispatcher::addEventListener(EventType::CHANGED_MAP, changeMapHandler).forever();
  Dispatcher::addEventListener(EventType::SYSTEM_MUSIC_VOL, musicVolChange).forever();
  Dispatcher::addEventListener(EventType::SYSTEM_EFFECT_VOL, effectVolChange).forever();
}

void gameEnterHandler() {
  const int music = corePorts.getSetting(SettingConstants::BACKGROUND_MUSIC_VOLUME);
  const int effects = corePorts.getSetting(SettingConstants::GAME_MUSIC_VOLUME);
  state.musicOn = music > 0;
  state.effectsOn = effects > 0;
  output.setMusicVolume(music / 100.f);
  output.setEffectVolume(effects / 100.f);
  // The exchange clears the flag even if nothing has to start. After a sleep on the same map the
  // restored volume is enough; if the map's track is another one by now, the change of map that
  // was ignored while musicOn was false is made up for here.
  if (std::exchange(state.silenced, false) && isBehindMap()) changeMapHandler();
}

void changeMapHandler() {
  if (state.musicOn) delayPlayMusic();
}

// `delay` applies to a new track; resuming the same one waits a fixed 0.2 seconds.
void delayPlayMusic(double delay) {
  const std::string name = musicOfMap();
  if (name.empty()) {
    output.stopMusic();
    state.track.clear();
  } else if (name == state.track) {
    // Neighbouring maps may share a track. It is paused and resumed, not stopped and started from
    // its beginning.
    output.pauseMusic();
    TimerManager::addTimeOut(
        [] {
          // Asked when the timer fires, as a voice message may have begun in the meantime.
          if (!state.muted) output.resumeMusic();
        },
        0.2);
  } else {
    output.stopMusic();
    state.track.clear();  // the new one may not start, and the old one is over
    TimerManager::addTimeOut(playMusic, delay);
  }
}

void playMusic() {
  const std::string name = musicOfMap();  // the map may have changed since the music was asked for
  const std::string path = "music/" + name + ".mp3";
  // Returning here leaves state.track alone. If the map changed during a voice message,
  // delayPlayMusic has cleared the track, so resumeSound finds "" unequal to the map's music and
  // calls playMusic again.
  if (state.muted || !state.musicOn || name.empty() || isMissing(path)) return;
  output.playMusic(path);
  state.track = name;
}

void stopMusic() {
  // With the switch off, changes of map start nothing either, until resumeMusic or a volume event
  // turns it on.
  state.musicOn = false;
  output.stopMusic();
}

void resumeMusic() {
  state.musicOn = true;
  playMusic();
}

// musicOn stays as it is, so a later map with another track starts its music as usual.
void justStopMusic() { output.stopMusic(); }

void playLoginMusic() { playBeforeTheWorld("music/denglu.mp3"); }
void playCreateRoleMusic() { playBeforeTheWorld("music/chuangjian.mp3"); }

void playEffect(const std::string& path, bool once, double gap) {
  // Checked before the lock, so an effect that wasn't heard doesn't block the next attempt.
  if (state.muted || !state.effectsOn || isMissing(path)) return;
  if (once) {
    // insert reports false if the path is already locked. With a gap of 1, a call at 0 seconds
    // plays, one at 0.5 is dropped and one at 1.5 plays again.
    if (!state.locked.insert(path).second) return;
    // The path is captured by copy, since the caller's string may be gone when the timer fires.
    TimerManager::addTimeOut([path] { state.locked.erase(path); }, gap);
  }
  output.playEffect(path);
}

void playEffect2(std::string_view name, bool once) { playEffect(fmt::format("sounds/{}.mp3", name), once); }

void stopAllEffect() { output.stopEffects(); }

void pauseSound() {
  // Pausing alone isn't enough: the flag also holds back timers that are already running and
  // effects requested from now on.
  state.muted = true;
  output.pauseMusic();
  output.pauseEffects();
}

void resumeSound() {
  // Has to come before playMusic below, which refuses while muted.
  state.muted = false;
  output.resumeMusic();
  output.resumeEffects();
  // What was resumed above may be the track of the map before; this replaces it.
  if (isBehindMap()) playMusic();
}

// Changes the flag alone: what is already playing goes on, and nothing is resumed when it is
// cleared.
void setMute(bool muted) { state.muted = muted; }

// The player's settings are not touched, so gameEnterHandler can read them again and restore both
// volumes. state.track stays too, for the comparison made there.
void setZeroVolume() {
  state.musicOn = state.effectsOn = false;
  state.silenced = true;
  output.setMusicVolume(0);
  output.setEffectVolume(0);
}

// Goes straight to the engine, not through output. The names are without folder and ending: "dao"
// becomes "sounds/dao.mp3".
void preLoadEffect() {
  for (const char* name : {"02zd072",
                           "02zd077",
                           "02zd082",
                           "array",
                           "benleizhou",
                           "danyao",
                           "dao",
                           "daojian",
                           "die",
                           "die2",
                           "huwan",
                           "j2_banyuejianfa",
                           "j2_benleizhou",
                           "j2_binpaoxiao",
                           "j2_canyuejianfa",
                           "j2_cikexintiao",
                           "j2_daolileiguang",
                           "j2_diyuleiguang",
                           "j2_fentianhuo",
                           "j2_gongsha1",
                           "j2_gongsha2",
                           "j2_gongsha_nan",
                           "j2_gongsha_nv",
                           "j2_huoqiangshu",
                           "j2_jibenjianfa",
                           "j2_kaojuhuohuan",
                           "j2_leidianshu",
                           "j2_linghunhuofu",
                           "j2_liuxinghuoyu",
                           "j2_mofadun",
                           "j2_quntizhiliaoshu",
                           "j2_shengguanghuti",
                           "j2_shenliwuqiong",
                           "j2_taijidaofa",
                           "j2_wanduchuanxin",
                           "j2_xinlingkaowen",
                           "j2_xinlingxiangtong",
                           "j2_yemanchongzhuang",
                           "j2_youminghuoqiang",
                           "j2_zhiliaoshu",
                           "j2_zhongdu",
                           "jiezhi",
                           "rolemove",
                           "shan",
                           "shuji",
                           "s_attack1",
                           "s_attack2",
                           "s_attack3",
                           "s_attack4",
                           "s_die1",
                           "s_die2",
                           "s_finery",
                           "s_fineryFail",
                           "s_finerySucc",
                           "s_monsterdie",
                           "s_newMessage",
                           "s_roleLevelUp",
                           "s_sellGoods",
                           "toukui",
                           "xianglian",
                           "xiezi",
                           "yaodai",
                           "yaoshi",
                           "yaoshui",
                           "yifu",
                           "zhufuyou",
                           "roleWalk",
                           "roleRun",
                           "horsemove",
                           "mount",
                           "s_windowopen",
                           "s_windowclose",
                           "s_button_click",
                           "s_changeEquip",
                           "j2_roleLevelUp",
                           "map_transfer",
                           "s_tabbar",
                           "shengji",
                           "jinjie"})
    engine::sound::preloadEffect(fmt::format("sounds/{}.mp3", name));
  // Kept out of the loop because its ending is in capitals, which matters where file names are
  // case-sensitive.
  engine::sound::preloadEffect("sounds/j2_liehuowushuang.MP3");
}

}  // namespace GameMusicManager
