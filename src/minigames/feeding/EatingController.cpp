/*
 * Leads notifications to catches and hints. An insect announced by the generator is observed and
 * listed; a tap on it, or on the miss zone, puts it or nothing into the EatingContext and starts
 * PREEXTEND_STATE. While the context's IsEating is set, further taps are dropped. The list of
 * insects also serves the inactivity timer, which picks a target for the hint from it.
 */
#include "minigames/feeding/EatingController.h"

#include <algorithm>

#include "engine/base/Random.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Patterns::Observer::ISubject;
using Utilities::Timer;

void EatingController::Fields(FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("m_InactivityHint", m_InactivityHint);
    f("m_EatingContext", m_EatingContext);
    f("m_FoodGenerator", m_FoodGenerator);
    f("m_InactivityInterval", m_InactivityInterval);
    f("m_TappableMissZone", m_TappableMissZone);
}

// Sets up the controller's own animal only. ShowThoughtBubble goes through the context's Animal,
// so EatingContext::Init has to run as well before a goal insect is added.
void EatingController::Init(FeedingAnimal& animal, const SceneObject& animalAnchor, FeedingTray& tray) {
    m_TappableMissZone->SetEnabled(true);
    m_TappableMissZone->RegisterObserver(*this);
    m_Animal = animal;
    const Transform& place = animalAnchor.GetTransform();
    animal.GetObject().SetParent(&GetObject());
    animal.GetTransform().SetPosition(place.GetPosition());
    animal.GetTransform().SetLocalRotation(place.GetLocalRotation());
    m_FeedingTray = tray;
    animal.DrawTongue(EatingContext::LINE_RENDERER_Z);
    m_InactivityTimer = std::make_shared<Timer>(m_InactivityInterval);
    m_InactivityTimer->OnDone.AddOnce(this, &EatingController::ShowInactivityHint);
}

void EatingController::OnFrame() {
    // The local copy keeps the timer alive until Update returns, even if something called from
    // there runs StopInactivityTimer and drops the member.
    if (auto timer = m_InactivityTimer) timer->Update();
}

void EatingController::OnNotify(ISubject& subject, const Value& args) {
    if (auto* food = dynamic_cast<Food*>(&subject)) {
        if (food->IsDown(subject, args)) OnFoodTapped(*food);
    } else if (dynamic_cast<FoodGenerator*>(&subject)) {
        if (const auto* added = args.As<Ref<Food>>()) AddFood(**added);
    } else if (m_TappableMissZone && m_TappableMissZone->IsFired(subject, args)) {
        OnMissTapped();
    }
}

// Taps. Fingers that come down together ask for one catch.

void EatingController::OnFoodTapped(Food& food) {
    // EatingPreExtendState sets this flag, and EatingSwallowState clears it when its clip is over.
    if (m_EatingContext->IsEating) return;
    food.StopMovement();
    food.UnregisterObserver(*this);
    Catch(&food);
    // Once off the list, the caught insect can't be chosen as a target for the hint.
    std::erase(m_ActiveFoodItems, &food);
}

void EatingController::OnMissTapped() {
    if (!m_EatingContext->IsEating) Catch(nullptr);
}

void EatingController::Catch(Food* food) {
    if (m_InactivityHint) {
        m_InactivityHint->StopHint();
        m_InactivityHint->FadeOut();
    }
    // Must be set before the state, because the steps read it: null sends the tongue to the
    // missed-tap place and selects the miss sound.
    m_EatingContext->Food = food;
    m_EatingContext->SetCurrentState(eEatingStateId::PREEXTEND_STATE);
    NotifyObservers(FOOD_TAPPED);
}

// New insects.

void EatingController::AddFood(Food& food) {
    food.RegisterObserver(*this);
    if (std::ranges::count(m_ActiveFoodItems, &food) == 0) m_ActiveFoodItems.emplace_back(food);
    // Other colours can be tapped and hinted at too, but bring no wish, icon or notification.
    if (!m_FoodGenerator->IsGoalColor(food)) return;
    ShowThoughtBubble(food);
    m_FeedingTray->ShowNextIcon();
    NotifyObservers(GOAL_FOOD_ADDED);
}

void EatingController::ShowThoughtBubble(const Food& food) {
    ThoughtBubble* bubble = m_EatingContext->Animal->GetThoughtBubble();
    if (!bubble) return;
    // The bubble gets a copy of its own, so the real insect keeps moving and can still be tapped.
    Food& wish = Instantiate(food);
    wish.StopMovement();
    wish.GetObject().SetActive(true);
    wish.SetColorRamp(food.GetCurrentColorRamp());
    // The wished insect must not catch taps that are meant for insects behind it.
    wish.SetEnabled(false);
    bubble->Show(wish.GetObject());
}

// Help.

void EatingController::StartInactivityTimer() {
    if (m_InactivityTimer) m_InactivityTimer->Start(m_InactivityInterval);
}

void EatingController::StopInactivityTimer() {
    // Nothing here sets this to true again, and without a timer StartInactivityTimer does nothing.
    m_EnableHint = false;
    m_InactivityTimer = nullptr;
}

void EatingController::HideHint() {
    if (m_InactivityHint) m_InactivityHint->HideHint();
}

void EatingController::ShowInactivityHint() {
    // Clears out insects that are gone, inactive or disabled, so that the search below can
    // dereference each entry.
    std::erase_if(m_ActiveFoodItems, [](const auto& food) {
        return !food || !food->GetObject().IsActiveInScene() || !food->IsEnabled();
    });
    if (!m_EnableHint || !m_InactivityHint || m_ActiveFoodItems.empty()) return;
    // Nobody is led past the one that the animal wishes for.
    auto food = std::ranges::find_if(
        m_ActiveFoodItems, [this](const auto& each) { return m_FoodGenerator->IsGoalColor(*each); });
    // With no goal insect about, a random one will do; the list was found not to be empty above.
    if (food == m_ActiveFoodItems.end())
        food =
            m_ActiveFoodItems.begin() + static_cast<std::ptrdiff_t>(Random::Index(m_ActiveFoodItems.size()));
    m_InactivityHint->ShowHint(m_Animal->GetObject(), (*food)->GetObject());
    StartInactivityTimer();
}

}  // namespace Vexly::Gameplay
