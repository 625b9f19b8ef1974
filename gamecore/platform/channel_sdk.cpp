/*
 * Keeps the client's one channel service and makes it at the first request for it. The maker has
 * to be set before that request, because the answer, null included, then stands until setMaker is
 * called again. For login, logout and pay the base class only writes a log line.
 */
#include "gamecore/platform/channel_sdk.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/channel.h"

namespace {

void unsupported() { Log::debug("sdk", "还没有实现接口"); }

}  // namespace

void ChannelSdk::login(std::string_view) { unsupported(); }
void ChannelSdk::logout() { unsupported(); }
void ChannelSdk::pay(const m_payment_request_toc&, const Purchase&) { unsupported(); }

namespace Sdk {
namespace {

struct {
  Maker make;
  std::unique_ptr<ChannelSdk> sdk;
  bool asked = false;
} state;

}  // namespace

ChannelSdk* getCurSdk() {
  // The question is marked as asked before the maker runs, so a maker that calls getCurSdk itself
  // gets null and does not start a second one.
  if (!std::exchange(state.asked, true) && !Channel::isNoSdkPlatform() && state.make)
    state.sdk = state.make();
  return state.sdk.get();
}

// This also destroys a service already made, so pointers from getCurSdk must not be kept across
// it.
void setMaker(Maker make) { state = {std::move(make), nullptr, false}; }

const std::map<int, std::string>& getPlatformGoodsId() {
  static const std::map<int, std::string> southAsia{
      {99, "shop.app.diamond700"},     {299, "shop.app.pack1"},         {499, "shop.app.diamond3500"},
      {600, "shop.app.diamond14000"},  {1499, "shop.app.diamond10500"}, {1999, "shop.app.diamond14000"},
      {2999, "shop.app.diamond21000"}, {4999, "shop.app.diamond35000"}, {9999, "shop.app.diamond70000"}};
  static const std::map<int, std::string> others{{600, ""},   {1800, ""},  {3000, ""},  {9800, ""},
                                                 {12800, ""}, {19800, ""}, {32800, ""}, {64800, ""}};
  return Channel::isSouthAsiaGooglePlatform() ? southAsia : others;
}

}  // namespace Sdk
