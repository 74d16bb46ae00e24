#include "HastyOperator.h"

#include "core/pages/Navigator.h"
#include "design/lists/GridBase.h"
#include "masterdata/setup/BOResetApi.h"
#include "support/screen/Sight.h"
#include "support/Signing.h"

#include <QFile>
#include <QQmlListReference>
#include <QRegularExpression>

namespace
{
/// A shorter text stands in other numbers, too.
constexpr int distinctLength = 4;

bool holdsText(const QQuickItem *item)
{
    return item->inherits("QQuickText") || item->inherits("QQuickTextInput") || item->inherits("QQuickTextEdit");
}

bool isGrid(const QQuickItem *item)
{
    return qobject_cast<const GridBase *>(item);
}

/// What a handheld shows behind other titles.
QList<QQuickItem *> otherPanels(const QList<QQuickItem *> &view)
{
    QList<QQuickItem *> others;
    for (QQuickItem *columns :
        sight::all(view, [](const QQuickItem *item) { return item->property("panelWidth").isValid(); })) {
        const QQmlListReference panels(columns, "panels");
        for (qsizetype i = 0; i < panels.count(); ++i)
            if (auto *panel = qobject_cast<QQuickItem *>(panels.at(i)); panel && !panel->isVisible())
                others << panel;
    }
    return others;
}

bool isEntry(const QQuickItem *item)
{
    if (!(item->inherits("QQuickTextInput") || item->inherits("QQuickTextEdit")) || item->property("readOnly").toBool()
        || item->property("echoMode").toInt() != 0)
        return false;
    for (const QQuickItem *outer = item->parentItem(); outer; outer = outer->parentItem())
        if (qobject_cast<const GridBase *>(outer)
            || (outer->inherits("InputItem") && outer->property("items").isValid()))
            return false;
    return true;
}

/// Without the times and ids, which are others in each round.
QStringList steady(QStringList texts)
{
    static const QRegularExpression passing(
        "\\b\\d\\d?:\\d\\d(:\\d\\d)?( ?[AP]M)?\\b|[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f-]{22}");
    return texts.replaceInStrings(passing, "…");
}

QStringList namesOf(const QList<QQuickItem *> &items, QString (*nameOf)(const QQuickItem *))
{
    QStringList names;
    for (const QQuickItem *item : items)
        names << nameOf(item);
    names.removeDuplicates();
    return names;
}
}

bool HastyOperator::WrittenJob::isOn(const Tile &tile) const
{
    return page.section(',', 0, 0).toStdString() == testing::PrintToString(tile);
}

QList<HastyOperator::WrittenJob> HastyOperator::read(const QString &file)
{
    QFile source(file);
    EXPECT_TRUE(source.open(QIODevice::ReadOnly)) << file.toStdString();
    QList<WrittenJob> jobs;
    for (const QString &paragraph : QString::fromUtf8(source.readAll()).trimmed().split("\n\n")) {
        const QStringList lines = paragraph.split('\n');
        WrittenJob job{lines.first()};
        for (const QString &line : lines.mid(1))
            job.steps[line.section(' ', 0, 0)] = line.section(' ', 1).split(", ");
        if (!job.page.startsWith('#'))
            jobs << job;
    }
    return jobs;
}

HastyOperator::HastyOperator(const Tile &tile, QSize size)
    : FreeOperator(tile.userName)
    , m_tile(tile)
{
    isOffCourse = [] { return true; };
    shell.resize(size);
    finished(BOResetApi::AssignApiSettingAsync());
    finished(BOResetApi::SavePrinterInfo());
    QObject::connect(&Dialogs::instance(), &Dialogs::noticeChanged, &m_listener, [this] {
        if (!notice().isEmpty())
            m_told << notice();
    });
}

HastyOperator::~HastyOperator()
{
    Dialogs::instance().closeAll();
}

void HastyOperator::openPage()
{
    tapTile(m_tile.type);
    readAll();
}

void HastyOperator::chooseAll()
{
    QSet<QString> seen;
    const auto isNew = [&](const QQuickItem *item) { return isEmptyChoice(item) && !seen.contains(nameOf(item)); };
    while (const QQuickItem *list = withinReach(isNew).value(0)) {
        seen << nameOf(list);
        tap(nameOf(list));
        readAll();
        if (QQuickItem *offered = isListOpen() ? withinReach(takesTaps).value(0) : nullptr)
            shell.tap(offered);
        settle();
        if (isListOpen())
            back();
        readAll();
    }
}

void HastyOperator::take(const QStringList &steps)
{
    for (const QString &step : steps)
        for (const QString &one : step.split('+')) {
            takeOne(one);
            readAll();
        }
}

