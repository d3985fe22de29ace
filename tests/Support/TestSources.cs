using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Platform.Deployment;
using Gameplay = Orvane.Configuration.GameplayType;

namespace Orvane.Tests;

/// <summary>The sources of the configuration as a test sets them. Only what lies outside the application is made up.</summary>
public sealed class TestSources : ISpecificConfiguratorProviders, IConfiguratorEventsListener, ICountryCodeEvent,
    IRemoteValuesProvider, IEnvironmentProvider, IDeveloperMessageProvider, IDeviceRecognition, IPlatformRecognition,
    IApplicationRecognition, IDeviceTypeRecognition, IUserIdProvider, INormalExperimentProvider
{
    public TestSources(Gameplay gameplay = Gameplay.Coloring, string? remoteValues = null, string developerMessage = "")
    {
        MakeAssets();
        Orl.AddInterface<IPersistence>(new DevicePrefsPersistence());
        Orl.AddInterface<IUserIdProvider>(this);
        RemoteJson = remoteValues is null ? null : JsonNode.Parse(remoteValues);
        Message = developerMessage;
        GameplayType = new GameplayTypeProvider(gameplay);
        DeveloperValues = new DeveloperValuesProvider(this);
        SKUConfiguration = new SKUConfiguration(GameplayType);
    }

    public JsonNode? RemoteJson { get; }
    public List<string> Reports { get; } = [];
    public string UserId { get; set; } = "user-1";
    public bool IsAppleDevice { get; set; }
    public bool IsEditor { get; set; }
    public bool IsTablet { get; set; }

    public Configurator Build() => new("prod", new GenericConfigurationResolver(this, this, new ExperimentsProvider(), "prod", this));

    /// <summary>The program's assets, with keys that are their own names.</summary>
    public static void MakeAssets(Func<string, string>? keys = null, string backend = "backend")
    {
        PersistentData.MadeAssets = Path.Combine(PersistentData.Folder, "made");
        new DeploymentAssets(keys ?? (name => name.PadRight(32)), new Dictionary<string, string> { ["ip"] = backend, ["game"] = "coloring" })
            .Make(Path.Combine(PersistentData.AppData, "Deployment"), PersistentData.MadeAssets);
    }

    /// <summary>Puts other data assets before those that the program brings, which anybody may change.</summary>
    public static void ReplaceAssets(params (string Path, string Json)[] assets)
    {
        foreach (var (path, json) in assets)
        {
            var file = Path.Combine(PersistentData.MadeAssets!, path + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, json);
        }
    }

    public string Message { get; }
    public IEnvironmentProvider Environment => this;
    public IDevelopersSettings DevelopersSettings { get; } = new DevelopersSettings();
    public IRemoteValuesProvider RemoteValues => this;
    public IGameplayTypeProvider GameplayType { get; }
    public IDeveloperValuesProvider DeveloperValues { get; }
    public IDeviceRecognition DeviceRecognition => this;
    public INormalExperimentProvider NormalExperimentProvider => this;
    public ISKUConfiguration SKUConfiguration { get; }

    public IApplicationRecognition Application => this;
    public IPlatformRecognition Platform => this;
    public IDeviceTypeRecognition DeviceType => this;
    public string Version => "1.0.0";
    public string AppID => "App";
    public bool IsAndroidDevice => !IsAppleDevice && !IsEditor;
    public string PlatformName => IsEditor ? "editor" : IsAppleDevice ? "ios" : "android";
    public bool IsStandaloneSystemTest => false;

    public bool IsEnvironmentSimulated => false;
    public string GetHost(string key) => $"https://{key}";
    public string GetApiKey(string key) => $"{key} key";
    /// <summary>With 32 characters for the key of the catalogue, as ciphers want them.</summary>
    public string GetValue(string key) => $"{key} value 1";
    public void LoadEnvironment() => throw new NotSupportedException();
    public IEnumerable<KeyValuePair<string, string>> GetAllValues() => throw new NotSupportedException();

    public JsonNode GetJson(string key) => RemoteJson is null ? throw new ConfigIsUnavailableException()
        : RemoteJson.Has(key) ? RemoteJson[key] : throw new KeyDoesntExistException(key);
    public bool GetBool(string key) => GetJson(key).AsBool;
    public string GetString(string key) => GetJson(key).Value;
    public int GetInt(string key) => GetJson(key).AsInt;
    public float GetFloat(string key) => GetJson(key).AsFloat;

    public OrvaneEventSource OnUserIdChanged { get; set; } = new();
    public string GetUserId() => UserId;

    public int ActiveExperiment => 2;
    public string ActiveExperimentName => "var2_test";
    public IReadOnlyList<int> AvailableExperiments => [1, 2];
    public bool IsAdExperiment => true;
    public EconomyExperimentVariantType EconomyVariantType { get; init; } = EconomyExperimentVariantType.Easy;
    public ContentUnlockingModeEnum ContentUnlockingMode => ContentUnlockingModeEnum.UnlockAnyWithAd;
    public bool EnableBanners => true;
    public int CoinsOnStart => 90;

    public void OnDefaultValuesUsed(string key) => Reports.Add(key);
    public void OnExpectedResolved() => Reports.Add("all as expected");
    public void OnCountryCodeSet(string countryCode) => Reports.Add($"country {countryCode}");
}
