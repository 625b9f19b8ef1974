/*
 * Connects the furnace model with the server, the windows and the red points. Entering the game
 * requests the list of slots; the answers go into the model, whose changed signal then refreshes
 * the points. A new role level or a new day refreshes them too, because both can matter without a
 * new record. A refused upgrade leaves the model as it was and becomes a red notice, sometimes
 * with an offer to buy.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/collections/college/college.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/collections/college/college_view.h"
#include "gamecore/modules/commerce/recharge/recharge.h"
#include "gamecore/proto/school.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/util/replace.h"

namespace {

CollegeModel& furnace() { return CollegeModel::getInstance(); }

void updateFurnaceRedPoints() {
  if (!CollegeModel::isOpenCollege()) return;
  // A slot without a record is passed over, so nothing is sent for it, not even that it has no red
  // point.
  for (const CollegeSlot& slot : collegeSlots)
    if (furnace().getCollegeInfoListByType(slot.type))
      Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA,
                                {slot.hint, furnace().getOneRedPoint(slot.type)});
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "shenlu");
}

struct CollegeController : Feature {
  void init() override {
    using namespace EventType;
    window<CollegeView>(OPEN_CLOSE_COLLEGE_VIEW, {.sheets = {"allPlist/college.plist"}});
    window<CollegeWeiSheTip>(OPEN_CLOSE_COLLEGE_WEISHE_VIEW, {.dormant = true});
    hold(MainIcons::add("shenlu", {.isNotice = [] { return furnace().getRedPoint(); }}));

    onGameEnter([] { ProtoManager::send(m_school_list_tos{}); }, 0);
    hold(furnace().changed.listen(updateFurnaceRedPoints));
    listen(ROLE_LEVEL_CHANGED, updateFurnaceRedPoints);
    listen(SYSTEM_ZERO_TIME, updateFurnaceRedPoints);

    on<m_school_list_toc>([](const auto& reply) { furnace().setCollegeInfoList(reply.info_list); });
    on<m_school_info_toc>([](const auto& push) { furnace().changeCollegeInfoListByType(push.info); });
    on<m_school_upgrade_toc>([this](const auto& reply) {
      if (reply.err_code != 0) return showRefusal(reply.err_code, reply.item_type);
      RoleController::playRoleLevelUpEffect();
      // This goes out before the new record is stored, so listeners that ask the model still find
      // the old step. Storing the record then emits changed.
      furnace().upgraded.emit();
      furnace().changeCollegeInfoListByType(reply.info);
    });
  }

 private:
  void showRefusal(int code, int type) {
    constexpr int highestLevel = 23,
                  tooFewFragments = 276001;  // more fragments don't help, or were just spent
    const ErrorCodeRow* error = gameconfig::errorCode[code];
    const std::string_view name = collegeSlotName(type);
    const bool fragmentsHelp = code != highestLevel && code != tooFewFragments;
    // The exchange sets the flag and returns its old value, so of several refusals within 0.05
    // seconds only the first opens the offer, while each still gets its notice. It stands last in
    // the condition so that a refusal which fragments cannot help leaves the flag alone.
    if (error && fragmentsHelp && !std::exchange(justOffered_, true)) {
      VipShopController::showCollegeBuyTip(ui::noWindow(), name, CollegeModel::getCollegeGainItemType(type));
      offerGuard_ = TimerManager::after(0.05, [this] { justOffered_ = false; });
    }
    // A known code puts the slot's name into its reason. An unknown one shows name and number:
    // code 9 for slot 601 would read "血符提升失败(9)".
    const std::string text =
        error ? replaceAll(error->codeReason, "|string|", name) : fmt::format("{}提升失败({})", name, code);
    NotifyOnScreen::add(text, {.color = ui::color::red, .seconds = 1});
  }

  bool justOffered_ = false;
  Subscription offerGuard_;
};
const FeatureOf<CollegeController> furnaceFeature{"college"};

}  // namespace
