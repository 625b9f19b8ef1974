// Skills come with the character's level and are upgraded for silver.
#include "practice/skills/skill.h"
#include "practice/collections/class_transfer.h"

#include "gamecore/config/tables/fuwen_etc.h"
#include "gamecore/config/tables/skill_level_attr.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/config/tables/sys_config.h"
#include "gamecore/proto/system.h"
#include "gamecore/util/strings.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"
#include "practice/services/settings.h"

namespace practice {
namespace {

constexpr int kSkillLevelLimit = 428002, kSkillGradeLimit = 428003, kSkillMax = 428007, kNoSuchSkill = 428011;
constexpr int kHeroLearned = 104;                     // change_way
// Indexed by place, so for class 2 the skills 201 to 203 are due at level 1, 204 at level 10 and
// 205 at level 20.
constexpr int kLearnedAtLevel[] = {1, 1, 1, 10, 20};  // the first five skills of a class

// Class 2 gives 8201. These ids lie outside the range of `isClassSkill`, so a combined skill can't
// be raised for silver and adds nothing in `addSkillAttributes`.
int combinedSkillOf(int category) { return 8001 + category * 100; }

/// An artifact brings it.
bool hasEarnedCombinedSkill(Player& player) {
  return total(player, Deeds::artifact, wholeNumber(found(gameconfig::fuwen_etc["shenqi"]).value)) > 0;
}

int wayOf(int heroSeq) { return heroSeq == 0 ? 0 : kHeroLearned; }

// Removes the old entry and appends the new one, so a skill is listed at most once and the one
// written last stands at the end. Level 0 only removes. Nobody is told here; the returned record,
// which also exists for level 0, is what callers send. The list changes underneath, so don't call
// this while iterating over it.
p_role_skill writeSkill(Player& player, int skillId, int level, int heroSeq) {
  auto& skills = skillsOf(player, heroSeq).skills;
  const p_role_skill skill{.skill_id = skillId, .cur_level = level};
  std::erase_if(skills, [=](const p_role_skill& one) { return one.skill_id == skillId; });
  if (level > 0) skills.push_back(skill);
  // Only the main role's skills count as deeds. This comes after the list has changed, so whoever
  // reacts to the deed reads the new level.
  if (heroSeq == 0) reached(player, Deeds::skill, level, skillId);
  return skill;
}

// Teaches only what still has level 0, so it can be called again after every event that might make
// a skill due. The heroes' skills, too, depend on the player's own level.
void learnWhatIsDue(Player& player) {
  // Stops at the first place without a class: a second hero is reached only if there is a first.
  for (int seq = 0; seq <= 2 && categoryOfHero(player, seq); seq++) {
    m_skill_update_toc push{.hero_seq = static_cast<std::uint8_t>(seq), .change_way = wayOf(seq)};
    // One below the first skill, because the loop counts up before each check, whether or not the
    // skill is due. At level 10 a character of class 3 gets 301 to 304, and 305 waits for level
    // 20.
    int id = categoryOfHero(player, seq) * 100;
    for (const int level : kLearnedAtLevel)
      if (++id; player.level() >= level && skillLevel(player, id, seq) == 0)
        push.skills.push_back(writeSkill(player, id, 1, seq));
    const int combined = combinedSkillOf(player.category());
    if (seq == 0 && hasEarnedCombinedSkill(player) && skillLevel(player, combined) == 0)
      push.skills.push_back(writeSkill(player, combined, 1, seq));
    // Before login nothing needs to be pushed, since `sendAllSkills` sends the whole list then.
    if (!push.skills.empty() && player.loggedIn && player.map) player.send(push);
  }
}

// The kept record is itself the message. Only the clock has to be renewed before it goes out, in
// milliseconds like the use times it is compared with.
void sendAllSkills(Player& player) {
  for (p_hero_skill& character : player.kept<m_skill_all_list_toc>().all_list)
    character.server_time = player.server.now() * 1000;
  player.send(player.kept<m_skill_all_list_toc>());
}

constexpr int kHotkeys = 8;

// The client knows a slot by the id of its setting, not by its number. Skill 0 is passed for a
// slot whose skill isn't learned yet.
p_sys_config hotkey(int slot, int skill) {
  const SysConfigRow& setting = gameconfig::settingByName.at(SettingConstants::JIANWEI(slot));
  return {static_cast<std::uint8_t>(setting.id), skill};
}

/// The first skill is the attack button's. The client itself places those that are learned later.
void layOutHotkeys(Player& player) {
  m_system_config_change_tos hotkeys;
  for (int slot = 1; slot <= 4; slot++) {
    // Slot 1 gets the second skill: for class 1 the slots 1 to 4 hold 102 to 105.
    const int skill = player.category() * 100 + 1 + slot;
    hotkeys.change_list.push_back(hotkey(slot, skillLevel(player, skill) > 0 ? skill : 0));
  }
  // Goes in as a request of the client's own kind, so the hotkeys are stored by whatever answers
  // that request and not here.
  player.ask(hotkeys);
}

bool isClassSkill(int skillId) { return skillId > 100 && skillId < 400; }

/// Each skill becomes the one at the same place of the new class, on the hotkeys too.
void changeClassSkills(Player& player, const ClassChanged& change) {
  const auto belongsToClass = [&](int skillId) {
    return skillId / 100 == change.before || skillId == combinedSkillOf(change.before);
  };
  // One distance serves both kinds of id, as class skills and combined skills are both spaced by
  // 100 a class. From class 1 to 3 it is 200: 103 becomes 303, and 8101 becomes 8301.
  const int further = (change.category - change.before) * 100;
  // Goes over a copy, because `writeSkill` erases from and appends to the real list.
  for (const p_role_skill& skill : std::vector(skillsOf(player, change.heroSeq).skills)) {
    if (!belongsToClass(skill.skill_id)) continue;
    writeSkill(player, skill.skill_id, 0, change.heroSeq);
    writeSkill(player, skill.skill_id + further, skill.cur_level, change.heroSeq);
  }
  m_system_config_change_tos hotkeys;
  // Only the main role has hotkeys, so for a hero the loop doesn't run at all. Slots that hold
  // anything else than a skill of the old class are left as they are.
  for (int slot = 1; change.heroSeq == 0 && slot <= kHotkeys; ++slot)
    if (const int held = settingOf(player, SettingConstants::JIANWEI(slot)); belongsToClass(held))
      hotkeys.change_list.push_back(hotkey(slot, held + further));
  player.ask(hotkeys);
  sendAllSkills(player);
}

/// The step from a skill's level to the next. Refuses one that the character may not take.
const SkillLevelAttrRow& nextStepOf(Player& player, int skillId, int heroSeq) {
  const int level = skillLevel(player, skillId, heroSeq);
  require(level > 0 && isClassSkill(skillId), kNoSuchSkill);
  require(gameconfig::skillLevelAttr[level + 1], kSkillMax);
  const SkillLevelAttrRow& step = found(gameconfig::skillLevelAttr[level]);
  require(player.level() >= step.need_level, kSkillLevelLimit, step.need_level);
  require(player.grade() >= step.need_grade, kSkillGradeLimit, step.need_grade);
  return step;
}

/// Books of the skill pay where the silver doesn't.
p_role_skill raiseSkill(Player& player, int skillId, int heroSeq) {
  const SkillLevelAttrRow& step = nextStepOf(player, skillId, heroSeq);
  const Things price = {anySilver(step.consume_silver)};
  const Things books = {item(found(gameconfig::skillVO[skillId]).learn_item, step.consume_book_num)};
  // Books are taken only if the step has a price in books, the silver falls short and there are
  // enough of them. When neither suffices, the silver price is the one tried, and so the one
  // refused.
  const bool byBooks = step.consume_book_num > 0 && !canPay(player, price) && canPay(player, books);
  pay(player, byBooks ? books : price);
  did(player, "raisedSkill");
  return writeSkill(player, skillId, step.level + 1, heroSeq);
}

/// Each by one step, the lowest first, as far as the money goes. Refuses when none can be raised.
std::vector<p_role_skill> raiseAllSkills(Player& player, int heroSeq) {
  // A copy again, since each raise moves its skill to the end of the real list.
  std::vector<p_role_skill> skills = skillsOf(player, heroSeq).skills, raised;
  // Levels 5, 3, 3 are tried as 3, 3, 5. Equal levels keep the order of the list, where the one
  // raised last stands last, so with little money the skills take turns.
  std::ranges::stable_sort(skills, {}, &p_role_skill::cur_level);
  // Stays as it is only when the character has no class skill at all. Otherwise the last refusal
  // replaces it.
  Refusal refusal{.code = kNoSuchSkill};
  for (const p_role_skill& skill : skills) {
    if (!isClassSkill(skill.skill_id)) continue;
    // A refusal doesn't end the loop: a later skill may still be payable, for instance with its
    // own books.
    try {
      raised.push_back(raiseSkill(player, skill.skill_id, heroSeq));
    } catch (const Refusal& one) {
      refusal = one;
    }
  }
  if (raised.empty()) throw refusal;
  return raised;
}

// The row depends on the level alone, so two class skills of equal level add the same. Levels
// without a row add nothing.
void addSkillAttributes(Player& player, Attributes& sum) {
  for (const p_role_skill& skill : skillsOf(player, sum.heroSeq).skills) {
    const SkillLevelAttrRow* row =
        isClassSkill(skill.skill_id) ? gameconfig::skillLevelAttr[skill.cur_level] : nullptr;
    if (row) sum.addRow(*row);
  }
}

void upgradeSkills(Player& player, const m_skill_upgrade_tos& ask) {
  // Must come first: `skillsOf` would create an entry for a hero who doesn't exist.
  require(categoryOfHero(player, ask.hero_seq), Error::badRequest);
  auto raised = ask.skill_id == 0 ? raiseAllSkills(player, ask.hero_seq)
                                  : std::vector{raiseSkill(player, ask.skill_id, ask.hero_seq)};
  // There is at least one, as `raiseAllSkills` throws rather than return an empty list. The answer
  // has room for a single skill, so of three raised, two go ahead in an update and the third is
  // the answer.
  const p_role_skill last = raised.back();
  raised.pop_back();
  if (!raised.empty()) player.send(m_skill_update_toc{.hero_seq = ask.hero_seq, .skills = raised});
  player.send(m_skill_upgrade_toc{.hero_seq = ask.hero_seq, .skill = last});
  refreshAttributes(player);
}

const Answers learnedSkills = {
    on(upgradeSkills),
    when(addSkillAttributes),
    when(changeClassSkills),
    missionsMeasure(92, Deeds::skill),
    whenCreated([](Player& player) {
      // Learning comes first, because the layout leaves empty the slots of skills that aren't
      // learned.
      learnWhatIsDue(player);
      layOutHotkeys(player);
    }),
    when([](Player& player, const LevelChanged&) { learnWhatIsDue(player); }),
    whenDid(Deeds::heroes, [](Player& player, const Deed&) { learnWhatIsDue(player); }),
    whenDid(Deeds::artifact, [](Player& player, const Deed&) { learnWhatIsDue(player); }),
    forVeteran([](Player& player) {
      // The main role gets levels 42 down to 30 for places 1 to 5; each hero has 8 less than the
      // one before, so the second hero ends at 14.
      for (int seq = 0; seq <= 2 && categoryOfHero(player, seq); seq++)
        for (int place = 1; place <= 5; place++)
          writeSkill(player, categoryOfHero(player, seq) * 100 + place, 45 - place * 3 - seq * 8, seq);
      layOutHotkeys(player);
    }),
    whenLoggedIn(sendAllSkills),
    command("skill|t4_learn_skill ID [LEVEL]",
            [](Player& player, const Words& words) {
              setSkill(player, found(gameconfig::skillVO[words.number(0)]).sid, words.number(1, 1));
            }),
    command("skills|t4_all_skill LEVEL",
            [](Player& player, const Words& words) {
              // The clamp keeps level 0 out, which would take the skills away. `writeSkill` tells
              // nobody, hence the full list afterwards.
              for (int place = 1; place <= 7; place++)
                writeSkill(player, player.category() * 100 + place, std::clamp(words.number(0), 1, 200), 0);
              sendAllSkills(player);
            }),
    command("cooled|t4_clear_skill_cd",
            [](Player& player, const Words&) { skillsOf(player).skill_time.clear(); }),
};

}  // namespace

// The index in the list equals `hero_seq`, so missing entries are filled in up to the one asked
// for, even by a mere look at a level. Growing may move the entries: don't keep a reference across
// a call with a higher `heroSeq`.
p_hero_skill& skillsOf(Character& character, int heroSeq) {
  auto& all = character.kept<m_skill_all_list_toc>().all_list;
  while (std::ssize(all) <= heroSeq) all.push_back({.hero_seq = static_cast<std::uint8_t>(all.size())});
  return all[heroSeq];
}

// Since `writeSkill` never stores level 0, a result of 0 means that there is no entry.
int skillLevel(Character& character, int skillId, int heroSeq) {
  const auto& skills = skillsOf(character, heroSeq).skills;
  const auto skill = std::ranges::find(skills, skillId, &p_role_skill::skill_id);
  return skill == skills.end() ? 0 : skill->cur_level;
}

// A removed skill reaches the client as a record with level 0. Attributes aren't refreshed here; a
// caller who needs that does it afterwards, as the activation of secret skills does.
void setSkill(Player& player, int skillId, int level, int heroSeq) {
  player.send(m_skill_update_toc{.hero_seq = static_cast<std::uint8_t>(heroSeq),
                                 .change_way = wayOf(heroSeq),
                                 .skills = {writeSkill(player, skillId, level, heroSeq)}});
}

int categoryOfHero(Player& player, int heroSeq) {
  if (heroSeq == 0) return player.category();
  for (const p_hero& hero : player.kept<Heroes>().list)
    if (hero.base.hero_seq == heroSeq) return hero.base.category;
  return 0;
}

}  // namespace practice
