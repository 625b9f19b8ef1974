// The bag window, and the windows that it leads to: recycling, orbs and repair.
#include "gamecore/common/login_memory.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/items/bag/bag_grids.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/proto/cross_bonfire.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/julingzhu.h"
#include "gamecore/proto/provisional/items.h"
#include "gamecore/proto/shop.h"
#include "gamecore/proto/zhanshen_equip.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/owner.h"
#include "tests/modules/items/items_test.h"
#include "tests/support/player.h"

namespace {

using namespace itemType;
using testing::ElementsAre;
using testing::IsEmpty;

struct BagWindow : ItemsTest {
  using ItemsTest::ItemsTest;
  // The item must be on the screen, as the result of find is used unchecked. World space makes
  // positions comparable from one tab to another.
  static Vec2 placeOf(int typeId) { return find(cellOf(typeId))->convertToWorldSpace({}); }
};

TEST_F(BagWindow, ATabPacksItsItemsAndFollowsTheBag) {
  fillBag({inBagCell(1, ironOre), inBagCell(7, mageStaff), inBagCell(45, woodenSword)});
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  const Vec2 firstCell = placeOf(ironOre);
  EXPECT_TRUE(sees("3/150"));
  // The tab closes the gaps: with the ore hidden, the staff from cell 7 takes the first place.
  // Once it is destroyed the sword from cell 45 moves up, and a ring that arrives in cell 2 goes
  // before the sword.
  press("装备");
  EXPECT_FALSE(sees(cellOf(ironOre)));
  EXPECT_EQ(placeOf(mageStaff), firstCell);
  say(m_goods_destroy_toc{.succ = true, .id = 7});
  EXPECT_EQ(placeOf(woodenSword), firstCell);
  EXPECT_TRUE(sees("2/150"));
  say(m_zhanshen_equip_unload_toc{.equip = inBagCell(2, warGodsRing)});
  EXPECT_TRUE(sees("3/150"));
  EXPECT_EQ(placeOf(warGodsRing), firstCell);
  press("全部");
  EXPECT_EQ(placeOf(ironOre), firstCell);
}

TEST_F(BagWindow, ATipStaysWithItsItemThroughATidy) {
  fillBag({inBagCell(1, goldBar), inBagCell(2, mageStaff)});
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  press(cellOf(goldBar));
  // The tidy swaps the two items under the open tip. The request must carry id 1, the gold bar's,
  // though cell 1 now holds the staff.
  say(m_goods_tidy_toc{.bagid = 1, .goods = {inBagCell(1, mageStaff, 1, 2), inBagCell(2, goldBar, 1, 1)}});
  press("使 用");
  EXPECT_EQ(sent<m_item_use_tos>().at(0).itemid, 1);
}

TEST_F(BagWindow, CellsAreBoughtByCountOrUpToALock) {
  say(m_goods_bag_content_toc{{.grid_number = 187}});
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  press(byKey("addBtn"));
  // Each cell costs 1000, and a press moves the count by up to 5. With 187 of 200 cells open, 10
  // goes up to 13 and stops there. On the way down come 8, 3 and 1, the least.
  const std::pair<const char*, const char*> steps[] = {
      {"moreBtn", "10000"}, {"moreBtn", "13000"}, {"moreBtn", "已为最大值"}, {"fewerBtn", "8000"},
      {"fewerBtn", "3000"}, {"fewerBtn", "1000"}, {"fewerBtn", "已为最小值"}};
  for (const auto& [button, shown] : steps) {
    press(byKey(button));
    EXPECT_TRUE(sees(shown)) << shown;
  }
  press("确 定");
  EXPECT_EQ(sent<m_item_extend_bag_tos>().at(0).extend_num, 1);

  // Index 189 is the 190th cell, so 190 - 187 = 3 cells must be bought to reach it.
  bag().setBagItemClick(bag().getAllBagGoodsByBagPosition()[189]);
  EXPECT_TRUE(sees("是否花费3000元宝开启3个格子?"));
  press("确 定");
  EXPECT_EQ(sent<m_item_extend_bag_tos>().at(1).extend_num, 3);
  say(m_item_extend_bag_toc{.grid_number = 200});
  press(byKey("addBtn"));
  EXPECT_TRUE(sees("已达到最大格子数"));
}

// A page holds 20 cells. The 150 at the start need eight pages, so seven dots stand for the
// others. 17 cells leave 3 locks on a single page without dots, and 21 need a second page, so the
// first shows no lock.
TEST_F(BagWindow, LocksAndPagesFollowTheSize) {
  const Target lock = byPicture("#common/lock4.png"), dot = byPicture("#common/page_other.png");
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_EQ(count(dot), 7);
  say(m_goods_bag_content_toc{{.grid_number = 17}});
  EXPECT_EQ(count(lock), 3);
  EXPECT_EQ(count(dot), 0);
  say(m_item_extend_bag_toc{.grid_number = 21});
  EXPECT_EQ(count(lock), 0);
  EXPECT_EQ(count(dot), 1);
}

TEST_F(BagWindow, TheShopSlidesInAndOnlyATouchBesideBothCloses) {
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_TRUE(hasRedPoint("商 店"));
  EXPECT_FALSE(hasRedPoint("回 收"));
  press("商 店");
  pass(0.2);
  EXPECT_TRUE(hasRedPoint("购 买", beside("7200")));
  press("购 买", beside("50"));
  EXPECT_TRUE(sees("确定花费"));
  press("确 定");
  EXPECT_EQ(sent<m_shop_buy_tos>().at(0).buy_itemid, 3001005);
  press("随身商店");
  EXPECT_TRUE(bag().bagViewOpened);
  touch({1200, 360});
  EXPECT_FALSE(bag().bagViewOpened);
}

TEST_F(BagWindow, AClassifiedLineEndsInLocksAndMarksWhatTheMainRoleGainsBy) {
  say(m_goods_bag_content_toc{{.grid_number = 7}});
  fillBag({inBagCell(1, ironSword), inBagCell(2, woodenSword), inBagCell(3, mageStaff),
           inBagCell(4, bronzeNecklace)});
  ui::addChild(ui::noWindow(), make<BagClassifyGridView>(bag().getEquipInBag(), 1), at(100, 300));
  EXPECT_EQ(count(byPicture("#common/lockItem.png")), 3);
  EXPECT_EQ(count(byPicture("#common/dpsup.png")), 2);
}

// --- Recycling ---

struct Recycling : ItemsTest {
  // VIP 8 is the level from which automatic recycling can be switched on, and on day 3 equipment
  // group 7 is still one day from opening.
  Recycling() : ItemsTest({.level = 80, .vip = 8, .serverDay = 3, .silent = true}) {}
  // Id and cell are the same number here, so the ids that the tests expect can be read as cells.
  static std::vector<p_goods> blades(int count) {
    std::vector<p_goods> all;
    for (int cell = 1; cell <= count; ++cell) all.push_back(inBagCell(cell, taoistBlade));
    return all;
  }
  // Type 1 marks the items as loot, which gain doesn't do. Automatic recycling takes only loot, so
  // the choice between the two helpers decides what a test expects.
  void pickUp(std::vector<p_goods> loot) {
    say(m_goods_update_toc{.type = 1, .goods = std::move(loot)});
    pass(0.1);
  }
  // The last login that the server names is compared with the one this device knows. Equal times
  // mean that the character was last played here, and wasElsewhere adds 1 to make them differ. The
  // login time moves on only afterwards, because the old value is the one to be matched.
  static void logIn(bool wasElsewhere = false) {
    mainRole.last_login_time = static_cast<std::int32_t>(GameUtil::loginTime) + wasElsewhere;
    GameUtil::loginTime += 100;
  }
};

TEST_F(Recycling, GroupsTakeOnlyWhatIsUselessAndOpenByDay) {
  p_goods infused = inBagCell(3, woodenSword);
  infused.zhuling = 1;
  p_goods blessed = inBagCell(5, woodenSword);
  blessed.luck = 7;
  fillBag({inBagCell(1, woodenSword), inBagCell(2, ironSword), infused, inBagCell(4, ironOre), blessed,
           inBagCell(6, warGodsRing), inBagCell(7, mageStaff), inBagCell(8, mageStaff)});
  const auto useless = [] {
    std::vector<int> ids;
    for (const GoodsPtr& goods : RecycleModel::uselessEquipment()) ids.push_back(goods->id);
    return ids;
  };
  // The infused sword, the one with luck and one of the two staffs are kept, and the ore is no
  // equipment.
  EXPECT_THAT(useless(), ElementsAre(1, 8)) << "the first hero, a mage, is still to come";
  EXPECT_EQ(RecycleModel::getRecycleDataByType({.kuangshi = "5200044|5200041"}).size(), 1u);
  // The ids between the bars are compared whole: 52000411 merely begins with 5200041 and must find
  // nothing.
  EXPECT_THAT(RecycleModel::getRecycleDataByType({.kuangshi = "10110011|52000411"}), IsEmpty());
  constexpr int warGods = 10;
  EXPECT_THAT(RecycleModel::getRecycleDataByType({.career = warGods, .kuangshi = "0"}), IsEmpty())
      << "the war god wears none yet";

  EXPECT_FALSE(std::ranges::count(RecycleModel::getEquipRecycleConfig(), 7, &EquipRecycleShowRow::id));
  GameGlobal.serverTime += 86400;
  EXPECT_TRUE(std::ranges::count(RecycleModel::getEquipRecycleConfig(), 7, &EquipRecycleShowRow::id));
}

TEST_F(Recycling, TheWindowOffersSixAtATimeWithoutThoseKeptBack) {
  fillBag(blades(8));
  open(EventType::BAG_RONGLIAN);
  // With slots 2 and 5 taken out, the six offered pieces become four. When those are gone, 7 and 8
  // move in, but 2 and 5 still stay out. Closing the window forgets the choice, so the third
  // request holds all four that remain.
  press(byKey("slot2"));
  press(byKey("slot5"));
  press(byKey("recycleBtn"));
  EXPECT_THAT(sent<m_equip_recycle_do_tos>().at(0).equipids, ElementsAre(1, 3, 4, 6));
  for (const int id : {1, 3, 4, 6}) gain({inBagCell(id, taoistBlade, 0)});
  say(m_equip_recycle_do_toc{});
  pass(0.3);
  press(byKey("recycleBtn"));
  EXPECT_THAT(sent<m_equip_recycle_do_tos>().at(1).equipids, ElementsAre(7, 8)) << "2 and 5 stay out";
  close(EventType::BAG_RONGLIAN);
  open(EventType::BAG_RONGLIAN);
  press(byKey("recycleBtn"));
  EXPECT_THAT(sent<m_equip_recycle_do_tos>().at(2).equipids, ElementsAre(2, 5, 7, 8));
}

TEST_F(Recycling, AFullBagRecyclesByItselfWithoutChangingWhatThePlayerIsAsked) {
  say(m_goods_bag_content_toc{{.grid_number = 4}});
  fillBag({});
  pickUp(blades(3));
  open(EventType::BAG_RONGLIAN);
  press("自动回收");
  ASSERT_EQ(SettingModel::getInstance().getSetting("zidonghuishou"), 1);

  // The request by hand for 2 is followed by an automatic one for 1, 2 and 3, as the ore fills the
  // fourth cell. The reply that the bag is full isn't marked automatic, so the confirmed repeat
  // must again name only 2.
  BagController::sendEquipsHandler({2});
  gain({inBagCell(4, ironOre)});
  say(m_equip_recycle_do_toc{.is_full = true});
  press("确 定");
  const auto requests = sent<m_equip_recycle_do_tos>();
  ASSERT_EQ(requests.size(), 3u);
  EXPECT_TRUE(requests[1].is_auto);
  EXPECT_THAT(requests[1].equipids, ElementsAre(1, 2, 3));
  EXPECT_TRUE(requests[2].is_force && !requests[2].is_auto);
  EXPECT_THAT(requests[2].equipids, ElementsAre(2));

  mainRole.super_vip_level = 7;
  press("背包满\n自动回收");
  EXPECT_TRUE(sees("自动回收功能VIP8开启"));
  EXPECT_EQ(SettingModel::getInstance().getSetting("zidonghuishou"), 1);
}

TEST_F(Recycling, AFullBagTakesNothingButLoot) {
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  say(m_goods_bag_content_toc{{.grid_number = 7}});
  fillBag(blades(2));                 // a new device knows nothing about them
  gain({inBagCell(3, taoistBlade)});  // as from a trade, a letter or the market
  pickUp({inBagCell(4, taoistBlade), inBagCell(5, taoistBlade), inBagCell(6, taoistBlade)});
  gain({inBagCell(4, taoistBlade, 0)});
  say(m_equip_unload_toc{.succ = true, .equip = inBagCell(4, taoistBlade)});  // it was worn meanwhile
  open(EventType::BAG_RONGLIAN);
  press(byKey("slot5"));
  // Blade 7 fills the last of seven cells and sets off the recycling. 1 and 2 were only listed, 3
  // came without being loot, 4 was worn in between and 5 was taken out of its slot, which leaves 6
  // and 7.
  pickUp({inBagCell(7, taoistBlade)});
  ASSERT_EQ(sent<m_equip_recycle_do_tos>().size(), 1u);
  EXPECT_THAT(sent<m_equip_recycle_do_tos>()[0].equipids, ElementsAre(6, 7));
}

TEST_F(Recycling, TheDeviceRemembersLootUntilTheCharacterIsPlayedElsewhere) {
  // Plays a new login. The stores are made anew with only the main role carried over, so knowledge
  // of the loot must come from the device. The bag gets as many cells as it has items, so the list
  // fills it and sets off the recycling. Earlier requests are forgotten first, so the one returned
  // belongs to this login.
  const auto recycledAfterLogin = [this](std::vector<p_goods> bag, bool wasElsewhere = false) {
    forgetSent();
    RoleAttributes role = mainRole;
    renewStores();
    mainRole = role;
    logIn(wasElsewhere);
    SettingModel::getInstance().updateSetting("zidonghuishou", 1);
    say(m_goods_bag_content_toc{{.grid_number = static_cast<std::int16_t>(bag.size())}});
    fillBag(std::move(bag));
    pass(0.1);
    const auto requests = sent<m_equip_recycle_do_tos>();
    return requests.empty() ? std::vector<std::int32_t>() : requests[0].equipids;
  };
  fillBag({});
  pickUp(blades(5));
  gain({inBagCell(6, taoistBlade), inBagCell(2, taoistBlade, 0)});
  gain({inBagCell(2, taoistBlade)});  // out of the depot
  open(EventType::BAG_RONGLIAN);
  press(byKey("slot1"));
  pass(30);
  std::vector<p_goods> bag = blades(6);
  bag[2] = inBagCell(3, woodenSword);  // the server gives old ids to new items
  // Blade 1 was taken out by the player, 2 came back from the depot, 3 is now another item under
  // an old id, and 6 was never loot.
  EXPECT_THAT(recycledAfterLogin(bag), testing::UnorderedElementsAre(4, 5));
  EXPECT_THAT(recycledAfterLogin(bag), testing::UnorderedElementsAre(4, 5)) << "the answer was lost";
  // A login from elsewhere drops the memory for good, so the next one from here finds nothing
  // either.
  EXPECT_THAT(recycledAfterLogin(bag, true), IsEmpty()) << "he may have had them in the depot";
  EXPECT_THAT(recycledAfterLogin(bag), IsEmpty());
}

TEST_F(Recycling, RoomIsMadeOnRequestBeforeTheBagIsFull) {
  pickUp(blades(2));
  raise(EventType::MAKE_ROOM_IN_BAG);
  EXPECT_THAT(sent<m_equip_recycle_do_tos>(), IsEmpty()) << "the player hasn't switched it on";
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  DealModel::getInstance().partner = 5;
  raise(EventType::MAKE_ROOM_IN_BAG);
  EXPECT_THAT(sent<m_equip_recycle_do_tos>(), IsEmpty()) << "he may have offered it";
  DealModel::getInstance().partner.reset();
  raise(EventType::MAKE_ROOM_IN_BAG);
  raise(EventType::MAKE_ROOM_IN_BAG);
  ASSERT_EQ(sent<m_equip_recycle_do_tos>().size(), 1u) << "the answer is still to come";
  EXPECT_THAT(sent<m_equip_recycle_do_tos>()[0].equipids, ElementsAre(1, 2));
}

TEST_F(Recycling, APieceIsAskedForAgainOnlyWhenTheAnswerWasLost) {
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  pickUp(blades(2));
  raise(EventType::MAKE_ROOM_IN_BAG);
  // Blades 1 and 2 have now been answered for, so the next request holds only 3. Its answer is
  // lost with the line, and after the login 3 alone is asked for again.
  say(m_equip_recycle_do_toc{.is_full = true, .is_auto = true});  // the player is asked what to do with them
  pickUp({inBagCell(3, taoistBlade)});
  raise(EventType::MAKE_ROOM_IN_BAG);
  raise(EventType::GAME_NET_DISCONNECT);
  raise(EventType::MAKE_ROOM_IN_BAG);
  EXPECT_EQ(sent<m_equip_recycle_do_tos>().size(), 2u) << "nothing reaches the server";
  logIn();
  fillBag(blades(3));
  raise(EventType::MAKE_ROOM_IN_BAG);
  const auto requests = sent<m_equip_recycle_do_tos>();
  ASSERT_EQ(requests.size(), 3u);
  EXPECT_THAT(requests[1].equipids, ElementsAre(3));
  EXPECT_THAT(requests[2].equipids, ElementsAre(3));
}

TEST_F(Recycling, WhatWasBoughtWhenTheLineWasLostIsNoLoot) {
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  say(m_goods_bag_content_toc{{.grid_number = 3}});
  fillBag({});
  pickUp(blades(2));
  // Blade 3 first appears in a complete list and not in a push of loot, so the full bag gives up
  // only 1 and 2.
  fillBag(blades(3));  // after the return
  ASSERT_EQ(sent<m_equip_recycle_do_tos>().size(), 1u);
  EXPECT_THAT(sent<m_equip_recycle_do_tos>()[0].equipids, ElementsAre(1, 2));
}

TEST_F(Recycling, ABagThatIsListedAnewIsFullOnlyWithWhatTheListHolds) {
  say(m_goods_bag_content_toc{{.grid_number = 3}});
  fillBag(blades(2));
  bool wasFull = false;
  // The flag keeps even a brief moment of fullness. If the new ids were added before the old ones
  // left, 2 + 2 items would exceed the 3 cells. The last list fills the bag and shows that the
  // watch does report.
  const Subscription watching = bag().isCurBagFull.watch([&](bool full) { wasFull |= full; });
  fillBag({inBagCell(1, taoistBlade, 1, 11), inBagCell(2, taoistBlade, 1, 12)});
  EXPECT_FALSE(wasFull);
  fillBag({inBagCell(1, ironOre, 1, 21), inBagCell(2, ironOre, 1, 22), inBagCell(3, ironOre, 1, 23)});
  EXPECT_TRUE(wasFull);
}

// Sixty blades are enough for ten requests of six, so each of the ten taps has something to send.
struct RecyclingForReal : InWorld {
  RecyclingForReal() : InWorld({.level = 80, .items = {{taoistBlade, 60}}}) {}
};

TEST_F(RecyclingForReal, EveryQuickTapCountsWhileWhatWasGainedFliesOverTheButton) {
  open(EventType::BAG_RONGLIAN);
  const Vec2 spot = player::boundsOf(*find(byKey("recycleBtn"))).center() + Vec2{20, 15};
  for (int tap = 0; tap < 10; ++tap) {
    player::tapAgain(spot);
    pass(0.3);
  }
  EXPECT_EQ(sent<m_equip_recycle_do_tos>().size(), 10u);
}

struct ExpGains : ItemsTest {
  std::vector<double> shown;
  Subscription effect = EventType::EXP_ADD_ANI_EFF.listen([this](auto& gain) { shown.push_back(gain.num); });
};

TEST_F(ExpGains, ARecycleShowsTheSumOfItsOwnItems) {
  fillBag({inBagCell(1, 11030001), inBagCell(2, 11040001), inBagCell(3, 11040001)});
  // Each reply shows the sum for the request just before it: 12000 for one item and 24000 for two,
  // not 36000 for all three.
  for (const std::vector<int>& ids : {std::vector{1}, std::vector{2, 3}}) {
    BagController::sendEquipsHandler(ids);
    say(m_equip_recycle_do_toc{.vip_rate = 20});
  }
  EXPECT_THAT(shown, ElementsAre(12000, 24000));
}

TEST_F(ExpGains, FullOrbsAreClaimedTogetherAtTheChosenMultiple) {
  p_goods orbs = inBagCell(1, orb, 3);
  orbs.exp = 5'000'000;
  fillBag({orbs});
  use(orb);
  EXPECT_TRUE(sees("5000000/10000000") && isGrey("不可领取"));
  close(EventType::OPEN_CLOSE_JULINGZHUVIEW);

  orbs.exp = 10'000'000;
  fillBag({orbs});
  say(m_julingzhu_notice_toc{.item_type_id = orb, .item_num = 3, .remain_vip_fetch_num = 1});
  // Three full orbs hold 3 * 10000000. Of the two claims sent, the free one was chosen last, so
  // the effect shows the plain 30000000.
  use(orb);
  press("一键领取");
  pass(0.5);
  press(Target("经验，免费领取"));
  press("一键领取");
  EXPECT_EQ(sent<m_julingzhu_fetch_tos>().at(0).fetch_type, 2) << "preselected while a VIP claim is left";
  EXPECT_EQ(sent<m_julingzhu_fetch_tos>().at(1).fetch_type, 1);
  say(m_julingzhu_fetch_toc{});
  EXPECT_THAT(shown, ElementsAre(30'000'000));
  EXPECT_FALSE(sees("一键领取"));
}

TEST_F(BagWindow, TheJadeOfTheBonfiresIconHasItsOwnChoices) {
  // The 2 added to the base is the item type that the request must carry.
  open(EventType::OPEN_CLOSE_NEIGONGYUVIEW, {.type = jadePushBase + 2});
  press("花费1988元宝");
  press(byKey("claimBtn"));
  player::tapAgain(player::boundsOf(*find(byKey("claimBtn"))).center());
  EXPECT_EQ(sent<m_cross_bonfire_use_item_tos>().size(), 1u) << "a double touch pays once";
  EXPECT_EQ(sent<m_cross_bonfire_use_item_tos>().at(0).item_type, 2);
  EXPECT_EQ(sent<m_cross_bonfire_use_item_tos>().at(0).fetch_type, 3);
}

// --- Repair ---

struct Repair : ItemsTest {
  Repair() : ItemsTest({.dormant = true, .silent = true}) {}
};

TEST_F(Repair, TheCostFollowsTheSelectedPieceAndTheMonthCard) {
  // The cost is the worth times the endurance lost: 900 * 70 / 100 = 630. At 20 of 100 it would be
  // 720, and the month card takes a fifth off, which leaves 576.
  p_goods sword = inBagCell(1, ironSword);  // worth 900
  sword.current_endurance = 30, sword.endurance = 100;
  fillBag({sword});
  RoleModel::getInstance().getEquipsByLoadPosition(102)->current_endurance = 1;
  open(EventType::OPEN_CLOSE_EQUIP_MAINTAIN_VIEW);
  press("修 理");
  EXPECT_TRUE(sees("请选择需要维修的装备"));
  press(cellOf(ironSword));
  EXPECT_TRUE(sees("30/100") && sees("630"));
  mainRole.yueka_vip = 1;
  say(m_equip_endurance_change_toc{{{.equip_id = 1, .num = 20, .max_num = 100}}});
  EXPECT_TRUE(sees("20/100") && sees("576"));

  press("修 理");
  press("一键修理");
  std::vector<std::pair<int, bool>> asked;
  for (const m_equip_fix_tos& request : sent<m_equip_fix_tos>())
    asked.emplace_back(request.equip_id, request.fix_type);
  // The button for one piece names id 1. The button for all sends two requests with id 0, one for
  // each value of the type.
  EXPECT_THAT(asked, ElementsAre(std::pair(1, false), std::pair(0, false), std::pair(0, true)));
  say(m_equip_fix_toc{.succ = true, .equip_list = {{1, 100, 100}}});
  EXPECT_TRUE(sees("100/100"));
}

}  // namespace
