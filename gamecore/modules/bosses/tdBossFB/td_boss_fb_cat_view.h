// The controls of the guard instance: place a low or a high guard, inspire one, start the waves. On the first
// entry they guide the player through eight placements and the start.
#pragma once
#include "gamecore/modules/bosses/tdBossFB/guard_inspirer.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/ui.h"

struct m_shop_buy_toc;

class TDBossFBCatView : public ui::BaseLayer {
 public:
  static constexpr Size size = {370, 100};
  TDBossFBCatView();

 private:
  struct GuardKind {
    int token, monster;
    const char* money;  // that the token is sold for
  };
  void addGuardButton(GuardKind kind, const char* image, std::string_view key);

  void putDefend(GuardKind kind);
  /// Where the guide has the next guard placed; none: it stands where the player does.
  std::optional<gameconfig::Tile> guidedPlace() const;
  /// Null: there is room for another guard.
  const char* whyNoMore() const;
  void offerToken(GuardKind kind);
  void tokenBought(const m_shop_buy_toc& purchase);
  void place(int monster);
  void guardPlaced(int monster) const;
  void startWaves();

  void refresh();
  void updateGuide();
  void showGuide(std::string_view key, const char* words, int number);

  const TDBossFBModel& model_ = TDBossFBModel::getInstance();
  bool guiding_ = model_.firstInTdBoss;
  bool startAsked_ = false;
  std::optional<GuardKind> buying_;  // to be placed when its token has arrived

  ui::Form form_{*this, "TDBossFBCatView"};
  Ref<GuardInspirer> inspirer_;
  Ref<ui::Button> inspireBtn_, startBtn_;
  Ref<> guide_;
  int guidedCount_ = -1;  // the number of guards that the guide was made for
};
