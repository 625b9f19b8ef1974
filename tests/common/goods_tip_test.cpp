/*
 * Checks the tip that opens for an item: the buttons it offers for a type and a place, what they
 * do, when it closes, and the lines it shows. The tests open it with showGoodsTip or by tapping a
 * cell, then drive it with taps and the clock. Requests are caught by listening to their events,
 * so no server has to answer. Tips and the questions asked before taking something off both appear
 * on the alert layer.
 */
#include "gamecore/common/goods_tip.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/goods_tip_config.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/scroll_view.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ItemTip : public CommonScene {
 protected:
  // Overwrites id, type and number of the given record. Each call gives a model of its own, but
  // with the same id 5.
  static GoodsPtr owned(int typeId, p_goods record = {}) {
    record.id = 5;
    record.typeid_ = typeId;
    record.num = 1;
    return std::make_shared<GoodsModel>(record);
  }
  const int sword =
      typeWith([](auto& row) { return row.kind == 101 && row.category_limit == 1 && row.ReinforceNum > 0; });
};

TEST_F(ItemTip, OffersWhatCanBeDone) {
  // Asks the configuration directly without opening a tip, so the labels come in the order in
  // which the buttons are offered.
  const auto offered = [](int typeId, GoodsPlace place) {
    std::vector<std::string> labels;
    for (const GoodsTipButton& button : GoodsTipConfig2::btns(GoodsModel(typeId), place))
      labels.push_back(button.label.string());
    return labels;
  };
  struct Case {
    int typeId;
    std::vector<std::string> inBag, worn;
  };
  // The place matters as much as the type. 1410001 can be put on or thrown away in the bag, but
  // taken off or combined when worn. Worn pieces begin with taking off, and anywhere else there
  // are no buttons at all.
  const Case cases[] = {
      {sword, {"锻 造"}, {"卸 下", "强 化"}},
      {1410001, {"装 备", "丢 弃"}, {"卸 下", "合 成"}},   // a special ring
      {101100101, {"装 备", "丢 弃"}, {"卸 下"}},          // an heirloom
      {1011501, {"装 备", "丢 弃", "分 解"}, {"卸 下"}},   // myth
      {11030003, {"装 备", "丢 弃", "回 收"}, {"卸 下"}},  // of the war god
      {15100301, {"装 备", "分 解"}, {"卸 下"}},           // a rune
      {29800101, {"镶 嵌", "丢 弃"}, {"卸 下"}},           // a special stone
      {5200044, {"回 收", "丢 弃"}, {"卸 下"}},            // an ore
      {2061173, {"1元宝开启", "丢 弃"}, {"卸 下"}},
      {210001, {"开 启", "丢 弃"}, {"卸 下"}},
      {601002, {"使 用", "丢 弃"}, {"卸 下"}},
  };
  for (const Case& one : cases) {
    EXPECT_EQ(offered(one.typeId, GoodsPlace::inbag), one.inBag) << one.typeId;
    EXPECT_EQ(offered(one.typeId, GoodsPlace::inrole), one.worn) << one.typeId;
    EXPECT_THAT(offered(one.typeId, GoodsPlace::elsewhere), IsEmpty()) << one.typeId;
  }
}

TEST_F(ItemTip, AButtonActsAndCloses) {
  std::vector<GoodsPtr> used;
  auto listening = EventType::REQUEST_USE_GOODS.listen([&](const GoodsPtr& goods) { used.push_back(goods); });
  const GoodsPtr potion = owned(601002);
  // The Ref turns false by itself once the tip is gone, which is how these tests see it close.
  const auto tip = ui::showGoodsTip(ui::noWindow(), potion, {.place = GoodsPlace::inbag});
  tap(refTo(*button(*tip, "使 用")));
  EXPECT_THAT(used, ElementsAre(potion));
  EXPECT_FALSE(tip);

  std::vector<std::string> chosen;
  const auto choice = [&](const char* label) {
    // The label is captured by value because the parameter is gone when the button is pressed;
    // chosen lives on in the test.
    return GoodsTipButton(label, [&chosen, label] { chosen.emplace_back(label); });
  };
  // Buttons given here replace those of the configuration. Of these three, the last is hidden
  // until "更 多" is tapped.
  const auto own = ui::showGoodsTip(
      ui::noWindow(), potion, {.place = GoodsPlace::inbag, .btns = {choice("1"), choice("2"), choice("3")}});
  EXPECT_FALSE(button(*own, "使 用"));
  EXPECT_FALSE(button(*own, "3"));
  tap(refTo(*button(*own, "更 多")));
  tap(refTo(*button(*own, "3")));
  EXPECT_THAT(chosen, ElementsAre("3"));
  // Type 0 opens no tip.
  EXPECT_FALSE(ui::showGoodsTip(ui::noWindow(), 0));
}

