#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/network/Http.h"

namespace Vexly::Downloads::Requests {

/// What content servers tell about a file.
enum class RequestHeader {
    AcceptRanges,
    CacheControl,
    Connection,
    ContentLength,
    ContentType,
    Date,
    ETag,
    LastModified,
    Server,
    Via,
    XAmzCfId,
    XCache
};
constexpr auto EnumNames(RequestHeader) {
    using enum RequestHeader;
    return std::to_array<Engine::EnumName<RequestHeader>>({{AcceptRanges, "Accept-Ranges"},
                                                           {CacheControl, "Cache-Control"},
                                                           {Connection, "Connection"},
                                                           {ContentLength, "Content-Length"},
                                                           {ContentType, "Content-Type"},
                                                           {Date, "Date"},
                                                           {ETag, "ETag"},
                                                           {LastModified, "Last-Modified"},
                                                           {Server, "Server"},
                                                           {Via, "Via"},
                                                           {XAmzCfId, "X-Amz-Cf-Id"},
                                                           {XCache, "X-Cache"}});
}

/// Headers of a request, each once with all its values. The cookies that open the server are always there.
class AssetDownloadRequestHeaders {
public:
    AssetDownloadRequestHeaders();

    void Add(const std::string& name, const std::string& value);
    std::vector<Engine::HttpHeader> GetHeaders() const;

private:
    std::map<std::string, std::vector<std::string>> _headers;
};

}  // namespace Vexly::Downloads::Requests
