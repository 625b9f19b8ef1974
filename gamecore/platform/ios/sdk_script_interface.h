// The channel's service on an iPhone: what it is asked, and what happens when it speaks. Older Android
// editions have the same service behind a class of their own.
#pragma once
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/platform/ios/sdk_script_msg.h"

namespace SdkScriptInterface {

/// Once, at the start.
void init();

/// Whether the service has come up.
bool isInit();
/// A message for which there is no handler is dropped.
void handle(const SdkScriptMsg::Message& message);

void doinit();
void doLogin();
void doLoginout();
void doPayment(const m_payment_request_toc& order, const Purchase& purchase);

void notifyPaySuccessInfo(double price, const std::string& orderId);
void showCenter();

enum class RoleEvent { entered = 1, created = 4, levelUp = 5 };
void notifyAttrRoleInfo(RoleEvent event);

}  // namespace SdkScriptInterface
