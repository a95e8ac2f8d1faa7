/*
 * Fills the popup for a finished match and later sets its star animation going. OnSetData takes
 * the lit stars from the enemy's gauge, then writes the outcome, Elo, gold and cube pieces. When
 * the opening animation is over, OnFinishAnimation moves the gauge onto the popup and calls
 * AnimateStars, which subclasses override using WonStars. OnSetData has to come first: without a
 * gauge there are no stars and no animation.
 */
#include "battle/hud/results/MatchResultPopup.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/panels/SummonerGauge.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/rewards/ResultRewardElement.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "ui/tips/InfoMessage.h"
#include "ui/widgets/IndexedComponent.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::MatchResultPopup, (UI2::PopupController),
                   (_resultMessage, _resultTitle, _winReward, _outcomeColours, _okButton, _elo, _gold,
                    _cubePiece),
                   (OnFinishAnimation))

namespace Hud {

using namespace Engine;
using namespace Events;
using Battle::Tables;
using Common::StaticData::SoundInfo;
using Foundation::FormatText;
using Lobby::MyInfo;

namespace {

// Why a win has brought no gold; empty when no limit is the reason.
std::string GoldLimitNote() {
    // The possession limit is checked first, so it is the reason given when both limits apply.
    if (Viewer::HasMaxGold())
        return Translate("UI.Ingame.Result.Tooltip.GoldPossessionLimit",
                         Tables().GameLogicInfo()->Limits->MaxGold);
    const MyInfo& me = *MyInfo::Instance();
    if (!me.DailyRewardInfo || !me.Playerinfo || me.DailyRewardInfo->IsResetDaily(me.Playerinfo->Timezone))
        return "";
    const auto limits = Tables().DailyRewardLimitInfos()[Tables().GetTier(me.Elo())];
    // Reaching the limit is enough: with a limit of 500, a count of 500 yields the note and 499
    // does not.
    if (!limits || me.DailyRewardInfo->numWinGold < limits->MatchWinGold)
        return "";
    return Translate("UI.Ingame.Result.Tooltip.GoldDailyRewardLimit", limits->MatchWinGold);
}

}

void MatchResultPopup::Created() {
    PopupController::Created();
    _okButton->Clicked.Add({this, &MatchResultPopup::OnOkButtonClick});
}

void MatchResultPopup::OnSetData(const OnArenaResultUIParam& result, Ref<SceneObject> enemyGauge) {
    _enemyGauge = enemyGauge;
    // Only lit stars are taken, in the gauge's order; the subclasses animate and count from this
    // list.
    if (enemyGauge)
        std::ranges::copy_if(enemyGauge->Get<SummonerGauge>()->Stars(), std::back_inserter(_wonStars),
                             &Star::IsLit);

    ShowOutcome(result.IsWin);
    if (_elo)
        SetLabel(_elo->TextField, result.EloDelta);
    ShowGold(result);
    CountCubePieces(result.CubePieceCount);
    // A full store keeps the line visible even at a count of 0, so that the limit note can be
    // seen.
    Show(_cubePiece, result.IsCubePieceFull || result.CubePieceCount > 0);
    Show(_cubePiece->Limit, result.IsCubePieceFull);
}

void MatchResultPopup::ShowOutcome(bool isWin) {
    PlaySound(isWin ? &SoundInfo::WinPopupSfxPath : &SoundInfo::LosePopupSfxPath);
    // Only a loss swaps the picture; a win keeps the one the layout already has.
    if (!isWin)
        _resultMessage->SetSprite(LoadAllSprite::Instance().GetUIAtlas("InGameAtlas_text_lose"));
    SetLabel(_resultTitle, Translate(isWin ? "UI.InGame.Result.Win" : "UI.InGame.Result.Lose"));
    _outcomeColours->SetIndex(isWin ? 0 : 1);
    for (const Ref<SceneObject>& cheer : _winReward)
        cheer->SetShown(isWin);
}

void MatchResultPopup::ShowGold(const OnArenaResultUIParam& result) {
    // The reason is looked up only for a win that paid 0. A loss hides the line altogether, and so
    // does a win of 0 with no limit behind it.
    const std::string limit = result.IsWin && result.Gold == 0 ? GoldLimitNote() : "";
    SetLabel(_gold->TextField, result.Gold);
    Show(_gold, result.IsWin && (result.Gold != 0 || !limit.empty()));
    Show(_gold->Limit, !limit.empty());
    _gold->Limit->OnSetMessage(limit);
}

UI2::ResultRewardElement& MatchResultPopup::CubePieceLine() const {
    return *_cubePiece;
}

void MatchResultPopup::CountCubePieces(int count) const {
    SetLabel(_cubePiece->TextField, FormatText("×{0}", count));
}

void MatchResultPopup::OnFinishAnimation() {
    if (!_enemyGauge)
        return;
    _enemyGauge->SetParent(&Owner());
    // Its panel keeps to the middle of a screen that grows wider.
    Transform& place = _enemyGauge->Transform;
    // Changing the anchors can shift the object, so its world position is read before and written
    // back after.
    const glm::vec3 position = place.WorldPosition();
    place.SetAnchors({0.5f, 1}, {0.5f, 1});
    place.SetWorldPosition(position);
    AnimateStars();
}

void MatchResultPopup::OnOkButtonClick() {
    PlaySound(&SoundInfo::CommonButtonSfxPath);
    Send(EventAttributeType::RequestReturnTOLobby);
}

}
