#pragma once

#include "core/utilities/Timer.h"
#include "engine/physics/Collider.h"
#include "minigames/camouflage/MagnifyingGlass.h"
#include "minigames/common/TouchableObject.h"

namespace Vexly::Gameplay {

/// Something to find, by a tap.
class SearchCountItem : public TouchableObject {
public:
    /// What observers are told about a find that was no tap.
    static constexpr const char* ITEM_FOUND = "ItemFound";

    void Fields(Engine::FieldVisitor& f) override;

    /// What it is; only items of the animal that is searched stay in play.
    const std::string& GetItemID() const { return ItemID; }
    bool IsFound() const { return m_IsFound; }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent&) override {}
    void OnTouchEnded(const TouchEvent&) override {}

protected:
    virtual void OnItemFound();

private:
    std::string ItemID;
    bool m_IsFound = false;
};

/// Found by holding the magnifying glass on it for a while.
class CustomSearchCountItem : public SearchCountItem, public Patterns::Observer::IObserver {
public:
    void OnCreated() override;
    void OnFrame() override { m_TouchTimer.Update(); }
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    MagnifyingGlass* GetMagnifyingGlass() const { return m_MagnifyingGlass.Get(); }
    void SetMagnifyingGlass(MagnifyingGlass& glass);
    void SetIsActive(bool isActive) override;
    bool IsInMagnifyingGlass() const;

protected:
    virtual void OnItemFoundWithMagnifyingGlass() { OnItemFound(); }
    virtual void OnMagnifyingGlassTouchMoved();
    virtual void OnMagnifyingGlassTouchEnded() { m_TouchTimer.Stop(); }

private:
    Engine::Ref<MagnifyingGlass> m_MagnifyingGlass;
    Utilities::Timer m_TouchTimer;
    Engine::Ref<Engine::Collider> m_Collider;
};

}  // namespace Vexly::Gameplay
