using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>The names that were chosen on the sheet, each in a file: the accounts themselves are known by ids alone.</summary>
[AutoRegister]
public sealed class AccountNames : OrvaneObject, IAccountNames
{
    public string? Of(LoginType type) => DeviceNotes.Read(FileOf(type), PhoneFiles.PathOf(""));

    internal static void Remember(LoginType type, string name) => PhoneFiles.Try(() => Files.Write(PhoneFiles.PathOf(FileOf(type)), name));

    private static string FileOf(LoginType type) => $"account-{type}.txt".ToLowerInvariant();
}
