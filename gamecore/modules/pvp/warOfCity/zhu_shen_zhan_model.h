// The gods war: a ladder of instances in chapters of ten stages, with a cooldown between two challenges.
#pragma once
#include "gamecore/config/tables/godswar.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/godswar_cd.h"

class ZhuShenZhanModel : public BaseModel<ZhuShenZhanModel> {
 public:
  /// Counted from 1; empty: there is no such chapter.
  static gameconfig::RowList<GodswarRow> getChapterData(int chapter) {
    return gameconfig::godswarChapters[chapter];
  }
  static bool isOpen(const GodswarRow& stage);
  /// The first chapter, and those whose first stage the player's level opens.
  static int getOpenChapNum();

  bool isPassed(const GodswarRow& stage) const { return stage.mapId <= challengeMapId_; }
  /// The chapter of the next open stage, or else of the last one passed.
  int getDefaultIndex() const;
  /// The map of the next stage to challenge; 0: none is left.
  int getAniMapID() const;

  void update(const m_godswar_cd_toc& record);
  std::int64_t cooldownEnd() const { return cooldownEnd_; }
  Signal<> rewardNotice;

 private:
  int challengeMapId_ = 0;  // of the highest stage passed
  std::int64_t cooldownEnd_ = 0;
};
