namespace Orvane.ArtScene;

public interface IArtIdCachedValue
{
    string ArtID { get; set; }
}

public interface IProgressCachedValue
{
    float ArtProgress { get; set; }
}

public interface IExpCachedValue
{
    int PendingExp { get; set; }
}

/// <summary>What the player's record does not know yet of the open art. It outlives a program that is killed.</summary>
public sealed class CurrentGameplayProgressPrefsCache : IArtIdCachedValue, IProgressCachedValue, IExpCachedValue
{
    private const string PREFIX_KEY = "GAMEPLAY_CACHED_PROGRESS";
    private const string ART_ID_KEY = "ART_ID_KEY";
    private const string ART_PROGRESS_KEY = "ART_PROGRESS_KEY";
    private const string PENDING_EXP_KEY = "PENDING_EXP_KEY";

    private readonly PrefsLegacyValue<string> artId = new($"{PREFIX_KEY}_{ART_ID_KEY}", "");
    private readonly PrefsLegacyValue<float> artProgress = new($"{PREFIX_KEY}_{ART_PROGRESS_KEY}", 0);
    private readonly PrefsLegacyValue<int> pendingExp = new($"{PREFIX_KEY}_{PENDING_EXP_KEY}", 0);

    public string ArtID { get => artId.Value; set => artId.Value = value; }
    public float ArtProgress { get => artProgress.Value; set => artProgress.Value = value; }
    public int PendingExp { get => pendingExp.Value; set => pendingExp.Value = value; }
}
