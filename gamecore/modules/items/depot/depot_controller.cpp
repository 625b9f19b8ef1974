/*
 * Moves goods between bag and depot and keeps the depot model in step with the server. A move
 * picks the first free open cell of the target and sends a swap request, but changes no item
 * locally; the two records of the reply are filed in the model that their bagid names. Storing an
 * item and opening the window both need the depot's content: if it is missing they ask for it, and
 * only the opening is resumed when it arrives. The fashion depot shares some of these messages and
 * is told apart by its depot id.
 */
#include "gamecore/modules/items/depot/depot_controller.h"

#include <map>

#include "gamecore/common/feature.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/modules/items/depot/depot_events.h"
#include "gamecore/modules/items/depot/depot_model.h"
#include "gamecore/modules/items/depot/depot_views.h"
#include "gamecore/modules/items/fashion/fashion_events.h"
#include "gamecore/proto/depot.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/notices.h"

namespace DepotController {
namespace {

using ProtoManager::unanswered::AskedSoFar;

/// The cells that moves will fill, until each is answered; a second quick move must not name the same one.
struct Moving : BaseModel<Moving> {
  std::map<std::pair<int, int>, AskedSoFar> cells;  // by bag
};

// The cells must be those of the target bag, in order of position and at least `open` long, as
// cells[position - 1] is read unchecked. With three open cells, the first occupied and the second
// named by an unanswered move, the third is asked for. If that is occupied too, whenFull is shown.
void move(const GoodsModel& goods, int from, int to, std::span<const GoodsPtr> cells, int open,
          const char* whenFull) {
  auto& taken = Moving::getInstance().cells;
  // Answered moves are dropped only here, at the start of the next one. From then on the cell's
  // own record tells whether it is free.
  std::erase_if(taken, [](const auto& move) { return move.second.isAnswered(); });
  for (int position = 1; position <= open; ++position) {
    if (cells[position - 1]->id != 0 || taken.contains({to, position})) continue;
    // The cell is held back only if the request went out, so a failed send leaves it free for the
    // next try. Either way the search ends here, as one item needs one cell.
    if (ProtoManager::send(m_depot_swap_tos{.goodsid = goods.id,
                                            .fbagid = static_cast<std::uint8_t>(from),
                                            .tbagid = static_cast<std::uint8_t>(to),
                                            .position = position}))
      taken.emplace(std::pair(to, position), AskedSoFar());
    return;
  }
  ui::showTip(whenFull);
}

constexpr int remoteFromVip = 3;  // such players need not visit the keeper

void requestInfoByVip() {
  if (myRole.super_vip_level >= remoteFromVip) requestGetInfo();
}

// Handles one of the two records of a swap; a record of some other bag is ignored. A count of 0
// means that the cell was emptied, which shows no tip, so the player reads only where the item has
// arrived.
void fileMoved(const p_goods& record) {
  if (record.bagid == BagController::bagId) {
    if (record.num == 0) return BagModel::getInstance().removeGoods(record.id);
    BagController::updateList({&record, 1}, {.isSwapOrTidy = true});  // not offered for use
    ui::showTip("放入背包成功");
  } else if (record.bagid == DepotModel::bagId) {
    DepotModel::getInstance().updateDepotModel(record);
    if (record.num != 0) ui::showTip("放入仓库成功");
  }
}

class DepotFeature : public Feature {
 public:
  void init() override {
    window<DepotView>(
        EventType::OPEN_CLOSE_DEPOT_VIEW,
        {.sheets = {"allPlist/depot.plist"}, .mayOpen = [this](auto& how) { return mayOpen(how); }});
    window<DepotBagView>(EventType::OPEN_CLOSE_DEPOT_BAG_VIEW);
    listen(EventType::OPEN_CLOSE_DEPOT_VIEW, [this](const OpenClose& how) {
      // Closing while the content is still on its way withdraws the wish to open, or takeInfo()
      // would bring the window up later.
      if (how.tag == OpenClose::close) opensWithInfo_ = false;
    });
    hold(storesRenewed().listen([this] { opensWithInfo_ = false; }));
    listen(EventType::REQUEST_PUT_DEPOT, [](const GoodsPtr& goods) { requestPutGoodsInDepot(*goods); });
    listen(EventType::REQUEST_PUT_BAG, [](const GoodsPtr& goods) { requestPutGoodsOutDepot(*goods); });

    onGameEnter(requestInfoByVip);
    listen(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, [](const AttributeChange& vip) {
      // True when the level arrives at 3 or jumps over it: 2 to 3 and 1 to 5 ask for the depot, 4
      // to 5 does not. The delayed call reads the level from myRole when it runs, not from this
      // event.
      if (vip.newValue == remoteFromVip || (vip.oldValue < remoteFromVip && vip.newValue > remoteFromVip))
        TimerManager::addTimeOut(requestInfoByVip, 1);
    });

    on<m_depot_info_toc>([this](auto& reply) { takeInfo(reply); });
    on<m_depot_swap_toc>([](const m_depot_swap_toc& reply) {
      if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
      fileMoved(reply.goods1);
      fileMoved(reply.goods2);
      // Comes after both records, so listeners to this signal find the swap complete.
      BagModel::getInstance().goodsByBagPosition.emit();
    });
    on<m_depot_tidy_toc>([](const m_depot_tidy_toc& reply) {
      // An empty list is not passed on, because setGoods() would take it for an empty depot and
      // clear every cell.
      if (Helper::errorHandler(reply.err_code) && !reply.goods_list.empty())
        DepotModel::getInstance().setGoods(reply.goods_list);
    });
    on<m_depot_extend_toc>([](const m_depot_extend_toc& reply) {
      if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
      DepotModel::getInstance().setDepotOpenedCount(reply.depot_num);
      ui::showTip("仓库开启成功");
    });
    on<m_depot_goods_update_toc>([](const m_depot_goods_update_toc& push) {
      if (push.depot_id == fashionDepotId) Dispatcher::dispatchEvent(EventType::FASHION_DEPOT_UPDATE, push);
    });
  }

