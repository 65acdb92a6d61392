#pragma once

// What players tell of themselves, and where they share what they do.
namespace Game::Systems::AnalyticsSystem {

enum class EUserGender : int { Male, Female, Unknown };
enum class EAuthorizationNetwork : int { None, Internal, Facebook, Twitter, Google, GameCenter };
enum class EShareType : int { None, TextOnly, Image, Video, Invite, Achievement };
enum class ESocialNetwork : int {
    None,
    Facebook,
    Twitter,
    Instagram,
    GooglePlus,
    Pinterest,
    WeChat,
    SinaWeibo,
    TencentWeibo,
    QQ,
    Zhihu,
    VK,
    OK_ru,
};

}  // namespace Game::Systems::AnalyticsSystem
