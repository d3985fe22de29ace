namespace Orvane.Library;

/// <summary>Selects the forms of the registration marks that start their class by itself.</summary>
public enum AutoStart
{
    Enable = 0,
}

/// <summary>
/// A service that the application finds by itself. It is registered under the types given here, or else under the
/// interfaces that its class adds to those of its base class.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AutoRegister : Attribute
{
    /// <summary>When a service is preloaded: those that provide the configuration come first.</summary>
    public enum PreloadPass
    {
        Config = 0,
        Regular = 1,
    }

    public AutoRegister() { }

    public AutoRegister(Type registeredType) : this([registeredType]) { }

    public AutoRegister(Type[] registeredTypes) => RegisteredTypes = registeredTypes;

    public AutoRegister(PreloadPass passType) => PassType = passType;

    public AutoRegister(AutoStart _, Type[]? registeredTypes = null) => (Autostart, RegisteredTypes) = (true, registeredTypes);

    public Type[]? RegisteredTypes { get; }
    public PreloadPass PassType { get; } = PreloadPass.Regular;

    /// <summary>Start with the session instead of on the first request.</summary>
    public bool Autostart { get; }
}

/// <summary>A use case that the application finds by itself; an auto-started one runs with the session.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AutoRegisterUseCase : Attribute
{
    public AutoRegisterUseCase() { }

    public AutoRegisterUseCase(AutoStart _) => Autostart = true;

    public bool Autostart { get; }
}

/// <summary>A component, the entry point of a menu feature, that the application finds by itself.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AutoRegisterComponent : Attribute;

/// <summary>A controller that the application finds by itself.</summary>
[Obsolete("AutoRegisterController is deprecated. Use AutoRegister, AutoRegisterUseCase, or AutoRegisterComponent instead.", DiagnosticId = "ORVANE001")]
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AutoRegisterController : Attribute;

/// <summary>A popup view that the application finds by itself, for the kind of popup of that name.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AutoRegisterPopupView(string popupType) : Attribute
{
    public string PopupType { get; } = popupType;
}
