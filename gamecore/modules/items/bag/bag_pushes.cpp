// The icons that the bag puts on the main screen: calls for support, and potions that have run out.
#include <map>

#include "gamecore/common/summons.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/alert_view.h"

namespace BagController {
namespace {

MainUIModel& pushes() { return MainUIModel::getInstance(); }

int pushOf(const m_role2_call_toc& call) {
  constexpr int team = 1, family = 2;
  return call.type == team ? PushType::teamSummons : call.type == family ? PushType::familySummons : 0;
}

struct Callers : BaseModel<Callers> {
  std::map<int, m_role2_call_toc> newest;     // by push
  std::map<double, std::int64_t> quietUntil;  // by role, in server time

  /// Whoever calls again within a minute does not ask again.
  bool mayAsk(double caller) {
    std::erase_if(quietUntil, [](const auto& one) { return one.second <= GameGlobal.serverTime; });
    return quietUntil.emplace(caller, GameGlobal.serverTime + 60).second;
  }
};

}  // namespace

void summoned(const m_role2_call_toc& call) {
  const int push = pushOf(call);
  if (push == 0) return Log::warn("bag", "a call of unknown type {}", call.type);
  Callers::getInstance().newest[push] = call;
  const auto prompt = [call] { ui::createZhaoHuanCollView(call); };
  pushes().removePush(push);
  pushes().addPush({push, prompt});
  if (Callers::getInstance().mayAsk(call.src_role_id)) prompt();

  // A newer call takes the place of the older one's timer too.
  static std::map<int, int> expiry;
  TimerManager::clearTimeOut(expiry[push]);
  expiry[push] = TimerManager::addTimeOut([push] { pushes().removePush(push); },
                                          static_cast<double>(call.timeout - GameGlobal.serverTime));
}

void summonsAnswered(const m_role2_call_toc& call) {
  const m_role2_call_toc& newest = Callers::getInstance().newest[pushOf(call)];
  if (newest.src_role_id == call.src_role_id) pushes().removePush(pushOf(call));
}

void updatePush_medicine() {
  static constexpr int push = PushType::noPotions, fromLevel = 50, potion = 24000101, potionPack = 20500101,
                       potionsTab = 3;
  static constexpr const char* choice = "push_yaopinbuzu";
  if (myRole.level < fromLevel) return;
  const BagModel& bag = BagModel::getInstance();
  if (ui::getDontShowAgain(choice) || bag.hasBagGoodsNumByTypeid(potion) ||
      bag.hasBagGoodsNumByTypeid(potionPack))
    return pushes().removePush(push);

  const auto offerShop = [] {
    const auto openShop = [] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHOP_VIEW, {.index = potionsTab});
    };
    ui::createAlertView(
        {.desc = "药品不足，是否前往商城购买？",
         // Its own work, so that a tick counts with it: it silences the icon.
         .btns = {{"取消", [] {}}, {"购买", [openShop] { TimerManager::addTimeOut(openShop, 0.1); }}},
         .dontShowAgain = choice,
         .onClosed = [] {
           if (ui::getDontShowAgain(choice)) pushes().removePush(push);
         }});
  };
  pushes().addPush({push, offerShop});
}

}  // namespace BagController
