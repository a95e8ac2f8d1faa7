/*
 * Fills a mail row according to the concrete type of the body it is handed: a letter, a shop
 * payback or one of two account migrations. A letter and a payback go on to the reward display
 * and, when the reward is not available yet, to a countdown shown over it; the migrations bring
 * only a title and a text. A letter also leaves its link in _linkedUrl, which OpenLink reads when
 * it is called later.
 */
#include "lobby/mail/rows/CsElement.h"

#include "collection/rewards/RewardList.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/WebAddress.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RawPicture.h"
#include "lobby/mail/rows/MigrationTexts.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/WWWTexture.h"

DESCRIBE_COMPONENT(Mailbox::CsElement, (Mailbox::RewardMailElement), (_image, _blockReward),
                   (OpenLink, TellWhenDue))

namespace Mailbox {

using namespace Lobby;
using UI2::Translate;

namespace {

constexpr float pictureWidth = 658;

// An empty key gives an empty text without a locale lookup, so a letter field without a key simply
// comes out blank.
std::string TextOf(const std::string& key) {
    return key.empty() ? "" : Common::LocaleType(key).GetValue();
}

}

// The casts are tried in order and the first match wins; a body of another type changes nothing
// here.
void CsElement::ShowBody(const IMailData& body) {
    if (const auto* letter = dynamic_cast<const CSDataModel*>(&body)) {
        ShowLetter(letter->Body);
        ShowRewardWhenDue(letter->Reward.get());
    } else if (const auto* payback = dynamic_cast<const CashShopPaybackModel*>(&body)) {
        ShowPayback(payback->ProductId);
        ShowRewardWhenDue(payback->Reward.get());
    } else if (const auto* first = dynamic_cast<const MigrateV1_Model*>(&body)) {
        SetTitle(Translate("UI.Lobby.MessageBox.UserCare.Title"));
        SetBody(MigrationTexts::Compose(*first));
    } else if (const auto* second = dynamic_cast<const MigrateV2_Model*>(&body)) {
        SetTitle(Translate("UI.Lobby.MessageBox.2.15.0.UserCare.Title"));
        SetBody(MigrationTexts::Compose(*second));
    }
}

void CsElement::ShowLetter(const DefaultBody& letter) {
    SetTitle(TextOf(letter.Title));
    SetBody(TextOf(letter.Message));
    _linkedUrl = TextOf(letter.LinkedUrlKey);
    StartRoutine(UI2::WWWTexture::GetTexture(Engine::CleanWebAddress(TextOf(letter.ImageUrlKey)), _image,
                                             &Owner(), pictureWidth));
}

void CsElement::ShowPayback(int productId) {
    const auto& products = Common::StaticInfo::StaticInfoManager::Instance().ShopProductInfos();
    SetTitle(Translate("UI.Mailbox.Payback"));
    // The table is indexed only after Exist has confirmed the id. A product that the table lacks
    // gets a general text instead of the one that names it.
    SetBody(products.Exist(productId)
                ? Translate("UI.Mailbox.Payback.Desc", products[productId]->Name.GetValue())
                : Translate("Mail.Payback.Message"));
}

void CsElement::ShowRewardWhenDue(const MailReward* reward) {
    ShowReward(reward);
    // Both times are in UTC, and a reward whose time is exactly now counts as due and starts no
    // countdown.
    if (reward == nullptr || reward->AvailableTime <= Engine::Clock::UtcNow())
        return;
    UI2::Show(_blockReward, true);
    _blockReward->Ended.Add({this, [this] { UI2::Show(_blockReward, false); }});
    // The end time is copied into the lambda, so the text does not depend on the reward still
    // being alive when the countdown asks for it. The span passed in is ignored, as the text is
    // worked out from the end.
    _blockReward->Start(reward->AvailableTime, [end = reward->AvailableTime](Engine::TimeSpan) {
        return UI2::UIStaticInfo::GetRemainTime(end);
    });
}

void CsElement::AddCube(UI2::RewardList& list, const MailReward::Cube& cube) {
    // A cube needs both numbers to get a cell: grade 3 with level 0 adds nothing.
    if (cube.cubeGrade != 0 && cube.cubeLevel != 0)
        list.OnSetCubeData({.Grade = Common::Types::ConsumeGrade(cube.cubeGrade),
                            .Level = cube.cubeLevel,
                            .Type = Common::Types::CubeType::Random});
}

void CsElement::OpenLink() {
    // A letter without a link leaves the url empty, and then a press does nothing.
    if (!_linkedUrl.empty())
        Engine::Device().OpenInBrowser(_linkedUrl);
}

void CsElement::TellWhenDue() {
    UI2::SystemMessage::Show(Translate("UI.Mailbox.NotYet.Tap"));
}

}
