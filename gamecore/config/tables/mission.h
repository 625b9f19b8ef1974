// The missions of the main chain and its branches. In the words of NPCs #username# stands for the player.
#pragma once
#include "gamecore/config/lookup.h"

struct MissionRow {
  int id;
  std::string_view displayName;  // rich text
  int type;                      // 1 main, 2 branch
  int model;  // what is to be done: 1 talk, 2 kill one kind, 6 kill any on a map, 7 reach a level and so on
  int level;
  int isHangTask;                                    // 1 belongs to the idle stages
  int currenttaskid;                                 // the mission before this one; 0 none
  bool isAutoTrans;                                  // offers to carry the player back once done
  int targetNpcId;                                   // gives it
  std::string_view targetNpcWorlds;                  // and says this
  int completeNpcId;                                 // takes it back
  std::string_view completeNpcWorlds;                // and says this
  int taskTarget;                                    // a monster, a map or a number, as the model has it
  int num;                                           // how many
  gameconfig::Numbered<std::string_view, 4> reward;  // 1 to 3 by class, 4 for everybody: see rewards
  int moneyReward;
  int expReward;
  int grade;  // cultivation
  std::string_view depict;
  int isAutoAccepetNext;
  std::string_view sort_type;  // see rewards: the first item is what the guide points at; "0" none
  bool isAutoDo;               // runs there by itself when accepted
  bool isAutoSubmit;           // and back when done
  std::string_view voice;      // 1 on giving, 2 on taking back, and a sound, joined by |; "0" or "" silence
  std::string_view traceDesc;  // of the idle stages, for the tracker
  std::string_view HangTaskDesc;  // and for the idle panel
  int auto_run;                   // 1 chosen by itself when done
  int ismission_finish;           // 1 ends with an effect
  std::string_view SecondDesc;    // the tracker's second line; "0" none
  int fake_level;                 // a level goal shown in the second line; 0 none
  int sort_type2;                 // place among its type
  bool ishangTask_guide;          // pointed at while the player idles
};

namespace gameconfig {

extern const Table<&MissionRow::id> mission;

inline const RowBy<&MissionRow::currenttaskid> missionAfter{
    mission, {.where = [](const MissionRow& row) { return row.currenttaskid != 0; }, .firstWins = true}};

}  // namespace gameconfig
