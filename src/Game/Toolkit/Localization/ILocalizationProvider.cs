using Orvane.Engine;

namespace Orvane.Toolkit;

public interface ILocalizationProvider
{
    /// <summary>The text of a term; for a missing one a text that names it.</summary>
    string GetTranslationSafe(
        string term,
        bool fixForRTL = true,
        int maxLineLengthForRTL = 0,
        bool ignoreRTLnumbers = true,
        bool applyParameters = false,
        Node? localParametersRoot = null,
        string? overrideLanguage = null);
}
