/*
 * Defines the tables of looks and wardrobe levels that the headers declare extern.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/fashions_activate.h"
#include "gamecore/config/tables/fashions_wardrobe.h"

namespace gameconfig {

// Can't be called fashions_activate: in the header that is the index by type, look and level.
const Table<&FashionsActivateRow::id> fashionsActivateRows{"fashions_activate",
                                                           rowType<FashionsActivateRow>()};
const Table<&FashionsWardrobeRow::level> fashions_wardrobe{"fashions_wardrobe",
                                                           rowType<FashionsWardrobeRow>()};

}  // namespace gameconfig
