#include "gamecore/modules/skills/teji/teji.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/skills/skill/skill_panel.h"
#include "gamecore/modules/skills/teji/teji_events.h"
#include "gamecore/modules/skills/teji/teji_model.h"
#include "gamecore/modules/skills/teji/teji_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/notices.h"

namespace {

constexpr int tejiSystem = 61;

struct TejiFeature : Feature {
  void init() override {
    TejiModel& model = TejiModel::getInstance();
    on<m_teji_skill_list_toc>([&model](auto& reply) { model.updateSkillList(reply.skill_status_list); });
    on<m_teji_skill_mission_info_toc>([&model](auto& reply) { model.updateMissionInfo(reply); });
    on<m_teji_skill_activate_toc>([&model](auto& reply) {
      ui::showTip("激活成功");
      model.activated.emit(reply.skill_id);
    });
    listen(EventType::ROLE_GRADE_CHANGED, [&model] { model.checkNotice(); });
    for (const std::string_view key : {std::string_view("skill"), SkillPanel::noticeKey(SkillPanel::teji)})
      hold(MainIcons::add(key, {.isNotice = [&model] { return model.hasNotice(); }}));
    window<TejiView>(EventType::OPEN_CLOSE_TEJI_VIEW);
  }
};
const FeatureOf<TejiFeature> tejiFeature{"teji/TejiController"};

}  // namespace

bool TejiController::checkOpen() {
  const SystemOpenLevelRow& system = gameconfig::systemOpenLevel.at(tejiSystem);
  if (myRole.level < system.openLevel)
    ui::showTip(fmt::format("秘技系统{}级开启！", system.openLevel));
  else if (myRole.grade < system.openGrade)
    ui::showTip(fmt::format("秘技系统{}转开启！", system.openGrade));
  else
    return GameUtil::isOpenSystem(tejiSystem, "秘技");
  return false;
}
