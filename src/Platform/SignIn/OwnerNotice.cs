using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>
/// Each game keeps its own sign-in, so that everybody finds theirs as they have left it. Whoever comes from another game may sit down as
/// somebody else: when another name has played last on this device, this game says whose it is.
/// </summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class OwnerNotice : OrvaneUseCase, IAutoRunUseCase
{
    /// <summary>Under which name somebody has played last on this device, in whichever game.</summary>
    public const string LastNote = "playing";

    [Inject] private readonly IAccountNames names = null!;
    [Inject] private readonly IUserRequestAuth auth = null!;
    [Inject] private readonly IFacebookAuthInfo secondAccount = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;

    public async Task Run()
    {
        while (true)
        {
            Look();
            await Async.WaitFor(applicationEvents.OnApplicationFocused);
        }
    }

    private void Look()
    {
        if (!auth.IsSignedIn || secondAccount.IsSignedIn || names.Of(LoginType.Native) is not { } own) return;

        var last = DeviceNotes.Read(LastNote) ?? own;
        DeviceNotes.Write(LastNote, own);
        AccountSheet.PutFirst(own);
        if (!own.Equals(last, StringComparison.OrdinalIgnoreCase)) PhoneNotice.Show(own, Terms.Translate("SignIn/plays_here"), null, () => { });
    }
}
