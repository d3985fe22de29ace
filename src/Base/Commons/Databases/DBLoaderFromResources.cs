using Orvane.Engine;

namespace Orvane.Commons;

public static class DBLoaderFromResources
{
    public static T? LoadFromResources<T>(string name) where T : class => Assets.Load<T>("DBs/" + name);
}
