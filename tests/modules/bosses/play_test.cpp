// The main paths, played against the practice server.
#include "gamecore/common/main_icons.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_model.h"
#include "gamecore/modules/bosses/bossFB/score/boss_score_model.h"
#include "gamecore/modules/bosses/shenwei/shenwei_events.h"
#include "gamecore/modules/bosses/silverFb/silver_fb_events.h"
#include "gamecore/modules/bosses/silverFb/silver_fb_model.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/boss_score.h"
#include "gamecore/proto/mining_fb.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "gamecore/proto/team_boss.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/characters/outfit.h"
#include "tests/modules/bosses/boss_test.h"
#include "tests/modules/hud/full_screen.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

// Each test enters the world itself, by enter() or enterArmed(), since the fixture does not. The
// helpers touch the interface like a player, while the practice:: calls read and change the state
// on the server directly.
struct BossPlay : GameTest {
  static int mapId() { return GameGlobal.map.mapId; }
  // Counts in the client's own bag, so a gain shows here once the server's message has been taken
  // in.
  static double inBag(int type) { return BagModel::getInstance().getBagGoodsNumByTypeid(type); }
  /// The equipment that bosses have left for the role or a hero is offered, and takes the next touch.
  void wearWhatIsOffered() {
    while (sees("获得装备")) press("装备"), pass(1);
  }
  // An offered piece of equipment would take the touch meant for the button, so it is worn first.
  // The two seconds afterwards leave time for the change of map.
  void travelBy(const Target& button, const Beside& neighbour = {}) {
    wearWhatIsOffered();
    press(button, neighbour);
    pass(2);
  }
  /// With the equipment and the heroes that a player of that level has.
  void enterArmed() {
    // Order matters here: the two heroes are asked for first, then seq 0 to 2 are furnished, and
    // the attributes are refreshed last, so that they can count what has just been put on.
    enter(rebornAt80());
    server().command("hero");
    server().command("hero");
    for (int seq = 0; seq <= 2; ++seq) practice::furnish(onServer(), seq, 101, 110);
    practice::refreshAttributes(onServer(), {.heal = true});
    pass(45);  // the heroes' skills are announced
    close(EventType::OPEN_CLOSE_ROLE_VIEW);
  }
  /// Walks up to the boss and fights automatically until it is dead. Only the last `share` of its health is
  /// fought for, where the whole would take minutes.
  void fight(int typeId, double share = 1) {
    const auto kills = [&] { return practice::total(onServer(), practice::Deeds::killed, typeId); };
    // The end of the fight is a rise above this count, so an earlier kill of the same type in the
    // same test does not pass for the new one.
    const auto before = kills();
    const auto boss = std::ranges::find_if(onServer().map->monsters, [&](const practice::Monster& one) {
      return one.alive && one.info.typeid_ == typeId;
    });
    if (boss == onServer().map->monsters.end()) throw std::runtime_error("the boss is not on this map");
    // Scales the health that the boss has now, on the server: with a share of 0.2, a boss with
    // 1000 left keeps 200.
    boss->info.hp *= share;
    const auto isNear = [&] { return practice::distance(boss->info.pos, onServer().role().pos.pos) <= 3; };
    // The order to run is repeated whenever five seconds have not brought the role within a
    // distance of 3. Each order goes to the place where the boss stands by then.
    while (!isNear()) {
      ElementsManager::getMyPlayer().runToPoint(boss->info.pos.tx, boss->info.pos.ty);
      until(isNear, 5);
    }
    wearWhatIsOffered();
    if (!BattleModule::isAutoFight) press(byKey("autoFightBtn"));
    // Waits up to 200 seconds for the kill to be counted. An exception, unlike an expectation
    // inside this helper, ends the calling test at once, so the steps after the fight do not run
    // with the boss alive.
    if (!until([&] { return kills() > before; }, 200))
      throw std::runtime_error("the boss has not been killed");
    // What the boss has just left brings new offers, which would otherwise take the caller's next
    // touch.
    pass(0.3);
    wearWhatIsOffered();
  }
};

