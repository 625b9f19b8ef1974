// The skills of the family's totem, eight kinds from level 0 up.
#pragma once
#include "gamecore/config/lookup.h"

struct FamilySkill2Row {
  int id;
  std::string_view name;
  int type;
  int level;
  int familylevel;
  int needGrade;
  int payvalua;                     // contribution
  gameconfig::Numbered<int, 3> hp;  // by class, as are mana and attack
  int mp;
  int mp2;
  int mp3;
  int attack;
  int magic;
  int daoshu;
  int defence;
  int magic_defence;
  int amplify;
  int immune;
  int icon;
  int tabOrder;
  int attack2;  // the lower bounds
  int magic2;
  int daoshu2;
  int defence2;
  int magic_defence2;
};

namespace gameconfig {

extern const Table<&FamilySkill2Row::id> familySkill2;

inline const RowBy<&FamilySkill2Row::type, &FamilySkill2Row::level> familyNewSkill2{familySkill2};

}  // namespace gameconfig
