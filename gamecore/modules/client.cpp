/*
 * Starts the client, drives it by frames and shuts it down. start() prepares canvas, log, layers
 * and shared services, then hands over to a chain of callbacks: the login movie gets showUpdate,
 * and the update view gets enterGame. From then on the caller supplies the time; update() runs
 * network, timers and stage in that order, and draw() paints the result.
 */
#include "gamecore/modules/client.h"

#include "engine/art/descriptions.h"
#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/files.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/store.h"
#include "gamecore/common/start.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/device_ports.h"
#include "gamecore/modules/start/login/connection_dialogs.h"
#include "gamecore/modules/start/login/enter.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_movie.h"
#include "gamecore/modules/start/update/select_res.h"
#include "gamecore/modules/start/update/update_view2.h"
#include "gamecore/platform/device.h"
#include "gamecore/scene/answer_sign.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/clock.h"
#include "gamecore/util/heap.h"
#include "native/native.h"

namespace client {
namespace {

double passed = 0;  // seconds of all frames

// Fractions are cut off: 1.2345 seconds give 1234. As the timer source it moves only when update()
// adds a frame.
std::int64_t passedMilliseconds() { return static_cast<std::int64_t>(passed * 1000); }

// Kept from start() until enterGame runs at the end of the update, when the options are no longer
// at hand.
bool chooseResources = false;

void enterGame(const std::optional<HeadTab>& headTab) {
  if (headTab) engine::art::readDescriptions();  // a patch may have brought new ones
  Enter::enterGame(headTab);
  if (!chooseResources) return;
  // For developers the login window gives way to the choice of resources.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
  LayerManager::addFullScreen(engine::make<SelectRes>());
}

void showUpdate() {
  const UpdateDevice facts{.UUID = deviceId(),
                           .uniqueId = deviceId(),
                           .channel = device().getChannel(),
                           .iosAudit = GameGlobal.iosAudit};
  LayerManager::addFullScreen(engine::make<UpdateView2>(facts, enterGame));
}

}  // namespace

void start(const Options& options) {
  prepareHeap();
  // Set ahead of the log and the device store, so that later steps already find the chosen folder.
  if (!options.home.empty()) engine::files::setWritableFolder(options.home);
  if (options.handDriven) setTimerSource(passedMilliseconds);
  engine::canvas::open({.size = options.size, .onScreen = options.onScreen, .title = "江湖"});
  // The size is published before the layers and the first screens are made.
  GameGlobal.winWidth = static_cast<int>(options.size.width);
  GameGlobal.winHeight = static_cast<int>(options.size.height);
  captureBuild();
  Log::init(GameGlobal.isDebug, engine::deviceStore().text("forceopenterminal"),
            engine::deviceStore().text("ccterminalIp", "127.0.0.1"));
  installErrorHandler();
  LayerManager::createLayers();
  ui::start();
  startCommon();
  startAnswerSign();
  installConnectionDialogs();
  connectDevice();
  chooseResources = options.chooseResources;
  // Needs createLayers() to have run, since fullLayer receives the movie.
  LayerManager::fullLayer->addChild(engine::make<LoginMovie>(showUpdate))->start();
}

void frame(double seconds) {
  // The cap keeps a pause from being caught up: after 3 seconds away the game advances by 0.25.
  // Callers of update() itself get no cap.
  update(std::min(seconds, 0.25));
  draw();
}

void update(double seconds) {
  // Time moves first, so with hand-driven time the network and timers below already see this
  // frame's moment.
  passed += seconds;
  Log::guard("network", pollNative);
  TimerManager::update(seconds);
  engine::Stage::update(static_cast<float>(seconds));
}

void draw() { Log::guard("drawing", engine::Stage::draw); }

void save(const std::filesystem::path& picture) { engine::canvas::save(picture); }

void stop() {
  engine::background::stop();
  // The stage is emptied while the canvas is still open, so its nodes do not outlive what they
  // were drawn on.
  engine::Stage::clear();
  engine::sound::close();
  engine::canvas::close();
}

}  // namespace client
