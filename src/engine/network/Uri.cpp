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
    std::unique_ptr<char, decltype(&curl_free)> owner(text, &curl_free);
    return text ? text : "";
}

}  // namespace

std::optional<Uri> Uri::Parse(const std::string& text) {
    UriParts parts(curl_url(), &curl_url_cleanup);
    if (curl_url_set(parts.get(), CURLUPART_URL, text.c_str(), CURLU_URLENCODE | CURLU_ALLOW_SPACE))
        return {};
    std::string host = Unicode::ToLower(GetPart(parts, CURLUPART_HOST));
    curl_url_set(parts.get(), CURLUPART_HOST, host.c_str(), 0);
    Uri uri;
    uri._text = GetPart(parts, CURLUPART_URL);
    uri._path = GetPart(parts, CURLUPART_PATH, CURLU_URLDECODE);
    return uri;
}

}  // namespace Engine
