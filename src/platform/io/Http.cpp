/*
 * Fetches files through libcurl's multi interface, into memory or into a cache on disk. Start
 * hands a transfer to the one shared multi handle; UpdateHttp then drives it, libcurl passes
 * arriving bytes to Take, and an ended transfer comes back through Finish. A cached file grows
 * under its version number with ".part" added and gets the plain number as its name only when
 * complete, so a file found under that name counts as whole. The multi handle and the counters
 * have no lock, so requests and UpdateHttp belong on one thread.
 */
#include "platform/io/Http.h"

#include <curl/curl.h>
#include <sys/file.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>

#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/io/Files.h"

namespace {
constexpr auto kTimeInFrame = std::chrono::milliseconds(4);

// Requests that hold a curl handle: Start counts up and Close counts down. At 0 UpdateHttp returns
// at once.
int s_requests = 0;
std::uint64_t s_received = 0;

CURLM* Multi() {
    static CURLM* const s_multi = [] {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        return curl_multi_init();
    }();
    return s_multi;
}

std::string CacheFolder() {
    return PersistentFolder() + "/cache";
}

// A folder for each file holds its versions.
std::string FolderOf(std::string_view name) {
    // A name may hold slashes or other characters that a folder name can't; its hash is 16 hex
    // digits. With another hash, nothing that is already cached would be found again.
    std::uint64_t hash = 0xcbf29ce484222325;
    for (unsigned char c : name) hash = (hash ^ c) * 0x100000001b3;
    char folder[17];
    std::snprintf(folder, sizeof folder, "%016llx", static_cast<unsigned long long>(hash));
    return CacheFolder() + "/" + folder + "/";
}
/// The newest version in a folder that ends in '/'; empty when there is none.
std::string Newest(const std::string& folder) {
    std::optional<int> newest;
    std::error_code missing;
    // Versions are compared as numbers, so 10 is newer than 9. A missing folder gives an empty
    // loop.
    for (const auto& file : std::filesystem::directory_iterator(folder, missing))
        if (const auto number = ParseNumber<int>(file.path().filename().string()))
            if (!newest || *number > *newest) newest = number;
    return newest ? folder + std::to_string(*newest) : std::string();
}

// Names of files may hold blanks and Chinese characters.
std::string Escaped(std::string_view url) {
    static constexpr char kDigits[] = "0123456789ABCDEF";
    std::string escaped;
    // A blank becomes %20, and the UTF-8 bytes C3 A9 become %C3%A9. A percent sign stays as it is,
    // so an address that is already escaped isn't escaped twice.
    for (unsigned char c : url) {
        if (c > 0x20 && c < 0x7f)
            escaped += static_cast<char>(c);
        else
            escaped.append({'%', kDigits[c >> 4], kDigits[c & 15]});
    }
    return escaped;
}
}  // namespace

std::unique_ptr<HttpRequest> HttpGet(const std::string& url, const HttpLimits& limits) {
    std::unique_ptr<HttpRequest> request(new HttpRequest);
    request->Start(url, limits);
    return request;
}

std::unique_ptr<HttpRequest> HttpGetCached(const std::string& url, const std::string& name, int version,
                                           const HttpLimits& limits) {
    std::unique_ptr<HttpRequest> request(new HttpRequest);
    request->m_file = FolderOf(name) + std::to_string(version);
    std::error_code missing;
    const auto size = std::filesystem::file_size(request->m_file, missing);
    if (missing) {
        request->OpenPart();
        if (!request->m_done) request->Start(url, limits);
    } else {
        request->m_size = static_cast<std::int64_t>(size);
        request->m_done = true;
    }
    return request;
}

std::string FindHttpCached(const std::string& name, int version, bool anyVersion) {
    const std::string folder = FolderOf(name);
    const std::string file = folder + std::to_string(version);
    if (FileExists(file)) return file;
    return anyVersion ? Newest(folder) : std::string();
}

void ForgetHttpCached(const std::string& name, int version) {
    const std::string file = FindHttpCached(name, version);
    if (!file.empty()) RemoveFile(file);
}

