/*
 * Shows the two classes the player does not have, lets one be selected and asks the server for the
 * transfer. addTarget() draws a class at place 1 or 2, and select() moves the cover and the
 * confirm button between these places. The cooldown arrives through the model's signal and is kept
 * as an end time, which askToTransfer() checks before its question.
 */
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_view.h"

#include "gamecore/common/figures.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/cells.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_model.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

// The two other classes in rising order: class 1 gives 2 and 3, class 2 gives 1 and 3, class 3
// gives 1 and 2.
ZhuanZhiView::ZhuanZhiView()
    : BasePanel({.titleImg = "#zhuanzhi/titile.png"}),
      categoryData_{myRole.category == 1 ? 2 : 1, myRole.category == 3 ? 2 : 3} {
  form_.add("wordBg", ui::new9Spr("#zhuanzhi/wordbg.png", {286, 506}));
  form_.add("des", ui::newSpr("#zhuanzhi/des.png"));
  coolDown_ = form_.centred("coolDown", ui::newLabel(""));
  for (const int place : {1, 2}) addTarget(place);
  cover_ = addChild(ui::newCustomButton({"#zhuanzhi/zhezhao.png"}));
  // The cover lies on the place not selected, so touching it switches over: 3 - 1 = 2 and 3 - 2 =
  // 1.
  cover_->onClick([this] { select(3 - selectIndex_); });
  confirm_ = addChild(ui::newRed2Button("确定转职"));
  confirm_->onClick([this] { askToTransfer(); });
  select(1);

  // Listens before asking, so that the answer finds its listener.
  keep(ZhuanZhiModel::getInstance().coolDown.listen([this](int seconds) { refreshCoolTime(seconds); }));
  ProtoManager::send(m_role2_tranf_career_info_tos{});
}

void ZhuanZhiView::addTarget(int place) {
  const int category = categoryData_[place - 1];
  const auto key = [place](std::string_view name) { return fmt::format("{}_{}", name, place); };
  const auto look = [category](std::string_view cell) {
    return wholeNumber(gameconfig::forClass(cell, category));
  };
  form_.add(key("bian"), ui::newSpr("#zhuanzhi/bg.png"));
  form_.add(key("bian"), ui::newSpr(fmt::format("#zhuanzhi/bian_{}.png", category)));
  // Weapon and armour are those the settings name for the target class, while wing and stamp are
  // the player's own.
  form_
      .add(key("figure"),
           ui::createPlayerManager(category, category == 1 ? 1 : 2, look(settings_.weapon),
                                   look(settings_.armor), myRole.skin.fashion_wing, myRole.skin.stamp))
      ->setScale(2.2f);
  form_.add(key("zhiye"), ui::newSpr(fmt::format("#zhuanzhi/zhiye_{}.png", category)));
}

void ZhuanZhiView::select(int place) {
  selectIndex_ = place;
  cover_->setPosition(form_[fmt::format("bian_{}", 3 - place)]);
  confirm_->setPosition(form_[fmt::format("btn_{}", place)]);
}

void ZhuanZhiView::refreshCoolTime(int seconds) {
  // Stored as a point in server time, so a later click can compare it with the clock: 90 seconds
  // told at 1000 end at 1090.
  remainTime_ = GameGlobal.serverTime + seconds;
  // Set anew each time, because a countdown that has run out leaves the label white.
  coolDown_->setColor(ui::color::red);
  const auto show = [this](int left) -> Text {
    if (left > 0) return "转职冷却CD:" + GameUtil::getFormatTimes4(left);
    coolDown_->setColor(ui::color::white);
    return "转职冷却CD：无";
  };
  ui::countDownTo(*coolDown_, remainTime_, {.show = show});
}

void ZhuanZhiView::askToTransfer() {
  if (remainTime_ > GameGlobal.serverTime) return ui::showTip("转职冷却中，无法进行转职");
  if (myRole.grade < settings_.jingjie)
    return ui::showTip(fmt::format("角色需要达到{}转才可进行转职", settings_.jingjie));
  constexpr std::string_view names[] = {"狂侠客", "雷幻术师", "驯兽师"};
  const int category = categoryData_[selectIndex_ - 1];
  const Markup name = HtmlUtil::font(fmt::format("({})", names[category - 1]), "#ff0000", 24);
  // The class is captured by value, so the request matches the name in the question whatever is
  // selected by then.
  ui::confirm(*this, markup("是否确定消耗1个转职之证转职为{}？", name), [category] {
    constexpr int patience = 60;
    // Both fields are set before sending: the deadline admits the success message, the class is
    // compared at the next game entry.
    ZhuanZhiModel::getInstance().awaitedUntil = GameGlobal.serverTime + patience;
    ZhuanZhiModel::getInstance().awaitedClass = category;
    ProtoManager::send(m_role2_tranf_career_tos{category});
  });
}
