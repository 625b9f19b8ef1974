#include "gamecore/manager/data_global.h"

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"

void enterLogin(std::int64_t roleId, int category, int sex) {
  if (roleId != DataGlobal.myId) {
    static_cast<LoginState&>(DataGlobal) = {};
    GameGlobal.targetPoint.reset();
    GameGlobal.targetPath.clear();
    GameGlobal.targetPathLen = 0;
    renewStores();
  }
  DataGlobal.myId = roleId;
  DataGlobal.myCategory = category;
  DataGlobal.mySex = sex;
}

void selectPlatform(std::string_view identifier) {
  DataGlobal.manulSelectPlatform = identifier;
  if (GameGlobal.isWindows && !identifier.empty()) DataGlobal.sdkChannelTag = identifier;
}
