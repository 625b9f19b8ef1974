// The tables as a careful player reads them: every attribute, skill and privilege that they promise changes
// something. What a table names without a way to it stands in a short list, with the reason.
#include <gmock/gmock.h>

#include <regex>

#include "gamecore/config/tables/equip_heirloom.h"
#include "gamecore/config/tables/equip_heirloom_suit.h"
#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/config/tables/family_skill2.h"
#include "gamecore/config/tables/fashions_activate.h"
#include "gamecore/config/tables/guanwei.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/neigong.h"
#include "gamecore/config/tables/school.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/config/tables/suit_vo.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/config/tables/talent_skill.h"
#include "gamecore/config/tables/taozhuang_property.h"
#include "gamecore/config/tables/tujian.h"
#include "gamecore/config/tables/tujian_base.h"
#include "gamecore/config/tables/tujian_suit.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"
#include "gamecore/config/tables/zhanshen_level.h"
#include "gamecore/config/tables/zhanshen_suit.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/boss_score.h"
#include "gamecore/proto/caishen.h"
#include "gamecore/proto/cross_bonfire.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/fight.h"
#include "gamecore/proto/grade.h"
#include "gamecore/proto/item.h"
#include "gamecore/proto/julingzhu.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/mount.h"
#include "gamecore/proto/neigong.h"
#include "gamecore/proto/provisional/forge.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/proto/school.h"
#include "gamecore/proto/slot_foster.h"
#include "gamecore/proto/soul.h"
#include "gamecore/proto/special_stone.h"
#include "gamecore/proto/talent_skill.h"
#include "gamecore/proto/tequan_vip.h"
#include "gamecore/proto/title.h"
#include "gamecore/proto/tujian.h"
#include "gamecore/proto/vip_shop.h"
#include "gamecore/proto/wing.h"
#include "gamecore/proto/xfire.h"
#include "gamecore/proto/zhanshen.h"
#include "gamecore/proto/zhanshen_equip.h"
#include "practice/commands.h"
#include "practice/fight.h"
#include "practice/instances/copies.h"
#include "practice/items/fashions.h"
#include "practice/pvp/pk.h"
#include "practice/rules.h"
#include "practice/skills/innate.h"
#include "practice/skills/skill.h"
#include "practice/skills/targets.h"
#include "tests/practice/bare_client.h"
#include "tests/support/table_file.h"