void TidyHttpCache() {
    std::error_code missing;
    for (const auto& folder : std::filesystem::directory_iterator(CacheFolder(), missing)) {
        const std::string newest = Newest(folder.path().string() + '/');
        // A folder without a numbered file is left as it is.
        for (const auto& file : std::filesystem::directory_iterator(folder.path(), missing))
            if (!newest.empty() && file.path() != newest) RemoveFile(file.path());
    }
}

bool ClearHttpCache() {
    std::error_code error;
    std::filesystem::remove_all(CacheFolder(), error);
    if (error) LogError("can't clear " + CacheFolder() + ": " + error.message());
    return !error;
}

void UpdateHttp() {
    if (s_requests == 0) return;
    // One pass reads a limited number of buffers, which alone would tie the speed to the frame rate.
    const auto end = std::chrono::steady_clock::now() + kTimeInFrame;
    std::uint64_t before;
    // Passes repeat while bytes keep coming and the 4 ms last. The clock is looked at between
    // passes, so a pass that began in time may end late.
    do {
        before = s_received;
        int running;
        curl_multi_perform(Multi(), &running);
    } while (s_received != before && std::chrono::steady_clock::now() < end);
    int left;
    while (CURLMsg* message = curl_multi_info_read(Multi(), &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        const CURLcode result = message->data.result;
        void* request = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &request);
        static_cast<HttpRequest*>(request)->Finish(result);
    }
}

HttpRequest::~HttpRequest() {
    Close();
}

float HttpRequest::Progress() const {
    if (m_done) return m_error.empty() ? 1.f : 0.f;
    curl_off_t length = -1;
    if (m_easy) curl_easy_getinfo(m_easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
    // When a transfer goes on from an earlier try, the length covers only the rest. With 300 bytes
    // kept, 700 announced and 200 of those here, m_size is 500 and the result is 500 / 1000 = 0.5.
    return length > 0 ? static_cast<float>(m_size) / static_cast<float>(length + m_kept) : 0.f;
}

void HttpRequest::Discard() {
    if (!m_file.empty()) RemoveFile(m_file);
}

void HttpRequest::Start(const std::string& url, const HttpLimits& limits) {
    m_maxBytes = limits.maxBytes;
    CURL* const easy = curl_easy_init();
    m_easy = easy;
    ++s_requests;
    // Returning fewer bytes than were given makes libcurl break off the transfer with a write
    // error.
    const auto write = +[](char* data, std::size_t, std::size_t size, void* request) -> std::size_t {
        const std::string_view bytes(data, size);
        return static_cast<HttpRequest*>(request)->Take(AsBytes(bytes)) ? size : 0;
    };
    curl_easy_setopt(easy, CURLOPT_URL, Escaped(url).c_str());
    curl_easy_setopt(easy, CURLOPT_DEFAULT_PROTOCOL, "http");
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    // A status of 400 or more now fails the transfer before its body reaches Take, so an error
    // page doesn't get into the file.
    curl_easy_setopt(easy, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // Without it, ending a request waits for a name server that doesn't answer.
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, static_cast<long>(limits.connectSeconds));
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, static_cast<long>(limits.totalSeconds));
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, static_cast<long>(limits.leastSpeed));
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, static_cast<long>(limits.idleSeconds));
    curl_easy_setopt(easy, CURLOPT_BUFFERSIZE, 32L << 10);  // a pass may fill a hundred
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, write);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
    // Given as a plain range because with CURLOPT_RESUME_FROM libcurl itself fails when the server
    // sends the whole file. Here that answer reaches PlaceFirstByte, which starts the part anew.
    if (m_kept > 0) curl_easy_setopt(easy, CURLOPT_RANGE, (std::to_string(m_kept) + "-").c_str());
    curl_multi_add_handle(Multi(), easy);
}

void HttpRequest::OpenPart() {
    MakeFolder(m_file.substr(0, m_file.rfind('/')));
    m_part = std::fopen((m_file + ".part").c_str(), "ab");
    if (!m_part) {
        CantWrite(m_file + ".part");
    } else if (flock(fileno(m_part), LOCK_EX | LOCK_NB) != 0) {
        // The lock belongs to this opening of the file, so it also keeps out a second request in
        // the same process. Closing the file frees it.
        m_error = "another request is fetching it";
    } else {
        m_kept = std::ftell(m_part);
        m_size = m_kept;
        return;
    }
    m_done = true;
    Close();
}

