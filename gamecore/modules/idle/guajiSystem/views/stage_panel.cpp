/*
 * Shows the current stage and the energy gained by kills, and starts the fight with the stage boss
 * by hand or automatically. Changes in GuaJiSystemModel reach the panel through its listeners;
 * full energy leads to goKillBoss, which checks the obstacles, explains one if needed, and
 * otherwise sends the start request, after a countdown when automatic advance is on. The panel
 * hides while the boss is fought and returns on an idle map. It also publishes its buttons in
 * stageButtons, so their state there must be renewed whenever they change. showStageLayer builds
 * it all.
 */
#include "gamecore/modules/idle/guajiSystem/views/stage_panel.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/shenqi_vo2.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"
#include "gamecore/modules/idle/guajiSystem/guan_qia_reward_model.h"
#include "gamecore/modules/idle/guajiSystem/views/stage_popups.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/util/strings.h"

namespace {

constexpr int kStageIconGate = 62, kAutoAdvanceGate = 63;  // rows of systemOpenLevel

// A gate without a row counts as open. Reaching the round itself is enough: a gate at 10 opens in
// round 10.
bool isStageReached(int gate) {
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel[gate];
  return !row || row->round <= GuaJiSystemModel::getInstance().getRound();
}

/// What keeps the player from the boss, in the order of checking.
enum class Obstacle { none, level, grade, artifact, bag, attack };

// The number belongs to the map the player is on now. A map without a row asks for no free cells.
int bagCellsNeeded() {
  const MapServerVoRow* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  return map ? map->bag_num : 0;
}

// Returns the first obstacle found, so a player lacking both level and bag space hears of the
// level only. Without a boss row the first three checks are skipped, but bag and attack are still
// tested. Meeting a requirement exactly is enough.
Obstacle obstacleTo(const HangCheckpointRow* boss) {
  if (boss && myRole.level < boss->level) return Obstacle::level;
  if (boss && myRole.grade < boss->grade) return Obstacle::grade;
  if (boss && boss->shenqi_id != 0 && !ShenQi2Model::getInstance().isJiHuoShenQi(boss->shenqi_id))
    return Obstacle::artifact;
  if (BagModel::getInstance().getRemainingSpace() < bagCellsNeeded()) return Obstacle::bag;
  const bool strongEnough = GameUtil::getMyMaxAttack() >= GuaJiSystemModel::getInstance().getRoundMinAttack();
  return strongEnough ? Obstacle::none : Obstacle::attack;
}

// No obstacle gives empty text, by which showObstacle knows to hide its strip. For the bag the
// number is the space required, not the shortage: with 7 cells free where 10 are needed it says
// 10.
Markup reasonOf(Obstacle obstacle, const HangCheckpointRow* boss) {
  switch (obstacle) {
    case Obstacle::level:
      return fillText("等级不足%d级，不能进入该地图", boss->level);
    case Obstacle::grade:
      return fillText("转生等级未到达%s转", boss->grade);
    case Obstacle::artifact: {
      const ShenqiVo2Row* artifact = gameconfig::shenqiVO2[boss->shenqi_id];
      return fillText("需要激活神器【%s】才能继续挑战", artifact ? artifact->name : "");
    }
    case Obstacle::bag:
      return fillText("背包空间不足%d，请先清理背包！", bagCellsNeeded());
    case Obstacle::attack:
      return fillText("三角色总攻击不足%d", boss->maxAttack);
    default:
      return {};
  }
}

void pointAtArtifact() {
  // The main screen may have no such icon, and an icon that already has a tip gets no second one.
  // updateRoundInfo also looks for this tip and then holds back its own.
  if (const Ref<> icon = MainScreen::getShenqiIconBg(); icon && !ui::hasGuideTip(*icon))
    ui::newGuideTip(*icon, {.type = GuideSide::below});
}

void explainObstacle(Obstacle obstacle, const HangCheckpointRow* boss, bool asked) {
  const Markup why = reasonOf(obstacle, boss);
  const auto refuse = [&why] { ui::showTip3(why, {.color = ui::color::red, .seconds = 2.5f}); };
  // Holds copies, because a queued window may ask long after this call has ended. It lets the
  // window open only if the player is still on an idle map with the same obstacle. The refusal
  // above borrows the text and is used only within the call.
  const auto isStillSo = [=] { return GameUtil::isGuaJiMap() && obstacleTo(boss) == obstacle; };
  // A player who pressed a button gets the window at once; automatic advance queues it until
  // nothing else is in the way.
  const auto open = [=](WindowEvent& window) {
    asked ? Dispatcher::dispatchEvent(window) : ui::openWhenFree(window, {}, {.applies = isStillSo});
  };
  switch (obstacle) {
    case Obstacle::none:
      return;
    case Obstacle::level:
    case Obstacle::grade:
      return refuse();
    case Obstacle::artifact:
      ui::showTip(why);
      return pointAtArtifact();
    case Obstacle::bag:
      open(EventType::BAG_RONGLIAN);
      return refuse();
    case Obstacle::attack:
      return open(EventType::OPEN_CLOSE_CHECKPOINT_TIP_VIEW);
  }
}

void setGuidingToAutoAdvance(bool on) {
  // The flag is set before the event goes out, so listeners that read it see the new value.
  PlayerGuideModule::getInstance().isAutoChuangGuanGuiding = on;
  Dispatcher::dispatchEvent(EventType::UPDATE_AUTO_FIGHT_CHUANG_GUAN_GUIDE);
}

/// The stage, its energy, and the ways to its boss.
class MainUIGuajiInfoPanel : public ui::BaseLayer {
 public:
  MainUIGuajiInfoPanel() {
    // A new panel starts with automatic advance off. This precedes the watcher because
    // followAutoAdvance uses widgets that addWidgets has yet to make.
    model_.setOpenAutoFb(false);
    addWidgets();
    icon_->onClick([this] { goKillBoss(true); });
    autoBtn_->onClick([this] {
      model_.setOpenAutoFb(!model_.getIsOpenAutoFb());
      // Forgets what was explained, so automatic advance reports its obstacle afresh after each
      // switch. With full energy it tries at once instead of waiting for the next update.
      explained_ = Obstacle::none;
      if (model_.getIsOpenAutoFb() && model_.isEnergyFull()) goKillBoss(true);
      ui::removeGuideTip(*icon_);
    });
    listen(EventType::CHALLENGE_STAGE_BOSS, [this] { goKillBoss(true); });
    keep(model_.isOpenAutoFb.watch([this] { followAutoAdvance(); }));
    keep(model_.update_round_info.listen([this] { updateRoundInfo(); }));
    keep(model_.start_fight_boss.listen([this] { onFightBoss(); }));
    keep(model_.guaji_map_enter.listen([this] { showFarming(); }));
    keep(model_.on_monster_dead.listen([this](Vec2 place) { flyStar(place); }));
    // A countdown belongs to the map it began on and ends with any change of map. The boss panel
    // survives the move onto a boss map, where it is needed.
    listen(EventType::CHANGED_MAP_A, [this] {
      ui::removeSelf(countdown_);
      if (!GameUtil::isGuanQiaMap()) ui::removeSelf(bossPanel_);
      setVisible(GameUtil::isGuaJiMap());
    });

    showFarming();
    if (GameUtil::isGuaJiMap() && isStageReached(kAutoAdvanceGate) && model_.isAutoFightRound()) {
      setGuidingToAutoAdvance(true);
      ui::newGuideTip(*autoBtn_, {.touchType = GuideTouch::onTarget,
                                  .type = GuideSide::left,
                                  .clickHandler = [] { setGuidingToAutoAdvance(false); }});
    }
    // Comes last: it needs the visibility set by showFarming, and the guide on autoBtn_ just above
    // keeps it from adding another on the boss icon.
    updateRoundInfo();
  }

