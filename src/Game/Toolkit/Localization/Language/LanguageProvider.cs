using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The languages on offer, named by their codes with "_" for "-".</summary>
public enum AvailableLanguageCodes
{
    en_GB = 0,
    en_US = 1,
    ru = 2,
    es = 3,
    pt_BR = 4,
    de = 5,
    it = 6,
    fr = 7,
}

/// <summary>Steps through the languages on offer, in a circle.</summary>
public interface IChangeLanguage
{
    void NextLanguage();
    void PreviousLanguage();
}

/// <inheritdoc cref="ILanguageProvider"/>
public class LanguageProvider : OrvaneObject, ILanguageProvider, IChangeLanguage
{
    private static readonly string[] Codes = [.. Enum.GetNames<AvailableLanguageCodes>().Select(name => name.Replace('_', '-'))];

    public OrvaneEventSource<string> OnLanguageCodeChanged { get; set; } = new();
    public OrvaneEventSource<string> OnLanguageCodeChanged_ISO_639_1 { get; set; } = new();

    public string GetLanguageCode() => Terms.Language;

    public string GetLanguageCode_ISO_639_1() => Terms.Language.Split('-')[0];

    public void NextLanguage() => ChangeLanguage(1);

    public void PreviousLanguage() => ChangeLanguage(-1);

    private void ChangeLanguage(int change)
    {
        // Stepping away from a language that is not on offer starts at the first.
        var index = Math.Max(0, Array.IndexOf(Codes, GetLanguageCode())) + change;
        ChangeLanguage(Codes[(index + Codes.Length) % Codes.Length]);
    }

    private void ChangeLanguage(string code)
    {
        OVL.Debug("New selected language: " + code);
        Terms.Language = code;
        OnLanguageCodeChanged.Invoke(code);
        OnLanguageCodeChanged_ISO_639_1.Invoke(GetLanguageCode_ISO_639_1());
    }
}

[AutoRegister]
public class LanguageProviderService : OrvaneService<LanguageProvider>
{
    public override Type[] Interfaces { get; } = [typeof(ILanguageProvider), typeof(IChangeLanguage)];

    protected override void OnStart() => Service = new LanguageProvider();
}
