#pragma once

#include "support/FreeOperator.h"

#include <QImage>
#include <QRandomGenerator>

/// An operator in gloves who does the job of one tile as the guide tells it, and slips at every step: a label is
/// misread or scanned with the cursor in an entry, each tap comes twice, questions are left, the server falls silent.
/// Whatever they do, nothing may be booked twice or unasked, and each step has to be seen or heard.
class CarelessOperator : public FreeOperator
{
public:
    CarelessOperator(const QString &userName, PermissionTypeEnum::Value tile, quint32 seed);
    ~CarelessOperator() override;

    /// With so many labels of the guide. Throws a StepFailed.
    void work(qsizetype labels);

    /// What went wrong: "page: step: what".
    QStringList findings;

private:
    using Act = std::function<void()>;
    /// What the operator sees and hears.
    struct Impression {
        QImage picture;
        qsizetype sounds;
        bool operator==(const Impression &) const = default;
    };

    void openPage();
    void workWith(const QString &label);

    void scanBesideEntries(const QString &text);
    void scanIntoNextEntry(const QString &label);
    void turnToAnyPanel();
    void fillIn();
    void choose(QQuickItem *list);
    void typeInto(QQuickItem *entry);
    void tapRows();
    void pressButtons();
    void press(QQuickItem *button);
    void tapTwice(QQuickItem *item, const QRectF &part = {});
    void finishPopup();

    /// Takes the step, and again after a question in it was left.
    void step(const QString &what, const Act &act);
    /// Must book nothing.
    void slip(const QString &what, const Act &act);
    void actInSilence(const Act &act);
    void readAll();
    void answer();
    bool leave(const QString &question);

    Impression impression() const;
    bool isUnnoticed(const Impression &before) const;
    void find(const QString &what);
    void note(const QString &what);
    bool chance(int percent) { return m_random.bounded(100) < percent; }

    const PermissionTypeEnum::Value m_tile;
    const QStringList m_labels;
    QRandomGenerator m_random;
    QStringList m_trail;
    QString m_step;
    bool m_mustBeNoticed = true;
    bool m_changesNothing = false; ///< as it was scanned into an entry that says the same
    /// Before the cursor came into an entry: that it leaves again tells nothing.
    std::optional<Impression> m_atRest;
    QMap<QString, int> m_used; ///< how often each entry, list and button was
    QMap<QString, int> m_left; ///< how often each question was
    bool m_hasLeft = false;
    qsizetype m_nextEntry = 0;
    std::atomic<bool> m_isSilent = false;
};
