/*
 * Runs HTTP requests side by side on one curl multi handle, without blocking the caller.
 * http::send only puts a request in a queue; services::stepHttp, called again and again, moves
 * requests from there into the running transfers, lets curl work and takes out those that finished
 * or got stuck. Each answer goes through services::tellLater to the request's listener. The first
 * send creates the shared Client, and http::close answers what is left as failed and drops it.
 * Nothing here is locked, so the calls belong on one thread.
 */
#include "engine/http.h"

#include <curl/curl.h>

#include <algorithm>
#include <cctype>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <deque>
#include <memory>

#include "engine/log.h"
#include "engine/src/platform/services.h"

namespace engine {

namespace {

constexpr size_t runningAtOnce = 16;
constexpr size_t largestBody = 64 << 20;

int connectTimeout = 30, readTimeout = 60;

// One request under way. curl keeps plain pointers to this object and its body, so it must stay at
// one address: hence the unique_ptr in Client.
struct Transfer {
    explicit Transfer(HttpRequest* request) : request(request) {}
    ~Transfer() {
        // The handle goes first, since it still refers to the list of headers.
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }

    bool isStuck(double seconds);
    void answer(bool isOk);

    Ref<HttpRequest> request;
    CURL* handle = nullptr;
    curl_slist* headers = nullptr;
    std::string body;
    bool wasEncrypted = false;
    curl_off_t moved = 0;  // bytes that came and went
    double quiet = 0;      // seconds since the last of them
};

struct Client {
    ~Client() {
        // The transfers go before the multi handle, in the order curl asks for. Left to the
        // members, they would go only after it.
        running.clear();
        curl_multi_cleanup(multi);
    }

    CURLM* multi = curl_multi_init();
    std::vector<std::unique_ptr<Transfer>> running;
    std::deque<Ref<HttpRequest>> waiting;
    std::chrono::steady_clock::time_point lastStep = std::chrono::steady_clock::now();
};

std::unique_ptr<Client>& client() {
    static auto& shared = *new std::unique_ptr<Client>;
    return shared;
}

size_t collect(const char* data, size_t size, size_t count, void* buffer) {
    std::string& body = *static_cast<std::string*>(buffer);
    // Returning less than was given makes curl break off with an error, so a body above the limit
    // ends as a failed request. The bytes are counted after unpacking.
    if (body.size() + size * count > largestBody) return 0;
    body.append(data, size * count);
    return size * count;
}

// Before each request of a transfer: no redirect may lead from an encrypted address to a plain one.
int checkScheme(void* data, char*, char*, int, int) {
    Transfer& transfer = *static_cast<Transfer*>(data);
    const char* scheme = nullptr;
    curl_easy_getinfo(transfer.handle, CURLINFO_SCHEME, &scheme);
    const bool isEncrypted = scheme && curl_strequal(scheme, "https");
    // Going from http to https is allowed and then binds the rest: http, https, http is stopped at
    // the third request.
    if (transfer.wasEncrypted && !isEncrypted) return CURL_PREREQFUNC_ABORT;
    transfer.wasEncrypted = isEncrypted;
    return CURL_PREREQFUNC_OK;
}

void begin(Client& client, HttpRequest* request) {
    auto transfer = std::make_unique<Transfer>(request);
    CURL* handle = transfer->handle = curl_easy_init();
    const auto set = [handle](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    set(CURLOPT_URL, request->url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_PREREQFUNCTION, checkScheme);
    set(CURLOPT_PREREQDATA, transfer.get());
    set(CURLOPT_ACCEPT_ENCODING, "");
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_PRIVATE, transfer.get());
    set(CURLOPT_WRITEFUNCTION, collect);
    set(CURLOPT_WRITEDATA, &transfer->body);
    // The usual way to name other authorities than the system's.
    if (const char* authorities = std::getenv("SSL_CERT_FILE")) set(CURLOPT_CAINFO, authorities);
    for (const std::string& header : request->headers) {
        transfer->headers = curl_slist_append(transfer->headers, header.c_str());
    }
    // The size is set before the body, because curl copies at once and would otherwise stop at the
    // first zero byte.
    if (request->isPost) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request->body.size()));
        set(CURLOPT_COPYPOSTFIELDS, request->body.data());
        // A header without a value takes out the one curl may add itself, and with it the wait for
        // the server's consent before the body.
        transfer->headers = curl_slist_append(transfer->headers, "Expect:");
    }
    set(CURLOPT_HTTPHEADER, transfer->headers);
    curl_multi_add_handle(client.multi, handle);
    client.running.push_back(std::move(transfer));
}

