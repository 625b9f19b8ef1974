// Features that are about to open.
#pragma once
#include <utility>

#include "gamecore/config/lookup.h"

struct LevelNotice3Row {
  int id;
  int show_level;  // from here on it is announced
  int open_level;
  int open_days;  // server day
  int open_grade;
  std::string_view icon;        // three pictures joined by |, by class
  std::string_view show_words;  // title, description and icon, pictures joined by |
  int is_open;                  // 1 a picture fills the screen when it opens
  std::string_view effetm;      // an effect does; "0" none
  std::string_view wenzi;       // the effect's picture
  std::string_view item;        // what its first letter brings: id, count, bound; "0" no letter
  std::string_view biaoti;      // title of that letter
  std::string_view zhengwen;    // text of that letter
  std::string_view decs;
  std::string_view operate;  // link code and argument joined by |; "-1" none
};

namespace gameconfig {

extern const Table<&LevelNotice3Row::id> levelNotice3;

inline const List<LevelNotice3Row> newLevelNotice3{levelNotice3, {.order = ascending<&LevelNotice3Row::id>}};
inline const List<LevelNotice3Row> newLevelNotice3ByDay{levelNotice3,
                                                        {.order = descending<&LevelNotice3Row::open_days>}};
inline const List<LevelNotice3Row> newLevelNotice3ByGrade{
    levelNotice3, {.order = [](const LevelNotice3Row& left, const LevelNotice3Row& right) {
      return std::pair(left.open_grade, left.id) < std::pair(right.open_grade, right.id);
    }}};

}  // namespace gameconfig
