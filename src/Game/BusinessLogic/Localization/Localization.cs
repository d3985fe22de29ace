using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public interface ILocalization : IDisposable
{
    /// <summary>In the player's language; "KEY: " and the term, where there is no translation.</summary>
    string GetTranslation(string term);
}

[AutoRegisterUseCase]
public sealed class Localization : OrvaneUseCase, ILocalization
{
    [Inject] private readonly ILocalizationProvider provider = null!;

    public string GetTranslation(string term) => provider.GetTranslationSafe(term);
}
