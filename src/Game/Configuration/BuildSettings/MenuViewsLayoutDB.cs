using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>Measures of the menu's lists in logical pixels.</summary>
public class MenuViewsLayoutDB : DataAsset
{
    [Field] public float MenuContentSpacing = 30;
    [Field] public int MenuContentPadding = 45;
    [Field] public float IPhoneXHeaderOffset = 80;
}
