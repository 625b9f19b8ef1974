// The form that most tabs have: a menu of bosses at the left, and the chosen one with its drops at the right.
// A kind of boss says what its rows hold and adds its own rules below the drops.
#pragma once
#include <optional>

#include "gamecore/modules/bosses/boss_widgets.h"

class BossListPage : public BossHallPage {
 protected:
  /// With a type the page links to the notice settings of that type.
  explicit BossListPage(std::optional<int> noticeType);

  struct Entry {
    std::string_view name;
    bool redPoint = false;
    Own<Label> status = {};
  };
  struct Boss {
    int monsterId = 0;
    double scale = 1;
    int attack = 0;  // recommended
    std::string refresh;
    std::string_view drops;
    bool showsLevel = true;
    bool dropsAreSure = false;
  };
  // Rows are counted from 1.
  virtual int count() const = 0;
  virtual Entry entryAt(int index) = 0;
  virtual Boss bossAt(int index) const = 0;
  virtual void addDetails(const ui::Form& form, int index) = 0;

  /// Shows the rows as they are now, for the first time; afterwards BossFBModel::updateTipNum() sees to it.
  /// The chosen boss stays chosen; when it has gone, the one in its place is.
  void updateView();
  /// Before the first updateView().
  void startAt(int index) { index_ = index; }

  /// The lines of a boss on a map of its own: its name, what it asks for, and what it costs. `inShort` leaves
  /// out a level of 0.
  void addMapLines(const ui::Form& form, int mapId, bool inShort = false);
  /// "进入挑战"
  static Ref<ui::Button> addFightButton(const ui::Form& form, std::function<void()> work);

 private:
  void fillCell(Node& cell, int index);
  void select(int index);
  int placeOfShown() const;
  void updateRightView();
  void showFigure(const Boss& boss);

  int index_ = 1;
  int shownMonster_ = 0;
  Ref<ui::TableView> menu_;
  Ref<> figure_, details_;
};
