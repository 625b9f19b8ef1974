// The window that leads to the world boss, the family boss or the celebration boss.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/world_boss.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/instance_entry_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

namespace {

// One row for each kind of boss this window can show. worldBossKindOf picks the row, the
// constructor builds every line of the window from it, and enter() uses the map of the boss found
// then, so a new kind needs a new row and a case in the choice.
struct WorldBossKind {
  int npcActionType, npcId;
  const char* titleImg;
  bool forFamilies;
  int help;  // a row of gameDesc; 0 none
};

const WorldBossKind& worldBossKindOf(const OpenClose& how) {
  static constexpr WorldBossKind kinds[] = {{219, 10000307, "#worldBoss/sjboss.png", false, 0},
                                            {178, 10000227, "#worldBoss/title.png", true, 78},
                                            {189, 10000308, "#worldBoss/qdboss.png", false, 84}};
  // Types 2 and 3 take the rows at 1 and 2, and any other type falls back to the first. Type 2,
  // for example, gives the family row with NPC 10000227. The table is static, so the returned
  // reference stays valid.
  return kinds[how.type == 2 || how.type == 3 ? how.type - 1 : 0];
}

class WorldBossView : public InstanceEntryView {
 public:
  explicit WorldBossView(const OpenClose& how) : WorldBossView(worldBossKindOf(how)) {}

 private:
  explicit WorldBossView(const WorldBossKind& kind)
      : InstanceEntryView({kind.titleImg, "#worldBoss/bg.png", "#worldBoss/zyjl.png"}),
        row_(BossModel::getCurBossVo(kind.npcActionType)) {
    if (kind.forFamilies)
      addLine("进入条件：", "帮会成员", ui::greenOrRed(myRole.family_id != 0));
    else if (row_)
      addLine("参与等级：", fmt::format("{}级以上", neededLevel()),
              ui::greenOrRed(myRole.level >= neededLevel()));
    std::string hours = BossModel::getActivityTimeByNpcType(kind.npcId);
    // Cuts trailing spaces and line breaks. If the text holds nothing else, the search gives npos,
    // and npos + 1 wraps to 0, so the whole string is erased.
    hours.erase(hours.find_last_not_of(" \n") + 1);
    addLine("活动时间：", hours, ui::greenOrRed(BossModel::getInstance().isActivityIsOpen(kind.npcId)));
    addLine("进入消耗：", "无");
    if (row_) showRewards(Instances::goodsOfIds(row_->desc));
    addButton("进入地图", [this] { enter(); });
    if (kind.help) addHelp([help = kind.help] { ui::showRuleDesc(help); });
  }

  // Reads row_ without a test, so callers must check it first. A map without a row asks for level
  // 0.
  int neededLevel() const {
    const auto* map = gameconfig::mapServerVO[row_->map_id];
    return map ? map->enter_min_level : 0;
  }

  void enter() const {
    // Must come before the level test, because neededLevel() dereferences row_.
    if (!row_) return NotifyOnScreen::add("活动暂未开放");
    if (myRole.level < neededLevel())
      return NotifyOnScreen::add(fmt::format("等级不足，{}级才可参加", neededLevel()));
    BossController::m_world_boss_fb_enter_tos(row_->map_id);
  }

  const WorldBossRow* row_;  // null: none is open today
};

struct WorldBossWindow : Feature {
  void init() override { window<WorldBossView>(EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW); }
};
const FeatureOf<WorldBossWindow> worldBossWindow{"boss"};

}  // namespace
