// The field, mutant and ancient bosses as the server reports them, and the hints of the whole boss hall.
#pragma once
#include <map>
#include <vector>

#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/provisional/bosses.h"
#include "gamecore/proto/yewaiboss.h"

class BossFBModel : public BaseModel<BossFBModel> {
 public:
  static constexpr int alive = 1;                            // the state of a mutant or an ancient boss
  static constexpr int hallSystem = 68, ancientSystem = 54;  // rows of systemOpenLevel

  void initYeWaiBossInfor(std::vector<p_yewai_boss> field, std::vector<p_vary_boss> mutants,
                          const std::vector<p_ancient_boss>& ancients);

  // --- Field bosses ---

  void updateYeWaiBossInfor(const p_yewai_boss& group);
  /// The groups with a living boss, by their ids.
  const std::vector<p_yewai_boss>& getCurBossList() const { return curBossList_; }
  /// Every group but the one of the guide, by their ids.
  static const std::vector<const YewaiBossVoRow*>& getAllBossList();
  Signal<> curBossListChanged;

  // --- Mutant bosses ---

  /// One that the full list did not name is not added.
  void updateVaryBossInfor(const p_vary_boss& boss);
  /// The living by their types, then the others by the time at which they are back.
  const std::vector<p_vary_boss>& getVaryBossList() const { return varyBossList_; }
  Signal<> varyBossListChanged;

  // --- Ancient bosses ---

  void updateAncientBoss(const p_ancient_boss& boss);
  /// An empty record for one that the server has not named.
  p_ancient_boss getAncientBossInfoByBossID(int typeId) const;

  // --- Gold bosses; none unless the dormant features are awake ---

  void setGoldBoss(std::vector<p_gold_boss> bosses);
  const std::vector<p_gold_boss>& getGoldBoss() const { return goldBosses_; }

  static bool isMonthBoss(int typeId);

  // --- Hints ---

  int getCanFightNum() const { return static_cast<int>(curBossList_.size()); }
  /// The highest personal boss, or that of the player's month card, can be fought.
  static bool hasPersonalBossTip();
  bool hasAncientBossTip() const;
  bool hasVaryBossTip() const;
  /// How many hints the hall has in all. Mutants do not count.
  int isNotice() const;
  /// Tells the hall, the list of hints and the main screen to look again.
  void updateTipNum();
  Signal<> rewardNotice;

 private:
  std::vector<p_yewai_boss> curBossList_;
  std::vector<p_vary_boss> varyBossList_;
  std::map<int, p_ancient_boss> ancientBossList_;
  std::vector<p_gold_boss> goldBosses_;
};
