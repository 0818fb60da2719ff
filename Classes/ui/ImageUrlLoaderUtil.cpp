/*
 * Fetches a url and hands the result on as a picture with its texture, as raw bytes or as text.
 * All three ways go through fetchFor, which holds the target weakly and drops the answer once the
 * target has gone. They differ on failure: pictures and texts stay silent, while raw bytes still
 * answer, with the status alone.
 */
#include "ui/ImageUrlLoaderUtil.h"

#include "engine/log.h"
#include "ui/fetch.h"

namespace {

// Calls `answered` only as long as the target lives.
void fetchFor(engine::Object* target, const std::string& url,
              std::function<void(const engine::HttpResponse&)> answered) {
    fetch(url, [target = engine::Weak<engine::Object>(target),
                answered = std::move(answered)](const engine::HttpResponse& response) {
        if (!hasSucceeded(response)) engine::log("onHttpRequestCompleted error - %d", response.status);
        if (target.get()) answered(response);
    });
}

}  // namespace

void ImageUrlLoaderUtil::createAsyncWithUrl(const std::string& url, int kind, engine::Object* target,
                                            Loaded loaded, const std::string& key, void* userData) {
    // Captured by value, as the answer may come after this call has returned. userData is a bare
    // pointer, so what it points to has to last until then.
    fetchFor(target, url, [=](const engine::HttpResponse& response) {
        const engine::Ref<engine::Image> image = pictureIn(response);
        if (!image) return;
        // Held only until the callback returns; a callback that wants to keep the data needs a
        // reference of its own.
        const engine::Ref<AsyncData> data(new AsyncData);
        data->key = key;
        data->kind = kind;
        data->image = image;
        data->texture = engine::Texture::of(image);
        data->status = response.status;
        data->userData = userData;
        loaded(data);
    });
}

void ImageUrlLoaderUtil::downLoadFile(const std::string& url, engine::Object* target, Loaded loaded,
                                      const std::string& key) {
    fetchFor(target, url, [=](const engine::HttpResponse& response) {
        const engine::Ref<AsyncData> data(new AsyncData);
        data->status = response.status;
        // After a failure the key and the bytes stay unset, so a callback must look at the status
        // first.
        if (hasSucceeded(response)) {
            data->key = key;
            data->bytes = response.body;
        }
        loaded(data);
    });
}

void ImageUrlLoaderUtil::createTextUrl(const std::string& url, engine::Object* target,
                                       std::function<void(AsyncDataTxt*)> loaded, const std::string& key) {
    fetchFor(target, url, [=](const engine::HttpResponse& response) {
        if (!hasSucceeded(response)) return;
        const engine::Ref<AsyncDataTxt> data(new AsyncDataTxt);
        data->key = key;
        data->text = response.body;
        loaded(data);
    });
}
