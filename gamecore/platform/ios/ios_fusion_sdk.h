// The channel's service on an iPhone or iPad, as the login road and the shop see it.
#pragma once
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/util/signal.h"

class IosFusionSdk : public ChannelSdk {
 public:
  IosFusionSdk();

  bool isInit() const override;
  void login(std::string_view platform) override;
  /// The service logs out by itself alone.
  void logout() override {}

  std::string getUserName() const override;
  ChannelAccount account() const override;

  bool isNeedOrderId() const override { return true; }
  void pay(const m_payment_request_toc& order, const Purchase& purchase) override;
  void submitGameRoleInfo(RoleReport report) override;

 private:
  Subscription levelUps_;
};
