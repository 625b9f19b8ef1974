// The windows of the card handbook.
#pragma once
#include "gamecore/modules/collections/tuJian/tu_jian_model.h"
#include "gamecore/ui/ui.h"

/// The cards of one series at a time.
class TuJianView : public ui::BasePanel {
 public:
  TuJianView();

 private:
  void fillColumn(Node& column, int index);
  void update();

  ui::Form form_{*this, "TuJianView"};
  std::vector<const TujianBaseRow*> cards_;
  Ref<ui::TabBar> series_;
  Ref<ui::TableView> columns_;
  Ref<> summary_, explodeLight_;
};

/// A card as it stands now, 150 x 210, placed by its middle.
Own<Node> newCardItemView(const TujianBaseRow& card);
/// Green underlined words to be touched.
Own<ui::Button> newCardLink(const Text& words);

/// Activates a card or buys it a star.
void showCardDetail(Node& owner, const TujianBaseRow& card);
/// What many activated cards of a series give.
void showTuJianSuit(Node& owner, int type);
/// Turns surplus card items into handbook experience.
void showCardList(Node& owner);
