// Connects the settings with the server that stores them.
#include "gamecore/common/feature.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/services/setting/window/setting_panel.h"
#include "gamecore/proto/complaints_info.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/ui/notices.h"

namespace {

/// Not the player's choice: the server says by it whether the settings offer a way back to the login.
constexpr int returnLoginId = 81;

struct SettingController : Feature {
  void init() override {
    corePorts.getSetting = [](std::string_view key) { return model().getSetting(key); };
    scenePorts.isSettingStored = [](std::string_view key) { return model().hasSetting(key); };

    window<SettingPanel>(
        EventType::OPEN_CLOSE_SETTING_PANEL,
        {.sheets = {"allPlist/setting.plist"}, .onClosed = [](auto&) { requestSyncSetting(); }});
    on<m_complaints_info_toc>(
        [](auto&) { ui::showTip(HtmlUtil::font("发送成功，感谢您的支持！", "#0edb34", 18)); });

    on<m_system_config_toc>(takeStored);
    on<m_system_config_change_toc>(changeAnswered);
    listen(EventType::REQUEST_CHANGE_SETTING,
           [](const SettingChange& change) { model().updateSetting(change.key, change.value); });
    listen(EventType::REQUEST_SYNC_SETTING, requestSyncSetting);
    // A phone may end the client in the background, without a word.
    listen(EventType::ANDROID_ON_PAUSE, requestSyncSetting);
    // Edits that a cut line has swallowed go out again after the reconnection.
    listen(EventType::GAME_NET_DISCONNECT, [] { model().requestsLost(); });
    onGameEnter(requestSyncSetting);
  }

  static SettingModel& model() { return SettingModel::getInstance(); }

  static void takeStored(const m_system_config_toc& stored) {
    for (const p_sys_config& setting : stored.sys_config) {
      if (setting.id == returnLoginId)
        GameGlobal.hasRebootBtn = setting.value != 0;
      else
        model().initSetting(setting.id, setting.value);
    }
    Dispatcher::dispatchEvent(EventType::SCENE_ISSHOW_INIT);
  }

  static void requestSyncSetting() {
    const m_system_config_change_tos request{.change_list = model().syncSetting()};
    if (!request.change_list.empty() && !ProtoManager::send(request)) model().requestsLost();
  }

  static void changeAnswered(const m_system_config_change_toc& reply) {
    model().requestAnswered(reply.succ);
    if (!reply.succ) ui::showTip(reply.reason.empty() ? "设置保存失败" : reply.reason);
  }
};
const FeatureOf<SettingController> settingFeature{"setting"};

}  // namespace
