/*
 * Shows the VIP level, a sentence on what is still to be paid, and a bar. Two sources feed it: the
 * level digits follow the player's own record and its change event, while the sentence and the bar
 * follow the VIP record, through show. The constructor fills in placeholders, so the node can be
 * seen before such a record comes.
 */
#include "gamecore/modules/commerce/recharge/views/vip_progress.h"

#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

VipProgress::VipProgress() : Node({700, 100}) {
  using Part = ui::MultiLabel::Part;
  badge_ = form_.add("badge", ui::newCustomButton({"#goldBuy/mainui_vipBtn.png"}));
  level_ = form_.left("level", ui::newLabelAtlas(0, "number/recharge_vip_num.png", {29, 38}));
  // The order of these four parts matters: show addresses them by number, counting from 1.
  line_ = form_.add(
      "line",
      ui::newMultiLabel({.size = 18}, Part{"再充值"}, Part{"0元宝", ui::color::green}, Part{"即可提升为"},
                        Part{fmt::format("VIP{}", VIPModel::nextLevel()), ui::color::yellow}));
  bar_ = form_.add(
      "bar",
      ui::newValueBar({.size = {440, 24}, .bar = "#goldBuy/probg2.png", .track = "#goldBuy/probg.png"}));
  // A maximum of 1 gives an empty bar until show supplies the real amounts.
  bar_->setValue(0, 1);
  bar_->setString("");

  showLevel(myRole.super_vip_level);
  keep(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE.listen([this] { showLevel(myRole.super_vip_level); }));
  keep(EventType::M_SUPER_VIP_INFO_TOC.listen([this](const m_super_vip_info_toc& record) { show(record); }));
}

void VipProgress::showLevel(int level) { level_->setString(std::to_string(VIPModel::shownLevel(level))); }

void VipProgress::show(const m_super_vip_info_toc& record) {
  const int level = VIPModel::shownLevel(record.super_vip_level);
  const bool atTop = level >= VIPModel::topLevel();
  // At the top there is no level above, so the bar keeps measuring against the top level's own
  // charge.
  const int next = atTop ? VIPModel::topLevel() : level + 1;
  const std::int64_t needed = VIPModel::getSuperVipByLevel(next).needCharge;

  line_->setString(atTop ? "" : "再充值", 1);
  // With 1000 needed and 300 paid this reads 700元宝, and the bar stands at 300 of 1000. The lower
  // bound of 0 covers a total that has already passed the mark.
  line_->setString(atTop ? "已达到最高VIP等级"
                         : fmt::format("{}元宝", std::max<std::int64_t>(needed - record.total_charge, 0)),
                   2);
  line_->setString(atTop ? "" : "即可提升为", 3);
  line_->setString(atTop ? "" : fmt::format("VIP{}", next), 4);
  bar_->setValue(record.total_charge, static_cast<double>(needed));
}
