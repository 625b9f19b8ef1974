#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/shop2.h"

namespace gameconfig {

const Table<&Shop2Row::goodsId> shop2{"shop2", rowType<Shop2Row>()};

}  // namespace gameconfig
