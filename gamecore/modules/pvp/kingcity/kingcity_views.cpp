// The siege's page in the arena hub, and the NPC who smuggles attackers into the palace.
#include <regex>

#include "gamecore/common/feature.h"
#include "gamecore/common/price.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/kingcity/kingcity_events.h"
#include "gamecore/modules/pvp/kingcity/kingcity_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/activity_siege.h"

namespace {

// The siege's page in the hub. The constructor just asks for the family record; the page stays
// empty until the controller has stored the answer and sent UPDATE_SHOW_VIEW_KINGCITY, and each
// further answer builds it again.
class KingcityShowView : public ui::BaseLayer {
 public:
  KingcityShowView() : BaseLayer(ui::Touches::swallowed, Pvp::pageSize) {
    listen(EventType::UPDATE_SHOW_VIEW_KINGCITY, [this] { build(); });
    ProtoManager::send(m_activity_siege_family_tos{});
  }

 private:
  void build() {
    const auto& city = KingcityModel::getInstance();
    // Renews the content alone. The rules are added to form_ itself, not to content_, so a rebuild
    // leaves them open.
    const ui::Form form = form_.renew(content_);
    form.picture("picture", "#kingcity/bg.png");
    form.box("bottom", {1120, 74}, "#kingcity/bottom.png");
    form.label("dateCaption", "皇城争霸开始时间", {.size = 18, .color = ui::color::grey});
    form.label("date", city.getOpenDate(), {.size = 18, .color = ui::color::green});
    form.button("rulesBtn", ui::newBlueButton("攻城规则"), [this] { toggleRules(); });
    form.button("goBtn", ui::newYellowButton("前往皇城"), [] {
      // The hub closes before the journey starts, so that it doesn't stay open over the city.
      Pvp::close(EventType::OPEN_CLOSE_JING_JI_VIEW);
      EnterMapController::enterMap(KingcityModel::cityMap);
    });
    form.box("holderBg", {300, 68}, "#common/middleBj.png");
    const Text holder = city.family.king_family_id > 0 ? Text(city.family.king_family_name) : "--";
    form.richLine("holder", "占领帮会：" + Pvp::tinted(holder, ui::color::orange));
    form.richLine("days", markup("占领：{}天", Pvp::tinted(city.family.occupy_days, ui::color::green)));

    const auto members = city.getMemberList();
    constexpr std::size_t places = 6;
    // Slots count from 1, as the layout names l_layer1 to l_layer6 do, hence the index slot - 1.
    // Of eight members the first six are shown; an empty list places nobody.
    for (std::size_t slot = 1; slot <= std::min(members.size(), places); ++slot)
      setCastellan(form, members[slot - 1], static_cast<int>(slot));
    // On the day of the first siege the count is 0 and the poster is gone, as it is on later days
    // or when the activity has no row.
    if (const int days = KingcityModel::daysToFirstSiege(); days > 0) showPoster(form, days);
  }

