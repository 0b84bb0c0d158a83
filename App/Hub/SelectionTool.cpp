// What reaches the active editor tool.

#include "App/Hub/Selection.h"
#include "Library/Base/Play/ITool.h"

// Only the top-left corner of the tool's selection is answered. Without a tool it is a default
// point, which a caller can't tell from a real corner there.
CFPoint CSelection::ToolSelect() const { return m_pTool ? m_pTool->Select().TopLeft() : CFPoint(); }

CFPoint CSelection::ToolInterface() const { return m_pTool ? m_pTool->Interface() : CFPoint(); }

void CSelection::ToolLoad(std::string const& file) {
    // Without an active tool the request is dropped silently, here and in the calls below.
    if (m_pTool) m_pTool->Load(file);
}

void CSelection::ToolSave(std::string const& file) {
    if (m_pTool) m_pTool->Save(file);
}

void CSelection::ToolLoadF(std::string const& file) {
    if (m_pTool) m_pTool->LoadF(file);
}

void CSelection::ToolNew() {
    if (m_pTool) m_pTool->New();
}

void CSelection::ToolClear() {
    if (m_pTool) m_pTool->Clear();
}

void CSelection::ToolAdd(std::string const& text) {
    if (m_pTool) m_pTool->Add(text);
}

void CSelection::ToolDel(int index) {
    if (m_pTool) m_pTool->Del(index);
}

void CSelection::ToolPlay() {
    if (m_pTool) m_pTool->Play();
}

void CSelection::ToolStop() {
    if (m_pTool) m_pTool->Stop();
}

void CSelection::ToolPause() {
    // This reaches the tool alone. The hub's own `m_bPause` stays as it is, and the play isn't
    // told.
    if (m_pTool) m_pTool->Pause();
}

void CSelection::ToolResume() {
    if (m_pTool) m_pTool->Resume();
}
