/*
 * Forwards events to Amplitude and adds what is no event: the user's id, his properties and his
 * payments. Each report goes through the generic system first, which is given this receiver's
 * milestones and comes back through LogEvent. Report then picks out the kinds that the service has
 * calls of its own for.
 */
#include "game/analytics/receivers/AmplitudeAnalitycsSystem.h"

#include "engine/fields/EnumNames.h"
#include "game/analytics/receivers/UserPropertiesJson.h"
#include "game/economy/market/CurrencyManager.h"

namespace Game::Systems::AnalyticsSystem {

namespace {

constexpr int amplitudeMilestones[] = {1, 5, 10, 15, 20, 25, 30};

}  // namespace

AmplitudeAnalitycsSystem::AmplitudeAnalitycsSystem(
    const AmplitudeSettings& settings, Services::IAnalyticsReceivers& receivers,
    const Managers::CurrencyManager::CurrencyManager& currencyManager)
    : GenericAnalyticsSystem({.Milestones = amplitudeMilestones, .KnowsPersons = true}),
      _service(receivers.Get(Services::EAnalyticsReceiver::Amplitude)),
      _currencyManager(currencyManager) {
    // Starts the service while the object is created, so it is running before the first report can
    // arrive here.
    _service.Start(settings.ApiKey, settings.IsLogging);
}

// A report holds one alternative at a time, so at most one branch runs. Other kinds get only what
// the generic system does with them.
void AmplitudeAnalitycsSystem::Report(const AnyReport& report) {
    GenericAnalyticsSystem::Report(report);
    if (auto* update = std::get_if<UpdateUserProperties>(&report)) {
        _service.SetUserProperties(IntoJson(update->Properties));
    } else if (auto* birth = std::get_if<SetUserBirthYear>(&report)) {
        // Birth year and gender are sent as properties of one entry each, whereas the id has its
        // own call.
        _service.SetUserProperties({{"birth_year", birth->Year}});
    } else if (auto* id = std::get_if<SetUserId>(&report)) {
        _service.SetUserId(id->UserId);
    } else if (auto* gender = std::get_if<SetUserGender>(&report)) {
        _service.SetUserProperties({{"gender", Engine::EnumToText(gender->Gender)}});
    } else if (auto* revenue = std::get_if<LogRevenue>(&report)) {
        ReportRevenue(revenue->EventData);
    }
}

void AmplitudeAnalitycsSystem::LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) {
    _service.LogEvent(name, parameters);
}

// Converts the price through the currency manager, so that payments in different currencies can be
// added up. The quantity is sent beside the price and not multiplied into it.
void AmplitudeAnalitycsSystem::ReportRevenue(const RevenueEventData& data) {
    auto& payment = data.BuyResultArgs;
    nlohmann::ordered_json revenue = {
        {"product", data.Product},
        {"quantity", data.Quantity},
        {"price", _currencyManager.GetValue(payment.CurrencyType, static_cast<float>(payment.Price))},
        {"receipt", payment.Receipt},
        {"signature", payment.Signature}};
    // An ordinary purchase has no sale name and goes out without "type" and "properties".
    if (!data.SaleName.empty()) {
        revenue["type"] = "sale";
        // The double braces make an object, {"name": ...}, not a list.
        revenue["properties"] = {{"name", data.SaleName}};
    }
    _service.LogRevenue(revenue);
}

}  // namespace Game::Systems::AnalyticsSystem
