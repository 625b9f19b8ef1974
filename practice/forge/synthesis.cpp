// Item synthesis.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/compose.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/item.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Makes one item from a recipe, paying with coins and either chosen pieces from the bag or a fixed
// material. Everything about the pieces and the material is checked before anything is taken. The
// finished item is then given and counted as a deed for the missions.
constexpr int kWrongMaterial = 403005, kGradeTooLow = 403009;

void synthesise(Player& player, const m_item_compose_tos& ask) {
  const ComposeRow* recipe = std::ranges::find(gameconfig::compose, ask.compose_id, &ComposeRow::composeId);
  require(recipe != gameconfig::compose.end(), Error::noSuchRow);
  require(player.grade() >= recipe->needJingjie, kGradeTooLow);

  const auto band = gameconfig::numbers(recipe->need);  // lowest level, highest level, count
  const auto kinds = gameconfig::numbers(recipe->comsume_type_list);
  // The set drops repeated ids, so one piece named twice counts once.
  const std::set<int> pieces(ask.goods_id_list.begin(), ask.goods_id_list.end());
  // A recipe without exactly three numbers takes no pieces. Any id sent for it is refused here, so
  // the loop below never reads a band that isn't there.
  require(std::ssize(pieces) == (band.size() == 3 ? band[2] : 0), kWrongMaterial);
  for (const int id : pieces) {
    const ItemVoRow& piece = found(gameconfig::itemVO[found(inBag(player, id), kWrongMaterial).typeid_]);
    require(piece.level >= band[0] && piece.level <= band[1] && std::ranges::count(kinds, piece.kind) > 0,
            kWrongMaterial);
  }

  // The fixed material is asked for only when the recipe takes no pieces.
  const Things material = pieces.empty() ? Things{item(recipe->material1, recipe->num1)} : Things();
  // Tested before the coins are paid, so that a lack of material costs nothing and gets its own
  // error.
  require(canPay(player, material), kWrongMaterial);
  pay(player, {silver(recipe->needSilver), anySilver(recipe->needBindSilver), gold(recipe->needGold),
               anyGold(recipe->needBindGold)});
  pay(player, material);
  for (const int id : pieces) takeItem(player, *inBag(player, id), 1);
  give(player, {item(recipe->composeId)});
  player.send(m_item_compose_toc{.succ = true});
  did(player, Deeds::composed, 1, recipe->composeId);
}

const Answers synthesis = {
    on(synthesise, refusedIn<m_item_compose_toc>),
    missionsCount(12, Deeds::composed),
};

}  // namespace
}  // namespace practice
