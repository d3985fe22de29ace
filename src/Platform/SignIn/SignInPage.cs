using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>
/// Stands for the browser in which a device account signs in: the game goes to the background, the backend gives a code for the
/// chosen account, and the game comes back by its redirect link.
/// </summary>
public sealed class SignInPage : Behaviour
{
    public const string Scheme = "sign-in";

    private PhoneSheet sheet = null!;
    private bool isWindowAway;

    public static bool Open(Uri address)
    {
        var sheet = AccountSheet.Ask(LoginType.Native, choice => Return(address, choice));
        sheet.Node.Add<SignInPage>().sheet = sheet;
        return true;
    }

    // A window that was minimised tells the game that it is back, and the game gives up waiting: a choice would reach nobody.
    protected override void OnPause(bool isPaused)
    {
        if (isWindowAway && !isPaused) sheet.Close();
        isWindowAway = isPaused;
    }

    private static async Task Return(Uri address, AccountChoice choice)
    {
        var query = FormText.Read(address.Query).ToDictionary();
        var link = choice.Account is { } account ? await AskForCode(address, query, account) : null;
        var error = choice is { Account: null, HasFailed: false } ? "access_denied" : "server_error";
        SystemEvents.TellLink(link ?? $"{query["redirect_uri"]}?error={error}&state={query["state"]}");
    }

    private static async Task<string?> AskForCode(Uri address, Dictionary<string, string> query, string account)
    {
        var body = new JsonObject { ["account"] = account };
        foreach (var key in (string[])["client_id", "redirect_uri", "state"]) body[key] = query[key];
        var response = await new WebRequest($"http://{address.Authority}{address.AbsolutePath}", "POST") { Text = body.ToString(), Timeout = 5 }.Send();
        return response.IsSuccess && JsonNode.TryParse(response.Text, out var answer) && answer["link"].Value is { Length: > 0 } link ? link : null;
    }
}
