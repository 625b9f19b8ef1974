/*
 * Turns an item's grade into a colour, and a colour into the text form: {92, 214, 92} becomes
 * "#5cd65c".
 */
#include "gamecore/ui/colors.h"

namespace ui {

Color goodsColor(int grade) {
  static constexpr Color grades[] = {
      {238, 232, 218}, {92, 214, 92},  {84, 164, 250},  {202, 108, 246}, {255, 160, 56},
      {246, 76, 66},   {255, 214, 84}, {255, 132, 190}, {108, 236, 226},
  };
  // Grade 9 is the last; 0 and 10 both take the first colour.
  const bool known = grade >= 1 && grade <= static_cast<int>(std::size(grades));
  return grades[known ? grade - 1 : 0];
}

std::string itemColor(int grade) { return hexColor(goodsColor(grade)); }

std::string hexColor(Color color) { return fmt::format("#{:02x}{:02x}{:02x}", color.r, color.g, color.b); }

}  // namespace ui
