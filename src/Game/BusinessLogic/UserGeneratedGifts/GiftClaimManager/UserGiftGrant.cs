using Orvane.Content;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

public interface IUserGiftGrant : IDisposable
{
    /// <summary>Shows the gift, if it wants to be seen, and then puts it into the player's record. A second time adds nothing.</summary>
    Task GrantGift(Gift gift);
}

/// <summary>One part of a gift that a popup can show.</summary>
public sealed record GiftToClaim(object Gift)
{
    public Type GiftType => Gift.GetType();

    public T? GetGift<T>() where T : class => GiftType == typeof(T) ? (T)Gift : null;
}

/// <inheritdoc cref="IUserGiftGrant"/>
[AutoRegisterUseCase]
public sealed class UserGiftGrant : OrvaneUseCase, IUserGiftGrant
{
    private const int PartsInPopup = 2;

    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly IComponentsProvider componentsProvider = null!;

    private IPlayableContent Content => userState.PlayableContent;

    public async Task GrantGift(Gift gift)
    {
        if (gift.WithUserConfirmation)
            foreach (var parts in GetParts(gift).Chunk(PartsInPopup)) await Show(parts);

        if (gift.Coins.Count > 0) GrantCoins(gift);
        if (gift.CollectionIDsInfo.Count > 0) GrantCollections(gift.CollectionIDsInfo);
        if (gift.ArtsIDsInfo.Count > 0) GrantArts(gift.ArtsIDsInfo);

        // The published transaction: it is the one that header and locks listen to.
        if (gift.NewLevel is { Value: > 0 and var level }) GetDependency<IAddLevelTransaction>().UpgradeLevel(level);
    }

    private static IEnumerable<GiftToClaim> GetParts(Gift gift)
    {
        if (gift.Coins.Count > 0) yield return new(gift.Coins);
        if (gift.NewLevel is { Value: > 0 }) yield return new(gift.NewLevel);
        if (gift.CollectionIDsInfo.Count > 0) yield return new(gift.CollectionIDsInfo);
        if (gift.ArtsIDsInfo.Count > 0) yield return new(gift.ArtsIDsInfo);
    }

    private async Task Show(GiftToClaim[] parts)
    {
        var (collections, arts) = (Part<List<CollectionIDInfo>>() ?? [], Part<List<ArtIDInfo>>() ?? []);
        var collection = collections is [var firstCollection, ..] ? FindCollection(firstCollection) : null;
        var art = arts is [var firstArt, ..] ? FindArt(firstArt) : null;

        var (coins, level) = (Part<Coins>()?.Count ?? 0, Part<Level>()?.Value ?? 0);
        // What this library does not know cannot be shown.
        if (coins == 0 && level == 0 && collection is null && art is null) return;

        var (closeRequested, closed) = (new AsyncTrigger(), new AsyncTrigger());
        using var display = UsingObjectScope(componentsProvider.Create<IGiftGrantDisplay>);
        display.Show(coins, level, new(collection), new(art), collections.Count, arts.Count);
        display.OnCloseRequest += CreateHandler(closeRequested.Invoke);
        display.OnFullyClosedPopup += CreateHandler(closed.Invoke);
        await Async.WaitFor(closeRequested);
        display.Close();
        await Async.WaitFor(closed);

        T? Part<T>() where T : class => parts.Select(part => part.GetGift<T>()).FirstOrDefault(part => part is not null);
    }

    /// <summary>Support can also give what the library does not show.</summary>
    private IUnlockableContentCollection? FindCollection(CollectionIDInfo collection) =>
        Content.MainContent.Collections.Concat(Content.HiddenContent.Collections).Find(collection.CollectionID.ID);

    private IPlayableContentItem? FindArt(ArtIDInfo art) => (art.IsDaily ? Content.Daily : Content.MainContent).AllItems.Find(art.ArtID.ID);

    private void GrantCoins(Gift gift)
    {
        using var coins = CreateUseCase<IAddCoins>();
        coins.AddOnce(gift.Coins.Count, "UserGiftGrant", "gift-" + gift.GiftID.ID);
    }

    private void GrantCollections(List<CollectionIDInfo> collections)
    {
        using var claim = CreateUseCase<IClaimCollection>();
        foreach (var info in collections)
        {
            if (FindCollection(info) is { } collection) claim.Claim(collection, info.ClaimSource);
            else OVL.Error("Trying to claim a collection: " + info.CollectionID.ID + " - that doesn't exist - skipped");
        }
    }

    private void GrantArts(List<ArtIDInfo> arts)
    {
        using var claim = CreateUseCase<IClaimArt>();
        foreach (var info in arts)
        {
            if (FindArt(info) is not { } art) OVL.Error("Trying to claim an item: " + info.ArtID.ID + " - that doesn't exist - skipped");
            else if (info.IsDaily) GetDependency<IDaily>().ClaimForFree(art);
            else claim.Claim(art, ClaimSource.Gift);
        }

        // The studio lists what can be opened.
        GetDependency<IContentUnlockStateManager>().RefreshAfterCollectionUnlock();
    }
}
