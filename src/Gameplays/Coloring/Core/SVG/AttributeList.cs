namespace Orvane.Gameplays.Coloring;

/// <summary>The attributes of an element, in their order. One that is missing reads as an empty text.</summary>
public sealed class AttributeList
{
    private readonly List<(string Name, string Value)> values = new(6);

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

    /// <summary>Takes an attribute out that nobody will read again.</summary>
    public string Take(string name)
    {
        var value = this[name];
        values.RemoveAll(entry => entry.Name == name);
        return value;
    }
}