TEST_F(BossPlay, AFieldBossComesBackIsKilledRolledForAndMuted) {
  constexpr int boss = 900003002, lair = 900003;
  enterArmed();
  practice::Player& rival = server().companion();
  practice::Map& map = server().map(lair);
  // The rival's kill is made on the server without a fight. The boss is then dead before the clock
  // moves, and its return can be watched.
  for (practice::Monster& monster : map.monsters)
    if (monster.info.typeid_ == boss) map.kill(monster, rival, 0);
  pass(1);
  // Checked between the death and the skip, so the notice seen next must come from the return
  // after these 1800 seconds.
  EXPECT_FALSE(sees("刷新了"));
  server().command("skip 1800");
  ASSERT_TRUE(comesToSee("刷新了"));
  EXPECT_TRUE(sees("地下暗主"));
  EXPECT_TRUE(MainIcons::isNotice("tiaozhanboss"));

  press(byPicture("#mainui/main_tiaozhanboss.png"));
  travelBy("暗主巢穴");
  ASSERT_EQ(mapId(), lair);
  fight(boss);
  EXPECT_TRUE(comesToSee("击杀BOSS参与奖"));
  // Counts the entries of the server's bag and not the amounts in them, so the reward has to come
  // as an entry of its own. No time passes between the touch and the second count.
  const auto before = practice::bagOf(onServer()).goods.size();
  press(byKey("dice"));
  EXPECT_EQ(practice::bagOf(onServer()).goods.size(), before + 1);
  pass(1);
  wearWhatIsOffered();
  // A second roll is open after the first one. Once it is used as well, no dice may be left.
  press(byKey("dice"));
  EXPECT_FALSE(sees(byKey("dice")));

  pass(1);
  wearWhatIsOffered();
  openHall(*this, 1);
  EXPECT_EQ(texts(byKey("places")).size(), 1u);
  wearWhatIsOffered();
  press("设置提醒");
  press("复活提醒", beside("地下暗主"));
  close(EventType::OPEN_CLOSE_BOSS_NOTICE_SETTING_VIEW);
  server().command("skip 1800");
  // The second place in the hall proves that the boss is back. Without this, the missing notice on
  // the next line could merely mean that it is still dead.
  EXPECT_TRUE(until([] { return texts(byKey("places")).size() == 2; }));
  EXPECT_FALSE(sees("刷新了"));
}

TEST_F(BossPlay, AMutantAnAncientAndAPersonalBossAreKilled) {
  enterArmed();
  openHall(*this, 4);
  travelBy("传送", beside("变异巨狼"));
  fight(901001101, 0.2);
  pass(3);  // until its name has left the map
  openHall(*this, 4);
  scrollTo("变异巨狼");
  // Matches 00:59:50 to 00:59:59. The hour until the return has been running for the three seconds
  // above and the way to the hall, so the exact second is left open.
  EXPECT_TRUE(sees("00:59:5"));
  wearWhatIsOffered();

  server().command("ancient 1 49");
  wearWhatIsOffered();
  press("远古");
  EXPECT_TRUE(sees("49 / 50"));
  // The command adds to the count: 49 and 1 make the 50 that bring the red point. After the boss
  // has been killed the count reads 0 / 50 and the point is gone.
  server().command("ancient 1 1");
  pass(0.5);
  EXPECT_TRUE(hasRedPoint("远古"));
  travelBy(byKey("places"));
  fight(8800001, 0.1);
  openHall(*this, 8);
  EXPECT_TRUE(sees("0 / 50"));
  EXPECT_FALSE(hasRedPoint("远古"));

  press("个人");
  travelBy("进入挑战");
  ASSERT_EQ(mapId(), 620001);
  fight(620001001, 0.2);
  openHall(*this, 3);
  // Half an hour until the return reads 00:30:00 if no full second has passed since the kill, and
  // 00:29:5x shortly afterwards.
  EXPECT_TRUE(sees("00:29:5") || sees("00:30:00"));
  press("进入挑战");
  EXPECT_TRUE(sees("boss未刷新"));
}

TEST_F(BossPlay, ARealmEntryIsBoughtAndUsed) {
  enterArmed();
  openHall(*this, 5);
  press("购买次数");
  press("购 买");
  // The purchase goes on top of the 12 entries, so 13 may exceed the limit shown. The entry used
  // below brings the count back to 12/12.
  EXPECT_TRUE(sees("13/12"));
  EXPECT_EQ(myRole.gold, 19800);
  press("进入挑战");
  travelBy("单人进入");
  ASSERT_EQ(mapId(), 660001);
  EXPECT_TRUE(sees("怪物0/1"));
  // Leaving while the boss lives asks first, because the entry is lost. The question is cancelled
  // to stay for the fight; after the kill the same button leads straight out.
  press("退出");
  EXPECT_TRUE(sees("已消耗的本次挑战机会不会返还"));
  press("取 消");
  fight(660001001);
  EXPECT_TRUE(sees("怪物1/1(已击杀)"));
  travelBy("退出");
  EXPECT_EQ(mapId(), 100001);
  EXPECT_FALSE(sees("完成条件"));
  openHall(*this, 5);
  EXPECT_TRUE(sees("12/12"));
}

