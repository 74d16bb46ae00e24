#pragma once

#include "core/properties/Property.h"

#include <QQmlEngine>

/// What view models may change about the look and behaviour of all pages at once.
class ApplicationResources : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// Typing, filtering and the clear button of all combo boxes, together. Off until the operator who signs in has it.
    PROPERTY(bool, AllowFiltering)

public:
    static ApplicationResources &instance()
    {
        static ApplicationResources resources;
        return resources;
    }
    static ApplicationResources *create(QQmlEngine *, QJSEngine *)
    {
        QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
        return &instance();
    }

private:
    ApplicationResources() = default;
};
