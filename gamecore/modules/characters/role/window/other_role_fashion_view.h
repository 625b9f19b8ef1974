// The fashion page in another player's role window: what a character wears, and his attributes.
#pragma once
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/ui/names.h"

class OtherRoleFashionView : public Node {
 public:
  OtherRoleFashionView(const ShownCharacter& who, Size size);
};
