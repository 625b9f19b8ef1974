/*
 * Spreads the loading over frames: load runs once in each and works through tables, features and
 * pictures, then calls finish. What is done is kept in the file-wide work, while next_ and
 * toldRoad_ belong to one view. Once the features have started, load calls
 * LoginController::setGameInfo, which can come back through additional with pictures for the
 * chosen role. finish enables the message handlers and calls startGame.
 */
#include "gamecore/modules/start/login/loading_view.h"

#include <random>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/tips.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/feature_list.h"
#include "gamecore/modules/start/backdrop.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/chance.h"

namespace {

// Tables or feature steps in one frame. The 13 tables below take two frames, seven in the first
// and six in the second.
constexpr std::size_t kEachFrame = 7;
constexpr int kNearby = 25;  // cells
constexpr int kCap = 95;     // the last percents wait for the world
constexpr float kStrip = 940;

// What the world reads at once.
constexpr std::string_view kTables[] = {"elementpos",  "guideVO",   "npcBaseVo", "buffVO",  "levelAttr",
                                        "mapClientVO", "errorCode", "titleVO",   "skillVO", "itemVO",
                                        "mission",     "levelVO",   "monsterVO"};

// In percent, about 0.51. A picture moves the bar by one step, a frame of tables or features by
// eight, about 4.1.
constexpr double kStep = 100.0 / 195;

/// The main screen is there for as long as the client runs, and so are its pictures.
std::vector<std::function<void()>> mainScreenSheets() {
  std::vector<std::function<void()>> sheets;
  for (const char* name :
       {"expression", "stretch", "common", "zhanbao", "mainui", "chat", "hurts", "guideAni"})
    sheets.push_back([name] {
      // One list shared by all the closures made here. It is static so that the sheets outlive the
      // loading screen.
      static std::vector<engine::SheetHold> held;
      held.push_back(engine::loadSheet(fmt::format("allPlist/{}.plist", name)));
    });
  return sheets;
}

/// The work goes on where it was when another loading screen takes over.
struct Work {
  std::size_t table = 0;
  FeatureStart features;
  bool started = false, loaded = false;
  double progress = 0;
  std::vector<std::function<void()>> pictures = mainScreenSheets();
};
Work work;

// Goes on at work.table and stops after seven names or at the end of the list. content() is called
// just to have the table read now; a name that no table bears is passed over.
void loadTables() {
  for (const std::size_t end = std::min(work.table + kEachFrame, std::size(kTables)); work.table < end;
       ++work.table)
    for (const gameconfig::TableFile* table : gameconfig::allTables())
      if (table->name() == kTables[work.table]) table->content();
}

void addSheet(const AnimationManager::SheetPage& page) {
  // The page is captured by value, because the closure runs in a later frame, when the caller's
  // page is gone.
  work.pictures.push_back([page] { AnimationManager::manualRegister(page); });
}

Text randomTip() {
  static std::minstd_rand chance{freshSeed()};
  const std::size_t count = gameconfig::tips.size();
  // The empty table is handled first, since the remainder of a division by zero is undefined.
  return count == 0 ? Text() : Text((gameconfig::tips.begin() + chance() % count)->s_tips);
}

ui::Form loadingForm(Node& parent) { return {parent, "LoadingView"}; }

}  // namespace

LoadingView::LoadingView() : BaseLayer(ui::Touches::swallowed, {1280, 720}) {
  coverDisplay(loadingForm(*this).add("background", ui::newSpr("platform/loading.jpg")));
  // Without these parts bar_ stays empty, and update_progress returns at once while the loading
  // itself goes on.
  if (!GameGlobal.cs_ios_auddt) addProgress();
  leaveOnBackKey(*this);
  listen(EventType::STOP_GAME, [this] { stopTimer(loader_); });
}