// Takes the transfer out and leaves its answer for the next frame that hears any.
void end(Client& client, Transfer* transfer, bool isOk) {
    curl_multi_remove_handle(client.multi, transfer->handle);
    transfer->answer(isOk);
    std::erase_if(client.running, [&](const auto& each) { return each.get() == transfer; });
}

void tell(HttpResponse response) {
    services::tellLater([response = std::move(response)] {
        // The listener may replace itself while it runs.
        if (const auto answered = response.request->answered) answered(response);
    });
}

// isOk only says that the transfer came through: a 404 arrives as isOk with status 404, a broken
// one with status 0 and no body.
void Transfer::answer(bool isOk) {
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    if (!isOk) body.clear();
    tell({request, isOk, isOk ? int(status) : 0, std::move(body)});
}

bool Transfer::isStuck(double seconds) {
    curl_off_t connected = 0, came = 0, went = 0;
    long head = 0;
    curl_easy_getinfo(handle, CURLINFO_PRETRANSFER_TIME_T, &connected);
    curl_easy_getinfo(handle, CURLINFO_SIZE_DOWNLOAD_T, &came);
    curl_easy_getinfo(handle, CURLINFO_SIZE_UPLOAD_T, &went);
    curl_easy_getinfo(handle, CURLINFO_HEADER_SIZE, &head);
    // A change of this sum counts as progress, and the finished connection adds one to it. With a
    // limit of 60 and steps of 0.25 seconds, 240 silent steps make exactly 60 and the 241st is too
    // many.
    const curl_off_t now = came + went + head + (connected > 0);
    quiet = now == moved ? quiet + seconds : 0;
    moved = now;
    return quiet > (connected > 0 ? readTimeout : connectTimeout);
}

}  // namespace

Ref<HttpRequest> HttpRequest::create(std::string_view url, bool isPost) {
    return make<HttpRequest>(url, isPost);
}

bool HttpRequest::init(std::string_view address, bool post) {
    url = address;
    isPost = post;
    return true;
}

void http::send(HttpRequest* request) {
    if (!request) return;
    if (!client()) client() = std::make_unique<Client>();
    client()->waiting.push_back(request);
}

std::string http::encode(std::string_view text, std::string_view kept) {
    const std::string plain = "-_.~" + std::string(kept);
    std::string result;
    for (const char letter : text) {
        const auto byte = static_cast<unsigned char>(letter);
        const bool isPlain = std::isalnum(byte) || plain.find(letter) != plain.npos;
        // Room for "%", two digits and the closing zero. Each byte is coded by itself: "a b/c"
        // with "/" kept becomes "a%20b/c".
        char code[4];
        std::snprintf(code, sizeof code, isPlain ? "%c" : "%%%02X", byte);
        result += code;
    }
    return result;
}

void http::setTimeouts(int connectSeconds, int readSeconds) {
    connectTimeout = std::max(connectSeconds, 1);
    readTimeout = std::max(readSeconds, 1);
}

void http::close() {
    if (!client()) return;
    for (const auto& transfer : client()->running) {
        curl_multi_remove_handle(client()->multi, transfer->handle);
        transfer->answer(false);
    }
    for (const Ref<HttpRequest>& request : client()->waiting) tell({request, false, 0, ""});
    client().reset();
}

void services::stepHttp() {
    if (!client()) return;
    Client& current = *client();
    const auto now = std::chrono::steady_clock::now();
    // The time in which no frame ran is nobody's fault: an answer that came meanwhile still counts.
    const double seconds = std::min(std::chrono::duration<double>(now - current.lastStep).count(), 0.25);
    current.lastStep = now;

    while (!current.waiting.empty() && current.running.size() < runningAtOnce) {
        begin(current, current.waiting.front());
        // The queue lets go of the request only after the transfer holds it.
        current.waiting.pop_front();
    }
    if (current.running.empty()) return;

    int left = 0;
    curl_multi_perform(current.multi, &left);
    while (const CURLMsg* message = curl_multi_info_read(current.multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        // Read before end, which removes the handle and makes the message invalid.
        const CURLcode result = message->data.result;
        if (result != CURLE_OK) log("No answer by HTTP: %s", curl_easy_strerror(result));
        end(current, transfer, result == CURLE_OK);
    }
    // Backwards, since end erases from the list. What finished in this step is gone already and
    // can't count as stuck.
    for (size_t i = current.running.size(); i-- > 0;) {
        if (!current.running[i]->isStuck(seconds)) continue;
        log("No answer by HTTP in time");
        end(current, current.running[i].get(), false);
    }
}

}  // namespace engine
