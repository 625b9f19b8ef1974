// Scores, and the treasure hunt at its largest.
#include "bench/districts/bench.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"
#include "gamecore/proto/role_score.h"

namespace {

void measureScores(Bench& game) {
  game.enter({.veteran = true});
  // Opened first, so the window is there to hear each change.
  game.open(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  const std::string spent = encode(m_role_score_change_toc{.type = 2, .score = -1});
  game.milliseconds("a score change with all its listeners", 0.1,
                    [&] { Bench::hear<m_role_score_change_toc>(spent); });
}

void measureHunt(Bench& game) {
  game.enter({.veteran = true});
  game.open(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  const std::string hunt = encode(m_hunt_fetch_toc{.item = std::vector(20, 1110041), .pub_items = {1110041}});
  // 200 replies of 20 items are the 4,000 finds, each reply followed by a frame. The figure below
  // shows that the list of records is cut rather than growing with them.
  for (int i = 0; i < 200; ++i) Bench::hear<m_hunt_fetch_toc>(hunt), Bench::frame();
  game.figure("records kept of 4,000 finds",
              static_cast<double>(
                  FindTreasureModel::getInstance().getRecordByStyle(FindTreasureModel::PERSONAL).size()),
              100, "records");

  m_hunt_depot_info_toc full;
  m_hunt_depot_update_toc fetched;
  // Both messages name the same ids 1 to 1000, so the update takes out exactly what `full` puts
  // in.
  for (int id = 1; id <= 1000; ++id) {
    full.goods_lst.push_back({.id = id, .typeid_ = 1011007, .num = 1});
    fetched.del_list.push_back(id);
  }
  const std::string update = encode(fetched);
  game.say(full);
  game.press("宝藏仓库");
  // Removing goods from a depot that never filled would look fast, so the benchmark stops here
  // instead.
  if (FindTreasureModel::getInstance().getDepotGoodsNum() != 1000)
    throw std::runtime_error("the depot is not full");
  // Refilling after each run is not counted; without it the second run would find nothing to
  // remove.
  game.milliseconds(
      "1,000 goods leave the open depot", 16,
      [&] { Bench::hear<m_hunt_depot_update_toc>(update), Bench::frame(); }, [&] { game.say(full); });
  // The last refill left the depot full, so one more update has to bring it down to 0.
  Bench::hear<m_hunt_depot_update_toc>(update);
  game.figure("goods left in it", FindTreasureModel::getInstance().getDepotGoodsNum(), 0, "goods");
}

const Benchmark scores{"commerce/scores", measureScores};
const Benchmark treasureHunt{"commerce/hunt", measureHunt};

}  // namespace
