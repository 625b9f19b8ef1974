/*
 * Connects the server's skill messages with the skill store, the combat records, the hotkeys and
 * the cooldowns. The store takes the skills of the main role and the heroes; combat records,
 * cooldowns and hotkeys follow the main role alone. Messages count characters from 0, the store's
 * updates from 1. The store is written before cooldowns and hotkeys are brought up to date, since
 * both read it. In the other direction, upgrade requests become a message and skill switches a
 * stored setting.
 */
#include "gamecore/modules/skills/skill/skill_controller.h"

#include <cmath>

#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/fuwen_etc.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/skills/skill/hotkeys.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/skill/skill_panel.h"
#include "gamecore/modules/skills/skill/skill_ring_tip.h"
#include "gamecore/modules/skills/skill/skill_view.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/combat/combat_skills.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/stores/store_ports.h"
#include "gamecore/ui/notices.h"

namespace {

constexpr int heroLearned = 104;          // change_way of skills that a hero has learned
constexpr double longestSetback = 3.6e6;  // milliseconds by which the server's clock may have been set back

SkillModel& skillStore() { return SkillModel::getInstance(); }

// 0 is the main role, 1 and 2 are the heroes.
bool isCharacter(int hero_seq) {
  if (hero_seq > 2) Log::warn("skill", "skills of a hero {} who can't exist", hero_seq);
  return hero_seq <= 2;
}

// --- Combat records, of the main role alone ---

bool isSwitchedOn(int skillId) {
  // Place 0 means that the skill has no switch in this class; it counts as on.
  const int place = SkillModel::placeInClass(skillId, myRole.category);
  return place == 0 || SettingModel::getInstance().getSetting(SettingModel::getSkillSettingKey(place)) != 0;
}

void switchSkill(SkillSwitch wanted) {
  CombatSkill* skill = SkillModule::learned(wanted.sid);
  const int place = SkillModel::placeInClass(wanted.sid, myRole.category);
  if (!skill || place == 0) return;
  // The record is changed for the fight that is going on; the setting must follow, because
  // writeCombatRecord reads it when it rebuilds the record.
  skill->opened = wanted.opened;
  SettingModel::getInstance().updateSetting(SettingModel::getSkillSettingKey(place), wanted.opened ? 1 : 0);
  Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
}

void writeCombatRecord(const p_role_skill& skill) {
  auto& records = CombatSkills::getInstance().skill_list;
  const SkillVoRow* row = gameconfig::skillVO[skill.skill_id];
  const SkillLevelVoRow* level = gameconfig::skillLevelVO(skill.skill_id, skill.cur_level);
  // A level of 0 or below, or a skill or level that the tables don't know, takes the record away.
  if (skill.cur_level <= 0 || !row || !level)
    records.erase(skill.skill_id);
  else
    records[row->sid] = {*row,           skill.cur_level, skill.skill_exp,
                         level->cost_mp, level->cd,       isSwitchedOn(row->sid)};
}

/// Cooldowns that still run on the server. Times are milliseconds.
void restartCooldowns(double serverTime, const std::vector<p_skill_time>& uses) {
  for (const p_skill_time& use : uses) {
    // The cooldown depends on the level, so the store must hold the main role's skills before this
    // runs.
    const SkillLevelVoRow* level = gameconfig::skillLevelVO(use.skill_id, skillStore().levelOf(use.skill_id));
    const double elapsed = serverTime - use.last_use_time;
    if (!gameconfig::skillVO[use.skill_id] || !level) continue;
    if (elapsed < 0) Log::debug("skill", "=====  往前修改过服务器时间，技能冷却为负值!");
    // Used at 7000, with server time 10000 and a cooldown of 5000: 3000 have passed, so the
    // cooldown starts with 3000 counted as elapsed. A use that seems to lie up to an hour ahead
    // still starts it.
    if (elapsed >= -longestSetback && elapsed < level->cd)
      CoolingManager::startCooling(use.skill_id, level->cd, static_cast<std::int64_t>(elapsed), true, true);
  }
}

// --- Messages ---

void takeAllSkills(const m_skill_all_list_toc& reply) {
  for (const p_hero_skill& character : reply.all_list) {
    if (!isCharacter(character.hero_seq)) continue;
    skillStore().initSkillList(character);
    if (character.hero_seq != 0) continue;
    // The message brings the complete list, so records of skills that it lacks must go.
    CombatSkills::getInstance().skill_list.clear();
    for (const p_role_skill& skill : character.skills) writeCombatRecord(skill);
    restartCooldowns(character.server_time, character.skill_time);
  }
  // Runs after the store is filled, because a slot's skill counts as lost when the store lacks it.
  Hotkeys::dropWhatIsLost();
  Dispatcher::dispatchEvent(EventType::MAINUI_SKILL_REFRESH);
}

/// The artifact that brings the combined skill announces it in a window of its own.
bool artifactAnnouncesSkill() {
  const FuwenEtcRow* row = gameconfig::fuwen_etc["shenqi"];
  // A missing row and the value 0 both mean that no artifact announces the skill.
  const int artifact = row ? wholeNumber(row->value) : 0;
  return artifact != 0 && ShenQiModel::getInstance().getCurrJiHuoShenQiID() == artifact &&
         systemOpenPorts.isJiHuoShenQi(artifact) && !PlayerGuideModule::getInstance().isAutoRunMainMission;
}

void takeSkillUpdate(const m_skill_update_toc& push) {
  if (!isCharacter(push.hero_seq)) return;
  std::vector<int> newSkills;
  bool anyLost = false;
  if (push.hero_seq == 0)
    for (const p_role_skill& skill : push.skills) {
      anyLost |= skill.cur_level <= 0;
      // Asked before updateSkill below, which would make a new skill look known.
      if (skill.cur_level > 0 && !skillStore().getSkillInfo(skill.skill_id))
        newSkills.push_back(skill.skill_id);
      writeCombatRecord(skill);
    }
  skillStore().updateSkill(push.skills, push.hero_seq + 1);
  // Comes before place, so that a new skill can take a slot that was just emptied.
  if (anyLost) Hotkeys::dropWhatIsLost();
  for (const int skill : newSkills) Hotkeys::place(skill);
  if (anyLost || !newSkills.empty()) Dispatcher::dispatchEvent(EventType::MAINUI_SKILL_REFRESH);
  // Each skill that a hero learned gets a tip; of the main role's new ones just the first does,
  // unless the artifact announces it.
  if (push.change_way == heroLearned) {
    for (const p_role_skill& skill : push.skills)
      if (skill.cur_level > 0) showSkillRingTip({.skill_id = skill.skill_id, .is_hero = true});
  } else if (!newSkills.empty() && !artifactAnnouncesSkill()) {
    showSkillRingTip({.skill_id = newSkills.front()});
  }
}

void takeUpgrade(const m_skill_upgrade_toc& reply) {
  if (!isCharacter(reply.hero_seq)) return;
  skillStore().updateSkill({&reply.skill, 1}, reply.hero_seq + 1);
  ui::showTip("技能升级成功");
  RoleController::playRoleLevelUpEffect();
  if (reply.hero_seq == 0) writeCombatRecord(reply.skill);
}

void offerSkillBook(const GoodsModel& book) {
  // A book of category 0 is offered in any case. One of category 2 is passed over for a role of
  // category 1, as is one whose skill is already known.
  const int category = book.itemConfig->category_limit;
  const bool wanted = category == myRole.category &&
                      !skillStore().getSkillInfo(SkillModel::getSidByBookid(book.typeid_)) &&
                      storePorts.isNotShenQiRewardGood(book.typeid_);
  if (category == 0 || wanted)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_QUICK_USE_PANEL, {.data = book});
}