TEST_F(BossPlay, TheBossOfACardIsBackTheNextDay) {
  enter(rebornAt80());
  holdMonthCard(*this, 1);
  // Does not wait for the map or check it, so that it serves both the entry that succeeds and the
  // one that is refused.
  const auto enterIt = [this] {
    openHall(*this, 3);
    scrollTo("元宝霸主");
    press("元宝霸主");
    press("进入挑战");
  };
  enterIt();
  pass(2);
  EXPECT_EQ(mapId(), 650003);
  // The boss has not been fought, so having entered is enough for the second try to be refused.
  practice::sendBack(onServer());
  pass(2);
  enterIt();
  EXPECT_TRUE(sees("boss未刷新"));
  // A whole day in seconds. The hall stays open meanwhile, so the entry button alone is pressed
  // again afterwards.
  server().command("skip 86400");
  pass(2);
  press("进入挑战");
  pass(2);
  EXPECT_EQ(mapId(), 650003);
}

TEST_F(BossPlay, ASharedBossIsFoughtAndItsRewardClaimed) {
  enterArmed();
  openHall(*this, 9);
  press("挑战中");
  travelBy("挑 战");
  ASSERT_EQ(mapId(), 220001);
  EXPECT_FALSE(sees("伤害排行榜"));
  EXPECT_TRUE(sees("奖励预览"));
  fight(220001001);
  // Matches the last ten seconds, 00:00:00 to 00:00:09. The role is then taken off the map without
  // a touch.
  EXPECT_TRUE(sees("剩余时间：00:00:0")) << "the map closes soon";
  ASSERT_TRUE(until([] { return mapId() != 220001; }));
  pass(2);

  openHall(*this, 9);
  press("赤鬃狼王");
  EXPECT_TRUE(sees(myRole.role_name));
  // Taken before the claim, so that the 50 pieces are measured as a difference, whatever the fight
  // has already brought.
  const double before = inBag(1110041);
  press("领取奖励");
  EXPECT_EQ(inBag(1110041), before + 50);
  EXPECT_TRUE(isGrey("已领取"));

  // Asks the server directly instead of going through the hall, whose way has been played above.
  const auto challenge = [this](int boss) { onServer().ask(m_sharesrv_boss_enter_tos{boss}), pass(3); };
  for (const int boss : {102, 103}) {
    challenge(boss);
    // The last two digits of the number lead to the monster: 102 % 100 is 2, which gives
    // 220001002, and 103 gives 220001003. Number 104 below is already on the next map, 220002.
    slayBoss(*this, 220001000 + boss % 100);
    pass(10);
  }
  server().command("skip 14400");
  pass(2);
  challenge(104);
  EXPECT_EQ(mapId(), 220002);
  press("退出");
  EXPECT_TRUE(sees("已消耗的本次挑战机会不会返还"));
}

TEST_F(BossPlay, TheLastSharedBossComesBackEachDay) {
  enter({.veteran = true});
  onServer().role().attr.grade = 9;
  onServer().role().attr.tequan_vip = 1;
  const auto status = [](int boss) { return MoYuModel::getInstance().getListInforByFbId(boss).status; };
  // Defeats a boss by the sweep request, without entering its map. The division leaves room in 32
  // bits: the attack can still be multiplied by 60 without overflowing.
  const auto defeat = [this](int boss) {
    onServer().role().fight.max_attack = INT32_MAX / 60;
    onServer().ask(m_sharesrv_boss_sweep_tos{boss});
    pass(0.5);
  };
  // Goes to one in the morning and not to midnight itself, so that the clock stands clearly past
  // the change of day.
  const auto beginNextDay = [this] {
    server().setClock(practice::midnight(server().now()) + practice::kDay + practice::kHour);
    pass(2);
  };
  // Bosses 101 to 123 fall in order, with four hours skipped after each. That makes 23 times 4, or
  // 92 hours, so several days go by on the way.
  for (int boss = 101; boss < 124; ++boss) defeat(boss), server().command("skip 14400"), pass(1.1);
  beginNextDay();
  // The boss before the last stays cleared on a new day. This is the contrast to 124, which goes
  // back from cleared to challenged below.
  EXPECT_EQ(status(123), MoYuModel::cleared);

  const auto rewards = [this] { return practice::total(onServer(), practice::Deeds::gainedItem, 22700101); };
  const auto before = rewards();
  defeat(124);
  ASSERT_EQ(status(124), MoYuModel::cleared);
  beginNextDay();
  EXPECT_EQ(status(123), MoYuModel::cleared);
  EXPECT_EQ(status(124), MoYuModel::challenged);
  EXPECT_EQ(rewards(), before + 1) << "what he had not claimed yet";
  defeat(124);
  // The day's total starts again with the new day, so the second defeat of boss 124 counts as 1
  // and not as 2.
  EXPECT_EQ(practice::totalToday(onServer(), "challengedSharedBoss"), 1);
}

