/*
 * Delivers server messages and interface events to a game already in the world, then checks the
 * stores, the events raised, the texts on screen and the requests sent. Listeners are registered
 * before say() so that they hear the changes it causes, and their handles stay in local variables
 * while they are needed. The stores are singletons, so a step builds on what earlier steps of its
 * test left there. The ring test at the end logs in by itself, since its bag must be filled before
 * the login.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/heroes.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/characters/role/role_red_model.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/hero.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"
#include "tests/modules/characters/characters_fixture.h"
#include "tests/support/game_test.h"

using namespace EventType;
using testing::ElementsAre;
using testing::Pair;

namespace {

// Tests count on these figures: being told of 500 gold is no change, and the steps in experience
// start from level 60.
struct RoleMessages : InWorld {
  RoleMessages() : InWorld({.level = 60, .gold = 500}) { silence(); }

  void addHero(std::uint8_t seq, bool faker = false) {
    say(m_hero_add_toc{
        {.base = {.hero_seq = seq, .hero_id = 7000.0 + seq, .category = 2, .sex = 1, .is_faker = faker},
         .fight = {.combat_power = 100}}});
  }
};

TEST_F(RoleMessages, ChangesAreAppliedInOrderAndOnlyRealOnesAreAnnounced) {
  std::vector<std::pair<double, double>> heard;
  const auto gold = ROLE_GOLD_CHANGED.listen(
      [&](const AttributeChange& change) { heard.emplace_back(change.oldValue, change.newValue); });
  int buffs = 0;
  const auto buff = ROLE_ACTOR_BUFFS_CHANGE.listen([&] { ++buffs; });
  // Gold starts at 500, so the first entry is silent, the second is heard as 500 to 700, and 1e30
  // is held at INT32_MAX. Type 3 has no mapping: it is logged and the entries after it still
  // count. Each 66 raises its own buff event, and the 40 sent as type 53 is read back through
  // essence(12).
  say(m_role2_attr_change_toc{
      .roleid = myRole.role_id,
      .changes = {{8, 500}, {8, 700}, {3, 1}, {8, 1e30}, {66}, {66}, {53, 40}, {63, 9}}});
  EXPECT_THAT(heard, ElementsAre(Pair(500, 700), Pair(700, INT32_MAX)));
  EXPECT_EQ(buffs, 2);
  EXPECT_TRUE(logged("msg.change_type == 3没有映射"));
  EXPECT_EQ(myRole.category, 1);
  EXPECT_EQ(myRole.essence(12), 40);

  // The same role data is handed back, so blue_elite is 40 only if the earlier change was written
  // into that data.
  RoleModel::getInstance().setRoleDetail(
      {myRole, myRole, myRole, myRole, myRole});  // as after a reconnection
  EXPECT_EQ(myRole.blue_elite, 40);
}

TEST_F(RoleMessages, ANewMaximumAloneReachesTheHealthBar) {
  say(myChange(48, 99999));
  EXPECT_EQ(ElementsManager::getMyPlayer().mdata.max_hp, 99999);
}

TEST_F(RoleMessages, AnotherPlayersHealingRisesOverHim) {
  const Player& other = *ElementsManager::add(
      make<Player>(p_map_role{.role_id = 77, .hp = 500, .max_hp = 900, .pos = myRole.pos}));
  const int myHp = myRole.hp;
  // Health rises from 500 to 800 and then falls to 600. Only the rise is a healing, hence one
  // picture.
  say(m_role2_attr_change_toc{.roleid = 77, .changes = {{1, 800}, {1, 600}, {49, 250}}});
  EXPECT_EQ(count(byPicture("#hwn/jiaxuefu.png")), 1);
  // Nobody with id 78 was added, so this must change neither player 77 nor the own role.
  say(m_role2_attr_change_toc{.roleid = 78, .changes = {{1, 900}}});
  EXPECT_EQ(other.mdata.hp, 600);
  EXPECT_EQ(other.mdata.pk_point, 250);
  EXPECT_EQ(myRole.hp, myHp);
}

TEST_F(RoleMessages, ExperienceIsCountedAcrossLevels) {
  const auto need = [](int level) { return static_cast<double>(gameconfig::levelVO[level]->exp); };
  // Without a total from the server the gain is worked out over the levels crossed. From 900 at
  // level 60 to 100 at level 61 it is need(60) - 900 + 100. A total_add_exp, here 1234, takes
  // precedence. Falling from 50 at level 62 to 70 at level 60 gives 70 - 50 less the needs of
  // levels 60 and 61.
  const struct {
    m_role2_levelup_toc message;
    double gained;
    int gap;
  } steps[] = {
      {{.level = 60, .exp = 900}, 900, 0},
      {{.level = 61, .exp = 100}, need(60) - 800, 1},
      {{.level = 62, .exp = 50, .total_add_exp = 1234}, 1234, 1},
      {{.level = 60, .exp = 70}, 20 - need(60) - need(61), -2},
  };
  ExpChange heard;
  const auto exp = ROLE_EXP_CHANGED.listen([&](const ExpChange& change) { heard = change; });
  int levels = 0;
  const auto level = ROLE_LEVEL_CHANGED.listen([&] { ++levels; });
  for (const auto& [message, gained, gap] : steps) {
    say(message);
    EXPECT_EQ(std::pair(heard.changeExpValue, heard.lvGap), std::pair(gained, gap));
  }
  // Level 9999 is ignored: the three level events come from the steps to 61, 62 and back to 60, as
  // the first step keeps its level.
  say(m_role2_levelup_toc{.level = 9999});
  EXPECT_EQ(levels, 3);
  EXPECT_EQ(myRole.level, 60);
}

TEST_F(RoleMessages, AHerosNewPowerIsToldAsTheTotalOfAll) {
  addHero(1);
  std::vector<std::pair<std::int64_t, std::int64_t>> heard;
  const auto power = ROLE_COMBAT_POWER_CHANGED.listen(
      [&](const PowerChange& change) { heard.emplace_back(change.oldValue, change.newValue); });
  say(m_role2_fight_reload_toc{.type = 2, .role_fight = {.role_id = 7001, .combat_power = 250}});
  // No hero has the id 4242, so this power must not enter the total, and the only event remains
  // the rise from 100 to 250 of hero 7001.
  say(m_role2_fight_reload_toc{.type = 2, .role_fight = {.role_id = 4242, .combat_power = 999}});
  EXPECT_THAT(heard, ElementsAre(Pair(myRole.combat_power + 100, myRole.combat_power + 250)));
}

TEST_F(RoleMessages, OnlyAnotherCountOfLoginDaysIsANewDay) {
  int days = 0;
  const auto midnight = SYSTEM_ZERO_TIME.listen([&] { ++days; });
  const int count = DataGlobal.acclogin_days.value();
  say(m_role2_acclogin_toc{count});
  EXPECT_EQ(days, 0);
  say(m_role2_acclogin_toc{count + 1});
  EXPECT_EQ(days, 1);
}

TEST_F(RoleMessages, AReplacedPieceTakesTheCellAndItsReinforcementIsOfferedOn) {
  BagModel& bag = BagModel::getInstance();
  p_goods fresh = {.id = 51, .typeid_ = 1011002, .bagid = 1, .position = 9, .num = 1};
  bag.addGoods(fresh, {.isFill = true});
  fresh.loadposition = 101;
  const p_goods old = {
      .id = 50, .typeid_ = 1011001, .bagid = 1, .position = 9, .num = 1, .reinforce_result = 5};
  say(m_equip_load_toc{.hero_seq = 3, .succ = true, .equip1 = fresh, .equip2 = old});
  EXPECT_TRUE(bag.getBagGoodsById(51));

  // Sequence number 1 belongs to RoleModel instance 2. The new piece leaves the bag for that hero,
  // the old one comes into cell 9, and its reinforcement of 5 brings up the question about a
  // transfer.
  say(m_equip_load_toc{.hero_seq = 1, .succ = true, .equip1 = fresh, .equip2 = old});
  EXPECT_TRUE(RoleModel::getInstance(2).getEquipsById(51));
  EXPECT_FALSE(RoleModel::getInstance(1).getEquipsById(51));
  EXPECT_FALSE(bag.getBagGoodsById(51));
  EXPECT_TRUE(bag.getBagGoodsById(50));
  EXPECT_TRUE(sees("被替换的装备有强化等级,是否需要转移？"));
}

TEST_F(RoleMessages, WhatCameOffWhileTheLineWasDownIsNotWornAnyMore) {
  const p_goods necklace = wornPiece(1031002, 103), weapon = wornPiece(1011002, 101);
  // An empty slot still yields an object, with id 0, so the result can be read without a null
  // check.
  const auto worn = [](int slot) { return RoleModel::getInstance().getEquipsByLoadPosition(slot)->id; };
  say(m_equip_update_toc{.equips = {weapon, necklace}});
  // The first list after a reconnection counts as complete, so the necklace missing from it is
  // taken off.
  Dispatcher::dispatchEvent(GAME_RECONNECTED);
  say(m_equip_update_toc{.equips = {weapon}});
  EXPECT_EQ(worn(103), 0);
  EXPECT_EQ(worn(101), weapon.id);
  say(m_equip_update_toc{.equips = {necklace}});
  EXPECT_EQ(worn(101), weapon.id) << "later lists name only what has changed";
}

TEST_F(RoleMessages, AHeroOpenedAfterALostLineKeepsItsClothes) {
  // The line is lost before the hero exists. His later list with the necklace alone must therefore
  // not count as complete, or it would take off his weapon.
  Dispatcher::dispatchEvent(GAME_RECONNECTED);
  addHero(1);
  const p_goods weapon = wornPiece(1012002, 101), necklace = wornPiece(1032002, 103);
  say(m_equip_load_toc{.hero_seq = 1, .succ = true, .equip1 = weapon});
  say(m_equip_update_toc{.hero_seq = 1, .equips = {necklace}});
  EXPECT_EQ(RoleModel::getInstance(2).getEquipsByLoadPosition(101)->id, weapon.id);
}

TEST_F(RoleMessages, APieceGoesToWhoeverGainsByItAndToHisWeakerSlot) {
  addHero(1);  // a mage
  enum { woodenRing = 1071001, bronzeRing, ironRing, bronzeMagesRing = 1072002 };
  // Slot 108 holds the weaker wooden ring, so the player's bronze ring goes there and not to 107
  // with the iron one. The mage wears no ring, so hers goes to the first slot, 107.
  say(m_equip_update_toc{.equips = {{.id = 61, .typeid_ = ironRing, .loadposition = 107, .num = 1},
                                    {.id = 62, .typeid_ = woodenRing, .loadposition = 108, .num = 1}}});
  for (const auto& [typeId, hero, slot] : {std::tuple{bronzeRing, 0, 108}, {bronzeMagesRing, 1, 107}}) {
    const auto ring = std::make_shared<GoodsModel>(typeId);
    ring->type = 107;
    Dispatcher::dispatchEvent(REQUEST_LOAD_EQUIP, {ring});
    const m_equip_load_tos request = sent<m_equip_load_tos>().back();
    EXPECT_EQ(std::pair(int{request.hero_seq}, int{request.equip_slot_num}), std::pair(hero, slot)) << typeId;
  }
}

TEST_F(RoleMessages, RefusalsAreShown) {
  BagModel& bag = BagModel::getInstance();
  const auto expectTip = [this](const char* tip) {
    pass(0.3);
    EXPECT_TRUE(sees(tip)) << tip;
  };
  Dispatcher::dispatchEvent(REQUEST_LOAD_EQUIP, {std::make_shared<GoodsModel>(24000101), 101});
  expectTip("不能装备该物品");
  Dispatcher::dispatchEvent(
      REQUEST_LOAD_EQUIP,
      {std::make_shared<GoodsModel>(p_goods{.id = 1, .type = 101, .typeid_ = 1011010, .num = 1})});
  expectTip("1转可装备");
  // Fills cell after cell until no empty position is returned, each piece with its own id, so that
  // the unloading below finds no room.
  while (const auto cell = bag.getEmptyItemPosition())
    bag.addGoods({.id = 8000 + *cell,
                  .typeid_ = 24000101,
                  .bagid = 1,
                  .position = static_cast<std::int16_t>(*cell),
                  .num = 1},
                 {.isFill = true});
  Dispatcher::dispatchEvent(REQUEST_UNLOAD_EQUIP, RoleModel::getInstance().getEquipsByLoadPosition(101));
  expectTip("背包空间不足，不能卸载");
  // A reply left at its defaults has succ false and so stands for a refusal by the server.
  say(m_equip_load_toc{});
  expectTip("穿戴失败");
  say(m_role2_pkmodemodify_toc{.pk_mode = 1, .reason = "此地不能切换"});
  expectTip("此地不能切换");
  EXPECT_EQ(myRole.pk_mode, 0);
  EXPECT_TRUE(sent<m_equip_load_tos>().empty() && sent<m_equip_unload_tos>().empty());
}

TEST_F(RoleMessages, OnlyARealHeroOpensTheWindow) {
  // Of these two only one enters the list, and neither opens the window.
  addHero(9);
  addHero(2, true);
  EXPECT_EQ(HeroList::getInstance().hero_list.size(), 1u);
  EXPECT_FALSE(sees("主要属性"));
  addHero(1);
  EXPECT_TRUE(sees("伤害减免："));
}

struct RingRedPoint : GameTest {};

TEST_F(RingRedPoint, FollowsTheBagFromTheLoginOn) {
  constexpr int ring = 1430001;
  enter({.items = {{ring}}});
  const auto lit = [] { return static_cast<bool>(RoleRed::getInstance().has_notice); };
  EXPECT_TRUE(lit());
  openRoleWindow(*this);
  EXPECT_TRUE(hasRedPoint("特殊装备"));
  press("特殊装备");
  // The first press puts the ring on and the light goes out. The second offers to take it off,
  // which returns it to the bag and lights the point again.
  press(byKey("bg3"));
  EXPECT_FALSE(lit());
  press(byKey("bg3"));
  press("卸下");
  EXPECT_TRUE(lit());
  renewStores();  // another role
  EXPECT_FALSE(lit());
}

}  // namespace
