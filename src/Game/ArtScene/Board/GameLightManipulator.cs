/*
 * Switches and turns the lights of a scene, and remembers the rotation each had when Initialize
 * ran, so that a caller can turn them back. Initialize has to come before the main light is turned
 * or read. The second light is optional: without one, switching or turning it does nothing and its
 * rotation reads as identity.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>The one or two directional lights over a board.</summary>
public interface IGameplayLightManipulator
{
    void Initialize(Node light, Node? secondLight = null);

    /// <summary>Switches both.</summary>
    void SetLightActive(bool isActive);

    void SetSecondaryLightActive(bool isActive);
    void Rotate(Quaternion rotation);
    Quaternion GetRotation();
    Quaternion GetInitialRotation();
    Quaternion GetInitialSecondRotation();
    Quaternion GetSecondRotation();
    void RotateSecond(Quaternion rotation);
}

/// <inheritdoc cref="IGameplayLightManipulator"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public class GameLightManipulator : OrvaneObject, IGameplayLightManipulator
{
    private Node _light = null!;
    private Node? _light2;
    /// <summary>
    /// A value taken once in Initialize; later calls to Rotate leave it as it was. Calling
    /// Initialize again replaces it.
    /// </summary>
    private Quaternion _initialRotation;
    private Quaternion _initialSecondRotation;

    public void Initialize(Node light, Node? secondLight = null)
    {
        (_light, _light2) = (light, secondLight);
        (_initialRotation, _initialSecondRotation) = (light.Rotation, secondLight?.Rotation ?? Quaternion.Identity);
    }

    public void SetLightActive(bool isActive)
    {
        // The check lets this be called before Initialize, when there is no light yet.
        if (_light != null) _light.SetActive(isActive);
        SetSecondaryLightActive(isActive);
    }

    public void SetSecondaryLightActive(bool isActive)
    {
        if (_light2 != null) _light2.SetActive(isActive);
    }

    public void Rotate(Quaternion rotation) => _light.Rotation = rotation;
    public Quaternion GetRotation() => _light.Rotation;
    public Quaternion GetInitialRotation() => _initialRotation;
    public Quaternion GetInitialSecondRotation() => _initialSecondRotation;
    /// <summary>
    /// Without a second light this falls back to the stored start value, which Initialize has then
    /// set to identity.
    /// </summary>
    public Quaternion GetSecondRotation() => _light2 != null ? _light2.Rotation : _initialSecondRotation;

    public void RotateSecond(Quaternion rotation)
    {
        if (_light2 != null) _light2.Rotation = rotation;
    }
}
