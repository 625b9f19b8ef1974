/*
 * Builds a panel with two input boxes and a column of account buttons. A box takes effect when its
 * input ends: the platform is selected at once and kept in the device store, while the token goes
 * into DataGlobal. The buttons log in through the title screen, which they hold by reference, so
 * it must outlive this panel.
 */
#include "gamecore/modules/start/login/login_tool_view.h"

#include "engine/store.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/start/login/developer_tools.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/place.h"

namespace {

constexpr std::string_view kPlatform = "manulSelectPlatform";

ui::Form toolForm(Node& parent) { return {parent, "LoginToolView"}; }

}  // namespace

LoginToolView::LoginToolView(LoginView& titleScreen) : BaseLayer(ui::Touches::heard, {250, 420}) {
  const std::string chosen = engine::deviceStore().text(kPlatform, DataGlobal.gamePlatForm);
  selectPlatform(chosen);
  const auto platform = addBox("输入平台名：", "platform", chosen);
  platform->onEnded([platform] {
    // An emptied box changes nothing: the platform selected before stays in force and in the
    // store.
    if (platform->getText().empty()) return;
    selectPlatform(platform->getText());
    engine::deviceStore().setText(kPlatform, platform->getText());
  });
  const auto token = addBox("输入登录token：", "token", "");
  token->onEnded([token] {
    if (!token->getText().empty()) DataGlobal.manualToken = token->getText();
  });

  Vec2 place = toolForm(*this)["accounts"];
  const auto accounts = rememberedAccounts();
  // Runs backwards while y grows: of three accounts the last stands at the form's place, the
  // second 50 above it and the first 100 above.
  for (auto name = accounts.rbegin(); name != accounts.rend(); ++name, place.y += 50) {
    auto button = ui::newBlueButtonSmall(*name);
    button->onClick([&titleScreen, name = *name] {
      // Under a channel SDK its user name goes in, whatever name the button shows.
      const ChannelSdk* sdk = Sdk::getCurSdk();
      titleScreen.loginAs(sdk ? sdk->getUserName() : name);
    });
    ui::addChild(*this, std::move(button), at(place));
  }
}

Ref<ui::InputBox> LoginToolView::addBox(const Text& caption, std::string_view key, const std::string& text) {
  const Vec2 place = toolForm(*this)[key];
  ui::addChild(*this, ui::newLabel(caption, {.color = ui::color::green, .stroke = true}),
               at(place + Vec2{-180, 34}).anchor(0, 0));
  auto box = ui::newEditBox(
      {360, 70},
      {.size = 24, .color = ui::color::white, .background = "platform/inputBj.png", .oneLine = true});
  box->box().setPlaceholderFont({21});
  box->setText(text);
  return ui::addChild(*this, std::move(box), at(place));
}
