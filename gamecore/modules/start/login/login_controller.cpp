/*
 * Ties the server's login messages and the window events to the screens and to loginRoad. init
 * registers all of it and keeps the subscriptions in listening. An account reply lets in the role
 * that was chosen before or puts the role screen in place of the title; a created role leads to
 * the loading screen. Refusals go through loginRefused, which shows a notice where the player can
 * try again and otherwise gives the connection up.
 */
#include "gamecore/modules/start/login/login_controller.h"

#include "engine/canvas.h"
#include "engine/sheet.h"
#include "engine/stage.h"
#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/modules/start/login/create_role_view.h"
#include "gamecore/modules/start/login/error_view.h"
#include "gamecore/modules/start/login/loading_view.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/modules/start/login/notice_info_view.h"
#include "gamecore/modules/start/login/select_server_view.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/proto/qr_code.h"
#include "gamecore/proto/system.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"

namespace {

// These entries do not keep a window alive. Closing just removes the view from its parent, and its
// entry then counts as empty, which is what lets the window be opened again.
struct Windows {
  Ref<LoginView> login;
  Ref<SelectServerView> selectServer;
  Ref<CreateRoleView> createRole;
  Ref<LoadingView> loading;
  Ref<NoticeInfoview> notice;
  Ref<ErrorView> error;
};
Windows windows;
std::vector<Subscription> listening;

constexpr int kNotice = 2000;  // milliseconds
// Starts one notice length in the past, so that askToType is not held back in the first two
// seconds of the client.
std::int64_t noticedAt = -kNotice;

/// Opens and closes the window that `open` holds, of which there is at most one.
template <class View, class Make>
void window(WindowEvent& event, Ref<View>& open, Make make) {
  // The entry is captured by reference and has to live as long as the subscription, which the
  // members of the file-wide windows do. Opening what is already open changes nothing, and the
  // data of that event is dropped.
  listening.push_back(Dispatcher::addEventListener(event, [&open, make](const OpenClose& how) {
    if (how.tag == OpenClose::close) {
      if (open) open->removeFromParent();
    } else if (!open) {
      open = make(how);
    }
  }));
}

template <class Message, class Work>
void on(Work work) {
  // These messages are to be handled during loading as well, when takeRoleInfo has disabled the
  // others.
  listening.push_back(ProtoManager::on<Message>(work, ProtoManager::WhileLoading::handle));
}

template <class Data>
Data dataOf(const OpenClose& how) {
  // An event sent without such data gives an empty value, so a window can be opened with no list
  // at hand.
  const Data* data = how.get<Data>();
  return data ? *data : Data();
}

// Runs after every login of the account, including those after a lost connection. A role chosen
// earlier that is still in the list is let in without a question. Otherwise the role screen comes
// up, or takes the new list if it is already open.
void roleAuthInfoHandler(const m_role_auth_toc& reply) {
  NetManager::answered();
  if (reply.err_code != 0) return accountRefused(reply.err_code, reply.reason);
  GameGlobal.is_ios_shenhe = reply.is_ios_shenhe;
  GameGlobal.systemErrorNo.reset();
  GameGlobal.isLogined = true;
  DataGlobal.agent_name = reply.agent_name;
  loginRoad.birth = reply.birth_infos.empty() ? p_birth_info() : reply.birth_infos.front();

  // Values up to 1 mean that no role was chosen yet, so the SDK hears of the login the first time
  // and not on a reconnect.
  const double chosen = chosenRole();
  if (ChannelSdk* sdk = Sdk::getCurSdk(); sdk && chosen <= 1)
    sdk->submitGameRoleInfo(ChannelSdk::RoleReport::authenticated);
  if (std::ranges::find(reply.role_infos, chosen, &p_role_info::role_id) != reply.role_infos.end()) {
    askToLetIn(m_role_chose_tos{.roleid = chosen});
    return;
  }
  NetManager::closeReconnectPanel();
  // The line was cut while the player chose: a role may have been created or deleted all the same.
  if (windows.createRole) return windows.createRole->setRoles(reply.role_infos);
  // Questions about the world of a role that is gone would cover it.
  if (chosen > 1) LayerManager::alertLayer->removeAllChildren();
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW, {.data = reply.role_infos});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
}

