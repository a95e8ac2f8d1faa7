#pragma once

#include "engine/base/Signal.h"
#include "engine/ui/Control.h"

#include <string>
#include <vector>

namespace Engine {

class Text;
class Toggle;

// One choice out of a list that opens over everything else: below it or, where the screen ends, above.
//
// The list is a hidden child with a ScrollArea and a ToggleGroup that allows none; the item is a hidden
// Toggle in its content, and is copied for each option, whose words go into its first Text.
class DropDown : public Control, public IClickHandler, public IKeyHandler {
public:
    // At every real change, also one made by code.
    Signal<int> Changed;

    const std::vector<std::string>& Options() const { return _options; }
    // The choice stays, as far as there still is such an option; nobody is told.
    void SetOptions(std::vector<std::string> options);
    int Value() const { return _value; }
    void SetValue(int index); // brought among the options

    bool IsOpen() const { return bool(_blocker); }
    void Open();
    void Close();

    void PointerClicked(const PointerEvent& pointer) override;
    void KeyPressed(const Platform::InputEvent& event) override;

protected:
    void Created() override { ShowValue(); }
    void Hidden() override;

    // For lists whose items show more than their option.
    virtual void ItemBuilt(SceneObject& item, int index) {}

private:
    DESCRIBED_FIELDS(DropDown)

    int Allowed(int index) const;
    void ShowValue();
    void BlockTouches();
    void AddItem(int index);
    void ItemClicked();
    void FitList();
    void PlaceList();

    std::vector<std::string> _options;
    int _value = 0;
    Ref<Text> _caption;
    Ref<SceneObject> _list;
    Ref<Toggle> _item;
    float _tallestList = 420;

    Ref<SceneObject> _blocker; // takes the touches beside the open list
    std::vector<Ref<SceneObject>> _items;
};

}
