// Strategy articles: which of them the player may read, has read, and has been rewarded for.
#pragma once
#include <optional>
#include <set>
#include <span>
#include <string>
#include <vector>

#include "gamecore/config/tables/gonglue.h"
#include "gamecore/manager/base_model.h"

class GonglueModel : public BaseModel<GonglueModel> {
 public:
  /// All articles, in the order in which they become readable.
  static const std::vector<const GonglueRow*>& getConfig();
  static bool canRead(const GonglueRow& row);
  /// What an unreadable article waits for.
  static std::string getConditionDesc(const GonglueRow& row);

  /// The server never hears of reading.
  static void updateReadList(int id) { getInstance().readList_.insert(id); }
  static bool isRead(int id) { return getInstance().readList_.contains(id); }

  void setInfo(std::span<const int> fetched);
  /// Does nothing before setInfo.
  void updateInfo(int id);
  bool isFetchListKnown() const { return fetchList_.has_value(); }
  /// Also for an article that can't be read yet.
  bool hasReward(const GonglueRow& row) const { return fetchList_ && !fetchList_->contains(row.xuhao); }
  Signal<> gonglue_info;
  Signal<int> gonglue_fetch;  // the article

  /// A readable article has a reward.
  bool hasNotice() const { return hasNotice_; }
  void checkNotice();

 private:
  std::set<int> readList_;
  std::optional<std::set<int>> fetchList_;
  bool hasNotice_ = false;
};
