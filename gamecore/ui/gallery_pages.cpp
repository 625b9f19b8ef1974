/*
 * Fills the seven pages of the gallery, one function each, with live widgets and made-up data. A
 * page is cut into captioned frames by section(), and the widgets are added to the frame it
 * returns, so their places count from that frame's lower left corner and a whole group moves by
 * changing one Rect. The functions share no state and can run in any order. Callbacks mostly
 * answer with a tip, which makes a click visible without any game logic behind it. The overlays
 * page differs: it holds only buttons, and each makes its popup or message when clicked.
 */
#include "gamecore/ui/gallery_pages.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/ui/chat_content_view.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/x_page_view.h"

namespace ui::gallery {
namespace {

/// A frame with a caption, in which some widgets stand together.
Ref<> section(Node& page, const Text& caption, Rect area) {
  // Anchor (0, 0) makes area.x and area.y the lower left corner. The area {0, 270, 730, 270} thus
  // covers the heights 270 to 540 of the page.
  const auto frame =
      addChild(page, new9Spr("#common/panel0_2.png", area.size()), at(area.x, area.y).anchor(0, 0));
  // Measured from the top, so the caption keeps its distance in frames of any height: at 248 in a
  // frame of 270, at 233 in one of 255.
  addChild(frame, newLabel(caption, {.size = 18, .color = color::orange2}),
           at(16, area.height - 22).anchor(0, 0.5f));
  return frame;
}

void note(const Ref<>& section, const Text& text, Vec2 place) {
  addChild(section, newLabel(text, {.size = 14, .color = color::grey3}), at(place));
}

// The word comes first in the result although it is the second argument. Callers append what
// follows the number: number(3, "第") + "名" gives "第3名".
std::string number(int index, const char* what) { return fmt::format("{}{}", what, index); }

}  // namespace

void buttons(Node& page) {
  // The page has two rows of frames. The lower ones are 255 high and the upper ones start at 270,
  // which leaves a gap of 15.
  const auto looks = section(page, "按钮", {0, 270, 730, 270});
  using Make = Own<Button> (*)(const Text&, ButtonOptions);
  // The table works because the four functions share one signature. Default arguments are lost
  // through a function pointer, so the calls below must pass the empty options themselves.
  const std::pair<const char*, Make> kinds[] = {{"newBlueButton", newBlueButton},
                                                {"newRed2Button", newRed2Button},
                                                {"newRed3Button", newRed3Button},
                                                {"newYellowButton", newYellowButton}};
  float x = 95;
  // One column for each look, at x 95, 275, 455 and 635. From top to bottom it shows the name, the
  // normal button, the grey one and the one with a red point.
  for (const auto& [name, create] : kinds) {
    note(looks, name, {x, 214});
    addChild(looks, create("领取奖励", {}), at(x, 175));
    addChild(looks, create("已领取", {}), at(x, 115))->setGrey(true);
    addChild(looks, create("确 定", {}), at(x, 55))->redPoint().show(true);
    x += 180;
  }

  const auto small = section(page, "小按钮", {750, 270, 370, 270});
  addChild(small, newBlueButtonSmall("前 往"), at(80, 190));
  addChild(small, newRedSmallButton("出 售"), at(185, 190));
  addChild(small, newGrayButtonSmall("取 消"), at(290, 190));
  x = 55;
  // x moves by 10 before the button is placed and by 45 after it, so the three stand at 65, 120
  // and 175. The comma keeps both steps in a loop body without braces. The braced list needs
  // functions of one type, or auto* can't be deduced.
  for (auto* create : {newSmalCloseButton, newMiddleCloseButton, newBigCloseButton})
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
  // The same button in its three states, at x 105, 280 and 455, each under the name of its state.
  for (const auto& [name, state] : states) {
    note(claims, name, {x, 170});
    addChild(claims, newClaimButton(state), at(x, 125));
    x += 175;
  }
  // The state is notYet again, but with a caption and a handler of its own, to compare with the
  // first button of the row above.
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
  // A larger box and text than in the button before, with the picture stretched to fill 240 x 90.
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
  // Grades start at 1, which puts the nine labels at x 34 to 482, below the last line of colours.
  // A further line of colours would come down to 55, close to them.
  for (int grade = 1; grade <= 9; ++grade)
    addChild(plain, newLabel(number(grade, "品"), {.size = 18, .color = goodsColor(grade), .stroke = true}),
             at(static_cast<float>(grade) * 56 - 22, 40));

  const auto rich = section(page, "富文本", {570, 0, 550, 540});
  // Literals with _markup have their tags obeyed, while a plain string joined to them stays text.
  // The last sentence shows this: the tags written in it are to appear as they are. The pieces in
  // between try the helpers with a colour from goodsColor, a hex string, a pair of colours and a
  // number in place of text.
  const Markup text = HtmlUtil::font("绝世好剑", goodsColor(5), 22) + " 由 " +
                      HtmlUtil::link("<铁匠>", "npc|1001", {.underline = true}) + " 打造。"_markup +
                      "<br/>"_markup + HtmlUtil::font("渐变的文字", "#ffe070", "#ff5030", 26) + " 与 " +
                      HtmlUtil::font_b("粗体", "#0edb34", 20) + "<br/>"_markup + "需要 " +
                      HtmlUtil::image("#common/gold.png", 0.8) + HtmlUtil::font(1280, "#ffd65c", 18) +
                      "，表情 " + HtmlUtil::createHtmlExpression("$01 $02 $05 $11") + "<br/><br/>"_markup +
                      "玩家的名字里写了 <img> 和 <a href='x'>，照样只是文字。";
  // Anchor (0, 1) fixes the upper left corner, so text of any length grows downwards from 500. The
  // width of 510 leaves 20 on both sides of the frame. A touched link shows its target as a tip.
  addChild(
      rich,
      newHtmlLabel(
          text,
          {.width = 510, .size = 18, .lineGap = 8, .onLink = [](const std::string& href) { showTip(href); }}),
      at(20, 500).anchor(0, 1));
  // Markup::of takes the whole string as markup, tags included, so it suits fixed text written
  // here and not text from players. The compiler joins neighbouring literals, so the closing tag
  // cut between the last two lines is whole.
  const Markup rules = Markup::of(
      "<font color='#efcb7f'><img>每天<font "
      "color='#18d757'>12:00-12:30</font>可在城主雕像前膜拜，获得大量经验，等级越高收获越多；"
      "鼓舞或鄙视城主都有奖励。<br/><img>绑定元宝不足时自动消耗元宝。<br/><img>活动期间复活不消耗道具。</"
      "font>");
  // Starts at 240, in the lower half, so the text above has the heights from 500 down to there
  // before the two would meet.
  addChild(rich, newHtmlLabel(rules, {.width = 510, .size = 18, .lineGap = 8}), at(20, 240).anchor(0, 1));

  const auto composed = section(page, "组合文字与数字图", {0, 0, 550, 255});
  // A part is either text, with a colour if wanted, or a ready node; this label mixes both kinds
  // in one line.
  addChild(composed,
           newMultiLabel({.size = 20}, MultiLabel::Part{"消耗："},
                         MultiLabel::Part{.node = newSpr("#common/gold.png")},
                         MultiLabel::Part{"1280", color::green}),
           at(20, 185).anchor(0, 0.5f));
  addChild(composed, newLabelAtlas("1280650", "number/mainui_power.png", {17, 27}),
           at(300, 185).anchor(0, 0.5f));
  // Made empty, since the countdown writes the text. The anchor at the left edge keeps its start
  // in place while its length changes.
  const auto left = addChild(composed, newLabel("", {.color = color::green}), at(20, 140).anchor(0, 0.5f));
  createCountDown(*left, 3725, {.before = "剩余时间："});
  // Only the width is given, so the text wraps and its height follows from the number of lines.
  // The upper edge is anchored to let it grow downwards.
  addChild(composed,
           newLabel("给定宽度的文字会自动换行，并且越写越高；给定高度时则在框内对齐。",
                    {.size = 18, .width = 230}),
           at(20, 115).anchor(0, 1));
  // With a height as well, the text is aligned inside a box of 230 x 80. It spans 280 to 510,
  // beside the wrapped text that ends at 250.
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
  addChild(typing, newEditBox({120, 40}, {.numeric = true}), at(80, 140))->setText(88);
  addChild(typing, newNumberSelect(99, 12, {}), at(260, 140));
  // Made with default options; the numbers come afterwards through setPages, which works on the
  // Ref that addChild returned.
  const auto pages = addChild(typing, newPageSelect({}), at(120, 80));
  pages->setPages(12, 3);
  addChild(typing, make<UIProgress>(UIProgress::Options{.value = 65}), at(190, 35));

  const auto menus = section(page, "下拉", {780, 270, 340, 270});
  // The menu is already on the page when open() runs, so the gallery shows it unfolded from the
  // start. Its z of 9 keeps the list above the menus added after it.
  addChild(
      menus,
      make<DropDownMenu2>(DropDownOptions{.labels = {"全部装备", "一阶", "二阶", "三阶", "四阶", "五阶"}}),
      at(20, 190).z(9))
      ->open();
  addChild(menus, make<DropDownMenu2>(DropDownOptions{.labels = {"固定选项"}, .limlit = true}), at(180, 190));
  // Stands low in the frame, at 40, which leaves the list room to unfold above it.
  addChild(menus, make<DropDownMenu2>(DropDownOptions{.labels = {"向上展开", "选项二"}, .upwards = true}),
           at(180, 40));

  const auto tabs = section(page, "页签", {0, 0, 1120, 255});
  // The test tab == 3 gives a red point to the last of the three tabs, as tabs are numbered from
  // 1.
  addChild(tabs,
           newTabBar({.labels = {"背 包", "仓 库", "时 装"},
                      .selected = 2,
                      .redPoint = [](int tab) { return tab == 3; }}),
           at(20, 165));
  addChild(tabs, newTitleFrame({.labels = {"攻 击", "防 御"}, .button = {110, 40}}, [](int) {}), at(60, 60));
  // A vertical bar with its own pictures for both states. Here tab < 3 marks the first two of four
  // tabs.
  addChild(tabs,
           newTabBar({.labels = {"七天登录", "每日签到", "在线礼包", "激活码"},
                      .dir = Dir::VER,
                      .button = {170, 46},
                      .off = "#common/longBtn2.png",
                      .on = "#common/longBtn1.png",
                      .redPoint = [](int tab) { return tab < 3; }}),
           at(560, 15));
}

void lists(Node& page) {
  const auto members = section(page, "newSimpleTableview：200 行", {0, 0, 360, 540});
  // The 200 rows of 64 are 12800 high together, against a view of 480. Everything in a row follows
  // from its index, so it can be drawn at any time and in any order.
  const auto list = addChild(
      members,
      newSimpleTableview(
          {.count = 200,
           .view = {330, 480},
           .cell = {330, 64},
           .fill =
               [](Node& cell, int index) {
                 // Two smaller than the cell on every side, which leaves a gap of 4 between the
                 // backgrounds of neighbouring rows.
                 addChildEx(cell, new9Spr("#common/itemBG.png", {326, 60}), {0.5f, 0.5f});
                 addChild(cell, newLabel(number(index, "第") + "名", {.size = 18, .color = color::yellow}),
                          at(16, 32).anchor(0, 0.5f));
                 addChild(cell, newLabel(number(index, "玩家"), {.size = 18}), at(96, 32).anchor(0, 0.5f));
                 addChild(cell, newBlueButtonSmall("查 看"), at(270, 32));
               },
           .highlight =
               [](Node& cell, bool on) {
                 // Removing comes before the test, so one call serves both ways: switching off
                 // only removes, and switching on twice doesn't pile up frames. The tag set below
                 // is how the next call finds the frame, and z 1 lifts it over the row's content.
                 removeSelf(cell.getChildByTag(1));
                 if (on)
                   addChildEx(cell, new9Spr("#common/selectedBg.png", {326, 62}), {0.5f, 0.5f}, {}, At().z(1))
                       ->setTag(1);
               },
           .selected = 2,
           .scrollBar = true}),
      at(15, 15));
  list->setSelectItemHandler([](int index) { showTip(number(index, "选中")); });

  const auto goods = section(page, "newGridview", {375, 270, 370, 270});
  // 43 doesn't divide by 4, so the eleventh line holds 3 items and the grid is seen with an
  // unfilled end. The items take 4 x 84 = 336 of the 340 in width.
  addChild(goods,
           newGridview({.count = 43,
                        .perLine = 4,
                        .view = {340, 215},
                        .item = {84, 84},
                        .fill =
                            [](Node& place, int index) {
                              addChildEx(place, newSpr("#common/goodsBj2.png"), {0.5f, 0.5f});
                              addChildEx(place, newLabel(index, {.size = 16, .stroke = true}), {0.85f, 0.2f});
                            },
                        .scrollBar = true}),
           at(15, 15));

  const auto turning = section(page, "newPageTableview", {375, 0, 370, 255});
  // The number of dots is fixed here and must be changed together with the count of the page table
  // below.
  const auto dots = addChild(turning, createPagePoint(5), at(185, 20));
  // Serves both the page table and XPageView. The background takes the card's own size, since the
  // cards are 340 x 170 in one and 150 x 190 in the other.
  const auto fillPage = [](Node& card, int index) {
    addChildEx(card, new9Spr("#common/bg5.png", card.getContentSize()), {0.5f, 0.5f});
    addChildEx(card, newLabel(number(index, "第") + "页", {.size = 26, .color = color::yellow}),
               {0.5f, 0.5f});
  };
  // The table reports a page change and the dots follow. The handler keeps its own copy of the
  // Ref, as the local is gone when pages are turned.
  addChild(turning, newPageTableview({.count = 5, .page = {340, 170}, .fill = fillPage}), at(15, 35))
      ->pageChangedHandler([dots](int shown) { dots->select(shown); });

  const auto carousel = section(page, "XPageView", {760, 270, 360, 270});
  addChild(carousel,
           newXPageView({.pageSize = 4, .size = {340, 215}, .itemSize = {150, 190}, .fill = fillPage}),
           at(10, 15));

  const auto chat = section(page, "ChatContentView", {760, 0, 360, 255});
  std::vector<std::string> lines;
  for (int i = 1; i <= 40; ++i)
    lines.push_back(number(i, "消息") +
                    (i % 3 ? "" : "：这一条比较长，需要占用两行，所以每一行的高度都不相同。"));
  // The label's width equals the view's 330, so long lines wrap at its edge instead of running out
  // of it.
  addChild(chat,
           make<ChatContentView<std::string>>(
               RowOptions{.view = {330, 200}, .gap = 6}, lines,
               [](const std::string& line) { return newHtmlLabel(line, {.width = 330, .size = 18}); }),
           at(15, 15));
}

void frames(Node& page) {
  const auto put = [&page](Own<Node> frame, const char* name, Vec2 place) {
    // Set here for all samples, so that the places below are lower left corners whatever the size
    // of the frame.
    frame->setAnchorPoint({0, 0});
    // The name is added through the returned Ref because frame has been moved from.
    const auto added = addChild(page, std::move(frame), at(place));
    addChildEx(added, newLabel(name, {.size = 16, .color = color::grey}), {0.5f, 0.45f});
  };
  put(create2PanelBg({260, 225}), "create2PanelBg", {0, 305});
  put(new9Spr("#common/bg5.png", {180, 120}), "bg5", {280, 410});
  put(new9Spr("#common/panel0_2.png", {180, 120}), "panel0_2", {280, 280});
  put(new9Spr("#common/middleBj.png", {180, 120}), "middleBj", {480, 410});
  put(new9Spr("#common/common_bg1.png", {180, 60}), "common_bg1", {480, 340});
  put(new9Spr("#common/lababg.png", {180, 44}), "lababg", {480, 284});
  // The title bars carry their own text or picture, so they and the thin line below pass an empty
  // name.
  put(newBiaoTiFrame("完成条件", 265), "", {680, 490});
  put(newBiaoTiFrame("", 265, "#common/hdjl.png"), "", {680, 440});
  put(new9Spr("#common/filter.png", {265, 4}), "", {680, 425});

  // Kept in a variable because its content has to be filled before the panel is given to the page;
  // after the move side is empty. The remaining time always starts at 754, as it is added to the
  // server time of this moment.
  auto side =
      make<SidePanel>(SidePanelOptions{.rule = 1, .endTime = GameGlobal.serverTime + 754, .exit = [] {}});
  // The leading _markup makes the whole sum Markup, so the coloured name keeps its tags.
  side->content()->addNode(
      newHtmlLabel("击杀 "_markup + HtmlUtil::font("天魔尊者", "#18d757", 18) + "（0/1）", {.size = 18}));
  side->content()->addNode(
      newHtmlLabel("经验 "_markup + HtmlUtil::font("12万", "#ffa03e", 18), {.size = 18}));
  addChild(page, std::move(side), at(0, -5));

  // The block layer is tried on a frame of its own. With its size and place spelled out it covers
  // just that frame, and the other samples on the page stay free to touch.
  const auto covered = section(page, "newBlockLayer", {320, 0, 440, 260});
  newBlockLayer(*covered, "开服第5天开启", {440, 260}, {0, 0});

  const auto tip = section(page, "createBuffTip", {780, 0, 340, 260});
  createBuffTip(*tip,
                HtmlUtil::font("狂暴", "#ff7040", 20) + "<br/>"_markup + "攻击提高20%，受到的伤害增加10%。",
                {170, 120});
}

void progress(Node& page) {
  const auto bars = section(page, "进度条", {0, 270, 700, 270});
  const std::pair<const char*, const char*> looks[] = {
      {"#common/proBar1_bg.png", "#common/proBar1.png"},
      {"#common/progressBc.png", "#common/progressBc2.png"},
      {"#common/progressGrey1.png", "#common/progressGreen1.png"},
      {"#common/loginProBj.png", "#common/loginProImg.png"}};
  float y = 200;
  for (const auto& [track, bar] : looks) {
    // Half the height serves as the target, so the four bars stop at 100, 77, 54 and 31 and show a
    // full bar as well as partly filled ones.
    addChild(bars, newProgress(bar, {.background = track}), at(310, y))->moveTo(y / 2, 0.4f);
    y -= 46;
  }

  const auto round = section(page, "技能冷却", {720, 270, 400, 270});
  using Kind = engine::ProgressSprite::Kind;
  float x = 80;
  // The same 65 percent in three directions of filling, at x 80, 200 and 320. The slot picture is
  // added first so that the cooldown lies over it.
  for (const Kind kind : {Kind::clockwise, Kind::fromBottom, Kind::counterClockwise}) {
    addChild(round, newSpr("#common/goodsBj2.png"), at(x, 120));
    addChild(round, newProgress("#common/skillcd.png", {.percent = 65, .kind = kind}), at(x, 120));
    x += 120;
  }

  const auto log = section(page, "LabelContentUtil", {0, 0, 360, 255});
  const auto lines = addChild(
      log, make<LabelContentUtil>(LabelContentUtil::Options{.size = {330, 190}, .gap = 6}), at(15, 15));
  // By font size alone the nine lines and their gaps take 9 x 18 + 8 x 6 = 210, which is more than
  // the box's 190.
  for (int i = 1; i <= 9; ++i) lines->addNode(newLabel(number(i, "日志") + "：获得强化石", {.size = 18}));

  const auto row = section(page, "AutoCenterPanel", {380, 0, 740, 255});
  // 370 is the middle of the frame's 740, so the row of items can be checked for being centred.
  const auto items = addChild(row, make<AutoCenterPanel>(20), at(370, 120));
  for (int i = 0; i < 5; ++i) items->addNode(newSpr("#common/goodsBj2.png"));
}

void overlays(Node& page) {
  // A plain function pointer is enough, as the entries capture nothing and get the page when they
  // are called.
  struct Entry {
    const char* name;
    void (*open)(Node& page);
  };
  static const Entry entries[] = {
      {"两个按钮", [](Node& page) { confirm(page, "确定花费100元宝购买？", [] {}); }},
      {"不再提示",
       [](Node& page) {
         // The same question as in the entry above with "gallery" as an extra argument, so the two
         // can be compared.
         confirm(
             page, "确定花费100元宝购买？", [] {}, "gallery");
       }},
      {"一个按钮", [](Node& page) { createAlertView(page, {.desc = "背包已满，请先整理。", .btns = {{}}}); }},
      {"三个按钮",
       [](Node& page) {
         createAlertView(
             page,
             {.desc = "选择一种复活方式", .btns = {{"回 城"}, {"原 地"}, {"等 待"}}, .size = {460, 240}});
       }},
      {"说明", [](Node&) { createIntroduceView(1); }},
      {"规则", [](Node&) { showRuleDesc(1); }},
      {"空白弹窗",
       [](Node&) {
         creatBlockView({500, 300});
       }},
      {"名字菜单",
       [](Node& page) {
         // The point is the menu's upper left corner. Without the high z the menu could end up
         // among the buttons of the page.
         addChild(
             page,
             make<DropDownMenu>(MenuOptions{.names = {"私聊", "查看", "加为好友", "发送邮件", "复制人名"}}),
             at(560, 440).anchor(0, 1).z(99));
       }},
      {"引导光圈", [](Node& page) { createBlockLightLayer(page.childAt(0)); }},
      {"提示",
       [](Node&) {
         // Several messages are sent at one click, to show how each kind copes with more than one
         // at a time.
         showTip("背包已满，不能拾取", {.color = color::red});
         showTip("领取奖励成功！", {.color = color::green});
         showTip("暂未开启！");
         showTipOnTop("您是第3名到达的玩家");
         for (const char* text : {"获得 强化石×3", "获得 经验 12万", "失去 金币 500"})
           NotifyOnScreen::showInfo(text);
       }},
      {"公告",
       [](Node&) {
         // One line of markup is reused for three of the calls below; the message for the bottom
         // is plain text.
         const Markup line = HtmlUtil::font("剑客无名", "#ffd65c", 18) + " 击败了世界首领，获得 "_markup +
                             HtmlUtil::font("绝世好剑", "#ff9a3a", 18);
         BroadcastMessage::notifyOn();
         BroadcastMessageVer::notifyOn();
         BroadcastMessage::addMsg(line);
         BroadcastMessage::addShowMsg(line);
         BroadcastMessage::addBottomMsg("第3波怪物即将到来");
         BroadcastMessageVer::addMsg(line);
       }},
  };
  int i = 0;
  for (const Entry& entry : entries) {
    // Seven buttons to a line: entry 6 ends the first line at x 1026, and entry 7 starts the next
    // at (90, 410). The click handler refers to the page, which holds as long as the buttons are
    // its children. Nothing may be added to the page before the first button, since the light
    // circle is drawn around childAt(0).
    addChild(page, newBlueButton(entry.name),
             at(90 + 156 * static_cast<float>(i % 7), 480 - 70 * static_cast<float>(i / 7)))
        ->onClick([&page, open = entry.open] { open(page); });
    ++i;
  }
}

}  // namespace ui::gallery
