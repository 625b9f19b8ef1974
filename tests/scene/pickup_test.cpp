/*
 * Drives picking things up from the ground: a walk to the drop, one request to the server, and the
 * wait for its answer. The fixture puts my player at 50,101 with a bag and answers settings from a
 * map. Tests lay drops, call toPickDrop or ask getOneDropByDistance for a choice, let time pass,
 * and read the ids asked for. The bag, the ports and alreadyPickUpGoodsid are global, so they
 * carry over between steps, and the fixture resets them at the end.
 */
#include "gamecore/manager/core_ports.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/bag_model.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class Pickup : public MapScene {
 protected:
  Pickup() {
    // A key that is not in the map answers 1, so a test turns something off by storing 0 under its
    // key.
    corePorts.getSetting = [this](std::string_view key) {
      const auto found = settings.find(key);
      return found == settings.end() ? 1 : found->second;
    };
    enter(home, 50, 101);
    BagModel::getInstance().setBagGrid(std::vector<p_bag_content>{{.bag_id = 1, .grid_number = 20}});
    sent();
  }
  ~Pickup() override {
    alreadyPickUpGoodsid.clear();
    BagModel::getInstance() = {};
    corePorts = {};
  }
  static Drops& drop(int id, int tx, int type = 24000101, int money = 0) {
    return *add(make<Drops>(p_map_dropthing{.id = id,
                                            .ismoney = static_cast<std::uint8_t>(money),
                                            .num = 1,
                                            .goodstypeid = type,
                                            .pos = at(tx, 101)}));
  }
  // Lets the time pass first and then takes the requests out, so an id shows up in one call and
  // not again in the next.
  std::string picked(double seconds = 0.5) {
    pass(seconds);
    std::string ids;
    for (const auto& ask : asked<m_map_dropthing_pick_tos>()) ids += std::to_string(ask.dropthingid) + " ";
    return ids;
  }
  static void fillBag(bool full) { BagModel::getInstance().isCurBagFull.setModel(full); }

  std::map<std::string, int, std::less<>> settings;
};

TEST_F(Pickup, WalksThereAndAsksOnce) {
  add(make<Player>(role(9, 53, 101)));  // somebody stands on it
  SceneModule::toPickDrop(drop(1, 53));
  EXPECT_EQ(picked(0.5), "");
  EXPECT_EQ(picked(2), "1 ");
  drop(2, 53);
  SceneModule::toPickDrop(*alreadyHave<Drops>(2));
  EXPECT_EQ(picked(0.5), "") << "it waits for the answer";
  say(m_map_dropthing_enter_toc{{alreadyHave<Drops>(1)->dropInfo}});  // told of once more
  say(m_map_dropthing_pick_toc{.succ = true, .dropthingid = 1});
  pass(0.1);
  EXPECT_FALSE(alreadyHave<Drops>(1));
  SceneModule::toPickDrop(*alreadyHave<Drops>(2));
  EXPECT_EQ(picked(), "2 ");
  // Drop 2 has been asked for and no answer comes. After another 2.2 seconds drop 3 is still not
  // asked for by itself, but a new call then goes through.
  SceneModule::toPickDrop(drop(3, 53));
  EXPECT_EQ(picked(2.2), "");
  SceneModule::toPickDrop(*alreadyHave<Drops>(3));
  EXPECT_EQ(picked(), "3 ") << "the answer to the last one was lost";

  say(m_map_dropthing_pick_toc{.succ = true, .dropthingid = 3});
  SceneModule::toPickDrop(drop(4, 56));
  say(m_map_dropthing_quit_toc{4});
  EXPECT_EQ(picked(3), "") << "somebody else has it";
}

