#pragma once

#include "support/WholeClient.h"

/// An operator who knows no page: they find what there is to tap, to choose and to type into in the window.
class FreeOperator : public WholeClient
{
public:
    explicit FreeOperator(const QString &userName);

protected:
    bool isSettled() const override;
    /// From the sign-in page, as the same operator.
    void signInAgain();

    /// What takes taps now and is of this kind: in an open list only what that offers.
    QList<QQuickItem *> withinReach(const std::function<bool(const QQuickItem *)> &is) const;
    bool isListOpen() const;
    /// What the packhouse has accepted after so many entries of its journal, with the days, but not the times.
    QStringList booked(qsizetype since = 0);

    /// Its automation id, or that of the control which it is a part of.
    static QString nameOf(const QQuickItem *item);
    static bool isButton(const QQuickItem *item);
    static bool takesTaps(const QQuickItem *item);
    static bool takesText(const QQuickItem *item);
    static bool isEmptyChoice(const QQuickItem *item);

private:
    const QString m_userName;
};