TEST_F(ItemTip, TheNextTapBesideItClosesIt) {
  const auto cell = ui::addChild(*LayerManager::windowLayer,
                                 newGoodsItem(owned(sword), {.clickEnable = true}), at(100, 100));
  const Vec2 spot = cell->convertToWorldSpace({20, 20});
  const auto isOpen = [] { return LayerManager::alertLayer->getChildrenCount() > 0; };
  tap(spot);
  EXPECT_TRUE(isOpen());
  pass(0.1f);
  // Only 0.1 s after the first tap, this one must not close the tip again. The tap half a second
  // later closes it, and it must not open a new one through the cell lying beneath.
  tapAgain(spot);
  EXPECT_TRUE(isOpen()) << "a double tap";
  pass(0.5f);
  tapAgain(spot);
  EXPECT_FALSE(isOpen());
}

TEST_F(ItemTip, ItsButtonsWaitForAFingerThatHasOpenedIt) {
  int used = 0;
  auto listening = EventType::REQUEST_USE_GOODS.listen([&] { ++used; });
  const auto show = [] {
    return ui::showGoodsTip(ui::noWindow(), owned(601002), {.place = GoodsPlace::inbag});
  };
  // Opened only to learn where its button will lie. The opener is then put on that very spot, so
  // that the same finger opens the tip and would hit the button next.
  const Ref<GoodsTip2> first = show();
  const Vec2 spot = button(*first, "使 用")->convertToWorldSpace({40, 15});
  first->removeFromParent();
  const auto opener = ui::addChild(*LayerManager::windowLayer, ui::newBlueButton("查 看"), at(spot));
  opener->onClick([&] { show(); });
  tap(spot);
  // The tap 0.6 s after opening does nothing. The one 1.8 s after it, from 0.6 + 1.2, uses the
  // item.
  pass(0.6f);
  tapAgain(spot);
  EXPECT_EQ(used, 0);
  pass(1.2f);
  tapAgain(spot);
  EXPECT_EQ(used, 1);
}

TEST_F(ItemTip, ItsButtonsNeverReachAnotherItem) {
  int unloaded = 0;
  auto listening = EventType::REQUEST_UNLOAD_EQUIP2.listen([&] { ++unloaded; });
  const GoodsPtr slot = owned(sword);
  const auto tip = ui::showGoodsTip(ui::noWindow(), slot, {.place = GoodsPlace::inrole});
  // The id decides whether it is still the same piece. Id 5 again keeps the tip open, while id 6
  // closes it, even though the type is unchanged.
  slot->setModel({.id = slot->id, .typeid_ = sword, .num = 1});
  EXPECT_TRUE(tip) << "news of the same piece";
  slot->setModel({.id = 6, .typeid_ = sword, .num = 1});
  EXPECT_FALSE(tip);

  // The question is about the piece with id 6. By the time it is answered the slot holds id 7, so
  // the yes must not send a request.
  GoodsTipConfig2::takeOff(slot, 1);
  slot->setModel({.id = 7, .typeid_ = sword, .num = 1});
  tap(refTo(*button(*LayerManager::alertLayer, "确 定")));
  EXPECT_EQ(unloaded, 0);
}

TEST_F(ItemTip, TouchesBesideItCloseIt) {
  // A worn piece for the same slot makes the tip show that piece too. The taps at x 480 and 800
  // therefore fall on the tip, and only 1200 lies beside it.
  RoleModel::getInstance().loadEquip({.id = 9, .typeid_ = sword, .loadposition = 101});
  const auto tip = ui::showGoodsTip(ui::noWindow(), owned(sword));
  EXPECT_THAT(seen(*tip, {"#common/statu_equip.png"}), testing::Contains("#common/statu_equip.png"));
  tap(Vec2{480, 360});
  EXPECT_TRUE(tip) << "the worn piece is part of it";
  tap(Vec2{800, 360});
  EXPECT_TRUE(tip);
  tap(Vec2{1200, 360});
  EXPECT_FALSE(tip);
}

