/*
 * Builds the title screen and leads from an account and a server to the login request. The list of
 * servers arrives asynchronously; applyServerListReply stores it in servers_, and showServer puts
 * the current server on the panel and its address into commonConfig. The button runs login, which
 * settles the account and gives early tips, then loginAs, which makes the checks and sends. Under
 * a channel SDK, a cover lies over the screen until the SDK reports a login, and the list is asked
 * for after that.
 */
#include "gamecore/modules/start/login/login_view.h"

#include "engine/store.h"
#include "gamecore/common/login_memory.h"
#include "gamecore/log/log.h"
#include "gamecore/log/self_dev.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/modules/start/backdrop.h"
#include "gamecore/modules/start/login/developer_tools.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/modules/start/login/repair.h"
#include "gamecore/modules/start/login/sdk_cover.h"
#include "gamecore/modules/start/scanQRCode/scan_login_view.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

ui::Form loginForm(Node& parent) { return {parent, "LoginView"}; }

constexpr int kLongestAccount = 50;

// A listed device counts as a developer's unless its store holds the text "nodevice" under the key
// of the same name, which switches this off for the device.
bool isDeveloperDevice() {
  const auto& devices = clientSettings().developerDevices;
  return engine::deviceStore().text("nodevice") != "nodevice" &&
         std::ranges::find(devices, deviceId()) != devices.end();
}

int serverIdOf(std::string_view name) { return wholeNumber(GameUtil::serverDigits(name)); }

// Without a ChannelNumber the part before the first "%%" is taken, so "a%%b" gives "a"; with one
// the ip is passed on whole.
std::string addressOf(const ServerEntry& server) {
  return ChannelNumber.empty() ? std::string(split(server.ip, "%%").front()) : server.ip;
}

void saveInfo(const std::string& account, const std::string& server) {
  // The comparison has to come before saveLoginName overwrites the last name. The server list and
  // hero info kept on the device belong to the earlier account and must not show up for another.
  if (account != GameUtil::getLastLoginName()) {
    GameUtil::clearLastLoginServerList();
    GameUtil::clearAllServerHeroInfo();
  }
  if (GameGlobal.isDebug) rememberAccount(account);
  GameUtil::saveLoginName(account);
  LoginController::currentSelectServerName = server;
}

}  // namespace

LoginView::LoginView() : BaseLayer(ui::Touches::swallowed, {1280, 720}) {
  for (const char* sheet : {"allPlist/login.plist", "allPlist/common.plist"}) keep(ui::addPlist(sheet));
  if (isDeveloperDevice()) DataGlobal.isDevelopDevice = true;
  addLoginBackdrop(*this);
  loginForm(*this).add("logo", ui::newSpr("platform/loginLogo.png"));
  // Read before addAccountBox, which fills the box with it.
  loginName_ = GameUtil::getLastLoginName();
  if (Channel::isNoSdkPlatform()) addAccountBox();
  addServerPanel();
  addButtons();
  addDeveloperTools(*this);

  after(1, titleStands);
  leaveOnBackKey(*this);
  // The choice is picked before showServer, which reads the current server and moves commonConfig
  // to its address.
  listen(EventType::SELECT_SERVER_CHANGED, [this](const ServerEntry& server) {
    NetManager::leave();  // the login to the one chosen before must not go on there
    servers_.pick(server);
    showServer();
  });
  // With an SDK the list of servers waits for the login callback; without one it is requested a
  // tenth of a second later.
  if (Sdk::getCurSdk())
    doSDKLogin();
  else
    after(0.1f, [this] { requestServerList(); });
}

void LoginView::onEnter() {
  BaseLayer::onEnter();
  GameMusicManager::playLoginMusic();
}

void LoginView::addButtons() {
  loginForm(*this)
      .add("login",
           ui::newCustomButton({"platform/ydd.png"}, "进入游戏", {.size = 28, .color = ui::color::white}))
      ->onClick([this] { login(); });

  auto notices = ui::newCustomButton({"#login/25.png"});
  notices->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_NOTICE_VIEW); });
  // A cs_close_notice of 1 hides the button here and also keeps NoticeUtil::init from fetching
  // anything.
  notices->setVisibleEnable(GameGlobal.cs_close_notice != 1);
  loginForm(*this).add("notices", std::move(notices));

  if (mayDownloadsBeBroken()) offerRepair(*this);

  const bool developers = engine::deviceStore().text("ccplatformname") == "developer";
  // Version 1.2 with resource version 34 reads "当前版本:1.2(34dev)" on a developer platform, and
  // without "dev" elsewhere.
  const std::string version = fmt::format("当前版本:{}({}{})", clientSettings().currentVersion,
                                          clientSettings().resourceVersion, developers ? "dev" : "");
  loginForm(*this).add("version",
                       ui::newLabel(version, {.size = 18, .color = ui::color::white2, .stroke = true}),
                       anchored(1, 1));
  if (DataGlobal.gamePlatForm == "korvex_korvex_vbdq")
    loginForm(*this).add(
        "rules",
        ui::newLabel("抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n"
                     "适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。",
                     {.size = 16, .color = ui::color::white2, .align = Align::center, .stroke = true}),
        anchored(0.5f, 0));
  if (GameGlobal.isAndroid && Sdk::getCurSdk())
    loginForm(*this).add("switchAccount", ui::newCustomButton({"platform/switchbg.png"}))->onClick([this] {
      // The cover goes up before the logout, so the old account cannot start a login meanwhile.
      // The logoutCallback set in doSDKLogin then asks for the next account.
      showSdkLogin(true);
      Sdk::getCurSdk()->logout();
    });
}

