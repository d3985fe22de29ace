using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>Lets the player choose between two records.</summary>
public interface ICloudResolver : IDisposable
{
    /// <param name="canRefuse">The player may choose neither.</param>
    Task<StorageType> DisplayCloudResolver(IPlayerDataFacade local, IPlayerDataFacade cloud, bool canRefuse);
}

public interface ICloudResolverInfoProvider
{
    /// <summary>With the summaries of the two.</summary>
    [LogEvent("Application", "CloudResolve", "DisplayPopup", ["localData", "cloudData"])]
    OrvaneEventSource<string, string> OnCloudResolvePopupDisplayed { get; set; }

    /// <summary>With the choice.</summary>
    [LogEvent("Application", "CloudResolve", "ClosePopup", ["selectedData"])]
    OrvaneEventSource<string> OnCloudResolvePopupClosed { get; set; }
}

/// <inheritdoc cref="ICloudResolver"/>
[AutoRegisterUseCase]
public class CloudResolver : OrvaneUseCase, ICloudResolver, ICloudResolverInfoProvider
{
    [Inject] private readonly IComponentsProvider _componentsProvider = null!;

    public OrvaneEventSource<string, string> OnCloudResolvePopupDisplayed { get; set; } = new();
    public OrvaneEventSource<string> OnCloudResolvePopupClosed { get; set; } = new();

    public async Task<StorageType> DisplayCloudResolver(IPlayerDataFacade local, IPlayerDataFacade cloud, bool canRefuse)
    {
        var localSummary = CreateStorageData(StorageType.Local, local);
        var cloudSummary = CreateStorageData(StorageType.Cloud, cloud);
        using var popup = _componentsProvider.Create<ICloudResolverPopupComponent>();
        OnCloudResolvePopupDisplayed.Invoke(localSummary.ToString(), cloudSummary.ToString());
        var choice = await Async.WaitFor(popup.ShowCloudResolverPopupAsync(localSummary, cloudSummary, enableAdditionalInfo: true, canRefuse));
        OnCloudResolvePopupClosed.Invoke(choice.ToString());
        return choice;
    }

    public static SaveData CreateStorageData(StorageType type, IPlayerDataFacade save)
    {
        var summary = new SaveData(type);
        var saveTime = type == StorageType.Local ? GameTime.UtcNow : save.SaveDate;
        if (saveTime != DateTimeMethods.OldDate) summary.AddUserData(UserDataType.SaveTime, saveTime.ToLocalTime().Ticks);
        summary.AddUserData(UserDataType.Level, save.PlayerLevel);
        summary.AddUserData(UserDataType.Coins, save.PremiumCurrencyTransactions.Sum(transaction => (long)transaction.Amount));

        var arts = save.ArtProgressPersistentInfos.Where(art => art.WasBought || art.WasClaimed || art.WasGiven || art.WasFinished).ToList();
        summary.AddUserData(UserDataType.Galleries, GetCollectionAmount(arts, save.CollectionProgressPersistentInfo));
        // What was only bought, and can be bought again, must not outweigh what was made.
        summary.AddUserData(UserDataType.Arts, save.CountFinishedArts());
        return summary;
    }

    /// <summary>Those that the player owns, or of which the player owns or has finished an art.</summary>
    private static int GetCollectionAmount(
        IEnumerable<IArtProgressPersistentInfo> arts, IEnumerable<ICollectionProgressPersistentInfo> collections) =>
        collections.Where(collection => collection.WasAcquired).Select(collection => collection.CollectionID)
            .Concat(arts.Select(art => art.ArtCollectionId)).Distinct().Count();
}
