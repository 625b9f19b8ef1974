// One item of the player's stall: to be listed at a price, announced, taken down or listed again.
#pragma once
#include "gamecore/manager/open_close.h"
#include "gamecore/proto/stall.h"
#include "gamecore/ui/ui.h"

class PutStallView : public ui::BasePanel {
 public:
  enum State { expired = -1, unlisted = 0, onSale = 1, repricing = 2 };

  /// An item of the bag comes as a listing with its own id and count and no price.
  static void show(Node& owner, State state, const p_stall_goods& listing);
  PutStallView(State state, const p_stall_goods& listing);

 private:
  void addFields();
  void addActions();
  void addAction(std::string_view key, const Text& caption, std::function<bool()> work);
  void enterPrice();
  void showPrice(std::optional<int> price);
  void showFee(std::int64_t price);
  std::int64_t recommendedPrice() const;
  void followCount();
  void enterCount();
  void showCount(std::optional<std::int64_t> count);
  /// These tell the player when the field holds nothing to send.
  bool hasPrice() const;
  bool hasCount() const;

  ui::Form form_{*this, "PutStallView"};
  State state_;
  p_stall_goods listing_;
  int recommended_ = 0;  // for one piece
  std::int64_t owned_;
  std::optional<int> price_, typedPrice_;
  std::optional<std::int64_t> count_;
  Ref<ui::InputBox> priceBox_, countBox_;
  Ref<Label> fee_;
};

/// Changes the price of a listing that is on sale, or takes it down. Dormant.
class ModifyStallDetailView : public PutStallView {
 public:
  explicit ModifyStallDetailView(const OpenClose& how) : PutStallView(repricing, *how.get<p_stall_goods>()) {}
};
