// Choosing among the three values that tables and texts have for the three classes.
#pragma once
#include "gamecore/stores/my_role.h"

/// A class that the game lacks counts as the warrior.
template <class T>
constexpr T ofClass(int category, T warrior, T mage, T taoist) {
  return category == 2 ? mage : category == 3 ? taoist : warrior;
}

template <class T>
T ofMyClass(T warrior, T mage, T taoist) {
  return ofClass(myRole.category, warrior, mage, taoist);
}
