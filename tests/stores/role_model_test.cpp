/*
 * Feeds role and equipment messages to the RoleModel instances and checks the merged attributes,
 * the worn pieces, the panel's tabs and a hero's cooldown. getInstance() without a number is the
 * main role, whose attributes are also read through the global myRole; heroes have instances of
 * their own. Changes are followed through the model's own signals and through the Dispatcher. The
 * stores are renewed after each test, since the instances are shared.
 */
#include "gamecore/stores/role_model.h"

#include <gmock/gmock.h>

#include "gamecore/manager/game_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_events.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

struct Role : testing::Test {
  void TearDown() override { renewStores(); }
  static p_goods worn(int id, int position, int typeId = 0) {
    return {.id = id, .typeid_ = typeId, .loadposition = static_cast<std::int16_t>(position)};
  }
  RoleModel& role = RoleModel::getInstance();
};

}  // namespace

TEST_F(Role, TheAttributesOfTheMainRoleReadAsOne) {
  p_role details;
  details.base.role_name = "阿飞";
  // Both parts carry a name, and the one in base must win.
  details.attr.role_name = "old name";
  details.attr.level = 42;
  details.fight.hp = 900;
  details.fight.buffs.resize(2);
  std::size_t buffs = 0;
  auto told = Dispatcher::addEventListener(EventType::ROLE_ACTOR_BUFFS_CHANGE,
                                           [&](const auto& now) { buffs = now.size(); });
  role.setRoleDetail(details);
  EXPECT_EQ(myRole.role_name, "阿飞");
  EXPECT_EQ(myRole.level, 42);
  EXPECT_EQ(buffs, 2u);

  int gained = 0;
  // The listener gets the new and the old state together, so a gain can be computed without
  // keeping a copy: 1000 - 900 = 100.
  auto watching = role.fightChanged.listen([&](auto& now, auto& before) { gained = now.hp - before.hp; });
  details.fight.hp = 1000;
  role.setFight(details.fight);
  EXPECT_EQ(gained, 100);
  EXPECT_EQ(myRole.hp, 1000);
  // A message about the fight alone must leave the values from the other parts as they were.
  EXPECT_EQ(myRole.level, 42);
}

TEST_F(Role, SlotsKeepTheirRecordWhateverIsWorn) {
  // Taken while the slot is still empty. Later pieces are written into this same record, so a view
  // can hold it for good.
  const GoodsPtr weapon = role.getEquipsByLoadPosition(101);
  std::vector<int> seen;
  auto watching = weapon->changed.listen([&] { seen.push_back(weapon->id); });
  std::vector<std::string> told;
  auto on = Dispatcher::addEventListener(EventType::ROLE_EQUIP_LOADED, [&](const p_goods& piece) {
    told.push_back(fmt::format("on {}", piece.id));
  });
  auto off = Dispatcher::addEventListener(
      EventType::ROLE_EQUIP_UNLOADED, [&](int position) { told.push_back(fmt::format("off {}", position)); });
  role.loadEquip(worn(5, 101));
  // Replaces piece 5 directly: no "off" is told, and the old id is no longer found.
  role.loadEquip(worn(7, 101));
  // Position 126 is kept apart: it sends neither event and is missing from the common equipment.
  role.loadEquip(worn(8, 126));
  EXPECT_EQ(role.getEquipsById(5), nullptr);
  EXPECT_EQ(role.getEquipsById(7), weapon);
  EXPECT_THAT(role.getCommonEquips(), ElementsAre(weapon));
  EXPECT_THAT(RoleModel::getInstance(2).getEquips(), SizeIs(0)) << "heroes wear their own";
  role.unloadEquip(101);
  role.unloadEquip(126);
  EXPECT_THAT(seen, ElementsAre(5, 7, 0));
  // Unloading clears the piece, but the record still knows which slot it stands for.
  EXPECT_EQ(weapon->loadposition, 101);
  EXPECT_THAT(told, ElementsAre("on 5", "on 7", "off 101"));
  EXPECT_THAT(role.getAllLoadEquips(), SizeIs(132));
}

