// The instance that gives a mount: its entry window and, dormant, its advertisement and its side panel.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_entry_view.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/value_line.h"

namespace {

// Shows the mount instance in three places: a window to enter it, a window that advertises it, and
// a side panel while the player is inside. Both windows get their rewards from the same helper, so
// they show the same goods. The entry window only sends a request; the panel is built later, when
// COPY_ENTERED reports this map, and counts kills from the numbers in that message. MountInstance
// ties the views to their events and keeps hold of the current panel.
constexpr int mountMap = 640010, mountNpc = 10000260, mountActivity = 75;

std::vector<GoodsPtr> advertisedMountRewards() {
  const auto* row = gameconfig::activity[mountActivity];
  return Instances::goodsOfIds(row ? row->rewardsId : "", true);
}

// Everything is read once in the constructor. Nothing here listens for changes, so the entries and
// colours are those of the moment of opening.
struct JiPingZuoJiFBView : InstanceEntryView {
  JiPingZuoJiFBView() : InstanceEntryView({"#dungeon/title11.png", "#dungeon/bgMount.png"}) {
    const auto* map = gameconfig::mapServerVO[mountMap];
    const auto* row = gameconfig::everyDayFBVO[mountMap];
    // Without both table rows the window stays up with just its title and background, as every
    // line below reads one of them.
    if (!map || !row) return;
    const int entries = DungeonModel::getInstance().getFBRemainNumByMapId(mountMap);
    // Both conditions share one line, so it counts as met only if the level suffices and
    // checkLimitOpenDay, which is true while the opening day still bars entry, is false.
    addLine("进入条件：", fmt::format("开服第{}天后，{}级开启", row->opendays, map->enter_min_level),
            ui::greenOrRed(myRole.level >= map->enter_min_level && !DungeonModel::checkLimitOpenDay(*row)));
    addLine("进入消耗：", "无");
    addLine("剩余次数：", entries, ui::greenOrRed(entries > 0));
    // The countdown is in seconds and the division drops the rest: 1800 and 1830 both show 30
    // minutes.
    addLine("时间限制：", fmt::format("{}分钟", map->countdown / 60));
    addRichLine("副本说明：", Markup::of(std::string(row->desc)));
    showRewards(advertisedMountRewards());
    // With no entries left a picture takes the place of the button, and the early return keeps the
    // request out of reach.
    if (entries <= 0) {
      addToButtons(ui::newSpr("#dungeon/finish.png"));
      return;
    }
    // The window closes without waiting for an answer. A successful entry shows itself through
    // COPY_ENTERED.
    addButton("进入地图", [this] {
      DungeonController::requestEnterFB(mountMap);
      onCloseClickedHandler();
    });
  }
};

class JiPingZuoJiTipsView : public ui::BasePanel {
 public:
  JiPingZuoJiTipsView()
      : BasePanel({.style = ui::PanelStyle::plain,
                   .size = {881, 523},
                   .bgImg = "#dungeon/jiping_bg.png",
                   .closeButton = false}) {
    ui::addDimming(*this);
    // The base panel is told to make no close button, so this one has to call the close handler
    // itself.
    form_.add("closeBtn", ui::asCloseButton(ui::newCustomButton({"#dungeon/jiping_1.png"})))->onClick([this] {
      onCloseClickedHandler();
    });
    form_.centred("rewards", newRewardRow(advertisedMountRewards(), {.width = 380}));
    form_.add("stage", ui::newSpr("#common/stage.png"));
    AnimationManager::showEffect("5040001_1", "5040001_1", *this, form_["mount"]);
    form_.add("goBtn", ui::newRed3Button("前往挑战"))->onClick([this] {
      onCloseClickedHandler();
      GameUtil::carryToNpcAndOpen(mountNpc);
    });
    // An unset isMerge counts as not merged. The clock is added while the day count is below 3,
    // and otherwise fields_ stays empty and no timer runs.
    if (GameUtil::getFewDaysAfterOpenServer() < 3 && !GameGlobal.isMerge.value_or(false)) addCountDown();
  }

 private:
  void addCountDown() {
    form_.add("slogan", ui::newSpr("#dungeon/jiping_2.png"));
    form_.add("timeCaption", ui::newSpr("#dungeon/jiping_3.png"));
    const auto clock = form_.add("clock", make<ui::AutoCenterPanel>(4));
    // The address comparison leaves out the separator before the first field, which gives three
    // numbers with two separators between them.
    for (auto& field : fields_) {
      if (&field != fields_.data()) clock->addNode(ui::newSpr("#dungeon/diandian.png"));
      auto digits = ui::newLabelAtlas("00", "number/jipingzuojinum.png", {17, 23});
      // The reference must be taken before the label is moved into the clock, which owns it from
      // then on.
      field = refTo(*digits);
      clock->addNode(std::move(digits));
    }
    // Filled in at once so that the placeholder zeros do not stand until the first tick.
    showTimeLeft();
    every(1, [this] { showTimeLeft(); });
  }

