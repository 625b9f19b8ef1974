// The main role's official rank, bought with prestige, and the seal that a rank allows it to wear. Rank and
// seal themselves are attributes of myRole; the ladder's rules stand in guan_wei.h.
#pragma once
#include <optional>

#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/guanyin.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/growth/guanWei/guan_wei.h"

class GuanWeiModel : public BaseModel<GuanWeiModel> {
 public:
  // --- The rank ---

  static LevelStar step();
  /// The top stays the top.
  static LevelStar nextStep();
  static int prestige();
  /// The prestige that the next step costs; 0 at the top.
  static int getNowNeedScore();
  static bool canRise();

  /// The exchanges of a level for prestige that are left today; nothing until the server has said it.
  std::optional<int> remain_exchange_times;

  // --- Seals ---

  /// By rising id.
  static const gameconfig::List<GuanyinRow>& seals();
  /// For the main role's class.
  static std::vector<AttributeLine> getGuanYinAtrConfig(const GuanyinRow& seal);
  static bool isReached(const GuanyinRow& seal);
  /// The role holds the coins or ingots that the seal asks for.
  static bool isAffordable(const GuanyinRow& seal);
  /// None is worn, and one could be.
  static bool canWearSeal();

  // --- Red points ---

  static bool isNotices();
  void updateNotice();

 private:
  MainNotice rank_{{.button = "zhanli", .hint = 11}}, seal_{{.button = "zhanli", .hint = 12}};
};
