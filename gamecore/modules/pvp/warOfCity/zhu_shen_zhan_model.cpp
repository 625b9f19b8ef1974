/*
 * Works out the player's progress from the stage table, the player's level and the highest map
 * passed, which update() takes from the server. Chapters are walked from the lowest number up to
 * the first empty one.
 */
#include "gamecore/modules/pvp/warOfCity/zhu_shen_zhan_model.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"

bool ZhuShenZhanModel::isOpen(const GodswarRow& stage) { return stage.openLevel <= myRole.level; }

int ZhuShenZhanModel::getOpenChapNum() {
  int pages = 1;
  for (int chapter = 2; !getChapterData(chapter).empty(); ++chapter)
    pages += isOpen(*getChapterData(chapter).front());
  return pages;
}

int ZhuShenZhanModel::getDefaultIndex() const {
  int lastPassed = 1;
  for (int chapter = 1; !getChapterData(chapter).empty(); ++chapter) {
    for (const GodswarRow* stage : getChapterData(chapter)) {
      // A stage above the player's level is skipped, so a chapter counts only through stages that
      // can be entered.
      if (!isOpen(*stage)) continue;
      if (!isPassed(*stage)) return chapter;
      lastPassed = chapter;
    }
  }
  return lastPassed;
}

int ZhuShenZhanModel::getAniMapID() const {
  int next = 0;
  for (const GodswarRow& stage : gameconfig::godswar) {
    if (!isPassed(stage) && (next == 0 || stage.mapId < next)) next = stage.mapId;
  }
  return next;
}

void ZhuShenZhanModel::update(const m_godswar_cd_toc& record) {
  challengeMapId_ = record.map_id;
  // The remaining time becomes a point in server time, which stays valid however late it is read.
  cooldownEnd_ = GameGlobal.serverTime + record.left_cd;
  rewardNotice.emit();
}