void createRoleHandler(const m_role_add_toc& reply) {
  NetManager::answered();
  // The role screen stays open, so the player can try again with another name.
  if (!reply.succ) return loginNotice(reply.reason);
  // The server goes on by itself and chooses the new role.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_LOADING_VIEW);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW, {.tag = OpenClose::close});
  // Read by tellSdk, which then reports the creation after the entry.
  loginRoad.newRoleCreated = true;
}

// Relies on dispatchEvent running the listener before it returns, because the window is used right
// after it.
void onErrorMsg(const std::string& text) {
  if (!windows.error) Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ERROR_VIEW);
  windows.error->onErrorMsg(text);
}

void addWindows() {
  window(EventType::OPEN_CLOSE_LOGIN_VIEW, windows.login,
         [](const OpenClose&) { return LayerManager::addFullScreen(make<LoginView>()); });
  window(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, windows.selectServer, [](const OpenClose& how) {
    return LayerManager::addFullScreen(make<SelectServerView>(dataOf<ServerList>(how)));
  });
  window(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW, windows.createRole, [](const OpenClose& how) {
    std::vector<engine::SheetHold> sheets;
    for (const char* sheet : {"allPlist/createRole.plist", "allPlist/createRoleshenhe.plist"})
      sheets.push_back(engine::loadSheet(sheet));
    // Without the first sheet no window is made and the entry stays empty; the second may be
    // missing.
    if (!sheets.front()) return Ref<CreateRoleView>();
    auto view = make<CreateRoleView>(dataOf<RoleInfos>(how));
    // The view holds the sheets from here on, so they last as long as it does.
    view->keep(std::move(sheets));
    return LayerManager::addFullScreen(std::move(view));
  });
  window(EventType::OPEN_CLOSE_LOGIN_LOADING_VIEW, windows.loading,
         [](const OpenClose&) { return LayerManager::addFullScreen(make<LoadingView>()); });
  window(EventType::OPEN_CLOSE_NOTICE_VIEW, windows.notice, [](const OpenClose& how) {
    auto view = LayerManager::addFullScreen(make<NoticeInfoview>(dataOf<NoticeItems>(how)));
    view->setLocalZOrder(1001);
    return view;
  });
  window(EventType::OPEN_CLOSE_ERROR_VIEW, windows.error, [](const OpenClose&) {
    auto view = make<ErrorView>();
    // Puts the view at the upper edge: with a canvas 720 high and a view of 30, y is 690. The
    // error panel hangs below it.
    view->setPosition(0, engine::canvas::size().height - view->getContentSize().height);
    return LayerManager::alertLayer->addChild(std::move(view), 2000);
  });
}

}  // namespace

// A reply not yet applied goes first, because DataGlobal.myId does not know its role yet.
double chosenRole() {
  return loginRoad.pendingRoleInfo ? loginRoad.pendingRoleInfo->role_details.base.role_id
                                   : static_cast<double>(DataGlobal.myId);
}

void loginNotice(std::string_view text) {
  noticedAt = getTimer();
  NotifyOnScreen::add(text, {.seconds = kNotice / 1000.0f, .bgImg = "other/tishitiaoBJ.png"});
}

// Repeated touches within two seconds open the input each time but show no further notice.
void askToType(ui::InputBox& box, std::string_view notice) {
  if (getTimer() - noticedAt > kNotice) loginNotice(notice);
  box.box().beginInput();
}

// The reason "upgrade" is a signal and not a text for the player, so it is replaced, and the
// update server is asked for an installer. Code 3003 also opens the scan view, provided the title
// screen is there.
void accountRefused(int code, const std::string& reason) {
  Log::info("login", "refused with {}: {}", code, reason);
  NetManager::refused();
  const bool tooOld = reason == "upgrade";
  if (tooOld) checkForcedUpgrade();
  loginRefused(tooOld ? "客户端版本过低，请更新" : reason, static_cast<bool>(windows.login));
  if (code == 3003 && windows.login) windows.login->showQRScanView();
}

