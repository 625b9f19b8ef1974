/*
 * Keeps a player, hero or mirror image in step with its record. The first record and later ones
 * take the same path through updateData: mount, speed, buffs, skin, head plate and at last the
 * state, which may kill or revive. The figure holds one cell at a time, and standing_ remembers
 * whether it does, so moving, dying and leaving can each release it without counting it twice.
 */
#include "gamecore/scene/elements/player.h"

#include "gamecore/manager/data_global.h"
#include "gamecore/scene/disguise.h"
#include "gamecore/scene/effects/flights.h"
#include "gamecore/scene/hide_settings.h"
#include "gamecore/scene/map/cells.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_show_mod.h"
#include "gamecore/scene/scene_view.h"

using namespace ElementsManager;

// A record without an actor type counts as a plain player.
Player::Player(const p_map_role& record)
    : Figure(record.actor_type ? record.actor_type : int{TYPE_PLAYER},
             static_cast<ElementId>(record.role_id)),
      mdata(record) {}

void Player::init() {
  Figure::init();
  showOrHide(SceneShowMod::shows(*this));
  showOrHideSwing(SceneShowMod::isShowSwing);
  headCharacterNode->isMyHero = isMine();
  headCharacterNode->hideTitle(SceneModule::isHideRoleTitle);
  dir = mdata.pos.dir;
  setPlayerPosition(mdata.pos.tx, mdata.pos.ty);
  updateData(mdata);
}

void Player::updateData(const p_map_role& record) {
  // The old mount must be read before the record is replaced. From init both are the same, so
  // somebody who appears riding gets no mounting effect.
  const int mount = mdata.skin.mounts;
  mdata = record;
  // This goes before refreshSkin, because look leaves the mount out while mountComes_ is set.
  callMount(mount);
  updateMoveSpeed(record.move_speed);
  FigureBuffs::limit(mdata.state_buffs);
  buffs.updateBuff(mdata.state_buffs);
  refreshSkin();
  if (eletype == TYPE_HERO)
    headCharacterNode->updateHeroHeadCharacter(mdata);
  else
    headCharacterNode->updatePlayerHeadCharacter(mdata);
  updateRoleState(mdata.state);
}

void Player::updateCurrentHp(int hp) {
  mdata.hp = hp;
  headCharacterNode->updateHpHandler(hp, mdata.max_hp);
  healthChanged(hp, mdata.max_hp);
}

void Player::updateNeigong(int neigong) {
  mdata.neigong = neigong;
  headCharacterNode->updateNeigongHandler(neigong, mdata.max_neigong);
}

void Player::updateRoleState(int state) {
  constexpr int dead = 1;
  mdata.state = static_cast<std::uint8_t>(state);
  if (state == dead) return die();
  if (!isDead) return;
  // Cleared before the position is set again, since cellChanged takes no cell for the dead.
  isDead = false;
  changePosition(lastCell.tx, lastCell.ty);
}

void Player::updateRoleDir(int newDir) {
  if (!isWalkOrRun() && !isFight()) stand(newDir);
}

void Player::updatePlayerNameColor() {
  if (eletype != TYPE_HERO) headCharacterNode->updatePlayerNameColor(mdata);
}

bool Player::isMine() const { return static_cast<ElementId>(mdata.master_actor_id) == DataGlobal.myId; }

/// Somebody who stands on the map and calls a mount is seen to do so; others come riding.
void Player::callMount(int before) {
  const int now = mdata.skin.mounts;
  if (!now) mountComes_ = false;
  // Only the step between none and some counts: 0 to 7 calls a mount, 7 to 0 sends it away, 7 to 9
  // plays nothing.
  if (!isRunning() || !now == !before) return;
  Node& air = *SceneView::getInstance().highLayer;
  mountComes_ = now;
  if (mountComes_)
    AnimationManager::mountsOnEffect(now, dir, air, getPosition(), [rider = refTo(*this)] {
      // The figure may have left the map before the effect ends.
      if (rider) rider->unlockFlyMount();
    });
  else
    AnimationManager::mountsDownEffect(before, dir, air, getPosition());
}

void Player::unlockFlyMount() {
  // If the mount was sent away meanwhile, callMount has cleared the flag and there is nothing to
  // redraw.
  if (std::exchange(mountComes_, false)) refreshSkin();
}

float Player::plateHeight() const { return eletype == TYPE_HERO ? 150 : Figure::plateHeight(); }

/// Heroes show what they wear and what they fight with, and nothing else.
Figure::Look Player::look() const {
  const p_skin& skin = mdata.skin;
  if (eletype == TYPE_HERO)
    return {{.skinid = 1, .weapon = skin.weapon, .clothes = skin.clothes}, mdata.sex, mdata.category};
  // A copy, so that the changes below affect what is drawn and not the record; isMountOn is
  // already true while the mount is still hidden here.
  Look worn{skin, mdata.sex, mdata.category};
  SceneModule::dealPlayerSkin(worn.skin, worn.category);
  if (mountComes_) worn.skin.mounts = 0;
  return worn;
}

void Player::touched() { Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, this); }

// --- The cell it holds ---

void Player::cellChanged(MapCell before) {
  // The old cell is released even for the dead; only the living take the new one.
  leaveCell(before);
  if (isDead) return;
  inccell(lastCell, id, !isMine());
  standing_ = true;
}

void Player::leaveCell(MapCell cell) {
  // The exchange lets one release through for each cell taken: when onExit follows die, it finds
  // false and descell isn't called again.
  if (std::exchange(standing_, false)) descell(cell, id);
}

void Player::die() {
  Figure::die();
  leaveCell(lastCell);
}

void Player::onExit() {
  Figure::onExit();
  leaveCell(lastCell);
}
