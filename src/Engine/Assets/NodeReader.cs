/*
 * Reads the XML of a scene or template into nodes that belong to no scene yet. ReadRoots checks
 * the root and calls ReadNode, which makes a new node or copies a used template, applies the
 * attributes and passes the child elements to ReadContent, which calls ReadNode again for nested
 * nodes. Components are only created on the way and wait in a list; their fields are filled at the
 * end through a FieldReader, whose ids this class enters. Both collections stay filled, so one
 * reader serves one reading.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>
/// Builds the nodes of a scene or template file. Nodes and components come first and their fields second, so that a
/// reference may point forward. Nothing wakes here.
/// </summary>
internal sealed class NodeReader(AssetFile file)
{
    /// <summary>
    /// Attributes without a case in ReadAttributes pass only if they stand here, and the spelling
    /// hints come from this list as well.
    /// </summary>
    private static readonly string[] NodeAttributes =
        ["id", "name", "tag", "layer", "active", "position", "angles", "scale", "anchor", "pivot", "at", "size", "inset", "template", "path"];

    private readonly FieldReader fields = new(file);
    private readonly List<(Component Component, XElement Element)> unfilled = [];

    /// <summary>The templates that this file builds on.</summary>
    public HashSet<string> Includes { get; } = [];

    /// <summary>The nodes of a file whose root has that name; for a template the root is itself the one node.</summary>
    public List<Node> ReadRoots(string rootName)
    {
        XElement root;
        try
        {
            // Without SetLineInfo the elements would not know their lines, and the faults could
            // not tell them.
            root = XDocument.Parse(file.ReadText(), LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException exception)
        {
            throw fields.Fault(exception.LineNumber, exception.Message);
        }

        List<Node> nodes = [];
        if (rootName == "Node" && root.Name.LocalName is "Node" or "Use") nodes.Add(ReadNode(root, null));
        else if (root.Name.LocalName != rootName) throw fields.Fault(AssetValue.LineOf(root), $"expected <{rootName}> as the root, found <{root.Name.LocalName}>.");
        else nodes.AddRange(root.Elements().Select(element => element.Name.LocalName is "Node" or "Use"
            ? ReadNode(element, null)
            : throw fields.Fault(AssetValue.LineOf(element), $"expected <Node> or <Use> in a scene, found <{element.Name.LocalName}>.")));

        // Only now are all the ids of the file known. The order is that of the elements, so a
        // later one for the same component wins.
        foreach (var (component, element) in unfilled) fields.Fill(component, AssetValue.Of(element).Children);
        return nodes;
    }

    private Node ReadNode(XElement element, Node? parent)
    {
        var line = AssetValue.LineOf(element);
        Node node;
        if (element.Name.LocalName == "Use")
        {
            var path = element.Attribute("template")?.Value ?? throw fields.Fault(line, "<Use> needs the template that it uses, as in template=\"Prefabs/RoundButton\".");
            var template = Assets.Load<Template>(path) ?? throw fields.Fault(line, $"there is no template '{path}'{Assets.HintFor(path, typeof(Template))}");
            Includes.Add(path);
            // The templates that this one builds on are added too, so Includes also names those
            // used indirectly.
            Includes.UnionWith(template.IncludedTemplates);
            node = NodeCopy.Make(template.Prototype);
        }
        else node = new Node(element.Attribute("name")?.Value ?? element.Attribute("id")?.Value ?? "Node", scene: null);

        // The node must hang on its parent first, because ReadAttributes takes the layer from
        // there and looks whether the parent has a rectangle.
        if (parent is not null) node.Hang(parent);
        ReadAttributes(element, node, isNew: element.Name.LocalName == "Node");
        ReadContent(element, node);
        return node;
    }

    private void ReadContent(XElement element, Node node)
    {
        foreach (var child in element.Elements())
        {
            var name = child.Name.LocalName;
            if (name is "Node" or "Use") ReadNode(child, node);
            else if (name == "Set")
            {
                // Changes something deeper in a template that is used here.
                var path = child.Attribute("path")?.Value ?? "";
                var target = node.Find(path) ?? throw fields.Fault(AssetValue.LineOf(child), $"'{node.Name}' has no node '{path}'.");
                ReadAttributes(child, target, isNew: false);
                ReadContent(child, target);
            }
            else unfilled.Add((ReadComponent(child, node), child));
        }
    }

    private Component ReadComponent(XElement element, Node node)
    {
        var name = element.Name.LocalName;
        var type = TypeNames.Find(name, typeof(Component));
        if (type is null or { IsAbstract: true })
            throw fields.Fault(AssetValue.LineOf(element), $"no component is called '{name}'{Spelling.Hint(name, TypeNames.AllOf(typeof(Component)))}");

        // A used template has the component already: its fields are changed.
        if (node.Original?.Get(type) is not null && node.Components.FirstOrDefault(component => component.GetType() == type) is { } known) return known;
        // ReadAttributes may already have added a rectangle to place the node; the element then
        // fills that one.
        if (type == typeof(Rectangle) && node.Rectangle is { } rectangle) return rectangle;
        return node.Add((Component)Activator.CreateInstance(type, nonPublic: true)!, wake: false);
    }

    private void ReadAttributes(XElement element, Node node, bool isNew)
    {
        foreach (var attribute in element.Attributes())
        {
            var (name, value, line) = (attribute.Name.LocalName, attribute.Value, AssetValue.LineOf(attribute));
            switch (name)
            {
                case "id":
                    // Ids inside a used template are not entered here. A <Set> with an id makes
                    // such an inner node known to this file.
                    if (!fields.Ids.TryAdd(value, node)) throw fields.Fault(line, $"the id '{value}' is given twice.");
                    break;
                case "name": node.Name = value; break;
                case "tag": node.Tag = value; break;
                case "layer":
                    // NumberStyles.None takes digits only, so "-1" is looked up as a name. "31" is
                    // the highest number that passes; "32" is refused below.
                    var layer = int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : Layers.Find(value);
                    node.Layer = layer is >= 0 and < 32 ? layer : throw fields.Fault(line, $"there is no layer '{value}'{Spelling.Hint(value, Layers.Known)}");
                    break;
                case "active": node.PresetActive(bool.TryParse(value, out var active) ? active : throw fields.Fault(line, $"'active' is true or false, not '{value}'.")); break;
                case "position": node.LocalPosition = Vector(value, line, name); break;
                case "angles": node.LocalAngles = Vector(value, line, name); break;
                case "scale": node.LocalScale = Vector(value, line, name); break;
                default:
                    if (!NodeAttributes.Contains(name)) throw fields.Fault(line, $"a node has no attribute '{name}'{Spelling.Hint(name, NodeAttributes)}");
                    break;
            }
        }

        // The parent's attributes were read before its content, so its layer is settled. A used
        // template keeps its own layer unless the element gives one.
        if (isNew && element.Attribute("layer") is null && node.Parent is { } parent) node.Layer = parent.Layer;
        // A new node under one with a rectangle gets its own even without attributes for its
        // place; a used or changed node gets one only when the element places it.
        if (PlaceReader.IsPlaced(element) || (isNew && node.Parent?.Rectangle is not null))
        {
            if (node.Rectangle is null) node.Add(new Rectangle(), wake: false);
            PlaceReader.Place(element, node.Rectangle!, fields.Fault);
        }
    }

    /// <summary>
    /// A single number stands for all three, so a scale of "2" becomes 2, 2, 2.
    /// </summary>
    private Vector3 Vector(string text, int line, string what) =>
        FieldReader.Numbers(text, 3) is [var x, var y, var z] ? new Vector3(x, y, z) : throw fields.Fault(line, $"'{what}' is three numbers such as '1,2,3', not '{text}'.");
}
