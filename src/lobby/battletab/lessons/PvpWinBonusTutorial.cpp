/*
 * Whether the player's pieces are enough for one cube decides between pointing the hand and
 * completing the lesson, and for the quest whether to point at all.
 */
#include "lobby/battletab/lessons/PvpWinBonusTutorial.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/MyInfo.h"

namespace UI2::Lobby::Battle {

constexpr float beforeTheQuestHand = 1.8f;

static bool HasPiecesForACube() {
    return ::Lobby::MyInfo::Instance()->CubePiece() >= ::Lobby::CubeSlotRules::PiecesOfACube();
}

void PvpWinBonusTutorial::OnShowFightButtonHand() {
    if (!HasPiecesForACube())
        return PointAt(&Owner());
    // Taken before Complete, so that the last step needs nothing from this object, should
    // completing have removed it.
    const Engine::Ref<Engine::Component> self = this;
    Complete();
    Engine::SceneObject::Destroy(self);
}

bool PvpWinBonusTutorial::OnShowQuestHand() {
    if (HasPiecesForACube())
        Engine::Tween::Later(beforeTheQuestHand, {this, [this] { PointAt(&Owner()); }});
    return IsShowQuestWinReward;
}

void PvpWinBonusTutorial::OnShowStageHand(Engine::Ref<Engine::SceneObject> row) {
    if (row)
        AddHand(row);
}

}
