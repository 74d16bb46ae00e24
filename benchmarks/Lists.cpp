/*
 * Measures the data grid and the position map without the rest of the client: opening them, moving
 * through them, sorting and zooming. Store and Hall supply the rows and positions, and Screen puts
 * a QML layout in a window and can build it anew. Each sample ends with grabWindow, which renders
 * a frame before it returns, so the work can't slip past the clock. Both parts run even if the
 * first misses a limit.
 */
#include "benchmarks/Measure.h"

#include "core/lists/ObservableList.h"
#include "core/records/Record.h"
#include "design/lists/MapPosition.h"

#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>

// Declared outside the unnamed namespace, since inside it this would name a different function
// that has no definition.
void registerModules();

namespace
{
// Store fills this by position, so the order of the fields must match the values there.
struct Pallet {
    RECORD(Pallet)
    FIELD(QString, Number)
    FIELD(QString, Grower)
    FIELD(QString, Variety)
    FIELD(QString, Room)
    FIELD(int, Packs)
    FIELD(double, Weight)
    FIELD(bool, Checked)
    FIELD(QString, Status)
};

class Store : public QObject
{
    Q_OBJECT
    LIST(Pallet, Pallets)

public:
    explicit Store(int count)
    {
        QList<Pallet> rows;
        // The values are computed from the index, so each run sorts and paints the same data.
        // Every fifth row gets status F, which the grid's rowStyle colours.
        for (int i = 0; i < count; ++i)
            rows << Pallet{QString("9421%1").arg(i, 6, 10, QLatin1Char('0')), QString("Grower %1").arg(i * 7 % 431),
                "Royal Gala", QString("Room %1").arg(i % 40), i * 13 % 90, i * .37, i % 3 == 0, i % 5 ? "P" : "F"};
        m_Pallets.addRange(rows);
    }
};

// The required property store has to be given when the root is created. Screen passes it under
// that name.
constexpr char gridLayout[] = R"(
import QtQuick
import Quorvel.Design
DataGrid {
    required property QtObject store
    rows: store.Pallets
    sizer: GridColumn.Star
    sortable: true
    selectionMode: DataGrid.Single
    rowStyle: row => row.Status === "F" ? "lightsalmon" : undefined
    GridColumn { header: "Pallet"; field: "Number" }
    GridColumn { header: "Grower"; field: "Grower" }
    GridColumn { header: "Variety"; field: "Variety" }
    GridColumn { header: "Room"; field: "Room" }
    GridColumn { header: "Packs"; field: "Packs"; format: "n0"; alignment: Qt.AlignRight }
    GridColumn { header: "Weight"; field: "Weight"; format: "n2"; alignment: Qt.AlignRight }
    GridColumn { header: "Checked"; field: "Checked"; kind: GridColumn.Check }
    GridColumn { header: "Status"; field: "Status" }
})";

constexpr char mapLayout[] = R"(
import QtQuick
import Quorvel.Design
PositionMap {
    required property QtObject store
    positions: store.Positions
})";

/// A hall of 100 rows with 50 positions each, as a page would feed it.
class Hall : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QList<MapPosition> Positions MEMBER positions CONSTANT)

public:
    Hall()
    {
        // Position 250 lies at x = 50 * 64 = 3200 and y = 2 * 40 = 80. Boxes are 2 smaller than
        // their cells, which leaves a gap, and the hall spans 6400 by 2000.
        for (int i = 0; i < 5000; ++i) {
            MapPosition position;
            position.key = QString::number(i);
            position.box = QRectF(i % 100 * 64, i / 100 * 40, 62, 38);
            position.fill = QColor::fromHsv(i * 37 % 360, 60, 250);
            position.text = QString::number(1000 + i);
            if (i % 3 == 0)
                position.marks = {{QString("A%1").arg(i % 9), Qt::darkGreen, Qt::white, {1, 1}}};
            positions << position;
        }
    }
    // The property is CONSTANT and has no change signal, so the list must be complete before a
    // layout binds to it.
    QList<MapPosition> positions;
};

