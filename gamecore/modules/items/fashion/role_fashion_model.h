// The fashions that the player owns. One of each kind can be worn; all of them add their combat power.
#pragma once
#include <span>
#include <vector>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/records/goods.h"

/// The `type` of a fashion's record.
namespace FashionKind {
enum : int { any = 0, weapon = 501, clothes, wings, mount };
}

class RoleFashionModel : public BaseModel<RoleFashionModel> {
 public:
  static bool isWorn(const p_goods& fashion) { return fashion.state == 1; }

  void depot_info(std::span<const p_goods> records);
  void depot_update(std::span<const p_goods> added, std::span<const std::int32_t> deletedIds);

  /// By kind, then id.
  std::vector<p_goods> ofKind(int kind) const;
  std::vector<p_goods> worn() const;
  const p_goods* find(int id) const;
  std::int64_t power() const;

 private:
  std::vector<p_goods> owned_;
};
