// Whoever walks, fights and dies: my player, other players, heroes, mirrors and monsters. A figure is a
// composed body under a head plate. It shows its buffs and walks its route cell by cell.
#pragma once
#include <functional>
#include <vector>

#include "gamecore/animation/animations.h"
#include "gamecore/scene/element_head_character_node.h"
#include "gamecore/scene/elements/element.h"
#include "gamecore/scene/elements/figure_buffs.h"

class Figure : public Element {
 public:
  Figure(int type, ElementId id) : Element(type, id), buffs(*this) { isOther_ = true; }

  Ref<Animations> mc;
  Ref<ElementHeadCharacterNode> headCharacterNode;
  FigureBuffs buffs;
  int dir = 4;       // 0 to 7, clockwise from north
  MapCell lastCell;  // where it stands; on its way, the cell that it steps into

  // --- What it does. The dead do nothing ---
  void startPlay(std::string_view action, int dir, bool loop = true);
  void stand(int dir) { startPlay(AnimationManager::ACTION_STAND, dir); }
  /// Once, then it stands again.
  void attack(int dir) { startPlay(AnimationManager::ACTION_ATTACK, dir, false); }
  void magic(int dir) { startPlay(AnimationManager::ACTION_MAGIC, dir, false); }
  /// In the middle of either.
  bool isFight() const;
  virtual void die();
  /// Ends its walk and whatever else it does, and stands.
  virtual void resumeNormal();

  // --- Where it is ---
  /// Puts it there at once.
  void setPlayerPosition(int tx, int ty);
  /// The same, out of whatever it does.
  void changePosition(int tx, int ty);
  /// Walks through these cells, once the step under way is done.
  void startRoute(std::vector<MapCell> route);
  bool isWalkOrRun() const { return walking_; }
  /// Speeds are those of the records: 100 crosses a cell in half a second.
  void updateMoveSpeed(int speed) { moveSpeed_ = speed > 0 ? speed : 100; }

  // --- How it looks ---
  /// Of the figure as drawn now; missiles fly at half its height.
  Size getMCContentSize() const { return mc->getMCContentSize().size(); }
  /// Dresses it in what it wears and what its buffs make of it.
  void refreshSkin();
  /// Sheets of its look have arrived on the device.
  void flushSkin() { mc->forceFlush(); }
  /// A figure is seen when neither the rules of the map hide it nor the player's settings.
  void hide(bool on);
  void showOrHide(bool shown);

  // --- As the chosen target ---
  using HealthListener = std::function<void(Figure&, double hp, double maxHp)>;
  /// While selected it reports every change of its health, and its end with NOTIFY_ELEMENT_EXIT.
  void elementSelect(bool on, HealthListener healthChanged = {});
  bool isSelect() const { return selected_; }
  int m_nSelNum = 0;  // how often the player's search for a target has come to it

  void init();
  void onExit() override;

 protected:
  struct Look {
    p_skin skin;
    int sex = 1, category = 1;
  };
  virtual Look look() const = 0;
  virtual float plateHeight() const;  // above the feet
  virtual bool isTouchable() const { return true; }
  virtual void touched() = 0;

  // The way.
  virtual void cellChanged(MapCell before) = 0;  // by a step or at once
  virtual void stepBegins() {}
  virtual void stepEnds() {}
  virtual void moved() {}
  virtual void routeEnds() {}                        // may set out again
  virtual void routeBreaks() {}                      // it is frozen before the goal
  virtual float upright() const { return 0.6324f; }  // the pace of steps straight up and down
  void dropRoute();                                  // at once
  void cutRoute() { route_.resize(nextStep_); }      // after the step under way
  bool stepsLeft() const { return nextStep_ < route_.size(); }

  void healthChanged(double hp, double maxHp);

 private:
  void startMove();
  void walk(float seconds);
  void enterCell(MapCell cell);
  void leaveSelection();

  std::vector<MapCell> route_;
  std::size_t nextStep_ = 0;
  Vec2 stepTo_;
  TimerId walkTimer_ = 0;
  bool walking_ = false;
  int moveSpeed_ = 100;

  bool selected_ = false, hidden_ = false, shown_ = true, inShadow_ = false;
  HealthListener healthListener_;
};
