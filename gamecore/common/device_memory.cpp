#include "gamecore/common/device_memory.h"

#include "gamecore/manager/date_util.h"
#include "gamecore/manager/helper.h"
#include "gamecore/stores/my_role.h"

namespace GameUtil {
namespace {

std::string keyOf(int bubble) {
  return fmt::format("{}qiPaoTips{}", static_cast<std::int64_t>(myRole.role_id), bubble);
}

std::string today() {
  const DateUtil::Date now = DateUtil::getDate();
  return fmt::format("{:04}{:02}{:02}", now.year, now.month, now.day);
}

}  // namespace

void setQiPaoByKeys(int key) {
  if (myRole.role_id != 0) UserFileTools::setValueByKey(keyOf(key), today());
}

bool getQiPaoByKeys(int key) {
  return myRole.role_id != 0 && UserFileTools::getValueByKey(keyOf(key)) == today();
}

}  // namespace GameUtil
