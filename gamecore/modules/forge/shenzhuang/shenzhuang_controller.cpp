// Myth equipment: its windows and red points. The pieces arrive like all worn equipment.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/forge/grade_gate.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_events.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_model.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_view.h"
#include "gamecore/proto/equip_shen_activate.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/store_ports.h"

namespace {

// Registers the two windows and ties the store to the events that feed its red points. Bag changes
// go through followBag, which first brings the index of myth items up to date. The other sources
// lead straight to checkNotice, as they concern what canLevelup compares: level, rebirth grade,
// fragments or the worn piece.
struct ShenzhuangController : Feature {
  void init() override {
    using namespace EventType;
    window<ShenzhuangView>(OPEN_CLOSE_SHENZHUANG_VIEW,
                           {.sheets = {"allPlist/shenzhuang.plist", "allPlist/role.plist"},
                            .mayOpen = [](auto&) { return checkEquipSystemOpen(80, "神话"); }});
    window<ShenzhuangDivide>(OPEN_CLOSE_SHENZHUANG_DIVIDE);

    ShenzhuangModel& store = ShenzhuangModel::getInstance();
    const auto checkNotice = [&store] { store.checkNotice(); };
    hold(BagModel::getInstance().changed.listen(
        [&store](const BagChange& change) { store.followBag(change); }));
    listen(ROLE_LEVEL_CHANGED, checkNotice);
    listen(ROLE_GRADE_CHANGED, checkNotice);
    listen(BAG_INIT_SUCC, checkNotice);
    // Scores of other types share this event and have no part in these red points.
    listen(EXCHANGE_SCORE_CHANGE, [&store](ScoreTotal score) {
      if (score.type == ExchangeShopModel::SHENZHUANG) store.checkNotice();
    });
    on<m_equip_shen_activate_toc>([&store](auto&) { store.checkNotice(); });

    // The callback just reads the flags that checkNotice stored last; it computes nothing anew.
    hold(RolePanel::addNotice(RolePanel::shenzhuang, [&store] { return store.hasNotice(); }));
    storePorts.canLoadEquip = ShenzhuangModel::canLoadEquip;
  }
};
const FeatureOf<ShenzhuangController> shenzhuangFeature{"shenzhuang/ShenzhuangController"};

}  // namespace
