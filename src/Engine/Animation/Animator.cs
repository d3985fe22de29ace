namespace Orvane.Engine;

/// <summary>Plays the states of an animation set on its node and those below, and stops with its node.</summary>
public sealed class Animator : Behaviour
{
    /// <summary>The states and what they do.</summary>
    [Field] public AnimationSet? Animations { get; set; }

    /// <summary>The name of the state that plays now.</summary>
    public string? State { get; private set; }

    /// <summary>The number of a switch name, resolved once for quick access.</summary>
    public static int Hash(string name) => Drawing.Shader.PropertyId(name);

    public void SetSwitch(string name, bool value) => SetSwitch(Hash(name), value);

    public void SetSwitch(int hash, bool value) { }

    public bool GetSwitch(int hash) => false;

    /// <summary>Plays a state from its start.</summary>
    public void Play(string state) => State = state;
}
