using System.Text.Json;
using System.Text.Json.Serialization;
using Orvane.Services;

namespace Orvane.Social;

public sealed class FriendshipPowerData
{
    /// <summary>When something was last exchanged with each friend, in UTC.</summary>
    public Dictionary<string, DateTime> FriendshipPowers { get; set; } = [];
}

[JsonSerializable(typeof(FriendshipPowerData))]
internal sealed partial class FriendshipPowerFormat : JsonSerializerContext;

public interface IFriendshipPowerPersistence
{
    Optional<FriendshipPowerData> Load();
    void Save(FriendshipPowerData data);
}

[AutoRegister]
public sealed class FriendshipPowerPersistence : OrvaneObject, IFriendshipPowerPersistence
{
    private const string FILE_NAME = "FriendshipPower";

    [AutoDispose] private readonly FriendshipPowerPersistenceData _persistenceData = new(FILE_NAME);

    public Optional<FriendshipPowerData> Load() => _persistenceData.Load();

    public void Save(FriendshipPowerData data) => _persistenceData.Save(data);
}

/// <summary>The file of the last exchanges. One that cannot be read counts as none.</summary>
public sealed class FriendshipPowerPersistenceData(string fileName) : OrvaneObject
{
    private const string DIRECTORY_NAME = "SocialTab";

    [Inject] private readonly IPersistentFileStorage _persistentFileStorage = null!;

    public string FileName { get; } = fileName;

    private ITextFileAccess File => _persistentFileStorage.GetFile(DIRECTORY_NAME, FileName);

    public Optional<FriendshipPowerData> Load()
    {
        if (!File.Exists() || File.Load() is not { Length: > 0 } text) return new();

        try
        {
            return new(JsonSerializer.Deserialize(text, FriendshipPowerFormat.Default.FriendshipPowerData));
        }
        catch (JsonException)
        {
            return new();
        }
    }

    public void Save(FriendshipPowerData data) => File.TrySave(JsonSerializer.Serialize(data, FriendshipPowerFormat.Default.FriendshipPowerData));
}
