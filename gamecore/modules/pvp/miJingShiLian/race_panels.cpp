/*
 * Builds what a race shows over its map: three side panels and two short-lived banners with large
 * digits. The panels read MiJingShiLianModel, and two of them the remaining time from BossModel,
 * once while they are built and again when an event reports a change. The banners use no model and
 * compare an end time with the server clock once a second. The factories in RacePanels are the way
 * in, and those that need a picture sheet return null or do nothing when it can't be loaded.
 */
#include "gamecore/modules/pvp/miJingShiLian/race_panels.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/race.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_events.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/race.h"
#include "gamecore/ui/long_text.h"

namespace {

/// Keeps a label at the time that the server gives the current map.
void countSpareTime(ui::BaseLayer& panel, Ref<Label> label, std::function<Text(int)> show = {}) {
  // Runs once below and again on UPDATE_SPARE_TIME, since the time may be known before the panel
  // opens or arrive later. An end of 0 means that no time is known, and the label then keeps its
  // text.
  const auto restart = [label, show] {
    const int end = BossModel::getInstance().getSpareTime().countdown;
    if (end != 0) ui::countDownTo(*label, end, {.show = show});
  };
  panel.listen(EventType::UPDATE_SPARE_TIME, restart);
  restart();
}

// Shows the player's score and rank in the secret-realm trial. Both stay blank until the model
// holds myScore.
class MiJingShiLianInfoView : public BossBaseView {
 public:
  MiJingShiLianInfoView() : BossBaseView({.title = "", .size = {280, 214}}) {
    const ui::Form form(*layer(), "MiJingShiLianInfoView");
    form.picture("title", "#mjslInfo/mjsl.png");
    form.line("timeCaption", "活动剩余时间：");
    form.line("scoreCaption", "我的积分：");
    form.line("rankCaption", "我的排名：");
    countSpareTime(*this, form.line("time", "", {.size = 18, .color = ui::color::red}));
    score_ = form.line("score", "", {.size = 18, .color = ui::color::green});
    rank_ = form.line("rank", "", {.size = 18, .color = ui::color::green});
    form.button("rankBtn", ui::newBlueButtonSmall("查看排名"),
                [] { Pvp::open(EventType::OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW); });
    form.button("quitBtn", ui::newBlueButtonSmall("退出"), [] { ProtoManager::send(m_race_quit_tos{}); });
    listen(EventType::RANK_SCORE_TOC_EVENT, [this] { showScore(); });
    showScore();
  }

 private:
  void showScore() {
    const auto& mine = MiJingShiLianModel::getInstance().myScore;
    if (!mine) return;
    score_->setString(mine->score);
    rank_->setString(mine->rank);
  }

  Ref<Label> score_, rank_;
};

class BattleOfHonorInfoView : public BossBaseView {
 public:
  BattleOfHonorInfoView() : BossBaseView({.title = "荣耀之战", .size = {290, 330}}) {
    form_.line("timeCaption", "剩余时间：");
    countSpareTime(*this, form_.line("time", "", {.size = 18, .color = ui::color::red}),
                   [](int left) { return left > 0 ? GameUtil::getFormatTimes2(left) : "已结束"; });
    // The rules fill state_ until showPlayersLeft renews the same slot, so the number of players
    // takes their place once the server has sent it.
    form_.renew(state_).paragraph(
        "rules",
        "1.倒计时结束前进入活动地图即可参加<br/>2.倒计时结束后进入PK阶段，死亡或离开地图将失去获胜资格"_markup,
        {.width = 260, .size = 19});
    if (const RaceRow* race = MiJingShiLianModel::getBattleOfHonorVo()) {
      showReward("winnerReward", "获胜奖励", race->num1);
      showReward("joinReward", "参与奖励", race->num2);
    }
    listen(EventType::M_WAR_TERMINATOR_INFO_TOC, [this] { showPlayersLeft(); });
    showPlayersLeft();
    // Sets the whole model back to its defaults, score and rankings included. Otherwise the next
    // battle's panel would find the old terminatorInfo and show its count in place of the rules.
    ui::whenRemoved(*this, [] { MiJingShiLianModel::getInstance().forgetBattle(); });
  }

