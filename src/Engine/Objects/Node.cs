using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>
/// A named place in a scene that carries components and children. Placement is right at once after any change,
/// on inactive nodes too. The world is left-handed: x right, y up, z away from the viewer.
/// </summary>
public sealed class Node : EngineObject
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private Node? parent;
    private Scene? scene;
    private bool isActiveSelf = true;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world = Matrix4x4.Identity;
    private bool isWorldStale = true;

    /// <summary>Makes an empty node in the active scene.</summary>
    public Node(string name = "Node") : this(name, Scenes.Active) { }

    internal Node(string name, Scene? scene)
    {
        Name = name;
        this.scene = scene;
        scene?.AddRoot(this);
    }

    /// <summary>A free text that marks nodes for others, such as "Visible" or "Untagged".</summary>
    public string Tag { get; set; } = "Untagged";

    /// <summary>The number of the layer that cameras, lights and rays choose by.</summary>
    public int Layer { get; set; }

    public Scene? Scene => parent is null ? scene : Root.scene;
    public Node Root => parent is null ? this : parent.Root;
    public string Path => parent is null ? Name : $"{parent.Path}/{Name}";

    /// <summary>The interface rectangle, when the node has one.</summary>
    public Rectangle? Rectangle { get; private set; }

    /// <summary>The node's own switch; it is active when its parents are, too.</summary>
    public bool IsActiveSelf => isActiveSelf;

    public bool IsActive => isActiveSelf && !IsDestroyed && (parent is null || parent.IsActive);

    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;

    // The lists themselves, for walks in every frame: an interface's enumerator would be allocated each time.
    internal List<Node> ChildList => children;
    internal List<Component> ComponentList => components;

    public Node? Parent { get => parent; set => SetParent(value); }

    /// <summary>The place among the siblings; later siblings lie above earlier ones.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;

            var place = Math.Clamp(value, 0, siblings.Count - 1);
            if (Rectangle is not null && parent is not null && siblings[place] != this) Layouts.Mark(parent);
            siblings.Remove(this);
            siblings.Insert(place, this);
            GameLoop.Current.Hierarchy.Changed();
        }
    }

    public void MoveToFirst() => SiblingIndex = 0;
    public void MoveToLast() => SiblingIndex = int.MaxValue;

    private List<Node>? Siblings => parent is null ? scene?.RootList : parent.children;

    public Vector3 LocalPosition
    {
        get
        {
            Rectangle?.Resolve();
            return localPosition;
        }
        set
        {
            if (Rectangle is { } rectangle) rectangle.PlaceAt(value);
            else if (localPosition != value)
            {
                localPosition = value;
                MoveWorld();
            }
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;

            localRotation = value;
            MoveWorld();
        }
    }

    /// <summary>The turn in degrees, applied in the order z, x, y.</summary>
    public Vector3 LocalAngles
    {
        get => Turns.ToAngles(localRotation);
        set => LocalRotation = Turns.FromAngles(value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;

            localScale = value;
            MoveWorld();
        }
    }

    public Matrix4x4 World
    {
        get
        {
            if (!isWorldStale) return world;

            Rectangle?.Resolve();
            var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = localPosition;
            world = parent is null ? local : local * parent.World;
            isWorldStale = false;
            return world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent is null ? value : parent.FromWorld(value);
    }

    public Quaternion Rotation
    {
        get => parent is null ? localRotation : Quaternion.Normalize(parent.Rotation * localRotation);
        set => LocalRotation = parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value);
    }

    public Vector3 Angles
    {
        get => Turns.ToAngles(Rotation);
        set => Rotation = Turns.FromAngles(value);
    }

    /// <summary>The scale against the world, without shear.</summary>
    public Vector3 WorldScale => parent is null ? localScale : parent.WorldScale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, World);

    /// <summary>The point in this node's own measures. An axis scaled to 0 gives 0 on that axis instead of no answer.</summary>
    public Vector3 FromWorld(Vector3 worldPoint)
    {
        if (Matrix4x4.Invert(World, out var inverse)) return Vector3.Transform(worldPoint, inverse);

        var inParent = parent is null ? worldPoint : parent.FromWorld(worldPoint);
        var turned = Vector3.Transform(inParent - LocalPosition, Quaternion.Inverse(localRotation));
        return new Vector3(Divide(turned.X, localScale.X), Divide(turned.Y, localScale.Y), Divide(turned.Z, localScale.Z));

        static float Divide(float value, float scale) => scale == 0 ? 0 : value / scale;
    }

    public void SetActive(bool active)
    {
        if (isActiveSelf == active) return;

        isActiveSelf = active;
        if (parent is not null && !parent.IsActive) return;

        RefreshActivity();
        GameLoop.Current.Hierarchy.Changed();
    }

    /// <summary>For a node that is being read from its file: nothing in it may wake yet.</summary>
    internal void PresetActive(bool active) => isActiveSelf = active;

    /// <summary>Hangs the node under another one, or under the scene.</summary>
    /// <param name="newParent">The parent, or none for a root of the node's scene.</param>
    /// <param name="keepWorldPlacement">Keep position, turn and scale against the world instead of the local ones.</param>
    public void SetParent(Node? newParent, bool keepWorldPlacement = true)
    {
        if (ReferenceEquals(newParent, parent)) return;
        for (var above = newParent; above is not null; above = above.parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"'{Path}' cannot be its own parent.");

        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        var wasActive = IsActive;
        var home = Scene;
        Siblings?.Remove(this);
        parent = newParent;
        if (newParent is null) (scene = home)?.AddRoot(this);
        else
        {
            scene = null;
            newParent.children.Add(this);
        }

        MoveWorld();
        Rectangle?.MarkStale();
        if (keepWorldPlacement)
        {
            Rotation = rotation;
            var above = newParent is null ? Vector3.One : newParent.WorldScale;
            LocalScale = new Vector3(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
            Position = position;
        }

        if (IsActive != wasActive) RefreshActivity();
        GameLoop.Current.Hierarchy.Changed();

        static float Ratio(float value, float by) => by == 0 ? value : value / by;
    }

    /// <summary>Gives the layer to the node and all its descendants.</summary>
    public void SetLayerOfAll(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerOfAll(layer);
    }

    /// <summary>
    /// Copies the node with all below it: under the parent with its own local placement, or as a root of the active scene.
    /// What is active in the copy has woken when the call returns.
    /// </summary>
    public Node Copy(Node? newParent = null, string? name = null)
    {
        var copy = NodeCopy.Make(this);
        if (name is not null) copy.Name = name;
        if (newParent is null) (copy.scene = Scenes.Active).AddRoot(copy);
        else copy.Hang(newParent);
        if (copy.IsActive) copy.RefreshActivity();
        GameLoop.Current.Hierarchy.Changed();
        return copy;
    }

    /// <summary>Puts a node that is in no scene yet under a parent, as it is; nothing wakes.</summary>
    internal void Hang(Node newParent)
    {
        parent = newParent;
        newParent.children.Add(this);
        isWorldStale = false;
        MoveWorld();
        Rectangle?.MarkStale();
    }

    internal void Enter(Scene home) => (scene = home).AddRoot(this);

    /// <summary>Moves a root node to another scene.</summary>
    internal void MoveTo(Scene home)
    {
        scene?.RootList.Remove(this);
        Enter(home);
    }

    /// <summary>The node of a template or scene file that this one was made from.</summary>
    internal Node? Original { get; set; }

    /// <summary>The child at a path such as "Panel/Title", inactive ones included.</summary>
    public Node? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
            if (child.Name == name) return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    /// <summary>The first node of that exact name in the loaded scenes; inactive ones count only when they are asked for.</summary>
    public static Node? FindByName(string name, bool includeInactive = false)
    {
        foreach (var scene in Scenes.Loaded)
            foreach (var root in scene.Roots)
                if (root.FindBelow(name, includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The components of that class or interface in the loaded scenes.</summary>
    public static List<T> FindComponents<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (var scene in Scenes.Loaded)
            foreach (var root in scene.Roots) root.Collect(found, includeInactive);
        return found;
    }

    private Node? FindBelow(string name, bool includeInactive)
    {
        if (!includeInactive && !isActiveSelf) return null;
        if (Name == name) return this;

        foreach (var child in children)
            if (child.FindBelow(name, includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>Calls the method of that name on each component of this node that has one, public or not.</summary>
    public void Send(string method, object? argument = null)
    {
        foreach (var component in components.ToArray())
            if (MethodBinding.Find(component.GetType(), method, argument is null ? 0 : 1) is { } found)
                found.Invoke(component, argument is null ? null : [argument]);
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type, nonPublic: true)!);

    internal Component Add(Component component, bool wake = true)
    {
        component.Node = this;
        components.Add(component);
        if (component is Rectangle rectangle) Rectangle = rectangle;
        component.Attached();
        GameLoop.Current.Hierarchy.Changed();
        if (wake && component is Behaviour behaviour && IsActive)
        {
            behaviour.WakeUp();
            behaviour.Refresh();
        }

        return component;
    }

    /// <summary>The first component of that class or interface on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public Component? Get(Type type) => components.Find(type.IsInstanceOfType);

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public IEnumerable<T> GetAll<T>() where T : class => components.OfType<T>();

    /// <summary>The first one on this node or below, in the order of the hierarchy.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive) return null;
        if (Get<T>() is { } own) return own;

        foreach (var child in children)
            if (child.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        Collect(found, includeInactive);
        return found;
    }

    /// <summary>Whether it is that node, or lies anywhere below it.</summary>
    public bool IsWithin(Node outer) => this == outer || parent is not null && parent.IsWithin(outer);

    /// <summary>The nearest one on this node or above.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (var node = this; node is not null; node = node.parent)
            if ((includeInactive || node.IsActive) && node.Get<T>() is { } found) return found;
        return null;
    }

    private void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !IsActive) return;

        foreach (var component in components)
            if (component is T wanted) found.Add(wanted);
        foreach (var child in children) child.Collect(found, includeInactive);
    }

    internal int IndexOf(Component component) => components.IndexOf(component);

    internal void Forget(Component component)
    {
        components.Remove(component);
        if (ReferenceEquals(Rectangle, component)) Rectangle = null;
        GameLoop.Current.Hierarchy.Changed();
    }

    /// <summary>Takes a placement worked out by the rectangle, without telling it back.</summary>
    internal void TakePosition(Vector3 position)
    {
        if (localPosition == position) return;

        localPosition = position;
        MoveWorld();
    }

    internal Vector3 RawLocalPosition => localPosition;

    /// <summary>To be destroyed at the end of this frame: drawn no more, and not hit.</summary>
    internal bool IsDoomed { get; set; }

    // A stale node has only stale descendants, so the walk ends at the first one found stale.
    internal void MoveWorld()
    {
        if (isWorldStale) return;

        isWorldStale = true;
        foreach (var child in children) child.MoveWorld();
    }

    /// <summary>Wakes, enables and disables what the activity of this node has changed, parents first.</summary>
    internal void RefreshActivity()
    {
        if (IsActive) WakeAll();
        RefreshAll();
    }

    internal void WakeAll()
    {
        if (!isActiveSelf || IsDestroyed) return;

        for (var i = 0; i < components.Count; i++) (components[i] as Behaviour)?.WakeUp();
        for (var i = 0; i < children.Count; i++) children[i].WakeAll();
    }

    private void RefreshAll()
    {
        for (var i = 0; i < components.Count; i++) (components[i] as Behaviour)?.Refresh();
        for (var i = 0; i < children.Count; i++) children[i].RefreshAll();
    }

    internal override void Release()
    {
        while (children.FindLast(static child => !child.IsLeaving) is { } child) child.Leave();
        while (components.FindLast(static component => !component.IsLeaving) is { } component) component.Leave();
        Siblings?.Remove(this);
        GameLoop.Current.Hierarchy.Changed();
        MarkDestroyed();
    }
}
