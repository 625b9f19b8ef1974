// The dialogue of an activity's NPC, and the tip that counts an activity's last seconds.
#include "gamecore/common/feature.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/activities/commonTimingActivity/timing_activity_model.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/value_line.h"

namespace {

constexpr int kRejoinWait = 30;  // seconds

class NpcDialogView : public ui::BasePanel {
 public:
  explicit NpcDialogView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {480, 580}}),
        enterCallBack_(how.get<TimingActivityDialog>()->enterCallBack) {
    ui::closeOnTouchOutside(*this);
    const ActivityRow* row = ActivityModel::getInstance().getActivityInfoByNpcId(how.npcId);
    TimingActivityModel::getInstance().setLastJoinActivityId(
        row ? row->id : how.get<TimingActivityDialog>()->activity_id);
    if (row) describe(*row);
  }

 private:
  void describe(const ActivityRow& row) {
    using namespace ActivityUi;
    const auto judged = [](bool good) { return good ? ui::color::green : ui::color::red; };
    const NpcBaseVoRow* npc = gameconfig::npcBaseVo[row.npcId];

    setTitleLabel2(row.actName, 24);
    form_.corner("inner", ui::new9Spr("#common/panel0_2.png", {440, 440}));
    form_.left("introTitle", newHeading("活动介绍:"));
    const auto hours =
        form_.left("hours", ui::newValueLine("活动时间:", fmt::format("{}-{}", row.startTime, row.endTime)));
    form_.left("level", ui::newValueLine("进入等级:", fmt::format("{}级", row.level),
                                         judged(myRole.level >= row.level)));
    form_.centred("upperLine", ui::newSpr("#common/filter3.png"));
    form_.corner("content",
                 ui::newScrollingText(Markup::of(std::string(npc ? npc->content : "")), {404, 150}));
    form_.centred("lowerLine", ui::newSpr("#common/filter3.png"));
    form_.left("rewardsTitle", newHeading("活动奖励:"));
    form_.left("rewards", newItemRow(goodsOfTypes(row.npc_rewards), 404));
    const auto button = form_.centred("enterBtn", ui::newBlueButton("进入活动"));
    const auto wait = form_.centred("enterBtn", ui::newLabel("", {.color = ui::color::red}));

    const auto showState = [=, id = row.id] {
      hours->setPartColor(judged(ActivityModel::getInstance().getOpenById(id)), 2);
    };
    showState();
    keep(ActivityModel::getInstance().changed.listen(showState));

    button->onClick([this, id = row.id] { enter(id); });
    button->setVisibleEnable(false);
    ui::countDownTo(*wait,
                    TimingActivityModel::getInstance().getLastJoinTimeByActivityId(row.id) + kRejoinWait,
                    {.show = [](int left) -> Text { return fmt::format("倒数{}秒可进入", left); },
                     .done = [=] { wait->setVisible(false), button->setVisibleEnable(true); }});
  }

  void enter(int id) {
    enterCallBack_ ? enterCallBack_() : ActivityController::m_activity_join_tos(id);
    onCloseClickedHandler();
  }

  ui::Form form_{*this, "NpcDialogView"};
  std::function<void()> enterCallBack_;
};

class ActivityEndTipView : public Node {
 public:
  ActivityEndTipView() : Node({440, 40}) {
    ui::addBackground(*this, "#common/tishitiaoBJ.png");
    caption_ = ui::addChild(*this, ui::newSpr("#common/countdown_end.png"), anchored(0, 0.5f));
    number_ = ui::addChild(*this, ui::newLabelAtlas(0, "number/endnum.png", {18, 23}), anchored(0, 0.5f));
    every(1, [this] {
      if (showSeconds() == 0) removeFromParent();
    });
  }

  void setEndTime(std::int64_t endTime) {
    endTime_ = endTime;
    showSeconds();
  }

 private:
  std::int64_t showSeconds() {
    const std::int64_t left = std::max<std::int64_t>(0, endTime_ - GameGlobal.serverTime);
    number_->setString(std::to_string(left));
    const float captionWidth = caption_->getContentSize().width;
    const float from = (getContentSize().width - captionWidth - number_->getContentSize().width) / 2;
    caption_->setPosition(from, 20);
    number_->setPosition(from + captionWidth, 20);
    return left;
  }

  std::int64_t endTime_ = 0;
  Ref<> caption_;
  Ref<engine::AtlasLabel> number_;
};

class TimingActivityController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    window<NpcDialogView>(OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW, {.mayOpen = [](const OpenClose& how) {
                            return how.get<TimingActivityDialog>() != nullptr;
                          }});
    listen(OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW, [this](const OpenClose& how) { openCloseEndTip(how); });
    listen(CHANGED_MAP_A, [this] { mapChanged(); });
  }

 private:
  void openCloseEndTip(const OpenClose& how) {
    if (how.tag == OpenClose::close) return ui::removeSelf(endTip_);
    if (!endTip_)
      endTip_ = ui::addChildEx(LayerManager::uiLayer, make<ActivityEndTipView>(), {0.5f, 0.5f}, {0, 164},
                               anchored(0.5f, 1).z(10));
    const auto* endTime = how.get<std::int64_t>();
    endTip_->setEndTime(endTime ? *endTime : 0);
  }

  void mapChanged() {
    TimingActivityModel& model = TimingActivityModel::getInstance();
    const ActivityRow* row = model.getLastJoinActivity();
    if (!row || row->actMapId != GameGlobal.map.mapId) return ui::removeSelf(endTip_);
    ActivityUi::closeWindow(EventType::OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW);
    model.initLastJoinTime();
  }

  Ref<ActivityEndTipView> endTip_;
};
const FeatureOf<TimingActivityController> registered{"commonTimingActivity"};

}  // namespace
