// The windows and the reward of the resource packages. SegLoadModule does the downloading.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/services/setting/packages/package_reward_model.h"
#include "gamecore/modules/services/setting/packages/resource_down_again_view.h"
#include "gamecore/modules/services/setting/packages/update_panel.h"
#include "gamecore/modules/services/setting/packages/ziyuanjiazai_view.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/proto/role2.h"

namespace {

void refreshPackageIcon() { Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 1}); }

// Serves the query on entering the game and the claims of rewards alike, told apart by
// reply.index. A refusal shows its reason and leaves the stored list as it was.
void packageRewardAnswered(const m_role2_packageloaded_toc& reply) {
  if (!reply.succ) return ui::showTip(reply.reason);
  // The list has to be in place before the event goes out, because ZiyuanjiazaiView answers the
  // event by redrawing its rows from it.
  PackageRewardModel::getInstance().loadedpackage = reply.loadedpackage;
  Dispatcher::dispatchEvent(EventType::UPDATE_PACKAGE_LOADED);
  // The query has index 0 and must not disturb an open window; a successful claim, also one for a
  // single package, closes the update panel.
  if (reply.index != PackageRewardModel::query)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SETTING_UPDATE_PANEL, {.tag = OpenClose::close});
  // Whether the icon shows and glows depends on the list, so the refresh comes after the change.
  refreshPackageIcon();
}

/// No window has the reward page yet; this shows it on its own.
Own<StackView> newRewardPageWindow(const std::any&) {
  // The page is 765 wide, so an x of 20 leaves 20 on the right of the 805 as well.
  auto window = make<ui::BasePanel>(
      ui::PanelOptions{.style = ui::PanelStyle::medium, .size = {805, 600}, .title = "资源加载"});
  ui::addChild(*window, make<ZiyuanjiazaiView>(), at(20, 16));
  return window;
}

struct PackageController : Feature {
  void init() override {
    on<m_role2_packageloaded_toc>(packageRewardAnswered);
    // Until the answer arrives, loadedpackage is empty and reads as a reward still to be fetched.
    onGameEnter([] { getPackageRewardOrQuery(PackageRewardModel::query); }, 0);

    hold(MainIcons::add(
        "update", {.openFunc = [] { return PackageRewardModel::getInstance().checkPackageIcon(); },
                   .lightonFunc = [] { return PackageRewardModel::getInstance().lightPackageIcon(); }}));

    window<UpdatePanel>(EventType::OPEN_CLOSE_SETTING_UPDATE_PANEL,
                        {.sheets = {"allPlist/updatepanel.plist"}});
    window<ResourceDownAgainView>(EventType::DOWNING_RESOURCE_AGAIN);
    if (Dormant::awake) PanelManager::addNamedView("ZiyuanjiazaiView", newRewardPageWindow);
  }
};
const FeatureOf<PackageController> packageFeature{"setting"};

}  // namespace
