#pragma once
#include <cstdio>
#include <memory>
#include <string>

#include "platform/Reader.h"

struct HttpLimits {
    int connectSeconds = 15;
    int idleSeconds = 60;  // a transfer ends after so long a time ...
    int leastSpeed = 1;    // ... with fewer bytes a second than this
    int totalSeconds = 0;  // it ends then, however fast it is; 0: never
    std::int64_t maxBytes = 512 << 20;
};

/// A file on its way from a web server. It moves on in UpdateHttp; destroying it ends the transfer.
class HttpRequest {
public:
    ~HttpRequest();
    HttpRequest(const HttpRequest&) = delete;
    HttpRequest& operator=(const HttpRequest&) = delete;

    /// Everything has arrived, or the request has failed.
    bool Done() const { return m_done; }
    /// Why it failed; empty while it runs and after success.
    const std::string& Error() const { return m_error; }
    /// It failed because the server has no such file, not because of the network.
    bool IsMissing() const { return m_isMissing; }
    /// It failed because the disk didn't take the file.
    bool IsDiskFull() const { return m_isDiskFull; }
    /// 0 to 1; it stays 0 until the end when the server doesn't tell the size.
    float Progress() const;
    /// Bytes that have arrived, those of an earlier try included.
    std::int64_t Size() const { return m_size; }

    /// What HttpGet has fetched.
    Bytes TakeBytes() { return std::move(m_bytes); }
    /// Where HttpGetCached keeps what it has fetched.
    const std::string& File() const { return m_file; }
    /// The file turned out to be damaged: the next request fetches it anew.
    void Discard();

private:
    friend std::unique_ptr<HttpRequest> HttpGet(const std::string&, const HttpLimits&);
    friend std::unique_ptr<HttpRequest> HttpGetCached(const std::string&, const std::string&, int,
                                                      const HttpLimits&);
    friend void UpdateHttp();
    HttpRequest() = default;
    void Start(const std::string& url, const HttpLimits& limits);
    void OpenPart();
    bool Take(ByteView bytes);
    bool PlaceFirstByte();
    void CantWrite(const std::string& path);
    void Finish(int result);
    void FinishPart(bool keep);
    void Close();

    void* m_easy = nullptr;
    bool m_done = false;
    std::string m_error;
    Bytes m_bytes;
    std::string m_file;
    std::FILE* m_part = nullptr;  // where a cached file grows
    std::int64_t m_kept = 0;      // its length after an earlier try
    std::int64_t m_size = 0;
    std::int64_t m_maxBytes = 0;
    bool m_begun = false;
    bool m_isMissing = false;
    bool m_isDiskFull = false;
};

/// Fetches a file into memory. Only http and https are spoken, also after a redirection; http is meant when
/// the address names neither.
std::unique_ptr<HttpRequest> HttpGet(const std::string& url, const HttpLimits& limits = {});
/// The same through a cache on disk that outlives the application. The caller names the file and its version:
/// one that is kept is there at once, without asking the server. A broken transfer goes on where it ended.
/// Other versions stay too, until TidyHttpCache.
std::unique_ptr<HttpRequest> HttpGetCached(const std::string& url, const std::string& name, int version,
                                           const HttpLimits& limits = {});
/// Where the cache keeps that version of a file, or else the newest one if any will do; empty when it has
/// none.
std::string FindHttpCached(const std::string& name, int version, bool anyVersion = false);
/// The next request fetches that version anew.
void ForgetHttpCached(const std::string& name, int version);
/// An update is complete: of each file only the newest version is still needed.
void TidyHttpCache();
/// False when a file could not be removed.
bool ClearHttpCache();

/// Moves all requests on without waiting for anything. Once a frame.
void UpdateHttp();
