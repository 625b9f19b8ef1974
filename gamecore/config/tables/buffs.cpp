/*
 * Defines the buffs and their gain effects; the headers add lookups by buff type and buff id.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/buff_type_effect.h"
#include "gamecore/config/tables/buff_vo.h"

namespace gameconfig {

const Table<&BuffTypeEffectRow::id> buffTypeEffect{"buffTypeEffect", rowType<BuffTypeEffectRow>()};
const Table<&BuffVoRow::buff_id> buffVO{"buffVO", rowType<BuffVoRow>()};

}  // namespace gameconfig
