#include "packhouse/stock/Catalogue.h"

namespace practice
{
Catalogue::Catalogue()
{
    suppliers = {{"HFS", "Harbour Fruit Supply"}, {"HGR", "Hillside Growers"}};
    sites = {
        {"HARB", "Harbour Coolstore", "HFS"},
        {"HILL", "Hillside Packhouse", "HFS"},
        {"RIVR", "Riverside Coolstore", "HGR"},
        {"PORT", "Port Store", "HGR", true},
    };
    teams = {
        {"HARB1", "Harbour day team", "HARB", "ZOVEVA"},
        {"HARB2", "Harbour night team", "HARB", "ZOVEVA"},
        {"HILL1", "Hillside day team", "HILL", "ZOVEVA"},
        {"HILL2", "Hillside night team", "HILL", "ZOVEVA"},
        {"HARB3", "Harbour apple team", "HARB", "ORCHARD"},
        {"HARB4", "Harbour weekend team", "HARB", "ORCHARD"},
    };
    plants = {{"1000", "Main plant"}, {"1100", "Northern plant"}};
    marketers = {{"HFM", "Harbour Fruit Marketing"}, {"OFM", "Orchard Fresh Marketing"}};
    markets = {{"EU", "Europe"}, {"JP", "Japan"}, {"KR", "Korea"}, {"IN", "India"}};
    storageMethods = {{"AIR", "Air"}, {"CA", "Controlled atmosphere"}, {"CN", "Conventional"}};

    growers = {{"G101", "Fernbank Orchard", "A1"}, {"G102", "Otto & Sons", "B1"}, {"G103", "Riverbend", "A2"}};
    packruns = {{"10011", "G101"}, {"10021", "G102"}, {"10031", "G103"}, {"10041", "G101"}, {"10012", "G101"}};
    produces = {{1, "KIWI", "Kiwifruit"}, {2, "APPL", "Apples"}};
    materialGroups = {{11, "ZOVEVA", "KIWI", 1}, {12, "ORCHARD", "APPL", 2}};
    varieties = {
        {"HW", "Hayward", "KIWI", 0x76923C},
        {"BR", "Bruno", "KIWI", 0x8C6D31},
        {"MT", "Monty", "KIWI", 0xB58C00},
        {"RS", "Red Summer", "APPL", 0xB5121B},
        {"GD", "Golden Dawn", "APPL", 0xC9A227},
    };
    fruitSizes = {"25", "30", "33", "36", "100"};
    fruitClasses = {{"1", "Class 1"}, {"2", "Class 2"}};
    growMethods = {{"CK", "Conventional"}, {"OB", "Organic"}};
    dryMatters = {{"Y", "High"}, {"M", "Medium"}};
    maturityIndicators = {{"M1", "Early"}, {"M2", "Main crop"}};
    storingCharacteristics = {{"KB", "Stores long"}, {"SF", "Sell first"}};
    protocols = {{"STD", "Standard"}, {"COLD", "Cold treatment"}};

    brands = {{"Z", "Premium"}, {"V", "Value"}, {"K", "From the orchard"}};
    subBrands = {{"KIDS", "For children"}, {"GIFT", "Gift pack"}};
    palletBases = {{"E", "Euro P10"}, {"D", "Coles"}};
    stackings = {{"N", "Normal"}, {"1", "Hi-cube"}, {"2", "Tall hi-cube"}};
    packStyles = {{"TR", "Single tray"}, {"BX", "Bulk box"}, {"PN", "Punnets"}};
    packMakers = {{"C", "Cartons & Co"}, {"F", "Fibre Packaging"}};
    customerLabels = {{"PLAIN", "No customer label"}, {"SHOP", "Shop label"}};
    packLabels = {{"STD", "Standard label"}, {"EXP", "Export label"}};
    labellingIndicators = {{"CON", "Conventional"}, {"ORG", "Organic"}};
    packIndicators = {{"P", "Packed by hand"}, {"M", "Packed by machine"}};
    trialIndicators = {{"T1", "Shelf-life trial"}, {"T2", "Liner trial"}};
    conditioningIndicators = {{"C", "Conditioned"}, {"U", "Not conditioned"}};
    temperatureIndicators = {{"0", "Stored at 0 degrees"}, {"2", "Stored at 2 degrees"}};
    materials = {
        {},
        {.number = "710002", .fruitSize = "30", .fruitPerPack = 30},
        {.number = "710003", .packType = "E1TRCA1", .packsPerPallet = 24},
        {.number = "710004", .packType = "ENBXCA1", .fruitPerPack = 100, .packsPerPallet = 12},
        {.number = "710005", .brand = "K", .variety = "BR", .packType = "DNBXFA1", .fruitPerPack = 100},
        {.number = "710006", .variety = "RS", .fruitSize = "100", .fruitPerPack = 100, .group = "ORCHARD"},
    };

    internalHolds = {{"SOFT", "Soft fruit"}, {"LABEL", "Wrong label"}, {"CLAIM", "Claim pending", true}};
    lossCodes = {{"ROT", "Rotten"}, {"SOFT", "Soft"}, {"SKIN", "Skin damage"}, {"Z", "Not specified"}};
    lossReasons = {{"06", "Found while repacking"}, {"07", "Damaged in store"}};
    packTransferReasons = {{"FILL", "Fills up a pallet"}, {"MIX", "Packed on the wrong pallet"}};
}
}
