/*
 * Gives the program its operator texts as static functions for C++ and as properties for QML, both
 * out of one shared object. Each APP_TEXT line makes a function and a property of the same name,
 * and that name is also the key under which a translation is looked up at every call. The lookup
 * goes to the JSON object loaded last and falls back on the English in the line itself. setCulture
 * exchanges that object first and then sends the one signal that all the properties share, so that
 * bindings fetch their texts again.
 */
#pragma once

#include <QJsonObject>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// Here the two engines are only pointer types in the signature of create, so their names are
// enough. The source file includes QJSEngine because it calls a static function of that class.
class QJSEngine;
class QQmlEngine;

// One line a text that is translated: its name and its English. The other languages have a file each in languages/,
// by the same names; what a file lacks stays English. It gives AppResources::Name() and, in layouts, the live
// AppResources.Name.
#define APP_TEXT(name, english)                                                                                        \
    Q_PROPERTY(QString name READ name NOTIFY changedCulture)                                                           \
public:                                                                                                                \
    static QString name()                                                                                              \
    {                                                                                                                  \
        return text(QLatin1StringView(#name), QStringLiteral(english));                                                \
    }                                                                                                                  \
                                                                                                                       \
private:

/// The texts that operators read in their own language. "*" and "%" in a text are replaced by whoever shows it.
class AppResources : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

    // Several areas
    APP_TEXT(Ok, "Ok")
    APP_TEXT(Stop_waiting, "Stop waiting")
    APP_TEXT(Validation_Failed, "Validation Failed")

    // Home page and navigation
    APP_TEXT(Bin_Receipts, "Bin Receipts")
    APP_TEXT(Condition_Checking, "Condition Checking")
    APP_TEXT(Confirmed_Orders, "Confirmed Orders")
    APP_TEXT(Donor_Repack, "Donor Repack")
    APP_TEXT(Favourites, "Favourites")
    APP_TEXT(Home, "Home")
    APP_TEXT(Locations, "Locations")
    APP_TEXT(Log_Out, "Log Out")
    APP_TEXT(Move_Packs, "Move Packs")
    APP_TEXT(Order_Allocate___Despatch, "Order Allocate & Despatch")
    APP_TEXT(Pallet_Enquiry, "Pallet Enquiry")
    APP_TEXT(Print_Online, "Print Online")
    APP_TEXT(Settings, "Settings")
    APP_TEXT(Zoveva_Loadouts, "Zoveva Loadouts")

    // Sign-in and server address
    APP_TEXT(Are_you_sure_you_wish_to_reset_the_Quorvel_API_URL_,
        "Are you sure you wish to reset the Quorvel API URL? It is going to reset all existing data. Please confirm!")
    APP_TEXT(Login, "Login")
    APP_TEXT(No, "No")
    APP_TEXT(Password, "Password")
    APP_TEXT(Reset_API, "Reset API")
    APP_TEXT(Reset_URL, "Reset URL")
    APP_TEXT(System, "System")
    APP_TEXT(System_Label_Text, "Please select the system")
    APP_TEXT(Username, "Username")
    APP_TEXT(Yes, "Yes")

    // Bin receipt
    APP_TEXT(Avg, "Avg")
    APP_TEXT(Bin_Count, "Bin Count")
    APP_TEXT(Bin_Details_, "Bin Details:")
    APP_TEXT(Bin_Lot, "Bin Lot")
    APP_TEXT(Bin_Lot_Detail_, "Bin Lot Detail:")
    APP_TEXT(Bin_Lot_Summary_, "Bin Lot Summary:")
    APP_TEXT(Bin_No, "Bin No")
    APP_TEXT(Bin_Receipt___Batched_Dockets, "Bin Receipt - Batched Dockets")
    APP_TEXT(Bin_Scan, "Bin Scan")
    APP_TEXT(Bin_Type, "Bin Type")
    APP_TEXT(Bins, "Bins")
    APP_TEXT(Bins_Scanned_on_Docket_, "Bins Scanned on Docket:")
    APP_TEXT(Bins_Scanned_, "Bins Scanned:")
    APP_TEXT(Close, "Close")
    APP_TEXT(Delete, "Delete")
    APP_TEXT(Docket, "Docket")
    APP_TEXT(Docket_Count_, "Docket Count:")
    APP_TEXT(Docket_Details_, "Docket Details:")
    APP_TEXT(Docket_must_have_max_8_characters, "Docket must have max 8 characters")
    APP_TEXT(Docket_Number, "Docket Number")
    APP_TEXT(Docket_Summary, "Docket Summary")
    APP_TEXT(Docket_, "Docket:")
    APP_TEXT(Dockets_To_Send, "Dockets To Send")
    APP_TEXT(Edit, "Edit")
    APP_TEXT(End_Of_MA, "End Of MA")
    APP_TEXT(Enter_Docket_Number, "Enter Docket Number")
    APP_TEXT(Expected_Qty, "Expected Qty")
    APP_TEXT(Expected_Quantity_must_be_greater_than_zero, "Expected Quantity must be greater than zero")
    APP_TEXT(Invalid_Docket_Number, "Invalid Docket Number")
    APP_TEXT(Invalid_Expected_Quantity, "Invalid Expected Quantity")
    APP_TEXT(Invalid_Receiving_Date, "Invalid Receiving Date")
    APP_TEXT(Invalid_Site, "Invalid Site")
    APP_TEXT(Invalid_Trucking_Company, "Invalid Trucking Company")
    APP_TEXT(Material_Group, "Material Group")
    APP_TEXT(Max, "Max")
    APP_TEXT(Min, "Min")
    APP_TEXT(Notes, "Notes")
    APP_TEXT(Pick_Date, "Pick Date")
    APP_TEXT(Pick_Gang, "Pick Gang")
    APP_TEXT(Problem_Load, "Problem Load")
    APP_TEXT(Produce, "Produce")
    APP_TEXT(Received_Date, "Received Date")
    APP_TEXT(Receiving_Site, "Receiving Site")
    APP_TEXT(Room, "Room")
    APP_TEXT(Row, "Row")
    APP_TEXT(Save_Docket, "Save Docket")
    APP_TEXT(Save_Header_Details, "Save Header Details")
    APP_TEXT(Scan, "Scan")
    APP_TEXT(Send, "Send")
    APP_TEXT(Send_All, "Send All")
    APP_TEXT(Show_All, "Show All")
    APP_TEXT(Store_Method, "Store Method")
    APP_TEXT(Temp, "Temp")
    APP_TEXT(The_receiving_date_cannot_be_more_than_3_days_in_the_past,
        "The receiving date cannot be more than 3 days in the past")
    APP_TEXT(The_receiving_date_cannot_be_more_than_3_days_prior_to_today,
        "The receiving date cannot be more than 3 days prior to today")
    APP_TEXT(Truck_Co, "Truck Co")
    APP_TEXT(Truck_Docket, "Truck Docket:")

    // Locations
    APP_TEXT(Batched_Count_, "Batched Count:")
    APP_TEXT(Column, "Column")
    APP_TEXT(Coolstore, "Coolstore")
    APP_TEXT(Date_Time, "Date Time")
    APP_TEXT(Device_last___locations, "Device last * locations")
    APP_TEXT(Enquiry_Error, "Enquiry Error")
    APP_TEXT(Error_Count_, "Error Count:")
    APP_TEXT(Height_Level, "Height/Level")
    APP_TEXT(Invalid_Last_Pallet_Bin, "Invalid Last Pallet/Bin")
    APP_TEXT(Invalid_Pallet, "Invalid Pallet")
    APP_TEXT(Last_Scanned_Pallet_Bin, "Last Scanned Pallet Bin")
    APP_TEXT(Location, "Location")
    APP_TEXT(LSave, "Save")
    APP_TEXT(Pallet___does_not_exist, "Pallet * does not exist")
    APP_TEXT(Pallet___is_at_a_different_Site, "Pallet * is at a different Site")
    APP_TEXT(
        Pallet_is_loaded_to_an_envelope_and_can_t_be_located, "Pallet is loaded to an envelope and can't be located")
    APP_TEXT(PalletorBin, "Pallet or Bin")
    APP_TEXT(Please_scan_a_valid_Pallet_or_a_Bin, "Please scan a valid Pallet or a Bin")
    APP_TEXT(Save_Method, "Save Method")
    APP_TEXT(Scan_Height_here, "Scan Height here")
    APP_TEXT(Scan_Item_here, "Scan Item here")
    APP_TEXT(Scan_Room_here, "Scan Room here")
    APP_TEXT(Scan_Row_here, "Scan Row here")
    APP_TEXT(Set_Locations, "Set Locations")

    // Pallet panels
    APP_TEXT(ALLOCATED_STATUS, "ALLOCATED STATUS")
    APP_TEXT(BLOCKED, "BLOCKED")
    APP_TEXT(CC_STATUS, "CC STATUS")
    APP_TEXT(CUST_LABEL, "CUST LABEL")
    APP_TEXT(DESTINATION_MARKET, "DESTINATION MARKET")
    APP_TEXT(DETAILS, "DETAILS")
    APP_TEXT(DRY_MATTER, "DRY MATTER")
    APP_TEXT(ENVELOPE, "ENVELOPE")
    APP_TEXT(FRUIT, "FRUIT")
    APP_TEXT(FRUIT_PER_PACK, "FRUIT PER PACK")
    APP_TEXT(Full, "Full")
    APP_TEXT(INDICATORS, "INDICATORS")
    APP_TEXT(INTERNAL, "INTERNAL")
    APP_TEXT(LAST_KNOWN_LOCATION, "LAST KNOWN LOCATION")
    APP_TEXT(LMarket, "Market")
    APP_TEXT(LO_PRIORITY, "LO PRIORITY")
    APP_TEXT(LOADED_STATUS, "LOADED STATUS")
    APP_TEXT(LPacks, "Packs")
    APP_TEXT(MARKETER, "MARKETER")
    APP_TEXT(MAT_IND, "MAT IND")
    APP_TEXT(OK_UNTIL_ISO, "OK UNTIL ISO")
    APP_TEXT(ORDER, "ORDER")
    APP_TEXT(ORDER_DETAILS, "ORDER DETAILS")
    APP_TEXT(OWNED_BY, "OWNED BY")
    APP_TEXT(PACK_COUNT, "PACK COUNT")
    APP_TEXT(PACK_IND, "PACK IND")
    APP_TEXT(PACK_ISO, "PACK ISO")
    APP_TEXT(PACK_MAKE, "PACK MAKE")
    APP_TEXT(Pack_Status, "Status")
    APP_TEXT(REWORK_REASONS, "REWORK REASONS")
    APP_TEXT(RK_STATUS, "RK STATUS")
    APP_TEXT(SITE, "SITE")
    APP_TEXT(STATUS, "STATUS")
    APP_TEXT(STOR_CHAR, "STOR CHAR")
    APP_TEXT(TOTAL_FRUIT, "TOTAL FRUIT")

    // Pallet enquiry
    APP_TEXT(Grower, "Grower")
    APP_TEXT(MA, "MA")
    APP_TEXT(Pack_No, "Pack No")
    APP_TEXT(Packrun, "Packrun")
    APP_TEXT(Pallet_Number, "Pallet Number")
    APP_TEXT(PRINT, "PRINT")
    APP_TEXT(Seq__, "Seq #")
    APP_TEXT(Seq__No_, "Seq. No:")
    APP_TEXT(Show_Selected_Packs_Only, "Show Selected Packs Only")
    APP_TEXT(Validate, "Validate")
    APP_TEXT(View_Print, "View/Print")

    // Condition checking
    APP_TEXT(CLEAR_ALL, "CLEAR ALL")
    APP_TEXT(CLEAR_SELECTED, "CLEAR SELECTED")
    APP_TEXT(Condition_Check_Status, "Condition Check Status")
    APP_TEXT(DEFECT_OPTIONS, "DEFECT OPTIONS")
    APP_TEXT(Defects, "Defects")
    APP_TEXT(FAIL, "FAIL")
    APP_TEXT(FIRMNESS, "FIRMNESS")
    APP_TEXT(FIRMNESS_OPTIONS, "FIRMNESS OPTIONS")
    APP_TEXT(Grower_Line, "Grower Line")
    APP_TEXT(HOLDS, "HOLDS")
    APP_TEXT(LSave_Success, "Save Success")
    APP_TEXT(OPTIONS, "OPTIONS")
    APP_TEXT(Pallet, "Pallet")
    APP_TEXT(Pallet___has_a_Market_Hold_of___and_cannot_be_used, "Pallet * has a Market Hold of % and cannot be used")
    APP_TEXT(PALLET_DETAILS, "PALLET DETAILS")
    APP_TEXT(Pallet_has_incorrect_Status__, "Pallet has incorrect Status :")
    APP_TEXT(Pallet_Number_is_required, "Pallet Number is required")
    APP_TEXT(PASS, "PASS")
    APP_TEXT(Quantity, "Quantity")
    APP_TEXT(Reference, "Reference")
    APP_TEXT(RESULT, "RESULT")
    APP_TEXT(Retrieving_pallet_data__please_wait, "Retrieving pallet data, please wait")
    APP_TEXT(Sample_Size, "Sample Size")
    APP_TEXT(Saving_Condition_Check_data__please_wait, "Saving Condition Check data, please wait")
    APP_TEXT(Select_Defects, "Select Defects")
    APP_TEXT(Select_Sample_Size, "Select Sample Size")
    APP_TEXT(SelectMarket, "Select Market")
    APP_TEXT(Total, "Total")
    APP_TEXT(Transaction_Processed_Successfully, "Transaction Processed Successfully")

    // Donor repack
    APP_TEXT(Clear, "Clear")
    APP_TEXT(DONOR_PALLET, "DONOR PALLET")
    APP_TEXT(Loss_Code_s_, "Loss Code(s)")
    APP_TEXT(Loss_Reason, "Loss Reason")
    APP_TEXT(of, "of")
    APP_TEXT(Pack, "Pack")
    APP_TEXT(PACK_SCAN, "PACK SCAN")
    APP_TEXT(Packs_Loss, "Packs Loss")
    APP_TEXT(Reference_is_required, "Reference is required")
    APP_TEXT(Reference_must_be_numeric, "Reference must be numeric")
    APP_TEXT(REPACK_LOSSES, "REPACK LOSSES")
    APP_TEXT(REPACK_PALLET, "REPACK PALLET")
    APP_TEXT(Repack_Status, "Repack Status")
    APP_TEXT(REPACK_TOP_UP, "REPACK TOP UP")
    APP_TEXT(Repack_Type, "Repack Type")
    APP_TEXT(Select_Loss_Code_s_, "Select Loss Code(s)")
    APP_TEXT(Topup_Packs, "Topup Packs")

    // Loadouts
    APP_TEXT(Comitting_Load__please_wait, "Committing Load, please wait")
    APP_TEXT(Commit, "Commit")
    APP_TEXT(Container_Number, "Container Number")
    APP_TEXT(Create, "Create")
    APP_TEXT(Description, "Description")
    APP_TEXT(Dest_Port, "Dest Port")
    APP_TEXT(Envelope_Number, "Envelope Number")
    APP_TEXT(Getting_International_Masterdata__please_wait, "Getting International Masterdata, please wait")
    APP_TEXT(Getting_Loadout_Data__please_wait, "Getting Loadout Data, please wait")
    APP_TEXT(LDetails, "Details")
    APP_TEXT(LINE_DETAILS, "LINE DETAILS")
    APP_TEXT(Line_No_, "Line No:")
    APP_TEXT(LMaterial, "Material")
    APP_TEXT(Load_Port, "Load Port")
    APP_TEXT(Loadout, "Loadout")
    APP_TEXT(Loadout_Details, "Loadout Details")
    APP_TEXT(Loadout_has_been_successfully_committed, "Loadout has been successfully committed")
    APP_TEXT(Loadout_has_been_successfully_saved, "Loadout has been successfully saved")
    APP_TEXT(NEXT, "NEXT")
    APP_TEXT(Order_Number, "Order Number")
    APP_TEXT(Pack_Type, "Pack Type")
    APP_TEXT(Pallets, "Pallets")
    APP_TEXT(Permanent_Seal, "Permanent Seal")
    APP_TEXT(PREV, "PREV")
    APP_TEXT(Required, "Required")
    APP_TEXT(SAVE, "SAVE")
    APP_TEXT(Scanned, "Scanned")
    APP_TEXT(Shipment, "Shipment")
    APP_TEXT(Size, "Size")
    APP_TEXT(Tare_Weight, "Tare Weight")
    APP_TEXT(Temp_Logger_Coolstore, "Temp Logger Coolstore")
    APP_TEXT(Temp_Logger_Door, "Temp Logger Door")
    APP_TEXT(Temp_Logger_Optional, "Temp Logger Optional")
    APP_TEXT(To_Load, "To Load")
    APP_TEXT(Truck_Company, "Truck Company")
    APP_TEXT(Truck_Number, "Truck Number")

    // Print online
    APP_TEXT(Drop, "Drop")
    APP_TEXT(Grader, "Grader")
    APP_TEXT(LSite, "Site")
    APP_TEXT(PRINT_10_LABELS, "PRINT 10 LABELS")
    APP_TEXT(PRINT_LABEL, "PRINT LABEL")
    APP_TEXT(Retrieve, "Retrieve")

    // Others
    APP_TEXT(Quorvel, "Quorvel")
    APP_TEXT(MATERIAL, "MATERIAL")
    APP_TEXT(Module, "Module")
    APP_TEXT(New, "New")
    APP_TEXT(Please_enter_your_details_below, "Please enter your details below")
    APP_TEXT(Preload_Only, "Preload Only")
    APP_TEXT(Select_Coolstore, "Select Coolstore")
    APP_TEXT(Select_Material_Group, "Select Material Group")
    APP_TEXT(Select_Module, "Select Module")
    APP_TEXT(SELECTED, "SELECTED")
    APP_TEXT(Type_or_Scan_Bin_here, "Type or Scan Bin here")

public:
    // The one object behind every text, made at the first call, whether that comes from a text
    // function, from setCulture or from QML. Making it already loads the system's language. The
    // language files are Qt resources, which register themselves while the program starts, so a
    // text asked for by the initialiser of a global variable may come too early to find them;
    // English would then stay until the next setCulture. C++ code that must follow a change of
    // language connects to changedCulture on this object. It belongs to the function that holds
    // it, so nobody may delete it.
    static AppResources &instance();
    // The QML engine calls this by its name and signature to get the singleton. It does so because
    // the constructor is private: with a public one QML would make an object of its own, whose
    // bindings would never hear the signal that setCulture emits on instance(). The object is a
    // static variable, so it is marked as owned by C++; otherwise the engine could delete memory
    // that never came from new. The object lives in the thread that first asked for instance(),
    // which should therefore be the thread of the QML engine.
    static AppResources *create(QQmlEngine *, QJSEngine *);

    /// The language of all texts from now on, such as "fr" or "fr-CA"; an empty one stands for the system's. Those
    /// that have no translation get English.
    static void setCulture(const QString &language);

Q_SIGNALS:
    // The NOTIFY signal of every APP_TEXT property, so one emission makes each binding that has
    // read a text evaluate again. It carries no language and doesn't say whether anything differs:
    // setCulture emits it even when the same language is loaded once more or when no file was
    // found. The constructor loads without it, as nobody can be connected by then. Code that keeps
    // a text in a variable of its own has to call the text's function again on this signal.
    void changedCulture();

private:
    // Loads the system's language, so texts can be read before anyone has called setCulture. It
    // calls load on itself and must not go through instance() or a text function: the static
    // variable is still being initialised at this point, and entering that initialisation a second
    // time is undefined behaviour.
    AppResources();
    // Reached through the functions that APP_TEXT makes, so that C++ code with a misspelt name
    // fails to compile instead of quietly showing English. For LSave the key is "LSave" and the
    // English "Save": renaming the line without renaming the key in the language files loses the
    // translation, and keys differ by case. English is returned when the key is absent and also
    // when its value isn't a string, such as a number or null. Placeholders come back untouched,
    // so a translation of "Pallet * does not exist" needs its "*" as well.
    static QString text(QLatin1StringView name, const QString &english);
    // Keeps the language and drops the region, in small letters: "PT_br" becomes "PT-br", then
    // "PT", then "pt", and pt.json is read. Regional variants of a language therefore share one
    // file. A file that can't be opened, or that isn't valid JSON with an object at its top,
    // leaves no translations at all, and nothing is reported. The former language is replaced as a
    // whole rather than merged, so none of its texts can show through the gaps of the new one. It
    // emits nothing; a caller that changes the language of a running program has to do that
    // afterwards.
    void load(const QString &language);

    // The translations of the current language alone, as a flat object from text name to text.
    // English isn't in here unless a file supplies it, so an empty object is a valid state in
    // which each text shows the English of its APP_TEXT line. A key that no such line names does
    // no harm and is never looked up. Since nothing is cached elsewhere in this class, replacing
    // this object is all it takes for the next call of any text function to answer in the new
    // language.
    QJsonObject m_texts;
};
