using System.Globalization;
using System.Security.Cryptography;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>The social network's sign-in. Its session lies in a file, and runs out when it was not refreshed for two months.</summary>
[AutoRegister]
public class SocialLogin : OrvaneObject, ISocialLoginSdk
{
    private static readonly TimeSpan LifeOfSession = TimeSpan.FromDays(60);

    private readonly string file = PhoneFiles.PathOf("social-session.txt");
    private DateTime lastRefresh;

    public SocialLogin()
    {
        if (!File.Exists(file) || File.ReadAllLines(file) is not [var userId, var seconds]) return;
        if (!long.TryParse(seconds, CultureInfo.InvariantCulture, out var time)) return;

        lastRefresh = DateTime.UnixEpoch.AddSeconds(Math.Clamp(time, 0, uint.MaxValue));
        CurrentAccessToken = NewToken(userId);
    }

    public bool IsLoggedIn => CurrentAccessToken is not null;

    public SocialAccessToken? CurrentAccessToken { get; private set; }

    public void LogOut()
    {
        CurrentAccessToken = null;
        PhoneFiles.Try(() => File.Delete(file));
    }

    public void RetrieveLoginStatus(Action<SocialLoginStatus> onAnswer) =>
        Async.RunAfterFrame(() => onAnswer(new SocialLoginStatus("", Failed: !IsLoggedIn, CurrentAccessToken)));

    public void LogInWithReadPermissions(Action<string> onAnswer) => AccountSheet.Ask(LoginType.Facebook, choice =>
    {
        if (choice.Account is { } account) Begin(AccountSheet.IdOf("social", account));
        onAnswer(choice.HasFailed ? "The sign-in has failed." : "");
        return Task.CompletedTask;
    });

    public void RefreshCurrentAccessToken(Action<string> onAnswer) => Async.RunAfterFrame(() =>
    {
        if (CurrentAccessToken is { } token && GameTime.UtcNow - lastRefresh < LifeOfSession) Begin(token.UserId);
        else LogOut();
        onAnswer(IsLoggedIn ? "" : "The session has run out.");
    });

    private static SocialAccessToken NewToken(string userId) => new(userId, RandomNumberGenerator.GetHexString(32));

    private void Begin(string userId)
    {
        (CurrentAccessToken, lastRefresh) = (NewToken(userId), GameTime.UtcNow);
        var seconds = (long)(lastRefresh - DateTime.UnixEpoch).TotalSeconds;
        PhoneFiles.Try(() => Files.Write(file, $"{userId}\n{seconds}".ToBytes(), isPrivate: true, waitsForDisk: false));
    }
}
