// The collections played from end to end against the practice server.
#include "gamecore/common/system_open.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/collections/achievement/achievement_model.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_events.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_model.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/collections/college/college_model.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/collections/title/title_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_model.h"
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"

namespace {

using namespace EventType;
namespace Deeds = practice::Deeds;

// Each method plays one collection and leaves its gains behind, and later ones count on them: the
// medal page reads 10/20 because earnAnArtifact raised reinforcement to 10, and assembleAnArtifact
// finds its fragment because stage 5 was reached there. Changing the order of the calls changes
// the numbers expected.
struct PlayedCollections : InWorld {
  // At level 52 the main screen leads to the second generation, which earnAnArtifact relies on.
  // The gold pays for the fragments of activateAFurnaceSlot.
  PlayedCollections() : InWorld({.level = 52, .gold = 1000, .serverDay = 9, .dormant = true}) {}

  void gain(const practice::Things& things) {
    practice::give(onServer(), things);
    pass(0.3);
  }
  void reach(Deeds::Name deed, int level) {
    practice::reached(onServer(), deed, level);
    pass(0.3);
  }
  void command(const std::string& line) {
    // A failed ASSERT leaves only this method; the test that called it goes on.
    ASSERT_TRUE(server().command(line)) << line;
    pass(4);
    PanelManager::clearView();  // whatever celebrates it
  }

  void earnAnArtifact() {
    // Checked first, so that the same check after the activation proves that the artifact opened
    // the system.
    EXPECT_FALSE(GameUtil::checkSystemOpen("fuwen"));
    press(byPicture("#mainui/icon_shenqi_bg.png"));
    press("合击神技");
    reach(Deeds::idleStage, 5);
    // Stage 5 finishes one mission while reinforcement stands at 4 of 10, so the first fetch takes
    // the stage's reward and the second has to wait for level 10.
    reach(Deeds::reinforce, 4);
    EXPECT_TRUE(sees("强化总等级达到10级(4/10)"));
    press("领 取");
    reach(Deeds::reinforce, 10);
    press("领 取");
    press("激活神器");
    EXPECT_TRUE(GameUtil::checkSystemOpen("fuwen"));
    press(byPicture("#shenqi/tip_title.png"));
    pass(1);
    PanelManager::clearView();  // the runes, to which the tip leads
  }

  void assembleAnArtifact() {
    // Type 1 is needed because at level 52 the window would choose the second generation by
    // itself.
    open(OPEN_CLOSE_SHENQISYSTEM_VIEW, {.type = 1});
    press("强攻技能");
    press("激 活");
    press("激 活");
    press("激活神器");
    EXPECT_TRUE(ShenQiModel::getInstance().isActive(1));
    int used = 0;
    // Pressing the tip ends in a request to use the skill book. The listener notes its type id,
    // and used is declared first so that it outlives the subscription.
    const Subscription uses = REQUEST_USE_GOODS.listen([&](const GoodsPtr& goods) { used = goods->typeid_; });
    press(byPicture("#shenqi/tip_title.png"));
    pass(1);
    EXPECT_EQ(used, 2110102);  // its skill book
  }

  void raiseTheMedal() {
    command("achievement-claims");
    for (const Deeds::Name deed : {Deeds::zhuling, Deeds::neigong, Deeds::skill}) reach(deed, 10);
    open(OPEN_CLOSE_ACHIEVEMENT_CARDS_VIEW);
    for (int i = 0; i < 5; ++i) press("领 取");
    close(OPEN_CLOSE_ACHIEVEMENT_CARDS_VIEW);
    open(OPEN_CLOSE_ACHIEVEMENT_VIEW);
    press("激  活");
    EXPECT_TRUE(sees("初出茅庐") && sees("强化总等级达到20级(10/20)"));
    close(OPEN_CLOSE_ACHIEVEMENT_VIEW);
  }

  void wearATitle() {
    command("title 1001");
    command("title 1002");
    open(OPEN_CLOSE_TITLE_VIEW);
    EXPECT_TRUE(sees("生 命：5000") && sees("PK伤害：8%") && !sees("穿 戴"));
    const engine::Ref<> list = find(byKey("list"));
    constexpr float belowTheNewcomersTitle = 130;
    // Heights count from the bottom of the list, so the distance is taken off the full height to
    // reach the row below the first one.
    touch(list->convertToWorldSpace({100, list->getContentSize().height - belowTheNewcomersTitle}));
    press("穿 戴");
    press("取 消");
    // Taking the title off has to reach the role before it is put on again; 1001 is then the title
    // expected after the restart.
    EXPECT_EQ(myRole.cur_title, 0);
    press("穿 戴");
    close(OPEN_CLOSE_TITLE_VIEW);
  }

