/*
 * Turns a template and the parameters of a message into two texts, one with links and one without.
 * fill goes through the pieces from left to right and offers each to addPerson, addValue, addName,
 * addItem and addLink, until one answers that the kind is its own; what none of them claims is
 * written as text. Parameters are read either through take, which moves a shared counter on, or by
 * a fixed position through param, so pieces must stand in the order of the message's parameters.
 * Bad data sets failed_, and then there is no text at all.
 */
#include "gamecore/modules/social/chat/show_off_template.h"

#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/jinjie_skill.h"
#include "gamecore/config/tables/open_competition.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/open_server_activity_type.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/characters/ranking/ranking_model.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/social/chat/chat_format.h"
#include "gamecore/modules/social/chat_channels.h"
#include "gamecore/ui/colors.h"
#include "gamecore/util/fraction.h"
#include "gamecore/util/strings.h"

namespace {

constexpr const char *valueColor = "#ffdf5f", *linkColor = "#00ff00", *brightColor = "#ffff00",
                     *alertColor = "#ff0000";

/// The templates that have rules of their own.
namespace ShowOffId {
// Ids of rows in the table showOff, compared with the id of the row being filled. eventReward is
// compared with the show_off_id of an event instead.
enum {
  stall = 102,
  eventReward = 105,
  chestMap = 164,
  hunt = 240,
  fusion = 249,
  suit = 288,
  godEquip = 367,
  familyFlag = 384
};
}

/// Of an event of a new server, named as kind * 10000 + number.
std::string_view openServerEventName(int code) {
  // 30012 is kind 3, number 12.
  const int kind = code / 10000, number = code % 10000;
  const OpenServerActModel& events = OpenServerActModel::getInstance();
  const OpenServerActivityRow* event = events.getConfigByType(kind, number);
  if (!event) return {};
  // Events with this broadcast go by the name of their kind, the others by their own. An unknown
  // event or kind gives an empty name, which doesn't fail the text.
  if (event->show_off_id != ShowOffId::eventReward) return event->name;
  const OpenServerActivityTypeRow* tab = events.getConfigByBigType(kind);
  return tab ? tab->name : std::string_view();
}

// Good for one call of fill, since the counter, the failure and the text are never reset. It keeps
// a reference to the row and a view of the parameters, so both must outlive it.
class TemplateFiller {
 public:
  TemplateFiller(const ShowOffRow& row, std::span<const std::string> params, int size)
      : row_(row), params_(params), size_(size) {}

  std::optional<ShowOffText> fill() {
    for (const std::string_view piece : split(row_.template_, "|")) {
      // The kind ends at the first underscore: "link_a_8" is of kind "link". A piece without one
      // is its own kind.
      const std::string_view kind = piece.substr(0, piece.find('_'));
      // A bare "null" writes nothing and takes no parameter, while a piece such as "null_1"
      // reaches addValue and skips one.
      if (piece == "null") continue;
      // Gives up whatever was written before. The caller makes the text from the parameters and
      // the activity's row.
      if (kind == "actNotice") return ShowOffText{.isActivityNotice = true};
      // The first to answer true ends the chain, so a kind is handled, and its parameters are
      // taken, only once. addValue claims every kind that contains "num", so none of those reaches
      // the later three.
      const bool known =
          addPerson(kind) || addValue(kind, piece) || addName(kind) || addItem(kind) || addLink(kind, piece);
      if (!known)
        add(Markup::of(std::string(kind)),
            row_.channel == SEND_CHANNEL::FAMILY ? ChatFormat::familyColor : ChatFormat::systemColor);
      // Checked after each piece, so a half-filled text never leaves.
      if (failed_) return {};
    }
    return text_;
  }

 private:
  // --- Parameters ---

  /// Counted from 1; empty when the message has fewer.
  std::string_view param(std::size_t number) const {
    // number must be at least 1, because the index is one less.
    return number <= params_.size() ? std::string_view(params_[number - 1]) : std::string_view();
  }
  // Counts on even past the last parameter, where each further take is empty.
  std::string_view take() { return param(++taken_); }

