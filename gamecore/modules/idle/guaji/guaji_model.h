// The offline hang: the character trains on a chosen map, also while its player is away. It is dormant; only
// the buff of the experience pill is followed.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/offline_hang.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/names.h"

class GuaJiModel : public BaseModel<GuaJiModel> {
 public:
  enum Status { resting, hanging, toCollect };
  static constexpr int firstPill = 20300001, lastPill = 20300003;

  void setStatus(int now);
  int getStatus() const { return status; }
  const char* getBtnString() const {
    return status == hanging ? "停止挂机" : status == toCollect ? "领取奖励" : "开始挂机";
  }
  /// The best row of offline_hang that the player is fit for.
  static int getMaxRewardMapID();

  void updateBuffInfo();
  /// The pill whose buff was seen last.
  int getBuffItemID() const;
  std::int64_t getBuffTime() const { return buff_time; }
  /// The pills in the bag, by type.
  static std::vector<GoodsPtr> getExpAdditionGoods();
  static double getExpAdditionGoodDurationByTypeID(int typeId);  // hours

  struct Reward {
    std::string imgPath;
    int item_num;
  };
  void handleReward(const m_offline_hang_info_toc& reply);
  const std::vector<Reward>& getRewardList() const { return reward_list; }

  int mapIndex = 0;                   // where it hangs; 0: nowhere
  std::int64_t startLockedUntil = 0;  // a start request waits for its reply
  bool needClose = false;             // the window closes when the hang has stopped
  Signal<> update_status, update_data, update_buff, updateReward, used_good_toc;

 private:
  int status = resting, buff_id = 0;
  std::int64_t buff_time = 0;
  std::vector<Reward> reward_list;
};

namespace GuaJiController {
/// Outside a safe zone it offers the way home instead.
void m_offline_hang_start_tos(Node& owner, int mapId);
/// Stopping and collecting are one request.
void m_offline_hang_stop_tos();
}  // namespace GuaJiController
