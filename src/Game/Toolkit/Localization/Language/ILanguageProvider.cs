namespace Orvane.Toolkit;

public interface ILanguageProvider
{
    /// <summary>With the new code, such as "pt-BR".</summary>
    OrvaneEventSource<string> OnLanguageCodeChanged { get; set; }

    /// <summary>With the two letters of the new code, such as "pt".</summary>
    OrvaneEventSource<string> OnLanguageCodeChanged_ISO_639_1 { get; set; }

    string GetLanguageCode();
    string GetLanguageCode_ISO_639_1();
}
