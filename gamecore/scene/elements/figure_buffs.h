// The buffs on a figure and what they show: tints, effects, marks on its plate, another shape.
#pragma once
#include <vector>

#include "gamecore/animation/animation_view.h"
#include "gamecore/proto/records/map.h"

class Figure;
struct BuffAura;

class FigureBuffs {
 public:
  explicit FigureBuffs(Figure& owner) : owner_(owner) {}

  /// No figure has more; what a record names beyond them is dropped.
  static constexpr std::size_t most = 100;
  static void limit(std::vector<p_actor_buf>& buffs) { buffs.resize(std::min(buffs.size(), most)); }

  /// All that the figure has. One whose end has moved shows its effect again.
  void updateBuff(const std::vector<p_actor_buf>& all);
  void delBuff(const std::vector<std::int32_t>& buffIds);
  void addNewBuff(const p_actor_buf& buff);
  void removeOldBuff(const p_actor_buf& buff);

  bool has(int buffType) const;
  bool hasId(int buffId) const;
  bool frozen() const { return frozen_; }                 // takes no further step
  bool isDuring() const { return has(208) || has(209); }  // poisoned

  /// What the buffs make of the figure's look.
  void dress(p_skin& skin) const;

 private:
  struct Shown {
    int id, type, endTime;
  };
  void show(const Shown&);
  void end(const Shown&);
  void glow(const BuffAura&);
  void freeze(bool on);

  Figure& owner_;
  std::vector<Shown> current_;
  struct Aura {
    std::string_view effect;
    engine::Ref<AnimationView> view;
  };
  std::vector<Aura> auras_;  // effects that loop as long as a buff lasts
  bool frozen_ = false;
};
