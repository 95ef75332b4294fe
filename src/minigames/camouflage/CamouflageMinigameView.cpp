/*
 * Runs the search for hidden animals, from the choice of how many take part to the closing of the
 * game. A find reaches OnItemFound, which passes it to the tray; the tray's notice comes back
 * through OnNotify, and once none is outstanding and enough are found, the game ends. Hints run
 * beside this on timers that touching the glass restarts. The items have to be chosen before the
 * tray is set up, because m_ItemQuantity decides its slots.
 */
#include "minigames/camouflage/CamouflageMinigameView.h"

#include <algorithm>

#include "core/configurations/ConfigurationManager.h"
#include "core/pausing/PauseManager.h"
#include "engine/base/Random.h"
#include "game/narrator/VOData.h"
#include "minigames/camouflage/EasterEggAnimation.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::Components::TouchableComponentState;

namespace {

/// In seconds, while the tray drops in.
constexpr float FirstSlotDelay = 1;
/// In units, from the middle of the tray down to that of a glass that rests below it.
constexpr float RoomForGlass = 145;
/// In units: hints don't come nearer to the lower border.
constexpr float LowestHint = 100;

}  // namespace

// The quantity can be set for each animal: an Item of "Owl" asks for "CamouflageQuantityOwl", with
// 4 as the default. The base is built first, so Item can be used here.
CamouflageMinigameData::CamouflageMinigameData(const XmlElement& minigame)
    : MinigameData(minigame),
      ItemQuantity(Configurations::ConfigurationManager::GetInstance().GetIntValue(
          "CamouflageQuantity" + Item, DEFAULT_ITEM_QUANTITY)) {}

void CamouflageMinigameView::Fields(FieldVisitor& f) {
    SearchCountView::Fields(f);
    f("m_MagnifyingGlass", m_MagnifyingGlass);
    f("m_Tray", m_Tray);
    f("m_Hint", m_Hint);
    f("m_PlayFoundCountVO", m_PlayFoundCountVO);
    f("m_MagnifyingGlassHintDelay", m_MagnifyingGlassHintDelay);
}

// The scene.

void CamouflageMinigameView::LoadAssets() {
    SearchCountView::LoadAssets();
    InitEasterEggAnimations();
}

MinigameAnimal* CamouflageMinigameView::LoadMinigameAnimal(const MinigameData* data) {
    MinigameAnimal* animals = SearchCountView::LoadMinigameAnimal(data);
    if (!animals) return nullptr;
    // What is loaded as one animal is here the object that contains the hidden ones.
    m_ItemsContainer = animals->GetObject();
    m_ItemsContainer->SetParent(&GetObject());
    return animals;
}

void CamouflageMinigameView::InitItemList(const ItemIDs& ids) {
    SearchCountView::InitItemList(ids);
    m_ItemQuantity = ChooseQuantity();
    while (static_cast<int>(m_Items.size()) > m_ItemQuantity) {
        // Which ones go is left to chance, so the hiding places vary. With 7 items and a quantity
        // of 4, three are switched off and dropped; switching off comes first, as erasing makes
        // the iterator invalid.
        const auto surplus = m_Items.begin() + static_cast<std::ptrdiff_t>(Random::Index(m_Items.size()));
        (*surplus)->GetObject().SetActive(false);
        m_Items.erase(surplus);
    }
    for (const auto& item : m_Items) {
        if (auto* hidden = dynamic_cast<CustomSearchCountItem*>(item.Get()))
            hidden->SetMagnifyingGlass(*m_MagnifyingGlass);
    }
}

/// No more than there are, and than the tray can show.
int CamouflageMinigameView::ChooseQuantity() const {
    const auto* data = dynamic_cast<const CamouflageMinigameData*>(GetMinigameData());
    const int wanted = data ? data->ItemQuantity : CamouflageMinigameData::DEFAULT_ITEM_QUANTITY;
    // With 6 wanted, 5 items and a tray for 4, the result is 4. A configured 0 or less becomes 1.
    return std::max(1, std::min({wanted, static_cast<int>(m_Items.size()), m_Tray->GetCapacity()}));
}

