namespace Orvane.Gameplays.Puzzles;

/// <summary>The templates, materials and settings of both jigsaws, which lie in one folder of the resources.</summary>
public static class PuzzleAssets
{
    public static T Load<T>(string name) where T : class =>
        Assets.Load<T>("Puzzles/" + name) ?? throw new ArgumentNullException(nameof(name), $"The resource 'Puzzles/{name}' is missing.");

    public static T Instantiate<T>(string template, Node? parent = null, string? name = null) where T : class =>
        Load<Template>(template).Instantiate<T>(parent, name);
}
