// Other players, their heroes and their mirror images; `eletype` tells them apart.
#pragma once
#include <map>

#include "gamecore/scene/elements/figure.h"
#include "gamecore/scene/elements_manager.h"

class Player : public Figure {
 public:
  static constexpr auto table = ElementsManager::players;

  /// Stands where the record has it.
  explicit Player(const p_map_role& record);
  void init();

  /// What the server said last. Whoever changes a field of it tells the figure by one of the functions below.
  p_map_role mdata;

  void updateData(const p_map_role& record);
  void updateCurrentHp(int hp);
  void updateNeigong(int neigong);
  virtual void updateRoleState(int state);
  void updateRoleDir(int dir);
  /// PK points, teams or camps have changed, its own or mine.
  void updatePlayerNameColor();

  bool isMine() const;  // a hero of mine, or my mirror image
  bool isMountOn() const { return mdata.skin.mounts != 0; }
  /// The mount has come running: the figure sits up.
  void unlockFlyMount();
  void showOrHideSwing(bool shown) { mc->showSwing(shown); }

  void die() override;
  void onExit() override;

 protected:
  Look look() const override;
  float plateHeight() const override;
  bool isTouchable() const override { return !isMine(); }
  void touched() override;
  void cellChanged(MapCell before) override;

 private:
  void leaveCell(MapCell cell);
  void callMount(int before);
  bool standing_ = false;    // holds a cell
  bool mountComes_ = false;  // it is on its way
};
