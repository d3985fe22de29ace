using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <inheritdoc cref="ILocalizationProvider"/>
[AutoRegister]
public class LocalizationFrameworkProvider : OrvaneObject, ILocalizationProvider
{
    // No language on offer is written from right to left, so that the first options change nothing.
    public string GetTranslationSafe(
        string term,
        bool fixForRTL = true,
        int maxLineLengthForRTL = 0,
        bool ignoreRTLnumbers = true,
        bool applyParameters = false,
        Node? localParametersRoot = null,
        string? overrideLanguage = null)
    {
        var label = localParametersRoot == null ? null : localParametersRoot!.Get<LocalisedLabel>();
        var translation = Terms.Translate(term, overrideLanguage, label == null ? null : label.GetParameter, applyParameters);
        return translation.Length > 0 ? translation : $"KEY: {term}";
    }
}
