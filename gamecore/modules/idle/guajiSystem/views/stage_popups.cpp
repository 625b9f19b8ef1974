/*
 * Builds what the player sees around a stage's challenge in hang mode: an attack tip, a talk with
 * the receptionist, a side panel for the running challenge, the stage's title and a comparison of
 * yields. The tip and the talk are windows opened by events, which the feature near the end binds
 * to their classes, while the rest are functions that a caller runs directly. The stage,
 * recommended attack and end time come from GuaJiSystemModel. The title and the comparison keep
 * their latest node in a static handle, so that a new one can replace the old.
 */
#include "gamecore/modules/idle/guajiSystem/views/stage_popups.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/hang_fb.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/strong_hang.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/idle/end_warning.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/configEvent/recharge_offer.h"
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/util/strings.h"

namespace {

const At kCentred = anchored(0.5f, 0.5f);

/// The player's attack is below what the boss calls for: ways to grow, and the challenge all the same.
class CheckpointTipView : public ui::BasePanel {
 public:
  CheckpointTipView() : BasePanel({.style = ui::PanelStyle::small, .size = {460, 380}}) {
    viewName = kCheckpointTipName;
    setTitleLabel2("最大攻击不足", 22, {255, 196, 180});  // a red that shows on the ribbon
    ui::closeOnTouchOutside(*this);
    own_ = form_.add("own", ui::newLabel(""), kCentred);
    needed_ = form_.add("needed", ui::newHtmlLabel(""), kCentred);
    form_.add("heading", ui::newLabel("我要变强！", {.color = ui::color::green}), kCentred);
    form_.add("ways", ui::new9Spr("#common/shenqi_tip_bg.png", {430, 100}), kCentred);
    const auto ways = form_.add("ways", make<ui::AutoCenterPanel>(10), kCentred);
    // A way of type 0 is offered whatever the stage, another just while its type equals the
    // current recharge stage. With stage 3, rows of type 0 and 3 get a button and a row of type 2
    // gets none.
    for (const StrongHangRow& way : gameconfig::strong_hang)
      if (way.type == 0 || way.type == currentRechargeStage()) ways->addNode(newWay(way));
    button_ = form_.add("fightBtn", ui::newBlueButton("挑战"));
    button_->onClick([this] {
      GuaJiSystemController::m_auto_hang_checkpoint_start_tos();
      onCloseClickedHandler();
    });
    listen(EventType::ROLE_MAX_ATTACK_CHANGED, [this] { showAttack(); });
    showAttack();
  }

 private:
  static bool canImprove(const StrongHangRow& way) {
    return std::ranges::count(StrongModel::getInstance().getHasNotifyList(), way.name, &StrongHint::name) > 0;
  }

  static Own<Node> newWay(const StrongHangRow& way) {
    auto button = ui::newCustomButton({fmt::format("#{}", way.icon)});
    button->onClick([&way] { GameUtil::onHandleOperate(way.operate); });
    const Size size = button->getContentSize();
    // An effect of "0" means that the row has none of its own: such a button gets shop_roll, and
    // just when canImprove() finds a hint with the way's name. A row with its own effect shows it
    // at once, hint or not.
    const std::string_view light = way.effect == "0" ? "shop_roll" : way.effect;
    if (way.effect != "0" || canImprove(way))
      AnimationManager::showEffect(light, light, *button, {size.width / 2, size.height / 2});
    return button;
  }

  // Runs at construction and after an attack change. Reaching the recommended value exactly is
  // enough: with 5000 needed, 4999 gives a red number and a grey button, 5000 a green number and
  // no grey.
  void showAttack() {
    const int needed = GuaJiSystemModel::getInstance().getRoundMinAttack();
    const bool enough = GameUtil::getMyMaxAttack() >= needed;
    own_->setString(fmt::format("当前最大攻击力: {}", GameUtil::getMyMaxAttack()));
    needed_->setString("通关推荐攻击力: " +
                       HtmlUtil::font(needed, enough ? ui::color::green : ui::color::red, 20));
    button_->setGreyEffect(!enough);
  }

