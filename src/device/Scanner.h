#pragma once

#include <QObject>

/// The scanners that the settings offer, by the number stored under eScannerType.
struct Scanner {
    Q_GADGET

public:
    enum Type { None, DeviceCamera, USBScanner, IntermecCK65Scanner, MotorolaMC93Scanner, HoneywellGeneric, Wedge };
    Q_ENUM(Type)

    /// Such a scanner types into the window, and into an entry that has the focus. Those of the handhelds do, too.
    static bool isWedge(int type) { return type >= USBScanner && type <= Wedge; }
};