TEST_F(Role, TheRingThatWidensTheBag) {
  const auto ring = std::ranges::find_if(gameconfig::itemVO, [](auto& row) { return row.kind == 146; });
  ASSERT_NE(ring, gameconfig::itemVO.end());
  role.loadEquip(worn(3, 146, ring->typeid_));
  EXPECT_EQ(role.getRingGridNum(), ring->reserveField);
  EXPECT_TRUE(role.isOpenBingJianSystem());
  role.unloadEquip(146);
  // The extra cells come from the worn ring's row and go when it is taken off.
  EXPECT_EQ(role.getRingGridNum(), 0);
  const p_goods others[] = {worn(0, 141), worn(4, 149), worn(4, 148)};
  // The first two do not open the system: the entry at 141 has id 0, and 149 does not count. The
  // third, at 148, does.
  EXPECT_FALSE(RoleModel::isOpenBingJianSystem(std::span(others, 2)));
  EXPECT_TRUE(RoleModel::isOpenBingJianSystem(others));
}

TEST_F(Role, Heads) {
  EXPECT_EQ(RoleModel::getRoleImg(2, 2, 1), "#common/head_4_3.png");
  EXPECT_EQ(RoleModel::getRoleImg(3, 1, 5), "icon/head/rolehead/3_1.png");
  EXPECT_EQ(RoleModel::getRoleImg(0, 1, 2), "#common/head_1_2.png");
}

TEST_F(Role, ThePanelShowsOnlyOpenAdvancementSystems) {
  const EquipUpgradeInfo infos[] = {{171, 1}, {140, 2}, {124, 0}};
  role.updateEquipUpgradeInfos(infos);
  role.isOpenPeiYangSys = true;
  EXPECT_EQ(role.getPanelTabNum(), 4);
  EXPECT_EQ(role.getPanelTabRealIndex(4), 3);
  EXPECT_EQ(RoleModel::getIndexByKind(140), 4);
  // A kind without a tab gives 0.
  EXPECT_EQ(RoleModel::getIndexByKind(1), 0);

  int changed = 0;
  auto watching = role.equip_upgrade_infos.listen([&](int kind) { changed = kind; });
  role.updateEquipUpgradeInfosByLoadposition(124, 3, {});
  // No entry has kind 999, so nothing is told and changed keeps 124.
  role.updateEquipUpgradeExp(999, 5);
  EXPECT_EQ(changed, 124);
  EXPECT_TRUE(role.isUp);
  EXPECT_TRUE(role.isPanelTabOpened(7));

  const JinjieSkill skills[] = {{2, 1}, {2, 2}, {2, 4}};
  role.setJinJieSKillInfo(skills);
  // 1 marks a skill that is held, 0 the first one missing and -1 those missing beyond it. With 1,
  // 2 and 4 held, 3 gives 0 and 5 gives -1, although 4 is there. Where none is held, the first
  // gives 0.
  EXPECT_EQ(role.getJinJieSkillTag(2, 2), 1);
  EXPECT_EQ(role.getJinJieSkillTag(2, 3), 0);
  EXPECT_EQ(role.getJinJieSkillTag(2, 5), -1);
  EXPECT_EQ(role.getJinJieSkillTag(3, 1), 0);
}

TEST_F(Role, AHeroWaitsForItsRevival) {
  GameGlobal.serverTime = 1000;
  RoleModel::getInstance(3).updateHeroCD(60);
  EXPECT_EQ(RoleModel::getInstance(3).getHeroCD(), 1060);
  // The cooldown belongs to hero 3 alone and is kept as a point in time, 1000 + 60.
  EXPECT_EQ(role.getHeroCD(), 0);
  // The clock is a global outside the model, so the test puts it back itself.
  GameGlobal.serverTime = 0;
}
