/*
 * Reads, builds and saves an XML document through a cursor that stands on one node of a tinyxml2
 * tree. The moves set the cursor, and reading and adding work at the place where it stands;
 * without one they answer kFailed. The cursor points into the document, so whatever empties the
 * document must reset it as well. Files are opened and replaced through ToFile, so its path rules
 * hold here too.
 */
#include "Library/Base/Files/Xml.h"

#include <tinyxml2.h>

#include <utility>

#include "Library/Base/Files/ToFile.h"

using namespace tinyxml2;

namespace {

// Each of these leaves the value alone when the attribute is no number.
void Convert(XMLAttribute const& attribute, int& value) { attribute.QueryIntValue(&value); }
void Convert(XMLAttribute const& attribute, double& value) { attribute.QueryDoubleValue(&value); }

// These always set it.
void Convert(XMLAttribute const& attribute, bool& value) { value = attribute.IntValue() != 0; }
// Text that is no number gives 0 here, not the preset.
void Convert(XMLAttribute const& attribute, float& value) { value = static_cast<float>(attribute.DoubleValue()); }
void Convert(XMLAttribute const& attribute, std::string& value) { value = attribute.Value(); }

// The preset is stored before anything can fail, so the caller has a usable value whatever the
// answer. kDone means only that the attribute exists: for "abc" and a preset of 7, an int becomes
// 7 and a float 0, both with kDone.
template <class Value>
int ReadAttribute(XMLElement const* element, std::string const& name, Value& value, Value const& preset) {
    XMLAttribute const* attribute = element ? element->FindAttribute(name.c_str()) : nullptr;
    value = preset;
    if (!element) return CXml::kFailed;
    if (!attribute) return CXml::kNoAttribute;
    Convert(*attribute, value);
    return CXml::kDone;
}

template <class Value>
int WriteAttribute(XMLElement* element, std::string const& name, Value value) {
    if (!element) return CXml::kFailed;
    // Changes the attribute if the element already has it, and adds it otherwise.
    element->SetAttribute(name.c_str(), value);
    return CXml::kDone;
}

}  // namespace

CXml::CXml() : m_pDocument(std::make_unique<XMLDocument>()) {}

CXml::~CXml() = default;

// Forgets the place only; the document keeps its content.
void CXml::InitXml() { m_pCursor = nullptr; }

void CXml::FreeXml() {
    m_pDocument->Clear();
    InitXml();
}

int CXml::LoadFile(std::string const& path) {
    // Loading empties the document and frees the node under the cursor. When the file can't be
    // opened, the old content stays but the cursor is gone.
    InitXml();
    FILE* file = nullptr;
    if (!ToFile::File_OpenRead(&file, path.c_str())) {
        m_nErrorID = XML_ERROR_FILE_COULD_NOT_BE_OPENED;
        return kCannotOpen;
    }
    // A parse error goes to `m_nErrorID` alone; kDone below says just that the file could be
    // opened.
    m_nErrorID = m_pDocument->LoadFile(file);
    ToFile::File_Close(&file);
    return kDone;
}

// Adds the parsed nodes after those the document already has and leaves the cursor where it is.
// Returns tinyxml2's error code, unlike LoadFile.
int CXml::LoadBuffer(std::string const& text) {
    XMLDocument parsed;  // Parsing empties a document, and would free the node under the cursor.
    m_nErrorID = parsed.Parse(text.c_str());
    for (XMLNode const* node = parsed.FirstChild(); node; node = node->NextSibling()) {
        // A node belongs to the document that made it and can't be inserted into another, hence
        // the deep copy.
        m_pDocument->InsertEndChild(node->DeepClone(m_pDocument.get()));
    }
    return m_nErrorID;
}

int CXml::SaveFile(std::string const& path) const {
    XMLPrinter printer;
    // Prints to memory first, so that File_Replace gets the whole text and a failed save leaves
    // the old file as it was.
    m_pDocument->Print(&printer);
    int const length = printer.CStrSize() - 1;  // Without the terminating zero.
    return ToFile::File_Replace(path.c_str(), printer.CStr(), length) ? kDone : kFailed;
}

// A move that finds nothing leaves the cursor in place. A loop over siblings therefore ends on the
// last one, and MoveToParent still works from there.
int CXml::MoveTo(XMLNode* node) {
    if (!node) return kFailed;
    m_pCursor = node;
    return kDone;
}

// Needs no cursor, so it is the way in after a load.
int CXml::MoveToRoot() { return MoveTo(m_pDocument->RootElement()); }

// The parent of the root element is the document itself. There the cursor is valid but Element()
// is null; one more step up fails.
int CXml::MoveToParent() { return m_pCursor ? MoveTo(m_pCursor->Parent()) : kFailed; }

int CXml::MoveToChild() { return m_pCursor ? MoveTo(m_pCursor->FirstChildElement()) : kFailed; }

