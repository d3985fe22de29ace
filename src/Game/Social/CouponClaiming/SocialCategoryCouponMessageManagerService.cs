namespace Orvane.Social;

public enum CategoryCouponClaimMethod
{
    /// <summary>The result is shown at once.</summary>
    Loud = 0,

    /// <summary>A success is shown later, a failure only to who opens its notification.</summary>
    Silent = 1,
}

/// <summary>The one way to claim a coupon message: one at a time, each once, and only from friends.</summary>
public interface ISocialCategoryCouponMessageManager
{
    /// <summary>A collection has been claimed in the background.</summary>
    OrvaneEventSource OnSilentClaimOccurred { get; set; }

    /// <summary>Ends when the claim and its dialog are done.</summary>
    Task Claim(FreeCategoryCouponMessage message, CategoryCouponClaimMethod method, SocialClaimCategoryMessageSource source);

    /// <summary>A message that has been claimed, and so has left the inbox.</summary>
    Optional<FreeCategoryCouponMessage> GetStoredMessage(string messageId);

    Task ResolveAllNotShowedClaimedMessages();
    bool IsAnySilentCouponClaimedThatNotShown();
}

/// <inheritdoc cref="ISocialCategoryCouponMessageManager"/>
[AutoRegister]
[LogModule("SocialCategoryCouponMessageManager")]
public sealed class SocialCategoryCouponMessageManagerService : OrvaneObject, ISocialCategoryCouponMessageManager
{
    [Inject] private readonly ISocialClaimMessageCoupon claims = null!;
    [Inject] private readonly ICategoryCouponClaimInfoStorage storage = null!;
    [Inject] private readonly IPlayerProfile playerProfile = null!;

    /// <summary>Also while a result is on the screen. Nothing that runs meanwhile may wait for it.</summary>
    private bool _isProcessing;

    public SocialCategoryCouponMessageManagerService() => RemoveResolvedCouponMessages();

    public OrvaneEventSource OnSilentClaimOccurred { get; set; } = new();

    public async Task Claim(FreeCategoryCouponMessage message, CategoryCouponClaimMethod method, SocialClaimCategoryMessageSource source)
    {
        OVL.Info("Claiming message");
        await InTurn(() =>
        {
            OVL.Info("Claiming message started");
            return ProcessClaiming(message, method, source);
        });
    }

    public Optional<FreeCategoryCouponMessage> GetStoredMessage(string messageId) => Find(messageId) is { } stored ? new(stored.Message) : new();

    public async Task ResolveAllNotShowedClaimedMessages()
    {
        OVL.Info("Resolving all not showed claimed messages");
        await InTurn(async () =>
        {
            OVL.Info("Resolving all not showed claimed messages started");
            foreach (var stored in storage.GetAll().Where(IsUnseenSuccess).ToList())
            {
                OVL.Info("Showing not showed claimed message " + stored.Message.ID);
                await Show(stored);
            }
        });
    }

    public bool IsAnySilentCouponClaimedThatNotShown() => storage.GetAll().Any(IsUnseenSuccess);

    private static bool IsUnseenSuccess(CategoryCouponMessageClaimData stored) => stored is { WasResultShown: false, ClaimInfo: ClaimResult.Claimed };

    private CategoryCouponMessageClaimData? Find(string messageId) => storage.GetAll().FirstOrDefault(stored => stored.Message.ID == messageId);

    private void RemoveResolvedCouponMessages()
    {
        foreach (var stale in storage.GetAll().Where(static stored => !IsUnseenSuccess(stored)).ToList())
        {
            OVL.Info($"Clearing stale entry {stale.Message.ID} (showed={stale.WasResultShown}, result={stale.ClaimInfo})");
            storage.Remove(stale.Message.ID);
        }
    }

    private async Task InTurn(Func<Task> work)
    {
        await WaitForProcessing();
        _isProcessing = true;
        try
        {
            await work();
        }
        finally
        {
            _isProcessing = false;
        }
    }

    private async Task WaitForProcessing()
    {
        if (!_isProcessing) return;

        OVL.Info("Processing in progress, waiting");
        await Async.WaitUntil(() => !_isProcessing, TimeSpan.FromSeconds(1));
    }

    private async Task ProcessClaiming(FreeCategoryCouponMessage message, CategoryCouponClaimMethod method, SocialClaimCategoryMessageSource source)
    {
        if (Find(message.ID) is { } stored)
        {
            await HandleExistingClaim(stored, method);
            return;
        }

        // Friendship begins on one side: like gifts and vibes, the message stays until its sender has been added back.
        if (playerProfile.IsReady() && playerProfile.HasFriend(message.SenderId)) await ClaimNew(message, method, source);
        else OVL.Info($"Message id={message.ID} sender={message.SenderId} is not a friend yet, leaving it in the inbox");
    }

    private async Task HandleExistingClaim(CategoryCouponMessageClaimData stored, CategoryCouponClaimMethod method)
    {
        if (method == CategoryCouponClaimMethod.Silent || stored.WasResultShown)
        {
            OVL.Info($"Message {stored.Message.ID} already in storage, ignoring claim");
            return;
        }

        OVL.Info($"Message {stored.Message.ID} already claimed but not showed, resolving");
        await Show(stored);
    }

    private async Task ClaimNew(FreeCategoryCouponMessage message, CategoryCouponClaimMethod method, SocialClaimCategoryMessageSource source)
    {
        var isLoud = method == CategoryCouponClaimMethod.Loud;
        var info = await (isLoud
            ? claims.ClaimAndResolve(message.CouponCode, message.ID, message.SenderId, source)
            : claims.SilentClaimMessageCoupon(message.CouponCode, message.ID, message.SenderId, source));

        // It is still in the inbox, and not done with.
        if (info.ClaimResult == ClaimResult.Unanswered) return;

        // What is shown later is the collection that the code gave, whichever the sender has named.
        var claimed = new FreeCategoryCouponMessage(message.ID, message.SenderId, message.ReceiverId, message.CouponCode, info.RewardID ?? message.CategoryId);
        storage.Add(new CategoryCouponMessageClaimData(claimed, info.ClaimResult, wasResultShown: isLoud));
        OVL.Info($"{method} claimed message {message.ID} with result {info.ClaimResult}");
        if (!isLoud && info.ClaimResult == ClaimResult.Claimed) OnSilentClaimOccurred.Invoke();
    }

    private async Task Show(CategoryCouponMessageClaimData stored)
    {
        var message = stored.Message;
        await claims.ResolveClaimResult(stored.ClaimInfo, message.CategoryId, message.SenderId, message.ID);
        storage.MarkAsShowed(message.ID);
    }
}
