/*
 * Defines the four tujian tables, which are keyed differently: cards and suits by id, the base
 * rows by type_id and the types by type, so their keys are not interchangeable.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/tujian.h"
#include "gamecore/config/tables/tujian_base.h"
#include "gamecore/config/tables/tujian_suit.h"
#include "gamecore/config/tables/tujian_type.h"

namespace gameconfig {

const Table<&TujianRow::id> tujian{"tujian", rowType<TujianRow>()};
const Table<&TujianBaseRow::type_id> tujian_base{"tujian_base", rowType<TujianBaseRow>()};
const Table<&TujianSuitRow::id> tujian_suit{"tujian_suit", rowType<TujianSuitRow>()};
const Table<&TujianTypeRow::type> tujian_type{"tujian_type", rowType<TujianTypeRow>()};

}  // namespace gameconfig