struct SkillFeature : Feature {
  void init() override {
    on<m_skill_all_list_toc>(takeAllSkills);
    on<m_skill_update_toc>(takeSkillUpdate);
    on<m_skill_upgrade_toc>(takeUpgrade);
    on<m_skill_use_time_toc>([](auto& reply) { restartCooldowns(reply.server_time, reply.skill_time); });
    listen(EventType::REQUEST_UPGRADE_SKILL, [](SkillUpgrade upgrade) {
      ProtoManager::send(m_skill_upgrade_tos{static_cast<std::uint8_t>(upgrade.hero_seq), upgrade.skill_id});
    });
    listen(EventType::NOTIFY_GET_SKILL_BOOK, offerSkillBook);
    listen(EventType::SKILL_OPEN, switchSkill);

    // Upgrades depend on level, grade and both kinds of silver, so a change of each renews the
    // notice.
    const auto checkNotice = [] { skillStore().checkNotice(); };
    listen(EventType::ROLE_LEVEL_CHANGED, checkNotice);
    listen(EventType::ROLE_GRADE_CHANGED, checkNotice);
    listen(EventType::ROLE_SILVER_CHANGED, checkNotice);
    listen(EventType::ROLE_BSILVER_CHANGED, checkNotice);
    for (const std::string_view key : {std::string_view("skill"), SkillPanel::noticeKey(SkillPanel::skills)})
      hold(MainIcons::add(key, {.isNotice = [] { return skillStore().hasNotice(); }}));

    window<SkillView2>(EventType::OPEN_CLOSE_SKILL_VIEW,
                       {.sheets = {"allPlist/skill.plist"}, .onClosed = [](auto&) {
                          // Hotkeys::set asks for no sync, so slots changed while the window was
                          // open are sent at its close.
                          Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
                        }});
  }
};
const FeatureOf<SkillFeature> skillFeature{"skill/SkillController"};

}  // namespace

// front() needs the class to have at least one skill.
void SkillController::auto_load_first_skill() {
  Dispatcher::dispatchEvent(EventType::SKILL_AUTO_LOAD, {SkillModel::allSkillList(myRole.category).front()});
}