bool HttpRequest::Take(ByteView bytes) {
    if (!std::exchange(m_begun, true) && !PlaceFirstByte()) return false;
    m_size += static_cast<std::int64_t>(bytes.size());
    s_received += bytes.size();
    if (m_size > m_maxBytes) {
        m_error = "longer than " + std::to_string(m_maxBytes) + " bytes";
        return false;
    }
    if (!m_part) {
        if (m_bytes.empty()) {
            curl_off_t length = -1;
            curl_easy_getinfo(m_easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
            if (length > 0 && length <= m_maxBytes) m_bytes.reserve(static_cast<std::size_t>(length));
        }
        m_bytes.insert(m_bytes.end(), bytes.begin(), bytes.end());
        return true;
    }
    if (std::fwrite(bytes.data(), 1, bytes.size(), m_part) == bytes.size()) return true;
    CantWrite(m_file + ".part");
    return false;
}

void HttpRequest::CantWrite(const std::string& path) {
    m_error = "can't write " + path + ": " + std::strerror(errno);
    m_isDiskFull = true;
}

// A server may send the rest that was asked for, or all of it anew.
bool HttpRequest::PlaceFirstByte() {
    if (m_kept == 0) return true;
    long status = 0;
    curl_easy_getinfo(m_easy, CURLINFO_RESPONSE_CODE, &status);
    if (status == 206) {
        curl_header* range = nullptr;
        // With 1000 bytes kept, "bytes 1000-4999/5000" fits. The hyphen in the comparison keeps
        // "bytes 10005-" from fitting too.
        curl_easy_header(m_easy, "Content-Range", 0, CURLH_HEADER, -1, &range);
        if (range && std::string_view(range->value).starts_with("bytes " + std::to_string(m_kept) + "-"))
            return true;
        m_error = "the server sent another part of the file";
        return false;
    }
    // The file comes from its start, so the earlier bytes must go. In append mode the next write
    // lands at the new end, which is 0.
    m_kept = m_size = 0;
    return ftruncate(fileno(m_part), 0) == 0;
}

void HttpRequest::Finish(int result) {
    const auto code = static_cast<CURLcode>(result);
    long status = 0;
    curl_easy_getinfo(m_easy, CURLINFO_RESPONSE_CODE, &status);
    if (code == CURLE_OK && !m_begun) PlaceFirstByte();  // of an empty file
    // What arrived before a connection broke is good. Any other failure would only come back with it.
    const bool keepPart = m_error.empty() && status != 416;
    m_isMissing = status == 404 || status == 410;
    if (m_error.empty() && code == CURLE_HTTP_RETURNED_ERROR)
        m_error = "the server answered " + std::to_string(status);
    else if (m_error.empty() && code != CURLE_OK)
        m_error = curl_easy_strerror(code);
    if (m_part) FinishPart(keepPart);
    m_done = true;
    Close();
}

void HttpRequest::FinishPart(bool keep) {
    const std::string part = m_file + ".part";
    // Without the flush the file could get its final name while its end is still in the buffer.
    if (m_error.empty() && (std::fflush(m_part) != 0 || std::rename(part.c_str(), m_file.c_str()) != 0)) {
        CantWrite(m_file);
        keep = false;
    }
    if (!m_error.empty() && !keep) RemoveFile(part);
}

// May run twice, from Finish and then from the destructor. A request that is destroyed early
// leaves its part on the disk, where the next one goes on. The handle must leave the multi handle
// before its cleanup; a message about it that still waits goes with it, so UpdateHttp doesn't meet
// a request that is gone.
void HttpRequest::Close() {
    if (m_easy) {
        curl_multi_remove_handle(Multi(), m_easy);
        curl_easy_cleanup(m_easy);
        m_easy = nullptr;
        --s_requests;
    }
    if (m_part) std::fclose(std::exchange(m_part, nullptr));
}
