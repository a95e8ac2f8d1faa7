/*
 * Starts the lobby music and lays the selected deck out on the tiles. OnInit() reads the deck and
 * the card levels once, so later changes to the deck do not reach the tiles by themselves.
 */
#include "lobby/screens/DeckShowcase.h"

#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"
#include "lobby/screens/CardTile.h"
#include "online/player/DeckModel.h"
#include "online/service/models/DeckModels.h"
#include "presentation/sound/BgmManager.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::Lobby::DeckShowcase, (), (_slots), ())

namespace UI2::Lobby {

void DeckShowcase::OnInit() {
    if (const auto sounds = Common::StaticInfo::StaticInfoManager::Instance().SoundInfo())
        Presentation::BgmManager::Instance()->Play(sounds->Bgm->LobbyBgmPath);

    const Deck::DeckModel& model = Deck::DeckModel::Instance();
    const auto deck = model.GetDeck(model.SelectDeckNo);
    // The first tile belongs to StartSlot, the second to the slot after it, and so on.
    int slot = ::Lobby::Deck::StartSlot;
    for (const auto& tile : _slots) {
        // A missing deck hides all the tiles, an unfilled slot only its own.
        if (deck == nullptr || !deck->SlotData.contains(slot)) {
            tile->Owner().SetShown(false);
        } else {
            const int card = deck->SlotData.at(slot);
            const auto entry = model.GetElementModel(card);
            // Level 0 stands for a card without an entry; its tile is shown, but with an empty
            // note.
            const int level = entry != nullptr ? entry->Level : 0;
            tile->SetCard(card);
            tile->SetNote(
                level > 0 ? Foundation::FormatText(Common::LocaleType("UI.Lobby.CardLevel").GetValue(), level)
                          : "");
        }
        // Counts on for hidden tiles too, so a gap in the deck does not shift the cards behind it.
        ++slot;
    }
}

}
