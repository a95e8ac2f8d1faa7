#pragma once

#include "online/service/models/QuestModels.h"
#include "ui/popups/ClosablePopup.h"

#include <functional>
#include <vector>

namespace UI2 {

class RewardList;

// Congratulates the player on what an expedition, a quest, a product or a mail has brought.
//
//     ExpeditionRewardPopup::Instance()->OnShow(result.Rewards, result.Pellixes, false);
class ExpeditionRewardPopup final : public ClosablePopup {
public:
    using CardList = std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>;

    // A new one with every call.
    static Engine::Ref<ExpeditionRewardPopup> Instance();
    // For what a reply has brought: once the player can see it.
    static void Open(std::function<void(ExpeditionRewardPopup&)> fill);

    // A second reward is the bonus, which gets a popup of its own when this one closes. `pellixs` are the
    // cards of both.
    void OnShow(const std::vector<::Lobby::QuestReward>& rewards, const CardList& pellixs, bool isBonus);
    void OnShowPellixs(const CardList& pellixs);
    // A card that is new to the player is announced first.
    void Close() override;
    void ClosePopup();

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(ExpeditionRewardPopup)

    void Celebrate(bool isBonus);
    void AddCards(const CardList& shown, CardList counted);

    Engine::Ref<RewardList> _elementGrid;
    Engine::Ref<Engine::SceneObject> _bonus;

    std::vector<::Lobby::QuestReward> _rewards;
    CardList _pellixs;
    bool _isBonus = false;
};

}
