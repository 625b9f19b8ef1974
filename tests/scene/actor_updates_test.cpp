/*
 * Sends server messages about actors into a fight scene and checks what becomes of them: values in
 * the records, events to listeners, rising numbers, name colours, places on the map, life and
 * death. The fixture lets me arrive and then listens to the role and hero events, each of which
 * adds a few words to one string. change() sends a single list of changes and returns the rising
 * numbers followed by those words, so one comparison covers both what is shown and what is told.
 */
#include "gamecore/proto/hero.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/elements/portal.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "tests/scene/fight_scene.h"

namespace {

using namespace ElementsManager;
using namespace EventType;

class ActorUpdates : public FightScene {
 protected:
  ActorUpdates() {
    // The arrival comes before the listeners, so its own events leave no words behind.
    say(arrival(home, 50, 101));
    hear(ROLE_MP_HP_CHANGED, [](const AttributeChange& change) {
      // A change that carries no new value is written as the bare field name. Hence "hp " and
      // "hp=300 " are different outcomes in the tests below.
      return change.newValue ? fmt::format("{}={} ", change.fieldName, change.newValue)
                             : fmt::format("{} ", change.fieldName);
    });
    hear(ROLE_NEIGONG_CHANGED, [] { return "neigong "; });
    hear(ROLE_FAMILY_ID_CHANGED, [] { return "family "; });
    hear(ROLE_TEAM_ID_CHANGED, [](const AttributeChange& change) {
      return fmt::format("team {}>{} ", change.oldValue, change.newValue);
    });
    hear(ROLE_SKIN_CHANGED, [](int) { return "skin "; });
    hear(HERO_MP_HP_CHANGED, [](const HeroChange& change) {
      return fmt::format("hero{} {} ", change.hero_seq, change.fieldName);
    });
  }
  // The arguments of the event decide those of the listener. words is copied into it, because the
  // listener is called long after hear() has returned.
  template <class... Args, class Words>
  void hear(Event<Args...>& event, Words words) {
    hearing_.push_back(
        Dispatcher::addEventListener(event, [this, words](Args... args) { said += words(args...); }));
  }
  // Clears the words of earlier messages first. The numbers stand before the words in the result
  // whatever came first in the scene.
  std::string change(int type, ElementId id, std::vector<p_actor_map_change> changes) {
    said.clear();
    say(m_map_actor_change_toc{.actor_type = static_cast<std::uint8_t>(type),
                               .actor_id = static_cast<double>(id),
                               .changes = std::move(changes)});
    return numbersRising() + said;
  }
  static Color colorOf(ElementId id) {
    return alreadyHave<Player>(id)->headCharacterNode->nameLabel->getColor();
  }

  std::string said;

