// The special equipment of a character, which has no place around the figure: the main role's special rings
// and god stones, and everybody's hero equipment. It lies over one half of the role window.
#pragma once
#include <map>

#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"

class RoleBingJianView : public ui::BaseLayer {
 public:
  explicit RoleBingJianView(ShownCharacter who);

 private:
  void showPage(int page);

  ui::Form form_{*this, "RoleBingJianView"};
  ShownCharacter who_;
  int shownPage_ = 0;
  Ref<Sprite> title_;
  Ref<> page_, marker_;
  std::map<int, Ref<>> buttons_;  // by page
};