TEST_F(Pickup, AFullBagTakesOnlyMoney) {
  getMyPlayer().changePosition(53, 101);
  fillBag(true);
  SceneModule::toPickDrop(drop(1, 53));
  EXPECT_TRUE(player::sees("背包已满，不能拾取"));
  EXPECT_EQ(picked(), "");
  // The drop is remembered although no request went out for it. That must not block it later, when
  // there is room.
  EXPECT_TRUE(alreadyPickUpGoodsid.contains(1));
  SceneModule::toPickDrop(drop(2, 53, 0, 1));
  EXPECT_EQ(picked(), "2 ");
  say(m_map_dropthing_pick_toc{.succ = true, .dropthingid = 2});
  fillBag(false);
  SceneModule::toPickDrop(*alreadyHave<Drops>(1));
  EXPECT_EQ(picked(), "1 ") << "there is room again";

  // The bag is full and the server has refused drop 1, yet a touch on it sends the request again.
  fillBag(true);
  say(m_map_dropthing_pick_toc{.dropthingid = 1});
  engine::Stage::touchBegan(alreadyHave<Drops>(1)->convertToWorldSpace({}));
  EXPECT_EQ(picked(), "1 ") << "the player insists";
}

TEST_F(Pickup, WhatIsOutOfReachIsLeftAlone) {
  Drops& far = drop(1, 53);
  Drops& near = drop(2, 58);
  // Cells are stored row by row, at ty * 256 + tx. The loop closes the eight cells around 53,101
  // and leaves the middle open, so drop 1 lies on an island.
  std::vector<bool> ground(256 * 256, true);
  for (int tx = 52; tx <= 54; ++tx)
    for (int ty = 100; ty <= 102; ++ty) ground[ty * 256 + tx] = MapCell(tx, ty) == MapCell(53, 101);
  MCAstar::getInstance().setGrid(256, 256, ground);
  // Drop 1 is three cells away and drop 2 is eight, so the first wins until a walk to it has
  // failed.
  EXPECT_EQ(getOneDropByDistance(), &far);
  SceneModule::toPickDrop(far);
  EXPECT_FALSE(getMyPlayer().isWalkOrRun());
  EXPECT_EQ(getOneDropByDistance(), &near) << "fighting by itself goes on";
}

TEST_F(Pickup, ChoosesWhatThePlayerWants) {
  const int sword = 1011005, potion = 24000101;
  const auto choice = [](int limit = 6) {
    const Drops* chosen = getOneDropByDistance(limit);
    return chosen ? chosen->id : 0;
  };
  // The item is eight cells away and the money two. With the limit of 6 the money wins, and with 0
  // the item does, however far it is.
  drop(1, 58, potion);
  drop(2, 52, 0, 1);
  EXPECT_EQ(choice(), 2) << "near";
  EXPECT_EQ(choice(0), 1) << "items first";
  remove<Drops>(1);
  drop(3, 51, potion).dropInfo.drop_mode = 255;
  EXPECT_EQ(choice(), 2) << "that one is only there to be seen";
  // With money turned off, what remains is drop 3, which may not be chosen, so the answer is 0.
  settings["jinbi"] = 0;
  EXPECT_EQ(choice(), 0);
  drop(4, 53, sword);
  settings["pickup_level"] = 80;
  EXPECT_EQ(choice(), 0) << "too plain";
  settings["pickup_level"] = 0;
  EXPECT_EQ(choice(), 4);
}

TEST_F(Pickup, TheBagIsTooFullOnlyForWhatThePlayerWants) {
  constexpr int sword = 1011005;
  fillBag(true);
  drop(1, 52, 0, 1);
  EXPECT_FALSE(isBagTooFull()) << "money needs no room";
  settings["pickup_level"] = 80;
  drop(2, 53, sword);
  EXPECT_FALSE(isBagTooFull()) << "too plain";
  settings["pickup_level"] = 0;
  // The answer leaves succ unset, so it is a refusal. Drop 2 must still count as wanted, or the
  // full bag would go unnoticed.
  say(m_map_dropthing_pick_toc{.dropthingid = 2});
  EXPECT_TRUE(isBagTooFull()) << "also once it has been refused";
  fillBag(false);
  EXPECT_FALSE(isBagTooFull());
}

}  // namespace
