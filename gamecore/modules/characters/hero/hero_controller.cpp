// Opening a hero: the request of the activation page, and the hero that the server answers with.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/hero.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/proto/hero.h"
#include "gamecore/stores/hero_list.h"

namespace {

void heroAdded(const m_hero_add_toc& reply) {
  const p_hero_base& base = reply.result.base;
  // The reply is dropped before it reaches the hero list if the hero has no row or the class is
  // not 1 to 3.
  if (!gameconfig::hero[base.hero_seq] || base.category < 1 || base.category > 3)
    return Log::warn("hero", "unknown hero {} of class {}", base.hero_seq, base.category);
  HeroList::getInstance().hero_list[base.hero_seq] = reply.result;
  // A faker is stored like the others but raises no event and opens no window.
  if (base.is_faker) return;
  Dispatcher::dispatchEvent(EventType::ON_ADD_HERO);
  // The list must hold the hero before these events go out. Role indexes run one ahead of
  // hero_seq, so hero 1 opens as role 2.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ROLE_VIEW,
                            {.data = RoleRequest{.roleIndex = base.hero_seq + 1}});
}

struct HeroController : Feature {
  void init() override {
    listen(EventType::REQUEST_ADD_HERO, [](int sex) {
      // A sex of 0 is sent as 1.
      ProtoManager::send(m_hero_add_tos{.sex = static_cast<std::uint8_t>(sex ? sex : 1)});
    });
    on<m_hero_add_toc>(heroAdded);
  }
};
const FeatureOf<HeroController> heroController{"hero"};

}  // namespace
