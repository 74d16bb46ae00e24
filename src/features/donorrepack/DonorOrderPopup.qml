import QtQuick
import Quorvel.Pallets
import Quorvel.Features.Donorrepack

/// The chooser of open orders, tied to a donor repack.
GetOrderPopup {
    required property DonorRepackViewModel repack

    vm: repack.Orders
}
