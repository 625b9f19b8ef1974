/*
 * Measures how fast the forge's red points are answered when the bag is full. It fills the bag
 * through the practice server, then changes one record at a time in the client's own model and
 * asks for both icons again. The bag stays full throughout, as only the number in a record
 * changes.
 */
#include "bench/districts/bench.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/stores/bag_model.h"
#include "practice/rules.h"

namespace {

/// The worst case: after each change the recipes are tried too, as they are while their NPC is in sight.
const Benchmark redPoints{"forge/red points", [](Bench& game) {
                            // Only the last three are given below. The material and the stone must
                            // already lie in the veteran's bag, or front() would have nothing to
                            // return.
                            constexpr int material = 1110041, stone = 29800302, rune = 15100101,
                                          myth = 1011501, purgatory = 31010001;
                            game.enter({.veteran = true});
                            // Before the filling, while there is still room for them.
                            for (const int typeId : {rune, myth, purgatory})
                              practice::giveItem(game.onServer(), typeId, 5);
                            // giveItem() itself ends the loop, once it can give no more.
                            while (practice::giveItem(game.onServer(), 1012001, 1)) {
                            }
                            // Lets the client's bag catch up with the server's.
                            game.pass(1);

                            BagModel& bag = BagModel::getInstance();
                            const auto askAll = [] {
                              for (const char* key : {"duanzao", "compose"}) MainIcons::isNotice(key);
                            };
                            for (const auto& [name, typeId] : {std::pair("material", material),
                                                               {"a stone", stone},
                                                               {"a rune", rune},
                                                               {"a myth item", myth},
                                                               {"a purgatory piece", purgatory}}) {
                              // A copy that lives through all runs, so each run raises the number
                              // once more and no update repeats the last.
                              p_goods record = *bag.getBagGoodsByTypeid(typeId).front();
                              game.milliseconds(
                                  fmt::format("a change of {} in a full bag", name), 0.2,
                                  [&, isStone = typeId == stone] {
                                    ++record.num;
                                    bag.updateGoods(record, {.isFill = true});
                                    // For the stone, the event belongs to the timed change; the
                                    // other four go without it.
                                    if (isStone)
                                      Dispatcher::dispatchEvent(EventType::UPDATE_SPECIALSTONE_RED);
                                    askAll();
                                  });
                            }
                            // Touches neither bag nor money: the figure is for asking the two
                            // icons alone.
                            game.milliseconds("a change of money with a full bag", 0.2, askAll);
                          }};

}  // namespace
