/*
 * Fills three pages of the gallery with the basic widgets: buttons, texts and the controls for
 * choosing and typing. Each function cuts its page into captioned frames with section() and adds
 * the widgets to the frame it gets back, at places local to that frame. Where one widget comes in
 * several looks or states, a small table and a running x lay them out in columns, so a new sample
 * is mostly a new table entry. Some options are set after addChild, through the Ref it returns.
 */
#include "gamecore/ui/gallery_pages.h"

#include "gamecore/ui/ui.h"

namespace ui::gallery {
void buttons(Node& page) {
  const auto looks = section(page, "按钮", {0, 270, 730, 270});
  using Make = Own<Button> (*)(const Text&, ButtonOptions);
  // All four must match Make exactly. A function pointer knows no default arguments, which is why
  // the calls below write out the empty options.
  const std::pair<const char*, Make> kinds[] = {{"newBlueButton", newBlueButton},
                                                {"newRed2Button", newRed2Button},
                                                {"newRed3Button", newRed3Button},
                                                {"newYellowButton", newYellowButton}};
  float x = 95;
  // Steps of 180 put the columns at 95, 275, 455 and 635 in a frame 730 wide. A fifth look would
  // land at 815, outside it.
  for (const auto& [name, create] : kinds) {
    note(looks, name, {x, 214});
    addChild(looks, create("领取奖励", {}), at(x, 175));
    // Grey is set on the finished button, as is the red point in the next row, so both work for
    // any look without a separate option.
    addChild(looks, create("已领取", {}), at(x, 115))->setGrey(true);
    addChild(looks, create("确 定", {}), at(x, 55))->redPoint().show(true);
    x += 180;
  }

  const auto small = section(page, "小按钮", {750, 270, 370, 270});
  addChild(small, newBlueButtonSmall("前 往"), at(80, 190));
  addChild(small, newRedSmallButton("出 售"), at(185, 190));
  addChild(small, newGrayButtonSmall("取 消"), at(290, 190));
  x = 55;
  // Each round moves x by 10 before placing and by 45 after, 55 in all: the buttons stand at 65,
  // 120 and 175, clear of the next widget at 250.
  for (auto* create : {newSmallCloseButton, newMiddleCloseButton, newBigCloseButton})
    addChild(small, create(), at(x += 10, 120)), x += 45;
  addChild(small, newWenHaoButton(1), at(250, 120));
  addChild(small, newRedPoint(), at(60, 50));
  addChild(small, newRedPoint("N"), at(110, 50));
  addChild(small, newRedPoint("9"), at(160, 50));
  addChild(small, newButton("GM指令"), at(275, 50));

  const auto claims = section(page, "领取奖励的三种状态", {0, 0, 560, 255});
  const std::pair<const char*, ClaimButton::State> states[] = {
      {"notYet", ClaimButton::notYet}, {"ready", ClaimButton::ready}, {"taken", ClaimButton::taken}};
  x = 105;
  // x was set anew above because the frame has its own coordinates; the three states stand at 105,
  // 280 and 455.
  for (const auto& [name, state] : states) {
    note(claims, name, {x, 170});
    addChild(claims, newClaimButton(state), at(x, 125));
    x += 175;
  }
  // Gives notYet a caption and something to do on a touch, unlike the first button above, which
  // has the same state and default options.
  addChild(
      claims,
      newClaimButton(ClaimButton::notYet, {.notYet = "前往击杀", .onNotYet = [] { showTip("前往击杀"); }}),
      at(105, 55));
  note(claims, "notYet + onNotYet", {255, 55});

  const auto links = section(page, "文字按钮", {580, 0, 540, 255});
  addChild(links,
           make<LblBtnLineView>(
               "查看位置", [] { showTip("查看位置"); }, LineButtonOptions{.color = color::green}),
           at(90, 170));
  addChild(links, newCustomButton({"#common/longBtn2.png"}, "自定义按钮", {.box = {200, 60}}), at(150, 100));
  addChild(links, newCustomButton({"#common/longBtn1.png"}, "九宫拉伸", {.size = 24, .box = {240, 90}}),
           at(390, 110));
}

void texts(Node& page) {
  const auto plain = section(page, "文字与颜色", {0, 270, 550, 270});
  const std::pair<const char*, Color> colors[] = {
      {"white", color::white},     {"def", color::def},         {"def2", color::def2},
      {"grey", color::grey},       {"green", color::green},     {"red", color::red},
      {"blue", color::blue},       {"yellow", color::yellow},   {"orange", color::orange},
      {"orange2", color::orange2}, {"orange3", color::orange3}, {"orange4", color::orange4},
      {"purple", color::purple},   {"pink", color::pink},       {"brown", color::brown},
      {"red2", color::red2},       {"zhuling", color::zhuling}, {"qianghua", color::qianghua},
      {"grey3", color::grey3},     {"grey6", color::grey6}};
  for (std::size_t i = 0; i < std::size(colors); ++i)
    addChild(plain, newLabel(colors[i].first, {.color = colors[i].second}),
             at(20 + 132 * static_cast<float>(i % 4), 205 - 30 * static_cast<float>(i / 4)).anchor(0, 0.5f));
  for (int grade = 1; grade <= 9; ++grade)
    addChild(plain, newLabel(number(grade, "品"), {.size = 18, .color = goodsColor(grade), .stroke = true}),
             at(static_cast<float>(grade) * 56 - 22, 40));

  const auto rich = section(page, "富文本", {570, 0, 550, 540});
  // Only literals with _markup and the results of HtmlUtil bring tags into effect. Plain strings
  // are joined as text, and the last one contains tags to prove it.
  const Markup text = HtmlUtil::font("绝世好剑", goodsColor(5), 22) + " 由 " +
                      HtmlUtil::link("<铁匠>", "npc|1001", {.underline = true}) + " 打造。"_markup +
                      "<br/>"_markup + HtmlUtil::font("渐变的文字", "#ffe070", "#ff5030", 26) + " 与 " +
                      HtmlUtil::font_b("粗体", "#0edb34", 20) + "<br/>"_markup + "需要 " +
                      HtmlUtil::image("#common/gold.png", 0.8) + HtmlUtil::font(1280, "#ffd65c", 18) +
                      "，表情 " + HtmlUtil::createHtmlExpression("$01 $02 $05 $11") + "<br/><br/>"_markup +
                      "玩家的名字里写了 <img> 和 <a href='x'>，照样只是文字。";
  // Hung from its upper left corner at 500, so more content moves the lower edge only. The link
  // handler gets the target of the link as a string.
  addChild(
      rich,
      newHtmlLabel(
          text,
          {.width = 510, .size = 18, .lineGap = 8, .onLink = [](const std::string& href) { showTip(href); }}),
      at(20, 500).anchor(0, 1));
  // A complete markup string, here with one colour inside another, goes through Markup::of; as a
  // plain string its tags would be shown.
  const Markup rules = Markup::of(
      "<font color='#efcb7f'><img>每天<font "
      "color='#18d757'>12:00-12:30</font>可在城主雕像前膜拜，获得大量经验，等级越高收获越多；"
      "鼓舞或鄙视城主都有奖励。<br/><img>绑定元宝不足时自动消耗元宝。<br/><img>活动期间复活不消耗道具。</"
      "font>");
  addChild(rich, newHtmlLabel(rules, {.width = 510, .size = 18, .lineGap = 8}), at(20, 240).anchor(0, 1));

  const auto composed = section(page, "组合文字与数字图", {0, 0, 550, 255});
  addChild(composed,
           newMultiLabel({.size = 20}, MultiLabel::Part{"消耗："},
                         MultiLabel::Part{.node = newSpr("#common/gold.png")},
                         MultiLabel::Part{"1280", color::green}),
           at(20, 185).anchor(0, 0.5f));
  addChild(composed, newLabelAtlas("1280650", "number/mainui_power.png", {17, 27}),
           at(300, 185).anchor(0, 0.5f));
  // The label is empty until the countdown fills it, and grows to the right from its left anchor.
  const auto left = addChild(composed, newLabel("", {.color = color::green}), at(20, 140).anchor(0, 0.5f));
  createCountDown(*left, 3725, {.before = "剩余时间："});
  addChild(composed,
           newLabel("给定宽度的文字会自动换行，并且越写越高；给定高度时则在框内对齐。",
                    {.size = 18, .width = 230}),
           at(20, 115).anchor(0, 1));
  // Width and height together make a fixed box in which the text is centred both ways; the label
  // before it has a width only and gets as high as its text needs.
  addChild(
      composed,
      newLabel("居中",
               {.size = 18, .width = 230, .height = 80, .align = Align::center, .vertical = Align::center}),
      at(280, 115).anchor(0, 1));
}

void choices(Node& page) {
  const auto boxes = section(page, "勾选与单选", {0, 270, 360, 270});
  addChild(boxes, newCheckBoxButton("今日不再提示", {.selected = true, .color = color::orange}), at(20, 200));
  addChild(boxes, newCheckBoxButton("全选"), at(210, 200));
  addChild(boxes, newRadioButton("自动加入", {.selected = true}), at(20, 150));
  addChild(boxes, newRadioButton("拒绝邀请"), at(210, 150));
  addChild(boxes,
           make<ChoiceGroup>(ChoiceGroup::Options{.captions = {"普通", "困难", "噩梦"}, .selected = 2}),
           at(20, 80));

  const auto typing = section(page, "输入", {380, 270, 380, 270});
  addChild(typing, newEditBox({260, 40}, {.placeholder = "请输入玩家名字"}), at(150, 195));
  // The number is set on the box after it is added, since setText is called on the returned Ref.
  addChild(typing, newEditBox({120, 40}, {.numeric = true}), at(80, 140))->setText(88);
  addChild(typing, newNumberSelect(99, 12, {}), at(260, 140));
  const auto pages = addChild(typing, newPageSelect({}), at(120, 80));
  pages->setPages(12, 3);
  addChild(typing, make<UIProgress>(UIProgress::Options{.value = 65}), at(190, 35));

  const auto menus = section(page, "下拉", {780, 270, 340, 270});
  // Opened at once, so its list is visible without a touch. The raised z matters because the two
  // menus added later would otherwise come above it.
  addChild(
      menus,
      make<DropDownMenu2>(DropDownOptions{.labels = {"全部装备", "一阶", "二阶", "三阶", "四阶", "五阶"}}),
      at(20, 190).z(9))
      ->open();
  addChild(menus, make<DropDownMenu2>(DropDownOptions{.labels = {"固定选项"}, .locked = true}), at(180, 190));
  // Near the lower edge of the frame, so it opens upwards, where there is room.
  addChild(menus, make<DropDownMenu2>(DropDownOptions{.labels = {"向上展开", "选项二"}, .upwards = true}),
           at(180, 40));

  const auto tabs = section(page, "页签", {0, 0, 1120, 255});
  // The red point is decided by a function of the tab's number. Numbers start at 1, so tab == 3 is
  // the last of the three.
  addChild(tabs,
           newTabBar({.labels = {"背 包", "仓 库", "时 装"},
                      .selected = 2,
                      .redPoint = [](int tab) { return tab == 3; }}),
           at(20, 165));
  addChild(tabs, newTitleFrame({.labels = {"攻 击", "防 御"}, .button = {110, 40}}, [](int) {}), at(60, 60));
  // The vertical form, with larger buttons and other pictures; tab < 3 puts red points on the
  // first two of its four tabs.
  addChild(tabs,
           newTabBar({.labels = {"七天登录", "每日签到", "在线礼包", "激活码"},
                      .dir = Dir::VER,
                      .button = {170, 46},
                      .off = "#common/longBtn2.png",
                      .on = "#common/longBtn1.png",
                      .redPoint = [](int tab) { return tab < 3; }}),
           at(560, 15));
}

}  // namespace ui::gallery
