/*
 * Shows how a pool hands out, counts and takes back its objects, using a minimal pooled component
 * and its pool. Make builds a template and a pool node in the test engine, after which the tests
 * follow object identity through GetObject, Borrow and ReturnToPool. A TestGame must exist before
 * any node is made.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Game.Tests.Commons;

public class PoolTests
{
    public sealed class Star : SmartPoolingObject<Star>
    {
        public int Uses => refCounter;
    }

    public sealed class StarPool : Pool<Star>
    {
        public static StarPool Make(int precreatedCopies)
        {
            var prototype = new Node("Star");
            var template = prototype.Add<Star>();
            var node = new Node("Pool");
            // The node stays inactive until both fields are set, so that the pool doesn't create
            // its copies before it has a template and a count.
            node.SetActive(false);
            var pool = node.Add<StarPool>();
            // The fields are private to the generic base class, so they are looked up there by
            // name; renaming one makes GetField return null and this line fail.
            typeof(Pool<Star>).GetField("template", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(pool, template);
            typeof(Pool<Star>).GetField("precreatedCopies", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(pool, precreatedCopies);
            node.SetActive(true);
            return pool;
        }
    }

    [Fact]
    public void Copies_are_used_again_the_longest_idle_first()
    {
        using var game = new TestGame();
        var pool = StarPool.Make(precreatedCopies: 2);
        Assert.Equal(2, pool.Node.Children.Count);
        Assert.All(pool.Node.Children, copy => Assert.False(copy.IsActive));

        var (a, b) = (pool.GetObject(), pool.GetObject());
        // Both prepared copies are in use, so the pool grows by a third instead of refusing.
        var c = pool.GetObject();
        Assert.Equal(3, pool.Node.Children.Count);
        Assert.Equal(1, a.Uses);

        b.ReturnToPool();
        a.ReturnToPool();
        // A returned object is unused, switched off and moved far away. As "b" came back first, it
        // is also the first to go out again.
        Assert.Equal((0, new Vector3(99999), false), (a.Uses, a.Position, a.Node.IsActive));
        Assert.Same(b, pool.GetObject());
        Assert.Same(a, pool.GetObject());
    }

    [Fact]
    public void A_shared_object_goes_back_with_its_last_user()
    {
        using var game = new TestGame();
        var pool = StarPool.Make(precreatedCopies: 0);
        var star = pool.GetObject();
        // GetObject counts as the first use, so with two borrowings three returns are needed.
        // After two of them the pool must still hand out a different object.
        star.Borrow();
        star.Borrow();
        star.ReturnToPool();
        star.ReturnToPool();
        Assert.NotSame(star, pool.GetObject());
        star.ReturnToPool();
        Assert.Same(star, pool.GetObject());
    }

    [Fact]
    public void Destroyed_objects_and_pools_are_left_out()
    {
        using var game = new TestGame();
        var pool = StarPool.Make(precreatedCopies: 1);
        // The prepared copy is destroyed while it waits in the pool; GetObject has to pass over it
        // and supply a living one.
        EngineObject.DestroyNow(pool.Node.Children[0]);
        var star = pool.GetObject();
        Assert.False(star == null);

        // Detaching the star lets it outlive the pool node. Returning it afterwards must neither
        // throw nor switch it off.
        star.Node.SetParent(null);
        star.Node.SetActive(true);
        EngineObject.DestroyNow(pool.Node);
        star.ReturnToPool();
        Assert.True(star.Node.IsActive);
    }
}
