// The base of banners and news: a node that fetches its pictures from the web and keeps them as files.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/http.h"
#include "ui/AsyncData.h"

class PictureLoader : public engine::Node {
public:
    enum class Kind { button = 1, main = 2 };

    ~PictureLoader() override;

    static std::string createPath(const std::string& url);                     // the file's name
    static engine::Ref<engine::Texture> getFileExist(const std::string& url);  // or null
    virtual void onRelease();  // no download answers after this

protected:
    // Ends in one of the two below: at once if the picture is a file already, or can't be fetched.
    void loadPicture(const std::string& url, const std::string& key, Kind kind);
    virtual void onPictureLoaded(AsyncData* data, Kind kind) = 0;
    virtual void onMainPictureFailed() = 0;  // a view does without the picture of a button

private:
    void downloadAndSave(const std::string& url, std::function<void()> done);
    void createTexture(const std::string& url, const std::string& key, Kind kind);

    std::vector<engine::Weak<engine::HttpRequest>> downloads;
};