 private:
  void showReward(std::string_view key, const Text& caption, std::string_view cell) {
    const auto row = form_.centred(key, newRewardRow({FunctionUtil::changeReward(cell)}));
    ui::addChildEx(row, ui::newLabel(caption, {.size = 16}), {0.5f, 0}, {0, -14});
  }

  void showPlayersLeft() {
    const auto& battle = MiJingShiLianModel::getInstance().terminatorInfo;
    if (!battle) return;
    const ui::Form form = form_.renew(state_);
    form.label("playersCaption", "剩余人数", {.size = 22, .color = ui::color::orange});
    form.centred("players",
                 ui::newLabelAtlas(std::max(battle->remain_num, 0), "number/gvrqnum.png", {42, 55}));
  }

  ui::Form form_{*layer(), "BattleOfHonorInfoView"};
  Ref<> state_;
};

/// The last-survivor battle: the wait for its start, then the opponents and the time that are left.
Markup forgoesReward() { return Pvp::tinted("退出副本将无法领取奖励<br/>是否放弃?"_markup, ui::color::grey); }

// Has two phases, told apart by isStart in the model: the wait until pk_start_time, then the
// battle until pk_end_time. Leaving costs the reward until isPaid is set, so both the quit button
// and LEAVING_MAP ask first while it is false.
class DominateWorldFBView : public BossBaseView {
  using Model = MiJingShiLianModel;

 public:
  DominateWorldFBView()
      : BossBaseView({.title = GameUtil::getMapName(Model::survivorMap), .size = {280, 270}}) {
    const ui::Form form(*layer(), "DominateWorldFBView");
    setRule(ui::helpText(23));
    status_ = form.richLine("status", "目标：" + Pvp::tinted("存活到最后获胜", ui::color::green));
    form.line("rewardsCaption", "奖励预览：");
    if (const auto* row = gameconfig::activity[Model::survivorActivity])
      form.centred("rewards", newSmallRewardRow(goodsOfTypes(row->fb_rewards), 0.7f, 252));
    time_ = form.label("time", "战斗开启倒计时：00:00:00", {.size = 16, .color = ui::color::red});
    form.button("quitBtn", ui::newBlueButtonSmall("退出"), [this] {
      const auto quit = [] { Instances::leaveUnasked(ActivityController::m_activity_quit_tos); };
      if (Model::getInstance().isPaid) return quit();
      ui::confirm(*this, forgoesReward(), quit, "DominateWorldFBView_quitOneSelfFB");
    });
    // Covers the ways of leaving that don't go through the quit button. The question is handed
    // back in loss, for the sender of the event to ask.
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) {
      if (!Model::getInstance().isPaid) loss.question = forgoesReward();
    });
    listen(EventType::RECV_RACE_START_TOC, [this] { update(); });
    listen(EventType::M_WAR_TERMINATOR_INFO_TOC, [this] { update(); });
    update();
  }

 private:
  void update() {
    const Model& race = Model::getInstance();
    // Ends the countdown that may still run on this label, so that the wait for the start can't
    // write over the time that is left.
    time_->stopAllActions();
    if (race.isStart) {
      if (race.pk_start_time != 0)
        ui::countDownTo(*time_, race.pk_start_time, {.before = "战斗开启倒计时："});
      return;
    }
    // Relies on terminatorInfo being stored before isStart turns false, because an empty optional
    // must not be dereferenced.
    const auto& battle = *race.terminatorInfo;
    status_->setString("剩余对手：" +
                       Pvp::tinted(fmt::format("{}/{}", battle.remain_num, battle.all_num), ui::color::red));
    if (battle.pk_end_time == 0) return;
    ui::countDownTo(*time_, battle.pk_end_time,
                    {.before = "剩余时间：", .show = [this](int left) { return timeLeft(left); }});
  }

  /// The large countdown starts when the half minute is passed, even if a tick skips that very second.
  std::string timeLeft(int left) {
    constexpr int lastSeconds = 30;
    // Compares the time shown last with the new one. If a tick jumps from 31 to 29, then 31 > 30
    // and 29 <= 30, so the digits start at 29; at the next tick 29 > 30 fails and they don't start
    // twice. The first call finds 0 in shownLeft_, so a panel opened within the last 30 seconds
    // starts no large countdown.
    if (std::exchange(shownLeft_, left) > lastSeconds && left > 0 && left <= lastSeconds)
      FBCountDownModel::showCountDown(*this, {.totalNum = left});
    return GameUtil::getFormatTimes2(left);
  }

  Ref<ui::HtmlLabel> status_;
  Ref<Label> time_;
  int shownLeft_ = 0;
};