void CamouflageMinigameView::InitEasterEggAnimations() {
    const SceneSetup* setup = GetSceneSetup();
    if (!setup || !setup->GetBackground()) return;
    // Surprises that are switched off are included, or they would lack the glass when they are
    // switched on later.
    for (auto* surprise : setup->GetBackground()->GetAllBelow<EasterEggAnimation>(Inactive::Included))
        surprise->SetMagnifyingGlass(*m_MagnifyingGlass);
}

void CamouflageMinigameView::OnViewOpened() {
    SearchCountView::OnViewOpened();
    // When the view opens paused, the tools are left to OnFocusGain.
    if (!IsPaused()) SetUpTools();
}

void CamouflageMinigameView::OnFocusGain() {
    SearchCountView::OnFocusGain();
    SetUpTools();
}

void CamouflageMinigameView::SetUpTools() {
    const auto* setup = GetSceneSetup<CamouflageMinigameSceneSetup>();
    if (!setup) return;
    if (m_MagnifyingGlass) SetUpMagnifyingGlass(*setup);
    if (m_Tray) SetUpTray(*setup);
}

void CamouflageMinigameView::SetUpMagnifyingGlass(const CamouflageMinigameSceneSetup& setup) {
    m_MagnifyingGlass->RegisterObserver(*this);
    m_MagnifyingGlass->InitialAnchor = setup.MagnifyingGlassAnchor->GetPosition().XY();
    // A tray at a y of 300 lets the glass rest no higher than 155, where it doesn't cover the
    // slots.
    m_MagnifyingGlass->HighestRest = setup.TrayAnchor->GetPosition().y - RoomForGlass;
    m_MagnifyingGlass->ScaleFactor = MAGNIFYING_GLASS_SCALE_FACTOR;
    m_MagnifyingGlass->PreInit();
}

void CamouflageMinigameView::SetUpTray(const CamouflageMinigameSceneSetup& setup) {
    m_Tray->RegisterObserver(*this);
    m_Tray->GetTransform().SetPosition(setup.TrayAnchor->GetPosition());
    // InitItemList must have run by now; until then m_ItemQuantity is 0.
    m_Tray->SetItem(GetMinigameData()->Item + SUFFIX_ICON, m_ItemQuantity, FirstSlotDelay);
}

void CamouflageMinigameView::OnFrame() {
    SearchCountView::OnFrame();
    // Without updates during a pause, the explanation of the glass can't come due in the middle of
    // one.
    if (!Pausing::PauseManager::GetInstance().IsPaused()) m_MagnifyingGlassHintVOTimer.Update();
}

// Finding.

void CamouflageMinigameView::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    SearchCountView::OnNotify(subject, args);
    if (dynamic_cast<MagnifyingGlass*>(&subject)) {
        const auto* state = args.As<TouchableComponentState>();
        // A touch that begins or goes on puts off the help; its end doesn't.
        if (state && *state != TouchableComponentState::TouchEnded) RestartInactivityTimersWithoutDelay();
    } else if (dynamic_cast<SearchCountTray*>(&subject) && args == SearchCountTray::ITEM_ANIMATION_COMPLETE) {
        OnTrayAnimationComplete();
    }
}

void CamouflageMinigameView::OnItemFound(SearchCountItem& item) {
    // The tray and the spoken number both take the count as it stands before the base class
    // handles this find, so they have to stay ahead of that call.
    m_Tray->OnItemFound(&item, GetNbItemsFound());
    if (m_PlayFoundCountVO) SayHowMany();
    SearchCountView::OnItemFound(item);
    StopHintOn(item);
    ++m_TrayAnimationCount;
    // Counting has cut short what would have led to them.
    if (!HasTimers()) InitInactivityTimers();
}

void CamouflageMinigameView::SayHowMany() const {
    const auto place = static_cast<std::size_t>(GetNbItemsFound());
    // The count serves as a place from 0: with 4 items, places 0 to 3 are spoken. Beyond the
    // recorded numbers the find stays silent.
    if (place < std::min(m_Items.size(), VOData::CAMOUFLAGE_ITEM_NUMBERS.size()))
        VOController::GetInstance().PlayVO(VOData::CAMOUFLAGE_ITEM_NUMBERS[place]);
}

