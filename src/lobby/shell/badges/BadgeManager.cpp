/*
 * Turns lobby events into lit or cleared badges. A handler asks BadgeConditions whether something
 * waits and passes the answer to Light, which finds the badge on the board; the board then decides
 * whether it is visible. That is why code that reacts to what the player has noticed asks IsSeen
 * and not whether a badge is lit. Created must have run before the handlers, as they use the board
 * without a check.
 */
#include "lobby/shell/badges/BadgeManager.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "lobby/deck/lessons/DeckTutorialMessage.h"
#include "lobby/shell/badges/BadgeConditions.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/QuestModels.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"

DESCRIBE_COMPONENT(UI2::Lobby::BadgeManager, (), (), ())

namespace UI2::Lobby {

using namespace BadgeConditions;
using Engine::SettingsStore;
using Events::EventAttributeType;
using ::Lobby::MyInfo;

namespace {

// Keeps the offers last counted as seen, in the format of BuyableOffers.
constexpr auto seenOffersKey = "ShopCashInfoIdList";
// Compared with the current Elo, not the best one.
constexpr int leastEloForOffers = 220;
// From this orb level on the deck still gets its dot, but no message explains it.
constexpr int firstTierWithoutAdvice = 4;

}

const Events::EventHandlers& BadgeManager::GetEventHandlers() const {
    using Events::Handler;
    static const Events::EventHandlers handlers = {
        Handler<&BadgeManager::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&BadgeManager::OnActiveTutorial>(EventAttributeType::OnActiveTutorial),
        Handler<&BadgeManager::OnCompleteTutorial>(EventAttributeType::OnCompleteTutorial),
        Handler<&BadgeManager::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Handler<&BadgeManager::SetCraftBadge>(EventAttributeType::OnMakeCubeSlot),
        Handler<&BadgeManager::SetCraftBadge>(EventAttributeType::OnActiveCubeSlot),
        Handler<&BadgeManager::SetCraftBadge>(EventAttributeType::OnOpenCubeSlot),
        Handler<&BadgeManager::OnGetNewCard>(EventAttributeType::OnGetNewCard),
        Handler<&BadgeManager::OnOpenCube>(EventAttributeType::OnOpenCube),
        Handler<&BadgeManager::OnRefreshDeckView>(EventAttributeType::OnRefreshDeckView),
        Handler<&BadgeManager::OnRefreshExpedition>(EventAttributeType::OnRefreshExpedition),
        Handler<&BadgeManager::OnStartExpedition>(EventAttributeType::OnStartExpedition),
        Handler<&BadgeManager::OnCheckExpeditionResult>(EventAttributeType::OnCheckExpeditionResult),
        Handler<&BadgeManager::OnShopInfo>(EventAttributeType::OnShopInfo),
    };
    return handlers;
}

void BadgeManager::Created() {
    Events::EventComponent::Created();
    _board = std::make_unique<BadgeBoard>();
    IBadgeManager::Current = _board.get();
}

void BadgeManager::Destroyed() {
    Events::EventComponent::Destroyed();
    _board = nullptr;
}

void BadgeManager::Light(BadgeType type, bool isLit) {
    if (const auto badge = _board->Find(type))
        badge->OnActive(isLit);
}

bool BadgeManager::IsSeen(BadgeType type) const {
    const auto badge = _board->Find(type);
    // Reads the alpha, because a lit badge can be held back by the board.
    return badge && badge->CanvasGroup()->Alpha() > 0;
}

void BadgeManager::OnInitPlayerInfo() {
    // Has to come first: until the board is open, lighting a badge does not make it visible.
    _board->Open();
    SetCraftBadge();
    const int bestElo = MyInfo::Instance()->BestElo();
    if (bestElo > BadgeBoard::SHOW_PVP_BADGE_ELO && bestElo < BadgeBoard::HIDE_PVP_BADGE_ELO)
        Light(BadgeType::PvpModeButton, ShouldAdvertisePvp());
    // Must run before AreStagesWaiting, which reads the marks that this may remove.
    OnCheckStoryModeTierOpen();
    Light(BadgeType::SingleModeButton, AreStagesWaiting());
}

void BadgeManager::SetCraftBadge() {
    Light(BadgeType::CraftButton, IsCubeWaiting());
}

void BadgeManager::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    const SceneName tab = change.SceneName;
    // A tab's own dot is hidden while the player is on that tab.
    Show(_board->Find(BadgeType::ExpeditionButton), tab != SceneName::Expedition);
    Show(_board->Find(BadgeType::Battle), tab != SceneName::Battle);
    if (tab == SceneName::Deck)
        OnEnterDeck();
    // While a lesson points at something the dots are hidden, so a visit to the shop does not
    // count the offers as seen. The deck above is handled even then.
    if (_board->IsShowHand())
        return;
    if (tab == SceneName::Shop && IsSeen(BadgeType::ShopButton)) {
        SettingsStore::Shared().Set(seenOffersKey, _shopCashInfoIdList);
        Light(BadgeType::ShopButton, false);
    }
}

