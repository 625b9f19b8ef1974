// What only new characters meet: the welcome, a stretch that the server plays for them, and a trial hero.
#include "engine/canvas.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/missions/mission/guide/newcomer_panels.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/proto/hero2_notice.h"
#include "gamecore/proto/newcomer_skip.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

/// Takes every touch while the server plays.
struct NewcomerLock : ui::BaseLayer {
  NewcomerLock() : BaseLayer(ui::Touches::swallowed, engine::canvas::size()) {}
  // Claims the touch and answers it with a tip, so that nothing below the layer reacts to it.
  bool onTouchBegan(const Touch&) override {
    ui::showTip("当前正在挂机，无法操作");
    return true;
  }
};

// Ties three separate matters to the server's pushes and the login. GAME_ENTER may open the
// welcome, m_newcomer_skip_toc locks and unlocks the screen, and m_hero2_notice_toc begins or ends
// a trial hero. The members hold what is on screen, so that a repeated event does not stack a
// second panel and renewed stores can clear both.
class NewcomerFeature : public Feature {
 public:
  void init() override {
    listen(EventType::GAME_ENTER, [this] { welcome(); });
    listen(EventType::GAME_NET_DISCONNECT, [this] { unlock(); });
    hold(storesRenewed().listen([this] {
      unlock();
      ui::removeSelf(welcome_);
    }));
    on<m_newcomer_skip_toc>([this](const m_newcomer_skip_toc& push) {
      // Status 0 locks, 1 unlocks with a tip, and other values change nothing.
      if (push.status == 0) return lock();
      if (push.status != 1) return;
      unlock();
      ui::showTip("自动挂机结束", {.color = ui::color::green});
    });
    on<m_hero2_notice_toc>([this](const m_hero2_notice_toc& notice) {
      if (notice.type == 0) endTrial();
      // The category chooses among three effects and is part of a picture's name, so it is kept
      // within 1 to 3: 0 becomes 1, and 7 becomes 3.
      if (notice.type == 1) beginTrial(notice.sex, std::clamp<int>(notice.category, 1, 3));
    });
  }

 private:
  /// On the top layer, holding its sheet. Empty when the sheet can't be loaded.
  template <class Panel, class... Args>
  static Ref<> cover(std::string_view sheetName, Args... args) {
    // The sheet must be loaded before the panel is made, whose constructor already names its
    // pictures. The panel then keeps the hold, so the sheet stays as long as the panel does.
    SheetHold sheet = ui::addPlist(sheetName);
    if (!sheet) return {};
    const auto panel = ui::addChild(*LayerManager::topLayer, make<Panel>(std::move(args)...));
    panel->keep(std::move(sheet));
    return panel;
  }

  void welcome() {
    constexpr int welcomeState = 3;
    if (myRole.level != 1 || GameGlobal.map.mapId != MapId::village || welcome_) return;
    welcome_ = cover<WelcomePanel>("allPlist/welcome.plist");
    // The main screen changes its state only if the panel really came up; without the sheet it
    // stays as it was.
    if (welcome_) Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, welcomeState);
  }

  // --- The server plays ---

  void lock() {
    constexpr double longestLock = 180;  // seconds, in case the end is never announced
    DataGlobal.newerLock = true;
    Dispatcher::dispatchEvent(EventType::REMOVE_MISSION_GUIDE);
    // A repeated push keeps the layer that is already there, but the 180 seconds below start anew.
    if (!lock_) lock_ = PanelManager::pushView(make<NewcomerLock>());
    lockTimeout_ = TimerManager::after(longestLock, [this] { unlock(); });
  }

  // Reached from the end push, a lost connection, renewed stores and the timeout, so it must also
  // do when nothing is locked.
  void unlock() {
    DataGlobal.newerLock = false;
    PanelManager::popView(lock_);
    lockTimeout_.end();
  }

  // --- The trial hero ---

  void beginTrial(int sex, int category) {
    constexpr int heroOpened = 3;
    // Runs when the bar of the opening panel is full. It holds copies of its arguments because the
    // popup may wait long after this method has returned.
    const std::function<void()> present = [sex, category] {
      SheetHold sheet = ui::addPlist("allPlist/shenqi.plist");
      if (sheet) PanelManager::pushView(make<HeroActivityView>(sex, category))->keep(std::move(sheet));
    };
    ui::showWhenFree("trial hero", [present] {
      return cover<SystemOpenEffPanel>("allPlist/systemOpenEff.plist", heroOpened, present);
    });
  }

  /// Heroes that the player has opened for good stay.
  void endTrial() {
    // The skills are cleared inside the test, while the entry still exists to give its hero_seq.
    // The count of erased heroes decides on the popup, so a notice without a trial hero in the
    // list shows nothing.
    const auto left = std::erase_if(HeroList::getInstance().hero_list, [](const auto& entry) {
      const p_hero_base& hero = entry.second.base;
      if (hero.is_faker) SkillModel::getInstance().clearSkillList(hero.hero_seq);
      return hero.is_faker;
    });
    if (left > 0) ui::showWhenFree("trial hero", showTrialEndPopup);
  }

  Ref<> welcome_;
  Ref<StackView> lock_;
  Subscription lockTimeout_;
};

const FeatureOf<NewcomerFeature> newcomerFeature{"mission"};

}  // namespace
