// One item as the client sees it: the server's record, joined with the row of its type in the item table.
// The inventory, worn equipment, rewards, shops and tips all show items as these.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/util/signal.h"

struct InlaidStone {
  int typeId, pos;
};

struct GoodsModel : p_goods {
  // Where wings, mounts and seals are worn.
  static constexpr int WING_LOADPOSITION = 123, MOUNT_LOADPOSITION = 124, SEAL_LOADPOSITION = 125;

  GoodsModel() : GoodsModel(0) {}
  explicit GoodsModel(int typeId, double num = 0);
  explicit GoodsModel(const p_goods& record);

  const ItemVoRow* itemConfig;  // never null: what the table does not know has an empty row
  std::vector<InlaidStone> baoshi_list;
  bool isRecord = false;  // the server sent it; otherwise it was made up from its type
  bool is_other_equip = false;
  bool forceShowSuit = false;

  /// Tells that the record was replaced or its count has changed.
  Signal<> changed;

  /// Takes over a record and tells whoever shows the item.
  void setModel(const p_goods& record);
  void forceUpdateItemConfig();

  /// The path of the icon; "" for an empty record.
  std::string getImgPath() const;
  static std::string getImgPathByTypeid(int typeId);

  bool isEquipGoods() const;
  /// Artifacts, fashion, furnace pieces and what else is worn beside equipment proper.
  static bool isOtherEquipKind(int kind);
  bool isSkillBook() const { return itemConfig->kind == 211; }
  bool isZhaoHuanKind() const { return itemConfig->kind == 219 || itemConfig->kind == 732; }
  bool isTreasureKey() const { return itemConfig->typeid_ == 20000401; }
  bool isGemstone() const { return itemConfig->kind == 286; }
  bool isEquipped() const { return loadposition != 0; }
  bool isEquippedInSlot() const { return itemConfig->kind >= 101 && itemConfig->kind <= 110; }
  bool isFashionEquip() const { return itemConfig->kind >= 501 && itemConfig->kind <= 505; }
  bool isInEquipRecycle() const;
  /// An arrow marks such an item when it is better than the worn one.
  bool isShowUpImgEquip() const;

  /// Forged level and star, 1 to 10; both are 0 before the first forging.
  std::pair<int, int> getStrengthLevelStar() const;

  struct Attribute {
    std::string_view name;
    int value;
  };
  /// Attributes of equipment that few pieces have, and its percentages.
  std::vector<Attribute> getEquipEliteAttr() const;
  std::vector<Attribute> getAttrExceptMainAttr() const;
  /// What the piece gives deified, by attribute key; empty unless forceShowSuit is set and it has such a
  /// form.
  std::vector<Attribute> getEquipDeifyAttr() const;

  /// The place of the inlaid stone of this type, or 0.
  int getHasXianQianPosByTypeid(int typeId) const;
};

/// An item that several views and stores watch together.
using GoodsPtr = std::shared_ptr<GoodsModel>;
