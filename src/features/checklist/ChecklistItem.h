#pragma once

#include "core/pages/Property.h"

#include <QtQml/qqmlregistration.h>

/// One question with its two boxes. An item that nobody has touched has none ticked, whatever its answer is.
class ChecklistItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Name)
    PROPERTY(QString, Question)
    PROPERTY(bool, IsYesTicked, false)
    PROPERTY(bool, IsNoTicked, false)

public:
    /// What is sent; none while it is unanswered.
    std::optional<bool> answer;

    /// Gives it this answer, and shows that.
    void tick(std::optional<bool> given)
    {
        answer = given;
        setIsYesTicked(given == true);
        setIsNoTicked(given == false);
    }
    /// A tap on the box that is ticked takes the answer back.
    Q_INVOKABLE void tap(bool box) { tick((box ? m_IsYesTicked : m_IsNoTicked) ? std::nullopt : std::optional(box)); }
};
