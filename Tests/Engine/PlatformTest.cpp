/*
 * Checks that LC_ALL decides before LANG, that an empty variable counts as not set, and that a
 * longer language code such as "kok" isn't taken for "ko".
 */
#include "Engine/Platform.h"

#include <gmock/gmock.h>

#include <cstdlib>

TEST(EnginePlatform, IsKoreanByTheFirstLocaleVariableThatIsSet) {
    struct {
        char const *all, *lang;
        bool korean;
    } const cases[] = {{"", "ko_KR.UTF-8", true},
                       {"ko", "en_US", true},
                       {"C", "ko_KR", false},
                       {"", "kok_IN", false},
                       {"", "", false}};
    // It could otherwise come from the surroundings and decide before LANG does.
    unsetenv("LC_MESSAGES");
    for (auto const& c : cases) {
        setenv("LC_ALL", c.all, 1);
        setenv("LANG", c.lang, 1);
        EXPECT_EQ(engine::isDeviceKorean(), c.korean) << c.all << ' ' << c.lang;
    }
}
