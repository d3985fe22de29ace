using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Social;

public interface ISocialAvatarsProvider
{
    IEnumerable<string> GetAllAvatarsIds();

    /// <summary>The picture, or the default one for an unknown id. Dispose it when it is no longer shown.</summary>
    OrvaneResource<Sprite> GetAvatar(string id);

    string GetDefaultAvatarId();

    /// <summary>Draws the pictures over a few frames; the first <see cref="GetAvatar"/> would take 50 ms for all of them.</summary>
    Task Preload();
}

/// <summary>Holds the avatars' pictures for as long as one of them is in use.</summary>
[AutoRegister]
public sealed class SocialAvatarsProvider : OrvaneObject, ISocialAvatarsProvider
{
    private const int DEFAULT_AVATAR_ID = 0;
    private const int AVATARS_COUNT = 16;
    private const string AVATARS_PREFIX = "avatar_";
    private const string AVATARS_ATLAS_PATH = "Social/AvatarsAtlas";
    private const string PicturesFolder = "Sprites/avatars/";
    private const int PicturesInOneFrame = 4;

    private readonly List<OrvaneResource<Sprite>> _avatarsResources = [];
    private readonly Dictionary<string, Sprite> _avatars = new(AVATARS_COUNT);
    private SpriteAtlas? _atlas;
    private bool _unknownAvatarFatalLogged;

    public IEnumerable<string> GetAllAvatarsIds() => Enumerable.Range(0, AVATARS_COUNT).Select(number => AVATARS_PREFIX + number);

    public string GetDefaultAvatarId() => AVATARS_PREFIX + DEFAULT_AVATAR_ID;

    public OrvaneResource<Sprite> GetAvatar(string id)
    {
        if (_atlas is null) LoadAtlas();
        if (!_avatars.TryGetValue(id, out var sprite))
        {
            ReportUnknown(id);
            sprite = _avatars[GetDefaultAvatarId()];
        }

        var resource = new OrvaneResource<Sprite>(sprite);
        var released = new HandlersReleaseTrigger();
        _avatarsResources.Add(resource);
        resource.OnRelease += CreateHandler(() =>
        {
            released.ReleaseAll();
            Release(resource);
        }, released);
        return resource;
    }

    public async Task Preload()
    {
        foreach (var ids in GetAllAvatarsIds().Chunk(PicturesInOneFrame).TakeWhile(_ => _atlas is null))
        {
            foreach (var id in ids) Assets.Load<Sprite>(PicturesFolder + id);
            await Async.DelayFrame();
        }
    }

    private void LoadAtlas()
    {
        _atlas = Assets.Need<SpriteAtlas>(AVATARS_ATLAS_PATH);
        foreach (var id in GetAllAvatarsIds()) _avatars[id] = _atlas.Find(id)!;
    }

    private void ReportUnknown(string id)
    {
        var report = $"Social avatar with id '{id}' not found, falling back to default.";
        if (_unknownAvatarFatalLogged) OVL.Error(report);
        else OVL.Fatal(report);
        _unknownAvatarFatalLogged = true;
    }

    private void Release(OrvaneResource<Sprite> resource)
    {
        _avatarsResources.Remove(resource);
        if (_avatarsResources.Count > 0) return;

        _avatars.Clear();
        _atlas = null;
    }
}
