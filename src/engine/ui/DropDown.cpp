/*
 * Lets one option be chosen from a list built afresh at each opening. Open puts a blocker behind
 * the list, copies an item for each option, then fits and places the list. A click on an item or
 * the blocker, Escape, new options and hiding all end in Close, which destroys blocker and items.
 * The blocker also marks the list as open.
 */
#include "engine/ui/DropDown.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

#include <algorithm>
#include <utility>

DESCRIBE_COMPONENT(Engine::DropDown, (Engine::Control),
                   (_options, _value, _caption, _list, _item, _tallestList, Changed), (SetValue, Open, Close),
                   PlainNames(), Element("Changed", "change"))

namespace Engine {
namespace {

constexpr int listOrder = 15000; // over popups that float on top, under the panel that saves energy
constexpr float largerThanAnyScreen = 20000;
constexpr float gap = 6; // between the box and its list

}

// With three options, 7 becomes 2 and -1 becomes 0. With none the result is still 0, so callers
// must check for emptiness before they use it as an index.
int DropDown::Allowed(int index) const {
    return std::max(0, std::min(index, static_cast<int>(_options.size()) - 1));
}

void DropDown::SetOptions(std::vector<std::string> options) {
    // The items on show stand for the old options, so they go first.
    Close();
    _options = std::move(options);
    ShowValue();
}

void DropDown::SetValue(int index) {
    // Compared only after ShowValue has brought the value into range: with three options and 2
    // chosen, 9 ends as 2 again and nobody is told.
    const int before = std::exchange(_value, index);
    ShowValue();
    if (_value != before)
        Changed(_value);
}

void DropDown::ShowValue() {
    _value = Allowed(_value);
    if (_caption)
        _caption->SetText(_options.empty() ? "" : _options[static_cast<size_t>(_value)]);
}

void DropDown::Open() {
    // An empty list must stop here, since FitList reads the item of the present choice.
    if (IsOpen() || !CanBeUsed() || _options.empty())
        return;
    BlockTouches();
    _list->SetShown(true);
    Canvas::AddLayer(*_list, listOrder);
    for (int index = 0; index < std::ssize(_options); ++index)
        AddItem(index);
    // Fitting needs all items in place, and placing needs the final height.
    FitList();
    PlaceList();
}

void DropDown::BlockTouches() {
    _blocker = SceneObject::Create("Blocker", &Owner());
    _blocker->Transform.SetSize(glm::vec2(largerThanAnyScreen));
    _blocker->Add<Button>()->Clicked.Add({this, &DropDown::Close});
    // One below the list, so that it covers what lies under both but not the items.
    Canvas::AddLayer(*_blocker, listOrder - 1);
}

void DropDown::AddItem(int index) {
    const Ref<SceneObject> item = _items.emplace_back(Clone(&_item->Owner(), _item->Owner().Parent()));
    item->SetName("Item" + std::to_string(index));
    item->SetShown(true);
    if (const Ref<Text> label = item->GetFromChildren<Text>())
        label->SetText(_options[static_cast<size_t>(index)]);
    const Ref<Toggle> toggle = item->Get<Toggle>();
    // Set before the handler is added, so that marking the present choice does not count as a
    // click and close the list being built.
    toggle->SetOn(index == _value);
    toggle->Changed.Add({this, &DropDown::ItemClicked});
    ItemBuilt(*item, index);
}

// When the present choice is clicked again, none is on.
void DropDown::ItemClicked() {
    const auto chosen =
        std::ranges::find_if(_items, [](Ref<SceneObject> item) { return item->Get<Toggle>()->IsOn(); });
    // Items stand in the order of the options, so the position is the option's index. It is taken
    // before Close empties _items.
    const int index = chosen != _items.end() ? static_cast<int>(chosen - _items.begin()) : _value;
    Close();
    SetValue(index);
}

// No taller than its items need, and with the present choice in view.
void DropDown::FitList() {
    const Ref<ScrollArea> area = _list->GetFromChildren<ScrollArea>();
    Layout::Now(_list);
    // What the list needs around its viewport. With a list of 300 and a viewport of 280 that is
    // 20; content of 600 then asks for 620 and is held to 420 by the default limit.
    const float frame = _list->Transform.Size().y - area->Viewport()->Transform.Size().y;
    const float height = std::min(area->Content()->Transform.Size().y + frame, _tallestList);
    _list->Transform.SetHeight(height);
    const float choice = -_items[static_cast<size_t>(_value)]->Transform.AnchoredPosition().y;
    // Puts the choice at half the viewport's height: 500 down in a viewport of 400 gives an offset
    // of 300.
    area->SetOffset({0, choice - (height - frame) / 2});
}

void DropDown::PlaceList() {
    Transform& place = _list->Transform;
    // Edge 0 hangs the list's top 6 units below the box; edge 1 stands its bottom 6 units above
    // it.
    const auto hangFrom = [&](float edge) {
        place.SetAnchors({place.AnchorMinimum().x, edge}, {place.AnchorMaximum().x, edge});
        place.SetPivot({place.Pivot().x, 1 - edge});
        place.SetAnchoredPosition({place.AnchoredPosition().x, edge == 0 ? -gap : gap});
    };
    hangFrom(0);
    // Can be asked only once the list hangs below, since it measures the corner where it then
    // lies.
    if (Canvas::Of(*_list)->ToScreen(place.ToWorld({place.Corner(), 0})).y < Screen::SafeAreaInsets().Bottom)
        hangFrom(1);
}

void DropDown::Close() {
    if (!IsOpen())
        return;
    SceneObject::Destroy(_blocker);
    for (const Ref<SceneObject>& item : std::exchange(_items, {}))
        SceneObject::Destroy(item);
    _list->SetShown(false);
}

void DropDown::Hidden() {
    Control::Hidden();
    Close();
}

void DropDown::PointerClicked(const PointerEvent&) {
    Open();
}

void DropDown::KeyPressed(const Platform::InputEvent& event) {
    if (!IsOpen() || event.KeyCode != Input::Key::Escape)
        return;
    Input::TakeBack();
    Close();
}

}
