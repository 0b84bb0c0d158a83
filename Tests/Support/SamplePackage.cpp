/*
 * Writes two pictures and a sheet into a temporary package and points the resource manager at
 * them. The destructor releases deferred objects, then drops the pictures, and resets the base
 * folder before the package itself goes.
 */
#include "Tests/Support/SamplePackage.h"

#include <filesystem>

#include "Engine/Pictures.h"
#include "Tests/Support/Stage.h"
#include "Used/ResourceManager.h"

SamplePackage::SamplePackage() {
    constexpr std::uint32_t kRed = 0xFF0000FF, kBlue = 0x0000FFFF, kWhite = 0xFFFFFFFF, kGreen = 0x00FF00FF;
    std::filesystem::create_directories(m_folder.Path("game"));
    WritePicture(m_folder.Path("game/plain.png"), 30, 10, {0xFFFF00FF});
    // Six bands of 40 pixels: "white.png" and "green.png" start 10 pixels inside their double
    // bands, so neither touches another colour.
    WritePicture(m_folder.Path("game/sheet.png"), 240, 40, {kRed, kBlue, kWhite, kWhite, kGreen, kGreen});
    WriteSheet(m_folder.Path("game/sheet.plist"), "sheet.png",
               {{"pair.png", 0, 0, 80, 40}, {"white.png", 90, 0, 60, 40}, {"green.png", 170, 4, 20, 30}});

    gcResourceManager.SetAbsolutePath("game");
    gcResourceManager.Set_PlistFile("sheet.plist");
}

SamplePackage::~SamplePackage() {
    engine::Ref::releaseDeferred();
    engine::pictures::dropAll();
    gcResourceManager.SetAbsolutePath("");
}
