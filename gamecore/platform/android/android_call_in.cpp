/*
 * Answers calls that the Android side makes by function name, with one text as argument. callIn()
 * looks the name up in a fixed table, whose entries share one signature through small adapters
 * that run a function, keep a text, give it back or ask the channel service. Names outside the
 * table go on to PhoneReports, and a warning is logged if nobody there takes them. An empty result
 * means that there is no answer, which differs from an answer with an empty text.
 */
#include "gamecore/platform/android/android_call_in.h"

#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/platform/android/android_fusion_sdk.h"
#include "gamecore/platform/android/android_interactive.h"
#include "gamecore/platform/android/android_message_queue.h"
#include "gamecore/platform/android/android_overlays.h"
#include "gamecore/platform/ios/sdk_script_msg.h"
#include "gamecore/platform/phone_reports.h"
#include "gamecore/proto/role2.h"

namespace AndroidCallIn {
namespace {

using Answer = std::optional<std::string>;

/// What the Android side leaves with the client to ask for it later.
Answer qqpf, qqpfKey, payToken;

// Gives no answer if the current service is of another class or absent. Before a login the answer
// is an empty text instead.
template <auto Ask>
Answer askSdk(const std::string&) {
  const auto* sdk = dynamic_cast<AndroidFusionSdk*>(Sdk::getCurSdk());
  return sdk ? Answer((sdk->*Ask)()) : std::nullopt;
}

template <auto& Kept>
Answer keep(const std::string& text) {
  Kept = text;
  return {};
}
template <auto& Kept>
Answer give(const std::string&) {
  // This is no answer until the matching keep() has run, and afterwards the latest text.
  return Kept;
}

// These names stay in the table so that a call to them ends quietly, without a search in
// PhoneReports or a warning.
Answer ignore(const std::string&) { return {}; }

template <auto Work>
Answer run(const std::string& text) {
  Work(text);
  return {};
}

void setLoginBtnState(const std::string&) {
  // The event is sent from a timer, after the call from Android has returned, and not inside it.
  TimerManager::addTimeOut([] { Dispatcher::dispatchEvent(EventType::ANDROID_SDK_LOGIN_RESULT); }, 0.064);
}

// Any text but "open" ends the waiting effect.
void controlWaiting(const std::string& state) { setWaiterEffect(state == "open"); }

void onGameBoxHandler(const std::string& state) {
  if (state != "installed") return;
  engine::deviceStore().setFlag("isInstalledGameBox", true);
  ProtoManager::send(m_role2_boxapp_tos{.uid = device().getFacNo()});
  Dispatcher::dispatchEvent(EventType::INSTALLED_GAME_BOX);
  // The window is looked up by name and may not be registered, in which case there is nothing to
  // close.
  if (WindowEvent* window = WindowEvent::named("OPEN_CLOSE_GAMEBOX_VIEW"))
    Dispatcher::dispatchEvent(*window, {.tag = OpenClose::close});
}

Answer loginPlatform(const std::string& text) {
  // The client's own platform name stands in only when there is no such service. An empty name
  // from the service is passed on as it is.
  return askSdk<&AndroidFusionSdk::getPlatformName>(text).value_or(DataGlobal.gamePlatForm);
}

struct Function {
  std::string_view name;
  Answer (*call)(const std::string&);
};
// The names must match the Android side letter for letter, including their odd spellings.
constexpr Function functions[] = {
    {"javaCallScriptGlobalFun", run<AndroidMessageQueue::enqueue>},
    {"callSdkGlobalFun", run<SdkScriptMsg::enter>},
    {"onScanResultHandler", run<AndroidInteractive::onScanResultHandler>},
    {"shareSucc", run<AndroidInteractive::shareSucc>},
    {"SetLoginBtnState", run<setLoginBtnState>},
    {"controWaitingInScript", run<controlWaiting>},
    {"AlerView", run<showBanner>},
    {"onGameBoxHanlder", run<onGameBoxHandler>},
    {"GetPhonePLatForm", [](const std::string&) { return Answer(DataGlobal.gamePlatForm); }},
    {"GetQqopenId", askSdk<&AndroidFusionSdk::getUserName>},
    {"GetQqaccessToken", askSdk<&AndroidFusionSdk::getLoginToken>},
    {"GetLoginPlatformInJava", loginPlatform},
    {"SetQqpf", keep<qqpf>},
    {"GetQqpf", give<qqpf>},
    {"SetQqpfKey", keep<qqpfKey>},
    {"GetQqpfKey", give<qqpfKey>},
    {"SetPayToken", keep<payToken>},
    {"GetPayToken", give<payToken>},
    {"SetQqopenId", ignore},
    {"SetQqaccessToken", ignore},
    {"SetLoginPlatformInJava", ignore},
    {"invalidlocalinfo", ignore},
    {"SetLoginPlat", ignore},
};

}  // namespace

std::optional<std::string> callIn(std::string_view function, const std::string& text) {
  const auto known = std::ranges::find(functions, function, &Function::name);
  if (known == std::end(functions)) {
    if (!PhoneReports::deliver(function, text)) Log::warn("android", "no function {}", function);
    return {};
  }
  Answer answer;
  // The answer is set only if the function returns, so one that breaks off leaves it empty.
  Log::guard(function, [&] { answer = known->call(text); });
  return answer;
}

}  // namespace AndroidCallIn
