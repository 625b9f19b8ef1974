/*
 * Tests the model behind the main screen without a screen: pushes, buffs, the world level and the
 * icon switches. Each case builds its own MainUIModel, so nothing carries over between them.
 * Listeners count the announcements, because the views redraw on those and a needless one is as
 * wrong as a missing one.
 */
#include "gamecore/modules/hud/mainUI/main_ui_model.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "gamecore/modules/hud/mainUI/main_screen_events.h"

namespace {

TEST(MainUIModel, APushIsKeptOnceAndOnlyChangesAreAnnounced) {
  MainUIModel model;
  int announced = 0, tapped = 0;
  const auto heard = Dispatcher::addEventListener(EventType::UPDATE_MAINUI_PUSH_VIEW, [&] { ++announced; });

  model.addPush({PushType::privateChat, [&] { tapped = 1; }});
  model.addPush({PushType::privateChat, [&] { tapped = 2; }});
  model.removePush(PushType::mail);

  ASSERT_EQ(model.getPushList().size(), 1u);
  model.getPushList()[0].callback();
  // The first push of a type wins: the second is refused together with its callback. Removing a
  // type that is not in the list is silent, so one announcement remains.
  EXPECT_EQ(tapped, 1);
  EXPECT_EQ(announced, 1);
}

TEST(MainUIModel, EveryMergeRequestFindsAFreeType) {
  MainUIModel model;
  model.addPush({PushType::innerPowerJade1});
  // A push of another type must not count as a family merge.
  EXPECT_EQ(model.getTuiSongNumByType(PushType::familyMerge), 0);

  for (const int type : {9, 95, 96}) {
    EXPECT_EQ(model.freeMergePushType(), type);
    model.addPush({type});
  }
  model.removePush(95);
  // 95 was given back and is found before 97, so the search begins at the front each time. With 9
  // and 95 to 99 taken, it returns nullopt.
  for (const int type : {95, 97, 98, 99}) {
    EXPECT_EQ(model.freeMergePushType(), type);
    model.addPush({type});
  }
  EXPECT_EQ(model.freeMergePushType(), std::nullopt);
}

TEST(MainUIModel, ABuffListThatSaysNothingNewIsIgnored) {
  MainUIModel model;
  int changes = 0;
  const auto heard = model.p_actor_buffs.listen([&] { ++changes; });
  std::vector<p_actor_buf> buffs = {{.buff_id = 1}, {.buff_id = 2}, {.buff_id = 3}};
  model.updateActorBuffs(buffs);

  model.delActorBuffs(std::vector{3, 77});
  buffs.pop_back();
  buffs[0].buff_type = 115;
  model.updateActorBuffs(buffs);
  // The three calls announce one change between them. A deletion with an unknown id does no harm,
  // and a list that differs only in buff_type is not news.
  EXPECT_EQ(changes, 1);

  buffs[0].end_time = 50;
  model.updateActorBuffs(buffs);
  EXPECT_EQ(changes, 2);
  // The new end time is news, and the type 115 from the ignored list comes in with it.
  EXPECT_TRUE(model.hasMoFaDunBuff());
}

TEST(MainUIModel, TheWorldLevelIsABuffWhileItApplies) {
  MainUIModel model;
  model.setWorldLevel({.exp_add = 40, .is_actived = true});
  model.updateActorBuffs(std::vector<p_actor_buf>{{.buff_id = 1, .buff_type = 500}});
  // The world level survives a new buff list. It is kept as a buff of type 0 whose value is
  // exp_add.
  ASSERT_EQ(model.getActorBuffsByType(0).size(), 1u);
  EXPECT_EQ(model.getActorBuffsByType(0)[0].buff_value, 40);

  model.setWorldLevel({});
  EXPECT_EQ(model.getActorBuffs().size(), 1u);
}

TEST(MainUIModel, TheFullListOfSwitchesReplacesSingleOnes) {
  using namespace ActIconConstant;
  MainUIModel model;
  // The first number of a pair switches the icon: 1 is on, and 2 leaves it off. With two
  // activities on, the server opening goes before HE_FU.
  model.onIconListSwitch({.list = {{1, HE_FU}, {1, SERVER_OPEN_ACTIVITY}, {2, QING_DIAN}}});
  EXPECT_EQ(model.getNowHuoDongType(), SERVER_OPEN_ACTIVITY);
  EXPECT_FALSE(model.isIconOn(QING_DIAN));

  model.onIconSwitch({.op_type = 0, .icon_id = SERVER_OPEN_ACTIVITY});
  EXPECT_EQ(model.getIconStatusById(SERVER_OPEN_ACTIVITY), 0);
  EXPECT_EQ(model.getNowHuoDongType(), HE_FU);

  model.onSaveIconList(std::vector<int>{CONSUME_GIFT});
  // An icon missing from the full list has no status at all, unlike one switched off, whose status
  // is 0.
  EXPECT_EQ(model.getIconStatusById(HE_FU), std::nullopt);
}

}  // namespace
