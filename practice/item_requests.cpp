// Wearing equipment.
#include "gamecore/proto/equip.h"
#include "practice/answers.h"
#include "practice/attributes.h"
#include "practice/items.h"
#include "practice/role.h"

namespace practice {
namespace {

// Moves a piece from the bag to a slot and whatever was in the slot to the bag, so a swap works in
// a full bag too.
void wear(Player& player, const m_equip_load_tos& ask) {
  p_bag_content& bag = player.kept<p_bag_content>();
  auto& worn = player.kept<m_equip_update_toc>().equips;
  p_goods* found = inBag(*player.character, ask.equipid);
  if (!found) return player.send(m_equip_load_toc{.hero_seq = ask.hero_seq});
  // A copy, because the pointer into the bag doesn't outlast the changes to it below.
  p_goods put = *found;
  const auto slot = static_cast<std::int16_t>(ask.equip_slot_num);
  const auto old =
      std::find_if(worn.begin(), worn.end(), [&](auto& one) { return one.loadposition == slot; });

  // The old piece takes the place of the new one; without one the client is told of an empty place.
  p_goods back = put;
  // A count of 0 marks an empty place: the client gets this record, but the bag doesn't.
  back.num = 0;
  if (old != worn.end()) {
    back = *old;
    back.bagid = kBag;
    back.position = put.position;
    back.loadposition = 0;
    worn.erase(old);
  }
  std::erase_if(bag.goods, [&](auto& one) { return one.id == put.id; });
  if (back.num > 0) bag.goods.push_back(back);
  put.bagid = 0;
  put.position = 0;
  put.loadposition = slot;
  worn.push_back(put);

  p_skin& skin = player.role().attr.skin;
  // Only the slots 101 and 102 change how the player looks.
  if (slot == 101) skin.weapon = put.typeid_;
  if (slot == 102) skin.clothes = put.typeid_;
  player.send(m_equip_load_toc{.hero_seq = ask.hero_seq, .succ = true, .equip1 = put, .equip2 = back});
  // Last, when the worn list and the skin are final.
  refreshAttributes(player);
}

const Answers items = {
    whenEntered([](Player& player) { player.send(player.kept<m_equip_update_toc>()); }),
    on(wear),
};

}  // namespace
}  // namespace practice