void CamouflageMinigameView::OnTrayAnimationComplete() {
    RestartInactivityTimersWithoutDelay();
    // Two quick finds make the count 2. The first notice lowers it to 1 and returns; the second
    // brings it to 0, and only then is the total looked at, so the game can't end while a slot is
    // still being filled.
    if (--m_TrayAnimationCount > 0 || GetNbItemsFound() < m_ItemQuantity) return;
    // The last number is heard out.
    VOController::GetInstance().PlayVO(VOData::NULL_VO, {this, &CamouflageMinigameView::OnAllItemsFound});
}

void CamouflageMinigameView::OnMinigameComplete() {
    m_Hint->StopHintImmediately();
    // Everything may be found before the glass has been explained, and the explanation must not
    // start during the closing.
    m_MagnifyingGlassHintVOTimer.Stop();
    CloseMinigame();
}

// Help.

bool CamouflageMinigameView::PlayPromptVO(const std::string& promptVOKey) {
    return GetNbItemsFound() == 0 && SearchCountView::PlayPromptVO(promptVOKey);
}

// The help comes in a chain: the intro ends, the delay passes, the glass is explained, and the
// callback of that voice-over starts the inactivity timers. If a find interrupts the chain,
// OnItemFound starts them instead.
void CamouflageMinigameView::OnIntroVOsEnded() {
    m_MagnifyingGlassHintVOTimer.OnDone.AddOnce(this, &CamouflageMinigameView::PlayMagnifyingGlassHint);
    m_MagnifyingGlassHintVOTimer.Start(m_MagnifyingGlassHintDelay);
}

void CamouflageMinigameView::PlayMagnifyingGlassHint() {
    VOController::GetInstance().PlayRandomVOWithCallback(
        VOData::MAGNIFYING_GLASS_HINTS, {this, &CamouflageMinigameView::InitInactivityTimers}, true);
}

void CamouflageMinigameView::OnHintTimerDone() {
    std::vector<int> candidates = FindItemsToHint();
    // The hint moves on to another animal where it can: with 0, 2 and 3 left and 2 hinted last,
    // the choice is between 0 and 3. A single candidate may be hinted again.
    if (candidates.size() > 1) std::erase(candidates, m_LastHintItemIndex);
    // Nothing suits just now, so the timer tries again later.
    if (candidates.empty()) return RestartHintTimer(false);
    m_LastHintItemIndex = candidates[Random::Index(candidates.size())];
    // FindItemsToHint has moved the hint about while measuring, so it has to be put on the chosen
    // item again.
    RepositionHint(*m_Items[static_cast<std::size_t>(m_LastHintItemIndex)]);
    m_Hint->StartHint([this] { RestartInactivityTimersWithoutDelay(); });
}

/// Not where the child is looking already.
std::vector<int> CamouflageMinigameView::FindItemsToHint() {
    std::vector<int> found;
    for (std::size_t i = 0; i < m_Items.size(); ++i) {
        if (m_Items[i]->IsFound()) continue;
        // The hint itself is the measure: it is moved to each unfound item, and its bounds tell
        // whether the glass is already there.
        RepositionHint(*m_Items[i]);
        if (!m_Hint->BoundsContainsPoint(m_MagnifyingGlass->GetCenterPosition()))
            found.push_back(static_cast<int>(i));
    }
    return found;
}

void CamouflageMinigameView::RepositionHint(const SearchCountItem& item) {
    const Camera& camera = *Cameras::CameraManager::GetInstance().GetMainCamera();
    Vector3 place = item.GetObject().Get<Collider>()->GetWorldBounds().Center();
    // With an orthographic size of 384, a place at -350 is raised to -284.
    place.y = std::max(place.y, LowestHint - camera.GetOrthographicSize());
    m_Hint->Reposition(place);
}

void CamouflageMinigameView::StopHintOn(const SearchCountItem& item) {
    const auto index = std::ranges::find(m_Items, &item, &Ref<SearchCountItem>::Get) - m_Items.begin();
    // Before the first hint the index is -1, which no place in the list equals. A hint on another
    // animal goes on.
    if (index != m_LastHintItemIndex) return;
    if (m_Hint->GetHintState() == SearchCountHint::eHintState::SHOWN) m_Hint->StopHint();
    if (m_Hint->GetHintState() == SearchCountHint::eHintState::ANIMATING) m_Hint->StopHintImmediately();
}

}  // namespace Vexly::Gameplay