TEST_F(BossPlay, GuardsArePlacedAndInspiredAndTheirExperienceIsClaimed) {
  const TDBossFBModel& model = TDBossFBModel::getInstance();
  enterArmed();
  enterGuardMap(*this);
  ASSERT_EQ(mapId(), 52102);
  for (int guards = 1; guards <= 8; ++guards) {
    // The pointer to placing a guard has to last through all eight. The model must then confirm
    // each new guard before the next touch.
    ASSERT_TRUE(sees(byKey("guardGuide")));
    press(byKey("lowBtn"));
    ASSERT_TRUE(until([&] { return model.getDefendCount() == guards; }));
    pass(0.4);
  }
  EXPECT_EQ(model.getData().plant_list.back().tx, 24);
  EXPECT_TRUE(sees("8/16"));
  EXPECT_TRUE(sees(byKey("startGuide")));

  press(byKey("inspireBtn"));
  ASSERT_TRUE(comesToSee("低级守卫进化为", 35));
  pass(3);
  // Counted three seconds after the evolution was announced, so requests that went on after it
  // would spoil the exact number.
  EXPECT_EQ(sent<m_td_plant_upgrade_tos>().size(), 25u);

  press(byKey("startBtn"));
  EXPECT_TRUE(isGrey(byKey("startBtn")));
  EXPECT_FALSE(sees(byKey("startGuide")));
  ASSERT_TRUE(comesToSee("你可领取", 100));
  EXPECT_TRUE(sees("27/27"));
  EXPECT_EQ(sent<m_td_start_tos>().size(), 1u);
  // Read before leaving, since the message after the claim must name this very amount.
  const int earned = model.getData().got_exp;
  EXPECT_GT(earned, 20000000);

  travelBy("退出");
  EXPECT_FALSE(sees(byKey("lowBtn")));
  press("免费领取");
  EXPECT_TRUE(sees(fmt::format("获得 经验{}", earned)));
  EXPECT_TRUE(sees("进入副本"));
}

TEST_F(BossPlay, MinedOreIsSold) {
  enterArmed();
  moveTo(*this, 900001, {22, 72});
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  ASSERT_TRUE(comesToSee("自动挖矿"));
  ASSERT_TRUE(comesToSee("+1"));
  EXPECT_TRUE(sees("精力旺盛"));
  const double coins = myRole.silver_bind;
  press("出售矿石");
  EXPECT_GT(myRole.silver_bind, coins);
  // The first sale has taken all the ore, so the same button now answers that there is none.
  press("出售矿石");
  EXPECT_TRUE(sees("背包没有矿石!"));
  server().command("cut");
  pass(0.1);
  ProtoManager::send(m_mining_fb_info_tos{});  // brings the connection back at once
  pass(0.1);
  // The stop falls just after the line was cut. The four seconds that follow show whether the
  // restored connection would bring the mining back.
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  pass(4);
  EXPECT_FALSE(sees("自动挖矿"));

  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  ASSERT_TRUE(comesToSee("自动挖矿"));
  // Mining is not switched off this time: the change of map alone has to end it.
  moveTo(*this, 100002);
  pass(2);
  EXPECT_FALSE(sees("自动挖矿"));
}

