#pragma once

#include <memory>
#include <string>

namespace tinyxml2 {
class XMLDocument;
class XMLElement;
class XMLNode;
}  // namespace tinyxml2

/// An XML document with a cursor. Every operation answers with a Result; one that fails leaves the cursor where it
/// was. Texts pass as bytes, whatever encoding the declaration names.
///
/// To walk the children of an element: MoveToChild, then read and MoveToNextSibling until that fails, then
/// MoveToParent. To build: MakeDeclaration, MakeElement, then AddElement down and MoveToParent back up, and SaveFile.
class CXml {
public:
    enum Result {
        kDone = 0,
        kFailed = 1,  ///< No cursor, no such node, or the file can't be written.
        kCannotOpen = 2,
        kNoValue = 5,
        kNoAttribute = 6,
    };

    CXml();
    virtual ~CXml();

    /// Unsets the cursor.
    void InitXml();
    /// Empties the document.
    void FreeXml();

    /// Replaces the document, unless the file can't be opened, and unsets the cursor. A file that doesn't parse still
    /// gives kDone, with only the top-level elements that ended before the error: see ErrorID().
    int LoadFile(std::string const& path);
    /// Adds the text's top-level nodes to the document; the cursor stays. Returns kDone or ErrorID().
    int LoadBuffer(std::string const& text);
    /// The XML library's error number of the last load, 0 for none.
    int ErrorID() const { return m_nErrorID; }
    /// An existing file stays as it was when this fails.
    int SaveFile(std::string const& path) const;

    /// The moves go from element to element. Above a top-level element stands the document itself.
    int MoveToRoot();
    int MoveToParent();
    int MoveToChild();
    int MoveToChild(std::string const& name);
    int MoveToNextSibling();
    int MoveToNextSibling(std::string const& name);
    int MoveToPreviousSibling();

    /// The element's name; written on success only.
    int Current(std::string& name) const;
    /// The element's first child, when that is a text; else empty.
    int Value(std::string& text) const;

    /// The value is `preset` when the attribute is missing. When it is no number, an int or a double is `preset` too,
    /// but a float is 0 and a bool false. A bool is a number: "true" reads as false.
    int Attribute(std::string const& name, bool& value, bool preset = false) const;
    int Attribute(std::string const& name, int& value, int preset = 0) const;
    int Attribute(std::string const& name, float& value, float preset = 0) const;
    int Attribute(std::string const& name, double& value, double preset = 0) const;
    int Attribute(std::string const& name, std::string& value, std::string const& preset = {}) const;

    /// Appends a declaration to the document. Empty texts are left out of it.
    int MakeDeclaration(std::string const& version, std::string const& encoding, std::string const& standalone);
    /// Appends a top-level element and moves to it.
    int MakeElement(std::string const& name);
    /// Appends a child element and moves to it.
    int AddElement(std::string const& name);
    int AddElement(std::string const& name, std::string const& text);
    int AddComment(std::string const& text);

    /// Replaces an attribute of that name. A bool is written as 1 or 0.
    int AddAttribute(std::string const& name, bool value);
    int AddAttribute(std::string const& name, int value);
    int AddAttribute(std::string const& name, float value);
    int AddAttribute(std::string const& name, double value);
    int AddAttribute(std::string const& name, char const* value);
    int AddAttribute(std::string const& name, std::string const& value);

private:
    int MoveTo(tinyxml2::XMLNode* node);
    /// Null when the cursor is unset or stands on the document.
    tinyxml2::XMLElement* Element() const;

    std::unique_ptr<tinyxml2::XMLDocument> m_pDocument;
    tinyxml2::XMLNode* m_pCursor = nullptr;
    int m_nErrorID = 0;
};
