// Forging: the reinforcement, spirit infusion and special stones of the equipment slots.
#include "gamecore/modules/forge/duanzao/duanzao_controller.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/special_stone.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/collections/once_a_frame.h"
#include "gamecore/modules/forge/duanzao/duanzao_events.h"
#include "gamecore/modules/forge/duanzao/duanzao_pages.h"
#include "gamecore/modules/forge/duanzao/slot_foster_model.h"
#include "gamecore/modules/forge/duanzao/special_stone_model.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/proto/slot_foster.h"
#include "gamecore/stores/role_events.h"

namespace {

// Short names for the three stores, fetched at each use so that nothing here keeps a reference of
// its own.
StrongEquipModel& strongStore() { return StrongEquipModel::getInstance(); }
ZhuLingModel& zhuLingStore() { return ZhuLingModel::getInstance(); }
SpecialStoneModel& stoneStore() { return SpecialStoneModel::getInstance(); }

// Characters count from 1 in the client and from 0 in the messages: hero 3 is sent as 2. The
// handlers of the replies add the 1 back.
std::uint8_t seqOfHero(int hero) { return static_cast<std::uint8_t>(hero - 1); }
// The messages are filled with braces, where C++ refuses to narrow an int silently. The numbers
// passed must fit 16 bits.
std::int16_t wireShort(int number) { return static_cast<std::int16_t>(number); }

class DuanZaoView : public ui::BasePanel {
 public:
  explicit DuanZaoView(const OpenClose& how) : BasePanel({.title = "锻 造"}) {
    const auto closeBtn = getCloseBtn();
    // Any other type is brought into range, so 0 shows the main role. Only the reinforcement page
    // is given it.
    const int hero = std::clamp(how.type, 1, 3);
    // The page builders capture by value, so they stay valid if they run after the constructor has
    // returned.
    const auto pages =
        ui::Form(*this, "DuanZaoView")
            .add("pages",
                 ui::newTabPages(
                     {.pages = {{"强化 ", [=] { return newStrongEquipView(closeBtn, hero); },
                                 [] { return strongStore().isNotice(); }},
                                {"注灵 ", [=] { return newZhuLingView(closeBtn); },
                                 [] { return zhuLingStore().isNotice(); }},
                                {"符石 ", newSpecialStoneView, [] { return stoneStore().isNotice(); }}},
                      .selected = std::max(how.index, 1),
                      .size = {1120, 560},
                      .tabs = {.button = {120, 41}},
                      .tabsOffset = {10, 2}}));
    // An empty key stands for all buttons and refreshes the tabs as well; the keys of other
    // features are passed over.
    listen(EventType::UPDATE_MAINUI_RED_POINT, [pages](std::string_view key) {
      if (isForgingKey(key)) pages->updateRedPoints();
    });
  }
};

// --- What the server says is checked here ---

bool isKnownHero(int heroSeq) {
  if (heroSeq > 2) Log::warn("duanzao", "there is no hero_seq {}", heroSeq);
  return heroSeq <= 2;
}

// A record is known if the store has the slot and its table the level, where level 0 needs no row.
// The caller drops what fails.
bool isKnownSlot(const SlotFosterModel& store, const p_slot_foster& record) {
  if (!store.knows(record)) Log::warn("duanzao", "slot {} has no level {}", record.slot, record.foster_lv);
  return store.knows(record);
}

/// Drops the holes that the tables don't know. False: they don't know the position.
bool keepKnownHoles(p_special_stone& record) {
  // A stone id of 0 is an empty hole and stays. Any other id must have an item row, since later
  // code may look it up.
  const auto dropped = std::erase_if(record.stones, [](const p_stone_hole& hole) {
    return hole.hole_id < 1 || hole.hole_id > SpecialStoneModel::holeCount ||
           (hole.stone_id != 0 && !gameconfig::itemVO[hole.stone_id]);
  });
  // Only the position decides the result: a record that lost some holes is still used with the
  // rest.
  const bool known = gameconfig::specialStone[record.type];
  if (!known || dropped > 0) Log::warn("duanzao", "unknown position, hole or stone at {}", record.type);
  return known;
}

// One list fills both stores. A bad character or slot is skipped alone and the others are still
// taken; the notices are worked out once, after all levels are in.
void takeSlotList(const m_slot_foster_list_toc& message) {
  for (const p_hero_slot_foster& entry : message.all_list) {
    if (!isKnownHero(entry.hero_seq)) continue;
    // The records are taken by value because the unknown ones are erased, and the message is
    // const.
    const auto take = [&](SlotFosterModel& store, SlotFosterModel::Slots records) {
      std::erase_if(records, [&](auto& record) { return !isKnownSlot(store, record); });
      // setSlots clears the character first, so a slot whose record was dropped reads as level 0.
      store.setSlots(entry.hero_seq + 1, records);
    };
    take(strongStore(), entry.slot_reinforce);
    take(zhuLingStore(), entry.slot_zhuling);
  }
  strongStore().checkNotice();
  zhuLingStore().checkNotice();
}

// The common path of both single-slot replies. The level is stored before the success is
// announced, so that listeners read the new one, and the red points follow from it. A rejected
// record causes neither event nor effect.
void takeSlot(SlotFosterModel& store, int heroSeq, const p_slot_foster& record, Event<>& success) {
  if (!isKnownHero(heroSeq) || !isKnownSlot(store, record)) return;
  store.setSlot(heroSeq + 1, record);
  Dispatcher::dispatchEvent(success);
  store.checkNotice();
  RoleController::playRoleLevelUpEffect();
}

// Every change of stones ends here: lists, single positions, synthesis and stones that leave the
// bag. Call it after the store has been written, as listeners read from there.
void stonesChanged() {
  stoneStore().changed.emit();
  stoneStore().updateNotices();
}

void takeStoneList(const m_special_stone_list_toc& message) {
  for (const p_hero_special_stone& entry : message.all_list) {
    if (!isKnownHero(entry.hero_seq)) continue;
    std::vector<p_special_stone> known;
    // Copied on purpose, since the check removes holes from the record it is given.
    for (p_special_stone record : entry.special_stone)
      if (keepKnownHoles(record)) known.push_back(std::move(record));
    stoneStore().setSpecialStoneDataByHeroIndex(entry.hero_seq + 1, known);
  }
  stonesChanged();
}

// Serves unlocking, setting and removing, whose replies each carry a whole position. The checks
// come before the tip, so a record that can't be used doesn't report a success. Without a colour
// the tip keeps its default.
void takeStones(int heroSeq, p_special_stone record, const Markup& tip, std::optional<Color> color = {}) {
  if (!isKnownHero(heroSeq) || !keepKnownHoles(record)) return;
  ui::showTip(tip, {.color = color});
  stoneStore().setPosition(heroSeq + 1, record);
  stonesChanged();
}

void followMaterials(const BagChange& change) {
  // Both sides are asked, as a new item has no state before and one used up has none after.
  // Testing only the latter would miss the last of the material being spent.
  const auto concerns = [&](int typeId) {
    return (change.before && change.before->typeid_ == typeId) ||
           (change.after && change.after->typeid_ == typeId);
  };
  // Each check goes through the characters again, so it runs only when the material of that store
  // is concerned.
  if (concerns(strongStore().material())) strongStore().checkNotice();
  if (concerns(zhuLingStore().material())) zhuLingStore().checkNotice();
}

struct DuanZaoFeature : Feature {
  void init() override {
    using namespace EventType;
    window<DuanZaoView>(OPEN_CLOSE_DUANZAO_VIEW, {.sheets = {"allPlist/duanzao.plist", "allPlist/role.plist",
                                                             "allPlist/specialStone.plist"}});
    // A level or a grade opens systems, slots and higher steps.
    const auto reached = [] {
      strongStore().checkNotice();
      zhuLingStore().checkNotice();
      stoneStore().updateNotices();
    };
    listen(ROLE_LEVEL_CHANGED, reached);
    listen(ROLE_GRADE_CHANGED, reached);
    // This event carries no data; it has the stones shown and judged again from what the stores
    // hold.
    listen(UPDATE_SPECIALSTONE_RED, stonesChanged);
    hold(BagModel::getInstance().changed.listen(followMaterials));
    hold(BagModel::getInstance().changed.listen([this](const BagChange& change) { followStones(change); }));
    // The icon has a red point as soon as one of the three tabs has one.
    hold(MainIcons::add("duanzao", {.isNotice = [] {
                          return strongStore().isNotice() || zhuLingStore().isNotice() ||
                                 stoneStore().isNotice();
                        }}));
    hearServer();
    fillItemPorts();
  }

