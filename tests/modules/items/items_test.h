// What the tests of items share.
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/modules/items/bag/bag_controller.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/item.h"
#include "gamecore/stores/bag_model.h"
#include "tests/support/game_test.h"

namespace itemType {
// The type ids of the item table by name. The enum is unscoped and based on int, so the names can
// be passed as plain numbers, and ironSword - 1 gives the bronze sword.
enum : int {
  woodenSword = 1011001,
  bronzeSword = 1011002,
  ironSword = 1011003,
  mageStaff = 1012002,
  taoistBlade = 1013002,
  bronzeNecklace = 1031002,
  blessingOil = 1110024,
  forgingStone = 1110041,
  renameCard = 1261320,
  giftBox = 2000421,
  weaponFashionStone = 2450101,
  newcomerPack = 2500010,
  ironOre = 5200041,
  goldOre = 5200044,
  warGodsRing = 11070001,
  goldBar = 21000201,
  smallPotion = 24000101,
  potion = 24000102,
  orb = 29600001,
};
}

/// A record as the server sends it for the bag.
inline p_goods inBagCell(int position, int typeId, double num = 1, int id = 0) {
  // Unless an id is given, the cell's number serves as one, so items in different cells are told
  // apart. The kind is read from the item table, which therefore has to be loaded before the call.
  // With num 0 the record tells that the item has gone.
  return {.id = id != 0 ? id : position,
          .type = static_cast<std::int16_t>(GoodsModel(typeId).itemConfig->kind),
          .typeid_ = typeId,
          .bagid = 1,
          .position = static_cast<std::int16_t>(position),
          .num = num};
}

/// The cell on the screen that shows the first item of this type.
inline Target cellOf(int typeId, Target::Where where = Target::Where::current()) {
  // The cell is found by the picture in it, so two types that share a picture can't be told apart
  // this way.
  return byPicture(GoodsModel::getImgPathByTypeid(typeId), where);
}

// Adds the bag helpers to any test class that has say() and pass(). These are reached through
// this-> because the base depends on the template parameter.
template <class Test>
struct WithBag : Test {
  using Test::Test;

  static BagModel& bag() { return BagModel::getInstance(); }
  // Takes the first stack of the type. With none in the bag, at(0) throws and ends the test.
  static GoodsPtr held(int typeId) { return bag().getBagGoodsByTypeid(typeId).at(0); }
  static double owned(int typeId) { return bag().getBagGoodsNumByTypeid(typeId); }
  // Sends the list of bag 1 as a whole, whereas gain() sends an update for the given records
  // alone.
  void fillBag(std::vector<p_goods> goods) {
    this->say(m_goods_inbag_list_toc{.bagid = 1, .goods = std::move(goods)});
  }
  void gain(std::vector<p_goods> goods) { this->say(m_goods_update_toc{.goods = std::move(goods)}); }
  // The argument types are taken from the event alone, which lets callers write braced values such
  // as {.newValue = 1}. The short pass gives the listeners' requests time to go out before the
  // test looks.
  template <class... Args>
  void raise(Event<Args...>& event, std::type_identity_t<Args>... args) {
    Dispatcher::dispatchEvent(event, args...);
    this->pass(0.1);
  }
  void use(int typeId) { raise(EventType::REQUEST_USE_GOODS, held(typeId)); }
};

/// The test speaks for the server.
struct ItemsTest : WithBag<InWorld> {
  // The practice server is silent by default. Tests that want its answers pass their own options,
  // as PlayedItems does.
  explicit ItemsTest(const Start& start = {.silent = true}) : WithBag(start) {}
};
