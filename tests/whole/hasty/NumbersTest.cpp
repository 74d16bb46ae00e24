#include "HastyOperator.h"

#include "design/inputs/TypedEntry.h"
#include "support/Guide.h"
#include "support/Rounds.h"

#include <QRegularExpression>

namespace
{
const QRegularExpression onward("(new|next)$", QRegularExpression::CaseInsensitiveOption);

/// An operator whose device shows a decimal comma. They do the job of a page and change the numbers that stand there.
class GermanOperator : public HastyOperator
{
public:
    explicit GermanOperator(const Tile &tile)
        : HastyOperator(tile, QSize(1280, 800))
    {
        QLocale::setDefault(QLocale("de_DE"));
    }
    ~GermanOperator() override { QLocale::setDefault(m_before); }

    void begin(const WrittenJob &job)
    {
        openPage();
        if (!job.steps.contains("first"))
            chooseAll();
        take(job.steps["first"] + job.steps["scan"]);
        try {
            take(job.steps["type"].mid(0, 1)); // such as the third of three pallets
        } catch (const StepFailed &) { // the job may have gone past it
        }
    }
    void emptyNumbers()
    {
        for (const QPointer<TypedEntry> &field : entriesThat(areNumbers)) {
            if (isNone(field))
                typeOver(field, "2\r");
            if (isNone(field))
                continue;
            const QString name = nameOf(field);
            const qsizetype toldBefore = told().size(), bookedBefore = booked().size();
            typeOver(field, "");
            if (const QString button = mainButtons().value(0); button.isEmpty())
                press(Qt::Key_Tab);
            else
                tap(button);
            readAll();
            if (told().mid(toldBefore).filter("Please enter ").isEmpty())
                findings << name + " is emptied, and nobody is told that its number stays";
            if (booked().size() > bookedBefore)
                findings << name + " is emptied, and its number booked";
        }
    }
    void sendMeasures()
    {
        QStringList typed;
        for (const QPointer<TypedEntry> &field : entriesThat(areMeasures)) {
            typed << QString("%1,5").arg(typed.size() + 2);
            typeOver(field, typed.last() + '\r');
        }
        pressMainButtons();
        if (shows("lblBatchAll")) { // what is saved on the device, and sent from there
            take({"!lblBatchAll"});
            pressMainButtons();
        }
        for (const practice::Request &request : device.packhouse.requests())
            for (const QString &number : std::as_const(typed))
                if (request.parameters.values().contains(number) || request.body.contains('"' + number.toUtf8() + '"'))
                    findings << request.path + " is sent " + number;
    }
    /// To the form or the step behind this one.
    bool goOn()
    {
        const QStringList ways = mainButtons().filter(onward);
        if (!ways.isEmpty())
            take({'!' + ways.first()});
        return !ways.isEmpty();
    }

    QStringList findings;

private:
    static bool areNumbers(const TypedEntry *entry)
    {
        return entry->wanted().contains("number") && !entry->property("isOptional").toBool();
    }
    /// Temperatures and the like. The digits in other texts name something.
    static bool areMeasures(const TypedEntry *entry)
    {
        static const QRegularExpression named(
            "bin|code|container|docket|donor|envelope|item|level|no$|number|order|pack|"
            "pallet|pin|position|ref|row|scan|seal|search|seq|truck",
            QRegularExpression::CaseInsensitiveOption);
        return entry->property("numericKeyboard").toBool() && !areNumbers(entry) && !nameOf(entry).contains(named);
    }
    QList<QPointer<TypedEntry>> entriesThat(bool (*are)(const TypedEntry *)) const
    {
        QList<QPointer<TypedEntry>> entries;
        for (QQuickItem *item : withinReach([](const QQuickItem *each) { return takesText(each); }))
            if (TypedEntry *entry = TypedEntry::of(item); entry && are(entry) && !entry->property("readOnly").toBool())
                entries << entry;
        return entries;
    }
    static bool isNone(const TypedEntry *field) { return !field || field->typed().isEmpty() || field->typed() == "0"; }
    void typeOver(TypedEntry *entry, const QString &text)
    {
        if (!entry || !entry->isVisible())
            return;
        shell.tap(entry);
        shell.pause(std::chrono::milliseconds(500));
        QMetaObject::invokeMethod(shell.window()->activeFocusItem(), "selectAll");
        press(Qt::Key_Backspace);
        shell.keys(text);
        readAll();
    }
    void pressMainButtons()
    {
        QStringList pressed;
        const auto isLeft
            = [&](const QString &button) { return !button.contains(onward) && !pressed.contains(button); };
        const auto next = [&] {
            const QStringList buttons = mainButtons();
            const auto left = std::ranges::find_if(buttons, isLeft);
            return left == buttons.end() ? QString() : *left;
        };
        for (QString button = next(); !button.isEmpty(); button = next()) {
            pressed << button;
            try {
                take({'!' + button});
            } catch (const StepFailed &) { // it stands behind another step of the work
            }
        }
    }

    const QLocale m_before;
};

QList<HastyOperator::WrittenJob> jobsWithNumbers(const Tile &tile)
{
    QList<HastyOperator::WrittenJob> jobs = HastyOperator::read(TEST_FOLDER "/jobs.txt");
    jobs.removeIf([&](const HastyOperator::WrittenJob &job) { return !job.isOn(tile); });
    if (jobs.isEmpty()) {
        const QString title = RoundOf<WholeClient>(tile.userName).titleOfTile(tile.type);
        jobs << HastyOperator::WrittenJob{{}, {{"scan", guide::codesFor(title).mid(0, 3)}}};
    }
    return isThorough() ? jobs : jobs.first(1);
}

using NumberFaults = testing::TestWithParam<Tile>;
}

TEST_P(NumberFaults, NoneGoesOutWithACommaOrAfterItWasEmptied)
{
    constexpr int steps = 3;
    for (const HastyOperator::WrittenJob &job : jobsWithNumbers(GetParam())) {
        RoundOf<GermanOperator> anna(GetParam());
        anna.begin(job);
        for (int step = 0; step < steps && (step == 0 || anna.goOn()); ++step) {
            anna.emptyNumbers();
            anna.sendMeasures();
        }
        EXPECT_EQ(anna.findings.join('\n'), QString()) << job.page.toStdString();
    }
}

INSTANTIATE_TEST_SUITE_P(On, NumberFaults, testing::ValuesIn(everyTile()), testing::PrintToStringParamName());
