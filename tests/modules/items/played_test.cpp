// An evening with the bag, against the practice server.
#include "gamecore/common/travel.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/bag/bag_grids.h"
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/modules/items/depot/depot_model.h"
#include "gamecore/modules/items/fashion/role_fashion_model.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/proto/equip.h"
#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "practice/skills/skill.h"
#include "tests/modules/items/items_test.h"
#include "tests/practice/bare_client.h"

namespace {

using namespace itemType;

// The stock is counted out for the steps below, which check exact sums and leftovers. The start
// isn't silent, so the practice server answers the requests, and amounts on the screen come from
// its rules.
struct PlayedItems : ItemsTest {
  PlayedItems()
      : ItemsTest({.gold = 5000,
                   .items = {{goldBar, 10},
                             {ironOre, 3},
                             {blessingOil},
                             {taoistBlade},
                             {giftBox},
                             {orb},
                             {renameCard},
                             {weaponFashionStone},
                             {potion, 5},
                             {forgingStone, 9}},
                   .dormant = true}) {}

  void pickUpAndWear() {
    practice::Player& player = onServer();
    player.map->drop({.num = 1, .goodstypeid = ironSword}, practice::cellOf(player.role().pos.pos));
    pass(0.5);
    // The item may have been picked up by itself within the wait. The request is sent just if it
    // still lies on the ground.
    if (!player.map->drops.empty()) player.ask(m_map_dropthing_pick_tos{player.map->drops.begin()->first});
    ASSERT_TRUE(comesToSee("获得装备"));
    press("装备", beside("获得装备"));
    EXPECT_EQ(RoleModel::getInstance().getEquipsByLoadPosition(101)->typeid_, ironSword);
    // The sword worn until now must move to the bag. workInTheBag later recycles it.
    EXPECT_EQ(owned(woodenSword), 1);
  }

  // Opens the window for a count on the first stack of the type, as both splitting and using
  // several go through it.
  void chooseCount(BatchUseOrSplit::Mode mode, int typeId, int count) {
    Dispatcher::dispatchEvent(EventType::BATCHUSE_OR_SPLIT_ITEMS_VIEW,
                              {.data = BatchUseOrSplit{mode, *held(typeId)}});
    type(byKey("numberSelect"), std::to_string(count));
    press("使 用");
  }