TEST_F(ItemTip, AnEmptyListOfButtonsGivesNone) {
  // An empty list is not the same as no list: without btns the same potion offers "使 用".
  const auto tip = ui::showGoodsTip(ui::noWindow(), owned(601002),
                                    {.place = GoodsPlace::inbag, .btns = std::vector<GoodsTipButton>()});
  EXPECT_FALSE(button(*tip, "使 用"));
}

TEST_F(ItemTip, DescribesEquipmentForItsReader) {
  // A row made by hand, so that the expected texts follow from known numbers: 12 and 30 become
  // "12-30", and 550 hundredths of a percent become "5.5%". Of the three hp values the second,
  // 200, is shown. Magic attack stays zero, so its line must be missing.
  ItemVoRow row{.kind = 101, .type = 1};
  row.category_limit = 2;
  row.min_attack = 12, row.max_attack = 30, row.pk_amplify = 550;
  row.hp = {{100, 200, 300}};
  row.jineng = "烈火";
  GoodsModel goods(sword);
  // The model holds only a pointer, so the row has to live as long as the model is read.
  goods.itemConfig = &row;
  goods.luck = 3;
  itemPorts.getEquipStrongLevel = [](auto&&...) { return 7; };
  const auto lines = [&](GoodsPlace place) { return seen(*goodsPanel::center(goods, {.place = place})); };
  using testing::IsSupersetOf;
  EXPECT_THAT(lines(GoodsPlace::inbag), IsSupersetOf({"基础属性", "物理攻击：", "12-30", "生命：", "200",
                                                      "PK伤害：", "5.5%", "+3", "附加技能", "烈火"}));
  EXPECT_THAT(lines(GoodsPlace::inbag),
              testing::Not(testing::Contains(testing::AnyOf("魔法攻击：", "部位强化属性"))));
  // The strength belongs to the slot, so the 7 from the port appears only for a worn piece.
  EXPECT_THAT(lines(GoodsPlace::inrole), IsSupersetOf({"部位强化属性", "强化等级: 7"}));
}

TEST_F(ItemTip, LongTextsScroll) {
  // A copy, so that the long description below does not get into the shared table.
  ItemVoRow row = *gameconfig::itemVO[601002];
  GoodsModel goods(601002);
  const auto height = [&] { return GoodsPanel(goods, {}).getContentSize().height; };
  EXPECT_LT(height(), 250);
  std::string text;
  for (int line = 0; line < 60; ++line) text += "一行很长的说明<br/>";
  row.desc = text;
  goods.itemConfig = &row;
  // Sixty lines would need more room, but the panel stops growing at maxHeight.
  EXPECT_EQ(height(), GoodsPanel::maxHeight);
}

TEST_F(ItemTip, TakingOffTooMuchAsksFirst) {
  int unloaded = 0;
  auto listening =
      EventType::REQUEST_UNLOAD_EQUIP2.listen([&](const UnloadEquip& what) { unloaded = what.roleIndex; });
  const auto wear = [&](int last) {
    // Fills the positions from 101 up to last, so a second call also loads the earlier ones again.
    for (int position = 101; position <= last; ++position)
      RoleModel::getInstance().loadEquip(
          {.id = position, .typeid_ = sword, .loadposition = static_cast<std::int16_t>(position)});
  };
  wear(108);
  GoodsTipConfig2::takeOff(owned(sword), 2);
  // With positions 101 to 108 filled, the request waits for the answer. Once 109 is filled too,
  // the second request goes out at once. The listener stores the role index, hence the 2 and then
  // the 1.
  EXPECT_EQ(unloaded, 0);
  tap(refTo(*button(*LayerManager::alertLayer, "确 定")));
  EXPECT_EQ(unloaded, 2);
  wear(109);
  GoodsTipConfig2::takeOff(owned(sword), 1);
  EXPECT_EQ(unloaded, 1);
  bool seal = false;
  itemPorts.unloadSeal = [&] { seal = true; };
  GoodsTipConfig2::takeOff(owned(520801), 3);
  EXPECT_TRUE(seal);
  // The seal went through its own port and sent no event, so the 1 from before is still there.
  EXPECT_EQ(unloaded, 1);
}

}  // namespace
