/*
 * Drives the panel that shows the selected target and reads the result from the screen: pictures,
 * percentages and texts. The fixture enters at level 30 and puts monsters and players straight
 * into ElementsManager at the player's own position, so a test can select them by event at once.
 * Selection and panel are checked apart, because an element may be selected while no head is shown
 * for it.
 */
#include <fmt/ranges.h>

#include "gamecore/modules/hud/mainUI/head/element_head_view.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/hud/full_screen.h"
#include "tests/modules/hud/hud_test.h"

namespace {

struct TargetHead : HudTest {
  TargetHead() { enter({.level = 30}); }
  static bool shown() { return !all<MainUIElementHeadView>().empty(); }
  static void select(Element* element) { dispatchEvent(NOTIFY_ELEMENT_SELECT, element); }
  static Monster* addMonster(int id, int typeId) {
    return ElementsManager::add(make<Monster>(p_map_monster{
        .monsterid = id, .monster_type = 1, .typeid_ = typeId, .hp = 9, .max_hp = 9, .pos = myRole.pos}));
  }
  static Player* addPlayer(double id, std::uint8_t actorType) {
    return ElementsManager::add(make<Player>(p_map_role{.role_id = id,
                                                        .actor_type = actorType,
                                                        .sex = 1,
                                                        .category = 1,
                                                        .hp = 5,
                                                        .role_name = "<b>客",
                                                        .pos = myRole.pos}));
  }
};

// Both bars are read 0.05 s after each change. At half health the front bar stands at 50 at once
// while elementhp6 is still above 60, and 0.3 s later it has caught up. Healing to 0.75 moves it
// to 75 without that delay.
TEST_F(TargetHead, DamageLeavesATrailAndHealingDoesNot) {
  Monster& boss = selectBoss(*this);
  silence();
  const auto setHealth = [&](double share) {
    boss.updateCurrentHp(boss.mdata.max_hp * share);
    pass(0.05);
  };
  setHealth(0.5);
  EXPECT_EQ(percentOf("#common/elementhp.png"), 50);
  EXPECT_GT(percentOf("#common/elementhp6.png"), 60);
  pass(0.3);
  EXPECT_EQ(percentOf("#common/elementhp6.png"), 50);
  setHealth(0.75);
  EXPECT_EQ(percentOf("#common/elementhp6.png"), 75);
}

TEST_F(TargetHead, TheSelectionEndsWithItsElementAndNoOther) {
  Monster& boss = selectBoss(*this);
  silence();
  Monster* bonfire = addMonster(9001, GameConstants::bonfireMonster);
  select(bonfire);
  EXPECT_TRUE(bonfire->isSelect());
  // The bonfire reports itself selected, yet its removal must leave a head on the screen.
  ElementsManager::remove<Monster>(9001);
  EXPECT_TRUE(shown());
  select(&boss);
  EXPECT_TRUE(SkillModule2::continuesAttack());

  ElementsManager::remove<Monster>(boss.id);
  EXPECT_FALSE(shown() || SkillModule2::continuesAttack() || ElementsManager::selectElement);
}

TEST_F(TargetHead, MirrorsAndGuardedMonstersAreSelectedWithoutAHead) {
  Monster& boss = selectBoss(*this);
  // The hook says yes to whatever id it gets, so the boss needs no special one.
  MainScreen::guests.hidesTargetHead = [](int) { return true; };
  Element* mirror = addPlayer(9002, ElementsManager::TYPE_MIRROR);
  for (Element* element : {mirror, static_cast<Element*>(&boss)}) {
    select(element);
    EXPECT_FALSE(shown());
    EXPECT_EQ(ElementsManager::selectElement, element->ref());
  }
}

TEST_F(TargetHead, APlayerOfAnUnknownClassIsShownPlainlyAndOwnsNoDrops) {
  const auto menus = counted(OPEN_CLOSE_MY_TEAM_TIPS);
  select(addPlayer(9003, ElementsManager::TYPE_HERO));
  press(byKey("headBtn"));
  EXPECT_EQ(*menus, 0);

  Player* stranger = addPlayer(9004, ElementsManager::TYPE_PLAYER);
  stranger->mdata.category = 9;
  select(stranger);
  // Player and monster share the id 9004, so an update about the monster must not write its drop
  // owner into the player's head.
  Monster* namesake = addMonster(9004, GameConstants::bonfireMonster);
  namesake->mdata.drop_owner_name = "某人";
  dispatchEvent(SELECT_MONSTER_INFOR_UPDATE, *namesake);
  EXPECT_THAT(texts(byKey("name1")), ElementsAre("<b>客"));
  EXPECT_TRUE(sees(byPicture("#mainui/head_plain.png")));
  EXPECT_FALSE(sees("(某人)"));
  // addPlayer sets 5 health and no maximum, for which the bar is expected to stay empty.
  EXPECT_EQ(percentOf("#common/elementhp.png"), 0);
  press(byKey("headBtn"));
  EXPECT_EQ(*menus, 1);
}

TEST_F(TargetHead, TheStripShowsSixDropsThatSuitTheCharacter) {
  Monster& boss = selectBoss(*this);
  const auto ofAnotherClass = std::ranges::find(gameconfig::itemVO, 2, &ItemVoRow::category_limit);
  // The first id is limited to class 2 and must not show. The pair joined by "_" yields 20200101
  // once sex is 2. Seven more ids follow, so over six candidates remain and the strip has to cut
  // them.
  const std::string drops = fmt::format("{}|1|20400101_20200101|{}", ofAnotherClass->typeid_,
                                        fmt::join(std::vector(7, 24000102), "|"));
  MonsterVoRow type = *boss.mtype;
  type.DropShowId = drops;
  type.npcheadpicId = "0";
  // The boss outlives the local row, so its own row must be back before the test returns.
  const MonsterVoRow* own = std::exchange(boss.mtype, &type);
  mainRole.sex = 2;
  select(nullptr);
  select(&boss);
  boss.mtype = own;

  EXPECT_FALSE(sees(byKey("headBtn")));
  EXPECT_EQ(count(byPicture("#common/goodsBj2.png")), 6);
  press(byPicture("icon/goods/20200101.png"));
  EXPECT_TRUE(sees("随机石"));
}

}  // namespace
