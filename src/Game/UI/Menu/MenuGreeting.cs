namespace Orvane.UI;

/// <summary>Whether the menu has shown all that greets the player. Until then nobody else comes with something unasked.</summary>
public interface IMenuGreeting
{
    bool IsOver { get; set; }
}

/// <inheritdoc cref="IMenuGreeting"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class MenuGreeting : OrvaneObject, IMenuGreeting
{
    public bool IsOver { get; set; }
}
