// The popup with a character's two heirloom suits. The own heirloom window and the page of another player
// both show it.
#pragma once
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/ui/base_panel.h"

class ChuanshiTaoView : public ui::BasePanel {
 public:
  /// The window adds it in its middle; it removes itself.
  explicit ChuanshiTaoView(const ShownCharacter& who);
  void onCloseClickedHandler() override { removeFromParent(); }
};