  // The order matters: the coins are noted after the split and before the use and the sale,
  // tidying needs the two stacks of bars, and recycling needs the wooden sword that pickUpAndWear
  // put back.
  void workInTheBag() {
    open(EventType::OPEN_CLOSE_BAG_VIEW);
    chooseCount(BatchUseOrSplit::split, goldBar, 4);
    EXPECT_EQ(bag().getBagGoodsByTypeid(goldBar).size(), 2u);
    const double coins = myRole.silver, boundCoins = myRole.silver_bind;
    chooseCount(BatchUseOrSplit::batchUse, goldBar, 2);
    raise(EventType::REQUEST_SELL_GOODS, held(ironOre));
    press("确 定");
    // Two bars give 100,000 silver each, while the three ores are sold for 1000 bound silver each.
    // The two purses must not be mixed up.
    EXPECT_EQ(myRole.silver, coins + 2 * 100'000);
    EXPECT_EQ(myRole.silver_bind, boundCoins + 3 * 1000);

    press(cellOf(blessingOil));
    press("丢 弃");
    press("确 定");
    EXPECT_EQ(owned(blessingOil), 0);
    // Moves the potions to cell 30 and so leaves a gap for tidying to close.
    BagController::sendSwapGoodsHandler(30, 1, held(potion)->id);
    pass(0.1);
    EXPECT_EQ(held(potion)->position, 30);
    press("整 理");
    // Of ten bars two were used, so the split stacks of the rest must merge into one of eight.
    // With no gaps left, the first free cell is one more than the number of items.
    EXPECT_EQ(held(goldBar)->num, 8);
    EXPECT_EQ(bag().getEmptyItemPosition(), bag().getCurGoodsNum() + 1);

    // The third attempt fails for want of gold, and the number of cells must show the two that
    // were paid for. More gold is given afterwards, as the depot row in storeAnItem costs some.
    for (int attempt = 0; attempt < 3; ++attempt) {
      press(byKey("addBtn"));
      press("确 定");
    }
    EXPECT_EQ(bag().getOpenedBagItemCount(), 160) << "the gold paid for two";
    server().command("gold 1000");
    press("回 收");
    press(byKey("recycleBtn"), beside("点击空白区域关闭窗口"));
    EXPECT_EQ(owned(woodenSword) + owned(taoistBlade), 0);
    // The nine stones of the start have become twelve, three more from recycling the two weapons.
    EXPECT_EQ(owned(forgingStone), 12);
    close(EventType::BAG_RONGLIAN);
  }

  void useFromBag(int typeId, const char* button = "使 用") {
    pass(2);  // until no icon of a gain is flying
    open(EventType::OPEN_CLOSE_BAG_VIEW);
    press(cellOf(typeId));
    press(button);
  }

  void useItems() {
    useFromBag(giftBox, "开 启");
    press(cellOf(25100805), beside("攻击"));
    press("确认选择");
    EXPECT_EQ(owned(25100805), 1);

    // The first name is already taken, and the dialog must stay open after the refusal so that the
    // second can be typed into it.
    useFromBag(renameCard);
    type(byKey("input"), "燕归南");
    press("确 定");
    EXPECT_TRUE(sees("该名字已被使用"));
    pass(0.5);
    type(byKey("input"), "江上客");
    press("确 定");
    EXPECT_TRUE(sees("恭喜您成功更改角色名"));
    press("确 定");

    useFromBag(weaponFashionStone);
    press(cellOf(5010001));
    press("穿 戴");
    EXPECT_EQ(myRole.skin.weapon, 5010001);
    // Clears the windows before the fight for health starts, so the protection works with none of
    // them open.
    PanelManager::clearView();

    // A quarter lies below the default limit of 30 percent. One of the five potions must go, and
    // it must lift the health above half.
    practice::setHealth(onServer(), myRole.max_hp / 4);
    EXPECT_TRUE(until([] { return owned(potion) == 4 && myRole.hp > myRole.max_hp / 2; }, 3));
  }

  void storeAnItem() {
    constexpr int keeper = 120001004;
    GameUtil::findNpcAndOpen(keeper);
    ASSERT_TRUE(comesToSee("仓库空间"));
    pass(0.2);
    // A tap, a pause and then the button: without the pause a further tap might be taken for the
    // double tap that stores at once.
    press(cellOf(forgingStone));
    pass(0.4);
    press("存入");
    EXPECT_EQ(owned(forgingStone), 0);
    // Turns to the page with the lock. The cast to a reference throws if the node found isn't a
    // CellPages.
    dynamic_cast<CellPages&>(*find(byKey("pages"), beside("仓 库"))).jumpToPage(3);
    const int gold = myRole.gold;
    press(byPicture("#common/lock4.png"), beside("仓 库"));
    press("确 定");
    // The purchase adds one row of five and costs 200 gold.
    EXPECT_TRUE(sees("仓库空间：55/125"));
    EXPECT_EQ(myRole.gold, gold - 200);
    close(EventType::OPEN_CLOSE_BAG_VIEW);
  }

  // The companion offers 8888 silver and five gold ores. The whole stack of bars is handed over,
  // so the step works with the eight left by workInTheBag as well as with the ten of a fresh
  // start.
  void tradeWithCompanion() {
    const double silver = myRole.silver;
    server().command("trade");
    pass(1);
    press(byPicture("#common/push_jiaoyi.png"));
    press("确 定");
    ASSERT_TRUE(comesToSee("8888"));
    press(cellOf(goldBar));
    press("放 入");
    type(byKey("silverInput"), "1000");
    press("锁 定");
    // The button is grey until both sides have locked, so the press has to wait for the companion.
    ASSERT_TRUE(until([] { return !isGrey(byKey("dealBtn")); }));
    press(byKey("dealBtn"));
    press("确 定");
    ASSERT_TRUE(until([] { return sees("交易成功") && !sees(byKey("dealBtn")); }));
    // 8888 silver comes in and 1000 goes out, which leaves 7888.
    EXPECT_EQ(myRole.silver, silver + 7888);
    EXPECT_EQ(owned(goldOre), 5);
    EXPECT_EQ(owned(goldBar), 0);
  }

  // Claiming must both raise the level and take away the notice that led here, or it would offer
  // an empty orb.
  void claimAnOrb() {
    server().command("fill-orb");
    pass(1);
    press(byPicture("#common/push_julingzhu.png"));
    const int level = myRole.level;
    press("一键领取");
    EXPECT_GT(myRole.level, level);
    EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::fullOrb));
  }

