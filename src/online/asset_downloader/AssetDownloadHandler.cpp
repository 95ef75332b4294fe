/*
 * Keeps an arriving file under the working folder until its owner has checked it and moves it into
 * place. The owner lets it add a range to the request before sending, then feeds it each part. The
 * status of the answer decides whether parts extend the earlier piece or replace it.
 */
#include "online/asset_downloader/AssetDownloadHandler.h"

#include "online/asset_downloader/AssetDirectory.h"
#include "online/asset_downloader/Manifest.h"

namespace Vexly::Downloads::Requests {

using Engine::FileSystem;
using Manifest::ManifestManager;

AssetDownloadHandler::AssetDownloadHandler(const std::string& relativePath)
    : _relativePath(relativePath),
      _workingPath(FileIO::Files::Persistent.GetPath() / WorkingDirectory / relativePath),
      _completedPath(FileIO::Files::Persistent.GetPath() / relativePath) {}

bool AssetDownloadHandler::PopulateRequestHeader(Engine::HttpRequest& request) const {
    if (!Engine::Files::Exists(_workingPath) || !ManifestManager::IsInitialized() ||
        !ManifestManager::GetLocalManifest().Contains(_relativePath))
        return false;
    // With 1000 bytes on disk this asks for "bytes=1000-", which starts at the first missing byte
    // because offsets count from 0.
    request.headers.push_back(
        {"Range", "bytes=" + std::to_string(std::filesystem::file_size(_workingPath)) + "-"});
    return true;
}

void AssetDownloadHandler::Receive(const Engine::HttpTransfer& transfer, Engine::ByteView part) {
    // Counted before the status is looked at, so the speed covers content that is thrown away as
    // well.
    _bytesReceived += part.size();
    // What comes with any other answer is a page for people, too.
    if (transfer.IsPage() || (transfer.GetStatus() != 200 && transfer.GetStatus() != 206)) return;
    try {
        // A server that knows no parts sends the whole file.
        if (!_isBegun) Begin(transfer.GetStatus() == 206);
        // Begin must run only once: with status 200 it would otherwise delete the parts written
        // before.
        _isBegun = true;
        FileSystem::Current().Append(_workingPath, part);
    } catch (const Engine::IoError&) {
        // Any trouble in writing counts as a full disk, and the flag lets the owner learn of it
        // after the transfer.
        _isDiskFull = true;
        throw;
    }
}

void AssetDownloadHandler::Begin(bool isResumed) const {
    Engine::Files::CreateFolder(_workingPath.parent_path());
    if (!isResumed) DeleteWorkingFile();
}

void AssetDownloadHandler::MoveIntoPlace() const {
    Engine::Files::CreateFolder(_completedPath.parent_path());
    Engine::Files::Move(_workingPath, _completedPath);
}

}  // namespace Vexly::Downloads::Requests
