/*
 * Compares the player's progress with the rows of the system tables. Every check for a feature
 * ends in isReached, which stops at the first unmet condition and words it if asked to. The cover
 * for a page uses the same function once a second, so that tip and cover give the same reason.
 * Artifacts and the idle stage are asked for through systemOpenPorts.
 */
#include "gamecore/common/system_open.h"

#include "gamecore/common/calendar.h"
#include "gamecore/config/tables/chat_config.h"
#include "gamecore/config/tables/shenqi_vo.h"
#include "gamecore/config/tables/shenqi_vo2.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/frames.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/strings.h"

namespace GameUtil {
namespace {

/// The name of the artifact that is missing; "" when none is.
std::string_view missingShenQi(int id) {
  const auto* first = gameconfig::shenqiVO[id];
  // The second table is asked only if the first has no such id. An id in neither table counts as
  // nothing missing.
  const auto* second = first ? nullptr : gameconfig::shenqiVO2[id];
  if (!first && !second) return "";
  // The first set is asked by the row's `sort`, the second by the id itself. For both,
  // checkOpenOldShenQi can still answer yes.
  const bool active =
      (first ? systemOpenPorts.isShenQiActive(first->sort) : systemOpenPorts.isJiHuoShenQi(id)) ||
      systemOpenPorts.checkOpenOldShenQi(id);
  return active ? "" : first ? first->name : second->name;
}

/// Writes the first thing that is missing into `reason`, if there is one. Without it nothing is allocated.
bool isReached(const SystemOpenLevelRow& system, std::string* reason) {
  // Gives false in either case, so that each condition below can return it directly.
  const auto lacks = [&](std::string_view text, const auto& needed) {
    if (reason) *reason = fmt::format(fmt::runtime(text), system.systemName, needed);
    return false;
  };
  // The order of the checks decides which reason the player reads when several conditions are
  // unmet. Equal is enough: openLevel 80 is reached at level 80.
  const std::string_view shenQi = missingShenQi(system.shenqi_id);
  if (!shenQi.empty()) return lacks("开启{}系统需要激活神器【{}】", shenQi);
  if (system.openDays > getFewDaysAfterOpenServer()) return lacks("{}系统开服第{}天开启!", system.openDays);
  if (system.round > systemOpenPorts.getRound()) return lacks("{}系统需要通关第{}关!", system.round);
  if (system.openGrade > myRole.grade) return lacks("{}系统{}转开启!", system.openGrade);
  if (system.openLevel > myRole.level) return lacks("{}系统{}级开启!", system.openLevel);
  return true;
}

bool checkReached(const SystemOpenLevelRow& system, bool showTip) {
  std::string reason;
  if (isReached(system, showTip ? &reason : nullptr)) return true;
  if (showTip) ui::showTip(reason);
  return false;
}

}  // namespace

bool checkSystemOpen(std::string_view key, bool showTip) {
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel2[key];
  return !row || checkReached(*row, showTip);
}

bool isOpenSystem(int systemId, std::string_view name, bool silent) {
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel[systemId];
  // Builds a row of its own with the caller's name and only three of the conditions; openDays and
  // round keep their defaults.
  return !row || checkReached({.systemName = name,
                               .openLevel = row->openLevel,
                               .openGrade = row->openGrade,
                               .shenqi_id = row->shenqi_id},
                              !silent);
}

int getOpenLevel(int systemId) {
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel[systemId];
  return row ? row->openLevel : 0;
}

bool hasOpenLevel(int systemId) { return myRole.level >= getOpenLevel(systemId); }

int getChatLimitLevelByChannel(int channel) {
  const char* keys[] = {"", "chat_level_world", "chat_level_world",  "",
                        "", "chat_level_near",  "chat_level_private"};
  // The channel is the index into keys: 5 reads chat_level_near, 6 chat_level_private. Numbers
  // outside 0 to 6 give 0 before the array is touched.
  if (channel < 0 || channel >= static_cast<int>(std::size(keys))) return 0;
  const ChatConfigRow* row = gameconfig::chat_config[keys[channel]];
  return row ? wholeNumber(row->value) : 0;
}

}  // namespace GameUtil

Ref<> ui::createSystemOpenLayer(Node& page, std::string_view key, SystemCover options) {
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel2[key];
  // A system that is open already adds no cover, and `opened` is not called.
  if (!row || GameUtil::isReached(*row, nullptr)) return {};
  if (options.size == Size{}) options.size = page.getContentSize();
  const Ref<> cover = addChild(page, newNode(options.size), at(options.place).z(100));
  // The closure owns copies of the options and of the text last shown, but takes the cover by
  // reference, as the cover's own timer holds it.
  auto update = [row, options, &cover = *cover, shown = std::string()]() mutable {
    std::string reason;
    if (GameUtil::isReached(*row, &reason)) {
      cover.removeFromParent();
      if (options.opened) options.opened();
    } else if (reason != shown) {
      cover.removeAllChildren();
      newBlockLayer(cover, shown = reason, options.size, {});
    }
  };
  // The first call fills the cover at once instead of a second later. The closure then moves into
  // the timer with `shown` set, so the first tick does not build the same block again.
  update();
  cover->every(1, std::move(update));
  return cover;
}
