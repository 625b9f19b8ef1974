/*
 * Delivers server messages about players, monsters, drops and portals and checks what stands on
 * the map some frames later. What enters waits in a queue that is worked off bit by bit, so the
 * tests alternate say, which delivers a message, with frames or pass, which let time go by. A
 * message about something that still waits has to change or cancel the waiting entry. Deaths,
 * falling drops and hide settings are then followed over time.
 */
#include "gamecore/proto/hero.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/monster.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/flags.h"
#include "gamecore/scene/elements/portal.h"
#include "gamecore/scene/hide_settings.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_events.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class Arrivals : public MapScene {
 protected:
  Arrivals() { enter(home, 50, 101); }

  static void frames(int count) { pass(count / 60.0); }
  /// Who is there: "p2 m1 d0 o0", players, monsters, drops, portals.
  static std::string there() {
    return fmt::format("p{} m{} d{} o{}", getAll<Player>().size(), getAll<Monster>().size(),
                       getAll<Drops>().size(), getAll<Portal>().size());
  }
  static p_map_dropthing drop(int id, int tx = 52) {
    return {.id = id, .num = 1, .goodstypeid = 24000101, .pos = at(tx, 101)};
  }
};

TEST_F(Arrivals, AFewAFrame) {
  m_map_slice_enter_toc slice;
  for (int i = 0; i < 3; ++i) {
    slice.roles.push_back(role(10 + i, 52, 101));
    slice.monsters.push_back(monster(20 + i, 53, 101));
    slice.dropthings.push_back(drop(30 + i));
  }
  slice.portal_list = {{.id = 40, .pos = at(60, 101)}};
  say(slice);
  // A frame makes one player or one monster, players first, but two drops. Frame 7 makes two of
  // the three drops, frame 8 the third and the portal, and frame 9 finds nothing left.
  const char* expected[] = {"p1 m0 d0 o0", "p2 m0 d0 o0", "p3 m0 d0 o0", "p3 m1 d0 o0", "p3 m2 d0 o0",
                            "p3 m3 d0 o0", "p3 m3 d2 o0", "p3 m3 d3 o1", "p3 m3 d3 o1"};
  for (const char* now : expected) {
    frames(1);
    EXPECT_EQ(there(), now);
  }
  EXPECT_FALSE(TimerManager::hasTimer("slicescene")) << "nothing is left to do";

  // Starting from three players, the removals of 10 and 11 take a frame each, and only then does
  // 14 bring the count from 1 to 2.
  say(m_map_slice_enter_toc{.del_roles = {10, 11}, .roles = {role(14, 52, 101)}});
  for (const char* now : {"p2 m3 d3 o1", "p1 m3 d3 o1", "p2 m3 d3 o1"}) {
    frames(1);
    EXPECT_EQ(there(), now) << "who leaves goes first";
  }
}

TEST_F(Arrivals, TheNewestWordCounts) {
  say(m_monster_enter_toc{{monster(20, 53, 101)}});
  frames(2);
  auto moved = monster(20, 55, 101);
  // The id is taken away and brought back in one message; the monster must end up at 55,101 and
  // not be lost.
  say(m_map_slice_enter_toc{.del_monsters = {20}, .monsters = {moved}});
  frames(2);
  EXPECT_EQ(alreadyHave<Monster>(20)->lastCell, MapCell(55, 101));
  alreadyHave<Monster>(20)->startRoute({{56, 101}});
  say(m_monster_enter_toc{{moved}});
  frames(2);
  EXPECT_EQ(alreadyHave<Monster>(20)->mc->currentAction(), AnimationManager::ACTION_STAND);

  say(m_monster_enter_toc{{monster(21, 53, 101)}});
  // No frame has passed since 21 was announced, so the quit has to cancel an entry that is still
  // waiting.
  say(m_monster_quit_toc{21});
  frames(3);
  EXPECT_FALSE(alreadyHave<Monster>(21));

  auto changed = role(10, 52, 101);
  changed.family_name = "天下会";
  say(m_map_slice_enter_toc{.roles = {role(10, 52, 101)}, .monsters = {monster(22, 53, 101)}});
  // Player 10 and monster 22 are still waiting. These messages must reach the waiting records, or
  // both would appear with old data; the pair 14, 7 becomes team_id 7.
  say(m_map_update_actor_mapinfo_role_toc{.actor_id = 10, .actor_type = TYPE_PLAYER, .role_info = changed});
  say(m_map_actor_change_toc{.actor_type = TYPE_PLAYER, .actor_id = 10, .changes = {{14, 7}}});
  say(m_map_actor_change_toc{.actor_type = TYPE_MONSTER, .actor_id = 22, .changes = {{1, 30}}});
  frames(3);
  EXPECT_EQ(alreadyHave<Player>(10)->mdata.family_name, "天下会") << "he changed while he waited to appear";
  EXPECT_EQ(alreadyHave<Player>(10)->mdata.team_id, 7);
  EXPECT_EQ(alreadyHave<Monster>(22)->mdata.hp, 30);

  say(m_map_slice_enter_toc{.roles = {role(11, 52, 101)}});
  say(arrival(home, 50, 101));
  frames(3);
  EXPECT_EQ(there(), "p0 m0 d0 o0") << "what was to come belonged to the map before";
}

