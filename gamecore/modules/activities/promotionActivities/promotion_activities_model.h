// The offers of a new server's first days: which run, how far the player is in each, and which have something
// to claim.
#pragma once
#include <map>
#include <set>
#include <string>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/new_server.h"

namespace PromotionActConstants {
enum : int { RECHARGE_KUANG_HUAN = 1, OPEN_SERVER_FUNDS, FIRST_KILL_BOSS };
}

class PromotionActivitiesModel : public BaseModel<PromotionActivitiesModel> {
 public:
  struct Offer {
    int type = 0;
    std::int64_t start_time = 0, end_time = 0;
    /// Empty when the tables of this server's version lack it.
    std::string_view name() const;
  };

  void initActList(const std::vector<p_festival>& records);
  const std::map<int, Offer>& getActList() const { return actList_; }  // by type
  /// All zeroes for an offer that does not run.
  Offer getActConfigByActType(int type) const;
  Signal<> update_act_list;  // the list or its red points

  void addActInfo(const m_new_server_tehui_info_toc& info);
  /// Null until the server has sent it.
  const m_new_server_tehui_info_toc* getActInfo(int type) const;
  Signal<int> update_view;  // of this type

  void addRedPointInfo(int type);
  /// A quiet removal leaves the tabs of the offers window as they are.
  void removeRedPoint(int type, bool quiet = false);
  const std::set<int>& getRedPointList() const { return redPoints_; }
  bool getRedPointByActType(int type) const { return redPoints_.contains(type); }
  int isNotify() const { return redPoints_.empty() ? 0 : 1; }

  /// The reward cell of the carnival's grand gift.
  static std::string_view getSuperReward();
  static std::string getFormatDate(std::int64_t time);       // 2024-5-3
  static std::string getFormatTimes2(std::int64_t seconds);  // 1天1小时, without what is 0

 private:
  static void notifyMainIconRedEff();

  std::map<int, Offer> actList_;
  std::map<int, m_new_server_tehui_info_toc> infos_;
  std::set<int> redPoints_;
};
