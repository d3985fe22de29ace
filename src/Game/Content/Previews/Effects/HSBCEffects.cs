using Orvane.Engine;

namespace Orvane.Content;

/// <summary>Which pictures are shown in corrected colours.</summary>
public interface IHSBCEffects
{
    HSBCData GetHSBCDataForArt(string artID);

    /// <summary>Lasts until the application ends.</summary>
    void SetHSBCDataForArt(string artID, HSBCData data);

    void SetDirtyInPlaymode();
}

/// <inheritdoc cref="IHSBCEffects"/>
[AutoRegister]
public sealed class HSBCEffects : OrvaneObject, IHSBCEffects
{
    private readonly ArtsHSBCEffectDB _artsHSBCEffectDB = Assets.Need<ArtsHSBCEffectDB>("DBs/ArtsHSBCEffectDB");

    public HSBCData GetHSBCDataForArt(string artID) => Find(artID)?.data ?? new HSBCData();

    public void SetHSBCDataForArt(string artID, HSBCData data)
    {
        if (Find(artID) is { } known) _artsHSBCEffectDB.HSBCPresets.Remove(known);
        _artsHSBCEffectDB.HSBCPresets.Add(new HSBCArtPreset { artID = artID, data = data });
    }

    public void SetDirtyInPlaymode() { }

    private HSBCArtPreset? Find(string artID) => _artsHSBCEffectDB.HSBCPresets.Find(preset => preset.artID == artID);
}