  /// The client forgets the items and gets them from the server again.
  void logInAgain() {
    // Bag, depot and fashions are emptied by hand before the line is cut. What is found later can
    // then have come only from the server, not from memory.
    bag().removeAllGoods();
    DepotModel::getInstance().clearModel();
    RoleFashionModel::getInstance().depot_info({});
    server().command("cut");
    ASSERT_TRUE(comesToSee("网络断开是否进行重新连接"));
    press("重连");
    ASSERT_TRUE(until([] { return bag().getCurGoodsNum() > 0; }));
    pass(2);
    raise(EventType::GAME_ENTER);
    pass(2.5);
  }
};

// The steps share one evening and depend on each other's leftovers, so they can't be reordered
// freely. The counts are taken before the line is cut and compared with what the server sends
// back.
TEST_F(PlayedItems, EverythingIsStillThereAtTheNextLogin) {
  pickUpAndWear();
  workInTheBag();
  useItems();
  storeAnItem();
  tradeWithCompanion();
  claimAnOrb();
  const int items = bag().getCurGoodsNum();

  logInAgain();
  EXPECT_EQ(bag().getCurGoodsNum(), items);
  EXPECT_EQ(bag().getOpenedBagItemCount(), 160);
  EXPECT_EQ(myRole.role_name, "江上客");
  EXPECT_EQ(RoleFashionModel::getInstance().worn().size(), 1u);
  open(EventType::OPEN_CLOSE_BAG_VIEW, {.type = openDepot});
  pass(0.2);
  EXPECT_TRUE(sees("仓库空间：55/125") && sees(cellOf(forgingStone)));
  open(EventType::OPEN_CLOSE_CHANGE_NAME_VIEW);
  // The next change of name is nearly a day away. The renaming happened minutes ago in useItems,
  // so the clock shows a little under 24 hours.
  EXPECT_TRUE(sees("23:5"));
}

// The second trade is the real check: it can succeed only if the server has dropped the first one
// too, and its sums show that the cancelled trade handed over nothing.
TEST_F(PlayedItems, ACutLineCancelsTheTradeOnBothSides) {
  raise(EventType::EXCHANGE_REQUEST_TOS, server().companion().id());
  ASSERT_TRUE(comesToSee("8888"));
  logInAgain();
  EXPECT_FALSE(sees("8888"));
  tradeWithCompanion();
}

TEST_F(PlayedItems, APieceWhoseWearingALostLineSwallowedIsOfferedAgain) {
  practice::give(onServer(), {practice::item(ironSword)});
  ASSERT_TRUE(comesToSee("获得装备"));
  // While the server stalls, the request to wear the sword gets no answer, and the cut then loses
  // it. The server behaves again before the cut, so the return itself works normally.
  server().command("stall");
  press("装备");
  server().command("behave");
  server().command("cut");
  EXPECT_TRUE(comesToSee("获得装备"));
  press("装备");
  // The bag no longer holds the sword because it is worn now.
  EXPECT_EQ(owned(ironSword), 0);
}

// Here the prompt was accepted but no choice was made, so the gift is still in the bag. Unlike a
// piece whose request was lost, it must not be offered again.
TEST_F(PlayedItems, AGiftThatThePlayerKeepsIsNotOfferedAfterEachLostLine) {
  constexpr int choiceOfTwelfthGrade = 27700001;
  practice::give(onServer(), {practice::item(choiceOfTwelfthGrade)});
  ASSERT_TRUE(comesToSee("获得道具"));
  press("使用");
  pass(6);
  raise(EventType::GAME_NET_DISCONNECT);
  raise(EventType::GAME_RECONNECTED);
  pass(2);
  EXPECT_EQ(owned(choiceOfTwelfthGrade), 1);
  EXPECT_FALSE(sees("获得道具"));
}

// One blade belongs to the player from the start, and loot of the same type fills the rest of the
// bag. After the return just the loot may be recycled.
TEST_F(PlayedItems, LootThatAFullBagWasRecyclingWhenTheLineBrokeIsRecycledAfterTheReturn) {
  server().command("vip 8");
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  pass(1);
  practice::Player& player = onServer();
  // The request to recycle goes unanswered until the line is cut. Answers are allowed again before
  // the reconnection, or the second attempt would get none either.
  silence<m_equip_recycle_do_tos>();
  practice::giveLoot(player, {practice::item(taoistBlade, practice::freePlaces(player))});
  ASSERT_TRUE(until([this] { return !sent<m_equip_recycle_do_tos>().empty(); }));
  server().command("cut");
  pass(0.5);
  silence<m_equip_recycle_do_tos>(false);
  NetManager::startreconnect();
  EXPECT_TRUE(until([] { return owned(taoistBlade) == 1; })) << "the player's own stays";
  // More time passes to show that the last blade isn't taken by a later round of recycling.
  pass(5);
  EXPECT_EQ(owned(taoistBlade), 1);
}

