#pragma once

#include "lobby/battletab/single/SingleContent.h"
#include "online/player/BadgeRules.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Picture;
class Text;
}
namespace UI2 {
class RewardList;
}

namespace UI2::Lobby::Battle {

class StoryModeElement;

// The story's stages. A region opens with the player's best tier, and in it one stage opens the next. The
// first page is the tutorial, which can be skipped.
class StoryModeList final : public SingleContent {
public:
    void OnInit() override;
    // At the first stage that is not cleared.
    void OnShow() override;
    std::string BadgeTimeKey() const override { return ::Lobby::BadgeRules::StorySeen; }

    // The pages count through all regions.
    void OnSetList(int pageIndex);

private:
    DESCRIBED_FIELDS(StoryModeList)

    struct Page : Common::StaticData::StoryModeInfo::PageInfo {
        int Region = 0;
        bool IsCleared() const;
    };

    bool IsLocked(int pageIndex) const;
    void ShowRows(const Page& page, bool isLocked);
    void ShowReward(const Page& page);
    void AskWhetherToSkip();
    void OnAllSkip();

    Engine::Ref<StoryModeElement> _element;
    Engine::Ref<Engine::SceneObject> _skipButton;
    Engine::Ref<Engine::Picture> _mapImage;
    Engine::Ref<Engine::Text> _title;
    Engine::Ref<RewardList> _rewardList;

    TemplateRows<StoryModeElement> _elements;
    std::vector<Page> _pageInfos;
};

}
