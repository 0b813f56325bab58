#pragma once
#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

/// A small web server on this machine. It serves what a test puts there, and files of a folder.
class FileServer {
public:
    struct Answer {
        std::string body;
        int status = 200;
        std::string headers = {};               // "Name: value\r\n"
        std::size_t cutAt = std::string::npos;  // the connection ends after so many bytes of the body ...
        bool stalls = false;                    // ... or stays open without another one
        bool ranges = true;                     // whether it can send a part
        std::size_t pace = 0;                   // so many bytes each eighth of a second; 0: all at once
    };

    FileServer();
    ~FileServer();
    FileServer(const FileServer&) = delete;
    FileServer& operator=(const FileServer&) = delete;

    /// "http://127.0.0.1:4711"
    std::string Address() const { return "http://127.0.0.1:" + std::to_string(m_port); }
    /// `path` begins with '/' and has no query, which requests may add.
    void Put(const std::string& path, Answer answer);
    void ServeFolder(std::string folder);
    /// The first lines ("GET /a HTTP/1.1") and headers of all requests so far.
    std::vector<std::string> Requests() const;

private:
    void Accept();
    void Serve(int connection);
    Answer Find(const std::string& path) const;

    int m_socket;
    int m_port;
    std::atomic<bool> m_stop = false;
    mutable std::mutex m_mutex;
    std::map<std::string, Answer> m_answers;
    std::string m_folder;
    std::vector<std::string> m_requests;
    std::vector<std::thread> m_connections;  // only the accepting thread touches it while it runs
    std::thread m_accepting;
};
