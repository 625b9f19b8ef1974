/*
 * Checks the register of what stands on a map: lookup by kind and id, the locked target,
 * visibility by setting, the crowd hint, map indexes and burning cells. Elements come in through
 * add and leave through remove, through a change of map or by being taken out of the scene, and
 * the register has to follow in each case. Locks, settings and listeners depend on it, so the
 * tests change the register first and then look at what those report.
 */
#include <set>
#include "gamecore/scene/developer_aids.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/map/cells.h"
#include "gamecore/scene/map/map_indexes.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_show_mod.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class Registry : public MapScene {};

TEST_F(Registry, KeepsOneElementOfAnIdAndFindsItByKind) {
  MyPlayer& player = enter(home, 50, 101);
  Player* first = add(make<Player>(role(8, 52, 101)));
  // An id that is taken is refused with null, and the first element stays registered.
  EXPECT_EQ(add(make<Player>(role(8, 53, 101))), nullptr);
  EXPECT_EQ(alreadyHave<Player>(8), first);
  EXPECT_EQ(getElement(TYPE_HERO, 8), first);
  EXPECT_EQ(getElement(TYPE_MIRROR, 8), nullptr);
  EXPECT_EQ(getElement(TYPE_PLAYER, me), &player);
  EXPECT_TRUE(getAll<Monster>().empty());
  // Entering again, even the same map, drops the other elements but keeps the object of my player,
  // so a reference to it stays valid.
  enter(home, 50, 101);
  EXPECT_EQ(alreadyHave<Player>(8), nullptr);
  EXPECT_EQ(&getMyPlayer(), &player) << "my player goes from map to map";
}

TEST_F(Registry, ADeveloperGetsAnyMonsterAndAFigureThatIsNotOnTheMap) {
  enter(home, 50, 101);
  EXPECT_EQ(getAnyMonsterForTest(), nullptr);
  std::set<Monster*> there, drawn;
  for (int id : {5, 6, 7}) there.insert(add(make<Monster>(monster(id, 50 + id, 101))));
  // With three monsters and an even draw, missing one of them in 200 tries has a chance of about 3
  // * (2/3)^200, which is practically nil.
  for (int i = 0; i < 200; ++i) drawn.insert(getAnyMonsterForTest());
  EXPECT_EQ(drawn, there);

  // The figure is shown without being registered, so a change of map does not remove it. The test
  // has to take it out of its parent itself.
  const Ref<Player> figure = AnimationManager::showPlayer();
  EXPECT_TRUE(getAll<Player>().empty());
  enter(home, 50, 101);
  ASSERT_TRUE(figure) << "he outlasts a change of map";
  EXPECT_EQ(figure->getPosition(), (Vec2{400, 400}));
  EXPECT_TRUE(figure->isMountOn());
  figure->removeFromParent();
}

TEST_F(Registry, AMapHasTheIndexOneUntilItIsGivenAnother) {
  enter(home, 50, 101);
  // Data for another map leaves the index of the current one at 1. Clearing brings the default
  // back for a map that had been given 4.
  SceneModule::setMapData(home + 1, 4);
  EXPECT_EQ(SceneModule::getMapIndex(), 1);
  SceneModule::setMapData(home, 3);
  EXPECT_EQ(SceneModule::getMapIndex(), 3);
  SceneModule::clearMapData();
  EXPECT_EQ(SceneModule::getMapData(home + 1), 1);
}

TEST_F(Registry, ALockEndsWithWhoeverItIsOn) {
  enter(home, 50, 101);
  // Locks a new monster with id 5 and then cancels by kind and id. Both must match, so a cancel
  // for a player with id 5 leaves the lock on the monster.
  const auto lock = [](int type) {
    Monster* foe = add(make<Monster>(monster(5, 52, 101)));
    lockedTarget = foe->ref();
    EXPECT_EQ(getLockTarget(), foe);
    cancelLockedTarget(type, 5);
    return foe;
  };
  EXPECT_EQ(getLockTarget(), nullptr);
  Monster* foe = lock(TYPE_PLAYER);
  EXPECT_EQ(getLockTarget(), foe) << "another kind of the same id";
  // Taken before the removal. The next monster gets the same id 5, and this older reference must
  // not lead to it.
  const ElementRef before = foe->ref();
  remove<Monster>(5);
  EXPECT_FALSE(lockedTarget);
  foe = lock(TYPE_PLAYER);
  EXPECT_EQ(find(before), nullptr) << "another one has come under its id";
  // Death ends the lock although the monster has not been removed.
  foe->die();
  EXPECT_EQ(getLockTarget(), nullptr);
  lockedTarget = foe->ref();
  remove<Monster>(6);
  EXPECT_TRUE(lockedTarget);
  // Takes the nodes out of the scene without calling remove. The register and the lock must notice
  // this as well, or they would hold on to elements that have left.
  SceneView::getInstance().middleLayer->removeAllChildren();
  EXPECT_TRUE(getAll<Monster>().empty()) << "however it has left the map";
  EXPECT_FALSE(lockedTarget);
}

