namespace Orvane.Gameplays.Coloring;

/// <summary>The attributes of an element, in their order. One that is missing reads as an empty text.</summary>
public sealed class AttributeList
{
    private readonly List<(string Name, string Value)> values = new(6);

    public int Count => values.Count;
    public IEnumerable<(string Name, string Value)> All => values;

    public string this[string name]
    {
        get
        {
            foreach (var (known, value) in values)
                if (known == name) return value;
            return "";
        }
        set
        {
            var place = values.FindIndex(entry => entry.Name == name);
            if (place < 0) values.Add((name, value));
            else values[place] = (name, value);
        }
    }

    public bool Has(string name) => values.Exists(entry => entry.Name == name);
}
