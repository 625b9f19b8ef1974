// The panel inside the temple. It stays from section to section, and can move on by itself.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/instances/dungeon/temple/temple_texts.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/ui/ui.h"

namespace {

// Bounds only the sum of experience. Whether another section follows is decided by nextSection(),
// from the table.
constexpr int lastSection = 12;

/// Null outside the temple.
const ShendianRow* currentSection() { return gameconfig::shendian[GameGlobal.map.mapId]; }

/// For the boss of the player's class and for clearing the section.
std::int64_t experienceOf(const ShendianRow& section) {
  // The cell is picked by the player's class, and its first number is the boss's type id. With an
  // empty cell or an unknown id only reward_exp counts.
  const auto boss = gameconfig::numbers(section.monster[myRole.category]);
  const auto* monster = boss.empty() ? nullptr : gameconfig::monsterVO[static_cast<int>(boss[0])];
  return section.reward_exp + (monster ? monster->exp : 0);
}

// One panel serves the whole run, and the section is looked up from the current map whenever it is
// needed. beginSection() resets the state on a map change, setMonsterInfor() reports the boss, and
// setCleared() is the one place that changes cleared_ along with the counts and the next button.
// tick() then runs once a second and acts on that state.
class ShenDianFBInforView : public ui::SidePanel {
 public:
  ShenDianFBInforView() : SidePanel({.size = {290, 300}}) {
    const auto left = anchored(0, 0.5f);
    time_ = form_.in(layer()).add("time", ui::newLabel("剩余时间：00:00:00", {.size = 18}), left);
    goal_ = form_.in(layer()).add("goal", ui::newHtmlLabel("", {.size = 18}), left);
    rewards_ =
        form_.in(layer()).add("rewards", ui::newHtmlLabel("", {.size = 18, .lineGap = 3}), anchored(0, 1));
    form_.in(layer()).add(
        "hint", ui::newLabel("击杀boss后自动领取本层奖励", {.size = 17, .color = ui::color::red}), left);
    form_.in(layer()).add("quitBtn", ui::newRedSmallButton("退 出"))->onClick([this] {
      Instances::askToLeave(*this, quit);
    });
    nextBtn_ = form_.in(layer()).add("nextBtn", ui::newBlueButton("下一关"));
    autoBtn_ = form_.in(layer()).add("autoBtn", ui::newCustomButton({"#common/autoFight.png"}));
    // Has to follow the creation of the labels and of nextBtn_, since it writes to them straight
    // away.
    beginSection();

    nextBtn_->onClick([this] { nextClicked(); });
    autoBtn_->onClick([this] { switchAuto(); });
    every(1, [this] { tick(); });
    listen(EventType::UPDATE_SPARE_TIME, [this] { showTime(); });
    // A change to another section reuses the panel; a map outside the temple removes it.
    listen(EventType::CHANGED_MAP_A, [this] { currentSection() ? beginSection() : removeFromParent(); });
    // After a login the missions come last.
    listen(EventType::MISSION_LIST_UPDATE, [this](MissionListChange) { endFreeRun(); });
  }

  void setMonsterInfor(const p_map_monster_statistic& boss) {
    const bool cleared = boss.cur_num == 0;
    // Shows the killed, not the living: max_num 1 and cur_num 0 give 1/1. The lower bound keeps
    // the number from going negative when more are alive than max_num says.
    const std::string count = fmt::format("{}({}/{})", boss.monster_name,
                                          std::max(0, boss.max_num - boss.cur_num), int(boss.max_num));
    goal_->setString("击杀"_markup + HtmlUtil::font(count, cleared ? "#23e342" : "#ff0000", 18));
    // Only a change may pass, because setCleared() restarts both counts and the unlocking. A
    // repeated report of the same state would otherwise put the ten seconds back to the start.
    if (cleared != cleared_) setCleared(cleared);
    // Comes after setCleared(), since isOver() reads cleared_.
    if (isOver()) Instances::endRun();
    endFreeRun();
  }

 private:
  static void quit() { Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_QUIT); }
  static std::int64_t remaining() {
    // The stored countdown is a moment in server time, not a duration: 1060 at server time 1000
    // leaves 60 seconds.
    return BossModel::getInstance().getSpareTime().countdown - GameGlobal.serverTime;
  }

