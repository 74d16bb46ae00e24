import Quorvel.Features.Gallery

JexDesignGalleryPageLayout {
    columnMinWidth: 110
    isGrouped: true
    photoHeight: 100
    tilePadding: 3
}
