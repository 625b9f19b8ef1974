/*
 * Checks the treasure hunt's window, records and depot. Most tests silence the server and feed the
 * model replies by hand; the reconnection test and the one run for each class let the practice
 * server answer real requests. Results are read from the FindTreasureModel singleton or from the
 * screen, and time has to be passed before the server's answers are looked at.
 */
#include "gamecore/common/main_icons.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/characters/outfit.h"
#include "practice/items.h"
#include "practice/server.h"
#include "tests/support/game_test.h"

namespace {

struct TreasureHunt : InWorld {
  TreasureHunt() : InWorld({.level = 51}) { silence(), forgetSent(); }

  // The amount is 1000 plus the id, so each stack shows a number of its own on the screen: goods
  // 46 can be found as "1046".
  static std::vector<p_goods> findsWithIds(int first, int last) {
    std::vector<p_goods> goods;
    for (int id = first; id <= last; ++id)
      goods.push_back({.id = id, .typeid_ = 1110041, .num = 1000.0 + id});
    return goods;
  }

  FindTreasureModel& model = FindTreasureModel::getInstance();
};

TEST_F(TreasureHunt, TheLevelStopsItFromOpeningButNotFromClosing) {
  EXPECT_TRUE(MainIcons::isNotice("baozang"));
  open(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  EXPECT_FALSE(MainIcons::isNotice("baozang"));
  // One level below the required 51: closing must still work, while the next opening is answered
  // with the message.
  mainRole.level = 50;
  close(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  open(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  EXPECT_FALSE(sees("龙族寻宝"));
  EXPECT_TRUE(sees("角色等级未达51级, 宝藏系统未开启"));
}

TEST_F(TreasureHunt, FindsWhosePushWasLostAreThereAfterAReconnection) {
  // Lets the server answer again, then holds back only the depot updates, so the find is made on
  // the server but the client never hears of it.
  silence(false);
  silence<m_hunt_depot_update_toc>();
  practice::giveItem(onServer(), FindTreasureModel::ITEM1, 1);
  ProtoManager::send(m_hunt_fetch_tos{1});
  pass(0.5);
  ASSERT_EQ(model.getDepotGoodsNum(), 0);
  server().command("cut");
  pass(0.1);
  ProtoManager::send(m_hunt_info_tos{});  // a request without a connection makes a new one
  EXPECT_TRUE(until([this] { return model.getDepotGoodsNum() == 1; }));
}

TEST_F(TreasureHunt, FindsComeFirstInTheRecordsWhichStayBounded) {
  // Taken before any reply arrives, so both references have to keep following the model's lists.
  const auto &own = model.getRecordByStyle(model.PERSONAL), &all = model.getRecordByStyle(model.ALLSERVER);
  say(m_hunt_fetch_toc{.item = std::vector(500, 1110027)});
  say(m_hunt_fetch_toc{.item = {1110041, 1110040}, .pub_items = {1110040}});
  // A failed reply adds nothing; otherwise 1110027 would be at the front of the player's own
  // records.
  say(m_hunt_fetch_toc{.err_code = 4, .item = {1110027}});
  ASSERT_EQ(own.size(), model.mostRecords);
  // The newest batch stands in front in its own order, and the 500 older records are cut to fit
  // the bound.
  EXPECT_EQ(std::pair(own[0].item_id, own[1].item_id), std::pair(1110041, 1110040));
  ASSERT_EQ(all.size(), 1u);
  EXPECT_EQ(all[0].item_id, 1110040);
}

TEST_F(TreasureHunt, TheDepotTurnsBackWhenItsLastPageEmpties) {
  say(m_hunt_depot_info_toc{.goods_lst = findsWithIds(1, 44)});
  // 44 goods lose one and gain two, which makes 45. A page holds 44, so goods 45, filed last,
  // stand alone on the second page.
  say(m_hunt_depot_update_toc{.del_list = {1}, .goods = findsWithIds(45, 46)});  // filed last first
  open(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  press("宝藏仓库");
  EXPECT_TRUE(sees("1046"));
  press(byKey("rightBtn"));
  press("1045");
  press("取 出");
  EXPECT_EQ(sent<m_hunt_depot_fetch_tos>().at(0).goodsid, std::vector{45});

  // The server is silenced, so the removal is said by hand. With 44 goods left there is one page
  // again, and neither arrow is shown.
  say(m_hunt_depot_update_toc{.del_list = {45}});
  EXPECT_TRUE(sees("1002"));
  EXPECT_FALSE(sees(byKey("leftBtn")) || sees(byKey("rightBtn")));
}

// Derives from GameTest because the character depends on the parameter, so each test enters the
// world itself.
struct TreasuresByClass : GameTest, testing::WithParamInterface<int> {};

TEST_P(TreasuresByClass, ShowAndHoldWhatAWomanOfTheClassCanUse) {
  enter({.level = 51, .items = {{FindTreasureModel::ITEM1, 20}}, .category = GetParam(), .sex = 2});
  const FindTreasureModel& model = FindTreasureModel::getInstance();
  ProtoManager::send(m_hunt_info_tos{});
  ProtoManager::send(m_hunt_fetch_tos{20});
  pass(0.5);
  // A copy of the list on show, to which the types really found are added, so one loop checks
  // both.
  std::vector<int> treasures = model.getFindItemList();
  EXPECT_THAT(treasures, testing::Not(testing::IsEmpty()));
  EXPECT_EQ(model.getDepotGoodsNum(), 20);
  for (const p_goods& found : model.getHuntDepotBagData()) treasures.push_back(found.typeid_);
  for (const int treasure : treasures) {
    const ItemVoRow& type = gameconfig::itemVO.at(treasure);
    EXPECT_TRUE(practice::isMadeFor(onServer(), 0, type)) << type.name;
  }
}
// Without this the parameterised test would have no class to run for.
INSTANTIATE_TEST_SUITE_P(Classes, TreasuresByClass, testing::Values(1, 2, 3));

}  // namespace
