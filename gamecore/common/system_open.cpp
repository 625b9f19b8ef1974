#include "gamecore/common/system_open.h"

#include "gamecore/common/calendar.h"
#include "gamecore/config/tables/chat_config.h"
#include "gamecore/config/tables/shenqi_vo.h"
#include "gamecore/config/tables/shenqi_vo2.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/frames.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/strings.h"

namespace GameUtil {
namespace {

/// The name of the artifact that is missing; "" when none is.
std::string_view missingShenQi(int id) {
  const auto* first = gameconfig::shenqiVO[id];
  const auto* second = first ? nullptr : gameconfig::shenqiVO2[id];
  if (!first && !second) return "";
  const bool active =
      (first ? systemOpenPorts.isShenQiActive(first->sort) : systemOpenPorts.isJiHuoShenQi(id)) ||
      systemOpenPorts.checkOpenOldShenQi(id);
  return active ? "" : first ? first->name : second->name;
}

/// "" when the player has reached everything.
std::string missing(const SystemOpenLevelRow& system) {
  const std::string_view name = system.systemName, shenQi = missingShenQi(system.shenqi_id);
  if (!shenQi.empty()) return fmt::format("开启{}系统需要激活神器【{}】", name, shenQi);
  if (system.openDays > getFewDaysAfterOpenSever())
    return fmt::format("{}系统开服第{}天开启!", name, system.openDays);
  if (system.round > systemOpenPorts.getRound())
    return fmt::format("{}系统需要通关第{}关!", name, system.round);
  if (system.openGrade > myRole.grade) return fmt::format("{}系统{}转开启!", name, system.openGrade);
  if (system.openLevel > myRole.level) return fmt::format("{}系统{}级开启!", name, system.openLevel);
  return "";
}

std::string missing(std::string_view key) {
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel2[key];
  return row ? missing(*row) : "";
}

}  // namespace

bool checkSystemOpen(std::string_view key, bool showTip) {
  const std::string reason = missing(key);
  if (showTip && !reason.empty()) ui::showTip(reason);
  return reason.empty();
}

bool isOpenSystem(int systemId, std::string_view name, bool silent) {
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel[systemId];
  if (!row) return true;
  const SystemOpenLevelRow system{.systemName = name,
                                  .openLevel = row->openLevel,
                                  .openGrade = row->openGrade,
                                  .shenqi_id = row->shenqi_id};
  const std::string reason = missing(system);
  if (!silent && !reason.empty()) ui::showTip(reason);
  return reason.empty();
}

int getChatLimitLevelByChannel(int channel) {
  const char* keys[] = {"", "chat_level_world", "chat_level_world",  "",
                        "", "chat_level_near",  "chat_level_private"};
  if (channel < 0 || channel >= static_cast<int>(std::size(keys))) return 0;
  const ChatConfigRow* row = gameconfig::chat_config[keys[channel]];
  return row ? wholeNumber(row->value) : 0;
}

}  // namespace GameUtil

Ref<> ui::createSystemOpenLayer(Node& page, std::string_view key, Size size, Vec2 place) {
  const std::string reason = GameUtil::missing(key);
  if (reason.empty()) return {};
  return newBlockLayer(page, reason, size == Size{} ? page.getContentSize() : size, place);
}
