/*
 * Answers HTTP requests on the loopback interface for tests. The constructor opens a listening
 * socket and starts one thread that accepts; each connection then gets a thread of its own, which
 * reads one request, looks up its answer, sends it and closes. Answers, folder and request log are
 * shared under one mutex. A stop flag, looked at in the waiting and sending loops, lets the
 * destructor join the threads.
 */
#include "support/FileServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "platform/Numbers.h"
#include "platform/io/Files.h"

namespace {
// Polls in steps of 20 ms, so that a stop is noticed soon. True can also mean that the peer has
// hung up; the call that follows finds that out.
bool WaitFor(int socket, const std::atomic<bool>& stop) {
    pollfd wait{socket, POLLIN, 0};
    while (!stop)
        if (poll(&wait, 1, 20) > 0) return true;
    return false;
}
}  // namespace

FileServer::FileServer() : m_socket(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The port is still 0 here, so the system picks a free one, and getsockname reads back which.
    bind(m_socket, reinterpret_cast<sockaddr*>(&address), size);
    listen(m_socket, 16);
    getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &size);
    m_port = ntohs(address.sin_port);
    m_accepting = std::thread([this] { Accept(); });
}

FileServer::~FileServer() {
    // The order matters: once the accepting thread has ended, m_connections no longer grows and
    // can be walked without a lock. The socket is closed last, when no thread uses it.
    m_stop = true;
    m_accepting.join();
    for (std::thread& connection : m_connections) connection.join();
    close(m_socket);
}

void FileServer::Put(const std::string& path, Answer answer) {
    std::lock_guard lock(m_mutex);
    m_answers[path] = std::move(answer);
}
void FileServer::ServeFolder(std::string folder) {
    std::lock_guard lock(m_mutex);
    m_folder = std::move(folder);
}
std::vector<std::string> FileServer::Requests() const {
    std::lock_guard lock(m_mutex);
    return m_requests;
}

void FileServer::Accept() {
    while (WaitFor(m_socket, m_stop)) {
        const int connection = accept(m_socket, nullptr, nullptr);
        if (connection >= 0) m_connections.emplace_back([this, connection] { Serve(connection); });
    }
}

// The caller holds m_mutex. An answer that was put comes before a file of the same path, and it is
// returned as a copy, so it can be used after unlocking.
FileServer::Answer FileServer::Find(const std::string& path) const {
    const auto found = m_answers.find(path);
    if (found != m_answers.end()) return found->second;
    if (!m_folder.empty())
        if (const auto file = PathInside(m_folder, path.substr(1)))
            if (const auto bytes = ReadFile(*file)) return {std::string(AsText(*bytes))};
    return {"", 404};
}

void FileServer::Serve(int connection) {
    std::string request;
    char buffer[4096];
    while (request.find("\r\n\r\n") == std::string::npos && WaitFor(connection, m_stop)) {
        const ssize_t count = recv(connection, buffer, sizeof buffer, 0);
        if (count <= 0) break;
        request.append(buffer, static_cast<std::size_t>(count));
    }
    const auto blank = request.find(' ');
    if (blank != std::string::npos) {
        std::unique_lock lock(m_mutex);
        // For "GET /a?x=1 HTTP/1.1" the first blank is at 3 and the '?' at 6, which leaves the two
        // characters "/a".
        Answer answer = Find(request.substr(blank + 1, request.find_first_of(" ?", blank + 1) - blank - 1));
        // Logged before anything is sent, so a client that has its answer finds its request in the
        // log. Sending happens without the lock, so a slow answer doesn't hold up the others.
        m_requests.push_back(request);
        lock.unlock();
        std::string_view body = answer.body;
        const auto range = request.find("Range: bytes=");
        if (range != std::string::npos && answer.ranges && answer.status == 200) {
            // Only the start of the range counts; the rest of the body is sent whatever end was
            // asked for. With "bytes=4-" and ten bytes, the answer is "bytes 4-9/10" and six
            // bytes.
            const auto from = request.substr(range + 13, request.find('-', range) - range - 13);
            const auto start = ParseNumber<std::size_t>(from).value_or(0);
            if (start >= body.size()) {
                answer.status = 416;
                body = {};
            } else {
                answer.status = 206;
                answer.headers += "Content-Range: bytes " + from + "-" + std::to_string(body.size() - 1) +
                                  "/" + std::to_string(body.size()) + "\r\n";
                body.remove_prefix(start);
            }
        }
        const std::string head = "HTTP/1.1 " + std::to_string(answer.status) + " x\r\nConnection: close\r\n" +
                                 answer.headers + "Content-Length: " + std::to_string(body.size()) +
                                 "\r\n\r\n";
        send(connection, head.data(), head.size(), MSG_NOSIGNAL);
        // Cut only after Content-Length was told, so the client expects more than it gets.
        body = body.substr(0, answer.cutAt);
        while (!body.empty() && !m_stop) {
            if (answer.pace > 0) std::this_thread::sleep_for(std::chrono::milliseconds(125));
            const std::size_t next = answer.pace > 0 ? std::min(answer.pace, body.size()) : body.size();
            // MSG_NOSIGNAL turns a lost client into an error result here; otherwise SIGPIPE could
            // end the test program.
            const ssize_t count = send(connection, body.data(), next, MSG_NOSIGNAL);
            if (count <= 0) break;
            body.remove_prefix(static_cast<std::size_t>(count));
        }
        if (answer.stalls) WaitFor(connection, m_stop);  // until the client hangs up
    }
    close(connection);
}
