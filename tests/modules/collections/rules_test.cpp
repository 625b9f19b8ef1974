// What the windows and stores make of replies that the practice server does not give.
#include "practice/rules.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/collections/achievement/achievement_model.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_events.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_model.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/collections/college/college_model.h"
#include "gamecore/modules/collections/tianciskill/tianciskill_events.h"
#include "gamecore/modules/collections/title/title_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_model.h"
#include "gamecore/modules/collections/xfire/xfire_model.h"
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_events.h"
#include "gamecore/platform/device.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/school.h"
#include "gamecore/proto/title.h"
#include "gamecore/proto/tujian.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/collections/hints.h"
#include "tests/support/game_test.h"

namespace {

using namespace EventType;

// Starts from a veteran whose card exp is paid back to zero, so that a test which hands out exp
// knows exactly how much there is and no card can be improved beforehand.
struct CollectionRules : InWorld {
  CollectionRules() : InWorld({.veteran = true}) {
    practice::pay(onServer(), {practice::score(30, TuJianModel::getExp())});
    pass(3);
  }

  // Sends a medal and the five achievements of one group. The first completed ones are in state 2,
  // the rest in state 0, and each has progress 3: with 4, ids 1 to 4 are done and the fifth reads
  // 3/10. The casts are needed because braces refuse to narrow an int.
  void sayMedal(int level, int star, int classify, int completed) {
    m_achievement_info_toc reply{static_cast<std::int16_t>(level), static_cast<std::int16_t>(star)};
    for (int id = 1; id <= 5; ++id)
      reply.achievements.push_back({classify, id, static_cast<std::uint8_t>(id <= completed ? 2 : 0), 3});
    say(reply);
  }
};

TEST_F(CollectionRules, TheMedalPageFollowsSingleAchievements) {
  silence();
  sayMedal(0, 0, 1, 4);
  open(OPEN_CLOSE_ACHIEVEMENT_VIEW);
  EXPECT_TRUE(sees("未激活") && sees("4/5") && sees("技能总等级达到10级(3/10)"));
  // The window refuses by itself: the tip appears and no request leaves the client.
  press("激  活");
  EXPECT_TRUE(sees("条件未达成") && sent<m_achievement_medal_upgrade_tos>().empty());
  // Achievement 5 of group 1 goes to state 2 with progress 10, which turns 4/5 into 5/5 without a
  // new full list.
  say(m_achievement_update_toc{1, 5, 2, 10});
  say(m_achievement_update_toc{999, 1, 2, 10});  // no group of the table: the page stays
  EXPECT_TRUE(sees("5/5") && hasRedPoint("成\n就"));
  press("激  活");
  EXPECT_EQ(sent<m_achievement_medal_upgrade_tos>().size(), 1u);
}

TEST_F(CollectionRules, WhatWasLostWithTheLineIsFetchedAgain) {
  const auto fragments = [] { return CollegeModel::getInstance().getCollegeInfoListByType(601)->exp; };
  const int held = fragments(), power = TuJianModel::getInstance().getTotalPower();
  // With no power at all, the comparison at the end would prove nothing.
  ASSERT_GT(power, 0);
  // Puts false values into the client, one fragment too many and level 10 for each card that has a
  // star. The server still holds the old ones, so finding them again after the reconnection shows
  // that both were fetched anew.
  say(m_school_info_toc{{601, 1, 1, held + 1, 1}});
  for (const TujianBaseRow& card : gameconfig::tujian_base)
    if (TuJianModel::getInstance().getStar(card) > 0)
      say(m_tujian_list_toc{{{.type_id = card.type_id, .level = 10}}});

  server().command("cut");
  ASSERT_TRUE(comesToSee("重连"));
  press("重连");
  pass(5);
  EXPECT_EQ(fragments(), held);
  EXPECT_EQ(TuJianModel::getInstance().getTotalPower(), power);
}

TEST_F(CollectionRules, ATitlesButtonFollowsTheAnswer) {
  // Only these two requests go unanswered; the test gives the answers itself and can see the
  // button change with each of them.
  silence<m_title_load_title_tos>();
  silence<m_title_unload_title_tos>();
  open(OPEN_CLOSE_TITLE_VIEW);
  press(byKey("list"));
  press("穿 戴");
  // The id is read from the request, since the test does not fix which title the press on the list
  // chooses. at(0) fails loudly if nothing was sent.
  const int id = sent<m_title_load_title_tos>().at(0).id;
  say(m_title_load_title_toc{id});
  press("取 消");
  say(m_title_unload_title_toc{id});
  EXPECT_TRUE(sees("穿 戴"));
}

TEST_F(CollectionRules, TheTopMedalHasNoRedPoint) {
  silence();
  Hints hints;
  sayMedal(15, 9, 150, 5);
  // With all five achievements done the next medal can be had, and hint, main icon and model have
  // to agree on it.
  EXPECT_TRUE(hints[9] && MainIcons::isNotice("zhanli") && AchievementModel::getInstance().isNotice());
  say(m_achievement_medal_upgrade_toc{15, 10});
  say(m_achievement_medal_upgrade_toc{16, 1});
  EXPECT_FALSE(hints[9] || AchievementModel::getInstance().isNotice());
  open(OPEN_CLOSE_ACHIEVEMENT_VIEW);
  EXPECT_EQ(count("已达到最高级"), 3);
  // The tab names are written downwards, so the text to look for has a line break inside.
  press("图\n鉴");
  EXPECT_TRUE(sees("传说图鉴") && !sees("已达到最高级"));
}

TEST_F(CollectionRules, TheHeirloomWindowFollowsTheBag) {
  open(OPEN_CLOSE_CHUANSHI_VIEW);
  press("升 级");
  EXPECT_TRUE(sees("0/1") && sees("传世武器石"));  // the ways to it
  // Opening the window afresh also gets rid of the list of ways. The item is given while the
  // window is open, so the count has to follow the bag by itself.
  close(OPEN_CLOSE_CHUANSHI_VIEW);
  open(OPEN_CLOSE_CHUANSHI_VIEW);
  practice::give(onServer(), {practice::item(1110106)});
  pass(0.2);
  EXPECT_TRUE(sees("1/1") && hasRedPoint("轩\n辕"));
  // The slot still has its stone and reports a notice, while hasNotice also looks at the role's
  // grade and turns false.
  mainRole.grade = 2;
  EXPECT_TRUE(ChuanshiModel::getInstance().allNotice()[0] && !ChuanshiModel::getInstance().hasNotice());
}

TEST_F(CollectionRules, AFurnaceSlotHasARedPointWhenItCanRise) {
  silence();
  Hints hints;
  // The price of the first star of level 3, which a slot at level 2 with 10 stars has to pay.
  const int toLevelThree = gameconfig::schoolSteps[601][3][1]->need_exp;
  // The records hold slot, level, star, fragments and whether it is activated. Each price is tried
  // one below and exactly met: 61 fragments do not activate a slot, 62 do. At level 15 with 10
  // stars there is no next step, so even the largest int gives no red point.
  const std::pair<p_school_info, bool> cases[] = {{{601, 0, 0, 61, 0}, false},
                                                  {{601, 0, 0, 62, 0}, true},
                                                  {{601, 2, 10, toLevelThree - 1, 1}, false},
                                                  {{601, 2, 10, toLevelThree, 1}, true},
                                                  {{601, 15, 10, INT32_MAX, 1}, false},
                                                  {{601, 16, 1, INT32_MAX, 1}, false}};
  for (const auto& [record, rises] : cases) {
    say(m_school_info_toc{record});
    EXPECT_EQ(CollegeModel::getInstance().getOneRedPoint(601), rises) << record.level;
    EXPECT_EQ(hints[4], rises);
  }
  open(OPEN_CLOSE_COLLEGE_VIEW, {.type = 605});
  EXPECT_TRUE(sees("已满级") && sees("血符预览"));
}

TEST_F(CollectionRules, AFinishedFurnaceSlotSellsNoFragments) {
  open(OPEN_CLOSE_COLLEGE_VIEW);
  press("获得碎片");
  // One star is still to come at 15/9, so the offer stays; 15/10 is the end and has to remove it
  // from the open window.
  say(m_school_info_toc{{601, 15, 9, 0, 1}});
  EXPECT_TRUE(sees("购买并使用"));
  say(m_school_info_toc{{601, 15, 10, 0, 1}});
  EXPECT_FALSE(sees("购买并使用") || sees("获得碎片"));
}

TEST_F(CollectionRules, EveryRefusalOfTheFurnaceIsShown) {
  silence();
  say(m_school_upgrade_toc{.err_code = 276001, .item_type = 601});
  // A code without a text of its own is shown as a number behind the name of the slot, here the
  // one of type 604.
  say(m_school_upgrade_toc{.err_code = 987654, .item_type = 604});
  EXPECT_TRUE(sees("所需碎片不足，无法提升") && sees("宝石提升失败(987654)"));
  say(m_school_upgrade_toc{.err_code = 444002, .item_type = 602});
  EXPECT_TRUE(sees("护盾级开启神器"));
}

TEST_F(CollectionRules, AutomaticUpgradesEndWithTheFragments) {
  // The three prices add up to 238, so 240 covers them and the 2 left over pay for nothing more.
  server().command("fragments 607 240");  // 62, 77 and 99
  open(OPEN_CLOSE_COLLEGE_VIEW, {.index = 7, .type = 610});
  press("自动升级");
  // One press starts the whole run. The requests are counted at the end, so one sent after the
  // fragments ran out would show.
  press(byKey("upgradeBtn"));
  pass(3);
  const p_school_info& slot = *CollegeModel::getInstance().getCollegeInfoListByType(607);
  EXPECT_GE(slot.star, 2);
  EXPECT_FALSE(CollegeModel::canPay(slot));
  EXPECT_EQ(std::ssize(sent<m_school_upgrade_tos>()), slot.star + 1);
}

TEST_F(CollectionRules, CardsAreSortedAndMarkedByWhatCanBeDone) {
  const TuJianModel& model = TuJianModel::getInstance();
  EXPECT_FALSE(model.isNotice());
  practice::give(onServer(), {practice::item(30100003), practice::item(30100012)});
  pass(0.2);
  const auto cards = model.getSortedCards(1);
  EXPECT_TRUE(cards[0]->type_id == 1003 && cards[1]->type_id == 1001 && cards[7]->type_id == 1012);
  EXPECT_TRUE(model.hasFenJieRedPoint() && model.hasNoticeByType(1) && !model.hasNoticeByType(2));
  // Of the two cards given, one can still be used and only the other is surplus.
  EXPECT_EQ(model.getSurplusGoods().size(), 1u);

  // Exactly one price is handed out. All cards draw on the same exp, so 1005 can rise with it, and
  // only its stars keep 1001 from doing so.
  practice::give(onServer(), {practice::score(30, gameconfig::tujian2[1005][1]->need_exp)});
  pass(0.2);
  EXPECT_TRUE(model.canImprove(*gameconfig::tujian_base[1005]));
  EXPECT_FALSE(model.canImprove(*gameconfig::tujian_base[1001]));  // at its highest star
  open(OPEN_CLOSE_TUJIAN_VIEW);
  press("地下暗主");
  EXPECT_TRUE(sees("已满级") && !sees("升 星"));
}

struct CountingDevice : Device {
  // Static, so that the count can be read after the device has been handed over.
  static inline int reboots = 0;
  void rebootApp() override { ++reboots; }
};

TEST_F(CollectionRules, OnlyATransferThatWasAskedForRestartsTheClient) {
  silence();
  setDevice(std::make_unique<CountingDevice>());
  // An answer to a transfer that this client never confirmed must leave it running, however long
  // one waits.
  say(m_role2_tranf_career_toc{});
  pass(2);
  EXPECT_EQ(CountingDevice::reboots, 0);

  mainRole.grade = 9;
  open(OPEN_CLOSE_ZHUANZHI_VIEW);
  // Three seconds of cooldown are left, so the first press is refused for that reason although
  // grade 9 is too low as well. Four seconds later the grade is the only obstacle.
  say(m_role2_tranf_career_info_toc{3});
  press("确定转职");
  EXPECT_TRUE(sees("转职冷却中，无法进行转职"));
  pass(4);
  press("确定转职");
  EXPECT_TRUE(sees("转职冷却CD：无") && sees("角色需要达到10转才可进行转职"));
  mainRole.grade = 10;
  press("确定转职");
  press("确 定");
  // The window is closed before the answer comes, so the restart must not depend on it being open.
  close(OPEN_CLOSE_ZHUANZHI_VIEW);
  say(m_role2_tranf_career_toc{});
  EXPECT_EQ(CountingDevice::reboots, 0);  // not before the effect is over
  pass(2);
  EXPECT_EQ(CountingDevice::reboots, 1);
}

TEST_F(CollectionRules, AClassTransferWhoseAnswerWasLostRestartsTheClientAfterTheReturn) {
  setDevice(std::make_unique<CountingDevice>());
  // Holds back the answer and not the request. The new class is then written into the role by
  // hand, and on GAME_ENTER the client has to see from it that the transfer took place.
  silence<m_role2_tranf_career_toc>();
  mainRole.grade = 10;
  open(OPEN_CLOSE_ZHUANZHI_VIEW);
  press("确定转职");
  press("确 定");
  mainRole.category = 2;
  Dispatcher::dispatchEvent(GAME_ENTER);
  pass(3);
  EXPECT_EQ(CountingDevice::reboots, 1);
}

struct CollectionDays : GameTest {
  void beginNextDay() {
    // Moves the opening of the server back by 86400 seconds instead of moving the clock, so the
    // server day grows by one, from 6 to 7 for instance. The event has to follow, since it tells
    // the features that a day began.
    GameGlobal.openedTime -= 24 * 3600;
    GameGlobal.openedTime2 -= 24 * 3600;
    Dispatcher::dispatchEvent(SYSTEM_ZERO_TIME);
    pass(0.2);
  }
};

TEST_F(CollectionDays, AFurnaceSlotWaitsForItsDayAndShowsNoOtherSlot) {
  enter({.veteran = true, .serverDay = 6, .silent = true});
  // Slot 607 has plenty of fragments but opens on day 7, so on day 6 the main icon must stay
  // unlit.
  say(m_school_list_toc{{{601, 3, 4, 0, 1}, {607, 0, 0, 9999, 0}}});
  EXPECT_FALSE(MainIcons::isNotice("shenlu"));
  open(OPEN_CLOSE_COLLEGE_VIEW);
  press("吊\n坠");
  EXPECT_TRUE(sees("开服第7天开启"));
  press("宝\n石");
  // This slot is not in the list that was sent, and the page must not keep anything of the slots
  // shown before.
  EXPECT_TRUE(sees("未激活") && !sees("血符·") && !sees("天开启"));

  // The page stays open over the change of day, so the notice of the opening day has to give way
  // without a new opening.
  press("吊\n坠");
  beginNextDay();
  EXPECT_TRUE(sees("9999/") && !sees("天开启") && hasRedPoint("吊\n坠"));
}

TEST_F(CollectionDays, StrangeFireGetsItsRedPointWhenItsDayBegins) {
  enter({.veteran = true, .serverDay = 11});
  pass(2);
  // Silenced only after the entry has been answered, so that the model is filled and the change of
  // day is all that follows.
  silence();
  Hints hints;
  EXPECT_FALSE(XFireModel::getInstance().hasNotice());
  beginNextDay();
  // A missing key reads as false in the map, so true means that the hint was reported.
  EXPECT_TRUE(XFireModel::getInstance().hasNotice() && hints[16]);
}

TEST_F(CollectionDays, ThePromotionTipLeadsToTheRoleWindow) {
  enter({.serverDay = 2, .dormant = true});
  open(OPEN_CLOSE_TIANCISKILL_VIEW);
  EXPECT_TRUE(sees(byPicture("#tianciTips/ts_123.png")));
  press("前往进阶");
  EXPECT_TRUE(sees("角\n色") && !sees("前往进阶"));
}

}  // namespace
