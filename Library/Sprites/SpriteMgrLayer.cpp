/*
 * Builds a page from two children, the back sprite and the list, which `setUp` makes when they are
 * absent and `leave` drops, so whatever uses them tests for null first. Placement runs from a
 * design point through `MakeResizePos` to a centre on the screen, from which `Put` subtracts the
 * start of the layer's own space. For sprites added later, `m_ptReference` plus the layer's
 * position gives that start again.
 */
#include "Library/Sprites/SpriteMgrLayer.h"

#include "Engine/Actions.h"

namespace actions = engine::actions;

namespace {

constexpr int kBackZ = 0;
constexpr int kListZ = 2;

engine::Size InPixels(engine::Size size) { return ToEngineSize(ToFPoint(size) / gtResizeInfo.m_cTexScale); }

engine::Point ScreenCentre(engine::Point pos, engine::Size size) {
    CFPoint fit;
    ToPosMake::MakeResizePos(pos, size, pos, fit.x, fit.y);
    return pos;
}

}  // namespace

CSpriteMgrLayer::CSpriteMgrLayer() { InitSpriteMgr(); }

CSpriteMgrLayer::~CSpriteMgrLayer() { FreeSpriteMgr(); }

// The constructor comes through here, so no override of `setUp` in a derived class runs at that
// time. A derived class that wants touches sets `m_nTouchType` and calls `setUp` again, which
// keeps both parts and passes the type on to the list.
void CSpriteMgrLayer::InitSpriteMgr() {
    m_nTouchType = TOUCHTYPE_NONE;
    CSpriteMgrLayer::setUp();
    setAnchor({0, 0});
}

bool CSpriteMgrLayer::setUp() {
    if (!Layer::setUp()) return false;
    if (m_nTouchType != TOUCHTYPE_NONE) enableTouch(true);
    if (!m_pBackSprite) {
        m_pBackSprite = engine::makeHeld<CSprite>();
        add(m_pBackSprite, kBackZ);
    }
    if (!m_pSpriteMgr) {
        m_pSpriteMgr = engine::makeHeld<CTSpriteMgr>();
        add(m_pSpriteMgr, kListZ);
    }
    m_pSpriteMgr->SetTouchType(m_nTouchType);
    return true;
}

void CSpriteMgrLayer::leave() {
    Layer::leave();
    FreeSpriteMgr();
}

void CSpriteMgrLayer::FreeSpriteMgr() {
    DelMgrSprite();
    engine::drop(m_pBackSprite, m_pSpriteMgr);
}

// The area

CFRect CSpriteMgrLayer::GetAreaView() const {
    // An area of 200 x 100 at a scale of 0.5 counts as 100 x 50, so moves work with what the page
    // covers now.
    engine::Size const size(m_szArea.width * scaleX(), m_szArea.height * scaleY());
    return ToFRect(ToPosMake::MakeOriginArea({position(), size}));
}

CFPoint CSpriteMgrLayer::OnMoveView(CFPoint point, bool absolute) {
    CFRect const area = GetAreaView();
    CFPoint corner = area.TopLeft();
    CFPoint const step = corner.MovePoint(point, absolute);
    // The layer's position is a centre, so the scaled size goes along with the corner that
    // `MovePoint` has shifted.
    ToPosMake::MakeResizePosNodeParent(this, InPixels(ToEngineSize(area.Size())), ToEnginePoint(corner), 0, 0);
    return step;
}

engine::Point CSpriteMgrLayer::OriginPos() const {
    return m_pBackSprite ? ToPosMake::MakeOriginPosNode(this) : Point();
}

// The page

void CSpriteMgrLayer::CreateMgrSprite(Point pos, Size size) {
    m_szArea = size;
    // `AddSetMgrSprite` adds this to the position, so a value left from an earlier page would
    // displace its sprites.
    m_ptReference = {};
    setPosition(ScreenCentre(pos, InPixels(size)));
}

void CSpriteMgrLayer::CreatePage(Node* reference, std::string const& name, Rect cut, Point pos, Size size, float k,
                                 float a, std::uint8_t opacity) {
    if (!m_pBackSprite) return;
    // Placed by what it shows, so that a picture outside the sheets counts too.
    m_pBackSprite->CreateSprite(name, cut);
    bool const bySize = size != Size();
    m_szArea = bySize ? size : m_pBackSprite->size();
    Point const centre = ScreenCentre(pos, bySize ? InPixels(size) : m_szArea);
    m_ptReference = reference ? reference->position() : Point();
    // With the centre at (300, 200) and the reference at (100, 0) the layer goes to (200, 200) in
    // its parent, while `Put` still needs the screen value.
    setPosition(centre - m_ptReference);
    Put(*m_pBackSprite, centre, pos, k, a, opacity);
}

void CSpriteMgrLayer::Put(CSprite& sprite, Point origin, Point pos, float k, float a, std::uint8_t opacity) {
    Point centre;
    CFPoint fit;
    ToPosMake::MakeResizePos(pos, sprite.size(), centre, fit.x, fit.y);
    sprite.SetSpritePosLocal(centre - origin, fit.x * k, fit.y * k, a, opacity, 0);
}

void CSpriteMgrLayer::SetMgrSpritePos(Point pos, float k, float a) {
    if (m_pBackSprite) ToPosMake::MakeResizePosNodeParent(this, m_szArea, pos, k, a);
}

void CSpriteMgrLayer::SetMgrSpritePosLocal(Point pos, float scaleX, float scaleY, float a) {
    setPosition(pos);
    setScaleX(scaleX);
    setScaleY(scaleY);
    setRotation(a);
}

float CSpriteMgrLayer::ActionMgrSpriteFade(float seconds, Point pos, float k, float a, std::uint8_t opacity,
                                           Action* done) {
    // Without the list nothing is run, `done` included, though the seconds are still returned.
    if (!m_pSpriteMgr) return seconds;
    Action* const move = actions::together(ToPosMake::MakeArrayFadeParent(m_szArea, seconds, pos, k, a, opacity));
    stopActions();
    run(actions::sequence({move, done}));
    return seconds;
}

// The sprites on it

int CSpriteMgrLayer::AddSetMgrSprite(std::string const& name, Point pos, float k, float a, std::uint8_t opacity) {
    CSprite* sprite = nullptr;
    int const index = AddSetMgrSprite(&sprite);
    if (index < 0) return -1;
    // The image has to come before `Put`, which reckons the centre from the sprite's size.
    sprite->CreateSprite(name);
    Put(*sprite, m_ptReference + position(), pos, k, a, opacity);
    return index;
}

int CSpriteMgrLayer::AddSetMgrSprite(CSprite** out) { return m_pSpriteMgr ? m_pSpriteMgr->AddTObjectLMgr(out) : -1; }

void CSpriteMgrLayer::DelMgrSprite() {
    if (m_pSpriteMgr) m_pSpriteMgr->DelTObjectLMgr();
}

bool CSpriteMgrLayer::IsTouchBackSprite(Point point) const {
    if (m_pSpriteMgr && m_pSpriteMgr->TouchSprite(point) >= 0) return false;
    return m_pBackSprite && m_pBackSprite->IsSpriteArea(point);
}
