import Quorvel.Design

/// Groups of pictures, each under its title.
JexGalleryView {
    groupItemsField: "Images"
    isGroupingEnabled: true
}
