/*
 * Runs transfers against a small local server, both straight into memory and through the file
 * cache. Transfers advance through calls of UpdateHttp, so whoever waits for a request has to keep
 * calling it. The cache tests follow one path through several versions and through broken
 * transfers, where the part that arrived is kept and the next try asks for the rest.
 */
#include "platform/io/Http.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "platform/io/Files.h"
#include "support/FileServer.h"
#include "support/TemporaryFolder.h"

namespace {
struct Http : testing::Test {
    TemporaryFolder folder;
    FileServer server;

    // A fatal assertion leaves just this function, so the caller goes on even when the request
    // isn't done.
    static void Wait(HttpRequest& request) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!request.Done() && std::chrono::steady_clock::now() < end) {
            UpdateHttp();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(request.Done());
    }
    // An error comes back as text after "! ", so that one comparison covers both outcomes.
    std::string Get(const std::string& url, const HttpLimits& limits = {}) {
        const auto request = HttpGet(url, limits);
        Wait(*request);
        return request->Error().empty() ? std::string(AsText(request->TakeBytes())) : "! " + request->Error();
    }
    /// Through the cache, with the file's content.
    std::string GetCached(const std::string& path, int version) {
        // The cache entry is named by the path without the server's address, and FindHttpCached is
        // asked with the same path.
        const auto request = HttpGetCached(server.Address() + path, path, version);
        Wait(*request);
        if (!request->Error().empty()) return "! " + request->Error();
        return std::string(AsText(ReadFile(request->File()).value_or(Bytes())));
    }
};
}  // namespace

TEST_F(Http, FetchesAFile) {
    const std::string body(3'000'000, 'x');
    // The client has to encode the address: the space becomes %20 and 中 its three UTF-8 bytes.
    server.Put("/a%20%E4%B8%AD.bin", {body});
    const auto request = HttpGet(server.Address().substr(7) + "/a 中.bin");  // without "http://"
    EXPECT_FALSE(request->Done());
    EXPECT_EQ(request->Progress(), 0);
    Wait(*request);
    EXPECT_EQ(request->Error(), "");
    EXPECT_EQ(request->Progress(), 1);
    EXPECT_EQ(request->Size(), 3'000'000);
    // Compared outside EXPECT_EQ, so that a failure doesn't print three million characters.
    EXPECT_TRUE(AsText(request->TakeBytes()) == body);
}

TEST_F(Http, TellsWhatWentWrong) {
    server.Put("/short", {.body = "12345", .cutAt = 3});
    server.Put("/stalls", {.body = "12345", .cutAt = 3, .stalls = true});
    server.Put("/long", {"12345"});
    server.Put("/moved", {"", 302, "Location: /long\r\n"});
    // Redirects are followed, as /moved shows, but one that leaves HTTP for a local file is
    // refused.
    server.Put("/out", {"", 302, "Location: file:///etc/passwd\r\n"});
    const std::string address = server.Address();
    EXPECT_EQ(Get(address + "/moved"), "12345");
    EXPECT_EQ(Get(address + "/none"), "! the server answered 404");
    EXPECT_EQ(Get(address + "/long", {.maxBytes = 4})[0], '!');
    EXPECT_EQ(Get(address + "/short")[0], '!');
    EXPECT_EQ(Get(address + "/out")[0], '!');
    EXPECT_EQ(Get("file:///etc/passwd")[0], '!');
    EXPECT_EQ(Get("ftp://127.0.0.1/a")[0], '!');
    EXPECT_EQ(Get("")[0], '!');
    // The rest of the body doesn't come, so the idle limit of one second has to end this request.
    EXPECT_EQ(Get(address + "/stalls", {.idleSeconds = 1})[0], '!');
    EXPECT_EQ(Get("http://127.0.0.1:1/")[0], '!');
}