  /// The bag announces stones that come, but not every way in which they leave.
  void followStones(const BagChange& change) {
    const auto isStone = [](int kind) { return kind == itemKind::specialStone; };
    // The call to follow stands first so that inBag gets each change, arrivals included. Only a
    // stone that is gone then asks for a refresh, and it goes through stonesLeft_ because several
    // may leave together.
    if (stoneStore().inBag.follow(change, isStone) && !change.after) stonesLeft_.request();
  }

  void hearServer() {
    on<m_slot_foster_list_toc>(takeSlotList);
    // The two replies differ only in the store and the event they pass on.
    on<m_slot_foster_reinforce_toc>([](auto& reply) {
      takeSlot(strongStore(), reply.hero_seq, reply.data, EventType::SLOT_QIANGHUA_SUCCESS);
    });
    on<m_slot_foster_zhuling_toc>([](auto& reply) {
      takeSlot(zhuLingStore(), reply.hero_seq, reply.data, EventType::SLOT_ZHULING_SUCCESS);
    });

    on<m_special_stone_list_toc>(takeStoneList);
    on<m_special_stone_open_toc>([](auto& reply) {
      // A refusal ends here, and the stones in the reply are left unread.
      if (!reply.is_succ) return ui::showTip("解锁失败", {.color = ui::color::red});
      takeStones(reply.hero_seq, reply.stones, "解锁成功", ui::color::green);
    });
    on<m_special_stone_load_toc>([](auto& reply) { takeStones(reply.hero_seq, reply.stones, "镶嵌成功"); });
    on<m_special_stone_unload_toc>([](auto& reply) { takeStones(reply.hero_seq, reply.stones, "成功拆下"); });
    // Nothing from this reply is stored. The call only lets the pages and red points count again.
    on<m_special_stone_compose_toc>([](auto&) {
      ui::showTip("成功合成高级符石");
      stonesChanged();
    });
  }

