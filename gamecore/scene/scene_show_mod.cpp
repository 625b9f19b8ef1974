/*
 * Keeps five switches for what a crowded map shows and applies a change to the elements already on
 * it. The table joins each stored setting with its flag, its event and the function that updates
 * the map. Settings and events both go through turn(), and the shows() functions combine the flags
 * into an answer for one element.
 */
#include "gamecore/scene/scene_show_mod.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/guide.h"
#include "gamecore/config/setting_constants.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/player.h"
#include "gamecore/scene/scene_events.h"

using namespace EventType;

namespace SceneShowMod {
namespace {

void showPlayers() {
  for (Player& player : ElementsManager::getAll<Player>()) player.showOrHide(shows(player));
}
void showMonsters() {
  for (Monster& monster : ElementsManager::getAll<Monster>()) monster.showOrHide(shows(monster));
}
void showWings() {
  for (Player& player : ElementsManager::getAll<Player>()) player.showOrHideSwing(isShowSwing);
}

struct Switch {
  std::string_view setting;  // 0: shown
  // A reference to the flag in the header, so the table changes what shows() reads.
  bool& shown;
  Event<bool>& event;
  void (*apply)();
};
const Switch switches[] = {
    {SettingConstants::YINCANGWANJIA, isShowPlayer, SCENE_ISSHOW_PLAYER, showPlayers},
    {SettingConstants::YINCANGGUAIWU, isShowMonster, SCENE_ISSHOW_MONSTER, showMonsters},
    {SettingConstants::YINCANGJINENG, isShowSkillEffect, SCENE_ISSHOW_SKILL_EFFECT, [] {}},
    {SettingConstants::YINCANGCHIBANG, isShowSwing, SCENE_ISSHOW_SWING, showWings},
    {SettingConstants::YINCANGFASHEN, isShowZhanshen, SCENE_ISSHOW_ZHANSHEN, showMonsters},
};

// The flag is stored before apply() runs, because that reads it through shows(). An unchanged
// value costs no pass over the elements.
void turn(const Switch& which, bool shown) {
  if (std::exchange(which.shown, shown) != shown) which.apply();
}

struct ShowSettings : Feature {
  void init() override {
    guidePorts.setForbidShowSetting = [] { ElementsManager::setForbidShowSetting(); };
    // The captured row stays valid, as the table lives as long as the program.
    for (const Switch& one : switches) listen(one.event, [&one](bool shown) { turn(one, shown); });
    listen(SCENE_ISSHOW_INIT, [] {
      // Stored settings say what to hide, so 0 turns into true here.
      for (const Switch& one : switches) turn(one, corePorts.getSetting(one.setting) == 0);
    });
  }
};
const FeatureOf<ShowSettings> registered{"scene"};

}  // namespace

bool shows(const Player& player) { return isShowPlayer || player.isMine(); }

bool shows(const Monster& monster) {
  // Someone else's summoned monster is hidden by its own switch, even while monsters are shown.
  // Mine passes this line but still depends on the next.
  if (monster.isSummoned() && !isShowZhanshen && !monster.isMine()) return false;
  // With monsters switched off, those without a row, or with a hide value other than 0, stay
  // visible.
  return isShowMonster || !monster.mtype || monster.mtype->hide != 0;
}

}  // namespace SceneShowMod
