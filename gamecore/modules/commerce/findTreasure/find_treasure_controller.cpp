/*
 * Connects the treasure hunt with the server, the bag and the main icon. init registers the
 * window, the game events and the handlers of the replies, which store data in FindTreasureModel
 * and refresh the icon's red point. The functions at the end each send one message and return
 * nothing, so the outcome shows up later in a handler. The depot is asked for on entering the
 * game, so that the icon can take it into account before the window is opened.
 */
#include "gamecore/modules/commerce/findTreasure/find_treasure_controller.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_hub.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/store_events.h"

namespace FindTreasureController {
namespace {

class FindTreasureFeature : public Feature {
 public:
  void init() override {
    using namespace EventType;
    window<FindTreasureView0>(OPEN_CLOSE_FIND_TREASURE_VIEW,
                              {.sheets = {"allPlist/findTreasure.plist"}, .mayOpen = mayOpen});
    onGameEnter(m_hunt_depot_info_tos);
    listen(ROLE_SUPER_VIP_LEVEL_CHANGE, onVipLevel);
    // This event carries the goods and the removal just the type id, so an adapter is needed here.
    listen(BAG_GOODS_ADD, [](const GoodsModel& goods) { onBagChange(goods.typeid_); });
    listen(BAG_GOODS_REMOVE, onBagChange);
    hold(MainIcons::add("baozang", {.isNotice = [] {
                          return model().isNotice() || model().getDepotGoodsNum() > 0 ||
                                 ExchangeShopModel::getInstance().isExitCanDuiHuanCaioLiao();
                        }}));

    onSuccess<m_hunt_info_toc>([](auto& reply) { model().setHuntData(reply); });
    onSuccess<m_hunt_fetch_toc>([](auto& reply) {
      Dispatcher::dispatchEvent(NOTIFY_TREASURE_HUNT_SUCC);
      model().changeRecord(reply);
    });
    onSuccess<m_hunt_depot_info_toc>([](auto& reply) { model().setHuntDepotBagData(reply); });
    onSuccess<m_hunt_depot_use_toc>([](auto& reply) {
      NotifyOnScreen::add("使用经验丹成功!");
      Dispatcher::dispatchEvent(EXP_ADD_ANI_EFF, {.type = 1, .num = static_cast<double>(reply.add_exp)});
    });
    // Registered with on, so no error code is looked at here and the handler must refresh the icon
    // itself.
    on<m_hunt_depot_update_toc>([](auto& reply) {
      model().updateHuntDepotGoodsList(reply.goods, reply.del_list);
      refreshIcon();
    });
    on<m_hunt_depot_fetch_toc>([](auto&) { refreshIcon(); });
    // The depot changes only by its updates, the free hunts only with the hunt's record.
    on<m_hunt_depot_tidy_toc>([](auto&) {});
    on<m_hunt_depot_fetchall_toc>([](auto&) {});
    on<m_hunt_free_times_toc>([](auto&) {});
  }

 private:
  static FindTreasureModel& model() { return FindTreasureModel::getInstance(); }
  static void refreshIcon() { Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "baozang"); }

  // An error leaves the model as it was. work runs before refreshIcon because the red point is
  // worked out from the model.
  template <class Reply, class Work>
  void onSuccess(Work work) {
    on<Reply>([work](const Reply& reply) {
      if (!Helper::errorHandler(reply.err_code)) return;
      work(reply);
      refreshIcon();
    });
  }

  static bool mayOpen(const OpenClose&) {
    constexpr int treasureSystem = 69;
    if (!GameUtil::hasOpenLevel(treasureSystem)) {
      ui::showTip(fillText("角色等级未达%s级, 宝藏系统未开启", GameUtil::getOpenLevel(treasureSystem)));
      return false;
    }
    // Opening ends the forced notice, and the icon is refreshed at once because isNotice reads
    // this flag. A level too low leaves it set.
    model().forceNotice = false;
    refreshIcon();
    return true;
  }

  // Reaching or jumping over the level asks for the hunt data, which bring the free hunts: 6 to 7
  // and 5 to 9 ask, 8 to 9 does not. A fall to exactly 7 asks as well.
  static void onVipLevel(const AttributeChange& change) {
    constexpr int levelWithFreeHunts = 7;
    if (change.newValue == levelWithFreeHunts ||
        (change.oldValue < levelWithFreeHunts && change.newValue > levelWithFreeHunts))
      m_hunt_info_tos();
  }

  // These two items count as free hunts in the model, so a change in them can alter the notice.
  static void onBagChange(int typeId) {
    if (typeId == FindTreasureModel::ITEM1 || typeId == FindTreasureModel::ITEM2) refreshIcon();
  }
};
const FeatureOf<FindTreasureFeature> registered{"findTreasure/FindTreasureController"};

}  // namespace

// The leading :: names the message type; without it the function of the same name would be found.
void m_hunt_info_tos() { ProtoManager::send(::m_hunt_info_tos{}); }

void m_hunt_fetch_tos(int times) { ProtoManager::send(::m_hunt_fetch_tos{times}); }

void m_hunt_depot_info_tos() {
  ProtoManager::send(::m_hunt_depot_info_tos{static_cast<std::int32_t>(DataGlobal.myId)});
}

void m_hunt_depot_fetch_tos(std::vector<int> idList) {
  ProtoManager::send(::m_hunt_depot_fetch_tos{std::move(idList)});
}

void m_hunt_depot_fetchall_tos() { ProtoManager::send(::m_hunt_depot_fetchall_tos{}); }

void m_hunt_depot_use_tos() { ProtoManager::send(::m_hunt_depot_use_tos{.use_type = 1}); }

void m_hunt_depot_tidy_tos() { ProtoManager::send(::m_hunt_depot_tidy_tos{}); }

void m_hunt_depot_update_tos() { ProtoManager::send(::m_hunt_depot_update_tos{}); }

}  // namespace FindTreasureController
