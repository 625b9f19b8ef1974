// What the events of a new server ask for and give. The server names the version that counts.
#pragma once
#include "gamecore/config/table.h"

struct OpenServerActivityRow {
  int serial;
  int version;
  int type;  // kind of event, GameConstants::openServerType
  int id;    // from 1 within type and version; claims name it as type * 10000 + id
  std::string_view name;
  int startDay;  // first and last server day
  int endDay;
  std::string_view condition;        // an amount; for boss events lists "[monster id,...]" joined by |
  int maxFetchNum;                   // how many players may claim; -1 any
  std::string_view desc;             // rich text
  std::string_view desc1;            // rich text of a card without items
  std::string_view imgDesc;          // what showType shows; "0" nothing
  std::string_view categoryReward1;  // for one class only: "{item id,count}" joined by commas, "0" none
  std::string_view categoryReward2;
  std::string_view categoryReward3;
  std::string_view reward1;  // the same for everybody
  // of imgDesc: 1 item ids by class joined by |, 2 an animation, else the picture
  // "#consumegift/icon_<imgDesc>.png"
  int showType;
  int skillId;
  std::string_view cloths;     // kind and item id joined by |; "0" none
  std::string_view mount;      // kind and level joined by |; "0" none
  std::string_view showname1;  // title and text of the preview by class
  std::string_view showdesc1;
  std::string_view showname2;
  std::string_view showdesc2;
  std::string_view showname3;
  std::string_view showdesc3;
  std::string_view libao;  // name of the gift pack; "0" none
  int show_off_id;         // broadcast template
};

namespace gameconfig {

extern const Table<&OpenServerActivityRow::serial> openServerActivity;

}  // namespace gameconfig
