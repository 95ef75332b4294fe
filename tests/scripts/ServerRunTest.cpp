/*
 * Runs the game against a server in the test's own process, which can watch, redirect and list
 * what the game sends. One part kills the game in the middle of an update and restarts the server,
 * then looks for the progress on a second device. The other part gathers the names of all fields
 * in the recorded requests and compares them with a document in the docs folder. A device is
 * simply a data folder, so a new name means a player with nothing saved locally.
 */
#include <gmock/gmock.h>

#include <csignal>
#include <set>
#include <sstream>

#include "ChangedContent.h"
#include "engine/device/Preferences.h"
#include "engine/files/Json.h"
#include "engine/network/Uri.h"
#include "server/Server.h"

namespace Engine {
namespace {

const Path Project = Path(SCRIPTS) / "../..";

/// The game plays against its own server, which knows all services.
class ServerRunTest : public testing::Test {
protected:
    ServerRunTest() { StartServer(); }

    std::vector<std::string> GetOptions(const std::string& device) const {
        return {"--server", Folder / "server", "--data", Folder / device};
    }
    void Play(const std::string& device, const char* script, const std::string& saved) {
        Files::Replace(Folder / "script.txt", script);
        auto options = GetOptions(device);
        options.insert(options.end(), {"--saved", saved});
        PlayedScript run(Folder / "script.txt", options);
        ASSERT_EQ(run.Status, 0) << run.GetLog();
    }
    // Preferences are shared by the whole process, so the device's file is opened just for this
    // question and let go of again.
    bool IsSaved(const std::string& device, const char* flag) const {
        Preferences::Open(Folder / device / "preferences.json");
        bool isSaved = Preferences::GetInt(flag) == 1;
        Preferences::Open({});
        return isSaved;
    }

    /// What it has answered is on its disk.
    void StartServer() {
        auto watch = [this](const OwnServer::Request& request) {
            // The exchange sets Victim to 0 as it reads it, so later updates kill nothing. It is
            // atomic because the test's own thread is waiting for the game while this runs in
            // another.
            if (Victim > 0 && request.Body.starts_with(R"({"operation":"update")"))
                kill(Victim.exchange(0), SIGKILL);
        };
        // The old server is gone before the new one starts on the same data folder, so what the
        // new one knows has come from the disk.
        Server.reset();
        Server.emplace(
            OwnServer::Server::Settings{Project / "tools/server/content", Folder / "server", 0, watch});
    }

