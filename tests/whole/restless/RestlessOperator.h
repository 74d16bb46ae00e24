#pragma once

#include "device/Download.h"
#include "support/FreeOperator.h"

#include <QRandomGenerator>
#include <QScopedValueRollback>
#include <QTimer>

#include <mutex>

/// An operator who does anything on the pages of one tile, on a device with any options, while one answer in five is
/// spoiled, and under ./bench one in three: wrong, late, cut or huge. Whatever they do, the client has to come to rest
/// and take the next scan; the fixture checks the rest.
class RestlessOperator : public FreeOperator
{
public:
    RestlessOperator(const QString &userName, PermissionTypeEnum::Value tile, quint32 seed);
    ~RestlessOperator() override;

    /// Throws a StepFailed.
    void takeSteps(int count);

private:
    void changeOptions();
    Fault faultFor(const practice::Request &request);
    void endSilences();
    void spoilAnswers(bool spoils);

    void findWayBack();
    void step();
    void answer();
    void tapAnything();
    void makeChoices();
    void dragAnything();
    void scanAnything();
    void typeAnything();
    void turnDisplay();
    void goBack();
    void beLoggedOut();

    QString anyCode();
    QString anyRubbish();
    std::optional<QPoint> anyPointOf(const QList<QQuickItem *> &items);
    bool chance(int percent) { return m_random.bounded(100) < percent; }
    template <class T> T anyOf(const QList<T> &list) { return list[m_random.bounded(int(list.size()))]; }
    void note(const QString &step);

    const PermissionTypeEnum::Value m_tile;
    QRandomGenerator m_random;
    QStringList m_samples;
    qsizetype m_nextSample = 0;
    QStringList m_trail;

    const QScopedValueRollback<qint64> m_limit;

    // The server's threads use these too.
    std::mutex m_mutex;
    QRandomGenerator m_network;
    bool m_spoilsAnswers = false;
    QStringList m_silentPaths;

    QTimer m_silence;
};
