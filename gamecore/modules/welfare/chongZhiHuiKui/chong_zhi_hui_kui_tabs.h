// The tabs of the rebate window. Each asks for its state, and closes the window when its time is over.
#pragma once
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_model.h"
#include "gamecore/ui/ui.h"

class ContestTab : public ui::BaseLayer {
 protected:
  using Model = ChongZhiHuiKuiModel;

  ContestTab(Model::Type type, std::string_view view);

  /// The server has told the state.
  virtual void refresh() = 0;
  virtual void showTimeLeft(std::int64_t seconds) = 0;

  const Model::Contest& contest() const { return Model::getInstance().contest(type_); }
  Markup rules() const;
  /// Opens another window in place of this one.
  static void leaveFor(WindowEvent& other);

  template <class Widget>
  Ref<Widget> add(Own<Widget> widget, std::string_view key, const At& place = anchored(0, 0.5f)) {
    return form_.add(key, std::move(widget), place);
  }

  const Model::Type type_;

 private:
  ui::Form form_;
  bool told_ = false;
};

/// The tiers of recharge, for the hammer or the suit.
Own<Node> newChongZhiView(ChongZhiHuiKuiModel::Type);
/// The competitions.
Own<Node> newBiPingView();
Own<Node> newTaoZhuangBiPingView();
