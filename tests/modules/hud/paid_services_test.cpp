// The healer, the teleport stones and the clearing of PK points.
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/healNpc/heal_npc_events.h"
#include "gamecore/modules/hud/transferStone/transfer_stone_events.h"
#include "gamecore/proto/item.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/role.h"
#include "tests/modules/hud/hud_test.h"

namespace {

using PaidServices = HudTest;

TEST_F(PaidServices, TheHealerLetsTheServerRefuseThePoorAndAsksBeforeIngots) {
  // The silver is one coin short of the 50000, so its price is red. The gold matches its price of
  // 50 exactly, which is enough.
  enter({.boundGold = 50, .boundSilver = 49999});
  practice::setHealth(onServer(), 1);
  open(OPEN_CLOSE_HEALNPC_VIEW);
  EXPECT_EQ(find("50000绑金")->getColor(), ui::color::red);
  EXPECT_EQ(find("50绑元")->getColor(), ui::color::orange);
  // The button sends the request although the price is red, and the refusal comes back as a
  // message. The window has closed all the same.
  press("满血回复", beside("50000绑金"));
  EXPECT_TRUE(sees("不足"));
  EXPECT_FALSE(sees("神医") || sees("血量回复成功"));

  for (const char* answer : {"取 消", "确 定"}) {
    open(OPEN_CLOSE_HEALNPC_VIEW);
    press("满血回复", beside("50绑元"));
    press(answer);
  }
  // One request is the refused one for silver, the other follows the confirmation. The cancelled
  // question sent nothing.
  EXPECT_THAT(sent<m_role2_recover_hp_tos>(), SizeIs(2));
  EXPECT_TRUE(sees("血量回复成功"));
  // 50 bound ingots less the price of 50.
  EXPECT_EQ(myRole.gold_bind, 0);
}

TEST_F(PaidServices, TheHealerTakesNothingFromTheHealthy) {
  enter({.boundSilver = 60000});
  open(OPEN_CLOSE_HEALNPC_VIEW);
  press("满血回复", beside("50000绑金"));
  EXPECT_TRUE(sees("当前生命值已满"));
  EXPECT_EQ(myRole.silver_bind, 60000);
}

TEST_F(PaidServices, AStoneFromTheBagIsUsedWithItsDestination) {
  constexpr int stone = 23900002;
  // One level below the 50 that the first destination asks for.
  enter({.level = 49, .items = {{stone, 2}}});
  dispatchEvent(REQUEST_USE_GOODS, GoodsPtr(BagModel::getInstance().getBagGoodsByTypeid(stone).front()));
  press("风之山谷(50)");
  EXPECT_TRUE(sees("人物等级达到50级才能进入"));
  // The map id is set to the destination for the refusal, then to another map, so that the same
  // button can go through.
  GameGlobal.map.mapId = 900001;
  press("大地裂缝");
  EXPECT_TRUE(sees("当前已在目标地图"));
  GameGlobal.map.mapId = 120001;
  press("大地裂缝");
  // The stone is used like any item, and the chosen destination goes along in effect_ids, map id
  // first.
  EXPECT_THAT(sent<m_item_use_tos>().at(0).effect_ids, ElementsAre(900001, 10, 83));
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId == 900001; }));
  EXPECT_FALSE(sees("野 外"));
}

TEST_F(PaidServices, TheStoneListStaysShutOnACrossServerMap) {
  enter();
  GameGlobal.map.mapId = 300003;
  open(OPEN_CLOSE_TRANSFER_STONE_VIEW);
  // Instead of the stone's list the ferryman appears, since he is the way off this map.
  EXPECT_TRUE(sees("东城船夫"));
  EXPECT_FALSE(sees("野 外"));
}

TEST_F(PaidServices, PkPointsStayWhenThereAreNoneOrTheIngotsDoNotSuffice) {
  enter({.gold = 10, .dormant = true});
  open(OPEN_CLOSE_PK_VALUE_CLEAR_VIEW);
  press(byKey("clearbtn"));
  EXPECT_TRUE(sees("当前PK值为零"));
  // With no points to clear, the press ends on the client, before a question or a request.
  EXPECT_THAT(sent<m_role2_pkpoint_clean_tos>(), IsEmpty());

  // 37 points cost more than the 10 ingots held. The refusal must leave the number on the label as
  // it was.
  command("pk 37");
  press(byKey("clearbtn"));
  press("确 定");
  EXPECT_TRUE(sees("元宝不足"));
  EXPECT_THAT(texts(byKey("pkvaluelabel")), ElementsAre("37"));
}

}  // namespace
