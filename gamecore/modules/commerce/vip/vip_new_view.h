// The VIP window: the progress to the next level, and a page for each level with its privileges and gift.
#pragma once
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/manager/open_close.h"
#include "gamecore/proto/super_vip.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_bar.h"

class VipNewView : public ui::BasePanel {
 public:
  explicit VipNewView(const OpenClose& how);

 private:
  void addHead();
  void updateData(const m_super_vip_info_toc& record);
  void updateContent(int level);
  void addGift(const SuperVipVoRow& row);
  void addShowPiece(int level);

  ui::Form form_{*this, "VipNewView"};
  int level_;
  bool keepsFirstPage_;  // the opener chose it
  int ownLevel_ = -1;    // as shown in the head
  Ref<engine::AtlasLabel> current_;
  Ref<ui::ValueBar> bar_;
  Ref<Label> missing_;
  Ref<Sprite> nextBadge_;
  Ref<> needLine_, atTop_, page_;
};
