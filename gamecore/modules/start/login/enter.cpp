#include "gamecore/modules/start/login/enter.h"

#include "engine/sheet.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/manager/controller_manager.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/packages/package_list.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/notice_util.h"
#include "gamecore/util/strings.h"

namespace Enter {

void enterGame(const std::optional<HeadTab>& headTab) {
  ProtoManager::init();
  NetManager::init();
  ControllerManager::init();
  GameMusicManager::init();
  AnimationManager::init();
  WordFilterManager::init();
  GameGlobal.cs_close_notice = headTab ? wholeNumber(headField(*headTab, "cs_close_notice")) : 0;
  if (headTab) GameGlobal.cs_ios_auddt = wholeNumber(headField(*headTab, "cs_ios_auddt")) == 1;

  // Dialogs and tips are drawn from these, and may come up at any time.
  static std::vector<engine::SheetHold> held;
  if (held.empty())
    for (const char* sheet : {"allPlist/common.plist", "allPlist/stretch.plist"})
      held.push_back(engine::loadSheet(sheet));

  // Before anything can play a sound or show a sprite that is not on the device yet.
  buildSegCache();
  LoginController::init();
  LayerManager::createLayers();
  NoticeUtil::init();
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
}

}  // namespace Enter
