// The entry to the temple, twelve sections in each of three difficulties, and its ranking of the day.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/shendian_rank_reward.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/temple/temple_texts.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/proto/provisional/instances.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_line.h"

namespace {

// Difficulties are counted from 1 in the tables and picture names, but from 0 in starts_, hence
// the "- 1" at each access.
constexpr int difficulties = 3;

// These two signals carry server replies from the feature, which registers the handlers, to a
// window that may or may not be open. Without a listener a reply has no effect.
Signal<const m_shendian_rank_toc&> templeRanked;
Signal<const m_shendian_info_toc&> templeCounted;

// The fixed part of each column is built once by addColumn(), while the count and the start button
// are rebuilt by updateFightTime() whenever new numbers come. Those numbers come either from the
// entries left in DungeonModel or from a reply of the server, depending on Dormant::awake.
class ShenDianFBView : public ui::BasePanel {
 public:
  ShenDianFBView() : BasePanel({.titleImg = "#shendian/title.png"}) {
    ui::addDimming(*this);
    add(*this, ui::new9Spr("#shendian/bg.png", {820, 550}), "bg");
    add(*this, ui::new9Spr("#common/tmbj.png", {286, 550}), "rankBg");
    add(*this, ui::newSpr("#shendian/rank_title.png"), "rankTitle");
    add(*this, ui::new9Spr("#shendian/line.png", {260, 4}), "line");
    add(*this,
        ui::newLabel("(奖励在每天晚上0时以邮件形式发送给前三名玩家)",
                     {.size = 18, .color = ui::color::yellow, .width = 250}),
        "note");
    add(*this,
        ui::newLabel("挑战十二神殿，可获得海量经验、升阶丹、圣器培养丹、戒灵碎片等，难度越高掉落越高级装备!",
                     {.size = 18}),
        "intro");
    add(*this, ui::newWenHaoButton(), "helpBtn")->onClick([] { ui::showRuleDesc(96); });
    ranking_ = add(*this, ui::newNode({250, 330}), "ranking");
    ui::showOnceAnswered(
        *ui::addChildEx(ranking_, ui::newLabel("暂无排名", {.color = ui::color::grey}), {0.5f, 0.5f}));
    // The columns have to stand before the first showEntries(), which fills the places they
    // reserve in starts_.
    for (int i = 1; i <= difficulties; ++i) addColumn(i);

    // The live protocol has no ranking, and tells the challenges left as the entries of the first section.
    showEntries();
    if (!Dormant::awake) {
      listen(EventType::UPDATE_COPY_REMAIN_NUM, [this] { showEntries(); });
      // The level matters too, since it decides between the start button and the note that names
      // the level needed.
      listen(EventType::ROLE_LEVEL_CHANGED, [this] { showEntries(); });
      return;
    }
    keep(templeRanked.listen([this](const m_shendian_rank_toc& reply) { updateRank(reply); }));
    keep(templeCounted.listen([this](const m_shendian_info_toc& reply) {
      // Bounded by both sizes: a reply with two entries updates the first two columns and leaves
      // the third as it was.
      for (int i = 1; i <= difficulties && i <= std::ssize(reply.fighted_list); ++i)
        updateFightTime(i, reply.fighted_list[i - 1].val);
    }));
    // Asked only after the listeners are in place, so that the answers find them.
    ProtoManager::send(m_shendian_rank_tos{});
    ProtoManager::send(m_shendian_info_tos{});
  }

 private:
  template <class T>
  Ref<T> add(Node& parent, Own<T> node, std::string_view key) {
    return form_.in(parent).centred(key, std::move(node));
  }

  void addColumn(int difficulty) {
    const ShendianRow* first = DungeonModel::getShenDianData(difficulty, 1);
    // Without a first section there is no column and no place in starts_. updateFightTime() makes
    // the same test before it uses that place.
    if (!first) return;
    Node& column = *add(*this, ui::newNode({260, 490}), fmt::format("column{}", difficulty));
    add(column, ui::newSpr(fmt::format("#shendian/bg_{}.png", difficulty)), "card");
    add(column, ui::newSpr("#shendian/di_1.png"), "nameBg");
    add(column, ui::newSpr(fmt::format("#shendian/difficulty_{}.png", difficulty)), "name");

    Markup rewards = "奖励:";
    if (const auto* row = gameconfig::shendian_rank_reward[difficulty])
      for (const std::string_view entry : gameconfig::pieces(row->reward_item, ','))
        rewards += "<br/>"_markup + templeItemText(Instances::EntryCost::of(entry), ui::color::green);
    form_.in(column).add("reward", ui::newHtmlLabel(rewards, {.width = 236, .size = 18}), anchored(0, 1));

    const auto cost = Instances::EntryCost::of(first->enter_item);
    const auto costLine = form_.in(column).add("cost", ui::newHtmlLabel("", {.size = 18}), anchored(0, 1));
    // Captures copies, because the watch calls it long after addColumn() has returned.
    const auto showCost = [cost, costLine] {
      costLine->setString("消耗:"_markup + templeItemText(cost, ui::greenOrRed(cost.isMet())));
    };
    // Fills the line for the first time; the watch below repeats it, so the colour follows what
    // the player holds.
    showCost();
    keep(cost.watch(showCost));
    // An empty node of its own, so that updateFightTime() can clear it without touching the rest
    // of the column.
    starts_[difficulty - 1] = ui::addChild(column, ui::newNode());
  }

