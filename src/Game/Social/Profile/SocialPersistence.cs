using Orvane.Services;

namespace Orvane.Social;

/// <summary>Keeps the profile from one run to the next, so that it is there before the backend answers.</summary>
public interface ISocialPersistence
{
    Optional<PlayerProfileData> LoadProfile();
    void SaveProfile(PlayerProfileData profile);
    void ClearProfile();
}

/// <inheritdoc cref="ISocialPersistence"/>
[AutoRegister]
public sealed class SocialPersistence : OrvaneObject, ISocialPersistence
{
    private const string FILE_NAME = "SocialProfile";

    [AutoDispose] private readonly SocialPersistenceData _socialPersistenceData = new(FILE_NAME);

    public Optional<PlayerProfileData> LoadProfile() => _socialPersistenceData.LoadProfile();

    public void SaveProfile(PlayerProfileData profile) => _socialPersistenceData.SaveProfile(profile);

    public void ClearProfile() => _socialPersistenceData.ClearProfile();
}

/// <summary>One file with a profile in it.</summary>
public sealed class SocialPersistenceData(string fileName) : OrvaneObject
{
    private const string DIRECTORY_NAME = "SocialTab";

    [Inject] private readonly IPersistentFileStorage _persistentFileStorage = null!;

    public string FileName { get; } = fileName;

    private ITextFileAccess File => _persistentFileStorage.GetFile(DIRECTORY_NAME, FileName);

    public Optional<PlayerProfileData> LoadProfile() =>
        File.Exists() && File.Load() is { Length: > 0 } text ? SocialPersistenceDataParser.ParseProfile(text) : new();

    public void SaveProfile(PlayerProfileData profile) => File.TrySave(SocialPersistenceDataParser.SerializeProfile(profile));

    public void ClearProfile()
    {
        if (File.Exists()) File.Delete();
    }
}