TEST_F(Arrivals, OthersAreSeenInMidWalkUnlessTheyAreBusy) {
  auto walking = role(10, 52, 101);
  walking.last_walk_path = {53, 101, 54, 101};
  auto busy = walking;
  busy.role_id = 11;
  // A copy that differs from the walker in id and state alone, so it is the state that keeps him
  // at 52,101.
  busy.state = 7;
  auto dead = walking;
  dead.role_id = 12;
  dead.state = 1;
  say(m_map_slice_enter_toc{.roles = {walking, busy, dead}});
  pass(3);
  EXPECT_EQ(alreadyHave<Player>(10)->lastCell, MapCell(54, 101));
  EXPECT_EQ(alreadyHave<Player>(11)->lastCell, MapCell(52, 101));
  EXPECT_EQ(alreadyHave<Player>(12)->lastCell, MapCell(52, 101));
  EXPECT_TRUE(alreadyHave<Player>(12)->isDead);
}

TEST_F(Arrivals, AMonsterFallsAndLiesForAMoment) {
  say(m_monster_enter_toc{{monster(20, 53, 101), monster(21, 54, 101)}});
  frames(3);
  std::string told;
  const auto listening =
      Dispatcher::addEventListener(EventType::MONSTER_DEAD, [&](const MonsterDeath& death) {
        told += fmt::format("{}:{}{} ", death.data.monsterid, death.typeid_.value_or(0),
                            death.place ? " here" : "");
      });
  say(m_monster_dead_toc{.monsterid = 20});
  const Monster& monster = *alreadyHave<Monster>(20);
  EXPECT_TRUE(monster.isDead) << "nobody attacks it any more";
  EXPECT_NE(monster.mc->currentAction(), AnimationManager::ACTION_DEAD);
  // isDead is set at once, but the dead action is seen only by 0.9 s. The body still lies there at
  // 1.5 s and is gone by 1.8 s.
  pass(0.9);
  EXPECT_EQ(monster.mc->currentAction(), AnimationManager::ACTION_DEAD);
  EXPECT_EQ(monster.mdata.hp, 0);
  pass(0.6);
  EXPECT_TRUE(alreadyHave<Monster>(20));
  pass(0.3);
  EXPECT_FALSE(alreadyHave<Monster>(20));

  say(m_monster_dead_toc{.monsterid = 21});
  pass(0.9);
  // Monster 21 leaves and returns while its body would still lie there. The 2 s go past the moment
  // of clearing away, which must not hit the newcomer.
  say(m_monster_quit_toc{21});
  // The local reference named monster hides the helper, hence the qualified call.
  say(m_monster_enter_toc{{MapScene::monster(21, 54, 101)}});
  pass(2);
  EXPECT_TRUE(alreadyHave<Monster>(21)) << "another one of this id";

  getMyPlayer().setPlayerMode(PlayerMode::ON_HOOK_MODE);
  say(m_monster_dead_toc{.monsterid = 99});
  getMyPlayer().setPlayerMode(PlayerMode::NORMAL_MODE);
  EXPECT_EQ(told, "20:100003001 21:100003001 99:0 here ");
}

