#include "Tests/Support/SamplePackage.h"

#include <filesystem>

#include "Engine/Files.h"
#include "Engine/Pictures.h"
#include "Library/Base/ToString.h"
#include "Tests/Support/Stage.h"
#include "Used/ResourceManager.h"

namespace {

std::string FrameEntry(char const* name, int x, int y, int width, int height) {
    return ToString::Format(
        "<key>%s</key><dict><key>x</key><integer>%d</integer><key>y</key><integer>%d</integer>"
        "<key>width</key><integer>%d</integer><key>height</key><integer>%d</integer></dict>",
        name, x, y, width, height);
}

}  // namespace

SamplePackage::SamplePackage() {
    constexpr std::uint32_t kRed = 0xFF0000FF, kBlue = 0x0000FFFF, kWhite = 0xFFFFFFFF, kGreen = 0x00FF00FF;
    std::filesystem::create_directories(m_folder.Path("game"));
    WritePicture(m_folder.Path("game/plain.png"), 30, 10, {0xFFFF00FF});
    WritePicture(m_folder.Path("game/sheet.png"), 240, 40, {kRed, kBlue, kWhite, kWhite, kGreen, kGreen});
    WriteFile(m_folder.Path("game/sheet.plist"),
              "<plist><dict><key>texture</key><string>sheet.png</string><key>frames</key><dict>" +
                  FrameEntry("pair.png", 0, 0, 80, 40) + FrameEntry("white.png", 90, 0, 60, 40) +
                  FrameEntry("green.png", 170, 4, 20, 30) + "</dict></dict></plist>");

    engine::setPackageFolder(m_folder.Path());
    gcResourceManager.SetAbsolutePath("game");
    gcResourceManager.Set_PlistFile("sheet.plist");
}

SamplePackage::~SamplePackage() {
    engine::Ref::releaseDeferred();
    engine::pictures::dropAll();
    gcResourceManager.SetAbsolutePath("");
}
