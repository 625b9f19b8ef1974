// A player's way through everything about his characters, against the practice server.
#include "gamecore/common/common_events.h"
#include "gamecore/common/heroes.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/characters/ranking/ranking_model.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/item.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "tests/modules/characters/characters_fixture.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

using namespace EventType;

namespace {

// An empty position reads as type 0, which is how the tests see that a piece was taken off.
int wornAt(int position, int roleIndex = 1) {
  return RoleModel::getInstance(roleIndex).getEquipsByLoadPosition(position)->typeid_;
}

struct PlayingCharacters : InWorld {
  // The gold is chosen for the revivals at 200 each: 300 pay for one and leave 100, too little for
  // a second. No bound gold can make up the difference.
  PlayingCharacters() : InWorld({.level = 70, .gold = 300, .boundGold = 0}) {}

  /// Without the offer to wear them, which would do so by itself.
  void putIntoBag(std::initializer_list<int> types) {
    // The piece goes into the server's bag first, and that same item is then added to the
    // client's, so both sides agree when it is worn.
    for (const int type : types)
      BagModel::getInstance().addGoods(
          *practice::putInBag(onServer(), practice::newItem(onServer(), type, 1)), {.noEquipOffer = true});
    pass(0.1);
  }
  void die() {
    server().command("die");
    pass(0.2);
  }
};

TEST_F(PlayingCharacters, AWeaponIsTakenOffAndABetterOneWornThroughThePlusButton) {
  press(MainScreen::getFuncViewBtnByIndex(1)->button);  // unfolds the lower bar
  pass(1);
  press(byPicture("#mainui/mainui_roleicon.png"));
  pass(0.3);
  // Noted while the first weapon is still worn: the power must fall below it when the hand is
  // empty and rise above it with the better sword.
  const int armed = myRole.combat_power;
  press(byKey("equip101"));
  press("卸下");
  press("确 定");  // a warning that little is worn
  EXPECT_EQ(wornAt(101), 0);
  EXPECT_EQ(myRole.skin.weapon, 0);
  EXPECT_LT(myRole.combat_power, armed);

  constexpr int betterSword = 1011003;
  putIntoBag({betterSword});
  // The position is empty now, so the same touch that opened the old weapon before puts on the
  // better one from the bag.
  press(byKey("equip101"));
  pass(1.1);
  EXPECT_EQ(wornAt(101), betterSword);
  EXPECT_EQ(myRole.skin.weapon, betterSword);
  EXPECT_FALSE(BagModel::getInstance().hasBagGoodsNumByTypeid(betterSword));
  EXPECT_GT(myRole.combat_power, armed);
  EXPECT_TRUE(sees(std::to_string(myRole.combat_power)));
  EXPECT_TRUE(sees(fmt::format("{} - {}", myRole.min_attack, myRole.max_attack)));

  // The window stays open, so the new level has to appear in it without being opened again.
  server().command("level 71");
  pass(0.2);
  EXPECT_THAT(texts(byKey("attrNode")), testing::Contains("71"));
}

TEST_F(PlayingCharacters, AHeroIsOpenedAndDressedAtOnce) {
  constexpr int staff = 1012001, ring = 1072001;
  openRoleWindow(*this);
  press("幻术师");
  EXPECT_TRUE(sees("需要激活神器"));
  server().command("artifacts 5");
  pass(0.2);
  EXPECT_FALSE(sees("需要激活神器"));
  EXPECT_TRUE(hasRedPoint("幻术师"));
  press("开启角色");
  pass(0.5);
  ASSERT_TRUE(GameUtil::isOpenHero(2));
  EXPECT_TRUE(sees("魔法攻击："));
  EXPECT_FALSE(sees("一键穿戴"));

  putIntoBag({staff, ring, ring});
  const int mainWeapon = wornAt(101), bare = GameUtil::fightOf(2).combat_power;
  server().command("slow 700");
  // One touch dresses three positions while the server is slowed. The two rings of one type must
  // land in 107 and 108, and the main role's weapon must stay where it is.
  press("一键穿戴");
  pass(4);
  EXPECT_EQ((std::vector{wornAt(101, 2), wornAt(107, 2), wornAt(108, 2), wornAt(101)}),
            (std::vector{staff, ring, ring, mainWeapon}));
  EXPECT_EQ(HeroList::getInstance().hero_list.at(1).base.skin.weapon, staff);
  EXPECT_GT(GameUtil::fightOf(2).combat_power, bare);
  EXPECT_FALSE(sees("一键穿戴"));
}

TEST_F(PlayingCharacters, RevivalsAreFreeThenPaidThenRefusedAndTheCountdownLeadsToTown) {
  const int town = GameGlobal.map.mapId;
  server().command("map 100003");
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == 100003; }));
  pass(2);
  // Three free revivals, and the number shown falls from 3 to 1.
  for (int free = 3; free > 0; --free) {
    die();
    EXPECT_TRUE(sees(fmt::format("剩余免费{}次", free)));
    press("原地复活");
    EXPECT_GT(myRole.hp, 0);
  }
  const auto payToRevive = [this] {
    die();
    press("原地复活");
    EXPECT_TRUE(sees("是否花费200元宝原地复活"));
    press("确 定");
  };
  payToRevive();
  EXPECT_EQ(myRole.gold, 100);
  EXPECT_FALSE(sees("回城复活"));
  EXPECT_EQ(GameGlobal.map.mapId, 100003);

  // Costs 200 again with 100 left. The role stays dead and the ways of revival stay open until the
  // countdown leads to town.
  payToRevive();
  EXPECT_EQ(myRole.hp, 0);
  EXPECT_TRUE(sees("回城复活"));
  EXPECT_TRUE(until([&] { return GameGlobal.map.mapId == town; }, 25));
  EXPECT_GT(myRole.hp, 0);
  EXPECT_FALSE(sees("回城复活"));

  server().command("summary 1200");
  pass(0.2);
  EXPECT_TRUE(sees("1200") && sees("20000"));
  press("确定(9)");
  EXPECT_FALSE(sees("1200"));
}

