/*
 * Fills six gallery pages with samples of the shared widgets. addCommonGallery registers a title
 * and a function for each page, and the function receives the node to fill. The samples run on
 * made-up goods: typeWith finds a fitting item type in the config table and owned wraps it in a
 * model. Most pages lay widgets out directly, while overlays adds buttons that open popups, tips
 * and effects on touch. One of those buttons also writes to the shared RoleModel.
 */
#include "gamecore/common/gallery.h"

#include "gamecore/common/ba_gua_node.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/floating_window.h"
#include "gamecore/common/game_effects.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/kind_of_goods_view.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/money.h"
#include "gamecore/common/quick_buy_item.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/skill_tip.h"
#include "gamecore/common/small_rank_view.h"
#include "gamecore/common/star_row.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/common/tier_list.h"
#include "gamecore/common/time_dialog.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/common/waiting_view.h"
#include "gamecore/common/ways_to_obtain.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/gallery.h"
#include "gamecore/ui/gallery_pages.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_bar.h"

namespace {

using ui::gallery::note;
using ui::gallery::section;

/// The first item type that serves.
int typeWith(const std::function<bool(const ItemVoRow&)>& wanted) {
  // Table order decides which of several fitting rows is shown, so a change in the table can
  // change the sample.
  for (const ItemVoRow& row : gameconfig::itemVO)
    if (wanted(row)) return row.typeid_;
  // No row fits. Callers don't test for this, so such a sample is built with type 0.
  return 0;
}

// Wraps a type in a goods record as if the player had it. The caller names just the fields its
// sample is about; an id or number left at 0 becomes 1, and typeid_ is overwritten in any case.
GoodsPtr owned(int typeId, p_goods record = {}) {
  record.typeid_ = typeId;
  record.id = record.id ? record.id : 1;
  record.num = record.num ? record.num : 1;
  return std::make_shared<GoodsModel>(record);
}

void items(Node& page) {
  float x = 60, y = 470;
  // Puts a cell at the next free place with its name below, and returns it so that effects can be
  // added once it is in the page.
  const auto add = [&](const Text& name, Own<GoodsItem> cell) {
    const Ref<GoodsItem> shown = ui::addChild(page, std::move(cell), at(x, y));
    note(refTo(page), name, {x, y - 56});
    // Ten cells fit in a row: the tenth stands at 60 + 9 * 112 = 1068, and the step to 1180 passes
    // the limit and starts the next row 130 lower.
    if ((x += 112) > 1100) x = 60, y -= 130;
    return shown;
  };
  const GoodsItem::Options plain = {
      .clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj2.png"};
  // One cell for each colorlndex from 0 to 7, using the first item of type 1 that has it.
  for (int light = 0; light <= 7; ++light)
    add(fmt::format("品质{}", light),
        newGoodsItem(owned(typeWith([light](auto& row) { return row.type == 1 && row.colorlndex == light; })),
                     plain));
  // These two types serve many samples below, so that the cells differ in their state and not in
  // their item.
  const int sword = typeWith([](auto& row) { return row.kind == 101 && row.level >= 50; });
  const int potion = typeWith([](auto& row) { return row.kind == 201; });
  add("数量", newGoodsItem(owned(potion, {.num = 99999}), plain));
  add("绑定", newGoodsItem(owned(potion, {.num = 20, .bind = true}), plain));
  add("限时", newGoodsItem(owned(potion, {.end_time = 1}), plain));
  add("强化", newGoodsItem(owned(sword, {.bagid = 1, .reinforce_result = 12}), plain));
  // add returns the cell, and the effect is put on after the cell has its place. The next samples
  // work the same way.
  add("选中", newGoodsItem(owned(sword, {.bagid = 1}), plain))->addSelectEff();
  add("提升", newGoodsItem(owned(sword, {.bagid = 1}), plain))->addUpEff();
  add("置灰", newGoodsItem(owned(sword, {.bagid = 1}), plain))->setGrey(true);
  add("职业", newGoodsItem(owned(sword, {.bagid = 1}), plain))->forceShowCategory();
  // Searches type 2 by color, whereas the quality row above searches type 1 by colorlndex.
  for (const int color : {3, 4, 5})
    add(fmt::format("光效{}", color),
        newGoodsItem(owned(typeWith([color](auto& row) { return row.type == 2 && row.color == color; })),
                     plain))
        ->showEff();
  add("角标", newGoodsItem(owned(typeWith([](auto& row) { return row.jiaobiao > 0; })), plain))
      ->showIconMask(true);
  add("传世", newGoodsItem(owned(typeWith([](auto& row) { return row.kind == 1101; })), plain));
  add("炼狱",
      newGoodsItem(owned(typeWith([](auto& row) { return row.kind == 3101 && row.level == 3; })), plain));
  add("聚灵珠", newGoodsItem(owned(29600001, {.exp = 10000000}), plain));
  add("帮会令", newGoodsItem(owned(8010000, {.bagid = 1}), plain));
  // This and the next cell are made from a type and a number, without a goods record; the next one
  // has type 0.
  add("预览", newGoodsItem(sword, 0, plain));
  add("空", newGoodsItem(0, 0, plain));
  // A copy of plain, so that size is the one option that differs.
  GoodsItem::Options small = plain;
  small.size = {50, 50};
  add("50 x 50", newGoodsItem(owned(sword, {.bagid = 1, .reinforce_result = 3}), small));
  // Built from fresh options instead of plain, so clickEnable and bgImgPath keep their defaults.
  add("默认底图", newGoodsItem(owned(potion, {.num = 5}), {.isShowNum = true}));
}

void rewards(Node& page) {
  // Each pair in braces is an item type and its number.
  const auto three = gameconfig::rewards("{1110041,100},{20000101,3},{1110031,1}");
  // Nine entries, two more than the showNum = 7 used below, to show a strip with more goods than
  // that.
  const auto many = gameconfig::rewards(
      "{1110041,100},{20000101,3},{1110031,1},{601002,5},{1110030,20},{1011018,1},{1021101,1},{1110027,2},{"
      "210001,1}");
  const auto strips = section(page, "ShowGoodsTableView", {0, 250, 660, 290});
  ui::addChild(strips,
               make<ShowGoodsTableView>(
                   ShowGoodsTableView::Options{.item_list = three, .showNum = 7, .customJiaoBiao = "2|1"}),
               at(330, 200));
  ui::addChild(strips, make<ShowGoodsTableView>(ShowGoodsTableView::Options{.item_list = many, .showNum = 7}),
               at(330, 80));
  const auto rows = section(page, "newRewardRow", {0, 0, 660, 240});
  // Takes goods models, so the parsed rewards are converted by goodsOf first; ShowGoodsTableView
  // takes the reward list itself.
  ui::addChild(rows, newRewardRow(goodsOf(three)), at(20, 110));
  ui::addChild(rows, newRewardRow(goodsOf(many), {.width = 600}), at(20, 14));

  const auto buying = section(page, "QuickBuyItem", {680, 300, 440, 240});
  float y = 110;
  // The first two offers of shop 2001, one below the other.
  for (const Shop2Row* offer : gameconfig::shopIds[2001].first(2)) {
    const auto row =
        ui::addChild(buying, make<QuickBuyItem>(QuickBuyItem::Options{.size = {424, 91}}), at(8, y));
    row->updateData(*offer);
    // y is 110 for the first row and 15 for the second, so the first is selected and the second is
    // not. Both states can be compared.
    row->setSelect(y > 50);
    y -= 95;
  }
  const auto ways = section(page, "HuoQuTuJingView", {680, 0, 440, 290});
  const auto list = ui::addChild(
      ways, make<HuoQuTuJingView>(HuoQuTuJingView::Options{.size = {400, 240}, .isCreateBG = true}),
      at(20, 10));
  // Shows the first group, or the one after it when the first has key 0. The table must hold a
  // group, and a second one if the first key is 0, because the iterators are dereferenced without
  // a test.
  list->createView(gameconfig::waysToGroup.begin()->first == 0
                       ? std::next(gameconfig::waysToGroup.begin())->first
                       : gameconfig::waysToGroup.begin()->first);
}

void tiers(Node& page) {
  const std::vector<GoodsPtr> three = {goodsFrom(1110041, 100), goodsFrom(20000101, 3, true),
                                       goodsFrom(1011018, 1)};
  // The tiers differ on purpose: one taken, one ready, and one that sets no state but carries a
  // progress note. The third holds eight pointers to the same goods model, which makes a longer
  // row than the three goods of the others.
  const std::vector<RewardTier> all = {
      {.id = 1, .title = "累计消费500元宝", .rewards = three, .state = ui::ClaimButton::taken},
      {.id = 2, .title = "累计消费1000元宝", .rewards = three, .state = ui::ClaimButton::ready},
      {.id = 3, .title = "累计消费3000元宝", .rewards = std::vector(8, three[1]), .note = "1200/3000"}};
  const auto lists = section(page, "newTierList", {0, 0, 660, 540});
  // Both lists get the same tiers; the second has a lower view and sets its own row height.
  ui::addChild(lists, newTierList({.view = {640, 290}}), at(10, 210))->setTiers(all);
  ui::addChild(lists, newTierList({.view = {640, 196}, .rowHeight = 98}), at(10, 6))->setTiers(all);

  const auto bars = section(page, "newValueBar", {680, 410, 440, 130});
  ui::addChild(bars, ui::newValueBar(12, 40, {.size = {400, 24}}), at(220, 66));
  ui::addChild(bars,
               ui::newValueBar(880, 1000,
                               {.size = {300, 20}, .bar = "#common/progressGreen.png", .before = "祝福值："}),
               at(220, 28));
  std::vector<GoodsPtr> bag = three;
  // Pads the three goods with null pointers to 16 slots, which makes four lines of four and shows
  // how the view draws places without goods.
  bag.resize(16);
  ui::addChild(section(page, "newKindOfGoodsInOneView", {680, 0, 440, 400}),
               ui::newKindOfGoodsInOneView({.models = bag, .view = {352, 340}, .perLine = 4}), at(44, 12));
}

void figures(Node& page) {
  const auto money = section(page, "MoneyBar", {0, 380, 400, 160});
  ui::addChild(money,
               ui::newMoneyBar({Money::gold, Money::bgold, Money::silver, Money::bsilver}, {.gap = 180}),
               at(40, 40));
  const auto single = section(page, "MoneyLabel", {420, 380, 260, 160});
  // The amount may be a number, as here, or a finished text, as in the next label.
  ui::addChild(single, ui::newMoneyLabel(Money::gold, 1288), at(40, 100));
  ui::addChild(single, ui::newMoneyLabel(Money::silver, "25.6万", {.bg = "#common/normalBj.png"}),
               at(40, 50));
  const auto stars = section(page, "UIStar", {700, 380, 420, 160});
  // Six stars against the default maximum, then five out of five.
  ui::addChild(stars, make<UIStar>(UIStar::Options{.size = {400, 34}, .currStar = 6}), at(210, 100));
  ui::addChild(stars, make<UIStar>(UIStar::Options{.size = {400, 34}, .maxStar = 5, .currStar = 5, .bg = ""}),
               at(210, 50));

  const auto ranks = ui::addChild(page, make<SmallRankView>(), at(0, 60));
  ranks->setScrollview(
      {{"云中君", 982}, {"白衣卿相", 870}, {"小桥流水", 655}, {"一剑霜寒", 540}, {"听雨", 12}});
  // Place 4 with 540 repeats the fourth entry of the list above, so that the player's own line
  // agrees with it.
  ranks->setMyInfo(4, 540);
  ranks->setTipsString("60秒后重新排名");

  const auto bubbles = section(page, "QiPaoTips", {300, 0, 820, 170});
  // Id of the bubble, whether it hangs below its host, and the host's place in the section.
  const std::tuple<int, bool, Vec2> hosts[] = {
      {20, false, {240, 36}}, {26, false, {320, 36}}, {1021, false, {785, 125}}, {35, true, {460, 145}}};
  for (const auto& [id, below, place] : hosts) {
    const auto host = ui::addChild(bubbles, ui::newSpr("#common/push_chat.png"), at(place));
    ui::showQiPaoTips(*host, id, {.below = below});
  }
  const auto arrows = section(page, "GuideTip", {300, 180, 820, 190});
  float x = 100;
  for (const GuideSide side : {GuideSide::right, GuideSide::left, GuideSide::below, GuideSide::above}) {
    const auto button = ui::addChild(arrows, ui::newBlueButtonSmall("领 取"), at(x, 90));
    ui::newGuideTip(*button, {.touchType = GuideTouch::never, .type = side});
    // The buttons stand at 100, 430, 600 and 770 in a section 820 wide. The wide step comes after
    // the first one, which leaves extra room between the tips of sides right and left.
    x += side == GuideSide::right ? 330 : 170;
  }
}

void lights(Node& page) {
  float x = 110;
  // The light is put on after the button has joined the page, so the effect starts on a placed
  // button. There is no line break here: six buttons reach x = 1035, and more would run on to the
  // right.
  const auto add = [&](const Text& name, Own<ui::Button> button, auto light) {
    light(*ui::addChild(page, std::move(button), at(x, 460)));
    note(refTo(page), name, {x, 400});
    x += 185;
  };
  add("addLightEffToBtn", ui::newBlueButton("升 级"),
      [](Node& button) { GameUtil::addLightEffToBtn(button); });
  add("addLingQuEffToBtn", ui::newBlueButton("领 取"),
      [](Node& button) { GameUtil::addLingQuEffToBtn(button); });
  add("addRedEffToBtn", ui::newRed2Button("进 入"), [](Node& button) { GameUtil::addRedEffToBtn(button); });
  add("addBigRedEffToBtn", ui::newRed2Button("挑 战"),
      [](Node& button) { GameUtil::addBigRedEffToBtn(button); });
  add("addLongEffToBtn", ui::newRed2Button("一键领取"),
      [](Node& button) { GameUtil::addLongEffToBtn(button); });
  add("addJiaHaoEffToBtn", ui::newCustomButton({"#common/goodsBj2.png"}),
      [](Node& button) { GameUtil::addJiaHaoEffToBtn(button); });
  ui::addChild(page, getBaGuaNode(), at(220, 180))->setScale(0.8f);
  const auto ways = ui::addChild(page, ui::newGetWayView({.size = {323, 360}}), at(480, 4));
  // Filled by a call of its own after it was added, here with two ways.
  ways->createView({1001, 1101});
}

/// Buttons that open what lies over everything else.
void overlays(Node& page) {
  float x = 90, y = 480;
  // Seven buttons fit in a row: the seventh stands at 90 + 6 * 155 = 1020, and the step to 1175
  // starts a new one 60 lower.
  const auto add = [&](const Text& name, std::function<void()> open) {
    ui::addChild(page, ui::newBlueButton(name), at(x, y))->onClick(std::move(open));
    if ((x += 155) > 1060) x = 90, y -= 60;
  };
  // The goods are made while the page is built and captured by the button, so repeated touches
  // show the same model. Samples that must do more on a touch call add directly.
  const auto tip = [&](const Text& name, GoodsPtr goods, GoodsPlace place = GoodsPlace::elsewhere) {
    add(name, [goods, place] { ui::showGoodsTip(ui::noWindow(), goods, {.place = place}); });
  };
  // First weapon of category 1 with exactly this level. Compared with the search in items, the
  // level must match, so two calls can give a weaker and a stronger weapon.
  const auto sword = [](int level) {
    return typeWith(
        [level](auto& row) { return row.kind == 101 && row.category_limit == 1 && row.level == level; });
  };
  add("比较武器", [sword] {
    // Puts a weapon of level 60 on the player, so that the tip for the one of level 80 in the bag
    // has something to be compared with. This changes the shared RoleModel and not just the page.
    RoleModel::getInstance().loadEquip(
        {.id = 7, .type = 101, .typeid_ = sword(60), .loadposition = 101, .reinforce_result = 8});
    ui::showGoodsTip(ui::noWindow(), owned(sword(80), {.bagid = 1}), {.place = GoodsPlace::inbag});
  });
  // The record says that it is worn, by its loadposition, and the place passed to the tip has to
  // agree with it.
  tip("穿着武器",
      owned(sword(80),
            {.type = 101, .loadposition = 101, .bind = true, .reinforce_result = 7, .zhuling = 120}),
      GoodsPlace::inrole);
  tip("药水", owned(601002, {.bagid = 1, .num = 20}), GoodsPlace::inbag);
  tip("礼包", owned(210001, {.bagid = 1}), GoodsPlace::inbag);
  tip("神话装备", owned(1011501, {.bagid = 1}), GoodsPlace::inbag);
  tip("符文", owned(15100301, {.bagid = 1}), GoodsPlace::inbag);
  // Ends 2000000 seconds, about 23 days, after the server time at which the page was built, not
  // after the touch.
  tip("限时时装", owned(5020001, {.bagid = 1, .end_time = static_cast<int>(GameGlobal.serverTime) + 2000000}),
      GoodsPlace::inbag);
  tip("套装",
      owned(typeWith([](auto& row) { return row.taozhuang == 1 && row.category_limit == 1; }), {.bagid = 1}));
  tip("特戒", owned(1410001, {.bagid = 1}), GoodsPlace::inrole);
  tip("内功玉", owned(29700005, {.bagid = 1, .exp = 1234567}), GoodsPlace::inbag);
  tip("藏宝图", owned(1110037, {.bagid = 1, .use_pos = {100001, 35, 87}}), GoodsPlace::inbag);
  tip("战神装备", owned(11030003, {.bagid = 1}), GoodsPlace::inbag);
  // A model made from the type alone, without a record, unlike those from owned.
  tip("预览", std::make_shared<GoodsModel>(sword(70)));
  add("获得途径",
      [] { ui::showNewGetWayView2(ui::noWindow(), {.itemId = gameconfig::huoqutujing.begin()->itemId}); });
  add("TimeDialog", [] {
    ui::showTimeDialog(ui::noWindow(),
                       {.time = 10, .msg = "队长邀请你进入副本，是否同意？", .btns = {{"拒绝"}, {"同意"}}});
  });
  add("WaitingView", [] {
    const auto view = ui::addChild(*LayerManager::alertLayer, make<WaitingView>(), at(640, 360));
    view->startWaiterEffect();
    // Nothing else in this sample takes the view away, so a timer removes it after three seconds.
    view->after(3, [view] { ui::removeSelf(view); });
  });
  add("FloatingWindow", [] {
    // Hangs below its point, near the right edge on a canvas 1280 wide, so that both the turned
    // arrow and the shift inward can be seen.
    FloatingWindowOptions options{.hGap = 3, .vGap = 3, .col = 3, .isNeedRotate = true};
    // The flags are worked out before the entry is added: the list is empty for the first icon,
    // which shines, and holds one for the second, which gets the red point.
    for (const char* icon : {"#common/push_chat.png", "#common/push_mine.png", "#common/push_team.png"})
      options.config.push_back({.icon = {icon},
                                .clickEventFunc = [] { ui::showTip("FloatingWindow"); },
                                .lighton = options.config.empty(),
                                .isNeedRedPoint = options.config.size() == 1});
    ui::createFloatingWindow(ui::noWindow(), {1200, 600}, std::move(options));
  });
  add("金币雨", [] {
    // Three effects start together: the two coins fly while the silver rains from the upper edge
    // of the top layer.
    GameEffects::showGoldEffect();
    GameEffects::showSilverEffect();
    GameEffects::showDropSilverEffect(*LayerManager::topLayer);
  });
  add("guide", [] {
    // One tip for each direction from 1 to 6, side by side from x = 180 to 1080.
    for (int direction = 1; direction <= 6; ++direction)
      ui::addChild(*LayerManager::topLayer, ui::newGuideTip(direction, "点击领取"),
                   at(static_cast<float>(direction) * 180, 360))
          ->after(3, [] {});
  });
  add("三个角色", [] {
    auto window = make<ui::BasePanel>(ui::PanelOptions{.title = "强 化"});
    // A label stands in for the page's content; show writes the chosen role's number into it,
    // which proves that the tabs call back.
    const auto page = ui::addChildEx(*window, ui::newLabel("", {.size = 30}), {0.5f, 0.5f});
    addThreeRoleTabBar(*window, {.show = [page](int hero) { page->setString(hero); },
                                 .selected = 2,
                                 .redPoint = [](int hero) { return hero == 1; }});
    // Comes last, as the window is given away here; tabs and label need it before.
    PanelManager::pushView(std::move(window));
  });
  add("技能说明", [] { ui::showSkillTip(ui::noWindow(), gameconfig::skillVO.begin()->sid); });
  add("神炉材料", [] { ui::createShenLuoAlertView("宝石碎片"); });
  add("更多按钮", [sword] {
    const GoodsTipButton button("按 钮", [] {});
    // Four buttons are given to the tip, and showMore is called at once instead of waiting for a
    // touch.
    ui::showGoodsTip(ui::noWindow(), owned(sword(80), {.bagid = 1}),
                     {.btns = {button, button, button, button}})
        ->showMore();
  });
}

}  // namespace

void addCommonGallery() {
  static bool added = false;
  // Sets the flag and reads its former value in one step, so a second call leaves before it could
  // add the pages again.
  if (std::exchange(added, true)) return;
  auto& pages = ui::galleryPages();
  pages.push_back({"道 具", items});
  pages.push_back({"奖 励", rewards});
  pages.push_back({"档 位", tiers});
  pages.push_back({"数 值", figures});
  pages.push_back({"光 效", lights});
  pages.push_back({"浮 层", overlays});
}
