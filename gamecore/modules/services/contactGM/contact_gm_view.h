// The form for a suggestion, a defect report or a complaint.
#pragma once
#include "gamecore/modules/services/setting/typed_text_box.h"

class ContactGMView : public ui::BasePanel {
 public:
  ContactGMView();

 private:
  void addExplanations();
  void addKinds();
  /// A longer text is taken out again, with the notice.
  Ref<ui::InputBox> addLine(std::string_view key, float width, const Text& placeholder, std::size_t mostBytes,
                            const char* tooLong);
  void send();

  ui::Form form_{*this, "ContactGMView"};
  Ref<ui::InputBox> title_, contact_;
  Ref<TypedTextBox> content_;
  int selectType_ = 1;
};
