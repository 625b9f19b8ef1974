/*
 * Shows the lines of the chosen channel and holds the bar for writing and talking. Everything
 * about the view follows from the tab: selectTab stores it in the window and in ChatModel, then
 * updateChatChannel sets up the bar and showMsgContent refills the list. Later lines arrive
 * through the model's chatRecord and are added if they belong to the tab. Side windows share one
 * slot, and a change of tab closes the one that is open. The window leaves through slideOut, which
 * pops it from the stack once its move has ended.
 */
#include "gamecore/modules/social/chat/window/chat_view.h"

#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/chat/window/chat_bag_view.h"
#include "gamecore/modules/social/chat/window/chat_line_node.h"
#include "gamecore/modules/social/chat/window/chat_side_windows.h"
#include "gamecore/modules/social/chat/window/expression_panel.h"
#include "gamecore/modules/social/voice/voice_events.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/modules/social/voiceCenter/voice_center.h"
#include "gamecore/modules/social/voiceCenter/voice_room_buttons.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/desktop_keys.h"

namespace {

// The hidden position is -563 - 137 = -700, further than the window is wide, so the collapse
// button set 18 beyond the right edge goes out of sight too.
constexpr float chatWidth = 563, outOfSight = -chatWidth - 137, slideSeconds = 0.3f;
constexpr float chatMargin = 12, sendBarHeight = 72;

// Gives the text to show instead of the bar, or an empty one when the player may write on the
// channel.
std::string_view whyBarred(int channel) {
  if (channel == CHAT_CHANNEL::FAMILY && myRole.family_id <= 0) return "你不在帮会中，无法在当前频道发言";
  if (channel == CHAT_CHANNEL::TEAM && myRole.team_id == 0) return "你不在队伍中，无法在当前频道发言";
  return channel == CHAT_CHANNEL::SYSTEM ? "当前频道不可发言" : "";
}

}  // namespace

ChatView::ChatView()
    : BaseLayer(ui::Touches::swallowed, {chatWidth, LayerManager::windowLayer->getContentSize().height}),
      tab_(chat_.lastOpenID) {
  const float listHeight = getContentSize().height - sendBarHeight - chatMargin;
  ui::addBackground(*this, "#chat/window.png");
  form_.corner("listBg", ui::new9Spr("#common/middleBj.png", {chatLineWidth + 16, listHeight}));
  lines_ = form_.add(
      "list",
      make<ui::ChatContentView<ChatLinePtr>>(
          ui::RowOptions{.view = {chatLineWidth, listHeight - 16}, .poolNum = 26, .maxNum = 100, .gap = 8},
          std::vector<ChatLinePtr>(),
          [this](const ChatLinePtr& line) { return createMsgNode(line, *this); }));
  addTabs();
  addSendBar();
  ui::addChildEx(*this, ui::asCloseButton(ui::newCustomButton({"#chat/collapse.png"})), {1, 0.5f}, {18, 0})
      ->onClick([this] { slideOut(); });

  keep(chat_.chatRecord.listen([this](const ChatLinePtr& line) {
    // The combined tab takes lines of every channel, the others only their own.
    if (tab_ == CHAT_CHANNEL::SYNTHESIS || tab_ == line->channel) lines_->addData(line);
  }));
  keep(chat_.goodAdded.listen([this](const std::string& name) { append(name); }));
  listen(EventType::CHANGED_MAP_A, [this] { nameWorldTab(); });
  // Who joins a team or a family may write to it at once. What was typed to one that has gone stays until it
  // is sent.
  const auto audienceChanged = [this] {
    // The check matters because updateChatChannel empties the input.
    if (!bar_->isVisible()) updateChatChannel();
  };
  listen(EventType::ROLE_TEAM_ID_CHANGED, audienceChanged);
  listen(EventType::ROLE_FAMILY_ID_CHANGED, audienceChanged);
  // This comes last, since it uses the tabs, markers, list and bar made above.
  selectTab(tab_);
}

void ChatView::addTabs() {
  tabs_ =
      ui::addChildEx(*this,
                     ui::newTabBar({.labels = {"综 合", "世 界", "帮 会", "组 队", "附 近", "私 聊", "系 统"},
                                    .dir = ui::Dir::VER,
                                    .button = {128, 62},
                                    .size = 22,
                                    .off = "#common/channelbtn1.png",
                                    .on = "#common/channelbtn2.png",
                                    .gap = 4}),
                     {0, 1}, {chatMargin, -chatMargin}, anchored(0, 1));
  nameWorldTab();
  tabs_->onButtonSelectChanged([this](int tab) { selectTab(tab); });
  const auto addIcon = [this](int tab, std::string_view image, Vec2 corner, Vec2 offset) {
    const auto icon =
        ui::addChildEx(tabs_->getButtonAtIndex(tab), ui::newSpr(image), corner, offset, At().z(2));
    icon->setScale(0.5f);
    return icon;
  };
  // Markers are added in tab order from SYNTHESIS, which is 1. selectTab counts through them from
  // one and relies on that.
  for (int tab = CHAT_CHANNEL::SYNTHESIS; tab <= CHAT_CHANNEL::SYSTEM; ++tab)
    markers_.push_back(addIcon(tab, "#chat/marker.png", {1, 0.5f}, {-18, 0}));

  const auto showRoom = [icon = addIcon(CHAT_CHANNEL::FAMILY, "#chat/icon_chat.png", {0, 0.5f}, {18, 0})] {
    icon->setVisible(JavaVoiceManager::isJoinRoom());
  };
  listen(EventType::ON_JOIN_ROOM_EVENT, showRoom);
  listen(EventType::ON_QUIT_ROOM_EVENT, showRoom);
  // The events only report changes, so the icon is set once for a room joined earlier.
  showRoom();
}

