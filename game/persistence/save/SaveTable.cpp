#include "game/persistence/save/SaveTable.h"

#include "game/persistence/abtests/ABTests.h"
#include "game/persistence/packs/LevelPackSettings.h"
#include "game/persistence/save/SaveStorageReference.h"
#include "game/persistence/serialization/GraphReader.h"
#include "game/persistence/serialization/GraphWriter.h"
#include "game/persistence/serialization/RecordCodec.h"
#include "game/records/AppsFlyerData.h"
#include "game/records/BonusPlayerSettings.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/records/EGameAccessType.h"
#include "game/records/ELevelType.h"
#include "game/records/EnergySettings.h"
#include "game/records/EnergyStorage.h"
#include "game/records/FacebookLoginSettings.h"
#include "game/records/LevelCompletedSettings.h"
#include "game/records/LifeStorage.h"
#include "game/records/LifesState.h"
#include "game/records/RateSettings.h"
#include "game/records/Sale.h"
#include "game/shared/GameState.h"
#include "game/shared/GameVersion.h"

using namespace Game::Managers;
using namespace Game::Systems;

// The names are those of stored saves and never change, whatever the types are called here.
namespace Game::Serialization {

template <>
struct Schema<VersionManager::GameLevelGroup> {
    static constexpr std::string_view name =
        "Game.Managers.VersionManager.VersionManagerInstaller+GameLevelGroup";
};
template <>
struct Schema<LevelSettingsManager::ELevelType> {
    static constexpr std::string_view name = "Game.Managers.LevelSettingsManager.ELevelType";
};
template <>
struct Schema<LifesManager::EState> {
    static constexpr std::string_view name = "Game.Managers.LifesManager.LifesManager+EState";
};
template <>
struct Schema<GameManager::GameState> {
    static constexpr std::string_view name = "Game.Managers.GameManager.GameState";
};
template <>
struct Schema<GameAccessManager::EGameAccessType> {
    static constexpr std::string_view name = "Game.Managers.GameAccessManager.EGameAccessType";
};
template <>
struct Schema<LifeStorageManager::LifeStorage::ESourceType> {
    static constexpr std::string_view name = "Game.Managers.LifeStorageManager.LifeStorage+ESourceType";
};
template <>
struct Schema<EnergyStorageManager::EnergyStorage::ESourceType> {
    static constexpr std::string_view name = "Game.Managers.EnergyStorageManager.EnergyStorage+ESourceType";
};
template <>
struct Schema<BoosterManager::BoosterType> {
    static constexpr std::string_view name = "Game.Managers.BoosterManager.Interfaces.BoosterType";
};
template <>
struct Schema<BonusManager::BonusType> {
    static constexpr std::string_view name = "Game.Managers.BonusManager.Interfaces.BonusType";
};
template <>
struct Schema<BonusManager::BonusState> {
    static constexpr std::string_view name = "Game.Managers.BonusManager.Interfaces.BonusState";
};
template <>
struct Schema<PremiumMarket::PremiumProductType> {
    static constexpr std::string_view name = "Game.Systems.PremiumMarket.PremiumProductType";
};
template <>
struct Schema<DailyRewardsManager::EDay> {
    static constexpr std::string_view name = "Game.Managers.DailyRewardsManager.EDay";
};
template <>
struct Schema<DailyRewardsManager::EDailyRewardsState> {
    static constexpr std::string_view name = "Game.Managers.DailyRewardsManager.EDailyRewardsState";
};

template <>
struct Schema<SaveManager::SaveStorageReference> : Class {
    using T = SaveManager::SaveStorageReference;
    static constexpr std::string_view name = "Game.Managers.SaveManager.SaveStorageReference";
    static constexpr std::tuple members{Member{"DisplayName", &T::DisplayName},
                                        Member{"FileName", &T::FileName}};
};
template <>
struct Schema<LevelCompletedManager::LevelInfo> : Class {
    using T = LevelCompletedManager::LevelInfo;
    static constexpr std::string_view name =
        "Game.Managers.LevelCompletedManager.LevelCompletedManager+LevelInfo";
    static constexpr std::tuple members{Member{"Number", &T::Number}, Member{"IsStar", &T::IsStar},
                                        Member{"IsHardGems", &T::IsHardGems}};
};
template <>
struct Schema<LevelCompletedManager::Settings> : Class {
    using T = LevelCompletedManager::Settings;
    static constexpr std::string_view name =
        "Game.Managers.LevelCompletedManager.LevelCompletedManager+Settings";
    static constexpr std::tuple members{List{"CompletedLevel", &T::CompletedLevel}};
};
template <>
struct Schema<EnergyManager::GameSettings> : Class {
    using T = EnergyManager::GameSettings;
    static constexpr std::string_view name = "Game.Managers.EnergyManager.GameSettings";
    static constexpr std::tuple members{
        Member{"CurrentCount", &T::CurrentCount}, Member{"CurrentMaxCount", &T::CurrentMaxCount},
        Member{"LastInfinityTime", &T::LastInfinityTime}, Member{"LastRestoreTime", &T::LastRestoreTime}};
};
template <>
struct Schema<LifeStorageManager::LifeStorage> : ValueClass {
    using T = LifeStorageManager::LifeStorage;
    static constexpr std::string_view name = "Game.Managers.LifeStorageManager.LifeStorage";
    static constexpr std::tuple members{Member{"Id", &T::Id}, Member{"SourceType", &T::SourceType},
                                        Member{"SourceName", &T::SourceName}};
};
template <>
struct Schema<EnergyStorageManager::EnergyStorage> : ValueClass {
    using T = EnergyStorageManager::EnergyStorage;
    static constexpr std::string_view name = "Game.Managers.EnergyStorageManager.EnergyStorage";
    static constexpr std::tuple members{Member{"Id", &T::Id}, Member{"SourceType", &T::SourceType},
                                        Member{"SourceName", &T::SourceName}, Member{"Count", &T::Count}};
};
template <>
struct Schema<BoosterManager::BoosterPlayerSettings> : Class {
    using T = BoosterManager::BoosterPlayerSettings;
    static constexpr std::string_view name = "Game.Managers.BoosterManager.BoosterPlayerSettings";
    static constexpr std::tuple members{Member{"Type", &T::Type}, Member{"CountBooster", &T::CountBooster}};
};
template <>
struct Schema<BonusManager::BonusPlayerSettings> : Class {
    using T = BonusManager::BonusPlayerSettings;
    static constexpr std::string_view name = "Game.Managers.BonusManager.BonusPlayerSettings";
    static constexpr std::tuple members{Member{"CountBonus", &T::CountBonus}, Member{"Type", &T::Type},
                                        Member{"State", &T::State}};
};
template <>
struct Schema<BoosterManager::BoosterPromoSettings> : Class {
    using T = BoosterManager::BoosterPromoSettings;
    static constexpr std::string_view name =
        "Game.Managers.BoosterManager.Handlers.BoosterPromoHandler+Settings";
    static constexpr std::tuple members{List{"promoBoosters", &T::promoBoosters}};
};
template <>
struct Schema<PackManager::LevelPackSettings> : Class {
    using T = PackManager::LevelPackSettings;
    static constexpr std::string_view name = "Game.Managers.PackManager.LevelPack+Settings";
    static constexpr std::tuple members{Member{"Number", &T::Number}, Member{"Version", &T::Version},
                                        Member{"MainCheckSum", &T::MainCheckSum},
                                        Member{"SettingsCheckSum", &T::SettingsCheckSum}};
};
template <>
struct Schema<PackManager::LevelPacksCollectorSettings> : Class {
    using T = PackManager::LevelPacksCollectorSettings;
    static constexpr std::string_view name =
        "Game.Managers.PackManager.Collectors.LevelPacksCollector+Settings";
    static constexpr std::tuple members{Member{"IsLoadingAllLevelPack", &T::IsLoadingAllLevelPack},
                                        Member{"PackSettings", &T::PackSettings}};
};
template <>
struct Schema<PremiumMarket::PremiumBoosterSubProduct> : Class {
    using T = PremiumMarket::PremiumBoosterSubProduct;
    static constexpr std::string_view name = "Game.Systems.PremiumMarket.PremiumBoosterSubProduct";
    static constexpr std::tuple members{Member{"BoosterType", &T::BoosterType}, Member{"Count", &T::Count}};
};
template <>
struct Schema<PremiumMarket::PremiumBonusSubProduct> : Class {
    using T = PremiumMarket::PremiumBonusSubProduct;
    static constexpr std::string_view name = "Game.Systems.PremiumMarket.PremiumBonusSubProduct";
    static constexpr std::tuple members{Member{"BonusType", &T::BonusType}, Member{"Count", &T::Count}};
};
template <>
struct Schema<SaleManager::Sale> : Class {
    using T = SaleManager::Sale;
    static constexpr std::string_view name = "Game.Managers.SaleManager.SaleManager+Sale";
    static constexpr std::tuple members{
        Member{"SaleId", &T::SaleId},
        Member{"Discount", &T::Discount},
        Member{"StartDate", &T::StartDate},
        Member{"TimeDuration", &T::TimeDuration},
        Member{"IsPurchased", &T::IsPurchased},
        Member{"LastShowTime", &T::LastShowTime},
        Member{"IsFirstShow", &T::IsFirstShow},
        Member{"IsInitialized", &T::IsInitialized},
        Member{"UnlockLevel", &T::UnlockLevel},
        Member{"NonPayersOnly", &T::NonPayersOnly},
        Member{"Boosters", &T::Boosters},
        Member{"Bonuses", &T::Bonuses},
        Member{"Coins", &T::Coins},
        Member{"Id", &T::Id},
        Member{"EnergyHours", &T::EnergyHours},
        Member{"Label", &T::Label},
        Member{"Sprite", &T::Sprite},
        Member{"Type", &T::Type},
        Member{"Price", &T::Price},
        Member{"PriceTitle", &T::PriceTitle},
    };
};
template <>
struct Schema<RateManager::Settings> : Class {
    using T = RateManager::Settings;
    static constexpr std::string_view name = "Game.Managers.RateManager.RateManager+Settings";
    static constexpr std::tuple members{Member{"IsRated", &T::IsRated},
                                        Member{"IsFirstRateEvent", &T::IsFirstRateEvent},
                                        Member{"LastTime", &T::LastTime}};
};
template <>
struct Schema<DailyRewardsManager::Settings> : Class {
    using T = DailyRewardsManager::Settings;
    static constexpr std::string_view name = "Game.Managers.DailyRewardsManager.DailyRewardsManager+Settings";
    static constexpr std::tuple members{Member{"LastOpen", &T::LastOpen},
                                        Member{"CurrentDay", &T::CurrentDay}, Member{"State", &T::State}};
};
template <>
struct Schema<AnalyticsSystem::Handlers::AppsFlyerData> : ValueClass {
    using T = AnalyticsSystem::Handlers::AppsFlyerData;
    static constexpr std::string_view name = "Game.Systems.AnalyticsSystem.Handlers.AppsFlyerData";
    static constexpr std::tuple members{Member{"Keys", &T::Keys}, Member{"Values", &T::Values}};
};
template <>
struct Schema<FacebookSDKSystem::FacebookLoginSettings> : Class {
    using T = FacebookSDKSystem::FacebookLoginSettings;
    static constexpr std::string_view name = "Game.Systems.FacebookSDKSystem.FacebookLoginSettings";
    static constexpr std::tuple members{Member{"Username", &T::Username}, Member{"Email", &T::Email},
                                        Member{"IsFirstLogin", &T::IsFirstLogin},
                                        Member{"IsNameChanged", &T::IsNameChanged},
                                        Member{"Avatar", &T::Avatar}};
};

template <>
struct Schema<ABTestManager::ABTestGeneric> : Class {
    using T = ABTestManager::ABTestGeneric;
    static constexpr std::string_view name = "Game.Managers.ABTestManager.ABTestGeneric";
    static constexpr std::tuple members{Member{"Chance", &T::Chance},
                                        Member{"DisabledOption", &T::DisabledOption},
                                        Member{"DistributionId", &T::DistributionId},
                                        Member{"Enabled", &T::Enabled},
                                        Member{"EnabledOption", &T::EnabledOption},
                                        Member{"Id", &T::Id}};
};
template <>
struct Schema<ABTestManager::ABTestEconomy> : Schema<ABTestManager::ABTestGeneric> {
    static constexpr std::string_view name = "Game.Managers.ABTestManager.Tests.ABTestEconomy";
};
template <>
struct Schema<ABTestManager::ABTestLevelGroup> : Schema<ABTestManager::ABTestGeneric> {
    static constexpr std::string_view name = "Game.Managers.ABTestManager.Tests.ABTestLevelGroup";
};
template <>
struct Schema<ABTestManager::ABTestReturnHome> : Schema<ABTestManager::ABTestGeneric> {
    static constexpr std::string_view name = "Game.Managers.ABTestManager.Tests.ABTestReturnHome";
};
template <>
struct Schema<ABTestManager::IABTest> {
    using Kinds = std::tuple<ABTestManager::ABTestGeneric, ABTestManager::ABTestEconomy,
                             ABTestManager::ABTestLevelGroup, ABTestManager::ABTestReturnHome>;
    static constexpr std::string_view name = "Game.Managers.ABTestManager.IABTest";
};
template <>
struct Schema<ABTestManager::ABCTestGeneric> : Class {
    using T = ABTestManager::ABCTestGeneric;
    static constexpr std::string_view name = "Game.Managers.ABTestManager.ABCTestGeneric";
    static constexpr std::tuple members{Member{"Options", &T::Options},
                                        Member{"SelectedOption", &T::SelectedOption},
                                        Member{"DistributionId", &T::DistributionId}, Member{"Id", &T::Id}};
};
template <>
struct Schema<ABTestManager::ABCTestEconomy> : Schema<ABTestManager::ABCTestGeneric> {
    static constexpr std::string_view name = "Game.Managers.ABTestManager.Tests.ABCTestEconomy";
};
template <>
struct Schema<ABTestManager::IABCTest> {
    using Kinds = std::tuple<ABTestManager::ABCTestGeneric, ABTestManager::ABCTestEconomy>;
    static constexpr std::string_view name = "Game.Managers.ABTestManager.IABCTest";
};

}  // namespace Game::Serialization