int CXml::MoveToChild(std::string const& name) {
    return m_pCursor ? MoveTo(m_pCursor->FirstChildElement(name.c_str())) : kFailed;
}

int CXml::MoveToNextSibling() { return m_pCursor ? MoveTo(m_pCursor->NextSiblingElement()) : kFailed; }

int CXml::MoveToNextSibling(std::string const& name) {
    return m_pCursor ? MoveTo(m_pCursor->NextSiblingElement(name.c_str())) : kFailed;
}

int CXml::MoveToPreviousSibling() { return m_pCursor ? MoveTo(m_pCursor->PreviousSiblingElement()) : kFailed; }

XMLElement* CXml::Element() const { return m_pCursor ? m_pCursor->ToElement() : nullptr; }

int CXml::Current(std::string& name) const {
    if (!m_pCursor) return kFailed;
    // The cursor stands on the document, which has no name; `name` stays as it was.
    if (!Element()) return kNoValue;
    name = Element()->Name();
    return kDone;
}

int CXml::Value(std::string& text) const {
    text.clear();
    if (!m_pCursor) return kFailed;
    // Not the library's GetText, which looks past comments.
    XMLNode const* first = Element() ? Element()->FirstChild() : nullptr;
    // Only text that comes first counts: <a>x<b/></a> gives "x", while <a><b/>x</a> gives
    // kNoValue.
    if (!first || !first->ToText()) return kNoValue;
    text = first->Value();
    return kDone;
}

int CXml::Attribute(std::string const& name, bool& value, bool preset) const {
    return ReadAttribute(Element(), name, value, preset);
}

int CXml::Attribute(std::string const& name, int& value, int preset) const {
    return ReadAttribute(Element(), name, value, preset);
}

int CXml::Attribute(std::string const& name, float& value, float preset) const {
    return ReadAttribute(Element(), name, value, preset);
}

int CXml::Attribute(std::string const& name, double& value, double preset) const {
    return ReadAttribute(Element(), name, value, preset);
}

int CXml::Attribute(std::string const& name, std::string& value, std::string const& preset) const {
    return ReadAttribute(Element(), name, value, preset);
}

// Empty parts are left out: "1.0", "utf-8" and "" give xml version="1.0" encoding="utf-8". The
// declaration goes to the end of the document, so it has to be made before the first element.
int CXml::MakeDeclaration(std::string const& version, std::string const& encoding, std::string const& standalone) {
    std::string text = "xml";
    for (auto const& [name, value] :
         {std::pair{"version", version}, {"encoding", encoding}, {"standalone", standalone}}) {
        if (!value.empty()) text += std::string(" ") + name + "=\"" + value + '"';
    }
    m_pDocument->InsertEndChild(m_pDocument->NewDeclaration(text.c_str()));
    return kDone;
}

int CXml::MakeElement(std::string const& name) {
    // From the document as cursor, AddElement creates a top-level element, wherever the cursor
    // stood before.
    m_pCursor = m_pDocument.get();
    return AddElement(name);
}

// The cursor moves to the new element, so a second call nests inside it. For a sibling, call
// MoveToParent in between.
int CXml::AddElement(std::string const& name) {
    return m_pCursor ? MoveTo(m_pCursor->InsertEndChild(m_pDocument->NewElement(name.c_str()))) : kFailed;
}

int CXml::AddElement(std::string const& name, std::string const& text) {
    if (AddElement(name) != kDone) return kFailed;
    // AddElement has just moved the cursor, so the text lands inside the new element.
    m_pCursor->InsertEndChild(m_pDocument->NewText(text.c_str()));
    return kDone;
}

int CXml::AddComment(std::string const& text) {
    if (!m_pCursor) return kFailed;
    // The cursor stays on the parent, unlike after AddElement.
    m_pCursor->InsertEndChild(m_pDocument->NewComment(text.c_str()));
    return kDone;
}

// Written as 1 or 0, because reading a bool back goes through IntValue.
int CXml::AddAttribute(std::string const& name, bool value) { return AddAttribute(name, value ? 1 : 0); }

int CXml::AddAttribute(std::string const& name, int value) { return WriteAttribute(Element(), name, value); }

int CXml::AddAttribute(std::string const& name, float value) { return AddAttribute(name, double{value}); }

int CXml::AddAttribute(std::string const& name, double value) { return WriteAttribute(Element(), name, value); }

// Without this overload a string literal would go to the bool one, since C++ prefers the
// conversion from pointer to bool over the one to std::string. Null is written as an empty value.
int CXml::AddAttribute(std::string const& name, char const* value) {
    return WriteAttribute(Element(), name, value ? value : "");
}

int CXml::AddAttribute(std::string const& name, std::string const& value) { return AddAttribute(name, value.c_str()); }