  // Fills function slots through which item code can ask for forging levels and stones without
  // knowing these stores. The hero is passed on in the client's count, from 1.
  static void fillItemPorts() {
    itemPorts.getEquipStrongLevel = [](auto& worn, int hero) {
      return strongStore().getLevelByModule(worn, hero);
    };
    itemPorts.getStrongMaxAttack = [](auto& worn, int hero) {
      return strongStore().getMaxAttack(worn, hero);
    };
    itemPorts.getZhuLingLevel = [](auto& worn, int hero) {
      return zhuLingStore().getLevelByModule(worn, hero);
    };
    itemPorts.getZhuLingMaxAttack = [](auto& worn, int hero) {
      return zhuLingStore().getMaxAttack(worn, hero);
    };
    itemPorts.getSpecialStones = [](int hero) { return stoneStore().getSpecialStoneDataByHeroIndex(hero); };
    // Only the item's table row is handed over, so the comparison does not depend on the single
    // piece.
    itemPorts.compareAllLoadStoneWithBag = [](const GoodsModel& stone) {
      return stoneStore().compareAllLoadStoneWithBag(*stone.itemConfig);
    };
  }

 private:
  OnceAFrame stonesLeft_{stonesChanged};
};
const FeatureOf<DuanZaoFeature> duanZaoFeature{"duanzao"};

}  // namespace

namespace DuanZaoController {

// The leading :: is needed here and below: inside this namespace the function hides the message of
// the same name.
void m_slot_foster_reinforce_tos(int slot, int hero) {
  ProtoManager::send(::m_slot_foster_reinforce_tos{seqOfHero(hero), wireShort(slot)});
}

void m_slot_foster_zhuling_tos(int slot, int hero) {
  ProtoManager::send(::m_slot_foster_zhuling_tos{seqOfHero(hero), wireShort(slot)});
}

void m_special_stone_open_tos(int position, int hole, int hero) {
  ProtoManager::send(::m_special_stone_open_tos{seqOfHero(hero), wireShort(position), wireShort(hole)});
}

// The parameters stand in another order than the message fields, where the hole comes before the
// goods id. They are all int, so the compiler won't notice a mix-up. The goods id is sent without
// narrowing.
void m_special_stone_load_tos(int position, int goodsId, int hero, int hole) {
  ProtoManager::send(
      ::m_special_stone_load_tos{seqOfHero(hero), wireShort(position), wireShort(hole), goodsId});
}

// Here the hero comes before the hole, while the request to open a hole takes them the other way
// round.
void m_special_stone_unload_tos(int position, int hero, int hole) {
  ProtoManager::send(::m_special_stone_unload_tos{seqOfHero(hero), wireShort(position), wireShort(hole)});
}

// Unlike the other requests, this one names no character.
void m_special_stone_compose_tos(int levelLimit) {
  ProtoManager::send(::m_special_stone_compose_tos{wireShort(levelLimit)});
}

}  // namespace DuanZaoController