TEST_F(Registry, TellsWhoeverGathersOrHasChosen) {
  enter(home, 50, 101);
  std::string heard;
  const auto gathering =
      Dispatcher::addEventListener(EventType::CLEAR_COLLECT, [&] { heard += "gathering "; });
  const auto chosen = Dispatcher::addEventListener(EventType::NOTIFY_ELEMENT_EXIT,
                                                   [&](Element& one) { heard += std::to_string(one.id); });
  auto herb = monster(5, 52, 101);
  herb.monster_type = Monster::gathered;
  add(make<Monster>(herb));
  Monster& foe = *add(make<Monster>(monster(6, 53, 101)));
  double health = 0;
  // Choosing the monster does two things here: the callback gets its health from now on, and its
  // removal is announced later.
  foe.elementSelect(true, [&](Figure&, double hp, double) { health = hp; });
  foe.updateCurrentHp(33);
  EXPECT_EQ(health, 33);

  remove<Monster>(5);
  EXPECT_EQ(heard, "") << "it was not being gathered";
  add(make<Monster>(herb));
  // The removal of something gathered is announced when its id is the one stored here. The first
  // removal came before that and stayed silent.
  DataGlobal.collect_monster_id = 5;
  remove<Monster>(5);
  EXPECT_EQ(heard, "gathering ");
  remove<Monster>(6);
  EXPECT_EQ(heard, "gathering 6");
  // This state is global and would otherwise reach the next test.
  DataGlobal.collect_monster_id = 0;
}

TEST_F(Registry, AdvisesToHideACrowdUntilThePlayerHasSeenIt) {
  enter(home, 50, 101);
  int shown = 0;
  const auto hint = Dispatcher::addEventListener(EventType::UPDATE_MAINUI_RED_POINT, [&](auto) { ++shown; });
  // Nothing is hinted up to the 29th player. The 30th brings the first hint and the 31st the
  // second, hence i - 29.
  for (int i = 1; i <= 31; ++i) {
    add(make<Player>(role(100 + i, 52, 101)));
    EXPECT_EQ(shown, std::max(0, i - 29));
    EXPECT_EQ(isShowSetting(), i >= 30);
  }
  setForbidShowSetting(true);
  EXPECT_FALSE(isShowSetting());
  // The event still fires for this newcomer and makes it 3, while isShowSetting stays false.
  add(make<Player>(role(200, 52, 101)));
  EXPECT_EQ(shown, 3);
}

TEST_F(Registry, SettingsHideOthersAndNeverWhatIsMine) {
  enter(home, 50, 101);
  auto hero = role(9, 52, 101);
  hero.actor_type = TYPE_HERO;
  hero.master_actor_id = me;
  auto god = monster(5, 53, 101);
  god.monster_type = Monster::godOfWar;
  auto myGod = god;
  myGod.monsterid = 6;
  myGod.roleid = me;
  const Player &other = *add(make<Player>(role(8, 52, 101))), &mine = *add(make<Player>(hero));
  const Monster &theirs = *add(make<Monster>(god)), &ours = *add(make<Monster>(myGod)),
                &foe = *add(make<Monster>(monster(7, 54, 101)));
  // One digit for each figure, in the order other player, my hero, god of another, my god, plain
  // monster. "01111" thus means that the other player alone is hidden.
  const auto seen = [&] {
    std::string who;
    for (const Node* one : std::initializer_list<const Node*>{&other, &mine, &theirs, &ours, &foe})
      who += one->isVisible() ? '1' : '0';
    return who;
  };
  // The settings for players and for gods spare what belongs to me. The one for monsters is
  // broader and hides the last three figures, my god included.
  const struct {
    Event<bool>& setting;
    const char* hidden;
  } cases[] = {{EventType::SCENE_ISSHOW_PLAYER, "01111"},
               {EventType::SCENE_ISSHOW_ZHANSHEN, "11011"},
               {EventType::SCENE_ISSHOW_MONSTER, "11000"}};
  for (const auto& one : cases) {
    Dispatcher::dispatchEvent(one.setting, false);
    EXPECT_EQ(seen(), one.hidden) << one.setting.name();
    Dispatcher::dispatchEvent(one.setting, true);
    EXPECT_EQ(seen(), "11111");
  }
  Dispatcher::dispatchEvent(EventType::SCENE_ISSHOW_PLAYER, false);
  EXPECT_FALSE(add(make<Player>(role(10, 52, 101)))->isVisible()) << "whoever comes later, too";
  Dispatcher::dispatchEvent(EventType::SCENE_ISSHOW_INIT);
  EXPECT_EQ(seen(), "11111") << "no setting hides anybody";
}

// A fire covers its cell and the neighbours straight beside it, but neither the diagonal 11,11 nor
// 12,10, two cells away. Fires are counted, so two on the same cell need two removals.
TEST_F(Registry, FireBurnsAroundItsCell) {
  addHuoqiang({10, 10});
  addHuoqiang({10, 10});
  EXPECT_TRUE(hasHuoqiang({10, 10}) && hasHuoqiang({11, 10}) && hasHuoqiang({10, 9}));
  EXPECT_FALSE(hasHuoqiang({11, 11}) || hasHuoqiang({12, 10}));
  delHuoqiang({10, 10});
  EXPECT_TRUE(hasHuoqiang({10, 10})) << "two walls burnt there";
  clearHuoqiang();
  EXPECT_FALSE(hasHuoqiang({10, 10}));
}

}  // namespace
