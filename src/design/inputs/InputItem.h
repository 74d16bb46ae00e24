#pragma once

#include "design/lists/HeldValue.h"

#include <QQuickItem>

/// What all inputs have in common: one value that they share with the view model.
///
/// A layout binds the value and stores what the operator makes of it:
///
///     text: root.vm.PalletNumber
///     onEdited: root.vm.PalletNumber = text
///
/// `edited` comes first, `valueChanged` and every other event after it, so whoever hears of the new value finds it in
/// the view model. When the view model keeps its old value or makes another one of it, the input shows what the view
/// model has. An input without a value from outside, or without `onEdited`, keeps its value itself.
///
/// A chosen object belongs to its list. Once it is deleted the value is null, or a list without it; that is no edit.
class InputItem : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// What tests and automation find it by.
    Q_PROPERTY(QString automationId READ objectName WRITE setObjectName)
    Q_PROPERTY(QVariant value READ value WRITE setValue NOTIFY valueChanged)
    /// To be asked in `onValueChanged`: nobody has chosen anything, the chosen object was deleted.
    Q_PROPERTY(bool isLosing READ isLosing)

public:
    explicit InputItem(QQuickItem *parent = nullptr);

    QVariant value() const { return m_value.get(); }
    void setValue(const QVariant &value);

    /// Takes what the operator chose or typed.
    Q_INVOKABLE void enter(const QVariant &value);

Q_SIGNALS:
    void edited();
    void valueChanged();

protected:
    /// Comes before everybody else hears of it.
    virtual void noteValue() { }

private:
    void tell();
    void hold(const HeldValue &value);
    void tellOfLoss();
    bool isLosing() const { return m_isLosing; }

    HeldValue m_value;
    HeldValue m_given;
    bool m_isGiven = false;
    bool m_isAnswered = false;
    bool m_isEntering = false;
    bool m_isLosing = false;
};
