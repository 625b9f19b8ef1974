// The publisher's channel service on Android, behind its class FusionSdkUtils.
#pragma once
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/util/signal.h"

class AndroidFusionSdk : public ChannelSdk {
 public:
  AndroidFusionSdk();

  /// A message of the service (android_message_queue.h).
  void sdkJavaListener(std::string_view function, std::string_view payload);

  bool isInit() const override { return initialised_; }
  void login(std::string_view platform) override;
  void logout() override;

  std::string getSdkName() const override;
  std::string getUserName() const override { return account_.userName; }
  std::string getPlatformName() const override { return account_.platformName; }
  std::string getSdkChannel() const override { return account_.sdkChannel; }
  std::string getSdkAppId() const override { return account_.sdkAppId; }
  ChannelAccount account() const override;
  const std::string& getLoginToken() const { return account_.token; }
  void showUserCenter() override;

  bool isNeedOrderId() const override { return true; }
  void pay(const m_payment_request_toc& order, const Purchase& purchase) override;
  /// The payment of older editions.
  static bool payNow(const std::vector<std::string>& items, const std::string& second = {},
                     const std::string& third = {});

  void submitGameRoleInfo(RoleReport report) override;

  bool exitSDK() override;
  /// Leaves the player no way but to end the game; an absent message says why.
  static void exitGame(std::string_view message = {});
  /// A button of the service's own; it logs the account out.
  void customButtonHandler();

  static std::string getExtrasConfig(const std::string& key);
  /// Who brought the player to the edition korvex_korvex_vbdq.
  static std::vector<std::string> getKorvexDataList();

 private:
  struct LoggedIn {
    std::string token, userName, platformUid, platformTime, platformName, sdkChannel, sdkAppId;
  };
  void loggedIn(std::string_view payload);

  bool initialised_ = false;
  LoggedIn account_;
  Subscription levelUps_;
};
