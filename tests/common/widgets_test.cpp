/*
 * Tests the money bar, reward strip, quick-buy row, item-source view and hero tab bar inside a
 * shared test scene. The usual path is to set the role data or a port, add the widget under root,
 * act through an event, a click or a tap, and compare the texts seen or the calls recorded.
 * Recorders are local vectors captured by reference in the port, listener or callback, so the
 * order of their entries is checked along with their contents.
 */
#include "gamecore/common/add_role_panel.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/money.h"
#include "gamecore/common/quick_buy_item.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/common/ways_to_obtain.h"
#include "gamecore/config/tables/hero.h"
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/stores/hero_list.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;

namespace {

using CommonWidgets = CommonScene;

// 123456 shows as 12.34万, cut and not rounded, since 12.3456 would round to 12.35. The test leaves
// mainRole.gold at 5 after setting it, so the 7 comes from the event's newValue, and one event
// must reach both bars.
TEST_F(CommonWidgets, MoneyBarsFollowThePurse) {
  mainRole.gold = 5;
  mainRole.silver = 123456;
  const auto first = ui::addChild(root, ui::newMoneyBar({Money::silver, Money::gold}));
  const auto second = ui::addChild(root, ui::newMoneyBar({Money::gold}));
  EXPECT_THAT(seen(*first), ElementsAre("5", "12.34万"));
  Dispatcher::dispatchEvent(EventType::ROLE_GOLD_CHANGED, {.newValue = 7});
  EXPECT_THAT(seen(*first), ElementsAre("7", "12.34万"));
  EXPECT_THAT(seen(*second), ElementsAre("7"));
}

TEST_F(CommonWidgets, RewardsShowTheirCounts) {
  ShowGoodsTableView strip({.rewardStr = "{1110041,100}|{601002,1}|{clothes,{1021101,10211012,1}}",
                            .isShowEff = false,
                            .showNum = 7});
  // The count is that of the three rewards, not the 7 of showNum. Only 100 appears as text because
  // a count of 1 is not written on an item.
  EXPECT_EQ(strip.getGoodsCount(), 3);
  EXPECT_THAT(seen(strip), ElementsAre("100"));
  // Both items are the same, yet the hero3 picture is expected once, so a mark belongs to a place
  // in the list and not to an item id.
  ShowGoodsTableView marked({.item_list = {{.item = 601002, .num = 1}, {.item = 601002, .num = 1}},
                             .isShowEff = false,
                             .customJiaoBiao = "2|3"});
  EXPECT_THAT(seen(marked, {"#common/goodMark_hero3.png"}), ElementsAre("#common/goodMark_hero3.png"));
  EXPECT_THAT(seen(ShowGoodsTableView({.rewardStr = "0"})), testing::IsEmpty());
}

TEST_F(CommonWidgets, AQuickBuyBuysWhatItShows) {
  std::vector<std::string> bought;
  itemPorts.buyGoods = [&](int shop, int goods, int num, bool use) {
    bought.push_back(fmt::format("{} {} {} {}", shop, goods, num, use));
  };
  const auto row = ui::addChild(root, make<QuickBuyItem>(QuickBuyItem::Options{}));
  const auto buy = [&] { button(*row, "购买并使用")->click(); };
  // There is no offer yet, so this click must buy nothing: bought ends with just the two purchases
  // made after updateData, the first with automatic use on by default.
  buy();
  const Shop2Row offer = {.goodsId = 12, .typeId = 601002, .shopId = 2001, .price = 30, .goodName = "药水"};
  row->updateData(offer);
  EXPECT_THAT(seen(*row), testing::IsSupersetOf({"药水", "30"}));
  buy();
  row->setAutoUse(false);
  buy();
  EXPECT_THAT(bought, ElementsAre("2001 12 1 true", "2001 12 1 false"));
}

TEST_F(CommonWidgets, LinksLeadToWhereItemsComeFrom) {
  std::vector<std::string> told;
  const auto [type, rows] = *std::next(gameconfig::waysToGroup.begin());
  const auto ways = ui::addChild(root, make<HuoQuTuJingView>());
  ways->setCloseHandle([&] { told.push_back("close"); });
  ways->createView(type);
  // The first line on screen is expected to carry the command of the group's last row.
  const std::string last(rows.back()->cmd);
  const Vec2 link = {290, 530};  // of the first line
  tap(link);
  EXPECT_THAT(told, ElementsAre("close"));
  told.clear();
  // Without this callback a tap on a link only closes the view. With it the tap hands over the
  // command, and the close handle stays silent.
  ways->setCallBack([&](const std::string& cmd) { told.push_back(cmd); });
  tap(link);
  EXPECT_THAT(told, ElementsAre(last));
}

// --- Heroes ---

class HeroPages : public CommonScene {
 protected:
  // The ports are reset after the scene, so that an answer set by one test doesn't reach the next.
  void TearDown() override {
    CommonScene::TearDown();
    systemOpenPorts = {};
  }
  // Takes the hero's number counted from 1: open(2) fills hero_list[1] and gives it hero_seq 1.
  static void open(int index) {
    HeroList::getInstance().hero_list[index - 1].base = {.hero_seq = static_cast<std::uint8_t>(index - 1)};
  }
};

TEST_F(HeroPages, AHeroOpensByRebirthOrVip) {
  struct Case {
    HeroRow hero;
    int grade, vip;
    bool reached;
  };
  // With both, grade 3 is enough alone, and VIP 5 is enough from grade 1 on, so grade 0 with VIP 5
  // stays closed. With graded no VIP level is set, and VIP 9 must not count as having reached it.
  const HeroRow both = {.open_grade = 3, .open_vip = 5, .min_grade = 1}, graded = {.open_grade = 3};
  for (const Case& one : {Case{both, 3, 0, true},
                          {both, 2, 5, true},
                          {both, 2, 4, false},
                          {both, 0, 5, false},
                          {graded, 2, 9, false}}) {
    mainRole.grade = static_cast<std::uint8_t>(one.grade);
    mainRole.super_vip_level = static_cast<std::uint8_t>(one.vip);
    EXPECT_EQ(HeroModel::isReached(one.hero), one.reached) << one.grade << " " << one.vip;
  }
}

TEST_F(HeroPages, AClosedHeroShowsHowToOpenHim) {
  std::vector<int> shown;
  std::vector<std::string> asked;
  auto add =
      EventType::REQUEST_ADD_HERO.listen([&](int sex) { asked.push_back(fmt::format("sex {}", sex)); });
  auto artifact = EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW.listen([&] { asked.push_back("artifact"); });
  const auto window = ui::addChild(root, make<Node>(Size{1160, 640}), at(60, 40));
  const auto bar = addThreeRoleTabBar(*window, {.show = [&](int hero) { shown.push_back(hero); }});
  const auto openBtn = [&] { return button(*window, "开启角色"); };
  EXPECT_THAT(shown, ElementsAre(1));

  bar->onTabbar(3);
  openBtn()->click();
  // With the artifact reported as active, the third hero is held back only by the closed second
  // one, so this click adds no request.
  systemOpenPorts.isJiHuoShenQi = [](int) { return true; };
  openBtn()->click();
  EXPECT_THAT(asked, ElementsAre("artifact")) << "the second character comes first";
  bar->onTabbar(2);
  openBtn()->click();
  // The second click comes too soon after the first and must not be sent again. After the longer
  // wait the button works once more, as no hero has arrived.
  pass(1);
  openBtn()->click();
  EXPECT_THAT(asked, ElementsAre("artifact", "sex 2")) << "a second request would open the third character";
  pass(3);
  EXPECT_TRUE(openBtn()->isUsable()) << "after a refusal";
  EXPECT_THAT(shown, ElementsAre(1));

  // The event makes the bar look at hero_list again. Tab 2 is still selected, so hero 2 is shown
  // without another press and the button goes away.
  open(2);
  Dispatcher::dispatchEvent(EventType::ON_ADD_HERO);
  EXPECT_THAT(shown, ElementsAre(1, 2));
  EXPECT_FALSE(openBtn());
}

TEST_F(HeroPages, AnotherPlayersHeroesAreAllThere) {
  std::vector<int> shown;
  const auto window = ui::addChild(root, make<Node>(Size{1160, 640}));
  // This test opens no hero in hero_list, yet isOther lets tab 3 show at once. The later event
  // concerns the player's own heroes and must not call show again.
  addThreeRoleTabBar(*window,
                     {.show = [&](int hero) { shown.push_back(hero); }, .selected = 3, .isOther = true});
  Dispatcher::dispatchEvent(EventType::ON_ADD_HERO);
  EXPECT_THAT(shown, ElementsAre(3));
}

}  // namespace