TEST_F(Arrivals, AKilledHeroThatReturnsStays) {
  auto hero = role(10, 52, 101);
  hero.actor_type = TYPE_HERO;
  hero.hp = 321;
  HeroList::getInstance().hero_list[1] = {.base = {.hero_seq = 1, .hero_id = 10}};
  int refreshed = 0;
  const auto listening =
      Dispatcher::addEventListener(EventType::FLUSH_ROLE_ATTR_VIEW, [&](int index) { refreshed = index; });
  say(m_hero_enter_toc{hero});
  // The hero list and the event are served at once, before a frame has made the figure. The event
  // carries 2 for the hero under key 1.
  EXPECT_EQ(refreshed, 2);
  EXPECT_EQ(HeroList::getInstance().byId(10)->fight.hp, 321);
  frames(2);
  EXPECT_EQ(alreadyHave<Player>(10)->eletype, TYPE_HERO);

  const auto killed = m_hero_quit_toc{.type = 1, .hero_id = 10};
  say(killed);
  EXPECT_TRUE(alreadyHave<Player>(10)->isDead);
  // After half a second he is not cleared away yet, and his return must call that off: a dead hero
  // is gone within a second, as the next death shows.
  pass(0.5);
  say(m_hero_enter_toc{hero});
  pass(1);
  ASSERT_TRUE(alreadyHave<Player>(10));
  EXPECT_FALSE(alreadyHave<Player>(10)->isDead);
  say(killed);
  pass(1);
  EXPECT_FALSE(alreadyHave<Player>(10));
  say(m_hero_enter_toc{hero});
  frames(2);
  say(m_hero_quit_toc{.type = 0, .hero_id = 10});
  frames(1);
  EXPECT_FALSE(alreadyHave<Player>(10)) << "called back";
  HeroList::getInstance().hero_list.clear();
}

TEST_F(Arrivals, DropsFallOnceAndOnlyForWhomTheyAre) {
  auto others = drop(31), mine = drop(32);
  others.owner_visible = mine.owner_visible = true;
  // With owner_visible set, the roles list decides: 31 is for role 5 and stays away, 32 is for me.
  // With 30 that makes two.
  others.roles = {5};
  mine.roles = {me};
  say(m_map_dropthing_enter_toc{{drop(30), others, mine}});
  frames(3);
  EXPECT_EQ(there(), "p0 m0 d2 o0");
  const Node& icon = alreadyHave<Drops>(30)->childAt(0);
  EXPECT_FALSE(icon.isVisible()) << "still in the air";
  pass(0.8);
  EXPECT_TRUE(icon.isVisible());
  EXPECT_GT(icon.getPositionY(), 0);
  pass(1);
  EXPECT_EQ(icon.getPositionY(), 0);

  // Removal and return come before a frame has passed, so the drop just stays; a new fall would
  // hide its icon during the next two frames.
  say(m_map_slice_enter_toc{.del_dropthings = {30}});
  say(m_map_dropthing_enter_toc{{drop(30)}});
  frames(2);
  EXPECT_TRUE(alreadyHave<Drops>(30)->childAt(0).isVisible()) << "it never went";
  say(m_map_dropthing_quit_toc{30});
  EXPECT_FALSE(alreadyHave<Drops>(30));
}

TEST_F(Arrivals, WhatThePlayerHidesStaysHidden) {
  const auto set = [](std::string_view what, bool hide) {
    Dispatcher::dispatchEvent(EventType::HIDE_SETTING_UPDATE, {what, hide, true});
  };
  auto god = monster(20, 53, 101), pet = monster(21, 53, 102);
  god.monster_type = Monster::godOfWar;
  god.roleid = pet.roleid = 10;
  set("godWar", true);
  say(m_map_slice_enter_toc{.roles = {role(10, 52, 101)}, .monsters = {god, pet, monster(22, 55, 101)}});
  frames(6);
  // One digit each for player 10, god, pet and monster 22, with 1 for visible. Hiding roles also
  // hides god and pet, because their roleid is 10.
  const auto seen = [] {
    std::string who;
    for (const Element* one :
         std::initializer_list<Element*>{alreadyHave<Player>(10), alreadyHave<Monster>(20),
                                         alreadyHave<Monster>(21), alreadyHave<Monster>(22)})
      who += one->isVisible() ? '1' : '0';
    return who;
  };
  EXPECT_EQ(seen(), "1011");
  set("role", true);
  EXPECT_EQ(seen(), "0001");
  set("godWar", false);
  EXPECT_EQ(seen(), "0001") << "still one of those who are hidden";
  set("role", false);
  EXPECT_EQ(seen(), "1111");
}

}  // namespace
