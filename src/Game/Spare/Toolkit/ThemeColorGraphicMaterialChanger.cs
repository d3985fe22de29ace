/*
 * Keeps a private copy of a material in the colours of the theme. The first OnEnabled makes the
 * copy, gives it to the graphic and registers one handler per entry. The handlers stay registered
 * while the node is disabled, so the copy keeps following the theme until OnDispose.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public sealed class MaterialColorEntry
{
    [Field] public string colorPropertyName = "";
    [Field] public ColorPlacement colorPlacement;
    [Field] public float alpha = 1;
}

/// <summary>Colours several properties of a graphic's material, of which it takes a copy.</summary>
public sealed class ThemeColorGraphicMaterialChanger : OrvaneSceneObject
{
    [Field] private Material? material;
    [Field] private Graphic? graphic;
    [Field] private List<MaterialColorEntry> colorEntries = [];
    [Inject] private readonly IThemesManager _themesManager = null!;
    /// <summary>
    /// Keeps the delegates because removal needs the same ones that were registered. A filled
    /// dictionary also tells OnEnabled that the setup is done.
    /// </summary>
    private readonly Dictionary<MaterialColorEntry, Action<Color>> _colorHandlers = [];
    private Material? _materialInstance;

    protected override void OnEnabled()
    {
        if (_colorHandlers.Count > 0) return;

        // Made before the handlers are registered, as SetColor drops a colour when there is no
        // copy.
        if (material != null) _materialInstance = new Material(material);
        if (graphic != null && _materialInstance != null) graphic.SharedMaterial = _materialInstance;
        foreach (var entry in colorEntries)
        {
            Action<Color> handler = color => SetColor(entry, color);
            _colorHandlers[entry] = handler;
            _themesManager.RegisterForColorChange(handler, entry.colorPlacement);
        }
    }

    protected override void OnDispose()
    {
        foreach (var handler in _colorHandlers.Values) _themesManager.RemoveFromColorChange(handler);
        _colorHandlers.Clear();
        // The copy belongs to this component, so it is destroyed here; the source material is left
        // alone.
        DestroyNow(_materialInstance);
        _materialInstance = null;
        base.OnDispose();
    }

    private void SetColor(MaterialColorEntry entry, Color color)
    {
        // The entry's alpha takes the place of the theme's, and an entry without a property name
        // is skipped.
        if (_materialInstance != null && entry.colorPropertyName.Length > 0)
            _materialInstance.SetColor(entry.colorPropertyName, color.ChangeA(entry.alpha));
    }
}
