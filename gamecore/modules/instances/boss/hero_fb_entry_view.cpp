// The window of the trial: accepts its mission, enters it, or hands the mission in. Dormant.
#include "gamecore/common/feature.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

// Fills the window from the mission's config row and gives it one button, whose effect depends on
// the mission's status. The mission is copied from the opening event, so a change of status while
// the window is open is not seen by act.
class HeroFBEntryView : public ui::BasePanel {
 public:
  explicit HeroFBEntryView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {890, 516}, .title = "试炼副本"}) {
    constexpr int featherItem = 2000010;
    ui::addDimming(*this);
    add(ui::new9Spr("#common/middleBj.png", {850, 442}), "body");
    add(ui::newBiaoTiFrame("", 850, "#common/hdjs.png"), "introHeading");
    add(ui::newBiaoTiFrame("", 850, "#common/hdjl.png"), "rewardHeading");
    add(newGoodsItem(featherItem, 0, {.clickEnable = true}), "reward");
    add(ui::newLabel("斗气灵羽", {.color = ui::color::green}), "rewardName");

    // An event without a mission leaves the defaults, with id 0 and status unaccepted.
    if (const auto* given = how.get<TrialMission>()) mission_ = *given;
    const MissionRow* row = gameconfig::mission[mission_.id];
    // Without a row the window keeps its headings and the reward but gets no mission text and no
    // button.
    if (!row) return;
    const auto addText = [this](const Markup& text, int size, Color color, std::string_view key) {
      form_.add(key, ui::newHtmlLabel(text, {.width = 780, .size = size, .color = color}), anchored(0, 1));
    };
    addText(Markup::of(std::string(row->displayName)), 22, ui::color::green, "name");
    addText(fmt::format("进入等级:{}", mission_.accept_level), 20, ui::color::white, "level");
    addText("通关条件:"_markup + Markup::of(std::string(row->depict)), 20, ui::color::white, "goal");
    // Only a complete mission gets the picture for fetching the reward; an unaccepted one shares
    // the other picture with an accepted one.
    const bool done = mission_.current_status == TrialMission::complete;
    add(done ? ui::newBlueButton({}, {.nameImage = "#common/fetchreward.png"})
             : ui::newCustomButton({"#npctalk/jrfb.png"}),
        "button")
        ->onClick([this] { act(); });
  }

 private:
  template <class T>
  Ref<T> add(Own<T> node, std::string_view key) {
    return form_.centred(key, std::move(node));
  }

  void act() {
    // The level matters until the mission is complete: with accept_level 50, a player of level 49
    // gets the tip and the window stays open.
    if (mission_.current_status != TrialMission::complete && myRole.level < mission_.accept_level)
      return NotifyOnScreen::add("等级不够！");
    // Only an accepted mission enters the trial. Unaccepted and complete ones both go to
    // sendMissionDo with the same id, and in either case the window closes without waiting for a
    // reply.
    if (mission_.current_status == TrialMission::accepted)
      BossController::m_exam_enter_tos();
    else
      MissionController::sendMissionDo(mission_.id);
    onCloseClickedHandler();
  }

  // Initialised before the constructor's body runs, which add and addText rely on.
  ui::Form form_{*this, "HeroFBEntryView"};
  TrialMission mission_;
};

struct TrialWindow : Feature {
  void init() override {
    window<HeroFBEntryView>(EventType::ENTER_HEROFB_ENTRY_VIEW,
                            {.sheets = {"allPlist/npctalk.plist"}, .dormant = true});
  }
};
const FeatureOf<TrialWindow> trialWindow{"boss"};

}  // namespace
