#include "gamecore/modules/client.h"

#include "engine/canvas.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/login/enter.h"
#include "gamecore/modules/update/update_view2.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/layout.h"
#include "gamecore/util/clock.h"
#include "native/native.h"

namespace client {
namespace {

double passed = 0;  // seconds of all frames

std::int64_t passedMilliseconds() { return static_cast<std::int64_t>(passed * 1000); }

}  // namespace

void start(const Options& options) {
  if (!options.home.empty()) engine::files::setWritableFolder(options.home);
  if (options.handDriven) setTimerSource(passedMilliseconds);
  engine::canvas::open({.size = options.size, .onScreen = options.onScreen, .title = "江湖"});
  GameGlobal.winWidth = static_cast<int>(options.size.width);
  GameGlobal.winHeight = static_cast<int>(options.size.height);
  captureBuild();
  installErrorHandler();
  LayerManager::createLayers();
  LayerManager::fullLayer->addChild(
      engine::make<UpdateView2>(UpdateDevice{.UUID = deviceId(), .uniqueId = deviceId()}, Enter::enterGame));
  if (GameGlobal.isDebug) engine::Stage::root().every(1, Layout::reloadChanged);
}

void frame(double seconds) {
  passed += seconds;
  Log::guard("network", pollNative);
  TimerManager::update(seconds);
  engine::Stage::update(static_cast<float>(seconds));
  engine::Stage::draw();
}

void save(const std::filesystem::path& picture) { engine::canvas::save(picture); }

void stop() {
  engine::Stage::clear();
  engine::canvas::close();
}

}  // namespace client
