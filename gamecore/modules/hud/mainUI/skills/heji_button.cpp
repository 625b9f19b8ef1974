/*
 * Shows whether the combined skill is missing, cooling or ready, and casts it on a tap.
 * SkillCooldown drives the display through two callbacks, one for the share that is over and one
 * for the change between cooling and ready. updateNuqiState turns that into pictures and also
 * publishes the skill in SkillModule2::heji_skill, so the screen and the fighting code share one
 * state.
 */
#include "gamecore/modules/hud/mainUI/skills/heji_button.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/ui/ui.h"

MainUIHejiBtn::MainUIHejiBtn() {
  auto frame = ui::newSpr("#common/hejibj2.png");
  // The size comes first: the middle is computed from it, and the frame is moved away below.
  setContentSize(frame->getContentSize());
  const Vec2 middle = ui::pointIn(*this, {0.5f, 0.5f});
  ui::addChild(*this, ui::newSpr("#common/hejibj3.png"), at(middle));
  ui::addChild(*this, std::move(frame), at(middle).z(2));

  // An effect can't be cut to a sector, so it plays unseen and hands its frames to a sprite that can.
  filling_ = ui::addChild(
      *this, make<engine::ProgressSprite>(nullptr, engine::ProgressSprite::Kind::clockwise), at(middle).z(3));
  const auto source = AnimationManager::showEffect("nuqi", "cd", *this, middle);
  source->hide(true);
  source->updateCallBack = [this, source](int frame) {
    // Frames are fetched only while the ring is seen. A frame without a picture leaves the last
    // one in place.
    if (!filling_->isVisible()) return;
    if (auto still = source->getCurrentInfo("cd", source->dir(), frame); still.picture)
      filling_->setPicture(std::move(still.picture));
  };
  nuqiEffect_ = AnimationManager::showEffect("nuqi", "end", *this, middle, {.z = 4});
  // The ring grows with the time passed: a quarter over shows 25 percent.
  cooldown_ = addChild(make<SkillCooldown>([this](float over) { filling_->setPercentage(100 * over); },
                                           [this](bool cooling) { updateNuqiState(cooling); }));
  // Must run before changeMapHandler, which colours icon_, and that is null until updateBtn has
  // made it.
  updateBtn();
  changeMapHandler();

  onTouch({.began = [this](const Touch& touch) { return containsWorldPoint(touch.location); },
           .ended = [this](const Touch&) { press(); }});
  keep(Dispatcher::addEventListener(EventType::CHANGED_MAP_A, [this] { changeMapHandler(); }));
}

void MainUIHejiBtn::updateBtn() {
  const p_role_skill* skill = SkillModel::getInstance().hasHejiSkill();
  id_ = skill ? skill->skill_id : 0;
  ui::removeSelf(icon_);
  icon_ = ui::addChildEx(
      *this, skill ? newRoundIcon(SkillModel::getIconById(id_), 80) : ui::newSpr("#mainui/heji_lock.png"),
      {0.5f, 0.5f}, {}, At().z(1));
  // Follows last, when the new id and icon are in place for the callbacks.
  cooldown_->follow(id_);
}

void MainUIHejiBtn::press() {
  if (id_ == 0 || cooldown_->isCooling()) return;
  // Where all other skills are left to automatic fighting, this one is still the player's to time.
  if (GameUtil::isInGuaJiOrPKMap() || SkillModule2::isSendSkillByMapId(GameGlobal.map.mapId)) castByHand(id_);
}

void MainUIHejiBtn::updateNuqiState(bool cooling) {
  // An unlearned skill is neither cooling nor ready by itself, so id_ is tested too. The id is
  // offered to SkillModule2 only when ready, and 0 withdraws it.
  const bool ready = id_ != 0 && !cooling;
  filling_->setVisible(cooling);
  nuqiEffect_->setVisible(ready);
  icon_->setColor(cooling ? Color{120, 120, 120} : Color{255, 255, 255});
  SkillModule2::heji_skill = ready ? id_ : 0;
  // The old tip goes first, so that repeated updates don't pile up tips.
  ui::removeGuideTip(*this);
  if (needGuide_ && ready)
    ui::newGuideTip(*this, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
}

void MainUIHejiBtn::changeMapHandler() {
  // The guide is for early rounds on stage maps. Updating at once lets the tip come or go with the
  // map, without waiting for a cooldown.
  needGuide_ = GameUtil::isGuanQiaMap() && systemOpenPorts.getRound() < GameUtil::miscNumber("heji_guide");
  updateNuqiState(cooldown_->isCooling());
}
