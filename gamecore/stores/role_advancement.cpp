// The advancement systems of a character and the revival of a hero.
#include <algorithm>
#include <numeric>

#include "gamecore/manager/game_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"

namespace {

// The order fixes the tab numbers, counted from 1: isPanelTabOpened and getIndexByKind both rely
// on it. A new entry in the middle would renumber the tabs behind it, and one at the end would
// take number 8, which getTipNum uses.
constexpr int tabs[] = {RoleModel::YIJINGLOADPOSITION,  RoleModel::XINHUNLOADPOSITION,
                        RoleModel::LINGHUOLOADPOSITION, RoleModel::ZHENFALOADPOSITION,
                        RoleModel::JUEWEILOADPOSITION,  RoleModel::CHIBANGLOADPOSITION,
                        RoleModel::ZUOQILOADPOSITION};
constexpr int tabCount = std::size(tabs);

}  // namespace

const EquipUpgradeInfo* RoleModel::getEquipUpgradeInfos(int kind) const {
  const auto found = upgrades_.find(kind);
  return found == upgrades_.end() ? nullptr : &found->second;
}

void RoleModel::updateEquipUpgradeInfos(std::span<const EquipUpgradeInfo> infos) {
  // Kinds that are not in the list keep what they had.
  for (const EquipUpgradeInfo& info : infos) upgrades_[info.item_type] = info;
  // One notice with 0 stands for the whole batch instead of a single kind.
  strongerNotice.emit(0);
}

// Sets new values, unlike updateEquipUpgradeExp, which adds to the old one. An absent argument
// leaves its field alone, and a kind that was never reported is ignored.
void RoleModel::updateEquipUpgradeInfosByLoadposition(int kind, std::optional<int> order,
                                                      std::optional<double> exp) {
  const auto found = upgrades_.find(kind);
  if (found == upgrades_.end()) return;
  found->second.order = order.value_or(found->second.order);
  found->second.exp = exp.value_or(found->second.exp);
  if (exp) strongerNotice.emit(kind);
  // Set before the signal, so its listeners already see it.
  isUp = true;
  equip_upgrade_infos.emit(kind);
}

void RoleModel::updateEquipUpgradeExp(int kind, double add) {
  const auto found = upgrades_.find(kind);
  if (found == upgrades_.end()) return;
  found->second.exp += add;
  equip_upgrade_infos.emit(kind);
  strongerNotice.emit(kind);
}

bool RoleModel::isPanelTabOpened(int tab) const {
  // Also keeps tab 8 away from the array, which has seven entries.
  if (tab < 1 || tab > tabCount) return false;
  const EquipUpgradeInfo* info = getEquipUpgradeInfos(tabs[tab - 1]);
  return info && info->order > 0;
}

int RoleModel::getPanelTabNum() const {
  // One tab counts in any case: with isOpenPeiYangSys set and three of the seven opened, the
  // result is 5.
  int count = 1 + isOpenPeiYangSys;
  for (int tab = 1; tab <= tabCount; ++tab) count += isPanelTabOpened(tab);
  return count;
}

// Place of a tab among the opened ones. With tabs 1, 3 and 4 opened, tab 4 is at 3, or at 4 when
// isOpenPeiYangSys is set. A closed tab gets the place of the last opened one before it.
int RoleModel::getPanelTabRealIndex(int tab) const {
  int index = isOpenPeiYangSys;
  for (int one = 1; one <= std::min(tab, tabCount); ++one) index += isPanelTabOpened(one);
  return index;
}

int RoleModel::getIndexByKind(int kind) {
  const auto* tab = std::ranges::find(tabs, kind);
  // 0 means that the kind has no tab.
  return tab == std::end(tabs) ? 0 : static_cast<int>(tab - tabs) + 1;
}

int RoleModel::getTipNum(int tab) {
  constexpr int cultivationItem = 20000628;
  // Only tab 8 can give a 1, and only while the item is in the bag.
  return tab == 8 && BagModel::getInstance().hasBagGoodsNumByTypeid(cultivationItem);
}

std::array<int, 8> RoleModel::getNoticeTab() {
  std::array<int, 8> notices;
  // Tab numbers start at 1, so tab 1 fills element 0 and tab 8 the last.
  for (int tab = 1; int& notice : notices) notice = getTipNum(tab++);
  return notices;
}

int RoleModel::isNotice() {
  const std::array notices = getNoticeTab();
  return std::accumulate(notices.begin(), notices.end(), 0);
}

void RoleModel::setPeiYangData(PeiYangData data) {
  peiYangData_ = std::move(data);
  Dispatcher::dispatchEvent(EventType::REFRESH_PEIYANG_SHUXING_VIEW);
}

// Replaces everything known, while changeJinJieSkillInfoModel adds or overwrites a single skill.
void RoleModel::setJinJieSKillInfo(std::span<const JinjieSkill> skills) {
  jinjieSkills_.clear();
  for (const JinjieSkill& skill : skills) changeJinJieSkillInfoModel(skill);
}

void RoleModel::changeJinJieSkillInfoModel(JinjieSkill skill) { jinjieSkills_[skill.type][skill.id] = skill; }

// Counts ids from 1 up to the first gap: 1, 2 and 4 give 2. It looks the type up with find, so
// that asking creates no empty entry.
int RoleModel::learnedInARow(int skillType) const {
  const auto skills = jinjieSkills_.find(skillType);
  int count = 0;
  while (skills != jinjieSkills_.end() && skills->second.contains(count + 1)) ++count;
  return count;
}

const std::map<int, JinjieSkill>* RoleModel::getJinJieSkillInfoByLoadPosition(int kind) const {
  const auto skills = jinjieSkills_.find(gameconfig::getSkillTypeByLoadposition(kind));
  return skills == jinjieSkills_.end() ? nullptr : &skills->second;
}

int RoleModel::getJinJieSkillMaxIdByLoadPosition(int kind) const {
  return learnedInARow(gameconfig::getSkillTypeByLoadposition(kind));
}

// 1 for learned, 0 for the next to learn, -1 for later ones: after two in a row, skill 2 gives 1,
// skill 3 gives 0 and skill 4 gives -1.
int RoleModel::getJinJieSkillTag(int skillType, int skillId) const {
  const int next = learnedInARow(skillType) + 1;
  return skillId < next ? 1 : skillId == next ? 0 : -1;
}

bool RoleModel::jinJieSkillIsCanActivated(const JinjieSkillRow& row) const {
  const EquipUpgradeInfo* info = getEquipUpgradeInfos(row.system_type);
  // A system that was never reported counts as order 0.
  return row.open_jiewei <= (info ? info->order : 0) && getJinJieSkillTag(row.skill_type, row.skill_id) != 1;
}

void RoleModel::updateHeroCD(int seconds) {
  // Turns the remaining seconds into an end time by the server's clock: 60 seconds at 1000 give
  // 1060. Listeners receive that end time, not the duration.
  heroCD_ = GameGlobal.serverTime + seconds;
  heroCD.emit(heroCD_);
}
