// What the tests of the forge share.
#pragma once
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_ports.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"

using namespace EventType;

struct ForgeTest : GameTest {
  static constexpr int reinforceStone = 1110041, infusionStone = 1110040;

  /// A character of level 85 with nothing forged yet.
  void enterAtGrade(int grade, Start start = {}) {
    start.level = start.level.value_or(85);
    start.prepare = [grade](practice::Character& who) {
      who.role().attr.grade = static_cast<std::uint8_t>(grade);
    };
    enter(start);
    withoutQuickUse();
  }
  /// The panel that offers a better piece would take the next touch.
  static void withoutQuickUse() {
    storePorts.isHaveBestEquip = [](auto&) { return false; };
  }

  /// Runs a command of the practice server.
  void command(const std::string& line) {
    EXPECT_TRUE(server().command(line)) << line;
    pass(0.3);
  }
  void gain(int typeId, int count = 1) { command(fmt::format("item {} {}", typeId, count)); }
  void grantPrivilegeCard() {
    practice::setAttribute(onServer(), practice::Change::tequan_vip, 1);
    pass(0.3);
  }

  static double owned(int typeId) { return BagModel::getInstance().getAllGoodsBy410(typeId); }
  static int wornAt(int position, int hero = 1) {
    return RoleModel::getInstance(hero).getEquipsByLoadPosition(position)->typeid_;
  }
  /// The client alone is told that this is worn.
  static void pretendWorn(int position, int typeId) {
    RoleModel::getInstance().loadEquip(
        {.id = 9000 + position, .typeid_ = typeId, .loadposition = static_cast<std::int16_t>(position)});
  }
};
