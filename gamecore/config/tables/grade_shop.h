// Packs that each rebirth grade may buy once.
#pragma once
#include "gamecore/config/lookup.h"

struct GradeShopRow {
  int id;                                                    // the key, sent in the request
  int need_grade;                                            // rebirth grade
  int need_hero;                                             // hero slot that must be active too, 0 none
  gameconfig::Numbered<std::string_view, 3> categoryReward;  // contents for a class; "0" none
  std::string_view commonReward;                             // contents for everybody; "0" none
  int cost_gold;                                             // ingots
  std::string_view gifts_title;                              // picture of the title
  std::string_view effect;                                   // animation over the pack
  std::string_view jiaobiao;  // marks on the shown items: place|mark, joined by ","
};

namespace gameconfig {

extern const Table<&GradeShopRow::id> grade_shop;

inline const List<GradeShopRow> gradeShopByGrade{grade_shop, {.order = ascending<&GradeShopRow::need_grade>}};

}  // namespace gameconfig
