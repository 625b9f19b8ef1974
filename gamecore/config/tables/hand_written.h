// The tables that people of the client write themselves: names of attributes, emoticons, the effects of
// skills, announcements of newly opened systems, the slots of a character, commands for developers, and the
// sounds of Chinese characters.
#pragma once
#include "gamecore/config/lookup.h"

/// An attribute of items, roles and upgrades, by the name of its column or field.
struct AttributeNameRow {
  std::string_view key;
  std::string_view name;         // in lists of attributes, before "：" and the value
  std::string_view percentName;  // in the list of an item's percentages
  std::string_view hint;         // one line of explanation, or ""
  bool isPercent;                // the value is a percentage
};

/// In messages an emoticon is written as its code, "$01" to "$36"; to the server "&" takes the place of "$".
struct ExpressionRow {
  static constexpr double scale = 0.45;

  std::string_view code;
  int frames;
  double duration;  // seconds of one pass
  std::string_view name;
  int index;  // the folder of its pictures
};
/// The picture of frame 1, 2, 3 ... of an emoticon: "5/1001.png".
std::string expressionFrame(const ExpressionRow& row, int frame);

/// One layer of what is seen when a skill is cast. What another layer brings with it names that one as
/// `parent`: a bullet brings what is seen where it arrives, any other layer brings what follows it.
struct SkillEffectLayerRow {
  int id;
  int skill;                // 0 in layers that belong to another one
  int parent;               // 0 in layers of their own
  bool directional;         // the digit of the direction, 0 to 4, ends the names of effect and action
  std::string_view effect;  // the animation
  std::string_view action;  // the entry in it
  std::string_view layer;   // of the map: _topLayer, _highLayer ...; "": the caster's node
  int anchor;               // 1 at the caster, 2 on the target, 0 the origin of the layer
  double launchDelay;       // of a bullet, in seconds
  double speed;             // of a bullet, in pixels a second; 0: the effect stands
  bool noflip;              // never mirrored
  int direction;            // of what follows: 0 to 7; those of 0 also serve directions that have none
  double delay;             // of what follows, in seconds
  int offsetx, offsety;     // of what follows, in tiles to the right and down
};

/// Announces a system when the player reaches a level or a grade.
struct SystemOpenGuideRow {
  int id;
  bool grade;  // `value` is a rebirth grade, else a level
  int value;
  std::string_view img;    // in the sheet openSystem
  std::string_view event;  // opened by the panel's button
  int index;
  bool checkmerge;  // on a merged server the button opens the next two instead
  std::string_view mergeEvent;
  int mergeIndex;
};

/// A command of the game masters, offered by debug builds.
struct CmdRow {
  int id;
  std::string_view group;  // how it is asked for: oneParam, selectAndParam, onlySelect, twoParam ...
  std::string_view gm;     // as the server knows it
  std::string_view def;    // the parameters it starts with, joined by "|"
  std::string_view lab, tips;
  std::string_view index, name;  // values to choose from and what they are called, joined by "|"
};

/// A place where a character wears equipment.
struct EquipSlotRow {
  int position;
  std::string_view name;
};

struct PinyinRow {
  std::string_view syllable;    // without tones, "v" for ü
  std::string_view characters;  // all that are read so
};

namespace gameconfig {

extern const Table<&AttributeNameRow::key> propertyMap;
extern const Table<&ExpressionRow::code> expression;
extern const Table<&SkillEffectLayerRow::id> skilleffect;
extern const Table<&SystemOpenGuideRow::id> systemOpenGuide;
extern const Table<&CmdRow::id> cmdConfig;
extern const Table<&EquipSlotRow::position> equipSlot;
extern const Table<&PinyinRow::syllable> pinyin;

inline const ListBy<&SkillEffectLayerRow::skill> skillEffects{skilleffect};
inline const ListBy<&SkillEffectLayerRow::parent> skillEffectParts{skilleffect};

}  // namespace gameconfig
