#pragma once

#include <span>

#include "engine/fields/EnumNames.h"

namespace Game::Managers::CurrencyManager {

// The currencies of the stores by their ISO 4217 codes. They are known by their numbers: new ones go to the
// end. There are too many for their names to be found by themselves.
// clang-format off
#define BRENNVALE_CURRENCIES(X) \
    X(USD) X(CAD) X(CUP) X(EUR) X(AED) X(AFN) X(ALL) X(AMD) X(ARS) X(AUD) X(AZN) X(BAM) X(BDT) X(BGN) \
    X(BHD) X(BIF) X(BND) X(BOB) X(BRL) X(BWP) X(BYR) X(BZD) X(CDF) X(CHF) X(CLP) X(CNY) X(COP) X(CRC) \
    X(CVE) X(CZK) X(DJF) X(DKK) X(DOP) X(DZD) X(EEK) X(EGP) X(ERN) X(ETB) X(GBP) X(GEL) X(GHS) X(GNF) \
    X(GTQ) X(HKD) X(HNL) X(HRK) X(HUF) X(IDR) X(ILS) X(INR) X(IQD) X(IRR) X(ISK) X(JMD) X(JOD) X(JPY) \
    X(KES) X(KHR) X(KMF) X(KRW) X(KWD) X(KZT) X(LBP) X(LKR) X(LTL) X(LVL) X(LYD) X(MAD) X(MDL) X(MGA) \
    X(MKD) X(MMK) X(MWK) X(MOP) X(MUR) X(MXN) X(MYR) X(MZN) X(NAD) X(NGN) X(NIO) X(NOK) X(NPR) X(NZD) \
    X(OMR) X(PAB) X(PEN) X(PHP) X(PKR) X(PLN) X(PYG) X(QAR) X(RON) X(RSD) X(RUB) X(RWF) X(SAR) X(SDG) \
    X(SEK) X(SGD) X(SOS) X(SYP) X(THB) X(TND) X(TOP) X(TRY) X(TTD) X(TWD) X(TZS) X(UAH) X(UGX) X(UYU) \
    X(UZS) X(VEF) X(VND) X(XAF) X(XOF) X(YER) X(ZAR) X(ZMK) X(GIP) X(SVC) X(XPF) X(SSP) X(LSL) X(MRU) \
    X(WST) X(KGS) X(SRD) X(SBD) X(LAK) X(TJS) X(AOA) X(MVR) X(BSD) X(SZL) X(VES) X(GYD) X(ANG) X(VUV) \
    X(BYN) X(TMT) X(XCD) X(AWG) X(ZMW) X(GMD) X(MRO) X(STN) X(SLL) X(SCR) X(BBD) X(FJD) X(PGK) X(LRD) \
    X(HTG) X(MNT)
// clang-format on

#define BRENNVALE_CURRENCY(name) name,
enum class CurrencyType : int { BRENNVALE_CURRENCIES(BRENNVALE_CURRENCY) };
#undef BRENNVALE_CURRENCY

#define BRENNVALE_CURRENCY(name) {CurrencyType::name, #name},
inline constexpr Engine::EnumName<CurrencyType> currencyNames[] = {BRENNVALE_CURRENCIES(BRENNVALE_CURRENCY)};
#undef BRENNVALE_CURRENCY
#undef BRENNVALE_CURRENCIES

constexpr std::span<const Engine::EnumName<CurrencyType>> NamesOf(CurrencyType) {
    return currencyNames;
}

}  // namespace Game::Managers::CurrencyManager
