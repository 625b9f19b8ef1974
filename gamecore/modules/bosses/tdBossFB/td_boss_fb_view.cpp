/*
 * Shows the run's state from the model and keeps one of two clocks, to the start of the waves or
 * to the end of the run. Records from the server redraw the figures through showRun(), while the
 * start of the waves and a new end time lead to countToEnd(). Two flags hold the clocks together:
 * awaitsStart_ marks the countdown to the start, warned_ that of the last minute.
 */
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/fengmoling.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_events.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/ui/value_line.h"

TDBossFBView::TDBossFBView()
    : BossBaseView({.title = GameUtil::getMapName(TDBossFBModel::mapId), .size = {260, 270}, .rule = 26}) {
  const ui::Form form{*layer(), "TDBossFBView"};
  guards_ = form.left("guards", ui::newValueLine("召唤守卫：", ""));
  form.left("expCaption", ui::newLabel("经验奖励：", {.size = 18}));
  exp_ = form.centred("exp", ui::newValueBar({.size = {228, 20},
                                              .bar = "#common/progressGreen3.png",
                                              .track = "#common/progressGrey3.png",
                                              .fontSize = 15}));
  wave_ = form.left("wave", ui::newValueLine("当前波数：", ""));
  time_ = form.left("time", ui::newValueLine("", ""));
  const auto leave = form.centred("leaveBtn", ui::newBlueButtonSmall("退出"));
  leave->onClick([this] { Instances::askToLeave(*this); });

  listen(EventType::UPDATE_TD_INFO, [this](const m_td_info_toc* record) {
    if (record) showRun();
  });
  listen(EventType::UPDATE_SPARE_TIME, [this] { countToEnd(); });
  listen(EventType::START_SHUA_GUAI_SUCCESS, [this] { countToEnd(); });
  listen(EventType::RECV_M_COPY_FINISH_TOC, [leave] {
    Instances::endRun();
    GameUtil::addLingQuEffToBtn(*leave);
  });
  showRun();
  // A panel made in the middle of a run goes straight to the remaining time.
  model_.hasStarted() ? countToEnd() : countToStart();
}

void TDBossFBView::showRun() {
  const auto* fullRun = gameconfig::fengmoling[3];
  guards_->setString(fmt::format("{}/{}", model_.getDefendCount(), TDBossFBModel::config().max_num));
  wave_->setString(fmt::format("{}/{}", model_.getData().wave_num, TDBossFBModel::getMaxWaveNum()));
  // Row 3 supplies the full length of the bar; without that row the maximum is 0.
  exp_->setValue(model_.getData().got_exp, fullRun ? fullRun->exp : 0);
  // A record may be the first to tell of the start, for instance with wave_num 1. Later records
  // find awaitsStart_ false and leave the clock alone.
  if (awaitsStart_ && model_.hasStarted()) countToEnd();
}

void TDBossFBView::countToStart() {
  constexpr int seconds = 60;
  const auto start = [this] {
    // Asked at zero, because the waves may have been started in the meantime.
    if (!model_.hasStarted()) ProtoManager::send(m_td_start_tos{});
  };
  FBCountDownModel::showCountDown(
      *this, {.totalNum = seconds, .wordUrl = FBCountDownModel::startWord, .offsetY = -130, .atZero = start});
  awaitsStart_ = true;
  time_->setString("开始倒计时：", 1);
  ui::createCountDown(*time_, seconds);
}

void TDBossFBView::countToEnd() {
  // A new end time may arrive before the waves. hasStarted() is then false and the exchange is not
  // reached, so the start countdown stays up until the real start. After a warning nothing is
  // removed, as that would take the warning down.
  if (model_.hasStarted() && std::exchange(awaitsStart_, false) && !warned_)
    FBCountDownModel::removeCountDown();
  time_->setString("剩余时间：", 1);
  ui::countDownTo(*time_, model_.endTime, {.show = [this](int left) {
    // Coming in with 45 seconds left shows a countdown from 45, and at 44 warned_ prevents
    // another, even if countToEnd() runs again.
    if (left > 0 && left <= 60 && !std::exchange(warned_, true))
      FBCountDownModel::showCountDown(*this, {.totalNum = left});
    return GameUtil::secondFormatTime(left);
  }});
}
