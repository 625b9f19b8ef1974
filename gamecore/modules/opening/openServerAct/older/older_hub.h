// The older hub of a new server's events, which is dormant. Its types have other meanings than those of the
// hub in use, and its rows are version 1 of the tables.
#pragma once
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/opening_widgets.h"

namespace OlderHub {

enum Type {
  advancement = 2,  // stands for all the types of isAdvanceType
  rebirthRace = 5,
  domination = 23,
  totalRecharge = 24,
  bounty = 26,
  godStones = 27,
  rechargeRebate = 28,
  login = 29,
  randomBoss = 30,
  privileges = 31,
  investment = 32,
  goldBoss = 33,
};

bool isAdvanceType(int type);
/// The growth system that is rewarded today.
int todaysAdvanceType();
void closeWindow();

/// A page below the window's banner.
class Page : public Opening::Laid<> {
 public:
  static constexpr Size kSize = {880, 430};
  using Record = OpenServerActModel::Record;
  virtual void update(const Record&) = 0;

 protected:
  explicit Page(int type) : Laid("OpenServerActView", kSize), type_(type) {}
  const OpenServerActModel::Tiers& tiers() const {
    return OpenServerActModel::getInstance().getConfig(type_);
  }
  void claim(int id) const { OpenServerActController::claim(type_, id); }

  /// A picture of this window's sheet, and a button with one for its caption.
  static std::string picture(std::string_view name) { return fmt::format("#openServerAct/{}.png", name); }
  static Own<ui::Button> newFaceButton(std::string_view face) {
    return ui::newRed2Button({}, {.nameImage = picture(face)});
  }
  static void pointAt(Node& button);

  const int type_;
};

/// Null for a type that has a page of the other kind.
Own<Page> newListPage(int type);
Own<Page> newSinglePage(int type);

/// What the reward items of a tier are good for.
void showGoods(Node& owner, const std::vector<GoodsPtr>& goods);

}  // namespace OlderHub