class Screen
{
public:
    Screen(const char *layout, QObject &store)
        : m_component(m_view.engine())
    {
        // Needed before setData, which already resolves the layout's imports.
        m_view.engine()->addImportPath("qrc:/qt/qml");
        m_view.setResizeMode(QQuickView::SizeRootObjectToView);
        m_view.resize(1280, 800);
        m_component.setData(layout, {});
        if (m_component.isError())
            qFatal("%s", qPrintable(m_component.errorString()));
        m_view.show();
        m_view.grabWindow();
        m_properties.insert("store", QVariant::fromValue(&store));
        open(); // the first one pays for reading the components
    }
    void open()
    {
        // Builds a new tree from the compiled component and shows it in place of the former one.
        // Pointers into the old root are of no use afterwards, so callers fetch theirs after the
        // last open.
        QObject *root = m_component.createWithInitialProperties(m_properties);
        m_view.setContent({}, nullptr, root);
        m_view.grabWindow();
    }
    QQuickView &view() { return m_view; }

private:
    // Must stand before m_component, which is constructed with this view's engine and has to be
    // destroyed before it.
    QQuickView m_view;
    QQmlComponent m_component;
    QVariantMap m_properties;
};

bool measureGrid()
{
    Store store(10'000);
    Screen screen(gridLayout, store);
    bool kept = report("grid of 10,000 rows and 8 columns: open and paint", best(10, [&] { screen.open(); }), "ms", 50);

    // The surface's parent is the item that scrolls, and it is looked up only now because every
    // open replaced the root.
    auto *view = screen.view().rootObject()->property("surface").value<QQuickItem *>()->parentItem();
    std::vector<double> frames;
    for (int frame = 0; frame < 600; ++frame) {
        // Moves on by 83 with each frame, so new rows keep coming into view, up to 49,717 at the
        // last one.
        view->setProperty("contentY", frame * 83);
        frames.push_back(measure([&] { screen.view().grabWindow(); }));
    }
    kept &= report("grid: one frame while it is flicked, 99 of 100", percentile(frames, .99), "ms", 1000. / 60);
    QObject *grid = screen.view().rootObject();
    kept &= report("grid: sort 10,000 rows by a text",
        best(5,
            [&] {
                // The method is found by name at run time, so renaming it in QML wouldn't break
                // the build but this measurement.
                QMetaObject::invokeMethod(grid, "sortBy", Q_ARG(int, 1));
                screen.view().grabWindow();
            }),
        "ms", 100);
    return kept;
}

bool measureMap()
{
    Hall hall;
    Screen screen(mapLayout, hall);
    bool kept = report("map of 5,000 positions: open and paint", best(10, [&] { screen.open(); }), "ms", 100);
    QQuickItem *map = screen.view().rootObject();
    QQuickItem *view = nullptr;
    // The map doesn't hand out its scrolling item, so it is sought among the direct children by
    // its class.
    for (QQuickItem *child : map->childItems())
        if (child->inherits("QQuickFlickable"))
            view = child;
    for (const double zoom : {.2, .4, .6, 1., 2.}) {
        std::vector<double> frames;
        map->setProperty("zoom", zoom);
        for (int frame = 0; frame < 100; ++frame) {
            view->setProperty("contentX", frame * 7);
            view->setProperty("contentY", frame * 3);
            frames.push_back(measure([&] { screen.view().grabWindow(); }));
        }
        // to_string gives "0.200000", of which the first three characters make "0.2".
        const std::string what
            = "map: one frame while it is moved, zoom " + std::to_string(zoom).substr(0, 3) + ", 95 of 100";
        kept &= report(what.c_str(), percentile(frames, .95), "ms", 1000. / 60);
    }
    std::vector<double> frames;
    for (int frame = 0; frame < 200; ++frame) {
        // Two percent more with each frame, from 0.2 to about 10.3 at frame 199.
        map->setProperty("zoom", .2 * std::pow(1.02, frame));
        frames.push_back(measure([&] { screen.view().grabWindow(); }));
    }
    kept &= report("map: one frame while it is zoomed, 95 of 100", percentile(frames, .95), "ms", 1000. / 60);
    return kept;
}
}

int main(int argc, char **argv)
{
    const QGuiApplication application(argc, argv);
    registerModules();
    const bool grid = measureGrid();
    // The grid's result is kept in a variable first, as && would otherwise skip one of the two
    // parts.
    return measureMap() && grid ? 0 : 1;
}

#include "Lists.moc"
