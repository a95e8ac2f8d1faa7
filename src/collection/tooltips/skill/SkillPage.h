/*
 * Declares the card page for skills, which hands its work to one component per block. The blocks
 * are held by Ref and forward-declared, so users of this header need none of their headers.
 */
#pragma once

#include "collection/tooltips/CardPage.h"

namespace UI2 {

class SkillTooltipBasicInfo;
class SkillTooltipDetailBasicInfo;
class SkillTooltipDetailInfo;
class SkillTooltipMajorInfoParam;
class Tip;
class TooltipVideo;

// What a tooltip tells of a skill, a summoner's own too.
class SkillPage final : public CardPage {
public:
    // Keeps the skill that Fill set and changes its level alone.
    void OnResetInfo(int level) override;

protected:
    bool HasRecord(int cardId) const override;
    void Fill(int cardId, int level, bool showsNextLevel) override;

private:
    DESCRIBED_FIELDS(SkillPage)

    Engine::Ref<SkillTooltipBasicInfo> _skillTooltipBasicInfo;
    // This one and _actionInfo are the blocks that depend on the level.
    Engine::Ref<SkillTooltipMajorInfoParam> _skillTooltipMajorInfoContainer;
    Engine::Ref<SkillTooltipDetailBasicInfo> _skillTooltipDetailBasicInfo;
    Engine::Ref<SkillTooltipDetailInfo> _actionInfo;
    Engine::Ref<TooltipVideo> _video;
    Engine::Ref<Tip> _videoTip; // may be absent
};

}
