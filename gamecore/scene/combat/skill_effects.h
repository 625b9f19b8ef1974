// What is seen and heard of an attack: the attacker's strike, the skill's effects and its projectiles.
#pragma once
#include <span>

#include "engine/types.h"
#include "gamecore/scene/element_ref.h"

class Figure;
struct m_fight_attack_toc;
struct MSkillEffectVo2Row;
struct SkillVoRow;

namespace BattleModule {

/// `seenSkill` is the skill whose effects play, mostly that of the reply.
void skillEffectHandler(const m_fight_attack_toc& reply, const SkillVoRow& skill, int seenSkill,
                        Figure& attacker);

/// One attack, as effects that play later still need it. Either figure may have left by then.
struct Strike {
  int skillId;
  ElementRef attacker, target;
  engine::Vec2 from, to;  // their feet
  int dir;
};

/// The layers of the skill in the table of skill effects.
void playSkillEffects(const Strike& strike);
/// What the table of monsters' effects has for the skill. `amounts` are those of the reply's results.
void playMonsterEffects(const Strike& strike, std::span<const MSkillEffectVo2Row* const> rows,
                        std::span<const double> amounts);

}  // namespace BattleModule
