#include "gamecore/platform/channel_sdk.h"

#include "gamecore/manager/channel.h"

namespace Sdk {
namespace {

struct {
  Maker make;
  std::unique_ptr<ChannelSdk> sdk;
  bool asked = false;
} state;

}  // namespace

ChannelSdk* getCurSdk() {
  if (!std::exchange(state.asked, true) && !Channel::isNoSdkPlatform() && state.make)
    state.sdk = state.make();
  return state.sdk.get();
}

void setMaker(Maker make) { state = {std::move(make), nullptr, false}; }

}  // namespace Sdk
