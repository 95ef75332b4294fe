/*
 * Declares the calls by which game code reports events and timers, without showing it the
 * telemetry library behind them. Function names mirror event names, and the parts called
 * MiniGameType and AnimalName are filled in from the arguments. Results are texts that go out as
 * they are given, so callers convert numbers first.
 */
#pragma once

#include <string>
#include <vector>

namespace Vexly::Gameplay {

/// Every event by which the game tells what the player does.
namespace Telemetry {

void Intro_Vexly(const std::string& result);
// Belongs together with the end below: both use one fixed timer name.
void Timer_Game_Timer_Start();
void Timer_Game_Timer_End();
void MiniGame_Selected(const std::string& result);
void MiniGame_Completed(const std::string& result);
// The animal's name is part of the timer's name, so the end has to be given the same one.
void Timer_MiniGame_AnimalName_Timer_Start(const std::string& animalName);
void Timer_MiniGame_AnimalName_Timer_End(const std::string& animalName);
void FunFacts_Complete();
/// One event for each result that isn't empty.
void MiniGame_MiniGameType_AnimalName_ColorsUsed(const std::string& minigameType,
                                                 const std::string& animalName,
                                                 const std::vector<std::string>& results);
/// One event for each result that isn't empty.
void MiniGame_MiniGameType_AnimalName_ItemsPlaced(const std::string& minigameType,
                                                  const std::string& animalName,
                                                  const std::vector<std::string>& results);
// One event for the whole call, sent even when the result is empty.
void MiniGame_MiniGameType_AnimalName_TotalAnimalTap(const std::string& minigameType,
                                                     const std::string& animalName,
                                                     const std::string& result);
// The type travels as the parameter "type", not as "result".
void MiniGame_MiniGameType_AnimalName_FlyCaught(const std::string& minigameType,
                                                const std::string& animalName, const std::string& type);
void MiniGame_MiniGameType_AnimalName_SeasonUsed(const std::string& minigameType,
                                                 const std::string& animalName, const std::string& result);
void Game_TipMascot();
void Game_Home();
void Game_Reset();
void Game_Complete(const std::string& result);
void Permission_Microphone_VexlyInitial(const std::string& result);
// Carries no result, unlike the initial one.
void Permission_Microphone_VexlyRepeat();
void Permission_Microphone_Apple(const std::string& result);
void MainMenu_PrivacyPolicy();

}  // namespace Telemetry

}  // namespace Vexly::Gameplay