void loginRefused(const std::string& reason, bool mayTryAgain) {
  if (mayTryAgain) return loginNotice(reason);
  // Counted only where no screen allows another try. A role reply that succeeds sets the count
  // back to 0.
  ++loginRoad.refusals;
  NetManager::giveUp(reason);
}

// One refusal is not enough: the count must reach 2, unless the client was refused for good.
bool onlyTitleLeadsOn() { return loginRoad.refusedForGood || loginRoad.refusals > 1; }

bool isChoosingRole() { return static_cast<bool>(windows.createRole); }

void leaveOnBackKey(Node& screen) {
  screen.onKey([](int key, bool pressed) {
    // Acts on the release of the key, so one press asks once.
    if (key == engine::backKey && !pressed) Helper::exitConfirm();
  });
}

namespace LoginController {

void init() {
  loginRoad = {};
  windows = {};
  // Comes before addWindows, which fills the same list; the subscriptions of an earlier start
  // would otherwise answer every event a second time.
  listening.clear();
  scenePorts.isNeedConsiderStatus = isNeedConsiderStatus;
  addWindows();
  listening.push_back(Dispatcher::addEventListener(EventType::ON_ERROR_MSG, onErrorMsg));
  listening.push_back(
      Dispatcher::addEventListener(EventType::GAME_NET_DISCONNECT, [] { loginRoad.disconnectSeen = true; }));
  // What breaks the client in the world breaks it soon after the entry.
  listening.push_back(Dispatcher::addEventListener(EventType::GAME_ENTER, [] {
    // Static, so that the timer outlives this call. Entering again replaces it, and the wait
    // starts over.
    static Subscription played;
    played = TimerManager::after(20, downloadsArePlayable);
  }));
  on<m_role_auth_toc>(roleAuthInfoHandler);
  on<m_role_chose_toc>(takeRoleInfo);
  on<m_role_add_toc>(createRoleHandler);
  on<m_role_gen_name_toc>([](const m_role_gen_name_toc& reply) {
    Dispatcher::dispatchEvent(EventType::ROLE_NAME_RECEIVED, reply.name);
  });
  on<m_role_del_toc>([](const m_role_del_toc& reply) {
    NetManager::answered();
    Dispatcher::dispatchEvent(EventType::SYSTEM_DEL_ROLE, reply);
  });
  on<m_role_relogin_toc>([](const m_role_relogin_toc& reply) { Helper::errorHandler(reply.err_code); });
  on<m_qr_code_auth_toc>(takeScannedAccount);
  on<m_system_error_toc>(
      [](const m_system_error_toc& error) { onSystemError(error.error_no, error.error_info); });
  // The title screen may be gone when the native side calls, so the entry is checked at that
  // moment.
  MessageDispatcher::getInstance().handlers.loginView = [](int kind, int, int, const std::string& account) {
    if (kind == 1 && windows.login) windows.login->exeView(account);
  };
  // The network layer reaches the login code through these ports after it has connected again.
  NetManager::ports.sendReloginRequest = sendReloginRequest;
  NetManager::ports.sendQRCodeReloginRequest = sendQRCodeReloginRequest;
}

Ref<LoginView> getLoginView() { return windows.login; }
Ref<LoadingView> getLoadingView() { return windows.loading; }

// True for developers. The platform name in the device store counts in debug builds alone, and is
// trimmed first, so that " develop" passes as well.
bool isNeedConsiderStatus() {
  const auto developers = [](std::string_view name) {
    return name.starts_with("develo") || name.starts_with("iosdev");
  };
  if (DataGlobal.isDevelopDevice || developers(DataGlobal.gamePlatForm)) return true;
  return GameGlobal.isDebug && developers(trim(engine::deviceStore().text("ccplatformname")));
}

}  // namespace LoginController
