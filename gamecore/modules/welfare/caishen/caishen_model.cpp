/*
 * Keeps the prayer state last told by the server and guards the sending of prayers. After
 * request() both the state and the asked marks are gone, so side() gives nothing and pray() sends
 * nothing until the info reply is stored.
 */
#include "gamecore/modules/welfare/caishen/caishen_model.h"

#include "gamecore/config/tables/caishen.h"
#include "gamecore/manager/proto_manager.h"

std::optional<CaishenModel::Side> CaishenModel::side(Type type) const {
  if (!qiDaoInfor) return std::nullopt;
  const m_caishen_info_toc& info = *qiDaoInfor;
  Side one = type == silver ? Side{info.silver_used_times, info.silver_max_times, info.silver_gain,
                                   info.silver_cost, info.total_gain_silver}
                            : Side{info.gold_used_times, info.gold_max_times, info.gold_gain, info.gold_cost,
                                   info.total_gain_gold};
  one.used = std::max(0, one.used);
  one.most = std::max(0, one.most);
  return one;
}

void CaishenModel::pray(Type type, int used) {
  const auto now = side(type);
  if (!now || now->used != used) return;
  if (const auto last = asked.find(type); last != asked.end() && last->second == used) return;
  ProtoManager::send(m_caishen_fetch_tos{static_cast<std::uint8_t>(type)});
  asked[type] = used;
}

void CaishenModel::request() {
  qiDaoInfor.reset();
  asked.clear();
  ProtoManager::send(m_caishen_info_tos{});
}

// Counts the rows after used up to the first with a rate of 100 or more, and relies on rows in
// rising order of times. With used = 3 and the next sure row at 5, rows 4 and 5 count and the
// result is 2.
int CaishenModel::getNextBaoJi(int used) {
  int distance = 0;
  for (const CaishenRow& prayer : gameconfig::caishen) {
    if (prayer.times <= used) continue;
    ++distance;
    if (prayer.baoji_rate >= 100) break;
  }
  return distance;
}
