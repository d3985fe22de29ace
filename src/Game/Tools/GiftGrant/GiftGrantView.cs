using Orvane.BusinessLogic;
using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Engine.Json;

namespace Orvane.Tools;

/// <summary>With this, support gives presents to one player or to a file of them, and takes back those that still wait.</summary>
public sealed class GiftGrantView : OrvaneSceneObject
{
    private const string AddKeyName = "GiftGrantLibrary_AddKey";
    private const string InvalidateKeyName = "GiftGrantLibrary_InvalidateKey";

    [Field] private TextEntry userID = null!;
    [Field] private TextEntry coinsCountToGenerateGift = null!;
    [Field] private DropDown platform = null!;
    [Field] private DropDown sku = null!;
    [Field] private Node userGiftGeneratorView = null!;
    [Field] private Node popupToAddKeys = null!;
    [Field] private TextEntry keyToAddGift = null!;
    [Field] private TextEntry keyToInvalidateGift = null!;
    [Field] private Template responseToggle = null!;
    [Field] private Node responseContent = null!;
    [Field] private Text infoText = null!;
    [Field] private CollectionIdsSection collectionIdsSection = null!;
    [Field] private DailyIdsSection dailyIdsSection = null!;
    [Field] private Toggle showGiftsPopupToggle = null!;
    [Field] private TextEntry levelInputField = null!;
    [Field] private TextEntry pathToFile = null!;

    private readonly List<Toggle> responseToggles = [];
    private string selectedGift = "";

    private User Recipient => new(userID.Plain(), Enum.Parse<BusinessLogic.Platform>(platform.SelectedText), Enum.Parse<GameSKU>(sku.SelectedText));

    public void SaveKeys()
    {
        SystemActions.Keyring.Keep(AddKeyName, keyToAddGift.Plain());
        SystemActions.Keyring.Keep(InvalidateKeyName, keyToInvalidateGift.Plain());
        keyToAddGift.Value = keyToInvalidateGift.Value = "";
        AskForKeys(false);
    }

    public void ClearPrefs()
    {
        SystemActions.Keyring.Forget(AddKeyName);
        SystemActions.Keyring.Forget(InvalidateKeyName);
        AskForKeys(true);
    }

    public void ChooseThisPlayer()
    {
        var own = GetDependency<IConfigurationProvider>().CreateConfig<UserGiftConfig>();
        userID.Value = GetDependency<IUserIdProvider>().GetUserId();
        platform.Selected = Array.IndexOf(Enum.GetValues<BusinessLogic.Platform>(), own.Platform);
        sku.Selected = Array.IndexOf(Enum.GetValues<GameSKU>(), own.SKU);
    }

    public void GenerateGift() => Async.Run(CreateGift);

    public void GenerateGiftFromFile() => Async.Run(CreateGiftsOfFile);

    public void ShowGifts() => Async.Run(ListGifts);

    public void InvalidateGift() => Async.Run(InvalidateSelectedGift);

    protected override void OnWake()
    {
        base.OnWake();
        platform.Options = Enum.GetNames<BusinessLogic.Platform>();
        sku.Options = Enum.GetNames<GameSKU>();
        sku.Changed.AddListener(_ => AllowLevel());
        AllowLevel();
        collectionIdsSection.OnNewCollectionIdAdded += (success, message) => SetInfoText(message, success);
    }

    protected override void OnEnabled()
    {
        if (SystemActions.Keyring.Read(AddKeyName).Length == 0 || SystemActions.Keyring.Read(InvalidateKeyName).Length == 0) AskForKeys(true);
    }

    private static IGiftGrant ClientFor(User user) =>
        GiftFactory.CreateGrant(user, SystemActions.Keyring.Read(AddKeyName), SystemActions.Keyring.Read(InvalidateKeyName));

    private static string GetGiftInfo(Gift gift)
    {
        var text = $"id: {gift.GiftID.ID}, <u>gift version: {gift.GiftVersion}</u>\n";
        var collections = gift.CollectionIDsInfo.ConvertAll(info => info.CollectionID.ID);
        var arts = gift.ArtsIDsInfo.ConvertAll(info => info.ArtID.ID);
        if (gift.Coins.Count > 0) text += $"<color=\"red\">coins count: <b>{gift.Coins.Count}</b></color>; ";
        if (collections.Count > 0) text += $"<color=#005500>collections count: <b>{collections.Count}</b> ({string.Join(", ", collections)})</color>; ";
        if (arts.Count > 0) text += $"<#0000FF>arts count: <b>{arts.Count}</b> ({string.Join(", ", arts)})</color>; ";
        if (gift.NewLevel is { Value: > 0 } level) text += $"<color=#FF00FF>new level: <b>{level.Value}</b></color>; ";
        return text + $"<color=#FF000088>with user popup: <b>{gift.WithUserConfirmation}</b></color>";
    }

    /// <summary>An empty field means 0.</summary>
    private static int? ReadAmount(TextEntry entry) => entry.IsInteractable && entry.Plain().Length > 0 ? entry.AsNumber() : 0;