  void onExit() override {
    ui::removeSelf(bossPanel_);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CHECKPOINT_TIP_VIEW, {.tag = OpenClose::close});
    // The flag lives in the guide module and would outlast this panel, so it is cleared here if
    // the guide was never followed.
    if (PlayerGuideModule::getInstance().isAutoChuangGuanGuiding) setGuidingToAutoAdvance(false);
    BaseLayer::onExit();
  }

 private:
  void addWidgets() {
    const At middle = anchored(0.5f, 0.5f);
    form_.add("stage", ui::new9Spr("#common/gk_title_bg.png", {240, 34}), middle);
    label_ = form_.add("stage", ui::newHtmlLabel("", {.size = 17}), middle);
    fire_ = AnimationManager::showEffect("guanqia", "fire", *this, form_["fightBossBtn"]);
    icon_ = form_.add("fightBossBtn", ui::newCustomButton({"#common/gk_1.png"}));
    bar_ = form_.add("energy",
                     ui::newProgress("#common/gk_progress.png", {.background = "#common/gk_progress_bg.png"}),
                     middle);
    barLight_ = AnimationManager::showEffect("guanqia_progress", "guanqia_progress", *this, form_["energy"]);
    autoBtn_ =
        form_.add("autoFightBossBtn", ui::newCustomButton({"#common/gk_btn.png"}, "自动闯关", {.size = 17}));
    obstacle_ = form_.add("obstacle", ui::new9Spr("#common/gk_title_bg.png", {340, 30}), middle);
    stars_ = addChild(ui::newNode());
  }

