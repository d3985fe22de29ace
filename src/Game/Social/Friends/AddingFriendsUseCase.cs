using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Social;

public interface IAddingFriendsUseCase : IDisposable
{
    /// <summary>Shows the player's code and the ways to a new friend, until the dialog is closed or a friend is added.</summary>
    Task Run();
}

[AutoRegisterUseCase]
public sealed class AddingFriendsUseCase : OrvaneUseCase, IAddingFriendsUseCase
{
    private const string ProcessingSource = "SocialLink";

    [Inject] private readonly IShareManager _shareManager = null!;
    [AutoDispose] private IProcessingScreenUseCase? _processingScreenUseCase;
    private readonly AsyncTrigger closeTrigger = new();
    private string? _shareCode;
    private bool wasStarted;

    public async Task Run()
    {
        using var dialog = CreateComponent<IAddFriendComponent>();
        dialog.Create();
        _ = Async.Run(() => SetCode(dialog));
        dialog.Controller.OnCopyCodeRequested += CreateHandler(CopyCode);
        dialog.Controller.OnFindFriendByCodeRequested += CreateAsyncHandler(FindByCode);
        dialog.Controller.OnShareYourLinkRequested += CreateAsyncHandler(ShareLink);
        dialog.Controller.OnCloseRequested += CreateHandler(closeTrigger.Invoke);
        await Async.WaitFor(closeTrigger);
    }

    private async Task SetCode(IAddFriendComponent dialog)
    {
        if ((await Async.WaitFor(GetDependency<IPlayerShareCodeProvider>().GetShareCode())).TryGetValue(out _shareCode)) dialog.Controller.SetCode(_shareCode);
        else OVL.Error("Couldn't find share code");
    }

    private void CopyCode()
    {
        using var clipboard = CreateUseCase<ICopyUserCodeUseCase>();
        clipboard.Copy(_shareCode);
    }

    private async Task FindByCode()
    {
        if (wasStarted) return;

        wasStarted = true;
        try
        {
            using var search = CreateUseCase<IFindFriendUseCase>();
            if (await Async.WaitFor(search.RunInviteFriendFromCode())) closeTrigger.Invoke();
        }
        finally
        {
            wasStarted = false;
        }
    }

    private async Task ShareLink()
    {
        var isClosed = false;
        var screen = _processingScreenUseCase ??= CreateUseCase<IProcessingScreenUseCase>();
        screen.OnClosed += CreateHandler(() => isClosed = true);
        screen.Show(ProcessingSource, allowClose: true);
        try
        {
            await Async.DelayFrame();
            var found = await Async.WaitFor(GetDependency<IPlayerShareCodeProvider>().GetShareLink());
            if (!isClosed && found.TryGetValue(out var link)) await Async.WaitFor(_shareManager.ShareTextAsync(link));
        }
        finally
        {
            if (!isClosed) screen.Hide(ProcessingSource);
        }
    }
}

public interface ICopyUserCodeUseCase : IDisposable
{
    void Copy(string? code);
}

[AutoRegisterUseCase]
public sealed class CopyUserCodeUseCase : OrvaneUseCase, ICopyUserCodeUseCase
{
    public void Copy(string? code) => SystemActions.Clipboard = code ?? "";
}
