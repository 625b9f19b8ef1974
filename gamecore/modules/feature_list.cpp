#include "gamecore/modules/feature_list.h"

#include <set>
#include <string_view>

#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/port_wiring.h"

namespace {

// A name without a feature yet is skipped. Names with a slash start a single controller after the whole list,
// in the order of `last`. Features that neither list names start after those.
constexpr std::string_view order[] = {
    "scene",
    "bag",
    "role/RoleController",
    "shop/ShopController",
    "mission",
    "crossExpedition",
    "systemGlobal/SystemController",
    "depot/DepotController",
    "findTreasure/FindTreasureController",
    "realm/RealmController",
    "boss/BossController",
    "warOfCity/WarOfCityController",
    "skill/SkillController",
    "kuafu/KuafuController",
    "collectInfo/CollectInfoController",
    "godStoneSys/GodStoneController",
    "chat",
    "social",
    "mainUI",
    "findTreasure",
    "realm",
    "openServerGift",
    "boss",
    "warOfCity",
    "recharge",
    "deal",
    "family",
    "skill",
    "vip",
    "map",
    "setting",
    "activity",
    "ranking",
    "onlineReward",
    "achievement",
    "rechargePacks",
    "exchangeShop",
    "actCode",
    "crossServer",
    "voice",
    "stall",
    "configEvent",
    "caishen",
    "contactGM",
    "transferStone",
    "npcTalk",
    "dungeon",
    "tdBossFB",
    "activityPlay",
    "levelReward",
    "bossFB",
    "openServerAct",
    "checkIn",
    "activityBox",
    "title",
    "miJingShiLian",
    "hallOfFame",
    "selectgit",
    "college",
    "shenqi",
    "timerBuy",
    "addGroupGifts",
    "systemGuide",
    "systemOpen",
    "chongZhiHuiKui",
    "suit",
    "xianshiqianggou",
    "zhuanzhi",
    "dailyConsume",
    "tianciskill",
    "familyMap",
    "carnival",
    "familyTeamFight",
    "activityShow",
    "sourceLoading",
    "regression",
    "compose",
    "healNpc",
    "neigong",
    "duanzao",
    "guangyi",
    "zhanshen/ZhanshenController",
    "yasong/YasongController",
    "npcOfEnterMap",
    "wakuang/WakuangController",
    "nightFight",
    "tyrant",
    "yuanBaoQingDian",
    "jiQingBiGuan",
    "strong",
    "shiWangDian",
    "commonTimingActivity",
    "shenwei",
    "shiMuMiShi",
    "kingcity",
    "jialan",
    "redLuckyMoney",
    "guanWei",
    "voiceCenter",
    "expLianZhi",
    "jieRiActivity",
    "sanjieTower/SanjieTowerController",
    "lianHun",
    "crossTreasure",
    "yuanYangFire",
    "yuanYangFish",
    "promotionActivities",
    "mount/MountController",
    "openCompetitive",
    "openServerAthletics",
    "xfire",
    "fashion/FashionController",
    "guajiSystem",
    "nearBody",
    "wangZheFight",
    "jingJi",
    "mine/MineController",
    "heJiTimingAct",
    "fuwen/FuwenController",
    "dailyFB",
    "teji/TejiController",
    "yueka",
    "hero",
    "bossNotice",
    "chuanshi/ChuanshiController",
    "tuJian",
    "shenzhuang/ShenzhuangController",
    "thunder/ThunderController",
    "familyShouHuShen",
    "gradeShop",
    "jueSeMuBiao",
    "otherRoleInfo",
    "scanQRCode",
    "share",
    "test",
    "example",
};

constexpr std::string_view last[] = {
    "systemGlobal/SystemController",
    "role/RoleController",
    "shop/ShopController",
    "depot/DepotController",
    "findTreasure/FindTreasureController",
    "realm/RealmController",
    "warOfCity/WarOfCityController",
    "skill/SkillController",
    "kuafu/KuafuController",
    "boss/BossController",
    "collectInfo/CollectInfoController",
    "godStoneSys/GodStoneController",
    "zhanshen/ZhanshenController",
    "yasong/YasongController",
    "wakuang/WakuangController",
    "sanjieTower/SanjieTowerController",
    "mount/MountController",
    "fashion/FashionController",
    "mine/MineController",
    "fuwen/FuwenController",
    "teji/TejiController",
    "chuanshi/ChuanshiController",
    "shenzhuang/ShenzhuangController",
    "thunder/ThunderController",
};

void startFeature(const FeatureEntry& entry) {
  static std::vector<std::unique_ptr<Feature>> started;
  featureStarting.emit(&entry);
  started.push_back(entry.make());
  Log::guard(entry.name, [] { started.back()->init(); });
  PortWiring::filledBy(entry.source.substr(entry.source.rfind('/') + 1));
}

void startFeatures(std::string_view name) {
  for (const FeatureEntry& entry : allFeatures())
    if (entry.name == name) startFeature(entry);
}

bool waitsForTheList(std::string_view name) { return name.find('/') != std::string_view::npos; }

bool isListed(std::string_view name) {
  return std::ranges::count(last, name) > 0 ||
         (!waitsForTheList(name) && std::ranges::count(order, name) > 0);
}

/// By their names, so that the order does not depend on the linker.
void startUnlisted() {
  std::set<std::string_view> names;
  for (const FeatureEntry& entry : allFeatures())
    if (!isListed(entry.name)) names.insert(entry.name);
  for (const std::string_view name : names) startFeatures(name);
}

}  // namespace

bool FeatureStart::step(std::size_t most) {
  if (next_ == 0) PortWiring::filledBy("the client's start");
  for (; most > 0 && next_ < std::size(order); --most, ++next_)
    if (!waitsForTheList(order[next_])) startFeatures(order[next_]);
  if (next_ < std::size(order)) return false;
  if (next_ == std::size(order)) {
    ++next_;
    for (const std::string_view name : last) startFeatures(name);
    startUnlisted();
    PortWiring::finish();
    featureStarting.emit(nullptr);
  }
  return true;
}

double FeatureStart::progress() const {
  return std::min(1.0, static_cast<double>(next_) / static_cast<double>(std::size(order)));
}
