/*
 * Declares plain records for cards about packs, products, orders and harvests. They only carry
 * data, apart from the pack record, which can also turn itself into a card.
 */
#pragma once

#include "core/lists/DynamicCellDataModel.h"
#include "core/records/Record.h"

// Things that a card demo can show.
namespace demo
{
// A pack whose card shows the number, the product and the weight as lines, with no title or footer
// text.
struct TipPackCardViewModel {
    PLAIN_RECORD(TipPackCardViewModel)
    FIELD(int, Id)
    FIELD(QString, Product)
    FIELD(QString, PackNumber)
    FIELD(Decimal, Weight)

    /// A new card with every call.
    std::shared_ptr<DynamicCellDataModel> CellDataModel() const
    {
        using Line = DynamicCellElementModel;
        const auto card = std::make_shared<DynamicCellDataModel>();
        // The id is both key and data object, so the card doesn't carry the record. Even an id of
        // 0 makes a valid QVariant.
        card->CellKey = card->CellDataObject = Id;
        // The weight is written with two decimals in the default locale: 12.5 becomes "12.50"
        // where that uses a point. Going through a double affects only this text, not the record.
        card->getCellContent().addRange(
            {std::make_shared<Line>("Pack Number", PackNumber), std::make_shared<Line>("Product Code", Product),
                std::make_shared<Line>("Weight", QLocale().toString(Weight.toDouble(), 'f', 2))});
        return card;
    }
};

// Apart from the id and the price it is all text. Mind ProductDescription and ProduceDescription,
// two fields whose names differ by a single letter.
struct ProductSearchDetailModel {
    PLAIN_RECORD(ProductSearchDetailModel)
    FIELD(int, ProductId)
    FIELD(QString, ProductCode)
    FIELD(QString, ProductDescription)
    FIELD(QString, ProduceDescription)
    FIELD(QString, VarietyDescription)
    FIELD(QString, ProductColourDescription)
    FIELD(QString, GradeDescription)
    FIELD(QString, ProductSizeDescription)
    FIELD(QString, HandlingUnitDescription)
    FIELD(QString, PackTypeDescription)
    FIELD(QString, BrandDescription)
    FIELD(QString, ItemBrandDescription)
    FIELD(QString, FruitLabelDescription)
    FIELD(Decimal, LastPrice)
};

// Everything but the id is text, so a card can show the fields without a lookup.
struct ProductCardViewModel {
    PLAIN_RECORD(ProductCardViewModel)
    FIELD(int, Id)
    FIELD(QString, Product)
    FIELD(QString, Brand)
    FIELD(QString, Grade)
    FIELD(QString, Size)
    FIELD(QString, Variety)
};

// Customer is text here and not the id of another record.
struct OrderTemplateCardViewModel {
    PLAIN_RECORD(OrderTemplateCardViewModel)
    FIELD(int, Id)
    FIELD(QString, Template)
    FIELD(QString, Customer)
    FIELD(QString, Comment)
};

// Ordered and despatched quantities are separate values, and the record itself doesn't tie one to
// the other. The same goes for IsSynced and ErrorMessage.
struct OrderLineCardViewModel {
    PLAIN_RECORD(OrderLineCardViewModel)
    FIELD(int, Id)
    FIELD(QString, ProductCode)
    FIELD(QString, FacilityCode)
    FIELD(Decimal, Quantity)
    FIELD(Decimal, Price)
    FIELD(Decimal, DespatchedQuantity)
    FIELD(QString, Comment)
    FIELD(bool, IsSynced)
    FIELD(QString, ErrorMessage)
};

// Status is text here, unlike the number in PackrunModel.
struct OrderCardViewModel {
    PLAIN_RECORD(OrderCardViewModel)
    FIELD(int, Id)
    FIELD(QString, CustomerCode)
    FIELD(QString, OrderNumber)
    FIELD(QString, Status)
    FIELD(DateTime, OrderDate)
    FIELD(DateTime, RequiredDate)
    FIELD(QString, Comments)
    FIELD(bool, IsSynced)
};

// Bins and requested bins are counted apart. The lot, variety and other related things are given
// by code and not by id.
struct HarvestEventCardViewModel {
    PLAIN_RECORD(HarvestEventCardViewModel)
    FIELD(int, Id)
    FIELD(QString, Reference)
    FIELD(int, NumberOfBins)
    FIELD(DateTime, HarvestDate)
    FIELD(int, NumberOfRequestedBins)
    FIELD(QString, LotCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, StorageMethodCode)
    FIELD(QString, ExporterCode)
    FIELD(QString, PalletTypeCode)
    FIELD(QString, SubmissionProfileCode)
    FIELD(QString, PickCode)
    FIELD(QString, BinTypeCode)
    FIELD(QString, CustomerSuitabilityCode)
};
}
