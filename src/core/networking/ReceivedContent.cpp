/*
 * Judges received content by parsing or decoding it, and turns a decoder's FormatError into a
 * plain no. Decoded results are thrown away, since only the success of decoding matters.
 */
#include "core/networking/ReceivedContent.h"

#include <algorithm>

#include "core/json/JsonFile.h"
#include "engine/base/Errors.h"
#include "engine/base/Workers.h"
#include "engine/drawing/Image.h"
#include "engine/video/Film.h"

namespace Vexly::Networking {

namespace {

bool IsPicture(const std::string& content) {
    try {
        const Engine::Bytes file(content.begin(), content.end());
        auto [width, height] = Engine::ReadImageSize(file);
        // The size is read first, so that an image with too many pixels is refused before
        // DecodeImage has to unpack it.
        if (width * height > Engine::MostForeignPixels) return false;
        Engine::DecodeImage(file);
        return true;
    } catch (const Engine::FormatError&) {
        return false;
    }
}

bool IsFilm(const std::shared_ptr<const std::string>& content) {
    try {
        const Engine::FilmSource source{"from the network", content};
        Engine::FilmPictures pictures(source, Engine::Workers::IsAbandoned);
        Engine::FilmPicture first;
        if (!pictures.Read(first)) return false;
        // A silent film passes on its first picture alone. With sound, track 0 has to be readable
        // too, and a FormatError there refuses the film.
        if (!pictures.GetSoundTracks().empty())
            Engine::ReadFilmSound(source, 0, Engine::Workers::IsAbandoned);
        return true;
    } catch (const Engine::FormatError&) {
        return false;
    }
}

}  // namespace

bool ReceivedContent::IsDocument(const std::string& text) {
    Json::JsonFile document;
    document.ParseFromString(text);
    // An empty object, or one that holds nothing but the hash key, counts as saying nothing.
    return std::ranges::any_of(document.GetAllKeys(),
                               [](const std::string& key) { return key != Json::JsonFile::HashKey; });
}

bool ReceivedContent::IsPictureOrFilm(const std::shared_ptr<const std::string>& content) {
    // The film reader runs only when the content fails as a picture.
    return IsPicture(*content) || IsFilm(content);
}

}  // namespace Vexly::Networking
