// A character's figure at the size in which the character windows show it between their slots.
#pragma once
#include "gamecore/common/figures.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

/// Stands with its feet on the point where it is put.
inline Own<Node> newRoleFigure(const ShownCharacter& who) {
  const p_skin& skin = who.skin();
  auto figure = ui::createPlayerManager(who.category(), who.sex(), skin.weapon, skin.clothes,
                                        skin.fashion_wing, skin.stamp);
  figure->setScale(2);
  return figure;
}

/// The same on a dais under a halo.
inline Own<Node> newStagedRoleFigure(const ShownCharacter& who) {
  auto staged = ui::newNode();
  ui::addChild(*staged, ui::newSpr("#common/stage.png"), at(0, 130));
  staged->addChild(newRoleFigure(who));
  return staged;
}