  /// Until the end of the server's second day.
  void showTimeLeft() {
    DateUtil::Date end = DateUtil::getDate(GameGlobal.openedTime);
    // Only the date of the opening counts, not its hour: a server opened on the 5th at 10:00 has
    // its end on the 6th at 23:59:59.
    end = {end.year, end.month, end.day + 1, 23, 59, 59};
    // Clamped at zero, so the clock stops at 00:00:00 instead of showing negative numbers.
    const auto left = std::max<std::int64_t>(0, DateUtil::getSecondsByDate(end) - GameGlobal.serverTime);
    // Hours are not reduced to days and may exceed 23: 136799 seconds give 37, 59 and 59.
    fields_[0]->setString(GameUtil::dealZero(left / 3600));
    fields_[1]->setString(GameUtil::dealZero(left / 60 % 60));
    fields_[2]->setString(GameUtil::dealZero(left % 60));
  }

  ui::Form form_{*this, "JiPingZuoJiTipsView"};
  // Hours, minutes and seconds, in this order. Set by addCountDown and read by showTimeLeft, which
  // must not run before it.
  std::array<Ref<engine::AtlasLabel>, 3> fields_;
};

class JiPingZuoJiFBInforView : public BossBaseView {
 public:
  JiPingZuoJiFBInforView(const EveryDayFbVoRow& row, const m_copy_enter_toc& entry)
      : BossBaseView({.size = {280, 310}, .exit = [this] { Instances::askToLeave(*this); }}) {
    setMapId(row.mapId);
    // Only the first goal is followed. Without one the kill line stays empty and the listener
    // below ignores every kill.
    if (const auto goals = monsterGoalsOf(entry); !goals.empty()) goal_ = goals.front();
    // killText reads goal_, so the goal has to be set before this line.
    killLine_ = content()->addNode(ui::newHtmlLabel(killText(), {.size = 18}));
    content()->addNode(ui::newLabel("奖励：", {.size = 18}));
    // The contents of the award item, taken as a gift, come first. If that gives nothing, the
    // goods named in the row's award_item are shown instead.
    auto gift = goodsOf(GameUtil::getGiftItem(Instances::awardItemOf(row)));
    if (gift.empty()) gift = Instances::goodsOfIds(row.award_item);
    // Marked as bound before the row is built from them.
    for (const GoodsPtr& goods : gift) goods->bind = true;
    content()->addNode(newRewardRow(gift, {.step = 82, .width = 248}));
    content()->addNode(ui::newLabel("通关后邮件发放奖励", {.size = 18, .color = ui::color::red}));
    // The message carries a remaining time, while the panel wants a point in server time. A
    // negative remainder counts as already over.
    setEndTime(GameGlobal.serverTime + std::max(0, entry.remain_time));
    followSpareTime();

    listen(EventType::COPY_MONSTER_KILLED, [this](int type) {
      // A goal with monster type 0 accepts a kill of any type.
      if (!goal_ || (goal_->monsterType != type && goal_->monsterType != 0)) return;
      // Counted here from the dieNum that came with the entry message, without asking the server
      // again.
      ++goal_->dieNum;
      killLine_->setString(killText());
    });
  }

 private:
  Markup killText() const {
    if (!goal_) return {};
    return HtmlUtil::fontTable({{"击杀", ui::color::white},
                                {GameUtil::getMonsterName(goal_->monsterType), ui::color::blue},
                                {fmt::format("（{}/{}）", goal_->dieNum, goal_->totalNum), ui::color::red}},
                               18);
  }

  std::optional<MonsterGoal> goal_;
  Ref<ui::HtmlLabel> killLine_;
};

struct MountInstance : Feature {
  void init() override {
    window<JiPingZuoJiFBView>(EventType::OPEN_CLOSE_JIPINGZUOJIFB_VIEW,
                              {.sheets = {"allPlist/dungeon.plist"}});
    window<JiPingZuoJiTipsView>(EventType::OPEN_CLOSE_JIPINGZUOJITIPS_VIEW,
                                {.sheets = {"allPlist/dungeon.plist"}, .dormant = true});
    // The entry window is registered in any case. While dormant features are asleep, entering the
    // map brings up no side panel.
    if (!Dormant::awake) return;
    listen(EventType::COPY_ENTERED, [this](const m_copy_enter_toc& entry) {
      // The event tells of other instances too.
      if (entry.map_id != mountMap) return;
      // Entering again while a panel is still up would otherwise leave two of them on the screen.
      ui::removeSelf(panel_);
      panel_ = ui::showSidePanel(make<JiPingZuoJiFBInforView>(gameconfig::everyDayFBVO.at(mountMap), entry));
    });
  }
  Ref<> panel_;
};
const FeatureOf<MountInstance> mountInstance{"dungeon"};

}  // namespace
