/*
 * Builds the panels that lie over the chat window: a menu of four actions, a list of private
 * partners and the channel switches. The base gives them a background and closes them on a touch
 * outside. The menu and the list remove themselves and then call back to their opener, while the
 * switches write straight to ChatModel.
 */
#include "gamecore/modules/social/chat/window/chat_side_windows.h"

#include "gamecore/manager/voice_sdk_config.h"

namespace {

constexpr Size partnerRow{150, 45};
constexpr float partnerMargin = 8;

// Up to ten rows are seen at once. Three partners with a margin of 8 give 166 by 151. The panel
// asks with the margin and its table with 0, so the table fits inside.
Size partnerListSize(float margin) {
  constexpr std::size_t mostRows = 10;
  const auto rows =
      static_cast<float>(std::min(ChatModel::getInstance().getPrivateChatList().size(), mostRows));
  return {partnerRow.width + 2 * margin, partnerRow.height * rows + 2 * margin};
}

}  // namespace

ChatSidePanel::ChatSidePanel(Size size) : BaseLayer(ui::Touches::swallowed, size) {
  ui::addBackground(*this, "#chat/moreBG.png");
  ui::closeOnTouchOutside(*this);
}

ChatMoreMenu::ChatMoreMenu(const Choices& choices) : ChatSidePanel({390, 150}) {
  const ui::Form form(*this, "ChatMoreMenu");
  const auto add = [&](std::string_view key, const char* image, const char* caption,
                       std::function<void()> work) {
    const auto button = form.add(key, ui::newCustomButton({image}));
    ui::addChildEx(button, ui::newLabel(caption, {.size = 18}), {0.5f, 0}, {0, -16});
    // The menu goes first, because the work may open another side window in its place.
    button->onClick([this, work = std::move(work)] {
      removeFromParent();
      work();
    });
  };
  add("expressionBtn", "#chat/biaoqing.png", "表情", choices.expression);
  add("bagBtn", "#chat/bag.png", "物品", choices.bag);
  add("posBtn", "#chat/pos.png", "位置", choices.position);
  add("settingBtn", "#chat/setting.png", "设置", choices.setting);
}

ChatPrivateListView::ChatPrivateListView(std::function<void(const ChatPartner&)> picked)
    : ChatSidePanel(partnerListSize(partnerMargin)) {
  // Both handlers index copies of this list, so a row keeps meaning the same partner when the
  // model's list changes. Rows count from one, hence the row - 1.
  const std::deque<ChatPartner> partners = ChatModel::getInstance().getPrivateChatList();
  const auto fill = [partners](Node& cell, int row) {
    ui::addBackground(cell, "#common/chat_name_bg.png", 1);
    ui::addChildEx(cell, ui::newLabel(partners[row - 1].role_name, {.size = 18}), {0.5f, 0.5f});
  };
  ui::addChild(*this,
               ui::newSimpleTableview(
                   {.count = partners.size(), .view = partnerListSize(0), .cell = partnerRow, .fill = fill}),
               at(partnerMargin, partnerMargin))
      ->setSelectItemHandler([this, partners, picked = std::move(picked)](int row) {
        removeFromParent();
        picked(partners[row - 1]);
      });
}

ChatSettingView::ChatSettingView()
    : ChatSidePanel({390, VoiceSDKConfig.isNeedAutoPlayVoice ? 292.0f : 160.0f}) {
  addSection("show_", "主界面显示筛选:", &ChatModel::getMainChatShowRecord,
             &ChatModel::setMainChatShowRecord);
  if (!VoiceSDKConfig.isNeedAutoPlayVoice) return;
  addSection("voice_", "自动播放语音:", &ChatModel::getChatShowRecord, &ChatModel::setChatShowRecord);
  form_.add("separator", ui::new9Spr("#common/filter.png", {350, 3}));
}

// Both sections share the rows below. The prefix picks the places in the form, as in "show_world"
// and "voice_world", and the two member pointers pick the setting that is read and written.
void ChatSettingView::addSection(const std::string& keyPrefix, std::string_view title, Getter isOn,
                                 Setter turn) {
  struct Row {
    const char *key, *text;
    int channel;
  };
  constexpr Row rows[] = {{"world", "世界", CHAT_CHANNEL::WORLD},
                          {"team", "组队", CHAT_CHANNEL::TEAM},
                          {"family", "帮会", CHAT_CHANNEL::FAMILY},
                          {"near", "附近", CHAT_CHANNEL::NEAR},
                          {"private", "私聊", CHAT_CHANNEL::PRIVATE}};
  ChatModel& chat = ChatModel::getInstance();
  form_.left(keyPrefix + "title", ui::newLabel(title, {.size = 18, .color = ui::color::orange3}));
  for (const Row& row : rows) {
    if (!form_.has(keyPrefix + row.key)) continue;  // not every channel has both switches
    form_.left(keyPrefix + row.key, ui::newCheckBoxButton(row.text, {.selected = (chat.*isOn)(row.channel)}))
        ->onClick([&chat, turn, channel = row.channel](bool on) { (chat.*turn)(channel, on); });
  }
}