  bool isPositive(std::string_view text) {
    double number = 0;
    const auto [end, error] = readFraction(text, number);
    // The number must fill the whole text, so "12a" fails. Zero is a valid number and only makes
    // the answer false; callers have to tell the two apart by failed_.
    failed_ |= error != std::errc() || end != text.data() + text.size();
    return number > 0;
  }

  template <class Row>
  std::string_view needed(const Row* row, std::string_view Row::*name) {
    // For names the text can't do without: a missing row fails the whole broadcast. Where a gap is
    // tolerable, callers test the row themselves and leave the piece out.
    failed_ |= !row;
    return row ? row->*name : std::string_view();
  }

  // --- Writing. These return true, for "the piece is dealt with". ---

  Markup colored(const Markup& text, const HtmlUtil::ColorCode& color) const {
    return HtmlUtil::font(text, color, size_);
  }
  // Every piece is written through here, which keeps the two texts in step.
  bool addEach(const Markup& linked, const Markup& plain) {
    text_.linked += linked;
    text_.plain += plain;
    return true;
  }
  bool fail() {
    failed_ = true;
    return true;
  }
  bool add(const Markup& text) { return addEach(text, text); }
  bool add(const Markup& text, const HtmlUtil::ColorCode& color) { return add(colored(text, color)); }
  Markup linkTo(std::string_view target, const Markup& text, const char* color) const {
    return colored(HtmlUtil::link(text, target, {.underline = true}), color);
  }

  /// The best qualities run from their colour into a light one.
  Markup inQuality(const Markup& text, int quality) const {
    const Color color = ui::goodsColor(GameUtil::getIndexByItemColor(quality));
    // Quality 9 is the last with one flat colour; from 10 on the font gets two.
    return quality > 9 ? HtmlUtil::font(text, ui::color::white2, color, size_) : colored(text, color);
  }

  // --- Kinds of pieces. Each answers whether the kind is one of its own. ---

  bool addPerson(std::string_view kind) {
    if (kind == "role" || kind == "role2") {
      // Taken in a statement of its own because the order in which arguments are evaluated isn't
      // fixed. The name is also kept for targetOf, which may need it in a later link.
      roleName_ = take();
      return addEach(colored(ChatFormat::playerLink(roleName_, take()), ChatFormat::nameColor),
                     colored(roleName_, ChatFormat::nameColor));
    }
    if (kind != "family") return false;
    // Takes three parameters: a number that decides on the colour, the name, and a text behind it
    // that stays uncoloured.
    const bool isMember = isPositive(take());
    const std::string_view name = take();
    return add((isMember ? colored(name, ChatFormat::familyColor) : Markup(name)) + take());
  }

  bool addValue(std::string_view kind, std::string_view piece) {
    constexpr std::pair<std::string_view, std::string_view> units[] = {
        {"silver", "金币"}, {"exp", "经验"}, {"gold", "元宝"}, {"goldB", "绑定元宝"}};
    for (const auto& [name, unit] : units) {
      if (kind != name) continue;
      const std::string_view amount = take();
      // An amount of zero is taken but not written. One that is no number is not written either,
      // and isPositive has then failed the text.
      return !isPositive(amount) || add(Markup(amount) + unit, valueColor);
    }
    if (kind == "str" || kind == "roleLevel" || kind == "boss" || kind == "prestige")
      return add(take(), valueColor);
    if (kind == "string") return add(take(), alertColor);
    if (kind == "platform") return add(markup("[{}]", take()), brightColor);
    if (kind == "null") {
      take();
      return true;
    }
    if (kind == "pos") {
      // Taken before the call, so that x surely comes before y.
      const std::string_view x = take();
      return add(markup("（{}，{}）", x, take()), ChatFormat::teamColor);
    }
    // Matches "num" anywhere in the kind. With "numcolor-#00ff00" the part behind the dash is the
    // colour; without "color" in the kind, or without that part, it is the system's.
    if (kind.find("num") == kind.npos) return false;
    const auto styles = split(piece, "-");
    const bool ownColor = kind.find("color") != kind.npos && styles.size() > 1;
    // 5 is shown as "x5", unless the row's showoffX is 0.
    return add(Markup(row_.showoffX == 0 ? "" : "x") + take(),
               ownColor ? styles[1] : ChatFormat::systemColor);
  }

