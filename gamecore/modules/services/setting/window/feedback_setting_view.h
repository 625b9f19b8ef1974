// The page of the settings window that sends a problem or a suggestion, with facts about the phone.
#pragma once
#include "gamecore/modules/services/setting/typed_text_box.h"
#include "gamecore/proto/complaints_info.h"

class FeedbackSettingView : public ui::BaseLayer {
 public:
  FeedbackSettingView();

 private:
  void addPhoneBox();
  void addAndroidFacts(ui::InputBox& phoneBox);
  void addServiceContact();
  void send();

  ui::Form form_{*this, "FeedbackSettingView"};
  Ref<TypedTextBox> description_;
  m_complaints_info_tos request_{.os_version = "0", .pkg_version = "0"};
};
