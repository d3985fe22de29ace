using Orvane.Engine;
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
    private PlayerProfileData? unsaved;

    // What a full disk has refused may be all that knows of a new name: the backend's disk is the same.
    public SocialPersistence() => SystemEvents.SavingRest += SaveRest;

    public Optional<PlayerProfileData> LoadProfile() => _socialPersistenceData.LoadProfile();

    public void SaveProfile(PlayerProfileData profile)
    {
        unsaved = profile;
        SaveRest();
    }

    public void ClearProfile()
    {
        unsaved = null;
        _socialPersistenceData.ClearProfile();
    }

    protected override void OnDispose()
    {
        SystemEvents.SavingRest -= SaveRest;
        base.OnDispose();
    }

    private Exception? SaveRest()
    {
        var refusal = unsaved is null ? null : _socialPersistenceData.SaveProfile(unsaved);
        if (refusal is null) unsaved = null;
        return refusal;
    }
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

    /// <returns>Why it was not saved.</returns>
    public Exception? SaveProfile(PlayerProfileData profile) => File.TrySave(SocialPersistenceDataParser.SerializeProfile(profile));

    public void ClearProfile()
    {
        if (File.Exists()) File.Delete();
    }
}
