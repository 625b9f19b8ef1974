#include "gamecore/manager/update/hot_update.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/store.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/http_file_loader.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/manager/update/installer_download.h"
#include "gamecore/manager/update/patch_download.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace {

const MessageDispatcher& nativeCalls() { return MessageDispatcher::getInstance(); }

std::string withSlash(std::string address) {
  if (!address.ends_with('/')) address += '/';
  return address;
}

/// Patches have led to a build that the server doesn't know, as those of a stranger's network do: there would
/// never be another. A server that doesn't know the installed build either says nothing about that.
bool isBeyond(const std::array<int, 4>& newest) {
  const auto installed = parseVersion(clientSettings().builtVersion),
             reached = parseVersion(clientSettings().currentVersion);
  return installed <= newest && newest < reached;
}

}  // namespace

HotUpdate::HotUpdate(UpdateDevice device, std::function<void(const std::optional<HeadTab>&)> enterGame)
    : device_(std::move(device)), enterGame_(std::move(enterGame)) {
  searchDownloadDir();
  reloadClientSettings();
}

HotUpdate::~HotUpdate() { HttpFileLoader::exit(); }

void HotUpdate::start() {
  countStart(false);
  if (!needCheckUpdate()) return enterGame();
  HttpFileLoader::init();
  initUrl();
  getVersion();
}

bool HotUpdate::needCheckUpdate() const {
  if (GameGlobal.isWindows) return false;
  if (engine::deviceStore().text("nodevice") == "nodevice" || !device_.UUID) return true;
  const std::string& id = device_.UUID->empty() ? device_.uniqueId : *device_.UUID;
  return std::ranges::count(clientSettings().developerDevices, id) == 0;
}

void HotUpdate::initUrl() {
  channel_ = nativeCalls().callBackForScript(NativeQuery::channel);
  const std::string developers = developerServer();
  serverUrl_ = withSlash(developers.empty() ? nativeCalls().callBackForScript(NativeQuery::updateServer)
                                            : developers + channel_);
  if (!device_.channel.empty() && device_.channel != "default") ChannelNumber = device_.channel;

  versionFileUrl_ =
      fmt::format("{}version.php?platform={}&device={}&uuid={}&version={}", parentAddress(serverUrl_),
                  urlEncode(channel_), GameGlobal.iosPlat ? "ios" : "android", urlEncode(device_.uniqueId),
                  urlEncode(clientSettings().currentVersion));
  if (GameGlobal.iosPlat) versionFileUrl_ += fmt::format("&iosAudit={:d}", device_.iosAudit);
  versionFileUrl_ += "&updateVer=1.0";
}

void HotUpdate::getVersion() {
  HttpFileLoader::getLength(versionFileUrl_, [this](int code, auto, const std::string& headers) {
    if (code == 0) {
      retries_ = 0;
      headTab_ = StringUtil::parseHttpHeads(headers);
      return onGetVersion();
    }
    if (code != 1 && ++retries_ < 5) {
      retry_ = TimerManager::after(0.2, [this] { getVersion(); });
      return;
    }
    retries_ = 0;
    screen.updateTips(code == 1 ? "未发现服务端的版本文件" : "网络异常");
    screen.offer("点击重试", [this] { getVersion(); });
  });
}

void HotUpdate::onGetVersion() {
  const auto answer = readVersionRecord(*headTab_);
  if (const auto* refusal = std::get_if<VersionRefusal>(&answer)) {
    screen.updateTips(refusal->text, refusal->prompt);
    if (refusal->again) screen.offer(refusal->prompt, [this] { getVersion(); });
    return;
  }
  const auto& record = std::get<VersionRecord>(answer);
  if (record.installer) return offerInstaller();
  if (isBeyond(record.version)) {
    removePatches();
    reloadClientSettings();
    initUrl();
    if (!isBeyond(record.version)) return getVersion();  // else the folder can't be removed
  }
  if (!record.commonPatch && !record.platformPatch) return enterGame();
  if (nativeCalls().device.isWifiConnected()) return applyPatches(record);
  screen.updateTips({});
  screen.question = UpdateScreen::Question{sizeText(record.size), [this, record] { applyPatches(record); }};
}

void HotUpdate::applyPatches(const VersionRecord& record) {
  const std::string& given = headField(*headTab_, "cs_update_url");
  const std::string base = withSlash(given.empty() ? parentAddress(serverUrl_) : given);
  patches_ = std::make_unique<PatchDownload>(
      screen, PatchDownload::Source{base, parentAddress(base), channel_}, record, [this] {
        screen.updateTips("恭喜，资源更新已完成！", "");
        enterGame();
      });
  patches_->start();
}

void HotUpdate::offerInstaller() {
  screen.updateTips("主程序升级，请安装新版本", "");
  if (GameGlobal.iosPlat) return;
  if (!GameGlobal.isAndroid) return screen.offer("点击强行进入", [this] { enterGame(); });

  const auto given = [this](std::string_view field, const std::string& otherwise) {
    const std::string& address = headField(*headTab_, field);
    return address.empty() ? serverUrl_ + otherwise : address;
  };
  const std::string developers = developerServer();
  const std::string file = nativeCalls().isDebug() ? "debug_arpg.apk" : "release_arpg.apk";
  installer_ = std::make_unique<InstallerDownload>(
      screen,
      InstallerDownload::Source{
          .installer = given("cs_apk_down_url", "android/apk/" + file),
          .webPage = given("cs_apk_html_url", "android/newestapk.html"),
          .digest = (developers.empty() ? serverUrl_ : developers + channel_) + "/android/apk/apkmd5.php",
          .device = device_.uniqueId,
      });
  screen.offer("点击开始下载", [this] { installer_->start(); });
}

void HotUpdate::enterGame() {
  countStart(true);
  reloadClientSettings();
  // Copies, since the callback that enters the game may destroy this update.
  const auto enter = enterGame_;
  const auto headTab = headTab_;
  enter(headTab);
}
