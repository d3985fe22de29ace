using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

public interface IResourceAnimation : IAnimationEffect
{
    void Initialize(ResourceType resourceType, int amount, Vector2 position, IResourceAnimationSink animationSink);
}

/// <summary>One gain: small icons burst out where it was earned and fly into its counter.</summary>
[AutoRegisterComponent]
public sealed class ResourceAnimation : OrvaneComponent, IResourceAnimation
{
    private ResourceType resourceType;
    private int amount;
    private Vector2 position;
    private IResourceAnimationSink animationSink = null!;
    [AutoDispose] private ResourceAnimationController resourceAnimationController = null!;

    public OrvaneEventSource OnResourceAnimationStarted { get; set; } = new();

    public void Initialize(ResourceType resourceType, int amount, Vector2 position, IResourceAnimationSink animationSink)
    {
        this.resourceType = resourceType;
        this.amount = amount;
        this.position = position;
        this.animationSink = animationSink;
    }

    public void Begin()
    {
        resourceAnimationController = UsingObjectScope(() => new ResourceAnimationController());
        resourceAnimationController.Begin(animationSink);
    }

    public Task RunAsync(IAnimationEffectsCanvas canvas)
    {
        var resourcePrefabProvider = new AddResourcePrefabProvider(resourceType);
        resourceAnimationController.OnAnimationStarted += CreateHandler(OnResourceAnimationStarted);
        return resourceAnimationController.RunAsync(amount, position, resourcePrefabProvider, resourceType);
    }
}

/// <summary>Spreads the items of one gain, and sends them to the counter that is in front by then.</summary>
public sealed class ResourceAnimationController : OrvaneObject
{
    [Inject] private readonly IAnimationEffectsCanvas animationEffectsCanvas = null!;
    [Inject] private readonly IAnimationSinkProvider animationSinkProvider = null!;

    [AutoDispose] private readonly List<SingleResourceAnimation> items = [];
    private IResourceAnimationSink? animationSink;
    private Vector2 target;
    private ResourceAnimationSettings animationSettings = null!;

    public OrvaneEventSource OnAnimationStarted { get; set; } = new();

    public void Begin(IResourceAnimationSink sink)
    {
        animationSink = sink;
        animationSettings = Assets.Need<ResourceAnimationSettings>("ResourceAnimationSettings");
        sink.StartAnimation(animationSettings.AnimationDuration);
    }

    public async Task RunAsync(int amount, Vector2 position, IResourcePrefabProvider prefabProvider, ResourceType resourceType)
    {
        var container = new Node("ResourceAnimationItems");
        container.Add<Rectangle>();
        container.SetParent(animationEffectsCanvas.Root);
        container.Position = Vector3.Zero;
        container.LocalScale = Vector3.One;
        try
        {
            OnAnimationStarted.Invoke();
            await RunAnimationWithDynamicSink(Math.Min(amount, animationSettings.maxAnimationElementsCount), prefabProvider, container, position, resourceType);
        }
        finally
        {
            container.SafeDestroy();
        }
    }

    public async Task RunAnimationWithDynamicSink(int count, IResourcePrefabProvider prefabProvider, Node container, Vector2 from, ResourceType resourceType)
    {
        var root = Chance.Shared.Range(0, 360);
        for (var i = 0; i < count; i++) items.Add(UsingObjectScope(() => new SingleResourceAnimation(animationSettings, prefabProvider.Prefab!, container)));
        if (items is [var only]) only.DontAnimateSpread();
        await WaitForAll([.. items.Select((item, i) => item.AnimateSpread(from, (root + i * 360 / count) % 360))]);

        // The counter may have gone with its scene or popup meanwhile.
        if (animationSink is Component counter && counter == null) animationSink = null;
        if (animationSinkProvider.GetAnimationSink(resourceType).TryGetValue(out var current) && current != animationSink)
        {
            animationSink = current;
            current.StartAnimation(animationSettings.AnimationDuration);
        }

        await WaitForAll([.. items.Select(item => item.AnimateFlight(() => FindTarget(resourceType)))]);
        foreach (var item in items) item.Dispose();
        items.Clear();
    }

    private Task WaitForAll(Task[] movements) => Async.WaitUntil(() => Array.TrueForAll(movements, movement => movement.IsCompleted));

    private Vector2 FindTarget(ResourceType resourceType)
    {
        if (animationSink is null)
        {
            OVL.Fatal("Missing animation sink, force use the default!");
            animationSink = animationSinkProvider.GetDefaultAnimationSinkAndClear(resourceType).GetValueOrDefault();
        }

        // A counter that goes while they fly leaves them its place.
        if (animationSink is not Component counter || counter != null) target = animationSink?.Position ?? DefaultResourceAnimationSink.TopCenter;
        return target;
    }
}
