/*
 * Switches the login state to a role, clearing what the one before left behind, and records a
 * channel chosen by hand.
 */
#include "gamecore/manager/data_global.h"

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/panel_manager.h"

void enterLogin(std::int64_t roleId, int category, int sex) {
  // The first role finds the stores fresh, with whatever the features have put there at their start.
  const bool another = roleId != DataGlobal.myId && DataGlobal.myId != LoginState().myId;
  if (another) {
    PanelManager::closeAll();
    // Resets the LoginState part alone. The role's id lies in it, so it is written afterwards.
    static_cast<LoginState&>(DataGlobal) = {};
    DataGlobal.enterAgain = true;
    GameGlobal.targetPoint.reset();
    GameGlobal.targetPath.clear();
    GameGlobal.targetPathLen = 0;
  }
  DataGlobal.myId = roleId;
  DataGlobal.myCategory = category;
  DataGlobal.mySex = sex;
  // Comes last, so that stores which fill themselves and watchers that are told already find the
  // new role's id, class and sex.
  if (another) renewStores();
}

void selectPlatform(std::string_view identifier) {
  DataGlobal.manualSelectPlatform = identifier;
  // An empty choice leaves the tag as it is.
  if (GameGlobal.isWindows && !identifier.empty()) DataGlobal.sdkChannelTag = identifier;
}