/// Large digits beside a picture. It leaves a second after showing 1, or with its map.
class RaceBanner : public ui::BaseLayer {
 public:
  struct Look {
    Size size;
    const char *picture, *digits;
    Size digit;
  };

  RaceBanner(const Look& look, std::int64_t endTime) : BaseLayer(ui::Touches::ignored, look.size) {
    ui::addChildEx(*this, ui::newSpr(look.picture), {0.5f, 1}, {}, anchored(0.5f, 1));
    // Reads the clock anew at each call instead of counting ticks, so a late tick still gives the
    // right number: with an end of 1000 and a server time of 997 it is 3. A time that has passed
    // gives 0.
    const auto secondsLeft = [endTime] { return std::max<std::int64_t>(endTime - GameGlobal.serverTime, 0); };
    const auto number = ui::addChildEx(*this, ui::newLabelAtlas(secondsLeft(), look.digits, look.digit),
                                       {0.5f, 0}, {}, anchored(0.5f, 0));
    every(1, [this, number, secondsLeft] {
      // Removal may destroy the banner, so the tick returns at once and touches nothing of it
      // afterwards.
      if (secondsLeft() == 0) return removeFromParent();
      number->setString(std::to_string(secondsLeft()));
    });
    listen(EventType::CHANGED_MAP_A, [this] { removeFromParent(); });
  }
};

}  // namespace

namespace RacePanels {

Own<ui::SidePanel> newMiJingShiLianInfoView() {
  return Pvp::makeWithSheet<MiJingShiLianInfoView>("allPlist/mjslInfo.plist");
}
Own<ui::SidePanel> newBattleOfHonorInfoView() {
  return Pvp::makeWithSheet<BattleOfHonorInfoView>("allPlist/gvrq.plist");
}
Own<ui::SidePanel> newDominateWorldFBView() { return make<DominateWorldFBView>(); }

Ref<> showCountDownTimeView(std::int64_t endTime) {
  auto banner = Pvp::makeWithSheet<RaceBanner>(
      "allPlist/gvrq.plist", RaceBanner::Look{{400, 100}, "#gvrq/kzdjs.png", "number/gvrqnum.png", {42, 55}},
      endTime);
  if (!banner) return {};
  // The offset is measured from the middle of the layer, which puts the banner 230 below the top
  // edge at whatever height: on a layer 640 high it is 320 - 230 = 90 above the middle.
  return Pvp::showCentred(*LayerManager::uiLayer, std::move(banner),
                          {0, LayerManager::uiLayer->getContentSize().height / 2 - 230});
}

void showEnemyRelationshipView(int seconds) {
  // Takes a duration where the other banner takes an end, so the server time is added here: 5
  // seconds at 1000 end at 1005.
  auto banner = Pvp::makeWithSheet<RaceBanner>(
      "allPlist/dwgx.plist", RaceBanner::Look{{428, 143}, "#dwgx/dwgxbg.png", "number/dwgxnum.png", {38, 57}},
      GameGlobal.serverTime + seconds);
  if (banner) Pvp::showCentred(*LayerManager::uiLayer, std::move(banner));
}

}  // namespace RacePanels
