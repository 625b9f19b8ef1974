// The entry to the advanced bosses, which players summon by their grade in the day's system. Dormant.
#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_entry_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/value_line.h"

namespace {

// The constructor adds the lines from top to bottom, so the order of calls is the order on screen.
// The calendar supplies hours, rules and rewards if it has a row for this map; otherwise a fixed
// description takes its place.
class JinJieBossView : public InstanceEntryView {
 public:
  JinJieBossView() : InstanceEntryView({"#dungeon/jinjieboss.png", "#dungeon/bgAdvanced.png"}) {
    // A map without a table row just loses this line. A player at exactly the minimum level sees
    // it in green.
    if (const auto* map = gameconfig::mapServerVO[eventMap])
      addLine("参与等级: ", fmt::format("{}级", map->enter_min_level),
              ui::greenOrRed(myRole.level >= map->enter_min_level));
    if (const ActivityRow* row = calendarRow())
      describe(*row);
    else
      describeUnscheduled();
    addButton("进入地图", [this] { changeMapAndClose(eventMap); });
    addHelp([] { ui::showRuleDesc(rules); });
  }

 private:
  static constexpr int eventMap = 890001, eventNpc = 10000294, unboundReward = 22800100, rules = 125;

  /// The NPC also hosts other activities, which take place on other maps.
  static const ActivityRow* calendarRow() {
    // The first match wins, and null sends the constructor to describeUnscheduled.
    for (const ActivityRow* row : gameconfig::activitytable3)
      if (row->npcId == eventNpc && row->actMapId == eventMap) return row;
    return nullptr;
  }

  // Both ends count as inside the activity.
  static bool isInActTime(const ActivityRow& row) {
    return GameUtil::getTimeByStr(row.startTime) <= GameGlobal.serverTime &&
           GameGlobal.serverTime <= GameUtil::getTimeByStr(row.endTime);
  }

  void describe(const ActivityRow& row) {
    addLine("活动时间: ", row.actType == 1 ? fmt::format("{}-{}", row.startTime, row.endTime) : "全天",
            ui::greenOrRed(isInActTime(row)));
    addLine("进入消耗: ", "无");
    addRichLine("活动规则: ", Markup::of(std::string(row.desc)));
    const auto rewards = Instances::goodsOfIds(row.fb_rewards);
    // Every reward is marked as bound except the one type named by unboundReward. This has to
    // happen before showRewards gets the goods.
    for (const GoodsPtr& goods : rewards) goods->bind = goods->typeid_ != unboundReward;
    showRewards(rewards);
  }

  // Without a row there are no hours to check, so the time is always green. The rules come from
  // the same text that the help button opens.
  void describeUnscheduled() {
    // The ids are joined by "|", the form in which goodsOfIds takes them.
    constexpr const char* advancementPills = "23500111|23500112|23500113|23500114|23500115|23500116|23500117";
    addLine("活动时间: ", "全天", ui::color::green);
    addLine("进入消耗: ", "无");
    addRichLine("活动规则: ", ui::helpText(rules));
    showRewards(Instances::goodsOfIds(advancementPills));
  }
};

struct AdvancedBossWindow : Feature {
  void init() override {
    // The window opens and closes by its event, so other modules need not know the class, which is
    // local to this namespace.
    window<JinJieBossView>(EventType::OPEN_CLOSE_JINJIE_BOSS_VIEW,
                           {.sheets = {"allPlist/dungeon.plist"}, .dormant = true});
  }
};
const FeatureOf<AdvancedBossWindow> advancedBossWindow{"dungeon"};

}  // namespace
