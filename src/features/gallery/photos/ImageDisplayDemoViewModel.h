#pragma once

#include "core/pages/BaseViewModel.h"

/// Tries the device's ways to a photo. What comes is told in an alert, and not kept.
class ImageDisplayDemoViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(bool, IsUploading, Scope::Page, false)
    PROPERTY(bool, IsTaking, Scope::Page, false)

public:
    ImageDisplayDemoViewModel() { setTitle("Image Demo"); }

    /// All that the device keeps, also those of assessments.
    Q_INVOKABLE void DeleteImages();
    Q_INVOKABLE void ImageFlow();
    Q_INVOKABLE void UploadImage();
    Q_INVOKABLE void TakeImage();
};
