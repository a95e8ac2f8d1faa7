#pragma once

#include "ui/CreateFromAsset.h"
#include "ui/popups/ClosablePopup.h"

namespace UI2 {

// A popup that is open at most once. Reading its Instance opens it, from the template that it names:
//
//     class ShopPopup final : public SinglePopup<ShopPopup> {
//     public:
//         static constexpr auto AssetPath = "ui2/shop:ShopPopup";
//
//     DESCRIBE_COMPONENT(UI2::ShopPopup, (UI2::ClosablePopup), ...)
template <class T, std::derived_from<PopupController> Base = ClosablePopup>
class SinglePopup : public Base {
public:
    static Engine::Ref<T> Instance() {
        if (!_instance)
            _instance = CreateFromAsset<T>(T::AssetPath);
        return _instance;
    }
    static bool IsOpen() { return static_cast<bool>(_instance); }

protected:
    void Created() override {
        _instance = static_cast<T*>(this);
        Base::Created();
    }

private:
    static inline Engine::Ref<T> _instance;
};

}
