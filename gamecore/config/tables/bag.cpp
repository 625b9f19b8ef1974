/*
 * Defines the tables of depot rows, pack columns and numbered settings, each found by one whole
 * number.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/depot_extend.h"
#include "gamecore/config/tables/pack_lattice.h"
#include "gamecore/config/tables/setting1.h"

namespace gameconfig {

const Table<&DepotExtendRow::rows> depotExtend{"depotExtend", rowType<DepotExtendRow>()};
const Table<&PackLatticeRow::column> packLattice{"packLattice", rowType<PackLatticeRow>()};
// The variable and the table differ in name: code says setting1Rows, the table is called setting1.
const Table<&Setting1Row::id> setting1Rows{"setting1", rowType<Setting1Row>()};

}  // namespace gameconfig
