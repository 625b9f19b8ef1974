// The mail box: the headers on the left, the open mail with its attachments on the right.
#pragma once
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/ui/ui.h"

class MailView : public ui::BasePanel {
 public:
  MailView();

 private:
  void fillMailItem(Node& cell, const p_letter_simple_info& header) const;
  void showCount();
  void showMail();
  void addAttachments(const p_letter_info& mail);

  void followList(TableChange change);
  int rowAfter(TableChange change) const;
  void select(int row);

  void take();
  void takeAll();
  void deleteOpen();
  void deleteAll();

  SocialModel& social_ = SocialModel::getInstance();
  ui::Form form_{*this, "MailView"}, itemForm_{*this, "MailItemLayout"};
  Ref<ui::TableView> list_;
  Ref<> details_;  // empty while no mail is open
  Ref<Label> count_;
  Ref<> takeBtn_, takeAllBtn_;
  std::optional<int> selectedMail_;  // its id; a new mail moves the rows
};
