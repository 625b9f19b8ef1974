/*
 * Checks what stands above the heads of players and monsters: names, colours, marks, titles, a
 * book's countdown and the health bar. plate() puts a fresh player 5 on the map for each record,
 * and the tests read texts, colours and the places of child nodes from his plate. The outcome
 * depends on global state as well, namely my own role, the map's id, the server's time and the
 * setting for marks, so tests set these before they build the plate.
 */
#include "gamecore/manager/core_ports.h"
#include "gamecore/scene/disguise.h"
#include "gamecore/scene/scene_events.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class HeadPlate : public MapScene {
 protected:
  HeadPlate() {
    enter(home, 50, 101);
    corePorts.getSetting = [this](std::string_view) { return marks; };
  }
  // The handler set in the constructor holds this fixture's address and must not outlive it.
  ~HeadPlate() override { corePorts = {}; }

  // Player 5 is replaced at each call, so a plate got from an earlier call must not be used after
  // the next one.
  ElementHeadCharacterNode& plate(const p_map_role& record) {
    remove<Player>(5);
    auto other = record;
    other.role_id = 5;
    return *add(make<Player>(other))->headCharacterNode;
  }
  /// Pictures and animations of the plate by their place, rounded.
  static bool has(const Node& plate, Vec2 where) {
    // Found by place and not by picture, so a wrong picture in the right spot would pass.
    for (std::size_t i = 0; i < plate.getChildrenCount(); ++i) {
      const Vec2 at = plate.childAt(i).getPosition();
      if (std::abs(at.x - where.x) < 1 && std::abs(at.y - where.y) < 1) return true;
    }
    return false;
  }

  int marks = 1;
};

TEST_F(HeadPlate, SaysWhoItIs) {
  auto ann = role(5, 52, 101);
  ann.role_name = "Ann";
  const auto name = [&] { return plate(ann).nameLabel->getString(); };
  EXPECT_EQ(name(), "Ann");
  ann.super_vip_level = 1;
  EXPECT_EQ(name(), "Ann [VIP]");
  ann.server_name = "S9";
  EXPECT_EQ(name(), "S9.Ann [VIP]");
  ann.family_name = "Dragon";
  EXPECT_EQ(plate(ann).familyName->getString(), "Dragon");
  ann.is_king_family = true;
  EXPECT_EQ(plate(ann).familyName->getString(), "Dragon（皇城帮会）");

  // The handler has the last word on the plate, here replacing the family's name.
  ElementHeadCharacterNode::setPlayerShowStrategyHandler(
      [](auto& plate, const p_map_role& record) { plate.familyName->setString("@" + record.server_name); });
  EXPECT_EQ(plate(ann).familyName->getString(), "@S9");
  // Set for the class as a whole, so it has to be taken back or later plates would show the "@"
  // text.
  ElementHeadCharacterNode::setPlayerShowStrategyHandler({});
}

TEST_F(HeadPlate, InACrowdANameGivesWayToAMoreImportantOne) {
  const auto named = [](ElementId id) {
    return alreadyHave<Player>(id)->headCharacterNode->nameLabel->isVisible();
  };
  // 1 to 18 share the cell (54, 101), 19 stands in mine at (50, 101), and 20 stands alone at (50,
  // 104).
  for (int id = 1; id <= 20; ++id) add(make<Player>(role(id, id <= 18 ? 54 : 50, id == 20 ? 104 : 101)));
  pass(0.5);
  EXPECT_TRUE(getMyPlayer().headCharacterNode->nameLabel->isVisible());
  EXPECT_FALSE(named(19)) << "in my cell";
  EXPECT_TRUE(named(20)) << "apart from the others";
  EXPECT_TRUE(named(1) && !named(2) && !named(18)) << "one of those who share a cell";

  // Being selected puts 2 before 1, which had the name of that cell until now.
  alreadyHave<Player>(2)->elementSelect(true);
  pass(0.5);
  EXPECT_TRUE(named(2) && !named(1));

  // 1 and 2 still share a cell, as do 19 and I, yet the names return: hiding depends on how many
  // there are, not on sharing a cell alone.
  for (int id = 3; id <= 18; ++id) remove<Player>(id);
  pass(0.5);
  EXPECT_TRUE(named(1) && named(19)) << "the crowd has gone";
}