void LoadingView::addProgress() {
  const auto text = [this](const Text& words, const char* key, float anchor) {
    return loadingForm(*this).add(
        key, ui::newLabel(words, {.size = 20, .color = ui::color::white2, .stroke = true}),
        anchored(anchor, 0.5f));
  };
  const auto tip = text("资源加载中，请稍后...", "tip", 0.5f);
  const auto nextTip = [tip] { tip->setString(randomTip().string()); };
  after(0, nextTip);
  every(5, nextTip);
  text("正在加载资源", "caption", 1);
  percent_ = text("0%", "percent", 0);

  const auto ground = loadingForm(*this).add("bar", ui::newSpr("other/loginProBj.png"));
  bar_ = ui::addChildEx(*ground, ui::newProgress("other/loginProImg.png"), {0.5f, 0.5f});
  const auto overlay = loadingForm(*this).add("bar", ui::newSpr("other/loginProBj2.png"));
  // Starts with no width, so nothing of the effect inside shows until update_progress widens it.
  strip_ = ui::addChild(*overlay, make<engine::ClipNode>(Size{0, 200}), at(loadingForm(*this)["strip"]));
  AnimationManager::showEffect("jindutiao", "jindutiao", *strip_, {kStrip / 2, 100});
  light_ = AnimationManager::showEffect("guangdian", "guangdian", *overlay, loadingForm(*this)["light"]);
}

// A new view begins with the first picture again, but finds tables and features done in work. When
// the world was entered before, there is nothing to load and the game starts directly.
void LoadingView::onEnter() {
  BaseLayer::onEnter();
  GameMusicManager::playLoginMusic();
  next_ = 0;
  if (NetManager::ports.worldEntered)
    LoginController::startGame();
  else
    loader_ = everyFrame([this](float) { load(); });
}

void LoadingView::onExit() {
  GameMusicManager::justStopMusic();
  BaseLayer::onExit();
}

void LoadingView::load() {
  NetManager::requestHeartBeat();
  if (work.table < std::size(kTables)) {
    loadTables();
    return update_progress(work.progress += kStep * (kEachFrame + 1), kCap);
  }
  if (!work.started) {
    work.started = work.features.step(kEachFrame);
    return update_progress(work.progress += kStep * (kEachFrame + 1), kCap);
  }
  // Once for each view, and before the pictures are counted: a reply that was waiting adds its
  // pictures through additional, and they are loaded in this same run. The size is read anew in
  // every frame, so later additions count too.
  if (!std::exchange(toldRoad_, true)) LoginController::setGameInfo();
  if (next_ < work.pictures.size()) {
    work.pictures[next_++]();
    return update_progress(work.progress += kStep, kCap);
  }
  finish();
}

// Handlers are enabled before the game starts, so that what the server says about the world
// reaches the features. The last percents are only for show: 96 comes after 0.2 seconds, 100 after
// one second.
void LoadingView::finish() {
  stopTimer(loader_);
  work.loaded = true;
  ProtoManager::enableHandler();
  LoginController::startGame();
  if (!loginRoad.roleKnown) loginNotice("服务器错误");
  for (int percent = kCap + 1; percent <= 100; ++percent)
    after(0.2f * static_cast<float>(percent - kCap), [this, percent] { update_progress(percent, 100); });
}

void LoadingView::additional(const p_role& role) {
  // The loader has stopped by then, and nothing would run what is added.
  if (work.loaded) return;
  for (const auto& page :
       AnimationManager::preload_something(role.base.sex, role.attr.category, role.attr.skin))
    addSheet(page);
  const MapCell place = {role.pos.pos.tx, role.pos.pos.ty};
  for (const ElementposRow* npc : gameconfig::elementmapnpc[role.pos.map_id]) {
    const NpcBaseVoRow* row = gameconfig::npcBaseVo[npc->id];
    // People 24 cells away are still loaded, those at 25 are not.
    if (!row || row->skin == "huomiao" || getGridDistance(place, {npc->tx, npc->ty}) >= kNearby) continue;
    const std::string skin(row->skin), sheet = "scene/npc/" + skin + "0";
    // The skin "abc" gives scene/npc/abc0, whose texture is looked up in segCache; one that is
    // listed there is left out.
    if (!DataGlobal.segCache.contains(sheet + ".pvr.ccz"))
      addSheet({AnimationManager::TYPE_NPC, skin, sheet + ".plist"});
  }
}

void LoadingView::update_progress(double percent, int cap) {
  if (!bar_) return;
  const float share = static_cast<float>(std::min(percent, 100.0)) / 100;
  bar_->setPercentage(share * 100);
  strip_->setContentSize({kStrip * share, 200});
  light_->setPositionX(loadingForm(*this)["light"].x + share * bar_->getContentSize().width);
  percent_->setString(fmt::format("{}%", std::min(static_cast<int>(percent), cap)));
}
