/*
 * Keeps two flags behind the red point of the role window, one for rings and one for heroes.
 * Changes in the bag, in the worn equipment and in the hero conditions make the matching flag be
 * worked out anew, and entering the game works out both. The side menu's entry then just reads the
 * flags.
 */
#include "gamecore/modules/characters/role/role_red_model.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/heroes.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"

using namespace EventType;

namespace {
// These are load positions and item kinds at once: a ring fits the slot whose number is its kind.
constexpr int firstWatchedRing = 141, lastWatchedRing = 148;
}

void RoleRed::onRingNotice() {
  bool any = false;
  for (int slot = firstWatchedRing; slot <= lastWatchedRing && !any; ++slot) {
    // A slot counts as empty when its record exists with id 0; a null record raises no notice. The
    // loop ends at the first match.
    const GoodsPtr worn = RoleModel::getInstance().getEquipsByLoadPosition(slot);
    any = worn && worn->id == 0 && BagModel::getInstance().hasBagGoodsByKind(slot);
  }
  has_notice.set(any);
}

void RoleRed::onHeroNotice() {
  // Heroes are numbered by role index here, 2 and 3, and one that is already open no longer
  // counts.
  const auto waits = [](int slot) { return !GameUtil::isOpenHero(slot) && HeroModel::isCanJiHuo(slot); };
  has_hero_notice.set(waits(2) || waits(3));
}

namespace {

struct RoleRedPoint : Feature {
  void init() override {
    RoleRed& red = RoleRed::getInstance();
    const auto slotChanged = [&red](int slot) {
      if (RoleModel::isRing(slot)) red.onRingNotice();
    };
    const auto heroes = [&red] { red.onHeroNotice(); };
    // Both sides of a change are looked at, since a ring that leaves the bag can clear the notice
    // just as one that arrives can set it. Either side may be null.
    hold(BagModel::getInstance().changed.listen([slotChanged](const BagChange& change) {
      for (const GoodsModel* goods : {change.before, change.after})
        if (goods) slotChanged(goods->itemConfig->kind);
    }));
    listen(ROLE_EQUIP_LOADED, [slotChanged](const p_goods& piece) { slotChanged(piece.loadposition); });
    listen(ROLE_EQUIP_UNLOADED, slotChanged);
    listen(ON_ADD_HERO, heroes);
    listen(ROLE_GRADE_CHANGED, heroes);
    listen(ROLE_SUPER_VIP_LEVEL_CHANGE, heroes);
    listen(GAME_ENTER, [&red] {
      red.onRingNotice();
      red.onHeroNotice();
    });
    hold(RolePanel::addNotice(RolePanel::role, [&red] { return red.has_notice || red.has_hero_notice; }));
  }
};
const FeatureOf<RoleRedPoint> roleRedPoint{"role/RoleController"};

}  // namespace
