/*
 * Fills the options from the stored settings and writes the player's changes back. Created binds
 * the controls one after another; a control gets its value first and its handler afterwards, so
 * that opening the popup is not taken for a choice. Volumes, input type and switches are set at
 * once. Languages and graphics go through AskAndRestart, which stores the choice only after an OK
 * and then restarts the game, or else puts the control back.
 */
#include "lobby/shell/options/OptionPopup.h"

#include "engine/base/Contains.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/util/NumberObfuscator.h"
#include "lobby/shell/options/DescDropdown.h"
#include "lobby/shell/options/ToggleButtonUI.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "online/platform/NotificationManager.h"
#include "online/platform/Notifier.h"
#include "online/platform/web/Policies.h"
#include "online/platform/web/SupportPortal.h"
#include "online/player/MyInfo.h"
#include "online/player/UserConfig.h"
#include "online/service/models/AccountModels.h"
#include "services/BundleManager.h"
#include "services/Constants.h"
#include "services/IGameManager.h"
#include "services/bundle/BundleConstants.h"
#include "services/bundle/LocalBundleService.h"
#include "staticdata/locale/LocaleLoader.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/locale/Localizing.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::OptionPopup, (UI2::ClosablePopup),
                   (_BGMSlider, _BGMValue, _SfxSlider, _SfxValue, _language, _soundLanguage, _inputType,
                    _graphics, _pushButton, _nightPushButton, _matchPushButton, _startVoiceButton, _oidField,
                    _clientVersionText, _renameButton, _renameButtonOff),
                   (CopyId, Rename, PolicyView, TermsView, CustomerServiceView))

namespace UI2::Lobby {

using namespace Engine;
using ::Common::Locale::LocaleManager;
using ::Lobby::MyInfo;
using ::Lobby::UserConfig;
using ::Notification::Notifier;

namespace {

// By graphics level. The name completes a translation key, so level 2 gives
// "UI.SettingWindow.GFX.High".
constexpr std::array graphicNames{"Low", "Middle", "High"};

// Both the label and CopyId take the code from here, so the player copies just what is shown.
std::string DisplayCode() {
    return Foundation::NumberObfuscator::Obfuscate(MyInfo::Instance()->Pid);
}

// A float that was meant as 0.3 lies a little above it.
int Percent(float volume) {
    // Rounds up, less a small margin: 0.3f times 100 comes out a hair above 30, which a bare ceil
    // would turn into 31; with the margin it gives 30. A real 30.1 still becomes 31, and 0 stays
    // 0.
    return int(std::ceil(volume * 100 - 0.001f));
}

// Those that the content has.
std::vector<DeviceLanguage> VoiceLanguages() {
    // The candidates. As long as no content is installed, nothing is erased and both are offered.
    std::vector<DeviceLanguage> languages{DeviceLanguage::Korean, DeviceLanguage::English};
    if (auto* content = BundleManager::Installed())
        std::erase_if(languages, [&](DeviceLanguage language) { return !content->HasVoicesOf(language); });
    return languages;
}

// As the download chooses it.
DeviceLanguage VoiceLanguage() {
    // With no choice stored, the device's language is wanted. If it is not among the voices,
    // English takes its place.
    const auto wanted =
        SettingsStore::Shared().Get(::Bundle::BundleConstants::SoundLanguageStr, Device().Facts().Language);
    return Engine::Contains(VoiceLanguages(), wanted) ? wanted : DeviceLanguage::English;
}

}

const Events::EventHandlers& OptionPopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&OptionPopup::ShowRenameButton>(Events::EventAttributeType::OnChangeNickName),
    };
    return handlers;
}

ClosablePopup::Manners OptionPopup::GetManners() const {
    return {.CoveredScene = SceneName::Undefined};
}

