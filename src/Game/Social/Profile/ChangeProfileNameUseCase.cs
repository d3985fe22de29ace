using System.Text.RegularExpressions;

namespace Orvane.Social;

/// <summary>The rules for a player's name.</summary>
public interface IChangeProfileNameUseCase : IDisposable
{
    /// <summary>Tidies the name and takes it; false when it is not allowed.</summary>
    bool ChangeName(string? name);

    /// <summary>Judges the text as it stands, without tidying it.</summary>
    bool IsValid(string input);
}

/// <inheritdoc cref="IChangeProfileNameUseCase"/>
[AutoRegisterUseCase]
public sealed partial class ChangeProfileNameUseCase : OrvaneUseCase, IChangeProfileNameUseCase
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;

    [GeneratedRegex("^[A-Za-z0-9 _-]+$")] private static partial Regex AllowedPattern { get; }

    [GeneratedRegex(" {2,}")] private static partial Regex MultiSpaces { get; }

    public bool ChangeName(string? name)
    {
        OVL.Info("");
        if (name is null) return false;

        var tidied = MultiSpaces.Replace(name.Trim(), " ");
        OVL.Info("");
        if (!IsValid(tidied)) return false;
        if (tidied == _playerProfile.GetName()) return true;

        OVL.Info("");
        GetDependency<IUpdatePlayerProfile>().ChangeName(tidied);
        OVL.Info("");
        return true;
    }

    // The pattern's end would let a last line break through.
    public bool IsValid(string input) => input.Length is >= 3 and <= 16 && AllowedPattern.Match(input).Length == input.Length;
}