  void raiseAnHeirloom() {
    // One piece goes into the activation and the other into the upgrade, which leaves 0/1.
    gain({practice::item(1110106, 2)});
    open(OPEN_CLOSE_CHUANSHI_VIEW);
    press("激 活");
    pass(0.5);  // a quicker second touch would count as a double touch
    press("升 级");
    EXPECT_TRUE(sees("圣·轩辕剑") && sees("0/1"));
    press(byKey("taoBtn"));
    EXPECT_TRUE(sees("一阶☆神兵神甲(1/2)"));
    close(OPEN_CLOSE_CHUANSHI_VIEW);
  }

  void activateAFurnaceSlot() {
    open(OPEN_CLOSE_COLLEGE_VIEW);
    press("激活");
    EXPECT_TRUE(sees("所需碎片不足"));
    press("获得碎片");
    press("购买并使用", beside("血符碎片(中)"));
    pass(0.5);
    // The purchase brings 100 fragments and the activation costs 62, so 38 remain towards the 77
    // of the next star.
    EXPECT_TRUE(sees("100/62"));
    press("激活");
    EXPECT_TRUE(sees("一阶血符·一星") && sees("38/77"));
    close(OPEN_CLOSE_COLLEGE_VIEW);
  }

  void collectACard() {
    // One card activates the entry and the surplus one is broken down into the 10 exp that the
    // star then costs, so the count goes from 10 / 10 to 0 / 10.
    gain({practice::item(30100001, 2)});
    open(OPEN_CLOSE_TUJIAN_VIEW);
    press("传说·地下暗主");
    press("激 活");
    touch({5, 5});
    press("分解多余图鉴");
    press(byKey("btn"));
    EXPECT_TRUE(sees("当前没有可以分解装备"));
    touch({5, 5});
    press("传说·地下暗主");
    EXPECT_TRUE(sees("10 / 10"));
    press("升 星");
    EXPECT_TRUE(sees("0 / 10") && sees("攻击:0-61"));
    close(OPEN_CLOSE_TUJIAN_VIEW);
  }

  void changeClass() {
    gain({practice::item(21700201)});
    // Asks for the item's use directly instead of through the bag window. front() needs the item
    // to be in the bag already, which the pause in gain sees to.
    Dispatcher::dispatchEvent(REQUEST_USE_GOODS,
                              BagModel::getInstance().getBagGoodsByTypeid(21700201).front());
    pass(0.3);
    press(byPicture("#zhuanzhi/zhezhao.png"));
    press("确定转职");
    EXPECT_TRUE(sees("(驯兽师)"));
    press("确 定");
    EXPECT_FALSE(sees("确定转职"));
  }

  /// The client forgets all it knows and gets it from the server again.
  void restart() {
    server().command("cut");
    ASSERT_TRUE(comesToSee("网络断开是否进行重新连接"));
    // The stores are renewed while the line is down, so whatever they hold afterwards can only
    // have come from the server after the reconnection.
    renewStores();
    press("重连");
    pass(3);
    Dispatcher::dispatchEvent(GAME_ENTER);
    pass(4);
  }
};

TEST_F(PlayedCollections, EverythingIsEarnedAndKeptThroughAClassTransfer) {
  earnAnArtifact();
  assembleAnArtifact();
  command("level 100");
  // A class transfer asks for grade 10, so this has to come before changeClass.
  command("grade 10");
  raiseTheMedal();
  wearATitle();
  raiseAnHeirloom();
  activateAFurnaceSlot();
  collectACard();
  changeClass();
  restart();

  EXPECT_EQ(myRole.category, 3);
  EXPECT_EQ(myRole.cur_title, 1001);
  EXPECT_TRUE(ShenQiModel::getInstance().isActive(1) && ShenQi2Model::getInstance().isJiHuoShenQi(50001));
  EXPECT_EQ(AchievementModel::getInstance().getMedalStar(), 1);
  // Index 3 is the new class and 2 the level reached by one activation and one upgrade, so the
  // heirloom must have changed class without losing its level.
  EXPECT_EQ(ShownCharacter().getModel(1101)->typeid_, gameconfig::heirlooms[3][1101][2]->equip_type_id);
  EXPECT_EQ(ShownCharacter().getModel(101)->itemConfig->category_limit, 3);
  EXPECT_TRUE(CollegeModel::getInstance().getCurrentData(601).activated);
  EXPECT_EQ(TuJianModel::getInstance().getStar(*gameconfig::tujian_base[1001]), 2);
  open(OPEN_CLOSE_ZHUANZHI_VIEW);
  // The cooldown began at the transfer and has just dropped below 72 hours.
  EXPECT_TRUE(sees("转职冷却CD:71时59分"));
}

}  // namespace