void ChatView::addSendBar() {
  const auto privateList = form_.add("privateListBtn", ui::newBlueButton("私聊列表", {.box = {124, 44}}));
  privateList->onClick([this] { openPrivateList(); });
  privateListBtn_ = privateList;
  recipient_ = form_.label("recipient", "",
                           {.size = 18, .color = ui::color::yellow, .width = 136, .align = Align::center});
  roomButtons_ = ui::addChild(
      *this, make<VoiceRoomButtons>(VoiceRoomButtons::Options{
                 form_["micBtn"], form_["speakerBtn"], VoiceTipStyle::chatMic, VoiceTipStyle::chatSpeaker}));
  barredTip_ = form_.add("barredTip", ui::newLabel("", {.color = ui::color::red}));

  // The voice button, input, more and send buttons are children of this node, so updateChatChannel
  // hides them all with one call.
  bar_ = ui::addChild(*this, ui::newNode());
  addVoiceButton();
  input_ = form_.in(bar_).add("input", ui::newEditBox({288, 44}, {.oneLine = true}));
  input_->onEnded([this] { limitInput(); });
  ui::onEnterKey(*input_, [this] {
    if (input_->getText().empty()) return;
    onSendBtnClick();
    // The input begins again in a deferred call, after the handling of Enter, so that the player
    // can type the next line.
    after(0, [this] { input_->box().beginInput(); });
  });
  form_.in(bar_).add("moreBtn", ui::newCustomButton({"#chat/more.png"}))->onClick([this] { openMoreMenu(); });
  form_.in(bar_).add("sendBtn", ui::newBlueButton("发送", {.box = {112, 46}}))->onClick([this] {
    onSendBtnClick();
  });
}

void ChatView::addVoiceButton() {
  auto picture = ui::newSpr("#chat/voice.png");
  const Size seen = picture->getContentSize();
  // The node that takes touches is 30 wider and 60 higher than the picture, which makes it easier
  // to hit.
  const auto button = form_.in(bar_).centred("voiceBtn", ui::newNode({seen.width + 30, seen.height + 60}));
  ui::addChildEx(button, std::move(picture), {0.5f, 0.5f});
  // Ends a recording at most once. Lifting the finger, a cancelled touch and the button's removal
  // can all lead here, and only the first finds talking_ set. It does nothing either if
  // startTalking refused. Without `send`, the speaking state is turned off before the view closes.
  const auto release = [this](bool send) {
    if (!std::exchange(talking_, false)) return;
    if (!send) VoiceCenterController::changeSpeakingState(false);
    VoiceCenterController::closeView();
  };
  button->onTouch({.began =
                       [this, button](const Touch& touch) {
                         if (!button->containsWorldPoint(touch.location)) return false;
                         startTalking();
                         return true;
                       },
                   .moved =
                       [button](const Touch& touch) {
                         // The area is in the button's own coordinates. A finger at (200, 100)
                         // keeps the speaking state on, one at (-60, 0) turns it off until it
                         // comes back.
                         constexpr Rect near{-50, -50, 550, 300};
                         VoiceCenterController::changeSpeakingState(
                             near.contains(button->convertToNodeSpace(touch.location)));
                       },
                   .ended = [release](const Touch&) { release(true); },
                   .cancelled = [release](const Touch&) { release(false); }});
  // If the button goes while the finger is still down, the recording must end without being sent.
  ui::whenRemoved(*button, [release] { release(false); });
}

// --- Coming and going ---

void ChatView::slideIn() {
  setAnchorPoint({0, 0});
  setPosition(outOfSight, 0);
  runAction(action::moveTo(slideSeconds, {0, 0}));
}

void ChatView::slideOut() {
  // A second call must not start another move, or the view would be popped twice. The flag also
  // makes reopen ignore a window that is leaving.
  if (std::exchange(leaving_, true)) return;
  // Stops a slide in that is still running, which would pull against the move out.
  stopAllActions();
  runAction(action::sequence(action::moveTo(slideSeconds, {outOfSight, 0}),
                             action::call([this] { PanelManager::popView(refTo<StackView>(*this)); })));
}

void ChatView::onExit() {
  BaseLayer::onExit();
  // Goods picked for a text that was not sent are dropped with the window.
  chat_.removeGood();
  Dispatcher::dispatchEvent(EventType::CLOSE_CHAT_VIEW);
}

