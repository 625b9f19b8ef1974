/*
 * Translates what the client asks of a ChannelSdk into calls of SdkScriptInterface, and reads the
 * account from SdkScriptUtil. It keeps no login state of its own, so the user name and the account
 * follow what SdkScriptUtil holds at the moment of the call.
 */
#include "gamecore/platform/ios/ios_fusion_sdk.h"

#include "gamecore/platform/ios/sdk_script_interface.h"
#include "gamecore/platform/ios/sdk_script_util.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/util/strings.h"

// The handler captures this, so the subscription is a member and goes when the object goes.
IosFusionSdk::IosFusionSdk()
    : levelUps_(Dispatcher::addEventListener(EventType::ROLE_LEVEL_CHANGED,
                                             [this] { submitGameRoleInfo(RoleReport::levelUp); })) {}

bool IosFusionSdk::isInit() const { return SdkScriptInterface::isInit(); }

// The platform is dropped, as doLogin takes no choice.
void IosFusionSdk::login(std::string_view) { SdkScriptInterface::doLogin(); }

std::string IosFusionSdk::getUserName() const { return SdkScriptUtil::account().uid; }

ChannelAccount IosFusionSdk::account() const {
  const SdkScriptUtil::Account& known = SdkScriptUtil::account();
  // Fields not named here, such as channelTag, keep the defaults of ChannelAccount.
  return {.token = known.token,
          .platformUid = known.platformUid,
          .platformTime = wholeNumber(known.platformTime),
          .extraParams = known.extraParams};
}

void IosFusionSdk::pay(const m_payment_request_toc& order, const Purchase& purchase) {
  SdkScriptInterface::doPayment(order, purchase);
}

void IosFusionSdk::submitGameRoleInfo(RoleReport report) {
  using SdkScriptInterface::notifyAttrRoleInfo, SdkScriptInterface::RoleEvent;
  switch (report) {
    // No role is known at this point, so there is nothing to report yet.
    case RoleReport::authenticated:
      return;
    case RoleReport::entered:
      return notifyAttrRoleInfo(RoleEvent::entered);
    case RoleReport::created:
      return notifyAttrRoleInfo(RoleEvent::created);
    case RoleReport::levelUp:
      return notifyAttrRoleInfo(RoleEvent::levelUp);
  }
}
