// The two levels of every equipment slot of every character: reinforcement and spirit infusion. They belong
// to the slot, whatever is worn in it. Characters are counted 1 (the main role) to 3.
#pragma once
#include "gamecore/config/tables/slot_zhuling.h"
#include "gamecore/modules/forge/hero_notices.h"
#include "gamecore/proto/role2.h"

/// What the two have in common.
class SlotFosterModel {
 public:
  using Slots = std::vector<p_slot_foster>;
  /// In the order in which windows show them, two a row.
  static constexpr std::array slotOrder = {101, 106, 102, 103, 109, 110, 107, 108, 104, 105};

  virtual ~SlotFosterModel() = default;

  // --- What the server says ---
  /// Whether the tables know this slot and this level.
  bool knows(const p_slot_foster& record) const;
  void setSlots(int hero, const Slots& records);
  void setSlot(int hero, const p_slot_foster& record) { levels_[{hero, record.slot}] = record.foster_lv; }

  // --- Levels ---
  int getLevelByPos(int slot, int hero = 1) const;
  int getTotalLevel(int hero = 1) const;
  std::int64_t getTotalPower(int hero) const;
  /// Of the slot that holds this piece, which may be worn by the player who was looked up last.
  int getLevelByModule(const p_goods& worn, int hero = 1) const;
  /// What that slot adds to the attack of its wearer's class.
  int getMaxAttack(const p_goods& worn, int hero) const;

  // --- The ladder ---
  const SlotReinforceRow* rowOf(int level) const { return (*kind_.ladder)[level]; }
  struct Attribute {
    std::string_view name;
    int value;
  };
  std::array<Attribute, 3> getAttByLevel(int level) const;
  /// The highest level that the main role's level and rebirth grade allow, for all characters.
  int getMaxLevel() const;
  int material() const;
  std::string_view system() const { return kind_.system; }

  virtual bool getPosIsOpen(int /*slot*/) const { return true; }
  /// The first of the open slots with the lowest level.
  int getDefaultPos(int hero) const;

  // --- Red points ---
  void checkNotice();
  bool isNotice() const;
  bool isNoticeByIndex(int hero) const;

 protected:
  struct Kind {
    const gameconfig::Table<&SlotReinforceRow::level>* ladder;
    std::string_view system;  // in systemOpenLevel
    int hint;                 // in the list of what could be improved
    Slots p_other_role_info::*ofOthers;
  };
  explicit SlotFosterModel(Kind kind) : kind_(kind) {}
  virtual bool canRise(int hero) const;

 private:
  Kind kind_;
  std::map<std::pair<int, int>, int> levels_;  // by character and slot
  HeroNotices redPointNotices_;
};

struct StrongEquipModel : SlotFosterModel, BaseModel<StrongEquipModel> {
  StrongEquipModel()
      : SlotFosterModel({&gameconfig::slot_reinforce, "qianghua", 28, &p_other_role_info::slot_reinforce}) {}
};

/// Its slots open one by one with the main role's level and rebirth grade.
struct ZhuLingModel : SlotFosterModel, BaseModel<ZhuLingModel> {
  ZhuLingModel()
      : SlotFosterModel({&gameconfig::slot_zhuling, "zhuling", 29, &p_other_role_info::slot_zhuling}) {}

  bool getPosIsOpen(int slot) const override;
  /// What a closed slot waits for.
  static std::string getWarnStr(int slot);

 private:
  bool canRise(int hero) const override;
};
