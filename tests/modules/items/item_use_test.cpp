// Using items: by hand, from the quick-use panel, and by the health protection.
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/role2.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"
#include "tests/modules/items/items_test.h"
#include "tests/support/player.h"

namespace {

using namespace itemType;
using testing::ElementsAre;
using testing::IsEmpty;

// The base constructor is inherited so that DormantItemUse can pass other start options.
struct ItemUse : ItemsTest {
  using ItemsTest::ItemsTest;

  /// The types of the items whose use was requested since the last call.
  std::vector<int> used() {
    // The requests carry item ids, which are turned into types through the bag. Call this while
    // the items are still there. It also forgets what was sent, so a second call straight away
    // returns an empty list.
    std::vector<int> types;
    for (const m_item_use_tos& request : sent<m_item_use_tos>())
      types.push_back(bag().getBagGoodsById(request.itemid)->typeid_);
    forgetSent();
    return types;
  }
  // The maximum is fixed at 1000, so 35 percent becomes 350 health points.
  static void setHealth(int percent) { mainRole.max_hp = 1000, mainRole.hp = percent * 10; }
};

TEST_F(ItemUse, EachRefusalSaysWhy) {
  // The first case is both at full health and dead, and the message about full health wins. The
  // last one changes nothing and shows that the potion does go out when no obstacle is set.
  const std::pair<void (*)(), const char*> cases[] = {
      {[] { setHealth(100), mainRole.status = 1; }, "当前生命值已满，无需使用"},
      {[] { BagController::setUseGoodsEnabled(false); }, "当前不允许使用物品"},
      {[] { BagController::setUseGoodsEnabled(false, "护送中"); }, "护送中"},
      {[] { mainRole.status = 1; }, "角色已处于死亡状态！"},
      {[] { mainRole.status = 6; }, "修炼中，不能使用物品。"},
      {[] { DataGlobal.isCouldNotUseItem = true; }, "麻痹状态下无法使用"},
      {[] {}, nullptr},
  };
  for (const auto& [prepare, refusal] : cases) {
    // These are globals that one case would leave behind for the next, so all are reset before
    // prepare() spoils one. At 90 percent there is something to heal, and the potion isn't refused
    // for that reason.
    setHealth(90), mainRole.status = 0, DataGlobal.isCouldNotUseItem = false;
    BagController::setUseGoodsEnabled(true);
    prepare();
    use(smallPotion);
    EXPECT_EQ(used().size(), refusal ? 0u : 1u);
    // The null of the last case must not reach sees(), hence the test of refusal first.
    EXPECT_TRUE(!refusal || sees(refusal)) << refusal;
  }
}

// The bag isn't filled here. Since held() uses at(0), the items at the start must include all four
// types, or the test ends with an exception.
TEST_F(ItemUse, NoPotionIsSpentAtFullHealth) {
  setHealth(100);
  for (const int potion : {20300104, 20300109, 24000102, 24000103}) use(potion);
  EXPECT_THAT(used(), IsEmpty());
}

TEST_F(ItemUse, ManyItemsLeadSomewhereInsteadOfBeingUsed) {
  // The level lies above the limits of 63 and 25 that the next test meets with the same type ids,
  // so here their windows open.
  mainRole.level = 70;
  const std::pair<int, const char*> cases[] = {
      {2450004, "CHAT_LABA"}, {23900002, "TRANSFER_STONE"}, {20000401, "FIND_TREASURE"},
      {1110038, "MOUNT"},     {30100001, "TUJIAN"},         {1110099, "CHUANSHI"},
      {21700201, "ZHUANZHI"}, {2000519, "FAMILY"},          {1110027, "GUANGYI"},
      {1110039, "XFIRE"},     {1110040, "DUANZAO"},         {forgingStone, "DUANZAO"},
      {giftBox, "SELECTGIT"}, {renameCard, "CHANGE_NAME"}};
  for (const auto& [typeId, window] : cases) {
    // The event is found by its name: "MOUNT" becomes OPEN_CLOSE_MOUNT_VIEW.
    WindowEvent& event = *WindowEvent::named(fmt::format("OPEN_CLOSE_{}_VIEW", window));
    bool opened = false;
    // The subscription ends with this turn of the loop, before the flag it writes to goes out of
    // scope.
    const Subscription opening = event.listen([&] { opened = true; });
    fillBag({inBagCell(1, typeId)});
    use(typeId);
    EXPECT_TRUE(opened) << window;
    EXPECT_THAT(used(), IsEmpty()) << window;
    // Two neighbouring cases lead to DUANZAO. If the window stayed open, the second would not show
    // that its item opens it.
    close(event);
  }
}

TEST_F(ItemUse, SomeItemsOnlySayWhatIsMissing) {
  p_goods map = inBagCell(4, 1110037);
  // The map item carries its own place of use, map 120001 at 10, 20. Used elsewhere, it says where
  // it belongs and sends nothing.
  map.use_pos = {120001, 10, 20};
  fillBag({inBagCell(1, 1110027), inBagCell(2, 1110040), inBagCell(3, 29700005), map});
  const std::pair<int, const char*> cases[] = {{1110027, "光翼63级开启"},
                                               {1110040, "注灵系统25级开启"},
                                               {29700005, "内功玉未储存满"},
                                               {1110037, "该物品只能在"}};
  for (const auto& [typeId, tip] : cases) {
    use(typeId);
    EXPECT_TRUE(sees(tip)) << tip;
  }
  EXPECT_THAT(used(), IsEmpty());
}

TEST_F(ItemUse, SummonsAndIslandItemsWorkOnlyOnTheirMaps) {
  ItemVoRow row = *gameconfig::itemVO[goldBar];  // the tables have no such items yet
  fillBag({inBagCell(1, goldBar, 5)});
  // Both the item and its row are copies, so the bag and the shared table stay as they are. The
  // item points at the local row, which each case below changes.
  GoodsModel item = *held(goldBar);
  item.itemConfig = &row;
  const struct {
    int kind, mapId;
    const char* says;
  } cases[] = {{219, 0, nullptr},
               {732, GameGlobal.map.mapId, nullptr},
               {300, 0, "无法到达该地图"},
               {219, 100003, "召唤BOSS，是否立即传送？"}};
  for (const auto& [kind, mapId, says] : cases) {
    // For these kinds min_attack holds the map on which the item works. With 0 for kind 219, or
    // the current map for kind 732, the item is used at once.
    row.kind = kind, row.min_attack = mapId;
    forgetSent();
    BagController::useGoods(item, true);
    pass(0.1);
    const auto requests = sent<m_item_use_tos>();
    // A case with a text expects that text and no request. The others expect a request for one
    // piece, although the stack has five and the whole stack was asked for.
    EXPECT_TRUE(says ? sees(says) && requests.empty() : requests.at(0).usenum == 1) << kind << " " << mapId;
  }
}

TEST_F(ItemUse, AnotherRoleFindsNoPromptAndNoWarningOfTheLastOne) {
  gain({inBagCell(6, ironSword)});
  setHealth(10);
  // Both have to be on the screen first, or their absence after the next login would prove
  // nothing.
  ASSERT_TRUE(until([] { return sees("获得装备") && sees(byPicture("ui/blood.png")); }, 3));
  enterLogin(4242, 1, 1);
  EXPECT_FALSE(sees("获得装备"));
  EXPECT_FALSE(sees(byPicture("ui/blood.png")));
}

TEST_F(ItemUse, CostlyUsesAskFirst) {
  // Each question needs a reason: the worn weapon's luck of 6 for the oil, and a running buff of
  // type 500 for the potion that would replace it.
  RoleModel::getInstance().getEquipsByLoadPosition(101)->luck = 6;
  mainRole.buffs = {{.buff_id = 5001, .buff_type = 500}};
  const std::tuple<int, const char*, const char*> cases[] = {
      {blessingOil, "是否确认继续使用祝福油？", "确 定"},
      {20300002, "使用2倍经验药水来覆盖?", "确 定"},
      {2850004, "是否使用黄金特权体验卡？", "是"},
      {2061146, "是否消费198元宝开启", "确 定"}};
  int cell = 0;
  for (const auto& [typeId, question, yes] : cases) {
    // The id follows the cell, so the four items have the ids 1 to 4 and none can be mistaken for
    // the one before.
    fillBag({inBagCell(++cell, typeId)});
    use(typeId);
    EXPECT_TRUE(sees(question)) << question;
    // This call must come before the press. It shows that nothing went out while the question was
    // open, and empties the list for the check that follows.
    EXPECT_THAT(used(), IsEmpty());
    press(yes);
    EXPECT_THAT(used(), ElementsAre(typeId));
  }
  fillBag({inBagCell(1, 20300001)});
  use(20300001);
  EXPECT_THAT(used(), ElementsAre(20300001)) << "the same buff is prolonged without a question";
}

// The second argument of useGoods asks for the whole stack. Seven gold bars go in one request, but
// of seven buff potions a single one is used.
TEST_F(ItemUse, TheWholeStackIsUsedExceptOfBuffs) {
  fillBag({inBagCell(1, goldBar, 7), inBagCell(2, 20300001, 7)});
  BagController::useGoods(*held(goldBar), true);
  BagController::useGoods(*held(20300001), true);
  pass(0.1);
  EXPECT_EQ(sent<m_item_use_tos>().at(0).usenum, 7);
  EXPECT_EQ(sent<m_item_use_tos>().at(1).usenum, 1);
}

TEST_F(ItemUse, TheRepliesSayWhatTheUseGave) {
  // The gain is worked out from the count: three bars at 100,000 each. A rest of -1 stands for no
  // daily limit and is put into words instead of a number.
  say(m_item_use_toc{.succ = true, .type_id = goldBar, .used_num = 3, .rest = -1});
  EXPECT_TRUE(sees("获得 300000金币 今日还可以使用金条无限次"));
  say(m_item_use_toc{.succ = true, .type_id = 23500601, .used_num = 2, .rest = 8});
  EXPECT_TRUE(sees("获得 魂珠碎片(小)2 今日还可以使用魂珠碎片(小)8次"));
  // The field succ is left false here, so the reason is shown instead of a gain.
  say(m_item_use_toc{.reason = "等级不足"});
  EXPECT_TRUE(sees("等级不足"));
  say(m_item_effect_toc{.type = 731, .effects = {-1}});
  EXPECT_TRUE(sees("武器幸运-1"));
  say(m_item_effect_toc{.type = 611, .sub_type = 601, .effects = {10}});
  EXPECT_TRUE(sees("获得血符碎片*10"));
}

TEST_F(ItemUse, LightsFlyWhenTheUseAskedForThemOrTheBagIsOpen) {
  constexpr int pill = 22800101;
  // Plays the same reply each time and looks while the lights would be in the air. The wait of 2
  // afterwards lets them land, so one call can't see the lights of another.
  const auto fly = [this] {
    say(m_item_use_toc{.succ = true, .type_id = pill, .used_num = 1});
    pass(0.3);
    const bool flying = sees(byPicture("particle/goods.png"));
    pass(2);
    return flying;
  };
  fillBag({inBagCell(1, pill, 5)});
  // The last argument asks for lights with this use. The next use doesn't ask and gets none, so
  // the wish must not outlast its reply. With the bag open, the reply alone is enough.
  BagController::useGoods(*held(pill), false, 1, true);
  EXPECT_TRUE(fly());
  use(pill);
  EXPECT_FALSE(fly());
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_TRUE(fly());
}

TEST_F(ItemUse, EachNewItemHasOnePromptWhichAnyTouchAccepts) {
  gain({inBagCell(5, newcomerPack, 2), inBagCell(6, ironSword)});
  // Asks for a prompt for the sword that already has one. The count must stay at 1.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_QUICK_USE_PANEL, {.data = *held(ironSword)});
  EXPECT_EQ(count("获得装备"), 1);
  press("装备");
  EXPECT_EQ(sent<m_equip_load_tos>().at(0).equipid, 6);
  // The point lies anywhere on the screen, not on a button. It accepts the pack's prompt, which
  // uses both packs of the stack at once.
  touch({640, 500});
  EXPECT_EQ(sent<m_item_use_tos>().at(0).usenum, 2);
  EXPECT_FALSE(sees("获得道具"));

  forgetSent();
  gain({inBagCell(7, giftBox)});
  gain({inBagCell(7, giftBox, 0)});
  EXPECT_FALSE(sees("获得道具")) << "its item has gone";
}

// Three packs in separate cells give three prompts. In each round one tap is taken, and a second
// tap 0.1 later is ignored because the next prompt has only just appeared. After a further 0.5 a
// tap counts again.
TEST_F(ItemUse, EveryTapOpensThePackThatIsOffered) {
  gain({inBagCell(5, newcomerPack), inBagCell(7, newcomerPack), inBagCell(8, newcomerPack)});
  pass(0.5);
  // Measured once for all rounds, since each following prompt has its button in the same place.
  const Vec2 button = player::boundsOf(*player::sees("使用")).center();
  for (int opened = 1; opened <= 3; ++opened) {
    player::tapAgain(button);
    say(m_item_use_toc{});
    EXPECT_EQ(sent<m_item_use_tos>().size(), opened);
    EXPECT_EQ(count("获得道具"), 3 - opened);
    pass(0.1);
    player::tapAgain(button);
    EXPECT_EQ(sent<m_item_use_tos>().size(), opened) << "nobody can have read that yet";
    pass(0.5);
  }
}

TEST_F(ItemUse, APromptTakesTheNextTapOfAnySeriesAndWhatLiesBehindTakesNone) {
  // This button stands for any control under a prompt that is tapped in quick succession. It
  // counts its clicks, and the count must stay at 0.
  const auto button = ui::addChild(*LayerManager::windowLayer, ui::newBlueButton("合 成"), at(0, 0));
  int made = 0;
  button->onClick([&made] {
    ProtoManager::send(m_item_compose_tos{});
    ++made;
  });
  button->setQuickTouches(true);
  gain({inBagCell(5, newcomerPack), inBagCell(6, ironSword)});
  pass(0.5);
  const Vec2 spot = player::boundsOf(*player::sees("装备")).center();
  // The spot is in screen coordinates, while a node's position is relative to its parent.
  button->setPosition(button->getParent()->convertToNodeSpace(spot));
  // Of the five taps the first two accept the sword and the pack. The other three find no prompt
  // left and still must not fall through to the button, as they belong to the same series.
  for (int taps = 0; taps < 5; ++taps, pass(0.5)) player::tapAgain(spot);
  EXPECT_EQ(sent<m_equip_load_tos>().size(), 1u);
  EXPECT_EQ(sent<m_item_use_tos>().size(), 1u);
  EXPECT_EQ(made, 0);
}

// Both prompts are accepted, but only the pack's use is confirmed, by a record with num 0. The
// sword is still in the bag after the reconnection, so its request was lost and it must be offered
// again.
TEST_F(ItemUse, APieceWhoseWearingALostLineSwallowedIsOfferedAgain) {
  gain({inBagCell(5, newcomerPack, 2), inBagCell(6, ironSword)});
  press("装备");
  touch({640, 500});
  gain({inBagCell(5, newcomerPack, 0)});
  Dispatcher::dispatchEvent(EventType::GAME_RECONNECTED);
  pass(0.5);
  EXPECT_EQ(count("获得装备"), 1);
  EXPECT_FALSE(sees("获得道具")) << "it was used";
}

TEST_F(ItemUse, APromptUnderABetterPieceGoesWhenThatIsWorn) {
  // One below ironSword is bronzeSword, the weaker piece. The two are gained one after the other,
  // so each gets its own prompt.
  gain({inBagCell(5, ironSword - 1)});
  p_goods better = inBagCell(6, ironSword);
  gain({better});
  ASSERT_EQ(count("获得装备"), 2);
  // Position 101 is the weapon's place. Wearing the better piece answers its own prompt and makes
  // the weaker one pointless, so both must go.
  better.loadposition = 101;
  RoleModel::getInstance().loadEquip(better);
  EXPECT_EQ(count("获得装备"), 0);
}

// The first confirmation has no choice yet and is refused. After one choice was sent, the next box
// can be confirmed at once and sends the same index again. Its goods_id of 4 comes from the cell.
TEST_F(ItemUse, AGiftBoxRemembersItsLastChoice) {
  fillBag({inBagCell(4, giftBox, 2)});
  use(giftBox);
  press("确认选择");
  EXPECT_TRUE(sees("请选择物品"));
  press(cellOf(25101005), beside("道术"));
  press("确认选择");
  use(giftBox);
  press("确认选择");
  ASSERT_EQ(sent<m_item_use_box_tos>().size(), 2u);
  EXPECT_EQ(sent<m_item_use_box_tos>()[1].index, 3);
  EXPECT_EQ(sent<m_item_use_box_tos>()[1].goods_id, 4);
}

TEST_F(ItemUse, ANameIsSentAsItWasChecked) {
  open(EventType::OPEN_CLOSE_CHANGE_NAME_VIEW);
  // The 3725 seconds are 1 hour, 2 minutes and 5 seconds. The expected text stops before the last
  // digit, which may have counted down already.
  say(m_role2_rename_time_toc{static_cast<int>(GameGlobal.serverTime) + 3725});
  EXPECT_TRUE(sees("01:02:0")) << "by the server's clock, which is years from the device's";
  // Seven characters are one too many, as the six below are accepted. A name of blanks alone
  // counts as empty, so blanks are cut off before the check.
  const std::pair<const char*, const char*> refused[] = {{"一二三四五六七", "名字长度超过显示，请重新输入"},
                                                         {"<b>", "角色名字包含特殊字符"},
                                                         {"   ", "名字不能为空."}};
  for (const auto& [name, why] : refused) {
    type(byKey("input"), name);
    press("确 定");
    EXPECT_TRUE(sees(why)) << name;
  }
  // The name is typed with blanks around it and must go out without them. Exactly one request also
  // shows that the three refused names sent nothing.
  type(byKey("input"), "  一二三四五六 ");
  press("确 定");
  ASSERT_EQ(sent<m_role2_rename_tos>().size(), 1u);
  EXPECT_EQ(sent<m_role2_rename_tos>()[0].new_name, "一二三四五六");
  press("取 消");
  // The reply doesn't repeat the name. The client has to remember the one it sent, even after the
  // dialog that held the input field has gone.
  say(m_role2_rename_toc{.succ = true});
  EXPECT_EQ(myRole.role_name, "一二三四五六") << "although the dialog was closed";
}

struct DormantItemUse : ItemUse {
  DormantItemUse() : ItemUse({.dormant = true, .silent = true}) {}
};

TEST_F(DormantItemUse, AnotherPlayerIsTracedByName) {
  // The 12 is the id of the item that pays for the tracing. It must come back in the request,
  // which goes out only for a name that is neither empty nor the player's own.
  BagController::openToFindPlayerView(12);
  press("确 定");
  EXPECT_TRUE(sees("玩家名不能为空"));
  type(byKey("input"), myRole.role_name);
  press("确 定");
  EXPECT_TRUE(sees("不能追踪自己"));
  type(byKey("input"), "慕容晴");
  press("确 定");
  ASSERT_EQ(sent<m_item_trace_tos>().size(), 1u);
  EXPECT_EQ(sent<m_item_trace_tos>()[0].goods_id, 12);
  say(m_item_trace_toc{
      .succ = true, .target_mapid = 120001, .target_tx = 30, .target_ty = 40, .target_name = "慕容晴"});
  EXPECT_TRUE(sees(",30,40】"));
}

// --- Health protection: by default the quick medicine below 30 %, the slow one below 40 % ---

constexpr int slowPotion = 20300105, strongPotion = 24000103, returnStone = 20400101;
// Passing this once is enough for the protection to act, as the test of the stones relies on. The
// other waits are multiples of it.
constexpr double tick = 1.1;

// The test is silent, so the medicine heals nothing and health stays where it is set. What is
// counted is the pace of the requests alone.
TEST_F(ItemUse, TheProtectionKeepsItsPace) {
  fillBag({inBagCell(1, potion, 50), inBagCell(2, slowPotion, 50)});
  setHealth(40);
  pass(3 * tick);
  EXPECT_THAT(used(), IsEmpty()) << "exactly at the threshold";
  // At 35 percent just the slow medicine is due, and nine ticks bring a single dose.
  setHealth(35);
  pass(9 * tick);
  EXPECT_THAT(used(), ElementsAre(slowPotion)) << "in place of the chosen one, which has run out";
  // Now both limits are passed. Six ticks bring three quick potions, about one in two ticks, while
  // the slow one's pause is still running.
  setHealth(25);
  pass(6 * tick);
  EXPECT_THAT(used(), ElementsAre(potion, potion, potion));

  SettingModel::getInstance().updateSetting("prot_hp2", 303);
  SettingModel::getInstance().updateSetting("prot_hp1", 400);
  // Fifteen ticks are as long as the two phases above together, so a dose that was merely waiting
  // for its pause would have time to show.
  pass(15 * tick);
  EXPECT_THAT(used(), IsEmpty()) << "both are switched off";
}

TEST_F(ItemUse, LowHealthVeilsTheScreenOnProtectedMapsOnly) {
  const Target veil = byPicture("ui/blood.png");
  fillBag({inBagCell(1, strongPotion, 5)});
  // Moves the player to the first map whose row has set at 0, where neither the veil nor the
  // medicine may appear, and keeps the old map id for the way back.
  const int home = std::exchange(GameGlobal.map.mapId,
                                 std::ranges::find(gameconfig::mapClientVO, 0, &MapClientVoRow::set)->mapId);
  setHealth(20);
  pass(2 * tick);
  EXPECT_FALSE(sees(veil));
  EXPECT_THAT(used(), IsEmpty());
  GameGlobal.map.mapId = home;
  pass(2 * tick);
  EXPECT_TRUE(sees(veil));
  EXPECT_THAT(used(), ElementsAre(strongPotion));
  // The veil shows at 20 percent and is gone at 21, so the limit lies between these two.
  setHealth(21);
  pass(tick);
  EXPECT_FALSE(sees(veil));
}

TEST_F(ItemUse, TheReturnStoneComesBeforeTheRandomStoneOutsideSafeAreas) {
  fillBag({inBagCell(1, 20200101, 5), inBagCell(2, returnStone, 5)});
  setHealth(15);
  MyPlayer& me = ElementsManager::getMyPlayer();
  // Steps along row 5 until a tile outside the safe area is found, since the stones are for use
  // out there.
  for (int x = 1; me.safearea(); ++x) me.changePosition(x, 5);
  pass(tick);
  EXPECT_THAT(used(), ElementsAre(20200101));
  // At 15 percent the random stone was due. At 5 percent both limits are passed, and the return
  // stone is taken alone.
  setHealth(5);
  pass(tick);
  EXPECT_THAT(used(), ElementsAre(returnStone));
}

}  // namespace
