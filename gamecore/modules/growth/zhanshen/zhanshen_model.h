// The war gods: companions that the player activates, one of which fights beside the main role for a while.
// All of them share one set of equipment.
#pragma once
#include <array>
#include <map>
#include <string>

#include "gamecore/common/main_notice.h"
#include "gamecore/config/lookup.h"
#include "gamecore/config/tables/zhanshen.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/zhanshen.h"
#include "gamecore/proto/zhanshen_equip.h"

class ZhanshenModel : public BaseModel<ZhanshenModel> {
 public:
  static constexpr int openLevel = 40;
  /// The `category_limit` of their equipment, which tells it from the heirlooms of the same positions.
  static constexpr int equipCategory = 10;
  /// Necklace, belt, shoes, helmet, two rings and two bracelets.
  static constexpr std::array loadpositions = {1103, 1104, 1105, 1106, 1107, 1108, 1109, 1110};

  // --- Companions ---

  /// All rows by tier.
  static const gameconfig::List<ZhanshenRow>& zhanshenConfig();
  /// Null: not activated.
  const p_zhanshen* zhanshenInfo(int id) const;
  const std::map<int, p_zhanshen>& zhanshenList() const { return list_; }
  int summonId() const { return summonId_; }           // 0: none
  std::int64_t overtime() const { return overtime_; }  // the server time at which the duty ends

  struct Activation {
    bool possible = false;
    int gold = 0;  // when it can only be bought

    bool isFree() const { return possible && gold == 0; }
  };
  Activation checkCanActivate(int id) const;
  /// The table has a later companion, and none of the later ones is activated.
  bool hasNext(int id) const;

  void initZhanshenList(const m_zhanshen_list_toc& reply);
  void activateZhanshen(const p_zhanshen& info);
  void summonZhanshen(const p_zhanshen& info, std::int64_t overtime);
  void restZhanshen(int id);
  void levelupZhanshen(const p_zhanshen& info);

  Signal<> zhanshen_list_change;
  Signal<int> zhanshen_info_change;  // this companion was activated, summoned, sent to rest or raised

  // --- Equipment ---

  /// Null: nothing is worn there.
  const p_goods* getEquipsByLoadPosition(int position) const;
  /// Where a piece of this kind goes: of a pair of places the free one, else that of the weaker piece.
  int positionFor(int kind) const;

  struct Suit {
    int worn = 0, positions = loadpositions.size();
    int level = 0, maxLevel = 3;
  };
  Suit getZhanshenEquipTaoInfo() const;
  /// Those of the first level when there is no such suit.
  static std::string_view zhanshenEquipTaoName(int level);
  static std::string zhanshenEquipTaoAttr(int level);

  void initZhanshenEquip(const std::vector<p_goods>& equips);
  void equipLoad(const p_goods& piece);
  void equipUnload(int position);

  Signal<> equipChanged;

  // --- Red point ---

  bool hasNotice() const { return static_cast<bool>(notice_); }
  void checkHasNotice();

 private:
  bool hasSomethingToDo() const;
  void changed(int id);

  std::map<int, p_zhanshen> list_;
  std::map<int, p_goods> equips_;
  int summonId_ = 0;
  std::int64_t overtime_ = 0;
  MainNotice notice_{{.button = "zhanshen"}};
};
