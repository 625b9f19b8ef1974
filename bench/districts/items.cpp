// A bag of 200 items: one change with the window closed, and a tidy that moves them all with it open.
#include "bench/districts/bench.h"
#include "gamecore/common/common_events.h"
#include "gamecore/proto/goods.h"
#include "gamecore/stores/bag_model.h"

namespace {

/// 200 items of mixed kinds, moved so many cells on.
std::vector<p_goods> fullBag(int shift) {
  // With a shift of 3 the first item lies in cell 4, and the item at index 197 wraps round to cell
  // 1. Ids stay the same whatever the shift, so two bags differ in positions alone.
  constexpr int cells = 200, types[] = {1011002, 1031002, 1012002, 5200041, 21000201, 24000101, 1110041};
  std::vector<p_goods> goods;
  for (int i = 0; i < cells; ++i)
    goods.push_back({.id = i + 1,
                     .typeid_ = types[i % std::size(types)],
                     .bagid = 1,
                     .position = static_cast<std::int16_t>((i + shift) % cells + 1),
                     .num = 9});
  return goods;
}

void measureBag(Bench& game) {
  game.enter({.veteran = true, .silent = true});
  game.say(m_goods_bag_content_toc{{.bag_id = 1, .grid_number = 200}});
  game.say(m_goods_inbag_list_toc{.bagid = 1, .goods = fullBag(0)});

  // This is item 4 with the count of 9 that the bag already holds, so hearing the update raises no
  // amount.
  p_goods ore = fullBag(0)[3];
  const std::string update = encode(m_goods_update_toc{.goods = {ore}});
  game.milliseconds("one goods update, the bag closed", 0.05,
                    [&] { Bench::hear<m_goods_update_toc>(update); });
  std::string gain = update;
  game.milliseconds(
      "the same as a gain, with its icon and line", 1, [&] { Bench::hear<m_goods_update_toc>(gain); },
      [&] {
        // Every run after the first needs a higher count than the one before, or it would not be a
        // gain. The work reads the new text because it holds it by reference.
        ++ore.num;
        gain = encode(m_goods_update_toc{.goods = {ore}});
        game.pass(2);
      });

  game.open(EventType::OPEN_CLOSE_BAG_VIEW);
  // Two arrangements take turns, since hearing the same one twice would move nothing.
  const std::string tidies[] = {encode(m_goods_tidy_toc{1, fullBag(3)}),
                                encode(m_goods_tidy_toc{1, fullBag(0)})};
  // The turn is raised before use, so the first run picks index 0, the shifted bag.
  int turn = 1;
  game.milliseconds("a tidy of 200 items, the bag open", 16, [&] {
    Bench::hear<m_goods_tidy_toc>(tidies[++turn % 2]);
    Bench::frame();
  });
  const BagModel& bag = BagModel::getInstance();
  // An odd turn ended on the unshifted bag, with item 1 in cell 1; an even one left it in cell 4.
  const bool applied = bag.getBagGoodsById(1)->position == (turn % 2 ? 1 : 4);
  if (!applied || !bag.bagViewOpened) throw std::logic_error("the tidy that was measured did not happen");
}

const Benchmark itemsBag{"items/bag", measureBag};

}  // namespace
