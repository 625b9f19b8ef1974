// The panel of the treasure boxes that appear in the city in three rounds. Dormant.
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activityBox/activity_box_events.h"
#include "gamecore/modules/activities/activity_panel.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/proto/provisional/activities.h"
#include "gamecore/ui/value_line.h"

namespace {

// The answer arrives as m_activity_box_info_toc, which the controller passes to updateView of the
// open panel.
void requestBoxInfo() { ProtoManager::send(m_activity_box_info_tos{}, true); }

class ActivityBoxView : public Node {
 public:
  // Builds every line with a placeholder first and sends the request last, so that the labels
  // updateView writes to exist when the answer comes.
  ActivityBoxView() : Node({320, 310}) {
    // The NPC that the link leads to. Being constexpr, it can be used in the lambda without a
    // capture.
    constexpr int guide = 10000218;
    const ui::Form form(*this, "ActivityBoxView");
    const auto addLine = [&form](const char* caption, std::string_view key) {
      return form.left(key, ui::newValueLine(caption, "", ui::color::red));
    };
    ui::addBackground(*this, "#common/bg5.png");
    form.centred("title", ui::newSpr("#activityBox/header.png"));
    form.centred("title", ui::newSpr("#activityBox/title.png"));
    form.centred("closeBtn", ui::newSmallCloseButton())->onClick([] {
      ActivityUi::closeWindow(EventType::OPEN_CLOSE_ACTIVITY_BOX);
    });
    form.left("where", ui::newValueLine("活动地点：", GameUtil::getMapName(MapId::fortressCity)));
    form.centred("way",
                 make<ui::LblBtnLineView>(
                     "寻路", [] { GameUtil::findNPC(guide); }, ui::LineButtonOptions{18, ui::color::green}));
    rounds_ = {addLine("第一轮宝箱：", "round1"), addLine("第二轮宝箱：", "round2"),
               addLine("第三轮宝箱：", "round3")};
    next_ = form.left("next", ui::newLabel("（离下轮刷新还有:", {.size = 18, .color = ui::color::red}));
    boxes_ = addLine("当前剩余宝箱：", "boxes");
    mine_ = addLine("当前还可以获得宝箱：", "mine");

    // Each such message asks for the counts again, whichever monster it concerns. The answer
    // redraws the panel.
    keep(Dispatcher::addEventListener(EventType::M_MONSTER_TOUCH_TOC, [] { requestBoxInfo(); }));
    requestBoxInfo();
  }

  void updateView(const m_activity_box_info_toc& info) {
    for (int round = 1; round <= 3; ++round) {
      // seq is the latest round that has appeared: with 2, the first two lines turn green and the
      // third stays red.
      rounds_[round - 1]->setString(info.seq >= round ? "已刷新" : "未刷新");
      rounds_[round - 1]->setPartColor(info.seq >= round ? ui::color::green : ui::color::red, 2);
    }
    boxes_->setString(info.box_num);
    mine_->setString(info.collect_num);
    // Decided once, when the message arrives, and copied into both callbacks, so the text and the
    // follow-up request agree.
    const bool ahead = info.next_time > GameGlobal.serverTime;
    ui::countDownTo(*next_, info.next_time,
                    {.before = "（离下轮刷新还有:",
                     .show = [ahead](int left) -> Text {
                       return ahead ? GameUtil::getFormatTimes2(left) + "）" : "无）";
                     },
                     .done =
                         [this, ahead] {
                           // Asks for the next state one second after the countdown ends. Without
                           // a next round it must not ask, or an unchanged answer would start the
                           // same request again and again.
                           if (ahead) after(1, requestBoxInfo);
                         }});
  }

 private:
  // In the order of the rounds: round 1 is at index 0.
  std::array<Ref<ui::MultiLabel>, 3> rounds_;
  Ref<Label> next_;
  Ref<ui::MultiLabel> boxes_, mine_;
};

class ActivityBoxController : public ActivityFeature {
 public:
  void init() override {
    // While dormant, neither the window event nor the message gets a handler from here.
    if (!Dormant::awake) return;
    panel(
        EventType::OPEN_CLOSE_ACTIVITY_BOX, [this](const OpenClose& how) { return show(how); },
        "allPlist/activityBox.plist");
    on<m_activity_box_info_toc>([this](const auto& info) {
      // An answer that finds no panel is dropped; a new panel asks for itself.
      if (view_) view_->updateView(info);
    });
  }

 private:
  /// The event's `type` is the boss style.
  Ref<> show(const OpenClose& how) {
    // A type of 0 counts as not given and falls back to WORLD_BOSS. The style is set before the
    // panel is built.
    BossModel::getInstance().setCurBossStyle(how.type ? static_cast<BossStyle>(how.type)
                                                      : BossStyle::WORLD_BOSS);
    return view_ = ui::addChildEx(LayerManager::topLayer, make<ActivityBoxView>(), {0.5f, 0.5f}, {},
                                  anchored(0.5f, 0.5f));
  }

  // Set by show, and the message handler's only way to the panel.
  Ref<ActivityBoxView> view_;
};
const FeatureOf<ActivityBoxController> registered{"activityBox"};

}  // namespace