// --- The account ---

void LoginView::addAccountBox() {
  const bool own = engine::pictureExists("platform/inputBj.png");
  account_ = loginForm(*this).add(
      "account",
      ui::newEditBox({360, 70}, {.size = 24,
                                 .color = ui::color::white,
                                 .background = own ? "platform/inputBj.png" : "other/tishitiaoBJ.png",
                                 .placeholder = "登陆名称",
                                 .oneLine = true}));
  account_->box().setPlaceholderFont({21});
  account_->setText(loginName_);
  account_->onEnded([this] { checkAccount(); });
  // Input is ended first because login reads loginName_, and typed text gets there through
  // checkAccount.
  ui::onEnterKey(*this, [this] {
    account_->box().endInput();
    login();
  });
}

// Length is counted in characters, so 50 pass and 51 do not. A byte above 127 belongs to a
// character outside ASCII in UTF-8. A faulty name empties the box and with it loginName_, so that
// loginAs then stops at the empty account.
void LoginView::checkAccount() {
  const std::string& name = account_->getText();
  std::string fault;
  if (utf8len(name) > kLongestAccount)
    fault = fmt::format("账号名字不能超过{}个字符!", kLongestAccount);
  else if (std::ranges::any_of(name, [](char c) { return static_cast<std::uint8_t>(c) > 127; }))
    fault = "账号名字不能包含中文！";
  if (!fault.empty()) {
    loginNotice(fault);
    account_->setText("");
  }
  loginName_ = account_->getText();
}

void LoginView::exeView(std::string_view account) {
  loginName_ = trim(account);
  // The box exists only on platforms without an SDK; elsewhere the name is just remembered.
  if (account_) account_->setText(loginName_);
}

void LoginView::showQRScanView() {
  if (!scan_) scan_ = loginForm(*this).add("scan", make<ScanLoginView>(), At().z(10));
}

// Both callbacks are set before sdkLogin runs, so that even an immediate answer finds them. They
// may be called more than once: each logout brings the cover back and asks for a login, and each
// login lifts the cover and asks for the servers again.
void LoginView::doSDKLogin() {
  showSdkLogin(true);
  // The service may report when this title screen is gone.
  const auto whileOpen = [view = refTo(*this)](auto work) {
    return [view, work] { view ? work(*view) : Log::info("login", "the title screen is gone"); };
  };
  Sdk::getCurSdk()->loginCallback = whileOpen([](LoginView& view) {
    view.showSdkLogin(false);
    view.requestServerList();
  });
  Sdk::getCurSdk()->logoutCallback = whileOpen([](LoginView& view) {
    view.showSdkLogin(true);
    Sdk::getCurSdk()->login("");
  });
  sdkLogin(*this);
}

// Showing twice adds no second cover, which matters because switching accounts asks for it both at
// the button and in the logout callback.
void LoginView::showSdkLogin(bool shown) {
  if (!shown)
    ui::removeSelf(cover_);
  else if (!cover_)
    cover_ = ui::addChild(*this, make<SdkCover>(), At().z(100));
}

// --- The server ---

void LoginView::addServerPanel() {
  const auto panel = loginForm(*this).add(Channel::isNoSdkPlatform() ? "serverAboveAccount" : "server",
                                          ui::newSpr("platform/serverbg.png"));
  stateIcon_ = loginForm(*panel).add("serverIcon", ui::newSpr());
  stateLabel_ = loginForm(*panel).left("serverState", ui::newLabel("", {.size = 20}));
  serverName_ = loginForm(*panel).centred(
      "serverName", ui::newLabel("请选择服务器", {.size = 22, .color = ui::color::white}));
  auto choose = ui::newBlueButtonSmall("选 服");
  choose->onClick([this](ui::Button& button) {
    button.setScale(0);
    button.runAction(action::sequence(action::scaleTo(0.15f, 1.25f), action::scaleTo(0.1f, 1)));
    getServerlists();
  });
  loginForm(*panel).add("chooseServer", std::move(choose));
}

