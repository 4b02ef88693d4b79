/*
 * Renders the node's camera into an off-screen texture for one picture and writes that as a PNG.
 * The camera is off from creation on; the letter p starts a routine that points it at the texture,
 * turns it on, waits for the end of the frame, saves and turns it off again.
 */
#include "ui/art/CameraPhoto.h"

#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/TargetReader.h"
#include "engine/ui/Input.h"

namespace ui {

using namespace engine;

COMPONENT(CameraPhoto) {}

void CameraPhoto::OnCreate() {
    photoCamera()->SetEnabled(false);
    Input::Get().letterPressed.Add(this, [this](char letter) {
        if (letter == 'p') Run(PhotoCamera());
    });
}

const TextureRef& CameraPhoto::rt() {
    constexpr int KSize = 1024;
    if (!_rt) _rt = Textures::Target("photo", KSize, KSize);
    return _rt;
}

Ref<Camera> CameraPhoto::photoCamera() {
    if (!_photoCamera) _photoCamera = Need<Camera>("");
    return _photoCamera;
}

Routine CameraPhoto::PhotoCamera() {
    photoCamera()->SetTarget(rt());
    photoCamera()->SetEnabled(true);
    // Without this wait the texture would be read before the camera has drawn into it.
    co_await EndOfFrame();
    const bool isSaved =
        SaveRenderTextureToPNG(rt(), Folders::writable + "/StreamingAssets", "temp_pic");
    photoCamera()->SetEnabled(false);
    if (isSaved) Log::Info("拍照Over，图片在StreamingAssets文件夹下，名字叫temp_pic");
}

bool CameraPhoto::SaveRenderTextureToPNG(const TextureRef& texture, const std::string& folder,
                                         const std::string& name) {
    const std::string file = folder + "/" + name + ".png";
    try {
        const auto pixels = TargetReader::Current().Read(texture);
        // Thrown so that an empty read ends in the same catch, with a log line and false, as an
        // Error from saving.
        if (pixels.empty()) throw Error("{}: nothing is drawn here", file);
        SavePng(file, texture->width, texture->height, pixels);
        return true;
    } catch (const Error& error) {
        Log::Error("{}", error.what());
        return false;
    }
}

}  // namespace ui
