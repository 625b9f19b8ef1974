// The account and payment service of the store that shipped this build. An edition has one for as long as the
// client runs, or none; then players log in by the name of their account.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// What the game server is told about an account of the channel.
struct ChannelAccount {
  std::string token = "xxx", platformUid, channelTag = "arpg";
  int platformTime = 0;
  std::vector<std::string> extraParams;
  std::vector<std::string> sdkParams;  // of the edition korvex_korvex_vbdq alone
};

class ChannelSdk {
 public:
  virtual ~ChannelSdk() = default;

  virtual bool isInit() const { return false; }
  /// "qq" or "weixin" where the service offers both; "" leaves the choice to it.
  virtual void login(std::string_view platform) = 0;
  virtual void logout() = 0;
  /// Called after every login and logout that the service reports.
  std::function<void()> loginCallback, logoutCallback;

  virtual std::string getSdkName() const { return {}; }
  virtual std::string getUserName() const = 0;
  virtual std::string getSdkChannel() const { return {}; }
  virtual std::string getSdkAppId() const { return {}; }
  virtual ChannelAccount account() const { return {}; }

  /// What has happened to the player's role; at the first of these none is known yet.
  enum class RoleReport { authenticated, created, levelUp, entered };
  virtual void submitGameRoleInfo(RoleReport) = 0;
  virtual void enterGameCallback() {}
};

namespace Sdk {
/// Null on editions without one.
ChannelSdk* getCurSdk();
/// How this platform makes it; asked once, on editions that have one.
using Maker = std::function<std::unique_ptr<ChannelSdk>()>;
void setMaker(Maker);
}  // namespace Sdk
