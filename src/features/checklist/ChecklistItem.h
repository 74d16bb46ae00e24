#pragma once

#include "core/properties/Property.h"

#include <QtQml/qqmlregistration.h>

/// One question with its two boxes.
class ChecklistItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    /// Nobody has touched an item that is `Untouched`: it shows neither box ticked, and may be sent as a no.
    enum Answer { Untouched, None, No, Yes };
    Q_ENUM(Answer)

private:
    PROPERTY(QString, Name)
    PROPERTY(QString, Question)
    PROPERTY(Answer, Given, Untouched)
    Q_PROPERTY(bool IsYesTicked READ getIsYesTicked NOTIFY changedGiven)
    Q_PROPERTY(bool IsNoTicked READ getIsNoTicked NOTIFY changedGiven)

public:
    bool getIsYesTicked() const { return m_Given == Yes; }
    bool getIsNoTicked() const { return m_Given == No; }
    void tick(std::optional<bool> answer) { setGiven(!answer ? None : *answer ? Yes : No); }
    /// A tap on the box that is ticked takes the answer back.
    Q_INVOKABLE void tap(bool box) { setGiven(m_Given == (box ? Yes : No) ? None : box ? Yes : No); }
};