  ui::Form form_{*this, "CheckpointTipView"};
  Ref<Label> own_;
  Ref<ui::HtmlLabel> needed_;
  Ref<ui::Button> button_;
};

class GuaJiBossTaskView : public ui::SidePanel {
 public:
  GuaJiBossTaskView() : SidePanel({.title = "闯天关副本", .size = {260, 270}}) {
    GuaJiSystemModel& model = GuaJiSystemModel::getInstance();
    const bool enough = GameUtil::getMyMaxAttack() >= model.getRoundMinAttack();
    addLine("当前关卡:", model.getRound(), ui::color::green);
    addLine("推荐总攻击:", model.getRoundMinAttack(), ui::color::green);
    addLine("三角色总攻击:", GameUtil::getMyMaxAttack(), enough ? ui::color::green : ui::color::red);
    addLine("奖励预览:", "", ui::color::grey);
    std::vector<GoodsPtr> goods;
    for (const auto item : gameconfig::numbers(model.checkpoint() ? model.checkpoint()->show_item : ""))
      goods.push_back(goodsFrom(static_cast<int>(item), 1));
    ui::addChild(layer(), newRewardRow(goods, {.cell = {.bgImgPath = "#common/goodsBj2.png"}}),
                 at(18, 48).anchor(0, 0))
        ->setScale(0.7f);

    const auto time = ui::addChild(layer(), ui::newLabel("", {.size = 18, .color = ui::color::red}),
                                   at(130, 28).anchor(0.5f, 0.5f));
    // Run once for the end time already known and again when the model announces a new one. The
    // label handle is captured by value because the local variable is gone by then.
    const auto count = [time, &model] {
      ui::countDownTo(*time, model.getGuanQiaEndTime(), {.before = "剩余时间:"});
    };
    keep(model.update_guan_qia_end_time.listen(count));
    count();
    warnOfEnd(*this, [&model] { return model.getGuanQiaEndTime(); });
  }

 private:
  void addLine(const char* caption, const Markup& value, Color color) {
    content()->addNode(
        ui::newHtmlLabel(caption + HtmlUtil::font(value, color, 18), {.size = 18, .color = ui::color::grey}));
  }
};

class GuaJiNPCDialogView : public ui::BaseLayer {
 public:
  explicit GuaJiNPCDialogView(const OpenClose& how) : BaseLayer(ui::Touches::swallowed, {540, 210}) {
    // Type 2 is the talk about leaving; any other type is the invitation to enter, and the same
    // flag later picks the button's action.
    const bool leaving = how.type == 2;
    // An npcId of 0 falls back to the receptionist. The row may still be missing, so the text and
    // the title below each have a substitute for a null npc.
    const NpcBaseVoRow* npc = gameconfig::npcBaseVo[how.npcId ? how.npcId : GuaJiSystemModel::receptionist];
    const Markup text = leaving ? HtmlUtil::font("退出挂机地图，超多副本玩法，大量", "#bcb3a2", 18) +
                                      HtmlUtil::font("装备经验", "#db04da", 18) +
                                      HtmlUtil::font("等你来刷!", "#bcb3a2", 18)
                                : Markup::of(std::string(npc ? npc->content : ""));
    ui::addBackground(*this, "#common/panel_bg.png");
    ui::closeOnTouchOutside(*this);
    const std::string_view title = leaving ? "退出挂机地图" : npc ? npc->name : "闯天关接待员";
    ui::addChildEx(*this, ui::newLabel(title, {.color = ui::color::orange4}), {0.5f, 1}, {0, -30}, kCentred);
    ui::addChildEx(*this, ui::newHtmlLabel(text, {.width = 470, .size = 18, .align = Align::center}),
                   {0.5f, 0.55f}, {}, kCentred);
    const auto button = ui::addChildEx(*this, ui::newBlueButton("确 定"), {0.5f, 0}, {0, 42});
    GameUtil::addLightEffToBtn(*button);
    button->onClick([this, leaving] {
      leaving ? pointAtWayOut() : enter();
      onCloseClickedHandler();
    });
  }

