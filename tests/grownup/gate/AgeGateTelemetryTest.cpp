/*
 * Calls the age gate's telemetry and compares the events it sends. The fixture listens to the
 * static `EventLogged`, joins the names in `Names` and keeps the parameters of the latest event in
 * `Last`, so parameters have to be checked before the next call. Properties and installed apps are
 * static too, which is why they are cleared around a test.
 */
#include "grownup/gate/AgeGateTelemetry.h"

#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::AgeGates {
namespace {

using Analytics::TelemetryParameters;
using Analytics::VexlyTelemetry;

class AgeGateTelemetryTest : public Engine::WorldTest {
protected:
    AgeGateTelemetryTest() {
        Engine::Application::UseHome(_home.GetPath());
        AgeGateTelemetry::ClearAgeGateTelemetry();
        _id = VexlyTelemetry::EventLogged.Add(
            [this](const std::string& name, const TelemetryParameters& parameters) {
                Names += name + " ";
                Last = parameters;
            });
    }
    ~AgeGateTelemetryTest() override {
        // The handler holds `this` and must be gone before the fixture is.
        VexlyTelemetry::EventLogged.Remove(_id);
        AgeGateTelemetry::SetListOfInstalledApps("");
    }

    std::string Names;
    TelemetryParameters Last;

private:
    Engine::TemporaryFolder _home;
    Engine::HandlerId _id = 0;
};

TEST_F(AgeGateTelemetryTest, WhatNobodyKnowsIsSaid) {
    AgeGateTelemetry::OpenExitGate();
    EXPECT_EQ(Last["app_name"], "Unknown");
    AgeGateTelemetry::AttemptAgeGate();
    // What stands in for a missing app depends on the event: an exit gate says Unknown, an attempt
    // says NotCrossPromo.
    EXPECT_EQ(Last["app_name"], "NotCrossPromo");
    EXPECT_EQ(Last["entry_point"], "Unknown");
    EXPECT_EQ(Last["entry_point_details"], "N/A");
    EXPECT_EQ(Last["app_currently_installed"], "false");
    AgeGateTelemetry::CloseExitGate();
    // `AttemptAgeGate` was called once and the count is still 0, so the call doesn't raise it.
    EXPECT_EQ(Last["attempts"], "0");
    EXPECT_EQ(Last["parent_position_number"], "0");
    EXPECT_EQ(Names, "OpenExitGate AttemptGate CloseExitGate ");
}

TEST_F(AgeGateTelemetryTest, AnAppIsInstalledByItsWholeCode) {
    AgeGateTelemetry::SetListOfInstalledApps("ABC,DEF");
    // DE is a part of DEF. A plain search in the text of the list would find it and wrongly say
    // true.
    for (const auto& [app, isInstalled] : {std::pair("DEF", "true"), {"DE", "false"}}) {
        AgeGateTelemetry::AddProperty("app_name", app);
        AgeGateTelemetry::OpenExitGate();
        EXPECT_EQ(Last["app_currently_installed"], isInstalled) << app;
    }
}

TEST_F(AgeGateTelemetryTest, WhetherAChildPlaysIsToldOnce) {
    for (int i = 0; i < 2; ++i) {
        Telemetry::TelemetryEvents::LogResult("Ads", "Launch", AgeGateChallengeType::Age,
                                              AgeGateChallengeResult::Cancelled, 1, "MAIN");
    }
    // The first round sends four events, the second just two: both MixedGate events are missing
    // from it. A cancelled gate is called Closed in the event's name.
    EXPECT_EQ(Names, "MAIN.AgeGate.Age.Closed Ads MixedGate.UnderAge MixedGate MAIN.AgeGate.Age.Closed Ads ");
}

}  // namespace
}  // namespace Vexly::AgeGates
