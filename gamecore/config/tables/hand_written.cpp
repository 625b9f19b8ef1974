/*
 * Defines the tables declared in the header, giving each its table name and the row type that fits
 * its key, and builds the picture paths of emoticons.
 */
#include "gamecore/config/tables/hand_written.h"

#include <fmt/format.h>

#include "gamecore/config/row_type.h"

std::string expressionFrame(const ExpressionRow& row, int frame) {
  // The 1 is literal and the frame is padded to three digits, so index 5 and frame 12 give
  // "5/1012.png".
  return fmt::format("{}/1{:03}.png", row.index, frame);
}

namespace gameconfig {

const Table<&AttributeNameRow::key> propertyMap{"propertyMap", rowType<AttributeNameRow>()};
const Table<&ExpressionRow::code> expression{"expression", rowType<ExpressionRow>()};
const Table<&SkillEffectLayerRow::id> skilleffect{"skilleffect", rowType<SkillEffectLayerRow>()};
const Table<&SystemOpenGuideRow::id> systemOpenGuide{"systemOpenGuide", rowType<SystemOpenGuideRow>()};
const Table<&CmdRow::id> cmdConfig{"cmdConfig", rowType<CmdRow>()};
const Table<&EquipSlotRow::position> equipSlot{"equipSlot", rowType<EquipSlotRow>()};
const Table<&PinyinRow::syllable> pinyin{"pinyin", rowType<PinyinRow>()};

}  // namespace gameconfig
