// The bag feature: who answers which message and event, and its windows.
#include "gamecore/common/feature.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/common/summons.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/recycle/bag_rong_lian.h"
#include "gamecore/modules/items/bag/recycle/loot_memory.h"
#include "gamecore/modules/items/bag/recycle/recycle_controller.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/modules/items/bag/repair/equip_repair.h"
#include "gamecore/modules/items/bag/repair/maintain_equip_view.h"
#include "gamecore/modules/items/bag/use/auto_use_medical.h"
#include "gamecore/modules/items/bag/use/batch_use_or_split_items_view.h"
#include "gamecore/modules/items/bag/use/change_name_view.h"
#include "gamecore/modules/items/bag/use/quick_use_panel.h"
#include "gamecore/modules/items/bag/use/to_find_player_view.h"
#include "gamecore/modules/items/bag/views/bag_view.h"
#include "gamecore/modules/items/bag/views/orb_views.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_ports.h"

namespace BagController {
namespace {

// Connects the bag's handlers to server messages, client events and the ports that other code
// calls. Incoming goods are filed through updateList into BagModel, and the model's changes in
// turn drive recycling. Loot is recycled on several occasions: after a full list, when the bag
// becomes full, every 30 seconds while it is full, and on request. A lost connection clears what
// belonged to the session.
class BagFeature : public Feature {
 public:
  void init() override {
    addWindows();
    followGoods();
    handleUse();
    handleOperations();
    handleRecycling();
    handleRepair();
  }

 private:
  void addWindows() {
    window<BagView>(EventType::OPEN_CLOSE_BAG_VIEW, {.sheets = {"allPlist/bag.plist"}});
    window<BagRongLian>(EventType::BAG_RONGLIAN);
    window<JuLingZhuView>(EventType::OPEN_CLOSE_JULINGZHUVIEW);
    window<NeiGongYuView>(EventType::OPEN_CLOSE_NEIGONGYUVIEW);
    window<ToFindPlayerView>(EventType::OPEN_CLOSE_FIND_PLAYER_VIEW, {.dormant = true});

    window<BatchUseOrSplitItemsView>(EventType::BATCHUSE_OR_SPLIT_ITEMS_VIEW, {.dormant = true});
    // Both events end up in the one window above. The argument is passed on unchanged, so its data
    // and its open or close tag still apply.
    for (WindowEvent* alias :
         {&EventType::OPEN_CLOSE_SPLIT_ITEMS_VIEW, &EventType::OPEN_CLOSE_GOODS_BATCH_USE_VIEW})
      listen(*alias, [](const OpenClose& how) {
        Dispatcher::dispatchEvent(EventType::BATCHUSE_OR_SPLIT_ITEMS_VIEW, how);
      });

    window<ChangeNameView>(EventType::OPEN_CLOSE_CHANGE_NAME_VIEW);
    // Sends an explicit close, so the event can't open the window if it happens to be shut.
    listen(EventType::CLOSECHANGENAMEVIEW, [] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CHANGE_NAME_VIEW, {.tag = OpenClose::close});
    });

    listen(EventType::OPEN_CLOSE_QUICK_USE_PANEL, [](const OpenClose& how) {
      // An event that carries no goods is ignored.
      if (const auto* goods = how.get<GoodsModel>()) offerQuickUse(*goods);
    });
    listen(EventType::ROLE_EQUIP_LOADED, pieceWorn);
    listen(EventType::GAME_RECONNECTED, offerUnwornAgain);
  }

  void followGoods() {
    on<m_goods_inbag_list_toc>([](const m_goods_inbag_list_toc& list) {
      // Lists of other containers arrive in the same message. Filed here, with isComplete set,
      // they would drop the bag's own items.
      if (list.bagid != bagId) return;
      // The model has to be up to date before the check for a full bag below. isComplete also
      // removes items that vanished without a message of their own.
      updateList(list.goods, {.isFill = true, .isComplete = true});
      // Comes before recycling, so that the remembered loot is known by the time recycleLoot
      // chooses.
      LootMemory::recall();
      if (BagModel::getInstance().isBagFull()) RecycleController::recycleLoot();
    });
    on<m_goods_update_toc>([](const m_goods_update_toc& push) {
      constexpr int pickedUp = 1;
      // Every push shows its gains, but only picked-up goods are marked as loot, which may be
      // recycled once the bag is full.
      updateList(push.goods, {.showGains = true, .isLoot = push.type == pickedUp});
      // Sent after filing, so listeners find the goods in BagModel already.
      if (push.type == pickedUp) Dispatcher::dispatchEvent(EventType::DROPS_PICK_EFF, push.goods);
    });
    on<m_goods_bag_content_toc>(
        [](auto& push) { BagModel::getInstance().bagGridChangedBySpecial(push.bag); });
  }

