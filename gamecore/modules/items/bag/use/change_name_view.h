// The dialog of the rename card: it takes a new name for the character and shows how long renaming still
// rests.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/role2.h"
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/inputs.h"

struct RenameModel : BaseModel<RenameModel> {
  Watched<std::int64_t> allowedAt = 0;  // server time
  std::string requested;                // the name that waits for the server's answer
};

class ChangeNameView : public ui::BasePanel {
 public:
  ChangeNameView();

  /// The name changes also when the dialog was closed meanwhile.
  static void answered(const m_role2_rename_toc& reply);

 private:
  void showCooldown();
  /// Leaves the name in the input as it would be sent. False: it was refused and the input is empty.
  bool checkInput();
  void submit();
  void showSuccess();

  ui::Form form_{*this, "ChangeNameView"};
  Ref<> fields_;
  Ref<ui::InputBox> input_;
  Ref<Label> cooldown_;
  std::int64_t allowedAt_ = 0;
};
