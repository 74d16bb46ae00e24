#pragma once

/// The scanners that the settings offer, by the number stored under eScannerType.
struct Scanner {
    enum Type { None, DeviceCamera, USBScanner, IntermecCK65Scanner, MotorolaMC93Scanner, HoneywellGeneric, Wedge };

    /// Such a scanner types into the window; while an entry has the focus, pages switch it off.
    static bool isWedge(int type) { return type == Wedge || type == USBScanner; }
};
