/*
 * Turns calls from the game into events for VexlyTelemetry and keeps no state of its own. Small
 * helpers build the names that contain a minigame and an animal, and put an outcome into a
 * parameter called "result". The public functions mostly just choose a name and a helper. Timed
 * events go by name alone, so a start and its end have to arrive at the same one.
 */
#include "game/animals/Telemetry.h"

#include "core/analytics/VexlyTelemetry.h"

namespace Vexly::Gameplay::Telemetry {

using Analytics::VexlyTelemetry;

namespace {

// Shared by start and end, so that the two can't drift apart.
constexpr const char* GameTimer = "Timer.Game";

// "Lion" gives "Timer.MiniGame.Lion"; the type of the minigame isn't part of it.
std::string MinigameTimer(const std::string& animalName) {
    return "Timer.MiniGame." + animalName;
}

// The animal and the last part are joined by an underscore, the others by dots: "Coloring", "Lion"
// and "ColorsUsed" give "MiniGame.Coloring.Lion_ColorsUsed".
std::string MinigameEvent(const std::string& minigameType, const std::string& animalName,
                          const std::string& what) {
    return "MiniGame." + minigameType + "." + animalName + "_" + what;
}

// Sends an empty result as well; only LogResults leaves those out.
void LogResult(const std::string& eventName, const std::string& result) {
    VexlyTelemetry::LogEvent(eventName, {{"result", result}});
}

// "Red", "" and "Blue" give two events of the same name, in the order of the list. An empty list
// sends nothing.
void LogResults(const std::string& eventName, const std::vector<std::string>& results) {
    for (const std::string& result : results) {
        if (!result.empty()) LogResult(eventName, result);
    }
}

}  // namespace

void Intro_Vexly(const std::string& result) {
    LogResult("Intro.Vexly", result);
}
void Timer_Game_Timer_Start() {
    VexlyTelemetry::StartTimedEvent(GameTimer);
}
void Timer_Game_Timer_End() {
    VexlyTelemetry::EndTimedEvent(GameTimer);
}
void MiniGame_Selected(const std::string& result) {
    LogResult("MiniGame.Selected", result);
}
void MiniGame_Completed(const std::string& result) {
    LogResult("MiniGame.Completed", result);
}
void Timer_MiniGame_AnimalName_Timer_Start(const std::string& animalName) {
    VexlyTelemetry::StartTimedEvent(MinigameTimer(animalName));
}
// Needs the same animalName as the start, since the timer is found by the name built from it.
void Timer_MiniGame_AnimalName_Timer_End(const std::string& animalName) {
    VexlyTelemetry::EndTimedEvent(MinigameTimer(animalName));
}
// The event's name has an underscore here, where "Game.Home" and others have a dot.
void FunFacts_Complete() {
    VexlyTelemetry::LogEvent("FunFacts_Complete");
}
void MiniGame_MiniGameType_AnimalName_ColorsUsed(const std::string& minigameType,
                                                 const std::string& animalName,
                                                 const std::vector<std::string>& results) {
    LogResults(MinigameEvent(minigameType, animalName, "ColorsUsed"), results);
}
void MiniGame_MiniGameType_AnimalName_ItemsPlaced(const std::string& minigameType,
                                                  const std::string& animalName,
                                                  const std::vector<std::string>& results) {
    LogResults(MinigameEvent(minigameType, animalName, "ItemsPlaced"), results);
}
void MiniGame_MiniGameType_AnimalName_TotalAnimalTap(const std::string& minigameType,
                                                     const std::string& animalName,
                                                     const std::string& result) {
    LogResult(MinigameEvent(minigameType, animalName, "TotalAnimalTap"), result);
}
// Bypasses LogResult because the parameter is called "type" here, not "result".
void MiniGame_MiniGameType_AnimalName_FlyCaught(const std::string& minigameType,
                                                const std::string& animalName, const std::string& type) {
    VexlyTelemetry::LogEvent(MinigameEvent(minigameType, animalName, "FlyCaught"), {{"type", type}});
}
void MiniGame_MiniGameType_AnimalName_SeasonUsed(const std::string& minigameType,
                                                 const std::string& animalName, const std::string& result) {
    LogResult(MinigameEvent(minigameType, animalName, "SeasonUsed"), result);
}
void Game_TipMascot() {
    VexlyTelemetry::LogEvent("Game.TipMascot");
}
void Game_Home() {
    VexlyTelemetry::LogEvent("Game.Home");
}
void Game_Reset() {
    VexlyTelemetry::LogEvent("Game.Reset");
}
void Game_Complete(const std::string& result) {
    LogResult("Game.Complete", result);
}
// Just the first underscore of the function's name becomes a dot in the event's name; the second
// stays.
void Permission_Microphone_VexlyInitial(const std::string& result) {
    LogResult("Permission.Microphone_VexlyInitial", result);
}
void Permission_Microphone_VexlyRepeat() {
    VexlyTelemetry::LogEvent("Permission.Microphone_VexlyRepeat");
}
void Permission_Microphone_Apple(const std::string& result) {
    LogResult("Permission.Microphone_Apple", result);
}
void MainMenu_PrivacyPolicy() {
    VexlyTelemetry::LogEvent("MainMenu_PrivacyPolicy");
}

}  // namespace Vexly::Gameplay::Telemetry
