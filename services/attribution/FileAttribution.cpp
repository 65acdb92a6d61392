/*
 * Plays the attribution service with a watched file and a setting. `Start` has to come first,
 * since it keeps the listener that all answers go to; purchases are then answered after a delay,
 * whatever they contain.
 */
#include "services/attribution/FileAttribution.h"

#include "engine/fields/FieldVisitor.h"
#include "services/FileInbox.h"
#include "services/LateAnswer.h"

namespace Services {

void FileAttributionSettings::Fields(Engine::FieldVisitor& visit) {
    visit("RefusesPurchases", RefusesPurchases)("AnswerSeconds", AnswerSeconds);
}

void FileAttribution::Start(const AttributionSettings&, IAttributionListener& listener) {
    _listener = &listener;
    _routines.Start(WatchInbox(_file, [&listener](auto& text) { listener.OnConversionData(text); }),
                    _lifetime.GetToken());
}

void FileAttribution::ValidatePurchase(const PurchaseToValidate&) {
    // Before `Start` nobody could hear the answer, so the purchase is dropped.
    if (!_listener) return;
    const auto answer = [this] {
        _settings.RefusesPurchases ? _listener->OnPurchaseRefused("refused")
                                   : _listener->OnPurchaseValidated("valid");
    };
    // The answer uses `this`, hence the token of the object's own lifetime.
    _routines.Start(AnswerAfter(_settings.AnswerSeconds, answer), _lifetime.GetToken());
}

}  // namespace Services