  bool addName(std::string_view kind) {
    if (kind == "mapId") {
      const std::string_view name = GameUtil::getMapName(wholeNumber(take()));
      // A map without a name fails the broadcast.
      failed_ |= name.empty();
      return add(name, ChatFormat::teamColor);
    }
    if (kind == "skill") {
      // The piece uses up one parameter to keep the count right, but the skill's id is the third
      // of the message, wherever the piece stands.
      take();
      return add(needed(gameconfig::skillVO[wholeNumber(param(3))], &SkillVoRow::name), valueColor);
    }
    if (kind == "jingjieName") {
      take();
      // Also the third parameter, with one taken for the count. Without a row for the grade the
      // piece is left out and the rest is still shown.
      const GradeVoRow* grade = gameconfig::gradeVO[wholeNumber(param(3), -1)];
      return !grade || add(grade->name, "#FF7070");
    }
    if (kind == "rank" || kind == "ranking")
      return add(RankingModel::getRankingNameById(wholeNumber(take())), brightColor);
    if (kind == "actName") return add(openServerEventName(wholeNumber(take())), linkColor);
    if (kind == "actName2") {
      // The last four digits are the number, as in openServerEventName: 30012 looks up row 12.
      const OpenCompetitionRow* tier = gameconfig::openCompetition[wholeNumber(take()) % 10000];
      return !tier || add(tier->Name, linkColor);
    }
    if (kind == "actNotice2" || kind == "actNotice3")
      return add(needed(gameconfig::activity[wholeNumber(take())], &ActivityRow::actName), valueColor);
    return kind == "upgradeSkill" && addUpgradeSkill(split(take(), "_"));
  }

  bool addUpgradeSkill(const std::vector<std::string_view>& systemAndSkill) {
    // "4_1203" looks for skill 1203 in the list of system 4. Any other number of parts, or a skill
    // that isn't listed, fails the text.
    if (systemAndSkill.size() == 2)
      for (const JinjieSkillRow* skill : gameconfig::jinjie_skill2[wholeNumber(systemAndSkill[0])])
        if (skill->skill_id == wholeNumber(systemAndSkill[1]))
          return add(markup("[{}技能{}]", skill->system_name, skill->skill_name), brightColor);
    return fail();
  }

  bool addItem(std::string_view kind) {
    // Only this kind hands on the row's id. The others pass 0, so the rules for suits, divine
    // equipment and fusion don't apply to them.
    if (kind == "item") return addItemType(wholeNumber(take()), row_.id);
    if (kind == "blood") {
      const int typeId = wholeNumber(take());
      // The second parameter isn't shown, but has to be taken so that the next piece gets its own.
      take();
      return addItemType(typeId, 0);
    }
    if (kind == "shopitem") {
      const Shop2Row* offer = gameconfig::shop2[wholeNumber(take())];
      return !offer || addItemType(offer->typeId, 0);
    }
    return kind == "goods" && addOwnedGoods();
  }

  bool addItemType(int typeId, int showOffId) {
    const ItemVoRow* item = gameconfig::itemVO[typeId];
    // An unknown type only leaves the piece out, while addOwnedGoods fails the text for it.
    if (!item) return true;
    // A suit row always counts as divine, a row of godEquip only when its fifth parameter is
    // "true".
    const bool divine =
        showOffId == ShowOffId::suit || (showOffId == ShowOffId::godEquip && param(5) == "true");
    std::string name = GameUtil::getNameWithSuit(item->name, divine), target = fmt::format("item_{}", typeId);
    if (showOffId == ShowOffId::fusion) {
      // Rows of this template carry one more parameter right behind the item's type. With type 501
      // and fusion 3 the target is "item_501_3".
      const int fusion = wholeNumber(take());
      name = GameUtil::getNameWithRonglian(name, fusion);
      target += fmt::format("_{}", fusion);
    }
    // The brackets stand outside the link, so they share the colour but not the underline. The
    // plain text has no brackets.
    return addEach(inQuality(markup("[{}]", HtmlUtil::link(name, target, {.underline = true})), item->color),
                   inQuality(name, item->color));
  }