TEST_F(BossPlay, TheMiningPanelLeavesEveryButtonAndTheProgressFree) {
  enter({.veteran = true});
  moveTo(*this, 900001, {22, 72});
  fillMainScreen(*this);
  Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_ACTIVITY, BossBubble{2, "龙王"});
  // Collected before the mining panel opens, so the panel's own buttons are not among those that
  // it must leave free.
  const auto others = touchables(*LayerManager::uiLayer);
  EXPECT_TRUE(sees(byPicture("#mainui/heromission.png")));
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  ASSERT_TRUE(comesToSee("自动挖矿"));

  const Rect head = player::boundsOf(*find(byPicture("#common/bossInforTitlebg.png"))),
             body = player::boundsOf(*find(byPicture("#common/bossListBg.png")));
  // The panel is made of two pictures, head and body. A node counts as covered when its bounds
  // meet either of them, even in part.
  const auto covers = [&](const Node& node) {
    const Rect place = player::boundsOf(node);
    return head.intersects(place) || body.intersects(place);
  };
  // Buttons alone are held to this rule; the panel may lie over other things that take touches.
  for (const Touchable& one : others)
    EXPECT_FALSE(dynamic_cast<const ui::Button*>(one.node.get()) && covers(*one.node)) << one.name;
  EXPECT_FALSE(covers(*find(byPicture("#common/progressBc4.png"))));
}

TEST_F(BossPlay, TwoLayersAreClimbed) {
  enterArmed();
  server().command("start 30");
  open(EventType::OPEN_CLOSE_SHEN_WEI_ENTER_VIEW, {.npcId = 10000255});
  travelBy("进入活动");
  for (int layer = 1; layer <= 2; ++layer) {
    ASSERT_EQ(mapId(), 920000 + layer);
    // The boss follows from the map: on 920001 it is 920001 * 1000 + 1, or 920001001.
    fight(mapId() * 1000 + 1, 0.2);
    EXPECT_TRUE(sees("已击杀"));
    press("前往下层");
    ASSERT_TRUE(comesToSee("进入下一层奖励", 40));
    travelBy(byKey("nextBtn"), beside("消耗通行证"));
  }
  EXPECT_EQ(mapId(), 920003);
  EXPECT_TRUE(sees("3/3")) << "two bosses gave six passes, and two steps took three";

  wearWhatIsOffered();
  press("退出");
  travelBy("确 定");
  EXPECT_FALSE(sees("前往下层"));
  open(EventType::OPEN_CLOSE_SHEN_WEI_ENTER_VIEW, {.npcId = 10000255});
  // Whoever has left must wait before entering again. The entry button replaces the seconds within
  // the 31 allowed here.
  EXPECT_TRUE(sees("秒可进入"));
  EXPECT_TRUE(comesToSee("进入活动", 31));
  // The window was opened before the skip and still offers its button, so the refusal has to come
  // after the touch.
  server().command("skip 1800");
  press("进入活动");
  EXPECT_TRUE(sees("入口已关闭"));

  close(EventType::OPEN_CLOSE_SHEN_WEI_ENTER_VIEW);
  // Ends one activity and starts another, so the first step to a lower layer has its reward again.
  for (const char* command : {"stop 30", "start 31"}) server().command(command);
  pass(1);
  open(EventType::OPEN_CLOSE_SHEN_WEI_ENTER_VIEW, {.npcId = 10000255});
  travelBy("进入活动");
  fight(mapId() * 1000 + 1, 0.2);
  press("前往下层");
  ASSERT_TRUE(comesToSee("进入下一层奖励", 40));
  EXPECT_TRUE(sees("消耗通行证")) << "the evening has rewards of its own";
}

// --- Dormant ---

TEST_F(BossPlay, ExperienceBecomesScoreAndScoreALevel) {
  enter(rebornAt80(true));
  open(EventType::OPEN_CLOSE_BOSS_SCORE_PAGE);
  press(byKey("ballBtn1"));
  EXPECT_TRUE(sees("boss积分不足"));
  press("快捷获得积分");
  // Read before the exchange, because the forecast has to be compared with the level that the
  // exchange really gives.
  const int foretold = BossScoreModel::getRoleLevelAfterExchange();
  press(byKey("exchangeBtn"));
  EXPECT_EQ(myRole.level, foretold);
  touch({20, 360});
  press(byKey("ballBtn2"));
  EXPECT_TRUE(sees("请按顺序激活！"));
  press(byKey("ballBtn1"));
  EXPECT_TRUE(sees("8900/"));
  press(byKey("rightArrow"));
  EXPECT_TRUE(sees("未点亮所有"));
}