TEST_F(PlayingCharacters, ADeadPlayerCanBuyIngotsForHisRevival) {
  open(EventType::OPEN_CLOSE_CHAT_VIEW);  // stays open below the others
  // Says the death to the client alone; what follows is about the window and its countdown.
  say(m_role2_dead_toc{.killer = "怪物", .relive_types = {1, 2}});
  pass(3);
  const auto seconds = [this] { return texts(find("自动复活:")); };
  const auto before = seconds();
  press(byPicture("#common/jiahao2.png"));
  EXPECT_FALSE(sees("原地复活"));
  press("充值");
  // A full minute in the recharge window must not use up the countdown, whose text is compared
  // with the one noted before.
  pass(60);
  close(EventType::OPEN_CLOSE_CHAT_VIEW);
  PanelManager::clearView();
  pass(0.2);
  EXPECT_TRUE(sees("原地复活"));
  EXPECT_EQ(seconds(), before);
}

TEST_F(PlayingCharacters, TheWayToTownNamesTheScrollsThatItGivesUp) {
  const int town = GameGlobal.map.mapId;
  die();
  EXPECT_FALSE(sees("不会返还"));
  press("回城复活");
  // This second death is on a map whose scrolls are lost on the way to town, while the first one
  // must not mention them.
  server().command("map 790002");
  pass(2);
  die();
  EXPECT_TRUE(sees("回城后龙穴卷轴X2不会返还"));
  // Nothing is pressed: the countdown takes the role to town, and the loss is told again after the
  // arrival.
  ASSERT_TRUE(until([&] { return GameGlobal.map.mapId == town; }, 25));
  EXPECT_TRUE(comesToSee("你阵亡后已自动回城，龙穴卷轴X2不会返还", 5));
}

TEST_F(PlayingCharacters, APotionThatArrivesAfterDeathLeavesTheWayBackOpen) {
  const int potion = practice::putInBag(onServer(), practice::newItem(onServer(), 24000102, 1))->id;
  die();
  // Asks the server directly to use the potion after the death. Its effect must not leave the role
  // without a working way back.
  onServer().ask(m_item_use_tos{.itemid = potion, .usenum = 1});
  press("回城复活");
  EXPECT_FALSE(sees("回城复活"));
}

TEST_F(PlayingCharacters, AFingerThatWasTappingOnTheGroundChoosesNoWayOfRevival) {
  die();
  // Remembers where the button stood, since the finger goes on tapping there after the window has
  // closed.
  const Vec2 way = player::boundsOf(*find("回城复活")).center();
  press("回城复活");
  pass(2);
  player::tapAgain(way);
  die();
  // Three taps, 0.6 seconds apart, fall on the button of the newly opened window. None of them may
  // count as a choice, because the finger was at work before it opened.
  for (int taps = 0; taps < 3; ++taps) pass(0.6), player::tapAgain(way);
  pass(0.5);
  EXPECT_TRUE(sees("回城复活"));
  EXPECT_EQ(myRole.hp, 0);
}

TEST_F(PlayingCharacters, TheWaysOfRevivalOutlastClosedWindowsAndACutLine) {
  die();
  PanelManager::clearView();
  pass(0.1);
  // Exactly one: the window must be neither lost nor opened twice, here and after the restored
  // connection.
  EXPECT_EQ(count("回城复活"), 1);

  server().command("cut");
  pass(0.5);
  NetManager::startreconnect();
  pass(5);
  EXPECT_EQ(count("回城复活"), 1);
  press("回城复活");
  pass(1);
  EXPECT_GT(myRole.hp, 0);
  // Once the role is alive, clearing the windows must not bring the ways of revival back.
  PanelManager::clearView();
  pass(0.1);
  EXPECT_FALSE(sees("回城复活"));
}

