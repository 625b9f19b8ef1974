/*
 * Builds the entry window shared by the crystal instances and the side panel shown inside the
 * silver one. The entry window chooses its instance by the type of the opening event, shows the
 * conditions and sends the request to enter. The panel redraws itself when the model's record
 * changes and keeps the current reward in rewards_. That list steers everything after it: the two
 * buttons and the end of the countdown claim if it has entries and turn to leaving if it is empty.
 */
#include "gamecore/modules/bosses/silverFb/silver_fb_views.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/price.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

namespace {

// One row for each instance that the entry window can show. serverDay is the first day after the
// server's opening on which the instance may be challenged; 0 sets no such day.
struct CrystalInstance {
  int mapId;
  const char* title;
  int help;
  int grade = 0, serverDay = 0;  // without a grade it asks for the map's level
};

const CrystalInstance& crystalInstance(int type) {
  static constexpr CrystalInstance all[] = {{SilverFbModel::mapId, "#dungeon/title8.png", 94},
                                            {640007, "#dungeon/title9.png", 117, 4, 8},
                                            {640008, "#dungeon/title10.png", 118, 4, 11}};
  // Types 2 and 3 pick the second and third row. Any other type, 0 included, falls back to the
  // silver instance.
  return all[type == 2 || type == 3 ? type - 1 : 0];
}

void addCrystalConditions(const ui::Form& form, const CrystalInstance& instance) {
  // A grade of 0 marks an instance bound to the map's level. It returns here, so a serverDay in
  // such a row would not be shown.
  if (instance.grade == 0) {
    const int level = gameconfig::mapServerVO.at(instance.mapId).enter_min_level;
    form.left("condition", ui::newValueLine("进入等级：", fmt::format("{}级", level),
                                            ui::greenOrRed(myRole.level >= level), 24));
    return;
  }
  form.left("condition", ui::newValueLine("进入条件：", fmt::format("{}转", instance.grade),
                                          ui::greenOrRed(myRole.grade >= instance.grade), 24));
  // With a serverDay of 8 the line appears up to day 7 and is gone on day 8. A merged server never
  // shows it, and an unset isMerge counts as not merged.
  if (GameUtil::getFewDaysAfterOpenServer() < instance.serverDay && !GameGlobal.isMerge.value_or(false))
    form.left("serverDay", ui::newLabel(fmt::format("开服第{}天可挑战", instance.serverDay),
                                        {.size = 24, .color = ui::color::red}));
}

}  // namespace

SilverFbView::SilverFbView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium,
                 .size = {720, 470},
                 .titleImg = crystalInstance(how.type).title}) {
  const CrystalInstance& instance = crystalInstance(how.type);
  const int mapId = instance.mapId;
  // May be null for a map without a row; the description below then falls back to a fixed text, as
  // it does for an empty one.
  const auto* row = gameconfig::allEveryDayFBVO[mapId];
  const ui::Form form{*this, "SilverFbView"};
  ui::addDimming(*this);
  form.centred("bg", ui::new9Spr("#common/middleBj.png", {676, 324}));
  form.centred("conditionTitle", ui::newBiaoTiFrame({}, 660, "#dungeon/fbtj.png"));
  addCrystalConditions(form, instance);
  // Shows 0 until the event below brings the real number.
  const auto remain = form.left("remain", ui::newValueLine("今日剩余次数：", "0次", ui::color::green, 24));
  form.centred("descTitle", ui::newBiaoTiFrame({}, 660, "#dungeon/fbjs.png"));
  form.add("desc",
           ui::newHtmlLabel(Markup::of(std::string(row && !row->desc.empty() ? row->desc : "没有副本描述")),
                            {.width = 620}),
           anchored(0, 1));
  form.centred("helpBtn", ui::newWenHaoButton(instance.help));
  // Takes the map's number by value, because the click comes long after the constructor has ended.
  form.centred("enterBtn", ui::newBlueButton("进入副本"))->onClick([this, mapId] {
    BossController::m_copy_enter_tos(mapId);
    onCloseClickedHandler();
  });

  listen(EventType::UPDATE_COPY_REMAIN_NUM, [remain, mapId] {
    remain->setString(fmt::format("{}次", DungeonModel::getInstance().getFBRemainNumByMapId(mapId)));
  });
  // Asked last, when the listener above already stands, so that the answer finds a line to update.
  BossController::m_copy_progress_tos();
}

