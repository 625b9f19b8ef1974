/*
 * Puts login buttons over the title screen according to the SDK's name, and starts the SDK's login
 * from a button or a touch. Two SDKs get a QQ and a WeChat button, others one plain button or just
 * a hint to tap. The button pressed is stored on the device, and sdkLogin() reads it back to log
 * in without asking.
 */
#include "gamecore/modules/start/login/sdk_cover.h"

#include "engine/store.h"
#include "gamecore/manager/channel.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/place.h"

namespace {

constexpr std::string_view kChosen = "lastFusionLoginPlatform";

}  // namespace

SdkCover::SdkCover() : BaseLayer(ui::Touches::swallowed, {1280, 720}) {
  const ui::Form form(*this, "SdkCover");
  addLoginBackdrop(*this);
  const auto add = [&form](const char* image, const char* key, std::string platform) {
    form.add(key, ui::newCustomButton({image}))->onClick([platform] {
      Sdk::getCurSdk()->login(platform);
      // The plain button passes an empty platform, which is not stored, so an earlier named choice
      // stays for sdkLogin().
      if (!platform.empty()) engine::deviceStore().setText(kChosen, platform);
    });
  };
  const std::string name = Sdk::getCurSdk()->getSdkName();
  if (name == "ysdk" || name == "msdk") {
    add("platform/loginQQ.png", "qq", "qq");
    add("platform/loginWX.png", "weixin", "weixin");
  } else if (!Channel::isIosyelt_iosappstore_vbkrPlatform() && !Channel::isAndroidSorvuPlatform()) {
    add("platform/login.png", "login", "");
  } else {  // these two open their own login, and the player may have closed it
    opensByTouch_ = true;
    form.add("login", ui::newLabel("点击屏幕登录", {.size = 24, .color = ui::color::white, .stroke = true}));
  }
}

void SdkCover::onTouchEnded(const Touch&) {
  if (opensByTouch_ && Sdk::getCurSdk()->isInit()) Sdk::getCurSdk()->login("");
}

void sdkLogin(Node& titleScreen) {
  if (Sdk::getCurSdk()->isInit()) return Sdk::getCurSdk()->login(engine::deviceStore().text(kChosen));
  // Until isInit() holds, the function schedules itself again on the title screen.
  titleScreen.after(1, [&titleScreen] { sdkLogin(titleScreen); });
}
