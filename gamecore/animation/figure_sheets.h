// Which animations a character in these clothes is drawn from.
#pragma once
#include <string>
#include <string_view>

#include "gamecore/proto/records/map.h"

/// From this number on a skin is a monster's, drawn from the sheets of that id.
inline constexpr int firstMonsterSkin = 10001;

struct FigureLook {
  std::string_view eleType;  // one of AnimationManager's types
  int sex = 1, category = 1;
  const p_skin& skin;

  bool mounted() const { return skin.mounts != 0; }
  /// The rider and his mount are drawn together, in one sheet.
  bool drawnTogether() const { return skin.assis_weapon == 99; }
};

std::string getFashionFileName(const FigureLook&);  // the body
std::string getWeaponFileName(const FigureLook&);
std::string getHorseFileName(const FigureLook&);
std::string getSwingFileName(const FigureLook&);  // the wings
