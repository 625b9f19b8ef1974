// The plate over a head: name and family in their colours, bars, titles and marks. Whoever owns it refreshes
// it from the record of the map.
#pragma once
#include "gamecore/animation/animation_view.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/progress.h"

class HpProgress : public Node {
 public:
  struct Options {
    std::string hpbg = "#common/hpBg.png", hpgreen = "#common/hpImg.png";
    float scale = 1;
  };
  explicit HpProgress(const Options& options);

  /// A great loss runs down, everything else jumps.
  void updateHp(double value, double max);

 private:
  Ref<ui::ProgressBar> progress_;
  double curHp_ = 0, maxHp_ = 1;
};

struct HeadPlateOptions {
  bool noHp = false, noName = false;
  float nameY = 7;
};

class ElementHeadCharacterNode : public Node {
 public:
  explicit ElementHeadCharacterNode(const HeadPlateOptions& options = {});

  Ref<Label> nameLabel, familyName;
  bool isMySelf = false, isMyHero = false;  // set by the owner

  void updatePlayerHeadCharacter(const p_map_role& record);
  void updateHeroHeadCharacter(const p_map_role& record);
  void updateMonsterHeadCharacter(const p_map_monster& record);
  void updateNPCHeadCharacter(const Text& name) { nameLabel->setString(name.string()); }

  void updateHpHandler(double hp, double maxHp);
  void updateNeigongHandler(double value, double max);

  // Marks of buffs and activities.
  void createNightFightBuff(int buffId);
  void removeNightFightBuff(int buffId);
  void createZhanShenHeTiAni(std::string_view effect);
  void removeZhanSHenHeTiAni();
  void addFamilyColectEff();
  void removeFamilyColectEff();
  void addYaBiaoEff();
  void removeYaBiaoEff();

 private:
  HeadPlateOptions options_;
  Ref<HpProgress> hpProgress_, neigongProgress_;
  Ref<> nightFight_, familyGathering_;
  int nightFightBuff_ = 0;
  Ref<AnimationView> fusion_, escort_;
};