  // Places one member's figure, name plate and touch area. Slot 1 gets the larger figure and the
  // yellow name, which relies on getMemberList() putting the king first.
  static void setCastellan(const ui::Form& form, const p_role_style& member, int slot) {
    const bool king = slot == 1;
    // The king's depth of 10 puts him in front of slots 2 to 6, which use their own number, so
    // that a higher slot covers a lower one. The poster's 20 lies above them all.
    const auto holder = form.add(fmt::format("l_layer{}", slot), ui::newNode({100, 300}),
                                 anchored(0.5f, 0).z(king ? 10 : slot));
    ui::addChild(holder, Pvp::newFigure(member.category, member.sex, member.skin, king ? 0.9f : 0.7f),
                 at(50, 0));
    ui::addChild(holder,
                 Pvp::newPlate(member.role_name, king ? 28 : 20, king ? ui::color::yellow : ui::color::white),
                 at(50, king ? 236 : 186));
    // A button without pictures over the figure, there to catch the touch. The member is captured
    // by value, because the list it comes from ends with build().
    ui::addChild(holder, ui::newCustomButton({}, {}, {.box = {100, 220}}), at(50, 110))->onClick([member] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_MY_TEAM_TIPS,
                                {.data = PlayerMenuSubject{member.role_name, member.role_id}});
    });
  }

  /// Before the server's first siege: the days until then, and what the winner gets.
  static void showPoster(const ui::Form& page, int days) {
    // The poster is a node of its own in the page's form, and the keys below are placed within it.
    // It belongs to the content, so it goes when the page is rebuilt.
    const ui::Form form = page.in(*page.add("poster", ui::newSpr("#kingcity/poster.png"), At().z(20)));
    form.label("posterTitle", "首次皇城争霸即将开启",
               {.size = 30, .color = ui::color::yellow, .stroke = true});
    auto countdown = make<ui::AutoCenterPanel>();
    countdown->addNode(ui::newLabelAtlas(days, "number/kingcity_num.png", {22, 27}));
    countdown->addNode(ui::newLabel("天后开战", {.size = 24}));
    form.add("posterDays", std::move(countdown));
    // Without a reward tier in the config the poster still shows its title and countdown.
    if (const auto* tier =
            OpenServerActModel::getInstance().getConfigByType(GameConstants::openServerType::DOMINATE, 1))
      form.centred("posterRewards", Opening::createAwardInfo(*tier, {.width = 540}));
  }

  // Serves as both opener and closer: a set rules_ means that the panel is open, and the click
  // takes it away. Otherwise the panel is built from the config texts.
  void toggleRules() {
    if (rules_) return ui::removeSelf(rules_);
    rules_ = form_.add("rules", make<ui::BaseLayer>(ui::Touches::swallowed, Size{932, 440}), At().z(30));
    ui::addBackground(*rules_, "#common/bg5.png");
    constexpr std::array titles = {"基本规则", "奖励规则", "温馨提示"};
    constexpr int firstHelpText = 165;
    // The help texts carry HTML spacers that are removed before the rest is read as markup:
    // "a&nbsp;<img src='x'>b" becomes "ab". The pattern is static, so it is built once and not at
    // every opening.
    static const std::regex spacers("&nbsp;|<img[^>]*>");
    for (int i = 0; i < 3; ++i) {
      // Each column gets its own node, rules1 to rules3, which lets all three use the same keys
      // for header, divider and text.
      const ui::Form column = form_.in(*form_.in(*rules_).add(fmt::format("rules{}", i + 1), ui::newNode()));
      column.picture("ruleHeader", "#kingcity/panel.png");
      column.label("ruleHeader", titles[i], {.color = ui::color::orange});
      // Dividers stand between columns, so the third has none. The strip is 390 wide and 4 high,
      // and the turn by 90 degrees makes it upright.
      if (i < 2) column.centred("ruleDivider", ui::new9Spr("ui/filter.png", {390, 4}))->setRotation(90);
      // The columns read rows 165, 166 and 167. A missing row leaves the column with its header
      // and no text.
      if (const auto* help = gameconfig::gameDesc[firstHelpText + i])
        column.scrollingText("ruleText", Markup::of(std::regex_replace(std::string(help->desc), spacers, "")),
                             {252, 356}, {.size = 16, .color = ui::color::white, .lineGap = 8});
    }
  }

  ui::Form form_{*this, "KingcityShowView"};
  Ref<> content_, rules_;
};

// Sells a direct way into the palace. It sends the request but leaves its window open; the
// controller closes it when the server answers with paidEntry.
class KingcitySpecialNpc : public Pvp::NpcDialog {
 public:
  KingcitySpecialNpc() : NpcDialog("皇城土著") {
    const ui::Form form(*this, "KingcitySpecialNpc");
    say("告诉你一个秘密，给我点小费，我能直接把你传送到皇宫内");
    form.line("heading", "说明：", {.color = ui::color::orange});
    form.paragraph("notes",
                   markup("1.只有非守方成员可以使用<br/>2.每次进入需要消耗{}<br/>3.进入后随机出现在皇宫内",
                          Pvp::tinted(fmt::format("{}元宝", fee), ui::color::red)),
                   {.size = 18, .color = ui::color::grey, .lineGap = 14});
    form.button("enterBtn", ui::newBlueButton("进 入", {.size = 18}), [] {
      // Checks the activity first and the gold second, so a player outside the siege hears about
      // the time and not about money. Either failure ends in a warning and sends nothing.
      if (!ActivityModel::getInstance().getOpenById(KingcityModel::activityId))
        return Pvp::warn("不在活动期间");
      if (!Price{.amount = fee}.isPayable()) return Pvp::warn("元宝不足");
      ProtoManager::send(m_activity_siege_enter_tos{KingcityModel::paidEntry});
    });
  }

 private:
  // Used by both the note and the check, so that the price shown and the price tested can't drift
  // apart.
  static constexpr int fee = 100;
};

// The page is hosted in the hub's tab through its event, while the NPC's dialog is a window of its
// own.
struct KingcityWindows : Feature {
  void init() override {
    window<KingcityShowView>(EventType::OPEN_CLOSE_KINGCITY_SHOW_PAGE,
                             {.sheets = {"allPlist/kingcity.plist"}});
    window<KingcitySpecialNpc>(EventType::OPEN_KINGCITY_NPC_VIEW);
  }
};
const FeatureOf<KingcityWindows> kingcityWindows{"kingcity"};

}  // namespace