void OptionPopup::Created() {
    WithEvents::Created();
    BindVolume(*_BGMSlider, _BGMValue, UserConfig::BgmVolume(), &UserConfig::SetBgmVolume);
    BindVolume(*_SfxSlider, _SfxValue, UserConfig::SfxVolume(), &UserConfig::SetSfxVolume);
    const LocaleManager& texts = LocaleManager::Instance();
    BindLanguage(_language,
                 {texts.SupportedLanguages(), texts.GetCurrentLocale(),
                  ::Common::Locale::LocaleLoader::LanguageKey, "UI.SettingWindow.DialogWindow.Locale"});
    BindLanguage(_soundLanguage,
                 {VoiceLanguages(), VoiceLanguage(), std::string(::Bundle::BundleConstants::SoundLanguageStr),
                  "UI.SettingWindow.DialogWindow.SoundLanguage"});
    BindInputType();
    BindGraphics();
    BindSwitches();
    ShowRenameButton();
    SetLabel(_oidField, DisplayCode());
    SetLabel(_clientVersionText, App::VersionLine());
}

void OptionPopup::Destroyed() {
    SettingsStore::Shared().Save(); // a crash later on takes nothing back
    WithEvents::Destroyed();
}

// The label is written here too, because SetValue runs before the handler is there to do it. The
// handler keeps its own copies of `label` and `set`, as it runs long after this call has returned.
void OptionPopup::BindVolume(Slider& slider, Ref<Text> label, float volume, void (*set)(float)) {
    slider.SetValue(volume);
    SetLabel(label, Percent(volume));
    slider.Changed.Add({this, [label, set](float value) {
                            SetLabel(label, Percent(value));
                            set(value);
                        }});
}

// A position in the list is a position in choice.Languages; names, opening value and stored
// language all rest on that. With Korean and English to choose from and English as the current
// one, the list opens at 1, and choosing 0 asks about Korean.
void OptionPopup::BindLanguage(Ref<DropDown> list, const LanguageChoice& choice) {
    std::vector<std::string> names;
    for (const DeviceLanguage language : choice.Languages)
        names.push_back(Translate("UI.SettingWindow.Locale." + EnumName(language)));
    list->SetOptions(std::move(names));
    list->SetValue(int(std::ranges::find(choice.Languages, choice.Current) - choice.Languages.begin()));
    // `current` is the position at opening and stays fixed, as another choice takes effect only by
    // a restart. The comparison also covers the way back: when a cancel sets the list to
    // `current`, that cannot lead to a second question.
    const auto ask = [this, list, choice, current = list->Value()](int chosen) {
        if (chosen != current)
            AskAndRestart(
                Translate(choice.QuestionKey, list->Options().at(chosen)),
                [=] { SettingsStore::Shared().Set(choice.SettingsKey, choice.Languages.at(chosen)); },
                {list.Get(), [=] { list->SetValue(current); }});
    };
    list->Changed.Add({this, ask});
}

void OptionPopup::BindInputType() {
    const std::string key = "UI.SettingWindow.InputType.";
    _inputType->SetOptions({Translate(key + "TypeA"), Translate(key + "TypeB")});
    _inputType->OnSetDesc({Translate(key + "TypeA.Desc"), Translate(key + "TypeB.Desc")});
    // The position in the list is the number of the InputType, here and in the handler below, so
    // the entries and their descriptions must keep the order of that enum.
    _inputType->SetValue(int(UserConfig::InputType()));
    _inputType->Changed.Add([](int chosen) { UserConfig::SetInputType(::Lobby::InputType(chosen)); });
}

void OptionPopup::BindGraphics() {
    // Two passes: all toggles have their state before the first handler listens.
    for (int level = 0; level < std::ssize(_graphics); ++level)
        _graphics[level]->SetOn(level == UserConfig::Graphic());
    for (int level = 0; level < std::ssize(_graphics); ++level)
        _graphics[level]->Changed.Add({this, [this, level](bool isOn) {
                                           // A toggle being turned off is no choice. The level in
                                           // force is passed over as well, which lets a cancel
                                           // turn its toggle on again without another question.
                                           if (isOn && level != UserConfig::Graphic())
                                               OnChangeGraphic(level);
                                       }});
}

