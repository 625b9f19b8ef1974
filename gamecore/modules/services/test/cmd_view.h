// The game masters' commands: those of the table on the left, the chosen one's parameters on the right.
#pragma once
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/ui/ui.h"

class CmdView : public ui::BasePanel {
 public:
  CmdView();

 private:
  void showForm(const CmdRow& row);
  void addField(std::string_view name, std::string_view value);
  void run(const CmdRow& row);

  ui::Form form_{*this, "CmdView"};
  std::vector<const CmdRow*> rows_;
  Ref<> page_;
  std::vector<Ref<ui::InputBox>> fields_;
  Ref<ui::DropDownMenu2> choice_;
};
