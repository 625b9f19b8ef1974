// The palette of the windows, and the colours of item grades.
#pragma once
#include <string>

#include "gamecore/ui/names.h"

namespace ui {

namespace color {
inline constexpr Color white{250, 246, 235}, white2{255, 236, 196}, def{226, 214, 190}, def2{196, 182, 156};
inline constexpr Color green{104, 214, 92}, red{240, 84, 70}, red2{204, 52, 40}, blue{92, 170, 246};
inline constexpr Color yellow{255, 214, 92}, orange{250, 160, 62}, orange2{232, 180, 116},
    orange3{214, 164, 102};
inline constexpr Color orange4{246, 202, 122}, purple{198, 112, 240}, pink{250, 146, 190}, brown{120, 82, 50};
inline constexpr Color grey{176, 168, 154}, grey3{150, 142, 130}, grey4{132, 126, 116}, grey5{112, 106, 98};
inline constexpr Color grey6{92, 88, 82}, black{24, 20, 18}, black2{168, 146, 118}, black3{40, 32, 26};
inline constexpr Color zhuling{112, 224, 224}, qianghua{255, 182, 72};
}  // namespace color

/// For text on light paper.
namespace color2 {
inline constexpr Color green{46, 132, 40}, brown{104, 66, 36}, white{255, 252, 244};
}

/// The colour of an item's name by its colour grade, counted from 1; an unknown grade counts as 1.
Color goodsColor(int grade);
/// The same as rich text writes it: "#4ad24a".
std::string itemColor(int grade);
std::string hexColor(Color);

namespace fontSize {
inline constexpr int def = 20;
}

}  // namespace ui