  // Passes the same state to stageButtons, so guides never point at a boss icon that is hidden or
  // at buttons of an earlier panel.
  void showButtons(bool iconShown) {
    icon_->setVisible(iconShown);
    autoBtn_->setVisible(isStageReached(kAutoAdvanceGate));
    GuaJiSystemController::stageButtons = {icon_, iconShown, autoBtn_};
  }

  void showFarming() {
    setVisible(GameUtil::isGuaJiMap());
    showButtons(isStageReached(kStageIconGate));
    ui::removeSelf(bossPanel_);
  }

  // Spends the energy and clears everything that belongs to farming. Dropping the countdown
  // prevents a second start request, and removing the stars stops those still in flight.
  void onFightBoss() {
    model_.setKillNum(0);
    setVisible(false);
    showButtons(false);
    stars_->removeAllChildren();
    ui::removeSelf(countdown_);
    ui::removeSelf(bossPanel_);
    bossPanel_ = showBossTaskPanel();
  }

  void followAutoAdvance() {
    autoBtn_->setString(model_.getIsOpenAutoFb() ? "自动中..." : "自动闯关");
    showObstacle();
    // Switching off during the countdown cancels the start; there is no other place to call it
    // back.
    if (!model_.getIsOpenAutoFb()) ui::removeSelf(countdown_);
  }

  void updateRoundInfo() {
    // The exchange stores the new round and compares the old one, so the label is rebuilt only
    // when the round changes. The initial -1 makes the first call write it.
    if (std::exchange(cur_round, model_.getRound()) != model_.getRound()) {
      explained_ = Obstacle::none;
      label_->setString(fillMarkup("第%s关 ", cur_round) + HtmlUtil::image("#common/gk_exp.png", 0.7) +
                        fillMarkup(" %s/小时", StringUtil::formatNum(model_.getExpSpeed())));
    }
    showObstacle();
    const bool full = model_.isEnergyFull();
    // With 30 kills of 40 the bar stands at 75. A stage that needs no kills shows 0, which also
    // avoids dividing by zero.
    bar_->setPercentage(model_.getNeedNum() > 0 ? 100 * static_cast<float>(model_.getKillNum()) /
                                                      static_cast<float>(model_.getNeedNum())
                                                : 0);
    for (const Ref<>& light : {fire_, barLight_})
      if (light) light->setVisible(full);
    // From here on only a full, visible panel acts, so updates during a boss fight start nothing.
    if (!full || !isVisible()) return;
    if (model_.getIsOpenAutoFb()) return goKillBoss(false);
    const Ref<> artifact = MainScreen::getShenqiIconBg();
    // One guide at a time: a tip on the artifact, the automatic button or the boss icon itself
    // holds this one back.
    const bool guided =
        (artifact && ui::hasGuideTip(*artifact)) || ui::hasGuideTip(*autoBtn_) || ui::hasGuideTip(*icon_);
    if (!guided && withinIdleSetting("hang_icon_level", myRole.level))
      ui::newGuideTip(*icon_, {.touchType = GuideTouch::onTarget, .type = GuideSide::above});
  }

  /// For whoever looks only now and then: what automatic advance waits for.
  void showObstacle() {
    const HangCheckpointRow* boss = model_.checkpoint();
    // The obstacle is worked out only when automatic advance has the energy and could go.
    // Otherwise the strip is hidden, even if something would block a challenge.
    const bool waits = model_.getIsOpenAutoFb() && model_.isEnergyFull();
    const Markup why = waits ? reasonOf(obstacleTo(boss), boss) : Markup();
    obstacle_->removeAllChildren();
    obstacle_->setVisible(!why.empty());
    ui::addChildEx(*obstacle_, ui::newHtmlLabel(why, {.size = 16, .color = ui::color::orange}), {0.5f, 0.5f});
  }

