// The family's depot, and what in the bag may be donated to it.
#pragma once
#include <optional>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/fmldepot.h"
#include "gamecore/stores/goods_model.h"

class FamilyDepotModel : public BaseModel<FamilyDepotModel> {
 public:
  static constexpr std::size_t cells = 160;  // of either grid

  // --- The bag's side ---
  /// Unbound equipment from level 60 up that is worth contribution, the best first.
  const std::vector<GoodsPtr>& getFamilyDepotLeftGoods() const { return left_; }
  void updateDepotLeftGoods(int leftOutId = 0);
  int putInItemId = 0;  // the bag item last sent for donation
  Signal<> leftChanged;

  // --- The depot's side ---
  /// What passes the filters, the best first.
  const std::vector<GoodsPtr>& getFamilyDepotRightGoods() const { return right_; }
  void initDepotRightData(const std::vector<p_goods>& items);
  void addFamilyDepotRightGood(const p_goods& item);
  /// Gives the item if the grid showed it.
  GoodsPtr removeDepotRightGood(int itemId);
  void updateDepotRightByCompose(const m_fmldepot_compose_toc& reply);
  Signal<> init_depotright_goods, rightChanged;

  // --- The page's choices ---
  void showOnlyAffordable(bool on);
  void showOnlyMyClass(bool on);
  /// Filters again if the player's contribution has changed what is affordable.
  void followContribution();
  bool isSelectDestroy = false;
  void clearSelect();

  // --- Checks: the text of the refusal, or nothing ---
  std::optional<std::string> whyNotCompose() const;
  static std::optional<std::string> whyNotDestroy(const GoodsModel& goods);

 private:
  bool isMyJobAndCanDuiHuan(const GoodsModel& goods, int contribution) const;
  void refreshDataBySelectLim();

  std::vector<GoodsPtr> left_, right_, stored_;
  bool onlyAffordable_ = false, onlyMyClass_ = false;
  int filteredFor_ = 0;  // the contribution when `right_` was made
};
