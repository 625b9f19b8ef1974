/*
 * Composes the requests that bring a player into the world: login by account name, login by a
 * scanned code, and the creation of a character. Their fields are gathered from the channel's SDK,
 * the device and the global settings, and they go out through askToLetIn(). A scanned code is kept
 * in qrCodeParam, and its presence decides which login is repeated after a lost connection. Both
 * ways of logging in again first pass mayLogInAgain().
 */
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/platform/device.h"
#include "gamecore/proto/qr_code.h"

namespace {

// Set by a scan and emptied by a refusal. sendQRCodeAuthRequest() reads it unchecked, so its
// callers make sure that it is filled.
std::optional<QrCodeParam> qrCodeParam;

int chosenServerId() {
  if (commonConfig.serverId == 0) Log::warn("login", "服务器id为空");
  return commonConfig.serverId;
}

ChannelAccount channelAccount() {
  // Without an SDK the account keeps its default values, except that on iOS the token is emptied.
  if (const ChannelSdk* sdk = Sdk::getCurSdk()) return sdk->account();
  ChannelAccount account;
  if (GameGlobal.iosPlat) account.token.clear();
  return account;
}

// Desktops play on the accounts of the phones. These two stores write theirs with lengths of their own.
std::string loginPlatform(const std::string& account) {
  // A platform picked by hand goes before the detected one.
  const std::string& platform =
      DataGlobal.manualSelectPlatform.empty() ? DataGlobal.gamePlatForm : DataGlobal.manualSelectPlatform;
  const auto parts = split(platform, "_");
  const std::string_view store = account.size() == 32 ? "qq" : account.size() == 28 ? "weixin" : "";
  // The platform is rewritten only on Windows, for an account of one of the two lengths and a name
  // of three parts whose middle is one of the two stores. Anything else is sent as it stands.
  if (!GameGlobal.isWindows || store.empty() || parts.size() != 3) return platform;
  if (parts[1] != "qq" && parts[1] != "weixin") return platform;
  // On Windows, "abc_weixin_xyz" with an account of 32 characters becomes "abc_qq_xyz".
  return fmt::format("{}_{}_{}", parts[0], store, parts[2]);
}

bool mayLogInAgain() {
  if (!loginRoad.refusedForGood) return true;
  // With the login view open, the attempt is merely skipped; without it, the stored refusal is
  // handed to NetManager.
  if (!LoginController::getLoginView()) NetManager::giveUp(*loginRoad.refusedForGood);
  return false;
}

void sendQRCodeAuthRequest() {
  // The server and account come from the scanned code, not from commonConfig. A ChannelNumber of
  // "arpg" is replaced by the SDK's own tag.
  askToLetIn(m_qr_code_auth_tos{
      .token_expire_time = qrCodeParam->token_expire_time,
      .server_id = qrCodeParam->server_id,
      .account_name = qrCodeParam->account_name,
      .token = qrCodeParam->token,
      .login_platform = DataGlobal.gamePlatForm,
      .client_version = clientSettings().currentVersion,
      .fac_no = device().getFacNo(),
      .channel_tag = ChannelNumber == "arpg" ? DataGlobal.sdkChannelTag : ChannelNumber,
      .brand = getDeviceInfByKey("MODEL"),
      .brand_type = getDeviceInfByKey("SYSTEM_INF"),
  });
}

}  // namespace

void takeScannedAccount(const m_qr_code_auth_toc& reply) {
  // A success needs nothing here; only refusals are handled.
  if (reply.err_code == 0) return;
  qrCodeParam.reset();  // the server asks for another one when the player tries again
  NetManager::answered();
  accountRefused(reply.err_code, reply.reason);
}

namespace LoginController {

void sendAuthRequest(std::string_view name) {
  const std::string account(trim(name));
  // The name is trimmed first, so one made only of spaces counts as empty, and the trimmed form is
  // what gets remembered and sent.
  if (account.empty()) return loginNotice("用户名不能为空");
  loginRoad.lastAuthAccount = account;
  const bool phone = GameGlobal.isAndroid || GameGlobal.iosPlat;
  const ChannelAccount channel = channelAccount();
  // The device type is 1 on phones and 2 elsewhere; the system is 2 on Android, 1 on iOS and 0 on
  // others, so Windows sends 2 and 0. A token entered by hand replaces the channel's.
  askToLetIn(m_role_auth_tos{
      .server_id = chosenServerId(),
      .platform_time = channel.platformTime,
      .device_type = static_cast<std::uint8_t>(phone ? 1 : 2),
      .os_type = static_cast<std::uint8_t>(GameGlobal.isAndroid ? 2
                                           : GameGlobal.iosPlat ? 1
                                                                : 0),
      .netstatus = static_cast<std::uint8_t>(get_net_status()),
      .is_relogin = loginRoad.disconnectSeen,
      .account_name = account,
      .login_platform = loginPlatform(account),
      .platform_uid = channel.platformUid,
      .token_key = DataGlobal.manualToken.empty() ? channel.token : DataGlobal.manualToken,
      .client_version = clientSettings().currentVersion,
      .channel_tag = channel.channelTag,
      .fac_no = device().getFacNo(),
      .brand = getDeviceInfByKey("MODEL"),
      .brand_type = getDeviceInfByKey("SYSTEM_INF"),
      .extra_params = channel.extraParams,
      .sdk_params = channel.sdkParams,
  });
}

void sendReloginRequest(std::string_view account) {
  if (mayLogInAgain()) sendAuthRequest(account);
}

void sendQRCodeReloginRequest() {
  // Whoever has an account of his own has scanned nothing.
  if (!qrCodeParam) return sendReloginRequest(NetManager::currentAccount);
  if (mayLogInAgain()) sendQRCodeAuthRequest();
}

void onScanResultHandler(const QrCodeParam& result) {
  // Stored before the connection is looked at: without one, only the link is opened here, and the
  // login that follows needs the result.
  qrCodeParam = result;
  NetManager::isNetAvailable() ? sendQRCodeAuthRequest() : NetManager::loginLinkServerSocket();
}

void sendRoleNameRequest(int sex) {
  // Goes straight to ProtoManager, as it only asks for a name and lets nobody in.
  ProtoManager::send(m_role_gen_name_tos{.sex = static_cast<std::uint8_t>(sex)}, true);
}

void sendCreateRoleRequest(std::string_view name, int sex, int category) {
  // The blank name is refused before anything is sent; the request below carries the trimmed one.
  if (trim(name).empty()) return loginNotice("角色名不能为空");
  if (NetManager::isAnswerDue()) return loginNotice("等待中，请稍后");  // else a second character is made
  askToLetIn(m_role_add_tos{
      .sex = static_cast<std::uint8_t>(sex),
      .head = 1,
      .category = static_cast<std::uint8_t>(category),
      .task_id = 1,
      .server_id = chosenServerId(),
      .role_name = std::string(trim(name)),
      .fac_no = device().getFacNo(),
      .misc_param = device().getDeviceInfStr(),
      .sdk_params = channelAccount().sdkParams,
  });
}

}  // namespace LoginController
