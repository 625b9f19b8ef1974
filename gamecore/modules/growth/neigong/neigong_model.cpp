/*
 * Keeps the characters' inner-power records and works out who can be trained. A new record is
 * stored first, then announced together with the old one, and then the notices are recomputed. The
 * hasNotice() calls only read what checkNotice() last stored.
 */
#include "gamecore/modules/growth/neigong/neigong_model.h"

#include <algorithm>

#include "gamecore/common/heroes.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/neigong.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/stores/my_role.h"

void NeigongModel::setInfo(int hero, NeigongInfo info) {
  info.isinit = false;
  const NeigongInfo before = std::exchange(infos_.at(hero - 1), info);
  update_info.emit(hero, before);
  checkNotice();
}

double NeigongModel::coins() { return static_cast<double>(myRole.silver) + myRole.silver_bind; }

bool NeigongModel::canLevelup(int hero) const {
  if (!GameUtil::isOpenSystem(ArtifactSystem::neigong, "内功", true) || !GameUtil::isOpenHero(hero))
    return false;
  const NeigongInfo& info = getInfo(hero);
  // Activation is offered before coins are looked at.
  if (info.level == 0) return true;
  const NeigongRow* row = gameconfig::neigong[info.level];
  // Experience and coins add up one to one: 300 experience and 700 coins reach a next_exp of 1000.
  // Without a following row the answer is no.
  return row && gameconfig::neigong[info.level + 1] && info.exp + coins() >= row->next_exp;
}

void NeigongModel::checkNotice() {
  for (int hero = 1; hero <= 3; ++hero) allNotice_[hero - 1] = canLevelup(hero);
  notice_.set(std::ranges::count(allNotice_, true) > 0);
  noticesChecked.emit();
}