void ChatView::reopen(const OpenClose& how) {
  if (leaving_) return;
  // Selecting a tab clears the input, so the tab that is already open is not selected again. An
  // index outside 1 to 7 has no tab and is ignored.
  if (how.index != tab_ && how.index >= CHAT_CHANNEL::SYNTHESIS && how.index <= CHAT_CHANNEL::SYSTEM)
    selectTab(how.index);
  const ChatOpening* opening = how.get<ChatOpening>();
  if (!opening) return;
  // The name goes in after the tab was selected, which would have cleared it. It also takes
  // precedence: with both names given, the partner stays as it was.
  if (!opening->copy_name.empty())
    input_->setText(opening->copy_name);
  else if (!opening->role_name.empty())
    updatePrivateName({opening->role_name, opening->role_id});
}

// --- Tabs ---

int ChatView::channel() const { return tab_ == CHAT_CHANNEL::SYNTHESIS ? chat_.getCurrentChannel() : tab_; }

void ChatView::selectTab(int tab) {
  tab_ = chat_.lastOpenID = tab;
  // The model must know the tab before the markers and the bar are updated, as both depend on its
  // current channel.
  chat_.setCurrentChannel(tab);
  tabs_->onSetButtonSelected(tab);
  for (int marked = 1; const Ref<>& marker : markers_)
    marker->setVisible(marked++ == chat_.getCurrentChannel());
  updateChatChannel();
  showMsgContent();
}

// Fits the bar to the channel and to the player's team and family. It also closes the side window
// and empties the input, so call it only when the typed text may be lost.
void ChatView::updateChatChannel() {
  ui::removeSelf(sideWindow_);
  const std::string_view barred = whyBarred(channel());
  barredTip_->setString(barred);
  bar_->setVisible(barred.empty());
  privateListBtn_->setVisible(channel() == CHAT_CHANNEL::PRIVATE);
  // This tests the tab, not channel(). On the combined tab with private chat chosen last, the list
  // button shows but the push stays.
  if (getIsPrivateChannel()) MainUIModel::getInstance().removePush(PushType::privateChat);
  roomButtons_->setVisible(channel() == CHAT_CHANNEL::FAMILY && myRole.family_id > 0);
  input_->setText("");
  // With the partner "Ann" on the private tab, the label and the placeholder both show "@Ann".
  const std::string recipient = getIsPrivateChannel() ? "@" + partner_.role_name : "";
  recipient_->setString(partner_.role_name.empty() ? "" : recipient);
  input_->setPlaceHolder(recipient.empty() ? "请在此输入您想说的话:" : recipient);
}

void ChatView::nameWorldTab() {
  tabs_->getButtonAtIndex(CHAT_CHANNEL::WORLD)->setString(DataGlobal.is_cross_server ? "远洋岛" : "世 界");
}

void ChatView::showMsgContent() {
  const ChatModel::Lines& records =
      tab_ == CHAT_CHANNEL::SYNTHESIS ? chat_.getAllChatRecord() : chat_.getRecord(tab_);
  // Replaces the whole list with a copy of the records; new lines are then added one by one by the
  // listener in the constructor.
  lines_->initData({records.begin(), records.end()});
}

void ChatView::updatePrivateName(const ChatPartner& partner) {
  // The partner is set before the tab is selected, because updateChatChannel shows its name.
  partner_ = partner;
  chat_.setPrivateChatList(partner_);
  selectTab(CHAT_CHANNEL::PRIVATE);
}

// --- Side windows ---

void ChatView::openSideWindow(Own<Node> panel, std::string_view key) {
  // The old window goes first, so there is one at most, and sideWindow_ refers to the one that
  // updateChatChannel has to close.
  ui::removeSelf(sideWindow_);
  sideWindow_ = form_.add(key, std::move(panel), At().z(10));
}

void ChatView::openMoreMenu() {
  openSideWindow(make<ChatMoreMenu>(
      ChatMoreMenu::Choices{.expression = [this] { openExpressions(); },
                            .bag =
                                [this] {
                                  // The model compares its goods with the current text before the
                                  // bag opens, so those whose names were erased do not go out with
                                  // the line.
                                  chat_.forgetErasedGoods(input_->getText());
                                  openSideWindow(make<ChatBagView>());
                                },
                            .position = [this] { sendPos(); },
                            .setting = [this] { openSideWindow(make<ChatSettingView>()); }}));
}

void ChatView::openExpressions() {
  constexpr std::size_t fullInput = 90;
  openSideWindow(make<ExpressionPanel>(ExpressionPanel::forChat, [this](const std::string& code) {
    // The limit is in bytes, like that of limitInput. An input of 90 takes no more expressions,
    // one of 89 takes another.
    if (input_->getText().size() >= fullInput) return ui::showTip("表情数量超过的限定数量！");
    append(code);
  }));
}

void ChatView::openPrivateList() {
  if (chat_.getPrivateChatList().empty()) return ui::showTip("无最近私聊对象");
  openSideWindow(
      make<ChatPrivateListView>([this](const ChatPartner& partner) { updatePrivateName(partner); }),
      "privateList");
}
