#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/jieri_client.h"
#include "gamecore/config/tables/jieri_daily_pay.h"
#include "gamecore/config/tables/jieri_mulit_daily_pay.h"
#include "gamecore/config/tables/jieri_siege.h"
#include "gamecore/config/tables/jieri_wing.h"
#include "gamecore/config/tables/jieri_xiaofei_kuanghuan.h"
#include "gamecore/config/tables/jieri_xiaofei_rank.h"

namespace gameconfig {

const Table<&JieriClientRow::numberid> jieri_client{"jieri_client", rowType<JieriClientRow>()};
const Table<&JieriDailyPayRow::numberid> jieri_daily_pay{"jieri_daily_pay", rowType<JieriDailyPayRow>()};
const Table<&JieriMulitDailyPayRow::numberid> jieri_mulit_daily_pay{"jieri_mulit_daily_pay",
                                                                    rowType<JieriMulitDailyPayRow>()};
const Table<&JieriSiegeRow::id> jieri_siege{"jieri_siege", rowType<JieriSiegeRow>()};
const Table<&JieriWingRow::numberid> jieri_wing{"jieri_wing", rowType<JieriWingRow>()};
const Table<&JieriXiaofeiKuanghuanRow::id> jieri_xiaofei_kuanghuan{"jieri_xiaofei_kuanghuan",
                                                                   rowType<JieriXiaofeiKuanghuanRow>()};
const Table<&JieriXiaofeiRankRow::id> jieri_xiaofei_rank{"jieri_xiaofei_rank",
                                                         rowType<JieriXiaofeiRankRow>()};

}  // namespace gameconfig