// The level is not stored before the OK. Until then UserConfig::Graphic() still gives the old one,
// and the cancel reads it to find the toggle to turn back on.
void OptionPopup::OnChangeGraphic(int level) {
    const std::string name = Translate(std::string("UI.SettingWindow.GFX.") + graphicNames.at(level));
    AskAndRestart(Translate("UI.SettingWindow.DialogWindow.Graphic", name),
                  [level] { UserConfig::SetGraphic(level); },
                  {this, [this] { _graphics.at(UserConfig::Graphic())->SetOn(true); }});
}

void OptionPopup::AskAndRestart(const std::string& question, Engine::Action<> store,
                                Engine::Action<> cancel) {
    // The order counts: `store` before Save, and Save before Restart, or the restart could lose
    // the choice.
    const auto restart = [store] {
        store();
        SettingsStore::Shared().Save();
        App::IGameManager::Instance()->Restart();
    };
    const ::Common::Localizing& texts = ::Common::Localizing::Instance();
    const auto box = MessageBox::Instance();
    box->AddButton(texts.MessageBox_Cancel.GetValue(), cancel, UIButton::ColorType::Red);
    box->AddButton(texts.MessageBox_OK.GetValue(), restart, UIButton::ColorType::Blue);
    // Closing the box counts as a cancel. Without this the control would go on showing a choice
    // that was never made.
    box->OnCloseButtonClick.Add(cancel);
    box->Open("", question);
}

// Each switch is set and then joined to its setter, which gets the new state at a click. No
// question is asked and no restart is needed.
void OptionPopup::BindSwitches() {
    const auto bind = [](ToggleButtonUI& button, bool isOn, Engine::Action<bool> set) {
        button.SetOn(isOn);
        button.OnButtonClick.Add(std::move(set));
    };
    // Goes through OnSetPush and not straight to the manager, because the night switch has to
    // follow.
    bind(*_pushButton, ::Notification::Manager::IsUseNotification(), {this, &OptionPopup::OnSetPush});
    bind(*_nightPushButton, Notifier::IsUseNightNotification(),
         &::Notification::Manager::SetUseNightNotification);
    bind(*_matchPushButton, UserConfig::MatchSuccessVibrateOn(), &UserConfig::SetMatchSuccessVibrateOn);
    bind(*_startVoiceButton, UserConfig::EnableLobbyStartVoice(), &UserConfig::SetEnableLobbyStartVoice);
}

void OptionPopup::OnSetPush(bool isOn) {
    ::Notification::Manager::SetUseNotification(isOn);
    // Read only after the push setting has changed, so that the night switch shows what holds now.
    // SetOn does not raise OnButtonClick, so nothing is stored by this.
    _nightPushButton->SetOn(Notifier::IsUseNightNotification());
}

// Later names are changed in the profile, and cost jewels.
void OptionPopup::ShowRenameButton() {
    // A nickname that begins with "Summoner" counts as not chosen yet. Created asks this once, and
    // OnChangeNickName asks it again, so the two buttons change places after a renaming.
    const bool isUnnamed = MyInfo::Instance()->Playerinfo->Nickname.starts_with("Summoner");
    Show(_renameButton, isUnnamed);
    Show(_renameButtonOff, !isUnnamed);
}

// Only opens the box; a new name comes back through OnChangeNickName.
void OptionPopup::Rename() {
    RenameMessgeBox::Instance()->OnShow();
}

void OptionPopup::CopyId() {
    Device().SetClipboard(DisplayCode());
    SystemMessage::Show(Translate("UI.Lobby.Message.IDCopy.Complete"));
}

void OptionPopup::PolicyView() {
    ::Lobby::Policies::Open("PrivacyPolicy");
}

void OptionPopup::TermsView() {
    ::Lobby::Policies::Open("TermsOfService");
}

void OptionPopup::CustomerServiceView() {
    ::Lobby::SupportPortal::Open();
}

}
