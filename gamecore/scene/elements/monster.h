// Everything that the server calls a monster: foes, but also what is gathered, escorted or summoned.
#pragma once
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/scene/elements/figure.h"
#include "gamecore/scene/elements_manager.h"

class Monster : public Figure {
 public:
  static constexpr auto table = ElementsManager::monsters;

  /// Stands where the record has it.
  explicit Monster(const p_map_monster& record);
  void init();

  /// What the server said last.
  p_map_monster mdata;
  const MonsterVoRow* mtype;

  static constexpr int bossColor = 6;  // the displayColor of a boss

  /// Values of mdata.monster_type.
  enum Kind { gathered = 2, godOfWar = 10, familyCart = 12, personalCart = 13, pet = 14, miner = 17 };
  bool is(Kind kind) const { return mdata.monster_type == kind; }
  bool isCollect() const { return is(gathered); }
  bool isRealMonster() const { return !isCollect(); }
  /// Follows its master: a pet or a war god.
  bool isSummoned() const { return is(pet) || is(godOfWar); }
  /// Looks like a player of a class that casts.
  bool isFakeMagicPlayer() const;
  int getTypeId() const { return mdata.typeid_; }
  /// Mine, or one of my heroes'.
  bool isMine() const;
  /// Summoned by my main role.
  bool isMyPet() const;

  void updateData(const p_map_monster& record);
  /// The bar follows so many seconds later.
  void updateCurrentHp(double hp, double delay = 0);
  void die() override;
  /// Whether this miner may be robbed has changed.
  void handleGrobTag();
  /// Its sounds in the monster table.
  enum class Sound { birth, attack, beAttack };
  void playSound(Sound) const;

  Node& layer() const override;
  void onExit() override;

 protected:
  Look look() const override;
  bool isTouchable() const override { return !(isSummoned() && isMine()); }
  void touched() override;
  void cellChanged(MapCell before) override;
  float upright() const override { return is(familyCart) ? 0.8f : Figure::upright(); }

 private:
  Ref<Label> tag_;
};
