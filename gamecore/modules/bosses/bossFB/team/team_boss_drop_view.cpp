// The roll for a boss's drops: the player throws the dice for one item after another, or gives it up.
#include <deque>

#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/popups.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_events.h"
#include "gamecore/modules/bosses/boss_widgets.h"

namespace {

// Works through the rolled items as a queue whose first item is on show. DropRollController
// removes items without a row and opens the window; the view sends the player's choice, and
// TEAM_BOSS_ROLL_FINISHED brings back the id of an item that is settled. That item leaves the
// queue and the next one is shown, or the window closes when none is left. A tick each second runs
// the bar down and, once the time is up, asks whether to give up.
enum RollChoice { rollDice = 1, giveUpRoll = 2 };

class TeamBossDropView : public ui::BasePanel, public LastingView {
 public:
  explicit TeamBossDropView(const OpenClose& how)
      : BasePanel(
            {.style = ui::PanelStyle::plain, .size = {380, 170}, .bgImg = "#teamBossDrop/panelBg.png"}) {
    form_.centred("dice", ui::newCustomButton({"#teamBossDrop/dice.png"}))->onClick([this] {
      choose(rollDice);
    });
    form_.centred("bar", ui::newSpr("#teamBossDrop/progressBg.png"));
    bar_ = form_.centred("bar", ui::newProgress("#teamBossDrop/progress.png"));
    listen(EventType::TEAM_BOSS_ROLL_FINISHED, [this](int id) { onOneRollFinish(id); });
    every(1, [this] { tick(); });
    // Comes last, because showItem() needs the bar to exist.
    reopen(how);
  }

  // Guards the opening of the window and is asked again in reopen(), where a roll without items
  // closes a window that is already open.
  static bool hasItems(const OpenClose& how) {
    const auto* roll = how.get<m_team_boss_roll_info_toc>();
    return roll && !roll->roll_info.empty();
  }

  void reopen(const OpenClose& how) {
    if (!hasItems(how)) return close();
    const auto& roll = *how.get<m_team_boss_roll_info_toc>();
    endTime_ = roll.end_time;
    items_.assign(roll.roll_info.begin(), roll.roll_info.end());
    showItem();
  }

  /// Beside the middle, where the offer to wear a piece that was just won would cover the dice.
  void onEnter() override {
    BasePanel::onEnter();
    ui::setOffset(*this, {-90, 60});
  }

  // The player's close button only asks; the window goes on to the next item after a yes.
  void onCloseClickedHandler() override { askToGiveUp(); }

 private:
  static constexpr int secondsForItem = 30;

  // Calls the base directly, since the override above would ask instead of closing.
  void close() { BasePanel::onCloseClickedHandler(); }
  // Needs an item in the queue, as it takes the id from the first one. A throw leaves that item on
  // show until its result arrives.
  void choose(RollChoice choice) const {
    ProtoManager::send(m_team_boss_roll_tos{items_.front().id, choice});
  }

  void showItem() {
    ui::removeSelf(question_);  // it was about the item before
    if (items_.empty()) return close();
    secondsLeft_ = secondsForItem;
    // A movement still running would otherwise pull the bar down from its fresh 100.
    bar_->stopAllActions();
    bar_->setPercentage(100);
    const ui::Form form = form_.renew(item_);
    const int type = items_.front().typeid_;
    form.centred("item", newRewardRow({BossWidgets::goodsOfType(type)}));
    form.centred("name", ui::newLabel(GameUtil::getItemName(type), {.color = ui::color::purple}));
  }

  void tick() {
    if (GameGlobal.serverTime >= endTime_) return close();
    // The question would cover another.
    if (secondsLeft_ == -1 && !question_ && !ui::isScreenFree(this)) return;
    // The first tick takes 30 to 29 and moves the bar to about 96.7 within a second. At 0 the bar
    // runs empty, and at -1 it has nothing left to move. The test above holds the count at -1
    // while something else covers the screen.
    if (--secondsLeft_ >= 0) bar_->moveTo(100.0f * static_cast<float>(secondsLeft_) / secondsForItem, 1);
    // Tests for exactly -2, because the count keeps falling: a player who cancels is not asked by
    // the clock again for this item.
    if (secondsLeft_ == -2) askToGiveUp();
  }

  void askToGiveUp() {
    if (question_) return;
    const auto giveUp = [this] {
      choose(giveUpRoll);
      // Moves on at once without waiting for the reply. The choice has to be sent first, while the
      // item is still at the front.
      onOneRollFinish(items_.front().id);
    };
    question_ =
        ui::createAlertView(*this, {.desc = "是否放弃本次摇色子?", .btns = {{"取消"}, {"确定", giveUp}}});
  }

  void onOneRollFinish(int id) {
    const auto finished = std::ranges::find(items_, id, &p_roll_info::id);
    // An id that is not in the queue, such as that of an item already given up, erases nothing;
    // erase() must not get the end iterator.
    if (finished != items_.end()) items_.erase(finished);
    showItem();
  }

  std::deque<p_roll_info> items_;  // the first is the one that is shown
  int endTime_ = 0, secondsLeft_ = 0;
  ui::Form form_{*this, "TeamBossDropView"};
  Ref<ui::ProgressBar> bar_;
  Ref<> item_, question_;
};

struct DropRollController : Feature {
  void init() override {
    window<TeamBossDropView>(
        EventType::OPEN_CLOSE_TEAM_BOSS_DROP_VIEW,
        {.sheets = {"allPlist/teamBossDrop.plist"}, .mayOpen = TeamBossDropView::hasItems});
    on<m_team_boss_roll_info_toc>([](m_team_boss_roll_info_toc roll) {
      // Done before the window opens, since the view looks up a name and goods for each item. If
      // nothing remains, hasItems() keeps the window shut.
      std::erase_if(roll.roll_info, [](const p_roll_info& item) {
        if (!gameconfig::itemVO[item.typeid_]) Log::warn("bossFB", "rolled item {} has no row", item.typeid_);
        return !gameconfig::itemVO[item.typeid_];
      });
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_BOSS_DROP_VIEW, {.data = roll});
    });
    on<m_team_boss_roll_toc>([](const m_team_boss_roll_toc& reply) {
      // Giving up is settled by this reply, while a throw is settled only by the finish message
      // below.
      if (reply.type != giveUpRoll) return;
      ui::showTip("你放弃了摇骰子机会");
      Dispatcher::dispatchEvent(EventType::TEAM_BOSS_ROLL_FINISHED, reply.id);
    });
    on<m_team_boss_roll_finish_toc>(
        [](auto& finish) { Dispatcher::dispatchEvent(EventType::TEAM_BOSS_ROLL_FINISHED, finish.id); });
  }
};
const FeatureOf<DropRollController> dropRollController{"bossFB"};

}  // namespace
