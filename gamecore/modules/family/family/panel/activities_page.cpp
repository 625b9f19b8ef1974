// The family's four activities, and the way into each.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/family_activity.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/family/family/activities/activity_views.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/stores/my_role.h"

namespace {

// Shows the family's activities as a row of cards, and takes the player into the one he picks. The
// page asks the server for the current state, and the model's change signal then refills the table
// through fill. There the status of the activity decides the text, the button and a possible
// countdown. A press goes to enter, which sends each type its own way: the escort by teleport, the
// forbidden land through its team window, the others by a plain join request.
class FamilyActivityView : public FamilyUi::Page {
 public:
  FamilyActivityView() : Page("FamilyActivityView") {
    keep(ui::addPlist("allPlist/familyActivily.plist"));
    const auto list =
        form_.add("list", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                                  .view = {880, 532},
                                                  .cell = {220, 532},
                                                  .fill = [this](Node& cell, int id) { fill(cell, id); }}));
    keep(model_.activitiesChanged.listen([list] { list->flushView(gameconfig::family_activity.size()); }));
    // Sent after the listener is in place, since the cards are filled by the signal and not by
    // this constructor.
    FamilyController::m_family_activity_info_tos();
  }

 private:
  void fill(Node& cell, int id) {
    const FamilyActivityRow* row = gameconfig::family_activity[id];
    if (!row) return;
    const p_fml_activity* record = model_.getFamilyActivityData(id);
    // No record counts as closed. The branches for the other states below can therefore use record
    // without a test.
    const int status = record ? record->status : int{FamilyActivity::closed};
    const bool allDay = status == FamilyActivity::allDay;

    ui::Form card(cell, "FamilyActivityCard");
    card.box("box", {214, 532}, "#common/middleBj.png");
    card.picture("picture", fmt::format("#familyActivily/bg_{}.png", id));
    card.label("heading", allDay ? "活动全天开放" : "活动开启时间", {.color = ui::color::orange4});
    const Markup text = allDay ? "今日还可参加" + FamilyUi::green(record->times) + "次" : scheduleOf(*row);
    card.add("description", ui::newHtmlLabel(text, {.width = 196, .size = 18, .align = Align::center}),
             anchored(0.5f, 1));
    card.label("level", fmt::format("参与等级:{}级", row->open_level),
               {.size = 18, .color = ui::color::orange});
    const auto button =
        card.button("enterBtn", ui::newYellowButton("进入活动"), [this, row] { enter(*row); });

    if (status == FamilyActivity::closed) {
      button->setString("未开启");
      button->setGrey(true);
    } else if (allDay) {
      record->times > 0 ? GameUtil::addRedEffToBtn(*button) : button->setGrey(true);
      // A recovery time that has been reached gets no label; a later one counts down and then
      // hides itself.
      if (record->recover_time > GameGlobal.serverTime) {
        const auto time = card.label("recovery", "", {.size = 16, .color = ui::color::orange});
        ui::countDownTo(
            *time, record->recover_time,
            {.show = [](int left) { return "(恢复时间:" + GameUtil::getFormatTimes2(left) + ")"; },
             .done = [time] { time->setVisible(false); }});
      }
    } else if (status == FamilyActivity::running) {
      // The second status is read for the escort alone; other activities go on with 0. A status
      // beyond underWay, as when the escort is over, leaves the button without its effect.
      const int escort = id == FamilyActivity::escort ? record->status2 : 0;
      if (escort == FamilyActivity::waiting && model_.isLeaderOrDeputy()) button->setString("开启押镖");
      if (escort <= FamilyActivity::underWay) GameUtil::addRedEffToBtn(*button);
    }
  }

  /// The table separates the lines of a schedule with runs of blanks or with "/n".
  static Markup scheduleOf(const FamilyActivityRow& row) {
    std::string text(trim(row.desc));
    // Replaces the first place of each separator, so "A    B/nC" becomes three lines. Trimming
    // comes first, or blanks at the start would turn into an empty line.
    for (const std::string_view separator : {"    ", "/n"})
      if (const auto place = text.find(separator); place != std::string::npos)
        text.replace(place, separator.size(), "<br/>");
    return Markup::of(text);
  }

  static void refuse(const Text& why) { ui::showTip(FamilyUi::red(why)); }

  void enter(const FamilyActivityRow& row) {
    // The escort and the plain activities leave in the first two lines, so the checks of place and
    // level below concern the forbidden land.
    if (row.type == FamilyActivity::escort) return enterEscort(row.id2);
    if (row.type != FamilyActivity::forbiddenLand) return ActivityController::m_activity_join_tos(row.id2);
    if (FamilyModel::isInFamilyActivityMap()) return refuse("已在该场景");
    if (myRole.level < row.open_level) return refuse("等级不足");
    Dispatcher::dispatchEvent(EventType::OPEN_JINDI_TEAM_VIEW);
  }

  void enterEscort(int activityId) {
    // For a leader or deputy this is also the way to start a waiting run: FamilyActivities sends
    // the start when the delivery is confirmed.
    const auto teleport = [activityId] { BossController::m_activity_deliver_tos(activityId); };
    switch (model_.getEscortStatus()) {
      case FamilyActivity::waiting:
        return model_.isLeaderOrDeputy() ? teleport()
                                         : refuse("你不是会长或者副会长，请通知会长或副会长开启活动");
      case FamilyActivity::underWay:
        // Until news of the cart has set this state, the player is asked whether he wants to take
        // part. Afterwards the button brings him back to the cart, unless he is near it already.
        if (!model_.getYaBiaoState()) return void(ui::confirm(*this, "是否参加活动？", teleport));
        return FamilyYaSongView::isNearCart() ? refuse("你已经在镖车附近！") : teleport();
      default:
        refuse("您所在的帮会已经押过镖了，请下次活动再来");
    }
  }
};

}  // namespace

// The class stays private to its unnamed namespace; callers get it as a plain Node that they own.
Own<Node> FamilyPages::newActivities() { return make<FamilyActivityView>(); }
