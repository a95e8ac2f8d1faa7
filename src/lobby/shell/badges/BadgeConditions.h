#pragma once

#include <string>

namespace Lobby {
struct ExpeditionContext;
struct ShopListResponseModel;
}

// Whether something waits for the player behind a button. The BadgeManager lights its dots by these.
namespace UI2::Lobby::BadgeConditions {

// A cube can be opened, crafted or started.
bool IsCubeWaiting();
bool IsExpeditionSlotFree(const ::Lobby::ExpeditionContext& expeditions);
// Of the deck in use, with gold that is still on its way.
bool HasUpgradableCard(int extraGold);

// Once a day.
bool ShouldAdvertisePvp();
bool AreStagesWaiting();
// After a rise into a region whose story has not begun, its dots come back at once.
void OnCheckStoryModeTierOpen();

// The special and premium offers that can be bought: "12|40|".
std::string BuyableOffers(const ::Lobby::ShopListResponseModel* shop);
bool HasUnseenOffer(const std::string& offers, const std::string& seenOffers);

}
