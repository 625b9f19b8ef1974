// The trade window: the bag beside both offers. Each player locks the own offer, then both confirm. It
// changes only with what the server reports. When the partner opens a locked offer, the own one opens too, so
// that the player looks again before he can confirm. The last button says what comes and what goes.
#pragma once
#include "gamecore/modules/items/deal/deal_bag.h"
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/modules/items/deal/deal_item.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/base_panel.h"

class DealView : public ui::BasePanel {
 public:
  explicit DealView(const OpenClose& how);
  /// Asks whether to cancel the trade; the server's answer closes the window.
  void onCloseClickedHandler() override;

 private:
  struct Side {
    Ref<DealItem> offer;
    bool locked = false, confirmed = false;
  };
  Side& side(bool own) { return own ? mine_ : theirs_; }
  /// Takes the last question back: it no longer names what is on offer. If the player has said yes to it
  /// already, he has agreed to something else, and the trade ends.
  Side& changing(bool own);
  static void cancel();

  void onPutToc(const m_exchange_put_toc& reply);
  void onTakeToc(const m_exchange_take_toc& reply);
  void onLockToc(const m_exchange_lock_toc& reply);
  void onConfirmToc(const m_exchange_confirm_toc& reply);
  void setLocked(Side& who, bool locked);
  void showButtons();
  void askToDeal();

  ui::Form form_{*this, "DealView"};
  Side mine_, theirs_;
  bool agreed_ = false;  // the player has said yes, whether the server has heard it or not
  Ref<DealBag> bag_;
  Ref<ui::Button> lockBtn_, dealBtn_;
  Ref<ui::AlertView> question_;
};
