/*
 * A social login played on the device, where the existence of one session file is the whole login
 * state. LogIn writes that file, LogOut removes it, and IsLoggedIn asks the file system each time,
 * so the state outlasts the process. Whatever has a callback goes through AnswerLater, and the
 * outcome is worked out when the answer falls due, not when the call is made. The callbacks hold
 * this object while the owner is the caller's, so it must outlive the answers still waiting.
 */
#include "services/login/LocalSocialLogin.h"

#include <algorithm>
#include <functional>

#include "engine/fields/FieldVisitor.h"
#include "engine/render/Image.h"
#include "services/LateAnswer.h"

namespace Services {

namespace {

// A badge such as a weaver would make: five by five patches, the same on both sides.
Engine::Image DrawBadge(const std::string& name) {
    constexpr int size = 256, patches = 5, margin = 28;
    const auto hash = std::hash<std::string>()(name);
    Engine::Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            // The area inside the margins is 200 pixels wide, so a patch takes 40: x from 28 to 67
            // is column 0, and x = 227 is column 4.
            const int column = (x - margin) * patches / (size - 2 * margin);
            const int row = (y - margin) * patches / (size - 2 * margin);
            const bool isInside = std::min(x, y) >= margin && std::max(x, y) < size - margin;
            // Columns 4 and 3 fold onto 0 and 1, which makes the sides alike and leaves bits 0 to
            // 14 of the hash in use. Column 3, row 2 becomes 1 * 5 + 2 = 7.
            const int bit = std::min(column, patches - 1 - column) * patches + row;
            // The test for the margin must come first: at x = 255 the column is 5 and the bit can
            // be negative, which is no valid shift.
            const bool isSet = isInside && (hash >> bit & 1);
            const std::uint8_t ink[] = {232, 93, 47, 255}, ground[] = {253, 236, 200, 255};
            std::copy_n(isSet ? ink : ground, 4, image.Pixel(x, y));
        }
    }
    return image;
}

// Takes the size as a count of bytes, so it fits only containers with elements of one byte.
std::vector<std::uint8_t> ToBytes(const auto& data) {
    auto* first = reinterpret_cast<const std::uint8_t*>(data.data());
    return {first, first + data.size()};
}

}  // namespace

void LocalSocialLoginSettings::Fields(Engine::FieldVisitor& visit) {
    // The path is visited as a string and assigned back, so that a visitor that changes the value
    // reaches the setting.
    auto picture = Picture.string();
    visit("IsAvailable", IsAvailable)("Outcome", Outcome)("IsProfileFailing", IsProfileFailing);
    visit("UserId", UserId)("Name", Name)("Email", Email)("Picture", picture)("DelaySeconds", DelaySeconds);
    Picture = picture;
}

LocalSocialLogin::LocalSocialLogin(const LocalSocialLoginSettings& settings,
                                   const Engine::AppFolders& folders, Engine::RoutineRunner& routines)
    : _settings(settings), _session(folders.persistentData / "social_login"), _routines(routines) {}

void LocalSocialLogin::AnswerLater(const Owner& owner, std::function<void()> answer) {
    _routines.Start(AnswerAfter(_settings.DelaySeconds, std::move(answer)), owner);
}

void LocalSocialLogin::Initialize(const Owner& owner, std::function<void(bool)> onInitialized) {
    AnswerLater(owner,
                [this, onInitialized = std::move(onInitialized)] { onInitialized(_settings.IsAvailable); });
}

bool LocalSocialLogin::IsLoggedIn() const {
    std::error_code error;
    // Only the file's presence counts; the id in it is not read. An error while looking means not
    // logged in rather than an exception.
    return _settings.IsAvailable && std::filesystem::exists(_session, error);
}

void LocalSocialLogin::LogIn(const std::vector<std::string>&, const Owner& owner,
                             std::function<void(const LoginAnswer&)> onAnswer) {
    AnswerLater(owner, [this, onAnswer = std::move(onAnswer)] {
        // Cancelling wins even where the service is not available.
        if (_settings.Outcome == LoginOutcome::Cancelled) return onAnswer({true, "", ""});
        if (!_settings.IsAvailable || _settings.Outcome == LoginOutcome::Failed) {
            return onAnswer({false, "The account cannot be reached.", ""});
        }
        // Written before the answer, so that a callback that asks IsLoggedIn or calls Get finds
        // the session.
        Engine::Files::Write(_session, _settings.UserId);
        onAnswer({false, "", _settings.UserId});
    });
}

void LocalSocialLogin::LogOut() {
    std::error_code error;
    std::filesystem::remove(_session, error);
}

void LocalSocialLogin::Get(const std::string& path, const Owner& owner,
                           std::function<void(const ProfileAnswer&)> onAnswer) {
    AnswerLater(owner, [this, path, onAnswer = std::move(onAnswer)] { onAnswer(Find(path)); });
}

ProfileAnswer LocalSocialLogin::Find(const std::string& path) const {
    // Checked when the answer is due: a LogOut after the call to Get still turns it into an error.
    if (!IsLoggedIn() || _settings.IsProfileFailing) return {false, "The profile cannot be read.", {}, {}};
    // A prefix is enough, so a path with a query such as "/me/picture?width=200" also gets the
    // picture. Other paths get the name and the email.
    if (path.starts_with("/me/picture")) return {false, "", {}, GetPicture()};
    return {false, "", {{"name", _settings.Name}, {"email", _settings.Email}}, {}};
}

std::vector<std::uint8_t> LocalSocialLogin::GetPicture() const {
    if (!_settings.Picture.empty()) {
        // A file that cannot be read falls through to the drawn badge.
        if (auto file = Engine::Files::Read(_settings.Picture)) return ToBytes(*file);
    }
    return ToBytes(Engine::EncodePng(DrawBadge(_settings.Name)));
}

}  // namespace Services