  bool addOwnedGoods() {
    // A goods piece covers five parameters, of which the first is the type and the fifth the
    // fusion. With two taken before, it reads 3 and 7, and the next piece starts at 8.
    const std::size_t first = taken_ + 1;
    taken_ += 5;
    const ItemVoRow* item = gameconfig::itemVO[wholeNumber(param(first))];
    if (!item) return fail();
    const int fusion = wholeNumber(param(first + 4));
    // For a stall this lies beyond the five and is read without being taken. For a piece that
    // starts at parameter 1 it is the ninth.
    const bool suit = row_.id == ShowOffId::stall && wholeNumber(param(first + 8)) == 1;
    const std::string name =
        GameUtil::getNameWithRonglian(GameUtil::getNameWithSuit(item->name, suit), fusion);
    const std::string target = fmt::format("goods_{}_{}", item->typeid_, fusion);
    return addEach(inQuality(HtmlUtil::link(name, target, {.underline = true}), item->color),
                   inQuality(name, item->color));
  }

  bool addLink(std::string_view kind, std::string_view piece) {
    if (kind == "tequan") return add(linkTo("link_0_274_2", "我要特权", linkColor));
    if (kind == "VIP") return add(linkTo("link_0_274_1", "我要VIP", linkColor));
    if (kind == "hongbao") return add(linkTo("link_0_1415_1", "全民红包", alertColor));
    if (kind == "ancientBoss") return add(linkTo("link_0_11002_1", take(), alertColor));
    if (kind == "jindi")
      return add(linkTo("link_0_415_1", "帮会禁地", ChatFormat::teamColor) +
                 colored("副本", ChatFormat::systemColor));
    if (kind == "viplevel") {
      const Markup gift = markup("{}品皇族大礼", take());
      return addEach(linkTo("link_vip_19", gift, brightColor), colored(gift, brightColor));
    }
    if (kind == "stall") {
      // Takes four parameters: the offer, then three that are appended to the target. The plain
      // text holds the offer alone, without the words that invite a touch.
      const Markup offer = colored(take(), brightColor);
      std::string target = "link_vip_76";
      for (int i = 0; i < 3; ++i) target.append("_").append(take());
      return addEach(offer + "，" + linkTo(target, "前往查看", linkColor), offer);
    }
    if (kind != "link" && kind != "linkkey") return false;
    const auto parts = split(piece, "_");
    if (parts.size() < 2) return true;
    // In "link_caption_8" the second part is the caption and the third the code, 0 when there is
    // none. The plain text gets nothing, not even the caption.
    return addEach(linkTo(targetOf(piece, parts.size() > 2 ? wholeNumber(parts[2]) : 0), parts[1], linkColor),
                   {});
  }

  /// A link piece is its own target, with some parameters behind it.
  std::string targetOf(std::string_view piece, int code) const {
    constexpr int familyCode = 8, playerCode = 71;
    // This template leads to a point on a map, so the piece gives only the caption and no part of
    // the target.
    if (row_.id == ShowOffId::familyFlag)
      return fmt::format("moveToPoint_{}_{}_{}", param(1), param(2), param(3));
    std::string target(piece);
    // roleName_ is empty unless a role piece stood before the link in the template.
    if (code == playerCode) target.append("_").append(roleName_);
    if (code == familyCode) target.append("_").append(param(1));
    // The row's own parameters come after what the code adds. The three ids exclude each other, so
    // at most one of these is appended.
    if (row_.id == ShowOffId::stall) target.append("_").append(param(3));
    if (row_.id == ShowOffId::chestMap) target.append("_").append(param(5));
    if (row_.id == ShowOffId::hunt) target.append("_63_").append(param(3));
    return target;
  }

  const ShowOffRow& row_;
  std::span<const std::string> params_;
  int size_;
  std::size_t taken_ = 0;
  // A view into the parameters, not a copy.
  std::string_view roleName_;  // of the last role piece
  bool failed_ = false;
  ShowOffText text_;
};

}  // namespace

std::optional<ShowOffText> fillShowOff(const ShowOffRow& row, std::span<const std::string> params, int size) {
  return TemplateFiller(row, params, size).fill();
}
