#include "services/attribution/FileAttribution.h"

#include "engine/fields/FieldVisitor.h"
#include "services/FileInbox.h"

namespace Services {

namespace {

Engine::Routine Answer(IAttributionListener& listener, bool isRefused, double delay) {
    co_await Engine::RealSeconds(delay);
    isRefused ? listener.OnPurchaseRefused("refused") : listener.OnPurchaseValidated("valid");
}

}  // namespace

void FileAttributionSettings::Fields(Engine::FieldVisitor& visit) {
    visit("RefusesPurchases", RefusesPurchases)("AnswerSeconds", AnswerSeconds);
}

void FileAttribution::Start(const AttributionSettings&, IAttributionListener& listener) {
    _listener = &listener;
    _routines.Start(WatchInbox(_file, [&listener](auto& text) { listener.OnConversionData(text); }),
                    _lifetime.GetToken());
}

void FileAttribution::ValidatePurchase(const PurchaseToValidate&) {
    if (!_listener) return;
    _routines.Start(Answer(*_listener, _settings.RefusesPurchases, _settings.AnswerSeconds),
                    _lifetime.GetToken());
}

}  // namespace Services
