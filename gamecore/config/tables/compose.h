// Recipes that make an item of others.
#pragma once
#include "gamecore/config/lookup.h"

struct ComposeRow {
  int id;           // the key, and the order within a list
  int composeType;  // tab of the window
  int sortid;       // place of the title in its tab
  std::string_view titleName;
  int spread_Type;               // place of the recipe's button below the title, 0 when the title has none
  std::string_view spread_Name;  // label of that button
  std::string_view openday;      // days on which the title is listed, read by `openOn`
  int roleType;                  // the class that sees it, 0 every one
  int gender;                    // the sex that sees it, 0 both
  int composeId;                 // the item that it makes, sent in the request
  int needJingjie;               // rebirth grade
  int isBind;                    // 1: the product of tab 4 is shown bound
  int needBindSilver, needSilver, needBindGold, needGold;  // coins and ingots; "Bind" takes bound ones too
  std::string_view
      need;  // equipment taken as material: lowest level|highest level|count; "0" takes material1
  std::string_view comsume_type_list;  // kinds of that equipment
  int material1, num1;                 // else this item, and how many
};

namespace gameconfig {

extern const Table<&ComposeRow::id> compose;

inline const ListBy<&ComposeRow::titleName> compose2{compose};
/// The first recipe of every title.
inline const List<ComposeRow> compose3{
    compose, {.where = [](const ComposeRow& row) { return compose2[row.titleName].front() == &row; }}};

}  // namespace gameconfig
