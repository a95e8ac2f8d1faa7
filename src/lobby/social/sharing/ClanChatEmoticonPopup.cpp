/*
 * Shows the emoticon categories, locks those the player has not earned, and sends the emoticon
 * that is clicked. Show asks for the clan war ranking behind a busy panel. Its arrival, its
 * failure or a request that returns false leads to Build, and _isWaiting lets just the first of
 * these through. Build fills the row of categories and opens one, whose emoticons ChangeCategory
 * lists.
 */
#include "lobby/social/sharing/ClanChatEmoticonPopup.h"

#include "engine/base/StableSort.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/sharing/ChatEmoticons.h"
#include "lobby/social/sharing/ClanChatEmoticonElement.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "staticdata/records/lobby/EmoticonInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/TipMessage.h"

DESCRIBE_COMPONENT(Social::ClanChatEmoticonPopup, (Social::AbstractPopup),
                   (_elementTemplate, _categoryTemplate, _lockTipMessage), ())

namespace Social {

using Engine::SettingsStore;
using Events::EventAttributeType;

namespace {

// The stored value is a position in the category table, so reordering that table changes what it
// points to.
constexpr const char* categoryKey = "ClanChatEmoticonCategoryIndex";
constexpr int topRanks = 3;

const auto& Categories() {
    return Common::StaticInfo::StaticInfoManager::Instance().EmoticonInfo()->EmoticonCategoryInfos;
}

}

const Events::EventHandlers& ClanChatEmoticonPopup::GetEventHandlers() const {
    // A failed ranking goes straight to Build: the picker still opens, with the two flags as they
    // stand.
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanChatEmoticonPopup::OnClanWarMemberRank>(EventAttributeType::OnClanWarMemberRank),
        Events::Handler<&ClanChatEmoticonPopup::Build>(EventAttributeType::OnClanWarMemberRankFailed),
    };
    return handlers;
}

void ClanChatEmoticonPopup::Show() {
    // Set before the request, because Build does nothing without it, and it may be called just
    // below.
    _isWaiting = true;
    _busy.Show();
    if (!ClanHandler::Instance()->War().ClanWarMemberRank(
            !Lobby::MyClanWarInfo::Instance().IsSeasonRunning()))
        Build();
}

void ClanChatEmoticonPopup::OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking) {
    if (!_isWaiting)
        return;
    // A copy, since the event's own list is const and the sort reorders it.
    auto rows = ranking.Rank;
    Engine::StableSort(rows, std::greater(), &Lobby::ClanWarMemberRankModel::PublicCDP);
    const auto own =
        std::ranges::find(rows, Lobby::MyInfo::Instance()->Pid, &Lobby::ClanWarMemberRankModel::OidAccount);
    if (own != rows.end()) {
        // Sorted from the most points down, positions 0 to 2 are the top ranks. A player in third
        // place with 0 points doesn't count, which matters when hardly anybody has scored.
        _cdpPointTopRank = own - rows.begin() < topRanks && (*own)->PublicCDP > 0;
        _collectAllStars = (*own)->HasAllStars();
    }
    Build();
}

void ClanChatEmoticonPopup::Build() {
    if (!std::exchange(_isWaiting, false))
        return;
    _busy.Hide();
    int index = 0;
    _elementCategorys.Fill(_categoryTemplate, Categories(),
                           [&](ClanChatEmoticonElement& cell, const auto& category) {
                               // The action copies index before SetLocked moves it on, so each
                               // cell keeps its own position. Swapping the two calls would make
                               // every click open the next category.
                               cell.Set(ChatEmoticons::Find(category.CategoryIcon),
                                        {this, [this, index] { OnClickCategory(index); }});
                               // NOLINTNEXTLINE(clang-analyzer-core.CallAndMessage): `this` is never null
                               cell.SetLocked(IsLocked(index++));
                           });
    const int last = SettingsStore::Shared().Get(categoryKey, 0);
    // The stored position may be out of date: 4 with only three categories, or one that has since
    // been locked, opens the first instead. This fallback isn't stored, so the player's choice
    // returns once it is open again.
    if (!Categories().empty())
        ChangeCategory(last >= 0 && last < std::ssize(Categories()) && !IsLocked(last) ? last : 0);
}

bool ClanChatEmoticonPopup::IsLocked(int category) const {
    const std::string& condition = Categories().at(size_t(category)).ActivateCondition;
    // A condition that is not among these three keeps its category locked.
    return !(condition == "Always" || (condition == "CollectAllStars" && _collectAllStars) ||
             (condition == "CdpPointTopRank" && _cdpPointTopRank));
}

void ClanChatEmoticonPopup::OnClickCategory(int index) {
    if (IsLocked(index))
        return _lockTipMessage->OnShow(UI2::Translate(Categories().at(size_t(index)).LockMessageLocale));
    // Stored only after the lock was passed, so a refused click leaves the last choice alone.
    SettingsStore::Shared().Set(categoryKey, index);
    ChangeCategory(index);
}

void ClanChatEmoticonPopup::ChangeCategory(int index) {
    for (int each = 0; const auto& category : _elementCategorys)
        category->SetChosen(each++ == index);
    _elements.Clear();
    // Names without a sprite in the atlas get no cell. The action holds its own copy of the name.
    for (const std::string& name : Categories().at(size_t(index)).Emoticons)
        if (const auto sprite = ChatEmoticons::Find(name))
            _elements.Add(_elementTemplate)->Set(sprite, {this, [this, name] { Send(name); }});
}

void ClanChatEmoticonPopup::Send(const std::string& name) {
    // While the chat isn't ready the picker stays open, so the player can try again.
    if (!IsChatReady())
        return;
    ParleyChatManager::SendEmoticon(name);
    Close();
}

}
