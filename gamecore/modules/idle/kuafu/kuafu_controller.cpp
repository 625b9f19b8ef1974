// The tomb where families of several servers fight bosses: its entry window, and, dormant, its side panel and
// the servers' names over the heads.
#include "gamecore/common/feature.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/csfamilyboss.h"
#include "gamecore/config/tables/desc_config.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/idle/kuafu/kuafu_events.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/element_head_character_node.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/ui.h"

namespace {

// Leads into the tomb and out again. The entry window shows bosses, drops and rules from the
// tables and asks to enter; the model remembers the map asked for, so that quitting can name it.
// The controller watches map changes and acts when the player crosses the tomb's border. While
// Dormant::awake is set it also brings up the side panel, which counts kills and quits at the end,
// and puts server names on the name plates.
struct KuafuModel : BaseModel<KuafuModel> {
  std::optional<int> enteredMap;
};

// The map is noted and the request sent inside the callback, so a player who is not let go by
// askToLeave() leaves enteredMap as it was.
void sendEnterMap(int mapId) {
  Instances::askToLeave(ui::noWindow(), [mapId] {
    KuafuModel::getInstance().enteredMap = mapId;
    ProtoManager::send(m_cross_server_enter_tos{mapId});
  });
}

// Takes the noted map and clears it in one step. A second call, or one without a noted entry,
// names the map the player is on.
void sendQuitMap() {
  ProtoManager::send(m_cross_server_quit_tos{
      std::exchange(KuafuModel::getInstance().enteredMap, {}).value_or(GameGlobal.map.mapId)});
}

/// Lines 1 to 7 are the rules, 8 the hours.
Markup tombRule(int line) {
  const DescConfigRow* head = gameconfig::desc_config["yongchuanghuangling"];
  const DescConfigRow* row =
      head ? gameconfig::desc_config[fmt::format("{}{}", head->content, line)] : nullptr;
  return Markup::of(std::string(row ? row->content : ""));
}

class KuafuBossCopyPanel : public ui::BasePanel {
 public:
  KuafuBossCopyPanel() : BasePanel({.titleImg = "#kuafu/title.png"}) {
    put(ui::newSpr("#kuafu/bj.png"), "bg");
    put(ui::newCustomButton({"#kuafu/btn.png"}), "enterBtn")->onClick([] { sendEnterMap(MapId::royalTomb); });
    put(ui::newWenHaoButton(), "helpBtn")->onClick([this] { showRules(); });
    put(ui::newHtmlLabel(tombRule(8), {.color = ui::color::green}), "time");
    for (const auto& [boss, key] : {std::pair{kFirstBoss, "boss1"}, {10533010, "boss2"}, {10533009, "boss3"}})
      addBoss(boss, form_[key]);
    std::vector<GoodsPtr> drops;
    // The drops shown are those of the first boss alone, one of each. Without its row the strip is
    // empty.
    if (const CsfamilybossRow* row = gameconfig::csfamilyboss[kFirstBoss])
      for (const int item : row->drop) drops.push_back(goodsFrom(item, 1));
    put(newRewardRow(drops), "drops");
  }

 private:
  static constexpr int kFirstBoss = 10533008;

  template <class Widget>
  Ref<Widget> put(Own<Widget> widget, std::string_view key) {
    return form_.centred(key, std::move(widget));
  }

  void addBoss(int boss, Vec2 feet) {
    // The figure comes 0.4 seconds after the window, while its button is there at once. No figure
    // may come back, hence the test before scaling.
    after(0.4f, [=, this] {
      if (const auto figure = ui::createMonsterAnimation(boss, *this, feet)) figure->setScale(1.3f);
    });
    // A button without a picture, laid over the body: the place given is the feet, and the middle
    // of the figure is taken as 100 above them.
    ui::addChild(*this, ui::newCustomButton({}, {}, {.box = {220, 230}}), at(feet + Vec2{0, 100}))
        ->onClick([=, this] {
          const CsfamilybossRow* row = gameconfig::csfamilyboss[boss];
          if (!row) return;
          // Removes the tip of the boss clicked before, so that tips do not pile up.
          ui::removeSelf(tip_);
          // The advised attack is picked by the player's category without a range check, so power
          // needs an entry for each category in play.
          const Markup text = Markup::of(fmt::format("{}<br/>Boss属性：<br/>{}<br/>推荐攻击：{}", row->desc,
                                                     row->propertys, row->power[myRole.category]));
          tip_ = ui::createBuffTip(*this, text, feet + Vec2{0, 100});
        });
  }

  void showRules() {
    Markup rules;
    // A missing line still adds its break and shows as a blank line.
    for (int line = 1; line <= 7; ++line) rules = rules + tombRule(line) + "<br/>"_markup;
    ui::createIntroduceView(*this, "活动说明", rules);
  }

