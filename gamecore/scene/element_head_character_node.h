// The plate over a head: name and family in their colours, bars, titles and marks. Whoever owns it refreshes
// it from the record of the map.
#pragma once
#include <functional>

#include "gamecore/animation/animation_view.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/scene/hp_progress.h"
#include "gamecore/ui/label.h"

struct MonsterVoRow;

struct HeadPlateOptions {
  bool noHp = false, noName = false;
  float nameY = 7;
};

class ElementHeadCharacterNode : public Node {
 public:
  explicit ElementHeadCharacterNode(const HeadPlateOptions& options = {});

  Ref<Label> nameLabel, familyName;
  bool isMySelf = false, isMyHero = false;  // set by the owner

  // --- From the record of its owner ---
  void updatePlayerHeadCharacter(const p_map_role& record);
  void updateHeroHeadCharacter(const p_map_role& record);
  void updateMonsterHeadCharacter(const p_map_monster& record, const HpProgress::Options& bar = {});
  void updateNPCHeadCharacter(const Text& name) { nameLabel->setString(name); }

  void updatePlayerNameColor(const p_map_role& record);
  /// The mark of a privilege, a rank or a suit, left of the name.
  void updateHeadIcon(const p_map_role& record);

  void updateHpHandler(double hp, double maxHp, const HpProgress::Options& bar = HpProgress::usual);
  void showHideHpProgress(bool show);
  void updateNeigongHandler(double value, double max);

  // --- Marks of buffs and activities ---
  void createNightFightBuff(int buffId);
  void removeNightFightBuff(int buffId);
  void createZhanShenHeTiAni(std::string_view effect);
  void removeZhanShenHeTiAni();
  void addFamilyCollectEff();
  void removeFamilyCollectEff();
  void addYaBiaoEff();
  void removeYaBiaoEff();
  /// 1 to 3: the place in a battle. Any other: none.
  void updateRankIcon(int rank);
  /// A title over a monster, from the table of titles.
  void updateMonsterTitle(int titleId);

  // --- What the player wants to see ---
  void hideTitle(bool hide);
  /// The names and what adorns them. The bars and the marks of buffs and activities stay.
  void showNames(bool show);

  /// Has the last word about every player's plate, on maps where several servers meet.
  using ShowStrategy = std::function<void(ElementHeadCharacterNode&, const p_map_role&)>;
  static void setPlayerShowStrategyHandler(ShowStrategy strategy);

 private:
  void updatePlayerName(const p_map_role& record);
  void showTitle(int titleId);
  void showSeal(int sealId);
  void showFire(int xfire);
  void showSkillBook(std::int64_t endTime);
  void showMonsterTitle(std::string_view effect);
  void showLeftOfName(Ref<Sprite>& mark, const std::string& image);

  HeadPlateOptions options_;
  Ref<HpProgress> hpProgress_, neigongProgress_;

  Ref<AnimationView> title_, seal_, fire_, monsterTitle_;
  int titleId_ = 0, sealId_ = 0, fireId_ = 0;
  float titleHeight_ = 0;
  bool titleHidden_ = false;

  Ref<Sprite> headIcon_, rankIcon_;
  Ref<> nightFight_, familyGathering_, skillBook_;
  int nightFightBuff_ = 0;
  std::int64_t bookEnds_ = 0;
  Ref<AnimationView> fusion_, escort_;
};
