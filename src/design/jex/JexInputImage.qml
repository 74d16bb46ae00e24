/// The photos of one attribute of an assessment.
JexImageSelectorControl {
    id: root

    property alias attributeTypeId: root.findingTypeId
    property bool isVisibleImage: false

    visible: isVisibleImage
}
