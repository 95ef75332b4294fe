#pragma once

#include <algorithm>
#include <limits>
#include <map>
#include <memory>

#include "engine/base/Errors.h"
#include "engine/files/Files.h"

namespace Engine {

/// What a program that was stopped in the middle finds when it starts again.
enum class Loss {
    /// The program was killed: all that it did is there.
    Nothing,
    /// The power was cut: names are there, but what wasn't synced is torn.
    Content,
    /// The power was cut: names that weren't synced are gone too.
    ContentAndNames,
};

/// All changes below a folder go through this disk while it lives. It can stop the program at any step, cut
/// the power there, or be full. Folders themselves are never lost.
class FaultyDisk : public FileSystem {
public:
    explicit FaultyDisk(Path root) : _root(std::move(root)) {
        Remember();
        Use(this);
    }
    ~FaultyDisk() override { Use(nullptr); }

    /// The program ends in the middle of this step, counted from 0. Nothing that it still tries has any
    /// effect.
    void StopAt(int step) { _stopAt = step; }
    bool HasStopped() const { return _step > _stopAt; }
    void SetFreeSpace(std::size_t bytes) { _freeSpace = bytes; }

    /// Puts in the folder what the program finds at its next start, which nothing stops.
    void Restart(Loss loss) {
        const Names& names = loss == Loss::ContentAndNames ? _syncedNames : _names;
        for (const Path& file : Files::List(_root, "")) std::filesystem::remove(file);
        for (const auto& [path, content] : names) {
            bool isTorn = loss != Loss::Nothing && !content->isSynced;
            FileSystem::Write(path, ByteView(content->bytes).first(content->bytes.size() / (isTorn ? 2 : 1)));
        }
        _stopAt = Never;
        Remember();
    }

    void Write(const Path& file, ByteView content) override {
        bool isWhole = Begin();
        FileSystem::Write(file, {});
        if (auto known = _names.find(file); known != _names.end()) known->second->bytes.clear();
        Add(file, content, isWhole);
    }
    void Append(const Path& file, ByteView content) override { Add(file, content, Begin()); }
    void Sync(const Path& fileOrFolder) override {
        BeginWhole();
        if (auto file = _names.find(fileOrFolder); file != _names.end()) {
            file->second->isSynced = true;
            return;
        }
        auto isInside = [&](const auto& entry) { return entry.first.parent_path() == fileOrFolder; };
        std::erase_if(_syncedNames, isInside);
        std::ranges::copy_if(_names, std::inserter(_syncedNames, _syncedNames.end()), isInside);
    }
    void Rename(const Path& from, const Path& to) override {
        BeginWhole();
        FileSystem::Rename(from, to);
        _names[to] = _names[from];
        _names.erase(from);
    }
    void Delete(const Path& file) override {
        BeginWhole();
        FileSystem::Delete(file);
        _names.erase(file);
    }

private:
    struct Content {
        Bytes bytes;
        bool isSynced = false;
    };
    using Names = std::map<Path, std::shared_ptr<Content>>;
    static constexpr int Never = std::numeric_limits<int>::max();

    void Remember() {
        _names.clear();
        for (const Path& file : Files::List(_root, "")) {
            _names[file] = std::make_shared<Content>(Content{Files::ReadBytes(file), true});
        }
        _syncedNames = _names;
    }
    /// False in the step that ends the program.
    bool Begin() {
        int step = _step++;
        if (step > _stopAt) throw IoError("The program has ended");
        return step < _stopAt;
    }
    void BeginWhole() {
        if (!Begin()) throw IoError("The program ends here");
    }
    void Add(const Path& file, ByteView content, bool isWhole) {
        std::size_t possible = std::min(_freeSpace, content.size() / (isWhole ? 1 : 2));
        ByteView part = content.first(possible);
        FileSystem::Append(file, part);
        std::shared_ptr<Content>& known = _names[file];
        if (!known) known = std::make_shared<Content>();
        known->bytes.insert(known->bytes.end(), part.begin(), part.end());
        known->isSynced = false;
        _freeSpace -= possible;
        if (!isWhole) throw IoError("The program ends here");
        if (possible < content.size()) throw IoError("No space left for " + file.string());
    }

    Path _root;
    Names _names;
    Names _syncedNames;
    int _step = 0;
    int _stopAt = Never;
    std::size_t _freeSpace = std::numeric_limits<std::size_t>::max();
};

}  // namespace Engine
