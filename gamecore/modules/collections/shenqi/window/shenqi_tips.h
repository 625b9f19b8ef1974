// The popups of artifacts, and their button on the main screen.
#pragma once
#include "gamecore/config/tables/shenqi_debris.h"
#include "gamecore/modules/collections/shenqi/window/shown_artifact.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"

/// What all activated artifacts of a generation give together.
void showShenQiAllAttrTip(Node& owner, int generation);

/// What a fragment gives, and its activation. `place` counts the fragments of its artifact from 1.
void showSuiPianTip(Node& owner, const ShenqiDebrisRow& fragment, int shenqiId, int place);
Own<Node> newSuiPianIcon(int shenqiId, int place);
/// The newcomer guide asks for this fragment.
bool isGuidedFragment(int debrisId);

/// Celebrates an activation. When it goes, it leads to what the artifact has opened, or uses its reward.
void showShenQiTip(const ShownArtifact& artifact);

/// The artifact that the player works on, and how that stands.
MainScreen::ArtifactIcon getShenQiNoticeIcon();
