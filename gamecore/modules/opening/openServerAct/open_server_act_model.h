// The events of a new server's first week. The server names a version of their tables; an activity is a type
// with tiers, whose states the server tells type by type.
#pragma once
#include <map>
#include <set>

#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/open_server_activity_type.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/constants.h"
#include "gamecore/proto/open_server.h"

class OpenServerActModel : public BaseModel<OpenServerActModel> {
 public:
  using Tiers = std::vector<const OpenServerActivityRow*>;
  using Record = m_open_server_act_info_toc;
  static constexpr int kRebateType = 24;

  /// A claim names a tier as type * kTypeFactor + id.
  static constexpr int kTypeFactor = 10000;

  // --- Days ---
  static int getServerOpenDays();
  /// The first week of a server that was not merged.
  static bool isInState();
  bool getInProcess(int type) const;
  int getMaxDay() const;
  /// The next midnight while spending is rewarded, else 0.
  std::int64_t getConsumeDownTime() const;

  // --- The tables ---
  void setConfigVersion(int version);
  int getConfigVersion() const { return version_; }
  /// By rising id.
  const Tiers& getConfig(int type) const;
  const OpenServerActivityRow* getConfigByType(int type, int id) const;
  const OpenServerActivityTypeRow* getConfigByBigType(int type) const;
  /// -1: any number of players may claim.
  int getMaxFetchNum(int type) const;
  Tiers getCurrentDayConsumeConfig() const;
  /// The bosses of a tier of the whole-server hunt.
  static std::vector<int> getBossList(const OpenServerActivityRow& tier);
  /// The types that have a tab today, in the order of the tabs.
  std::vector<const OpenServerActivityTypeRow*> runningTypes() const;

  // --- What the server says ---
  void setData(const Record&);
  const Record* getTypeData(int type) const;
  bool getIsHasBuyGift(int position = 2) const;
  Signal<const Record&> updateData;

  void setRedNotice(const std::vector<std::int32_t>& types);
  /// The types in which something can be claimed, whether or not they have a tab.
  const std::set<int>& getRewardNotice() const { return claimable_; }
  bool getRedNoticeType(int type) const { return claimable_.contains(type) && getInProcess(type); }
  int getRedNotice() const;
  bool getConsumeRedNotice() const;
  Signal<> updateNotice;

  bool defaultShowConsume = true;           // the gifts for spending have not been looked at
  m_open_server_act_notify_toc notifyData;  // the next tier of the recharge rebate

 private:
  int version_ = 0;  // until the server names one
  std::map<int, Tiers> tiers_;
  std::map<int, const OpenServerActivityTypeRow*> types_;
  std::map<int, Record> records_;
  std::set<int> claimable_;
};

namespace OpenServerActController {
void requestInfo(int type);
void claim(int type, int id);
/// Asks for what the main screen's icons need, while the events run.
void gameEnterHandler();
}  // namespace OpenServerActController