TEST_F(BossPlay, MidnightRenewsTheScoreExchanges) {
  enter(rebornAt80(true));
  // The exchange is made at the server before the page opens, so the page must take the count of 1
  // from there.
  onServer().ask(m_boss_score_exchange_tos{true});
  open(EventType::OPEN_CLOSE_BOSS_SCORE_PAGE);
  press("快捷获得积分");
  const auto exchangesMade = [] { return BossScoreModel::getInstance().getExchangeNum(); };
  ASSERT_EQ(exchangesMade(), 1);
  // The page stays open over the change of day. The count has to fall to 0 by itself within three
  // seconds, without being opened again.
  server().command("skip 86400");
  EXPECT_TRUE(until([&] { return exchangesMade() == 0; }, 3));
}

TEST_F(BossPlay, ATeamIsFoundedFilledAndLedToItsBoss) {
  enter(rebornAt80(true));
  open(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE);
  press("创建队伍");
  press("确 定");
  press("寻求队友");
  EXPECT_TRUE(isGrey("寻求队友"));
  // The teammate who was found is sent away again, so the start is refused for lack of members.
  // The search button is grey after use, and fifteen seconds pass before it is pressed a second
  // time.
  press("踢出队伍");
  press("开始挑战");
  EXPECT_TRUE(sees("队伍人数不足"));
  pass(15);
  press("寻求队友");
  travelBy("开始挑战");
  ASSERT_EQ(mapId(), 620001);
  EXPECT_FALSE(sees("组队BOSS"));
  slay(*this);
  EXPECT_TRUE(sees(byKey("dice")));
}

TEST_F(BossPlay, AChatLinkLeadsIntoATeamThatLacksOnlyThePlayer) {
  auto hero = rebornAt80(true);
  hero.items = {{20000702, 1}};
  enter(hero);
  constexpr int withThree = 3;
  Dispatcher::dispatchEvent(EventType::OPEN_BOSS_SUBVIEW_FROM_CHAT, {.fb_id = withThree, .team_id = 1});
  ASSERT_TRUE(comesToSee("退出队伍"));
  press("准 备");
  EXPECT_TRUE(sees("取消准备"));
  // Nobody presses a start button here: being ready is enough, since the player was the last one
  // missing.
  EXPECT_TRUE(until([] { return mapId() == 620003; }));
}

TEST_F(BossPlay, ARebirthBossIsKilledAndItsRewardClaimed) {
  enter(rebornAt80(true));
  open(EventType::OPEN_CLOSE_GRADE_BOSS_PAGE);
  travelBy(byKey("enterBtn"));
  EXPECT_TRUE(sees("（0/1）"));
  slay(*this);
  // Closing the window before the claim brings a reminder instead, and the reward can still be
  // claimed from it.
  press(byPicture("#common/tipsClose.png"));
  EXPECT_TRUE(sees("您还未领取奖励"));
  press("领取奖励");
  EXPECT_TRUE(sees("挑战成功"));
  EXPECT_GT(myRole.level, 80);
}

TEST_F(BossPlay, TheRewardOfARebirthBossAlsoClosesItsWindowWhenItArrivesByItself) {
  enter(rebornAt80(true));
  open(EventType::OPEN_CLOSE_GRADE_BOSS_PAGE);
  travelBy(byKey("enterBtn"));
  slay(*this);
  EXPECT_TRUE(sees("三倍奖励"));
  // The reward is left unclaimed for a whole day. It then arrives without a touch, and its window
  // has to go as well.
  server().command("skip 86400");
  pass(2);
  EXPECT_FALSE(sees("三倍奖励"));
  EXPECT_GT(myRole.level, 80);
}

TEST_F(BossPlay, CrystalsAreGatheredAndPaidFor) {
  enter(rebornAt80(true));
  open(EventType::OPEN_CLOSE_SILVERFB_VIEW, {.type = 1});
  EXPECT_TRUE(sees("3次"));
  travelBy("进入副本");
  // Tried before anything is gathered, to meet the refusal; cancelling it keeps the run going.
  press("领取奖励");
  EXPECT_TRUE(sees("当前总纯度过低"));
  press("取消");
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  ASSERT_TRUE(until([] { return !sees("未采集"); }, 90));
  travelBy(byKey("plainBtn"));
  EXPECT_NE(mapId(), 530001);
  // Either of the two items will do as payment, so their numbers are added.
  EXPECT_GT(inBag(21000201) + inBag(21000202), 0);
  EXPECT_FALSE(SilverFbModel::getInstance().fbInfo.get()) << "the next run begins without purity";
}

}  // namespace
