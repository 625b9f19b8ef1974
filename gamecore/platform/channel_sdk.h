// The account and payment service of the store that shipped this build. An edition has one for as long as the
// client runs, or none; then players log in by the name of their account and purchases are tests.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct m_payment_request_toc;

/// What the game server is told about an account of the channel.
struct ChannelAccount {
  std::string token = "xxx", platformUid, channelTag = "arpg";
  int platformTime = 0;
  std::vector<std::string> extraParams;
  std::vector<std::string> sdkParams;  // of the edition korvex_korvex_vbdq alone
};

/// What the player pays for.
struct Purchase {
  enum Kind { gold = 1, goldMonthCard = 2, privilegeMonthCard = 3 };

  double money = 0;  // yuan; dollars on the South-Asian editions
  Kind kind = gold;
  double rate = 100;  // gold for one unit of money
};

class ChannelSdk {
 public:
  virtual ~ChannelSdk() = default;

  // --- The account ---
  virtual bool isInit() const { return false; }
  /// "qq" or "weixin" where the service offers both; "" leaves the choice to it.
  virtual void login(std::string_view platform);
  virtual void logout();
  /// Called after the service has come up, and after every login and logout that it reports.
  std::function<void()> initCallback, loginCallback, logoutCallback;

  virtual std::string getSdkName() const { return {}; }
  virtual std::string getUserName() const { return {}; }
  virtual std::string getPlatformName() const { return {}; }
  virtual std::string getSdkChannel() const { return {}; }
  virtual std::string getSdkAppId() const { return {}; }
  virtual ChannelAccount account() const { return {.token = "noNeed"}; }
  virtual void showUserCenter() {}

  // --- Purchases (purchases.h leads here) ---
  /// The game server has to issue an order first.
  virtual bool isNeedOrderId() const { return false; }
  virtual void pay(const m_payment_request_toc& order, const Purchase&);

  // --- The player's role ---
  /// What has happened to it; at the first of these none is known yet.
  enum class RoleReport { authenticated, created, levelUp, entered };
  virtual void submitGameRoleInfo(RoleReport) {}
  virtual void enterGameCallback() {}

  /// The service's own way out of the game. False: it has none.
  virtual bool exitSDK() { return false; }
};

namespace Sdk {

/// Null on editions without one.
ChannelSdk* getCurSdk();
/// How this platform makes it; asked once, on editions that have one.
using Maker = std::function<std::unique_ptr<ChannelSdk>()>;
void setMaker(Maker);

/// The store's product for a price in hundredths of the currency.
const std::map<int, std::string>& getPlatformGoodsId();

}  // namespace Sdk
