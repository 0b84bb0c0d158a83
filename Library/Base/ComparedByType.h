#pragma once

/// Lets a record with a type word be compared by its `Type` byte alone, with an int and with its like, as `CBase` is
/// compared with an int.
template <class Base>
class TComparedByType : public Base {
public:
    bool operator==(int type) const override { return this->Type() == type; }
    bool operator!=(int type) const override { return this->Type() != type; }
    bool operator<=(int type) const override { return this->Type() <= type; }
    bool operator<(int type) const override { return this->Type() < type; }
    bool operator>=(int type) const override { return this->Type() >= type; }
    bool operator>(int type) const override { return this->Type() > type; }

    virtual bool operator==(TComparedByType const& other) const { return this->Type() == other.Type(); }
    virtual bool operator!=(TComparedByType const& other) const { return this->Type() != other.Type(); }
    virtual bool operator<=(TComparedByType const& other) const { return this->Type() <= other.Type(); }
    virtual bool operator<(TComparedByType const& other) const { return this->Type() < other.Type(); }
    virtual bool operator>=(TComparedByType const& other) const { return this->Type() >= other.Type(); }
    virtual bool operator>(TComparedByType const& other) const { return this->Type() > other.Type(); }
};
