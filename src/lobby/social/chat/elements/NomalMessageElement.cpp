/*
 * Fits the bubble and the row to a member's text and marks the sender's clan war honours. Fill
 * does all of it when the row gets its data. ShowHonours also runs alone on OnClanWarMemberRank,
 * so ranks that arrive late reach a filled row without its text being laid out again.
 */
#include "lobby/social/chat/elements/NomalMessageElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/social/ClanLocale.h"
#include "online/player/MyClanWarInfo.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Social::NomalMessageElement, (Social::AbstractChatElement),
                   (_message, _grade, _bubble, _collectAllStarObjs, _topRankIcon), ())

namespace Social {
namespace {

constexpr float narrowestText = 30;
constexpr float widestText = 490;
constexpr float heightAroundTheText = 80;
constexpr int honouredRanks = 3;

}

const Events::EventHandlers& NomalMessageElement::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&NomalMessageElement::ShowHonours>(Events::EventAttributeType::OnClanWarMemberRank),
    };
    return handlers;
}

void NomalMessageElement::Fill() {
    ShowHonours();
    _grade->SetText(ClanLocale::GetGradeLocale(Info().Grade));
    _message->SetText(Info().Message);
    // A text stretched inside the bubble has a negative size delta: -40 means margins of 40. They
    // are added after the clamp, so a text that prefers 100.2 gives 101 + 1 = 102 and a bubble of
    // 142.
    const float margins = -_message->Owner().Transform.SizeDelta().x;
    _bubble->Transform.SetWidth(
        std::clamp(std::ceil(_message->PreferredWidth()) + 1, narrowestText, widestText) + margins);
    // Comes after the width, on which the height of wrapped text depends.
    Owner().Transform.SetHeight(_message->PreferredHeight() + heightAroundTheText);
}

void NomalMessageElement::ShowHonours() {
    const auto& war = Lobby::MyClanWarInfo::Instance();
    const bool isRunning = war.IsSeasonRunning();
    const auto& stars = isRunning ? war.MembersCollectAllStars : war.PrevSeasonMembersCollectAllStars;
    const auto& order = isRunning ? war.MembersPublicCdpRank : war.PrevSeasonMembersPublicCdpRank;
    const int64_t sender = Info().SenderId;
    for (const auto& mark : _collectAllStarObjs)
        mark->SetShown(stars.contains(sender) && stars.at(sender));
    // A sender who is not in the order gets the order's size as rank. The min below keeps that
    // from counting: with two ranked members the rank is 2, and 2 < min(3, 2) fails.
    const auto rank = std::ranges::find(order, sender) - order.begin();
    const bool isHonoured = rank < std::min<int64_t>(honouredRanks, std::ssize(order));
    UI2::Show(_topRankIcon, isHonoured);
    if (isHonoured)
        _topRankIcon->SetIndex(int(rank));
}

}
