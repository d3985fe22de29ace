namespace Orvane.Engine;

/// <summary>
/// Brings the changes of a scene or template file into the nodes that were made from it. Only what differs between the
/// old file and the new one is touched: all that the running program has changed stays.
/// </summary>
internal static class NodeMerge
{
    public static void Apply(IReadOnlyList<Node> before, IReadOnlyList<Node> after)
    {
        foreach (var scene in Scenes.Loaded)
            foreach (var root in scene.Roots.ToArray()) Visit(root, before, after);
    }

    private static void Visit(Node live, IReadOnlyList<Node> before, IReadOnlyList<Node> after)
    {
        for (var i = 0; i < before.Count; i++)
        {
            if (!ReferenceEquals(live.Original, before[i]) || i >= after.Count) continue;

            Dictionary<EngineObject, EngineObject> copies = new(ReferenceEqualityComparer.Instance);
            List<(object Old, object New, object Live)> pairs = [];
            Pair(before[i], after[i], live, copies, pairs);
            foreach (var (old, renewed, target) in pairs) Fill(old, renewed, target, copies);
            return;
        }

        foreach (var child in live.Children.ToArray()) Visit(child, before, after);
    }

    // Children belong together by name and by their place among those of the same name.
    private static void Pair(Node old, Node renewed, Node live, Dictionary<EngineObject, EngineObject> copies, List<(object, object, object)> pairs)
    {
        copies[renewed] = live;
        live.Original = renewed;
        if (old.Name != renewed.Name) live.Name = renewed.Name;
        if (old.Layer != renewed.Layer) live.Layer = renewed.Layer;
        if (old.IsActiveSelf != renewed.IsActiveSelf) live.SetActive(renewed.IsActiveSelf);
        if (old.LocalRotation != renewed.LocalRotation) live.LocalRotation = renewed.LocalRotation;
        if (old.LocalScale != renewed.LocalScale) live.LocalScale = renewed.LocalScale;
        if (renewed.Rectangle is null && old.RawLocalPosition != renewed.RawLocalPosition) live.LocalPosition = renewed.RawLocalPosition;

        foreach (var component in renewed.Components)
        {
            // Most components stand on a node only once.
            var place = renewed.Components.TakeWhile(other => other != component).Count(other => other.GetType() == component.GetType());
            var known = live.Components.Where(candidate => candidate.GetType() == component.GetType()).ElementAtOrDefault(place);
            var former = old.Components.Where(candidate => candidate.GetType() == component.GetType()).ElementAtOrDefault(place);
            if (known is null) known = live.Add((Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!);
            copies[component] = known;
            pairs.Add((former ?? Activator.CreateInstance(component.GetType(), nonPublic: true)!, component, known));
        }

        foreach (var component in old.Components)
            if (renewed.Get(component.GetType()) is null) EngineObject.DestroyNow(live.Get(component.GetType()));

        var gone = live.Children.Where(child => child.Original is { } original && old.Children.Contains(original)).ToList();
        for (var i = 0; i < renewed.Children.Count; i++)
        {
            var child = renewed.Children[i];
            var former = old.Children.FirstOrDefault(candidate => candidate.Name == child.Name && gone.Exists(copy => ReferenceEquals(copy.Original, candidate)));
            if (former is null)
            {
                child.Copy(live).SiblingIndex = i;
                continue;
            }

            var copy = gone.Find(candidate => ReferenceEquals(candidate.Original, former))!;
            gone.Remove(copy);
            Pair(former, child, copy, copies, pairs);
        }

        foreach (var child in gone) EngineObject.DestroyNow(child);
    }

    private static void Fill(object old, object renewed, object live, Dictionary<EngineObject, EngineObject> copies)
    {
        foreach (var field in FieldTable.Of(renewed.GetType()).Fields)
        {
            if (field.IsFixed) continue;

            var (before, after) = (field.Get(old), field.Get(renewed));
            // A reference to another part of the file is a new object each time, and the copy has its own already.
            if (after is Node or Component || Equals(before, after)) continue;

            field.Set(live, NodeCopy.CopyValue(after, copies));
        }
    }
}
