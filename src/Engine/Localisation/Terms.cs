using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Orvane.Engine;

/// <summary>
/// The texts of the program by term ("Category/name") and language. They are read at the first use from the asset
/// "Terms", a comma-separated table whose first line names the languages by their codes: Term,en-GB,ru,…
/// </summary>
public static partial class Terms
{
    private const string AssetName = "Terms";
    private const string LanguageKey = "Language";

    /// <summary>Ends the name of a term that stands in for another while the player uses a mouse.</summary>
    private const string ForMouse = "_mouse";

    private static readonly List<string> Names = [];
    private static readonly Dictionary<string, string[]> Translations = [];
    private static string[] languages = [];
    private static string? language;
    private static bool isLoaded;

    /// <summary>Raised when another language is chosen or texts are replaced.</summary>
    public static event Action? LanguageChanged;

    /// <summary>Gives the values of parameters that a label has none for, such as {[TIMER]}.</summary>
    public static Func<string, string?>? GlobalParameters { get; set; }

    /// <summary>Whether lessons speak of clicks and the wheel, in place of fingers.</summary>
    internal static bool SpeakOfMouse
    {
        get;
        set
        {
            if (field == value) return;

            field = value;
            Guarded.Raise(LanguageChanged);
        }
    }

    public static IReadOnlyList<string> Languages
    {
        get
        {
            Load();
            return languages;
        }
    }

    public static IReadOnlyList<string> All
    {
        get
        {
            Load();
            return Names;
        }
    }

    /// <summary>How dates are written in the chosen language.</summary>
    public static CultureInfo Culture => CultureInfo.GetCultureInfo(Language);

    /// <summary>The code of the chosen language, such as "pt-BR"; that of the system until one is chosen. It is kept.</summary>
    public static string Language
    {
        get => language ??= Preferences.GetChoice(LanguageKey) is { Length: > 0 } kept ? kept : Match(Device.Language);
        set
        {
            if (Language == value) return;

            language = value;
            Preferences.SetChoice(LanguageKey, value);
            Guarded.Raise(LanguageChanged);
        }
    }

    /// <summary>Whether a language was chosen, here or in another program of the device.</summary>
    public static bool IsLanguageChosen => Preferences.GetChoice(LanguageKey).Length > 0;

    public static bool Has(string term)
    {
        Load();
        return Translations.ContainsKey(term);
    }

    /// <summary>The terms of one category in their order, without the category's name.</summary>
    public static List<string> GetCategory(string category) =>
        All.Where(name => name.StartsWith(category + "/", StringComparison.Ordinal)).Select(name => name[(category.Length + 1)..]).ToList();

    /// <summary>The text of a term in the chosen language, or in another one; empty for a missing term.</summary>
    public static string Translate(string term, string? otherLanguage = null, Func<string, string?>? parameters = null, bool applyParameters = true)
    {
        if (!TryTranslate(term, out var text, otherLanguage)) return "";

        return applyParameters ? ApplyParameters(text, parameters) : text;
    }

    public static bool TryTranslate(string term, out string text, string? otherLanguage = null)
    {
        Load();
        text = "";
        if (string.IsNullOrEmpty(term) || !Translations.TryGetValue(term, out var texts)) return false;
        // A game may have words of its own, and either may have others for the mouse.
        if (Translations.TryGetValue($"{term}_{Device.Game}", out var own)) (term, texts) = ($"{term}_{Device.Game}", own);
        if (SpeakOfMouse) texts = Translations.GetValueOrDefault(term + ForMouse, texts);

        var place = Math.Max(0, Array.IndexOf(languages, otherLanguage ?? Language));
        // What a language lacks is shown in the first one that has it.
        text = place < texts.Length && texts[place].Length > 0 ? texts[place] : Array.Find(texts, static other => other.Length > 0) ?? "";
        return true;
    }

    /// <summary>Fills in parameters such as {[NAME]}, from the given source first, then from the global one.</summary>
    public static string ApplyParameters(string text, Func<string, string?>? parameters = null) => !text.Contains("{[", StringComparison.Ordinal)
        ? text
        : Parameter().Replace(text, match => parameters?.Invoke(match.Groups[1].Value) ?? GlobalParameters?.Invoke(match.Groups[1].Value) ?? match.Value);

