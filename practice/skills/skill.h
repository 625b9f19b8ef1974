// The skills that a character and its heroes have learned.
#pragma once
#include "gamecore/proto/skill.h"
#include "practice/player.h"

namespace practice {

/// `heroSeq` 0 is the main role. Its use times are milliseconds of the server's clock.
p_hero_skill& skillsOf(Character&, int heroSeq = 0);
/// 0: not learned.
int skillLevel(Character&, int skillId, int heroSeq = 0);
/// Teaches it, changes its level, or with level 0 takes it away; the client is told.
void setSkill(Player&, int skillId, int level = 1, int heroSeq = 0);
/// The class of the main role or a hero; 0: there is no such hero.
int categoryOfHero(Player&, int heroSeq);

}  // namespace practice
