/*
 * Defines the tables of medals, achievements, titles and overawe; the headers' extern declarations
 * must come first, or a const at namespace scope would be private to this file.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/achieve_medal.h"
#include "gamecore/config/tables/achievement.h"
#include "gamecore/config/tables/title_vo.h"
#include "gamecore/config/tables/weishe.h"

namespace gameconfig {

const Table<&AchieveMedalRow::id> achieveMedalRows{"achieve_medal", rowType<AchieveMedalRow>()};
const Table<&AchievementRow::id> achievement{"achievement", rowType<AchievementRow>()};
const Table<&TitleVoRow::id> titleVO{"titleVO", rowType<TitleVoRow>()};
const Table<&WeisheRow::level> weishe{"weishe", rowType<WeisheRow>()};

}  // namespace gameconfig
