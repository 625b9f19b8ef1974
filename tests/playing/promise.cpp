#include "tests/playing/promise.h"

#include <fmt/ranges.h>

#include "engine/art/descriptions.h"
#include "engine/picture.h"
#include "engine/sprite.h"
#include "engine/text.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/ui/choices.h"
#include "gamecore/util/replace.h"
#include "tests/support/finger.h"
#include "tests/support/player.h"

namespace {

/// Part of a name, and part of the title or tab to which it may lead.
struct Pair {
  std::string_view name, page;
};

constexpr Pair otherWords[] = {
    {"首领", "boss"},     {"天梯", "王者阶梯"}, {"通关", "闯天关"},  {"闯关", "闯天关"}, {"合击", "绝招"},
    {"合力攻击", "绝招"}, {"特技", "秘技"},     {"医师", "神医"},    {"铁匠", "修理"},   {"药", "药品"},
    {"回城", "传送"},     {"回营", "传送"},     {"命令行", "gm指令"}};

/// The page holds what the name says without naming it.
constexpr Pair pages[] = {
    {"矿洞使者", "雇佣矿工"},      // who work there
    {"攻城", "皇城"},              // the way into the besieged palace
    {"皇城争霸", "皇宫守卫"},      // he lets both sides in
    {"像", "膜拜城主"},            // all statues are worshipped in one window
    {"皇陵", "跨服boss"},          // who wait in the tomb
    {"水晶", "金币副本"},          // crystals are gathered there
    {"仓库", "背包"},              // the depot lies beside the bag
    {"boss之地", "boss一层"},      // the first of its floors
    {"合成师", "套装"},            // the first of four kinds
    {"日常", "斩妖除魔"},          // the first of five
    {"秘境", "材料副本"},          // four of them, to choose from
    {"野外boss", "可击败"},        // those that are there now
    {"世界boss", "活动"},          // one of the hall's
    {"首充", "充值"},              // any recharge will do
    {"成为vip", "充值"},           // any recharge will do
    {"限时福利", "开服竞技"},      // prizes of the first days
    {"折扣", "充值"},              // beside the page of discounts
    {"连充", "每日首充"},          // the offer of whoever has recharged twice
    {"战力", "官位"},              // the first of the pages that raise it
    {"神器", "裁决"},              // their second generation, once it is open
    {"pk加成", "官位"},            // a rank brings it
    {"神戒", "角色"},              // a place for the ring among what is worn
    {"特戒", "角色"},              // the same
    {"穿戴", "角色"},              // what is worn
    {"激活至少一个英雄", "角色"},  // where that is done
};

/// Small letters, without markup and blanks. What stands in many names tells none from another.
std::string wordsOf(std::string_view text) {
  std::string words;
  bool inTag = false;
  for (const char c : text) {
    if (c == '<') inTag = true;
    if (!inTag && !std::isspace(static_cast<unsigned char>(c))) words += static_cast<char>(std::tolower(c));
    if (c == '>') inTag = false;
  }
  return words;
}

std::string withoutCommonWords(std::string words) {
  for (const char* common : {"boss", "活动", "挑战", "副本", "系统"}) words = replaceAll(words, common, "|");
  return words;
}

/// Two characters in a row.
bool shareAWord(std::string_view page, std::string_view name) {
  if (page.empty() || name.find(page) != name.npos) return !page.empty();
  const std::string words = withoutCommonWords(std::string(page));
  const std::string others = withoutCommonWords(std::string(name));
  std::string before = "|";
  for (std::size_t at = 0; at < words.size();) {
    const std::size_t from = at;
    engine::nextCharacter(words, at);
    const std::string character = words.substr(from, at - from), pair = before + character;
    if (pair.find('|') == pair.npos && others.find(pair) != others.npos) return true;
    before = character;
  }
  return false;
}

/// What a title picture says.
std::string wordsOf(const engine::Sprite& sprite) {
  std::string words;
  engine::art::eachDescription([&](std::string_view name, const engine::art::Description& what) {
    if ((what.kind != "title" && what.kind != "words") || !words.empty()) return;
    for (const std::string& picture : {"#" + std::string(name), std::string(name)})
      if (engine::pictureExists(picture) && engine::picture(picture) == sprite.getPicture())
        words = wordsOf(what.value("text"));
  });
  return words;
}

struct Page {
  std::vector<std::string> titles, selected, others;  // the last two are tabs
};

Page frontPage() {
  Page page;
  const auto windows = openWindows();
  if (windows.empty()) return {{wordsOf(GameGlobal.map.name)}, {}, {}};
  const std::vector<player::Seen> all = player::look(*windows.front());
  const engine::PictureRef ribbon = engine::picture("#common/title_bg.png");
  std::optional<Vec2> middle;  // of the ribbon behind the title
  for (const player::Seen& seen : all)
    if (const auto* sprite = dynamic_cast<engine::Sprite*>(seen.node);
        sprite && sprite->getPicture() == ribbon)
      middle = player::boundsOf(*sprite).center();
  for (const player::Seen& seen : all) {
    if (const auto* bar = dynamic_cast<ui::TabBar*>(seen.node))
      for (std::size_t i = 0, tab = 0; i < bar->getChildrenCount(); ++i) {
        auto* button = dynamic_cast<ui::Button*>(&bar->childAt(i));
        if (!button) continue;
        const bool isSelected = static_cast<int>(++tab) == bar->getSelectedIndex();
        (isSelected ? page.selected : page.others)
            .push_back(wordsOf(fmt::format("{}", fmt::join(player::reads(*button), ""))));
      }
    const Vec2 off = middle ? player::boundsOf(*seen.node).center() - *middle : Vec2{99, 99};
    if (std::abs(off.x) + std::abs(off.y) > 8) continue;
    if (const auto* sprite = dynamic_cast<engine::Sprite*>(seen.node))
      page.titles.push_back(sprite->getPicture() == ribbon ? "" : wordsOf(*sprite));
    else
      page.titles.push_back(wordsOf(player::textOf(*seen.node)));
  }
  std::erase(page.titles, "");
  if (!page.titles.empty()) return page;
  // Some windows are one large picture. Otherwise the first line is the title.
  for (const player::Seen& seen : all)
    if (const auto* sprite = dynamic_cast<engine::Sprite*>(seen.node))
      page.titles.push_back(wordsOf(*sprite));
  std::erase(page.titles, "");
  if (const auto texts = player::reads(*windows.front()); !texts.empty())
    page.titles.push_back(wordsOf(texts.back()));
  return page;
}

}  // namespace

testing::AssertionResult standsBefore(std::string_view promise) {
  const std::string name = wordsOf(promise);
  const Page page = frontPage();
  const auto fits = [&name](const std::string& words) {
    const auto isRight = [&](const Pair& pair) {
      return name.find(pair.name) != name.npos && words.find(pair.page) != words.npos;
    };
    return shareAWord(words, name) || std::ranges::any_of(otherWords, isRight) ||
           std::ranges::any_of(pages, isRight);
  };
  const auto isNamed = [&name](const std::string& tab) {
    return !tab.empty() && name.find(tab) != name.npos;
  };
  if (std::ranges::any_of(page.selected, fits) ||
      (std::ranges::none_of(page.others, isNamed) && std::ranges::any_of(page.titles, fits)))
    return testing::AssertionSuccess();
  return testing::AssertionFailure() << fmt::format("{} leads to {} {}", name, fmt::join(page.titles, ", "),
                                                    fmt::join(page.selected, ", "));
}