  // Manual tries always answer the player; automatic ones, repeated at each update with full
  // energy, stay quiet unless there is something new to say.
  void goKillBoss(bool manual) {
    if (!model_.isEnergyFull()) {
      if (manual) ui::showTip("能量未满，请继续清怪！");
      return;
    }
    const HangCheckpointRow* boss = model_.checkpoint();
    const Obstacle obstacle = obstacleTo(boss);
    if (PanelManager::isViewExist(kCheckpointTipName)) {
      // The open window already explains a lack of attack. If that is no longer the obstacle, the
      // window is closed and the try goes on.
      if (obstacle == Obstacle::attack) return;
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CHECKPOINT_TIP_VIEW, {.tag = OpenClose::close});
    }
    // Automatic recycling may have made room by the next kill.
    const bool lacksRoom = obstacle == Obstacle::bag;
    if (lacksRoom) Dispatcher::dispatchEvent(EventType::MAKE_ROOM_IN_BAG);
    // The first automatic try without room ends silently, giving recycling a chance. If the next
    // one also lacks room, lackedRoom_ is already true and the obstacle is explained.
    if (std::exchange(lackedRoom_, lacksRoom) != lacksRoom && lacksRoom && !manual) return;
    // Automatic advance tries again at every kill, but says only once what it waits for.
    if (std::exchange(explained_, obstacle) != obstacle || manual) explainObstacle(obstacle, boss, manual);
    if (obstacle != Obstacle::none) return;
    // The switch decides, not who asked: a press on the icon also goes through the countdown while
    // automatic advance is on.
    model_.getIsOpenAutoFb() ? autoEnterFB() : GuaJiSystemController::m_auto_hang_checkpoint_start_tos();
  }

  void autoEnterFB() {
    // Later updates come while the countdown runs and must not start another beside it.
    if (countdown_) return;
    countdown_ = addChild(ui::newNode());
    // The count falls before it is tested: the ticks give 5, 4, 3, 2, 1 and 0. Messages appear at
    // 5, 3 and 1, and the request goes out on the sixth tick, after six seconds.
    countdown_->every(1, [this, count = 6]() mutable {
      if (--count <= 0) {
        ui::removeSelf(countdown_);
        return GuaJiSystemController::m_auto_hang_checkpoint_start_tos();
      }
      if (count % 2 == 0) return;
      ui::showTip3(fillMarkup("关卡能量已满，%s秒后进入挑战关卡",
                              HtmlUtil::font(fmt::format("{} ", count), "#f3100a", 20)),
                   {.color = ui::color::green, .seconds = count == 1 ? 2.5f : 3.5f});
    });
  }

  void flyStar(Vec2 onScreen) {
    using namespace engine::action;
    const Vec2 from = convertToNodeSpace(onScreen), to = form_["fightBossBtn"];
    const Ref<> star = isStageReached(kStageIconGate)
                           ? AnimationManager::showEffect("guanqia", "littlestar", *stars_, from)
                           : nullptr;
    if (!star) return;
    star->setVisible(false);
    // The star waits hidden for a second, then flies at a constant speed of 1050 units a second,
    // so 525 units take half a second. The flash follows on arrival, before the star removes
    // itself.
    star->runAction(sequence(delay(1), show(), moveTo(std::hypot(to.x - from.x, to.y - from.y) / 1050, to),
                             call([this] { blink(); }), removeSelf()));
  }

  void blink() {
    // With full energy the fire already burns on the icon, so no flash is added.
    if (model_.isEnergyFull()) return;
    ui::removeSelf(eye_);
    eye_ = AnimationManager::showEffect("guanqia", "eye", *this, form_["fightBossBtn"],
                                        {.loop = false, .z = 90});
  }

  GuaJiSystemModel& model_ = GuaJiSystemModel::getInstance();
  ui::Form form_{*this, "MainUIGuajiInfoPanel"};
  int cur_round = -1;
  Obstacle explained_ = Obstacle::none;
  bool lackedRoom_ = false;  // at the last try
  Ref<ui::HtmlLabel> label_;
  Ref<ui::Button> icon_, autoBtn_;
  Ref<ui::ProgressBar> bar_;
  Ref<> fire_, barLight_, obstacle_, stars_, eye_, countdown_, bossPanel_;
};

}  // namespace

Ref<> showStageLayer() {
  const Size screen = LayerManager::uiLayer->getContentSize();
  // The layer's origin is the right edge of the screen, so negative x values, such as the -70 of
  // the light below, reach back into it.
  const Ref<> layer = ui::addChild(LayerManager::uiLayer, ui::newNode(), at(screen.width, 0).z(12));
  const auto panel = layer->addChild(make<MainUIGuajiInfoPanel>());

  // A light on the map button, behind which the boxes are.
  if (const Ref<> hint =
          AnimationManager::showEffect("newGuide_tx", "newGuide_tx", *panel, {-70, screen.height - 60})) {
    const auto follow = [hint] { hint->setVisible(GuanQiaRewardModel::getInstance().isNotice()); };
    // The listener is kept by the light itself and so ends with it. The call that follows sets the
    // first state, as the event reports only later changes.
    hint->keep(GuanQiaRewardModel::getInstance().updateBoxStatus.listen(follow));
    follow();
  }
  return layer;
}
