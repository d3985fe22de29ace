/*
 * Copies node trees in two passes. CopyStructure first makes the nodes and components and notes in
 * one dictionary which copy belongs to which original; CopyFields then carries the field values
 * over and looks up each engine object there. The second pass must wait for the first, or a
 * reference to a node further on would still point to the original. Each call to Make or CopyValue
 * works with its own dictionary.
 */
using System.Collections;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>Copies a node with all below it. References within it point into the copy, all others stay.</summary>
internal sealed class NodeCopy
{
    private readonly Dictionary<EngineObject, EngineObject> copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> components = [];

    /// <summary>A copy outside all scenes, in which nothing has woken.</summary>
    public static Node Make(Node original) => Make([original])[0];

    /// <summary>Copies of several nodes, whose references to each other stay among them.</summary>
    public static List<Node> Make(IEnumerable<Node> originals)
    {
        var copy = new NodeCopy();
        // ToList makes the lazy Select run now: the fields may be copied only when all the
        // originals have their copies.
        var made = originals.Select(copy.CopyStructure).ToList();
        copy.CopyFields();
        return made;
    }

    /// <summary>Goes on with copies that are there already.</summary>
    public static object? CopyValue(object? value, Dictionary<EngineObject, EngineObject> known)
    {
        // The given pairs take the place of the first pass, so the value's references to their
        // first halves become references to the second.
        var copy = new NodeCopy();
        foreach (var (from, to) in known) copy.copies[from] = to;
        return copy.Copy(value);
    }

    private Node CopyStructure(Node original)
    {
        var copy = new Node(original.Name, scene: null) { Tag = original.Tag, Layer = original.Layer, Original = original };
        copies[original] = copy;
        if (!original.IsActiveSelf) copy.SetActive(false);
        if (original.Rectangle is null) copy.LocalPosition = original.RawLocalPosition;
        copy.LocalRotation = original.LocalRotation;
        copy.LocalScale = original.LocalScale;

        foreach (var component in original.Components)
        {
            // A node that already has a rectangle keeps it, and its fields are filled later; a
            // second one is not added.
            var made = component is Rectangle && copy.Rectangle is { } known ? known : copy.Add((Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!, wake: false);
            copies[component] = made;
            components.Add((component, made));
        }

        foreach (var child in original.Children) CopyStructure(child).Hang(copy);
        return copy;
    }

    private void CopyFields()
    {
        foreach (var (from, to) in components) CopyFields(from, to);
    }

    private void CopyFields(object from, object to)
    {
        foreach (var field in FieldTable.Of(from.GetType()).Fields)
        {
            var value = field.Get(from);
            // A signal is bound anew and not replaced: targets inside the copied tree become their
            // copies, others stay.
            if (value is LinkedSignal signal) ((LinkedSignal)field.Get(to)!).BindLike(signal, target => copies.GetValueOrDefault(target) as Component ?? target);
            else if (!field.IsFixed) field.Set(to, Copy(value));
            else if (value is not null) CopyFields(value, field.Get(to)!);
        }
    }

    private object? Copy(object? value)
    {
        switch (value)
        {
            case null or string: return value;
            case EngineObject known: return copies.GetValueOrDefault(known, known);
            // Arrays are lists too, so they must be caught before IList, whose Add fails on a
            // fixed size.
            case Array array:
                var items = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
                for (var i = 0; i < array.Length; i++) items.SetValue(Copy(array.GetValue(i)), i);
                return items;
            case IDictionary entries:
                var members = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry entry in entries) members[entry.Key] = Copy(entry.Value);
                return members;
            case IList list:
                var copied = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list) copied.Add(Copy(item));
                return copied;
        }

        var type = value.GetType();
        // A class without listed fields offers nothing to copy, so original and copy share the
        // object.
        if (type.IsValueType || FieldTable.Of(type).Fields.Count == 0) return value;

        var made = Activator.CreateInstance(type, nonPublic: true)!;
        CopyFields(value, made);
        return made;
    }
}
