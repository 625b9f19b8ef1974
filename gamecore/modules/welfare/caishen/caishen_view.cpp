/*
 * Draws the prayer page as two altars of one class that differ only by their row in kAltars. Each
 * altar reads its side of CaishenModel, redraws when the state or the player's gold changes, and
 * plays its effect when a prayer of its type is answered. A click passes the checks for a free
 * prayer, the daily limit and the gold, in that order, and the model does the sending.
 */
#include "gamecore/modules/welfare/caishen/caishen_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/modules/welfare/caishen/caishen_model.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr int kTrialVip = 99, kNotEnoughGold = 181001;

Markup green(const Markup& text, int size = 20) { return HtmlUtil::font(text, "#0edb34", size); }

Markup privileges() {
  const int level = myRole.super_vip_level;
  // Two neighbouring levels are listed, the current one and the next. At the top the pair moves
  // down by one so that both rows exist: with a top level of 12, level 12 lists 11 and 12. Level
  // 99 is no row of the ladder and is read as 1, so it lists 1 and 2.
  const int first = level == kTrialVip ? 1 : std::min(level, VIPModel::topLevel() - 1);
  const SuperVipVoRow* mine = gameconfig::superVipVO[level == kTrialVip ? 1 : level];
  Markup text =
      markup("当前VIP等级：{}<br/>VIP特权：免费祈祷{}次", level, green(mine ? mine->caishen_free_times : 0));
  for (const int shown : {first, first + 1})
    if (const SuperVipVoRow* row = gameconfig::superVipVO[shown])
      text += markup("<br/>VIP{}:每日可祈祷{}次", green(shown), green(row->caishen_max_times));
  return text;
}

// All that differs between the altars: key is the place in the page's form, question ends the
// confirmation text, and silenced is handed to ui::confirm, with a value of its own for each side.
struct Altar {
  CaishenModel::Type type;
  const char *key, *picture, *effect, *total, *free, *paid, *question, *silenced;
};
constexpr Altar kAltars[] = {
    {CaishenModel::silver, "left", "#qidao/jinbi.png", "jinbi", "累计获得金币：", "免费绑金", "祈祷绑金",
     "祈祷绑金？", "caishenLeftCost"},
    {CaishenModel::gold, "right", "#qidao/yuanbao.png", "yuanbao", "累计获得绑元：", "免费绑元", "祈祷绑元",
     "祈祷绑元？", "caishenRightCost"},
};

class AltarView : public ui::BaseLayer {
 public:
  AltarView(const Altar& altar)
      : BaseLayer(ui::Touches::ignored, {400, 520}), altar_(altar), form_(*this, "CaishenView") {
    const auto add = [this](auto node, const char* key) { return form_.centred(key, std::move(node)); };
    ui::addBackground(*this, "#qidao/side.png");
    add(ui::newSpr("#qidao/light.png"), "picture");
    add(ui::newSpr(altar.picture), "picture");
    total_ = add(ui::newHtmlLabel("", {.size = 22, .color = ui::color::orange4}), "total");
    crit_ = add(ui::newHtmlLabel(""), "crit");
    gain_ = add(ui::newHtmlLabel(""), "gain");
    price_ = add(ui::newHtmlLabel(""), "price");
    button_ = add(ui::newRed2Button(altar.paid), "prayBtn");
    const auto vip =
        add(make<ui::LblBtnLineView>(
                "VIP特权", [this] { showPrivileges(); }, ui::LineButtonOptions{.color = {24, 215, 87}}),
            "vip");
    // Run once now and again on each level change, so the link appears as soon as the level rises
    // above 0.
    const auto showVip = [vip] { vip->setVisible(myRole.super_vip_level > 0); };
    showVip();
    listen(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, showVip);

    button_->onClick([this] { pray(); });
    CaishenModel& model = CaishenModel::getInstance();
    keep(model.changed.listen([this] { refresh(); }));
    keep(model.answered.listen([this](const m_caishen_fetch_toc& reply) { celebrate(reply); }));
    listen(EventType::ROLE_GOLD_CHANGED, [this] { refresh(); });
    refresh();
  }

