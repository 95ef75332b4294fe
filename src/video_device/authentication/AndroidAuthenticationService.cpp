/*
 * Recognises a test device in two steps: a signed XML file must match the trusted key, and then
 * the plug-in is asked for the status. The answer comes back by method name through OnPluginCall.
 * CreateFile writes what VerifyFile reads, so the layout, the payload and the digest must stay the
 * same on both sides.
 */
#include "video_device/authentication/AndroidAuthenticationService.h"

#include <utility>

#include "engine/crypto/Base64.h"
#include "engine/device/Application.h"
#include "engine/xml/Xml.h"

namespace Vexly::Authentication::Android {

using Engine::Path;
using Engine::RsaKey;
using Engine::XmlElement;
namespace Files = Engine::Files;

namespace {

/// Outdated, but the signature files on existing test devices use it.
constexpr auto SignatureDigest = Engine::DigestKind::Sha1;

/// The same text for the same key, however it was written.
std::string Normalized(const RsaKey& key) {
    return key.ToXml(false);
}

}  // namespace

AndroidAuthenticationService::AndroidAuthenticationService(std::string trustedKey)
    : _plugin(Engine::Bridge::Create("com.vexly.authentication.AndroidDeviceAuthenticator")),
      _trustedKey(std::move(trustedKey)) {
    // The plug-in must know this object before Refresh asks it anything, as the answer arrives in
    // OnPluginCall.
    _plugin.Call("setProxy", {AsArgument()});
}

Path AndroidAuthenticationService::GetSignatureFilePath() {
    return Engine::Application::DataFolder / "vexly.xml";
}

Path AndroidAuthenticationService::GetPfxFilePath() {
    return Engine::Application::AssetsFolder / "Credentials/vexly.p12";
}

void AndroidAuthenticationService::Refresh() {
    // If the file doesn't pass, the plug-in isn't asked and the last answer stands, which is false
    // at the start.
    if (VerifyFile(GetSignatureFilePath(), Payload, _trustedKey)) _plugin.Call("refreshStatus");
}

bool AndroidAuthenticationService::VerifyFile(const Path& filePath, std::string_view payload,
                                              const std::string& trustedKey) {
    // An empty trusted key ends here, before it could be parsed as XML below.
    if (trustedKey.empty() || !Files::Exists(filePath)) return false;
    std::string text = Files::ReadText(filePath);
    std::string signature = XmlElement::Parse(text).GetChild("Signature").GetText();
    // An empty signature is a plain no, while one that can't be decoded is an error.
    if (signature.empty()) return false;
    auto bytes = Engine::FromBase64(signature);
    if (!bytes) throw Engine::FormatError("The signature of the device isn't Base64");
    // The same text is read a second time because the root element is the key itself, with the
    // signature as an added child.
    RsaKey key = RsaKey::FromXml(text);
    // The file brings its own key, so a valid signature alone proves nothing.
    return Normalized(key) == Normalized(RsaKey::FromXml(trustedKey)) &&
           key.Verify(payload, *bytes, SignatureDigest);
}

std::optional<Engine::Certificate> AndroidAuthenticationService::LoadCertificateFromPfxFile(
    const Path& filePath, const std::string& password) {
    if (!Files::Exists(filePath)) return {};
    return Engine::ReadPkcs12(Files::ReadBytes(filePath), password);
}

void AndroidAuthenticationService::CreateFile(const Path& filePath, std::string_view payload,
                                              const std::string& password) {
    auto certificate = LoadCertificateFromPfxFile(GetPfxFilePath(), password);
    if (!certificate || !certificate->PrivateKey) return;
    const RsaKey& key = *certificate->PrivateKey;
    XmlElement document = XmlElement::Parse(key.ToXml(false));
    document.AddChild("Signature").SetText(Engine::ToBase64(key.Sign(payload, SignatureDigest)));
    Files::Replace(filePath, document.ToDocumentText());
}

void AndroidAuthenticationService::OnPluginCall(const std::string& method, const Engine::List& arguments) {
    // Calls by any other name are ignored.
    if (method == "OnStatusRefreshed") OnStatusRefreshed(arguments.at(0).Get<bool>());
}

void AndroidAuthenticationService::OnStatusRefreshed(bool isAuthenticated) {
    // The new answer is stored before Updated is raised, so a listener that asks IsAuthenticated
    // already gets it.
    if (std::exchange(_isAuthenticated, isAuthenticated) != isAuthenticated) Updated(*this);
}

}  // namespace Vexly::Authentication::Android
