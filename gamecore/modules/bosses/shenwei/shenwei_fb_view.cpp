/*
 * Draws the side panel of the layered instance: the layer's boss, passes, rewards, buttons and a
 * clock. The model's signals drive it: a new layer or new boss data redraws the lines, and new
 * times restart the clock. The clock's label is made once and stands outside the redrawn lines.
 * Whether the door is open decides both what the clock counts to and how the question on leaving
 * is worded.
 */
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/bosses/shenwei/shenwei_views.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/value_line.h"

ShenWeiFBView::ShenWeiFBView() : SidePanel({.size = {270, 270}, .rule = 157}) {
  form_.centred("line", ui::new9Spr("#common/splitline.png", {250, 4}));
  time_ = form_.left("time", ui::newLabel("入口关闭时间：00:00:00", {.size = 18, .color = ui::color::red}));
  keep(model_.layerChanged.listen([this] { showLayer(); }));
  keep(model_.bossesChanged.listen([this] { showLayer(); }));
  keep(model_.timesChanged.listen([this] { countDown(); }));
  // The event hands its Loss over by reference, so writing the question into it is the answer.
  listen(EventType::LEAVING_MAP, [this](Instances::Loss& loss) { loss.question = questionOnLeaving(); });
  // The model may have its data before the panel listens, so the lines and the clock are drawn
  // once without waiting for a signal.
  showLayer();
  countDown();
}

void ShenWeiFBView::showLayer() {
  const ActivityShenweiRow& here = model_.currentLayer();
  const ActivityShenweiRow* next = model_.nextLayer();
  const ui::Form form = form_.renew(lines_);
  setTitle(GameUtil::getMapName(here.mapId));
  form.left("bossCaption", ui::newLabel("BOSS：", {.size = 18}));
  if (model_.isBossKilled())
    form.left("boss", ui::newLabel("已击杀", {.size = 18, .color = ui::color::green}));
  else
    form.left("boss", make<ui::LblBtnLineView>(
                          GameUtil::getMonsterName(here.bossId),
                          [&here] { GameUtil::findMonsterAndAttack(here.mapId, here.bossId); },
                          ui::LineButtonOptions{.fontSize = 18, .color = ui::color::red}));
  // The text for the highest layer is the starting value. If there is a next layer, showPasses()
  // overwrites it below.
  passes_ = form.left("passes", ui::newValueLine("通行证：", "已到达最高层", ui::color::orange));
  form.centred(next ? "quitBtn" : "onlyQuitBtn", ui::newBlueButtonSmall("退出"))->onClick([this] {
    Instances::askToLeave(*this, ActivityController::m_activity_quit_tos);
  });
  if (!next) return;

  showPasses();
  // The subscription is kept by the line and not by the panel, since each redraw makes a new line
  // and the new layer may ask for another pass.
  passes_->keep(BagModel::getInstance().getKindOfGoodsModelByTypeid(here.pass_id)->changed.listen([this] {
    showPasses();
  }));
  form.left("rewardCaption", ui::newLabel("奖励预览：", {.size = 18}));
  form.left("rewards",
            newSmallRewardRow({goodsFrom(here.item1, here.num1), goodsFrom(here.item2, here.num2)}));
  form.centred("nextBtn", ui::newBlueButtonSmall("前往下层"))->onClick([next] {
    GameUtil::findNpcAndOpen(next->npcId, {}, true);
  });
}

void ShenWeiFBView::showPasses() {
  const ActivityShenweiRow& here = model_.currentLayer();
  // Once the model has the pass, nothing more is needed. With 2 held and 5 asked for, the line
  // reads 2/5 in red before that and 2/0 in green after it.
  const int needed = model_.getHasPass() ? 0 : here.need_pass_num;
  const double held = BagModel::getInstance().getBagGoodsNumByTypeid(here.pass_id);
  passes_->setString(fmt::format("{:.0f}/{}", held, needed));
  passes_->setPartColor(ui::greenOrRed(held >= needed), 2);
}

void ShenWeiFBView::countDown() {
  // The first phase counts to the closing of the door and then calls this method again. At that
  // moment the times are equal, isDoorOpen() is already false, and the second phase begins.
  if (isDoorOpen())
    return ui::countDownTo(*time_, model_.getCloseDoorTime(),
                           {.before = "入口关闭时间：", .done = [this] { countDown(); }});
  // Without an end time the label stays as it is until timesChanged calls again.
  if (model_.getEndTime() <= 0) return;
  ui::countDownTo(*time_, model_.getEndTime(), {.before = "剩余时间：", .show = [this](int left) {
                                                  // Starts the big countdown once, in the last 60
                                                  // seconds. The exchange stands last in the
                                                  // condition, so the seconds before that do not use
                                                  // it up; a clock that starts with 45 left shows it
                                                  // from 45.
                                                  if (left > 0 && left <= 60 && !std::exchange(warned_, true))
                                                    FBCountDownModel::showCountDown(*this,
                                                                                    {.totalNum = left});
                                                  return GameUtil::secondFormatTime(left);
                                                }});
}

bool ShenWeiFBView::isDoorOpen() const { return model_.getCloseDoorTime() > GameGlobal.serverTime; }

// While the door is open, the text warns that there is no way back after it closes; once it is
// closed, that leaving is final.
Markup ShenWeiFBView::questionOnLeaving() const {
  const std::string_view name = gameconfig::activity.at(ShenWeiModel::activityId).actName;
  return isDoorOpen() ? markup("确定要离开{0}吗?<br/>{0}入口关闭后，将不能再次进入{0}", name)
                      : markup("{0}入口已关闭，退出将不能再次进入！<br/>是否继续退出{0}", name);
}
