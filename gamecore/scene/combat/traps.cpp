// Fire walls and other things that skills leave on the ground. One appears when the spell that lays it has
// landed.
#include <map>

#include "gamecore/common/feature.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/proto/trap.h"
#include "gamecore/scene/combat/skill_ids.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements/others_ele.h"
#include "gamecore/scene/messages/appearing.h"

namespace {

constexpr int fireWallTrap = 1;

// A trap waits in landing_ until its spell has landed, and only then goes to appear. A quit
// message in between erases it there, so it never shows.
class Traps : public Feature {
 public:
  void init() override {
    on<m_trap_enter_toc>([this](auto& message) { enter(message.trap); });
    on<m_trap_quit_toc>([this](auto& message) { quit(message.trap_id); });
    // Traps still waiting belong to the old map and must not appear on the new one.
    listen(EventType::CHANGED_MAP_A, [this] { landing_.clear(); });
  }

 private:
  void enter(const p_map_trap& trap) {
    const SkillVoRow* spell = gameconfig::skillVO[SkillModule2::HUOQIANGSHU];
    // The delay is in milliseconds, so 800 gives 0.8 seconds. Without a row for the spell, the
    // trap lands with no delay.
    const double delay = spell ? spell->effectDelayTime / 1000.0 : 0;
    landing_[trap.trap_id] = TimerManager::after(delay, [this, trap] { land(trap); });
  }

  // The trap is taken by value because quit erases the subscription whose callback holds the
  // original.
  void land(p_map_trap trap) {
    quit(trap.trap_id);
    if (trap.trap_type != fireWallTrap || !MyPlayer::checkSafeArea2(trap.trap_tx, trap.trap_ty)) appear(trap);
  }

  void quit(ElementId id) {
    landing_.erase(id);
    elementQueue.traps.forget(id);
    ElementsManager::remove<OthersEle>(id);
  }

  std::map<ElementId, Subscription> landing_;
};
const FeatureOf<Traps> traps{"scene"};

}  // namespace
