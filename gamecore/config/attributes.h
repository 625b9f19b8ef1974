// Rows with attributes hold an attack for each class: physical, magic and Taoist.
#pragma once

namespace gameconfig {

struct Attack {
  int min = 0, max = 0;
};

/// The attack that a character of the class (1 to 3) fights with.
template <class Row>
Attack attackOf(const Row& row, int category) {
  if (category == 1) return {row.min_attack, row.max_attack};
  if (category == 2) return {row.min_magic, row.max_magic};
  return {row.min_daoshu, row.max_daoshu};
}

}  // namespace gameconfig
