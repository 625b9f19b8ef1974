// The entry to the advanced bosses, which players summon by their grade in the day's system. Dormant.
#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_entry_view.h"
#include "gamecore/stores/my_role.h"

namespace {

class JinJieBossView : public InstanceEntryView {
 public:
  JinJieBossView() : InstanceEntryView({.titleImg = "#dungeon/jinjieboss.png"}) {
    if (const auto* map = gameconfig::mapServerVO[eventMap])
      addLine("参与等级: ", fmt::format("{}级", map->enter_min_level),
              Instances::colorOf(myRole.level >= map->enter_min_level));
    for (const ActivityRow* row : gameconfig::activitytable3) {
      if (row->npcId != eventNpc) continue;
      describe(*row);
      break;
    }
    addButton("进入地图", [this] { changeMapAndClose(eventMap); });
    addHelp([] { ui::showRuleDesc(125); });
  }

 private:
  static constexpr int eventMap = 890001, eventNpc = 10000294, unboundReward = 22800100;

  static bool isInActTime(const ActivityRow& row) {
    return GameUtil::getTimeByStr(row.startTime) <= GameGlobal.serverTime &&
           GameGlobal.serverTime <= GameUtil::getTimeByStr(row.endTime);
  }

  void describe(const ActivityRow& row) {
    addLine("活动时间: ", row.actType == 1 ? fmt::format("{}-{}", row.startTime, row.endTime) : "全天",
            Instances::colorOf(isInActTime(row)));
    addLine("进入消耗: ", "无");
    addRichLine("活动规则: ", Markup::of(std::string(row.desc)));
    const auto rewards = Instances::goodsOfIds(row.fb_rewards);
    for (const GoodsPtr& goods : rewards) goods->bind = goods->typeid_ != unboundReward;
    showRewards(rewards);
  }
};

struct AdvancedBossWindow : Feature {
  void init() override {
    window<JinJieBossView>(EventType::OPEN_CLOSE_JINJIE_BOSS_VIEW,
                           {.sheets = {"allPlist/dungeon.plist"}, .dormant = true});
  }
};
const FeatureOf<AdvancedBossWindow> advancedBossWindow{"dungeon"};

}  // namespace
