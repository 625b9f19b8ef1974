// Offers of the rush-purchase windows.
#pragma once
#include "gamecore/config/lookup.h"

struct XianshiqianggouRow {
  int xuhao;                        // the key, and the order of the tabs
  int icon;                         // the activity icon whose window lists it
  int shopid;                       // the shop that it is bought from
  int ID;                           // the offer in shop2
  std::string_view zhanshi;         // its name
  std::string_view ziyuan, yeqian;  // pictures of the description and the tab
};

namespace gameconfig {

extern const Table<&XianshiqianggouRow::xuhao> xianshiqianggou;

inline const ListBy<&XianshiqianggouRow::icon> rushOffers{xianshiqianggou,
                                                          {.order = ascending<&XianshiqianggouRow::xuhao>}};

}  // namespace gameconfig
