#pragma once

#include <string>

#include "Games/Block/BlockCodes.h"
#include "Used/NameTable.h"

/// Names for the places in the block game's resource tables (see `CResourceID::LoadBlock`).
///
///     gcResourceManager.GetImageFile((blockres::kPackNames + pack).Name());
///     gcSoundManager.PlayEffectSoundFile(blockres::kButtonSound.Path(), false);
///
/// A name in the plural is the first of a run of entries.
namespace blockres {

/// The groups of the picture table, and those of the sheet table, which has one more.
enum Group { kCommonGroup, kInGameGroup, kMainGroup, kPopupGroup, kSelectGroup, kPackSheetGroup };
enum SoundGroup { kCommonSounds, kAnimalSounds, kFruitSounds, kNumberSounds, kFishSounds, kInstrumentSounds };

using Picture = PictureEntry<Group>;

struct Button {
    Picture normal;
    Picture pressed;
};

/// A piece's spoken name is `Sound{kAnimalSounds, kind - 1}`.
struct Sound {
    SoundGroup group;
    int index;

    /// What the sound manager takes; empty when the table has no such entry.
    std::string Path() const;
};

inline constexpr int kPicturesPerPiece = 5;
/// The frame of a piece in the loaded pack. Kinds count from 1, pictures from 0.
std::string PieceName(int kind, int picture);

/// The title has three sets of pictures, of which only the device's own is loaded.
enum class TitleSet { kDefault, kWide, kAndroid };
TitleSet DeviceTitleSet();

// Shared by the screens

inline constexpr Picture kEgg{kCommonGroup, 0};
inline constexpr Picture kMascots{kCommonGroup, 1};  ///< 2 phases.
inline constexpr Picture kDigits{kCommonGroup, 3};   ///< 0 to 9.
inline constexpr Picture kUnlimited{kCommonGroup, 13};
inline constexpr Picture kConfetti{kCommonGroup, 14};  ///< 3 kinds.
inline constexpr Picture kFlash{kCommonGroup, 17};
inline constexpr Picture kSparks{kCommonGroup, 18};  ///< 3 kinds.
inline constexpr Picture kTimes{kCommonGroup, 21};
inline constexpr Picture kMusicSparks{kCommonGroup, 22};  ///< 3 kinds.
inline constexpr Picture kTouchSparks{kCommonGroup, 25};  ///< 4 kinds.
inline constexpr Picture kSeaSparks{kCommonGroup, 29};    ///< 3 kinds.

// The play screen and its popups

inline constexpr Picture kBeltSlat{kInGameGroup, 0};
inline constexpr Picture kBeltBody{kInGameGroup, 1};
inline constexpr Picture kPlayBackground{kInGameGroup, 2};
inline constexpr Picture kRays{kInGameGroup, 3};
inline constexpr Picture kPlayTopBar{kInGameGroup, 4};
inline constexpr Picture kScrollTitle{kInGameGroup, 5};
inline constexpr Picture kLineHint{kInGameGroup, 6};
inline constexpr Picture kLineTitle{kInGameGroup, 7};
inline constexpr Picture kScrollHint{kInGameGroup, 8};
inline constexpr Picture kBeltWheel{kInGameGroup, 9};
inline constexpr Picture kGood{kInGameGroup, 10};
inline constexpr Picture kGreat{kInGameGroup, 11};
inline constexpr Button kHomeButton{{kInGameGroup, 12}, {kInGameGroup, 14}};
inline constexpr Picture kLineBody{kInGameGroup, 16};
inline constexpr Picture kLineRim{kInGameGroup, 17};
inline constexpr Picture kStepsOfFive{kInGameGroup, 18};
inline constexpr Picture kStepsOfEight{kInGameGroup, 23};
inline constexpr Picture kPackNames{kInGameGroup, 31};
inline constexpr Picture kPeg = kPackNames + BLOCKPACK_TOTAL;  ///< From here on the numbers follow the packs'.
inline constexpr Picture kPegFree = kPeg + 1;
inline constexpr Picture kPegJoined = kPeg + 2;
inline constexpr Picture kStartBanner = kPeg + 3;
inline constexpr Picture kResultBox = kPeg + 4;
inline constexpr Picture kBeltTunnel = kPeg + 5;
inline constexpr Button kResultHomeButton{kPeg + 8, kPeg + 9};
inline constexpr Button kResultNextButton{kPeg + 10, kPeg + 11};
inline constexpr Button kResultReplayButton{kPeg + 12, kPeg + 13};

// The logo and title screens

inline constexpr Picture kTitleLeft{kMainGroup, 0};
inline constexpr Picture kLand{kMainGroup, 1};
inline constexpr Picture kSkyLight{kMainGroup, 2};
inline constexpr Picture kSky{kMainGroup, 3};
inline constexpr Picture kTitleRight{kMainGroup, 4};
inline constexpr Picture kBlockFrame{kMainGroup, 5};
inline constexpr Picture kClouds{kMainGroup, 6};  ///< 5 kinds.
inline constexpr Picture kFooter{kMainGroup, 11};
inline constexpr Picture kTitleSparkles{kMainGroup, 13};  ///< 5 kinds.
inline constexpr Picture kTouchToStart{kMainGroup, 18};
inline constexpr Picture kWideTitleLeft{kMainGroup, 19};
inline constexpr Picture kWideLandParts{kMainGroup, 20};        ///< Left, right.
inline constexpr Picture kWideBlockFrameParts{kMainGroup, 22};  ///< Left, right.
inline constexpr Picture kWideTitleRight{kMainGroup, 24};
inline constexpr Picture kWideFooter{kMainGroup, 25};
inline constexpr Picture kWideTouchToStart{kMainGroup, 26};
inline constexpr Picture kLogo{kMainGroup, 27};
inline constexpr Picture kLogoFooter{kMainGroup, 28};
inline constexpr Picture kAndroidTitleLeft{kMainGroup, 29};
inline constexpr Picture kAndroidLand{kMainGroup, 30};
inline constexpr Picture kAndroidSkyLight{kMainGroup, 31};
inline constexpr Picture kAndroidSky{kMainGroup, 32};
inline constexpr Picture kAndroidBlockFrame{kMainGroup, 33};
inline constexpr Picture kAndroidTitleRight{kMainGroup, 34};

// The welcome and review popup

inline constexpr Picture kPopupBox{kPopupGroup, 0};
inline constexpr Button kGiftButton{{kPopupGroup, 11}, {kPopupGroup, 13}};
inline constexpr Picture kWelcomeText{kPopupGroup, 14};
inline constexpr Button kNoButton{{kPopupGroup, 15}, {kPopupGroup, 17}};
inline constexpr Button kWriteButton{{kPopupGroup, 53}, {kPopupGroup, 55}};
inline constexpr Picture kReviewText{kPopupGroup, 56};

// The select screen. A pack's card is a box front with a picture behind it; a talking pack's has a badge too.

inline constexpr Button kArrowButton{{kSelectGroup, 0}, {kSelectGroup, 2}};
inline constexpr Picture kSelectBackground{kSelectGroup, 3};
inline constexpr Picture kSelectFloor{kSelectGroup, 4};
inline constexpr Picture kSelectLogo{kSelectGroup, 5};
inline constexpr Button kScrollGameButton{{kSelectGroup, 7}, {kSelectGroup, 9}};
inline constexpr Button kLineGameButton{{kSelectGroup, 10}, {kSelectGroup, 12}};
inline constexpr Picture kShapeBox{kSelectGroup, 13};
inline constexpr Picture kShapePicture{kSelectGroup, 14};
inline constexpr Picture kAnimalBox{kSelectGroup, 15};
inline constexpr Picture kAnimalPicture{kSelectGroup, 16};
inline constexpr Picture kTalkingAnimalPicture{kSelectGroup, 17};
inline constexpr Picture kTalkingAnimalBadge{kSelectGroup, 18};
inline constexpr Picture kFruitBox{kSelectGroup, 19};
inline constexpr Picture kFruitPicture{kSelectGroup, 20};
inline constexpr Picture kTalkingFruitPicture{kSelectGroup, 21};
inline constexpr Picture kTalkingFruitBadge{kSelectGroup, 22};
inline constexpr Picture kNumberBox{kSelectGroup, 23};
inline constexpr Picture kNumberPicture{kSelectGroup, 24};
inline constexpr Picture kTalkingNumberPicture{kSelectGroup, 25};
inline constexpr Picture kTalkingNumberBadge{kSelectGroup, 26};
inline constexpr Picture kCardGlow{kSelectGroup, 27};
inline constexpr Picture kCardEgg{kSelectGroup, 28};
inline constexpr Picture kSelectTitle{kSelectGroup, 32};
inline constexpr Picture kSelectTopBar{kSelectGroup, 33};
inline constexpr Picture kFishBox{kSelectGroup, 41};
inline constexpr Picture kFishPicture{kSelectGroup, 42};
inline constexpr Picture kInstrumentBox{kSelectGroup, 43};
inline constexpr Picture kInstrumentPicture{kSelectGroup, 44};

// Sounds

inline constexpr Sound kBlockMusic{kCommonSounds, 2};
inline constexpr Sound kScrollAndLineMusic{kCommonSounds, 4};
inline constexpr Sound kPlopSound{kCommonSounds, 5};  ///< A wrong drop, and a joined line.
inline constexpr Sound kPlacedSound{kCommonSounds, 6};
inline constexpr Sound kButtonSound{kCommonSounds, 7};
inline constexpr Sound kGameButtonSound{kCommonSounds, 8};
inline constexpr Sound kGoodSound{kCommonSounds, 9};
inline constexpr Sound kGreatSound{kCommonSounds, 10};
inline constexpr Sound kCardMovedSound{kCommonSounds, 12};
inline constexpr Sound kPackChosenSound{kCommonSounds, 13};
inline constexpr Sound kFanfareSound{kCommonSounds, 14};

}  // namespace blockres