  static const ShendianRow* nextSection() {
    const ShendianRow* now = currentSection();
    return now ? DungeonModel::getShenDianData(now->hard_lv, now->section_id + 1) : nullptr;
  }
  // nextSection() is also null outside the temple, so the current section is tested to tell the
  // last section from no section.
  bool isOver() const { return cleared_ && currentSection() && !nextSection(); }
  static void enterNext() {
    if (const auto* next = nextSection())
      Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_ENTER, next->map);
  }

  /// The mission may be finished after the first section, but the whole run has cost nothing.
  void endFreeRun() {
    // The flag is only ever raised. Once the mission has pointed at one of the maps, the run stays
    // free for this panel, even when the mission later points elsewhere.
    isFree_ |= MissionModel::getInstance().isSentTo(GameGlobal.map.mapId);
    if (isFree_) Instances::endRun();
  }

  void beginSection() {
    // Done before the test for a section, so that the next button is locked and a running unlock
    // timer stopped in either case.
    setCleared(false);
    showTime();
    const ShendianRow* section = currentSection();
    if (!section) return;
    setTitle(GameUtil::getMapName(section->map));
    std::int64_t total = 0;
    // Adds up the sections of the same difficulty, the current one included, and skips those
    // without a row. Twelve sections of 150 each would show 1800.
    for (int i = 1; i <= lastSection; ++i)
      if (const auto* one = DungeonModel::getShenDianData(section->hard_lv, i)) total += experienceOf(*one);
    rewards_->setString(markup("奖励：{}<br/>本关经验：{}<br/>通关总经验：{}",
                               templeItemText(Instances::EntryCost::of(section->reward_item), ui::color::red),
                               HtmlUtil::font(experienceOf(*section), ui::color::green, 18),
                               HtmlUtil::font(total, ui::color::green, 18)));
  }

  void setCleared(bool cleared) {
    cleared_ = cleared;
    autoNext_ = 10;
    leftFubenTime_ = 30;
    nextBtn_->setGrey(true);
    SystemGuideModule::removeGuideOnViewChild(*nextBtn_);
    // A timer left over from the previous section would unlock the button in the new one. The
    // exchange leaves 0 behind, so the same id is not stopped twice.
    stopTimer(std::exchange(unlocking_, 0));
    // In the last section the button stays grey, as there is nowhere to go on to.
    if (!cleared || !nextSection()) return;
    unlocking_ = after(1.5f, [this] {
      nextBtn_->setGrey(false);
      SystemGuideModule::addGuideOnViewChild(
          *nextBtn_, {.text = "前往下一关", .dir = 1, .offset = {0, -20}, .levelCheck = false});
    });
  }

  void nextClicked() {
    // The first click sets the flag and passes; further clicks within two seconds are dropped, so
    // a double click sends one request.
    if (std::exchange(justClicked_, true)) return;
    after(2, [this] { justClicked_ = false; });
    enterNext();
  }

  void switchAuto() {
    // Switching is reserved for holders of a month card; others are led to the recharge window and
    // auto_ stays as it was.
    if (myRole.yueka_vip < 1)
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 4});
    auto_ = !auto_;
    // Starts the count afresh, so that switching on long after the boss fell still gives the full
    // ten seconds.
    autoNext_ = 10;
    autoBtn_->changeBtnImg({auto_ ? "#common/notAutoFight.png" : "#common/autoFight.png"});
  }

  void showTime() { time_->setString("剩余时间：" + GameUtil::getFormatTimes2(remaining())); }

  void tick() {
    const auto notice = [](std::int64_t seconds, const char* what) {
      NotifyOnScreen::add(fmt::format("{}{}", seconds, what), {.seconds = 1.5f});
    };
    showTime();
    const std::int64_t left = remaining();
    // Once the time is up neither count moves, and no further request to quit or to go on is sent
    // from here.
    if (left <= 0) return;
    // Each of the two counts acts once, when it reaches 0.
    if (isOver()) {
      Dispatcher::dispatchEvent(EventType::SHOW_GUIDE_TIP_LEAVE);
      // Shows whichever end comes first: with 30 on the count but 12 seconds left in the instance,
      // it says 12.
      if (leftFubenTime_ > 0) notice(std::min<std::int64_t>(leftFubenTime_, left), "秒后退出副本");
      // The count is compared before it is lowered. Thirty ticks announce 30 down to 1, the next
      // one finds 0 and quits, and the value falls to -1, where it no longer matches.
      if (leftFubenTime_-- == 0) quit();
      return;
    }
    if (left <= 30) notice(left, "秒后退出副本");
    if (!auto_ || !cleared_) return;
    if (autoNext_ > 0) notice(autoNext_, "秒后进入下一关");
    // Works like the exit count: ten notices, then the entry on the eleventh tick. Below zero it
    // stays quiet until setCleared() or switchAuto() sets it to 10 again.
    if (autoNext_-- == 0) enterNext();
  }

  ui::Form form_{*this, "ShenDianFBInforView"};
  Ref<Label> time_;
  Ref<ui::HtmlLabel> goal_, rewards_;
  Ref<ui::Button> nextBtn_, autoBtn_;
  TimerId unlocking_ = 0;
  bool isFree_ = false, cleared_ = false, auto_ = false, justClicked_ = false;
  int autoNext_ = 0, leftFubenTime_ = 0;  // seconds until the next section, and until the exit
};

// Creates the panel when the boss list arrives or when the player comes onto a temple map,
// whichever is first. The other event then finds the panel in place.
struct TemplePanel : Feature {
  void init() override {
    on<m_common_fb_boss_list_toc>([this](const m_common_fb_boss_list_toc& reply) {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENDIAN_FB_VIEW, {.tag = OpenClose::close});
      showPanel();
      // Only the first entry is read. showPanel() has to run before it, as it fills panel_.
      if (!reply.monster_statistic.empty()) panel_->setMonsterInfor(reply.monster_statistic.front());
    });
    // Also without the list, for its way out.
    listen(EventType::CHANGED_MAP, [this] {
      if (currentSection()) showPanel();
    });
  }

  void showPanel() {
    if (panel_) return;
    auto made = make<ShenDianFBInforView>();
    // The reference is taken before the move, because made owns nothing afterwards.
    panel_ = refTo(*made);
    ui::showSidePanel(std::move(made));
  }

  Ref<ShenDianFBInforView> panel_;
};
const FeatureOf<TemplePanel> templePanel{"dungeon"};

}  // namespace
