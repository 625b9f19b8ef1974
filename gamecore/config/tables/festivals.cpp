/*
 * Defines the festival tables, each from a table name, a row type and a key member, and picks the
 * rows of the spending ranking that hold for a festival class on a given day. Only that choice
 * reads rows here, in one walk over jieri_xiaofei_rank.
 */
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

// Returns dated or undated rows, never both, by rising rank; empty when none fits. The pointers
// lead to the table's rows and own nothing.
std::vector<const JieriXiaofeiRankRow*> wealthRanking(int festivalClass, Date day) {
  std::vector<const JieriXiaofeiRankRow*> dated, always;
  for (const JieriXiaofeiRankRow& row : jieri_xiaofei_rank) {
    if (row.type != festivalClass) continue;
    const auto window = pieces(row.start_end_date);
    // Anything but two dates counts as undated. A window from 1 to 7 May includes both days; on 8
    // May the row is left out.
    if (window.size() != 2) {
      always.push_back(&row);
    } else if (date(window[0]) <= day && day <= date(window[1])) {
      dated.push_back(&row);
    }
  }
  // Undated rows are the fallback: a single dated match hides them all.
  auto& current = dated.empty() ? always : dated;
  std::ranges::sort(current, {}, &JieriXiaofeiRankRow::rank);
  // current is a reference, so without the move the list would be copied.
  return std::move(current);
}

}  // namespace gameconfig