TEST_F(PlayedItems, ABagThatWasFullOfLootAtTheLastLoginIsRecycledAfterTheNext) {
  server().command("vip 8");
  practice::giveLoot(onServer(), {practice::item(taoistBlade, practice::freePlaces(onServer()))});
  ASSERT_TRUE(until([] { return bag().isBagFull(); }));
  // Recycling is switched on after the bag has filled up, so the loot is still there when the
  // setting is synchronised.
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  silence<m_equip_recycle_do_tos>();  // the player ends the client before it is answered
  raise(EventType::REQUEST_SYNC_SETTING);
  pass(30);
  server().command("cut");
  pass(0.5);
  silence<m_equip_recycle_do_tos>(false);
  // The stores start afresh, as in a newly started client. What marks the blades as loot must
  // therefore survive outside them.
  renewStores();
  NetManager::startreconnect();
  EXPECT_TRUE(until([] { return owned(taoistBlade) == 1; }, 60)) << "the player's own stays";
}

// Another client may have moved things about, so the old marks of loot can't be relied on. Keeping
// too much is the harmless side: all three blades stay, the player's own and the two looted ones.
TEST_F(PlayedItems, AfterALoginElsewhereNothingIsLootAnyMore) {
  server().command("vip 8");
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  practice::giveLoot(onServer(), {practice::item(taoistBlade, 2)});
  pass(1);
  // The id is noted first because the login from elsewhere takes this client's place on the
  // server.
  const double id = onServer().id();
  // The second client is a temporary and is gone at the end of this statement. The first one can
  // then connect again.
  practice::Client(server()).resume(id, onServer().account);
  pass(5);
  press("重连");
  ASSERT_TRUE(until([&] { return server().online(id) && onServer().map; }));
  pass(5);
  // Asks directly for what a full bag would cause, so the test needn't fill it.
  raise(EventType::MAKE_ROOM_IN_BAG);
  EXPECT_EQ(owned(taoistBlade), 3) << "they may have been in the depot meanwhile";
}

TEST_F(PlayedItems, ABookIsLearnedFromThePromptAndAPurseIsOpenedFromTheBag) {
  constexpr int book = 2110104, skill = 104, purse = 21000115;
  server().command("level 30");
  // At level 0 the skill isn't learned yet, so the book has something to teach.
  practice::setSkill(onServer(), skill, 0);
  pass(5);  // the new level's popups
  practice::give(onServer(), {practice::item(book)});
  ASSERT_TRUE(comesToSee("获得技能"));
  press("学习");
  EXPECT_TRUE(SkillModel::getInstance().getSkillInfo(skill));
  EXPECT_EQ(owned(book), 0);
  pass(5);

  const int before = myRole.gold_bind;
  // The purse is put into the server's bag and the client's store separately, as a filling and not
  // as a gain. It has to be opened from the bag, without a prompt.
  BagModel::getInstance().addGoods(*practice::putInBag(onServer(), practice::newItem(onServer(), purse, 1)),
                                   {.isFill = true});
  press(MainScreen::getFuncViewBtnByIndex(1)->button);  // unfolds the lower bar
  pass(1);
  press(byPicture("#mainui/mainui_bagicon.png"));
  press(cellOf(purse));
  press("使 用");
  EXPECT_EQ(myRole.gold_bind, before + 500);
}

TEST_F(PlayedItems, WornOutEquipmentIsRepairedForBoundGold) {
  // The wear is set on both sides by hand, since changing the server's record alone sends nothing
  // to the client. Fifty missing points cost 50 bound gold.
  practice::worn(onServer())[0].current_endurance = 50;
  RoleModel::getInstance().getEquipsByLoadPosition(101)->current_endurance = 50;
  const int gold = myRole.gold_bind;
  open(EventType::OPEN_CLOSE_EQUIP_MAINTAIN_VIEW);
  press(cellOf(woodenSword));
  press("修 理");
  EXPECT_TRUE(sees("100/100"));
  EXPECT_EQ(myRole.gold_bind, gold - 50);
}

}  // namespace
