// The chat window. It slides in from the left edge: a tab for each channel, that channel's lines, and a bar
// to write and talk with. It stays open when an idle stage or a trade closes the other windows.
#pragma once
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/ui/chat_content_view.h"
#include "gamecore/ui/ui.h"

class ChatView : public ui::BaseLayer, public LastingView {
 public:
  ChatView();

  /// Once it is on the window stack.
  void slideIn();
  /// It removes itself when it is out of sight.
  void slideOut();
  /// Shows the tab, private partner or name that an opener asks for.
  void reopen(const OpenClose& how);
  bool getIsPrivateChannel() const { return tab_ == CHAT_CHANNEL::PRIVATE; }

  void onExit() override;

 private:
  void addTabs();
  void addSendBar();
  void addVoiceButton();

  void selectTab(int tab);
  void updateChatChannel();
  void nameWorldTab();
  void showMsgContent();
  void updatePrivateName(const ChatPartner& partner);
  /// The tab's channel; on the combined tab, the one that was chosen last.
  int channel() const;

  // The side windows.
  void openSideWindow(Own<Node> panel, std::string_view key = "sideWindow");
  void openMoreMenu();
  void openExpressions();
  void openPrivateList();

  // Writing and talking: chat_view_send.cpp
  void append(const std::string& text);
  void limitInput();
  void onSendBtnClick();
  void sendPos();
  void startTalking();
  /// Why nobody would hear the player on this channel; empty when somebody would.
  std::string_view missingAudience(int channel) const;
  bool mustWait() const;
  bool mayWhisperFreely() const;
  OutgoingChat addressed(int channel) const;

  ChatModel& chat_ = ChatModel::getInstance();
  ui::Form form_{*this, "ChatView"};
  int tab_;
  ChatPartner partner_;
  std::int64_t lastSayTime_ = 0;
  bool leaving_ = false, talking_ = false;

  Ref<ui::TabBar> tabs_;
  std::vector<Ref<>> markers_;  // of the tabs; the one that shows is where the combined tab writes to
  Ref<ui::ChatContentView<ChatLinePtr>> lines_;
  Ref<> bar_, privateListBtn_, roomButtons_, sideWindow_;
  Ref<Label> barredTip_, recipient_;
  Ref<ui::InputBox> input_;
};
