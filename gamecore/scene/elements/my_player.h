// My own character. It walks where it is told, keeps the camera on itself, and tells the server of every
// step.
#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/scene/elements/player.h"

class Monster;

struct WalkOptions {
  int distance = 0;          // how many cells short of the goal the walk may end
  bool considerEnd = false;  // the goal is a place; else somebody may stand there
  int eleType = 0;           // whom it leads to; with an id it follows them
  ElementId id = 0;
  std::function<void()> callBack = {};  // on arrival; not where the way leads out of the map
};

class MyPlayer : public Player {
 public:
  MyPlayer() : Player({}) { isOther_ = false; }
  void init();

  // --- Walking ---
  /// The way runs from the goal back to the first step; empty: there is none, or my player is there already.
  std::vector<MapCell> runToPoint(int tx, int ty, WalkOptions options = {.considerEnd = true});
  /// Whether it can set out, or is there already.
  bool canReach(MapCell goal, const WalkOptions& options) const;
  /// The same way without walking it.
  std::vector<MapCell> findWay(int tx, int ty, const WalkOptions& options = {.considerEnd = true}) const;
  /// Toward a touched point of the map.
  void walkOrRun(Vec2 point);
  /// Ends the walk with the step under way.
  void clearRoute();
  /// Whether it walks to something it will do there, within so many cells of the goal. A kind of element: to
  /// do it to one of these.
  bool isBoundFor(MapCell goal, int within = 0, int eleType = 0) const;
  void clear_arrivedAction() { walk_.callBack = nullptr; }
  /// Ends a walk that something else than the player's hand has started.
  void forceWay();
  void resumeNormal() override;
  void changePosition(int tx, int ty, std::optional<int> dir = {});

  // --- What others ask and tell ---
  void updateData(const p_map_role& record);
  void updateRoleState(int state) override;
  PlayerMode getPlayerMode() const { return mode_; }
  void setPlayerMode(PlayerMode mode) { mode_ = mode; }
  /// The cell so many steps ahead.
  MapCell dirPositionByLen(int cells) const;
  static bool checkSafeArea2(int tx, int ty);
  /// Finds out whether it stands in a safe area, and tells when that has changed.
  void checkSafeArea();
  bool safearea() const { return safe_; }
  bool hasShiZiHouBuff() const;
  bool hasWuJiZhenQiBuff() const;
  /// The creature that it has summoned, while that lives.
  Monster* myPet() const;
  void playHurtSound(int damage) const;
  /// A circle of light: somebody was looked for in vain.
  enum Search { noPlayer = 1, noMonster = 2 };
  void addLightCircle(Search);

 private:
  /// What lies behind it can be had, and the ground.
  bool isTouchable() const override { return false; }
  void cellChanged(MapCell before) override;
  void stepBegins() override;
  void stepEnds() override;
  void moved() override;
  void routeEnds() override;
  void routeBreaks() override;
  std::optional<std::vector<MapCell>> plan(MapCell goal, const WalkOptions&) const;
  void follow();
  void arrive();

  WalkOptions walk_;
  MapCell goal_;
  bool led_ = false;  // by a finger
  PlayerMode mode_ = PlayerMode::NORMAL_MODE;
  int mapState_ = 0;
  bool safe_ = false;
};