namespace practice {
namespace {

// --- Attributes ---

using Field = std::int32_t p_role_fight::*;

/// Where the columns of the tables arrive for a character of the first class.
const std::map<std::string_view, Field> fields = {
    {"hp1", &p_role_fight::max_hp},
    {"max_hp1", &p_role_fight::max_hp},
    {"mp", &p_role_fight::max_mp},
    {"mp1", &p_role_fight::max_mp},
    {"neigong1", &p_role_fight::max_neigong},
    {"attack", &p_role_fight::max_attack},
    {"attack1", &p_role_fight::max_attack},
    {"min_attack", &p_role_fight::min_attack},
    {"max_attack", &p_role_fight::max_attack},
    {"defence", &p_role_fight::max_phy_defence},
    {"min_defence", &p_role_fight::min_phy_defence},
    {"max_defence", &p_role_fight::max_phy_defence},
    {"max_phy_defence", &p_role_fight::max_phy_defence},
    {"mofang", &p_role_fight::max_magic_defence},
    {"min_mofang", &p_role_fight::min_magic_defence},
    {"max_mofang", &p_role_fight::max_magic_defence},
    {"magic_defence", &p_role_fight::max_magic_defence},
    {"min_magic_defence", &p_role_fight::min_magic_defence},
    {"max_magic_defence", &p_role_fight::max_magic_defence},
    {"hit", &p_role_fight::hit},
    {"dodge", &p_role_fight::dodge},
    {"crit", &p_role_fight::crit},
    {"crit1", &p_role_fight::crit},
    {"crit_damage", &p_role_fight::crit_damage},
    {"crit_damage1", &p_role_fight::crit_damage},
    {"amplify", &p_role_fight::amplify},
    {"immune", &p_role_fight::immune},
    {"pk_amplify", &p_role_fight::pk_amplify},
    {"pk_amplifyt", &p_role_fight::pk_amplify},
    {"pk_immune", &p_role_fight::pk_immune},
    {"god_damage", &p_role_fight::god_damage},
    {"overawe_damage", &p_role_fight::overawe_damage},
    {"ng_recover_rate", &p_role_fight::ng_recover_rate},
    {"exp_rate", &p_role_fight::exp_rate},
};

/// Tables and columns that have the names of attributes, but make nobody stronger.
const std::map<std::string, const char*, std::less<>> withoutWay = {
    {"achieve_medal", "\"star\" is a step"},
    {"baoshi", "jewels have no window"},
    {"equipReinforce", "the slots are reinforced now, not the pieces"},
    {"equipReinforceNum", "as above"},
    {"equip_thunder_suit", "no window names it; the skills of the set are what it promises"},
    {"familySkill", "an earlier table of familySkill2"},
    {"fashions_wardrobe", "the wardrobe has no levels to be seen"},
    {"fb_sanjie", "an attack that is recommended"},
    {"jinjie_skill", "their systems have no window"},
    {"levelAttr", "the server has its own growth by level"},
    {"monsterVO", "monsters"},
    {"offline_hang", "an attack that is recommended"},
    {"wingVO.exp_rate", "only for idling: see ExperienceIsWhatTheTextsSay"},
};

// Casts a wider net than fields: a column also counts if propertyMap knows it, as it stands or
// without its min_ or max_ and a last digit from 1 to 3. "min_attack2" is looked up as "attack".
// What passes here without being in fields is reported by EveryAttributeOfATableArrives, unless it
// is excused there.
bool isAttribute(const std::string& column) {
  if (fields.contains(column)) return true;
  static const auto known = [] {
    std::set<std::string> names;
    for (const auto& row : textOf("propertyMap").rows) names.insert(row.front());
    return names;
  }();
  const std::string plain = std::regex_replace(column, std::regex("^(min|max)_|[1-3]$"), "");
  return plain != "star" && (known.contains(column) || known.contains(plain));
}
/// "hp2", "max_magic", "daoshu".
bool isOfAnotherClass(const std::string& column) {
  // The $ matters: "max_magic" is of another class, but "max_magic_defence" isn't.
  return std::regex_search(column, std::regex("[23]$|daoshu|magic$"));
}

struct RowName {
  std::string table;
  std::int64_t key;
};
/// What a row says about one of the fields.
std::int64_t promised(const RowName& name, Field field) {
  // Adds up over columns too, since several of them can lead to one field: hp1 and max_hp1 both
  // arrive in max_hp. The key is compared as text with the first column, and a row that isn't
  // found promises 0.
  const TableText& text = textOf(name.table);
  std::int64_t sum = 0;
  for (const auto& row : text.rows) {
    if (row.front() != std::to_string(name.key)) continue;
    for (std::size_t i = 0; i < row.size(); ++i)
      if (const auto one = fields.find(text.columns[i]); one != fields.end() && one->second == field)
        sum += std::atoll(row[i].c_str());
  }
  return sum;
}

/// Makes a player have what a row describes. Returns the rows that he has with it.
using Having = std::function<std::vector<RowName>(Player&, int key)>;

/// For rows that bring no others.
Having alone(std::function<void(Player&, int key)> have) {
  return [have = std::move(have)](Player& player, int key) {
    have(player, key);
    return std::vector<RowName>();
  };
}

template <class Record>
std::vector<Record> forThree(Record first) {
  // The given record becomes number 0 and carries the values; the other two are empty but for
  // their hero_seq. The loop overwrites that of the first as well, so it doesn't matter what the
  // caller puts there.
  std::vector<Record> all = {std::move(first), {}, {}};
  for (std::uint8_t seq = 0; seq < 3; ++seq) all[seq].hero_seq = seq;
  return all;
}

std::vector<RowName> wear(Player& player, const std::vector<int>& types) {
  std::vector<RowName> rows;
  std::vector<p_goods>& pieces = worn(player);
  for (const int type : types) {
    // The type of the item tells the slot where it belongs. If that is taken, the piece goes one
    // further, where the second of a pair sits. It moves on just once, so no more than two pieces
    // for the same slot may be asked for.
    std::int16_t slot = newItem(player, type, 1).type;
    if (std::ranges::count(pieces, slot, &p_goods::loadposition) > 0) ++slot;
    pieces.emplace_back(newItem(player, type, 1)).loadposition = slot;
    rows.push_back({"itemVO", type});
  }
  return rows;
}

/// The first `count` items of that sort, of different kinds unless they are worn in pairs.
std::vector<int> pieces(std::size_t count, const std::function<bool(const ItemVoRow&)>& fits) {
  std::vector<int> types;
  std::map<int, int> ofKind;
  for (const ItemVoRow& row : gameconfig::itemVO) {
    // Kinds 107 and 109 are the ones worn in pairs. For them the while loop takes the same row
    // twice if the count allows it, so a pair is two of one item.
    const int most = row.kind == 107 || row.kind == 109 ? 2 : 1;
    while (types.size() < count && row.category_limit % 10 <= 1 && row.sex <= 1 && fits(row) &&
           ofKind[row.kind] < most) {
      types.push_back(row.typeid_);
      ++ofKind[row.kind];
    }
  }
  EXPECT_EQ(types.size(), count);
  return types;
}

// How a player comes to have the row with a given key, table by table. Many ways write straight
// into what is kept for the player, without paying or playing for it; bossScore and familySkill2
// send the requests of the game. Rows with attributes that a way brings along must be returned, or
// the sums in the test won't match.
const std::map<std::string_view, Having> ways = {
    {"itemVO", alone([](Player& player, int type) { wear(player, {type}); })},
    {"wingVO", alone([](Player& player, int id) {
       const WingVoRow& step = *gameconfig::wingRows[id];
       player.kept<m_wing_info_toc>().wings = forThree(p_wing_property{0, step.level, step.star});
     })},
    {"mount", alone([](Player& player, int id) {
       const MountRow& step = *gameconfig::mountRows[id];
       player.kept<m_mount_info_toc>().mounts = forThree(p_wing_property{0, step.level, step.star});
     })},
    {"xfireVO", alone([](Player& player, int id) {
       const XfireVoRow& step = *gameconfig::xfireRows[id];
       player.kept<m_xfire_info_toc>().xfires = forThree(p_wing_property{0, step.level, step.star});
     })},
    {"talent_skill", alone([](Player& player, int no) {
       const TalentSkillRow& row = *gameconfig::talentSkillRows[no];
       const auto id = static_cast<std::int16_t>(row.skill_id),
                  level = static_cast<std::int16_t>(row.skill_level);
       player.kept<m_talent_skill_info_toc>().skill_list = forThree(p_actor_talent_skills{0, {{id, level}}});
     })},
    {"neigong", alone([](Player& player, int level) {
       player.kept<m_neigong_list_toc>().all_list = forThree(p_hero_neigong{0, level});
     })},
    {"soulVO", alone([](Player& player, int level) { player.kept<m_soul_info_toc>().soul_level = level; })},
    {"gradeVO",
     alone([](Player& player, int grade) { player.role().attr.grade = static_cast<std::uint8_t>(grade); })},
    {"guanwei", alone([](Player& player, int id) {
       const GuanweiRow& rank = *gameconfig::guanweiRows[id];
       player.role().attr.guanwei_level = static_cast<std::uint8_t>(rank.level);
       player.role().attr.guanwei_star = static_cast<std::uint8_t>(rank.star);
     })},
    {"guanyin", alone([](Player& player, int id) { player.role().attr.guanyin_id = id; })},
    {"titleVO",
     alone([](Player& player, int id) { player.kept<m_title_get_titles_toc>().titles.push_back({id}); })},
    {"buffVO", alone([](Player& player, int id) { player.role().fight.buffs = {{.buff_id = id}}; })},
    {"shenqiVO2", alone([](Player& player, int id) { setTotal(player, Deeds::artifact, 1, id); })},
    {"shenqi_debris", alone([](Player& player, int id) { setTotal(player, "artifactFragment", 1, id); })},
    {"tujian", alone([](Player& player, int id) {
       const TujianRow& card = *gameconfig::tujian[id];
       player.kept<m_tujian_list_toc>().info_list = {
           {card.type_id, 99, static_cast<std::int16_t>(card.star)}};
     })},
    {"tujian_suit",
     [](Player& player, int id) {
       const TujianSuitRow& suit = *gameconfig::tujian_suit[id];
       std::vector<RowName> rows;
       auto& cards = player.kept<m_tujian_list_toc>().info_list;
       // Collects cards of the suit's type until need_num is reached. Each has one star, so what
       // it brings by itself stands in the row for star 1 of tujian2.
       for (const TujianBaseRow& card : gameconfig::tujian_base) {
         if (card.type != suit.type || std::ssize(cards) == suit.need_num) continue;
         cards.push_back({card.type_id, static_cast<std::int16_t>(card.type), 1});
         rows.push_back({"tujian", gameconfig::tujian2[card.type_id][1]->id});
       }
       return rows;
     }},
    {"slot_reinforce", alone([](Player& player, int level) {
       player.kept<m_slot_foster_list_toc>().all_list =
           forThree(p_hero_slot_foster{.slot_reinforce = {{101, level}}});
     })},
    {"slot_zhuling", alone([](Player& player, int level) {
       player.kept<m_slot_foster_list_toc>().all_list =
           forThree(p_hero_slot_foster{.slot_zhuling = {{101, level}}});
     })},
    {"specialStoneLevel",
     [](Player& player, int levels) {
       std::vector<RowName> rows;
       p_special_stone position{101, {}};
       // The key is a sum of levels, filled with the highest stones first: 25 becomes 10, 10 and
       // 5. So itemVO needs a stone for each level from 1 to 10 that can be left over. The stones
       // have attributes too, hence their rows in the result.
       for (int left = levels; left > 0;) {
         const int stone = pieces(1, [&](const ItemVoRow& row) {
                             return row.kind == 298 && row.sub_type > 0 && row.level == std::min(left, 10);
                           }).front();
         position.stones.push_back({static_cast<std::int16_t>(position.stones.size() + 1), stone});
         rows.push_back({"itemVO", stone});
         left -= gameconfig::itemVO[stone]->level;
       }
       player.kept<m_special_stone_list_toc>().all_list = forThree(p_hero_special_stone{0, {position}});
       return rows;
     }},
    {"skillLevelAttr", alone([](Player& player, int level) {
       skillsOf(player).skills.push_back({106, level});
     })},
    {"fashions_activate", alone([](Player& player, int id) {
       const FashionsActivateRow& row = *gameconfig::fashionsActivateRows[id];
       // emplace_back returns the stored piece, so the level is set on what the player owns and
       // not on a copy.
       p_goods& look = player.kept<OwnedFashions>().list.emplace_back(newItem(player, row.fashions, 1));
       look.level = static_cast<std::int16_t>(row.activate);
     })},
    {"bossScore", alone([](Player& player, int) {
       // The key goes unused: one level-up is asked for, so this way fits just the row that this
       // first step reaches.
       give(player, {score(4, 1'000'000), silver(1'000'000)});
       player.ask(m_boss_score_level_up_tos{});
     })},
    {"familySkill2",
     [](Player& player, int id) {
       const FamilySkill2Row& skill = *gameconfig::familySkill2[id];
       EXPECT_EQ(runCommand(player.server, "family", &player), "");
       player.ask(m_family_donate_tos{2, 20'000});
       std::vector<RowName> rows;
       // An even type below 7 is raised after the odd one before it. For type 4 this upgrades 3,
       // then 4, and names the first row of type 3 as well; type 8 is upgraded alone.
       if (skill.type % 2 == 0 && skill.type < 7) {  // a lower bound follows the upper one
         player.ask(m_family_skill_upgrade_tos{static_cast<std::uint8_t>(skill.type - 1)});
         rows = {{"familySkill2", gameconfig::familyNewSkill2[skill.type - 1][1]->id}};
       }
       player.ask(m_family_skill_upgrade_tos{static_cast<std::uint8_t>(skill.type)});
       return rows;
     }},
    {"zhanshen_level", alone([](Player& player, int id) {
       const ZhanshenLevelRow& row = *gameconfig::zhanshenLevelRows[id];
       player.kept<m_zhanshen_list_toc>().list = {{row.zhanshen_id, static_cast<std::int16_t>(row.level)}};
     })},
    {"zhanshen_suit",
     [](Player& player, int level) {
       const ZhanshenSuitRow& suit = *gameconfig::zhanshen_suit[level];
       // Rounds up to the number of pieces needed: a suit that asks for 50 points at 20 a piece
       // takes (50 + 19) / 20 = 3.
       const int count = (suit.need_score_min + suit.score - 1) / suit.score;
       std::vector<RowName> rows;
       for (const int type :
            pieces(count, [&](auto& row) { return row.category_limit == 10 && row.suit_type == level; })) {
         player.kept<m_zhanshen_equip_update_toc>().equips.push_back(newItem(player, type, 1));
         rows.push_back({"itemVO", type});
       }
       return rows;
     }},
    {"weishe",
     [](Player& player, int level) {
       constexpr int jade = 610;
       player.kept<m_school_list_toc>().info_list = {{jade, level, 1}};
       return std::vector<RowName>{{"itemVO", gameconfig::schoolSteps[jade][level][1]->id}};
     }},
    {"suitVO",
     [](Player& player, int id) {
       const SuitVoRow& suit = *gameconfig::suitVO[id];
       return wear(player, pieces(suit.num, [&](const ItemVoRow& row) {
                     return row.kind >= 103 && row.kind <= 110 && row.suit_type == suit.suit_type &&
                            row.gradeNeed >= suit.grade;
                   }));
     }},
    {"taozhuang_property",
     [](Player& player, int no) {
       const TaozhuangPropertyRow& step = *gameconfig::taozhuang_property[no];
       std::vector<RowName> rows =
           wear(player, pieces(step.num, [&](const ItemVoRow& row) { return row.taozhuang == step.id; }));
       // Whoever wears the pieces for this step has also met the lower ones. If a set has steps at
       // 2, 4 and 6 pieces, the row for 6 brings those for 2 and 4 with it.
       for (const TaozhuangPropertyRow* lower : gameconfig::taozhuangSteps[step.id])
         if (lower->num < step.num) rows.push_back({"taozhuang_property", lower->no});
       return rows;
     }},
    {"equip_heirloom_suit",
     [](Player& player, int id) {
       const EquipHeirloomSuitRow& suit = *gameconfig::equip_heirloom_suit[id];
       std::vector<int> types;
       // The position divides the heirlooms of a level into two groups: up to 1102 for suit_type
       // 1, beyond it for other suits. Comparing the two conditions keeps a piece when both are
       // true or both are false.
       for (const EquipHeirloomRow& row : gameconfig::equip_heirloom)
         if (row.category == 1 && row.level == suit.level && (row.load_pos <= 1102) == (suit.suit_type == 1))
           types.push_back(row.equip_type_id);
       return wear(player, types);
     }},
    {"shenzhuangVO",
     [](Player& player, int type) {
       std::vector<RowName> rows = wear(player, {type});
       player.kept<m_suit_list_toc>().good_ids = {worn(player).back().id};
       return rows;
     }},
};

struct Powers : PracticeServer {
  /// Each has a connection of his own.
  Player& newPlayer(const Profile& profile) {
    // The clients are held by pointer, so they stay where they are when the vector grows. The size
    // after the push gives the names player1, player2 and so on, and clients.back() is the
    // connection of the latest player.
    clients.push_back(std::make_unique<Client>(server));
    return clients.back()->play(profile, fmt::format("player{}", clients.size()));
  }
  std::vector<std::unique_ptr<Client>> clients;
};

// For an attribute column this takes the first row that promises something, gives it to a new
// player and compares his gain with the sum of the promises. A table with such columns needs an
// entry in ways, or a reason in withoutWay.
TEST_F(Powers, EveryAttributeOfATableArrives) {
  for (const auto& file : std::filesystem::directory_iterator(dataFolder() / "tables")) {
    const std::string table = file.path().stem().string();
    const TableText& text = textOf(table);
    // One row can fill several columns. Those checked with it are remembered here, so a later
    // column gets a player of its own only if the rows tried before had nothing in it.
    std::set<std::string> arrived;
    for (std::size_t i = 0; i < text.columns.size(); ++i) {
      const std::string& column = text.columns[i];
      if (!isAttribute(column) || isOfAnotherClass(column) || arrived.contains(column)) continue;
      if (withoutWay.contains(table) || withoutWay.contains(table + "." + column)) continue;
      const auto row =
          std::ranges::find_if(text.rows, [&](const auto& one) { return std::atoll(one[i].c_str()) > 0; });
      if (row == text.rows.end()) continue;
      SCOPED_TRACE(fmt::format("{}.tsv: {} of {}", table, column, row->front()));
      const auto way = ways.find(table);
      if (way == ways.end() || !fields.contains(column)) {
        ADD_FAILURE() << "nobody can have it";
        continue;
      }
      Player& player = newPlayer({.level = 80});
      // Without his gear the new pieces go to their proper slots, and the values before hold
      // nothing that a way might replace. The refresh is needed on both sides of the way, as fight
      // holds computed values.
      worn(player).clear();
      refreshAttributes(player);
      const p_role_fight before = player.role().fight;
      const int key = std::atoi(row->front().c_str());
      std::vector<RowName> rows = way->second(player, key);
      rows.push_back({table, key});
      refreshAttributes(player);
      // Checks the whole row, not just the column that led here. If it promises 30 max_hp and two
      // rows that come with it 100 each, max_hp must have risen by exactly 230.
      for (std::size_t other = 0; other < text.columns.size(); ++other) {
        const auto field = fields.find(text.columns[other]);
        if (field == fields.end() || std::atoll((*row)[other].c_str()) == 0 ||
            withoutWay.contains(table + "." + text.columns[other]))
          continue;
        std::int64_t sum = 0;
        for (const RowName& name : rows) sum += promised(name, field->second);
        EXPECT_EQ(player.role().fight.*field->second - before.*field->second, sum) << text.columns[other];
        arrived.insert(text.columns[other]);
      }
    }
  }
}

// --- What attributes and skills do in a fight ---

/// Two players of level 80 on one cell outside the town, and a beast that neither can kill. The dice fall the
/// same each time.
struct Arena {
  static constexpr int camp = 120001, field = 28;

  // The members are built in the order in which they are declared below: the server, the clients,
  // the two players, then the beast, which needs the map where player has arrived. Its health of
  // 1e9 outlasts the blows.
  Arena(int category, int categoryOfFoe)
      : player(fighter(client, category)), foe(fighter(other, categoryOfFoe)) {
    beast.info.hp = beast.info.max_hp = 1e9;
    beast.info.pos = posOf({field, field});
  }

  static Player& fighter(Client& client, int category) {
    constexpr std::uint8_t everybody = 1;
    Player& player =
        client.play({.category = category, .level = 80}, std::to_string(client.server.online().size()));
    sendTo(player, camp, {field, field});
    client.enter();
    player.role().pos.pos = posOf({field, field});
    player.role().base.pk_mode = everybody;
    return player;
  }

  void cast(Player& by, int skill, double target, std::uint8_t kind) {
    // Forgets when the skills were last used, so that no waiting time turns down the next cast.
    skillsOf(by).skill_time.clear();
    by.ask(m_fight_attack_tos{static_cast<std::int16_t>(skill), field, field, target, kind});
  }

  // Start time and seed are fixed, so two arenas with the same players and the same blows run
  // alike. A comparison between them shows what was changed, not luck.
  Server server{Options{.now = 1'700'000'000, .seed = 5}};
  Client client{server}, other{server};
  Player &player, &foe;
  Monster& beast = *player.map->spawn(monsterOfLevel(100), {field, field}, false);
};

TEST_F(Powers, EveryAttributeMatters) {
  constexpr int blows = 2500, more = 3000;
  Arena arena(2, 1);
  // Plays the same programme with one field raised and returns six sums. The refresh takes back
  // what an earlier call has added. With a null owner no field is touched, so the null field
  // pointer is never applied; that run is the measure for the others.
  const auto outcome = [&](Field field, const Player* owner) {
    for (Player* player : {&arena.player, &arena.foe}) {
      refreshAttributes(*player);
      p_role_fight& fight = player->role().fight;
      // These two are set before the addition, or they would wipe out the extra 3000 when the
      // field in question is dodge or max_neigong.
      fight.dodge = 500;
      fight.max_neigong = 5000;
      if (player == owner) fight.*field += more;
    }
    p_role_fight& fight = arena.foe.role().fight;
    std::array<double, 6> sums{};  // lost to a player and to a beast, recovered, learned
    // Even rounds are the player's blow, odd ones the beast's, 2500 of each. The foe is refilled
    // before each blow, so what is added is the loss from that blow alone, and the attacker's mp
    // is filled up so that he can go on.
    for (int i = 0; i < 2 * blows; ++i) {
      fight.hp = fight.max_hp, fight.neigong = fight.max_neigong;
      arena.player.role().fight.mp = arena.player.role().fight.max_mp;
      i % 2 ? hurtPlayer(*arena.foe.map, arena.beast, arena.foe)
            : arena.cast(arena.player, 203, arena.foe.id(), kPlayer);
      sums[i % 2] += fight.max_hp - fight.hp;
    }
    // What comes back in 20 seconds starts from almost nothing. The beast waits a minute
    // meanwhile, or its blows would be mixed into the recovery.
    fight.hp = 1, fight.mp = fight.neigong = 0;
    arena.beast.wait = kMinute;
    for (int second = 0; second < 20; ++second) arena.server.poll(1);
    sums[2] = fight.hp, sums[3] = fight.mp, sums[4] = fight.neigong;
    sums[5] = withBonuses(arena.foe, 100, Learning::Where::outside);
    return sums;
  };
  const auto usual = outcome(nullptr, nullptr);
  for (const auto& [column, field] : fields) {
    bool matters = false;
    // Tried on either side, since some attributes help the attacker and others the one who is hit.
    // One of the twelve sums is enough.
    for (const Player* owner : {&arena.player, &arena.foe}) {
      const auto sums = outcome(field, owner);
      // The dice go on from one outcome to the next in the same arena, so the sums differ a little
      // by luck. A change counts beyond a twelfth: with a usual 1200 it takes more than 100. Where
      // the usual is 0, any difference counts.
      for (std::size_t i = 0; i < sums.size(); ++i) matters |= std::abs(sums[i] - usual[i]) > usual[i] / 12;
    }
    EXPECT_TRUE(matters) << column;
  }
}

/// All that a fight leaves behind for who has a skill, or wears the ring that brings it.
/// `works` false: without the skill, but with all that comes with it.
std::string lifeWith(int skill, int category, bool works) {
  constexpr int paralysisRing = 144, anyClassSkill = 199;  // each of a class adds a little attack
  Arena arena(category, 3);
  Player &player = arena.player, &foe = arena.foe;
  const auto wearRing = [](Player& wearer, int kind) {
    wear(wearer, pieces(1, [=](const ItemVoRow& row) { return row.kind == kind; }));
  };
  wearRing(foe, paralysisRing);
  settleRings(foe);
  // The number of a ring's skill holds the kind of the ring: 14401 comes from kind 144. The ring
  // is worn in both runs, so its attributes are the same; settleRings makes the difference.
  if (skill > 14'000) {
    wearRing(player, skill / 100);
    if (works) settleRings(player);
  } else if (works) {
    setSkill(player, skill);
  } else {
    setSkill(player, skill, 0);
    if (skill < 400) setSkill(player, anyClassSkill);
  }
  refreshAttributes(player);

  p_role_fight& fight = player.role().fight;
  std::string log;
  const auto note = [&] {
    // The log takes in the encoded role and the beast after each step, so a change in either
    // shows. Health is mended after it has been logged, so that the player can go on fighting.
    log += encode(player.role()) + encode(m_monster_enter_toc{{arena.beast.info}});
    if (fight.hp <= 1) fight.hp = fight.max_hp / 4;
  };
  if (category == 3) arena.cast(player, 302, 0, 0);  // the pet
  // A skill of model 1 is cast once by hand; the others have to show in the rounds that follow.
  // With a distance it is aimed at the beast, without one it gets no target. A number without a
  // row is passed over.
  const SkillVoRow* row = gameconfig::skillVO[skill];
  fight.hp = fight.max_hp / 2;
  if (row && row->skill_model == 1)
    arena.cast(player, skill, row->distance ? arena.beast.info.monsterid : 0, row->distance ? kMonster : 0);
  note();
  // 60 rounds of 0.1 seconds. The foe uses 305 in every fourth round and 301 in the others, and
  // the beast strikes as well, so skills that answer a blow from a player or a monster get their
  // occasion.
  for (int i = 0; i < 60; ++i) {
    arena.cast(player, category * 100 + 1, arena.beast.info.monsterid, kMonster);
    arena.cast(foe, i % 4 ? 301 : 305, player.id(), kPlayer);
    hurtPlayer(*player.map, arena.beast, player);
    arena.server.poll(0.1);
    note();
  }
  foe.role().base.pk_points = 0;  // a murderer would be fair game
  countPlayerKill(player, foe);
  note();
  return log + std::to_string(cellsOf(bagOf(player)));
}

TEST_F(Powers, EverySkillDoesSomething) {
  std::set<int> skills = {8101, 8201, 8301};  // of the artifacts
  for (const auto& [table, column] : {std::pair("skill_show", 0), {"teji", 1}, {"equip_thunder_skill", 0}})
    for (const auto& row : textOf(table).rows) skills.insert(std::atoi(row[column].c_str()));
  for (const ItemVoRow& row : gameconfig::itemVO)
    if (row.jineng != "0" && row.level == 1) skills.insert(row.kind * 100 + 1);
  // Without this, empty tables would let the loop below pass with next to nothing checked.
  EXPECT_GT(skills.size(), 40u);
  for (const int skill : skills) {
    // 302 gives class 3, 8201 gives (8201 - 8001) / 100 = 2, and the rest are tried with class 1.
    const int category = skill < 400 ? skill / 100 : skill / 1000 == 8 ? (skill - 8001) / 100 : 1;
    EXPECT_NE(lifeWith(skill, category, true), lifeWith(skill, category, false))
        << skill << " " << gameconfig::skillVO[skill]->skill_desc;
  }
}

// --- Privileges ---

TEST_F(Powers, EveryPrivilegeOfAVipLevelIsWorthItsNumber) {
  constexpr int orb = 29600001;
  // The piece that yields the most silver, because any rounding of the payment weighs least there.
  const EquipRecycleRow& piece =
      *std::ranges::max_element(gameconfig::equipRecycle, {}, &EquipRecycleRow::silver);
  const auto yieldOfAbsence = [](Client& client, Player& player) {
    client.waiting.clear();
    EXPECT_EQ(runCommand(player.server, "absent 8", &player), "");
    return 1.0 * client.get<m_auto_hang_reward_info_toc>().exp;
  };
  Player& poor = newPlayer({.level = 80, .vip = 0});
  const double usual = yieldOfAbsence(*clients.back(), poor);

  using Measure = std::function<double(Client&, Player&)>;
  // Each name is the beginning of a line in the table's text, up to the first space, and must
  // match it exactly. The measure beside it has to come out in the unit of that line: a count, a
  // percentage or a factor.
  const std::pair<const char*, Measure> privileges[] = {
      {"每日摇钱",
       [](auto& client, auto&) {
         return client.template ask<m_caishen_info_toc>(m_caishen_info_tos{}).silver_max_times;
       }},
      {"回收金币增加",
       [&](auto& client, auto& player) {
         const double before = player.role().attr.silver_bind;
         client.template ask<m_equip_recycle_do_toc>(
             m_equip_recycle_do_tos{.is_force = true, .equipids = {bagOf(player).goods.back().id}});
         // If a piece of 1000 silver pays 1200, this gives 1200 / 1000 * 100 - 100 = 20. The piece
         // is the last item of the bag, since the loop below gives it just before measuring.
         return (player.role().attr.silver_bind - before) / piece.silver * 100 - 100;
       }},
      {"聚灵珠可1.5倍领取",
       [&](auto& client, auto& player) {
         giveItem(player, orb, 1);
         client.waiting.clear();
         EXPECT_EQ(runCommand(server, "fill-orb", &player), "");
         return client.template get<m_julingzhu_notice_toc>().remain_vip_fetch_num;
       }},
      {"离线挂机经验", [&](auto& client, auto& player) { return yieldOfAbsence(client, player) / usual; }},
      {"每日折扣商店每件可购买",
       [](auto& client, auto&) {
         return client.template ask<m_vip_shop_info_toc>(m_vip_shop_info_tos{}).sale_list.at(0).buy_times;
       }},
  };
  for (const int level : {1, 12}) {
    Player& player = newPlayer({.level = 80, .vip = level});
    std::string text(gameconfig::superVipVO[level]->tequan_s5);
    // Font tags become spaces and the breaks become newlines. So a name ends at the first space,
    // and atof finds the number after it and stops at whatever follows.
    text = std::regex_replace(text, std::regex("<font[^>]*>|</font>"), " ");
    std::istringstream lines(std::regex_replace(text, std::regex("<br/>"), "\n"));
    std::string line;
    std::getline(lines, line);  // the title
    while (std::getline(lines, line)) {
      const std::string name = line.substr(0, line.find(' '));
      const auto known =
          std::ranges::find(privileges, name, [](auto& one) { return std::string(one.first); });
      // A privilege without a measure ends the test, so a new one in the texts of these levels
      // can't go unnoticed.
      ASSERT_NE(known, std::end(privileges)) << line;
      if (name == "回收金币增加") giveItem(player, piece.typeID, 1);
      EXPECT_NEAR(known->second(*clients.back(), player), std::atof(line.c_str() + name.size()), 0.01)
          << line;
    }
  }
}

TEST_F(Powers, TheSupremeCardAddsAResetOfTheTower) {
  Player& player = newPlayer({.level = 80});
  Client& client = *clients.back();
  const auto resets = [&] {
    EXPECT_EQ(runCommand(server, "tower 1", &player), "");
    return client.get<m_sanjie_tower_info_toc>().reset_times;
  };
  EXPECT_EQ(resets(), 1);
  player.kept<m_tequan_vip_info_toc>().end_time = player.now() + kDay;
  client.pass(2);
  client.waiting.clear();
  EXPECT_EQ(resets(), 2);
  // With the card there are two resets to use up. The comma operator makes the reset happen first
  // and then reads the count that it has left.
  for (const int left : {1, 0})
    EXPECT_EQ((client.ask<m_sanjie_tower_reset_toc>(m_sanjie_tower_reset_tos{}),
               client.get<m_sanjie_tower_info_toc>().reset_times),
              left);
}

// --- Experience ---

TEST_F(Powers, ExperienceIsWhatTheTextsSay) {
  constexpr int doubled = 20300002;
  Player& player = newPlayer({.level = 60, .items = {{doubled, 2}}});
  Client& client = *clients.back();
  using Where = Learning::Where;
  EXPECT_EQ(withBonuses(player, 100, Where::outside), 100);
  const int potion = bagOf(player).goods.back().id;
  // The second potion adds its hour to the time, not to the rate: the end moves to two hours from
  // now, while 100 still becomes 200.
  for (const int hours : {1, 2}) {
    client.ask<m_item_use_toc>(m_item_use_tos{.itemid = potion, .usenum = 1});
    EXPECT_NEAR(player.role().fight.buffs.at(0).end_time - player.now(), hours * kHour, 2);
    EXPECT_EQ(withBonuses(player, 100, Where::outside), 200);
  }
  EXPECT_EQ(withBonuses(player, 100, Where::absent), 100);
  // The rate of the wing counts for the absent player alone: outside, 100 stays at the 200 of the
  // potion. That is why withoutWay excuses this column from the test of the attributes.
  ways.at("wingVO")(player, 11);
  EXPECT_EQ(withBonuses(player, 100, Where::outside), 200);
  EXPECT_NEAR(withBonuses(player, 100, Where::absent), 100 + gameconfig::wingRows[11]->exp_rate, 0.01);
}

TEST_F(Powers, InnerPowerBeyondABreakthroughIsKept) {
  constexpr int jades = 3, big = 29700006;
  Player& player = newPlayer({.level = 80, .gold = 10'000, .items = {{big, jades}}});
  Client& client = *clients.back();
  const p_hero_neigong& power = player.kept<m_neigong_list_toc>().all_list.at(0);
  sendTo(player, 300002, {42, 55});
  client.enter();
  jumpTo(player, {42, 55});
  for (int second = 0; second < 16 * jades; ++second) server.poll(1);  // one fills after the other
  int level = power.level;
  for (int claim = 0; claim < jades; ++claim) {
    client.ask<m_cross_bonfire_use_item_toc>(m_cross_bonfire_use_item_tos{2, 3});
    EXPECT_GE(power.exp, gameconfig::neigong[power.level]->next_exp) << "the rest waits for the breakthrough";
    // Presses on through the breakthrough at a level that ends in 0. Fifteen tries are the limit,
    // so one that never succeeds fails the check below instead of looping forever.
    for (int tier = 0; tier < 15 && power.level % 10 == 0 && !power.is_level_up; ++tier)
      client.ask<m_neigong_info_toc>(m_neigong_levelup_tos{.type = 1});
    EXPECT_GT(power.level, level);
    level = power.level;
  }
  // Adds what is left to what the levels below have cost. It must come to 3 * 18,000,000 =
  // 54,000,000, so nothing was cut off at a breakthrough. A double holds such whole numbers
  // exactly.
  double spent = power.exp;
  for (int below = 1; below < level; ++below) spent += gameconfig::neigong[below]->next_exp;
  EXPECT_EQ(spent, jades * 18'000'000);
}

TEST_F(Powers, ALevelGivenUpTakesNothingElse) {
  Player& player = newPlayer({.level = 90});
  // Adds one less than the next level needs, so that a cut or a reset of the experience on giving
  // up the level would show at once.
  give(player, {experience(player.role().attr.next_level_exp - 1)});
  const double exp = player.role().attr.exp;
  player.ask(m_grade_convert_tos{});
  EXPECT_EQ(player.level(), 89);
  EXPECT_EQ(player.role().attr.exp, exp);
  EXPECT_EQ(player.role().attr.history_max_level, 90);
}

}  // namespace
}  // namespace practice
