// Festivals: a celebration, and the event after a merge of servers. Each is a list of smaller events with
// their own times, states and red points.
#pragma once
#include <map>
#include <set>
#include <string>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/discounts_shop.h"
#include "gamecore/proto/festival_activity.h"

struct JieriClientRow;

namespace JieRiActConstants {
enum Class : int { CELEBRATION = 1, MERGE };
enum : int {
  SHEN_BING_JIANG_LIN = 1,  // double treasure hunt
  ALL_DOUBLE_EXP,
  TIME_LIMIT_BUY,
  MYSTERIOUS_STORE,
  WEALTH_RANK,
  BOSS_COMING,
  SAND_BAKE,            // the siege's rewards
  GUANG_YI_SHENG_DIAN,  // gifts for light wings
  HAO_LI,               // a daily gift for recharging
  XIAO_FEI_KUANG_HUAN,  // tiers of spending
  MILLION_GOLD,
  HAO_LI_2,  // the daily gift in two tiers
};
}  // namespace JieRiActConstants

class JieRiActModel : public BaseModel<JieRiActModel> {
 public:
  struct Act {
    int type = 0;
    std::int64_t start_time = 0, end_time = 0;
    const JieriClientRow* row = nullptr;  // null for a type that the table lacks
  };
  /// What the fields mean is each event's own.
  struct Info {
    std::vector<std::int32_t> ids = {};
    std::vector<std::uint8_t> status = {};
    std::vector<p_festival_consume_rank> list = {};
    std::vector<p_shop> sale_list = {};
    std::vector<p_festival_kingcity> kingcity_info = {};

    /// Counted from 0; what is missing is 0.
    int statusAt(std::size_t place) const { return place < status.size() ? status[place] : 0; }
  };
  struct Festival {
    bool listed = false;  // the server has sent its list
    std::string name;
    std::string iconPath;        // of the main screen's button; empty: the usual one
    std::map<int, Act> actList;  // by type
    std::map<int, Info> infos;
    std::set<int> redPoints;
  };

  /// An empty one for an unknown class.
  const Festival& festival(int actClass) const;

  void initActList(const m_festival_activity_list_toc& reply);
  /// All zeroes for an event that does not run.
  Act getActConfigByActType(int type, int actClass) const;
  static std::string_view getMainUIKeyByActClass(int actClass);
  Signal<> update_act_list;  // a list or its red points

  void addActInfo(int actClass, int type, Info info);
  const Info& getActInfo(int actClass, int type) const;
  Signal<int, int> update_view;  // class and type

  void addRedPointInfo(int actClass, const std::vector<int>& types);
  /// A silent removal leaves the window's tabs as they are.
  void removeRedPoint(int actClass, int type, bool silent = false);

  std::int64_t mysterious_store_refresh_time = 0;
  Watched<m_festival_activity_silver_lottery_info_toc> millionGoldInfo;

 private:
  std::map<int, Festival> festivals_ = {{JieRiActConstants::CELEBRATION, {}}, {JieRiActConstants::MERGE, {}}};
};