    /// <summary>Takes in a newer table. Its terms replace those of the same names, the others stay.</summary>
    /// <exception cref="FormatException">It is no such table; all stays as it was.</exception>
    public static void Import(string table)
    {
        Load();
        Read(table);
        Guarded.Raise(LanguageChanged);
    }

    /// <summary>Shows this run in the language that comes nearest to the code, without keeping it.</summary>
    internal static void ShowIn(string code) => language = Match(code);

    internal static void Reset()
    {
        Names.Clear();
        Translations.Clear();
        languages = [];
        language = null;
        isLoaded = false;
        GlobalParameters = null;
        LanguageChanged = null;
        SpeakOfMouse = false;
    }

    /// <summary>Takes in the changed asset.</summary>
    internal static void Renew(AssetFile file)
    {
        Read(file);
        Guarded.Raise(LanguageChanged);
    }

    private static void Load()
    {
        if (isLoaded) return;

        isLoaded = true;
        Assets.Load<TermTable>(AssetName);
    }

    internal static TermTable Read(AssetFile file)
    {
        try
        {
            Read(file.ReadText());
        }
        catch (FormatException exception)
        {
            throw new AssetException($"{file.ShownPath}: {exception.Message}");
        }

        return new TermTable();
    }

    private static void Read(string table)
    {
        var rows = ReadRows(table);
        if (rows.Count == 0 || rows[0].Count < 2) throw new FormatException("A table of texts begins with a line that names the languages: Term,en-GB,…");

        if (rows.Skip(1).Where(row => row[0].Length > 0).CountBy(row => row[0]).FirstOrDefault(term => term.Value > 1).Key is { } twice)
            throw new FormatException($"The term '{twice}' stands twice.");

        string[] columns = [.. rows[0].Skip(1)];
        languages = [.. languages.Union(columns)];
        var places = columns.Select(column => Array.IndexOf(languages, column)).ToArray();
        foreach (var row in rows.Skip(1).Where(row => row[0].Length > 0))
        {
            var texts = new string[languages.Length];
            Array.Fill(texts, "");
            for (var i = 0; i < places.Length && i + 1 < row.Count; i++) texts[places[i]] = row[i + 1];
            if (!Translations.ContainsKey(row[0])) Names.Add(row[0]);
            Translations[row[0]] = texts;
        }
    }

    // "pt" finds "pt-BR", and "en-AU" the first English.
    private static string Match(string code)
    {
        var word = code.Split('-')[0];
        return Languages.FirstOrDefault(known => known.Equals(code, StringComparison.OrdinalIgnoreCase))
            ?? Languages.FirstOrDefault(known => known.Split('-')[0].Equals(word, StringComparison.OrdinalIgnoreCase))
            ?? Languages.FirstOrDefault()
            ?? code;
    }

    private static List<List<string>> ReadRows(string table)
    {
        List<List<string>> rows = [];
        List<string> row = [];
        var cell = new StringBuilder();
        var isQuoted = false;
        for (var i = 0; i < table.Length; i++)
        {
            var c = table[i];
            if (isQuoted)
            {
                if (c != '"') cell.Append(c);
                else if (i + 1 < table.Length && table[i + 1] == '"') cell.Append(table[++i]);
                else isQuoted = false;
            }
            else if (c == '"') isQuoted = true;
            else if (c == ',') EndCell();
            else if (c == '\n') EndRow();
            else if (c != '\r' && c != '\uFEFF') cell.Append(c);
        }

        if (cell.Length > 0 || row.Count > 0) EndRow();
        return rows;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            EndCell();
            if (row.Count > 1 || row[0].Length > 0) rows.Add(row);
            row = [];
        }
    }

    [GeneratedRegex(@"\{\[(.+?)\]\}")]
    private static partial Regex Parameter();
}

/// <summary>The asset that the program's terms come from. Its texts are in <see cref="Terms"/> once it is loaded.</summary>
internal sealed class TermTable;
