/*
 * Starts the features in a fixed order, a few names per call of step(), which the caller repeats
 * until it returns true. Each name leads to the entries registered under it, and each entry is
 * announced, made, stored and then initialised. Once the main list is through, the same call
 * starts the second list and the unlisted features, finishes the port wiring and emits the closing
 * null.
 */
#include "gamecore/modules/feature_list.h"

#include <set>
#include <string_view>

#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/port_wiring.h"

namespace {

// Of two features that hear the same event, the one that starts first hears it first: the bag before the
// missions that count its items, chat and teams before the main screen that shows them.
constexpr std::string_view order[] = {
    "scene",
    "bag",
    "mission",
    "crossExpedition",
    "chat",
    "social",
    "mainUI",
    "openServerGift",
    "boss",
    "warOfCity",
    "recharge",
    "deal",
    "family",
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
    "npcOfEnterMap",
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
    "lianHun",
    "crossTreasure",
    "yuanYangFire",
    "yuanYangFish",
    "promotionActivities",
    "openCompetitive",
    "openServerAthletics",
    "xfire",
    "guajiSystem",
    "nearBody",
    "wangZheFight",
    "jingJi",
    "heJiTimingAct",
    "dailyFB",
    "yueka",
    "hero",
    "bossNotice",
    "tuJian",
    "familyShouHuShen",
    "gradeShop",
    "jueSeMuBiao",
    "otherRoleInfo",
    "scanQRCode",
    "share",
    "test",
    "example",
};

// These need what the others have set up. Features that neither list names start after them.
constexpr std::string_view last[] = {
    "systemGlobal/SystemController",
    "role/RoleController",
    "shop/ShopController",
    "depot/DepotController",
    "findTreasure/FindTreasureController",
    "realm/RealmController",
    "warOfCity/WarOfCityController",
    "skill/SkillController",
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

// The signal goes out before the feature is made, so that whatever its constructor does already
// falls under its name. The static list owns the features for the rest of the run; nothing removes
// them.
void startFeature(const FeatureEntry& entry) {
  static std::vector<std::unique_ptr<Feature>> started;
  featureStarting.emit(&entry);
  started.push_back(entry.make());
  Log::guard(entry.name, [] { started.back()->init(); });
  // Passes the bare file name: "a/b/c.cpp" gives "c.cpp". Without a slash rfind() returns npos,
  // which plus one is 0, so the whole string is passed.
  PortWiring::filledBy(entry.source.substr(entry.source.rfind('/') + 1));
}

// Several entries may share a name and all of them start. A name without an entry is passed over
// silently, so a misspelt one in the lists shows only by its feature starting late, among the
// unlisted.
void startFeatures(std::string_view name) {
  for (const FeatureEntry& entry : allFeatures())
    if (entry.name == name) startFeature(entry);
}

bool isListed(std::string_view name) {
  return std::ranges::count(order, name) > 0 || std::ranges::count(last, name) > 0;
}

/// By their names, so that the order does not depend on the linker.
void startUnlisted() {
  // The set also drops repeated names. startFeatures() starts every entry of a name, so a name met
  // twice would start its features twice.
  std::set<std::string_view> names;
  for (const FeatureEntry& entry : allFeatures())
    if (!isListed(entry.name)) names.insert(entry.name);
  for (const std::string_view name : names) startFeatures(name);
}

}  // namespace

bool FeatureStart::step(std::size_t most) {
  if (next_ == 0) PortWiring::filledBy("the client's start");
  // Counts names, not features: step(10) on a fresh object handles the first ten names, however
  // many entries each has.
  for (; most > 0 && next_ < std::size(order); --most, ++next_) startFeatures(order[next_]);
  if (next_ < std::size(order)) return false;
  if (next_ == std::size(order)) {
    // Moves past the end before the rest starts. A further call then finds next_ beyond the list
    // and returns true without starting anything twice.
    ++next_;
    // From here on `most` no longer applies; everything left starts within this one call.
    for (const std::string_view name : last) startFeatures(name);
    startUnlisted();
    PortWiring::finish();
    featureStarting.emit(nullptr);
  }
  return true;
}

// After the last step next_ is one more than the number of names, so the quotient would exceed 1
// without the cap.
double FeatureStart::progress() const {
  return std::min(1.0, static_cast<double>(next_) / static_cast<double>(std::size(order)));
}