TEST_F(HeadPlate, ColoursTellFriendFromFoe) {
  using namespace ui::color;
  struct Case {
    int mode;
    Color mate, stranger, hero;  // a mate has my team, family and camp
  };
  mainRole.team_id = 1;
  mainRole.family_id = 2;
  mainRole.battle_team = 3;
  for (const Case& one : {Case{PK_PEACE, white, white, white}, Case{PK_ALL, red, red, white},
                          Case{PK_TEAM, green, white, white}, Case{PK_FAMILY, blue, orange, orange},
                          Case{PK_BATTLE, blue, orange, orange}}) {
    mainRole.pk_mode = static_cast<std::uint8_t>(one.mode);
    // A fresh record for each mode, since the lines below keep adding to it.
    auto other = role(5, 52, 101);
    EXPECT_EQ(plate(other).nameLabel->getColor(), one.stranger) << one.mode;
    other.master_actor_id = me;
    EXPECT_EQ(plate(other).nameLabel->getColor(), one.hero) << one.mode;
    // Taken back, or the colour of my own hero would mix with that of a mate.
    other.master_actor_id = 0;
    other.team_id = 1;
    other.family_id = 2;
    other.battle_team = 3;
    EXPECT_EQ(plate(other).nameLabel->getColor(), one.mate) << one.mode;
    // From here on the points outweigh mode and friendship: 150 gives yellow and 200 gives red2,
    // even to a mate.
    other.pk_point = 150;
    EXPECT_EQ(plate(other).nameLabel->getColor(), yellow);
    other.pk_point = 200;
    EXPECT_EQ(plate(other).nameLabel->getColor(), red2);
  }
  mainRole.pk_mode = PK_FAMILY;
  mainRole.family_id = 0;
  EXPECT_EQ(plate(role(5, 52, 101)).nameLabel->getColor(), white) << "without a family I have no foes";
}

TEST_F(HeadPlate, MarksLeftOfTheName) {
  auto one = role(5, 52, 101);
  const auto marked = [&] {
    const auto& its = plate(one);
    // The place moves with the name's width: 20 points left of its edge.
    return has(its, {-its.nameLabel->getContentSize().width / 2 - 20, 7});
  };
  EXPECT_FALSE(marked());
  one.noble_icon_type = 1;
  EXPECT_FALSE(marked());
  // Icon type 1 shows a mark only with a yueka_vip; type 2 looks at guanwei_level and ignores the
  // 4 that is still set.
  one.yueka_vip = 4;
  EXPECT_TRUE(marked());
  marks = 0;
  EXPECT_FALSE(marked()) << "the player has switched them off";
  marks = 1;
  one.noble_icon_type = 2;
  EXPECT_FALSE(marked()) << "a rank is shown, and there is none";
  one.guanwei_level = 2;
  EXPECT_TRUE(marked());
}

TEST_F(HeadPlate, TitlesAndSealsHaveTheirPlace) {
  auto one = role(5, 52, 101);
  one.cur_title = 1001;
  one.skin.seal = 1250004;
  auto& its = plate(one);
  EXPECT_TRUE(has(its, {0, 65}));
  EXPECT_TRUE(has(its, {-(its.nameLabel->getContentSize().width / 2 + 20) - 3, 18}));
  // Counted with title and seal in place, so that a repeated update can be seen to add no second
  // copy.
  const std::size_t all = its.getChildrenCount();
  its.updatePlayerHeadCharacter(one);
  EXPECT_EQ(its.getChildrenCount(), all) << "nothing twice";
  its.addYaBiaoEff();
  EXPECT_TRUE(has(its, {0, 70 + 82}));
  one.cur_title = one.skin.seal = 0;
  its.updatePlayerHeadCharacter(one);
  its.removeYaBiaoEff();
  // The added effect has gone again, so the two that are missing are the title and the seal.
  EXPECT_EQ(its.getChildrenCount(), all - 2);
}

