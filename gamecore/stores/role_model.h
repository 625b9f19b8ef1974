// The three characters that the player plays at once: the main role and two heroes. Each wears its own
// equipment. The attributes of the main role are read through myRole, those of the heroes stand in HeroList.
#pragma once
#include <array>
#include <map>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "gamecore/config/tables/jinjie_skill.h"
#include "gamecore/config/tables/taozhuang_property.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/stores/my_role.h"

struct EquipSlotRow;

/// One of the seven advancement systems of a character.
struct EquipUpgradeInfo {
  int item_type = 0;  // the system, by the position of its equipment
  int order = 0;      // its level; above 0 the system is open
  double exp = 0;
};

struct JinjieSkill {
  int type = 0, id = 0;
};

class RoleModel {
 public:
  // The advancement systems.
  static constexpr int ZUOQILOADPOSITION = 124, CHIBANGLOADPOSITION = 123, JUEWEILOADPOSITION = 125,
                       ZHENFALOADPOSITION = 140, LINGHUOLOADPOSITION = 169, XINHUNLOADPOSITION = 170,
                       YIJINGLOADPOSITION = 171;

  /// 1 is the main role, 2 and 3 are the heroes.
  static RoleModel& getInstance(int roleIndex = 1);
  explicit RoleModel(int roleIndex);
  /// As after a fresh login; the records of the slots stay the same and tell that they are empty.
  void initModel();

  int roleIndex;

  // --- Attributes of the main role ---
  void setRoleDetail(const p_role& details);
  void setBase(const p_role_base& base);
  void setFight(const p_role_fight& fight);
  Signal<const p_role_base&, const p_role_base&> baseChanged;     // now, before
  Signal<const p_role_fight&, const p_role_fight&> fightChanged;  // now, before

  // --- Equipment ---
  /// Every slot by its position, worn or empty. A slot's record stays the same one for as long as the client
  /// runs, so whoever shows it sees every change.
  const std::map<int, GoodsPtr>& getAllLoadEquips() const { return slots_; }
  GoodsPtr getEquipsByLoadPosition(int position) const;  // null: no such slot
  GoodsPtr getEquipsById(int goodsId) const;             // null: not worn
  std::vector<GoodsPtr> getEquips() const;               // what is worn

  void loadEquip(const p_goods& record);
  void unloadEquip(int position);
  void delLoadEquip(const p_goods& record) { unloadEquip(record.loadposition); }

  /// Where equipment would be worn; 0 for anything else.
  static int getEquipLoadPosition(const GoodsModel& goods);
  /// What is worn where this item would be, worn or empty; null when it is no equipment or has no slot.
  GoodsPtr getEquipModelOnSameLoadposition(const GoodsModel& goods) const;
  /// The same as a list of what is worn there, or at the position `kind`: one piece or none.
  std::vector<GoodsPtr> getEquipModelsOnSameLoadposition(const GoodsModel& goods, int kind = 0) const;

  std::vector<GoodsPtr> getCommonEquips() const;        // worn at 101 to 110
  std::vector<GoodsPtr> getLoadedEquips() const;        // worn at 101 to 120
  std::vector<GoodsPtr> getEquipsOfLongZhuang() const;  // worn at 103 to 110: the dragon jewellery
  std::vector<GoodsPtr> getEquipsOfTenCommon() const;   // worn at 101 to 114, 198 and 199
  /// Whether exactly this type of item is worn.
  bool getIsEquipByZhuZaiTypeId(int typeId) const;
  /// Whether a piece of price category 10 is worn.
  bool isHaveCategoryToItemInLoadPosition() const;

  // --- Special rings ---
  static bool isRing(int kind) { return kind >= 141 && kind <= 150; }
  bool isOpenBingJianSystem() const;
  static bool isOpenBingJianSystem(std::span<const p_goods> equipsOfAnotherPlayer);
  int getRingGridNum() const { return ringGridNum_; }  // bag cells that the ring in slot 146 grants

  // --- Slots ---
  static const EquipSlotRow* getLoadPositionInfo(int position);
  static std::string_view getNameByPosition(int position);

  static gameconfig::RowList<TaozhuangPropertyRow> getTaozhuanAttrList(int suitId) {
    return gameconfig::taozhuangSteps[suitId];
  }
  /// A head of the common sheet, or with kind 5 a file.
  static std::string getRoleImg(int category, int sex, int kind);

  // --- Advancement systems ---
  const EquipUpgradeInfo* getEquipUpgradeInfos(int kind) const;
  void updateEquipUpgradeInfos(std::span<const EquipUpgradeInfo> infos);
  void updateEquipUpgradeInfosByLoadposition(int kind, std::optional<int> order, std::optional<double> exp);
  void updateEquipUpgradeExp(int kind, double add);
  Signal<int> equip_upgrade_infos;  // the system that changed
  Signal<int> strongerNotice;       // the same for the hints of the main screen; 0: any
  bool isUp = false;                // a level changed and the panel has not shown it yet

  // The role panel shows the systems as tabs 1 to 7, and only those that are open.
  bool isPanelTabOpened(int tab) const;
  int getPanelTabNum() const;
  int getPanelTabRealIndex(int tab) const;
  static int getIndexByKind(int kind);  // 0: no tab
  /// 1 for a tab with something to do: tab 8, while the bag holds a cultivation item.
  static int getTipNum(int tab);
  static std::array<int, 8> getNoticeTab();  // of the tabs 1 to 8
  static int isNotice();                     // their sum

  // The cultivation page.
  using PeiYangData = std::map<std::string, double, std::less<>>;  // by attribute
  void setPeiYangData(PeiYangData data);
  const PeiYangData& getPeiYangData() const { return peiYangData_; }
  bool isOpenPeiYangSys = false;
  bool isBaoCun = false;  // the last result was saved

  void setJinJieSKillInfo(std::span<const JinjieSkill> skills);
  void changeJinJieSkillInfoModel(JinjieSkill skill);
  /// The learned skills of a system by id; null: none.
  const std::map<int, JinjieSkill>* getJinJieSkillInfoByLoadPosition(int kind) const;
  int getJinJieSkillMaxIdByLoadPosition(int kind) const;
  /// 1 learned, 0 the next one, -1 out of reach.
  int getJinJieSkillTag(int skillType, int skillId) const;
  bool jinJieSkillIsCanActivated(const JinjieSkillRow& row) const;

  // --- Revival of a hero ---
  void updateHeroCD(int seconds);
  std::int64_t getHeroCD() const { return heroCD_; }  // server time from which it may be revived
  Signal<std::int64_t> heroCD;

 private:
  std::vector<GoodsPtr> wornBetween(int first, int last) const;
  void equipmentChanged();
  int learnedInARow(int skillType) const;

  std::map<int, GoodsPtr> slots_;
  std::map<int, EquipUpgradeInfo> upgrades_;
  std::map<int, std::map<int, JinjieSkill>> jinjieSkills_;  // by type, then id
  PeiYangData peiYangData_;
  std::int64_t heroCD_ = 0;
  int ringGridNum_ = 0;
};
