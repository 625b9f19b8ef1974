/*
 * Carries out the switches that hide parts of a crowd. A HIDE_SETTING_UPDATE event is matched by
 * its `hideType` against a table, whose row names the flag to set, the function that applies it to
 * what is on the map, and the tips. Monsters are judged one by one through `hides`, which reads
 * the flags, so a flag has to be set before its function runs.
 */
#include "gamecore/scene/hide_settings.h"

#include "gamecore/common/feature.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/ui/notices.h"

using namespace ElementsManager;

namespace {

// The argument is there only to fit the table's `apply`; what counts are the flags, since two
// switches bear on monsters.
void hideMonsters(bool = true) {
  for (Monster& monster : getAll<Monster>()) monster.hide(SceneModule::hides(monster));
}
void hideRoles(bool hide) {
  for (Player& player : getAll<Player>()) player.hide(hide);
  hideMonsters();
}
void hideRoleTitles(bool hide) {
  for (Player& player : getAll<Player>()) player.headCharacterNode->hideTitle(hide);
}
void hideSelfTitle(bool hide) { getMyPlayer().headCharacterNode->hideTitle(hide); }

const struct {
  std::string_view hideType;
  bool& hidden;
  void (*apply)(bool hide);
  const char *tipHidden, *tipShown;
} switches[] = {
    {"role", SceneModule::isHideRole, hideRoles, "您隐藏了周围的所有玩家", "您取消隐藏周围的所有玩家"},
    {"roletitle", SceneModule::isHideRoleTitle, hideRoleTitles, "您隐藏了周围的所有玩家的称号",
     "您取消隐藏周围的所有玩家的称号"},
    {"selftitle", SceneModule::isHideSelfTitle, hideSelfTitle, "您隐藏了自身的称号", "您取消隐藏自身的称号"},
    {"skilleffect", SceneModule::isHideSkillEffect, [](bool) {}, "您隐藏了其他玩家的技能特效",
     "您取消隐藏玩家的技能特效"},
    {"godWar", SceneModule::isHideGodWar, hideMonsters, "您隐藏了周围所有玩家的法神",
     "您取消隐藏周围所有玩家的法神"},
};

struct HideSettings : Feature {
  void init() override { listen(EventType::HIDE_SETTING_UPDATE, getAndHideRoleTitleAndSkillEffect); }
};
const FeatureOf<HideSettings> registered{"scene"};

}  // namespace

bool SceneModule::hides(const Monster& monster) {
  // Monsters without an owner and my own are never hidden.
  const auto owner = static_cast<ElementId>(monster.mdata.roleid);
  const bool ofOthers = owner > 0 && owner != DataGlobal.myId;
  return ofOthers && (isHideRole || (isHideGodWar && monster.is(Monster::godOfWar)));
}

void ElementsManager::getAndHideRoleTitleAndSkillEffect(const HideSetting& setting) {
  for (const auto& one : switches) {
    if (one.hideType != setting.hideType) continue;
    one.hidden = setting.isHide;
    one.apply(setting.isHide);
    if (!setting.silent) ui::showTip(setting.isHide ? one.tipHidden : one.tipShown);
  }
}