 private:
  /// The window waits for the depot's content.
  bool mayOpen(const OpenClose& how) {
    // Set anew on each attempt, so an opening with known content also ends an older wait. If the
    // content is missing, the request has just been sent and takeInfo() repeats the opening.
    opensWithInfo_ = !knowsDepotOrAsks();
    if (opensWithInfo_) return false;
    const GoodsModel* goods = how.get<GoodsModel>();
    if (goods) requestPutGoodsInDepot(*goods);
    return !goods;
  }

  void takeInfo(const m_depot_info_toc& reply) {
    if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
    if (reply.depot_id == fashionDepotId)
      return Dispatcher::dispatchEvent(EventType::FASHION_DEPOT_INFO, reply);
    DepotModel& depot = DepotModel::getInstance();
    // This also marks the depot as known. It has to come before the event below, or mayOpen()
    // would ask again and refuse once more.
    depot.setDepotOpenedCount(reply.depot_num);
    depot.setGoods(reply.goods_lst);
    // The flag is cleared even if the player has moved on, so a later reply does not open the
    // window unasked.
    if (std::exchange(opensWithInfo_, false) && !ProtoManager::unanswered::hasPlayerMovedOn())
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DEPOT_VIEW);
  }

  bool opensWithInfo_ = false;
};

const FeatureOf<DepotFeature> registered{"depot/DepotController"};

}  // namespace

bool isDepotViewOpen() { return PanelManager::isViewExist("DepotView"); }

void requestGetInfo() {
  constexpr int keeper = 10000217;
  ProtoManager::send(m_depot_info_tos{.npc_id = myRole.super_vip_level >= remoteFromVip ? 0 : keeper});
}

// Does not wait for the answer: false means that the request was just made and the caller should
// give up for now.
bool knowsDepotOrAsks() {
  const bool known = !DepotModel::getInstance().isNeedGetInfo();
  if (!known) requestGetInfo();
  return known;
}

void requestPutGoodsInDepot(const GoodsModel& goods) {
  // Before the content is known the open count is 0, so the search would find no cell and report a
  // full depot.
  if (!knowsDepotOrAsks()) return;
  const DepotModel& depot = DepotModel::getInstance();
  move(goods, BagController::bagId, DepotModel::bagId, depot.getAllDepotModels(),
       depot.getOpenedDepotItemCount(), "仓库已满");
}

void requestPutGoodsOutDepot(const GoodsModel& goods) {
  const BagModel& bag = BagModel::getInstance();
  move(goods, DepotModel::bagId, BagController::bagId, bag.getAllBagGoodsByBagPosition(),
       bag.getOpenedBagItemCount(), "背包已满");
}

void sendTidyDepot() { ProtoManager::send(m_depot_tidy_tos{}); }

void sendOpenDepotGridHandler(int row) { ProtoManager::send(m_depot_extend_tos{.new_row = row}); }

}  // namespace DepotController
