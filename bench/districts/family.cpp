/*
 * Measures a family of 150 and a depot of 160 cells, each with the window shut and then open. The
 * practice server founds the family; after that it is silenced, and the large lists are made up
 * here and given to the client.
 */
#include "bench/districts/bench.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/proto/fmldepot.h"
#include "gamecore/stores/my_role.h"
#include "practice/server.h"

namespace {

const Benchmark fullFamily{
    "family/fullFamily", [](Bench& game) {
      game.enter({.veteran = true});
      game.server().command("family 1");
      // The server needs this time to answer the command, so silence() may only follow it.
      game.pass(1);
      game.silence();
      // A copy: the model sees the added members only through initFamilyInfor() below.
      m_family_self_toc family = *FamilyModel::getInstance().getFamilyData();
      auto& members = family.family_info.members;
      // Fills up around the members already there. Contributions are scattered: 9000 gives 0, 9001
      // gives 37, 9028 gives 36.
      for (int id = 9000; members.size() < 150; ++id)
        members.push_back({.role_id = static_cast<double>(id),
                           .title = 5,
                           .family_contribution = id * 37 % 1000,
                           .online = id % 2 == 0,
                           .role_level = 90,
                           .last_login_time = id,
                           .category = 1,
                           .role_name = fmt::format("侠客{}", id)});
      FamilyModel::getInstance().initFamilyInfor(family);
      m_fmldepot_info_toc depot;
      for (int id = 1; id <= 160; ++id)
        depot.items.push_back({.id = id, .typeid_ = 1011007 + id % 10, .num = 1, .level = 80});

      // The last member with unchanged data, so every run does the same work.
      const auto update = [body = encode(m_family_update_member_toc{members.back()})] {
        Bench::hear<m_family_update_member_toc>(body);
      };
      const auto fill = [body = encode(depot)] { Bench::hear<m_fmldepot_info_toc>(body); };
      game.milliseconds("a member update among 150, window closed", 1, update);
      game.milliseconds("a depot of 160 cells, window closed", 1, fill);
      // Comes after the closed figures, since the window then stays open.
      game.open(EventType::OPEN_CLOSE_FAMILY_PANEL, {.index = FamilyEntry::depot});
      game.milliseconds("a member update among 150, window open", 16, update);
      game.milliseconds("a depot of 160 cells, window open", 16, fill);
    }};

}  // namespace
