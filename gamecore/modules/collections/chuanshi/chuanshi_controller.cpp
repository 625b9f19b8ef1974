/*
 * Decides when the notice of the chuanshi page has to be worked out again. Bag, hero, equipment
 * and activation events all lead to one request on check_, which runs checkNotice on the model.
 * Bag and equipment changes are filtered first, so unrelated items cause no work.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_events.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_view.h"
#include "gamecore/modules/collections/once_a_frame.h"
#include "gamecore/proto/equip_heirloom_activate.h"
#include "gamecore/stores/bag_model.h"

namespace {

struct ChuanshiController : Feature {
  void init() override {
    using namespace EventType;
    window<ChuanshiView>(OPEN_CLOSE_CHUANSHI_VIEW, {.sheets = {"allPlist/chuanshi.plist"}});
    hold(RolePanel::addNotice(RolePanel::chuanshi, [] { return ChuanshiModel::getInstance().hasNotice(); }));

    // Asks for a check instead of running it, so several events close together can share one.
    const auto check = [this] { check_.request(); };
    listen(BAG_INIT_SUCC, check);
    listen(ON_ADD_HERO, check);
    hold(BagModel::getInstance().changed.listen([check](const BagChange& change) {
      // An item that has left the bag has no after, so its kind is read from before.
      if (ChuanshiModel::isMaterial((change.after ? change.after : change.before)->typeid_)) check();
    }));
    listen(ROLE_EQUIP_CHANGED, [check](const EquipChange& change) {
      if (itemKind::isChuanshiEquip(GoodsModel(change.pGoods.typeid_).itemConfig->kind)) check();
    });
    // A change of grade only refreshes the main screen's mark, without a new check.
    listen(ROLE_GRADE_CHANGED, [] { Dispatcher::dispatchEvent(UPDATE_MAINUI_RED_POINT, "role"); });
    on<m_equip_heirloom_activate_toc>([check](const auto&) { check(); });
  }

 private:
  OnceAFrame check_{[] { ChuanshiModel::getInstance().checkNotice(); }};
};
const FeatureOf<ChuanshiController> heirloomFeature{"chuanshi/ChuanshiController"};

}  // namespace
