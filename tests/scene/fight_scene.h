// The map with a player who has skills, and eyes for what a fight shows.
#pragma once
#include "gamecore/common/travel_ports.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/proto/fight.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/combat/manual_attack.h"
#include "gamecore/scene/scene_events.h"
#include "tests/scene/map_scene.h"

class FightScene : public MapScene {
 protected:
  FightScene() {
    now += 3'600'000;  // whatever an earlier test cast has cooled down
    mainRole.category = 1;
    mainRole.mp = 1000;
    // What the main screen's target head does.
    selecting_ = EventType::NOTIFY_ELEMENT_SELECT.listen(ElementsManager::setSelectElement);
  }
  ~FightScene() override {
    SkillModule2::clearContinueTimer();
    SkillModule::clearContinueTimer();
    SkillModule2::lastFailedSkillid = SkillModule2::heji_skill = SkillModule::manualSkill = 0;
    ElementsManager::selectElement = {};
    renewStores();
    travelPorts = {};
    combatPorts = {};
  }

  static void learn(std::initializer_list<int> skillIds) {
    for (const int id : skillIds) {
      const SkillLevelVoRow& level = *gameconfig::skillLevelVO(id, 1);
      CombatSkills::getInstance().skill_list[id] = {*gameconfig::skillVO[id], 1, 0, level.cost_mp, level.cd};
    }
  }

  /// My player, of this class and with mana, stands at (50, 101) and has asked for nothing yet.
  MyPlayer& standReady(int category = 1) {
    DataGlobal.myCategory = mainRole.category = category;
    MyPlayer& player = enter(home, 50, 101);
    sent();
    return player;
  }
  static Monster& addMonster(int id, int tx, int ty) {
    return *ElementsManager::add(make<Monster>(monster(id, tx, ty)));
  }
  /// The attacks that left since the last look: "101>5 " at an element, "204@54,101 " at a cell.
  std::string attacks() {
    std::string all;
    for (const auto& one : asked<m_fight_attack_tos>())
      all += one.dest_id ? fmt::format("{}>{} ", one.skillid, one.dest_id)
                         : fmt::format("{}@{},{} ", one.skillid, one.tx, one.ty);
    return all;
  }
  static bool shown(std::string_view text) { return static_cast<bool>(player::sees(text)); }

  /// The hurt numbers that start within these seconds, in their order: "-200 +50 baoji-90 shanbi ".
  static std::string numbersRising(double seconds = 0.1) {
    std::string seen;
    for (double left = seconds; left > 0; left -= 1 / 60.0) {
      pass(1 / 60.0);
      Node& top = *SceneView::getInstance().topLayer;
      for (std::size_t i = 0; i < top.getChildrenCount();) {
        const std::string number = readNumber(top.childAt(i));
        number.empty() ? void(++i) : top.childAt(i).removeFromParent();
        if (!number.empty()) seen += number + " ";
      }
    }
    return seen;
  }

 private:
  Subscription selecting_;

  static std::string readNumber(const Node& row) {
    static const std::pair<const char*, const char*> pictures[] = {
        {"jianxuefu", "-"},       {"baojifu", "-"},   {"jiaxuefu", "+"},    {"jianxuefu_1", "priest-"},
        {"jianxuefu_2", "hero-"}, {"baoji", "baoji"}, {"shanbi", "shanbi"}, {"kuangbao", "kuangbao"}};
    std::string text;
    for (std::size_t i = 0; i < row.getChildrenCount(); ++i) {
      const Node& piece = row.childAt(i);
      if (const auto* digits = dynamic_cast<const engine::AtlasLabel*>(&piece)) text += digits->getString();
      if (const auto* word = dynamic_cast<const Label*>(&piece)) text += word->getString();
      if (const auto* sprite = dynamic_cast<const Sprite*>(&piece))
        for (const auto& [name, says] : pictures)
          if (sprite->getPicture() == engine::picture(fmt::format("#hwn/{}.png", name))) text += says;
    }
    return text;
  }
};
