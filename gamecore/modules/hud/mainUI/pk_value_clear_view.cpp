/*
 * Shows the player's PK points as a number and a bar, and lets them be cleared for gold. myRole
 * supplies the first values; after that the two listeners refresh the gold and the points.
 * Clearing only sends a request once the player has confirmed, and changes no label itself: the
 * display moves when the event for changed points comes in.
 */
#include "gamecore/modules/hud/mainUI/pk_value_clear_view.h"

#include "gamecore/common/common_events.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

PkValueClearView::PkValueClearView()
    : BasePanel(
          {.style = ui::PanelStyle::medium, .size = {545, 360}, .titleImg = "#common/font_clearpkv1.png"}) {
  const auto add = [this](auto node, std::string_view key, At place = {}) {
    return form_.add(key, std::move(node), place);
  };
  add(ui::new9Spr("#common/middleBj.png", {517, 298}), "viewbj");
  add(ui::new9Spr("#common/smallBj.png", {505, 96}), "toptextbj");
  add(ui::newLabel("  当累计PK值达到200时将会红名。红名后会遭到城\n"
                   "内守卫攻击，死亡时会大幅增加装备及背包内物品的\n"
                   "爆掉率。杀死红名状态玩家不会增加PK值。"),
      "label1");
  add(ui::newLabel("清除PK值方式：\n1、每在线1分钟可消除1点PK值\n2、使用1元宝可清除1点PK值",
                   {.size = 21, .color = ui::color::green}),
      "label2", anchored(0, 0.5f));
  add(ui::newSpr("#common/loginProBj.png"), "progressbj")->setScaleX(0.84f);
  bar_ = add(ui::newProgress("#common/loginProImg.png"), "pkValueProgress");
  bar_->setScaleX(0.84f);
  points_ = add(ui::newLabel("", {.size = 18, .color = ui::color::white, .stroke = true}), "pkvaluelabel");
  add(ui::new9Spr("#common/inputBj.png", {180, 35}), "goldbj");
  add(ui::newSpr("#common/gold.png"), "goldimg");
  gold_ = add(ui::newLabel(myRole.gold, {.color = ui::color::orange4}), "goldlabel", anchored(0, 0.5f));
  add(ui::newBlueButton({}, {.nameImage = "#common/font_clearpkv2.png"}), "clearbtn")->onClick([this] {
    askToClear();
  });
  showPoints();

  listen(EventType::ROLE_GOLD_CHANGED,
         [this](const AttributeChange& gold) { gold_->setString(gold.newValue); });
  listen(EventType::ROLE_PKPOINT_CHANGED, [this] { showPoints(); });
}

void PkValueClearView::showPoints() {
  // A float, so that the division keeps its fraction even if the points are a whole-number type:
  // 250,000 points give 0.25 and a bar of 25 percent.
  constexpr float fullBar = 1'000'000;
  points_->setString(myRole.pk_points);
  bar_->setPercentage(myRole.pk_points / fullBar * 100);
}

void PkValueClearView::askToClear() {
  if (myRole.pk_points <= 0) return ui::showTip("当前PK值为零");
  // One ingot buys off one point, so the point count doubles as the price in the question. The
  // message is sent without an amount filled in.
  ui::confirm(
      *this, fmt::format("您是否花费{}元宝清空PK值？", myRole.pk_points),
      [] { ProtoManager::send(m_role2_pkpoint_clean_tos{}); }, "clearPKPoint", myRole.pk_points);
}
