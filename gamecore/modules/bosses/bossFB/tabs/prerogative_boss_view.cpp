// Dormant: the boss of the month cards, in three strengths, one for each tier of card.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/figures.h"
#include "gamecore/config/tables/boss_info.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/yueka_boss.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/bosses/bossFB/boss_page_window.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/value_line.h"

namespace {

// Draws a card for each strength of the boss, marks the one that fits the player's tier and hangs
// a banner on those above it. What depends on the tier is built in showTiers(), at construction
// and again when the role's card level changes; the background, the buttons and the hint are made
// once. Entering sends one request for a fixed map, with no word of a tier or a boss. The window
// is registered as dormant under an event of its own.
class PrerogativeBossView : public BossHallPage {
 public:
  static constexpr const char* title = "特权BOSS";

  PrerogativeBossView() : BossHallPage("PrerogativeBossView") {
    form_.centred("bg", ui::new9Spr("#common/panel0_2.png", {1120, 440}));
    listen(EventType::ROLE_YUEKA_VIP_LEVEL_CHANGE, [this] { showTiers(); });
    showTiers();
    form_.centred("enterBtn", ui::newBlueButton("进入副本"))->onClick(enter);
    form_.centred("hint", ui::newLabel("注：BOSS等级随角色转生提升", {.size = 18, .color = ui::color::red}));
    form_.centred("helpBtn", ui::newWenHaoButton())->onClick([] { ui::showRuleDesc(115); });
  }

 private:
  static constexpr int mapId = 650001;

  /// The server tells the tier as an attribute of the role.
  static int cardTier() {
    // The higher of the two sources counts, held between 0 and 3 so that it compares directly with
    // the card numbers: 0 and 2 give 2, and 5 would give 3.
    return std::clamp<int>(std::max<int>(DataGlobal.month_vip_lv, myRole.yueka_vip), 0, 3);
  }

  static const YuekaBossRow* getPrerogativeBossConfig() {
    const auto* row = gameconfig::yueka_boss[myRole.grade];
    // A grade without a row falls back one step, so grade 5 may use the row of grade 4. If that is
    // missing too the result is null, and callers must test for it.
    return row ? row : gameconfig::yueka_boss[myRole.grade - 1];
  }

  void showTiers() {
    // What follows goes into the part kept in tiers_, so a change of tier leaves the rest of the
    // page alone.
    const ui::Form form = form_.renew(tiers_);
    const auto* row = getPrerogativeBossConfig();
    const auto bosses = gameconfig::numbers(row ? row->boss_id : "");
    // Bounded by the list as well as by 3: a row with two ids gives two cards, and bosses[tier -
    // 1] stays within the list.
    for (int tier = 1; tier <= 3 && tier <= std::ssize(bosses); ++tier)
      form.centred(fmt::format("card{}", tier), newCard(tier, static_cast<int>(bosses[tier - 1])));

    const int left = DungeonModel::getInstance().getFBRemainNumByMapId(mapId);
    const auto* instance = gameconfig::allEveryDayFBVO[mapId];
    // Green takes both a card and an entry left; tier 0 with 2 entries left is still red. Without
    // an instance row the total reads 0.
    form.left("remain",
              ui::newLabel(fmt::format("剩余挑战次数: {} / {}", left, instance ? instance->freeNum : 0),
                           {.color = ui::greenOrRed(cardTier() > 0 && left > 0)}));
  }

  Own<Node> newCard(int tier, int monsterId) const {
    auto card = ui::newNode({350, 420});
    const ui::Form form = form_.in(*card);
    ui::addBackground(*card, fmt::format("#tiaozhanboss/tequanBg{}.png", tier));
    // A player without a card has tier 0, and the first card is marked for them; with tier 2 it is
    // the second.
    if (tier == std::max(cardTier(), 1)) ui::addBackground(*card, "#common/selectedBg.png");
    // A monster without a row loses its level and figure, but the card itself is still shown. The
    // rewards below depend on a separate table in the same way.
    if (const auto* monster = gameconfig::monsterVO[monsterId]) {
      const auto level = form.centred("level", make<ui::AutoCenterPanel>(2));
      level->addNode(ui::newLabelAtlas(monster->level, "number/bossfb_level_num.png", {14, 18}));
      level->addNode(ui::newSpr("#tiaozhanboss/levelImg.png"));
      ui::createMonsterAnimation(monsterId, *card, form["monster"]);
    }
    // With tier 1 the second and third cards get the banner and the first does not.
    if (cardTier() < tier) {
      // The line breaks set one character under another, for a narrow upright banner. The array
      // has one name for each tier from 1 to 3.
      constexpr const char* names[] = {"贵\n族\n月\n卡", "王\n者\n月\n卡", "至\n尊\n月\n卡"};
      const auto banner = form.add("lock", make<ui::FoldingMenuItem>(), anchored(0.5f, 1));
      banner->addNode(ui::newLabel("开\n启", {.size = 18, .stroke = true}));
      banner->addNode(ui::newLabel(names[tier - 1], {.size = 18, .color = ui::color::blue, .stroke = true}));
      banner->addNode(ui::newLabel("可\n挑\n战", {.size = 18, .stroke = true}));
    }
    if (const auto* info = gameconfig::bossInfo[monsterId])
      form.centred("rewards",
                   newRewardRow(BossWidgets::dropsOf(info->rewardsId), {.step = 84, .width = 294}));
    return card;
  }

  static void enter() {
    // One card of whatever tier is enough to enter; only tier 0 is sent on to the recharge page.
    if (cardTier() > 0) return DungeonController::requestEnterFB(mapId);
    ui::showTip("开通月卡即可击杀特权BOSS", {.color = ui::color::green});
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 4});
    BossWidgets::closeHall();
  }

  Ref<> tiers_;
};

struct PrerogativeBossWindow : Feature {
  void init() override {
    window<BossPageWindow<PrerogativeBossView>>(EventType::OPEN_CLOSE_PREROGATIVE_BOSS_PAGE,
                                                {.sheets = {"allPlist/tiaozhanboss.plist"}, .dormant = true});
  }
};
const FeatureOf<PrerogativeBossWindow> prerogativeBossWindow{"bossFB"};

}  // namespace
