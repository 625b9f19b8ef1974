/*
 * Keeps small texts under keys in one of two stores, which isUserFileToolsEnable() picks at each
 * read and write. The role functions put the role's id before the key and then use the device
 * functions, so roles on one device do not share values. While role_id is 0, writes are dropped
 * and reads give "".
 */
#include "gamecore/common/device_memory.h"

#include "engine/store.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/stores/my_role.h"

namespace GameUtil {

// --- For this device ---

std::string getDeviceText(std::string_view key) {
  return isUserFileToolsEnable() ? UserFileTools::getValueByKey(key) : engine::deviceStore().text(key);
}

void setDeviceText(std::string_view key, std::string_view text) {
  isUserFileToolsEnable() ? UserFileTools::setValueByKey(key, text)
                          : engine::deviceStore().setText(key, text);
}

bool isUserFileToolsEnable() {
  // Both platform and version must fit; other platforms use the engine's store.
  return (GameGlobal.isAndroid || GameGlobal.isWindows) && largeThenVersion_0_2_8();
}

// --- For the role that plays ---

namespace {

std::string roleKey(std::string_view key) {
  // The cast prints the id as a whole number: role 42 gives "42autoRunMainMiss".
  return fmt::format("{}{}", static_cast<std::int64_t>(myRole.role_id), key);
}

std::string bubbleKey(int key) { return fmt::format("qiPaoTips{}", key); }

constexpr std::string_view autoRun = "autoRunMainMiss";

}  // namespace

std::string getRoleText(std::string_view key) { return myRole.role_id ? getDeviceText(roleKey(key)) : ""; }
void setRoleText(std::string_view key, std::string_view text) {
  if (myRole.role_id) setDeviceText(roleKey(key), text);
}

// The date is stored instead of a flag, so the entry lapses by itself when today() changes.
void setQiPaoByKeys(int key) { setRoleText(bubbleKey(key), DateUtil::today()); }
bool getQiPaoByKeys(int key) { return getRoleText(bubbleKey(key)) == DateUtil::today(); }

void setAutoRunMainMission(bool on) { setRoleText(autoRun, on ? "true" : "false"); }
bool getAutoRunMainMission() { return getRoleText(autoRun) == "true"; }

}  // namespace GameUtil