TEST_F(PlayingCharacters, TheWaysOfRevivalGoWhenHeArrivesAliveOnAnotherMap) {
  die();
  practice::sendBack(onServer());  // as when he leaves a lost instance
  pass(1);
  EXPECT_GT(myRole.hp, 0);
  EXPECT_FALSE(sees("回城复活"));
}

TEST_F(PlayingCharacters, AStrangerOnTheLeaderboardCanBeLookedUp) {
  press(byPicture("#mainui/mainui_socialicon.png"));
  pass(0.5);
  press(byPicture("#mainui/social_ranking.png"));
  press("萧别离");
  press("查看信息");
  pass(0.3);
  // One close button belongs to the leaderboard, which stays open, and one to the window of the
  // stranger.
  EXPECT_EQ(count(byPicture("#common/close1.png")), 2);
  EXPECT_EQ(count("萧别离"), 2);
}

TEST_F(PlayingCharacters, TheLeaderboardLeadsToAllPagesOfAnotherPlayer) {
  EXPECT_EQ(RankingModel::getInstance().getFirstCateData().at(1).role_name, "燕归南");
  press(byPicture("#mainui/mainui_socialicon.png"));
  pass(0.5);
  press(byPicture("#mainui/social_ranking.png"));
  EXPECT_TRUE(sees("慕容晴"));
  press("侠客榜");
  EXPECT_FALSE(sees("慕容晴"));
  press("燕归南");
  press("查看信息");
  pass(0.3);
  EXPECT_TRUE(sees(std::to_string(server().companion(richCompanion).role().fight.combat_power)));
  EXPECT_FALSE(sees("称 号"));

  press("装 扮");
  press(byKey("equipBtn"));
  // Pairs each entry of the menu with something that shows its page. The last one leads back to
  // the first page.
  const std::pair<const char*, Target> pages[] = {
      {"神装", byKey("slot10")},
      {"轩辕", "当前属性"},
      {"炼狱", "(已激活)"},
      {"光翼", byPicture("#guangyi/name_9.png")},
      {"坐骑", byPicture("#guangyi/mountName_9.png")},
      {"异火", byPicture("#guangyi/xfirename_9.png")},
      {"角\n色", "特殊装备"},
  };
  for (const auto& [entry, shown] : pages) {
    SCOPED_TRACE(entry);
    press(entry);
    EXPECT_TRUE(sees(shown));
    EXPECT_EQ(count(byPicture("#common/close1.png")), 2);  // this page's and the leaderboard's
  }
}

struct VeteranCharacters : InWorld {
  VeteranCharacters() : InWorld({.veteran = true}) {}
};

TEST_F(VeteranCharacters, TheMenuLeadsThroughAllOwnWindowsOneAtATime) {
  openRoleWindow(*this);
  for (const char* entry : {"神\n装", "轩\n辕", "炼\n狱", "转\n生", "光\n翼", "坐\n骑", "异\n火", "角\n色"}) {
    SCOPED_TRACE(entry);
    // This reference turns empty when its node is gone, which proves below that the old window was
    // really removed and not just covered.
    const Ref<> before = find(byPicture("#common/close1.png"));
    press(entry, beside(before));
    pass(0.3);
    EXPECT_FALSE(before);
    EXPECT_EQ(count(byPicture("#common/close1.png")), 1);
    // The comparison goes through std::string so that the texts are compared and not two pointers.
    EXPECT_EQ(sees("特殊装备"), entry == std::string("角\n色"));
  }
}

TEST_F(VeteranCharacters, AWornGodStoneIsSeenAndTakenOff) {
  constexpr int ruby = 810002;
  // A reference to the model's own list, not a copy, so that it is empty once the stone is worn
  // and holds one again when it is taken off.
  const auto& held = BagModel::getInstance().getBagGoodsByTypeid(ruby);
  practice::giveItem(onServer(), ruby, 1);
  pass(0.1);
  Dispatcher::dispatchEvent(REQUEST_LOAD_EQUIP, {held.at(0)});
  pass(0.1);
  EXPECT_TRUE(held.empty());
  openRoleWindow(*this);
  press("特殊装备");
  press(byPicture("#bingjian/icon_128.png"));
  press(byKey("bg1"));
  press("卸下");
  EXPECT_EQ(held.size(), 1u);
}

TEST_F(VeteranCharacters, AnotherPlayersPurgatorySkillIsExplained) {
  lookUpCompanion(*this);
  press("炼狱");
  press("详 情");
  EXPECT_TRUE(sees("炼狱即可激活"));
}

}  // namespace