void HastyOperator::takeOne(const QString &step)
{
    static const QRegularExpression choice("^(\\w+):(.+)$"), cell("^(\\w+):(.+):(\\w+)$"), entry("^(\\w+)=(.*)$");
    if (const auto tapped = cell.match(step); tapped.hasMatch())
        tapCell(turnedTo(tapped.captured(1)), tapped.captured(2), tapped.captured(3));
    else if (step.startsWith('!'))
        tap(turnedTo(step.size() > 1 ? step.mid(1) : mainButtons().value(0)));
    else if (step.startsWith('~'))
        signWith(*this, turnedTo(step.mid(1)));
    else if (const auto chosen = choice.match(step); chosen.hasMatch())
        choose(turnedTo(chosen.captured(1)), chosen.captured(2));
    else if (const auto typed = entry.match(step); typed.hasMatch())
        enter(turnedTo(typed.captured(1)), typed.captured(2));
    else
        scan(step);
}

void HastyOperator::typeText(const QString &entry, const QString &text)
{
    m_told.clear();
    m_text = text;
    m_mentionsBefore = mentions();
    tap(entry);
    m_entry = shell.window()->activeFocusItem();
    if (!text.isEmpty())
        type(entry, text);
    readAll();
    m_bookedBefore = booked().size();
}

HastyOperator::Traces HastyOperator::traces()
{
    if (sight::hasPopup(shell.window())) // such as the choice between two packs
        for (const QQuickItem *text : sight::all(sight::layers(shell.window()).last(1), holdsText))
            m_told << text->property("text").toString();
    const bool isInEntry = m_entry && m_entry->property("text") == m_text;
    const bool isNamed = m_text.size() >= distinctLength && mentions() > m_mentionsBefore;
    return {.told = steady(m_told),
        .booked = steady(booked(m_bookedBefore)),
        .work = steady(shownTexts() + booked()),
        .isKept = isInEntry || isNamed};
}

QStringList HastyOperator::entries() const
{
    return namesOf(withinReach(isEntry), nameOf);
}

QStringList HastyOperator::mainButtons() const
{
    static const QRegularExpression name("save|send|commit|next|receipt|transfer|despatch|create|new|move|fail|pass",
        QRegularExpression::CaseInsensitiveOption);
    return namesOf(withinReach(isButton), nameOf).filter(name);
}

/// A handheld may show it behind another title.
QString HastyOperator::turnedTo(const QString &control)
{
    QStringList titles;
    if (!shows(control) && shows("segPanels"))
        titles = item("segPanels")->property("texts").toStringList();
    for (qsizetype i = 0; i < titles.size() && !shows(control); ++i) {
        choose("segPanels", titles[i]);
        readAll();
    }
    return control;
}

void HastyOperator::readAll()
{
    constexpr int endless = 30;
    settle();
    for (int read = 0; read < endless; ++read, settle()) {
        const Page *top = Navigator::instance().current();
        if (const DialogRequest *request = Dialogs::instance().current()) {
            m_told << request->title + ' ' + request->message + ' ' + request->aboutScan;
            if (request->entry != DialogRequest::NoEntry)
                shell.keys("1");
            tap(m_agrees || request->cancelText.isEmpty() ? "confirm" : "cancel");
        } else if (pageName() == "ErrorPage") {
            m_told << top->property("Detail").toString();
            back();
        } else if (top && top->isTranslucent()) {
            m_told << shownTexts();
            const QStringList buttons = namesOf(withinReach(isButton), nameOf);
            if (buttons.isEmpty() || read > endless / 2)
                back();
            else
                tap(buttons.first());
        } else {
            return;
        }
    }
    throw StepFailed("The questions never end");
}

QStringList HastyOperator::shownTexts()
{
    const QList<QQuickItem *> view{shell.currentView()};
    const QList<QQuickItem *> others = otherPanels(view);
    std::ranges::for_each(others, [](QQuickItem *panel) { panel->setVisible(true); });
    QStringList texts;
    for (const QQuickItem *item : sight::all(view, holdsText))
        texts << item->property("text").toString();
    for (QQuickItem *grid : sight::all(view, isGrid))
        texts << rowsOf(qobject_cast<GridBase *>(grid));
    std::ranges::for_each(others, [](QQuickItem *panel) { panel->setVisible(false); });
    texts.sort();
    return texts;
}

/// How often the text stands on the page, was told, or went to the packhouse.
qsizetype HastyOperator::mentions()
{
    QStringList texts = shownTexts() + m_told;
    for (const practice::Request &request : device.packhouse.requests())
        texts << request.path << request.parameters.values() << QString::fromUtf8(request.body);
    return texts.join('\n').count(m_text, Qt::CaseInsensitive);
}