  void showEntries() {
    for (int i = 1; i <= difficulties; ++i)
      if (const ShendianRow* first = DungeonModel::getShenDianData(i, 1))
        updateFightTime(i, DungeonModel::getInstance().getFBRemainNumByMapId(first->map));
  }

  void updateFightTime(int difficulty, int left) {
    const ShendianRow* first = DungeonModel::getShenDianData(difficulty, 1);
    if (!first) return;
    Node& place = *starts_[difficulty - 1];
    // The place is emptied first; otherwise each update would lay a new count and button over the
    // old ones.
    place.removeAllChildren();
    const Markup count = HtmlUtil::font(fmt::format("{}次", left), ui::greenOrRed(left > 0), 18);
    add(place, ui::newHtmlLabel("(可挑战"_markup + count + ")", {.size = 18}), "count");
    // Below the level a plain label stands where the button would be, so there is nothing to
    // click.
    if (myRole.level < first->enter_lv)
      return void(add(
          place, ui::newLabel(fmt::format("{}级开启", first->enter_lv), {.color = ui::color::red}), "start"));

    const bool free = MissionModel::getInstance().isSentTo(first->map);
    // A mission that leads here opens the section even with no entries left, and without payment.
    // With 0 left and a mission the button is open and free; with 2 left and no mission it is open
    // and has to be paid for; with neither it is greyed.
    const bool open = left > 0 || free;
    const auto button = add(place, ui::newBlueButton(open ? "开始挑战" : "已挑战"), "start");
    button->setGreyEffect(!open);
    button->onClick([first, mustPay = open && !free] {
      Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_ENTER, first->map);
      // The cost is compared at the click, not when the button was made, as the bag may have
      // changed since. The offer to buy comes in addition to the request, which has already been
      // sent.
      if (const auto cost = Instances::EntryCost::of(first->enter_item); mustPay && !cost.isMet())
        cost.offer();
    });
  }

  void updateRank(const m_shendian_rank_toc& reply) {
    constexpr const char* places[] = {"第一名:", "第二名:", "第三名:"};
    ranking_->removeAllChildren();
    // Runs over the three places rather than the reply, so missing ranks show as vacant and ranks
    // beyond the third are ignored.
    for (std::size_t i = 0; i < std::size(places); ++i) {
      const p_shendian_rank* best = i < reply.list.size() ? &reply.list[i] : nullptr;
      // Gives 300, 195 and 90 for the three names. Each time stands 34 lower, at 266, 161 and 56,
      // inside the node's height of 330.
      const float y = 300 - 105.0f * static_cast<float>(i);
      ui::addChild(
          ranking_,
          ui::newLabel(places[i] + (best ? best->rolename : "虚位以待"), {.color = ui::color::orange4}),
          at(10, y).anchor(0, 0.5f));
      ui::addChild(ranking_,
                   ui::newLabel(best ? GameUtil::getRankTimeFormat(best->used_time) : "*分*秒",
                                {.color = ui::color::green}),
                   at(76, y - 34).anchor(0, 0.5f));
    }
  }

  ui::Form form_{*this, "ShenDianFBView"};
  Ref<> ranking_;
  std::array<Ref<>, difficulties> starts_;  // the count and the button of each difficulty
};

// Registers the window and passes the two replies on as signals, so the handlers do not depend on
// an open window.
struct TempleWindow : Feature {
  void init() override {
    window<ShenDianFBView>(EventType::OPEN_CLOSE_SHENDIAN_FB_VIEW, {.sheets = {"allPlist/shendian.plist"}});
    on<m_shendian_rank_toc>([](auto& reply) { templeRanked.emit(reply); });
    on<m_shendian_info_toc>([](auto& reply) { templeCounted.emit(reply); });
  }
};
const FeatureOf<TempleWindow> templeWindow{"dungeon"};

}  // namespace
