using System.Text;
using System.Text.RegularExpressions;

namespace Orvane.Engine;

/// <summary>
/// The texts of the program by term ("Category/name") and language. Those that come with it stand in the tables of the
/// assets' folder "Texts", one for each area.
/// </summary>
public static partial class Terms
{
    private static readonly List<string> Names = [];
    private static readonly Dictionary<string, string[]> Translations = [];
    private static string[] languages = [];
    private static string language = "English";
    private static bool isLoaded;

    /// <summary>Raised when another language is chosen or the texts are replaced.</summary>
    public static event Action? LanguageChanged;

    /// <summary>Gives the values of parameters that a label has none for, such as {[TIMER]}.</summary>
    public static Func<string, string?>? GlobalParameters { get; set; }

    public static IReadOnlyList<string> Languages
    {
        get
        {
            EnsureLoaded();
            return languages;
        }
    }

    public static IReadOnlyList<string> All
    {
        get
        {
            EnsureLoaded();
            return Names;
        }
    }

    public static string Language
    {
        get => language;
        set
        {
            if (language == value) return;

            language = value;
            LanguageChanged?.Invoke();
        }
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
        text = "";
        EnsureLoaded();
        if (string.IsNullOrEmpty(term) || !Translations.TryGetValue(term, out var texts)) return false;

        var place = Math.Max(0, Array.IndexOf(languages, otherLanguage ?? language));
        // What a language lacks is shown in the first one.
        text = place < texts.Length && texts[place].Length > 0 ? texts[place] : texts.FirstOrDefault() ?? "";
        return true;
    }

    /// <summary>Fills in parameters such as {[NAME]}, from the given source first, then from the global one.</summary>
    public static string ApplyParameters(string text, Func<string, string?>? parameters = null) => !text.Contains("{[", StringComparison.Ordinal)
        ? text
        : Parameter().Replace(text, match => parameters?.Invoke(match.Groups[1].Value) ?? GlobalParameters?.Invoke(match.Groups[1].Value) ?? match.Value);

    /// <summary>Replaces all texts by a comma-separated table: a first line "Term,English,…", then one line a term.</summary>
    public static void Import(string table)
    {
        var rows = ReadRows(table);
        if (rows.Count == 0 || rows[0].Count < 2) throw new FormatException("A table of texts begins with a line that names the languages: Term,English,…");

        Clear();
        isLoaded = true;
        Add(rows);
        LanguageChanged?.Invoke();
    }

    internal static void Reset()
    {
        Clear();
        (language, GlobalParameters, LanguageChanged) = ("English", null, null);
    }

    private static void EnsureLoaded()
    {
        if (isLoaded) return;

        isLoaded = true;
        foreach (var table in Assets.LoadAll<string>("Texts")) Add(ReadRows(table));
    }

    private static void Clear()
    {
        isLoaded = false;
        languages = [];
        Names.Clear();
        Translations.Clear();
    }

    // Tables may name their languages in any order, and lack some.
    private static void Add(List<List<string>> rows)
    {
        if (rows.Count == 0) return;

        var own = rows[0].Skip(1).ToArray();
        languages = [.. languages, .. own.Except(languages)];
        var places = Array.ConvertAll(own, name => Array.IndexOf(languages, name));
        foreach (var row in rows.Skip(1).Where(row => row[0].Length > 0))
        {
            if (!Translations.ContainsKey(row[0])) Names.Add(row[0]);
            var texts = new string[languages.Length];
            Array.Fill(texts, "");
            for (var i = 1; i < row.Count && i <= places.Length; i++) texts[places[i - 1]] = row[i];
            Translations[row[0]] = texts;
        }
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
