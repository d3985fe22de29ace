using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>Keeps each pack of analytics events as a file until the backend has taken it, and posts them one by one, oldest first.</summary>
public sealed class PackUploader
{
    private const int MostPacks = 300;
    private const float SecondsToWait = 20;
    private const float SecondsBetweenTries = 30;

    private readonly List<string> packs = [];
    private readonly HashSet<string> held = [];
    private string folder = "", url = "", userId = "", corruptedUrl = "", recoveredUrl = "";
    private long lastNumber;
    private int unreportedCorrupted, failedTries;
    private bool isSending;

    public void Init(string microUrl, string userID, string corruptedPackUrl, string recoveryFinishedUrl)
    {
        url = microUrl;
        userId = userID;
        corruptedUrl = corruptedPackUrl;
        recoveredUrl = recoveryFinishedUrl;
        folder = PhoneFiles.PathOf("analytics-packs");
        packs.Clear();
        if (Directory.Exists(folder)) PhoneFiles.Try(() => packs.AddRange(Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal)));
        lastNumber = packs.Select(pack => long.TryParse(Path.GetFileNameWithoutExtension(pack), out var number) ? number : 0).Append(lastNumber).Max();
        OnApplicationMaximized();
    }

    public void CachePackForUpload(string json, bool sendToServer)
    {
        var pack = Path.Combine(folder, (++lastNumber).ToString("D12", CultureInfo.InvariantCulture) + ".json");
        Files.Write(pack, json.ToBytes(), isPrivate: true, waitsForDisk: false);
        packs.Add(pack);
        if (packs.Count > MostPacks) Forget(packs[0]);
        if (sendToServer) Send();
        else held.Add(pack);
    }

    public void OnApplicationMaximized()
    {
        held.Clear();
        Send();
    }

    public void SetUserID(string id) => userId = id;

    /// <summary>Nothing wakes a program that has ended, so no alarm is ever set.</summary>
    public void OnApplicationGoBackgroundFocus() { }

    /// <inheritdoc cref="OnApplicationGoBackgroundFocus"/>
    public void ClearAlarm() { }

    private static Task<WebResponse> Post(string address, string json) => new WebRequest(address, "POST") { Text = json, Timeout = SecondsToWait }.Send();

    private async void Send()
    {
        if (isSending) return;

        isSending = true;
        try
        {
            // The frame that made the pack has done enough.
            await Waits.NextFrame();
            while (packs.Find(waiting => !held.Contains(waiting)) is { } pack)
            {
                if (await TrySend(pack)) continue;

                failedTries++;
                await Waits.UnscaledSeconds(SecondsBetweenTries);
            }
        }
        catch (OperationCanceledException)
        {
            // The program ends. Its next start finds the packs.
        }
        finally
        {
            isSending = false;
        }
    }

    private async Task<bool> TrySend(string pack)
    {
        var text = "";
        PhoneFiles.Try(() => text = File.ReadAllText(pack));
        var response = JsonNode.TryParse(text, out var json) && json.IsObject ? await Post(url, text) : null;
        if (response is null or { Status: 400 or 413 })
        {
            unreportedCorrupted++;
            Forget(pack);
            return true;
        }

        // Its key is not, or no longer, the backend's. The packs behind it may have another.
        if (response.Status == 401)
        {
            held.Add(pack);
            return true;
        }

        if (!MicroProxyEditor.IsTaken(response)) return false;

        Forget(pack);
        // Reports need the token, which only a whole pack has.
        if (unreportedCorrupted > 0) await Report(corruptedUrl, unreportedCorrupted, json);
        if (failedTries > 0) await Report(recoveredUrl, failedTries, json);
        (unreportedCorrupted, failedTries) = (0, 0);
        return true;
    }

    private Task Report(string address, int count, JsonNode pack) => Post(
        address,
        new JsonObject { ["access_token"] = pack["access_token"], ["gameId"] = pack["gameId"], ["userId"] = userId, ["count"] = count }.ToString());

    private void Forget(string pack)
    {
        packs.Remove(pack);
        held.Remove(pack);
        PhoneFiles.Try(() => File.Delete(pack));
    }
}

/// <summary>Moves and wipes what older uploaders have left on a phone. None has ever run here.</summary>
public sealed class OldUploaderData
{
    public void CopyPrefsToNewFile() { }

    public void CleanAllDeprecatedPrefs() { }
}
