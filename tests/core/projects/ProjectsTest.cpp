/*
 * Tests how versions are read from text, how the project's metadata answers for its modules, and
 * how a version file is edited. Versions are parsed into a form that may carry a mark such as
 * -dev, then converted to a plain Version for comparing. The metadata tests read the project's
 * real content, so their expected values must change along with it.
 */
#include "core/Core.h"
#include "core/analytics/VexlyTelemetryWrapperConfiguration.h"
#include "core/projects/ProjectMetadata.h"
#include "core/projects/UniqueProjectIdentifier.h"
#include "core/projects/VersionXmlFile.h"
#include "engine/Fixture.h"
#include "engine/culture/Culture.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Projects {
namespace {

TEST(SerializableVersionTest, FindsTheVersionInATextWithMoreInIt) {
    // German writes a comma as its decimal separator, which must not affect parsing. The culture
    // is global and is therefore set back at the end.
    Engine::Culture::SetCurrent(Engine::Culture::Get("de-DE"));
    // Leading text is dropped and a mark is kept. After a prefix a lone 7 becomes 7.0, but a bare
    // 5 does not count. A dangling dash, five parts or a number too large for an int give 0.0
    // instead of an error.
    const std::pair<const char*, const char*> texts[] = {
        {"1.4.2", "1.4.2"},         {"1.4.2-dev", "1.4.2-dev"},
        {"Android_1.4.2", "1.4.2"}, {"build-7", "7.0"},
        {"1.4.2-", "0.0"},          {"5", "0.0"},
        {"1.2.3.4.5", "0.0"},       {"", "0.0"},
        {"99999999999.1", "0.0"},
    };
    for (auto [text, version] : texts)
        EXPECT_EQ(SerializableVersion::Parse(text).ToString(), version) << text;
    Engine::Culture::SetCurrent(Engine::Culture::Invariant());
}

TEST(SerializableVersionTest, ConvertsWithoutItsMark) {
    EXPECT_EQ(SerializableVersion::Parse("2.10-dev").ToVersion(), Version({2, 10}));
    // Parts are compared as numbers, so 9 comes before 10, although as text 2.9.5 would come after
    // 2.10.
    EXPECT_LT(Version({2, 9, 5}), Version({2, 10}));
    // A version that was not set converts to nothing rather than to 0.0.
    EXPECT_EQ(SerializableVersion().ToVersion(), std::nullopt);
}

class ProjectMetadataTest : public Engine::WorldTest {};

TEST_F(ProjectMetadataTest, TheProjectsOwnMetadataListsItsModules) {
    Engine::Resources::SetRoot("content");
    Core::RegisterCoreTypes();
    ProjectMetadata* metadata = ProjectMetadata::GetInstance();
    ASSERT_TRUE(metadata);
    const ModuleMetadata* module = metadata->GetModuleMetadata("COM.VEXLY.Analytics.Amplitude");
    ASSERT_TRUE(module);
    EXPECT_EQ(module->GetVersion().ToString(), "1.2.0-dev");
    EXPECT_EQ(module->GetSdkVersion()->ToVersion(), Version({2, 23, 2}));
    // This module is known but wraps no SDK, whereas the next name is unknown and gives null.
    EXPECT_FALSE(metadata->GetModuleMetadata("com.vexly.saving")->GetSdkVersion());
    EXPECT_FALSE(metadata->GetModuleMetadata("com.vexly.missing"));
    // The SDK's version stands with the module that wraps it.
    for (const std::string& told :
         Analytics::Configurations::VexlyTelemetryWrapperConfiguration().PackagesUserProperties)
        EXPECT_EQ(metadata->GetModuleMetadata(told) != nullptr, told != "com.amplitude.sdk") << told;
    // An empty name is an error, unlike an unknown one.
    EXPECT_THROW(metadata->GetModuleMetadata(""), Engine::ArgumentError);
    EXPECT_EQ(UniqueProjectIdentifier::GetGlobalIdentifier(), "");
}

TEST(VersionXmlFileTest, ChangesOnlyAttributesThatAreThere) {
    Engine::TemporaryFolder folder;
    const Engine::Path path =
        folder.Write("version.xml", R"(<module name="a" version="1.0"><notes/></module>)");
    VersionXmlFile file;
    EXPECT_THROW(file.GetName(), Engine::ArgumentNullError);
    file.Load(path);
    file.SetVersion("1.1");
    // The element has no attribute for this, so the call adds none and the getter below still
    // finds nothing.
    file.SetSdkVersion("2.0");
    EXPECT_EQ(file.GetVersion(), "1.1");
    EXPECT_EQ(file.GetSdkVersion(), std::nullopt);
    Engine::Files::Delete(path);
    EXPECT_THROW(file.Load(path), Engine::FileNotFoundError);
}

}  // namespace
}  // namespace Vexly::Projects
