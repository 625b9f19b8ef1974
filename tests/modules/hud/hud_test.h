// What the tests of the main screen share.
#pragma once
#include "gamecore/manager/constants.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/ui/progress.h"
#include "practice/server.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

using Dispatcher::dispatchEvent;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using namespace EventType;

struct HudTest : GameTest {
  void command(const std::string& line, double seconds = 0.3) {
    server().command(line);
    pass(seconds);
  }
  void goToMap(int mapId) { command(fmt::format("map {}", mapId), 2); }

  static Vec2 middleOf(const Target& target) { return player::boundsOf(*find(target)).center(); }
  static float percentOf(const char* bar) {
    return dynamic_cast<engine::ProgressSprite&>(*find(byPicture(bar))).getPercentage();
  }
  /// Those that are shown, front to back.
  template <class Kind>
  static std::vector<Kind*> all() {
    std::vector<Kind*> found;
    for (const player::Seen& seen : player::look())
      if (auto* one = dynamic_cast<Kind*>(seen.node)) found.push_back(one);
    return found;
  }

  /// The main role knows these skills, and has these ids on its first hotkeys and nothing on the others.
  static void equip(const std::vector<int>& skills, std::vector<int> hotkeys) {
    p_hero_skill known;
    for (const int id : skills) known.skills.push_back({.skill_id = id, .cur_level = 1});
    SkillModel::getInstance().initSkillList(known);
    hotkeys.resize(8);
    for (int slot = 1; slot <= 8; ++slot)
      SettingModel::getInstance().updateSetting(SettingModel::getSlotSettingKey(slot), hotkeys[slot - 1]);
    dispatchEvent(MAINUI_SKILL_REFRESH);
  }

  /// Counts how often an event is raised from now on.
  template <class... Args>
  static std::shared_ptr<int> counted(Event<Args...>& event) {
    auto count = std::make_shared<int>(0);
    Dispatcher::addEventListener(event, [count] { ++*count; }).forever();
    return count;
  }
};