// Only lights the deck's dot and leaves it alone when nothing is upgradable, since a new card may
// have lit it. The flag for the message, however, is set anew each time, also back to false.
void BadgeManager::OnCheckUpgradable(int extraGold) {
    const bool isUpgradable = HasUpgradableCard(extraGold);
    _isUpgradeCard = isUpgradable && MyInfo::Instance()->MysticOrbLevel() < firstTierWithoutAdvice;
    if (isUpgradable)
        Light(BadgeType::DeckButton, true);
}

void BadgeManager::OnEnterDeck() {
    // The exchange uses up the flag even if the dot is not visible, so one finding gives at most
    // one message. IsSeen has to be asked before the dot is cleared below.
    if (std::exchange(_isUpgradeCard, false) && IsSeen(BadgeType::DeckButton))
        CreateFromAsset<DeckTutorialMessage>("ui2/tutorial:DeckTutorialMessage")
            ->OnShowMessage(Translate("UI.Deck.UpgradeMessage"));
    ::Lobby::LobbyModel::Instance().TakeNewCard.clear();
    Light(BadgeType::DeckButton, false);
}

void BadgeManager::OnRefreshExpedition(const Events::OnRefreshExpeditionParam& news) {
    OnShowExpeditonBadge(news.Context.get());
}

void BadgeManager::OnStartExpedition(const Events::OnStartExpeditionParam& news) {
    OnShowExpeditonBadge(news.Context.get());
}

void BadgeManager::OnCheckExpeditionResult(const Events::OnCheckExpeditionResultParam& news) {
    // The upgrade check does not depend on the result's model, so it also runs when that is null.
    OnCheckUpgradable(0);
    if (news.Model != nullptr)
        OnShowExpeditonBadge(news.Model->Context.get());
}

void BadgeManager::OnShowExpeditonBadge(const ::Lobby::ExpeditionContext* expeditions) {
    if (expeditions != nullptr)
        Light(BadgeType::ExpeditionButton, IsExpeditionSlotFree(*expeditions));
}

void BadgeManager::OnShopInfo(const Events::OnShopInfoParam& shop) {
    SettingsStore& settings = SettingsStore::Shared();
    // Stored before the early return, so that a later visit to the shop saves the latest list.
    _shopCashInfoIdList = BuyableOffers(shop.Result.get());
    // With "12|" stored and "12|40|" buyable, 40 is unseen and the dot lights from Elo 220 on. It
    // stays unseen until the player opens the shop with the dot visible. Without news the dot is
    // left as it is.
    if (!HasUnseenOffer(_shopCashInfoIdList, settings.Get(seenOffersKey, "")))
        return;
    // With no list stored yet, this one becomes the first. The dot can still light this time, but
    // the same list will not light it again.
    if (!settings.Contains(seenOffersKey))
        settings.Set(seenOffersKey, _shopCashInfoIdList);
    if (MyInfo::Instance()->Elo() >= leastEloForOffers)
        Light(BadgeType::ShopButton, true);
}

}