  void handleUse() {
    // The second argument is useAll. The event below uses a single piece.
    storePorts.useWholeStack = [](const GoodsModel& goods) { useGoods(goods, true); };
    listen(EventType::REQUEST_USE_GOODS, [](const GoodsPtr& goods) {
      // The event may carry a null pointer, while useGoods takes a reference.
      if (goods) useGoods(*goods);
    });
    listen(EventType::GAME_ENTER, AutoUseMedicalModule::init);
    on<m_item_use_toc>(itemUsed);
    on<m_item_effect_toc>(itemTookEffect);
    on<m_item_trace_toc>(playerTraced);
    on<m_role2_rename_time_toc>(
        [](auto& reply) { RenameModel::getInstance().allowedAt.setModel(reply.rename_time, true); });
    on<m_role2_rename_toc>(ChangeNameView::answered);
    on<m_julingzhu_notice_toc>([](const m_julingzhu_notice_toc& notice) {
      BagModel::getInstance().updateJulingzhus(notice.item_type_id, notice.item_num,
                                               notice.remain_vip_fetch_num);
    });
    on<m_julingzhu_fetch_toc>(orbsClaimed);
    // The next login tells of orbs that are still full.
    listen(EventType::GAME_NET_DISCONNECT, [] { MainUIModel::getInstance().removePush(PushType::fullOrb); });
    on<m_role2_call_toc>(summoned);
    listen(EventType::SUMMONS_ANSWERED, summonsAnswered);
  }

  void handleOperations() {
    // As with use, a null pointer is dropped here because the handlers take references.
    listen(EventType::REQUEST_SELL_GOODS, [](const GoodsPtr& goods) {
      if (goods) requestSellGoods(*goods);
    });
    listen(EventType::REQUEST_DELETE, [](const GoodsPtr& goods) {
      if (goods) requestDeleteGoodsHandler(*goods);
    });
    listen(EventType::REQUEST_SPLIT_GOODS, requestSplitGoodsHandler);
    on<m_shop_sale_toc>(goodsSellBackHandler);
    on<m_goods_destroy_toc>(goodsDeleteBackHandler);
    on<m_goods_divide_toc>(goodsDivideBackHandler);
    on<m_goods_swap_toc>(goodsSwapBackHandler);
    on<m_goods_tidy_toc>(goodsTidyBackHandler);
    on<m_item_extend_bag_toc>(bagExtended);
  }

  void handleRecycling() {
    // These slots let code outside the bag reach recycling without including the bag. They are
    // empty until init has run.
    itemPorts.getItemOpenRecycle = RecycleModel::getItemOpenRecycle;
    // Uses the default options: not forced, so not when the experience would be lost, and not
    // automatic.
    itemPorts.recycle = [](const GoodsModel& goods) { sendEquipsHandler({goods.id}); };
    on<m_equip_recycle_do_toc>(RecycleController::answered);
    hold(BagModel::getInstance().changed.listen([](const BagChange& change) {
      // No state after the change means that the item has left the bag. Its id then comes from the
      // state before.
      if (!change.after) LootMemory::forget(change.before->id);
    }));
    // After the whole message: until then a piece that changes places may be compared with itself.
    hold(BagModel::getInstance().isCurBagFull.watch([](bool full) {
      // Looks again because the timeout runs later, and the rest of the message may have freed a
      // place by then.
      const auto recycleIfStillFull = [] {
        if (BagModel::getInstance().isBagFull()) RecycleController::recycleLoot();
      };
      // Only the change to full matters. A bag that simply stays full is covered by the 30-second
      // timer.
      if (full) TimerManager::addTimeOut(recycleIfStillFull, 0);
    }));
    listen(EventType::MAKE_ROOM_IN_BAG, RecycleController::recycleLoot);
    listen(EventType::GAME_NET_DISCONNECT, [] {
      // Answers to requests sent before the break will not come, so nothing may go on waiting for
      // them.
      RecycleModel::getInstance().asked.clear();
      LootMemory::pause();
    });
    // hold keeps the subscription for as long as the feature lives; without it the timer would
    // have no owner.
    hold(TimerManager::every(30, [] {
      // The bag was full already when the player came, before it was known what he wears.
      if (BagModel::getInstance().isBagFull()) RecycleController::recycleLoot();
      // Saved on the same timer, after the recycling, so a round that removes loot at once is
      // already reflected.
      LootMemory::save();
    }));
  }

  void handleRepair() {
    window<MaintainEquipView>(EventType::OPEN_CLOSE_EQUIP_MAINTAIN_VIEW,
                              {.sheets = {"allPlist/maintainEquip.plist"}, .dormant = true});
    on<m_equip_fix_toc>(EquipRepair::answered);
    on<m_equip_endurance_change_toc>([](auto& push) { EquipRepair::updateEndurance(push.equip_list); });
  }
};

const FeatureOf<BagFeature> registered{"bag"};

}  // namespace
}  // namespace BagController
