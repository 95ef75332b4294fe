/*
 * Parses and joins addresses with libcurl's URL functions. Parse is Follow on an empty Uri, so
 * both give the same normal form, and a Uri is filled only after libcurl has accepted the text.
 */
#include "engine/network/Uri.h"

#include <curl/curl.h>

#include <memory>

#include "engine/culture/Unicode.h"

namespace Engine {

namespace {

using UriParts = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;

/// Empty when it is missing or can't be written so.
std::string GetPart(const UriParts& parts, CURLUPart part, unsigned flags = 0) {
    char* text = nullptr;
    curl_url_get(parts.get(), part, &text, flags);
    // The text belongs to libcurl's allocator, so curl_free has to release it; a null one is fine.
    std::unique_ptr<char, decltype(&curl_free)> owner(text, &curl_free);
    return text ? text : "";
}

}  // namespace

std::optional<Uri> Uri::Parse(const std::string& text) {
    return Uri().Follow(text);
}

std::optional<Uri> Uri::Follow(const std::string& reference) const {
    constexpr unsigned flags = CURLU_URLENCODE | CURLU_ALLOW_SPACE;
    UriParts parts(curl_url(), &curl_url_cleanup);
    if (!_text.empty()) curl_url_set(parts.get(), CURLUPART_URL, _text.c_str(), flags);
    // With a base already set, libcurl resolves the reference against it: from "/x/y", "z" leads
    // to "/x/z".
    if (curl_url_set(parts.get(), CURLUPART_URL, reference.c_str(), flags)) return {};
    Uri uri;
    uri._scheme = GetPart(parts, CURLUPART_SCHEME);
    uri._host = Unicode::ToLower(GetPart(parts, CURLUPART_HOST));
    // Put back before the whole text is read, so that the text has the lower-case host too.
    curl_url_set(parts.get(), CURLUPART_HOST, uri._host.c_str(), 0);
    uri._text = GetPart(parts, CURLUPART_URL);
    uri._path = GetPart(parts, CURLUPART_PATH, CURLU_URLDECODE);
    return uri;
}

}  // namespace Engine
