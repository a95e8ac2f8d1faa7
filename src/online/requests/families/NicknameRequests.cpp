/*
 * Checks a wanted name, asks the service to change it, and on success puts it into the player's
 * local data. ChangeNickname does not call the check, so the caller has to do that first. Whether
 * the change is free is decided when the request leaves and kept in _isFirstChange until the
 * reply.
 */
#include "online/requests/families/NicknameRequests.h"

#include "engine/base/WrittenText.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/util/WordChecker.h"
#include "online/platform/Linker.h"
#include "online/requests/Belongings.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/MyClan.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/PlainMessage.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Common::LocaleType;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;
using ColorType = UI2::UIButton::ColorType;

namespace {

void InviteToLink() {
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(
        LocaleType("UI.AccountLinkGuideWindow.Button").GetValue(),
        [] { Social::Linker::Instance()->Authenticate(true, false); }, ColorType::Blue);
    box->Open(LocaleType("UI.AccountLinkGuideWindow.Title").GetValue(),
              LocaleType("UI.AccountLinkGuideWindow.Desc").GetValue());
}

void PayForTheChange() {
    const auto& prices = StaticInfoManager::Instance().GameLogicInfo()->Numerics;
    // A cost of 50 adds -50 to the jewels.
    Belongings::AddJewels(-prices->ChangeNicknameJewelCost);
}

void Rename(MyInfo& me, const std::string& name) {
    // The clan's member list and MyMemberInfo may hold different objects, and either may be null,
    // so both are written.
    for (const auto& member : {Social::MyClan::FindMember(me.Pid), me.MyMemberInfo})
        if (member != nullptr)
            member->Nickname = name;
    if (me.Playerinfo != nullptr)
        me.Playerinfo->Nickname = name;
}

}

const HttpMessageHandlers& NicknameRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&NicknameRequests::OnChangeNickname>(Path::ChangeNick),
    };
    return handlers;
}

bool NicknameRequests::OnCheckChangeNickName(const std::string& nickName) const {
    // Blank names are sorted out first to get their own message. At most one message opens per
    // call.
    if (Engine::WrittenText::IsBlank(nickName))
        UI2::OpenPlainMessage(LocaleType("UI.MessageBox.Input.NickName.Error.Empty").GetValue());
    else if (Handler.wordChecker->CheckWord(nickName) != Foundation::WordChecker::CheckResult::Success)
        UI2::OpenPlainMessage(LocaleType("UI.NickNameSetting.Error.WrongNickName").GetValue());
    else
        return true;
    return false;
}

void NicknameRequests::ChangeNickname(const std::string& prevNick, const std::string& nick) {
    if (Send(Path::ChangeNick, Gate::Wait, MessageData::Data("Nick", nick)))
        _isFirstChange = prevNick.contains("Summoner");
}

void NicknameRequests::OnChangeNickname(const std::shared_ptr<ChangeNicknameModel>& reply) {
    // Whether the reply has a name goes into the error too. The result is written back, because
    // the event below hands this same reply on.
    reply->ErrorCode = ErrorOf(*reply, !reply->Nick.empty());
    if (LogResult(*reply)) {
        if (!Social::Linker::IsLinked())
            InviteToLink();
        if (!_isFirstChange)
            PayForTheChange();
        // Renamed before SendUpdateInfo, so that the new name is in place when the others are
        // told.
        Rename(Me(), reply->Nick);
        Social::ParleyChatManager::SendUpdateInfo(); // the clan's lists and chats show it too
    }
    // Goes out after a failure as well, so whoever waits for the change gets an end to it.
    Events::Send(EventAttributeType::OnChangeNickName, Events::OnChangeNickNameParam(reply));
}

}