 private:
  std::vector<Subscription> hearing_;
};

TEST_F(ActorUpdates, MyValuesGoIntoMyRecordAndAreTold) {
  mainRole.hp = 500;
  // The cases run on one role and build on each other, so their order matters: hp goes 500, 300,
  // 500, 450, 350, 340. In the case with two changes of type 11 it stands at 450, which gives 400
  // - 450 = -50 and 350 - 450 = -100; the last value stays. Types 5 and 6 together are told once,
  // and the unknown type 99 does not stop the change behind it.
  const struct {
    std::vector<p_actor_map_change> changes;
    const char* said;
  } cases[] = {
      {{{11, 300}}, "-200 hp=300 "},
      {{{8, 500}}, "+200 hp "},  // a listener must not show the number once more
      {{{1, 450}}, "hp=450 "},
      {{{2, 2000}}, "hp "},
      {{{3, 70}}, "mp=70 "},
      {{{5, 9}, {6, 10}}, "neigong "},
      {{{11, 400}, {11, 350}}, "-100 -50 hp=350 "},  // both measured against what was before
      {{{14, 3}}, "team 0>3 "},
      {{{99, 1}, {1, 340}}, "hp=340 "},
  };
  for (const auto& one : cases) EXPECT_EQ(change(TYPE_PLAYER, me, one.changes), one.said);
  EXPECT_EQ(mainRole.hp, 340);
  EXPECT_EQ(mainRole.max_hp, 2000);
  EXPECT_EQ(mainRole.neigong, 9);
  EXPECT_EQ(mainRole.team_id, 3);
  change(TYPE_PLAYER, me, {{12, 150}});
  EXPECT_EQ(myRole.pk_points, 150) << "where the windows read it";
}

TEST_F(ActorUpdates, OthersAndMyHeroes) {
  auto hero = role(8, 53, 101);
  hero.actor_type = TYPE_HERO;
  // The hero is both an actor on the map with id 8 and an entry in my list with hero_seq 2. The
  // list is what makes his changes mine, and the event names him by hero_seq.
  HeroList::getInstance().hero_list[2] = {.base = {.hero_seq = 2, .hero_id = 8}};
  add(make<Player>(role(5, 52, 101)));
  add(make<Player>(hero));
  add(make<Monster>(monster(6, 54, 101)));
  // The other player starts at 900 hp, so 700 shows as -200. No words follow, because the role
  // events speak of me alone.
  EXPECT_EQ(change(TYPE_PLAYER, 5, {{11, 700}, {7, 300}}), "-200 ");
  EXPECT_EQ(alreadyHave<Player>(5)->mdata.hp, 700);
  EXPECT_EQ(change(TYPE_HERO, 8, {{10, 950}, {3, 5}}), "+50 hero2 hp hero2 mp ");
  EXPECT_EQ(HeroList::getInstance().byId(8)->fight.hp, 950);
  EXPECT_EQ(change(TYPE_MONSTER, 6, {{11, 30}}), "-50 ");
  EXPECT_EQ(alreadyHave<Monster>(6)->mdata.hp, 30);
  // No actor has the id 77; the change is dropped without a number or an event.
  EXPECT_EQ(change(TYPE_MONSTER, 77, {{11, 30}}), "");

  say(m_hero_reborn_cd_toc{{{8, 20}, {9, 30}}});
  EXPECT_NE(RoleModel::getInstance(3).getHeroCD(), 0);
  // The list is shared through getInstance(), so the hero must not stay for the tests that follow.
  HeroList::getInstance().hero_list.clear();
}

TEST_F(ActorUpdates, NamesChangeTheirColoursWithMySide) {
  auto friendly = role(5, 52, 101), foe = role(6, 53, 101);
  friendly.team_id = 3;
  friendly.family_id = 9;
  friendly.battle_team = 1;
  for (const auto& one : {friendly, foe}) add(make<Player>(one));
  const auto colors = [] { return std::pair(colorOf(5), colorOf(6)); };
  EXPECT_EQ(colors(), std::pair(ui::color::white, ui::color::white));
  change(TYPE_PLAYER, me, {{15, PK_TEAM}});
  change(TYPE_PLAYER, me, {{14, 3}});
  EXPECT_EQ(colors(), std::pair(ui::color::green, ui::color::white));
  auto my = role(me, 50, 101);
  my.pk_mode = PK_FAMILY;
  my.family_id = 9;
  said.clear();
  // A whole new record replaces my values, and the differences are told: family 9 is new, and the
  // team, which this record does not set, falls from 3 to 0.
  say(m_map_update_actor_mapinfo_role_toc{me, TYPE_PLAYER, my});
  EXPECT_EQ(said, "family team 3>0 ");
  EXPECT_EQ(colors(), std::pair(ui::color::blue, ui::color::orange));
  // Now the equal battle_team 1 makes the first player friendly. The colours match those of the
  // family mode, so both sides must survive the switch.
  change(TYPE_PLAYER, me, {{15, PK_BATTLE}, {16, 1}});
  EXPECT_EQ(colors(), std::pair(ui::color::blue, ui::color::orange));
  // A change to the other player's own points recolours his name as well, not just a change on my
  // side.
  change(TYPE_PLAYER, 6, {{12, 250}});
  EXPECT_EQ(colorOf(6), ui::color::red2);
}

// Changes of mode and team make my character be drawn anew. The freezing buff and the death are
// states of the running fight and have to outlast that.
TEST_F(ActorUpdates, AChangeOfSidesNeitherFreesNorRevivesMe) {
  MyPlayer& player = getMyPlayer();
  player.buffs.addNewBuff({.buff_id = 1, .buff_type = 214});
  change(TYPE_PLAYER, me, {{15, PK_ALL}});
  EXPECT_TRUE(player.buffs.frozen());
  player.die();
  change(TYPE_PLAYER, me, {{14, 3}});
  EXPECT_TRUE(player.isDead);
}

TEST_F(ActorUpdates, AMonsterTakesTheTypeOfItsNewRecord) {
  // The reference is held across the message, so the test also expects the same monster to be
  // altered in place and not exchanged for a new one.
  const Monster& shown = *add(make<Monster>(monster(5, 52, 101)));
  say(m_map_update_actor_mapinfo_monster_toc{.actor_id = 5, .monster_info = monster(5, 52, 101, 100003004)});
  EXPECT_EQ(shown.mtype, gameconfig::monsterVO[100003004]);
}

TEST_F(ActorUpdates, RecordsOfOthers) {
  add(make<Player>(role(5, 52, 101)));
  add(make<Player>(role(6, 52, 102)));
  auto nameless = role(5, 52, 101);
  // A record with this name in it takes the player off the map instead of updating him.
  nameless.role_name = "undefined";
  say(m_map_update_actor_mapinfo_role_toc{5, TYPE_PLAYER, nameless});
  EXPECT_FALSE(alreadyHave<Player>(5));

  // State 1 lays the player down and 0 brings him back to life.
  say(m_map_actor_update_role_state_toc{6, 1});
  EXPECT_TRUE(alreadyHave<Player>(6)->isDead);
  say(m_map_actor_update_role_state_toc{6, 0});
  EXPECT_FALSE(alreadyHave<Player>(6)->isDead);
  say(m_map_actor_update_role_dir_toc{6, 2});
  EXPECT_EQ(alreadyHave<Player>(6)->dir, 2);

  say(m_map_update_actor_mapinfo_portal_toc{7, {.id = 7, .pos = at(60, 101)}});
  EXPECT_TRUE(alreadyHave<Portal>(7)) << "a portal opens at once";
}

TEST_F(ActorUpdates, ABuffThatEndsIsGoneForGood) {
  auto my = role(me, 50, 101);
  my.state_buffs = {{.buff_id = 1, .buff_type = 110}, {.buff_id = 2, .buff_type = 412}};
  say(m_map_update_actor_mapinfo_role_toc{me, TYPE_PLAYER, my});
  EXPECT_TRUE(getMyPlayer().hasShiZiHouBuff());
  // del_buffs lists buff ids, not types: 1 is the buff of type 110. The team change in the same
  // message draws me anew from my record, so the buff has to leave the record as well as the
  // character; otherwise it would return at once.
  say(m_map_actor_change_toc{
      .actor_type = TYPE_PLAYER, .actor_id = me, .del_buffs = {1}, .changes = {{14, 2}}});
  EXPECT_FALSE(getMyPlayer().hasShiZiHouBuff());
  EXPECT_EQ(mainRole.buffs.size(), 1);
  change(TYPE_PLAYER, me, {{14, 3}});
  EXPECT_FALSE(getMyPlayer().hasShiZiHouBuff()) << "drawn anew, it does not come back";
}

TEST_F(ActorUpdates, TheServerKnowsWhoIsWhere) {
  add(make<Player>(role(5, 52, 101)));
  add(make<Monster>(monster(6, 54, 101)));
  getMyPlayer().runToPoint(58, 101);
  pass(0.3);
  say(m_move_sync_toc{me, at(47, 100)});
  say(m_move_sync_toc{5, at(48, 100)});
  // The path is a flat row of x and y in turn: 48, 101, 49, 102 means the cells (48, 101) and (49,
  // 102).
  say(m_move_walk_path_toc{.roleid = 5, .walk_path = {48, 101, 49, 102}});
  say(m_monster_walk_toc{6, {55, 102}});
  EXPECT_EQ(getMyPlayer().lastCell, MapCell(47, 100));
  EXPECT_FALSE(getMyPlayer().isWalkOrRun());
  // Gives the others time to finish their walks, and a run of mine that was not really ended time
  // to show itself.
  pass(2);
  EXPECT_EQ(getMyPlayer().lastCell, MapCell(47, 100));
  EXPECT_EQ(alreadyHave<Player>(5)->lastCell, MapCell(49, 102));
  EXPECT_EQ(alreadyHave<Monster>(6)->lastCell, MapCell(55, 102));
}

}  // namespace
