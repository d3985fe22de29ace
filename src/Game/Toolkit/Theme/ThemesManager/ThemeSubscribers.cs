using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Who wants to know which values of one kind. The keys are those of the theme at the start, and stay.</summary>
internal class ThemeSubscribers<TKey, TValue> where TKey : struct, Enum
{
    private readonly Dictionary<TKey, List<Action<TValue>>> subscribers;
    private readonly Func<TKey, TValue> getFunc;

    protected ThemeSubscribers(IEnumerable<TKey> keys, Func<TKey, TValue> getFunc)
    {
        subscribers = keys.ToDictionary(key => key, _ => new List<Action<TValue>>());
        this.getFunc = getFunc;
    }

    /// <summary>Calls the callback at once.</summary>
    public void Register(Action<TValue> callback, TKey key)
    {
        RegisterCallback(callback, key);
        callback(getFunc(key));
    }

    public void RegisterCallback(Action<TValue> callback, TKey key)
    {
        if (!subscribers.TryGetValue(key, out var callbacks)) throw new KeyNotFoundException($"The light theme says nothing about {key}.");

        callbacks.Add(callback);
    }

    public void RemoveCallback(Action<TValue> callback)
    {
        foreach (var callbacks in subscribers.Values)
            if (callbacks.Remove(callback)) return;
    }

    public void ChangeTheme()
    {
        foreach (var (key, callbacks) in subscribers)
            for (var i = 0; i < callbacks.Count; i++)
            {
                try
                {
                    callbacks[i](getFunc(key));
                }
                catch (Exception exception)
                {
                    // One broken element must not leave the others in yesterday's colours.
                    OVL.Error(exception);
                }
            }
    }
}

internal sealed class ThemeColorSubscribers(ThemePreset preset, Func<ColorPlacement, Color> getFunc)
    : ThemeSubscribers<ColorPlacement, Color>(preset.colorLinks.Select(link => link.placement), getFunc);

internal sealed class ThemeSpriteSubscribers(ThemePreset preset, Func<SpriteType, Sprite?> getFunc)
    : ThemeSubscribers<SpriteType, Sprite?>(preset.spriteLinks.Select(link => link.type), getFunc);

internal sealed class ThemeFloatSubscribers(ThemePreset preset, Func<FloatType, float> getFunc)
    : ThemeSubscribers<FloatType, float>(preset.floatLinks.Select(link => link.type), getFunc);

/// <summary>The subscriptions to colours, sprites and numbers.</summary>
internal sealed class ThemeSubscriptionManager(ThemeValueProvider valueProvider, ThemePreset preset)
{
    public ThemeColorSubscribers Colors { get; } = new(preset, valueProvider.GetColor);
    public ThemeSpriteSubscribers Sprites { get; } = new(preset, valueProvider.GetSprite);
    public ThemeFloatSubscribers Floats { get; } = new(preset, valueProvider.GetFloat);

    public void NotifyAllSubscribers()
    {
        Colors.ChangeTheme();
        Sprites.ChangeTheme();
        Floats.ChangeTheme();
    }
}