 private:
  // Without a known state, as after request(), the texts drawn last stay as they are until the
  // reply fires changed.
  void refresh() {
    const auto side = CaishenModel::getInstance().side(altar_.type);
    if (!side) return;
    total_->setString(Markup(altar_.total) + side->total);
    const int distance = CaishenModel::getNextBaoJi(side->used);
    crit_->setVisible(distance > 0);
    crit_->setString("再祈祷" + green(distance, 24) + "次，必定" + green(2, 24) + "倍暴击");
    gain_->setString("本次获得:" + green(side->gain) + " (暴击后翻倍)");

    const bool free = side->cost == 0;
    // With most = 10 and used = 10 this is 0, and "0/10" is drawn in red; the price turns red on
    // its own when the gold falls short of it.
    const int left = side->most - side->used;
    const auto judged = [](const Markup& text, bool good) {
      return HtmlUtil::font(text, good ? ui::color::green : ui::color::red, 20);
    };
    price_->setVisible(!free);
    price_->setString("消耗元宝:" + judged(side->cost, myRole.gold >= side->cost) +
                      "      祈福次数:" + judged(fmt::format("{}/{}", left, side->most), left > 0));
    button_->setString(free ? altar_.free : altar_.paid);
    button_->setQuickTouches(free);
    GameUtil::setRedEffOnBtn(*button_, free);
  }

  void pray() {
    const auto side = CaishenModel::getInstance().side(altar_.type);
    if (!side) return;
    // Remembers the used count at the time of the click. If the state moves from 3 to 4 while the
    // confirmation is open, the model finds that 3 no longer matches and sends nothing, so the
    // player never pays a price other than the one shown.
    const auto send = [type = altar_.type, used = side->used] {
      CaishenModel::getInstance().pray(type, used);
    };
    // A free prayer needs no confirmation and skips the limit and gold checks below.
    if (side->cost == 0) return send();
    // The limit comes before the gold check: with no prayers left, players below the top VIP level
    // are led to the recharge view, and only those at the top are told that today's are used up.
    if (side->used == side->most) {
      if (myRole.super_vip_level == VIPModel::topLevel()) return ui::showTip("今日祈福次数已用完");
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 2});
    }
    if (myRole.gold < side->cost) return void(Helper::errorHandler(kNotEnoughGold));
    ui::confirm(*this,
                "是否花费" + HtmlUtil::font(Markup(side->cost) + "元宝", "#ff0000", 18) + altar_.question,
                send, altar_.silenced);  // the price stands beside the button
  }

  void celebrate(const m_caishen_fetch_toc& reply) {
    // Both altars hear every answer, so each must pick out its own type.
    if (reply.type != altar_.type) return;
    // The previous effect goes first, otherwise quick prayers would pile effects on top of each
    // other.
    ui::removeSelf(effect_);
    effect_ =
        AnimationManager::showEffect("yaoqianshu", altar_.effect, *this, form_["picture"], {.loop = false});
    if (reply.is_baoji) ui::showTip("出现双倍暴击!", {.color = ui::color::green});
  }

  void showPrivileges() {
    const auto popup = ui::createBlockView(*this, {330, 180});
    // The picture's place is known in this altar's coordinates, but the popup is placed in those
    // of its parent, so it is converted by way of world space. Only x is taken; y stays as it was.
    popup->setPositionX(popup->getParent()->convertToNodeSpace(convertToWorldSpace(form_["picture"])).x);
    ui::addChildEx(popup, ui::newHtmlLabel(privileges(), {.lineGap = 8}), {0.5f, 0.5f}, {},
                   anchored(0.5f, 0.5f));
  }

  // Refers to a row of kAltars, which lives as long as the program; an Altar made on the spot
  // would leave this dangling.
  const Altar& altar_;
  ui::Form form_;
  Ref<ui::HtmlLabel> total_, crit_, gain_, price_;
  Ref<ui::Button> button_;
  Ref<> effect_;
};

}  // namespace

CaishenView::CaishenView(const OpenClose& how) : HallPage(how) {
  const ui::Form form(*this, "CaishenView");
  form.add("bg", ui::newSpr("#qidao/bg.png"));
  for (const Altar& altar : kAltars) form.corner(altar.key, make<AltarView>(altar));
  // Sent directly and not through request(), so the known state stays in use by the altars until
  // the reply replaces it.
  ProtoManager::send(m_caishen_info_tos{});
}