namespace Game::Managers::SaveManager {
namespace {

using namespace Serialization;

// A value of the table is stored as its type says, except that pointers to arrays stand for the arrays.
template <class T>
struct TableCodec : Codec<T> {};

template <class T, class Base>
struct SharedCodec {
    static bool Matches(GraphView& graph, const Value& value) { return Base::Matches(graph, value); }
    static Value Write(GraphBuilder& graph, const SharedArray<T>& array) {
        return Base::Write(graph, *array);
    }
    static SharedArray<T> Read(GraphView& graph, const Value& value) {
        return std::make_shared<std::vector<T>>(Base::Read(graph, value));
    }
};

template <class T>
struct TableCodec<SharedArray<T>> : SharedCodec<T, ArrayCodec<T>> {};
template <>
struct TableCodec<SharedArray<int>> : SharedCodec<int, ListCodec<int>> {};

template <class... T>
struct TypeList {};

// Everything that can stand under a key.
constexpr TypeList<
    bool, int, float, double, std::string, VersionManager::GameLevelGroup, LevelSettingsManager::ELevelType,
    LifesManager::EState, GameManager::GameState, GameAccessManager::EGameAccessType,
    AnalyticsSystem::Handlers::AppsFlyerData, std::shared_ptr<LevelCompletedManager::Settings>,
    std::shared_ptr<EnergyManager::GameSettings>, std::shared_ptr<BoosterManager::BoosterPromoSettings>,
    std::shared_ptr<PackManager::LevelPacksCollectorSettings>, std::shared_ptr<RateManager::Settings>,
    std::shared_ptr<DailyRewardsManager::Settings>, std::shared_ptr<FacebookSDKSystem::FacebookLoginSettings>,
    SharedArray<int>, SharedArray<std::string>, SharedArray<SaveStorageReference>,
    SharedArray<LifeStorageManager::LifeStorage>, SharedArray<EnergyStorageManager::EnergyStorage>,
    SharedArray<std::shared_ptr<BoosterManager::BoosterPlayerSettings>>,
    SharedArray<std::shared_ptr<BonusManager::BonusPlayerSettings>>,
    SharedArray<std::shared_ptr<SaleManager::Sale>>, SharedArray<std::shared_ptr<ABTestManager::IABTest>>,
    SharedArray<std::shared_ptr<ABTestManager::IABCTest>>>
    storableTypes;

// Calls `visit` with each type until it answers true.
template <class... T>
bool VisitTypes(TypeList<T...>, auto visit) {
    return (visit(static_cast<const T*>(nullptr)) || ...);
}

Value WriteValue(GraphBuilder& graph, const std::any& stored) {
    Value value;
    VisitTypes(storableTypes, [&]<class T>(const T*) {
        auto typed = std::any_cast<T>(&stored);
        if (typed) value = TableCodec<T>::Write(graph, *typed);
        return typed != nullptr;
    });
    return value;
}

std::any ReadValue(GraphView& graph, const Value& value) {
    std::any stored;
    if (std::holds_alternative<std::monostate>(value)) return stored;
    bool isKnown = VisitTypes(storableTypes, [&]<class T>(const T*) {
        if (!TableCodec<T>::Matches(graph, value)) return false;
        stored = TableCodec<T>::Read(graph, value);
        return true;
    });
    if (!isKnown) throw FormatError("an unknown type");
    return stored;
}

// The platform's hashtable wants a prime number of places with room to spare.
int HashSizeFor(std::size_t count) {
    auto isPrime = [](int number) {
        for (int divisor = 3; divisor * divisor <= number; divisor += 2) {
            if (number % divisor == 0) return false;
        }
        return true;
    };
    int size = static_cast<int>(count) * 2 + 3;
    while (!isPrime(size)) size += 2;
    return size;
}

std::shared_ptr<const ClassLayout> MakeHashtableLayout() {
    ClassLayout layout{"System.Collections.Hashtable", true, false, true, {}};
    layout.members = {
        {"LoadFactor", {TypeKind::Primitive, PrimitiveType::Single}},
        {"Version", {TypeKind::Primitive, PrimitiveType::Int32}},
        {"Comparer", {TypeKind::SystemClass, {}, "System.Collections.IComparer"}},
        {"HashCodeProvider", {TypeKind::SystemClass, {}, "System.Collections.IHashCodeProvider"}},
        {"HashSize", {TypeKind::Primitive, PrimitiveType::Int32}},
        {"Keys", {TypeKind::ObjectArray}},
        {"Values", {TypeKind::ObjectArray}}};
    return std::make_shared<const ClassLayout>(std::move(layout));
}

const Value& RequireMember(const ClassObject& object, std::string_view name) {
    auto member = FindMember(object, name);
    if (!member) throw FormatError("no member " + std::string(name));
    return *member;
}

}  // namespace

bool IsStorable(const std::type_info& type) {
    return VisitTypes(storableTypes, [&]<class T>(const T*) { return type == typeid(T); });
}

std::string WriteTable(const SaveTable& table, const ContainerForm& form) {
    static const auto hashtableLayout = MakeHashtableLayout();
    GraphBuilder graph;
    ArrayObject keys;
    ArrayObject values;
    for (const auto& [key, value] : table) {
        keys.elements.push_back(graph.Add(key));
        values.elements.push_back(WriteValue(graph, value));
    }
    auto hashSize = HashSizeFor(table.size());
    auto keysReference = graph.Add(std::move(keys));
    auto valuesReference = graph.Add(std::move(values));
    auto hashtable = graph.Add(ClassObject{
        hashtableLayout, {0.72f, std::int32_t{0}, {}, {}, hashSize, keysReference, valuesReference}});

    ClassLayout layout{std::string(form.className), false, false, true, {}};
    layout.members = {{std::string(form.memberName), {TypeKind::SystemClass, {}, hashtableLayout->name}}};
    auto root = graph.Add(ClassObject{std::make_shared<const ClassLayout>(std::move(layout)), {hashtable}});
    return WriteGraph(graph.Finish(root));
}

StoredTable ReadTable(std::string_view bytes, const ContainerForm& form) {
    auto stored = ReadGraph(bytes);
    GraphView graph(stored);
    const auto& container = graph.Get<ClassObject>(stored.root);
    if (container.layout->name != form.className) throw FormatError("no save container");
    const auto& hashtable = graph.Get<ClassObject>(RequireMember(container, form.memberName));
    const auto& keys = graph.Get<ArrayObject>(RequireMember(hashtable, "Keys")).elements;
    const auto& values = graph.Get<ArrayObject>(RequireMember(hashtable, "Values")).elements;
    if (keys.size() != values.size()) throw FormatError("keys without values");

    StoredTable result;
    for (std::size_t i = 0; i < keys.size(); ++i) {
        const auto& key = graph.Get<std::string>(keys[i]);
        try {
            result.table[key] = ReadValue(graph, values[i]);
        } catch (const FormatError&) {
            result.lostKeys.push_back(key);
        }
    }
    return result;
}

}  // namespace Game::Managers::SaveManager
