// The gold celebration: killing all monsters of its map brings a boss that drops ingots.
#include "gamecore/common/formats.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity_panel.h"
#include "gamecore/modules/activities/yuanBaoQingDian/yuan_bao_qing_dian_events.h"
#include "gamecore/proto/activity_gold_celebration.h"

namespace {

// Ties the celebration's messages, model and panel together. Server messages land in two watched
// values and an end time, and the panel redraws when either watched value changes. Which of the
// two config rows is in force is worked out anew at each question, so the map and the boss name
// follow once the first run ends.
struct YuanBaoQingDianModel : BaseModel<YuanBaoQingDianModel> {
  enum BossStatus { bossOut = 1, bossKilled };

  /// The day's first run until that is over, then the second.
  static const ActivityRow* getYuanBaoQingDianActivity() {
    // A missing first row counts as over. The second row is returned unchecked and may be null as
    // well, so callers test the result.
    const ActivityRow* first = gameconfig::activity[27];
    // The comparison is strict: a run whose end equals the present time still counts as running.
    const bool over = !first || first->endTime < GameUtil::getFormatDate2(GameGlobal.serverTime);
    return over ? gameconfig::activity[28] : first;
  }

  static std::string_view bossName() {
    const ActivityRow* row = getYuanBaoQingDianActivity();
    // The cell may list several numbers; the first is the monster's id. Without a row or a number
    // there is no monster, and the name falls back to the text below.
    const auto boss = gameconfig::numbers(row ? row->activity_boss : "");
    const MonsterVoRow* monster = boss.empty() ? nullptr : gameconfig::monsterVO[static_cast<int>(boss[0])];
    return monster ? monster->displayName : "未知";
  }

  Watched<m_activity_gold_celebration_info_toc> taskData;
  Watched<m_activity_gold_celebration_reward_toc> otherValues;
  // Zero until the server's message comes. The panel gets a function that reads this field, not a
  // copy of it.
  std::int64_t activityEndTime = 0;
};

YuanBaoQingDianModel& celebration() { return YuanBaoQingDianModel::getInstance(); }

class YuanBaoQingDianTaskView : public TimedActivityPanel {
 public:
  YuanBaoQingDianTaskView()
      : TimedActivityPanel(
            {.title = "元宝盛会", .help = 155, .endTime = [] { return celebration().activityEndTime; }}) {
    keep(celebration().taskData.watch([this] { updateView(); }));
    keep(celebration().otherValues.watch([this] { updateView(); }));
    // Messages may have come before the panel was opened, so what the model already holds is shown
    // at once.
    updateView();
  }

 private:
  void updateView() {
    const YuanBaoQingDianModel& model = celebration();
    exp_->setString(model.otherValues->exp);
    prestige_->setString(model.otherValues->prestige);
    monsters_->setString(model.taskData->monster_num);
    // Any other status leaves the label alone, so the text given at its creation stands until the
    // boss is out.
    if (model.taskData->boss_status == model.bossOut) boss_->setString(model.bossName());
    if (model.taskData->boss_status == model.bossKilled) boss_->setString("已击杀");
  }

  // These initialisers run before the constructor's body, so the labels exist by the time
  // updateView() first writes to them.
  Ref<ui::MultiLabel> exp_ = addLine("获得经验:", 0);
  Ref<ui::MultiLabel> prestige_ = addLine("获得声望:", 0);
  Ref<ui::MultiLabel> boss_ = addLine("BOSS状态:", "未刷新");
  Ref<ui::MultiLabel> monsters_ = addLine("剩余小怪:", 0);
};

bool isCelebrationMap(int mapId) {
  const ActivityRow* row = YuanBaoQingDianModel::getYuanBaoQingDianActivity();
  return row && row->actMapId == mapId;
}

struct YuanBaoQingDianController : ActivityFeature {
  void init() override {
    panelOnMap(EventType::OPEN_CLOSE_YUANBAOJIANIANHUA_TASK_VIEW, isCelebrationMap,
               [] { return showActivityPanel(make<YuanBaoQingDianTaskView>()); });
    // This run's boss must not be taken for that of the next.
    listen(EventType::CHANGED_MAP_A, [] {
      // Only the task info is emptied; the gains and the end time stay until the next message
      // replaces them.
      if (!isCelebrationMap(GameGlobal.map.mapId)) celebration().taskData.setModel({});
    });

    on<m_activity_gold_celebration_info_toc>([](const auto& info) { celebration().taskData.setModel(info); });
    on<m_activity_gold_celebration_reward_toc>(
        [](const auto& gains) { celebration().otherValues.setModel(gains); });
    on<m_activity_gold_celebration_end_time_toc>(
        [](const auto& end) { celebration().activityEndTime = end.end_time; });
  }
};
const FeatureOf<YuanBaoQingDianController> registered{"yuanBaoQingDian"};

}  // namespace