SilverFbMsgView::SilverFbMsgView(int seconds) : BossBaseView({.size = {280, 300}, .rule = 94}) {
  form_.left("hint", ui::newLabel("(总纯度越高，奖励金砖越多)", {.size = 16, .color = ui::color::red}));
  form_.centred("plainBtn", ui::newBlueButton("领取奖励", {.box = {120, 44}}))->onClick([this] {
    fetchReward(1);
  });
  form_.centred("doubleBtn", ui::newBlueButton("双倍奖励", {.box = {120, 44}}))->onClick([this] {
    claimDouble();
  });
  keep(SilverFbModel::getInstance().fbInfo.watch([this] { updateView(); }));
  // Draws what the model already holds; later records come through the watch.
  updateView();
  const auto time = form_.left("time", ui::newLabel("", {.size = 18, .color = ui::color::red}));
  // A time of 0 or less is raised to 1, so the countdown still has a second to run before its end.
  // The handler reads rewards_ when the time is up, not now, so the latest purity decides.
  ui::createCountDown(*time, std::max(seconds, 1), {.before = "剩余时间：", .done = [this] {
                                                      rewards_.empty() ? Instances::leaveUnasked()
                                                                       : DungeonController::requestReward(1);
                                                    }});
}

// Runs for the first drawing and for every change of the record. The crystal lines, the purity and
// the reward go into lines_ and are made anew, while buttons, time and guide tip belong to form_
// and stay.
void SilverFbMsgView::updateView() {
  constexpr int worthClaiming = 30, kinds = 5;
  // Before the first record an empty one stands in, which gives no crystal lines and no crash on
  // the missing value.
  const auto record = SilverFbModel::getInstance().fbInfo->value_or(m_copy_silver_fb_toc{});
  const ui::Form form = form_.renew(lines_);
  // Two columns, filled row by row: the fourth crystal, i = 3, stands 122 to the right and 22
  // down. The size check covers a record with fewer than five kinds.
  for (int i = 0; i < kinds && i < std::ssize(record.info); ++i) {
    const p_silver_fb& crystal = record.info[i];
    const auto line = ui::addChild(
        lines_,
        ui::newValueLine(fmt::format("{}纯度：", GameUtil::getMonsterName(crystal.monster_id)),
                         crystal.intergal ? Text(crystal.intergal) : "未采集", ui::color::white, 16),
        at(form["crystals"] + Vec2{122.0f * static_cast<float>(i % 2), -22.0f * static_cast<float>(i / 2)})
            .anchor(0, 0.5f));
    line->setPartColor(ui::color::green, 1);
  }
  form.left("purity", ui::newLabel(fmt::format("当前总纯度：{}", record.total_purity),
                                   {.size = 18, .color = ui::color::white}));

  // Must be renewed with the drawing, since the buttons and the countdown act on this list and not
  // on the record.
  rewards_ = SilverFbModel::getRewardByPurity(record.total_purity);
  std::string list;
  for (const auto& reward : rewards_)
    list += fmt::format("{}{}x{}", list.empty() ? "" : "\n", GameUtil::getItemName(reward.item), reward.num);
  form.left("rewardCaption", ui::newLabel("当前奖励：", {.size = 18}));
  form.add("rewards", ui::newLabel(list.empty() ? "无" : list, {.size = 16, .color = ui::color::yellow}),
           anchored(0, 1));
  // Appears once the total purity reaches 30. It hangs on form_ and is remembered in guide_, so
  // later redraws neither remove it nor add a second one.
  if (!guide_ && record.total_purity >= worthClaiming)
    guide_ = form_.add("guideTip", ui::newGuideTip(1, "点击领取奖励"), At());
}

// The VIP level is checked before the reward, so a player without one gets the offer to recharge
// even when there is nothing to claim yet.
void SilverFbMsgView::claimDouble() {
  if (myRole.super_vip_level > 0) return fetchReward(2);
  const auto recharge = [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 2}); };
  ui::createAlertView(*this, {.desc = "充值6元即可成为VIP1，可以领取多倍奖励！是否升级VIP？",
                              .btns = {{}, {"成为VIP", recharge}},
                              .closesOutside = false});
}

// Common end of both buttons. An empty reward comes first, whatever the multiple, and offers to
// leave; then 1 claims at once, and anything else asks about the price before it requests the
// double reward.
void SilverFbMsgView::fetchReward(int multiple) {
  const auto ask = [this](const Markup& question, std::function<void()> yes) {
    ui::createAlertView(*this,
                        {.desc = question, .btns = {{"确定", std::move(yes)}, {"取消"}}, .size = {400, 226}});
  };
  if (rewards_.empty())
    return ask("当前总纯度过低，没有奖励可领取。<br/>是否确认离开副本？"_markup,
               [] { Instances::leaveUnasked(); });
  if (multiple == 1) return DungeonController::requestReward(1);
  // The price is read at the click from the silver instance's row, which must exist.
  const int price = Price::of(gameconfig::allEveryDayFBVO.at(SilverFbModel::mapId).muti_gold).amount;
  ask(fmt::format("是否确定消耗{}元宝领取双倍奖励？(优先绑钻)", price),
      [] { DungeonController::requestReward(2); });
}
