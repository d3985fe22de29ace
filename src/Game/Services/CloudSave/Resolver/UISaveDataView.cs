using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>One record in a few lines, above the button that keeps it.</summary>
public sealed class UISaveDataView : OrvaneSceneObject
{
    /// <summary>Is copied for each line.</summary>
    [Field] private Text _saveDataTextReferences = null!;

    [Field] private Text _saveDataTimeText = null!;
    [Field] private Node _saveDataContainer = null!;
    [Field] private Button _keepDataButton = null!;

    /// <summary>Shown only with the additional info.</summary>
    [Field] private List<UserDataType> _ignoredElements = [];

    private SaveData _saveData = null!;

    public OrvaneEventSource<SaveData> OnKeepDataButtonClickedEvent { get; set; } = new();

    public void InitializeView(SaveData saveData, ILocalizationProvider localizationProvider, bool enableAdditionalInfo)
    {
        _saveData = saveData;
        var texts = new CloudConflictTexts(localizationProvider);
        _saveDataTimeText.Content = texts.Get("saved", IsShown(UserDataType.SaveTime) ? CloudConflictTexts.DateOf(saveData) : CloudConflictTexts.NoDate);
        texts.AddLines(saveData, IsShown, _saveDataTextReferences, _saveDataContainer);
        _keepDataButton.Clicked.AddListener(() => OnKeepDataButtonClickedEvent.Invoke(_saveData));

        bool IsShown(UserDataType type) => enableAdditionalInfo || !_ignoredElements.Contains(type);
    }
}

/// <summary>The words with which the summary and the confirmation tell of a record.</summary>
internal sealed class CloudConflictTexts(ILocalizationProvider localization)
{
    public const string NoDate = "N/A";

    private const string ROOT_LOCALIZATION_KEY = "CloudConflict/{0}";

    public static string DateOf(SaveData data) =>
        data.UserData.TryGetValue(UserDataType.SaveTime, out var ticks) ? new DateTime(ticks).ToString("d", Terms.Culture) : NoDate;

    public string Get(string name, params object[] values) => string.Format(
        CultureInfo.InvariantCulture, localization.GetTranslationSafe(string.Format(CultureInfo.InvariantCulture, ROOT_LOCALIZATION_KEY, name)), values);

    /// <summary>A copy of the template for each value but the time.</summary>
    public List<Text> AddLines(SaveData data, Func<UserDataType, bool> isShown, Text template, Node container)
    {
        List<Text> lines = [];
        template.Node.SetActive(true);
        foreach (var (type, value) in data.UserData.Where(entry => entry.Key != UserDataType.SaveTime && isShown(entry.Key)))
        {
            var line = template.Node.Copy(container).Get<Text>()!;
            line.Content = Get(type.ToString().ToLowerInvariant(), value);
            lines.Add(line);
        }

        template.Node.SetActive(false);
        return lines;
    }
}
