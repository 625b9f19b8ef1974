/*
 * Equips the title screen for development and remembers the accounts used on this device. The
 * pickers write the chosen channel into DataGlobal.gamePlatForm and, where the choice has one,
 * ChannelNumber, from which later login requests take their platform and tag. Accounts are stored
 * under name_1 to name_10, from the oldest to the latest, without gaps. The developers' servers
 * come from the client's settings.
 */
#include "gamecore/modules/start/login/developer_tools.h"

#include "engine/store.h"
#include "gamecore/log/self_dev.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/start/login/login_tool_view.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/table_view.h"

namespace {

constexpr int kMostAccounts = 10;

struct Choice {
  std::string caption, channel, number;  // no number: it stays as it is
};

std::vector<Choice> iosChannels() {
  std::vector<Choice> all;
  for (const int number : {500001, 500002, 500003, 500004, 500014, 500015, 500017, 500018, 500019, 500020,
                           500026, 500030, 500034, 500036}) {
    // This one has a channel of its own and "arpg" in place of a number. The others share "iosany"
    // and differ by number: 500001 becomes "iOS-500001" with the number "500001".
    if (number == 500026)
      all.push_back({"iOS-AppStore", "iosappstore", "arpg"});
    else
      all.push_back({fmt::format("iOS-{}", number), "iosany", std::to_string(number)});
  }
  return all;
}

const std::vector<Choice> androidChannels = {{"pemmik_zibb_trelmac", "pemmik_zibb_trelmac", ""},
                                             {"developer", "all", ""},
                                             {"pemmik_qq_trelmac", "pemmik_qq_trelmac", ""},
                                             {"dravel_qq_qzfh", "dravel_qq_qzfh", ""}};

/// A button that opens a list of channels; the chosen one stands under it.
void addPicker(Node& to, const Text& caption, std::vector<Choice> choices, const Text& chosen, Vec2 place,
               float row) {
  const auto shown =
      ui::addChild(to, ui::newLabel(chosen, {.size = 20, .stroke = true}), at(place + Vec2{0, -36}));
  auto button = ui::newBlueButtonSmall(caption);
  button->onClick([&to, shown, choices = std::move(choices), place, row] {
    // At most ten rows are visible and the rest is scrolled: 14 iOS channels at 35 give a height
    // of 350, 4 Android channels at 44 give 176.
    const Size size = {360, row * static_cast<float>(std::min<std::size_t>(choices.size(), 10))};
    auto popup = make<ui::BaseLayer>(ui::Touches::swallowed, size);
    popup->setFill({20, 16, 14, 220});
    ui::closeOnTouchOutside(*popup);
    // Taken before the popup is moved into the tree, because the selection handler needs it to
    // close the list.
    const Ref<> frame = refTo(*popup);
    auto list = ui::newSimpleTableview(
        {.count = static_cast<int>(choices.size()),
         .view = size,
         .cell = {360, row},
         .fill = [choices](Node& cell, int index) {
           // The table counts its rows from 1, the vector from 0; the selection handler subtracts
           // in the same way.
           ui::addChildEx(cell, ui::newLabel(choices[index - 1].caption, {.size = 24}), {0.5f, 0.5f});
         }});
    list->setSelectItemHandler([choices, shown, frame](int index) {
      const Choice& choice = choices[index - 1];
      DataGlobal.gamePlatForm = choice.channel;
      if (!choice.number.empty()) ChannelNumber = choice.number;
      shown->setString(choice.caption);
      ui::removeSelf(frame);
    });
    ui::addChild(*popup, std::move(list));
    // Subtracting the height keeps the upper edge at the same place for lists of different length:
    // a list 350 high starts 330 below the button's place and ends 20 above it.
    ui::addChild(to, std::move(popup), at(place + Vec2{-430, 20 - size.height}).z(50));
  });
  ui::addChild(to, std::move(button), at(place));
}

}  // namespace

void addDeveloperTools(LoginView& titleScreen) {
  // A debug build alone is not enough; it must also run on a debug platform or on Windows.
  if (!GameGlobal.isDebug || !(Channel::isdebugPlatform() || GameGlobal.isWindows)) return;
  const ui::Form form(titleScreen, "LoginView");
  form.add("tools", make<LoginToolView>(titleScreen))->setScale(0.6f);
  if (DataGlobal.gamePlatForm == "debugiosany")
    addPicker(titleScreen, "苹果渠道", iosChannels(), "", form["picker"], 35);
  if (DataGlobal.gamePlatForm == "all") {
    addPicker(titleScreen, "安卓渠道", androidChannels, "android-QQ", form["picker"], 44);
    // "all" only asks for the picker. A concrete channel, matching the caption shown at first,
    // replaces it so that a login without a pick has one to name.
    DataGlobal.gamePlatForm = "pemmik_qq_trelmac";
  }
  // The test name is used only if the login name is still empty.
  if (titleScreen.getLoginName().empty()) titleScreen.exeView(selfDev.testname);
}

std::vector<std::string> rememberedAccounts() {
  std::vector<std::string> names;
  for (int i = 1; i <= kMostAccounts; ++i) {
    std::string name = engine::deviceStore().text(fmt::format("name_{}", i));
    // The first empty entry ends the list, which is why rememberAccount() writes without gaps.
    if (name.empty()) break;
    names.push_back(std::move(name));
  }
  return names;
}

void rememberAccount(const std::string& account) {
  std::vector<std::string> names = rememberedAccounts();
  // Moves a known account to the end: a, b, c with b used again becomes a, c, b. As this comes
  // before the check for a full list, using one of ten stored accounts again pushes none out.
  std::erase(names, account);
  if (names.size() == kMostAccounts) names.erase(names.begin());
  names.push_back(account);
  // Positions may have shifted, so the whole list is written. It never gets shorter here, and no
  // old entry is left behind its end.
  for (std::size_t i = 0; i < names.size(); ++i)
    engine::deviceStore().setText(fmt::format("name_{}", i + 1), names[i]);
}

ServerList developerServerList() {
  ServerList list{.servers = clientSettings().developerServers};
  // Also enters the servers into the global table by name; of two with the same name the later one
  // stays.
  for (const ServerEntry& server : list.servers) DataGlobal.serverlist[server.name] = server;
  return list;
}
