/*
 * Turns the build settings into JSON text and back, with one list of named fields for both ways.
 * SerializeToJson lets a RecordWriter visit the fields and fill a table, which is then encoded.
 * DeserializeJson parses the text and lets a SettingsReader fill the same fields; a format error
 * goes to the log and not to the caller.
 */
#include "toolkit/sprites/building/VexlySpriteAtlasBuildSettings.h"

#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "engine/files/Json.h"

namespace Vexly::Sprites {

namespace {

/// Writes a record of flags, numbers, texts and colours into a table.
class RecordWriter : public Engine::FieldVisitor {
public:
    // Gains an entry with each visit, and is encoded once Fields has returned.
    Engine::TablePtr Written = Engine::MakeTable();

private:
    void Visit(std::string_view name, void* field, const Engine::FieldKind& kind) override {
        Written->Set(name, ValueOf(field, kind));
    }
    // The address of the kind tells the type, and each cast relies on the test before it. What is
    // neither a flag, a text nor a colour, such as an enum, goes through getNumber, so a field of
    // a new sort needs a numeric form or a branch of its own.
    static Engine::Value ValueOf(const void* field, const Engine::FieldKind& kind) {
        if (&kind == &Engine::FieldKindOf<bool>()) return *static_cast<const bool*>(field);
        if (&kind == &Engine::FieldKindOf<std::string>()) return *static_cast<const std::string*>(field);
        if (&kind == &Engine::FieldKindOf<Engine::Color32>()) {
            // The list carries no names, so only the order r, g, b, a tells the components apart.
            auto [r, g, b, a] = Engine::Color(*static_cast<const Engine::Color32*>(field));
            return Engine::MakeList({r, g, b, a});
        }
        return kind.getNumber(field);
    }
};

/// The settings refer to nothing outside themselves.
class SettingsReader : public Engine::FieldReader {
public:
    void Refer(const std::string&, std::function<void(Engine::Object&)>) override {}
    std::shared_ptr<void> LoadResource(std::type_index, const std::string&) override { return nullptr; }
    void Complain(const std::string& problem) override {
        Debugging::Devevid::LogError(VexlySpriteAtlasBuildSettings::DebugTag, problem);
    }
};

}  // namespace

// Each name becomes a key in the JSON, so renaming one changes the text. VexlySpriteAtlasBuilder
// also visits this part alone, for the copy it holds itself.
void VexlySpriteAtlasFlatSettings::Fields(Engine::FieldVisitor& f) {
    f("ShaderType", ShaderType);
    f("CustomShader", CustomShader);
    f("FixBilinearFiltering", FixBilinearFiltering);
    f("BilinearFilteringPassCount", BilinearFilteringPassCount);
    f("ScaleFactor", ScaleFactor);
    f("PackAlgorithms", PackAlgorithms);
    f("UsePvrtcExtraPadding", UsePvrtcExtraPadding);
    f("PvrtcExtraPadding", PvrtcExtraPadding);
    f("UseDicing", UseDicing);
    f("NormalizeVertices", NormalizeVertices);
    f("MaxVerticesCount", MaxVerticesCount);
    f("DetectIdentical", DetectIdentical);
    f("ColorTolerance", ColorTolerance);
    f("AlphaTolerance", AlphaTolerance);
    f("CanCreateMultipleAtlases", CanCreateMultipleAtlases);
    f("AtlasCompression", AtlasCompression);
    f("AutoSyncFiles", AutoSyncFiles);
    f("UseResolutionInName", UseResolutionInName);
}

void VexlySpriteAtlasBuildSettings::Fields(Engine::FieldVisitor& f) {
    // This Fields hides the base's, so without the call the inherited settings would be left out
    // of the text.
    VexlySpriteAtlasFlatSettings::Fields(f);
    f("DiscardPaddedTransparency", DiscardPaddedTransparency);
    f("UseDithering", UseDithering);
    f("UseDiscardColor", UseDiscardColor);
    f("DiscardColor", DiscardColor);
    f("DiscardColorTolerance", DiscardColorTolerance);
    f("OverlapVertices", OverlapVertices);
    f("DeleteSourceTextures", DeleteSourceTextures);
    f("UseSpriteGroups", UseSpriteGroups);
    f("IsInitialized", IsInitialized);
}

std::string VexlySpriteAtlasBuildSettings::SerializeToJson(const VexlySpriteAtlasBuildSettings& settings) {
    RecordWriter writer;
    // Fields isn't const but the settings are, so a copy is visited.
    VexlySpriteAtlasBuildSettings(settings).Fields(writer);
    return Json::VexlyJson::JSONEncode(writer.Written);
}

void VexlySpriteAtlasBuildSettings::DeserializeJson(std::string_view json,
                                                    VexlySpriteAtlasBuildSettings& settingsToOverwrite) {
    SettingsReader reader;
    try {
        // The text is parsed before Read begins, so text that ParseJson rejects leaves the
        // settings as they were.
        Engine::FieldTraits<VexlySpriteAtlasBuildSettings>::Read(settingsToOverwrite, Engine::ParseJson(json),
                                                                 reader);
    } catch (const Engine::FormatError& error) {
        reader.Complain(error.what());
    }
}

}  // namespace Vexly::Sprites
