/*
 * Measures the growth systems in two ways: recomputing the red points of eight models in one go,
 * and taking in upgrade replies while the window is open. The first is timed before the window
 * opens, so the window has no part in it. The replies are encoded beforehand and heard without the
 * server.
 */
#include "bench/districts/bench.h"
#include "gamecore/modules/collections/xfire/xfire_model.h"
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/lianHun/lian_hun_model.h"
#include "gamecore/modules/growth/mount/mount_model.h"
#include "gamecore/modules/growth/neigong/neigong_model.h"
#include "gamecore/modules/growth/realm/realm_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/proto/wing.h"

namespace {

// The models name this step differently, but it is called directly on each, without an event
// between. The goal of 0.1 ms is for all eight together.
void recomputeGrowthRedPoints() {
  GuangYiModel::getInstance().changeNotice();
  MountModel::getInstance().changeNotice();
  XFireModel::getInstance().changeNotice();
  GuanWeiModel::getInstance().updateNotice();
  LianHunModel::getInstance().updateNotice();
  NeigongModel::getInstance().checkNotice();
  RealmModel::getInstance().setNotice();
  ZhanshenModel::getInstance().checkHasNotice();
}

const Benchmark growth{"growth/ladders", [](Bench& game) {
                         game.enter({.veteran = true});
                         game.milliseconds("one pass over the red points", 0.1, recomputeGrowthRedPoints);

                         // At ten replies a second, each has a frame to itself.
                         game.open(EventType::OPEN_CLOSE_GUANGYI_VIEW);
                         // The two replies differ only in their result; level, star and blessing
                         // stay the same, so the figures can be compared.
                         for (const auto& [what, result] :
                              {std::pair{"a blessing and its frame, window open", LadderResult::bless},
                               {"a star and its frame, window open", LadderResult::star}}) {
                           const std::string body =
                               encode(m_wing_upgrade_toc{.upgrade_result = static_cast<std::uint8_t>(result),
                                                         .level = 5,
                                                         .star = 4,
                                                         .new_bless = 8,
                                                         .add_bless = 8});
                           // The frame is inside the time, so that work put off until then is
                           // counted too. The tenth of a second after it is not counted, and keeps
                           // the replies at the pace of ten a second.
                           game.milliseconds(
                               what, 16, [&] { Bench::hear<m_wing_upgrade_toc>(body), Bench::frame(); },
                               [&] { game.pass(0.1); });
                         }
                       }};

}  // namespace