    private static T ReadName<T>(JsonNode entry, string member) where T : struct, Enum => Enum.GetNames<T>().Contains(entry[member].Value)
        ? Enum.Parse<T>(entry[member].Value)
        : throw new FormatException($"\"{member}\" is '{entry[member].Value}', and not one of {string.Join(", ", Enum.GetNames<T>())}");

    private void AllowLevel() => levelInputField.IsInteractable =
        Assets.Load<GiftGrantConfiguration>("GiftGrantConfiguration")?.GetSkuOptions(Recipient.GameSKU) is { LevelSupport: true };

    private void AskForKeys(bool asks)
    {
        popupToAddKeys.SetActive(asks);
        userGiftGeneratorView.SetActive(!asks);
    }

    private void SetInfoText(string text, bool success) => (infoText.Content, infoText.Color) = (text, success ? ConsoleColors.Blue : ConsoleColors.Red);

    private async Task CreateGift()
    {
        if (ReadAmount(coinsCountToGenerateGift) is not { } coins || ReadAmount(levelInputField) is not { } level)
        {
            SetInfoText("Coins and level have to be whole numbers", success: false);
            return;
        }

        var result = await Async.WaitFor(ClientFor(Recipient).CreateGift(
            new Coins(coins), collectionIdsSection.GetCollectionIds(), collectionIdsSection.GetCollectionIdsWithAllArts(),
            dailyIdsSection.GetDailyIds(), dailyIdsSection.GetArtsIds(), level, showGiftsPopupToggle.IsOn));
        SetInfoText(result.IsSuccess ? "Gift created with success" : "Error during create gift: " + result.ErrorMessage, result.IsSuccess);
        if (result.IsSuccess) ShowGifts();
    }

    private async Task ListGifts()
    {
        foreach (var row in responseToggles) Destroy(row.Node);
        responseToggles.Clear();
        selectedGift = "";

        var result = await Async.WaitFor(ClientFor(Recipient).GetCurrentGifts());
        var gifts = result.IsSuccess ? result.Data!.GetGifts() : [];
        SetInfoText(result.IsSuccess ? $"Gifts fetch with success, Gifts counts {gifts.Count}\n" : $"{result.ErrorMessage}", result.IsSuccess);
        foreach (var gift in gifts)
        {
            var row = responseToggle.Instantiate<Toggle>(responseContent);
            row.Group = responseContent.Get<ToggleGroup>();
            row.GetInChildren<Text>()!.Content = GetGiftInfo(gift);
            row.Changed.AddListener(isOn => selectedGift = isOn ? gift.GiftID.ID : selectedGift);
            responseToggles.Add(row);
        }
    }

    private async Task InvalidateSelectedGift()
    {
        if (selectedGift.Length == 0)
        {
            SetInfoText("Please select gift to invalidate", success: false);
            return;
        }

        var result = await Async.WaitFor(ClientFor(Recipient).ClearGift(new GiftID(selectedGift), claimed: false));
        SetInfoText(result.IsSuccess ? "Gift invalidate with success" : "Error during invalidate gift: " + result.ErrorMessage, result.IsSuccess);
        if (result.IsSuccess) ShowGifts();
    }

    private async Task CreateGiftsOfFile()
    {
        var path = pathToFile.Plain() is ['"', .. var quoted, '"'] ? quoted : pathToFile.Plain();
        if (!File.Exists(path))
        {
            SetInfoText("File not found: " + path, success: false);
            OVL.Error("File not found: " + path);
            return;
        }
        if (!JsonNode.TryParse(File.ReadAllText(path), out var batch) || batch["Gifts"] is not ({ IsArray: true } or { IsObject: true }))
        {
            SetInfoText($"{path} is not JSON with a list of \"Gifts\"", success: false);
            return;
        }

        var failed = new JsonArray();
        foreach (var entry in batch["Gifts"].Children)
            if (!await CreateGiftOf(entry)) failed.Add(entry);
        SetInfoText($"Gifts generation completed. Success: {batch["Gifts"].Count - failed.Count}, Fail: {failed.Count}", success: true);
        Files.Write(Path.Combine(Path.GetDirectoryName(Path.GetFullPath(path))!, "FailedGifts.json"), failed.ToString());
    }

    private async Task<bool> CreateGiftOf(JsonNode entry)
    {
        try
        {
            var user = new User(entry["user_id"].Value, ReadName<BusinessLogic.Platform>(entry, "platform"), ReadName<GameSKU>(entry, "sku"));
            List<CollectionID> collections = [.. entry["collections"].Children.Select(id => new CollectionID(id.Value))];
            var result = await Async.WaitFor(ClientFor(user).CreateGift(new Coins(0), collections, [], [], [], level: 0, withUserConfirmation: false));
            SetInfoText(
                result.IsSuccess ? "Gift created with success for user " + user.ID : $"Error during create gift for user {user.ID}: {result.ErrorMessage}",
                result.IsSuccess);
            return result.IsSuccess;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error("Error during gift creation: " + error.Message);
            return false;
        }
    }
}
