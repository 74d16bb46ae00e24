#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Adds photos to assessments.
class AssessmentPhotos : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Lets the operator choose or take a photo and stores it. Then the message "OnRefreshImageCount" tells the pages
    /// that count photos.
    Q_INVOKABLE static void add(int assessmentId, int attributeTypeId, int attributeType);
};
