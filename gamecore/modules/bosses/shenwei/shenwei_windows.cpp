/*
 * Builds the window of the entry NPC and that of a layer's NPC. Both take their frame from an
 * activity row and fill a form from top to bottom, reading the models once while they are built.
 * Afterwards only the wait for the join button and the line with the pass count keep changing.
 * Their buttons send requests and leave it to the server's replies to change the layer.
 */
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/bosses/shenwei/shenwei_views.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

namespace {

// Without an NPC, or with one that has no activity, the row of ShenWeiModel::activityId stands in,
// so that row must exist.
const ActivityRow& shenWeiActivity(int npcId = 0) {
  const ActivityRow* ofNpc = npcId ? ActivityModel::getInstance().getActivityInfoByNpcId(npcId) : nullptr;
  return ofNpc ? *ofNpc : gameconfig::activity.at(ShenWeiModel::activityId);
}

ui::PanelOptions shenWeiFrame(const ActivityRow& activity) {
  return {.style = ui::PanelStyle::medium, .size = {420, 574}, .title = activity.actName};
}

}  // namespace

ShenWeiEntryView::ShenWeiEntryView(const OpenClose& how)
    : BasePanel(shenWeiFrame(shenWeiActivity(how.npcId))) {
  const ActivityRow& activity = shenWeiActivity(how.npcId);
  const ui::Form form{*this, "ShenWeiEntryView"};
  form.centred("descTitle", ui::newBiaoTiFrame("活动描述", 380));
  form.left("level", ui::newValueLine("进入等级：", fmt::format("{}级", activity.level),
                                      ui::greenOrRed(myRole.level >= activity.level)));
  form.left("time", ui::newValueLine("活动时间：", fmt::format("{}-{}", activity.startTime, activity.endTime),
                                     ui::greenOrRed(ActivityModel::getInstance().getOpenById(activity.id))));
  // An NPC without a row leaves the description out; the rest of the window is still built.
  if (const auto* npc = gameconfig::npcBaseVo[activity.npcId])
    form.add("desc", ui::newHtmlLabel(Markup::of(std::string(npc->content)), {.width = 356, .size = 18}),
             anchored(0, 1));
  form.centred("rewardTitle", ui::newBiaoTiFrame("活动奖励", 380));
  form.centred("rewards",
               newRewardRow(BossWidgets::dropsOf(activity.npc_rewards), {.step = 90, .width = 370}));
  addJoinButton(form, activity);
}

/// Whoever has just been in the tower waits a little.
void ShenWeiEntryView::addJoinButton(const ui::Form& form, const ActivityRow& activity) {
  const auto button = form.centred("joinBtn", ui::newBlueButton("进入活动"));
  // The level is compared at the click, so a level gained while the window is open counts. The row
  // is captured by reference and must outlive the button.
  button->onClick([&activity] {
    if (myRole.level < activity.level) return ui::showTip(fillText("等级不足，%d级才可参加", activity.level));
    ActivityController::m_activity_join_tos(activity.id);
  });
  // Hidden until the countdown below is done, because its done handler is what shows the button
  // here.
  button->setVisibleEnable(false);
  // Takes the same place in the form as the button, so the two must not be visible together.
  const auto wait = form.centred("joinBtn", ui::newLabel("", {.color = ui::color::red}));
  // A last join at second 1000 holds the button back until 1030. The time is looked up under the
  // fixed id, not under activity.id, which may differ when the row came from the NPC.
  ui::countDownTo(*wait, ActivityModel::getInstance().getLastJoinTime(ShenWeiModel::activityId) + 30,
                  {.show = [](int left) { return fmt::format("稍后{}秒可进入", left); },
                   .done =
                       [button, wait] {
                         wait->setVisible(false);
                         button->setVisibleEnable(true);
                       }});
}

ShenWeiNpcView::ShenWeiNpcView() : BasePanel(shenWeiFrame(shenWeiActivity())) {
  const ui::Form form{*this, "ShenWeiNpcView"};
  form.centred("descTitle", ui::newBiaoTiFrame("活动描述", 380));
  form.add(
      "desc",
      ui::newHtmlLabel("圣威魔域，刷新前期小BOSS,易击杀，刷新快、<br/>掉落1转全职职业装备和副本卷轴"_markup,
                       {.size = 16}),
      anchored(0, 1));
  form.centred("nextTitle", ui::newBiaoTiFrame("下一层说明", 380));
  // Null means that the player stands on the top layer, so there is neither a boss to announce nor
  // a button to offer.
  if (const ActivityShenweiRow* next = ShenWeiModel::getInstance().nextLayer())
    addWayOn(form, *next);
  else
    form.centred("top", ui::newLabel("已到达最高层", {.color = ui::color::orange}));
}

void ShenWeiNpcView::addWayOn(const ui::Form& form, const ActivityShenweiRow& next) {
  using namespace ui::color;
  // Two rows are at work: the rewards and the price in passes come from the layer being left, the
  // boss from the layer being entered.
  const ActivityShenweiRow& here = ShenWeiModel::getInstance().currentLayer();
  const auto run = [](const Text& text, Color color) { return HtmlUtil::font(text, color, 16); };
  // The six arguments fill the places in the text by order, so a change to one needs the same
  // change to the other.
  const Markup text = fillMarkup(
      "1、镇守BOSS %s<br/>2、进入下一层奖励：<br/>      %s<br/>      %s<br/><br/>"
      "3、奖励领取需要%s个格子,请确保背包有足够<br/>      的空间<br/>4、击杀 %s 可获得%s",
      run(GameUtil::getMonsterName(next.bossId), red), run(fmt::format("绑元*{}", here.num2), red),
      run(fmt::format("绑金*{}", here.num1), orange), run(2, green), run("圣威魔域精英", green),
      run("通行证", green));
  form.add("next", ui::newHtmlLabel(text, {.size = 16, .lineGap = 5}), anchored(0, 1));
  form.centred("line", ui::new9Spr("#common/splitline.png", {380, 4}));
  // The message carries the layer in 16 bits, so layer numbers must stay within 32767. The row is
  // captured by reference and must outlive the window.
  form.centred("nextBtn", ui::newBlueButton("进入下一层"))->onClick([&next] {
    ProtoManager::send(m_activity_shenwei_enter_tos{static_cast<std::int16_t>(next.layer)});
  });
  // With a free way on, neither the cost line nor its watch is made, so anything added below is
  // missing for such players.
  if (ShenWeiModel::getInstance().getHasPass()) return;

  const Instances::EntryCost passes{here.pass_id, here.need_pass_num};
  const auto cost = form.centred("cost", ui::newHtmlLabel("", {.size = 16}));
  // Captures by value, since the watch calls it after this method has returned. With 1 pass held
  // and 3 needed, both numbers turn red.
  const auto show = [cost, passes, run] {
    const Color color = ui::greenOrRed(passes.isMet());
    cost->setString(
        fillMarkup("消耗通行证:%s个（拥有%s个）", run(passes.num, color), run(passes.held(), color)));
  };
  // The label starts empty, so it is filled once by hand before the watch takes over.
  show();
  keep(passes.watch(show));
}
