#include "lobby/social/war/season/ClanWarMain.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "lobby/social/war/deck/ClanWarDeckPopController.h"
#include "lobby/social/war/season/ClanWarApply.h"
#include "lobby/social/war/season/ClanWarApplyComplete.h"
#include "lobby/social/war/season/ClanWarBattle.h"
#include "lobby/social/war/season/ClanWarLock.h"
#include "lobby/social/war/season/ClanWarReady.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DefaultResponseModel.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/popups/PlainMessage.h"

DESCRIBE_COMPONENT(Social::ClanWarMain, (Social::AbstractClanView), (), ())

namespace Social {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;
using Lobby::MyClanWarInfo;
using Lobby::MyInfo;
using Step = MyClanWarInfo::ClanWarStep;

namespace {

const char* StepScreen() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    const int neededElo = StaticInfoManager::Instance().GetClanWar()->RequireMemberEloPoint;
    if (!war.IsApply() && MyInfo::Instance()->BestElo() < neededElo)
        return "ui2/clan:ClanWarLock";
    switch (war.GetCurrentStep()) {
    case Step::ApplyComplete:
        return "ui2/clan:ClanWarApplyComplete";
    case Step::Preparation:
        return "ui2/clan:ClanWarReady";
    case Step::Incomplete:
        return "ui2/clan:ClanWarCancel";
    case Step::Combat:
        return "ui2/clan:ClanWarBattle";
    default:
        return "ui2/clan:ClanWarApply";
    }
}

}

const Events::EventHandlers& ClanWarMain::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarMain::OnStepChange>(Events::EventAttributeType::OnClanWarStepChange),
        Events::Handler<&ClanWarMain::OnJoinClanWar>(Events::EventAttributeType::OnJoinClanWar),
    };
    return handlers;
}

// What is changed in the deck of a past war would be undone without a word.
void ClanWarMain::OnStepChange() {
    if (!MyClanWarInfo::Instance().IsCanClanWar())
        ClanWarDeckPopController::Hide();
    LoadStepScreen();
}

void ClanWarMain::LoadStepScreen() {
    SceneObject::Destroy(content);
    content = UI2::CreateFromAsset(StepScreen(), &Owner());
    StartRoutine(AnnounceScreen());
}

Routine ClanWarMain::AnnounceScreen() {
    co_yield NextFrame();
    Events::Send(EventAttributeType::OnClanWarMainLoadComplete);
}

void ClanWarMain::OnJoinClanWar(const Events::LobbyErrorParam& result) {
    if (result.ErrorCode == Lobby::LobbyErrors::Success)
        return LoadStepScreen();
    UI2::OpenPlainMessage(EnumName(result.ErrorCode));
}

}
