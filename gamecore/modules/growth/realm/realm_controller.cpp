// Rebirth. The new grade, level and cultivation arrive as attribute changes.
#include "gamecore/common/feature.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/growth/realm/realm_model.h"
#include "gamecore/modules/growth/realm/realm_view.h"
#include "gamecore/proto/grade.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_events.h"

namespace {

// Connects the replies and role events to RealmModel, which holds the state; this object keeps
// none of its own.
struct RealmController : Feature {
  void init() override {
    RealmModel& model = RealmModel::getInstance();
    // Both replies carry remain_times, so one generic handler serves them; the setter also
    // recomputes the notice.
    const auto takeExchangesLeft = [&model](auto& reply) {
      model.setRealmConversionTime(reply.remain_times);
    };
    on<m_grade_info_toc>(takeExchangesLeft);
    on<m_grade_convert_toc>(takeExchangesLeft);
    // The reply's content is not read. The signal makes an open window play its effect.
    on<m_grade_upgrade_toc>([&model](auto&) {
      RoleController::playRoleLevelUpEffect();
      model.setNotice();
      model.reborn.emit();
    });
    window<RealmView>(EventType::OPEN_CLOSE_REALM_VIEW, {.sheets = {"allPlist/realm.plist"}});

    // Runs for every input of the notice except the exchange count, whose setter recomputes by
    // itself: cultivation, grade, level and the bag's stock of each potion.
    const auto recompute = [&model] { model.setNotice(); };
    const auto requestExchangesLeft = [] { ProtoManager::send(m_grade_info_tos{}); };
    onGameEnter(requestExchangesLeft);
    listen(EventType::SYSTEM_ZERO_TIME, requestExchangesLeft);
    listen(EventType::ROLE_YUEKA_VIP_LEVEL_CHANGE, requestExchangesLeft);
    onGameEnter(recompute);
    listen(EventType::ROLE_NEXT_LEVEL_CULTIVATION_CHANGE, recompute);
    listen(EventType::ROLE_GRADE_CHANGED, recompute);
    listen(EventType::ROLE_LEVEL_CHANGED, recompute);
    for (const RealmModel::Potion potion : RealmModel::potions)
      hold(BagModel::getInstance().getKindOfGoodsModelByTypeid(potion.typeId)->changed.listen(recompute));
    // The panel gets a function, not a value, so each call reads the notice as it stands then.
    hold(RolePanel::addNotice(RolePanel::realm, [&model] { return model.hasNotice(); }));
  }
};
const FeatureOf<RealmController> registered{"realm/RealmController"};

}  // namespace
