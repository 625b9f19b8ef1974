// Every item type of the game, equipment included. Rewards, shops and the server name items by its id.
#pragma once
#include "gamecore/config/table.h"

struct ItemVoRow {
  int typeid_;  // the key
  std::string_view name;
  int kind;      // for equipment the position it is worn in: 101 weapon, 102 clothes ... 110 second bracelet
  int type;      // 1 equipment, 2 other items
  int sub_type;  // by kind: 201 restores life, 3001 raises experience, for special stones the sort of stone
  bool bind;     // comes bound, which cells of items that nobody owns yet mark with a lock
  int sex;       // 1 male, 2 female, 0 any
  int category_limit;          // the class that may use it, 0 any, 10 the war gods
  int level;                   // of the item itself: tier, stone level or stars by kind
  int levelNeed;               // the character's level to use it
  int gradeNeed;               // the rebirth grade to use it
  int color;                   // quality, 1 to 18; from 10 on drawn in two colours
  int colorlndex;              // light behind the icon of equipment, 0 none
  int jiaobiao;                // corner mark, 0 none
  std::string_view describe;   // short label; the first number in it is what one use gives
  std::string_view desc;       // rich text of the tip; "0" none
  std::string_view output;     // where it comes from; "0" none
  std::string_view jineng;     // rich text of a skill that it adds; "0" none
  int markettypeid;            // above 0: may go on the player market
  int recommendStallPrice;     // proposed unit price there, 0 none
  int sellPrice;               // base value, of repairs and of buying back
  int categoryToPrice;         // the category by which it is priced
  int itemPicTempName;         // icon: icon/goods/<number>.png
  int groundPicId;             // picture of the item lying on the map
  std::string_view s5picName;  // animation of its look when worn; "0" none
  std::string_view dropSound;  // sound number of a drop; "3" silent
  std::string_view useSound;  // sound of a use; equipment adds 1 for wearing and 2 for taking off; "0" silent
  int min_attack, max_attack;       // physical attack, of class 1
  int min_magic, max_magic;         // magic attack, of class 2
  int min_daoshu, max_daoshu;       // Taoist attack, of class 3
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int mp;
  int min_defence, max_defence;  // against physical attacks
  int min_mofang, max_mofang;    // against magic
  int neigong;                   // inner power
  int hit;
  int crit, tough, amplify, immune, pk_amplify, pk_immune;  // ten-thousandths, like the next three
  int max_hp_rate, hp_recover_rate, mp_recover_rate;
  int crit_damage, god_damage;
  int combatPower;
  int naijiudu;      // durability when whole
  int useCD;         // group of cdType whose cooldown a use starts, 0 none
  int family_cont;   // family contribution for donating it
  int reserveField;  // by kind: the skill of a book, the tier of a rune, the next tier of myth equipment ...
  int ReinforceNum;  // above 0: can be forged
  int maxZhuLingLevel;     // highest infusion, 0 none
  int suit_type;           // tier for the suit tables, 0 none
  int taozhuang;           // the named set it belongs to, 0 none
  bool isOpenFrame;        // offered for quick use when it enters the bag
  bool isAutoUse;          // used by itself as soon as it enters the bag
  int isAutoUsetime;       // seconds until a quick-use offer accepts itself, 0 never
  int newerisAutoUsetime;  // the same while a newcomer is guided, 0 as above
  int b1flyTarget;         // where the light of a quick use flies, 0 none
  int priority;            // of pick-up and reward lists, higher first
  int red_in_bag;          // 1: a red dot on its cell and on the bag
};

namespace gameconfig {

extern const Table<&ItemVoRow::typeid_> itemVO;

}  // namespace gameconfig