TEST_F(Http, EndsATransferThatNobodyWaitsFor) {
    server.Put("/a", {.body = std::string(1'000'000, 'x'), .cutAt = 500'000, .stalls = true});
    auto request = HttpGet(server.Address() + "/a");
    while (request->Progress() == 0) UpdateHttp();
    // Half of the body is all that comes, so the request is dropped in the middle of its transfer.
    EXPECT_LT(request->Progress(), 1);
    request.reset();
    // The next update has to cope with a transfer whose request is gone.
    UpdateHttp();
}

TEST_F(Http, KeepsFilesByAddressAndVersion) {
    server.Put("/a", {"old"});
    EXPECT_EQ(GetCached("/a", 2015), "old");
    server.Put("/a", {"new"});
    // The same version comes from the cache; the count of requests below shows that the server
    // wasn't asked again.
    EXPECT_EQ(GetCached("/a", 2015), "old");
    EXPECT_EQ(server.Requests().size(), 1u);
    EXPECT_EQ(GetCached("/a", 2016), "new");
    EXPECT_FALSE(FindHttpCached("/a", 2016).empty());
    EXPECT_FALSE(FindHttpCached("/a", 2015).empty());
    EXPECT_TRUE(FindHttpCached("/a", 2017).empty());
    // With true as third argument an older version will do, and the newest of them is taken: 2016,
    // not 2015.
    EXPECT_EQ(FindHttpCached("/a", 2017, true), FindHttpCached("/a", 2016));
    EXPECT_TRUE(FindHttpCached("/b", 2016, true).empty());
    EXPECT_EQ(GetCached("/a", 2017), "new");
    EXPECT_FALSE(FindHttpCached("/a", 2015).empty());  // the one in use may be older than failed updates
    HttpGetCached(server.Address() + "/a", "/a", 2017)->Discard();
    // With 2017 discarded, tidying keeps 2016 as the newest and removes 2015.
    TidyHttpCache();
    EXPECT_TRUE(FindHttpCached("/a", 2015).empty());
    EXPECT_FALSE(FindHttpCached("/a", 2016).empty());

    server.Put("/a", {"newer"});
    // Discarding a file lets the same version be fetched again.
    HttpGetCached(server.Address() + "/a", "/a", 2016)->Discard();
    EXPECT_EQ(GetCached("/a", 2016), "newer");
    EXPECT_TRUE(ClearHttpCache());
    EXPECT_TRUE(FindHttpCached("/a", 2016, true).empty());
}

TEST_F(Http, GoesOnWhereABrokenTransferEnded) {
    // After four bytes the next try asks for the range from byte 4. A server without ranges sends
    // the whole file instead, which must replace the kept part and not follow it, or the result
    // would be "01230123456789".
    for (const bool ranges : {true, false}) {
        const std::string path = ranges ? "/a" : "/b";
        server.Put(path, {.body = "0123456789", .cutAt = 4, .ranges = ranges});
        EXPECT_EQ(GetCached(path, 1)[0], '!');
        server.Put(path, {.body = "0123456789", .ranges = ranges});
        EXPECT_EQ(GetCached(path, 1), "0123456789");
        EXPECT_NE(server.Requests().back().find("Range: bytes=4-"), std::string::npos);
    }
    // What was kept is longer than the file: the next try begins anew.
    server.Put("/c", {.body = "0123456789", .cutAt = 4});
    EXPECT_EQ(GetCached("/c", 1)[0], '!');
    server.Put("/c", {"012"});
    // Four bytes are kept but the file now has three, so the range can't be served. The failure
    // drops the kept part, and the next try gets the whole file.
    EXPECT_EQ(GetCached("/c", 1), "! the server answered 416");
    EXPECT_EQ(GetCached("/c", 1), "012");
    // The server answers with a part that nobody asked for.
    server.Put("/d", {.body = "0123456789", .cutAt = 4});
    EXPECT_EQ(GetCached("/d", 1)[0], '!');
    // Bytes 3 to 6 answer a request that starts at 4; appending them would repeat the 3.
    server.Put("/d", {"3456", 206, "Content-Range: bytes 3-6/10\r\n"});
    EXPECT_EQ(GetCached("/d", 1), "! the server sent another part of the file");
    server.Put("/d", {"0123456789"});
    EXPECT_EQ(GetCached("/d", 1), "0123456789");
}
