#pragma once

#include <QString>

/// A pack type such as "ENMLCB1", whose characters each say one thing. What a short code lacks is the empty text.
class PackTypeCode
{
public:
    explicit PackTypeCode(QString code)
        : m_code(std::move(code))
    {
    }

    QString palletBase() const { return m_code.mid(0, 1); }
    /// "N" for a pallet of normal height.
    QString stackingConfiguration() const { return m_code.mid(1, 1); }
    QString packStyle() const { return m_code.mid(2, 2); }
    /// Pallet base, stacking configuration and pack style.
    QString packCategory() const { return m_code.left(4); }
    QString packManufacturer() const { return m_code.mid(4, 1); }
    QString packDescription() const { return m_code.mid(5, 1); }
    QString packGraphic() const { return m_code.mid(6, 1); }

    bool isWhole() const { return m_code.size() >= 7; }
    /// For rules that can't be decided without all of it: throws a CustomException that names the code.
    const PackTypeCode &requireWhole() const;

private:
    QString m_code;
};