    TemporaryFolder Folder;
    /// The game that is killed when it sends what has changed.
    std::atomic<pid_t> Victim = 0;
    // Declared last so that it ends first, while the folder and Victim, which its watcher uses,
    // still exist.
    std::optional<OwnServer::Server> Server;
};

TEST_F(ServerRunTest, ProgressFollowsThePlayerThoughGameAndServerAreKilled) {
    constexpr const char* player = "CloudSaveId=Ann,DISCOVERED_Elephant,COMPLETED_Elephant";
    // Far longer than needed: this game is meant to end by the kill and not by its script.
    Files::Replace(Folder / "script.txt", "wait 600");
    // Starts the game directly, so that the process id is that of the game itself.
    std::vector<std::string> command{PROGRAM,   "--headless", "--script", Folder / "script.txt",
                                     "--saved", player};
    for (const std::string& option : GetOptions("phone")) command.push_back(option);
    pid_t game = StartProgram(command, Folder / "log.txt");
    Victim = game;
    int status = 0;
    waitpid(game, &status, 0);
    // An ordinary exit would mean that no update was ever sent.
    ASSERT_TRUE(WIFSIGNALED(status)) << Files::ReadText(Folder / "log.txt");

    // The flags are no longer passed, just the player's id. The phone has to take up what it saved
    // before it was killed and send it.
    Play("phone", "expect \"View MAIN_MENU: Opened\" 20\nwait 40", "CloudSaveId=Ann");
    StartServer();
    // The tablet's folder is new, so a finished elephant can only have come from the server. The
    // crocodile was never finished and shows that not everything counts as done.
    Play("tablet", "expect \"View MAIN_MENU: Opened\" 20\nwait 3", "CloudSaveId=Ann");
    EXPECT_TRUE(IsSaved("tablet", "COMPLETED_Elephant"));
    EXPECT_FALSE(IsSaved("tablet", "COMPLETED_Crocodile"));
}

TEST_F(ServerRunTest, TwoServersNeverShareAPort) {
    const std::string url = Server->GetUrl();
    int port = std::stoi(url.substr(url.rfind(':') + 1));
    EXPECT_THROW(OwnServer::Server({Folder / "served", Folder / "other", port}), IoError);
}

using Fields = std::set<std::string>;

/// Of each section: what its heading and its text name in backticks.
std::vector<std::pair<std::string, Fields>> ReadList() {
    std::vector<std::pair<std::string, Fields>> sections;
    std::istringstream text(Files::ReadText(Project / "docs/what-leaves-the-device.md"));
    for (std::string line; std::getline(text, line);) {
        if (line.starts_with("## ")) sections.push_back({line, {}});
        // Text before the first heading belongs to no section.
        if (sections.empty()) continue;
        std::istringstream parts(line);
        // Splitting at backticks gives plain text and code in turn: "Sends `a` and `b`" becomes
        // "Sends ", "a", " and ", "b". It starts anew on each line, so a name must not be broken
        // across two.
        bool isCode = false;
        for (std::string part; std::getline(parts, part, '`'); isCode = !isCode)
            if (isCode) sections.back().second.insert(part);
    }
    return sections;
}

/// All names in a document, and in documents that its texts hold.
void AddNames(const Value& value, Fields& names) {
    if (auto list = value.As<ListPtr>())
        for (const Value& element : **list) AddNames(element, names);
    if (auto text = value.As<std::string>(); text && text->starts_with('{'))
        AddNames(ParseJson(*text), names);
    auto table = value.As<TablePtr>();
    if (!table) return;
    for (const auto& [key, member] : **table) {
        // An entry with KeyName carries its name as a value, so {"KeyName": "Coins"} adds Coins
        // and not KeyName.
        names.insert(key == "KeyName" ? member.Get<std::string>() : key);
        AddNames(member, names);
    }
}

Fields NamesIn(const OwnServer::Request& request) {
    Fields names;
    for (const auto& [name, value] : request.Headers) names.insert(name);
    // The server's library notes these itself.
    for (const char* own : {"LOCAL_ADDR", "LOCAL_PORT", "REMOTE_ADDR", "REMOTE_PORT"}) names.erase(own);
    AddNames(request.Body, names);
    // For "/a?b=1" this is "b=1". Without a question mark the smaller number is the last place,
    // and one more is the end, which leaves an empty query.
    std::istringstream query(
        request.Target.substr(std::min(request.Target.find('?'), request.Target.size() - 1) + 1));
    for (std::string parameter; std::getline(query, parameter, '&');) {
        std::size_t equals = parameter.find('=');
        if (parameter.empty() || equals == parameter.npos) continue;
        names.insert(parameter.substr(0, equals));
        // The value is read as the path of a made-up address, without its slash, so that a JSON
        // text in it gives its names too.
        AddNames(Uri::Parse("http://host/" + parameter.substr(equals + 1))->GetPath().substr(1), names);
    }
    return names;
}

// A star at the end of a listed field stands for any rest: "X-*" covers "X-Id".
bool IsListed(const std::string& name, const Fields& fields) {
    return std::ranges::any_of(fields, [&](const std::string& field) {
        return field.ends_with('*') ? name.starts_with(field.substr(0, field.size() - 1)) : name == field;
    });
}

class LeavingTest : public ServerRunTest {
protected:
    /// The game begins with a film from the network.
    void PlayAll() {
        const std::string film = Server->GetUrl() + "files/Creatives/TRN/TRN_Vid_16x9.mp4";
        ChangedContent content;
        // The first file describes the film by its address on the server, the second makes the
        // splash scene show it.
        content.Replace("NativeMoviePlayer/Online.json",
                        R"({"type": "VideoResource", "_source": "Url", "_url": ")" + film + R"("})");
        content.Replace("Scenes/Splash.json", R"({"objects": [{"name": "Splash", "components": [{
            "type": "VideoView", "Resource": "NativeMoviePlayer/Online", "FlowActionOnClosed": "GO_TO_LEGAL"}]}]})");
        auto options = GetOptions("phone");
        options.insert(options.end(), {"--saved",
                                       "CloudSaveId=Ann,SeenFinalPayoff,AllFunFactsPlayed_Panda,"
                                       "COMPLETED_Elephant"});
        PlayedScript run = content.PlayText("expect \"View MAIN_MENU: Opened\" 60\nwait 60", options);
        ASSERT_EQ(run.Status, 0) << run.GetLog();
    }
    std::string GetHost(const OwnServer::Request& request) const {
        auto host = std::ranges::find(request.Headers, "Host", &std::pair<std::string, std::string>::first);
        // Cuts off the port: "localhost:8080" becomes "localhost". The request must have a Host
        // header.
        return host->second.substr(0, host->second.find(':'));
    }
};

TEST_F(LeavingTest, NothingLeavesTheDeviceThatTheListLacks) {
    // Set before the game starts, so that the list is also checked against requests that follow a
    // redirection.
    for (const char* path : {"/files/Creatives/TRN/TRN_Vid", "GET /account", "PUT /account"})
        Server->Add({"moved", path, 0, 1});
    PlayAll();
    const auto sections = ReadList();
    // The second section of the document holds what may be in any request, so its place there
    // matters.
    const Fields always = sections.at(1).second;
    const auto requests = Server->GetRequests();
    // Keeps the test from passing when hardly anything was sent.
    EXPECT_GE(requests.size(), 8u);
    int elsewhere = 0;
    for (const OwnServer::Request& request : requests) {
        if (GetHost(request) != "localhost") {
            ++elsewhere;
            EXPECT_TRUE(request.Target.starts_with("/files/")) << request.Target;
        }
        // Takes the path between the backticks of a heading, and the first one that begins the
        // target wins. A longer path must therefore stand before a shorter one that it starts
        // with.
        auto section = std::ranges::find_if(sections, [&](const auto& each) {
            std::size_t path = each.first.find("`/");
            return path != std::string::npos &&
                   request.Target.starts_with(each.first.substr(path + 1, each.first.rfind('`') - path - 1));
        });
        ASSERT_NE(section, sections.end()) << request.Target;
        for (const std::string& name : NamesIn(request))
            EXPECT_TRUE(IsListed(name, always) || IsListed(name, section->second))
                << name << " in " << section->first;
    }
    EXPECT_EQ(elsewhere, 1) << "the film has moved";
}

}  // namespace
}  // namespace Engine