void LoginView::requestServerList() {
  // The screen is looked up when the reply comes instead of being captured, since it may have
  // closed in the meantime; the reply is then dropped.
  startasynchronousphp(serverListAddress(), [](const std::string& reply) {
    if (const auto view = LoginController::getLoginView()) view->applyServerListReply(reply);
  });
}

// The reader returns either a list or a fault. A list replaces the stored one, and the event
// carries it to a selection window that is open. A fault leaves servers_ untouched, so an earlier
// list and choice remain usable; the log keeps the first 200 bytes of the reply.
void LoginView::applyServerListReply(const std::string& reply) {
  auto read = readServerList(reply);
  if (auto* list = std::get_if<ServerList>(&read)) {
    servers_.take(std::move(*list));
    showServer();
    Dispatcher::dispatchEvent(EventType::UPDATE_SELECT_SERVER_VIEW, *servers_.list());
  } else {
    const int fault = static_cast<int>(std::get<ServerListFault>(read));
    Log::warn("login", "no list of servers ({}): {}", fault, reply.substr(0, 200));
    loginNotice(fmt::format("获取服务器列表失败{}", fault));
  }
}

// The window opens at once with the list already known, and the fresh answer updates it later.
// While there is no list, a debug client gets the developers' list and others get no window yet.
void LoginView::getServerlists() {
  requestServerList();
  if (servers_.list())
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, {.data = *servers_.list()});
  else if (GameGlobal.isDebug)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, {.data = developerServerList()});
}

// Showing a server also makes it the one to connect to, as ip and port go into commonConfig.
// Without a current server both the panel and commonConfig stay as they were.
void LoginView::showServer() {
  if (!servers_.current()) return;
  const ServerEntry& server = *servers_.current();
  const ServerLook& look = lookOf(stateOf(server));
  stateIcon_->setImage(look.dot);
  stateLabel_->setString(look.label);
  stateLabel_->setColor(look.color);
  serverName_->setString(server.name);
  commonConfig.ip = addressOf(server);
  commonConfig.port = server.port;
  // Assigned for each shown server, so that changing from one with id 999 to another clears the
  // flag again.
  GameGlobal.disabledsegload = serverIdOf(server.name) == 999;
}

// --- Into the game ---

void LoginView::login() {
  if (const ChannelSdk* sdk = Sdk::getCurSdk()) loginName_ = sdk->getUserName();
  if (const auto& server = servers_.current()) {
    // The answer comes later, so this login is still judged by the status known now; the next
    // attempt profits from the new one.
    if (!isOpen(stateOf(*server))) requestServerList();  // it may have opened since
    // Players are refused, and read why there.
    if (server->status == "1" && LoginController::isNeedConsiderStatus()) ui::showTip("停机维护中");
    // Status "2" ends here with the opening time, whereas "1" goes on to loginAs, which decides.
    if (server->status == "2") return ui::showTip("服务器开启时间：" + server->time);
  }
  loginAs(loginName_);
}

void LoginView::loginAs(const std::string& account) {
  loginName_ = account;
  if (!servers_.current() || commonConfig.ip.empty()) return loginNotice("请先选择服务器");
  const std::string& server = servers_.current()->name;
  // The status is looked up by name in DataGlobal.serverlist. A server missing there counts as "1"
  // and cannot pass. A listed "1" or "2" passes only while isNeedConsiderStatus holds; any other
  // status goes through without it.
  const auto known = DataGlobal.serverlist.find(server);
  const std::string status = known == DataGlobal.serverlist.end() ? "1" : known->second.status;
  const bool passes = known != DataGlobal.serverlist.end() && LoginController::isNeedConsiderStatus();
  if (status == "1" && !passes) return loginNotice(DataGlobal.server_maintain_str);
  if (status == "2" && !passes) return loginNotice("服务器尚未开启");

  GameGlobal.server_name = server;
  // An id of 0 is logged but does not stop the login.
  commonConfig.serverId = serverIdOf(server);
  if (commonConfig.serverId == 0) Log::warn("login", "服务器名称错误，分离不出服务器id");
  loginRoad.refusedForGood.reset();  // the player asks anew
  NetManager::currentAccount = account;
  if (account.empty())
    return account_ ? askToType(*account_, "登陆名不能为空") : loginNotice("登陆名不能为空");
  saveInfo(account, server);
  // An open connection takes the request at once; otherwise the link is made first. That call is
  // given no account, so currentAccount and commonConfig must be filled in by now.
  NetManager::isNetAvailable() ? LoginController::sendAuthRequest(account)
                               : NetManager::loginLinkServerSocket();
}

void addLoginBackdrop(Node& to) {
  coverDisplay(loginForm(to).add("background", ui::newSpr("platform/loginBj.jpg")));
  // Without the particle effect the picture stands alone.
  if (auto fire = ui::newParticle("particle/fire_1.json")) loginForm(to).add("fire", std::move(fire));
}
