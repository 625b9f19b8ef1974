/*
 * Draws the guardians as a row of cards, one for each config row, and the panel shown inside a
 * guardian's instance. The page asks for the list when it is built and fills its cards when the
 * model signals listed; later updates redraw them. Touching a card opens that guardian's dialog,
 * which shares newPortrait with the cards. The instance panel does not use the model: it lives on
 * its table row, an end time and the server's countdown messages.
 */
#include <cmath>

#include "gamecore/common/figures.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/sharefml_boss.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/family/familyShouHuShen/guardian_views.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/proto/map.h"
#include "gamecore/ui/value_bar.h"

FlmShouHuShenView::FlmShouHuShenView() : Page("FlmShouHuShenView") {
  form_.add("helpBtn", ui::newWenHaoButton(205));
  header_ = form_.richLine("header", "", 20);
  cards_ = form_.add(
      "cards",
      ui::newSimpleTableview(
          {.dir = ui::Dir::HOR, .view = {880, 476}, .cell = {236, 476}, .fill = [this](Node& cell, int page) {
             // Pages count from 1 and the config rows from 0.
             fillCard(cell, *guardians_.getConfig()[page - 1]);
           }}));
  cards_->setSelectItemHandler([this](int page) {
    // One dialog at a time: while dialog_ holds one, further touches on the cards do nothing.
    if (dialog_) return;
    dialog_ = PanelManager::pushView(FlmShouHuShenViews::newFightView(*guardians_.getConfig()[page - 1]));
    ui::closeWith(*this, dialog_);
  });

  keep(guardians_.listed.listen([this] {
    listed_ = true;
    flushTimes();
    cards_->flushView(guardians_.getConfig().size());
    // Only a full list scrolls to the default page. The updated listener below does not ask for
    // it, so a single change does not send the player back there.
    cards_->scrollToIndex(guardians_.getDefaultPageIndex());
  }));
  keep(guardians_.updated.listen([this] {
    flushTimes();
    cards_->flushView();
  }));
  every(1, [this] {
    // The tick is needed only for the countdown; without a pending recovery the header changes
    // through the signals alone.
    if (guardians_.recoverTime > 0) flushTimes();
  });
  // Sent last, when both listeners stand, so that the reply finds them.
  ProtoManager::send(m_sharefml_boss_list_tos{});
}

void FlmShouHuShenView::flushTimes() {
  // Before the first list the counters are not yet known to the page, so an early update or tick
  // leaves the header empty.
  if (!listed_) return;
  Markup text = "今日挑战次数:" + FamilyUi::green(guardians_.remainTime, 20);
  // recoverTime is a point in server time: 1000 at server time 940 leaves 60 to format.
  if (guardians_.recoverTime > 0)
    text += " (恢复倒计时:" +
            FamilyUi::red(GameUtil::getFormatTimes2(guardians_.recoverTime - GameGlobal.serverTime), 20) +
            ")";
  header_->setString(text);
}

void FlmShouHuShenView::fillCard(Node& cell, const SharefmlBossRow& row) {
  const p_share_boss_info* boss = guardians_.getListInforByFbId(row.fb_id);
  const int status = boss ? boss->status : int{FlmShouHuShenModel::locked};
  ui::Form card(cell, "FlmShouHuShenCard");
  card.box("box", {228, 476}, "#common/middleBj.png");
  card.label("name", GameUtil::getMonsterName(row.boss_id), {.size = 22, .color = ui::color::orange4});
  card.add("portrait", FlmShouHuShenViews::newPortrait(row, boss));
  if (status == FlmShouHuShenModel::open) {
    card.picture("portrait", "#quanMingBoss/24.png");
    card.label("status", "挑战中", {.size = 22, .color = ui::color::orange});
  } else if (status == FlmShouHuShenModel::cleared) {
    card.label("status", "已通关", {.size = 22, .color = ui::color::green});
  } else {
    card.label("status", "未开启", {.size = 22, .color = ui::color::red});
  }
  // Marks an open boss with challenges left as well as a cleared one whose reward can be claimed.
  if (guardians_.isNoticeByFbId(row.fb_id)) card.add("redPoint", ui::newRedPoint());
}

// A cleared boss gets the stamp and an open one the health bar; everything else is greyed,
// including a boss without a record. An open boss also ends up grey if its monster row is missing
// or has no health, since no share could be worked out.
Own<Node> FlmShouHuShenViews::newPortrait(const SharefmlBossRow& row, const p_share_boss_info* boss) {
  auto picture = ui::newSpr(fmt::format("#quanMingBoss/{}.png", row.icon_name));
  const MonsterVoRow* monster = gameconfig::monsterVO[row.boss_id];
  const auto figure = ui::createMonsterAnimation(row.boss_id, *picture, ui::pointIn(*picture, {0.5f, 0.22f}));
  if (boss && boss->status == FlmShouHuShenModel::cleared) {
    ui::addChildEx(*picture, ui::newSpr("#quanMingBoss/28.png"), {0.5f, 0.25f});
  } else if (boss && boss->status == FlmShouHuShenModel::open && monster && monster->hp > 0) {
    // 333 of 1000 health gives 33.3. The clamp keeps the bar within its range if the record and
    // the table disagree.
    const double percent = std::clamp(100.0 * boss->hp / static_cast<double>(monster->hp), 0.0, 100.0);
    const auto bar =
        ui::addChildEx(*picture, ui::newValueBar(percent, 100, {.size = {180, 22}}), {0.5f, 0}, {0, 26});
    // Rounded up, so 33.3 reads 34%. At 1 percent or less the label is left empty.
    bar->setString(percent > 1 ? fmt::format("{}%", std::ceil(percent)) : "");
    // Placed at the end of the filled part: at 25 percent it sits a quarter of the way along. A
    // full bar has none.
    if (percent < 100)
      ui::addChildEx(bar, ui::newSpr("#common/jdtw.png"), {static_cast<float>(percent / 100), 0.5f});
  } else {
    picture->setGreyed(true);
    figure->setGray(true);
  }
  return picture;
}

FlmShouHuShenFbInforView::FlmShouHuShenFbInforView(const SharefmlBossRow& row, int endTime)
    : MapPanel("FlmShouHuShenFbInforView", GameUtil::getMonsterName(row.boss_id), {270, 240}) {
  form_.richLine("goal", "完成条件：击杀" + FamilyUi::red("怪物0/1"));
  form_.line("rewardCaption", "奖励预览：");
  // The panel previews the reward for taking part, not the pass reward.
  form_.add("rewards", newSmallRewardRow(goodsOf(GameUtil::parseReward(row.enter_reward))));
  form_.picture("line", "#common/titleLine.png");
  const auto time = form_.line("time", "", {.size = 18, .color = ui::color::red});
  form_.button("quitBtn", ui::newBlueButtonSmall("退出"),
               [this] { Instances::askToLeave(*this, BossController::m_copy_quit_tos); });
  // end is a point in server time, not a duration. The label takes it as it is, while the large
  // countdown needs the seconds left: 1030 at server time 1000 counts from 30. If the end has
  // already passed, only the label is set.
  const auto countDown = [this, time](std::int64_t end) {
    ui::countDownTo(*time, end, {.before = "剩余时间："});
    if (end > GameGlobal.serverTime)
      FBCountDownModel::showCountDown(
          *this, {.totalNum = static_cast<int>(end - GameGlobal.serverTime), .offsetY = 200});
  };
  countDown(endTime);
  // The map closes soon after the guardian's defeat.
  listen(EventType::UPDATE_SPARE_TIME,
         [countDown](const m_map_option_toc& push) { countDown(push.countdown); });
}
