#pragma once

#include "lobby/shop/products/CardProducts.h"

namespace Common::StaticData {
struct ExtraOrbInfo;
}

namespace Engine {
class ClipPlayer;
class FadeGroup;
class RawPicture;
}

// The kinds of card that show, one after another, the cards that their cube might bring.
namespace UI2::Lobby::Shop::View::ShopProduct {

// A cube with a stated chance of featured cards on top.
class ShopProductGachaCard final : public AbstractShopProduct {
public:
    bool Init(std::shared_ptr<ShopListItem> entry, const ShopHistoryItem* history) override;

private:
    DESCRIBED_FIELDS(ShopProductGachaCard)

    void InitProductReward() override;
    void addItemOnBuyMessageBox(BuyMessageBox& box) override;

    // Logs the record that is missing on the way to them.
    std::shared_ptr<::Common::StaticData::ExtraOrbInfo> Chances() const;
    Engine::Routine Preview();
    void ShowChance(int cardId, int count, double probability);

    Engine::Ref<Engine::Text> _cardName;
    Engine::Ref<Engine::Text> _cardCount;
    Engine::Ref<Engine::Text> _percent;
    Engine::Ref<Engine::RawPicture> _monster;
    Engine::Ref<Engine::Picture> _skillIcon;
    Engine::Ref<Engine::ClipPlayer> _portraitAni;
    std::vector<Engine::Ref<Engine::ClipPlayer>> _titleAnis;
};

// A newcomer's package, with a slideshow of the epic cards within their reach.
class ShopProductStarterPackage final : public ShopProductCardGrade {
    DESCRIBED_FIELDS(ShopProductStarterPackage)

    void InitProductReward() override;

    Engine::Routine Slideshow(Engine::Ref<Engine::FadeGroup> frame);

    std::vector<Engine::Ref<Engine::FadeGroup>> _imageElement; // each with the children Skill and Monster

    std::vector<int> _epic;
    size_t _currentCardIndex = 0; // of all frames together
};

}
