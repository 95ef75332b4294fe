/*
 * Checks what button effects do: how a configuration redirects them, whether they listen while
 * disabled, what they tell telemetry, and how their parameters become a table. Objects are built
 * in code, and the tests raise the events or call the methods themselves instead of touching a
 * screen. Configurations go through the real JSON loading, so badly typed entries are tested there
 * as well.
 */
#include "core/analytics/VexlyTelemetry.h"
#include "engine/Fixture.h"
#include "flow_ui/effects/ButtonEffects.h"
#include "flow_ui/widgets/VUIButton.h"
#include "flow_ui/widgets/VUIToggleButton.h"

namespace Vexly::UI::ButtonEffects {

using Configurations::VexlyUIConfiguration;

class ButtonEffectTest : public Engine::WorldTest {
protected:
    /// With its document, as the server sends it.
    static VexlyUIConfiguration& Configure(const std::string& effects) {
        auto& configuration = VexlyUIConfiguration::Create<VexlyUIConfiguration>();
        // The text is inserted as it stands, so it has to be a whole JSON value, such as {"Shop":
        // 7}.
        configuration.LoadFromJsonString(R"({"ButtonEffects": )" + effects + "}");
        return configuration;
    }
    /// Sets fields as a scene does.
    template <class T>
    static T& AddEffect(Engine::SceneObject& object, const std::string& configID) {
        T& effect = object.Add<T>();
        // The ID is set after the effect was added, so the test hands over the configuration
        // itself afterwards.
        effect.ConfigID = configID;
        return effect;
    }
};

TEST_F(ButtonEffectTest, TheConfigurationRedirectsButtons) {
    struct Row {
        const char* entry;
        const char* action;
        bool usesGate;
    };
    // The first row is a proper entry and changes both values. An empty action, a null, a text for
    // a flag or a number for the whole entry must each leave the effect's own action and the gate
    // as they were.
    for (auto [entry, action, usesGate] :
         {Row{R"({"FlowAction": "GO_TO_HUB", "UseAgeGate": false})", "GO_TO_HUB", false},
          {R"({"FlowAction": "", "UseAgeGate": null})", "GO_TO_SHOP", true},
          {R"({"UseAgeGate": "no"})", "GO_TO_SHOP", true},
          {"7", "GO_TO_SHOP", true}}) {
        auto& effect = AddEffect<FlowButtonEffect>(Engine::SceneObject::Create("Button"), "Shop");
        effect.SetAction("GO_TO_SHOP");
        auto& configuration = Configure(R"({"Shop": )" + std::string(entry) + R"(, "": {}})");
        effect.OnConfigurationUpdated(configuration);
        EXPECT_EQ(effect.GetAction(), action) << entry;
        // The setting writes to its argument if it holds a value, so the starting true shows
        // through for null and "no". Even the entry 7 must exist under its key, or at() would
        // throw.
        bool isGateUsed = true;
        configuration.GetButtonEffectsSettings().at("Shop").UseAgeGate(isGateUsed);
        EXPECT_EQ(isGateUsed, usesGate) << entry;
    }
}

TEST_F(ButtonEffectTest, DisabledEffectsAreDeaf) {
    struct Counter : VUIButtonEffect {
        void OnButtonPressed(IVUIButton&) override { ++Count; }
        int Count = 0;
    };
    Engine::SceneObject& object = Engine::SceneObject::Create("Button");
    auto& button = object.Add<VUIButton>();
    auto& effect = object.Add<Counter>();
    button.Pressed(button);
    effect.SetEnabled(false);
    button.Pressed(button);
    effect.SetEnabled(true);
    button.Pressed(button);
    // Three presses, the second while disabled. A count of 3 would mean that the effect still
    // listened, or that enabling it subscribed it twice.
    EXPECT_EQ(effect.Count, 2);
}

TEST_F(ButtonEffectTest, TelemetryTellsWhatAToggleBecomes) {
    std::vector<std::string> told;
    auto id = Analytics::VexlyTelemetry::EventLogged.Add(
        [&](const std::string& name, const Analytics::TelemetryParameters& parameters) {
            told.push_back(name + (parameters.contains("Toggled") ? " " + parameters.at("Toggled") : ""));
        });
    Engine::SceneObject& object = Engine::SceneObject::Create("Toggle");
    object.Add<VUIToggleButton>();
    object.Add<TelemetryButtonEffect>().LogEvent("Tapped");
    Engine::SceneObject::Create("Button").Add<TelemetryButtonEffect>().LogEvent("Released");
    // Both names get the same prefix, but the toggle's state is added just for the object that has
    // a toggle button.
    EXPECT_EQ(told, (std::vector<std::string>{"Paid._Tapped True", "Paid._Released"}));
    // The handler writes to a local vector, so it mustn't stay in the shared event.
    Analytics::VexlyTelemetry::EventLogged.Remove(id);
}

TEST_F(ButtonEffectTest, ParametersNeedKeysOfTheirOwn) {
    using Pair = FlowButtonEffect::SerializeableKeyValuePair;
    // No parameters give no table at all, so a caller has to expect null.
    EXPECT_EQ(FlowButtonEffect::ToDictionary({}), nullptr);
    EXPECT_EQ(FlowButtonEffect::ToDictionary({{"a", "1"}, {"b", "2"}})->Count(), 2u);
    // A repeated key is refused rather than letting one value replace the other, and so is an
    // empty key.
    EXPECT_THROW(FlowButtonEffect::ToDictionary({Pair{"a", "1"}, {"a", "2"}}), Engine::ArgumentError);
    EXPECT_THROW(FlowButtonEffect::ToDictionary({Pair{"", "1"}}), Engine::ArgumentError);
}

}  // namespace Vexly::UI::ButtonEffects