 private:
  static void enter() {
    // Set before the request goes out, so the flag is already true when an answer is handled.
    PlayerGuideModule::getInstance().isEnterGuaJi = true;
    ProtoManager::send(m_auto_hang_fb_enter_tos{1});
  }
  static void pointAtWayOut() {
    MissionController::guaJiGuideState = true;
    if (const Ref<> button = MainScreen::getGuaJiBtn()) ui::createBlockLightLayer(*button);
  }
};

class RewardSpeedUpView : public ui::BaseLayer {
 public:
  RewardSpeedUpView(const HangFbRow& before, const HangFbRow& now)
      : BaseLayer(ui::Touches::ignored, {390, 130}) {
    // The money column holds one yield, so it is multiplied to an hourly figure: 500 becomes 6000.
    // show_exp goes in as it stands, under the same per-hour suffix.
    constexpr int yieldsPerHour = 12;
    ui::addBackground(*this, "#common/panel_bg.png");
    ui::addChild(*this, ui::newLabel("关卡效率提升", {.color = ui::color::orange4}),
                 at(195, 104).anchor(0.5f, 0.5f));
    addRow(68, "#common/silver.png", before.money * yieldsPerHour, now.money * yieldsPerHour);
    addRow(32, "#common/gk_exp.png", before.show_exp, now.show_exp);
  }

 private:
  void addRow(float y, const char* icon, int before, int now) {
    ui::addChild(*this, ui::newSpr(icon), at(56, y));
    ui::addChild(*this, ui::newLabel(StringUtil::formatNum(before), {.size = 18, .color = ui::color::grey}),
                 at(80, y).anchor(0, 0.5f));
    ui::addChild(*this, ui::newSpr("#common/dpsup.png"), at(190, y))->setRotation(90);
    ui::addChild(*this,
                 ui::newLabel(StringUtil::formatNum(now) + "/小时", {.size = 18, .color = ui::color::grey}),
                 at(220, y).anchor(0, 0.5f));
  }
};

struct StagePopupsFeature : Feature {
  void init() override {
    window<CheckpointTipView>(EventType::OPEN_CLOSE_CHECKPOINT_TIP_VIEW);
    window<GuaJiNPCDialogView>(EventType::OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW);
  }
};
const FeatureOf<StagePopupsFeature> stagePopups{"guajiSystem"};

}  // namespace

Ref<> showBossTaskPanel() { return ui::showSidePanel(make<GuaJiBossTaskView>()); }

void showStageTitle(int stage) {
  // Survives between calls, so a second title replaces the first instead of lying over it, and the
  // timer below can reach the node. It is empty on the first call.
  static Ref<> shown;
  ui::removeSelf(shown);
  const Size screen = LayerManager::alertLayer->getContentSize();
  shown = ui::addChildEx(LayerManager::alertLayer, ui::newNode(), {0.5f, 0.5f});
  // The parent node sits in the middle of the layer, so the shade is moved back by half the screen
  // to cover it: on 960 by 640 it starts at -480, -320. A stage without a row gets no shade.
  if (const HangCheckpointRow* row = gameconfig::hang_checkpoint[stage]; row && row->is_shade == 1)
    ui::addChild(shown, make<Layer>(screen, Color{0, 0, 0, 110}), at(-screen.width / 2, -screen.height / 2));
  ui::fadeInOut(*ui::addChild(shown, ui::newSpr("#common/gk_title.png"), at(-40, 100)), {.count = 2});
  ui::fadeInOut(
      *ui::addChild(shown, ui::newLabel(stage, {.size = 48, .color = ui::color::red, .stroke = true}),
                    at(70, 100).anchor(0, 0.5f)),
      {.count = 2});
  shown->after(2.4f, [] { ui::removeSelf(shown); });
}

void showRewardSpeedUp(int stage) {
  using namespace engine::action;
  static Ref<StackView> shown;
  // A stage without a row shows nothing, and the return comes before the pop, so a comparison
  // already on screen stays.
  const HangFbRow* now = gameconfig::hang_fb[stage];
  if (!now) return;
  // If the previous stage has no row, the current one takes its place and both columns show equal
  // figures.
  const HangFbRow* before = gameconfig::hang_fb[stage - 1];
  const Size screen = LayerManager::windowLayer->getContentSize();
  PanelManager::popView(shown);
  shown = PanelManager::pushView(make<RewardSpeedUpView>(before ? *before : *now, *now),
                                 {.position = Vec2{screen.width / 2, screen.height / 2 + 130}});
  shown->setScale(0);
  // Grows in 0.2 seconds, stands for 2.5, then shrinks for 0.8 while it moves to the bottom of the
  // screen, so it is popped after 3.5 seconds. The scale of 0 set before is what the growth starts
  // from.
  shown->runAction(sequence(scaleTo(0.2f, 1), delay(2.5f),
                            parallel(moveTo(0.8f, {screen.width - 420, 20}), scaleTo(0.8f, 0.1f)),
                            call([] { PanelManager::popView(shown); })));
}
