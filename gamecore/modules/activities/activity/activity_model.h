// Today's schedule of timed activities: which have yet to start, which run and which are over.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "gamecore/config/tables/activity.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/activity.h"

class ActivityModel : public BaseModel<ActivityModel> {
 public:
  enum Status { state_unstart = 1, state_start, state_over, state_unOpen };
  enum Sort { sort_start = 1, sort_prenotice, sort_unstart, sort_end, sort_unOpen };
  struct Entry {
    const ActivityRow* row;
    Status status;
    Sort sort;
  };
  /// What the main screen's button stands for.
  struct Shown {
    int showId = 0;                  // the announced or running activity; 0: none
    std::int64_t prenoticeTime = 0;  // when the announced one starts; 0: it runs
  };

  void saveActivityList(const std::vector<p_activity_info>& actlist);
  void updateActivityListByPrenotice(const m_activity_prenotice_toc& notice);
  void updateActivityListByStart(int id);
  void updateActivityListByStop(int id);
  Signal<> changed;

  Shown getNowShowData() const { return shown_; }
  std::string getNowShowIcon() const;
  /// Null for an activity that the schedule does not list.
  const Entry* getActivityInfoById(int id) const;
  /// One that runs; 0: none does.
  int getNowDoingId() const;
  bool getOpenById(int id) const;
  bool isYaSongActivity() const { return getOpenById(25) || getOpenById(26); }
  /// As the hall lists them: by rank, then by the hour of their start.
  std::vector<Entry> getActivityListByStatus() const;

  /// When the player last arrived in the activity; 0: never.
  void setLastJoinTime(int id);
  std::int64_t getLastJoinTime(int id) const;

  /// The one of the NPC's activities that runs, else the next one. Null for an NPC without any.
  const ActivityRow* getActivityInfoByNpcId(int npcId) const;
  /// By the clock alone: the first that has yet to end today, else the one that ends last.
  static const ActivityRow* nextActivityOfNpc(int npcId);
  /// By id.
  static gameconfig::RowList<ActivityRow> getActivityListByNpcId(int npcId);
  static const ActivityRow* getActivityConfig(int id);
  /// The minutes since midnight of "10:30:00".
  static int turnTimeToNum(std::string_view text);

 private:
  void announceChange();

  std::map<int, Entry> activity_list_;
  Shown shown_;
  std::map<int, std::int64_t> lastJoinTimeList_;
};