/// Each plate has a clock of its own, also when the same player stands on the map and in a window.
TEST_F(HeadPlate, ASkillBookCountsDown) {
  auto one = role(5, 52, 101);
  GameGlobal.serverTime = 1000;
  one.book_end_time = 1075;
  auto& first = plate(one);
  auto& second =
      *engine::Stage::root().addChild(make<ElementHeadCharacterNode>(HeadPlateOptions{.noHp = true}));
  second.updatePlayerHeadCharacter(one);
  const auto reads = [](const Node& plate) {
    // Takes the last child for the book and its second child for the clock; a last child without
    // children reads as empty.
    const Node& book = plate.childAt(plate.getChildrenCount() - 1);
    const auto* time =
        book.getChildrenCount() ? dynamic_cast<const engine::Label*>(&book.childAt(1)) : nullptr;
    return time ? time->getString() : "";
  };
  // 1075 - 1000 = 75 seconds, shown as 01:15.
  EXPECT_EQ(reads(first), "01:15");
  EXPECT_EQ(reads(second), "01:15");
  GameGlobal.serverTime = 1060;
  // The clock reads the server's time when it ticks, so a new time shows only after more than a
  // second has passed.
  pass(1.1);
  EXPECT_EQ(reads(first), "00:15");
  // Removing one plate must not stop the other's clock.
  second.removeFromParent();
  GameGlobal.serverTime = 1075;
  pass(1.1);
  EXPECT_EQ(reads(first), "00:00");
  // At the end time itself it still reads 00:00; one second later the book has gone.
  GameGlobal.serverTime = 1076;
  pass(1.1);
  EXPECT_EQ(reads(first), "");
}

TEST_F(HeadPlate, BarsRunDownOnlyAfterAGreatLoss) {
  const auto bar = engine::Stage::root().addChild(make<HpProgress>(HpProgress::Options{}));
  const auto& progress = dynamic_cast<const ui::ProgressBar&>(bar->childAt(1));
  // From 100 to 95 the bar jumps, but a drop of 15 leaves it at 95 for the moment and runs down. A
  // gain is shown at once, as from 80 to 100. From 100 to 20 it still shows 100 when 50 arrives:
  // that is a gain over 20, so it jumps to 50.
  const struct {
    double hp;
    float atOnce;
  } cases[] = {{100, 100}, {95, 95}, {80, 95}, {100, 100}, {20, 100}, {50, 50}};
  for (const auto& one : cases) {
    bar->updateHp(one.hp, 100);
    EXPECT_EQ(progress.getPercentage(), one.atOnce) << one.hp;
    if (one.hp == 20) continue;  // the next one comes while it still runs
    pass(0.3);
    EXPECT_EQ(progress.getPercentage(), one.hp);
  }
}

TEST_F(HeadPlate, AMasqueradeHidesEverybody) {
  auto one = role(5, 52, 101);
  one.cur_title = 1001;
  one.category = 2;
  one.family_name = "family";
  // Set before the plate is built, because the disguise is chosen by the map's id.
  GameGlobal.map.mapId = 840001;
  plate(one);
  const Player& masked = *alreadyHave<Player>(5);
  EXPECT_EQ(masked.headCharacterNode->nameLabel->getString(), "神秘人");
  EXPECT_EQ(masked.headCharacterNode->familyName->getString(), "");
  // The clothes and the weapon come from the disguise, as the record names none; the title is left
  // out too.
  EXPECT_EQ(masked.mc->skin()->clothes, 1022008);
  EXPECT_EQ(masked.mc->skin()->weapon, 1012008);
  EXPECT_EQ(masked.mdata.role_name, "role5") << "the record stays";
  EXPECT_FALSE(has(*masked.headCharacterNode, {0, 65}));
  auto hero = role(6, 53, 101);
  hero.actor_type = TYPE_HERO;
  EXPECT_EQ(add(make<Player>(hero))->headCharacterNode->nameLabel->getString(), "神秘人");
}

TEST_F(HeadPlate, Monsters) {
  auto one = monster(6, 54, 101);
  const auto color = [&] {
    // Built anew each time, so that the colour comes from the type now in the record.
    remove<Monster>(6);
    return add(make<Monster>(one))->headCharacterNode->nameLabel->getColor();
  };
  EXPECT_EQ(color(), ui::color::white);
  for (const MonsterVoRow& row : gameconfig::monsterVO) {
    // The first ordinary row of colour 6 stands for all bosses.
    if (row.displayColor != 6 || row.type != 1) continue;
    one.typeid_ = row.typeid_;
    EXPECT_EQ(color(), ui::goodsColor(6)) << "a boss";
    break;
  }
}

}  // namespace
