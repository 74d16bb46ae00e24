#pragma once

#include "design/flyouts/JexGenericFlyout.h"
#include "design/photo/Photo.h"

/// Asks whether a photo comes from the pictures on the device or from the camera.
class JexImageUploaderFlyoutPage : public JexGenericFlyout
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum OptionIndex { Upload, Camera };

    JexImageUploaderFlyoutPage();
    /// Nothing when the operator cancelled.
    std::optional<OptionIndex> getOption() const;

    /// What every "add a photo" button does: asks, then gets the photo. An empty list when the operator cancelled, or
    /// when it failed: they have been told by then.
    static QCoro::Task<QList<Photo>> AddPhoto();
    static QCoro::Task<QList<Photo>> GetPhoto(OptionIndex option);
};