  ui::Form form_{*this, "kuafu"};
  Ref<> tip_;
};

class KuafuBossCopyView : public BossBaseView {
 public:
  KuafuBossCopyView() : BossBaseView({.size = {320, 290}, .exit = sendQuitMap}) {
    BossModel::getInstance().setCurBossStyle(BossStyle::crossServerBossCopy);
    followSpareTime();
    // The end may have been told before the map. One that has passed belongs to an earlier instance.
    if (const int end = BossModel::getInstance().getSpareTime().countdown; end > GameGlobal.serverTime)
      endTime_ = end;
    replaceTracker(*this);
    // The counts have a node of their own, because updateCopyInfo() clears all its children before
    // it draws anew.
    counts_ = layer()->addChild(ui::newNode());
    listen(EventType::MAP_MONSTER_STATISTIC,
           [this](const m_map_monster_statistic_toc& push) { updateCopyInfo(push.monster_statistic); });
    // Takes the end as sent, so a later message moves or clears the countdown.
    listen(EventType::UPDATE_SPARE_TIME, [this](const m_map_option_toc& push) { endTime_ = push.countdown; });
    every(1, [this] { tick(); });
  }

 private:
  // Shows the killed out of the total: a max_num of 5 with a cur_num of 2 reads 3/5. Ten kinds at
  // most fit, in two columns and five rows: the first stands at (14, 226), the second at (164,
  // 226), the tenth at (164, 118). Further kinds are dropped.
  void updateCopyInfo(const std::vector<p_map_monster_statistic>& kinds) {
    counts_->removeAllChildren();
    for (int i = 0; i < std::min<std::ptrdiff_t>(10, std::ssize(kinds)); ++i) {
      const Markup count = HtmlUtil::font(
          fmt::format("{}/{}", kinds[i].max_num - kinds[i].cur_num, kinds[i].max_num), ui::color::green, 16);
      const Vec2 place{14 + 150.0f * static_cast<float>(i % 2), 226 - 27.0f * static_cast<float>(i / 2)};
      ui::addChild(
          counts_,
          ui::newHtmlLabel(kinds[i].monster_name + ":" + count, {.size = 16, .color = ui::color::white}),
          at(place).anchor(0, 0.5f));
    }
  }

  // An endTime_ of 0 means that no end is known. From 9 seconds down a tip appears with each tick,
  // and at 0 the player is taken out. Clamping keeps left at 0 after the end, so a late tick still
  // quits.
  void tick() {
    const std::int64_t left = std::max<std::int64_t>(0, endTime_ - GameGlobal.serverTime);
    if (endTime_ == 0 || left >= 10) return;
    ui::showTip(fmt::format("跨服活动倒计时：{}秒", left));
    if (left == 0) sendQuitMap();
  }

  std::int64_t endTime_ = 0;
  Ref<> counts_;
};

// A server name is taken as the mark of a player from elsewhere and follows the family in
// brackets. Green is for strangers of other families; a member of one's own family keeps the usual
// colour even with a server name.
void showServerName(ElementHeadCharacterNode& plate, const p_map_role& player) {
  const bool stranger = !player.server_name.empty();
  plate.familyName->setString(stranger ? fmt::format("{}({})", player.family_name, player.server_name)
                                       : player.family_name);
  plate.familyName->setColor(stranger && player.family_id != myRole.family_id ? ui::color::green
                                                                              : Color{255, 221, 103});
}

class KuafuController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    window<KuafuBossCopyPanel>(OPEN_CLOSE_KUA_FU_VIEW, {.sheets = {"allPlist/kuafu.plist"}});
    // Passed on as an event, so the side panel can listen for it without handling the message
    // itself.
    on<m_map_monster_statistic_toc>(
        [](const auto& push) { Dispatcher::dispatchEvent(MAP_MONSTER_STATISTIC, push); });
    listen(REQUEST_QUIT_CROSS_SERVER_BOSS_COPY, sendQuitMap);
    listen(CHANGED_MAP_A, [this] { followMap(); });
  }

 private:
  void followMap() {
    using namespace EventType;
    const bool inTomb = GameGlobal.map.mapId == MapId::royalTomb;
    // Acts only on a change between tomb and elsewhere. Moving between two other maps ends here.
    if (std::exchange(inTomb_, inTomb) == inTomb) return;
    // Stands before the dormant test, so the entry window closes on arrival in either case.
    if (inTomb) Dispatcher::dispatchEvent(OPEN_CLOSE_KUA_FU_VIEW, {.tag = OpenClose::close});
    if (!Dormant::awake) return;
    // The handler is global to the name plates and has to be taken back on leaving, or server
    // names would go on showing on other maps.
    ElementHeadCharacterNode::setPlayerShowStrategyHandler(inTomb ? showServerName : nullptr);
    if (inTomb) {
      ui::showSidePanel(make<KuafuBossCopyView>());
      return Dispatcher::dispatchEvent(CHANGE_MAINUI_STATE, 2);
    }
    for (WindowEvent* window : {&OPEN_CLOSE_CS_ONE_VS_ONE_INFO_VIEW, &OPEN_CLOSE_CS_BATTLE_CHEST_VIEW,
                                &OPEN_CLOSE_CS_SERVER_INFO_VIEW, &OPEN_CLOSE_KFESCORT_INFO_VIEW})
      Dispatcher::dispatchEvent(*window, {.tag = OpenClose::close});
  }

  // Starts false, so a player whose first map is the tomb counts as entering it.
  bool inTomb_ = false;
};
const FeatureOf<KuafuController> crossServerTomb{"kuafu"};

}  // namespace
